/*
 * Runs the sandbox without the hub. The fixture seeds the random generators, lays out a grid of 9
 * by 9 and starts a play; the tests then pass time through OnUpdate and move fingers through
 * OnTouch. A finger that goes down on a body or a shape carries it until it is lifted, while a tap
 * where nothing is drops a new body. Since one finger at a time has this hold, several tests check
 * that it ends with the lift or with a new play. The last test compares the sizes of the scene's
 * lists over a long run.
 */
#include "Games/Sandbox/TempProcess.h"

#include "Library/Base/ToRandom.h"
#include "Tests/Support/Soak.h"
#include "Tests/Support/TempFolder.h"

namespace {

class Sandbox : public testing::Test {
protected:
    Sandbox() {
        // Set before the layout, so that whatever looks up the XDG data folder from then on finds
        // the test's own.
        setenv("XDG_DATA_HOME", data.Path().c_str(), /*overwrite=*/1);
        srand48(SoakSeed());
        ToRandom::SRand(SoakSeed());
        LayOut();
        sandbox.PlayDelay(0);
    }

    void LayOut() { sandbox.CreateVMotion({100, 100, 600, 600}, 9, 9, {150, 150}, {50, 50}, 5); }
    void Run(double seconds) {
        // ASSERT_EQ leaves only this method when it fails; the test that called it goes on.
        for (double step = 1 / 60.0; seconds > 0; seconds -= step) ASSERT_EQ(sandbox.OnUpdate(step, step, nullptr), 2);
    }
    int Touch(int finger, int phase, CFPoint at) { return sandbox.OnTouch(finger, phase, at, 0, 0, nullptr); }
    void Tap(CFPoint at, int finger = 0) {
        Touch(finger, TOUCH_DOWN, at);
        Touch(finger, TOUCH_UP, at);
    }

    CollisionFiltering& World() { return sandbox.m_cCollisionFiltering; }
    // The physics world has units of its own; ToDesign brings the place into those of the touches,
    // with y growing downward.
    CFPoint PlaceOf(int body) {
        CBox* box = nullptr;
        World().GetBoxsPtr(body, &box);
        return CBox2D::ToDesign(box->m_pBody->GetPosition());
    }
    /// How many things the specimens hold.
    std::vector<int> Counts() {
        // The order matters: GathersNothingHoweverLongItRuns lets the first three counts vary and
        // wants the rest unchanged. A new count that may vary belongs among the first, and the
        // limit there has to follow.
        std::vector<int> counts{
            sandbox.m_cTempMotionMgr.m_cMotionAreas.TotalVector(),
            sandbox.m_cTempMotionMgr.TotalMotionMgr(),
            sandbox.m_cPMotionMgr.TotalPMotionMgr(),
            sandbox.m_cFixedArea.TotalMoveAreas(),
            sandbox.m_cTileFloorMgr.TotalVector(),
            sandbox.m_cVMotionVecArcs.TotalVMotionArcs(),
            sandbox.m_cPVMotionArcs.TotalVector(),
            sandbox.m_cSeperatorToInfo.TotalVector(),
            sandbox.m_cSeperatorToInfo.m_vLineCol.TotalVector(),
            sandbox.m_cPVMotionArea.TotalVector(),
            World().TotalBoxs(),
            World().m_pWorld->GetBodyCount(),
        };
        for (CFlaxMgr const& player : sandbox.m_cFlaxMgr) counts.push_back(player.TotalPVFlax());
        for (CFlaxMgrs const& motions : sandbox.m_cFlaxMgrs) counts.push_back(motions.TotalFlaxMgrs());
        return counts;
    }

    // Declared before the sandbox and so destroyed after it: the folder is there as long as the
    // sandbox is.
    TempFolder data;
    CTempProcess sandbox;
};

}  // namespace

TEST_F(Sandbox, TheGridStandsAndTheMotionsAreRead) {
    CLCVMotion const& grid = sandbox.m_cLCVMotion;
    EXPECT_EQ(grid.TotalLineCol(), 81);
    EXPECT_EQ(grid.GetTType(0, 0)->Pos(), tagVector3(150, 150));
    // Nine cells 50 apart from 150 on: the last stands at 150 + 8 * 50 = 550.
    EXPECT_EQ(grid.GetTType(8, 0)->Pos(), tagVector3(550, 150));
    EXPECT_EQ(grid.GetTType(0, 8)->Pos(), tagVector3(150, 550));
    Run(1);
    EXPECT_EQ(grid.GetTType(8, 0)->Pos(), tagVector3(550, 150));

    for (CFlaxMgrs& motions : sandbox.m_cFlaxMgrs) {
        EXPECT_EQ(motions.TotalFlaxMgrs(), 14);
        EXPECT_EQ(motions.TotalFlaxMgr(), 14) << "not all of them play";
    }
    EXPECT_TRUE(sandbox.IsPlay());
}

