/*
 * Drives the static frame loop of CObject_Main with hand-made time steps and checks what reaches
 * an object, in which order and when. The fixture registers one logging object with the shared
 * root manager, Update moves a local clock along with each step, and Heard empties the log so that
 * each expectation sees what is new. Because the managers are static, the fixture's destructor
 * frees them after each test. One test goes through a drawing stage instead of the log, and the
 * last one lets Run loop by itself.
 */
#include "Library/Objects/ObjectMain.h"

#include "Library/Base/Time/ProcessSkip.h"
#include "Library/Draw/DrawNode.h"
#include "Library/Objects/ObjectMgr.h"
#include "Library/Objects/ObjectRecord.h"
#include "Library/View/EngineFigure.h"
#include "Library/View/Records/ResizeInfo.h"
#include "Tests/Library/Objects/TestObject.h"
#include "Tests/Support/ScopedValue.h"
#include "Tests/Support/Stage.h"

namespace {

using testing::Contains;
using testing::ElementsAre;
using testing::IsEmpty;

class ObjectMainTest : public testing::Test {
protected:
    // The body runs after the members below are initialised, so the ScopedValue globals are in
    // place before the object joins the manager. The destructor body likewise runs before the
    // members die, so the managers are freed while the object still exists.
    ObjectMainTest() { CObject_Main::AddObject(&object); }
    ~ObjectMainTest() override {
        CObject_Main::m_cObject_Mgr.FreeObject_Mgr();
        CObject_Main::m_cProcessMgr.DelProcessMgr();
    }

    // The clock is advanced inside the call, so Update gets the time at the end of the step
    // together with its length.
    void Update(bool full, double dt) { CObject_Main::Update(full, dt, now += dt); }
    /// What the log has grown by.
    CTestObject::Log Heard() { return std::exchange(log, {}); }

