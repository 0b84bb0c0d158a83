#pragma once

#include <string>

#include "Games/Puzzle/Puzzle.h"
#include "Games/Puzzle/PuzzleCodes.h"
#include "Library/Base/Lists/MappingID.h"
#include "Library/Base/Play/BaseProcess.h"
#include "Library/Base/Play/Random.h"
#include "Library/Base/Time/StepTime.h"
#include "Library/Base/Time/Timer.h"
#include "Library/Motion/Boards/Cascade.h"
#include "Library/Motion/Boards/DLineCol.h"

struct tagNumberView;

/// The match puzzle. An exchange of neighbours, or a tap, marks what it joins in the judge list; from then on the board
/// goes by itself, one stage whenever its cells have come to rest:
///
///     judge list -> clear -> shift list -> slide, refill, judge anew -> judge list ... -> settle
///
/// A settled board without a possible move gives way to a new one. Directions are LRTB flags; `minimum` is the length
/// of a run or the size of a group that counts. Null lists are allowed where a comment doesn't say otherwise.
class CPuzzleProcess : public CTDLineCol<CPuzzle>, public CBaseProcess {
public:
    using Places = CTVector<tagLineCol>;
    /// Pairs of a PUZZLEEVENT bit and the place where it acted.
    using Events = CTPairVector<int, tagLineCol>;

    /// The windows in which PUZZLETYPE_FIXED looks for moves: how far each reaches from its corner.
    static constexpr tagLineCol m_tMovePattern[] = {{0, 3}, {3, 0}, {1, 2}, {2, 1}};

    CPuzzleProcess() { InitPuzzleProcess(); }

    void InitPuzzleProcess();
    void FreePuzzleProcess() {}

    // Set-up and state (PuzzleProcess.cpp)

    /// Makes a board and deals it. `kinds` of 0 takes the rule's usual number; with a negative one nothing is dealt.
    bool CreatePuzzle(int mode, int rules, CFPoint origin, CFPoint pitch, int lines, int cols, int kinds, int level);
    bool ChangeBlockTotal(int kinds);
    /// Takes the level's speeds and tables, and puts the score back to 0.
    void ChangeLevel(int level);
    /// Lets `count` more kinds be dealt, which clear only at the edge towards which cells slide.
    void CreateNoBlock(int count);
    /// Ends the play and clears the score, and all that is under way on the board.
    void Clear() override;
    void SetShiftDirect(int side);
    /// 0 gives an endless scored play. Answers whether it was 0.
    bool SetProcessTime(double seconds) override;

    int GetPuzzleBlockTotal() const { return m_cRandomType.TotalRandom(); }
    /// The cells of that kind that are no event cells, or with `any` all of them, counted from 0.
    bool FindPuzzle(int kind, int number, CPuzzle** cell, bool any);
    bool FindPuzzle(int kind, int event, int id, CPuzzle** cell);
    // Where a cell is now. `cell` is optional; it stays for a place outside the board, whose area is empty.
    CFPoint GetPuzzlePos(int line, int col, CPuzzle** cell) { return GetPuzzleArea(line, col, cell).TopLeft(); }
    CFPoint GetPuzzlePos(int index, CPuzzle** cell) { return GetPuzzleArea(index, cell).TopLeft(); }
    CFRect GetPuzzleArea(int line, int col, CPuzzle** cell);
    CFRect GetPuzzleArea(int index, CPuzzle** cell);

    /// Something waits to be cleared or refilled.
    bool IsNextStep() const { return !m_cvJudge.IsEmpty() || !m_cvShift.IsEmpty(); }
    bool IsMove() const { return m_bMove || m_bStep; }
    /// The board is busy.
    bool IsPuzzle() const { return IsMove() || IsNextStep(); }
    bool IsTestType(int test) const { return test == m_nTestType; }

    // Dealing (PuzzleDeal.cpp)

