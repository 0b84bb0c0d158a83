/*
 * Exercises a row of units that is moved by touches, by calls and by the passing of time. Most
 * tests use bare rectangles as units: SetUpRow builds the row, Stroke feeds it a down, a move and
 * an up, and Settle steps it until it rests. The outcome is read from the units' areas and from
 * m_nActiveUnit. One test mixes random events and checks the spacing afterwards, and the last one
 * drives a row of sprites through a scene. The row gets its time from the caller, so speeds follow
 * from the numbers in each test.
 */
#include "Library/View/UnitsMove.h"

#include <algorithm>
#include <cmath>
#include <deque>
#include <random>

#include "Engine/Layer.h"
#include "Library/View/ToTransform.h"
#include "Library/View/VSprite.h"
#include "Tests/Library/View/ViewFixtures.h"
#include "Tests/Support/SamplePackage.h"
#include "Tests/Support/Soak.h"
#include "Tests/Support/Stage.h"

namespace {

constexpr int kCorner = LRTB_LEFT | LRTB_TOP;
constexpr int kRowX = POSINFO_BEGIN | POSINFO_HORIZONTAL;

// Lets the row work without nodes: it reads a unit's area and moves the unit through these methods
// alone.
struct Unit {
    bool IsAreaView() const { return area.IsUsable(); }
    CFRect GetAreaView() const { return area; }
    CFPoint OnMoveView(CFPoint p, bool absolute) { return area.MoveArea(p, absolute); }

    CFRect area;
};

/// Units of 100 x 80, ten apart, in an area of 100 x 80 at (0, 0).
class UnitsMove : public testing::Test {
protected:
    UnitsMove() {
        gtResizeInfo.m_fBaseVelocity = gtResizeInfo.m_fMoveVelocity = 1000;
        gtResizeInfo.m_fFlingVelocity = 200;
    }

