/*
 * Keeps the pictures, place and clip area of an image button in step with its state. A state
 * selects a picture for the face and one for the back image, and whatever makes a quad whole again
 * is followed by clipping it as the container last did. Moves go to the outline first, which is
 * the back image if there is one and the face otherwise. The step it really took then goes to the
 * face and the followers, so that the parts stay together.
 */
#include "Library/Objects/ButtonFace.h"

// Creating

template <class Object, int kFronts>
void CTObject_ButtonFace<Object, kFronts>::SetPicture(int index, tagImageInfo const& image) {
    tagImageInfo* picture = nullptr;
    if (AddOverImageInfo(index, &picture)) *picture = image;
}

template <class Object, int kFronts>
void CTObject_ButtonFace<Object, kFronts>::CreateFace(tagPicture const& picture) {
    // The face quad is set up first, then its image is stored as the normal picture too.
    // `ShowFace` can so return to it after another state has replaced what the quad shows.
    Face().SetPicture(picture);
    SetProcessID(BUTTONFACE_NORMAL);
    SetPicture(BUTTONFACE_NORMAL, Face());
}

template <class Object, int kFronts>
void CTObject_ButtonFace<Object, kFronts>::CreateBack(tagPicture const& picture) {
    m_cBack.SetPicture(picture);
    SetPicture(BUTTONFACE_BACK, m_cBack);
}

template <class Object, int kFronts>
bool CTObject_ButtonFace<Object, kFronts>::CreateSelect(tagPicture const& picture) {
    m_cSelect.SetPicture(picture);
    return m_bSelect = false;
}

template <class Object, int kFronts>
bool CTObject_ButtonFace<Object, kFronts>::AddPicture(int first, int last, int index, int texture, CFRect source,
                                                      float width, float height) {
    // Both ends belong to the range: with 1 and 3, the indices 1, 2 and 3 are taken.
    if (index < first || index > last) return false;
    tagImageInfo image;
    image.SetImageInfo(texture, source, width, height, 0);
    SetPicture(index, image);
    return true;
}

template <class Object, int kFronts>
bool CTObject_ButtonFace<Object, kFronts>::AddFrontImage(int index, int texture, CFRect area, CFRect source,
                                                         float width, float height) {
    tagDrawImageVecTexInfo* front = nullptr;
    // The index is checked before the list is asked for an entry, so a bad one doesn't add
    // anything.
    if (index < 0 || index >= kFronts || !m_cFront.AddOverDrawImageVecTexInfo(index, &front)) return false;
    front->SetPicture(Picture(texture, area, source, width, height));
    return true;
}

template <class Object, int kFronts>
void CTObject_ButtonFace<Object, kFronts>::FreeButtonFace() {
    FreeImageInfoMgr();
    for (CVDrawImageVecTexInfo* const list : {&m_cUnder, &m_cOver, &m_cFront}) list->DelDrawImageVecTexInfo();
    m_bSelect = false;
}

// State

template <class Object, int kFronts>
bool CTObject_ButtonFace<Object, kFronts>::SetSelect(bool select) {
    m_bSelect = select;
    // `IsDraw` is false for a hidden mark and also for one that has scrolled out of the clip area.
    // Showing it undoes both, so it has to be clipped again.
    if (select && !m_cSelect.IsDraw()) {
        m_cSelect.NoDraw(false);
        ClipAgain();
    }
    return select;
}

// Face and back image change independently: BUTTONFACE_DISABLED looks for pictures 3 and 5,
// BUTTONFACE_PRESSED for 1 and 4. Either being found calls for new clipping, but the result speaks
// of the face alone.
template <class Object, int kFronts>
int CTObject_ButtonFace<Object, kFronts>::ShowFace(int face) {
    bool const isFace = SetImageInfoMgr(face);
    bool const isBack =
        SetImageInfoMgr(face == BUTTONFACE_DISABLED ? BUTTONFACE_BACKDISABLED : BUTTONFACE_BACK, &m_cBack);
    if (isFace || isBack) ClipAgain();
    return isFace ? +TOUCHEVENT_IMAGE : 0;
}

template <class Object, int kFronts>
void CTObject_ButtonFace<Object, kFronts>::ShowState() {
    m_cTouchEvent.ClearTouchEvent(this);
    ShowFace(RestingFace());
}

template <class Object, int kFronts>
bool CTObject_ButtonFace<Object, kFronts>::IsShow() const {
    // A back image of which something is left is seen even when the face has scrolled away.
    return this->IsShowToInfo(&Face()) || (Object::IsShow() && m_cBack.IsDraw());
}

template <class Object, int kFronts>
void CTObject_ButtonFace<Object, kFronts>::Enable(bool on, bool send, int value) {
    CObject_Pass const pass;
    Object::Enable(on, send, value);
    this->OnTouchClear();
}

template <class Object, int kFronts>
void CTObject_ButtonFace<Object, kFronts>::Show(bool on, bool send, int value) {
    CObject_Pass const pass;
    Object::Show(on, send, value);
    // Asked after the base class has taken the new state. A button that is still seen keeps its
    // touch.
    if (!IsShow()) m_cTouchEvent.ClearTouchEvent(this);
}

template <class Object, int kFronts>
int CTObject_ButtonFace<Object, kFronts>::OnUserMessage(unsigned receiver, unsigned object, unsigned /*code*/,
                                                        int /*value*/) {
    // Answers only a message in which receiver and object both have the ID of this button.
    return this->IsObjectID(receiver) && this->IsObjectID(object);
}

