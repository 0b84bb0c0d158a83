/*
 * Pins down how the touch widgets answer touches, what they report to their delegate, and what
 * their Init functions reset. The typed tests run once for CBasis and once for CBObject, each on a
 * fresh fixture whose Listener collects code and value pairs until Take() empties it. Later tests
 * cover what differs between the two, such as dragging and culling, and then CBTouch, which picks
 * one object in a Begin call and passes the touch to it in an End call. The Init helpers first put
 * an object into a state unlike the expected one, so an Init that does nothing fails.
 */
#include "Library/Widgets/Widget.h"

#include <gmock/gmock.h>

#include "Library/View/Records/ResizeFit.h"
#include "Library/Widgets/BObject.h"
#include "Library/Widgets/BObjectSet.h"
#include "Library/Widgets/BSprite.h"
#include "Library/Widgets/Basis.h"
#include "Library/Widgets/BasisLabel.h"
#include "Library/Widgets/BasisSet.h"
#include "Library/Widgets/BasisUMove.h"
#include "Tests/Library/Widgets/Listener.h"

namespace {

using testing::ElementsAre;
using testing::IsEmpty;

// The rectangles are left, top, right, bottom. kBeside at x = 55 is past kArea's right edge of 50
// but within kOuter's 60, while kFar is outside both.
constexpr CFPoint kInside(20, 20), kElsewhereInside(30, 20), kBeside(55, 20), kFar(200, 200);
constexpr CFRect kArea(10, 10, 50, 30), kOuter(0, 0, 60, 40);

// Neither shown nor enabled is set here, and the widget answers touches all the same;
// ForgetsItsTouchWhenSwitchedOff relies on that starting point.
template <class T>
class EveryWidget : public testing::Test {
protected:
    EveryWidget() {
        widget.SetArea(kArea);
        widget.ResetProcess();
        widget.SetBase(&listener);
    }

