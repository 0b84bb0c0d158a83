// The set-up of a board, its levels, and what is asked about it.
#include "Games/Puzzle/PuzzleProcess.h"

#include <span>

namespace {

// Sets up a board and its level, and answers where cells are and which of them match. CreatePuzzle
// stores the rules first, because the minimum, the number of kinds and the speeds are all chosen
// by them; then it makes the grids, the kinds and the level's tables, and deals last. ChangeLevel
// can also be called alone, and then refills the tables and zeroes the score without dealing.
// Clear and ClearMoves empty what a running play has gathered, while the rules and the level stay.
struct Speeds {
    double clearDelay;
    double moveTime;
    float moveVelocity;
    double scoreTime;
};
constexpr Speeds kUsualSpeeds{0.21, 0.3, 220, 0.4};

// The row is the level, and the braces follow the order of the members. From row to row the delays
// and the move time shrink by 0.02.
constexpr struct Level {
    int stepType;
    int exceptSides;
    Speeds speeds;
} kLevels[] = {
    {STEPTYPE_DOWN, PUZZLEEXCEPT_NONE, {0.18, 0.24, 220, 0.4}},
    {STEPTYPE_RESTART, PUZZLEEXCEPT_AROUND, {0.16, 0.22, 210, 0.39}},
    {STEPTYPE_RESTART, PUZZLEEXCEPT_SIDES, {0.14, 0.2, 200, 0.38}},
    {STEPTYPE_RESTART, PUZZLEEXCEPT_ALL, {0.12, 0.18, 190, 0.37}},
};
/// Of boards without runs, at every level.
constexpr Speeds kGroupSpeeds{0.1, 0, 0, 0.1};

/// The longest gaps between moves. Each level leaves out one more at the front.
constexpr double kStepTimes[] = {1.3, 1.2, 1.1, 1.0, 0.9, 0.8, 0.7, 0.6};
// A window of five that starts at the level: level 0 takes 1.3 to 0.9, level 3 takes 1.0 to 0.6.
// The level plus five must not exceed the eight entries, or subspan would reach past the end.
constexpr int kStepsOfLevel = 5;

// The position is the length: 3 cells give 150, and each further one doubles that, up to 2400 for
// 7.
constexpr int kPointsByLength[] = {0, 0, 0, 150, 300, 600, 1200, 2400};
constexpr int kPointsOfEvent = 75;
constexpr int kSkillLevels = 21;
constexpr int kFailLimits = 30;
constexpr int kGoals = 100;

constexpr int kKindWeights = 100;
constexpr int kNoBlockWeights = 10;

// Group boards pass 0 for both the move time and the velocity, which leaves the pace of a slide to
// the fit.
void SetSpeeds(CPuzzleProcess& game, Speeds const& speeds) {
    game.m_dFillTime = 0;
    game.m_dClearDelay = speeds.clearDelay;
    game.m_dMoveTime = speeds.moveTime;
    game.m_fMoveVelocity = speeds.moveVelocity;
    game.m_dScoreTime = speeds.scoreTime;
}

}  // namespace

void CPuzzleProcess::InitPuzzleProcess() {
    // Both are set, so that a TakeShiftDirect before any SetShiftDirect keeps the bottom.
    m_nShiftDirect = m_nNextShiftDirect = LRTB_BOTTOM;
    m_nFillType = 1;
    m_nExceptDirect = PUZZLEEXCEPT_ALL;
    m_nPuzzleType = PUZZLETYPE_LINECOL;
    m_nLevel = 0;
    m_nPlayMode = PUZZLEMODE_TEST;
    m_nCheckTotal = 0;
    m_nLineColCount = 3;
    SetUsualSpeeds();
    m_bStep = m_bMove = m_bEvent = false;
    m_tTouchLineCol = m_tNextLineCol = kNoCell;
    m_cStepTime.DelVector();
    m_cStepTime.SetStepType(STEPTYPE_RESTART);
    m_nTestType = PUZZLETEST_NONE;
    m_nMoveCount = 0;
    m_nAutoNext = -1;
    m_nScore = m_nScoreBonus = m_nGoalLevel = m_nTimeGoalLevel = m_nCombo = 0;
    m_cScoreTime.DelTime();
    SetRecords(RECORDS_STRINGS);
}

void CPuzzleProcess::SetUsualSpeeds() { SetSpeeds(*this, kUsualSpeeds); }