// Place

template <class Object, int kFronts>
int CTObject_ButtonFace<Object, kFronts>::SetClipArea(CFRect clip, int /*mode*/) {
    // An unusable area is refused before it is kept, so `ClipAgain` goes on using the last good
    // one.
    if (!clip.IsUsable()) return false;
    m_cClip.Set(*this, clip);
    // The outline decides whether anything is left. If not, the followers aren't cut at all, as
    // their `apply` is then false. With a back image the face isn't the outline, and needs a cut
    // of its own.
    bool const isLeft = Outline().SetClipArea(clip, true);
    if (IsDrawBack()) Face().SetClipArea(clip, true);
    Followers().SetClipArea(clip, isLeft);
    return isLeft;
}

template <class Object, int kFronts>
void CTObject_ButtonFace<Object, kFronts>::ClipAgain() {
    // Null when there is no area to apply, and then the pictures stay as they are.
    if (CFRect const* const clip = m_cClip.Of(*this)) SetClipArea(*clip, OBJECT_CLIP_OUTER);
}

template <class Object, int kFronts>
void CTObject_ButtonFace<Object, kFronts>::NoObject(bool hide) {
    // Has to be read before the calls below overwrite it. After hiding and showing again, both are
    // false, as the first call hid the two quads.
    bool const hadBack = m_cBack.IsDraw(), hadMark = m_cSelect.IsDraw();
    Face().NoDraw(hide);
    m_cBack.NoDraw(hide);
    Followers().NoDraw(hide);
    if (!hide) ClipAgain();
    // Has to come after `ClipAgain`, since clipping can bring a hidden quad back.
    if (!hadBack) m_cBack.NoDraw(true);
    if (!hadMark) m_cSelect.NoDraw(true);
}

template <class Object, int kFronts>
void CTObject_ButtonFace<Object, kFronts>::OnSize() {
    Face().SetSize();
    m_cBack.SetSize();
    Followers().SetSize();
}

template <class Object, int kFronts>
CFPoint CTObject_ButtonFace<Object, kFronts>::OnMove(CFPoint point, bool to, CFRect const* limit) {
    // Only a step can be empty. As a target, (0, 0) is a place like any other.
    if (!to && point.IsClear()) return {};
    // The limit counts for the outline alone. If that gets (4, 0) of a step of (10, 0), face and
    // followers move by (4, 0) too, without a limit of their own.
    CFPoint const step = Outline().SetMove(point, to, limit, true);
    if (IsDrawBack()) Face().SetMove(step, false, nullptr, true);
    Followers().SetMove(step);
    return step;
}

template <class Object, int kFronts>
CFPoint CTObject_ButtonFace<Object, kFronts>::OnMoveInfo(tagMoveInfo const* key, tagMoveInfo* applied,
                                                         CFPoint const* centre, CFRect const* limit) {
    if (!key) return {};
    tagMoveInfo step;
    // The outline has to move first: the followers read its scale, rotation and centres as they
    // are after the move, and `step` holds the key as it was really applied.
    CFPoint const placed = Outline().SetMove(centre, key, &step, limit, true);
    if (IsDrawBack()) CFollowers(Face()).SetMove(Outline(), step);
    Followers().SetMove(Outline(), step);
    if (applied) applied->SetMoveInfo(&step);
    return placed;
}

// Touches

template <class Object, int kFronts>
int CTObject_ButtonFace<Object, kFronts>::Track(CFRect area, int phase, CFPoint point, double time, double time2) {
    return area.IsUsable() ? m_cTouchEvent.OnTouchEvent(this, area, phase, point, time, time2)
                           : m_cTouchEvent.OnTouchEvent(this, phase, point, time, time2);
}

template <class Object, int kFronts>
int CTObject_ButtonFace<Object, kFronts>::Press() {
    // The picture changes before the message goes out, so whoever handles it finds the button
    // already shown as pressed.
    int const image = ShowFace(BUTTONFACE_PRESSED);
    this->SendBaseMessage(OBJECT_MESSAGE_DOWN, TOUCHEVENT_IN);
    return image | TOUCHEVENT_TAKEN;
}

// Drawing

template <class Object, int kFronts>
void CTObject_ButtonFace<Object, kFronts>::DrawBack() const {
    CObject_Base::DrawImage(&m_cBack);
    CObject_Base::DrawImage(&m_cUnder);
}

template <class Object, int kFronts>
void CTObject_ButtonFace<Object, kFronts>::DrawFace() const {
    // Just one of the two tests of the back image holds, so the face is drawn once: before the
    // mark without a back image, after it with one.
    if (!IsDrawBack()) CObject_Base::DrawImage(&Face());
    if (IsSelect()) CObject_Base::DrawImage(&m_cSelect);
    if (IsDrawBack()) CObject_Base::DrawImage(&Face());
}

template <class Object, int kFronts>
void CTObject_ButtonFace<Object, kFronts>::DrawFront(int index) const {
    CObject_Base::DrawImage(index, &m_cFront);
}

// The member functions are defined here and not in the header, so another pair of base class and
// number of overlays has to be added to these lines, or it won't link.
template class CTObject_ButtonFace<CObject_MoveProcess, 8>;
template class CTObject_ButtonFace<CObject_Base, 4>;
