/*
 * Moves a row of units under a finger, by timed glides and by direct layouts. While a touch is
 * down, UseTouch drags the row through OnMoveProcess; on release PlayUnitPos works out the way
 * left to go, StartMove gives it to the clock, and OnProcess feeds the clock's positions back into
 * OnMoveProcess until it ends. Placement and clock are the same object, m_cPosProcess, so ways are
 * measured only after Anchor has tied it to the first unit again. Layouts, snaps and page turns
 * share m_nActiveUnit.
 */
#include "Library/View/UnitsMove.h"

#include <algorithm>

#include "Library/View/Records/ResizeInfo.h"

namespace {

constexpr int kRowAlongX = POSINFO_BEGIN | POSINFO_HORIZONTAL;
constexpr int kRowAlongY = POSINFO_BEGIN | POSINFO_VERTICAL;

/// How much of a finger's step is left when it takes the row out of its limits by that part of the area's size.
float Yield(float rate) {
    // A rate of 0 keeps the whole step, 0.5 leaves 0.5 * 0.5 * 0.5 = 0.125 of it, and 1 or more
    // leaves nothing.
    float const rest = 1 - std::min(rate, 1.0f);
    return rest * rest * rest;
}

/// For a new layout: a move under way would carry the row away from it.
void EndMove(CPosProcess& process) { process.tagProcess::Stop(); }

}  // namespace

void CUnitRow::InitUnits_Move() {
    m_cContentSize.Clear();
    m_nMoveType = UNITSMOVE_OFF;
    m_dMovePow = m_dMinMoveTime = 0;
    m_fMoveVelocity = 0;
    m_nActiveUnit = 0;
    m_bTouchMove = m_bDownPlay = m_bPageMove = false;
}

void CUnitRow::SetPlayPosInfo(int mode, CFPoint pos, CFPoint gap, int edge, int flags, float width, float height) {
    m_nMoveType = mode;
    // The mode is stored even when it is off, but the placement and the units stay as they were.
    if (HasMode(UNITSMOVE_OFF)) return;

    CFRect const first = HasUnit(0) ? UnitArea(0) : CFRect();
    CFPoint size(width, height);
    if (HasMode(UNITSMOVE_UNITAREA)) {
        size = first.Size();
    } else if (flags & POSINFO_VERTICAL) {
        // Only the size across the row comes from the first unit, and a 0 there keeps the
        // argument. A horizontal row given 480 by 676 whose first unit is 200 by 300 gets 480 by
        // 300.
        if (first.Width() != 0) size.x = first.Width();
    } else if (flags & POSINFO_HORIZONTAL) {
        if (first.Height() != 0) size.y = first.Height();
    } else {
        // Without a direction the arguments are a margin on top of the first unit's size.
        size += first.Size();
    }
    m_cPosProcess.SetPosInfo(pos, gap, edge, flags, size.x, size.y);

    CFPoint offset;
    if (HasMode(UNITSMOVE_UNITAREA)) {
        m_cPosProcess.SetClipArea(first);
    } else if (HasMode(UNITSMOVE_CENTERSTART)) {
        // A relative move of (0, 0) asks for a snap, so the way that would centre a unit becomes
        // the offset of the layout.
        offset = PlayUnitPos(CFPoint(), false);
    }
    SetPos(&m_cPosProcess, offset);
}

// Layouts

void CUnitRow::Anchor() {
    if (HasUnit(0)) m_cPosProcess.SetPos(UnitArea(0).TopLeft());
}

CFPoint CUnitRow::SetPos(tagPosInfo* info, CFPoint offset) {
    if (HasMode(UNITSMOVE_OFF)) return {};
    EndMove(m_cPosProcess);
    Anchor();
    return m_cContentSize = LayOut(info, offset);
}

CFPoint CUnitRow::SetPosArray(int index, CFPoint offset) {
    if (HasMode(UNITSMOVE_OFF)) return {};
    EndMove(m_cPosProcess);
    // With 5 units, 9 becomes 4 and -2 becomes 0. An empty row gives -1 from the inner call and
    // ends at 0.
    m_nActiveUnit = std::max(0, std::min(index, UnitCount() - 1));
    m_cContentSize = LayOutFrom(m_nActiveUnit, m_cPosProcess.m_rcArea.TopLeft() + offset);
    // The layout starts from the active unit and may have shifted the first one, so the placement
    // can follow only afterwards.
    Anchor();
    return m_cContentSize;
}

