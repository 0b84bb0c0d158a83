/*
 * Plays the puzzle through touches, time steps, direct exchanges and records, and compares the
 * board with rows worked out by hand. A typical test begins a PuzzleTable on given rows, drags a
 * cell, steps until the board rests and reads the rows back. A drag that makes something changes
 * the rows at once, while clearing, falling and scoring take their time in the steps, so it
 * matters when the rows are read. Later tests cover events, the end of a play, saved records,
 * automatic play and the pair of boards in TwoBoards.
 */
#include "Games/Puzzle/PuzzleProcess.h"

#include "Games/Puzzle/PuzzlesProcess.h"
#include "Library/Base/Texts/ToString.h"
#include "Tests/Games/Puzzle/PuzzleTable.h"
#include "Tests/Support/Soak.h"
#include "Tests/Support/TempFolder.h"

using Rows = PuzzleTable::Rows;

namespace {

constexpr int kRuns = PUZZLETYPE_LINECOL;
constexpr int kEvents = PUZZLETYPE_LINECOL | PUZZLETYPE_EVENT;

/// The same with a possible move in the lowest row, so that no new cell is changed to make one.
Rows const kMovable = With(kStill, {{0, 7}, {1, 7}, {3, 7}});

int EventCells(PuzzleTable& table) {
    int count = 0;
    for (int i = 0; i < table.TotalLineCol(); ++i)
        count += table.GetTType(i % table.GetLine(), i / table.GetLine()).Event() != 0;
    return count;
}

/// Stepped as the hub does it.
struct TwoBoards : CTOneFinger<CPuzzlesProcess> {
    TwoBoards() {
        CreatePuzzles(PUZZLEMODE_TIME, kEvents | PUZZLETYPE_SAME, {20, 200}, {55, 55}, {20, 20}, {20, 20}, 8, 8, 6);
    }
    void Run(double seconds) {
        // Both boards get the same 0.05 seconds in turn, so neither clock runs ahead by more than
        // one step.
        for (double t = 0; t < seconds; t += 0.05) {
            OnUpdate(0.05, 0.05, nullptr);
            m_cPuzzleAuto.OnUpdate(0.05, 0.05, nullptr);
        }
    }
    int MovesIn(double seconds) {
        int const before = m_cPuzzleAuto.m_nMoveCount;
        Run(seconds);
        return m_cPuzzleAuto.m_nMoveCount - before;
    }
};

}  // namespace

TEST(PuzzleProcess, RulesGiveKindsAndLengths) {
    // Rules of 0 are taken as plain runs, and 0 kinds let the game choose: 5 for PUZZLETYPE_SAME,
    // 6 for the other rules tried with 0. A given number such as 7 is kept. PUZZLETYPE_SAME needs
    // two cells to clear, the rest three.
    struct {
        int rules, kinds, taken, dealt, minimum;
    } const cases[] = {
        {0, 0, kRuns, 6, 3},
        {0x101, 0, 0x103, 6, 3},
        {PUZZLETYPE_FIXED, 0, PUZZLETYPE_FIXED, 6, 3},
        {PUZZLETYPE_SAME, 0, PUZZLETYPE_SAME, 5, 2},
        {0x1002, 7, 0x1002, 7, 3},
    };
    for (auto const& [rules, kinds, taken, dealt, minimum] : cases) {
        CPuzzleProcess game;
        EXPECT_TRUE(game.CreatePuzzle(PUZZLEMODE_SCORE, rules, {20, 20}, {55, 55}, 8, 8, kinds, 0));
        EXPECT_EQ(game.m_nPuzzleType, taken);
        EXPECT_EQ(game.GetPuzzleBlockTotal(), dealt);
        EXPECT_EQ(game.m_nLineColCount, minimum);
    }
}

TEST(PuzzleProcess, DealsWithoutReadyRunsAndWithAMove) {
    for (int rules : {kRuns, +PUZZLETYPE_FIXED}) {
        // StartPuzzle replaces the given rows with a random deal, so one pass proves little and
        // the loop makes many.
        for (int i = 0; i < SoakCount(1000); ++i) {
            PuzzleTable table(rules, kStill);
            table.StartPuzzle();
            EXPECT_FALSE(HasRun(table)) << testing::PrintToString(table.Get());
            EXPECT_TRUE(table.IsMovePuzzle(LRTB_LEFT, nullptr, 3));
        }
    }
}

TEST(PuzzleProcess, BoardsThatCantHaveAMoveAreDealtAllTheSame) {
    // With fewer than three cells, or none at all, no move can exist. CreatePuzzle reports that,
    // yet the board must still take its updates: a deal repeated until it had a move would never
    // end here.
    for (auto const& [lines, cols] : {std::pair(1, 1), {2, 1}, {0, 5}, {-1, 3}}) {
        CPuzzleProcess game;
        EXPECT_FALSE(game.CreatePuzzle(PUZZLEMODE_SCORE, kRuns, {}, {9, 9}, lines, cols, 6, 0));
        game.PlayDelay(0);
        for (int i = 0; i < 100; ++i) game.OnUpdate(0.1, 0.1, nullptr);
    }
}

