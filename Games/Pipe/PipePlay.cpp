// How pieces are placed and turned, and how a play goes on and ends.
#include "Games/Pipe/PipeProcess.h"

namespace {

constexpr int kShapeScore = 100;
// Used when the list of goals has no entry at m_nGoal.
constexpr int kUsualGoal = 300;

}  // namespace

/// Also keeps its cell. Null outside the board.
CPipe* CPipeProcess::PieceUnder(CFPoint point) {
    // Outside the board m_tTouchLineCol keeps the cell of the touch before, so callers must test
    // for null before they use it.
    if (!GetObjectViewArea().PtInRect(point)) return nullptr;
    m_tTouchLineCol = m_cCells.CellUnder(point);
    CPipe* piece = nullptr;
    GetTTypePtr(m_tTouchLineCol.line, m_tTouchLineCol.col, &piece);
    return piece;
}

// The cell is where the piece came from, which ExchangeWithCarried needs later; a piece of the
// strip has kNoCell. The piece itself stays in its place on the board until it is released over
// another cell.
void CPipeProcess::Lift(CPipe const& piece, tagLineCol cell, CFPoint point, double time, double time2) {
    m_cCarried.SetPipeTouch(&piece, cell.line, cell.col);
    m_cCarried.TouchDown(point, time, time2);
}

int CPipeProcess::TouchDown(CFPoint point, double time, double time2) {
    // The strip is asked only in hole games with dragging. Its piece is carried even though the
    // function then answers 0 for a point outside the board.
    if (IsHole() && IsDrag() && m_cSelector.Touch(point) && IsStripRefilled()) {
        Lift(m_cSelector.m_cSpare, kNoCell, point, time, time2);
    }
    CPipe* const piece = PieceUnder(point);
    if (!piece || piece->IsMove()) return 0;
    if (!piece->TouchDown_DiffIn(point, m_cCells.m_ptOrigin, m_cCells.m_ptSize, m_cCells.m_ptGap, 0, 0)) return 0;

    if (IsHoleUnFixed()) {
        m_cCarried.Clear();
        // Placed pieces can be lifted without the drag rule too, which concerns only those of the
        // strip.
        if (piece->Type() != PIPETYPE_EMPTY) Lift(*piece, m_tTouchLineCol, point, time, time2);
    } else if (IsTouch()) {
        m_cvPath.DelVector();
        // A path can begin only on a target. Its first pipe comes in from the cell below and has
        // no exit yet.
        if (m_cvTarget.FindTypeBeginVector(m_tTouchLineCol) >= 0) {
            m_cvPath.AddVector(m_tTouchLineCol);
            piece->SetPipe(m_tTouchLineCol.LineCol_Bottom(), m_tTouchLineCol, kNoCell);
        }
    }
    return CBaseProcess::TouchDown(point, time, time2);
}

int CPipeProcess::TouchMove(CFPoint point, double time, double time2) {
    if (IsHole()) {
        if (IsStripRefilled()) m_cCarried.TouchMove(point, time, time2);
    } else if (IsTouch()) {
        if (CPipe const* const piece = PieceUnder(point)) {
            if (piece->IsMove()) return 0;
            // A finger that leaves the board ends the path. If it has made a connection the pipes
            // stay and only the list is dropped; otherwise they are taken back.
            ExtendPath(m_tTouchLineCol);
        } else if (Trace()) {
            m_cvPath.DelVector();
        } else {
            ClearTouchLineCol();
        }
    }
    return CBaseProcess::TouchMove(point, time, time2) == 0 ? TOUCHRESULT_MOVE : 0;
}

/// By a neighbour of its last cell. Any other cell ends the path.
void CPipeProcess::ExtendPath(tagLineCol cell) {
    tagLineCol last;
    // Blocked cells, a missing path and a finger still in the same cell change nothing.
    if (IsDisable(cell.line, cell.col) || !m_cvPath.GetEndVector(last) || cell == last) return;
    if (!last.IsLineCol_LRTB(cell)) return ClearTouchLineCol();
    // A path of one cell has no entry at index -1, so the cell below stands in as the way in. With
    // three cells, index 1 is the one before the last.
    tagLineCol previous = last.LineCol_Bottom();
    m_cvPath.GetVector(m_cvPath.TotalVector() - 2, previous);
    // The last cell gets its pipe again now that its exit is known. The new one stays open-ended,
    // except in column 0, where it leads out at the top.
    GetTType(last.line, last.col).SetPipe(previous, last, cell);
    GetTType(cell.line, cell.col).SetPipe(last, cell, cell.col == 0 ? cell.LineCol_Top() : kNoCell);
    m_cvPath.AddVector(cell);
}

