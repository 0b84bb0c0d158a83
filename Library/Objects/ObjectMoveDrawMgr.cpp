// Layout, children and messages. The other programs are in ObjectMovePrograms.cpp.
#include "Library/Objects/ObjectMoveDrawMgr.h"

#include <algorithm>
#include <cmath>
#include <functional>
#include <numbers>
#include <type_traits>

#include "Library/Draw/Quads/Picture.h"
#include "Library/View/Records/ResizeInfo.h"

namespace {

/// Of children that go to their places.
constexpr int kPlaceAct = OBJECT_ACT_FRONT | OBJECT_ACT_ONCE;

/// Seconds for each unit of the scale by which a pressed child grows.
constexpr double kPressTime = 0.05F;

// Works on its own copy of the picture. Scale, angle and alpha have to be set together: Add tests
// the scale alone and then reads the other two without a test.
tagPicture Styled(tagPicture picture, float scaleX, float scaleY, float angle, unsigned char alpha) {
    picture.scale = CFPoint(scaleX, scaleY);
    picture.angle = angle;
    picture.alpha = alpha;
    return picture;
}

}  // namespace

// Layout

CFRect CObject_MoveDrawMgr::Stretched(CFPoint pos, CFRect source) const {
    // A clear scale stands for "not scaled", and the source's size is taken as it is. With a scale
    // of (2, 2), a source of 100 by 50 gives an area of 200 by 100 at the same corner.
    return CFRect(pos, m_ptDstScale.IsClear() ? source.Size() : source.Size() * m_ptDstScale);
}

void CObject_MoveDrawMgr::SetDstScale(CFPoint scale) {
    m_ptDstScale = scale;
    // A cell size that is still clear stays clear here, so TakeCellSize can still take it from a
    // child. Children that are already there are neither resized nor laid out again.
    m_cPosInfo.SetPosSize(m_cPosInfo.m_cPosSize * scale);
}

CFPoint CObject_MoveDrawMgr::GetMoveToPosInfo(int index, int count) const {
    if (count == -1) count = TotalObject_PMgr();
    // Without children the division below would be by zero, so the corner of the place area is the
    // answer, or the origin if there is no such area.
    if (count == 0) return m_cPosInfo.m_cPosArea.IsUsable() ? m_cPosInfo.m_cPosArea.TopLeft() : CFPoint();
    // The index is split into column and row by the count: with 5 children, index 3 is column 3 of
    // row 0. An index beyond the count goes on in the next row, so 7 is column 2 of row 1.
    return m_cPosInfo.FindPos({index % count, index / count}, {count, 0}, /*useCol=*/false, /*inRect=*/true);
}

void CObject_MoveDrawMgr::SetMoveToPosInfo(int index) {
    MRSAToPosInfo(index, MOVEPROGRAM_SET | MOVEPROGRAM_ONE, kPlaceAct);
}

// The index -1 matches no child, so none is treated as the named one.
void CObject_MoveDrawMgr::SetMoveToPosInfo() { MRSAToPosInfo(-1, MOVEPROGRAM_SETALL, kPlaceAct); }

void CObject_MoveDrawMgr::MRSAToPosInfo(int index, float scaleX, float scaleY, float spread, unsigned char alpha,
                                        int rotatePivot, int scalePivot, int spreadAlign, bool spreadWhole, int program,
                                        int act) {
    // The values go into the style by position, and the order differs from that of the parameters:
    // alpha comes before the spread, and the two pivots come last. The style serves this call
    // alone, m_tStyle stays as it is.
    LayOut(index, {{scaleX, scaleY}, alpha, spread, spreadAlign, spreadWhole, rotatePivot, scalePivot}, program, act);
}

