#include "Library/Motion/Areas/FixedArea.h"

#include <algorithm>

#include "Library/Base/Alpha.h"
#include "Library/Base/LRTB.h"

namespace {

constexpr double kDefaultShiftTime = 0.2;
/// How long the pages rest between two shifts in a row, as a share of the shift time.
constexpr double kHoldShare = 0.25;
/// A track without any time wouldn't play, and the leaving page would stay.
constexpr double kLeastShiftTime = 0.001;

/// The slot that continues the way from `inner` to `outer`. In a row, `pitchEdge` is the edge that sets the distance.
CFRect SlotBeyond(CFRect outer, CFRect inner, float tagFRect::*pitchEdge) {
    bool const isRow = outer.top == inner.top || outer.bottom == inner.bottom;
    return outer + (isRow ? CFPoint(outer.*pitchEdge - inner.*pitchEdge, 0) : CFPoint(0, outer.top - inner.top));
}

}  // namespace

void CFixedArea::InitFixedArea() {
    m_nFixedMove = 0;
    m_nTypeCount = 0;
    m_nBaseIndex = 0;
    m_dShiftTime = kDefaultShiftTime;
}

CFRect CFixedArea::PrevMakeArea() const {
    if (m_vSlots.size() < 2) return m_vSlots.empty() ? CFRect() : m_vSlots.front();
    return SlotBeyond(m_vSlots[0], m_vSlots[1], &tagFRect::left);
}

CFRect CFixedArea::NextMakeArea() const {
    if (m_vSlots.size() < 2) return PrevMakeArea();
    return SlotBeyond(m_vSlots.back(), m_vSlots[m_vSlots.size() - 2], &tagFRect::right);
}

// Pages

void CFixedArea::CreateFixedArea(int total, CFPoint size, double time) {
    m_nTypeCount = total;
    m_ptPageSize = size;
    m_dShiftTime = time;
    AreaToFixedArea();
}

void CFixedArea::AreaToFixedArea() {
    m_rcBounds.Clear();
    CFRect slot;
    for (int i = 0; GetMakeArea(i, slot); ++i) {
        CMoveArea* page = nullptr;
        if (AddMoveAreasID(&page) < 0) continue;
        if (m_rcBounds.IsEmpty()) m_rcBounds = slot;
        m_rcBounds.MakeIncludeRect(slot);
        PlacePage(*page, slot);
    }
    m_nBaseIndex = TotalMakeArea() / 2;
    m_nFixedMove = 0;
}

CFPoint CFixedArea::ScaleIn(CFRect slot) const {
    auto const ratio = [](float length, float page) { return page == 0 ? 1 : length / page; };
    return {ratio(slot.Width(), m_ptPageSize.x), ratio(slot.Height(), m_ptPageSize.y)};
}

void CFixedArea::PlacePage(CMoveArea& page, CFRect slot) const {
    CFPoint const scale = ScaleIn(slot);
    page.SetMoveArea(CFRect(slot.Center(), m_ptPageSize, LRTB_CENTER), scale.x, scale.y, 0, kOpaqueAlpha);
}

int CFixedArea::WrapType(int type, int step) const {
    if (step > 0) return type >= m_nTypeCount ? 1 : type + 1;
    return type <= 1 ? m_nTypeCount : type - 1;
}

void CFixedArea::SetFixedType(int base, int type) {
    if (base != -1) m_nBaseIndex = base;

    int const split = std::clamp(m_nBaseIndex, 0, TotalMoveAreas());
    int after = type > m_nTypeCount ? 1 : type;
    for (int i = split; i < TotalMoveAreas(); ++i) {
        AreaAt(i)->SetType(after);
        after = WrapType(after, +1);
    }
    int before = type;
    for (int i = split - 1; i >= 0; --i) {
        before = WrapType(before, -1);
        AreaAt(i)->SetType(before);
    }
}

int CFixedArea::BasePage() const {
    // While the first page leaves, it still stands before the others.
    CMoveArea const* const first = AreaAt(0);
    bool const leaves = first && first->IsPlay() && first->IsMoveAct(MOVEACT_DELETE);
    return leaves ? m_nBaseIndex + 1 : m_nBaseIndex;
}

int CFixedArea::GetBaseType() const {
    CMoveArea const* const page = AreaAt(BasePage());
    return page ? page->Type() : 0;
}

// Shifts

void CFixedArea::ShiftPrev() {
    if (m_nFixedMove == 0) ShiftPrev(m_dShiftTime, 0);
}

void CFixedArea::ShiftNext() {
    if (m_nFixedMove == 0) ShiftNext(m_dShiftTime, 0);
}

