/*
 * Spins the slot game and checks its reels, wins, stops and automatic play, then joins it to the
 * peg board where nines from the window become balls. Most tests write the symbols as text instead
 * of relying on the shuffle, and evaluate them either at once or by landing a spin. Wins wait in a
 * list and leave it from the front as they are paid. The last tests run both halves together
 * through the same update loop.
 */
#include "Games/Balls/Slot/SlotProcess.h"

#include <optional>
#include <set>

#include "Games/Balls/Slot/SlotReelProcess.h"
#include "Tests/Games/Balls/BallGame.h"

namespace {

struct Slot : BallGame<CSlotProcess> {
    explicit Slot(int mode = SLOTMODE_NONMOVE) {
        EXPECT_TRUE(CreateSlot(mode, 10, CFPoint(55, 200), CFPoint(50, 50), CFPoint(30, 30), 5, 10));
    }
    std::string Text() const {
        std::string text;
        MakeSlotToString(text);
        return text;
    }
    /// The window gets these rows, and the reels stand.
    void Show(std::string const& top, std::string const& middle, std::string const& bottom) {
        // Rows are parted by colons and symbols by commas. The window then has to start at place
        // 0, or it would show other places than the ones just written.
        MakeSlotFromString(top + ":" + middle + ":" + bottom);
        m_nShowStart = 0;
    }
    /// Lands a spin on that window.
    void Land(std::string const& top, std::string const& middle, std::string const& bottom) {
        // Starting a spin shuffles the reels, so the wanted symbols can go in only afterwards.
        PlayDelay(0);
        Show(top, middle, bottom);
        ASSERT_TRUE(RunUntil([this] { return !m_bSpinning; }, 1));
    }
};

struct Win {
    int line, run, symbol, points;
    bool operator==(Win const&) const = default;
};

// An index past the end gives an empty result, so a test can compare \"no win\" like any other.
// The list's key packs line, run, symbol and points into four shorts, in that order.
std::optional<Win> WinAt(CSlotProcess const& slot, int index) {
    if (index >= slot.m_cAddScore.TotalTime()) return {};
    tagHyperInt const key = slot.m_cAddScore[index].first;
    return Win{key.GetShort(0), key.GetShort(1), key.GetShort(2), key.GetShort(3)};
}

TEST(SlotProcess, TheReelsStopInTurnAsTheyWereShuffled) {
    // The braces turn the constants into plain ints, so that the list has one type together with
    // the 0.
    for (int mode : {int{SLOTMODE_NONMOVE}, int{SLOTMODE_NONMOVE | SLOTMODE_FOURROWS}, 0}) {
        SCOPED_TRACE(mode);
        Slot game(mode);
        EXPECT_FALSE(game.IsPlay());
        game.PlayDelay(0);
        std::string const shuffled = game.Text();
        // A reel has 10 places. Three rows from 6 cover places 6 to 8, and four rows from 5 cover
        // 5 to 8, so the window never runs past the end.
        EXPECT_LE(game.m_nShowStart, mode & SLOTMODE_FOURROWS ? 5 : 6);
        // The set drops duplicates, so ten symbols in ten places means that each stands on the
        // reel exactly once.
        for (int reel = 0; reel < 5; ++reel) {
            std::set<int> symbols;
            for (int place = 0; place < 10; ++place) symbols.insert(game.GetTType(reel, place).Type());
            EXPECT_EQ(symbols, (std::set{1, 2, 3, 4, 5, 6, 7, 8, 9, 10}));
        }
        for (int reel = 0; reel < 5; ++reel) {
            ASSERT_TRUE(game.RunUntil([&] { return !game.IsLineMove(reel); }, 5));
            // When one reel stops, the next must still be turning. After reel 4 there is none, and
            // asking for reel 5 has to give false.
            EXPECT_EQ(game.IsLineMove(reel + 1), reel < 4);
        }
        ASSERT_TRUE(game.RunUntil([&] { return !game.m_bSpinning; }, 1));
        EXPECT_EQ(game.Text(), shuffled);
    }
}

TEST(SlotProcess, RunsFromTheLeftWin) {
    // Symbol 10 stands in for others: 10,7,10,10,7 counts as five 7s, though five 10s alone win
    // nothing. A run has to begin at the left, so 3,3,1,1,1 fails, and a 9 spoils its line even
    // behind three equal symbols.
    struct {
        char const* middle;
        std::optional<Win> win;
    } const cases[] = {
        {"1,1,1,2,3", Win{0, 3, 1, 200}},
        {"10,1,1,5,5", Win{0, 3, 1, 200}},
        {"4,4,4,4,4", Win{0, 5, 4, 500}},
        {"4,4,4,4,2", Win{0, 4, 4, 100}},
        {"10,7,10,10,7", Win{0, 5, 7, 100}},
        {"2,2,2,9,2", {}},
        {"3,3,1,1,1", {}},
        {"10,10,10,10,10", {}},
    };
    for (auto const& [middle, win] : cases) {
        Slot game;
        game.Show("9,9,9,9,9", middle, "9,9,9,9,9");  // These break all other lines.
        game.StepSlotProcess();
        EXPECT_EQ(WinAt(game, 0), win) << middle;
        EXPECT_EQ(WinAt(game, 1), std::nullopt) << middle;
        // The nines are collected as balls, and the two outer rows alone hold ten of them.
        EXPECT_GE(game.m_cBalls.TotalVector(), 10);
    }
}

TEST(SlotProcess, ALineThatIsSwitchedOffWinsNothing) {
    Slot game;
    game.Show("9,9,9,9,9", "4,4,4,4,4", "9,9,9,9,9");
    // The flag beside each line switches it on or off. The change of level below brings the line
    // back, so the same window wins again.
    game.m_cPayLines[0].first = false;
    game.StepSlotProcess();
    EXPECT_FALSE(game.m_cAddScore.IsTime());
    game.ChangeLevel(0, 0, 0);
    game.StepSlotProcess();
    EXPECT_TRUE(game.m_cAddScore.IsTime());
}

TEST(SlotProcess, WinsArePaidOneAfterAnother) {
    Slot game;
    game.Land("2,2,2,3,4", "1,1,1,3,4", "9,9,9,9,9");
    int const wins = game.m_cAddScore.TotalTime();
    ASSERT_GE(wins, 2);
    int score = 0;
    for (int i = 0; i < wins; ++i) {
        // The points have to be read before the wait, because a win leaves the list once it is
        // paid.
        score += WinAt(game, 0)->points;
        int frames = 0;
        for (; game.m_cAddScore.TotalTime() == wins - i && frames < 1000; ++frames) game.Step();
        // Each win is shown for 2.5 seconds, which is 150 frames at 60 a second. The limit of 1000
        // frames above keeps a win that stays from hanging the test.
        EXPECT_NEAR(frames, 2.5 * 60, 2);
        EXPECT_EQ(game.m_nScore, score);
    }
    EXPECT_FALSE(game.m_cAddScore.IsTime());
}

TEST(SlotProcess, AStopInMidSpinIsOne) {
    Slot game;
    game.PlayDelay(0);
    game.Run(1);
    game.Stop(0);
    EXPECT_FALSE(game.IsPlay());
    std::string const stopped = game.Text();
    // Three more seconds must change nothing, as no reel may turn on after the stop.
    game.Run(3);
    EXPECT_EQ(game.Text(), stopped);

    game.PlayAuto(1, 1, 0);
    ASSERT_TRUE(game.RunUntil([&] { return game.m_bSpinning; }, 3));
    game.Run(1);
    // In automatic play a stop ends just the current spin, and the next one comes by itself.
    game.Stop(0);
    EXPECT_TRUE(game.RunUntil([&] { return game.m_bSpinning; }, 5)) << "automatic play goes on";
}

TEST(SlotProcess, AutomaticPlayGoesOnAfterPaidWinsAreListedAgain) {
    Slot game;
    game.PlayAuto(1, 1, 0);
    game.Land("9,9,9,9,9", "1,1,1,3,4", "9,9,9,9,9");
    ASSERT_TRUE(game.m_cAddScore.IsTime());
    ASSERT_TRUE(game.RunUntil([&] { return !game.IsPlayEnd(); }, 5));
    // The win has been paid already, and this puts it on the list a second time. Automatic play
    // must still get past it to the next spin.
    game.CheckSlot(game.GetShowStart());
    ASSERT_TRUE(game.m_cAddScore.IsTime());
    EXPECT_TRUE(game.RunUntil([&] { return game.m_bSpinning; }, 3));
}

/// The window moves with each spin, and the symbols that come into it must not wait out of step with the others.
TEST(SlotProcess, ASpinEndsWhateverInterruptsIt) {
    for (int mode : {int{SLOTMODE_NONMOVE}, 0}) {
        Slot game(mode);
        // Interrupts a spin at each of its first 39 frames. Even frames stop it before the
        // restart, odd ones restart it in mid spin, and every fourth also switches to four rows
        // while the reels turn.
        for (int frame = 1; frame < 40; ++frame) {
            SCOPED_TRACE(frame);
            game.PlayDelay(0);
            game.Run(frame * Slot::kFrame);
            if (frame % 2 == 0) game.Stop(0);
            game.PlayDelay(0);
            game.Run(frame * Slot::kFrame);
            game.ChangeLevel(frame % 4 == 0 ? SLOTMODE_FOURROWS : 0, 0, 0);
            ASSERT_TRUE(game.RunUntil([&] { return !game.m_bSpinning; }, 10));
        }
    }
}

TEST(SlotProcess, NeedsMoreSymbolsThanRows) {
    CSlotProcess game;
    // Four symbols are refused even with three rows, while five are enough for four rows. The
    // second call fails because it asks for no reels.
    EXPECT_FALSE(game.CreateSlot(0, 4, {}, {}, {}, 5, 4));
    EXPECT_FALSE(game.CreateSlot(0, 10, {}, {}, {}, 0, 10));
    EXPECT_TRUE(game.CreateSlot(SLOTMODE_FOURROWS, 5, {}, {}, {}, 5, 5));
}

// The slot game with its peg board below, driven through the list of playing objects at 60 updates
// a second, with no window needed.
struct SlotReel : CSlotReelProcess {
    SlotReel() {
        CreateSlot(SLOTMODE_NONMOVE, 10, CFPoint(55, 200), CFPoint(50, 50), CFPoint(30, 30), 5, 10);
        CreateReel(10, 0, CFRect(15, 100, 465, 700), 7, 6, 6, 8, CFPoint(20, 20), 0);
        m_cReel.PlayDelay(0);
    }
    void Run(double seconds) {
        for (int frame = 0; frame < seconds * 60; ++frame) {
            ForEachIPlay(IPLAY_UPDATE, [](tagIPlay& play) { play.OnUpdate(1.0 / 60, 1.0 / 60, nullptr); });
        }
    }