void CObject_MoveDrawMgr::LayOut(int index, tagPlaceStyle const& style, int program, int act) {
    // MOVEPROGRAM_ONE wins over MOVEPROGRAM_ALL. The child is then laid out even if it is thrown,
    // and may be started even without a usable place area.
    if (program & MOVEPROGRAM_ONE) return LayOutChild(index, true, style, program, act);
    if (!(program & MOVEPROGRAM_ALL) || !m_cPosInfo.m_cPosArea.IsUsable()) return;
    for (int i = 0; i < TotalObject_PMgr(); ++i) {
        // A thrown child keeps to its flight. MOVEPROGRAM_AGAIN is taken out, or the end of each
        // child's move could make OnUserMessage lay out all of them once more.
        if (!IsThrown(*GetChild(i))) LayOutChild(i, i == index, style, program & ~MOVEPROGRAM_AGAIN, act);
    }
}

void CObject_MoveDrawMgr::LayOutChild(int index, bool isNamed, tagPlaceStyle const& style, int program, int act) {
    CObject_MoveDraw* const child = GetChild(index);
    if (!child) return;
    bool const hasPlace = m_cPosInfo.m_cPosArea.IsUsable();
    if (program & MOVEPROGRAM_PLAY) {
        // Asked before LeadToPlace, which may add a key or rewrite the last one.
        bool const plays = KeepsPlaying(*child);
        if (hasPlace) LeadToPlace(*child, index, isNamed, style);
        // Without a place area the child still starts, with the keys it has. OBJECT_ACT_AGAIN is
        // added just for a child that wasn't kept playing. When its move ends, OnUserMessage sees
        // the bit and leads all children to their places.
        Start(*child, !plays && program & MOVEPROGRAM_AGAIN ? act | OBJECT_ACT_AGAIN : act);
    } else if (program & MOVEPROGRAM_SET && hasPlace) {
        SetInPlace(*child, index, style);
    }
}

float CObject_MoveDrawMgr::AngleInFan(int index, tagPlaceStyle const& style) const {
    // The angle depends on the number of children as well as on the index, so adding or deleting
    // one can change the angles of the others. That is why they are laid out together afterwards.
    return CFPosInfo::FindRangeRotate(style.spread, index, TotalObject_PMgr(), style.spreadAlign, style.spreadWhole);
}

void CObject_MoveDrawMgr::LeadToPlace(CObject_MoveDraw& child, int index, bool isNamed, tagPlaceStyle const& style) {
    CFPoint const place = GetMoveToPosInfo(index, -1);
    CFRect const area = child.GetObjectArea();
    float const angle = AngleInFan(index, style);
    bool isTurned = isNamed;
    if (!child.IsPlay()) {
        // The time is worked out from the way still to go, while the key holds the place itself.
        // From the corner (10, 10) to the place (110, 10) the way is (100, 0).
        child.AddMoveInfoDrawMgr(gtResizeInfo.MoveSetTime(place - area.TopLeft()), place, true, 0.0);
    } else if (int const before = child.TotalMoveInfo() - 2; before >= 0) {
        // It doesn't turn back on its way.
        isTurned = isTurned || child[before].m_fRotate > m_fTurn + angle;
    }
    // This is the key just added or, for a child that already plays, its present last key.
    // Rewriting that one changes the goal of a running move without a further key, so repeated
    // layouts don't pile up keys.
    tagMoveInfo& key = child.back();
    key.SetMoveInfo(place, true);
    key.SetRotate(isTurned ? m_fTurn + angle : angle, area.EdgePoint(style.rotatePivot, true), false);
    key.SetScale(style.scale.x, style.scale.y, area.EdgePoint(style.scalePivot, true));
    key.SetAlpha(style.alpha);
    key.SetColor(255, 255, 255);
}

void CObject_MoveDrawMgr::SetInPlace(CObject_MoveDraw& child, int index, tagPlaceStyle const& style) {
    // Read before the picture is set anew: the child keeps this size and gets just a new corner,
    // and the pivots are taken from the area it had until now.
    CFRect const area = child.GetObjectArea();
    // The old keys go first, so no earlier move can carry the child away from its place.
    child.DelMoveInfo();
    child.SetDrawImageVecTexInfo(CFRect(GetMoveToPosInfo(index, -1), area.Size()), m_fTurn + AngleInFan(index, style),
                                 area.EdgePoint(style.rotatePivot, true), false, style.scale.x, style.scale.y,
                                 area.EdgePoint(style.scalePivot, true), style.alpha);
    child.Stop();
}

