#include "Library/Motion/Areas/MoveAreas.h"

#include <algorithm>

#include "Library/Base/Alpha.h"
#include "Library/Base/Geometry/FPosInfo.h"
#include "Library/Base/LRTB.h"
#include "Library/Base/Time/Sweep.h"
#include "Library/Motion/Areas/AreaBounds.h"
#include "Library/Motion/Areas/AreaRow.h"
#include "Library/Motion/KeyedByID.h"
#include "Library/Motion/PublishViews.h"
#include "Library/Motion/UnusedTypes.h"
#include "Library/View/Records/ObjectView.h"

namespace {

CFRect RectOf(CMoveArea const& area) { return area.Area(); }
CFRect ContactOf(CMoveArea const& area) { return area.Contact(); }

}  // namespace

void CMoveAreas::InitMoveAreas() {
    ClearSelect();
    m_bMoving = false;
    m_rcRowArea.Clear();
    m_ptSlotSize.Clear();
    m_nEdge = 0;
}

void CMoveAreas::ClearMoveAreas() {
    ClearSelect();
    ClearTransInfoMgr();
}

// The list

int CMoveAreas::AddMoveAreasID(CMoveArea** out) {
    int const index = TotalVector();
    CMoveArea* const area = AddKeyedByID(*this);
    if (!area) return -1;
    if (out) *out = area;
    Report(MOTIONMESSAGE_ADD, index, *area);
    return index;
}

int CMoveAreas::AddFrontMoveAreasID(CMoveArea** out) {
    CMoveArea* const area = AddKeyedByID(*this);
    if (!area) return -1;
    MoveBeginVector(TotalVector() - 1);
    if (out) *out = area;
    Report(MOTIONMESSAGE_ADD, 0, *area);
    return TotalVector();
}

void CMoveAreas::Report(unsigned int code, int value, CMoveArea const& area) {
    SendDBaseMessage(code, value, {area.GetBaseID(), area.GetBaseID()});
}

bool CMoveAreas::SetNonEnable(int index, bool on) {
    CMoveArea* const area = AreaAt(index);
    if (area) area->SetNonEnable(on);
    return area != nullptr;
}

bool CMoveAreas::SetNonShow(int index, bool on) {
    CMoveArea* const area = AreaAt(index);
    if (area) area->SetNonShow(on);
    return area != nullptr;
}

int CMoveAreas::FindType(int type) const {
    for (int i = 0; i < TotalVector(); ++i) {
        if (AreaAt(i)->Type() == type) return i;
    }
    return -1;
}

// Searches

void CMoveAreas::ClearSelect() {
    m_nSelect = -1;
    m_vSelect.DelVector();
}

int CMoveAreas::GetSelectType() const {
    CMoveArea const* const area = AreaAt(m_nSelect);
    return area ? area->Type() : 0;
}

template <class Test>
int CMoveAreas::SelectWhere(Search search, Test isHit) {
    bool const listsHits = search != Search::FirstUnlisted;
    m_nSelect = -1;
    if (listsHits) m_vSelect.DelVector();

    for (int i = 0; i < TotalVector(); ++i) {
        CMoveArea const& area = *AreaAt(i);
        if ((search == Search::FirstEnabled && area.IsNonEnable()) || !isHit(area)) continue;
        if (listsHits) m_vSelect.AddVector(i);
        SetSelect(i);
        Report(AREAMESSAGE_SELECT, m_nSelect, area);
        if (search != Search::All) break;
    }
    return m_nSelect;
}

int CMoveAreas::Touch(CFPoint point) {
    return SelectWhere(Search::FirstEnabled, [&](auto& area) { return area.Touch(point); });
}

int CMoveAreas::Contacts(CFPoint point) {
    return SelectWhere(Search::FirstEnabled, [&](auto& area) { return area.Contact(point); });
}

int CMoveAreas::TouchVec(CFPoint point) {
    return SelectWhere(Search::FirstEnabled, [&](auto& area) { return area.TouchVec(point); });
}

int CMoveAreas::CrossLine(CFPoint a, CFPoint b) {
    return SelectWhere(Search::FirstEnabled, [&](auto& area) { return area.CrossLine(a, b); });
}