void CPipeProcess::ClearTouchLineCol() {
    // The pipes go before the list does, as the list is the only record of them.
    for (tagLineCol cell : m_cvPath) GetTType(cell.line, cell.col).SetEmpty();
    m_cvPath.DelVector();
    ClearCheck();
}

int CPipeProcess::TouchUp(CFPoint point, double time, double time2) {
    if (IsHole()) {
        m_cSelector.Touch(point);
        if (IsStripRefilled()) m_cCarried.TouchUp(point, time, time2);
    } else if (CBaseProcess::TouchUp(point, time, time2) == 0) {
        return 0;
    }
    CPipe* const target = PieceUnder(point);
    // A release counts only over a cell that is not blocked and when the piece accepts the point.
    bool const taken = target && !IsDisable(m_tTouchLineCol.line, m_tTouchLineCol.col) &&
                       target->TouchUp_DiffIn(point, m_cCells.m_ptOrigin, m_cCells.m_ptSize, m_cCells.m_ptGap, 0, 0);
    if (taken && !Release(*target)) target->RotatePipe(m_dTurnTime, m_bTurn);
    // This happens whether or not the piece was placed, so one dropped beside the board is simply
    // no longer carried.
    m_cCarried.Clear();
    TouchClear();
    return taken ? TOUCHRESULT_UP : 0;
}

// Releasing a piece over a cell. These answer whether it was placed; otherwise the one in the cell turns.

bool CPipeProcess::Release(CPipe& target) {
    // With lines nothing is ever placed, so a tap turns the piece.
    if (IsLine()) return false;
    bool const isFree = target.Type() == PIPETYPE_EMPTY;
    if (IsHoleUnFixed()) {
        // Nothing is carried, so this is a tap: without dragging it takes the next piece, and with
        // dragging it turns the one below.
        if (m_cCarried.IsClearType()) return !IsDrag() && (isFree || IsChange()) && PlaceNext(target);
        if (m_cCarried.IsUsable()) return ExchangeWithCarried(target);
        // A strip piece over an occupied cell that may not change counts as placed. That keeps the
        // piece below from turning, and the carried one is dropped.
        return (!isFree && !IsChange()) || PlaceCarried(target);
    }
    if (IsTouch()) {
        if (Trace()) {
            m_cvPath.DelVector();
        } else {
            ClearTouchLineCol();
        }
        return true;
    }
    return isFree && PlaceNext(target);
}

/// The next piece of the strip.
bool CPipeProcess::PlaceNext(CPipe& target) {
    float angle = 0;
    int const type = m_cSelector.GetSelector(angle, true);
    // Without a proper type the cell is left as it was, and the caller turns its piece instead.
    if (type < PIPETYPE_END || type > PIPETYPE_CROSS) return false;
    target.SetPipe(type, angle, nullptr);
    // The turn has to come before the trace, which follows the openings as they stand.
    TurnToFit(m_tTouchLineCol);
    Trace();
    return true;
}

bool CPipeProcess::PlaceCarried(CPipe& target) {
    float unused = 0;
    // Called for its effect on the strip alone; type and angle come from the carried piece.
    m_cSelector.GetSelector(unused, true);
    target.SetPipe(m_cCarried.Type(), m_cCarried.m_fAngle, nullptr);
    TurnToFit(m_tTouchLineCol);
    Trace();
    return true;
}

