// Random fingers, buttons and pauses, and changes of the surface, after which each game must still be playable.

#include <gtest/gtest.h>

#include "App/Selection.h"
#include "Games/Motion/Fly/DropProcess.h"
#include "Games/Motion/Follow/FollowProcess.h"
#include "Tests/Support/Monkey.h"
#include "Tests/Support/Soak.h"

namespace {

constexpr int kEventsInRound = 200;

/// `mover` is what the finger drags after `begin`.
void Soak(int type, CMotion& mover, std::initializer_list<char const*> begin) {
    Monkey game(type);
    int const rounds = std::max(SoakCount(50'000) / kEventsInRound, 3);
    for (int round = 0; round < rounds; ++round) {
        SCOPED_TRACE(round);
        for (int event = 0; event < kEventsInRound; ++event) game.Act();
        game.LetGo();
        for (char const* const caption : begin) game.TapText(caption);
        game.Run(0.5f);

        game.DragDesign({240, 200}, {0, 0});  // Into a corner, and out of it.
        CFPoint const before = mover.Pos();
        game.DragDesign({240, 200}, {290, 250});
        ASSERT_NEAR(mover.Pos().x - before.x, 50, 20);
        ASSERT_NEAR(mover.Pos().y - before.y, 50, 20);
    }
}

TEST(MotionSoak, Fly) { Soak(SELECTIONTYPE_FLY, gcSelection.m_cFlyProcess.m_cMover, {"Play"}); }
TEST(MotionSoak, Drop) { Soak(SELECTIONTYPE_DROP, gcSelection.m_cDropProcess.m_cMover, {"Play"}); }
TEST(MotionSoak, Follow) { Soak(SELECTIONTYPE_FOLLOW, gcSelection.m_cFollowProcess.m_cMover, {"Opt1", "Play"}); }

}  // namespace