TEST(PuzzleProcess, ADragExchangesNeighboursAndTheRestFalls) {
    PuzzleTable table(kRuns);
    // The 5 at (4, 4) goes down beside those at (2, 5) and (3, 5), so the run covers positions 2
    // to 4 of row 5.
    table.Begin(With(kMovable, {{2, 5}, {3, 5}, {4, 4}}));
    table.m_nExceptDirect = 63;  // New cells make nothing.
    table.Drag({4, 4}, {4, 5});
    // Taken after the drag, so the exchange is already in it and the fall alone is left to
    // compare.
    Rows const before = table.Get();
    EXPECT_EQ(table.m_cvJudge.TotalVector(), 3);
    table.Step();
    EXPECT_GT(table.GetPuzzlePos(4, 5, nullptr).y, 40) << "it glides in from above";
    EXPECT_LT(table.GetPuzzlePos(4, 5, nullptr).y, 50);
    ASSERT_TRUE(table.Rest());

    Rows const after = table.Get();
    // Row 5 has lost positions 2 to 4, so what stood above them comes down by one: row 4 is now in
    // row 5, and row 0 in row 1.
    for (int col = 1; col <= 5; ++col) EXPECT_EQ(after[col].substr(2, 3), before[col - 1].substr(2, 3)) << col;
    EXPECT_EQ(after[6], before[6]);
    EXPECT_EQ(after[0].find('.'), std::string::npos);
    EXPECT_EQ(table.m_nMoveCount, 1);
}

TEST(PuzzleProcess, AMoveMadeWhileCellsFadeClearsItsOwnCells) {
    PuzzleTable table(kRuns);
    // Two moves are laid out: the 5s will clear part of row 5, the 6s the same part of row 2.
    table.Begin(With(With(kMovable, {{2, 5}, {3, 5}, {4, 4}}), {{2, 2}, {3, 2}, {4, 1}}, '6'));
    table.m_nExceptDirect = 63;
    table.Drag({4, 4}, {4, 5});
    table.Step(6);
    // Makes sure that the first clearing is still under way when the second drag comes.
    ASSERT_FALSE(table.m_cvShift.IsEmpty());
    table.Drag({4, 1}, {4, 2});
    Rows const before = table.Get();
    ASSERT_TRUE(table.Rest());
    Rows const after = table.Get();
    // Rows 3 and 4 lie above one cleared row and fall by one. Rows 0 and 1 lie above both and fall
    // by two, so row 1 lands in row 3.
    for (auto const& [to, from] : {std::pair(5, 4), {4, 3}, {3, 1}, {2, 0}}) {
        EXPECT_EQ(after[to].substr(2, 3), before[from].substr(2, 3)) << to;
    }
}

TEST(PuzzleProcess, AnExchangeThatMakesNothingSlidesBackOnce) {
    PuzzleTable table(kRuns);
    for (double startDelay : {0, 1}) {
        table.Begin(kStill, startDelay);
        table.Drag({4, 4}, {5, 4});
        // The rows don't show the refused exchange. It is seen in the positions, where the two
        // cells stand in each other's place and then glide home.
        EXPECT_EQ(table.Get(), kStill);
        EXPECT_EQ(table.GetPuzzlePos(4, 4, nullptr), CFPoint(50, 40));
        EXPECT_EQ(table.GetPuzzlePos(5, 4, nullptr), CFPoint(40, 40));
        table.Step(6);  // The 0.24 seconds of a move.
        EXPECT_EQ(table.GetPuzzlePos(4, 4, nullptr), CFPoint(40, 40)) << startDelay;
        EXPECT_FALSE(table.IsPuzzle());
        EXPECT_EQ(table.m_nMoveCount, 0);
    }
}

