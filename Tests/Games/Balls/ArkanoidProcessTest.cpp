/*
 * Plays the brick game without a window: a test writes the wall as rows of digits, reports hits by
 * message or lets balls fly, runs some frames and then looks at the board and at the bricks. These
 * are two views of the same wall. The board changes as soon as a row closes, while the bricks
 * still slide to their places, so the tests check both. In the coordinates of the game y points
 * down, and the ball starts just above the paddle. What is hit is marked dead at once but leaves
 * only in later frames, so a run has to follow a hit before anything is counted.
 */
#include "Games/Balls/Brick/ArkanoidProcess.h"

#include <map>
#include <random>

#include "Library/View/Records/ObjectView.h"
#include "Tests/Games/Balls/BallGame.h"
#include "Tests/Support/Soak.h"

namespace {

struct Brick : BallGame<CArkanoidProcess> {
    explicit Brick(int shape = 1, int mode = ARKANOIDMODE_JOINTS) {
        Create(shape, mode);
        MakeArea_Bottom(CFPoint(10, 30));
        PlayDelay(0);
    }
    void Create(int shape, int mode = ARKANOIDMODE_JOINTS) {
        CreateArkanoid(mode, 0, shape, CFRect(10, 50, 460, 650), CFRect(10, 610, 460, 640), 10, 10, 8, 6);
    }
    /// One text for each row, with a digit for each cell.
    void Set(std::vector<std::string> const& rows) {
        // The first index of the board, called line, counts the cells across, and col counts the
        // rows down. The texts are the other way round, first the row and then the cell. The
        // bricks are made from the board afterwards, so the digits must be in place first.
        for (int col = 0; col < 8; ++col) {
            for (int line = 0; line < 10; ++line) m_cBoard.GetTType(line, col).SetBaseLC(rows[col][line] - '0');
        }
        MakeLineCol();
    }
    std::string Row(int col) const {
        std::string row;
        for (int line = 0; line < 10; ++line) row += static_cast<char>('0' + m_cBoard.GetTType(line, col).Type());
        return row;
    }
    /// The ball stays on the paddle.
    void HoldBall() { m_tLaunch.Pause(); }
    /// The ball meets a brick, or a joint.
    void Hit(int kind, unsigned id) {
        // The message alone makes the hit, wherever the ball is, so a test can strike any brick
        // while the ball rests.
        BaseMessage(GetBaseID(), GetBaseID(), VMOTIONMESSAGE_CLASH, kind, {Ball().GetBaseID(), id});
    }
    void HitCell(int line, int col) { Hit(VMOTIONTYPE_CIRCLE, m_cBoard.GetTType(line, col).GetDBaseID()); }
    int BricksAt(int line, int col) {
        // Goes by the centres of the bricks and not by the board, so a brick that still slides
        // counts for the cell it is passing.
        CFRect const cell = m_cBoard.GetLineCol(line, col, nullptr);
        return static_cast<int>(std::ranges::count_if(
            m_vBrick, [&](auto const& entry) { return cell.PtInRect(entry.second->Pos().ToFPoint()); }));
    }
};

std::vector<std::string> const kStripes = {"1212121212", "2121212121", "1212121212", "2121212121",
                                           "1212121212", "2121212121", "1212121212", "3333333333"};

TEST(ArkanoidProcess, StartsWithAWallAndABall) {
    Brick game;
    EXPECT_EQ(game.m_vBrick.TotalVector(), 80);
    ASSERT_EQ(game.m_vBall.TotalVector(), 1);
    EXPECT_EQ(game.Ball().Pos(), tagVector3(235, 600));
    ASSERT_EQ(game.m_cBottom.TotalVector(), 1);
    tagVector4 const bottom = game.m_cBottom[0].second->Area();
    // The floor starts at 650, where the field ends, and is 30 high.
    EXPECT_EQ(CFRect(bottom.left, bottom.top, bottom.right, bottom.bottom), CFRect(10, 650, 470, 680));
    tagVector4 const paddle = game.m_cPaddle.Area();
    // A quarter of the field's width of 450 is 112.5, laid around the middle at 235.
    EXPECT_EQ(CFRect(paddle.left, paddle.top, paddle.right, paddle.bottom), CFRect(178.75, 610, 291.25, 640));
    tagObjectView cap;
    // The cap is a square of 60 around the left end of the paddle, (178.75, 625).
    EXPECT_EQ(game.GetObjectView_VecArcs(0, &cap, nullptr), CFRect(148.75, 595, 208.75, 655));
    EXPECT_EQ(cap.m_ptPos, CFPoint(148.75, 595));
    EXPECT_EQ(cap.m_ptScale, CFPoint(1));

    game.Set(std::vector<std::string>(8, "1111111111"));
    // Equal neighbours are joined: 8 rows of 9 pairs across and 7 * 10 pairs down. In a chequered
    // wall no neighbours are equal, so there are no joints.
    EXPECT_EQ(game.m_vLink.TotalVector(), 72 + 70);
    auto checkered = kStripes;
    checkered.back() = "2121212121";
    game.Set(checkered);
    EXPECT_EQ(game.m_vLink.TotalVector(), 0);
}

TEST(ArkanoidProcess, LaysOutAPlainGridThatSinks) {
    Brick game;
    game.HoldBall();
    game.MakeVec(160.0f);
    ASSERT_EQ(game.m_vLink.TotalVector(), 80);
    CVMotion const& lowest = *game.m_vBrick[0].second;
    // Ten bricks share a width of 450, so the first has its centre at 10 + 22.5. Eight rows share
    // 160, 20 for each, and the lowest ends at 50 + 160, with its centre 10 above that.
    EXPECT_EQ(lowest.Pos(), tagVector3(32.5f, 200));
    EXPECT_EQ(lowest.Radius(), 10);
    // The wall sinks by one row of 20 within half a second.
    game.MoveVec(0.5f);
    game.Run(0.6);
    EXPECT_NEAR(lowest.Pos().y, 220, 0.01);

    game.m_vLink[0].second->DecreaseAlive();
    game.Run(0.2);
    EXPECT_EQ(game.m_vLink.TotalVector(), 79);
}

TEST(ArkanoidProcess, TheBallStartsAfterASecondAndKeepsItsSpeed) {
    Brick game;
    game.Run(0.95);
    EXPECT_EQ(game.Ball().Pos(), tagVector3(235, 600));
    game.Run(0.2);
    EXPECT_LT(game.Ball().Pos().y, 595);
    EXPECT_NEAR(game.Ball().m_vVelocity.Length(), 350.14, 0.01);
}

TEST(ArkanoidProcess, ThePaddleFollowsTheFingerWithItsBall) {
    Brick game;
    game.HoldBall();
    game.Touch(TOUCH_DOWN, {235, 625});
    // A second finger must not move the paddle.
    game.Touch(TOUCH_MOVE, {300, 500}, /*finger=*/1);
    game.Touch(TOUCH_MOVE, {275, 600});
    EXPECT_EQ(game.m_cPaddle.Pos(), tagVector3(275, 625));
    EXPECT_EQ(game.Ball().Pos(), tagVector3(275, 600));
    // 35.36 is 50 divided by the square root of 2: the push is 50 long and goes along the
    // diagonal, although the finger went 40 across and 25 up.
    EXPECT_NEAR(game.m_cPaddle.m_vVelocity.x, 35.36, 0.01);
    EXPECT_NEAR(game.m_cPaddle.m_vVelocity.y, -35.36, 0.01);
    game.Touch(TOUCH_MOVE, {900, 600});
    // The centre of the paddle stops at the right end of its area.
    EXPECT_EQ(game.m_cPaddle.Pos().x, 460);
    game.Run(1.1);
    EXPECT_TRUE(game.m_cPaddle.m_vVelocity.IsClear());
}

TEST(ArkanoidProcess, EveryMoveWithinAFramePushesThePaddle) {
    Brick game;
    game.Touch(TOUCH_DOWN, {235, 625});
    // Both moves carry the time 1, which Touch() can't do as it adds a little for each call. The
    // second must still leave a push although no time has passed.
    for (float x : {240.f, 245.f}) game.OnTouch(0, TOUCH_MOVE, {x, 625}, 1, 1, nullptr);
    EXPECT_NEAR(game.m_cPaddle.m_vVelocity.x, 35.36, 0.01);
}

TEST(ArkanoidProcess, AHitTakesTheWholeGroup) {
    // A braced list needs one type for all its elements, hence the int around the enumerator.
    for (int mode : {int{ARKANOIDMODE_JOINTS}, 0}) {
        Brick game(1, mode);
        game.HoldBall();
        auto rows = kStripes;
        // The 1 at (3, 7) touches the three in row 6, and the middle one of these touches the 1 at
        // (3, 5). That makes a group of five, and 80 - 5 leaves 75.
        rows[6] = "1211121212";
        rows[7] = "3331333333";
        game.Set(rows);
        game.HitCell(3, 7);
        for (auto const& [id, brick] : game.m_vBrick) {
            tagLineCol const at = brick->m_tLineCol;
            bool const isInGroup =
                at == tagLineCol(3, 7) || at == tagLineCol(3, 5) || (at.col == 6 && at.line >= 2 && at.line <= 4);
            EXPECT_EQ(brick->RateAlive() <= 0, isInGroup) << at.line << ", " << at.col;
        }
        game.Run(0.2);
        EXPECT_EQ(game.Row(5), "2120212121");
        EXPECT_EQ(game.Row(6), "1200021212");
        EXPECT_EQ(game.Row(7), "3330333333");
        EXPECT_EQ(game.m_vBrick.TotalVector(), 75);
        // No row became empty, so there is no reason to build the wall anew.
        EXPECT_FALSE(game.m_bRebuild);
    }
}

TEST(ArkanoidProcess, EmptyRowsCloseAndNewOnesFollow) {
    Brick game;
    game.HoldBall();
    game.Set(kStripes);
    // The last row is all 3, so one hit takes the whole of it.
    game.HitCell(0, 7);
    game.Run(0.2);
    // The board has moved on already: each row holds what was above it and row 0 is filled anew.
    // No brick has reached the last row yet.
    EXPECT_EQ(game.Row(7), kStripes[6]);
    EXPECT_EQ(game.Row(1), kStripes[0]);
    EXPECT_EQ(game.Row(0).find('0'), std::string::npos);
    EXPECT_EQ(game.BricksAt(0, 7), 0);
    game.Run(1.1);
    EXPECT_EQ(game.m_vBrick.TotalVector(), 80);
    for (int line = 0; line < 10; ++line) {
        EXPECT_EQ(game.BricksAt(line, 7), 1);
        EXPECT_EQ(game.BricksAt(line, 0), 1);
    }
}

TEST(ArkanoidProcess, AHitOnAJointIsOneOnItsBricks) {
    Brick game;
    game.HoldBall();
    auto rows = kStripes;
    // Only the two 3s are equal neighbours, so there is a single joint, and a hit on it must take
    // both ends.
    rows[7] = "3321212121";
    game.Set(rows);
    ASSERT_EQ(game.m_vLink.TotalVector(), 1);
    game.Hit(VMOTIONTYPE_VEC, game.m_vLink[0].second->GetBaseID());
    game.Run(0.2);
    EXPECT_EQ(game.Row(7), "0021212121");
    EXPECT_TRUE(game.m_vLink.IsEmpty());
    EXPECT_EQ(game.m_vBrick.TotalVector(), 78);
}

/// The wall is built anew at the end of a slide, whenever that is.
TEST(ArkanoidProcess, WhatWasHitWhileTheWallSlidDoesNotComeBack) {
    // The slide ends somewhere in these 25 frames, from about 0.83 to 1.23 seconds, so the second
    // hit comes before, at and after the rebuild. The 1 it strikes has no equal neighbour, so
    // exactly one of 80 bricks may be missing, on the board and in the wall.
    for (int frame = 50; frame < 75; ++frame) {
        Brick game;
        game.HoldBall();
        game.Set(kStripes);
        game.HitCell(0, 7);
        game.Run(frame * Brick::kFrame);
        game.HitCell(4, 7);
        game.Run(2);
        EXPECT_EQ(game.Row(7)[4], '0') << frame;
        EXPECT_EQ(game.BricksAt(4, 7), 0) << frame;
        EXPECT_EQ(game.m_vBrick.TotalVector(), 79) << frame;
    }
}

TEST(ArkanoidProcess, ALostBallIsReplacedUnlessTheFloorIsClosed) {
    Brick game;
    game.HoldBall();
    game.AddVMotion();
    game.Run(1.1);
    ASSERT_EQ(game.m_vBall.TotalVector(), 2);
    auto const drop = [&] {
        for (int i : {0, 1}) {
            // At x 100 and 350 both balls miss the paddle. In 0.3 seconds at 350 they fall 105,
            // from 600 to beyond the floor.
            game.Ball(i).MovePos({100.0f + 250 * i, 600});
            game.Ball(i).SetVelocity({0, 350});
        }
        game.Run(0.3);
    };
    game.NoDelete(true);
    drop();
    ASSERT_EQ(game.m_vBall.TotalVector(), 2);
    EXPECT_LT(game.Ball().m_vVelocity.y, 0);
    game.NoDelete(false);
    drop();
    ASSERT_EQ(game.m_vBall.TotalVector(), 1);
    // Two balls were lost but only one came back, and it does not fly yet.
    EXPECT_FALSE(game.Ball().IsUnFixed());

    game.Run(1.1);
    game.Stop(0);
    EXPECT_TRUE(game.RunUntil([&] { return game.m_vBall.IsEmpty(); }, 600));
    // Longer than the second a new ball waits, so a late replacement would show.
    game.Run(2);
    EXPECT_TRUE(game.m_vBall.IsEmpty());
}

TEST(ArkanoidProcess, ABallDoesNotFlyLevelForLong) {
    for (float slope : {0.0f, 1.0f, -1.0f}) {
        Brick game;
        game.Run(1.1);
        game.Ball().MovePos({235, 510});
        // Level or almost level, the ball would keep going from side to side. It is also a little
        // too slow, at 350.00, so the length checked below shows that the game puts the speed
        // right.
        game.Ball().SetVelocity({350, slope});
        EXPECT_TRUE(game.RunUntil([&] { return std::fabs(game.Ball().y - 510) > 70; }, 3)) << slope;
        EXPECT_NEAR(game.Ball().m_vVelocity.Length(), 350.14, 0.01);
    }
}

TEST(ArkanoidProcess, BallsStayLivelyUnderAnyPaddle) {
    std::mt19937 random(SoakSeed());
    auto const between = [&](float low, float high) { return std::uniform_real_distribution(low, high)(random); };
    for (int shape = 0; shape < 6; ++shape) {
        SCOPED_TRACE(shape);
        Brick game(shape);
        game.AddVMotion();
        // Counted by the id of the ball, since balls are lost and replaced on the way and their
        // index changes.
        std::map<unsigned, int> stuck;
        float way = 0;
        game.Touch(TOUCH_DOWN, {235, 625});
        CFPoint finger(235, 625);
        // 36,000 frames are ten minutes of play, for each of the six shapes. The finger picks a
        // new speed every 20 frames and stays within 0 to 480.
        for (int frame = 0; frame < SoakCount(10 * 60 * 60); ++frame) {
            if (frame % 20 == 0) way = between(-12, 12);
            finger.x = std::clamp(finger.x + way, 0.0f, 480.0f);
            game.Touch(TOUCH_MOVE, finger);
            game.Step();
            for (auto const& [id, ball] : game.m_vBall) {
                // A ball that still waits on the paddle has no speed to check.
                if (!ball->IsUnFixed()) continue;
                ASSERT_NEAR(ball->m_vVelocity.Length(), 350.14, 0.1) << frame;
                bool isInside = game.m_cPaddle.IsAreaIn(ball->Pos());
                for (auto const& [brickID, brick] : game.m_vBrick) isInside |= brick->IsAreaIn(ball->Pos());
                // A ball may dip into something as it bounces, so only 60 frames inside in a row,
                // a full second, count as stuck.
                stuck[id] = isInside ? stuck[id] + 1 : 0;
                ASSERT_LT(stuck[id], 60) << "frame " << frame << " at " << ball->x << ", " << ball->y;
            }
        }
    }
}

}  // namespace