int CUnitRow::MakeArea(CTPairVector<int, CFRect>* list, bool clip) const {
    if (!list) return 0;
    for (int i = 0; i < UnitCount(); ++i) {
        CFRect const area = UnitArea(i);
        CFRect seen = area;
        // Only the copy is cut to the clip. The list gets the whole rectangle, so a half-hidden
        // unit is still measured from its true centre.
        if (clip) m_cPosProcess.m_rcClip.MakeInSideRect(&seen);
        if (seen.IsUsable()) list->AddVector(i, area);
    }
    return list->TotalVector();
}

int CUnitRow::FindActiveUnit() {
    if (!HasUnit(0)) return 0;
    Anchor();
    CTPairVector<int, CFRect> areas;
    if (MakeArea(&areas, false) > 0) {
        // Called for the index it writes; the way it returns is dropped. If no unit has an area,
        // the active index stays.
        m_cPosProcess.AdjacentNearCenterPos(&areas, m_nActiveUnit, /*toPos=*/false, IsAligned());
    }
    return m_nActiveUnit;
}

// Ways

CFPoint CUnitRow::PlayUnitPos(CFPoint move, bool absolute) {
    if (HasMode(UNITSMOVE_OFF) || !HasUnit(0)) return {};
    Anchor();
    // An absolute move to (0, 0) is a real target and must not be taken for a snap.
    bool const snaps = move.IsClear() && !absolute;
    CFPoint way;
    // A mode of 0 has no bit that HasMode could find, hence the comparison.
    if (m_nMoveType == UNITSMOVE_FREE) {
        CFPoint const pos = m_cPosProcess.m_ptPos, size = m_cContentSize;
        way = snaps
                  ? m_cPosProcess.AdjacentMovePos(pos, size.x, size.y, /*toPos=*/false, /*align=*/true)
                  : m_cPosProcess.RestrictMovePos(pos, move, absolute, size.x, size.y, /*toPos=*/false, /*align=*/true);
    } else if (snaps) {
        way = SnapPos();
    } else if (HasMode(UNITSMOVE_PAGE) && !m_bDownPlay &&
               m_cTouch.UpToDownVelocityLength() > m_cPosProcess.m_rcArea.Length() / 2) {
        // Reached only by a swipe whose velocity length exceeds half the area's length, say over
        // 400 for 800. A touch that caught a moving row glides instead.
        way = TurnPagePos();
    } else {
        way = GlidePos(move, absolute);
    }
    // The flag counts for one release, whichever branch has used it.
    m_bDownPlay = false;
    return way;
}

CFPoint CUnitRow::PlayUnitPos(int index) {
    if (HasMode(UNITSMOVE_OFF) || !HasUnit(0)) return {};
    Anchor();
    return CentrePos(index);
}

CFPoint CUnitRow::CentrePos(int index) const {
    CFRect const unit = HasUnit(index) ? UnitArea(index) : CFRect();
    // A missing unit or one without an area gives (0, 0), which StartMove takes as nothing to do.
    return unit.IsUsable() ? m_cPosProcess.AdjacentNearCenterPos(unit, /*toPos=*/false, IsAligned()) : CFPoint();
}

CFPoint CUnitRow::SnapPos() {
    CTPairVector<int, CFRect> seen;
    if (MakeArea(&seen, true) == 0) return {};
    return m_cPosProcess.AdjacentNearCenterPos(&seen, m_nActiveUnit, /*toPos=*/false, /*align=*/true);
}

CFPoint CUnitRow::GlidePos(CFPoint move, bool absolute) {
    CFRect const first = m_cPosProcess.MoveArea(UnitArea(0), move, absolute);
    CFPoint over;
    if (m_cPosProcess.IsAdjacentCenter(first, m_cContentSize.x, m_cContentSize.y, true, &over)) {
        // The excess comes off before the units are tested, so the rectangles below belong to the
        // shortened move.
        move -= over;
        m_nActiveUnit = 0;
    }
    CTPairVector<int, CFRect> seen;
    for (int i = 0; i < UnitCount(); ++i) {
        // Units are judged by where the move would take them, not by where they stand now.
        CFRect const area = m_cPosProcess.MoveArea(UnitArea(i), move, absolute);
        CFRect visible = area;
        m_cPosProcess.m_rcClip.MakeInSideRect(&visible);
        if (visible.IsUsable()) seen.AddVector(i, area);
    }
    // A move that would leave no unit in view is given up for a snap from the present position.
    if (seen.IsEmpty()) return SnapPos();
    return m_cPosProcess.RestrictNearCenterPos(&seen, m_nActiveUnit, move, absolute, /*toPos=*/false, /*align=*/true);
}