/// With an empty cell this moves the piece.
bool CPipeProcess::ExchangeWithCarried(CPipe& target) {
    tagLineCol const from = m_cCarried.m_tLineCol;
    CPipe* source = nullptr;
    // A piece released over its own cell is not exchanged, so a tap on it turns it. The source may
    // also have been cleared while it was carried.
    if (m_cCarried.IsLineCol(m_tTouchLineCol) || !GetTTypePtr(from.line, from.col, &source) ||
        source->Type() == PIPETYPE_EMPTY) {
        return false;
    }
    // Kept before the target is overwritten, since the source receives them. From an empty target
    // it becomes empty.
    int const type = target.Type();
    float const angle = target.GetRotate();
    target.SetPipe(source);
    source->SetPipe(type, angle, nullptr);
    // Both cells have new pieces, and the second is fitted with the first already turned.
    TurnToFit(m_tTouchLineCol);
    TurnToFit(from);
    Trace();
    return true;
}

void CPipeProcess::TurnToFit(tagLineCol cell) {
    CPipe& piece = GetTType(cell.line, cell.col);
    if (!IsOptimize() || piece.Type() == PIPETYPE_EMPTY) return;
    piece.SetRotate(JudgePipe(m_nFlow, piece.Type(), piece.GetRotate(), cell.line, cell.col));
}

/// A connection is shown before it is cleared.
bool CPipeProcess::Trace() {
    // True only when cells are connected and the time for showing them has begun.
    PipeLineCol(m_nFlow, &m_cvConnected);
    return !m_cvConnected.IsEmpty() && m_tFlow.Play(0);
}

// Steps

void CPipeProcess::StepCells(double dt) {
    m_bMove = false;
    ForEachCell([&](CPipe& piece, tagLineCol cell) {
        int const result = piece.Update(dt, m_dMoveTime, m_fMoveVelocity, m_cCells.m_ptOrigin, m_cCells.m_ptSize,
                                        m_cCells.m_ptGap, 0, 0);
        // A turned piece can join others only when it has come to rest, so the trace waits for the
        // end of the turn.
        if (result & PARTUPDATE_ROTATE_END) FindChecker(cell.line, cell.col, m_nFlow, &m_cvConnected);
        m_bMove |= piece.IsMove() || piece.IsRotate();
    });
    if (HasBand()) m_cMotion.Update(dt, TimeRate(), &m_cAreas);
}

/// Answers whether the board took a step of its own.
bool CPipeProcess::StepBoard(double dt) {
    // The board waits until no piece moves or turns. While a connection is shown it waits as well,
    // and then traces again, because pieces may have been changed in the meantime.
    if (m_bMove) return false;
    if (m_tFlow.IsProcess()) {
        if (!m_tFlow.IsUpdateToEnd(dt)) return false;
        PipeLineCol(m_nFlow, &m_cvConnected);
    }
    StepPipeProcess(true);
    return true;
}

int CPipeProcess::Update_Ing(double dt, double scaledDt) {
    if (CBaseProcess::Update_Ing(dt, scaledDt) == 0) return 0;
    m_cSelector.Update(dt);
    StepCells(dt);
    return StepBoard(dt) ? +UPDATE_STEP : +UPDATE_ING;
}

int CPipeProcess::Update_Remain(double dt, double) {
    m_cSelector.Update(dt);
    StepCells(dt);
    // After the end of play the steps go on until the board is no longer busy.
    if (!IsPipe()) return UPDATE_END;
    StepBoard(dt);
    return UPDATE_REMAIN_WAIT;
}

bool CPipeProcess::IsEnd() {
    // Games of lines or touch have no end of their own here.
    if (!IsHole() || IsLine()) return false;
    if (m_nMode & PIPEMODE_MISSEND && m_nMiss >= m_nMissLimit) return true;
    // The usual goal stays if the list has none for m_nGoal. At 100 for each shape, 300 is the
    // worth of three.
    int goal = kUsualGoal;
    m_cvGoal.GetVector(m_nGoal, goal);
    return m_nMode & PIPEMODE_SCOREEND && m_nScore >= goal;
}

int CPipeProcess::BaseMessage(unsigned receiver, unsigned sender, unsigned code, int value, tagHyperUInt) {
    // Only messages of the band itself about a shape it still holds count: one that is removed
    // scores, one that leaves the area is a miss.
    if (!IsBaseID(receiver) || !m_cMotion.IsBaseID(sender) || !m_cMotion.IsUsableArray(value)) return 0;
    if (code == MOTIONMESSAGE_REMOVE) m_nScore += kShapeScore;
    if (code == MOTIONMESSAGE_OUTAREA) ++m_nMiss;
    return 0;
}
