#pragma once

#include "Games/Drag/DragMotionMgr.h"
#include "Library/Base/Play/GameProcess.h"
#include "Library/Motion/Boards/PartLineCol.h"

enum DRAGMODE : int { DRAGMODE_MISSEND = 1 };  ///< The play ends at the miss limit.

/// The drag game. A path that the finger draws through neighbouring pieces of one type, corners included, is cleared
/// when it is long enough, and earns shots of that type for the strip above the board.
class CDragProcess : public CPartLineCol, public CTGameProcess<CBaseProcess> {
public:
    using Places = CTVector<tagLineCol>;

    CDragProcess() { InitDragProcess(); }

    void InitDragProcess();
    void FreeDragProcess() {}
    /// Makes the board and deals it. The strip has a set-up of its own.
    bool CreateDrag(int mode, int level, int types, CFPoint origin, CFPoint size, CFPoint gap, int lines, int cols);
    /// Begins a game.
    void StartDrag();
    void ChangeLevel(int level);
    void ChangeDrag() { ChangePart(0, 0, 0); }
    /// The board is busy, or a path or a hint is held.
    bool IsDrag() const { return IsPartLineCol() || !m_cvPath.IsEmpty(); }

    // A search for connected pieces of one type, corners included: Start, Ing once or more, and End for the number of
    // cells appended. `list` is optional.
    void FindCheckTypeDragStart(Places const* list);
    bool FindCheckTypeDragSameIng(int line, int col, Places* list, int minimum);
    int FindCheckTypeDragEnd(Places const* list);
    /// Whether there is a group of that size. `side` is where pieces fall; one that is no single side finds nothing.
    bool IsMoveDrag(int side, int minimum);

    // What the board reports.
    void ClearLineCol(int side, int line, int col, tagType word) override;
    void ClearLineCol(int count, tagType word) override;
    void FillLineCol() override { m_cStrip.SetRandom(&m_cRandom, TotalLineCol()); }
    void JudgePartProcess() override;

    using CBaseProcess::TouchDown;
    using CBaseProcess::TouchMove;
    using CBaseProcess::TouchUp;
    int TouchDown(CFPoint point, double time, double time2) override;
    int TouchMove(CFPoint point, double time, double time2) override;
    int TouchUp(CFPoint point, double time, double time2) override;

    int Update_Ing(double dt, double scaledDt) override;
    int Update_Remain(double dt, double scaledDt) override;
    void PlayStart() override { StartDrag(); }
    void PlayStop() override;
    bool IsPlay() const override { return CBaseProcess::IsPlay() || IsDrag(); }
    bool IsStop() override { return IsDrag(); }
    bool IsEnd() override { return m_nMode & DRAGMODE_MISSEND && m_nMiss >= m_nMissLimit; }
    void UpdateScore(double) {}
    int BaseMessage(unsigned receiver, unsigned sender, unsigned code, int value, tagHyperUInt payload) override;

    // Each answers the piece's area, which is empty without a record.
    CFRect GetObjectView_Drag(int line, int col, tagObjectView* view) { return GetObjectView_Part(line, col, view); }
    CFRect GetObjectView_Drag(int index, tagObjectView* view) { return GetObjectView_Part(index, view); }
    CFRect GetObjectView_Drag_Prev(int line, int col, tagObjectView* view, CFPoint origin, CFPoint size, CFPoint gap) {
        return GetObjectView_Part_Prev(line, col, view, origin, size, gap);
    }
    CFRect GetObjectView_Drag_Prev(int index, tagObjectView* view, CFPoint origin, CFPoint size, CFPoint gap) {
        return GetObjectView_Part_Prev(index, view, origin, size, gap);
    }

    CTDLineCol<CPart> m_cPieces;  ///< Its check words are those of the group search.
    CMMotionMgr m_cStrip;
    int m_nMode;  ///< DRAGMODE_ bits.
    int m_nLevel;
    int m_nMinimum;  ///< Of a path that is cleared, and of a group that is a possible move.
    int m_nScore;    ///< Pieces cleared.
    int m_nMissLimit;
    int m_nMiss;
    // Rectangles of the strip, by type.
    CTDArray<int> m_cDestroyed;
    CTDArray<int> m_cEscaped;
    Places m_cvPath;  ///< The path being drawn; after one that was too short, the group in which it ended.

private:
    CPart* PieceUnder(CFPoint point);
    void FollowFinger(CFPoint point);
    bool IsPathIntact() const;

    int m_nSearchBase;
};
