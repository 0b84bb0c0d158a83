// The share of the hub that the match puzzle and the two-board puzzle have: their boards and test commands.

#include <algorithm>
#include <span>

#include "App/Hub/Selection.h"
#include "Games/Puzzle/PuzzleBoards.h"
#include "Games/Puzzle/PuzzlesProcess.h"

namespace {

using namespace puzzlerules;

// Deals test boards for the two puzzles and changes their pace, hint and levels while they run. A
// table row holds the rules, counts, pitch and number of kinds of a board; a dealing command takes
// a row of its table, creates the puzzle from it and starts it. The counters and the current
// slowness are function statics, so they outlast a call and a newly dealt board. The layout
// functions work on the hub they are given, the commands on the global gcSelection.
constexpr CFPoint kOrigin(20, 20);
// The small board at kOrigin takes at most 8 cells of 20, so it ends at 20 + 160 = 180 and leaves
// a gap of 20 before this one.
constexpr CFPoint kLowerOrigin(20, 200);
constexpr CFPoint kPitch(55, 55);
constexpr CFPoint kSmallPitch(20, 20);

/// The cells of a board that is so many cells wide.
constexpr CFPoint Across(int cells) { return {440.f / static_cast<float>(cells), 440.f / static_cast<float>(cells)}; }

// The pitch follows the first count, that of lines: 7 lines at 440 / 7 fill a width of 440, just
// as 8 lines do at kPitch.
constexpr tagPuzzleBoard kBoards0[] = {
    {PUZZLETYPE_FIXED, 7, 8, Across(7), 5},
    {kPatient | kSmallGroupsToo, 7, 8, Across(7), 5},
    {kPatient | kRunsAndGroups, 7, 8, Across(7), 5},
};
constexpr tagPuzzleBoard kBoards1[] = {
    {kGroups, 8, 8, kPitch, 5},
    {kDraggedGroups, 8, 8, kPitch, 5},
    {kFilledGroups, 8, 8, kPitch, 5},
    {kFilledDraggedGroups, 8, 8, kPitch, 5},
};
constexpr tagPuzzleBoard kBoards2[] = {
    {kRuns, 10, 10, Across(10), 6},
    {kRuns, 10, 15, Across(10), 6},
    {kRuns, 8, 8, kPitch, 6},
    {kRuns, 6, 6, Across(6), 5},
    {kRunsAndGroups, 10, 10, Across(10), 10},
    {kRunsAndGroups, 10, 15, Across(10), 10},
    {kRunsAndGroups, 8, 8, kPitch, 10},
    {kRunsAndGroups, 6, 6, Across(6), 10},
    {kSmallGroupsToo, 10, 10, Across(10), 10},
    {kSmallGroupsToo, 10, 15, Across(10), 10},
    {kSmallGroupsToo, 8, 8, kPitch, 10},
    {kSmallGroupsToo, 6, 6, Across(6), 10},
};
constexpr tagPuzzleBoard kBoards3[] = {
    {kGroups, 8, 10, {Across(9).x, 55}, 5},
    {kGroups, 10, 15, Across(10), 5},
    {kGroups, 8, 8, kPitch, 5},
    {kDraggedGroups, 8, 10, kPitch, 5},
    {kDraggedGroups, 10, 15, Across(10), 5},
    {kDraggedGroups, 8, 8, kPitch, 5},
    {kFilledGroups, 8, 10, kPitch, 5},
    {kFilledGroups, 10, 15, Across(10), 5},
    {kFilledGroups, 8, 8, kPitch, 5},
    {kFilledDraggedGroups, 8, 10, kPitch, 5},
    {kFilledDraggedGroups, 10, 15, Across(10), 5},
    {kFilledDraggedGroups, 8, 8, kPitch, 5},
};
/// What the first four commands deal, in turn.
constexpr std::span<tagPuzzleBoard const> kBoards[] = {kBoards0, kBoards1, kBoards2, kBoards3};

constexpr tagPuzzleBoard kDoubleBoards[] = {
    {kPatient | kSmallGroupsToo, 8, 8, kPitch, 6},
    {kPatient | kRunsAndGroups, 7, 8, Across(7), 6},
    {kPatient | kRuns, 7, 8, Across(7), 6},
};

void StartSoon(CPuzzleProcess& game) {
    game.SetDelay(1);
    game.PlayDelay(0);
}

/// Makes everything on the board `factor` times as long.
void Stretch(CPuzzleProcess& game, double factor) {
    // The usual values come back first, so that factors do not pile up: 10 and then 9 gives nine
    // times the usual time, not ninety.
    game.SetUsualSpeeds();
    game.m_dClearDelay *= factor;
    game.m_dMoveTime *= factor;
    game.m_fMoveVelocity *= static_cast<float>(factor);
    game.m_dScoreTime *= factor;
}

// Goes 0, 1, 2, 3 and back to 0; a level above 3 also gives 0.
int NextLevel(int level) { return level < 3 ? level + 1 : 0; }

}  // namespace

