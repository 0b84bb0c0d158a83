// How a move is made by touch, and how the board then goes by itself.
#include <algorithm>

#include "Games/Puzzle/PuzzleProcess.h"
#include "Library/Base/Files/ErrorLog.h"

namespace {

// Turns touches into entries of the judge list and drives the board through its stages until it
// rests. The touch handlers convert a point to cells, then judge a group or try an exchange;
// clearing is left to the stages. While the play runs or runs out, an update moves the cells first
// and then performs at most one stage, chosen by which list is filled. m_bStep covers the gap
// after a slide, when both lists may be empty but Settle is still due. StepPuzzle and
// StepEventPuzzle go through similar stages without waiting for cells, and AutoNext makes a move
// from the stored hint.
tagLineCol ToCell(CFPoint inCells) { return {static_cast<int>(inCells.x), static_cast<int>(inCells.y)}; }

}  // namespace

/// From design units to cells. False outside the board, and while nothing is played.
bool CPuzzleProcess::ToCells(CFPoint& point) const {
    // The base's IsPlay is named outright, because the override is also true while the board is
    // busy, and a board that runs on after the end must take no touch. On false the point is
    // unchanged.
    if (!CBaseProcess::IsPlay() || !GetObjectViewArea().PtInRect(point)) return false;
    point -= m_cpStart;
    // A pitch of 0 is skipped, as it can't be divided by.
    if (m_cpSize.x != 0) point.x /= m_cpSize.x;
    if (m_cpSize.y != 0) point.y /= m_cpSize.y;
    return true;
}

bool CPuzzleProcess::JudgeGroup(tagLineCol cell, int minimum) {
    // Start notes the size of the list, so the answer counts this group alone, even if earlier
    // places still wait there.
    FindCheckTypePuzzleStart(&m_cvJudge);
    FindCheckTypePuzzleSameIng(cell.line, cell.col, &m_cvJudge, minimum);
    return FindCheckTypePuzzleEnd(&m_cvJudge) > 0;
}

int CPuzzleProcess::TouchDown(CFPoint point, double time, double time2) {
    // The last touch may have ended outside the board, where nobody heard of it.
    TouchClear();
    if (!ToCells(point) || (HasRule(PUZZLETYPE_NOMOVE) && IsPuzzle())) return 0;
    if (HasRule(PUZZLETYPE_DRAG)) {
        // The base is given the point in cells, which is why TouchMove can hand DownPoint straight
        // to ToCell.
        CBaseProcess::TouchDown(point, time, time2);
    } else {
        m_tTouchLineCol = ToCell(point);
        JudgeGroup(m_tTouchLineCol, m_nLineColCount);
    }
    return TOUCHEVENT_TAKEN;
}

int CPuzzleProcess::TouchMove(CFPoint point, double time, double time2) {
    if (!ToCells(point) || CBaseProcess::TouchMove(point, time, time2) == 0) return 0;
    tagLineCol const down = ToCell(m_cTouch.DownPoint());
    // Pressed cell (2, 3) and finger in (3, 3) give lines -1 and cols 0.
    int lines = down.line - ToCell(point).line;
    int cols = down.col - ToCell(point).col;
    if (!HasRule(PUZZLETYPE_SAME | PUZZLETYPE_CROSS)) {
        // Only the way that the finger mostly goes.
        int const side = m_cTouch.CurToDownDirectLRTB();
        // Lines count along x, so a horizontal drag keeps lines and drops cols: (-1, -1) becomes
        // (-1, 0).
        if (side & LRTB_HORIZONTAL) cols = 0;
        if (side & LRTB_VERTICAL) lines = 0;
    }
    int const swapped = SwapPuzzleDirect(down.line, down.col, lines, cols, &m_cvJudge, &m_cvEvent, m_nLineColCount);
    // The touch stays open here, so a later point of the same drag can still make the exchange.
    // Any other answer ends it.
    if (swapped == PUZZLESWAP_NONE) return TOUCHRESULT_MOVE;
    TouchClear();
    if (HasRule(PUZZLETYPE_SAME) && swapped == PUZZLESWAP_REFUSED) JudgeGroup(down, m_nLineColCount);
    return TOUCHRESULT_MOVE;
}

