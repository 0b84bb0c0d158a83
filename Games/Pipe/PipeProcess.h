#pragma once

#include <string>

#include "Games/Pipe/PipeMotionMgr.h"
#include "Games/Pipe/PipeSelector.h"
#include "Games/Pipe/PipeTouch.h"
#include "Library/Base/Play/GameProcess.h"
#include "Library/Motion/Boards/Cascade.h"

class CObjectViewMgrs;

/// How the pipe game is played: by lines, holes or touch, and the rules that go with it.
enum PIPEMODE : int {
    PIPEMODE_LINE = 1,           ///< The board is full. Pieces are turned until one edge is joined to the other.
    PIPEMODE_HOLE = 2,           ///< The board is empty. Pieces from the strip join the targets to the other edge.
    PIPEMODE_TOUCH = 4,          ///< The same with pipes that the finger draws.
    PIPEMODE_FILL = 8,           ///< Holes: some cells are filled from the start, and again after each clearing.
    PIPEMODE_OPTIMIZE = 0x10,    ///< Placed pieces are turned to fit.
    PIPEMODE_DRAG = 0x20,        ///< Pieces are dragged to their cells. Otherwise a tap takes the next one.
    PIPEMODE_CHANGE = 0x40,      ///< New pieces may replace placed ones.
    PIPEMODE_CHECKFRONT = 0x80,  ///< The targets are at the top and the flow at the bottom, not the other way round.
    PIPEMODE_MISSEND = 0x200,    ///< Holes: the play ends at the miss limit.
    PIPEMODE_SCOREEND = 0x400,   ///< Holes: it ends at the score goal.
};

/// The pipe game. A way of joined pieces from a target to the flow's edge, or with lines from one flow edge to the
/// other, is cleared. While the pieces rest, the board goes on by itself:
///
///     connected -> (shown for a second) -> clear -> with lines: fall, refill, trace anew -> ...
///
/// A cell's check word has a bit for each target whose pipes reach it; a disabled cell is blocked. `flow` are the LRTB
/// sides from which the flow comes.
class CPipeProcess : public CTDLineCol<CPipe>, public CTGameProcess<CBaseProcess> {
public:
    using Places = CTVector<tagLineCol>;

    CPipeProcess() { InitPipeProcess(); }

    // Set-up and levels (PipeDeal.cpp)

    void InitPipeProcess();
    void FreePipeProcess() {}
    /// Makes board and strip, and deals them. `mode` has PIPEMODE_ bits.
    bool CreatePipe(int mode, int level, CFPoint origin, CFPoint size, CFPoint gap, int lines, int cols);
    /// Begins a game.
    void StartPipe();
    void ChangeLevel(int level);
    /// Deals the board anew.
    void ChangePipe();
    int MakePipeType() { return m_cRandom.GetRandom(false) + 1; }
    /// Sees to it that each line has an area above the board that counts the targets reached there.
    void MakeFindAreaArray();
    /// Blocks cells, so that a target can still be joined to the flow.
    void MakeDisable();
    /// After a clearing: lists what is to be filled again, or blocks other cells.
    void MakeFillPipe();
    void MakeFillPipe(int line, int col);
    void AddFindLineCol(int type, int offset, int sides, int line, int col);
    void DelFindLineCol() { m_cvTarget.DelVector(); }

    bool IsLine() const { return m_nMode & PIPEMODE_LINE; }
    bool IsHole() const { return m_nMode & PIPEMODE_HOLE; }
    bool IsTouch() const { return m_nMode & PIPEMODE_TOUCH; }
    bool IsFill() const { return m_nMode & PIPEMODE_FILL; }
    bool IsOptimize() const { return m_nMode & PIPEMODE_OPTIMIZE; }
    bool IsDrag() const { return m_nMode & PIPEMODE_DRAG; }
    bool IsChange() const { return m_nMode & PIPEMODE_CHANGE; }
    bool IsCheckFront() const { return m_nMode & PIPEMODE_CHECKFRONT; }
    /// Holes, with a strip that is refilled.
    bool IsHoleUnFixed() const { return IsHole() && IsStripRefilled(); }