    CTestObject::Log log;
    // Initialised from log, and id from object, so the order of these three declarations matters.
    CTestObject object{log};
    unsigned const id = object.GetObjectID();
    double now = 0;

private:
    ScopedValue<tagResizeInfo> m_fit{gtResizeInfo, {}};
    ScopedValue<CProcessSkip> m_clock{gcProcessSkip, {}};
    ScopedValue<bool> m_exit{CObject_Main::m_bExit, false};
};

TEST_F(ObjectMainTest, AFrameHasItsOrder) {
    unsigned const root = CObject_Main::m_cObject_Mgr.GetObjectID();
    CObject_Base::SetMessage(root, id, 5, 6);
    CObject_Main::SetTimer(id, 3, 0.01);
    CObject_Base::SetTimer(0.01, &object, 4);
    Update(true, 0.005);  // No step is due yet.
    EXPECT_THAT(Heard(), ElementsAre("a draw 0")) << "or the window would be empty";
    // Together with the first call this makes 0.02 s, so both timers of 0.01 s are due in the same
    // step.
    Update(true, 0.015);
    EXPECT_THAT(Heard(), ElementsAre("a hears itself 5 6", "a timer 3", "a timer 4", "a process", "a draw 0"));
    // The message comes again at the next step and goes on until it is removed, while both timers
    // have fired once and are gone.
    Update(true, 0.02);
    EXPECT_THAT(Heard(), ElementsAre("a hears itself 5 6", "a process", "a draw 0"));
    // Without the full flag the object is processed and drawn even after 0.001 s, but the message
    // is left out.
    Update(false, 0.001);
    EXPECT_THAT(Heard(), ElementsAre("a process", "a draw 0"));
    CObject_Base::RemoveMessage(root, id, 5);
    Update(true, 0.02);
    EXPECT_THAT(Heard(), ElementsAre("a process", "a draw 0"));
}

TEST_F(ObjectMainTest, TimersKeepTheirTimeAtAnyRateOfCalls) {
    for (int const rate : {60, 120, 1000}) {
        CObject_Main::SetTimer(id, 3, 0.5);
        CObject_Base::SetTimer(0.5, &object, 4);
        std::map<std::string, double> ends;
        // emplace keeps the first time under a name. A timer that never fired would read 0 in the
        // checks below, which can't pass for start + 0.5.
        object.m_react = [&](std::string const& what) { return ends.emplace(what, now), 0; };
        double const start = now;
        for (int i = 0; i < rate; ++i) Update(true, 1.0 / rate);
        EXPECT_NEAR(ends["timer 3"] - start, 0.5, 0.04) << rate;
        EXPECT_NEAR(ends["timer 4"] - start, 0.5, 0.04) << rate;
    }
}

TEST_F(ObjectMainTest, HandlersMaySetAndRemoveTimersThatAreDue) {
    CTestObject other(log, "b");
    CObject_Main::AddObject(&other);
    CObject_Main::SetTimer(id, 1, 0.01);
    CObject_Main::SetTimer(other.GetObjectID(), 2, 0.01);
    object.m_react = [&](std::string const& what) {
        if (what == "timer 1") {
            // Both timers are due in this frame. Removing the second from the handler of the first
            // must still silence it, and the new timer 3 must wait for the next Update.
            CObject_Main::RemoveTimer(other.GetObjectID());
            CObject_Main::SetTimer(id, 3, 0.01);
        }
        return 0;
    };
    Update(false, 0.02);
    EXPECT_THAT(Heard(), ElementsAre("a timer 1", "a process", "b process", "a draw 0", "b draw 0"));
    Update(false, 0.02);
    EXPECT_THAT(Heard(), Contains("a timer 3"));
}

TEST_F(ObjectMainTest, WhatIsTouchedIsWhatIsSeen) {
    struct : CTObject_Record<tagAreaInfo> {
        int OnTouch(int, CFPoint point, double, double) override { return touched = point, 0; }
        CFPoint touched;
    } square;
    Stage stage(480, 400);
    gtResizeInfo.SetReSizeInfo(240, 160, 480, 400, LRTB_CENTER);
    CObject_Main::Create(480, 400, true);
    square.m_rcDst = {20, 20, 40, 40};
    square.SetColor(255, 0, 0);
    square.SetReSize();
    CObject_Main::AddObject(&square);

    stage.Show(engine::make<CDrawNode>([&] { Update(true, 0.02); }));
    // The middle of the square in window coordinates. The picture is read with y counted from the
    // other edge, hence 400 - y.
    CFPoint const pixel = gtResizeInfo.TouchWinPos({30, 30});
    EXPECT_EQ(stage.Pixel({pixel.x, 400 - pixel.y}), (engine::Color{255, 0, 0}));
    // Touch expects units of the 240 x 160 layout, so the window position is scaled back: x 240
    // becomes 120, y 200 becomes 80.
    CObject_Main::Touch(TOUCH_DOWN, {pixel.x * 240 / 480, pixel.y * 160 / 400});
    EXPECT_NEAR(square.touched.x, 30, 0.01);
    EXPECT_NEAR(square.touched.y, 30, 0.01);
    EngineFigure::Install();
}

TEST_F(ObjectMainTest, GoesOnScrollingWhereItWasPaused) {
    CObject_Mgr& root = CObject_Main::m_cObject_Mgr;
    gtResizeInfo.SetReSizeInfo(100, 100, 100, 100, LRTB_CENTER);
    // 300 wide in a view of 100, so there is room to scroll to -100.
    object.m_rcArea = {0, 0, 300, 10};
    root.SetPlayPosInfo(OBJECT_SCROLL_FREE, {}, {}, LRTB_LEFT | LRTB_TOP, POSINFO_BEGIN | POSINFO_HORIZONTAL, 100, 100);
    ASSERT_TRUE(root.PlayObject_Mgr({-100, 0}, false));
    Update(false, 0.01);
    float const left = object.m_rcArea.left;
    EXPECT_LT(left, 0);
    CObject_Main::OnPause();
    Update(false, 0.01);
    EXPECT_EQ(object.m_rcArea.left, left);
    CObject_Main::OnResume();
    // Five seconds are ample for the rest of the way, which must end exactly at -100 and not start
    // anew.
    Update(false, 5);
    EXPECT_EQ(object.m_rcArea.left, -100);
    // The root manager is shared by the tests, so its scroll settings are put back to their
    // defaults. The cast assigns just the tagPosInfo part.
    static_cast<tagPosInfo&>(*root.GetPosInfoPtr()) = {};
}

TEST_F(ObjectMainTest, RunsUntilItIsStopped) {
    // Stopping in the process pass doesn't cut the frame short: it is still drawn, and then the
    // object is destroyed.
    object.m_react = [](std::string const& what) { return what == "process" ? CObject_Main::OnStop(), 0 : 0; };
    CObject_Main::Run(false);
    EXPECT_THAT(Heard(), ElementsAre("a process", "a draw 0", "a destroy"));
    // The stop outlasts the first Run, so a second one returns without a frame.
    CObject_Main::Run(false);
    EXPECT_THAT(log, IsEmpty());
}

}  // namespace