int CPuzzleProcess::TouchUp(CFPoint point, double time, double time2) {
    if (!ToCells(point) || CBaseProcess::TouchUp(point, time, time2) == 0) return 0;
    if (HasRule(PUZZLETYPE_SAME)) {
        // With PUZZLETYPE_DIFFCORRECT a group one cell smaller is enough: 2 where the rule's
        // minimum is 3.
        JudgeGroup(ToCell(point), m_nLineColCount - (HasRule(PUZZLETYPE_DIFFCORRECT) ? 1 : 0));
    }
    TouchClear();
    return TOUCHRESULT_UP;
}

void CPuzzleProcess::PlayStart() {
    // Clear puts back the score but not this count, so a new play has to do it.
    m_nScoreBonus = 0;
    StartPuzzle();
}

int CPuzzleProcess::Update_Start(double dt, double scaledDt) {
    int const result = CBaseProcess::Update_Start(dt, scaledDt);
    if (result == UPDATE_DELAY) StepCells(dt);
    return result;
}

int CPuzzleProcess::Update_Ing(double dt, double scaledDt) {
    if (CBaseProcess::Update_Ing(dt, scaledDt) == 0) return 0;
    // Must come before IsPuzzle, which reads the m_bMove that is set here.
    bool const waited = StepCells(dt);
    if (IsPuzzle()) StepBoard(dt, waited);
    return UPDATE_ING;
}

int CPuzzleProcess::Update_Remain(double dt, double) {
    bool const waited = StepCells(dt);
    // Each time the board rests, event cells that are left are fired into the judge list and the
    // stages begin again. The play ends when none fires.
    if (!IsPuzzle() && !UpdateEvent(&m_cvJudge, &m_cvEvent, m_bEvent)) return UPDATE_END;
    StepBoard(dt, waited);
    return UPDATE_REMAIN_WAIT;
}

/// Answers whether a cell has waited out its delay.
bool CPuzzleProcess::StepCells(double dt) {
    m_bMove = false;
    bool waited = false;
    ForEachCell([&](CPuzzle& cell, tagLineCol) {
        int const result = cell.Update(dt, m_dMoveTime, m_fMoveVelocity, m_cpStart, m_cpSize);
        if (cell.IsMove()) {
            m_bMove = true;
        } else if (result == PARTUPDATE_DELAY_END) {
            waited = true;
        }
    });
    return waited;
}

void CPuzzleProcess::StepBoard(double dt, bool waited) {
    // One cell whose delay has run out is enough to go on, even while others still move.
    if (waited || !m_bMove) StepPuzzleProcess();
    UpdateScore(dt);
}

void CPuzzleProcess::StepPuzzleProcess() {
    // A new move is cleared before anything slides, or its cells would no longer be where they were judged.
    if (!m_cvJudge.IsEmpty()) {
        ClearStage();
    } else if (!m_cvShift.IsEmpty()) {
        ShiftStage();
    } else if (m_bStep) {
        Settle();
    }
}

void CPuzzleProcess::ClearStage() {
    // Shifts that still wait were gathered for the present side, so a new side is taken only when
    // there are none.
    if (m_cvShift.IsEmpty()) TakeShiftDirect();
    ClearPuzzleEvent(m_nShiftDirect, &m_cvJudge, &m_cvShift, &m_cvEvent);
    if (!HasRule(PUZZLETYPE_RUNS)) {
        m_tNextLineCol = kNoCell;
    } else if (IsAutoPlay()) {
        m_tNextLineCol = kNoCell;
        IsMovePuzzle_NoMove(m_nShiftDirect, &m_tNextLineCol, m_nLineColCount);
    }
}