    // Flow, clearing and refilling (PipeFlow.cpp)

    bool IsChecker(int& openSides, int line, int col, int entry) override;
    using CTDLineCol::IsChecker;
    /// Lists the cells of all connections, those that two of them share twice. `out` is optional.
    void PipeLineCol(int flow, Places* out);
    /// The same when the piece in that cell has been turned.
    void FindChecker(int line, int col, int flow, Places* out);
    /// Clears the cells, and empties their list.
    void ClearPipeEvent(int side, Places* cells, cascade::Shifts* shifts);
    void ClearLineCol(int side, int line, int col, tagType word);
    void ClearLineCol(int count, tagType word);
    void ShiftPipe(int side, cascade::Shifts* shifts);
    bool FillPipe(int side, cascade::Shifts* shifts);
    /// Fills the listed cells that are empty.
    bool FillPipe(Places* cells);
    void StepPipeProcess(bool);
    /// Deals a new board when this one has no way across.
    void JudgePipeProcess();
    /// Whether each line or row that the flow has to pass has a tee, a cross or two corners.
    bool IsMovePipe(int flow) const;
    /// The board is busy.
    bool IsPipe() const;
    bool IsMove() const { return m_bMove || m_bShift; }

    // Turning placed pieces to fit (PipeTurning.cpp)

    /// What a cell offers to its neighbours: its open sides, `CPipe::kAnyPipe`, or outside the board 0.
    int CheckerPipe(int line, int col) const;
    /// The angle at which such a piece fits best there.
    float JudgePipe(int flow, int type, float angle, int line, int col);
    /// The same for a piece that must open on one of the `required` sides, if there are any. Leaves it turned anyhow.
    float OptimumPipe(int flow, CPipe* piece, int required, int line, int col);

    // Play (PipePlay.cpp)

    using CBaseProcess::TouchDown;
    using CBaseProcess::TouchMove;
    using CBaseProcess::TouchUp;
    int TouchDown(CFPoint point, double time, double time2) override;
    int TouchMove(CFPoint point, double time, double time2) override;
    int TouchUp(CFPoint point, double time, double time2) override;
    /// Takes the drawn path back.
    void ClearTouchLineCol();

    int Update_Ing(double dt, double scaledDt) override;
    int Update_Remain(double dt, double scaledDt) override;
    void PlayStart() override { StartPipe(); }
    void PlayEnd() override { m_cCarried.Clear(); }
    bool IsPlay() const override { return CBaseProcess::IsPlay() || IsPipe(); }
    bool IsStop() override { return IsPipe(); }
    bool IsEnd() override;
    void UpdateScore(double) {}
    int BaseMessage(unsigned receiver, unsigned sender, unsigned code, int value, tagHyperUInt payload) override;

    // Views and the board as text (PipeViews.cpp). `grid` gets the opening grid, unless it is null.

    int MakeObjectViewMgrs(CObjectViewMgrs* groups, bool clear) override;
    int GetObjectViewTotal() const { return TotalLineCol(); }
    /// The flip word gets the check word, and the spare byte whether the cell is blocked.
    CFRect GetObjectView_Pipe(int line, int col, tagObjectView* view, CTDLineCol<int>* grid);
    CFRect GetObjectView_Pipe(int index, tagObjectView* view, CTDLineCol<int>* grid);
    /// The same for the second grid, in another place.
    CFRect GetObjectView_Pipe_Prev(int line, int col, tagObjectView* view, CTDLineCol<int>* grid, CFPoint origin,
                                   CFPoint size, CFPoint gap);
    CFRect GetObjectView_Pipe_Prev(int index, tagObjectView* view, CTDLineCol<int>* grid, CFPoint origin, CFPoint size,
                                   CFPoint gap);
    CFRect GetObjectViewArea() const { return m_cCells.BoardArea(GetLine(), GetCol()); }
    /// Also of a cell beside the board.
    CFRect GetArea_Pipe(int line, int col) const { return m_cCells.CellArea(line, col); }
    /// The cell from which the carried piece was lifted, or an empty rectangle.
    CFRect GetArea_Touch() const;
    void MakePipeToString(std::string& text) const;
    /// The pieces stand at angle 0. A text without cells, or with too many, changes nothing.
    void MakePipeFromString(std::string const& text);