    /// `Clear`, and a new board.
    bool StartPuzzle();
    /// A new board while the play goes on.
    bool ReplacePuzzle();
    /// The kind of the next new cell.
    int MakePuzzleType();
    /// Excepts the kinds that would make a ready run or group at a place, with those of its neighbours that the
    /// PUZZLEEXCEPT_ bits of `sides` name.
    void ExceptPuzzle(CRandom* chooser, int sides, int line, int col, int minimum);
    /// How often each kind occurs in a rectangle, kind 1 first.
    void CountPuzzle(CTVector<int>* counts, int firstLine, int firstCol, int lastLine, int lastCol);
    /// The same without one place. Answers the highest count and writes its kind; 0 when a corner is off the board.
    int CountPuzzle(int& kind, CTVector<int>* counts, int firstLine, int firstCol, int lastLine, int lastCol,
                    int skipLine, int skipCol);
    /// Gives two new cells at the edge other kinds, so that a move becomes possible. False for one and the same place.
    bool MakeMovePuzzle(int side, tagLineCol first, tagLineCol second);
    // The kinds for them, or 0.
    int MakePrevPuzzle(int side, tagLineCol cell, tagLineCol toSecond);
    int MakeNextPuzzle(tagLineCol cell);

    // Is there a move? (PuzzleMoves.cpp) The hint then is the cell to drag: its line and column are bytes 0 and 1, and
    // the others 255. All four are 255 when there is none.

    /// `side` is where the search begins; one that is no single side finds nothing.
    bool IsMovePuzzle(int side, tagLineCol* hint, int minimum) { return SearchMove(side, hint, minimum, false); }
    /// Doesn't count on cells that are moving.
    bool IsMovePuzzle_NoMove(int side, tagLineCol* hint, int minimum) { return SearchMove(side, hint, minimum, true); }
    /// Whether an exchange makes a run in the small windows that have this cell in their corner. `corner` holds the
    /// steps, 1 or -1, in which they extend from there. With `resting`, cells that are moving don't count.
    bool IsMovePuzzleCorner(tagLineCol cell, tagLineCol corner, tagLineCol* hint, bool resting = false);
    /// The same for groups.
    bool IsMoveFixedPuzzleCorner(tagLineCol cell, tagLineCol corner, tagLineCol* hint, int minimum);
    // The same by the name of that corner, top left to bottom right.
    bool IsMovePuzzleTL(int line, int col, tagLineCol* hint) { return IsMovePuzzleCorner({line, col}, {1, 1}, hint); }
    bool IsMovePuzzleTR(int line, int col, tagLineCol* hint) { return IsMovePuzzleCorner({line, col}, {-1, 1}, hint); }
    bool IsMovePuzzleBL(int line, int col, tagLineCol* hint) { return IsMovePuzzleCorner({line, col}, {1, -1}, hint); }
    bool IsMovePuzzleBR(int line, int col, tagLineCol* hint) { return IsMovePuzzleCorner({line, col}, {-1, -1}, hint); }
    bool IsMovePuzzleTL_NoMove(int line, int col, tagLineCol* hint) {
        return IsMovePuzzleCorner({line, col}, {1, 1}, hint, /*resting=*/true);
    }
    bool IsMovePuzzleTR_NoMove(int line, int col, tagLineCol* hint) {
        return IsMovePuzzleCorner({line, col}, {-1, 1}, hint, /*resting=*/true);
    }
    bool IsMovePuzzleBL_NoMove(int line, int col, tagLineCol* hint) {
        return IsMovePuzzleCorner({line, col}, {1, -1}, hint, /*resting=*/true);
    }
    bool IsMovePuzzleBR_NoMove(int line, int col, tagLineCol* hint) {
        return IsMovePuzzleCorner({line, col}, {-1, -1}, hint, /*resting=*/true);
    }
    bool IsMoveFixedPuzzleTL(int line, int col, tagLineCol* hint, int minimum) {
        return IsMoveFixedPuzzleCorner({line, col}, {1, 1}, hint, minimum);
    }
    bool IsMoveFixedPuzzleTR(int line, int col, tagLineCol* hint, int minimum) {
        return IsMoveFixedPuzzleCorner({line, col}, {-1, 1}, hint, minimum);
    }
    bool IsMoveFixedPuzzleBL(int line, int col, tagLineCol* hint, int minimum) {
        return IsMoveFixedPuzzleCorner({line, col}, {1, -1}, hint, minimum);
    }
    bool IsMoveFixedPuzzleBR(int line, int col, tagLineCol* hint, int minimum) {
        return IsMoveFixedPuzzleCorner({line, col}, {-1, -1}, hint, minimum);
    }
    // For a single cell. The game itself doesn't ask them.
    /// Whether it takes part in a run that one exchange would make.
    bool IsMovePuzzleLC(int line, int col);
    /// Whether a small block that begins there has enough cells of its kind. The hint is one that has a neighbour.
    bool IsMovePuzzleMove(int side, int line, int col, tagLineCol* hint, int minimum);