TEST(PuzzleProcess, ExchangesCanBeTriedWithoutAJudgeList) {
    PuzzleTable table(kRuns, kMovable);
    // Without a judge list the verdict is still given, and a refused exchange leaves the rows as
    // they were.
    EXPECT_EQ(table.SwapPuzzleLineCol({4, 4}, {5, 4}, nullptr, 3), PUZZLESWAP_REFUSED);
    EXPECT_EQ(table.Get(), kMovable);
    EXPECT_EQ(table.SwapPuzzleLineCol({3, 7}, {2, 7}, nullptr, 3), PUZZLESWAP_DONE);
    EXPECT_EQ(table.Get()[7].substr(0, 4), "5551");
    EXPECT_EQ(table.m_cScoreTime.TotalTime(), 0);

    // Lines run from 0 to 7, so 8 is off the board. The second call exchanges cells far apart,
    // since SwapPuzzle asks neither for neighbours nor for a run.
    EXPECT_FALSE(table.SwapPuzzle(0, 7, 8, 7));
    EXPECT_TRUE(table.SwapPuzzle(0, 7, 5, 0));
    EXPECT_EQ(table.Get()[7][0], '2');
    EXPECT_EQ(table.Get()[0][5], '5');
    EXPECT_EQ(table.GetPuzzlePos(5, 0, nullptr), CFPoint(0, 70)) << "still seen where it was";
}

TEST(PuzzleProcess, ExchangesAreNamedForTheNeighbour) {
    using Game = CPuzzleProcess;
    struct {
        int (Game::*swap)(int, int, Game::Places*, Game::Events*, int);
        CFPoint neighbour;
    } const cases[] = {
        {&Game::SwapPuzzleLeft, {20, 30}},       {&Game::SwapPuzzleTop, {30, 20}},
        {&Game::SwapPuzzleRight, {40, 30}},      {&Game::SwapPuzzleBottom, {30, 40}},
        {&Game::SwapPuzzleLeftTop, {20, 20}},    {&Game::SwapPuzzleRightTop, {40, 20}},
        {&Game::SwapPuzzleLeftBottom, {20, 40}}, {&Game::SwapPuzzleRightBottom, {40, 40}},
    };
    // No exchange makes anything here, so the refused cell is first shown at the neighbour's
    // place, which tells which neighbour was chosen. Cell (3, 3) belongs at (30, 30), so (20, 30)
    // is the one to its left.
    for (auto const& [swap, neighbour] : cases) {
        PuzzleTable table(kRuns, kStill);
        EXPECT_EQ((table.*swap)(3, 3, &table.m_cvJudge, nullptr, 3), PUZZLESWAP_REFUSED);
        EXPECT_EQ(table.GetPuzzlePos(3, 3, nullptr), neighbour) << "it slides back from there";
    }
}

TEST(PuzzleProcess, DragsFollowOneFingerAndItsMainWay) {
    PuzzleTable table(kRuns);
    Rows const board = With(kStill, {{2, 5}, {3, 5}, {4, 4}});
    table.Begin(board);

    table.Touch(TOUCH_DOWN, {4, 4}, 0);
    EXPECT_EQ(table.Touch(TOUCH_DOWN, {0, 0}, 1), 0);
    EXPECT_EQ(table.Touch(TOUCH_MOVE, {1, 0}, 1), 0);
    EXPECT_EQ(table.Touch(TOUCH_UP, {1, 0}, 1), 0);
    table.Touch(TOUCH_MOVE, {4, 4}, 0);
    EXPECT_EQ(table.Get(), board) << "the finger is still over its cell";
    // The point lies over the diagonal neighbour (5, 5), so the longer of the two ways has to
    // decide.
    table.OnTouch(0, TOUCH_MOVE, {51, 57}, 1, 1, nullptr);
    EXPECT_EQ(table.GetTType(4, 5).Type(), 5) << "rather down than right";
    table.Touch(TOUCH_MOVE, {4, 6}, 0);
    EXPECT_EQ(table.GetTType(4, 5).Type(), 5) << "once a touch";
    EXPECT_EQ(table.Touch(TOUCH_UP, {4, 6}, 0), 0);

    // A touch that ended outside is over.
    table.Begin(board);
    table.Touch(TOUCH_DOWN, {4, 4}, 0);
    table.Touch(TOUCH_UP, {4, 9}, 0);
    // Had the first touch been kept, coming back over (4, 5) would drag the 5 from (4, 4) and make
    // the run.
    table.Touch(TOUCH_DOWN, {9, 4}, 0);
    table.Touch(TOUCH_MOVE, {4, 5}, 0);
    EXPECT_EQ(table.Get(), board);
}