// Adding

/// `place` is the area, or the point at which the image lies in its own size.
tagPicture CObject_MoveDrawMgr::ImageAt(int image, auto place) {
    tagImageInfo* entry = nullptr;
    // An unknown image gives a picture without an area. Add and AddSetObject_MoveDraw_Image test
    // for that before they use it.
    if (!m_vImages.GetImageInfoPtr(image, &entry)) return {};
    tagPicture const picture{entry->GetTexture(), entry->GetSrcArea(), entry->m_ptTexSize};
    // A given area is taken as it is. A point has no size, so the source's size is used there,
    // scaled by m_ptDstScale.
    if constexpr (std::is_same_v<decltype(place), CFRect>) {
        return picture.At(place);
    } else {
        return picture.At(Stretched(place, picture.source));
    }
}

void CObject_MoveDrawMgr::TakeCellSize(CFRect area) {
    // The first child with a size decides on the cells. Once the size is set, children of other
    // sizes don't change it here.
    if (m_cPosInfo.m_cPosSize.IsClear()) m_cPosInfo.SetPosSize(Stretched(CFPoint(), area).Size());
}

int CObject_MoveDrawMgr::Add(int key, tagPicture const& picture, int program, double firstTime) {
    CObject_MoveDraw* child = nullptr;
    int const index = AddObject_PMgr(key, &child);
    // A failed add has made no child, so nothing is set up or laid out.
    if (index < 0) return index;
    child->SetVImageInfo(&m_vImages);
    // Without an area no quad is made, but the child remains in the list and takes up an index.
    if (picture.area) {
        child->CreateDrawImageVecTexInfoMgr(picture.texture, *picture.area, picture.source, picture.textureSize.x,
                                            picture.textureSize.y, firstTime);
    }
    // The cell size has to be known before the layout at the end of this method, which counts
    // places in cells.
    TakeCellSize(child->GetObjectArea());
    // Scale stands for all three values that Styled sets. Pictures from the plain forms have none,
    // and their quad stays as created.
    if (picture.scale) {
        child->ChangeDrawImageVecTexInfoMgr(picture.scale->x, picture.scale->y, CFPoint());
        child->ChangeDrawImageVecTexInfoMgr(*picture.angle, CFPoint(), false);
        child->ChangeDrawImageVecTexInfoMgr(*picture.alpha, 255, 255, 255);
    }
    MRSAToPosInfo(index, program, kPlaceAct);
    return index;
}

int CObject_MoveDrawMgr::AddObject_MoveDraw_Image(int image, CFPoint pos, int program, double firstTime) {
    return Add(image, ImageAt(image, pos), program, firstTime);
}

int CObject_MoveDrawMgr::AddObject_MoveDraw_Image(int image, CFRect dst, int program, double firstTime) {
    return Add(image, ImageAt(image, dst), program, firstTime);
}

int CObject_MoveDrawMgr::AddObject_MoveDraw_ImageSRA(int image, CFPoint pos, float scaleX, float scaleY, float angle,
                                                     unsigned char alpha, int program, double firstTime) {
    // The image number becomes the child's key, by which DelIDObject_MoveDraw can find it later.
    // The forms that take a texture use the texture number for that.
    return Add(image, Styled(ImageAt(image, pos), scaleX, scaleY, angle, alpha), program, firstTime);
}

int CObject_MoveDrawMgr::AddObject_MoveDraw_ImageSRA(int image, CFRect dst, float scaleX, float scaleY, float angle,
                                                     unsigned char alpha, int program, double firstTime) {
    return Add(image, Styled(ImageAt(image, dst), scaleX, scaleY, angle, alpha), program, firstTime);
}