    // Declared before the widget so that it is destroyed after it: the widget is given a pointer
    // to this delegate.
    Listener listener;
    T widget;
};

using Widgets = testing::Types<CBasis, CBObject>;
TYPED_TEST_SUITE(EveryWidget, Widgets);

// One call of OnTouch and the exact value it must return.
struct Step {
    int phase;
    CFPoint point;
    int answer;
};

// The messages are those of the whole gesture, in order. They are compared after the last step, so
// a missing or extra one fails too.
struct Gesture {
    char const* name;
    std::vector<Step> steps;
    Listener::Messages messages;
};

// The value sent with code 2 depends on where the finger lifts, not on the way there: a trip to
// kFar and back reports 0xA0 like a click, while lifting at kElsewhereInside reports 0x100A0
// although OnTouch still answers 0xA9. A press that began outside reports nothing, even when it
// ends inside. After TOUCH_CLEAR the release answers 0x28, just as it does for the finger that
// slid in.
TYPED_TEST(EveryWidget, AnswersAndReportsGestures) {
    Gesture const gestures[] = {
        {"click", {{TOUCH_DOWN, kInside, 0xA3}, {TOUCH_UP, kInside, 0xA9}}, {{1, 0x20}, {2, 0xA0}}},
        {"back where it began",
         {{TOUCH_DOWN, kInside, 0xA3}, {TOUCH_MOVE, kFar, 0x100C1}, {TOUCH_UP, kInside, 0xA9}},
         {{1, 0x20}, {2, 0xA0}}},
        {"released elsewhere inside",
         {{TOUCH_DOWN, kInside, 0xA3}, {TOUCH_UP, kElsewhereInside, 0xA9}},
         {{1, 0x20}, {2, 0x100A0}}},
        {"released outside",
         {{TOUCH_DOWN, kInside, 0xA3}, {TOUCH_MOVE, kFar, 0x100C1}, {TOUCH_UP, kFar, 0xC9}},
         {{1, 0x20}, {2, 0x80}}},
        {"slides in", {{TOUCH_DOWN, kFar, 0x42}, {TOUCH_MOVE, kInside, 0x10020}, {TOUCH_UP, kInside, 0x28}}, {}},
        {"cleared", {{TOUCH_DOWN, kInside, 0xA3}, {TOUCH_CLEAR, kInside, 0}, {TOUCH_UP, kInside, 0x28}}, {{1, 0x20}}},
    };
    for (auto const& [name, steps, messages] : gestures) {
        SCOPED_TRACE(name);
        for (auto const& [phase, point, answer] : steps) EXPECT_EQ(this->widget.OnTouch(phase, point, 0, 0), answer);
        EXPECT_EQ(this->listener.Take(), messages);
        // The rows share one widget, so each gesture has to leave it unpressed and without an
        // action for the next to start afresh.
        EXPECT_FALSE(this->widget.IsNonZeroState(WIDGETSTATE_PRESSED));
        EXPECT_EQ(this->widget.Action(), 0);
    }
}

// A press at kBeside counts only through the outer rectangle: it answers 0x243, where kFar gets
// 0x42. The press itself sends no message; the release sends one, with code 2.
TYPED_TEST(EveryWidget, CountsTouchesInTheOuterRectangle) {
    auto& widget = this->widget;
    EXPECT_EQ(widget.OnTouch(TOUCH_DOWN, kOuter, kBeside, 0, 0), 0x243);
    EXPECT_EQ(widget.OnTouch(TOUCH_UP, kOuter, kBeside, 0, 0), 0x249);
    EXPECT_EQ(this->listener.Take(), (Listener::Messages{{2, 0x200}}));
    EXPECT_EQ(widget.OnTouch(TOUCH_DOWN, kOuter, kFar, 0, 0), 0x42);
}

// The first argument identifies the finger. While 3 holds the widget, both the press and the
// release of 4 answer 0 and leave 3's touch intact; once 3 lifts, 4 can press.
TYPED_TEST(EveryWidget, FollowsOneFinger) {
    auto& widget = this->widget;
    EXPECT_EQ(widget.OnTouch(3, TOUCH_DOWN, kInside, 0, 0), 0xA3);
    EXPECT_EQ(widget.OnTouch(4, TOUCH_DOWN, kInside, 0, 0), 0);
    EXPECT_EQ(widget.OnTouch(4, TOUCH_UP, kInside, 0, 0), 0);
    EXPECT_EQ(widget.OnTouch(3, TOUCH_UP, kInside, 0, 0), 0xA9);
    EXPECT_EQ(widget.OnTouch(4, TOUCH_DOWN, kInside, 0, 0), 0xA3);
}

TYPED_TEST(EveryWidget, ForgetsItsTouchWhenSwitchedOff) {
    auto& widget = this->widget;
    EXPECT_FALSE(widget.IsNonZeroState(WIDGETSTATE_SHOWN | WIDGETSTATE_ENABLED));
    // The first round disables the widget but shows it, the second hides it but leaves it enabled.
    // Either one drops the press.
    for (bool const hides : {false, true}) {
        widget.OnTouch(TOUCH_DOWN, kInside, 0, 0);
        EXPECT_TRUE(widget.IsAndState(WIDGETSTATE_PRESSED));
        widget.EnableShow(hides, !hides);
        EXPECT_EQ(widget.State(), hides ? WIDGETSTATE_ENABLED : WIDGETSTATE_SHOWN);
        EXPECT_EQ(widget.OnTouch(TOUCH_UP, kInside, 0, 0), 0);
        widget.EnableShow(true, true);
        // Switching on again doesn't revive the press: the release answers 0x28, as for a touch
        // that never began here. That is why the listener has two messages of code 1 and none of
        // code 2.
        EXPECT_EQ(widget.OnTouch(TOUCH_UP, kInside, 0, 0), 0x28);
    }
    EXPECT_EQ(this->listener.Take(), (Listener::Messages{{1, 0x20}, {1, 0x20}}));
}

// These calls track a finger without setting state or telling the delegate; even the last two
// presses, which are never released, leave State() at 0. Finger 6 can't end the touch of finger 5.
// The press at 2.2 follows the one at 2.1 closely enough to gain TOUCHEVENT_DOUBLE, while the one
// at 2.1 doesn't gain it from the press at 1.
TYPED_TEST(EveryWidget, TracksPlainlyWithoutMessages) {
    auto& widget = this->widget;
    EXPECT_EQ(widget.OnTouchMove(kInside, 1, 1), 0);
    EXPECT_EQ(widget.OnTouchDown(5, kInside, 1, 1), 0xA2);
    EXPECT_EQ(widget.OnTouchUp(6, kInside, 2, 2), 0);
    EXPECT_EQ(widget.OnTouchUp(5, kFar, 2, 2), 0xC8);
    EXPECT_EQ(widget.OnTouchDown(kInside, 2.1, 2.1), 0xA2);
    EXPECT_EQ(widget.OnTouchDown(kInside, 2.2, 2.2), 0xA2 | TOUCHEVENT_DOUBLE);
    EXPECT_EQ(widget.State(), 0);
    EXPECT_THAT(this->listener.Take(), IsEmpty());
}

TEST(Basis, FollowsTheFingerWhenItMay) {
    CBasis basis;
    basis.SetArea(kArea);
    basis.ResetProcess();
    // The moves only reach an offset of (5, 7) and the release adds the last unit, so a result of
    // (6, 7) shows that the release moves the widget too. From (10, 10) it ends at (16, 17).
    auto const drag = [&basis] {
        basis.OnTouch(TOUCH_DOWN, kInside, 0, 0);
        basis.OnTouch(TOUCH_MOVE, kInside + CFPoint(5, 0), 0, 0);
        basis.OnTouch(TOUCH_MOVE, kInside + CFPoint(5, 7), 0, 0);
        basis.OnTouch(TOUCH_UP, kInside + CFPoint(6, 7), 0, 0);
        return basis.GetAreaView().TopLeft();
    };
    // Without SetMoveInfo the same drag moves nothing, which also leaves kInside over the widget
    // for the second drag.
    EXPECT_EQ(drag(), kArea.TopLeft());
    basis.SetMoveInfo(true);
    EXPECT_EQ(drag(), kArea.TopLeft() + CFPoint(6, 7));
}

TEST(Basis, IsCulledAndShownAgain) {
    CBasis basis;
    basis.SetArea(kArea);
    EXPECT_FALSE(basis.OnTransform(CFRect(100, 100, 200, 200)));
    // This rectangle overlaps kArea by a single unit in each direction, from 10 to 11. The miss
    // before it has no lasting effect, unlike in CBObject.
    EXPECT_TRUE(basis.OnTransform(CFRect(0, 0, 11, 11)));
    basis.Show(false);
    EXPECT_TRUE(basis.OnTransform(CFRect()));
}

// The order matters: a miss sticks. The empty rectangle is accepted while the object is shown, but
// after the miss even a rectangle that covers the object answers false.
TEST(BObject, StaysHiddenWhenCulled) {
    CBObject object;
    EXPECT_FALSE(object.OnTransformView(CFRect()));
    object.Show(true);
    object.SetBObjectArea({10, 10}, {40, 20});
    EXPECT_TRUE(object.OnTransformView(CFRect()));
    EXPECT_FALSE(object.OnTransformView(CFRect(100, 100, 200, 200)));
    EXPECT_FALSE(object.OnTransformView(CFRect(0, 0, 100, 100)));
}

TEST(BObject, KeepsReportingToAFormerParent) {
    CBObject object;
    CBObject parent;
    object.SetParent(&parent);
    EXPECT_EQ(object.GetParent(), &parent);
    // Removing the parent doesn't clear the link, so IsParent() still holds. GetParent() answers
    // null once SetBase has put a delegate that isn't a CBObject in its place.
    object.RemoveParent();
    EXPECT_TRUE(object.IsParent());
    Listener listener;
    object.SetBase(&listener);
    EXPECT_EQ(object.GetParent(), nullptr);
}

TEST(WidgetTouch, CapturesTheFrontMostChildUnderTheFinger) {
    CBObject front, back;
    front.SetArea(CFRect(0, 0, 50, 50));
    back.SetArea(CFRect(0, 0, 100, 100));
    for (CBObject* const object : {&front, &back}) object->ResetProcess();
    CBTouch tracker;
    // Offers the point to the front object first and stops there if it hovers. On a press the back
    // object is asked as well, and must not take the capture away.
    auto const begin = [&](int phase, CFPoint point) {
        int const first = tracker.OnBTouch_Front_Begin(&front, phase, point);
        return first == TOUCHEVENT_HOVER ? first : tracker.OnBTouch_Front_Begin(&back, phase, point);
    };

    EXPECT_EQ(begin(TOUCH_MOVE, {10, 10}), TOUCHEVENT_HOVER);
    EXPECT_EQ(tracker.Captured(), nullptr);
    begin(TOUCH_DOWN, {10, 10});
    EXPECT_TRUE(tracker.IsTouchObject(&front));
    EXPECT_EQ(tracker.EnableTouchObject(&back), TOUCHCAPTURE_OTHER);
    EXPECT_TRUE(front.IsAndEvent(WIDGETEVENT_CAPTURED));
    EXPECT_EQ(tracker.OnBTouch_Front_End(TOUCH_DOWN, {10, 10}, 0, 0), 0xA3);

    // No release came before this press, yet it starts a new capture: (80, 80) misses the front
    // object, which ends at 50, and lies in the back one. The front object loses its captured
    // event.
    begin(TOUCH_DOWN, {80, 80});
    EXPECT_TRUE(tracker.IsTouchObject(&back));
    EXPECT_FALSE(front.IsAndEvent(WIDGETEVENT_CAPTURED));
    back.Enable(false);
    // An object disabled in mid-touch answers 0, and the tracker lets go of it without waiting for
    // the release.
    EXPECT_EQ(tracker.OnBTouch_Front_End(TOUCH_MOVE, {80, 80}, 0, 0), 0);
    EXPECT_EQ(tracker.Captured(), nullptr);

    begin(TOUCH_DOWN, {10, 10});
    tracker.OnBTouch_Front_End(TOUCH_DOWN, {10, 10}, 0, 0);
    // (300, 300) is outside both objects, but the release still goes to the captured one and then
    // frees the tracker.
    begin(TOUCH_UP, {300, 300});
    EXPECT_EQ(tracker.OnBTouch_Front_End(TOUCH_UP, {300, 300}, 0, 0), 0xC9);
    EXPECT_EQ(tracker.Captured(), nullptr);
}

// The static calls compute an answer from the rectangles and the point alone and leave the
// object's state at 0. With a null object an outer rectangle can still yield an answer; without
// one the result is 0.
TEST(WidgetTouch, ClassifiesWithoutTracking) {
    CBObject object;
    object.SetArea(kArea);
    object.ResetProcess();
    EXPECT_EQ(CBTouch::OnBTouch(&object, TOUCH_DOWN, kInside), 0x22);
    EXPECT_EQ(CBTouch::OnBTouch(&object, kOuter, TOUCH_UP, kBeside), 0x248);
    EXPECT_EQ(CBTouch::OnBTouch(nullptr, kOuter, TOUCH_MOVE, kBeside), 0x10020);
    EXPECT_EQ(CBTouch::OnBTouch(nullptr, TOUCH_MOVE, kBeside), 0);
    EXPECT_EQ(CBTouch::OnBTouch(&object, TOUCH_CLEAR, kInside), 0);
    EXPECT_EQ(CBTouch::OnBTouch(CFRect(), TOUCH_DOWN, {}), 0);
    EXPECT_EQ(object.State(), 0);
}

// What Init functions set when they are called later on

template <class T>
bool EnablesAndShows(void (T::*init)()) {
    T widget;
    // Both are switched off first, so a true result can only come from the Init call.
    widget.EnableShow(/*enable=*/false, /*show=*/false);
    (widget.*init)();
    return widget.IsEnable() && widget.IsShow();
}

// All three settings start out opposite to what is expected, so each must be written by the Init
// call.
template <class T>
bool FitsTheNode(void (T::*init)()) {
    auto const widget = engine::makeHeld<T>();
    widget->SetNodeTransform(TRANSFORM_CENTER_LRBT, /*relative=*/true, /*followParent=*/false);
    (widget.get()->*init)();
    return widget->m_nNodeTransform == TRANSFORM_LEFTTOP_LRTBTOLRBT && !widget->m_bRelativeNode &&
           widget->m_bFollowParentNode;
}

template <class T>
bool ClearsTheNames(void (T::*init)()) {
    auto const button = engine::makeHeld<T>();
    // Gives index 0 a name, so that the failing lookup below shows that the list was emptied.
    button->AddButtonID("white.png");
    (button.get()->*init)();
    std::string name;
    return !button->GetButtonID(0, name);
}

template <class T>
bool SelectsNothing(void (T::*init)()) {
    T set;
    set.SetSelect(2);
    (set.*init)();
    return set.GetSelect() == -1;
}

// True is the value that has to be overwritten: afterwards the owner must not be set to delete its
// members.
template <class T>
bool LeavesMembersAlive(void (T::*init)()) {
    auto const owner = engine::makeHeld<T>();
    owner->SetDelOrRemove(true);
    (owner.get()->*init)();
    return !owner->GetDelOrRemove();
}

TEST(WidgetInit, SetsWhatAWidgetBeginsWith) {
    // The helpers run while this array is built, so every Init call is over before the first
    // check. EXPECT_TRUE goes on after a failure, and the name tells which entries failed.
    // InitTBasises has two entries, one for each effect.
    struct {
        char const* name;
        bool works;
    } const cases[] = {
        {"InitTBasis", EnablesAndShows(&CBasis::InitTBasis)},
        {"InitBObject", EnablesAndShows(&CBObject::InitBObject)},
        {"InitTSBasis", FitsTheNode(&CTSBasis::InitTSBasis)},
        {"InitTLBasis", FitsTheNode(&CTLBasis::InitTLBasis)},
        {"InitTSBasises", FitsTheNode(&CTSBasises::InitTSBasises)},
        {"InitTSBasis_Manager", FitsTheNode(&CTSBasis_Manager::InitTSBasis_Manager)},
        {"InitTSBasis_UMove", FitsTheNode(&CTSBasis_UMove::InitTSBasis_UMove)},
        {"InitTMBasis_UMove", FitsTheNode(&CTMBasis_UMove::InitTMBasis_UMove)},
        {"InitTSBasis_UButton", FitsTheNode(&CTSBasis_UButton::InitTSBasis_UButton)},
        {"InitBSprite", FitsTheNode(&CBSprite::InitBSprite)},
        {"InitTSBasis_Button", ClearsTheNames(&CTSBasis_Button::InitTSBasis_Button)},
        {"InitTBasises, selection", SelectsNothing(&CTSBasises::InitTBasises)},
        {"InitTBasises, members", LeavesMembersAlive(&CTSBasises::InitTBasises)},
        {"InitTBasis_UMove", LeavesMembersAlive(&CTSBasis_UMove::InitTBasis_UMove)},
        {"InitBObject_PMgr", SelectsNothing(&CBObject_UButton::InitBObject_PMgr)},
    };
    for (auto const& [name, works] : cases) EXPECT_TRUE(works) << name;
}

}  // namespace