void CSelection::Layout_Puzzle(CSelection& hub) {
    hub.m_cPuzzleProcess.CreatePuzzle(PUZZLEMODE_SCORE, PUZZLETYPE_FIXED, kOrigin, kPitch, 8, 8, 6, 0);
}

void CSelection::Layout_Puzzles(CSelection& hub) {
    hub.m_cPuzzlesProcess.CreatePuzzles(PUZZLEMODE_TIME, kRunsAndGroups, kLowerOrigin, kPitch, kOrigin, kSmallPitch, 8,
                                        8, 6);
}

int CSelection::OnValue_Puzzle(int code, tagHyperInt*) {
    constexpr double kSlowest = 10;
    // One counter for each table, so a command goes on where it left off even when others were
    // used in between.
    static int counters[std::size(kBoards)];
    static int shiftStep = 1;
    static double slowness = kSlowest;

    CPuzzleProcess& game = gcSelection.m_cPuzzleProcess;
    switch (code) {
        case 0:
        case 1:
        case 2:
        case 3: {
            auto const& [rules, lines, cols, pitch, kinds] = NextBoard(kBoards[code], counters[code]);
            game.CreatePuzzle(PUZZLEMODE_SCORE, rules, kOrigin, pitch, lines, cols, kinds, 0);
            StartSoon(game);
            break;
        }
        case 4: game.ToggleAuto(); break;
        case 5: game.IsMovePuzzle(game.m_nShiftDirect, &game.m_tNextLineCol, game.m_nLineColCount); break;
        case 6:
            game.SetShiftDirect(shiftStep);
            // 1 leads to 2, 2 to 3, and 3 % 3 + 1 = 1 starts again, so 0 is never passed on.
            shiftStep = shiftStep % 3 + 1;
            break;
        case 7:
            // The slowness is used first and changed afterwards. The first call stretches by 10
            // and wraps to 1, the next by 1, then by 2. Case 8 shares the variable: after a
            // stretch by 3 here it still uses the 4 that was left, and only then goes down.
            Stretch(game, slowness);
            slowness = slowness < kSlowest ? slowness + 1 : 1;
            break;
        case 8:
            Stretch(game, slowness);
            slowness = slowness > 1 ? slowness - 1 : kSlowest;
            break;
    }
    return 0;
}

int CSelection::OnValue_Puzzles(int code, tagHyperInt*) {
    constexpr double kPaceStep = 0.05;
    constexpr double kSlowestPace = 1.5;
    static int counter = 0;

    CPuzzlesProcess& game = gcSelection.m_cPuzzlesProcess;
    switch (code) {
        case 0: {
            auto const& [rules, lines, cols, pitch, kinds] = NextBoard(kDoubleBoards, counter);
            game.CreatePuzzles(PUZZLEMODE_TIME, rules, kLowerOrigin, pitch, kOrigin, kSmallPitch, lines, cols, kinds);
            StartSoon(game);
            break;
        }
        case 1:
        case 2:
            // The clamp keeps the delay from 0 to 1.5, so a step down at 0 changes nothing; from
            // end to end it takes 30 steps of 0.05.
            game.m_dDelayAuto = std::clamp(game.m_dDelayAuto + (code == 1 ? kPaceStep : -kPaceStep), 0.0, kSlowestPace);
            game.SetDelayAuto(game.m_dDelayAuto);
            break;
        case 3: game.SetChangeLevel(NextLevel(game.m_nChangeLevel)); break;
        case 4: game.SetChangeLevel_Auto(NextLevel(game.m_nChangeLevelAuto)); break;
    }
    return 0;
}
