/*
 * Plays movement keys on a textured quad. Creating and changing set the quad first and then write
 * its state into the first key, so that the keys begin where the quad stands. In play,
 * SetMoveInfoMgr lets CMoveInfoMgr work out the current key, and ShowCurrentKey then puts image
 * and move on the quad and leaves the resolved key in m_tResolved. CMoveInfoDrawMgr only borrows
 * its list of images, while CMoveInfoDrawImageMgr is a list itself and goes round the handling of
 * the start delay.
 */
#include "Library/Draw/Players/MoveInfoDrawMgr.h"

#include "Library/Base/Saturate.h"

void CMoveInfoDrawMgr::InitMoveInfoDrawMgr() {
    m_tResolved.Clear();
    m_pImages = nullptr;
}

void CMoveInfoDrawMgr::FreeMoveInfoDrawMgr() {
    m_pImages = nullptr;
    FreeMoveInfoMgr();
    tagDrawImageVecTexInfo::Clear();
}

// The quad

int CMoveInfoDrawMgr::Create(tagPicture const& picture, double time) {
    SetPicture(picture);
    // Does nothing when there are keys already. Creating again thus replaces the picture but
    // leaves the first key alone, whereas Change rewrites that key.
    AddLeadKey(time);
    return 1;
}

int CMoveInfoDrawMgr::Change(tagPicture const& picture) {
    SetPicture(picture);
    return UpdateFirstKey();
}

// Rewrites key 0 from the quad as it is now, so the quad must be set before this is called. The
// later keys aren't adjusted to it.
int CMoveInfoDrawMgr::UpdateFirstKey() {
    tagMoveInfo* const key = KeyAt(0);
    MakeMoveInfoMRTF(key, /*moveAbsolute=*/true, /*rotateAbsolute=*/false);
    return key != nullptr;
}

int CMoveInfoDrawMgr::CreateDrawImageVecTexInfoMgr(int texture, CFPoint pos, float width, float height, double time) {
    return Create(tagPicture::Whole(texture, width, height, 0).At(CFRect(pos, width, height)), time);
}

int CMoveInfoDrawMgr::CreateDrawImageVecTexInfoMgr(int texture, CFPoint pos, CFRect source, float width, float height,
                                                   double time) {
    return Create({texture, source, {width, height}, 0, CFRect(pos, source)}, time);
}

int CMoveInfoDrawMgr::CreateDrawImageVecTexInfoMgr(int texture, CFRect area, CFRect source, float width, float height,
                                                   double time) {
    return Create({texture, source, {width, height}, 0, area}, time);
}

int CMoveInfoDrawMgr::CreateDrawImageVecTexInfoMgrScale(int texture, CFRect area, CFRect source, float width,
                                                        float height, double time) {
    return Create(tagPicture::AtScale(texture, area, source, {width, height}, 0), time);
}

int CMoveInfoDrawMgr::ChangeDrawImageVecTexInfoMgr(int texture, CFPoint pos, float width, float height) {
    return Change(tagPicture::Whole(texture, width, height, 0).At(CFRect(pos, width, height)));
}

int CMoveInfoDrawMgr::ChangeDrawImageVecTexInfoMgr(int texture, CFPoint pos, CFRect source, float width, float height) {
    return Change({texture, source, {width, height}, 0, CFRect(pos, source)});
}

int CMoveInfoDrawMgr::ChangeDrawImageVecTexInfoMgr(int texture, CFRect area, CFRect source, float width, float height) {
    return Change({texture, source, {width, height}, 0, area});
}

int CMoveInfoDrawMgr::ChangeDrawImageVecTexInfoMgrScale(int texture, CFRect area, CFRect source, float width,
                                                        float height) {
    return Change(tagPicture::AtScale(texture, area, source, {width, height}, 0));
}

int CMoveInfoDrawMgr::ChangeDrawImageVecTexInfoMgr(float angle, CFPoint rotatePos, bool absolute) {
    SetDrawImageVecTexInfo(angle, rotatePos, absolute);
    return UpdateFirstKey();
}

int CMoveInfoDrawMgr::ChangeDrawImageVecTexInfoMgr(float scaleX, float scaleY, CFPoint scalePos) {
    SetDrawImageVecTexInfo(scaleX, scaleY, scalePos);
    return UpdateFirstKey();
}

int CMoveInfoDrawMgr::ChangeDrawImageVecTexInfoMgr(unsigned char alpha, unsigned char red, unsigned char green,
                                                   unsigned char blue) {
    tagDrawInfo::SetAlpha(alpha);
    tagDrawInfo::SetColor(red, green, blue);
    return UpdateFirstKey();
}

// Keys on the quad

void CMoveInfoDrawMgr::ShowImageOf(CVImageInfo* images, tagMoveInfo const& key) {
    int index = key.m_nReserved;
    // Here the key's code is taken as a number of images that are run through as the endure rate
    // grows. With code 5 and rate 0.5 the index is 0.5 * (5 - 1) = 2, and at rate 1 it is 4, the
    // last of the five.
    if (IsUpdateEndure()) {
        index = SaturateToInt(static_cast<float>(GetEndureRate()) * static_cast<float>(SaturatedDifference(index, 1)));
    }
    tagImageInfo* image = nullptr;
    // Without a list, or with an index that it doesn't have, the quad keeps the image it shows.
    if (images && images->CVImageInfo::GetImageInfoPtr(index, &image)) SetImageInfo(image);
}