int CObject_MoveDrawMgr::AddObject_MoveDraw(int texture, CFPoint pos, float width, float height, int program,
                                            double firstTime) {
    // The area is passed on complete, in the size of the whole texture. m_ptDstScale therefore has
    // no effect on it, unlike in the form with a point and a source.
    return AddObject_MoveDraw(texture, CFRect(pos, width, height), CFRect(0, 0, width, height), width, height, program,
                              firstTime);
}

int CObject_MoveDrawMgr::AddObject_MoveDraw(int texture, CFPoint pos, CFRect source, float width, float height,
                                            int program, double firstTime) {
    return AddObject_MoveDraw(texture, Stretched(pos, source), source, width, height, program, firstTime);
}

int CObject_MoveDrawMgr::AddObject_MoveDraw(int texture, CFRect dst, CFRect source, float width, float height,
                                            int program, double firstTime) {
    return Add(texture, {texture, source, {width, height}, 0, dst}, program, firstTime);
}

int CObject_MoveDrawMgr::AddObject_MoveDrawSRA(int texture, CFPoint pos, float width, float height, float scaleX,
                                               float scaleY, float angle, unsigned char alpha, int program,
                                               double firstTime) {
    tagPicture const picture = tagPicture::Whole(texture, width, height, 0).At(CFRect(pos, width, height));
    return Add(texture, Styled(picture, scaleX, scaleY, angle, alpha), program, firstTime);
}

int CObject_MoveDrawMgr::AddObject_MoveDrawSRA(int texture, CFPoint pos, CFRect source, float width, float height,
                                               float scaleX, float scaleY, float angle, unsigned char alpha,
                                               int program, double firstTime) {
    tagPicture const picture{texture, source, {width, height}, 0, Stretched(pos, source)};
    return Add(texture, Styled(picture, scaleX, scaleY, angle, alpha), program, firstTime);
}

int CObject_MoveDrawMgr::AddObject_MoveDrawSRA(int texture, CFRect dst, CFRect source, float width, float height,
                                               float scaleX, float scaleY, float angle, unsigned char alpha,
                                               int program, double firstTime) {
    // Set before Add, which lays out with it and then keeps it. Each call of this form sets the
    // cell size anew, whereas the other forms leave a size that is already there.
    m_cPosInfo.SetPosSize(dst.Size());
    tagPicture const picture{texture, source, {width, height}, 0, dst};
    return Add(texture, Styled(picture, scaleX, scaleY, angle, alpha), program, firstTime);
}

int CObject_MoveDrawMgr::AddSetObject_MoveDraw_Image(int image) {
    // The count before the add is the index of the new child: with 3 children it gets index 3. The
    // lookup below tells whether it was really made.
    int const index = TotalObject_PMgr();
    AddSetObject_MoveDraw_Image(index, image);
    return GetChild(index) ? index : -1;
}

void CObject_MoveDrawMgr::AddSetObject_MoveDraw_Image(int index, int image) {
    // Noted before the add, since afterwards GetChild finds the child either way. An existing
    // child keeps its corner and gets another picture, and the cell size isn't touched for it.
    bool const isNew = !GetChild(index);
    if (isNew) AddOverObject_PMgr(index, image, nullptr);
    if (CObject_MoveDraw* const child = GetChild(index)) {
        child->SetVImageInfo(&m_vImages);
        tagPicture const picture = ImageAt(image, child->GetObjectArea().TopLeft());
        if (picture.area) {
            child->SetPicture(picture);
            if (isNew) TakeCellSize(*picture.area);
        }
        ChangeIDObject_PMgr(index, image);
    }
    // Puts all children in place at once rather than just this one, because a new child changes
    // the count on which places and angles depend.
    SetMoveToPosInfo();
}

// Reordering and deleting

bool CObject_MoveDrawMgr::LaidOut(bool changed, int program) {
    // Nothing changed means no layout, so running moves aren't disturbed by a failed call.
    if (changed) MRSAToPosInfo(-1, program, kPlaceAct);
    return changed;
}

