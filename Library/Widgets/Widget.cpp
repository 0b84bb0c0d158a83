/*
 * Carries a touch from its raw form to what it causes. The `OnTouch` forms pack their arguments
 * into one record and hold the widget, `UseTouch` lets the tracker judge the record, and
 * `TouchMessage` turns the resulting bits into messages, drag steps and the end of the touch. The
 * plain down, move and up calls go to the same tracker but stop at its answer. Switching the
 * widget off drops the touch under way.
 */
#include "Library/Widgets/Widget.h"

#include <algorithm>
#include <array>

#include "Library/Base/Geometry/Figure.h"
#include "Library/Motion/Shapes/ToView.h"
#include "Library/View/Records/ResizeFit.h"

template class CTWidgetTouch<CWidget>;

// The order counts: the flag and the touch are settled before `OnChangeState`, so that a look
// chosen there fits the new state.
void CWidget::Enable(bool on) {
    m_bEnable = on;
    if (!on) DropTouch();
    InsertRemoveState(WIDGETSTATE_ENABLED, on);
    OnChangeState();
}

void CWidget::Show(bool on) {
    m_bShow = on;
    if (!on) DropTouch();
    InsertRemoveState(WIDGETSTATE_SHOWN, on);
    ShowNode(on);
    OnChangeState();
}

// Runs `OnChangeState` twice, the first time with the old shown flag.
void CWidget::EnableShow(bool enable, bool show) {
    Enable(enable);
    Show(show);
}

void CWidget::ResetNodeTransform() {
    SetNodeTransform(TRANSFORM_LEFTTOP_LRTBTOLRBT, /*relative=*/false, /*followParent=*/true);
}

// Touches

int CWidget::TrackPlainly(tagWidgetTouch const& touch) {
    if (!TakesTouches()) return 0;
    CTouch& tracker = Tracker();
    auto const [id, phase, point, time, time2, outer] = touch;
    if (phase == TOUCH_DOWN) {
        // The id is tested for being there, not for its value, so finger 0 counts. A second down
        // of a finger already tracked answers 0 and leaves the tracker alone; any other down
        // clears it first.
        if (id && tracker.IsTouching(*id)) return 0;
        tracker.ClearTouch(true);
    } else if (id ? !tracker.IsTouch(*id) : !tracker.IsTouch()) {
        return 0;
    }
    return id ? tracker.OnTouch(Area(), *id, phase, point, time, time2)
              : tracker.OnTouch(Area(), phase, point, time, time2);
}

int CWidget::OnTouchDown(CFPoint point, double time, double time2) {
    return TrackPlainly({{}, TOUCH_DOWN, point, time, time2});
}

int CWidget::OnTouchMove(CFPoint point, double time, double time2) {
    return TrackPlainly({{}, TOUCH_MOVE, point, time, time2});
}

int CWidget::OnTouchUp(CFPoint point, double time, double time2) {
    return TrackPlainly({{}, TOUCH_UP, point, time, time2});
}

int CWidget::OnTouchDown(int id, CFPoint point, double time, double time2) {
    return TrackPlainly({id, TOUCH_DOWN, point, time, time2});
}

int CWidget::OnTouchMove(int id, CFPoint point, double time, double time2) {
    return TrackPlainly({id, TOUCH_MOVE, point, time, time2});
}

int CWidget::OnTouchUp(int id, CFPoint point, double time, double time2) {
    return TrackPlainly({id, TOUCH_UP, point, time, time2});
}

int CWidget::OnTouch(int phase, CFPoint point, double time, double time2) {
    // A message sent below may make the delegate remove this widget, which has to last until the
    // answer is returned.
    CWidgetHold const self(*this);
    return UseTouch({{}, phase, point, time, time2});
}

int CWidget::OnTouch(int id, int phase, CFPoint point, double time, double time2) {
    CWidgetHold const self(*this);
    return UseTouch({id, phase, point, time, time2});
}

int CWidget::OnTouch(int phase, CFRect outer, CFPoint point, double time, double time2) {
    CWidgetHold const self(*this);
    // Named with its class, so an override of `UseTouch` is passed by when an outer area is given.
    return CWidget::UseTouch({{}, phase, point, time, time2, outer});
}

int CWidget::OnTouch(int id, int phase, CFRect outer, CFPoint point, double time, double time2) {
    CWidgetHold const self(*this);
    return CWidget::UseTouch({id, phase, point, time, time2, outer});
}

