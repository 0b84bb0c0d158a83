/*
 * Lays a picture as a strip between two points by stretching it along the line, turning it to the
 * line's angle and centring it halfway. MakeAreaVec works out scale, angle, rectangle and corners
 * once, and GetObjectView only copies them into a draw record. The list gives its own picture size
 * to each strip it adds, announces the strip, and publishes all strips into a group.
 */
#include "Library/Motion/PosToArea.h"

#include <algorithm>
#include <utility>

#include "Library/Base/Angle.h"
#include "Library/Base/LRTB.h"
#include "Library/Base/Vertex.h"
#include "Library/Motion/KeyedByID.h"
#include "Library/Motion/MotionCodes.h"
#include "Library/Motion/PublishAreas.h"

namespace {

/// Whether `b` comes before `a` from the left; of two at the same x, the lower one comes first.
bool IsBeforeFromLeft(CFPoint b, CFPoint a) { return b.x < a.x || (b.x == a.x && b.y > a.y); }

/// Whether the flagged side of the x axis, `low` or `high`, wants the strip to start at `end`.
bool WantsExchange(CFPoint start, CFPoint end, bool low, bool high) {
    // A low flag puts the first point in order at the start, a high flag the last one. Where both
    // are set, low decides alone.
    return low ? IsBeforeFromLeft(end, start) : high && IsBeforeFromLeft(start, end);
}

}  // namespace

void CPosToArea::InitPosToArea() {
    m_scale = {1, 1};
    m_rotate = 0;
}

void CPosToArea::MakeAreaVec(CFPoint start, CFPoint end, float scaleAcross) {
    m_start = start;
    m_end = end;
    if (start == end) {
        m_scale = {1, scaleAcross};
        m_rotate = 0;
        SetRectEmpty();
    } else {
        // A picture without length can't be stretched. Its rectangle isn't usable, so the strip stays hidden.
        m_scale = {m_size.x == 0 ? 1 : start.Length(end) / m_size.x, scaleAcross};
        m_rotate = start.AngleDeg(end);
        // The rectangle keeps the unstretched size; the scale is applied to it afterwards. For a
        // 50 by 10 picture from (0, 0) to (100, 0) the x scale is 2 and the rectangle runs from x
        // 25 to 75, which stretches about its centre to 0 to 100.
        MakeArea(end.CenterPoint(start), m_size, LRTB_CENTER);
    }
    CVertex::MakeScaleRotate(m_quad.data(), *GetRect(), m_scale.x, m_scale.y, m_rotate * kDegreeToRadian);
}

CFRect CPosToArea::GetObjectView(tagObjectView* view, tagVector3* corners) const {
    if (!view) return {};
    view->ClearObjectView();
    view->m_bImageChange = true;
    view->m_rcArea = ScaleCenter(m_scale);
    view->m_ptPos = view->m_rcArea.TopLeft();
    view->m_ptScale = m_scale;
    view->m_fRotate = m_rotate;
    view->m_bVisible = IsUsable();
    view->SetUserFloat(0, m_start.x);
    view->SetUserFloat(1, m_start.y);
    view->SetUserFloat(2, m_end.x);
    view->SetUserFloat(3, m_end.y);
    if (corners) std::ranges::copy(m_quad, corners);
    return view->m_rcArea;
}

int CPosToAreas::AddPosToArea(CFPoint start, CFPoint end, float scaleAcross) {
    CPosToArea* const strip = AddKeyedByID(*this);
    if (!strip) return -1;

    int const index = TotalVector() - 1;
    unsigned int const id = strip->GetBaseID();
    // The size must be set first, since MakeAreaVec divides the length by it.
    strip->SetSize(m_size);
    strip->MakeAreaVec(start, end, scaleAcross);
    // Sent last, so that receivers find the strip already placed.
    SendDBaseMessage(MOTIONMESSAGE_ADD, index, {id, id});
    return index;
}

int CPosToAreas::AddPosToAreaEdge(CFPoint start, CFPoint end, float scaleAcross, int edge) {
    // Exchanging x and y lets the same test serve the other axis. With LRTB_LEFT, a strip from
    // (100, 0) to (0, 0) is turned to start at (0, 0). One axis that asks is enough for the
    // exchange.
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
    if (!group) return 0;
    group->MakeObjectViewMgr(TotalVector());
    return PublishAreas(*this, *group, 0, reverse);
}