void CMoveInfoDrawMgr::ShowCurrentKey(CVImageInfo* images) {
    // The image is set before the move, since the move is asked to rebuild the quad and should do
    // so with the new image. Null stands for no bounds.
    ShowImageOf(images, *GettMoveInfoPtr());
    tagDrawImageVecTexInfo::SetMove(GettMoveInfoPtr(), &m_tResolved, nullptr, true);
}

// While the delay lasts the quad is blanked, and the callers return true at once. They don't reach
// CMoveInfoMgr, so the current key stays as it is, and the step doesn't count as a missing key.
bool CMoveInfoDrawMgr::HidesInDelay() {
    if (IsPlayDelay()) ClearVecTex();
    return IsPlayDelay();
}

bool CMoveInfoDrawMgr::SetMoveInfoMgr(int index) {
    if (HidesInDelay()) return true;
    if (!CMoveInfoMgr::SetMoveInfoMgr(index)) return false;
    ShowCurrentKey(m_pImages);
    return true;
}

bool CMoveInfoDrawMgr::SetMoveInfoMgr(int from, int to, double rate) {
    if (HidesInDelay()) return true;
    if (!CMoveInfoMgr::SetMoveInfoMgr(from, to, rate)) return false;
    ShowCurrentKey(m_pImages);
    return true;
}

int CMoveInfoDrawMgr::MakeMoveInfoToDrawImageVecTexInfoMgr(int index) {
    // The qualified call passes over the override of this class, which would blank the quad during
    // the delay. An unusable index becomes 0, so this fails only when the first key can't be
    // applied either.
    if (!CMoveInfoMgr::SetMoveInfoMgr(IsUsableMoveInfo(index) ? index : 0)) return 0;
    ShowImageOf(m_pImages, *GettMoveInfoPtr());
    // Only a quad that has no area yet is given one here, after its image is set and before the
    // key moves it.
    if (m_rcDst.IsEmpty()) SetDrawImageVecTexInfo(GetPos());
    // Null, because the image was chosen above; just the move is left to do.
    ShowCurrentKey(nullptr);
    return 1;
}

void CMoveInfoDrawMgr::ResetMFRT() {
    if (IsEmptyMoveInfo()) {
        MakeMoveInfoMRTF(GettMoveInfoPtr(), /*moveAbsolute=*/true, /*rotateAbsolute=*/false);
    } else {
        // The call is virtual, so CMoveInfoDrawImageMgr takes the image from its own list here.
        // The null below then leaves that image in place.
        SetMoveInfoMgr(m_nIndex);
    }
    ShowCurrentKey(nullptr);
}

CFPoint CMoveInfoDrawMgr::SetMove(CFPoint pos, bool absolute, CFRect const* bounds, bool rebuild) {
    // The quad goes first, because `bounds` can shorten its step, and the keys then follow by the
    // result. If it is to go 10 to the right but has room for 4, quad and keys all go by 4.
    CFPoint const step = tagDrawImageVecTexInfo::SetMove(pos, absolute, bounds, rebuild);
    if (!step.IsClear()) CMoveInfoMgr::SetMove(step, false);
    return step;
}

CFPoint CMoveInfoDrawMgr::SetMove(CFPoint const* center, tagMoveInfo const* key, tagMoveInfo* out, CFRect const* bounds,
                                  bool rebuild) {
    // `key` decides only whether an image is set. Which one it is comes from the current key and
    // the borrowed list.
    if (key) ShowImageOf(m_pImages, *GettMoveInfoPtr());
    return tagDrawImageVecTexInfo::SetMove(center, key, out, bounds, rebuild);
}

// With images of its own

void CMoveInfoDrawImageMgr::FreeMoveInfoDrawImageMgr() {
    // This lets go of a borrowed list without touching its images; the object's own images need
    // the second call.
    FreeMoveInfoDrawMgr();
    FreeVImageInfo();
}

bool CMoveInfoDrawImageMgr::SetMoveInfoMgr(int index) {
    // Calls CMoveInfoMgr directly. The override in CMoveInfoDrawMgr would blank the quad in the
    // start delay and would look for images in m_pImages instead of in this object.
    if (!CMoveInfoMgr::SetMoveInfoMgr(index)) return false;
    ShowCurrentKey(this);
    return true;
}

bool CMoveInfoDrawImageMgr::SetMoveInfoMgr(int from, int to, double rate) {
    if (!CMoveInfoMgr::SetMoveInfoMgr(from, to, rate)) return false;
    ShowCurrentKey(this);
    return true;
}

CFPoint CMoveInfoDrawImageMgr::SetMove(CFPoint pos, bool absolute, CFRect const* bounds, bool rebuild) {
    // The step isn't passed to the keys, so the next key that is applied still has its old
    // position.
    return tagDrawImageVecTexInfo::SetMove(pos, absolute, bounds, rebuild);
}

CFPoint CMoveInfoDrawImageMgr::SetMove(CFPoint const* center, tagMoveInfo const* key, tagMoveInfo* out,
                                       CFRect const* bounds, bool rebuild) {
    if (key) ShowImageOf(this, *key);
    return tagDrawImageVecTexInfo::SetMove(center, key, out, bounds, rebuild);
}