    // Exchanging and judging (PuzzleJudge.cpp). What is found is appended to the judge list and scored at once.

    /// An exchange from the dragged cell by way of the signs of (`lines`, `cols`), which lead from the finger back to
    /// it. Counts the moves that were made. Answers PUZZLESWAP_, and needs a judge list, as the next one does.
    int SwapPuzzleDirect(int line, int col, int lines, int cols, Places* judge, Events* events, int minimum);
    /// With the neighbour on that side, or on two for a diagonal one.
    int SwapPuzzleSide(int side, int line, int col, Places* judge, Events* events, int minimum);
    // The same by the name of the neighbour.
    int SwapPuzzleLeft(int line, int col, Places* judge, Events* events, int minimum) {
        return SwapPuzzleSide(LRTB_LEFT, line, col, judge, events, minimum);
    }
    int SwapPuzzleTop(int line, int col, Places* judge, Events* events, int minimum) {
        return SwapPuzzleSide(LRTB_TOP, line, col, judge, events, minimum);
    }
    int SwapPuzzleRight(int line, int col, Places* judge, Events* events, int minimum) {
        return SwapPuzzleSide(LRTB_RIGHT, line, col, judge, events, minimum);
    }
    int SwapPuzzleBottom(int line, int col, Places* judge, Events* events, int minimum) {
        return SwapPuzzleSide(LRTB_BOTTOM, line, col, judge, events, minimum);
    }
    int SwapPuzzleLeftTop(int line, int col, Places* judge, Events* events, int minimum) {
        return SwapPuzzleSide(LRTB_LEFT | LRTB_TOP, line, col, judge, events, minimum);
    }
    int SwapPuzzleRightTop(int line, int col, Places* judge, Events* events, int minimum) {
        return SwapPuzzleSide(LRTB_RIGHT | LRTB_TOP, line, col, judge, events, minimum);
    }
    int SwapPuzzleLeftBottom(int line, int col, Places* judge, Events* events, int minimum) {
        return SwapPuzzleSide(LRTB_LEFT | LRTB_BOTTOM, line, col, judge, events, minimum);
    }
    int SwapPuzzleRightBottom(int line, int col, Places* judge, Events* events, int minimum) {
        return SwapPuzzleSide(LRTB_RIGHT | LRTB_BOTTOM, line, col, judge, events, minimum);
    }
    /// Without a judge list an exchange that makes runs is done, but not scored.
    int SwapPuzzleLineCol(tagLineCol first, tagLineCol second, Places* judge, int minimum);
    /// Exchanges two cells with their places, so that nothing is seen of it. False when one is off the board.
    bool SwapPuzzle(int line, int col, int toLine, int toCol);
    /// The side on which the hint's cell has to be exchanged, or 0. Writes the neighbour into bytes 2 and 3.
    int DirectPuzzlLineCol(tagLineCol* hint, int minimum);