void CPuzzleProcess::ShiftStage() {
    ShiftPuzzle(m_nShiftDirect, &m_cvShift);
    // Keeps IsPuzzle true, so that Settle is reached even if this slide makes nothing new.
    m_bStep = true;
    if (HasRule(PUZZLETYPE_RUNS)) {
        CTVector<int> counts;
        FillPuzzle(m_nShiftDirect, m_nExceptDirect, &m_cvShift, &counts, m_nLineColCount);
        FillTypePuzzleList(m_nShiftDirect, &counts);
        // Raised before judging, which scores at once. The first refill of a move counts as 1, the
        // next as 2 if the first made something.
        ++m_nCombo;
        // Judges only after the new cells have their final kinds; a kind changed later would no
        // longer fit the judge list.
        CheckPuzzleLC(m_nShiftDirect, &m_cvShift, &m_cvJudge, m_nLineColCount);
    } else if (HasRule(PUZZLETYPE_FILL)) {
        FillPuzzle(m_nShiftDirect, m_nExceptDirect, &m_cvShift, nullptr, m_nLineColCount);
    } else {
        ShiftPuzzleSame(m_nShiftDirect);
    }
    // The branches without runs leave the list filled, and the next stage would slide the same
    // cells again.
    m_cvShift.DelVector();
    ClearPuzzleNonBlock(m_nShiftDirect, 1, &m_cvJudge, &m_cvEventClear);
    if (m_cvJudge.IsEmpty()) m_nCombo = 0;
}

/// The board has come to rest.
void CPuzzleProcess::Settle() {
    m_cvEvent.DelVector();
    m_nCombo = 0;
    m_tNextLineCol = kNoCell;
    // The search also writes the hint that AutoNext plays from.
    if (!IsMovePuzzle(m_nShiftDirect, &m_tNextLineCol, m_nLineColCount)) {
        ErrorLog::Write_Error(ErrorLog::kGeneralFile, "false == IsMovePuzzle %d:%d", m_cvJudge.TotalVector(),
                              m_cvShift.TotalVector());
        ReplacePuzzle();
    }
    m_bStep = false;
}

void CPuzzleProcess::StepPuzzle() {
    if (!m_cvJudge.IsEmpty()) {
        TakeShiftDirect();
        ClearPuzzle(m_nShiftDirect, &m_cvJudge, &m_cvShift, &m_cvClear, &m_cvEvent);
        // ClearPuzzle only reads the list, so it is emptied here before the refilled board is
        // judged into it.
        m_cvJudge.DelVector();
        ShiftPuzzle(m_nShiftDirect, &m_cvShift);
        FillPuzzle(m_nShiftDirect, m_nExceptDirect, &m_cvShift, nullptr, m_nLineColCount);
        CheckPuzzleLC(m_nShiftDirect, &m_cvShift, &m_cvJudge, m_nLineColCount);
        m_cvJudge.SetFindVector(&m_cvClear);
        m_cvClear.DelVector();
    }
    if (m_cvJudge.IsEmpty()) Settle();
}

void CPuzzleProcess::StepEventPuzzle() {
    // Tested before the judge list, the reverse of StepPuzzleProcess: the slide was already done
    // in the clearing call, so its holes are filled first.
    if (!m_cvShift.IsEmpty()) {
        FillPuzzle(m_nShiftDirect, m_nExceptDirect, &m_cvShift, nullptr, m_nLineColCount);
        FillTypePuzzle(m_nShiftDirect, &m_cvShift);
        CheckPuzzleLC(m_nShiftDirect, &m_cvShift, &m_cvJudge, m_nLineColCount);
    } else if (!m_cvJudge.IsEmpty()) {
        TakeShiftDirect();
        ClearPuzzleEvent(m_nShiftDirect, &m_cvJudge, &m_cvShift, &m_cvEvent);
        ShiftPuzzle(m_nShiftDirect, &m_cvShift);
    } else {
        Settle();
    }
}

void CPuzzleProcess::AutoNext() {
    if (!HasRule(PUZZLETYPE_RUNS)) return;
    int const side = DirectPuzzlLineCol(&m_tNextLineCol, m_nLineColCount);
    if (side == 0) {
        ErrorLog::Write_Error(ErrorLog::kGeneralFile, "StepAuto None %d = %d", m_nMoveCount, m_nAutoNext);
        // The old hint leads to no exchange. A new one is sought for the next call, and this call
        // makes no move.
        IsMovePuzzle_NoMove(m_nShiftDirect, &m_tNextLineCol, m_nLineColCount);
        return;
    }
    int const swapped = SwapPuzzleSide(side, m_tNextLineCol.GetByte(0), m_tNextLineCol.GetByte(1), &m_cvJudge,
                                       &m_cvEvent, m_nLineColCount);
    // SwapPuzzleDirect counts its own moves; an exchange by side is counted here.
    if (swapped == PUZZLESWAP_DONE) ++m_nMoveCount;
}
