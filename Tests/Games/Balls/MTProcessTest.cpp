/*
 * Plays the ball game frame by frame and checks how balls split, what taps and lost balls count
 * for, and what ends a play in each mode. The fixture builds the board and starts play at once,
 * but the first ball takes a while to come, so a test that needs one waits for it first. Tests
 * then tap, let time pass, or write score and misses straight into the game to reach a limit
 * quickly.
 */
#include "Games/Balls/MT/MTProcess.h"

#include "Tests/Games/Balls/BallGame.h"

namespace {

constexpr CFRect kBoard(10, 50, 460, 650);

struct MT : BallGame<CMTProcess> {
    explicit MT(int mode = MTMODE_SURVIVAL, int pegLayout = 7) {
        CreateMT(mode, 0, kBoard, 25, 4, 5, 10, CFPoint(60, 60), pegLayout);
        MakeArea_Top(20, 0, CFPoint(30, 30));
        MakeArea_Bottom(0, 0, CFPoint(460, 30), CFPoint());
        MoveFixedVec(5, 10);
        PlayDelay(0);
    }
    // Tests assert on the result before they use Ball(), as the wait can run out with the board
    // still empty.
    bool AwaitBall() {
        return RunUntil([this] { return !m_vBall.IsEmpty(); }, 4);
    }
};

TEST(MTProcess, ABallTakesFiveTapsAndItsPiecesToo) {
    MT game;
    ASSERT_TRUE(game.AwaitBall());
    game.DelLCVMotion_ClashPosVec(&game.m_cPegs, &game.m_cQuads);  // They swallow taps.
    game.Tap({300, 300});
    EXPECT_EQ(game.m_nScore, 0) << "beside it";

    CFPoint const place = game.Ball().Pos().ToFPoint();
    game.Tap(place);
    ASSERT_EQ(game.m_vBall.TotalVector(), 2);
    EXPECT_EQ(game.m_nScore, 1);
    // The ball of 5 taps has become two pieces with 4 left. Both start 23, their own radius, from
    // the tapped spot and part to the left and right.
    for (int i : {0, 1}) {
        CVMotion const& piece = game.Ball(i);
        EXPECT_EQ(piece.GetObjectInfo(), tagType(0, 0, 5, 4).GetType());
        EXPECT_EQ(piece.Radius(), 23);
        EXPECT_NEAR(piece.Pos().Distance(ToVector(place)), 23, 0.01);
        EXPECT_LT(piece.m_vVelocity.y, 0);
    }
    EXPECT_LT(game.Ball(0).m_vVelocity.x, 0);
    EXPECT_GT(game.Ball(1).m_vVelocity.x, 0);

    // The first tap is already made above, so the count starts at 1. The pieces double five times
    // over, which takes 31 taps, and a ball of the nth generation pays n points: 1 + 4 + 12 + 32 +
    // 80 = 129. The bound of 100 ends the loop if balls never run out.
    int taps = 1;
    for (; !game.m_vBall.IsEmpty() && taps < 100; ++taps) game.Tap(game.Ball().Pos().ToFPoint());
    EXPECT_EQ(taps, 1 + 2 + 4 + 8 + 16);
    EXPECT_EQ(game.m_nScore, 1 * 1 + 2 * 2 + 4 * 3 + 8 * 4 + 16 * 5);
    EXPECT_EQ(game.m_nMiss, 0);
}

TEST(MTProcess, APegSwallowsTaps) {
    MT game;
    ASSERT_TRUE(game.AwaitBall());
    CFPoint const at = game.Ball().Pos().ToFPoint();
    game.m_cQuads[0].second->MovePos(ToVector(at));
    game.Tap(at);
    EXPECT_EQ(game.m_nScore, 0);
}

// A ball lost whole costs 5 misses, one for each tap it could have taken, so the count reads 0, 5,
// 10 and so on up to 35 as the eight balls appear. Losing the eighth ends the play.
TEST(MTProcess, EightBallsThatNobodyTapsEndThePlay) {
    MT game;
    int balls = 0;
    while (game.IsPlay() && balls < 20) {
        ASSERT_TRUE(game.AwaitBall());
        EXPECT_EQ(game.m_nMiss, 5 * balls);
        EXPECT_EQ(game.m_vBall.TotalVector(), 1);
        ASSERT_TRUE(game.RunUntil([&] { return game.m_vBall.IsEmpty(); }, 120));
        ++balls;
    }
    EXPECT_EQ(balls, 8);
    game.Run(20);
    EXPECT_FALSE(game.IsMT());

    // A new start must clear the old misses, or the play would end again at once.
    game.PlayDelay(0);
    EXPECT_EQ(game.m_nMiss, 0);
    EXPECT_TRUE(game.AwaitBall());
}

TEST(MTProcess, BallsPlayOnAfterTheStop) {
    MT game;
    ASSERT_TRUE(game.AwaitBall());
    // Stopping leaves the ball on the board, where it can still be split. The game is over only
    // after the last piece has gone.
    game.Stop(0);
    game.Run(1);
    game.DelLCVMotion_ClashPosVec(&game.m_cPegs, &game.m_cQuads);
    game.Tap(game.Ball().Pos().ToFPoint());
    EXPECT_EQ(game.m_vBall.TotalVector(), 2);
    EXPECT_TRUE(game.RunUntil([&] { return game.m_vBall.IsEmpty(); }, 60));
    game.Run(5);
    EXPECT_FALSE(game.IsMT());
}

TEST(MTProcess, TheModeChoosesTheEnd) {
    MT timed(MTMODE_TIME);
    timed.Run(59.5);
    EXPECT_TRUE(timed.IsPlay());
    timed.m_nScore = 1000;
    timed.Run(1);
    EXPECT_FALSE(timed.IsPlay());

    MT late;
    // The high limit keeps survival from ending while 61 seconds go by, so the change of mode
    // happens in a running play.
    late.SetSurvival(1000);
    late.Run(61);
    late.CreateMT(MTMODE_TIME, 0, kBoard, 25, 4, 5, 10, CFPoint(60, 60), 7);
    late.Run(59.5);
    EXPECT_TRUE(late.IsPlay()) << "a minute from the change of mode";
    late.Run(1);
    EXPECT_FALSE(late.IsPlay());

    MT scored(MTMODE_ENDSCORE);
    scored.m_nMiss = 1000;
    scored.m_nScore = 299;
    scored.Step();
    EXPECT_TRUE(scored.IsPlay());
    scored.m_nScore = 300;
    // Asking with hold set still reports a running play at 300 points. The next step is what ends
    // it.
    EXPECT_EQ(scored.End(0, /*hold=*/true, 0), ENDRESULT_ING);
    scored.Step();
    EXPECT_FALSE(scored.IsPlay());
}

TEST(MTProcess, PegsStayOnTheBoardWhateverTheLayout) {
    for (int from = 0; from < 10; ++from) {
        MT game(MTMODE_SURVIVAL, from);
        for (int to : {7, 9}) {
            game.m_nPegLayout = to;
            // The pegs take half a second to glide to the new layout, so 0.6 seconds lets them
            // arrive before they are measured.
            game.MoveCross(0.5f);
            game.Run(0.6);
            for (auto const& [id, peg] : game.m_cPegs) {
                // Some layouts reach a little over the edge.
                EXPECT_TRUE(kBoard.CutArea(-30).PtInRect(peg->Pos().ToFPoint())) << from << " to " << to;
            }
            // Each quad belongs to the peg of the same index and must have followed it, or taps
            // would be swallowed beside the peg.
            for (int i = 0; i < game.m_cPegs.TotalVector(); ++i) {
                EXPECT_LT(game.m_cPegs[i].second->Distance(game.m_cQuads[i].second->Pos()), 0.1);
            }
        }
    }
}

}  // namespace