int CWidget::UseTouch(tagWidgetTouch const& touch) {
    if (!TakesTouches()) return 0;
    return TouchMessage(&Tracker(), Tracker().Track(this, touch));
}

int CWidget::TouchMessage(CWidgetTouch* touch, int event) {
    if (event == 0) return 0;
    bool const in = event & TOUCHEVENT_IN;
    bool const own = event & TOUCHEVENT_OWN;
    bool const near = event & TOUCHEVENT_RECT;
    if (event & TOUCHEVENT_DOWN) {
        if (in) SendDBaseMessage(WIDGETMESSAGE_DOWN, TOUCHEVENT_IN);
        // A press that is merely near is taken without a message.
        if (in || near) event |= TOUCHEVENT_TAKEN;
    } else if (event & TOUCHEVENT_MOVE) {
        if (own && FollowsFinger()) OnMoveView(touch->CurToPrevPoint(), false);
        if (own) event |= TOUCHEVENT_TAKEN;
    } else {
        if (own) {
            // For a finger down at 10, 10 and up at 14, 10 inside, the message has OWN, IN and
            // MOVE. Back at 10, 10 it lacks MOVE, whatever the path between. Outside it has OWN
            // alone, moved or not.
            int const moved = touch->CurToDownPoint().IsClear() ? 0 : TOUCHEVENT_MOVE;
            SendDBaseMessage(WIDGETMESSAGE_UP, in ? TOUCHEVENT_OWN | TOUCHEVENT_IN | moved : TOUCHEVENT_OWN);
            if (FollowsFinger()) OnMoveView(touch->UpToPrevPoint(), false);
        } else if (near) {
            SendDBaseMessage(WIDGETMESSAGE_UP, TOUCHEVENT_RECT);
        }
        if (own || near) event |= TOUCHEVENT_TAKEN;
        // Comes last, as the message and the final drag step still need the touch and its points.
        touch->ClearWith(this);
    }
    OnChangeState();
    return event;
}

void CWidget::OnTouchClear() {
    Tracker().ClearWith(this);
    OnChangeState();
}

void CWidget::MarkTouch(int phase) {
    if (!TakesTouches()) return;  // It was switched off by its own message, and its container's tracker marks it too.
    // Set by the down alone, and kept through the moves until `ClearTouchMarks`.
    if (phase == TOUCH_DOWN) InsertState(WIDGETSTATE_PRESSED);
    InsertAction(phase == TOUCH_DOWN ? WIDGETACTION_DOWN : phase == TOUCH_MOVE ? WIDGETACTION_MOVE : WIDGETACTION_UP);
}

void CWidget::ClearTouchMarks() {
    RemoveState(WIDGETSTATE_PRESSED);
    RemoveAction(WIDGETACTION_ALL);
}

// Test drawing

int CWidget::OnDraw(CFRect clip) {
    // Comes before the area is read, and runs even when nothing is drawn, since hits go by these
    // vertices too.
    FlaxResetVec();
    if (m_bShow && IsArea() && !IsClipped(Area(), clip)) DrawFlax(*this);
    return 0;
}

void CWidget::DrawFlax(CFlax const& flax) {
    unsigned char r, g, b;
    TypeToColor(flax.ID(), r, g, b, true);
    std::array<tagVector3, 4> corners;
    flax.GetTransformView(corners.data());
    Vertex(corners.data(), r, g, b, 255);
    Point(corners[0], 255, 255, 255, 255, 5);
    // The corners may be turned, so none is sure to be the lowest or leftmost: x values 3, 9, 7
    // and 1 give a box from 1 to 9.
    auto const [left, right] = std::ranges::minmax(corners, {}, &tagVector3::x);
    auto const [low, high] = std::ranges::minmax(corners, {}, &tagVector3::y);
    RectL({left.x, low.y, right.x, high.y}, 0, 0, 255, 255, 1);
}

void CWidget::TypeToColor(int type, unsigned char& r, unsigned char& g, unsigned char& b, bool on) {
    ToView::TypeToColor(type, r, g, b, on);
}

void CWidget::Point(tagVector3 const& pos, unsigned char r, unsigned char g, unsigned char b, unsigned char a,
                    float size) {
    CFigure::Point(pos, r, g, b, a, size);
}

void CWidget::RectL(CFRect area, unsigned char r, unsigned char g, unsigned char b, unsigned char a, float width) {
    CFigure::RectL(area, r, g, b, a, width);
}

void CWidget::Vertex(tagVector3* quad, unsigned char r, unsigned char g, unsigned char b, unsigned char a) {
    CFigure::Vertex(quad, r, g, b, a);
}