TEST(PuzzleProcess, CellsSlideToTheChosenSide) {
    // The cleared block takes up positions 2 and 3 of rows 1 and 2. Whatever the side, that leaves
    // two gaps in each of two lanes, at the end the cells slid away from.
    struct {
        int side;
        Rows slid;
        tagLineCol newCell;
    } const cases[] = {
        {LRTB_BOTTOM, {"12..", "34..", "1212", "3434"}, {3, 0}},
        {LRTB_TOP, {"1212", "3434", "12..", "34.."}, {3, 3}},
        {LRTB_LEFT, {"1212", "34..", "12..", "3434"}, {3, 1}},
        {LRTB_RIGHT, {"1212", "..34", "..12", "3434"}, {0, 1}},
    };
    for (auto const& [side, slid, newCell] : cases) {
        PuzzleTable table(PUZZLETYPE_SAME, {"1212", "3434", "1212", "3434"});
        CPuzzleProcess::Places judge;
        for (tagLineCol cell : {tagLineCol(2, 1), {3, 2}, {3, 1}, {2, 2}}) judge.AddVector(cell);
        cascade::Shifts shifts;
        table.ClearPuzzle(side, &judge, &shifts, nullptr, nullptr);
        table.ShiftPuzzle(side, &shifts);
        EXPECT_EQ(table.Get(), slid) << side;

        CTVector<int> counts;
        table.FillPuzzle(side, 0, &shifts, &counts, 3);
        EXPECT_EQ(std::ranges::count(counts, 2), 2) << side;
        for (std::string const& row : table.Get()) EXPECT_EQ(row.find('.'), std::string::npos);
        CFPoint const start = table.GetPuzzlePos(newCell.line, newCell.col, nullptr);
        // The board covers 0 to 40 both ways, so a start outside the rectangle means that the new
        // cell slides in and doesn't pop up in its place.
        EXPECT_FALSE(CFRect(0, 0, 39, 39).PtInRect(start)) << "from beyond the edge: " << start.x << ", " << start.y;
    }
}

TEST(PuzzleProcess, BoardsWithoutRefillCloseUp) {
    PuzzleTable table(PUZZLETYPE_SAME);
    // The three 5s stand above each other at (1, 1) to (1, 3). Clearing them lets the 3 at (1, 0)
    // fall to (1, 3), beside the 3 at (2, 3), and the second touch clears that pair.
    table.Begin({"1324", "2512", "3512", "4534"});
    table.m_fMoveVelocity = 20;
    table.Touch(TOUCH_DOWN, {1, 2});
    EXPECT_EQ(table.m_cvJudge.TotalVector(), 3);
    table.Step(4);  // The cleared cells have faded.
    table.Step(2);
    // Emptied cells don't glide across the board.
    for (int i = 0; i < 40; ++i) {
        table.Step();
        table.ForEachView([](tagObjectView const& view) { EXPECT_FALSE(view.Type() == 0 && view.m_bVisible); });
    }
    EXPECT_EQ(table.Get(), Rows({"1.24", "2.12", "3.12", "4334"}));
    table.Touch(TOUCH_DOWN, {1, 3});
    // Stops at the step in which the rows have closed up, so that the position below is read at
    // the start of the glide.
    for (int i = 0; i < 100 && table.Get()[1] != "222."; ++i) table.Step();
    // This 2 belongs at y 10 but came from (2, 0), so just after the change it must still be near
    // y 0.
    EXPECT_LT(table.GetPuzzlePos(1, 1, nullptr).y, 5) << "it falls and goes to the side in one go";
    ASSERT_TRUE(table.Rest());
    EXPECT_EQ(table.Get(), Rows({"1.4.", "222.", "312.", "414."})) << "the empty column has closed";
}

TEST(PuzzleProcess, APlayedOutBoardGivesWayWhileThePlayGoesOn) {
    PuzzleTable table(PUZZLETYPE_SAME, {"123", "231", "312"}, PUZZLEMODE_SCORE);
    // Clearing the two 1s leaves 23 over 32, where no equal cells touch, so the board is played
    // out and a new one has to come.
    table.Begin({"11.", "23.", "32."});
    table.m_nScore = 40;
    table.Touch(TOUCH_DOWN, {0, 0});
    ASSERT_TRUE(table.Rest());
    EXPECT_TRUE(table.CBaseProcess::IsPlay());
    EXPECT_EQ(table.m_nScore, 40);
    EXPECT_TRUE(table.IsMovePuzzle(LRTB_BOTTOM, nullptr, 2));
}

TEST(PuzzleProcess, LongAndCrossingRunsWinEvents) {
    struct {
        std::vector<tagLineCol> cells;
        int event;
    } const cases[] = {
        {{{2, 5}, {3, 5}}, 0},
        {{{2, 5}, {3, 5}, {5, 5}}, 0x42},
        {{{2, 5}, {3, 5}, {5, 5}, {6, 5}}, 0x44},
        {{{2, 5}, {3, 5}, {4, 6}, {4, 7}}, 0x1},
        {{{2, 5}, {3, 5}, {5, 5}, {4, 6}, {4, 7}}, 0x43},
    };
    for (auto const& [cells, event] : cases) {
        PuzzleTable table(kEvents);
        // The cell (4, 4) is added to each case and dragged down to (4, 5), where the runs meet.
        // Four in a row give 0x42, and a run that crosses them adds 0x1, which makes 0x43.
        table.Begin(With(With(kStill, cells), {{4, 4}}));
        table.Drag({4, 4}, {4, 5});
        // The event is noted on the dragged cell at once. After six steps Event() must give it
        // too, with one entry in m_cvEventType, or none when no event was won.
        EXPECT_EQ(table.GetTType(4, 5).m_nEvent, event);
        table.Step(6);
        EXPECT_EQ(table.GetTType(4, 5).Event(), event);
        EXPECT_EQ(table.m_cvEventType.TotalVector(), event != 0);
    }
}