TEST_F(Sandbox, AFingerCarriesABodyAndDropsOneWhereNoneIs) {
    Run(2);  // They have come to rest.
    Tap({240, 100});
    ASSERT_EQ(World().TotalBoxs(), 8);
    EXPECT_EQ(PlaceOf(7), CFPoint(240, 100));

    int const held = 0;
    CFPoint const from = PlaceOf(held);
    Touch(0, TOUCH_DOWN, from);
    Touch(0, TOUCH_MOVE, {100, 200});
    Run(0.5);
    // The body was number 0 when the finger took it. Being taken puts it at the end of the list,
    // so it is now number 7.
    EXPECT_NEAR(PlaceOf(7).y, 200, 1) << "the body that is held fell, or another one was taken";
    Touch(0, TOUCH_UP, {100, 200});
    EXPECT_EQ(World().TotalBoxs(), 8);
    Run(0.5);
    // Let go at 200, it falls again, and falling makes y grow.
    EXPECT_GT(PlaceOf(7).y, 210);
}

TEST_F(Sandbox, ASecondFingerTakesNothingFromTheFirst) {
    CFPoint const from = PlaceOf(0);
    Touch(4, TOUCH_DOWN, from);
    Touch(4, TOUCH_MOVE, {100, 200});
    // Finger 4 still holds its body, so all three phases of finger 5 return 0, and its lift drops
    // no new body either.
    EXPECT_EQ(Touch(5, TOUCH_DOWN, {300, 300}), 0);
    EXPECT_EQ(Touch(5, TOUCH_MOVE, {310, 300}), 0);
    EXPECT_EQ(Touch(5, TOUCH_UP, {310, 300}), 0);
    EXPECT_EQ(World().TotalBoxs(), 7);
    EXPECT_TRUE(Touch(4, TOUCH_UP, {100, 250}));
    Run(2);
    for (int body = 0; body < 7; ++body) EXPECT_GT(PlaceOf(body).y, 400) << "it hangs in the air";
    // With finger 4 lifted, the same finger 5 is heard and drops the eighth body.
    Tap({300, 300}, 5);
    EXPECT_EQ(World().TotalBoxs(), 8);
}

TEST_F(Sandbox, ANewPlayForgetsAFingerLiftedMeanwhile) {
    Run(10);  // Shapes have appeared.
    CMotion* shape = nullptr;
    ASSERT_TRUE(sandbox.m_cTempMotionMgr.GetMotionMgr(0, shape));
    // Once with a body in hand and once with a shape: the finger is lifted while the play is
    // stopped, so the new play must let go by itself. Both points are worked out before the first
    // round.
    for (CFPoint const& from : {PlaceOf(0), shape->Area().Center()}) {
        Touch(4, TOUCH_DOWN, from);
        Touch(4, TOUCH_MOVE, {100, 100});
        sandbox.Stop(0);
        Touch(4, TOUCH_UP, {100, 100});
        sandbox.PlayDelay(0);
    }
    float const before = shape->Area().left;
    Run(2);
    // The shape moves to the right once it is free; one still in hand would have stayed with the
    // finger.
    EXPECT_GT(shape->Area().left, before);
    int const bodies = World().TotalBoxs();
    for (int body = 0; body < bodies; ++body) EXPECT_GT(PlaceOf(body).y, 400) << "it hangs in the air";
    // Another finger than before: if finger 4 still counted as down, this tap would go unheard and
    // drop nothing.
    Tap({300, 300}, 5);
    EXPECT_EQ(World().TotalBoxs(), bodies + 1);
}

TEST_F(Sandbox, ATapBeyondTheWallsDropsNothing) {
    // One tap past each side: below, left, right and above. They drop no body, yet each lift is
    // still noted, hence the 4 entries.
    for (CFPoint const& at : {CFPoint(240, 700), CFPoint(-20, 300), CFPoint(500, 300), CFPoint(240, -5)}) Tap(at);
    EXPECT_EQ(World().TotalBoxs(), 7);
    EXPECT_EQ(sandbox.m_cTouchUpPos.TotalVector(), 4);
}

TEST_F(Sandbox, ExtraBodiesFallOrFlyOn) {
    EXPECT_EQ(sandbox.AddVMotion({200, 200}), 0);
    EXPECT_EQ(sandbox.AddVMotionNonAcc({300, 300}), 1);
    ASSERT_EQ(sandbox.m_cVMotionPtrs.TotalVector(), 2);
    // Each entry pairs an ID with its body, and the two must belong together.
    for (auto const& [id, body] : sandbox.m_cVMotionPtrs) EXPECT_TRUE(body->IsBaseID(id));
    EXPECT_TRUE(sandbox.m_cVMotionPtrs[0].second->IsAccelerate());
    EXPECT_FALSE(sandbox.m_cVMotionPtrs[1].second->IsAccelerate());
    Run(0.2);
    EXPECT_NE(sandbox.m_cVMotionPtrs[1].second->Pos(), tagVector3(300, 300));
    sandbox.DelVMotion();
    Run(0.2);
    EXPECT_TRUE(sandbox.m_cPVMotion.IsEmpty());
}

TEST_F(Sandbox, GathersNothingHoweverLongItRuns) {
    LayOut();
    // Gives the counts 20 seconds to settle before the first are taken.
    Run(20);
    std::vector<int> const early = Counts();
    // A minute of simulated time for each unit that SoakCount returns.
    Run(60 * SoakCount(60));
    std::vector<int> const late = Counts();
    // The shapes, their objects and the particles come and go, so their counts may differ by up to
    // 60. With a tolerance of 0 the others must be exactly equal.
    for (std::size_t i = 0; i < early.size(); ++i) EXPECT_NEAR(late[i], early[i], i < 3 ? 60 : 0) << i;
}