int CObject_MoveDrawMgr::DelIDObject_MoveDraw(int key, int program) {
    int const index = DelIDObject_PMgr(key);
    // A key that isn't found gives a negative index, and the children stay as they are. Otherwise
    // the rest are laid out by `program` for their new indices.
    LaidOut(index >= 0, program);
    return index;
}

void CObject_MoveDrawMgr::SortToPosInfo(bool ascend) {
    auto const key = [](auto const& entry) { return entry.first; };
    // With `ascend` the largest key comes first, so 1, 3, 2 becomes 3, 2, 1. Without it the
    // smallest does. The sort is stable: children with equal keys keep their order.
    if (ascend) {
        std::ranges::stable_sort(*this, std::greater(), key);
    } else {
        std::ranges::stable_sort(*this, std::less(), key);
    }
    // The order in the list decides on the places, so the children now move to those of their new
    // indices.
    LaidOut(true, MOVEPROGRAM_PLAYALL);
}

// As a whole

void CObject_MoveDrawMgr::Enable(bool on, bool send, int value) {
    CObject_PMgr::Enable(on, send, value | OBJECT_VALUE_NOLAYOUT);
}

void CObject_MoveDrawMgr::Enable(int index, bool on, bool send, int value) {
    CObject_PMgr::Enable(index, on, send, value | OBJECT_VALUE_NOLAYOUT);
}

void CObject_MoveDrawMgr::Show(bool on, bool send, int value) {
    CObject_Pass const pass;
    CObject_PMgr::Show(on, send, value | OBJECT_VALUE_NOLAYOUT);
    // Comes after the base call, and sets the children in place without a move. Their keys are
    // deleted by that, except for thrown children, which LayOut passes over.
    if (on) SetMoveToPosInfo();
}

void CObject_MoveDrawMgr::Show(int index, bool on, bool send, int value) {
    CObject_PMgr::Show(index, on, send, value | OBJECT_VALUE_NOLAYOUT);
}

CFPoint CObject_MoveDrawMgr::OnMove(CFPoint point, bool to, CFRect const* limit) {
    CFRect& area = m_cPosInfo.m_cPosArea;
    if (!area.IsUsable()) return CObject_PMgr::OnMove(point, to, limit);
    // The base is always given a step here, never a goal: for an area at (100, 100), the point
    // (130, 100) becomes (30, 0). The area then moves by what the base returns, so it stays with
    // the children if the step was changed on the way.
    CFPoint const step = CObject_PMgr::OnMove(to ? point - area.TopLeft() : point, false, limit);
    area.MoveArea(step, false);
    return step;
}

CFPoint CObject_MoveDrawMgr::OnMoveInfo(tagMoveInfo const* key, tagMoveInfo* applied, CFPoint const* centre,
                                        CFRect const* limit) {
    CFRect& area = m_cPosInfo.m_cPosArea;
    if (!key || !area.IsUsable()) return CObject_PMgr::OnMoveInfo(key, applied, centre, limit);
    tagMoveInfo step = *key;
    // The key may name a goal, which is turned into a step from the area's corner. The caller's
    // key is constant, hence the copy.
    step.SetMoveFalse(area.TopLeft(), key->m_ptPos, key->m_bToPos);
    // The base gets a record of its own to fill in, because the area needs the applied step even
    // when the caller passes null for `applied`.
    tagMoveInfo taken = step;
    CFPoint const result = CObject_PMgr::OnMoveInfo(&step, &taken, centre, limit);
    area.MoveArea(taken.m_ptPos, false);
    if (applied) applied->SetMoveInfo(&taken);
    return result;
}

// Messages

