#pragma once

#include "Games/Balls/BallProcess.h"

/// What stands or slides along an edge of the board, just outside it.
struct tagBoardEdge {
    float speed = 0;
    float accelerate = 0;
    tagVector3 size{30, 30};
    tagVector3 gap;
    int edge = 0;  ///< An LRTB flag with EDGE_ bits; the latter follow the direction in which it slides.
};

/// A board of pegs, the base of two games. A launcher slides to and fro along the upper edge and drops the waiting
/// balls, one by one. They fall among the pegs, and go when they meet the areas below the lower edge.
class CPegBoard : public CBallProcess {
public:
    /// Whether balls bounce off the quads among the pegs.
    enum class Quads { kSolid, kOnlyShown };

    explicit CPegBoard(Quads quads);

    /// The launcher.
    void MakeArea_Top(float speed, float accelerate, CFPoint size);
    void MakeArea_Bottom(float speed, float accelerate, CFPoint size, CFPoint gap);
    /// A new ball, thrown down and against the launcher's way. Returns its index, or -1.
    int AddVMotion(CFPoint point);

    CFRect GetObjectView_Top(tagObjectView* record) const;
    /// A round peg.
    CFRect GetObjectView_Fixed(int index, tagObjectView* record) const;
    CFRect GetObjectView_Vec(int index, tagObjectView* record, tagVector3* corners) const;
    int GetObjectViewTotal_Fixed() const { return m_cPegs.TotalVector(); }
    int GetObjectViewTotal_Vec() const { return m_cQuads.TotalVector(); }

    TOwnedBodies<CVMotion> m_cPegs;
    TOwnedBodies<CVMotionVec> m_cQuads;
    CVMotionArea m_cLauncher;
    tagBoardEdge m_tTopEdge;
    tagBoardEdge m_tBottomEdge;
    int m_nWaiting = 0;     ///< Balls to be dropped.
    int m_nBoardLevel = 0;  ///< Of difficulty.

protected:
    bool IsInPlay() const override { return CBallProcess::IsInPlay() || m_nWaiting != 0; }
    /// No less than 0 are left.
    void AddWaiting(int count);
    /// Drops a ball when the launch clock has gone round. It stands while no ball waits.
    void StepLauncher(double dt, bool restart);
    /// All but that.
    void StepBoard(double dt);

private:
    Quads const m_eQuads;
};
