#pragma once

#include "Games/Balls/PegBoard.h"

/// The peg board below the slot machine, which sends it the balls. Its pockets slide along below the lower edge. After
/// a stop, balls that still wait are kept for the next play.
class CReelProcess : public CPegBoard {
public:
    CReelProcess() : CPegBoard(Quads::kSolid) { InitReelProcess(); }

    void InitReelProcess();
    void FreeReelProcess() {}

    void CreateReel(int /*unused*/, int level, CFRect area, float ballRadius, CFRect crossArea, int cols, int rows,
                    float pegRadius, CFPoint quadSize, int type);
    /// Lays all pegs out anew, in staggered rows: see `CLCVMotion_Clash::SetLCVMotion_ClashPosVec` for `type`. An empty
    /// `area` stands for the whole board.
    void ChangeCross(CFRect area, int cols, int rows, float pegRadius, CFPoint quadSize, int type);
    /// Adds a plain grid of circles (type 0) or quads (1). `step` leads from one place to the next.
    void AddCross(CFPoint start, CFPoint step, int cols, int rows, float pegRadius, CFPoint quadSize, int type);
    void ChangeLevel(int level) { m_nBoardLevel = level; }

    void AddReel(int count) { AddWaiting(count); }
    void DelReel(int count) { AddWaiting(-count); }
    void DecreaseReel() { DelReel(1); }
    /// Whether a ball flies or waits.
    bool IsReel() const { return IsInPlay(); }

    /// A ball, recorded as a peg is.
    CFRect GetObjectView_UnFixed(int index, tagObjectView* record) const { return FillRecord(m_vBall, index, record); }

    int Update_Ing(double dt, double scaledDt) override;
    int Update_Remain(double dt, double scaledDt) override;
};
