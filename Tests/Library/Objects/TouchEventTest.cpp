/*
 * Sends touch phases and points through a CTouchEvent and compares the bits it answers, the
 * messages logged and the state of the objects. When tracking, the press is remembered from
 * TOUCH_DOWN and decides what later points mean, while the static overloads classify a point
 * without memory. For capture, objects are offered front to back with OnTouchEvent_Front_Begin,
 * and OnTouchEvent_Front_End then hands the phase to the captured one. The last two tests let an
 * object delete itself while it is told of a touch.
 */
#include "Library/Objects/TouchEvent.h"

#include "Library/Objects/ObjectManager.h"
#include "Tests/Library/Objects/TestObject.h"

namespace {

using testing::ElementsAre;
using testing::IsEmpty;

constexpr CFPoint kInside(5, 5), kInsideToo(6, 6), kOutside(50, 5);

class TouchEventTest : public testing::Test {
protected:
    int Track(int phase, CFPoint point) { return tracker.OnTouchEvent(&object, phase, point, 0, 0); }

    // Members are built in order, so the log exists before the object that is given it.
    CTestObject::Log log;
    CTestObject object{log, "a", {0, 0, 10, 10}};
    CTouchEvent tracker;
};

TEST_F(TouchEventTest, APressStaysOnTheObjectUntilItIsCleared) {
    CTestObject container(log, "container");
    object.SetObject_Manage(&container);
    EXPECT_EQ(Track(TOUCH_DOWN, kInside), 0xA2);
    // 0x80 stays set away from the object because the press began on it; 0x40 takes the place of
    // the 0x20 seen for points inside.
    EXPECT_EQ(Track(TOUCH_MOVE, kOutside), 0x100C0);
    EXPECT_EQ(Track(TOUCH_UP, kInside), 0xA8);
    EXPECT_TRUE(object.IsObjectState(OBJECT_STATE_TOUCH));
    EXPECT_EQ(Track(TOUCH_CLEAR, kInside), 0);
    EXPECT_FALSE(object.IsObjectState(OBJECT_STATE_TOUCH));
    EXPECT_THAT(log, ElementsAre("container hears 72 1024", "container hears 72 2048"));

    EXPECT_EQ(Track(TOUCH_DOWN, kOutside), 0x42);
    // 0x80 is missing: moving onto the object with a press that began elsewhere does not press it.
    EXPECT_EQ(Track(TOUCH_MOVE, kInside), 0x10020);
    EXPECT_FALSE(object.IsObjectState(OBJECT_STATE_TOUCH));
}

TEST_F(TouchEventTest, TellsWhatAReleaseWas) {
    struct {
        CFPoint down, up;
        int bits;
    } const cases[] = {{kInside, kInside, 0xA0}, {kInside, kInsideToo, 0x100A0}, {kInside, kOutside, 0x80}};
    for (auto const& [down, up, bits] : cases) {
        Track(TOUCH_DOWN, down);
        EXPECT_TRUE(tracker.IsTouchEventOwn(0));
        Track(TOUCH_UP, up);
        // A release inside adds 0x20 to 0x80, and 0x10000 if the point differs from that of the
        // press; outside, both are left out.
        EXPECT_EQ(tracker.ReleaseBits(), bits);
        EXPECT_FALSE(tracker.IsTouchEventOwn(0));  // What a handler of the release starts is no drag.
        EXPECT_TRUE(tracker.IsTouchEventOwn(TOUCHEVENT_UP));
    }
}

TEST_F(TouchEventTest, ClassifiesWithoutTracking) {
    CFRect const around(-10, -10, 100, 100);
    EXPECT_EQ(CTouchEvent::OnTouchEvent(&object, TOUCH_UP, kInside), 0x28);
    // (50, 5) misses the object but lies in the wider rectangle, which adds 0x200 to the 0x48 of a
    // release outside.
    EXPECT_EQ(CTouchEvent::OnTouchEvent(&object, around, TOUCH_UP, kOutside), 0x248);
    EXPECT_EQ(CTouchEvent::OnTouchEvent(&object, TOUCH_CLEAR, kInside), 0);
    CObject_Base* const nobody = nullptr;
    EXPECT_EQ(CTouchEvent::OnTouchEvent(nobody, TOUCH_UP, kInside), 0);
    EXPECT_EQ(CTouchEvent::OnTouchEvent(nobody, around, TOUCH_DOWN, kOutside), 0x22);
    EXPECT_EQ(CTouchEvent::OnTouchEvent(CFRect(), TOUCH_DOWN, {}), 0);
    EXPECT_THAT(log, IsEmpty());
}

TEST_F(TouchEventTest, TheFrontmostIsCapturedForTheWholeGesture) {
    CTestObject behind(log, "behind", {0, 0, 100, 100});
    auto const touch = [&](int phase, CFPoint point) {
        // Both objects contain kInside, so the one offered first wins and the order of these two
        // calls matters.
        tracker.OnTouchEvent_Front_Begin(&object, phase, point, 0, 0);
        tracker.OnTouchEvent_Front_Begin(&behind, phase, point, 0, 0);
        return tracker.OnTouchEvent_Front_End(phase, point, 0, 0);
    };
    touch(TOUCH_DOWN, kInside);
    EXPECT_TRUE(object.IsObjectEvent(OBJECT_EVENT_TOUCHOBJECT));
    EXPECT_EQ(tracker.EnableTouchObject(&behind), TOUCHCAPTURE_OTHER);
    touch(TOUCH_MOVE, kOutside);
    touch(TOUCH_UP, kOutside);
    EXPECT_THAT(log, ElementsAre("a touch 0", "a touch 2", "a touch 1"));
    EXPECT_EQ(tracker.GetTouchObject(), nullptr);
    EXPECT_FALSE(object.IsObjectEvent(OBJECT_EVENT_TOUCHOBJECT));
    EXPECT_EQ(tracker.OnTouchEvent_Front_Begin(&behind, TOUCH_MOVE, kInside, 0, 0), OBJECT_ANSWER_FRONT);

    touch(TOUCH_DOWN, kInside);
    // Disabling the object ends its capture, so the next press reaches the one behind without a
    // release in between.
    object.Enable(false, false, 0);
    log.clear();
    touch(TOUCH_DOWN, kInside);
    EXPECT_THAT(log, ElementsAre("behind touch 0"));
}

TEST_F(TouchEventTest, APressMayKillItsObject) {
    CObject_Manager container;
    int const before = CObject_Base::TotalObjects();
    for (int const phase : {TOUCH_DOWN, TOUCH_CLEAR}) {
        auto* const pressed = new CTestObject(log, "b", {0, 0, 10, 10});
        container.AddObject_Manager(0, pressed, nullptr, nullptr);
        // The press comes before m_react is set, so that here the clear sets off the deletion.
        if (phase == TOUCH_CLEAR) tracker.OnTouchEvent(pressed, TOUCH_DOWN, kInside, 0, 0);
        pressed->m_react = [&](std::string const&) { return CObject_Base::DeleteObject(pressed), 0; };
        tracker.OnTouchEvent(pressed, phase, kInside, 0, 0);
        EXPECT_EQ(CObject_Base::TotalObjects(), before);
    }
}

TEST_F(TouchEventTest, ACapturedObjectMayDie) {
    auto* const captured = new CTestObject(log, "b", {0, 0, 10, 10});
    tracker.SetTouchObject(captured);
    captured->m_react = [&](std::string const&) { return CObject_Base::DeleteObject(captured), 3; };
    {
        CObject_Pass const pass;
        EXPECT_EQ(tracker.OnTouchEvent_Front_End(TOUCH_DOWN, kInside, 0, 0), 3);
    }
    // The capture died with its object: later phases answer 0 and another object may be captured.
    EXPECT_EQ(tracker.OnTouchEvent_Front_End(TOUCH_MOVE, kInside, 0, 0), 0);
    EXPECT_EQ(tracker.EnableTouchObject(&object), TOUCHCAPTURE_FREE);
}

}  // namespace