int CUnitRow::SwipeStep() const {
    int const swipe = m_cTouch.UpToDownDirectLRTB();
    // A finger going left or up pulls the next unit into view, so those directions count as ahead.
    int const ahead = (m_cPosProcess.IsAlign(POSINFO_HORIZONTAL) ? LRTB_LEFT : 0) |
                      (m_cPosProcess.IsAlign(POSINFO_VERTICAL) ? LRTB_TOP : 0);
    int const back = (ahead & LRTB_LEFT ? LRTB_RIGHT : 0) | (ahead & LRTB_TOP ? LRTB_BOTTOM : 0);
    // Ahead is asked first: where both axes count, a swipe to the left and down gives 1.
    return swipe & ahead ? 1 : swipe & back ? -1 : 0;
}

CFPoint CUnitRow::TurnPagePos() {
    if (int const step = SwipeStep()) {
        // At either end there is no unit to turn to, so the active one stays and is centred again
        // below.
        m_bPageMove = HasUnit(m_nActiveUnit + step);
        if (m_bPageMove) m_nActiveUnit += step;
    }
    return CentrePos(m_nActiveUnit);
}

void CUnitRow::NoMovePos() {
    int const next = m_nActiveUnit + SwipeStep();
    if (HasUnit(next)) {
        m_nActiveUnit = next;
    } else if (HasMode(UNITSMOVE_WRAP) && HasUnit(0)) {
        // With 4 units, a step on from index 3 gives 4 and wraps to 0; a step back from 0 gives -1
        // and wraps to 3.
        m_nActiveUnit = next > 0 ? 0 : UnitCount() - 1;
    }
    SetPosArray(m_nActiveUnit, CFPoint());
}

// Timed moves

bool CUnitRow::StartMove(CFPoint way, float velocity, double time) {
    if (way.IsClear()) return false;
    m_cPosProcess.SetPow(m_dMovePow);
    if (time == 0) time = gtResizeInfo.MoveVelocityTime(velocity, way);
    // The minimum also lengthens a time that the caller has given: 0.2 with a minimum of 0.5 runs
    // for 0.5.
    if (m_dMinMoveTime != 0) time = std::max(time, m_dMinMoveTime);
    m_cPosProcess.SetPosProcess(time, way, false, 0);
    return m_cPosProcess.Play(0, 0, 0);
}

bool CUnitRow::PlayUnits_Move(int index, float velocity, double time) {
    if (!HasUnit(index)) return false;
    // The unit becomes active even if it is centred already and no move starts.
    m_nActiveUnit = index;
    return StartMove(PlayUnitPos(index), velocity, time);
}

bool CUnitRow::PlayUnits_Move(float velocity, double time) { return PlayUnits_Move(CFPoint(), false, velocity, time); }

bool CUnitRow::PlayUnits_Move(CFPoint move, bool absolute, float velocity, double time) {
    if (!HasMode(UNITSMOVE_NOMOVE)) return StartMove(PlayUnitPos(move, absolute), velocity, time);
    // The requested move and time are ignored here; the step comes from the swipe in m_cTouch. The
    // answer is false because no clock runs.
    NoMovePos();
    return false;
}

void CUnitRow::StopUnits_Move() {
    m_bPageMove = false;
    m_cPosProcess.Stop();
    // This also anchors the placement, which the stop has put off.
    FindActiveUnit();
}

void CUnitRow::ResumeUnits_Move() {
    // A clock that has stopped stands at its end. One that was paused before its first step would not run on by itself.
    if (m_cPosProcess.m_dCurTime < m_cPosProcess.m_dEndTime) m_cPosProcess.m_bPlay = true;
}

void CUnitRow::PauseUnits_Move() { m_cPosProcess.Pause(); }

int CUnitRow::OnProcess(double dt) {
    if (!IsPlayUnits_Move()) return 0;
    if (m_cPosProcess.Update(dt, false) != PROCESS_END) {
        OnMoveProcess(m_cPosProcess.GetCurPos(), true);
        return UNITSPROCESS_MOVED;
    }
    // The arrival is read from m_ptPos, and FindActiveUnit then anchors the placement to where the
    // first unit stands.
    OnMoveProcess(m_cPosProcess.m_ptPos, true);
    FindActiveUnit();
    return UNITSPROCESS_ARRIVED;
}

int CUnitRow::FindLeader() const {
    int leader = 0;
    while (leader < UnitCount() && !HasUnitArea(leader)) ++leader;
    return leader;
}

std::optional<CFPoint> CUnitRow::DragStep(CFPoint step) const {
    int const leader = FindLeader();
    if (!HasUnit(leader) || !m_cPosProcess.m_rcArea.IsUsable()) return step;
    CFPoint const moved = UnitArea(leader).TopLeft() + step;
    if (HasMode(UNITSMOVE_UNITAREA)) {
        bool const bares = m_cPosProcess.IsAdjacent(moved, m_cContentSize.x, m_cContentSize.y, true, nullptr);
        // An empty answer differs from a zero step: it tells OnMoveProcess to move no unit.
        return bares ? std::nullopt : std::optional(step);
    }
    CFPoint const rate = m_cPosProcess.AdjacentDiffRate(moved, m_cContentSize.x, m_cContentSize.y, true);
    // Each axis yields by itself: a step of (10, 4) at rates (0.5, 0) becomes (1.25, 4).
    return step * CFPoint(Yield(rate.x), Yield(rate.y));
}

