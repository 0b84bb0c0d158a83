/*
 * Sends number commands to the hub and checks what its puzzle boards then hold. Command passes a
 * code to CSelection::OnValue_Puzzle and reads the outcome back from the board inside the global
 * gcSelection. That board outlives a test, and the expected values follow from the presses before
 * them, so the order of the commands matters. The last test draws the board in a window and reads
 * back one pixel.
 */
#include "App/Hub/Selection.h"
#include "Games/Puzzle/PuzzlesProcess.h"
#include "Tests/Support/PlayedGame.h"

namespace {

struct Dealt {
    int rules, lines, cols, kinds;

    bool operator==(Dealt const&) const = default;
};
void PrintTo(Dealt const& dealt, std::ostream* out) {
    *out << std::hex << dealt.rules << std::dec << ' ' << dealt.lines << 'x' << dealt.cols << ' ' << dealt.kinds;
}

CPuzzleProcess& Puzzle() { return gcSelection.m_cPuzzleProcess; }

Dealt Command(int code) {
    CSelection::OnValue_Puzzle(code, nullptr);
    return {Puzzle().m_nPuzzleType, Puzzle().GetLine(), Puzzle().GetCol(), Puzzle().GetPuzzleBlockTotal()};
}

}  // namespace

TEST(SelectionPuzzle, CommandsDealBoardsInTurn) {
    EXPECT_EQ(Command(0), Dealt(4, 7, 8, 5));
    EXPECT_EQ(Command(0), Dealt(0x383, 7, 8, 5));
    EXPECT_EQ(Command(0), Dealt(0x283, 7, 8, 5));
    EXPECT_EQ(Command(0), Dealt(4, 7, 8, 5));
    // The boards come round by count: eleven presses pass unread, the 12th gives 0x303 and the
    // 13th 0x201.
    for (int i = 0; i < 11; ++i) Command(2);
    EXPECT_EQ(Command(2), Dealt(0x303, 6, 6, 10));
    EXPECT_EQ(Command(2), Dealt(0x201, 10, 10, 6));
    EXPECT_EQ(Command(3), Dealt(2, 8, 10, 5));
    EXPECT_TRUE(Puzzle().CBaseProcess::IsPlay()) << "in its start delay";
}

TEST(SelectionPuzzle, CommandsChangeSidesAndSpeeds) {
    Command(1);
    for (int side : {LRTB_LEFT, LRTB_TOP, LRTB_TOP, LRTB_LEFT}) {
        Command(6);
        EXPECT_EQ(Puzzle().m_nShiftDirect, side) << "there is no side 3";
    }
    for (double factor : {10, 1, 2}) {
        Command(7);
        EXPECT_DOUBLE_EQ(Puzzle().m_dMoveTime, 0.3 * factor);
    }
    for (double factor : {3, 2, 1, 10}) {
        Command(8);
        EXPECT_DOUBLE_EQ(Puzzle().m_dClearDelay, 0.21 * factor);
    }
    Command(4);
    EXPECT_TRUE(Puzzle().IsAutoPlay());
    Command(4);
    EXPECT_FALSE(Puzzle().IsAutoPlay());
    // The presses of 7 left 0.6 here, so switching the automatic play on and off also puts the
    // time of a move back to 0.3.
    EXPECT_DOUBLE_EQ(Puzzle().m_dMoveTime, 0.3);
}

TEST(SelectionPuzzle, CommandsChangeTheSecondBoard) {
    CPuzzlesProcess& both = gcSelection.m_cPuzzlesProcess;
    auto const press = [](int code, int times) {
        while (times-- > 0) CSelection::OnValue_Puzzles(code, nullptr);
    };
    press(1, 30);
    EXPECT_DOUBLE_EQ(both.m_cPuzzleAuto.m_dAutoDelay, 1.5);
    press(2, 40);
    EXPECT_DOUBLE_EQ(both.m_cPuzzleAuto.m_dAutoDelay, 0);
    press(3, 1);
    press(4, 1);
    EXPECT_EQ(both.m_nLevel, 0);
    EXPECT_EQ(both.m_cPuzzleAuto.m_nLevel, 1);
    press(0, 3);
    EXPECT_EQ(both.m_nPuzzleType, 0x281);
    EXPECT_EQ(both.m_cPuzzleAuto.GetLine(), 7);
}

TEST(SelectionPuzzle, DrawsTheBoardInTheTestScene) {
    PlayedGame game(SELECTIONTYPE_PUZZLE, {.width = 900, .height = 800, .test = TESTTYPE_SHOW});
    game.Run(1.5f);
    Puzzle().GetTType(2, 3).SetPuzzle(2);
    // A line runs across and a column down: cell (2, 3) has its middle at 20 + 55 * 2.5 = 157.5
    // and 20 + 55 * 3.5 = 212.5.
    engine::Point const middle = PlayedGame::ToWindow({20 + 55 * 2.5f, 20 + 55 * 3.5f});
    EXPECT_TRUE(IsNear(game.Pixel(middle), {0, 255, 0}));
    game.Screenshot("puzzle-drawn");
}
