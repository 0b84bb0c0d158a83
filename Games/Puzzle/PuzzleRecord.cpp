// The saved board, and the boards of the test commands.
#include <algorithm>

#include "Games/Puzzle/PuzzleBoards.h"
#include "Games/Puzzle/PuzzleProcess.h"
#include "Library/Base/Texts/ToString.h"
#include "Library/Base/Texts/VParser.h"
#include "Library/Motion/Boards/BoardText.h"

namespace {

// Both the writer and the reader use this key, so changing it keeps records that are already saved
// from matching.
constexpr char kRuleKey[] = "PuzzleType";

/// Chains that go on for longer are cut off.
constexpr int kMostStages = 1000;

}  // namespace

// Appends two lines, the rules first and the board second, and StringToRecord reads them by that
// position. The list isn't emptied here, so pass an empty one.
int CPuzzleProcess::StringFromRecord(RecordLines* lines) {
    if (!lines) return 0;
    std::string board;
    MakePuzzleToString(board);
    lines->AddVector(ToString::Format("%s=%d", kRuleKey, m_nPuzzleType));
    lines->AddVector(board);
    return lines->TotalVector();
}

// Reads a copy into a fresh process, writes it out again and compares the two texts. A third line,
// for instance, is not written back and so makes the record differ. Rule 0 would pass that
// comparison, which is why it is tested separately.
bool CPuzzleProcess::IsIntact(RecordLines const& lines) {
    CPuzzleProcess reader;
    RecordLines read = lines;
    RecordLines written;
    reader.StringToRecord(&read);
    reader.StringFromRecord(&written);
    return written == lines && reader.m_nPuzzleType != 0;  // No board is made without a rule.
}

// The result is the number of lines given, not a sign of success: a board that can't be read
// returns the same count as a good one. A record of one line sets the rules and leaves the grid
// alone.
int CPuzzleProcess::StringToRecord(RecordLines* lines) {
    if (!lines) return 0;
    int const count = lines->TotalVector();
    // The board comes before the rules, so that unreadable text returns while the old board and
    // the old rules still stand together.
    if (count > 1 && !MakePuzzleFromString((*lines)[1])) return count;
    if (count == 0) return count;
    m_nPuzzleType = CVParser::GetInt(CVParser::FindStringTable((*lines)[0], kRuleKey, kKeySeparator));
    TakeMinimum();
    if (HasRule(PUZZLETYPE_NOMOVE)) MakeKinds(std::min(GetPuzzleBlockTotal(), puzzlerules::kPatientKinds));
    return count;
}

void CPuzzleProcess::MakePuzzleToString(std::string& text) { text = boardtext::Write(*this); }

// The text is parsed in full before the grids are replaced, so a failure leaves the present board
// as it was. Moves and the next cell belong to the old grid and are dropped before the new cells
// are set.
bool CPuzzleProcess::MakePuzzleFromString(std::string text) {
    auto const board = boardtext::Read(text);
    if (!board) return false;
    MakeGrids(board->lines, board->cols);
    ClearMoves();
    m_tNextLineCol = kNoCell;
    board->ForEach([this](int line, int col, boardtext::Cell const& cell) {
        tagType const word(static_cast<char>(cell.type), static_cast<char>(cell.event), 0, 0);
        GetTType(line, col).SetPuzzle(word.GetType(), line, col);
    });
    return true;
}

// At most one base name is chosen, in the order of the tests, and then the additions follow in
// table order. LINECOL, SAME and MOVE together give "LineCol+Same+Move"; FIXED is named only if
// neither LINECOL nor SAME holds.
std::string CPuzzleProcess::StringTypePuzzle() const {
    std::string text;
    if (HasRule(PUZZLETYPE_LINECOL)) {
        text = HasRule(PUZZLETYPE_SAME) ? "LineCol+Same" : "LineCol";
    } else if (HasRule(PUZZLETYPE_SAME)) {
        text = "Same";
    } else if (HasRule(PUZZLETYPE_FIXED)) {
        text = "Fixed";
    }
    static constexpr std::pair<int, char const*> kAdditions[] = {
        {PUZZLETYPE_DIFFCORRECT, "+DiffCorrect"},
        {PUZZLETYPE_CROSS, "+Cross"},
        {PUZZLETYPE_MOVE, "+Move"},
        {PUZZLETYPE_FILL, "+Fill"},
        {PUZZLETYPE_NOMOVE, "+Nomove"},
        {PUZZLETYPE_EVENT, "+Event"},
    };
    for (auto const& [rule, name] : kAdditions) {
        if (HasRule(rule)) text += name;
    }
    return text;
}

void CPuzzleProcess::TestPuzzle(int test, int event) {
    m_nTestType = test;
    m_nPlayMode = PUZZLEMODE_TEST;
    switch (test) {
        case PUZZLETEST_NONE:
            SetUsualSpeeds();
            StopAuto();
            break;
        case PUZZLETEST_NEW: StartPuzzle(); break;
        case PUZZLETEST_STEP: StepPuzzle(); break;
        case PUZZLETEST_EVENTSTEP: StepEventPuzzle(); break;
        case PUZZLETEST_STEPS:
            // Each step may make new matches from the refilled cells, so the loop ends at an empty
            // judge or at the cap, whichever comes first.
            for (int i = 0; i < kMostStages && !m_cvJudge.IsEmpty(); ++i) StepPuzzle();
            break;
        case PUZZLETEST_AUTO: PlayAuto(1, 0, event); break;
        default:
            // The test number becomes a side bit, so test 2 would give side 4. The range check
            // relies on the side tests being numbered in one run from LEFT to BOTTOM.
            if (test >= PUZZLETEST_LEFT && test <= PUZZLETEST_BOTTOM) PlayFirstSwap(1 << test);
    }
}

void CPuzzleProcess::ToggleAuto() {
    if (IsTestType(PUZZLETEST_AUTO)) {
        TestPuzzle(PUZZLETEST_NONE, -1);
    } else {
        // The mode is read before the call is made, because TestPuzzle overwrites it with
        // PUZZLEMODE_TEST.
        TestPuzzle(PUZZLETEST_AUTO, m_nPlayMode == PUZZLEMODE_SCORE ? 10 : 9);
    }
}

/// Exchanges the first cell that makes something with its neighbour on that side, and plays that out.
void CPuzzleProcess::PlayFirstSwap(int side) {
    Places judge;
    cascade::Shifts shifts;
    // The visit doesn't break off at a hit; a filled judge just turns the remaining cells into
    // no-ops. CellAt leaves out neighbours beyond the edge.
    ForEachCell([&](CPuzzle const&, tagLineCol at) {
        tagLineCol const to = at.LineColFromEdge(side);
        if (judge.IsEmpty() && CellAt(to)) SwapPuzzleLineCol(at, to, &judge, m_nLineColCount);
    });
    for (int i = 0; i < kMostStages && !judge.IsEmpty(); ++i) {
        ClearPuzzle(side, &judge, &shifts, nullptr, nullptr);
        // ClearPuzzle still needs the judged places, so they are dropped only after it. They must
        // be gone before CheckPuzzle, or the loop would go on with old matches.
        judge.DelVector();
        ShiftPuzzle(side, &shifts);
        FillPuzzle(side, m_nExceptDirect, &shifts, nullptr, m_nLineColCount);
        CheckPuzzle(side, &shifts, &judge, 3);
    }
}