CFPoint CUnitRow::OnMoveProcess(CFPoint move, bool absolute) {
    if (HasMode(UNITSMOVE_NOMOVE)) return {};
    move = m_cPosProcess.AlignToPos(move, absolute);
    int const count = UnitCount(), leader = FindLeader();
    std::optional<CFPoint> drag;
    if (leader < count && m_cPosProcess.m_rcArea.IsUsable() && m_cTouch.m_nEvent & TOUCHEVENT_OWN) {
        // Only a touch that the row owns is held by the limits; the clock's steps pass unchanged.
        // An absolute target becomes a step from the leader's corner, so a drag is relative from
        // here on.
        drag = DragStep(absolute ? move - UnitArea(leader).TopLeft() : move);
        if (!drag) return {};
    }

    for (int i = 0; i < leader; ++i) MoveUnit(i, move, absolute);
    if (leader == count) return move;
    // The leader alone takes an absolute target. If it goes from x 100 to 130 it answers 30, and
    // the units after it go 30 further, which keeps the gaps.
    CFPoint const moved = MoveUnit(leader, drag.value_or(move), !drag && absolute);
    CFPoint const step = drag.value_or(moved);
    if (step.IsClear()) return {};
    for (int i = leader + 1; i < count; ++i) MoveUnit(i, step, false);
    return step;
}

// Touches

CFRect CUnitRow::TouchArea() { return m_cPosProcess.m_rcArea; }

int CUnitRow::OnTouch(int phase, CFPoint point, double time, double time2) {
    CFRect const area = TouchArea();
    return area.IsUsable() ? UseTouch(m_cTouch.OnTouch(area, phase, point, time, time2)) : 0;
}

int CUnitRow::OnTouch(int id, int phase, CFPoint point, double time, double time2) {
    CFRect const area = TouchArea();
    return area.IsUsable() ? UseTouch(m_cTouch.OnTouch(area, id, phase, point, time, time2)) : 0;
}

int CUnitRow::UseTouch(int event) {
    bool const own = event & TOUCHEVENT_OWN;
    if (event & TOUCHEVENT_DOWN) {
        if (!own) return 0;
        m_bTouchMove = false;
        // Has to be read before the stop below, which ends the play it asks about.
        m_bDownPlay = IsPlayUnits_Move();
        StopUnits_Move();
        return event | TOUCHEVENT_TAKEN;
    }
    if (event & TOUCHEVENT_MOVE && own) {
        if (!m_bTouchMove) ChooseAxis();
        CFPoint const step = m_cTouch.CurToPrevPoint();
        if (step.IsClear()) return event;
        OnMoveProcess(step, false);
        return event | TOUCHEVENT_TAKEN;
    }
    if (event & TOUCHEVENT_UP) {
        if (own) {
            CFPoint const fling = m_cTouch.UpToDownVelocityMovePos();
            if (fling.IsClear()) {
                PlayUnits_Move(m_fMoveVelocity, 0);
            } else {
                PlayUnits_Move(fling, false, m_fMoveVelocity, 0);
            }
            event |= TOUCHEVENT_TAKEN;
        }
        // Clearing comes last, because the release above reads the swipe from m_cTouch.
        m_cTouch.ClearTouch(true);
    }
    return event;
}

void CUnitRow::ChooseAxis() {
    m_bTouchMove = true;
    if (!HasMode(UNITSMOVE_AXIS)) return;
    int const direction = m_cTouch.CurToDownDirectLRTB();
    // Without a direction the flag stays false, so the next move of this touch asks again.
    m_bTouchMove = direction != 0;
    int const flags = direction & LRTB_HORIZONTAL ? kRowAlongX : kRowAlongY;
    if (direction == 0 || m_cPosProcess.m_nFlags == flags) return;
    m_cPosProcess.m_nFlags = flags;
    // The units still stand along the old axis and need a new layout, which starts at the active
    // one.
    SetPosArray(m_nActiveUnit, CFPoint());
}

void CUnitRow::OnTouchClear() {
    // Runs before the clearing, since both the test and the release read m_cTouch.
    if (m_cTouch.m_nEvent & TOUCHEVENT_OWN) PlayUnits_Move(m_fMoveVelocity, 0);
    m_bTouchMove = false;
    m_cTouch.ClearTouch(true);
}