void CFixedArea::MovePage(CMoveArea& page, CFRect from, CFRect to, double time, double hold, int moveAct) const {
    CFPoint const scale = ScaleIn(to);
    if (hold != 0) page.AddTransInfoMgr(hold, 0);
    page.AddTransInfoMgr(std::max(time, kLeastShiftTime), to.Center() - from.Center(), scale.x, scale.y, 0,
                         kOpaqueAlpha, 0);
    page.Play(0, 0, moveAct);
}

void CFixedArea::Shift(Direction direction, double time, double hold) {
    if (IsMove() || IsTouch()) return;
    bool const towardsFirst = direction == kTowardsFirst;
    int const slotCount = TotalMakeArea();

    // From the end at which a page leaves, each page goes to where the one before it stood.
    CFRect target = towardsFirst ? PrevMakeArea() : NextMakeArea();
    int lastType = 0;
    for (int n = 0; n < slotCount; ++n) {
        int const index = towardsFirst ? n : slotCount - 1 - n;
        CMoveArea* const page = AreaAt(index);
        if (!page) continue;
        // Slots that touch or overlap never let the outermost page clear the bounds, yet it has to go.
        bool const leaves = (n == 0 && slotCount > 1) || m_rcBounds.OutSideRect(target);
        MovePage(*page, m_vSlots[index], target, time, hold, MOVEACT_CLEARKEYS | (leaves ? MOVEACT_DELETE : 0));
        lastType = page->Type();
        target = m_vSlots[index];
    }

    CMoveArea* page = nullptr;
    if ((towardsFirst ? AddMoveAreasID(&page) : AddFrontMoveAreasID(&page)) < 0) return;
    CFRect const entry = towardsFirst ? NextMakeArea() : PrevMakeArea();
    PlacePage(*page, entry);
    MovePage(*page, entry, target, time, hold, MOVEACT_CLEARKEYS);
    page->SetType(WrapType(lastType, direction));

    m_nFixedMove = towardsFirst ? std::max(m_nFixedMove - 1, 0) : std::min(m_nFixedMove + 1, 0);
}

void CFixedArea::StartPendingShift(double hold) {
    if (m_nFixedMove == 0) return;
    Shift(m_nFixedMove > 0 ? kTowardsFirst : kTowardsLast, m_dShiftTime, hold);
    SendDBaseMessage(FIXEDMESSAGE_SHIFT, m_nFixedMove);
}

bool CFixedArea::Update(double dt) {
    if (CMoveAreas::Update(dt)) return true;
    StartPendingShift(m_dShiftTime * kHoldShare);
    return false;
}

// Touch

int CFixedArea::FindSelect(CFPoint point) {
    m_vSelect.DelVector();
    for (int i = 0; i < TotalMakeArea(); ++i) {
        if (m_vSlots[i].PtInRect(point)) return i;
    }
    return -1;
}

int CFixedArea::Select(CFPoint point) {
    int const slot = FindSelect(point);
    SetSelect(slot);
    if (slot >= 0) {
        m_vSelect.AddVector(slot);
        SendDBaseMessage(AREAMESSAGE_SELECT, slot);
    }
    return slot;
}

int CFixedArea::TouchDown(CFPoint point, double time, double time2) {
    if (m_nFixedMove != 0) return 0;
    m_cTouch.ClearTouch(/*all=*/true);
    if (IsMove()) return 0;

    int const event = m_cTouch.OnTouch(m_rcBounds, TOUCH_DOWN, point, time, time2);
    if (int const slot = FindSelect(point); slot >= 0) SendDBaseMessage(FIXEDMESSAGE_TOUCHDOWN, slot);
    return event;
}

int CFixedArea::TouchMove(CFPoint point, double time, double time2) {
    return IsTouch() ? m_cTouch.OnTouch(m_rcBounds, TOUCH_MOVE, point, time, time2) : 0;
}

int CFixedArea::TouchUp(CFPoint point, double time, double time2) {
    if (!IsTouch()) return 0;
    int const event = m_cTouch.OnTouch(m_rcBounds, TOUCH_UP, point, time, time2);

    if (float const speed = m_cTouch.UpToDownVelocityLength(); speed > m_ptPageSize.Length()) {
        m_nFixedMove = ShiftsOfFling(speed);
    } else if (int const slot = Select(point); slot >= 0) {
        m_nFixedMove = slot - m_nBaseIndex;
    }

    // First, since no shift starts while the tracker holds the finger.
    m_cTouch.ClearTouch(/*all=*/true);
    StartPendingShift(0);
    return event;
}

int CFixedArea::ShiftsOfFling(float speed) const {
    int const shifts = speed / 2 > m_rcBounds.Length() ? 2 : 1;
    return m_cTouch.UpToDownDirectLRTB() & (LRTB_LEFT | LRTB_TOP) ? shifts : -shifts;
}
