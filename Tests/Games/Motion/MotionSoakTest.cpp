// Random fingers, buttons and pauses, and changes of the surface, after which each game must still be playable.

#include <gtest/gtest.h>

#include "App/Hub/Selection.h"
#include "Games/Motion/Avoid/AvoidProcess.h"
#include "Games/Motion/Avoid/DefenceProcess.h"
#include "Games/Motion/Fly/DropProcess.h"
#include "Games/Motion/Follow/FollowProcess.h"
#include "Games/Motion/Scroll/ScrollProcess.h"
#include "Tests/Support/Monkey.h"

namespace {

/// The finger drags along what `find` answers once the game runs.
auto Drags(auto find) {
    return [find](Monkey& game) {
        CMotion const& mover = *find();
        game.DragDesign({240, 200}, {0, 0});  // Into a corner, and out of it.
        CFPoint const before = mover.Pos();
        game.DragDesign({240, 200}, {290, 250});
        EXPECT_NEAR(mover.Pos().x - before.x, 50, 20);
        EXPECT_NEAR(mover.Pos().y - before.y, 50, 20);
    };
}

TEST(MotionSoak, Fly) {
    Monkey::Soak(SELECTIONTYPE_FLY, {"Play"}, Drags([] { return &gcSelection.m_cFlyProcess.m_cMover; }));
}
TEST(MotionSoak, Drop) {
    Monkey::Soak(SELECTIONTYPE_DROP, {"Play"}, Drags([] { return &gcSelection.m_cDropProcess.m_cMover; }));
}
TEST(MotionSoak, Follow) {
    Monkey::Soak(SELECTIONTYPE_FOLLOW, {"Opt1", "Play"}, Drags([] { return &gcSelection.m_cFollowProcess.m_cMover; }));
}

TEST(MotionSoak, Avoid) {
    Monkey::Soak(SELECTIONTYPE_AVOID, {"Opt1", "Play"}, [](Monkey& game) {
        game.Run(1);  // The start is delayed.
        // It may still be frozen: then it takes more than one drag.
        CAMotionMove const& object = gcSelection.m_cAvoidProcess.m_cObject;
        for (int i = 0; i < 30 && object.Area().right < 480; ++i) game.DragDesign({20, 400}, {460, 400});
        EXPECT_EQ(object.Area().right, 480);
    });
}

TEST(MotionSoak, Defence) {
    Monkey::Soak(SELECTIONTYPE_DEFENCE, {"Opt1", "Play", "Opt2"}, [](Monkey& game) {
        auto const& walkers = gcSelection.m_cDefenceProcess.m_cWalkers;
        ASSERT_EQ(walkers.TotalMotionMgr(), 1);
        CFPoint const before = walkers[0].second->Pos();
        game.Run(0.25f);
        EXPECT_NEAR(before.Length(walkers[0].second->Pos()), 18, 9);
    });
}

TEST(MotionSoak, Scroll) {
    Monkey::Soak(SELECTIONTYPE_SCROLL, {"Play"}, [](Monkey& game) {
        CMotionArc const& runner = gcSelection.m_cScrollProcess.m_cRunner;
        game.RunUntil([&] { return runner.m_ptVelocity.y >= 0; });
        game.Down(game.ToWindow({400, 200}));
        EXPECT_LT(runner.m_ptVelocity.y, -200);
        game.Up(game.ToWindow({400, 200}));
    });
}

}  // namespace
