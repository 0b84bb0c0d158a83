/*
 * Builds, copies and plays a track of keys that moves a placed object, and writes its state into
 * view records. A key given in part is completed from the key before it, so each stands as a full
 * state. In play, the live key is compared with its previous state, and the difference shifts the
 * area and sets the event before the vertices are made again. The area therefore follows changes
 * of position, not the position itself, and can be moved by hand in between.
 */
#include "Library/Flax/FlaxMgr.h"

#include <algorithm>
#include <utility>

#include "Library/Motion/PublishViews.h"
#include "Library/View/Records/ObjectView.h"
#include "Library/View/Records/ResizeInfo.h"

namespace {

/// The code of a key that sets the event byte to 0, which 0 itself doesn't.
constexpr int kClearsEvent = -2;

}  // namespace

void CFlaxMgr::ClearFlaxMgr() {
    m_ptPos.Clear();
    FoldRotate();
    DelPVFlax();
}

// The track

tagFlax CFlaxMgr::StartKey() {
    // Id 0, no name and no VIEWFLIP_ bits go in, so the start key can't be mistaken for a labelled
    // one.
    return tagFlax(0, m_ptPos, m_ptScale, m_fRotate, m_nColor, m_ptAnchor, m_ptSkew, m_nReserved);
}

int CFlaxMgr::AddKey(double time, tagFlaxEdit const& edit) {
    // This comes before the insertion because it may add the start key. On an empty track that key
    // takes index 0, the new one goes to 1 and inherits the live state from it.
    int const index = BeginTrack(time);
    return InsertKey(index, time, edit) ? index : -1;
}

bool CFlaxMgr::InsertKey(int index, double time, tagFlaxEdit const& edit) {
    tagFlax key;
    key.SetReserved(m_nReserved);
    // At index 0 there is no key before, so the defaults and the live code stand.
    if (tagFlax* before = nullptr; GetPVFlaxPtr(index - 1, &before)) {
        key.SetFlax(before->m_ptPos, before->m_ptScale, before->m_fRotate, before->m_nColor, before->m_ptAnchor,
                    before->m_ptSkew, before->m_nReserved);
    }
    // Comes last so that given values win: after a key at (30, 0), an edit with only a scale of
    // (1.2, 1.2) keeps the position (30, 0).
    key.SetFlax(edit);
    return InsertVector(index, time, key);
}

bool CFlaxMgr::InsertFlaxMgr(int index, double time, int reserved) {
    if (index != 0) return InsertKey(index, time, {.reserved = reserved});
    return InsertPVFlax(index, time, m_ptPos, m_ptScale, m_fRotate, m_nColor, m_ptAnchor, m_ptSkew, reserved);
}

int CFlaxMgr::AddFlaxMgr(double time, CFPoint pos, CFPoint scale, float rotate, std::uint32_t color, CFPoint anchor,
                         CFPoint skew, int reserved) {
    return AddFlaxMgr(time, {}, pos, scale, rotate, color, anchor, skew, reserved);
}

int CFlaxMgr::AddFlaxMgr(double time, tagFlaxLabel label, CFPoint pos, CFPoint scale, float rotate, std::uint32_t color,
                         CFPoint anchor, CFPoint skew, int reserved) {
    return AddKey(time, {label, pos, scale, rotate, color, anchor, skew, reserved});
}

int CFlaxMgr::AddFlaxMgrAlpha(double time, CFPoint pos, CFPoint scale, float rotate, unsigned char alpha,
                              CFPoint anchor, CFPoint skew, int reserved) {
    return AddFlaxMgrAlpha(time, {}, pos, scale, rotate, alpha, anchor, skew, reserved);
}

int CFlaxMgr::AddFlaxMgrAlpha(double time, tagFlaxLabel label, CFPoint pos, CFPoint scale, float rotate,
                              unsigned char alpha, CFPoint anchor, CFPoint skew, int reserved) {
    // The colour is replaced whole: alpha 128 gives 0x80FFFFFF, whatever tint the key before had.
    return AddKey(time, {label, pos, scale, rotate, White(alpha), anchor, skew, reserved});
}

// Copies

template <class CopyKey>
void CFlaxMgr::CopyTrack(CFlaxMgr const& source, CopyKey copyKey) {
    int const count = source.TotalPVFlax();
    for (int i = 0; i < count; ++i) {
        tagFlax* key = nullptr;
        if (AddOverPVFlax(i, source[i].first, &key)) copyKey(*key, &source[i].second);
    }
    // Keys already here were reused, so a longer track has a tail left: with 2 keys copied over 5,
    // indices 2 to 4 go.
    DelPVFlax(count, TotalPVFlax() - 1);
}

void CFlaxMgr::SetFlaxMgr(CFlaxMgr const* source) {
    if (!source) return;
    CFlax::SetFlax(source);
    CopyTrack(*source, [](tagFlax& key, tagFlax const* from) { key.SettFlax(from); });
}

void CFlaxMgr::SetFlaxMgr(int flip, CFRect bounds) {
    CFlax::SetFlax(flip, bounds);
    for (auto& [time, key] : *this) key.SettFlax(flip);
}