TEST(PuzzleProcess, EventsClearWhatTheyReach) {
    struct {
        int event;
        int cleared;
    } const cases[] = {{PUZZLEEVENT_LINECOL, 15}, {PUZZLEEVENT_AREA, 9}, {PUZZLEEVENT_SAME, 16}};
    // On 8 x 8 cells a row and a column share the event cell: 8 + 8 - 1 = 15. The area is 3 x 3 =
    // 9, and kStill has 16 cells of the kind at (3, 3).
    for (auto const& [event, cleared] : cases) {
        PuzzleTable table(kEvents, kStill);
        table.GetTType(3, 3).SetEventID(event, 0);
        CPuzzleProcess::Places judge;
        cascade::Shifts shifts;
        CPuzzleProcess::Events events;
        judge.AddVector({3, 3});
        table.ClearPuzzleEvent(LRTB_BOTTOM, &judge, &shifts, &events);
        int empty = 0;
        for (std::string const& row : table.Get()) empty += static_cast<int>(std::ranges::count(row, '.'));
        EXPECT_EQ(empty, cleared) << event;
        EXPECT_EQ(events.front().first, event);
    }
}

TEST(PuzzleProcess, AMasterCellClearsTheKindItIsDraggedOnto) {
    PuzzleTable table(kEvents);
    table.Begin(kStill);
    table.GetTType(3, 3).SetEventID(PUZZLEEVENT_SAME, 0);
    int const kind = table.GetTType(4, 3).Type();
    table.Drag({3, 3}, {4, 3});
    EXPECT_EQ(table.Get(), kStill) << "no cell moves";
    // These are the master cell and the 16 cells of the kind it was dragged onto, which follow it
    // from index 1.
    EXPECT_EQ(table.m_cvJudge.TotalVector(), 17);
    for (int i = 1; i < 17; ++i) {
        tagLineCol const cell = table.m_cvJudge[i];
        EXPECT_EQ(table.GetTType(cell.line, cell.col).Type(), kind);
    }
}

TEST(PuzzleProcess, BoardsDealtOverEventCellsFreeTheirIDs) {
    PuzzleTable table(kEvents);
    // Each round wins one event cell, which holds an id, so ids that a new deal didn't free would
    // pile up over the 120 rounds.
    for (int i = 0; i < 120; ++i) {
        table.Begin(With(kStill, {{2, 5}, {3, 5}, {5, 5}, {4, 4}}));
        table.Drag({4, 4}, {4, 5});
        table.Step(6);
        ASSERT_EQ(EventCells(table), 1) << i;
    }
    // Kept events stay, and hold their ids.
    table.m_nPuzzleType |= PUZZLETYPE_KEEPEVENT;
    // A copy and not a reference, so it still holds the old entry after the board has been dealt
    // anew.
    auto const [id, word] = table.m_cvEventType.front();
    table.ReplacePuzzle();
    CPuzzle* cell = nullptr;
    EXPECT_TRUE(table.FindPuzzle(word.Type(), word.Event(), id, &cell));
    // Goes in as the id that is still held and has to come out as another one.
    int next = id;
    EXPECT_TRUE(table.m_cMappingID.UsedMappingID(next));
    EXPECT_NE(next, id);
}

TEST(PuzzleProcess, EndsAtTheGoalTheLimitAndTheTime) {
    // The value of fail goes into m_nScoreBonus. In score mode a play ends at 300 points, at 200
    // in that field or after 60 seconds; in time mode neither number ends it, and the clock does.
    struct {
        int mode, score, fail;
        double seconds;
        bool ends;
    } const cases[] = {
        {PUZZLEMODE_SCORE, 299, 0, 1, false},    {PUZZLEMODE_SCORE, 300, 0, 1, true},
        {PUZZLEMODE_SCORE, 0, 199, 1, false},    {PUZZLEMODE_SCORE, 0, 200, 1, true},
        {PUZZLEMODE_SCORE, 0, 0, 59, false},     {PUZZLEMODE_SCORE, 0, 0, 61, true},
        {PUZZLEMODE_TIME, 9999, 9999, 1, false}, {PUZZLEMODE_TIME, 0, 0, 61, true},
    };
    for (auto const& [mode, score, fail, seconds, ends] : cases) {
        PuzzleTable table(kRuns, kStill, mode);
        table.Begin(kStill);
        table.m_nScore = score;
        table.m_nScoreBonus = fail;
        table.Step(static_cast<int>(seconds * 20));
        EXPECT_EQ(!table.CBaseProcess::IsPlay(), ends) << mode << ": " << score << ", " << fail << ", " << seconds;
        if (!ends) continue;
        EXPECT_EQ(table.Touch(TOUCH_DOWN, {1, 1}), 0);
        // What ended the last play must not carry over, or this one would be finished within its
        // first second as well.
        table.Begin(kStill);
        table.Step(20);
        EXPECT_TRUE(table.CBaseProcess::IsPlay()) << "the next play runs";
    }
}