bool CPuzzleProcess::CreatePuzzle(int mode, int rules, CFPoint origin, CFPoint pitch, int lines, int cols, int kinds,
                                  int level) {
    m_nPlayMode = mode;
    // The plus makes an int of the enumerator, so both branches have one type.
    m_nPuzzleType = rules == 0 ? +PUZZLETYPE_LINECOL : rules;
    m_nLevel = level;
    m_cpStart = origin;
    m_cpSize = pitch;
    // Has to follow the storing of the rules and precede everything below that asks HasRule.
    if (HasRule(PUZZLETYPE_LINECOL) && HasRule(PUZZLETYPE_DIFFCORRECT)) m_nPuzzleType |= PUZZLETYPE_SAME;
    if (kinds == 0) kinds = HasRule(PUZZLETYPE_RUNS) ? 6 : 5;
    TakeMinimum();

    MakeGrids(lines, cols);
    MakeKinds(kinds);
    // The added kinds don't outlast a new board; CreateNoBlock has to be called again after this,
    // also after ChangeBlockTotal.
    m_cRandomNoBlock.ClearRandom();
    // By now the rules and grids are already the new ones, but the level's tables and the score
    // are still the old.
    if (m_cRandomType.IsEmptyRandom()) return false;

    // Needs the kinds, since it makes one skill entry for each of them.
    ChangeLevel(level);
    return StartPuzzle();
}

void CPuzzleProcess::TakeMinimum() { m_nLineColCount = HasRule(PUZZLETYPE_REFILLED) ? 3 : 2; }

void CPuzzleProcess::MakeKinds(int count) {
    m_cRandomType.ClearRandom();
    // Takes the number of cells, so the grids must have been made before.
    m_cRandomType.CreateRandom(count, TotalLineCol(), 0);
    m_cRandomType.SetMulti(kKindWeights);
}

void CPuzzleProcess::MakeGrids(int lines, int cols) {
    CreateLineCol(lines, cols);
    m_cEventLineCol.CreateLineCol(lines, cols);
    // Kind 0 stands in every cell until the board is dealt, and each cell learns its own place.
    ForEachCell([](CPuzzle& cell, tagLineCol at) { cell.SetPuzzle(0, at); });
}

bool CPuzzleProcess::ChangeBlockTotal(int kinds) {
    // Builds everything anew from the present settings, so the score and the cells on the board
    // are lost. A count of 0 again takes the rule's usual number.
    return CreatePuzzle(m_nPlayMode, m_nPuzzleType, m_cpStart, m_cpSize, GetLine(), GetCol(), kinds, m_nLevel);
}

void CPuzzleProcess::ChangeLevel(int level) {
    m_nLevel = level;
    m_nScore = m_nScoreBonus = m_nGoalLevel = m_nTimeGoalLevel = m_nCombo = 0;
    m_cScoreTime.DelTime();
    m_cvEventType.DelVector();

    m_cvScoreLineCol.DelVector();
    for (int points : kPointsByLength) m_cvScoreLineCol.AddVector(0, points);
    m_cvScoreEvent.DelVector();
    for (int event : {PUZZLEEVENT_LINECOL, PUZZLEEVENT_AREA, PUZZLEEVENT_SAME}) {
        m_cvScoreEvent.AddVector(event, kPointsOfEvent);
    }
    m_cvSkillType.DelVector();
    for (int i = 0; i < GetPuzzleBlockTotal(); ++i) m_cvSkillType.AddVector(0, 0);
    m_cvSkillLevel.DelVector();
    // Runs from (0, 100) by way of (1, 160) to (20, 1300).
    for (int i = 0; i < kSkillLevels; ++i) m_cvSkillLevel.AddVector(i, 100 + 60 * i);
    m_cvTimeGoal.DelVector();
    // Runs from (60, 200) to (930, 490).
    for (int i = 0; i < kFailLimits; ++i) m_cvTimeGoal.AddVector(60 + 30 * i, 200 + 10 * i);
    m_cvGoal.DelVector();
    // Runs from 300 to 7230 in steps of 70.
    for (int i = 0; i < kGoals; ++i) m_cvGoal.AddVector(300 + 70 * i);

    // A level outside the table, such as -1 or 4, plays by row 0, though m_nLevel keeps the number
    // that was given.
    int const row = level > 0 && level < std::ssize(kLevels) ? level : 0;
    auto const& [stepType, exceptSides, runSpeeds] = kLevels[row];
    m_cStepTime.DelVector();
    for (double seconds : std::span(kStepTimes).subspan(row, kStepsOfLevel)) m_cStepTime.AddVector(seconds);
    m_cStepTime.SetStepType(stepType);
    // Boards with PUZZLETYPE_FIXED except all sides at every level, whatever the row says.
    m_nExceptDirect = HasRule(PUZZLETYPE_FIXED) ? +PUZZLEEXCEPT_ALL : exceptSides;
    SetSpeeds(*this, HasRule(PUZZLETYPE_RUNS) ? runSpeeds : kGroupSpeeds);
}