    // The run through a place, along the line, the column, or both.
    bool JudgePuzzleLine(int line, int col, Places* judge, int minimum) {
        return JudgeRun(1, line, col, judge, minimum);
    }
    bool JudgePuzzleCol(int line, int col, Places* judge, int minimum) {
        return JudgeRun(2, line, col, judge, minimum);
    }
    bool JudgePuzzleLineCol(int line, int col, Places* judge, int minimum) {
        return JudgeRun(3, line, col, judge, minimum);
    }
    /// Has the cells of long and crossing runs become event cells at the next clearing. `runs` is 1 for a run along the
    /// line and 2 along the column. With the cells of a run one of these is taken, else the cell itself.
    void SetPuzzleEvent(int line, int col, int lineLength, int colLength, int runs, Places const* run);
    /// Appends what an event clears, leaving out one place.
    void JudgeEventPuzzle(int event, int line, int col, Places* judge, Events* events, int skipLine, int skipCol);
    /// Fires the first event cell that is left on the board, or `all`.
    bool UpdateEvent(Places* judge, Events* events, bool all);

    // A pass: Start, the others once or more, and End for the number of places appended. No cell is judged twice.
    void FindCheckTypePuzzleStart(Places const* judge);
    /// The group of a cell. Not scored.
    bool FindCheckTypePuzzleSameIng(int line, int col, Places* judge, int minimum);
    /// The group that the cell would join at another place.
    bool FindCheckTypePuzzleSameIng(int line, int col, int toLine, int toCol, int minimum);
    /// By the rule of the board.
    bool FindCheckTypePuzzleLineColIng(int line, int col, Places* judge, int minimum);
    int FindCheckTypePuzzleEnd(Places const* judge);

    // The stages (PuzzleCascade.cpp). `side` is where cells slide to.

    /// Clears the judged cells. What their events take is appended to `taken`, for the owner to judge.
    void ClearPuzzle(int side, Places const* judge, cascade::Shifts* shifts, Places* taken, Events* events);
    /// Clears what events take as well, and empties the judge list.
    void ClearPuzzleEvent(int side, Places* judge, cascade::Shifts* shifts, Events* events);
    /// Judges the added kinds that have come within `depth` of the edge.
    void ClearPuzzleNonBlock(int side, int depth, Places* judge, Events* list);
    void ShiftPuzzle(int side, cascade::Shifts* shifts);
    /// Closes empty columns of the screen, or rows when cells slide sideways.
    void ShiftPuzzleSame(int side);
    /// `counts` gets the number of new cells by stripe. The shift list stays, for judging.
    void FillPuzzle(int side, int exceptSides, cascade::Shifts const* shifts, CTVector<int>* counts, int minimum);

    // These judge the stripes that have slid, and empty the shift list. True when the judge list isn't empty.
    bool CheckPuzzleLC(int side, cascade::Shifts* shifts, Places* judge, int minimum);
    /// By runs, each of which is scored as often as it is met.
    bool CheckPuzzle(int side, cascade::Shifts* shifts, Places* judge, int minimum);
    /// Groups of the old cells. True when there are any.
    bool CheckPuzzleSame(int side, cascade::Shifts* shifts, Places* judge, int minimum);
    // These see to it that a refilled board has a move.
    void FillTypePuzzleList(int side, CTVector<int> const* counts);
    void FillTypePuzzle(int side, cascade::Shifts const* shifts);

    // Play (PuzzlePlay.cpp)

    using CBaseProcess::TouchDown;
    using CBaseProcess::TouchMove;
    using CBaseProcess::TouchUp;
    int TouchDown(CFPoint point, double time, double time2) override;
    int TouchMove(CFPoint point, double time, double time2) override;
    int TouchUp(CFPoint point, double time, double time2) override;

    /// Pieces can be exchanged in the start delay already; what that makes is cleared when the play begins.
    int Update_Start(double dt, double scaledDt) override;
    int Update_Ing(double dt, double scaledDt) override;
    int Update_Remain(double dt, double scaledDt) override;
    /// One stage of the board.
    void StepPuzzleProcess();
    // Stages without motion, for the test boards.
    void StepPuzzle();
    void StepEventPuzzle();

    bool AutoPrev() override { return !IsPuzzle(); }
    void AutoNext() override;
    void PlayStart() override;
    /// Also while the board is busy.
    bool IsPlay() const override { return CBaseProcess::IsPlay() || IsPuzzle(); }

    // Score and end (PuzzleScore.cpp)

