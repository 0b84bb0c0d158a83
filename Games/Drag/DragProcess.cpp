/*
 * Turns finger paths into cleared pieces, and cleared pieces into shots. The touch methods gather
 * cells in m_cvPath; a release moves a valid path to m_cvClear for the board, or leaves a hint in
 * m_cvPath. The board reports back through the ClearLineCol overrides, which count the score and
 * earn shots for the strip, and the strip's messages arrive in BaseMessage, which counts what
 * escaped or was destroyed. CreateDrag has to succeed before a game can start.
 */
#include "Games/Drag/DragProcess.h"

#include <algorithm>

void CDragProcess::InitDragProcess() {
    m_nMode = m_nLevel = 0;
    m_nMinimum = 3;
    m_nScore = m_nMissLimit = m_nMiss = m_nSearchBase = 0;
}

bool CDragProcess::CreateDrag(int mode, int level, int types, CFPoint origin, CFPoint size, CFPoint gap, int lines,
                              int cols) {
    m_nMode = mode;
    m_nLevel = level;
    if (lines <= 0 || cols <= 0) return false;  // The board points at the pieces that there are.
    // The pieces need their size before SetPartLineCol hands them to the board.
    m_cPieces.CreateLineCol(lines, cols);
    CreatePartLineCol(types, origin, size, gap, lines, cols, LRTB_BOTTOM);
    SetPartLineCol(&m_cPieces);
    // Without this the strip's messages would not reach BaseMessage, and misses would go
    // uncounted.
    m_cStrip.SetBase(this);
    m_cDestroyed.CreateArray(types, 0);
    m_cEscaped.CreateArray(types, 0);
    StartDrag();
    return true;
}

// Empties the lists of the last game before the new deal, so that no old cell is cleared or shown
// on the new board.
void CDragProcess::StartDrag() {
    m_bMove = m_bShift = false;
    m_cvClear.DelVector();
    m_cvShift.DelVector();
    m_cvPath.DelVector();
    ChangeLevel(m_nLevel);
    ChangeDrag();
    SetDelay(0);
    SetProcess(PROCESSTIME_ENDLESS);
    m_cStrip.Clear();
    m_cStrip.PlayMgr();
    // Follows the deal, so that the strip gets the random table as the new board left it.
    // FillLineCol repeats this at each refill.
    m_cStrip.SetRandom(&m_cRandom, TotalLineCol());
    m_cDestroyed.SetTType(0);
    m_cEscaped.SetTType(0);
}

void CDragProcess::ChangeLevel(int level) {
    constexpr int kFirstMissLimit = 3;

    m_nLevel = level;
    m_cStrip.ChangeLevel(level);
    m_nScore = m_nMiss = 0;
    // Score and misses start over at every level, but the limit is set at level 0 only and is
    // otherwise carried over.
    if (level == 0) m_nMissLimit = kFirstMissLimit;
}

// Groups

void CDragProcess::FindCheckTypeDragStart(Places const* list) {
    // Remembers how long the list already is, so that End can count just the new cells: 4 cells
    // before and 7 after give 3. The check words are cleared here and not in Ing, so that several
    // Ing calls form one search.
    if (list) m_nSearchBase = list->TotalVector();
    m_cPieces.ClearCheck();
}

bool CDragProcess::FindCheckTypeDragSameIng(int line, int col, Places* list, int minimum) {
    if (!list) return m_cPieces.FindCrossSameTTypeLineColCnt(minimum, line, col, 1) > 0;
    return m_cPieces.FindCrossSameTTypeLineCol(list, minimum, line, col, 1) > 0;
}

int CDragProcess::FindCheckTypeDragEnd(Places const* list) {
    // Resets the base too, so that it doesn't leak into a later search that has no list.
    int const base = std::exchange(m_nSearchBase, 0);
    return list ? list->TotalVector() - base : 0;
}

// Tries the cells as starting points one after another and stops at the first group that is large
// enough. No list is passed, so nothing is collected.
bool CDragProcess::IsMoveDrag(int side, int minimum) {
    if (!cascade::IsSide(side)) return false;
    FindCheckTypeDragStart(nullptr);
    bool found = false;
    for (int i = 0; i < TotalLineCol() && !found; ++i) {
        found = FindCheckTypeDragSameIng(GetLine(i), GetCol(i), nullptr, minimum);
    }
    FindCheckTypeDragEnd(nullptr);
    return found;
}

// What the board reports

void CDragProcess::ClearLineCol(int, int, int, tagType word) { m_nScore += word.Type() != 0; }

// A group earns two shots fewer than it has pieces: 3 pieces give 1 shot, 5 give 3, and 2 or fewer
// give none.
void CDragProcess::ClearLineCol(int count, tagType word) {
    if (word.Type() == 0) return;
    for (int shots = count - 2; shots > 0; --shots) m_cStrip.AddMMotionType(word);
}

// Deals a new board when no group of the minimum size is left, as the player would have no move.
void CDragProcess::JudgePartProcess() {
    if (!IsMoveDrag(m_nShiftDirect, m_nMinimum)) ChangeDrag();
}

// Drawing a path

