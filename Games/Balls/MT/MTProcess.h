#pragma once

#include "Games/Balls/PegBoard.h"
#include "Library/Base/Geometry/Velocity.h"
#include "Library/Base/Play/Range.h"
#include "Library/Base/Play/Score.h"

/// What ends a play. Of several bits the lowest counts.
enum MTMODE : int {
    MTMODE_SURVIVAL = 1,  ///< Too many misses.
    MTMODE_TIME = 2,      ///< A minute.
    MTMODE_ENDSCORE = 4,  ///< Enough points.
};

/// A game of splitting balls. Each wave drops one, while the pegs glide to new places. A tap splits a ball in two
/// smaller ones that fly apart, until its taps are used up and the next takes it away. The taps that a ball has left
/// when it reaches the floor are misses.
///
/// The State byte of a ball's object info is the number of taps that it was dropped with, the Action byte how many are
/// left. `CScore::m_nLevel` is an index into its goals; the level of difficulty is `m_nBoardLevel`.
class CMTProcess : public CPegBoard, public CScore {
public:
    CMTProcess();

    void InitMTProcess();
    void FreeMTProcess() {}

    /// Each peg is a circle with a quad around it: see `CLCVMotion_Clash::SetLCVMotion_ClashPosVecSamePos` for
    /// `layout`.
    void CreateMT(int mode, int level, CFRect area, float ballRadius, int cols, int rows, float pegRadius,
                  CFPoint pegSize, int layout);
    /// Also clears score and misses.
    void ChangeLevel(int level);
    /// Lays the pegs out anew.
    void ChangeCross();
    /// They glide to the places that the layout has for them now. Those for which it has none stay.
    void MoveCross(float time);

    void AddMT(int count) { AddWaiting(count); }
    void DelMT(int count) { AddWaiting(-count); }
    void IncreaseMT() { AddMT(1); }
    void DecreaseMT() { DelMT(1); }
    /// Whether a ball flies or waits.
    bool IsMT() const { return IsInPlay(); }

    void PlayStart() override;
    int Update_Ing(double dt, double scaledDt) override;
    int Update_Remain(double dt, double scaledDt) override;
    /// With `hold` the score doesn't end the play.
    int End(double dt, bool hold, int event) override;
    using CBallProcess::TouchDown;
    /// Taps a ball, unless a quad covers it.
    int TouchDown(CFPoint point, double time, double time2) override;
    int BaseMessage(unsigned receiver, unsigned sender, unsigned code, int value, tagHyperUInt payload) override;

    int m_nMode = MTMODE_SURVIVAL;
    int m_nPegCols = 0;
    int m_nPegRows = 0;
    float m_fPegRadius = 0;
    tagVector3 m_vPegSize{40, 40};
    int m_nPegLayout = 10;
    CMaxMin m_cIntervals;  ///< Seconds from the start of a wave to its ball; by the time played.
    // The motions of the two that a tap makes of one.
    CRangeVelocity m_cTappedHalf;
    CRangeVelocity m_cNewHalf;

private:
    void TapBall(int index, CVMotion& ball);
    void StartWave();
    /// From the first place to the next one.
    tagVector3 PegSpace() const;
};