void CFlaxMgr::SetFlaxMgr(int flip, CFRect bounds, CFlaxMgr const* source) {
    if (!source) return;
    CFlax::SetFlax(flip, bounds, source);
    CopyTrack(*source, [flip](tagFlax& key, tagFlax const* from) { key.SettFlax(flip, from); });
}

void CFlaxMgr::TakeOver(tagFlax const& live, CFRect area, CPVFlax&& keys) {
    // Assigns only the key part of this object; the player and the links to a parent stay as they
    // are.
    static_cast<tagFlax&>(*this) = live;
    SetRect(area);
    static_cast<CPVFlax&>(*this) = std::move(keys);
}

// Playing

double CFlaxMgr::UpdateTime(int index) {
    // A negative time would mean an endless clock, and that of an emptied track is the time of a key it had.
    return IsEmptyPVFlax() ? 0 : std::max(CTTrackPlayer::UpdateTime(index), 0.0);
}

int CFlaxMgr::StartUpdate() {
    // The player has passed over keys that take no time, and jumped to the end of the step that begins here.
    constexpr int kNotForwardByFactor = PLAYMODE_FRAME | PLAYMODE_RATE | PLAYMODE_INVERSE;
    // A step runs from key m_nIndex - 1 to key m_nIndex, so index 0 has none to set.
    if (IsPlay() && m_nIndex > 0 && !(m_nPlayMode & kNotForwardByFactor)) {
        SetUpdate(m_nIndex - 1, m_nIndex, DPowRate());
    }
    return CTTrackPlayer::StartUpdate();
}

int CFlaxMgr::EndUpdate() {
    if (IsMoveAct(MOVEACT_CLEARAREA)) SetNonShow(true);
    // Tested second, so with both bits set the animation ends up shown.
    if (IsMoveAct(MOVEACT_ENDMARK)) SetNonShow(false);
    return CTTrackPlayer::EndUpdate();
}

void CFlaxMgr::LiveKeyChanged() {
    // The area must move before the vertices are made from it. A live position going from (10, 0)
    // to (16, 0) moves it by (6, 0).
    FlaxUpdate(DiffFlax(&m_tPrevKey));
    FlaxResetVec();
}

int CFlaxMgr::FlaxUpdate(tagFlax const& change) {
    SetRect(*GetRect() + change.m_ptPos);
    MoveTransArea(change.m_ptPos);
    int const code = change.m_nReserved;
    if (code == kClearsEvent) return IDEvent(0);
    // Code 0 replaces only the hidden event: an event of 5 stays 5, while a hidden animation gets
    // 0.
    return code != 0 || IDEvent() == kHiddenEvent ? IDEvent(code) : IDEvent();
}

// Placement and parent

void CFlaxMgr::MoveTransArea(CFPoint step) {
    // Relative to a parent's node, y points upward.
    bool const upward = m_nNodeTransform != TRANSFORM_LEFTTOP_LRTB && m_bRelativeNode && IsBaseFlaxMgr();
    m_rcTransArea = m_rcTransArea + (upward ? CFPoint(step.x, -step.y) : step);
}

CFPoint CFlaxMgr::MoveFlax(CFPoint point, bool absolute) {
    CFPoint const step = MoveArea(point, absolute);
    // Passes on the step taken, not `point`, which may be a place: from a corner at (100, 100), an
    // absolute (130, 100) is a step of (30, 0).
    MoveTransArea(step);
    return step;
}

CFPoint CFlaxMgr::MoveFlax(CFPoint point, CFPoint scale, bool absolute) {
    SetScale(scale);
    return MoveFlax(point, absolute);
}

void CFlaxMgr::SetBaseFlaxMgr(CFlaxMgr* parent) {
    SetBase(parent);
    // These point into the parent and so follow its later changes. Call this with null before the
    // parent is destroyed.
    m_pParentMatrix = parent ? &parent->m_cMatrix : nullptr;
    m_pParentAffine = parent ? &parent->m_cAffine : nullptr;
    m_pParentNodeAffine = parent ? &parent->m_cNodeAffine : nullptr;
}

// Views

CFRect CFlaxMgr::GetObjectView(tagObjectView* view, tagVector3* vertices) {
    if (!view) return {};
    if (vertices) MakeVertex();
    CFRect const area = CFlax::GetObjectView(view, vertices);
    view->m_bImageChange = true;
    view->m_nState = IsPlay();
    // Only ever switches visibility off, so a record that the base left invisible stays so.
    if (IsNonShow()) view->m_bVisible = false;
    return area;
}

bool CFlaxMgr::AddMakeObjectViewMgr(CObjectViewMgr* group) {
    if (!group) return false;
    GetObjectView(ViewAt(*group, MakeRoomForViews(*group, 1, Publish::Append)), nullptr);
    return true;
}

bool CFlaxMgr::AddMakeObjectViewMgr(int index, CObjectViewMgr* group) {
    if (index == -1) return AddMakeObjectViewMgr(group);
    tagObjectView* view = nullptr;
    if (!group || !group->AddOverObjectViewMgr(index, &view)) return false;
    GetObjectView(view, nullptr);
    return true;
}