TEST(PuzzleProcess, APlayWithoutALengthIsEndless) {
    PuzzleTable table(kRuns);
    // A length of 0 stands for no limit, and SetProcessTime answers it with true. The 300 steps of
    // one second go far beyond the usual 60.
    EXPECT_TRUE(table.SetProcessTime(0));
    table.Begin(kStill);
    table.Step(300, 1);
    EXPECT_TRUE(table.CBaseProcess::IsPlay());
    EXPECT_FALSE(table.SetProcessTime(5));
    table.Begin(kStill);
    table.Step(6, 1);
    EXPECT_FALSE(table.CBaseProcess::IsPlay());
}

TEST(PuzzleProcess, PointsCountWhenTheyHaveBeenShown) {
    // The rows in score mode fit 5 points a cell, times one more than the combo: 3 * 5 = 15, and 4
    // * 5 * 3 = 60.
    struct {
        int mode, count, eventCount, runs, combo, points;
    } const cases[] = {
        {PUZZLEMODE_SCORE, 3, 0, 1, 0, 15}, {PUZZLEMODE_SCORE, 4, 0, 1, 2, 60},  {PUZZLEMODE_SCORE, 0, 2, 2, 0, 10},
        {PUZZLEMODE_TIME, 3, 0, 1, 0, 150}, {PUZZLEMODE_TIME, 7, 0, 1, 1, 4800}, {PUZZLEMODE_TIME, 9, 0, 1, 0, 450},
        {PUZZLEMODE_TIME, 0, 4, 2, 0, 300},
    };
    for (auto const& [mode, count, eventCount, runs, combo, points] : cases) {
        PuzzleTable table(kEvents, kStill, mode);
        CPuzzleProcess::Places cells;
        cells.CreateVector(eventCount, {1, 1});
        table.m_nCombo = combo;
        table.MakeScore(1, 1, &cells, 0, eventCount, count, eventCount, runs, false);
        // After 0.3 seconds the points are still on show; at 0.5 they have been added to the
        // score.
        table.UpdateScore(0.3);
        EXPECT_EQ(table.m_nScore, 0);
        table.UpdateScore(0.2);
        EXPECT_EQ(table.m_nScore, points) << mode << ": " << count << ", " << eventCount;
    }
    PuzzleTable table(kRuns, kStill, PUZZLEMODE_SCORE);
    EXPECT_EQ(table.MakeSkillLevel(1, 15), 15);
    EXPECT_EQ(table.MakeSkillLevel(1, 15), 5);
    table.MakeScore(0, 0, nullptr, 0, 0, 3, 0, 1, true);
    // This field is filled at once, while the 75 points wait for UpdateScore.
    EXPECT_EQ(table.m_nScoreBonus, 15);
    table.UpdateScore(1);
    EXPECT_EQ(table.m_nScore, 75);
}

TEST(PuzzleProcess, KeepsItsBoardAndRules) {
    PuzzleTable table(kEvents, {"123", "456"});
    table.GetTType(1, 1).SetEventID(0x42, 7);
    CRecord::RecordLines lines;
    EXPECT_EQ(table.StringFromRecord(&lines), 2);
    EXPECT_EQ(lines[0], "PuzzleType=513");
    // A colon parts the rows, and a cell is its kind with the event in brackets, so 0x42 is
    // written as 66. The id 7 isn't part of the text.
    EXPECT_EQ(lines[1], "1[0],2[0],3[0]:4[0],5[66],6[0]");

    PuzzleTable other(PUZZLETYPE_FIXED);
    EXPECT_EQ(other.StringToRecord(&lines), 2);
    EXPECT_EQ(other.m_nPuzzleType, kEvents);
    EXPECT_EQ(other.Get(), Rows({"123", "456"}));
    EXPECT_EQ(other.GetTType(1, 1).Event(), 0x42);

    constexpr int kPatient = kEvents | PUZZLETYPE_NOMOVE;
    // The same board goes through these rules one after the other. kPatient takes the kinds from 6
    // to 5, and they stay at 5 when kEvents comes back, so the order of the entries matters.
    for (auto const& [rules, minimum, kinds] :
         {std::array{+PUZZLETYPE_SAME, 2, 6}, {kEvents, 3, 6}, {kPatient, 3, 5}, {kEvents, 3, 5}}) {
        lines[0] = ToString::Format("PuzzleType=%d", rules);
        other.StringToRecord(&lines);
        EXPECT_EQ(other.m_nLineColCount, minimum) << rules;
        EXPECT_EQ(other.GetPuzzleBlockTotal(), kinds) << "as many as there are pictures for";
    }
}