    /// Scores a run or group of `count` cells, or `eventCount` places that an event took: those from index `from` to
    /// before `to`. `runs` tells how it was made. The first run of a move counts towards the fail limit.
    void MakeScore(int line, int col, Places const* cells, int from, int to, int count, int eventCount, int runs,
                   bool firstOfMove);
    /// Adds what has been shown long enough to the total.
    void UpdateScore(double dt);
    /// Answers by how much the kind's level rose.
    int MakeSkillLevel(int kind, int add);
    int GetGoal() const;
    int GetFailLimit() const;
    int Stop(int event) override;
    int End(double dt, bool hold, int event) override;

    // Record and test boards (PuzzleRecord.cpp)

    using CBaseProcess::StringFromRecord;
    using CBaseProcess::StringToRecord;
    /// The rule word and the board, and nothing else.
    int StringToRecord(RecordLines* lines) override;
    int StringFromRecord(RecordLines* lines) override;
    virtual void MakePuzzleToString(std::string& text);
    /// False, and nothing changed, for what can't be a board.
    virtual bool MakePuzzleFromString(std::string text);
    /// As in "LineCol+Same+Event".
    std::string StringTypePuzzle() const;
    /// Runs a PUZZLETEST_. `event` is that of the automatic plays.
    void TestPuzzle(int test, int event);
    /// Automatic play on or off.
    void ToggleAuto();
    void SetUsualSpeeds();
    // Empty, and called by nobody.
    CPuzzleProcess& MakePuzzleTo(bool) { return *this; }
    void WritePuzzle(bool) {}
    void UpdateTestPuzzle() {}

    // Views (PuzzleViews.cpp). Each answers the area, which is empty without a view or a cell.

    int GetObjectViewTotal() const { return TotalLineCol(); }
    CFRect GetObjectView_Puzzle(int line, int col, tagObjectView* view);
    CFRect GetObjectView_Puzzle(int index, tagObjectView* view);
    /// From the second grid, in another place.
    CFRect GetObjectView_Puzzle_Prev(int line, int col, tagObjectView* view, CFPoint origin, CFPoint pitch);
    CFRect GetObjectView_Puzzle_Prev(int index, tagObjectView* view, CFPoint origin, CFPoint pitch);
    /// Points that are being shown.
    CFRect GetNumberView_AddScore(int index, tagNumberView* view);
    // The way to the goal and to the fail limit. In a timed play both show the time.
    double GetSlideView_EndScore(tagSlideView* view) const { return GetSlideView(view, m_nScore, GetGoal()); }
    double GetSlideView_FailScore(tagSlideView* view) const {
        return GetSlideView(view, m_nScoreBonus, GetFailLimit());
    }
    int MakeObjectViewMgrs(CObjectViewMgrs* groups, bool clear) override;
    CFRect GetObjectViewArea() const;

