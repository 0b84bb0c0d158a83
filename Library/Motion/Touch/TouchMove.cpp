/*
 * Moves a rectangle with a finger and reports it to a view record. The touch handlers pack their
 * arguments into a `TouchInput` and end in a few shared functions, which first let the tracker
 * accept or refuse the event and only then move `m_rcArea` by the points the tracker holds. So a
 * down has to come before its moves and its up, and a refused event leaves the area as it was. The
 * slider functions work on the same area, with its centre held inside `m_rcLimit`.
 */
#include "Library/Motion/Touch/TouchMove.h"

#include "Library/Base/Geometry/Axis.h"
#include "Library/Motion/Touch/ContactArea.h"
#include "Library/Motion/Touch/PosInfo.h"
#include "Library/Motion/Touch/TouchInput.h"
#include "Library/View/Records/ObjectView.h"

namespace {

// In a limit from 100 to 300 the value 150 gives 50 / 200 = 0.25. Nothing is clamped here: 350
// would give 1.25. The test keeps a limit without extent from dividing by zero.
float RateWithin(Span limit, float value) { return limit.Size() == 0 ? 0 : (value - limit.low) / limit.Size(); }

}  // namespace

CTouchMove::~CTouchMove() { FreeTouchMove(); }

void CTouchMove::CreateTouchMove(CFRect area) {
    m_ptSize = area.Size();
    m_nAnchor = LRTB_CENTER;
    m_rcArea = area;
}

void CTouchMove::CreateTouchMove(CFPoint pos, CFPoint size, int anchor) {
    m_ptSize = size;
    m_nAnchor = anchor;
    m_rcArea = CFRect(pos, size, anchor);
}

// With the type and the area gone, `IsFind` answers true and `FillObjectView` reports the object
// as invisible.
void CTouchMove::Clear() {
    SetType(0);
    CTouch::ClearTouch(true);
    m_rcArea.Clear();
}

bool CTouchMove::IsFind() { return IsClearType(); }

bool CTouchMove::IsInArea(CFRect rect) { return rect.PtInRect(CurPoint()); }

CFRect CTouchMove::Contact() const { return ContactArea(m_rcArea, m_ptContact); }

// Builds the area from `m_ptSize`, not from its present size, so a size passed only to a
// `TouchDown` or `TouchMove` is lost here. It is the centre that is held in the limit; the area's
// edges may stick out.
void CTouchMove::CenterWithinLimit(CFPoint center) {
    m_rcArea = CFRect(m_rcLimit.MakeInSidePos(center), m_ptSize, LRTB_CENTER);
}

// The reverse of `RateWithin`: with a limit from 100 to 300, a rate of 0.25 puts the centre at 100
// + 200 * 0.25 = 150.
void CTouchMove::SetMoveAreaPos(float rate, int axes) {
    CFPoint const atRate = m_rcLimit.TopLeft() + m_rcLimit.Size() * rate;
    CenterWithinLimit({axes & POSINFO_HORIZONTAL ? atRate.x : m_rcLimit.CenterX(),
                       axes & POSINFO_VERTICAL ? atRate.y : m_rcLimit.CenterY()});
}

void CTouchMove::SetMoveAreaPosVertical(float rate) { SetMoveAreaPos(rate, POSINFO_VERTICAL); }

void CTouchMove::SetMoveAreaPosHorizon(float rate) { SetMoveAreaPos(rate, POSINFO_HORIZONTAL); }

float CTouchMove::RateMoveAreaVertical() const { return RateWithin(kAxisY.Of(m_rcLimit), Pos().y); }

float CTouchMove::RateMoveAreaHorizon() const { return RateWithin(kAxisX.Of(m_rcLimit), Pos().x); }

CFRect CTouchMove::GetObjectView(tagObjectView* view) const { return FillObjectView(view, m_rcArea); }

CFRect CTouchMove::GetObjectView(tagObjectView* view, CFPoint size, int anchor) const {
    return FillObjectView(view, CFRect(CurPoint(), size, anchor));
}

CFRect CTouchMove::FillObjectView(tagObjectView* view, CFRect area) const {
    if (!view) return {};
    view->SetType(GetType());
    view->m_bImageChange = true;
    view->m_rcArea = area;
    view->m_ptPos = area.TopLeft();
    view->m_nState = IsTouch();
    // Judged by the stored area even when `area` is the one placed at the finger, so that one is
    // shown only while `m_rcArea` is usable.
    view->m_bVisible = !IsClearType() && IsTouchArea();
    view->SetUserFloat(0, m_ptContact.x);
    view->SetUserFloat(1, m_ptContact.y);
    return area;
}