    // This flag is shared by all clashing objects. Members are set up before the constructor's
    // body, so its value is noted before the board is created and put back when the fixture goes.
    ScopedValue<bool> arcs{CVMotionClash::m_bArc_Clash, CVMotionClash::m_bArc_Clash};
};

TEST(SlotReelProcess, EachNineInTheWindowIsABall) {
    SlotReel game;
    game.m_cSlot.PlayDelay(0);
    // There is one nine in each row, so three balls wait once the reels have stopped. Two seconds
    // later the first has dropped and two still wait.
    game.m_cSlot.MakeSlotFromString("9,1,2,3,4:5,6,9,7,8:1,2,3,4,9");
    game.m_cSlot.m_nShowStart = 0;
    game.Run(1);
    EXPECT_EQ(game.m_cReel.m_nWaiting, 3);
    game.Run(2);
    EXPECT_EQ(game.m_cReel.m_nWaiting, 2);
    EXPECT_EQ(game.m_cReel.m_vBall.TotalVector(), 1);
    // Balls need an unforeseeable time to fall through the pegs, so this allows up to ten minutes
    // of game time.
    for (int i = 0; i < 20 && game.m_cReel.IsReel(); ++i) game.Run(30);
    EXPECT_FALSE(game.m_cReel.IsReel());
}

TEST(SlotReelProcess, PegsStandOnTheWholeWindow) {
    SlotReel game;
    // Below the window stand rows of 6 and 7 pegs in turn, 39 in all, and each of the 5 by 3 cells
    // adds one, which makes 54.
    int const below = 6 + 7 + 6 + 7 + 6 + 7;
    EXPECT_EQ(game.m_cReel.m_cPegs.TotalVector(), below + 5 * 3);
    game.m_cSlot.ChangeLevel(SLOTMODE_FOURROWS, 0, 0);
    game.ChangeCross(6, 6, 8, CFPoint(20, 20), 0);
    // The fourth row of the window takes the place of one row of 7, so 32 + 20 = 52 pegs remain.
    EXPECT_EQ(game.m_cReel.m_cPegs.TotalVector(), below - 7 + 5 * 4);
    // The first peg after those 32 sits in the middle of the top left cell: 55 + 50 / 2 = 80 and
    // 200 + 50 / 2 = 225.
    EXPECT_EQ(game.m_cReel.m_cPegs[below - 7].second->Pos(), tagVector3(80, 225));
}

TEST(ReelProcess, BallsThatWaitAtTheStopWaitForTheNextPlay) {
    SlotReel game;
    CReelProcess& board = game.m_cReel;
    // One ball drops every 2.5 seconds: ten still wait at 2.4 seconds, nine at 2.6 and eight at
    // 5.1.
    board.AddReel(10);
    game.Run(2.4);
    EXPECT_EQ(board.m_nWaiting, 10);
    game.Run(0.2);
    EXPECT_EQ(board.m_nWaiting, 9);
    game.Run(2.5);
    EXPECT_EQ(board.m_nWaiting, 8);

    board.Stop(0);
    for (int i = 0; i < 20 && !board.m_vBall.IsEmpty(); ++i) game.Run(30);
    EXPECT_TRUE(board.m_vBall.IsEmpty());
    game.Run(10);
    // Ten seconds would have released four balls, but a stopped board holds them back.
    EXPECT_EQ(board.m_nWaiting, 8);
    board.PlayDelay(0);
    // The new play counts its 2.5 seconds from the start, so just one more ball drops.
    game.Run(2.6);
    EXPECT_EQ(board.m_nWaiting, 7);
    // Taking away more than are waiting leaves zero and not a negative count.
    board.DelReel(100);
    EXPECT_EQ(board.m_nWaiting, 0);
}

}  // namespace
