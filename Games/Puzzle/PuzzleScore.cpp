// Points, and the end of a play.
#include "Games/Puzzle/PuzzleProcess.h"

namespace {

/// In a scored play.
constexpr int kPointsOfCell = 5;
// Counted in m_nScoreBonus, which End holds against GetFailLimit. At a limit of 300, 20 scoring
// moves use it up.
constexpr int kFailOfMove = 15;

// The value per cell handed to the line table's lookup as a fallback: 4 cells start from 200.
constexpr int kPointsOfLongCell = 50;
constexpr int kPointsOfOtherEvent = 75;

/// The goal or limit of a level that the tables lack.
constexpr int kEndBeyondTables = 300;

constexpr double kAfterFail = 1;
constexpr double kAfterEnd = 1.2;

}  // namespace

// Goes from kind to skill level and from level to bonus. Kinds count from 1, so kind 3 is entry 2
// of the first table.
int CPuzzleProcess::SkillBonus(int kind) const {
    int level = 0;
    int bonus = 0;
    m_cvSkillType.GetVector(kind - 1, level);
    m_cvSkillLevel.GetID(level, bonus);
    return bonus;
}

// Books the points as a timed entry at the given cell. The total doesn't change here: UpdateScore
// adds the points once the entry's time has run out, and until then GetNumberView_AddScore can
// show them.
void CPuzzleProcess::MakeScore(int line, int col, Places const* cells, int from, int to, int count, int eventCount,
                               int runs, bool firstOfMove) {
    if (count == 0 && eventCount == 0) return;
    tagHyperInt* entry = nullptr;
    m_cScoreTime.AddTime(m_dScoreTime, &entry, true);
    int kind = KindAt(line, col);
    if (!entry || kind < 0) return;

    int bonus = 0;
    unsigned points = 0;  // Its low 16 bits are kept.
    if (m_nPlayMode == PUZZLEMODE_SCORE) {
        if (count > 0) {
            // Later clears in the same move pass false here, so a long chain costs no more than a
            // short one.
            if (firstOfMove) m_nScoreBonus += kFailOfMove;
            bonus = SkillBonus(kind);
            // With 3 cells and a bonus of 2 this is 3 * (2 + 5) = 21.
            points = count * (bonus + kPointsOfCell);
        }
        // Cells hit by events score by their own kind, on top of the matched ones. The last one's
        // kind and bonus are what the entry then shows.
        for (int i = from; eventCount > 0 && cells && i < to && cells->IsUsableArray(i); ++i) {
            kind = KindAt((*cells)[i]);
            if (kind < 0) return;
            bonus = SkillBonus(kind);
            points += bonus + kPointsOfCell;
        }
    } else if (eventCount > 0) {
        int each = count * kPointsOfOtherEvent;
        m_cvScoreEvent.FindBeginVector(runs, each);
        points = eventCount * each;
    } else {
        int value = count * kPointsOfLongCell;
        m_cvScoreLineCol.GetVector(count, bonus, value);
        points = bonus + value;
    }
    // GetNumberView_AddScore reads these bytes back by index, so the order must change in both
    // places. They fill bytes 0 to 5 and leave the last short for the points.
    int const bytes[] = {line, col, bonus, runs, m_nCombo, kind};
    for (int i = 0; int byte : bytes) entry->SetByte(i++, static_cast<unsigned char>(byte));
    // The combo multiplies the whole sum: 21 points at combo 2 become 63.
    entry->SetShort(3, static_cast<short>(points * (m_nCombo + 1)));
}

void CPuzzleProcess::UpdateScore(double dt) {
    CTVector<tagHyperInt> ended;
    m_cScoreTime.Update(dt, &ended, true);
    // The cast undoes the sign of the stored short; without it an entry of 40000 would take 25536
    // off the score.
    for (tagHyperInt const& entry : ended) m_nScore += static_cast<unsigned short>(entry.GetShort(3));
}

// Returns the levels really gained, which the top of the table may cut short. With 6 levels,
// adding 3 to level 4 gives level 5 and returns 1. An unknown kind returns 0.
int CPuzzleProcess::MakeSkillLevel(int kind, int add) {
    int* level = nullptr;
    if (!m_cvSkillType.GetVectorPtr(kind - 1, &level)) return 0;
    int const top = m_cvSkillLevel.TotalVector() - 1;
    int const before = *level;
    *level = std::min(before + add, top);
    return *level - before;
}

int CPuzzleProcess::GetGoal() const {
    int goal = kEndBeyondTables;
    m_cvGoal.GetVector(m_nGoalLevel, goal);
    return goal;
}

// Despite the table's name, End compares this limit with m_nScoreBonus and not with a time.
int CPuzzleProcess::GetFailLimit() const {
    int limit = kEndBeyondTables;
    m_cvTimeGoal.GetVector(m_nTimeGoalLevel, limit);
    return limit;
}

// A second call during the stop is ignored, so the end isn't set up twice. Events other than fail,
// goal and time go straight to the base class.
int CPuzzleProcess::Stop(int event) {
    if (IsState(BASEPROCESS_STOP)) return 0;
    if (event == PUZZLESTOP_FAIL || event == PUZZLESTOP_GOAL || event == PUZZLESTOP_TIME) {
        // Before the play is over the board finishes what it has begun, and after its time also fires what is left.
        if (IsPuzzle() || (event == PUZZLESTOP_TIME && !m_cvEventType.IsEmpty())) SetRemain(true);
        SetEnd(event == PUZZLESTOP_FAIL ? kAfterFail : kAfterEnd);
    }
    return CBaseProcess::Stop(event);
}

int CPuzzleProcess::End(double dt, bool hold, int) {
    if (!IsProcess()) return ENDRESULT_IDLE;
    if (m_nPlayMode == PUZZLEMODE_SCORE && !hold) {
        // The goal is tested first, so a move that reaches both the goal and the limit wins. While
        // hold is set neither is tested, and the base class still gets its turn.
        int const code = m_nScore >= GetGoal()             ? PUZZLESTOP_GOAL
                         : m_nScoreBonus >= GetFailLimit() ? PUZZLESTOP_FAIL
                                                           : 0;
        if (code != 0) {
            Stop(code);
            return ENDRESULT_STOP;
        }
    }
    return CBaseProcess::End(dt, hold, PUZZLESTOP_TIME);
}
