/*
 * Lays strips between pairs of points and hands them out as view records. `CPosToAreas` creates
 * each strip, gives it the common size and has it laid; the strip leaves the geometry to its
 * `tagStretch` and keeps the resulting rectangle and corners, from which the records are filled
 * later.
 */
#include "Library/Motion/Areas/PosToArea.h"

#include <algorithm>
#include <utility>

#include "Library/Base/LRTB.h"
#include "Library/Motion/KeyedByID.h"
#include "Library/Motion/MotionCodes.h"
#include "Library/Motion/PublishViews.h"
#include "Library/View/Records/ObjectView.h"

namespace {

/// Whether `b` comes before `a` from the left; of two at the same x, the lower one comes first.
bool IsBeforeFromLeft(CFPoint b, CFPoint a) { return b.x < a.x || (b.x == a.x && b.y > a.y); }

/// Whether the flagged side of the x axis, `low` or `high`, wants the strip to start at `end`.
bool WantsExchange(CFPoint start, CFPoint end, bool low, bool high) {
    // For the left edge, start (300, 10) and end (100, 50) are exchanged, as 100 < 300. If both
    // sides are flagged, `low` alone decides.
    return low ? IsBeforeFromLeft(end, start) : high && IsBeforeFromLeft(start, end);
}

}  // namespace

void CPosToArea::InitPosToArea() { m_tStretch.ResetTransform(); }

void CPosToArea::MakeAreaVec(CFPoint start, CFPoint end, float scaleAcross) {
    SetRect(m_tStretch.Lay(start, end, scaleAcross, m_tQuad.data()));
}

CFRect CPosToArea::GetObjectView(tagObjectView* view, tagVector3* corners) const {
    if (!view) return {};
    view->ClearObjectView();
    // Copies four corners, so the caller's array needs room for all of them.
    if (corners) std::ranges::copy(m_tQuad, corners);
    return m_tStretch.FillView(*view, *GetRect());
}

int CPosToAreas::AddPosToArea(CFPoint start, CFPoint end, float scaleAcross) {
    CPosToArea* const strip = AddKeyedByID(*this);
    if (!strip) return -1;

    int const index = TotalVector() - 1;
    unsigned int const id = strip->GetBaseID();
    // The size must be there before the strip is laid, and the report waits until both are done,
    // so the receiver finds a finished strip.
    strip->SetSize(m_ptSize);
    strip->MakeAreaVec(start, end, scaleAcross);
    SendDBaseMessage(MOTIONMESSAGE_ADD, index, {id, id});
    return index;
}

int CPosToAreas::AddPosToAreaEdge(CFPoint start, CFPoint end, float scaleAcross, int edge) {
    // Swapping x and y lets the same test serve top and bottom. With a corner flagged, one axis
    // that asks for the exchange is enough.
    if (WantsExchange(start, end, edge & LRTB_LEFT, edge & LRTB_RIGHT) ||
        WantsExchange(start.Swap(), end.Swap(), edge & LRTB_TOP, edge & LRTB_BOTTOM)) {
        std::swap(start, end);
    }
    return AddPosToArea(start, end, scaleAcross);
}

CFRect CPosToAreas::GetObjectView(int index, tagObjectView* view, tagVector3* corners) const {
    CPosToArea* strip = nullptr;
    return GetPosToAreasPtr(index, &strip) ? strip->GetObjectView(view, corners) : CFRect();
}

int CPosToAreas::MakeObjectViewMgr(CObjectViewMgr* group, bool reverse) const {
    return PublishViews(*this, group, Publish::Replace, reverse);
}