TEST(PuzzleProcess, ADamagedRecordIsSetAside) {
    TempFolder const folder;
    std::string const path = folder.Path("puzzle.dat");
    PuzzleTable table(kEvents, kStill);
    ASSERT_TRUE(table.SavePlay(path));
    std::string const good = ReadFile(path);
    // Other rules are set first, so that the kEvents expected below has to come from the file.
    table.Create(PUZZLEMODE_SCORE, PUZZLETYPE_FIXED, kStill);
    ASSERT_TRUE(table.LoadPlay(path));
    EXPECT_EQ(table.m_nPuzzleType, kEvents);
    EXPECT_EQ(table.Get(), kStill);

    std::vector<std::string> files{"", std::string(good.size(), '\0'), good.substr(0, 80)};
    // Flips one bit in every stretch of 8 bytes, going on by one byte and one bit within the
    // stretch each time. At i = 72, 72 / 8 % 8 is 1, so bit 1 of byte 73 changes.
    for (std::size_t i = 0; i < good.size(); i += 8) {
        files.push_back(good);
        files.back()[i + i / 8 % 8] ^= 1 << i / 8 % 8;
    }
    PuzzleTable ruleless(kEvents, kStill);  // What was saved after a damaged file had been taken for a board.
    ruleless.m_nPuzzleType = 0;
    ASSERT_TRUE(ruleless.SavePlay(path));
    files.push_back(ReadFile(path));
    // A refused file must leave the present rules and board alone, and its bytes are kept under
    // the same name with .bad added. The table isn't set up again between the files, so a change
    // made by one would show in the next.
    for (std::string const& damaged : files) {
        WriteFile(path, damaged);
        EXPECT_FALSE(table.LoadPlay(path));
        EXPECT_EQ(table.m_nPuzzleType, kEvents);
        EXPECT_EQ(table.Get(), kStill);
        EXPECT_EQ(ReadFile(path + ".bad"), damaged);
    }
}

TEST(PuzzleProcess, StartsOnAnySavedBoard) {
    // One row of 127 cells and 127 such rows must both be taken, while the same texts doubled must
    // be refused and leave the old rules in place.
    std::string wide;
    for (int i = 0; i < 127; ++i) wide += "200[255],";
    std::string huge;
    for (int i = 0; i < 127; ++i) huge += wide + ":";
    for (std::string const& text : {std::string(), std::string("7"), std::string("0[0]:0[0]"), wide, huge, wide + wide,
                                    huge + huge, std::string("1[4],1[4],1[4]:1[4],0,9[7]:,,,:x[")}) {
        for (int rules : {0, 1, 2, 4, 0x203, 0x3002, -1}) {
            if (text.size() >= huge.size() && rules != PUZZLETYPE_LINECOL) continue;  // They take long.
            PuzzleTable table(PUZZLETYPE_FIXED);
            CRecord::RecordLines lines;
            lines.AddVector(ToString::Format("PuzzleType=%d", rules));
            lines.AddVector(text);
            table.StringToRecord(&lines);
            bool const refused = text.empty() || text.size() > huge.size() || text == wide + wide;
            EXPECT_EQ(table.m_nPuzzleType, refused ? +PUZZLETYPE_FIXED : rules) << text.substr(0, 20);
            // From here on nothing is compared: the play just has to get through. On small boards
            // some of these drags start outside the cells.
            table.SetDelay(0);
            table.Step(2);
            table.PlayDelay(0);
            for (int i = 0; i < 5; ++i) {
                table.Drag({i, i}, {i + 1, i});
                table.Step(10);
            }
        }
    }
}

TEST(PuzzleProcess, TestBoardsAreSteppedWithoutWaiting) {
    // One move up or down, and one to the left or right.
    Rows const board = With(With(kStill, {{2, 5}, {3, 5}, {4, 4}}), {{6, 1}, {6, 2}, {7, 3}}, '6');
    for (int test : {0, 1, 2, 3, +PUZZLETEST_STEPS, +PUZZLETEST_EVENTSTEP}) {
        PuzzleTable table(kRuns);
        table.Begin(board);
        // The numbers up to PUZZLETEST_BOTTOM find a move themselves, but the two step modes go on
        // from one that has already been made.
        if (test > PUZZLETEST_BOTTOM) table.Drag({4, 4}, {4, 5});
        // The first call is made without asking IsNextStep, and the later ones follow as long as
        // it reports more to do. The limit of 100 stops a board that doesn't settle.
        for (int i = 0; i < 100 && (i == 0 || table.IsNextStep()); ++i) table.TestPuzzle(test, 0);
        EXPECT_FALSE(table.IsNextStep()) << test;
        EXPECT_NE(table.Get(), board) << test;
        for (std::string const& row : table.Get()) EXPECT_EQ(row.find('.'), std::string::npos) << test;
    }
}