// The kinds of handler.

int CTouchMove::Grab(TouchInput const& input, bool wanted) { return input.Begin(*this, wanted) ? TOUCHRESULT_DOWN : 0; }

// An unusable zone sets no condition, which is how the forms without a zone get by with an empty
// `CFRect`. The area is built after `Begin`, because `CurPoint` has the new point only once the
// down is fed.
int CTouchMove::PlaceDown(TouchInput const& input, CFRect zone, CFPoint size, int anchor) {
    if (!input.Begin(*this, !zone.IsUsable() || zone.PtInRect(input.point))) return 0;
    m_rcArea = CFRect(CurPoint(), size, anchor);
    return TOUCHRESULT_DOWN;
}

int CTouchMove::PlaceFollow(TouchInput const& input, int phase, CFPoint size, int anchor) {
    if (!input.Follow(*this, phase)) return 0;
    m_rcArea = CFRect(CurPoint(), size, anchor);
    return FollowResult(phase);
}

// Adds the finger's last step to the area, so the finger keeps its place in it: a step of (8, -5)
// takes a centre at (50, 50) to (58, 45). An up counts as a step too.
int CTouchMove::Push(TouchInput const& input, int phase) {
    if (!input.Follow(*this, phase)) return 0;
    m_rcArea.MoveArea(CurToPrevPoint(), false);
    return FollowResult(phase);
}

int CTouchMove::Slide(TouchInput const& input) {
    if (!input.Follow(*this, TOUCH_MOVE)) return 0;
    // Each step starts from the centre as limited, not from the finger. With a limit up to 100, a
    // centre at 90 and a step of 30 stops at 100, and a step back of 10 then gives 90 although the
    // finger is still past the limit.
    CenterWithinLimit(Pos() + CurToPrevPoint());
    return TOUCHRESULT_MOVE;
}

int CTouchMove::SlideAndRelease(TouchInput const& input) {
    if (!Slide(input)) return 0;
    // Comes after the slide, which needs the tracker's points; the hit test below therefore uses
    // `input.point`. A finger that ran past the limit may have left the area, and then the answer
    // is TOUCHRESULT_UP alone.
    CTouch::ClearTouch(true);
    return TOUCHRESULT_UP | (m_rcArea.PtInRect(input.point) ? TOUCHRESULT_IN : 0);
}

// The handlers without a finger id.

int CTouchMove::TouchDown(CFRect zone, CFPoint point, CFPoint size, int anchor, double time, double time2) {
    return PlaceDown({std::nullopt, point, time, time2}, zone, size, anchor);
}

int CTouchMove::TouchDown(CFPoint point, CFPoint size, int anchor, double time, double time2) {
    return PlaceDown({std::nullopt, point, time, time2}, CFRect(), size, anchor);
}

int CTouchMove::TouchMove(CFPoint point, CFPoint size, int anchor, double time, double time2) {
    return PlaceFollow({std::nullopt, point, time, time2}, TOUCH_MOVE, size, anchor);
}

int CTouchMove::TouchUp(CFPoint point, CFPoint size, int anchor, double time, double time2) {
    return PlaceFollow({std::nullopt, point, time, time2}, TOUCH_UP, size, anchor);
}

int CTouchMove::TouchDown(CFRect zone, CFPoint point, double time, double time2) {
    // Calls the virtual form with size and anchor, so an override of that one is reached from here
    // too.
    return TouchDown(zone, point, m_ptSize, m_nAnchor, time, time2);
}

int CTouchMove::TouchDown(CFPoint point, double time, double time2) {
    return TouchDown(point, m_ptSize, m_nAnchor, time, time2);
}

int CTouchMove::TouchMove(CFPoint point, double time, double time2) {
    return TouchMove(point, m_ptSize, m_nAnchor, time, time2);
}

int CTouchMove::TouchUp(CFPoint point, double time, double time2) {
    return TouchUp(point, m_ptSize, m_nAnchor, time, time2);
}

int CTouchMove::TouchAreaDown(CFPoint point, double time, double time2) {
    // A down beside the area answers 0 but still ends the tracker's earlier touch, so the moves
    // after it are refused as well.
    return Grab({std::nullopt, point, time, time2}, m_rcArea.PtInRect(point));
}