    CRandom m_cRandomType;  ///< The kinds, kind 1 first. What is rare on the board has more weight.
    CRandom m_cRandomNoBlock;
    CStepTime m_cStepTime;  ///< The pace of the moves. At its last step the next cell is one of the added kinds.
    CFPoint m_cpStart;      ///< The corner of cell (0, 0), in design units.
    CFPoint m_cpSize;
    int m_nPuzzleType;  ///< PUZZLETYPE_ bits.
    int m_nPlayMode;    ///< PUZZLEMODE_
    int m_nLevel;       ///< 0 to 3.
    double m_dFillTime;
    double m_dClearDelay;   ///< Seconds, as the next two.
    double m_dMoveTime;     ///< Of one cell. 0 moves them at `m_fMoveVelocity`.
    double m_dScoreTime;    ///< For which points are shown.
    float m_fMoveVelocity;  ///< Design units a second; 0 takes the fit's.
    bool m_bStep;           ///< Cells have slid, and the board hasn't settled since.
    bool m_bMove;           ///< A cell was moving in the last step.
    bool m_bEvent;          ///< Event cells left at the end fire all at once.
    int m_nFillType;        ///< Unless 0, a refilled board is given a move.
    int m_nExceptDirect;    ///< What refilling excepts: PUZZLEEXCEPT_ bits.
    int m_nShiftDirect;
    int m_nNextShiftDirect;               ///< Asked for; taken at the next clearing if it is a side.
    int m_nLineColCount;                  ///< The rule's `minimum`.
    CTDLineCol<tagType> m_cEventLineCol;  ///< A second grid for the test drawing.
    tagLineCol m_tTouchLineCol;           ///< The cell that was tapped.
    tagLineCol m_tNextLineCol;            ///< The hint.
    Places m_cvJudge;                     ///< To be cleared.
    Places m_cvClear;                     ///< What events took, in the steps without motion.
    cascade::Shifts m_cvShift;
    Events m_cvEvent;  ///< Of the current move.
    Events m_cvEventClear;
    Places m_cvSpare;
    CTMappingID<100> m_cMappingID;             ///< Of the event cells.
    CTPairVector<int, tagType> m_cvEventType;  ///< The event cells: their ids and type words.
    int m_nScore;
    int m_nScoreBonus;  ///< Counts towards the fail limit.
    int m_nGoalLevel;
    int m_nTimeGoalLevel;
    int m_nCombo;  ///< How many refills of this move have made something.
    /// Points that are being shown. Bytes 0 to 5: line, column, skill bonus, run or event bits, combo, kind. Short 3:
    /// the points.
    CTTime<tagHyperInt> m_cScoreTime;
    CTPairVector<int, int> m_cvScoreLineCol;  ///< Points by length.
    CTPairVector<int, int> m_cvScoreEvent;    ///< Points of a place by event bit.
    CTPairVector<int, int> m_cvSkillType;     ///< Levels by kind, kind 1 first.
    CTPairVector<int, int> m_cvSkillLevel;    ///< Bonuses by level.
    CTPairVector<int, int> m_cvTimeGoal;      ///< The fail limits.
    CTVector<int> m_cvGoal;
    int m_nTestType;  ///< The last PUZZLETEST_.
    int m_nMoveCount;
    int m_nAutoNext;  ///< Logged when the automatic player knows no move.

protected:
    /// Whether it is what would be written from it.
    bool IsIntact(RecordLines const& lines) override;

private:
    bool HasRule(int rules) const { return (m_nPuzzleType & rules) != 0; }
    /// Null outside the board.
    CPuzzle* CellAt(tagLineCol cell);
    /// -1 outside the board.
    int KindAt(int line, int col) { return KindAt(tagLineCol(line, col)); }
    int KindAt(tagLineCol cell);
    bool StartMove(CPuzzle& cell) { return cell.MakeSetMove(m_dMoveTime, m_fMoveVelocity, m_cpStart, m_cpSize); }

    template <class Matches>
    bool FindCell(CPuzzle** cell, Matches matches);

    void ClearMoves();
    void TakeMinimum();
    void MakeKinds(int count);
    void MakeGrids(int lines, int cols);
    bool Deal();
    void DealCells();
    void PlaceEvents();
    void TakeEventIDs();
    void Rewrite(tagLineCol at, int kind, char const* failure);

    bool SearchMove(int side, tagLineCol* hint, int minimum, bool resting);

    bool JudgeRun(int runs, int line, int col, Places* judge, int minimum);
    bool JudgeSwap(tagLineCol first, tagLineCol second, Places* judge, int minimum);
    bool JudgeSwapRuns(tagLineCol first, tagLineCol second, Places* judge, int minimum);

    void ClearCell(CPuzzle& cell, tagLineCol at, Places* taken, Events* events);
    void ForgetEvent(CPuzzle const& cell);

    bool ToCells(CFPoint& point) const;
    bool JudgeGroup(tagLineCol cell, int minimum);
    bool StepCells(double dt);
    void StepBoard(double dt, bool waited);
    void TakeShiftDirect();
    void ClearStage();
    void ShiftStage();
    void Settle();
    void PlayFirstSwap(int side);

    int SkillBonus(int kind) const;
    double GetSlideView(tagSlideView* view, int value, int end) const;

    int m_nCheckTotal;  ///< The size of the judge list when the pass began.
};
