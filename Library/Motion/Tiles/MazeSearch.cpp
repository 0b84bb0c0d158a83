// The part of `CTileMgr` that finds ways.

#include <unordered_map>

#include "Library/Base/UniqueID.h"
#include "Library/Motion/Tiles/TileMgr.h"

namespace {

/// The side of a WALKDIR_ code, or 0.
int SideOf(int direct) {
    switch (direct) {
        case WALKDIR_UP: return LRTB_TOP;
        case WALKDIR_LEFT: return LRTB_LEFT;
        case WALKDIR_DOWN: return LRTB_BOTTOM;
        case WALKDIR_RIGHT: return LRTB_RIGHT;
        default: return 0;
    }
}

}  // namespace

// The key is a new id, not the cell, so one cell can have several records, as the right-hand walk
// needs.
tagSquare* CTileMgr::AddSquare(tagLineCol cell, int direct, tagSquare* link) {
    tagSquare* square = nullptr;
    if (m_cvRecord.AddVector(MakeUniqueID(), &square) < 0) return nullptr;
    square->SetLineCol(cell);
    square->m_nDirect = direct;
    square->m_pLink = link;
    return square;
}

/// One step of the way. At its two ends it leads straight on.
void CTileMgr::MarkStep(tagLineCol from, tagLineCol to) {
    // The low half of a check gets the direction of the step into a cell, the high half that of
    // the step out. A cell in the middle gets them from two calls; the entrance has no step in and
    // the exit none out, so each takes its one step for both.
    int const side = from.LineColToEdge(to);
    int const leave = (side & LRTB_ALL) << 16;
    InsertCheck(from.line, from.col, from == m_tEntrance ? leave | side : leave);
    InsertCheck(to.line, to.col, to == m_tExit ? leave | side : side);
}

// The shortest way: ever wider rings of cells around the entrance.

void CTileMgr::FindMaze() {
    ClearWay();
    if (!IsEntrance() || !IsExit() || m_tEntrance == m_tExit) return;

    tagSquare* square = AddSquare(m_tEntrance, 0, nullptr);
    bool found = false;
    for (m_cFrontier.push(square); !found && !m_cFrontier.empty(); m_cFrontier.pop()) {
        square = m_cFrontier.front();
        // WalkMaze returns false at the exit, and || then skips the other sides. `square` stays
        // the cell before the exit, as the pop removes only the queue's pointer.
        found = !WalkMaze(square->LineCol_Left(), square) || !WalkMaze(square->LineCol_Right(), square) ||
                !WalkMaze(square->LineCol_Top(), square) || !WalkMaze(square->LineCol_Bottom(), square);
    }
    m_cFrontier = {};
    // The search marks share the checks with the marks of the way, so they have to go before
    // MarkStep writes.
    ClearCheck();
    if (!found) return;

    // Follows the links back, so cells are added from the one before the exit to the entrance; the
    // exit itself is not among them.
    for (tagLineCol next = m_tExit; square; square = square->m_pLink) {
        MarkStep(*square, next);
        next = *square;
        m_cvWay.AddVector(next);
    }
}

// False means that the exit is reached; walls and visited cells return true too. Marking a cell
// before it is queued keeps it to one record, linked to the cell that reached it first.
bool CTileMgr::WalkMaze(tagLineCol cell, tagSquare* from) {
    if (cell == m_tExit) return false;
    if (!IsType(cell, TILETYPE_WAY) || GetTCheck(cell.line, cell.col) != 0) return true;
    SetCheck(cell.line, cell.col, 1);
    if (tagSquare* const square = AddSquare(cell, 0, from)) m_cFrontier.push(square);
    return true;
}

// The way of a walker who keeps the right hand on the wall.

void CTileMgr::FindRHMaze() {
    if (!IsEntrance() || !IsExit()) return;
    ClearWay();
    SetCheck(m_tEntrance.line, m_tEntrance.col, 1);

    tagLineCol cell = m_tEntrance;
    int direct = WALKDIR_LEFT;
    tagSquare* head = nullptr;
    tagSquare* tail = nullptr;
    // Who hasn't come to the exit after looking all four ways from every tile goes round in circles.
    for (int steps = 4 * TotalLineCol(); cell != m_tExit && steps > 0; --steps) {
        Record(direct, cell, &head, &tail);
        RightHand(direct, cell);
    }
    ClearCheck();
    if (cell != m_tExit) return;

    // Has to run before the marking, or the cells of dead ends would be marked too.
    ShortWay(&head);
    for (; head; head = head->m_pLink) {
        MarkStep(*head, head->m_pLink ? static_cast<tagLineCol>(*head->m_pLink) : m_tExit);
        m_cvWay.AddVector(static_cast<tagLineCol>(*head));
    }
}

bool CTileMgr::IsWalk(tagLineCol cell) const {
    if (cell == m_tExit || cell == m_tEntrance) return true;
    return IsType(cell, TILETYPE_WAY) && IsCheck(cell.line, cell.col, 0);
}

bool CTileMgr::IsWall(int direct, tagLineCol cell) const {
    int const side = SideOf(direct);
    return side != 0 && !IsWalk(cell.LineColFromEdge(side));
}

bool CTileMgr::Move(int direct, tagLineCol& cell) {
    int const side = SideOf(direct);
    if (side == 0 || IsWall(direct, cell)) return false;
    // IsWalk refuses tiles with a check, so the mark moves along with the walker, which can then
    // come back to tiles it has left.
    SetCheck(cell.line, cell.col, 0);
    cell = cell.LineColFromEdge(side);
    SetCheck(cell.line, cell.col, 1);
    return true;
}

// Tries right, then straight on. Facing up with both blocked, it ends facing left and returns
// false without a step; the next call tries up again and then left.
bool CTileMgr::RightHand(int& direct, tagLineCol& cell) {
    direct = Right(direct);
    if (IsWall(direct, cell)) {
        direct = Left(direct);
        if (IsWall(direct, cell)) {
            direct = Left(direct);
            return false;
        }
    }
    return Move(direct, cell);
}

void CTileMgr::Record(int direct, tagLineCol cell, tagSquare** head, tagSquare** tail) {
    tagSquare* const square = AddSquare(cell, direct, nullptr);
    if (!square) return;
    (*tail ? (*tail)->m_pLink : *head) = square;
    *tail = square;
}

// Cuts out the records from *first up to *stop by linking the one before them to *stop. They are
// only unlinked, not deleted.
void CTileMgr::PopRecord(tagSquare** head, tagSquare** first, tagSquare** stop) {
    for (tagSquare* square = *head; square; square = square->m_pLink) {
        if (square->m_pLink != *first) continue;
        square->m_pLink = *stop;
        *first = *stop;
        return;
    }
}

void CTileMgr::ShortWay(tagSquare** head) {
    // Each cell is left as it was after its last visit; what lies between two visits is not needed.
    std::unordered_map<int, tagSquare*> lastVisits;
    // Later visits overwrite earlier ones. For the cells A B C B D, the first B finds the second
    // as its last visit and is linked to D, which leaves A B D.
    for (tagSquare* square = *head; square; square = square->m_pLink) lastVisits[square->GetWord()] = square;
    for (tagSquare* square = *head; square; square = square->m_pLink) {
        tagSquare* const last = lastVisits[square->GetWord()];
        tagSquare* next = square->m_pLink;
        if (last != square) PopRecord(head, &next, &last->m_pLink);
    }
}