int CMoveAreas::Clash(CFRect rect) {
    return SelectWhere(Search::All, [&](auto& area) { return area.Clash(rect); });
}

int CMoveAreas::Clash(int type, CFRect rect) {
    return SelectWhere(Search::All, [&](auto& area) { return area.Type() == type && area.Clash(rect); });
}

int CMoveAreas::Clash(CFRect rect, float share) {
    return SelectWhere(Search::All, [&](auto& area) { return area.Clash(rect, share); });
}

int CMoveAreas::Clash(int type, CFRect rect, float share) {
    return SelectWhere(Search::All, [&](auto& area) { return area.Type() == type && area.Clash(rect, share); });
}

int CMoveAreas::ClashVec(tagVector3 const* quad) {
    return SelectWhere(Search::All, [&](auto& area) { return area.ClashVec(quad); });
}

int CMoveAreas::ClashVec(int type, tagVector3 const* quad) {
    return SelectWhere(Search::All, [&](auto& area) { return area.Type() == type && area.ClashVec(quad); });
}

int CMoveAreas::AreaInW(float x) {
    return SelectWhere(Search::FirstUnlisted, [&](auto& area) { return area.AreaInW(x); });
}

int CMoveAreas::AreaInH(float y) {
    return SelectWhere(Search::FirstUnlisted, [&](auto& area) { return area.AreaInH(y); });
}

int CMoveAreas::AreaIn(CFPoint point) {
    return SelectWhere(Search::FirstUnlisted, [&](auto& area) { return area.AreaIn(point); });
}

// Tracks

bool CMoveAreas::Update(double dt) {
    m_bMoving = false;
    SweepEnded(*this, /*remove=*/true, [&](int index) {
        CMoveArea& area = *AreaAt(index);
        int const status = area.Update(dt, /*loop=*/false);
        if (area.IsPlay()) m_bMoving = true;
        return (status & MOVEEND_DELETE) != 0;
    });
    return m_bMoving;
}

bool CMoveAreas::IsTransInfoMgr() { return m_bMoving = TotalTransInfoMgr() > 0; }

int CMoveAreas::TotalTransInfoMgr() const {
    return static_cast<int>(std::count_if(begin(), end(), [](auto const& entry) { return entry.second->IsPlay(); }));
}

double CMoveAreas::MaxRunTransInfoTime() const {
    double longest = 0;
    for (auto const& [key, area] : *this) longest = std::max(longest, area->RestRunTransInfoTime());
    return longest;
}

void CMoveAreas::ClearTransInfoMgr() {
    for (auto& [key, area] : *this) area->ClearTransInfoMgr();
    m_bMoving = false;
}

// The row

void CMoveAreas::MakeArea(CFPoint entry, CFPoint gap) {
    DelVector();
    tagAreaRow const row(m_rcRowArea, m_ptSlotSize, entry, m_nEdge);
    row.Lay(row.Step(m_ptSlotSize, gap), [this](CFPoint corner) { return AppendToRow(corner) != nullptr; });
}

void CMoveAreas::MakeArea(CFRect area, CFPoint size, int edge, CFPoint entry, CFPoint gap) {
    m_rcRowArea = area;
    m_ptSlotSize = size;
    m_nEdge = edge;
    MakeArea(entry, gap);
}

void CMoveAreas::MakeArea(int type, int count, CFPoint origin, CFPoint step, float scaleX, float scaleY) {
    constexpr float kTilt = 1;
    DelVector();
    for (int i = 0; i < count; ++i) {
        CMoveArea* area = nullptr;
        if (AddMoveAreas(&area) < 0) continue;
        area->SetMoveArea(type, CFRect(origin + step * i, m_ptSlotSize), scaleX, scaleY, kTilt, kOpaqueAlpha);
    }
}

CMoveArea* CMoveAreas::AppendToRow(CFPoint corner) {
    CMoveArea* const area = AddKeyedByID(*this);
    if (area) area->SetMoveArea(corner, m_ptSlotSize, LRTB_LEFT | LRTB_TOP);
    return area;
}