int CTouchMove::TouchAreaMove(CFPoint point, double time, double time2) {
    return Push({std::nullopt, point, time, time2}, TOUCH_MOVE);
}

int CTouchMove::TouchAreaUp(CFPoint point, double time, double time2) {
    return Push({std::nullopt, point, time, time2}, TOUCH_UP);
}

int CTouchMove::TouchDiffDown(CFPoint point, double time, double time2) {
    return Grab({std::nullopt, point, time, time2}, true);
}

int CTouchMove::TouchDiffMove(CFPoint point, double time, double time2) {
    // The same step as in `TouchAreaMove`; the two families differ only in where a touch may
    // begin.
    return Push({std::nullopt, point, time, time2}, TOUCH_MOVE);
}

int CTouchMove::TouchDiffUp(CFPoint point, double time, double time2) {
    return Push({std::nullopt, point, time, time2}, TOUCH_UP);
}

int CTouchMove::TouchMoveAreaDown(CFPoint point, double time, double time2) {
    return Grab({std::nullopt, point, time, time2}, m_rcArea.PtInRect(point));
}

int CTouchMove::TouchMoveAreaMove(CFPoint point, double time, double time2) {
    return Slide({std::nullopt, point, time, time2});
}

int CTouchMove::TouchMoveAreaUp(CFPoint point, double time, double time2) {
    return SlideAndRelease({std::nullopt, point, time, time2});
}

// The handlers with a finger id.

int CTouchMove::TouchDown(CFRect zone, int id, CFPoint point, CFPoint size, int anchor, double time, double time2) {
    // An id of 0 counts as an id, since the optional is tested for having a value.
    return PlaceDown({id, point, time, time2}, zone, size, anchor);
}

int CTouchMove::TouchDown(int id, CFPoint point, CFPoint size, int anchor, double time, double time2) {
    return PlaceDown({id, point, time, time2}, CFRect(), size, anchor);
}

int CTouchMove::TouchMove(int id, CFPoint point, CFPoint size, int anchor, double time, double time2) {
    return PlaceFollow({id, point, time, time2}, TOUCH_MOVE, size, anchor);
}

int CTouchMove::TouchUp(int id, CFPoint point, CFPoint size, int anchor, double time, double time2) {
    return PlaceFollow({id, point, time, time2}, TOUCH_UP, size, anchor);
}

int CTouchMove::TouchDown(CFRect zone, int id, CFPoint point, double time, double time2) {
    return TouchDown(zone, id, point, m_ptSize, m_nAnchor, time, time2);
}

int CTouchMove::TouchDown(int id, CFPoint point, double time, double time2) {
    return TouchDown(id, point, m_ptSize, m_nAnchor, time, time2);
}

int CTouchMove::TouchMove(int id, CFPoint point, double time, double time2) {
    return TouchMove(id, point, m_ptSize, m_nAnchor, time, time2);
}

int CTouchMove::TouchUp(int id, CFPoint point, double time, double time2) {
    return TouchUp(id, point, m_ptSize, m_nAnchor, time, time2);
}

int CTouchMove::TouchAreaDown(int id, CFPoint point, double time, double time2) {
    return Grab({id, point, time, time2}, m_rcArea.PtInRect(point));
}

int CTouchMove::TouchAreaMove(int id, CFPoint point, double time, double time2) {
    return Push({id, point, time, time2}, TOUCH_MOVE);
}

int CTouchMove::TouchAreaUp(int id, CFPoint point, double time, double time2) {
    return Push({id, point, time, time2}, TOUCH_UP);
}

int CTouchMove::TouchDiffDown(int id, CFPoint point, double time, double time2) {
    return Grab({id, point, time, time2}, true);
}

int CTouchMove::TouchDiffMove(int id, CFPoint point, double time, double time2) {
    return Push({id, point, time, time2}, TOUCH_MOVE);
}

int CTouchMove::TouchDiffUp(int id, CFPoint point, double time, double time2) {
    return Push({id, point, time, time2}, TOUCH_UP);
}

int CTouchMove::TouchMoveAreaDown(int id, CFPoint point, double time, double time2) {
    // The id makes `Begin` refuse this down while another finger holds the area.
    return Grab({id, point, time, time2}, m_rcArea.PtInRect(point));
}

int CTouchMove::TouchMoveAreaMove(int id, CFPoint point, double time, double time2) {
    return Slide({id, point, time, time2});
}

int CTouchMove::TouchMoveAreaUp(int id, CFPoint point, double time, double time2) {
    return SlideAndRelease({id, point, time, time2});
}