void CPuzzleProcess::CreateNoBlock(int count) {
    m_cRandomNoBlock.CreateRandom(count, TotalLineCol(), 0);
    m_cRandomNoBlock.SetMulti(kNoBlockWeights);
}

void CPuzzleProcess::Clear() {
    CBaseProcess::Clear();
    m_nCombo = m_nScore = m_nMoveCount = 0;
    m_cScoreTime.DelTime();
    m_cStepTime.ClearStepTime();
    ClearMoves();
}

/// Forgets all that is under way on the board.
void CPuzzleProcess::ClearMoves() {
    m_nCheckTotal = 0;
    m_tTouchLineCol = kNoCell;
    m_cRandomType.ClearExcept();
    m_cRandomNoBlock.ClearExcept();
    for (Places* places : {&m_cvJudge, &m_cvClear, &m_cvSpare}) places->DelVector();
    for (Events* events : {&m_cvShift, &m_cvEvent, &m_cvEventClear}) events->DelVector();
    // The event cells' ids survive only with PUZZLETYPE_KEEPEVENT set and PUZZLETYPE_CLEAREVENT
    // not set; with both, they go.
    if (!HasRule(PUZZLETYPE_KEEPEVENT) || HasRule(PUZZLETYPE_CLEAREVENT)) m_cvEventType.DelVector();
}

void CPuzzleProcess::SetShiftDirect(int side) {
    m_nNextShiftDirect = side;
    // Taken at once if no shifts wait. Otherwise ClearStage takes it when the list is empty again,
    // so a slide under way keeps its side.
    if (m_cvShift.IsEmpty()) TakeShiftDirect();
}

/// Only a side can be slid to; with anything else the board would never come to rest.
void CPuzzleProcess::TakeShiftDirect() {
    if (cascade::IsSide(m_nNextShiftDirect)) m_nShiftDirect = m_nNextShiftDirect;
}

bool CPuzzleProcess::SetProcessTime(double seconds) {
    bool const endless = seconds == 0;
    // The 0 is replaced by PROCESSTIME_ENDLESS before it reaches the process.
    SetProcess(endless ? PROCESSTIME_ENDLESS : seconds);
    m_nPlayMode = endless ? PUZZLEMODE_SCORE : PUZZLEMODE_TIME;
    return endless;
}

CPuzzle* CPuzzleProcess::CellAt(tagLineCol cell) {
    // Stays null when the place is off the board, which KindAt and GetPuzzleArea rely on.
    CPuzzle* found = nullptr;
    GetTTypePtr(cell.line, cell.col, &found);
    return found;
}

int CPuzzleProcess::KindAt(tagLineCol cell) {
    CPuzzle const* const found = CellAt(cell);
    return found ? found->Type() : -1;
}

// Goes through all cols of a line before the next line. The pointer is written at each cell
// visited, so after a false answer it may point to a cell that doesn't match; go by the answer
// alone.
template <class Matches>
bool CPuzzleProcess::FindCell(CPuzzle** cell, Matches matches) {
    for (int line = 0; line < GetLine(); ++line) {
        for (int col = 0; col < GetCol(); ++col) {
            *cell = &GetTType(line, col);
            if (matches(**cell)) return true;
        }
    }
    return false;
}

bool CPuzzleProcess::FindPuzzle(int kind, int number, CPuzzle** cell, bool any) {
    return FindCell(cell, [&](CPuzzle const& candidate) {
        // The count falls only at cells that pass the tests before it, so 0 finds the first match
        // and 2 the third.
        return candidate.Type() == kind && (any || candidate.Event() == 0) && number-- <= 0;
    });
}

bool CPuzzleProcess::FindPuzzle(int kind, int event, int id, CPuzzle** cell) {
    return FindCell(cell, [&](CPuzzle const& candidate) {
        return candidate.Type() == kind && candidate.Event() == event && candidate.GetID() == id;
    });
}

CFRect CPuzzleProcess::GetPuzzleArea(int line, int col, CPuzzle** cell) {
    CPuzzle* const found = CellAt({line, col});
    if (!found) return {};
    // Written only for a place on the board, so a caller's pointer keeps its value otherwise.
    if (cell) *cell = found;
    return found->GetMoveArea(m_cpStart, m_cpSize);
}

CFRect CPuzzleProcess::GetPuzzleArea(int index, CPuzzle** cell) {
    // Without lines the index isn't split into a place at all, and the area is empty.
    return GetLine() > 0 ? GetPuzzleArea(GetLine(index), GetCol(index), cell) : CFRect();
}