    void SetUpRow(int mode, int count = 5, int flags = kRowX) {
        // The row holds pointers into `units`, so it has to give them up before the deque is
        // cleared.
        row.DelUnits_Move();
        row.InitUnits_Move();
        units.clear();
        // Ids are ten times the index, so a mix-up of the two shows. A deque keeps its elements in
        // place when it grows at the end; a vector could move them and leave the row with dangling
        // pointers.
        for (int i = 0; i < count; ++i) row.AddUnits_Move(10 * i, &units.emplace_back(Unit{{0, 0, 100, 80}}));
        row.SetPlayPosInfo(mode, {0, 0}, {10, 10}, kCorner, flags, 100, 80);
    }
    float X(int index) const { return units[index].area.left; }
    /// Holds the down for `seconds`, since that is what makes a stroke slow.
    int Stroke(CFPoint from, CFPoint to, double seconds) {
        row.OnTouch(TOUCH_DOWN, from, now, 0);
        now += seconds;
        row.OnTouch(TOUCH_MOVE, to, now, 0);
        return row.OnTouch(TOUCH_UP, to, now, 0);
    }
    // Checks each step's answer against the state after it: moved while the row still plays,
    // arrived on the step that ends the move, and 0 once it rests. The limit turns a move that
    // never ends into a failure. A failed assertion leaves only this helper, so a caller that
    // loops has to ask HasFatalFailure.
    void Settle() {
        for (int steps = 0; row.IsPlayUnits_Move(); ++steps) {
            ASSERT_LT(steps, 10'000);
            int const result = row.OnProcess(0.02);
            ASSERT_EQ(result, row.IsPlayUnits_Move() ? UNITSPROCESS_MOVED : UNITSPROCESS_ARRIVED);
        }
        ASSERT_EQ(row.OnProcess(0.02), 0);
    }

    DesignFit const fit{960, 640};
    std::deque<Unit> units;
    CUnits_Move<int, Unit> row;
    double now = 1;
};

TEST_F(UnitsMove, IsOffUntilItIsSetUp) {
    EXPECT_EQ(row.OnTouch(TOUCH_DOWN, {5, 5}, 0, 0), 0);
    EXPECT_EQ(row.SetPosArray(3, {}), CFPoint());
    EXPECT_EQ(row.PlayUnitPos({5, 5}, false), CFPoint());
    SetUpRow(UNITSMOVE_OFF | UNITSMOVE_PAGE);
    EXPECT_EQ(row.m_cPosProcess.m_rcArea, CFRect());
    // Set up, but without units: layouts, moves and strokes must all cope with an empty row and
    // leave the active index at 0.
    SetUpRow(UNITSMOVE_PAGE, 0);
    EXPECT_EQ(row.SetPosArray(3, {}), CFPoint());
    EXPECT_EQ(row.m_nActiveUnit, 0);
    EXPECT_FALSE(row.PlayUnits_Move(0, 0));
    Stroke({50, 40}, {20, 40}, 0.1);
    EXPECT_EQ(row.m_nActiveUnit, 0);
}

TEST_F(UnitsMove, TheAreaFollowsTheFirstUnit) {
    struct {
        int mode, flags;
        CFPoint size;
    } const cases[] = {
        {UNITSMOVE_PAGE, kRowX, {480, 80}},
        {UNITSMOVE_PAGE, POSINFO_BEGIN | POSINFO_VERTICAL, {100, 300}},
        {UNITSMOVE_PAGE, POSINFO_BEGIN, {580, 380}},
        {UNITSMOVE_UNITAREA, kRowX, {100, 80}},
    };
    for (auto const& c : cases) {
        SetUpRow(UNITSMOVE_OFF);
        // Along the row the area takes the length passed in, across it the first unit's size.
        // Without a direction both are added up, 480 + 100 by 300 + 80, and a unit area is just
        // the first unit's 100 x 80.
        row.SetPlayPosInfo(c.mode, {0, 0}, {10, 0}, kCorner, c.flags, 480, 300);
        EXPECT_EQ(row.m_cPosProcess.m_rcArea.Size(), c.size) << c.mode << ' ' << c.flags;
    }
}

TEST_F(UnitsMove, AnswersWhatItHasUsed) {
    SetUpRow(UNITSMOVE_PAGE);
    // Goes down outside the area, so the row never owns this touch: its later events are reported
    // as inside, but without the own flag, and they move nothing.
    EXPECT_EQ(row.OnTouch(TOUCH_DOWN, {500, 5}, 1, 0), 0);
    EXPECT_EQ(row.OnTouch(TOUCH_MOVE, {50, 5}, 1.1, 0), TOUCHEVENT_MOVE | TOUCHEVENT_IN);
    EXPECT_EQ(row.OnTouch(TOUCH_UP, {50, 5}, 1.2, 0), TOUCHEVENT_UP | TOUCHEVENT_IN);
    EXPECT_EQ(X(0), 0);
    int const own = TOUCHEVENT_IN | TOUCHEVENT_OWN;
    EXPECT_EQ(row.OnTouch(7, TOUCH_DOWN, {50, 5}, 5, 0), TOUCHEVENT_DOWN | own | TOUCHEVENT_TAKEN);
    // A move over no distance is owned but not taken; the next one, 5 to the left, is both.
    EXPECT_EQ(row.OnTouch(7, TOUCH_MOVE, {50, 5}, 5, 0), TOUCHEVENT_MOVE | own);
    EXPECT_EQ(row.OnTouch(7, TOUCH_MOVE, {45, 9}, 5, 0), TOUCHEVENT_MOVE | own | TOUCHEVENT_TAKEN);
    EXPECT_EQ(units[2].area.TopLeft(), CFPoint(215, 0));  // along the row only
    // While touch 7 holds the row, a second finger gets 0 for its down and its move alike, and
    // unit 2 stays at 220 - 5 = 215.
    EXPECT_EQ(row.OnTouch(8, TOUCH_DOWN, {50, 5}, 5, 0), 0);
    EXPECT_EQ(row.OnTouch(8, TOUCH_MOVE, {10, 5}, 5, 0), 0);
    EXPECT_EQ(X(2), 215);
}

TEST_F(UnitsMove, TurnsPagesAndSnaps) {
    SetUpRow(UNITSMOVE_CENTERSTART | UNITSMOVE_PAGE);
    Stroke({90, 40}, {50, 40}, 0.1);  // 400 a second, the threshold being half the diagonal: 64
    EXPECT_TRUE(row.m_bPageMove);
    Settle();
    EXPECT_EQ(row.m_nActiveUnit, 1);
    EXPECT_NEAR(X(1), 0, 1e-3);

    Stroke({50, 40}, {40, 40}, 1);  // slow, and less than half a unit
    EXPECT_FALSE(row.m_bPageMove);
    Settle();
    EXPECT_EQ(row.m_nActiveUnit, 1);
    EXPECT_NEAR(X(1), 0, 1e-3);

    // Id 40 belongs to index 4, the last unit.
    row.SetPosID(40, {});
    EXPECT_EQ(row.m_nActiveUnit, 4);
    Stroke({90, 40}, {50, 40}, 0.1);  // there is no next page
    EXPECT_FALSE(row.m_bPageMove);
    Settle();
    EXPECT_EQ(row.m_nActiveUnit, 4);
    EXPECT_NEAR(X(4), 0, 1e-3);

    EXPECT_TRUE(row.PlayUnits_MoveID(20, 0, 0.5));
    // No unit has the id 25. The refused call must leave the move to id 20 under way, which Settle
    // then completes.
    EXPECT_FALSE(row.PlayUnits_MoveID(25, 0, 0.5));
    Settle();
    EXPECT_EQ(row.m_nActiveUnit, 2);
    EXPECT_NEAR(X(2), 0, 1e-3);
}

TEST_F(UnitsMove, MovesTakeTheirTime) {
    SetUpRow(UNITSMOVE_PAGE);
    ASSERT_TRUE(row.PlayUnits_Move(3, 0, 0));
    // Without a time the move takes as long as its distance needs: three steps of 110 at 1000 a
    // second are 0.33 seconds.
    EXPECT_FLOAT_EQ(static_cast<float>(row.m_cPosProcess.EndProcess()), 0.33f);
    row.SetMinMoveTime(0.4);
    // The minimum lengthens a shorter time that was asked for; the longer one below is kept as it
    // is.
    ASSERT_TRUE(row.PlayUnits_Move(3, 0, 0.2));
    EXPECT_EQ(row.m_cPosProcess.EndProcess(), 0.4);
    ASSERT_TRUE(row.PlayUnits_Move(3, 0, 0.5));
    EXPECT_EQ(row.m_cPosProcess.EndProcess(), 0.5);
    EXPECT_FALSE(row.PlayUnits_Move(5, 0, 0.5));
}

TEST_F(UnitsMove, ADownStopsTheRowAndAPauseLetsItGoOn) {
    SetUpRow(UNITSMOVE_PAGE);
    // Nothing has been paused yet, so this must not start a move.
    row.ResumeUnits_Move();
    EXPECT_FALSE(row.IsPlayUnits_Move());
    // Four steps of 110 in one second, so each quarter of a second moves the row by 110. The steps
    // given during a pause must not count, or X(0) would run ahead of -110 and -220.
    ASSERT_TRUE(row.PlayUnits_Move(4, 0, 1));
    row.PauseUnits_Move();
    EXPECT_EQ(row.OnProcess(0.25), 0);
    row.ResumeUnits_Move();  // before the first step
    row.OnProcess(0.25);
    EXPECT_FLOAT_EQ(X(0), -110);
    row.PauseUnits_Move();
    row.OnProcess(0.25);
    row.ResumeUnits_Move();
    row.OnProcess(0.25);
    EXPECT_FLOAT_EQ(X(0), -220);

    row.OnTouch(TOUCH_DOWN, {50, 40}, now, 0);
    EXPECT_FALSE(row.IsPlayUnits_Move());
    EXPECT_FLOAT_EQ(X(0), -220);
    // At -220 it is unit 2 that stands at the start of the area, so the stop makes it the active
    // one.
    EXPECT_EQ(row.m_nActiveUnit, 2);
    row.ResumeUnits_Move();  // a stop is no pause
    EXPECT_EQ(row.OnProcess(0.25), 0);
    row.StopUnits_Move();
    row.OnTouch(TOUCH_UP, {50, 40}, now, 0);
    Settle();
    EXPECT_FLOAT_EQ(X(0), -220);

    // The release of a down that has stopped the row turns no page.
    ASSERT_TRUE(row.PlayUnits_Move(4, 0, 1));
    row.OnProcess(0.1);
    // From rest, the same stroke turns a page in TurnsPagesAndSnaps.
    Stroke({90, 40}, {50, 40}, 0.1);
    EXPECT_FALSE(row.m_bPageMove);
}

TEST_F(UnitsMove, ALayoutEndsTheMoveUnderWay) {
    SetUpRow(UNITSMOVE_PAGE);
    ASSERT_TRUE(row.PlayUnits_Move(4, 0, 1));
    row.OnProcess(0.25);
    // Places the units at once and drops the move to unit 4. Had it gone on, Settle would carry
    // the row away from unit 2.
    row.SetPosID(20, {});
    Settle();
    EXPECT_EQ(row.m_nActiveUnit, 2);
    EXPECT_EQ(X(2), 0);
}

TEST_F(UnitsMove, AFreeRowEndsAtItsLimits) {
    SetUpRow(UNITSMOVE_FREE);
    // 30 in 0.1 seconds are 300 a second, above the fling velocity of 200. The glide ends short of
    // a whole step of 110, and no snap follows in this mode.
    Stroke({90, 40}, {60, 40}, 0.1);
    Settle();
    EXPECT_LT(X(0), -30);  // 300 a second: it glides on, and stays
    EXPECT_GT(X(0), -110);
    for (int i = 0; i < 5; ++i) {
        // 90 in 0.02 seconds are 4500 a second. Five such strokes would go far beyond the row,
        // which must come to rest with its last unit at the start, and with its first one on the
        // way back.
        Stroke({95, 40}, {5, 40}, 0.02);
        Settle();
    }
    EXPECT_NEAR(X(4), 0, 1e-3);
    for (int i = 0; i < 5; ++i) {
        Stroke({5, 40}, {95, 40}, 0.02);
        Settle();
    }
    EXPECT_NEAR(X(0), 0, 1e-3);
}

TEST_F(UnitsMove, ResistsPastItsEnds) {
    SetUpRow(UNITSMOVE_PAGE);
    row.OnTouch(TOUCH_DOWN, {50, 40}, now, 0);
    row.OnTouch(TOUCH_MOVE, {100, 40}, now, 0);
    // There is no unit before the first, so only an eighth of the pull of 50 comes through, 6.25.
    // Pulling on to 350 must add nothing to it.
    EXPECT_FLOAT_EQ(X(0), 50 * 0.125f);
    row.OnTouch(TOUCH_MOVE, {400, 40}, now, 0);  // further than the area's size: not the other way
    EXPECT_FLOAT_EQ(X(0), 50 * 0.125f);

    SetUpRow(UNITSMOVE_UNITAREA);
    row.OnTouch(TOUCH_DOWN, {50, 40}, now, 0);
    row.OnTouch(TOUCH_MOVE, {60, 40}, now, 0);
    EXPECT_EQ(X(0), 0);
    // Counted from the last move at 60, not from the down at 50, so the row follows by 30. The 10
    // that were blocked need not be made up first.
    row.OnTouch(TOUCH_MOVE, {30, 40}, now, 0);
    EXPECT_EQ(X(0), -30);
}

TEST_F(UnitsMove, EachTouchChoosesTheAxis) {
    SetUpRow(UNITSMOVE_PAGE | UNITSMOVE_AXIS);
    row.SetPosArray(2, {});
    row.OnTouch(TOUCH_DOWN, {50, 40}, now, 0);
    // 3 across and 10 up: the larger part makes the row vertical and the smaller one is dropped.
    // The units are laid out anew around the active one, so unit 3 comes 80 + 10 below unit 2, at
    // -10 + 90 = 80.
    row.OnTouch(TOUCH_MOVE, {53, 30}, now, 0);
    EXPECT_EQ(row.m_cPosProcess.m_nFlags, POSINFO_BEGIN | POSINFO_VERTICAL);
    EXPECT_EQ(units[2].area.TopLeft(), CFPoint(0, -10));
    EXPECT_EQ(units[3].area.TopLeft(), CFPoint(0, 80));
}

TEST_F(UnitsMove, StepsAtOnceWithoutMoving) {
    SetUpRow(UNITSMOVE_NOMOVE | UNITSMOVE_WRAP, 3);
    // With three units and wrapping, the third stroke leads from the last unit to the first, and
    // the stroke back leads from the first to the last. Without wrapping the last unit stays
    // active.
    for (int expected : {1, 2, 0}) {
        Stroke({90, 40}, {50, 40}, 0.1);
        EXPECT_FALSE(row.IsPlayUnits_Move());
        EXPECT_EQ(row.m_nActiveUnit, expected);
        EXPECT_EQ(X(expected), 0);
    }
    Stroke({50, 40}, {90, 40}, 0.1);
    EXPECT_EQ(row.m_nActiveUnit, 2);
    SetUpRow(UNITSMOVE_NOMOVE, 3);
    row.SetPosArray(2, {});
    Stroke({90, 40}, {50, 40}, 0.1);
    EXPECT_EQ(row.m_nActiveUnit, 2);
}

TEST_F(UnitsMove, DroppedTouchesSnap) {
    SetUpRow(UNITSMOVE_PAGE);
    row.OnTouch(TOUCH_DOWN, {90, 40}, now, 0);
    row.OnTouch(TOUCH_MOVE, {60, 40}, now, 0);
    // Ends the touch without an up, so the row, left at -30, has to snap back by itself.
    row.OnTouchClear();
    Settle();
    EXPECT_NEAR(X(0), 0, 1e-3);
}

TEST_F(UnitsMove, RandomTouchesKeepTheRowWhole) {
    std::mt19937 random(SoakSeed());
    auto const below = [&](int n) { return static_cast<int>(random() % n); };
    for (int i = SoakCount(20'000); i > 0; --i) {
        // Any mix of the lower seven mode bits except off, since a row that is off gets no area.
        int const mode = below(128) & ~UNITSMOVE_OFF;
        int const count = 1 + below(6);
        SetUpRow(mode, count, below(2) ? kRowX : POSINFO_BEGIN | POSINFO_VERTICAL);
        for (int event = 0; event < 60; ++event) {
            // Adds 0 to 0.04 seconds. Events may thus share one time, and a speed must not come
            // from dividing by zero.
            now += below(5) * 0.01;
            CFPoint const at(below(300) - 100, below(300) - 100);
            switch (below(8)) {
                // Two ids with downs and ups in any order, so there are ups without a down and
                // second downs without an up.
                case 0: row.OnTouch(below(2), TOUCH_DOWN, at, now, 0); break;
                case 1: row.OnTouch(below(2), TOUCH_UP, at, now, 0); break;
                case 2: row.PauseUnits_Move(); break;
                case 3: row.ResumeUnits_Move(); break;
                case 4: row.OnProcess(below(10) * 0.02); break;
                case 5:
                    if (below(4) == 0) row.OnTouchClear();
                    break;
                default: row.OnTouch(below(2), TOUCH_MOVE, at, now, 0);
            }
        }
        row.OnTouchClear();
        // A paused move cannot reach its end, so the pause is lifted before settling.
        row.ResumeUnits_Move();
        Settle();
        if (HasFatalFailure()) return;

        ASSERT_GE(row.m_nActiveUnit, 0);
        ASSERT_LT(row.m_nActiveUnit, count) << mode;
        // Asked of the row and not taken from the flags above, because a touch may have changed
        // the axis in some modes.
        bool const alongX = row.m_cPosProcess.IsAlign(POSINFO_HORIZONTAL);
        for (int unit = 1; unit < count; ++unit) {
            CFPoint const step = units[unit].area.TopLeft() - units[unit - 1].area.TopLeft();
            // The gap between neighbours is the unit's size plus ten, 110 across or 90 down,
            // whatever has happened. The tolerance is for the rounding of many small moves.
            ASSERT_TRUE(PointNear(step, alongX ? CFPoint(110, 0) : CFPoint(0, 90), 0.05f)) << "mode " << mode;
        }
    }
}

/// Pages of 80 x 40 in the middle of the screen, 20 apart.
struct PageLayer : engine::Layer {
    PageLayer() {
        for (int i = 0; i < 5; ++i) {
            // The picture is 80 x 40, so at (440, 300) a page is centred on (480, 320), the middle
            // of the design area.
            CTVSprite* const page = CTVSprite::NewSprite("pair.png");
            add(page);
            page->SetView(this, {440, 300}, 1, 1);
            row.AddUnits_Move(i, page);
        }
        row.SetPlayPosInfo(UNITSMOVE_CENTERSTART | UNITSMOVE_PAGE, {440, 300}, {20, 0}, kCorner, kRowX, 80, 40);
        enableTouch(true);
        startUpdates();
    }
    void update(float seconds) override {
        now += seconds;
        row.OnProcess(seconds);
    }
    void fingersDown(engine::Touches touches) override { Touch(TOUCH_DOWN, touches); }
    void fingersMoved(engine::Touches touches) override { Touch(TOUCH_MOVE, touches); }
    void fingersUp(engine::Touches touches) override { Touch(TOUCH_UP, touches); }
    void Touch(int phase, engine::Touches touches) {
        for (auto const& touch : touches) {
            // Touches come in window coordinates while the row counts in design ones. The time is
            // that of the last update, so events between two frames share it.
            row.OnTouch(touch.id, phase, ToFPoint(ToTransform::OriginPos(touch.location)), now, 0);
        }
    }
    float X(int index) { return row[index].second->GetAreaView().left; }

    CUnits_Move<int, CTVSprite> row;
    double now = 1;
};

TEST(UnitsMoveInAScene, PagesFollowTheFinger) {
    SamplePackage const package;
    DesignFit const fit(960, 640);
    gtResizeInfo.m_fBaseVelocity = gtResizeInfo.m_fMoveVelocity = 200;
    gtResizeInfo.m_fFlingVelocity = 300;
    Stage stage;
    PageLayer& pages = *stage.Show(engine::make<PageLayer>());
    EXPECT_NEAR(pages.X(0), 440, 0.01);
    EXPECT_NEAR(pages.X(1), 540, 0.01);

    stage.Drag({510, 320}, {450, 320}, 6);  // a fast swipe
    EXPECT_TRUE(pages.row.IsPlayUnits_Move());
    stage.Run(1);
    EXPECT_EQ(pages.row.m_nActiveUnit, 1);
    EXPECT_NEAR(pages.X(1), 440, 0.01);

    stage.Down({510, 320});
    // The wait makes the stroke slow: 60 over a second, well below a fling. Page 1 still follows
    // the finger in full, to 440 - 60 = 380.
    stage.Run(1);
    stage.Move({450, 320});
    EXPECT_NEAR(pages.X(1), 380, 0.01);
    stage.Down({460, 320}, 1);  // a second finger
    stage.Move({510, 320}, 1);
    stage.Up({510, 320}, 1);
    EXPECT_NEAR(pages.X(1), 380, 0.01);
    stage.Run(1);
    stage.Up({450, 320});  // slow, but more than half a page
    stage.Run(1);
    EXPECT_EQ(pages.row.m_nActiveUnit, 2);
    EXPECT_NEAR(pages.X(2), 440, 0.01);

    stage.Drag({450, 320}, {510, 320}, 6);
    // The drag leaves page 2 at 500, with 40 to go to 540. At 200 a second that takes 0.2 seconds,
    // so the finger below catches the row on its way.
    stage.Run(0.05f);
    stage.Down({480, 320});
    float const stopped = pages.X(2);
    EXPECT_GT(stopped, 500);
    EXPECT_LT(stopped, 540);
    stage.Run(0.5f);
    EXPECT_EQ(pages.X(2), stopped);
    // Lets go without having moved. Page 1 is then less than 40 from its place and page 2 more
    // than 60, so the row settles on page 1.
    stage.Up({480, 320});
    stage.Run(1);
    EXPECT_EQ(pages.row.m_nActiveUnit, 1);
    EXPECT_NEAR(pages.X(1), 440, 0.01);
}

}  // namespace
