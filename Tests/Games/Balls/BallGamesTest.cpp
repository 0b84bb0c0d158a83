// The three games with balls in a window, under the default test scene.

#include <gtest/gtest.h>

#include "App/Hub/Selection.h"
#include "Games/Balls/Brick/ArkanoidProcess.h"
#include "Games/Balls/MT/MTProcess.h"
#include "Games/Balls/Slot/SlotReelProcess.h"
#include "Library/Base/Geometry/Figure.h"
#include "Library/Motion/Bodies/VMotionClash.h"
#include "Tests/Support/Monkey.h"
#include "Tests/Support/ScopedValue.h"

namespace {

constexpr GameDevice kWindow{700, 900};

/// Where the last filled circle was drawn: red plus green is 255 for a ball with taps.
struct DrawnBall {
    // Static because the hook is a plain function pointer, and a lambda can become one only if it
    // captures nothing.
    static inline engine::Point last;
    ScopedValue<decltype(CFigure::pCircle_Ptr)> hook{
        CFigure::pCircle_Ptr, [](CFPoint at, float, CFigure::Byte r, CFigure::Byte g, CFigure::Byte b, CFigure::Byte) {
            // The sum is an int and can't wrap. Red 200 with green 55 passes; pure red or pure
            // green also adds up to 255 but is left out.
            if (r + g == 255 && r != 0 && g != 0 && b == 0) last = {at.x, at.y};
        }};
};

TEST(BallGames, ATapHitsTheBallThatIsDrawn) {
    PlayedGame game(SELECTIONTYPE_MT, kWindow);
    CMTProcess& process = gcSelection.m_cMTProcess;
    DrawnBall const ball;
    ASSERT_TRUE(game.RunUntil([&] { return !process.m_vBall.IsEmpty(); }));
    // The ball exists before it has been drawn, so some frames must pass before there is a place
    // to tap.
    game.Run(0.3f);
    game.Tap(DrawnBall::last);
    // The tap scores once and brings a second ball.
    EXPECT_EQ(process.m_nScore, 1);
    EXPECT_EQ(process.m_vBall.TotalVector(), 2);
}

TEST(BallGames, TheButtonsReachThem) {
    PlayedGame game(SELECTIONTYPE_ARKANOID, kWindow);
    CArkanoidProcess const& bricks = gcSelection.m_cArkanoidProcess;
    std::vector<int> parts;
    // Opt1 leaves a wall without joints and Opt2 one with them. The paddle changes with each press
    // of either button, and after six presses the number of its parts is back at the first value.
    for (char const* button : {"Opt1", "Opt2", "Opt1", "Opt2", "Opt1", "Opt2", "Opt1"}) {
        game.TapText(button);
        parts.push_back(bricks.GetObjectViewTotal_VecArcs());
        EXPECT_EQ(bricks.m_vLink.IsEmpty(), button[3] == '1');
    }
    EXPECT_EQ(parts, (std::vector{2, 2, 3, 4, 4, 3, 2}));
    game.TapText("Opt5");
    EXPECT_EQ(bricks.m_vBall.TotalVector(), 2);

    // Next goes down through the types, so the difference between two of them is the number of
    // taps.
    for (int i = SELECTIONTYPE_ARKANOID; i > SELECTIONTYPE_MT; --i) game.TapText("Next");
    ASSERT_EQ(gcSelection.m_nGameType, SELECTIONTYPE_MT);
    // Time alone must not start the game; only Play does.
    game.Run(3);
    CMTProcess const& pegs = gcSelection.m_cMTProcess;
    EXPECT_FALSE(pegs.IsMT());
    game.TapText("Play");
    EXPECT_TRUE(game.RunUntil([&] { return !pegs.m_vBall.IsEmpty(); }));
    // The first press gives layout 0, not 1.
    for (int layout : {0, 1, 2}) {
        game.TapText("Opt1");
        EXPECT_EQ(pegs.m_nPegLayout, layout);
    }
    game.TapText("Opt2");
    EXPECT_EQ(pegs.m_nBoardLevel, 1);
    game.TapText("Opt5");
    EXPECT_EQ(pegs.m_nMode, MTMODE_TIME);

    for (int i = SELECTIONTYPE_MT; i > SELECTIONTYPE_SLOT; --i) game.TapText("Next");
    CSlotReelProcess const& slot = gcSelection.m_cSlotReelProcess;
    // The flag is static and outlives a change of game, so a value left on by the games before
    // would show here.
    EXPECT_FALSE(CVMotionClash::m_bArc_Clash);
    game.TapText("Play");
    EXPECT_TRUE(slot.m_cSlot.m_bSpinning);
    game.TapText("Opt1");
    EXPECT_EQ(slot.m_cReel.m_nWaiting, 10);
    EXPECT_TRUE(game.RunUntil([&] { return !slot.m_cReel.m_vBall.IsEmpty(); }));
}

TEST(BallGamesSoak, MT) {
    Monkey::Soak(SELECTIONTYPE_MT, {"Play"}, [](Monkey& game) {
        CMTProcess& process = gcSelection.m_cMTProcess;
        process.DelVMotion();
        process.DelMT(process.m_nWaiting);
        ASSERT_TRUE(game.RunUntil([&] { return !process.m_vBall.IsEmpty(); }));
        process.DelLCVMotion_ClashPosVec(&process.m_cPegs, &process.m_cQuads);
        // The place is read and tapped with no frame in between, so the ball can't have moved
        // away.
        CFPoint const at = process.m_vBall[0].second->Pos().ToFPoint();
        game.TapDesign({at.x, at.y});
        process.ChangeCross();
        EXPECT_EQ(process.m_nScore, 1);
    });
}

TEST(BallGamesSoak, Slot) {
    Monkey::Soak(SELECTIONTYPE_SLOT, {"Play"}, [](Monkey& game) {
        CSlotProcess const& slot = gcSelection.m_cSlotReelProcess.m_cSlot;
        EXPECT_TRUE(slot.m_bSpinning);
        // However the random input has left the reels, a spin must come to an end.
        EXPECT_TRUE(game.RunUntil([&] { return !slot.m_bSpinning; }));
    });
}

TEST(BallGamesSoak, Arkanoid) {
    Monkey::Soak(SELECTIONTYPE_ARKANOID, {"Play"}, [](Monkey& game) {
        CArkanoidProcess const& process = gcSelection.m_cArkanoidProcess;
        // Pulls the paddle to the left first, so that it has room for the 50 to the right whose
        // effect is measured. The paddle moves by as much as the finger does and does not jump to
        // it.
        game.DragDesign({240, 500}, {0, 500});
        float const before = process.m_cPaddle.Pos().x;
        game.DragDesign({240, 500}, {290, 500});
        EXPECT_NEAR(process.m_cPaddle.Pos().x - before, 50, 20);
        EXPECT_FALSE(process.m_vBall.IsEmpty());
    });
}

}  // namespace