    tagCells m_cCells;
    // Seconds.
    double m_dFillDelay;
    double m_dClearDelay;  ///< For which a cleared or refilled cell holds still.
    double m_dMoveTime;
    double m_dTurnTime;
    float m_fMoveVelocity;  ///< Design units a second, for moves of no duration.

    bool m_bMove;                   ///< Some piece moved or turned in the last step.
    bool m_bShift;                  ///< Pieces have fallen, and the board has to be traced anew.
    CTDLineCol<CPipePrev> m_cPrev;  ///< Nothing fills it.
    CRandom m_cRandom;              ///< Entry i is the weight of type i + 1.
    tagLineCol m_tTouchLineCol;     ///< The cell under the last touch.
    Places m_cvPath;                ///< The path that is being drawn.
    bool m_bBlocking;               ///< Cells are being blocked, and the flow takes all others.
    CPipeSelector m_cSelector;
    CPipeTouch m_cCarried;
    CPipeMotionMgr m_cMotion;

    int m_nMode;
    int m_nLevel;
    int m_nShiftDirect;  ///< Where pieces fall, an LRTB side.
    int m_nFlow;         ///< The LRTB sides from which the flow comes.
    bool m_bTurn;        ///< Turns go counter-clockwise.
    tagProcess m_tFlow;  ///< Runs while a connection is shown.

    int m_nFill;
    Places m_cvFill;       ///< The cells that are filled from the start, or blocked.
    Places m_cvRefill;     ///< Those of them that wait to be filled again.
    Places m_cvConnected;  ///< What will be cleared.
    cascade::Shifts m_cvShift;
    /// Each has its type, the offset of its check bit (0 or 4), its sides as State, and its cell.
    CTPairVector<tagType, tagLineCol> m_cvTarget;
    CTAreaArray m_cAreas;  ///< For each line what the band above has to take in.

    int m_nScore;
    int m_nMissLimit;
    int m_nMiss;
    int m_nGoal;  ///< Which of the goals counts.
    CTVector<int> m_cvGoal;

private:
    bool IsStripRefilled() const { return m_cSelector.IsUnFixed() || m_cSelector.IsSelectAll(); }
    bool HasBand() const { return IsHoleUnFixed() || IsTouch(); }

    bool IsAtEdge(int side, tagLineCol cell) const;

    void DropWork();
    void MakeTargets();
    void DealPiece(CPipe& piece, tagLineCol cell, int type, bool turn);
    Places DrawCells(int count) const;
    bool BlockCells(int count);

    int Flood(int line, int col, int mask, Places& cells);
    bool HasWayAcross(bool along, int index) const;
    void FallAndFill();
    void HoldStill(CPipe& piece);
    void Glide(CPipe& piece);

    CPipe* PieceUnder(CFPoint point);
    void Lift(CPipe const& piece, tagLineCol cell, CFPoint point, double time, double time2);
    void ExtendPath(tagLineCol cell);
    bool Release(CPipe& target);
    bool PlaceNext(CPipe& target);
    bool PlaceCarried(CPipe& target);
    bool ExchangeWithCarried(CPipe& target);
    void TurnToFit(tagLineCol cell);
    bool Trace();

    void StepCells(double dt);
    bool StepBoard(double dt);
};
