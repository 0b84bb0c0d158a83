#pragma once

#include "Games/Balls/BallProcess.h"
#include "Games/Balls/Brick/BrickBodies.h"
#include "Library/Base/Play/Score.h"
#include "Library/Motion/Boards/BaseLineCol.h"
#include "Library/Motion/Bodies/VMotionVecArcs.h"

/// Modes of the brick-breaker.
enum { ARKANOIDMODE_JOINTS = 1 /** Neighbours of one colour are joined. */ };

/// A wall of bricks, a paddle that follows the finger, and balls. A hit takes all connected bricks of one colour, and
/// rows that are empty then close, while new ones follow from above. When the last ball is lost, a new one is laid on
/// the paddle and starts after a second. There is nothing to win: score and misses stay 0.
///
/// The wall exists twice: `m_cBoard` has the colours, and bricks and joints are bodies of the world. Each cell's
/// delegate id is the id of its brick.
class CArkanoidProcess : public CBallProcess, public CScore {
public:
    CArkanoidProcess() { InitArkanoidProcess(); }

    void InitArkanoidProcess();
    void FreeArkanoidProcess() {}

    /// Replaces balls, paddle and wall. `paddle` is the strip in which the paddle moves, and as high as that.
    void CreateArkanoid(int mode, int level, int shape, CFRect field, CFRect paddle, float ballRadius, int across,
                        int down, int colors);
    void ChangeLevel(int level);
    /// The paddle, in one of the shapes 0 to 5, with a ball on it.
    void MakeArea_VecArcs(int shape, CFPoint size);
    /// What takes lost balls, as much larger than the field is wide.
    void MakeArea_Bottom(CFPoint size);
    /// Balls bounce off the lower edge instead of being lost.
    void NoDelete(bool on);

    /// Lays a new ball on the paddle. All balls there start together, a second later.
    void AddVMotion();
    bool IsArkanoid() const { return IsInPlay(); }

    // The wall (ArkanoidWall.cpp)

    void MakeLineCol(int colors, int across, int down);
    /// Builds bricks and joints from the board.
    void MakeLineCol();
    /// Shows all bricks of a group, and their joints, as hit as one of them.
    void ChangeAlive(tagLineCol cell, float alive);
    /// Removes the groups whose time has come, and closes the rows that are empty then.
    void DelFixedVec();
    void ShiftFixedVec();
    /// Slides the bricks to their cells after so many rows have closed.
    void MoveLineCol(int rows);

    // Without the board; the game uses neither.

    /// Lets the wall sink by the height of a joint.
    void MoveVec(float seconds);
    using CBallProcess::MakeVec;
    /// Lays out a plain grid of quads, each with a brick in its middle, of that height in all.
    void MakeVec(float height);

    void PlayStart() override;
    int Update_Ing(double dt, double scaledDt) override;
    int Update_Remain(double dt, double scaledDt) override;
    using CBallProcess::TouchDown;
    using CBallProcess::TouchMove;
    using CBallProcess::TouchUp;
    int TouchDown(CFPoint point, double time, double time2) override;
    int TouchMove(CFPoint point, double time, double time2) override;
    int TouchUp(CFPoint point, double time, double time2) override;
    int BaseMessage(unsigned receiver, unsigned sender, unsigned code, int value, tagHyperUInt payload) override;

    // Records (ArkanoidViews.cpp). Those of bricks and joints have what is left of them in their user words.

    /// The paddle itself,
    CFRect GetObjectView_VecArcs(tagObjectView* record, tagVector3* corners) const;
    /// and its parts. The flip word tells the kind: ARKANOIDPART_.
    CFRect GetObjectView_VecArcs(int index, tagObjectView* record, tagVector3* corners) const;
    /// A joint,
    CFRect GetObjectView_Vec(int index, tagObjectView* record, tagVector3* corners) const;
    /// and a brick. The type of both is their colour.
    CFRect GetObjectView_Fixed(int index, tagObjectView* record) const;
    int GetObjectViewTotal_VecArcs() const { return m_cPaddle.TotalVMotionArcs(); }
    int GetObjectViewTotal_Vec() const { return m_vLink.TotalVector(); }
    int GetObjectViewTotal_Fixed() const { return m_vBrick.TotalVector(); }

    enum { ARKANOIDPART_CIRCLE = VMOTIONTYPE_CIRCLE, ARKANOIDPART_QUAD = VMOTIONTYPE_VEC };

    TOwnedBodies<CVMotionObject> m_vBrick;
    TOwnedBodies<CVMotionVecObject> m_vLink;
    CBaseLineCol m_cBoard;
    CVMotionVecArcs m_cPaddle;  ///< Not of the world's lists. Its velocity only gives balls a push.
    TOwnedBodies<CVMotion> m_vPaddleArc;
    TOwnedBodies<CVMotionVec> m_vPaddleVec;
    tagVector3 m_vPaddleSize;      ///< With its further quads, but without the end caps.
    tagVector4 m_vPaddleRange;     ///< It stays in there.
    tagProcess m_tPaddleVelocity;  ///< While it runs, that velocity fades.
    int m_nMode = 0;
    bool m_bRebuild = false;  ///< The wall slides, and is built anew when it has come to rest.

private:
    void StepWorld(double dt);
    bool IsHitBrickLeft() const;
    void LaunchBalls();
    /// At the walls: a ball that flies almost level would go to and fro between them for minutes.
    void TurnFlatBall(unsigned id);

    template <class Visit>
    void ForEachCell(Visit visit);
    tagVector3 CellCenter(int line, int col);
    float CellRadius();
    CVMotionObject* FindBrick(unsigned id) const;
    CVMotionVecObject* FindJoint(unsigned id) const;
    void ClearWall();
    CVMotionObject* AddBrick(tagVector3 center, float radius);
    /// Null when it can't be made.
    CVMotionVecObject* AddQuad(tagVector3 center, tagVector3 size);
    static void LinkBrick(CBaseLC& cell, CVMotionObject& brick, tagLineCol at);
    /// When there is a neighbour of the same colour. Null without one.
    CVMotionVecObject* AddJoint(CVMotionObject& brick, BRICKJOINT side);
    void DelBrick(unsigned id);
};