TEST(PuzzleProcess, PlaysItselfUntilItIsToldToStop) {
    for (int rules : {kEvents, +PUZZLETYPE_FIXED}) {
        PuzzleTable table(rules, kStill);
        // The 500 steps are 25 seconds of play. A move may be under way at the second toggle, so
        // the board comes to rest before the count is taken.
        table.ToggleAuto();
        table.Step(500);
        EXPECT_GT(table.m_nMoveCount, 5);
        table.ToggleAuto();
        ASSERT_TRUE(table.Rest());
        int const moves = table.m_nMoveCount;
        table.Step(2000);
        EXPECT_EQ(table.m_nMoveCount, moves);
    }
}

TEST(PuzzleProcess, PublishesItsCells) {
    PuzzleTable table(kEvents, kStill);
    table.GetTType(1, 1).SetEventID(PUZZLEEVENT_AREA, 0);
    CObjectViewMgrs groups;
    ASSERT_EQ(table.MakeObjectViewMgrs(&groups, true), 1);
    CObjectViewMgr* group = nullptr;
    groups.GetObjectViewMgrsPtr(0, &group);
    ASSERT_EQ(group->TotalObjectViewMgr(), 64);
    EXPECT_EQ(group->GetReserved(), 3);
    // Entry 9 is the cell (1, 1), since 1 + 1 * 8 = 9. With cells of 10 it covers 10 to 20 both
    // ways.
    tagObjectView const& view = (*group)[9].second;
    EXPECT_EQ(view.m_rcArea, CFRect(10, 10, 20, 20));
    EXPECT_EQ(view.m_nColor, 0xFF808080u);
}

TEST(PuzzleProcess, AVanishingCellTellsWhatItWas) {
    PuzzleTable table(PUZZLETYPE_SAME);
    table.Begin({"1324", "2512", "3512", "4534"});
    table.Touch(TOUCH_DOWN, {1, 2});
    table.Step();
    int vanishing = 0;
    // A cleared cell is already published with kind 0, so its former kind has to come from
    // GetSPrevType1.
    table.ForEachView([&](tagObjectView const& view) {
        if (view.Type() != 0) return;
        EXPECT_EQ(view.GetSPrevType1(), 5);
        ++vanishing;
    });
    EXPECT_EQ(vanishing, 3);
}

TEST(PuzzleProcess, TwoBoardsPlayForAMinute) {
    TwoBoards game;
    EXPECT_EQ(game.m_nLevel, 3);
    game.PlayDelay(0);
    EXPECT_EQ(game.PlayString(), "Level_4 = Level_1[0.000:0.100]");
    CPuzzleProcess& other = game.m_cPuzzleAuto;
    EXPECT_GT(game.MovesIn(30), 5);
    EXPECT_EQ(game.m_nMoveCount, 0);
    EXPECT_TRUE(game.CBaseProcess::IsPlay() && other.CBaseProcess::IsPlay());
    // Together with the 30 seconds before, this takes both boards past their minute. The end must
    // also switch the automatic play off, or the second board could go on.
    game.Run(60);
    EXPECT_FALSE(game.CBaseProcess::IsPlay() || other.CBaseProcess::IsPlay());
    EXPECT_FALSE(other.IsAutoPlay());
    game.Run(30);
    EXPECT_FALSE(other.CBaseProcess::IsPlay()) << "it doesn't start again by itself";
}

TEST(PuzzleProcess, TheSecondBoardGoesAtItsPace) {
    TwoBoards game;
    for (double pace : {4.0, 4.0, 0.0}) {  // The later ones start in mid-play.
        game.m_dDelayAuto = pace;
        game.PlayDelay(0);
        game.Run(1);
        int const moves = game.MovesIn(20);
        // With a pause of 4 seconds, 20 seconds hold at most 20 / 4 = 5 moves; without a pause
        // there must be more than 10.
        EXPECT_GT(moves, pace > 0 ? 1 : 10);
        EXPECT_LE(moves, pace > 0 ? 5 : 100);
        // The new pace has to work in the running play. A round takes 1 + 20 + 20 = 41 seconds, so
        // the minute isn't over before the moves are counted.
        game.SetDelayAuto(0.5);
        EXPECT_GT(game.MovesIn(20), 5);
    }
}