/// Also keeps its cell. Null outside the board.
CPart* CDragProcess::PieceUnder(CFPoint point) {
    // Outside the board m_tTouchLineCol keeps the last cell, from which TouchUp can still search.
    if (!GetObjectViewArea().PtInRect(point)) return nullptr;
    m_tTouchLineCol = CellUnder(point);
    CPart** piece = nullptr;
    return GetTTypePtr(m_tTouchLineCol.line, m_tTouchLineCol.col, &piece) ? *piece : nullptr;
}

/// Extends the path by the cell under the finger, or takes its last cell back when the finger has gone back.
void CDragProcess::FollowFinger(CFPoint point) {
    // Has to come first, as it sets the m_tTouchLineCol that the rest compares with the path.
    CPart const* const piece = PieceUnder(point);
    tagLineCol last;
    if (!piece || !m_cvPath.GetEndVector(last)) return;
    int const place = m_cvPath.FindBeginVector(m_tTouchLineCol);
    if (place < 0) {
        // A new cell must touch the last one, diagonally at most, and hold an equal piece. A
        // finger that skips a cell therefore adds nothing until it returns next to the end of the
        // path.
        if (last.IsLineCol(m_tTouchLineCol, 1, 1) && *GetTType(last.line, last.col) == *piece) {
            m_cvPath.AddVector(m_tTouchLineCol);
        }
    } else if (place == m_cvPath.TotalVector() - 2) {
        // With the path A, B, C, going back to B finds place 1 = 3 - 2 and drops C. Resting on C
        // (2) or crossing A (0) changes nothing, so a path can't close into a loop.
        m_cvPath.pop_back();
    }
}

int CDragProcess::TouchDown(CFPoint point, double time, double time2) {
    // Done before the test, so that a touch beside the board also takes away a hint.
    m_cvPath.DelVector();
    if (!PieceUnder(point)) return 0;
    m_cvPath.AddVector(m_tTouchLineCol);
    return CBaseProcess::TouchDown(point, time, time2);
}

int CDragProcess::TouchMove(CFPoint point, double time, double time2) {
    FollowFinger(point);
    return CBaseProcess::TouchMove(point, time, time2);
}

int CDragProcess::TouchUp(CFPoint point, double time, double time2) {
    if (CBaseProcess::TouchUp(point, time, time2) == 0) return 0;
    // The finger may have moved on since the last move event, so the point of release counts as
    // well.
    FollowFinger(point);
    if (m_cvPath.TotalVector() >= m_nMinimum && IsPathIntact()) m_cvClear = m_cvPath;
    m_cvPath.DelVector();
    // The path was refused, so the group around the last cell is searched for and put into the
    // emptied m_cvPath as a hint. While it stays there, IsDrag is true.
    if (m_cvClear.IsEmpty()) {
        FindCheckTypeDragStart(&m_cvPath);
        FindCheckTypeDragSameIng(m_tTouchLineCol.line, m_tTouchLineCol.col, &m_cvPath, m_nMinimum);
        FindCheckTypeDragEnd(&m_cvPath);
    }
    TouchClear();
    return 0;
}

/// Whether it still is of one type: pieces may have fallen since it was drawn.
bool CDragProcess::IsPathIntact() const {
    // front() needs a path that isn't empty; TouchUp makes sure of that by testing the length
    // first.
    auto const typeAt = [this](tagLineCol cell) { return GetTType(cell.line, cell.col)->Type(); };
    int const type = typeAt(m_cvPath.front());
    return type != 0 && std::ranges::all_of(m_cvPath, [&](tagLineCol cell) { return typeAt(cell) == type; });
}

// Play

int CDragProcess::Update_Ing(double dt, double scaledDt) {
    if (CBaseProcess::Update_Ing(dt, scaledDt) == 0) return 0;
    int const result = CPartLineCol::Update(dt, false);
    m_cStrip.Update(dt, TimeRate());
    return result;
}

int CDragProcess::Update_Remain(double dt, double) {
    int const result = CPartLineCol::Update(dt, true);
    // What is already on the strip plays to its end, but nothing new appears.
    m_cStrip.Update(dt, CMotionMgr::kNeverAppear);
    return result;
}

void CDragProcess::PlayStop() {
    CTGameProcess::PlayStop();
    m_cvPath.DelVector();  // A path or hint that nobody takes away would keep the strip going.
}

int CDragProcess::BaseMessage(unsigned receiver, unsigned sender, unsigned code, int, tagHyperUInt payload) {
    if (!IsBaseID(receiver) || !m_cStrip.IsBaseID(sender)) return 0;
    CMMotionArea* shape = nullptr;
    // The message carries the member's id. A negative answer means that the strip has no such
    // member, and then `shape` must not be read.
    if (m_cStrip.GetTMotionMgrID(payload.GetInt(0), &shape) < 0) return 0;
    if (code == MOTIONMESSAGE_OUTAREA) {
        ++m_nMiss;
        // Types count from 1 and the array from 0, so type 3 is counted at index 2.
        m_cEscaped.IncreaseTType(shape->Type() - 1, 1);
    } else if (code == MOTIONMESSAGE_REMOVE) {
        m_cDestroyed.IncreaseTType(shape->Type() - 1, 1);
    }
    return 0;
}