int CObject_MoveDrawMgr::OnUserMessage(unsigned receiver, unsigned object, unsigned code, int value) {
    CObject_Pass const pass;
    int const answer = CObject_PMgr::OnUserMessage(receiver, object, code, value);
    int const index = FindChild(FindObject(object));
    // Messages for another receiver, or from an object that isn't a child, end with the base's
    // answer. Below this line the index is valid.
    if (!IsObjectID(receiver) || index < 0) return answer;
    switch (code) {
        case OBJECT_MESSAGE_UP: HearRelease(index, value); break;
        case OBJECT_MESSAGE_MOVEIN:
        case OBJECT_MESSAGE_MOVEOUT:
        // The base object hears the child's index in place of the value that the child sent.
        case OBJECT_MESSAGE_KEYCODE: SendBaseMessage(code, index); break;
        case OBJECT_MESSAGE_MOVEEND:
            if (m_bThrow) {
                // A thrown child is deleted at the end of its flight, and the others close up.
                // While m_bThrow is set, the base object hears of no move's end.
                if (value & OBJECT_ACT_THROWN) DelObject_MoveDraw(index, MOVEPROGRAM_PLAYALL);
                break;
            }
            // The new layout is started without OBJECT_ACT_AGAIN, so the ends of its moves don't
            // start yet another one.
            if (value & OBJECT_ACT_AGAIN) MRSAToPosInfo(-1, MOVEPROGRAM_PLAYALL, kPlaceAct);
            SendBaseMessage(code, index);
            break;
        case OBJECT_MESSAGE_STATE: ShowPress(index, value); break;
        default: break;
    }
    // Whatever its code, a child's message counts as taken, and the base's answer is dropped.
    return OBJECT_ANSWER_TAKEN;
}

void CObject_MoveDrawMgr::HearRelease(int index, int value) {
    CFPoint const way = GetChild(index)->GetTouchEventPtr()->CurToDownPoint();
    // Without throwing, or if the finger is where it went down, this is a plain release and is
    // reported if it happened inside. Otherwise the child flies on by the finger's way, and the
    // base object isn't told of the release. OBJECT_ACT_THROWN lets OnUserMessage delete it at the
    // end.
    if (!m_bThrow || way.IsClear()) {
        if (value & TOUCHEVENT_IN) SendBaseMessage(OBJECT_MESSAGE_UP, index);
        return;
    }
    // Half as large, it turns once and fades.
    MoveToPosInfo(index, gtResizeInfo.MoveSetTime(way), way, 0.5F, 0.5F, CFPoint(), 2 * std::numbers::pi_v<float>,
                  CFPoint(), 100, OBJECT_ACT_FRONT | OBJECT_ACT_THROWN);
}

void CObject_MoveDrawMgr::ShowPress(int index, int value) {
    // A press scale of 0 turns the effect off.
    if (m_fPressScale == 0) return;
    CObject_MoveDraw& child = *GetChild(index);
    // For a press scale of 1.2 and a style scale of 1, this is 0.2 * 0.05 = 0.01 seconds. The way
    // back takes as long.
    double const time = std::abs((m_fPressScale - m_tStyle.scale.x) * kPressTime);
    if (value & OBJECT_PRESS_DOWN) {
        CFPoint const scale = m_tStyle.scale * m_fPressScale;
        ScaleToPosInfo(index, time, scale.x, scale.y, CFPoint());
    }
    // A child that is being thrown has its own scale in that move, so it isn't scaled back.
    bool const flies = child.IsMoveAct(OBJECT_ACT_THROWN) && !child.GetTouchEventPtr()->CurToDownPoint().IsClear();
    // A release scale of 0 means that the child stays as it was pressed. With equal scales there
    // would be nothing to change.
    bool const returns = m_fReleaseScale != 0 && m_fReleaseScale != m_fPressScale;
    if (value & OBJECT_PRESS_CLEARED && !flies && returns) {
        CFPoint const scale = m_tStyle.scale * m_fReleaseScale;
        ScaleToPosInfo(index, time, scale.x, scale.y, child.GetObjectArea().EdgePoint(m_tStyle.scalePivot, true));
    }
}