CFPoint CMoveAreas::Update(double dt, CFPoint velocity) {
    if (dt == 0 || velocity.IsClear() || !m_rcRowArea.IsUsable()) return {};
    CFPoint const step = CFPosInfo::VelocityFromEdge(velocity, m_nEdge) * dt;
    CMoveAreas::MoveArea(step);
    return step;
}

CFPoint CMoveAreas::Update(double dt, CFPoint velocity, CFPoint gap) {
    CFPoint const step = Update(dt, velocity);
    CheckOverArea(gap);
    return step;
}

void CMoveAreas::MoveArea(CFPoint offset) {
    for (auto& [key, area] : *this) area->MoveAreaVec(offset);
}

bool CMoveAreas::CheckOverArea(CFPoint gap) {
    if (!m_rcRowArea.IsUsable()) return false;
    tagAreaRow const row(m_rcRowArea, m_ptSlotSize, {}, m_nEdge);
    CFPoint const step = row.Step(m_ptSlotSize, gap);

    // Read before the deleting: the row goes on from its last area even when that has left too.
    CFPoint const last = empty() ? row.start : back().second->TopLeft();
    CFPoint const contactSize = empty() ? CFPoint() : back().second->GetContactSize();
    SweepEnded(*this, /*remove=*/true, [&](int index) {
        bool const hasLeft = row.HasLeft(m_rcRowArea, AreaAt(index)->Area(), step);
        if (hasLeft) Report(MOTIONMESSAGE_REMOVE, index, *AreaAt(index));
        return hasLeft;
    });

    auto const append = [&](CFPoint corner) {
        CMoveArea* const area = AppendToRow(corner);
        if (!area) return false;
        area->SetContact(contactSize);
        if (!row.IsPastEnd(corner)) Report(MOTIONMESSAGE_ADD, TotalVector() - 1, *area);
        return true;
    };
    return row.Refill(last, step, append) > 0;
}

// Types

void CMoveAreas::MakeType(int want, int kinds, int keep, CTVector<int> const* except) {
    constexpr int kNone = -1;
    UnusedTypes unused(kinds);
    unused.Exclude(except);
    if (unused.ExcludeHeld(*this, want, keep)) want = kNone;

    for (auto& [key, area] : *this) {
        if (area->Type() != 0) continue;
        bool const draws = want == kNone;
        int const type = draws ? unused.Draw() : want;
        area->SetType(type);
        want = draws ? type : kNone;
    }
}

void CMoveAreas::MakeType(CTVector<int>* wanted, int kinds) {
    if (!wanted) return;
    UnusedTypes unused(kinds);
    for (auto const& [key, area] : *this) {
        unused.Exclude(area->Type());
        wanted->FindBeginDelVector(area->Type());
    }

    for (auto& [key, area] : *this) {
        if (area->Type() == 0) area->SetType(wanted->IsEmpty() ? unused.Draw() : wanted->front());
    }
}

// Bounds

CFRect CMoveAreas::Areas() const { return BoundsOf(*this, RectOf); }

CFRect CMoveAreas::Contacts() const { return BoundsOf(*this, ContactOf); }

void CMoveAreas::GetAreas(CTVector<CFRect>* list) const { AppendUsable(*this, RectOf, list); }

void CMoveAreas::GetContacts(CTVector<CFRect>* list) const { AppendUsable(*this, ContactOf, list); }

// View records

CFRect CMoveAreas::GetObjectView(int index, tagObjectView* view, tagVector3* corners) const {
    CMoveArea const* const area = AreaAt(index);
    return area ? area->GetObjectView(view, corners) : CFRect();
}

int CMoveAreas::MakeObjectViewMgr(CObjectViewMgr* group, bool reverse) const {
    return PublishViews(*this, group, Publish::Replace, reverse);
}

int CMoveAreas::AddMakeObjectViewMgr(CObjectViewMgr* group, bool reverse) const {
    return PublishViews(*this, group, Publish::Append, reverse);
}

int CMoveAreas::MakeObjectViewMgr(CObjectViewMgr* still, CObjectViewMgr* moving) const {
    return PublishByPlay(*this, still, moving);
}
