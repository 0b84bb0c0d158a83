#pragma once

#include "Library/Base/Geometry/FRect.h"
#include "Library/Base/Play/GameProcess.h"
#include "Library/Motion/Bodies/LCVMotionClash.h"
#include "Library/Motion/Bodies/VMotionSets.h"

struct tagObjectView;

/// The base of the games with balls: a process that is the world in which they fly, with all lengths in design units.
/// The game goes on after its stop until the last ball has left.
///
/// A ball's object info has the State and Action bytes that colour it, see `MakeRadius`.
///
/// The `GetObjectView_…` fill a record for drawing, and answer the rectangle around the body; an empty one for an index
/// that there isn't. The record of a circle has its centre and, for a scale, its radius; any other has the rectangle's
/// corner. `corners` are four, in the order in which `CFigure::Vertex` takes them.
class CBallProcess : public CLCVMotion_Clash, public CTGameProcess<CBaseProcess> {
public:
    using CBaseProcess::Update;

    CBallProcess();

    /// Starts the clocks of `m_cMove`, which nothing follows, and of `m_cRotate`.
    void MoveFixedVec(double driftTime, double turnTime);
    /// The radius of a ball launched with `state` taps to go, of which `action` are left.
    float MakeRadius(int action, int state) const { return m_fRadius - 2.0f * (state - action); }

    /// A new ball, with `m_nBallType` in its object info. Returns its index, or -1.
    int AddBall(tagVector3 position, tagVector3 velocity);
    /// Takes all balls away.
    void DelVMotion();

    /// The plain handlers are in use: see `CTOneFinger`.
    bool IsTouchEnable() const override { return IsInPlay() || CBaseProcess::IsTouchEnable(); }
    bool IsStop() override { return IsInPlay(); }

    // Records

    CFRect GetObjectView_Back(tagObjectView* record) const;
    /// A ball. Its scale is the part of a new ball's radius that is left.
    CFRect GetObjectView_UnFixed(int index, tagObjectView* record) const;
    /// Of the areas below the lower edge.
    CFRect GetObjectView_Area(int index, tagObjectView* record) const;
    int GetObjectViewTotal_UnFixed() const { return m_vBall.TotalVector(); }
    int GetObjectViewTotal_Area() const { return m_cBottom.TotalVector(); }

    TOwnedBodies<CVMotion> m_vBall;
    TOwnedBodies<CVMotionArea> m_cBottom;  ///< They take the balls that reach them.
    CVMotion_Move m_cMove;
    CVMotion_Rotate m_cRotate;
    tagProcess m_tLaunch;
    // Of new balls:
    tagVector3 m_vBallVelocity;  ///< The velocity,
    float m_fBallAccel = 0;      ///< the acceleration along their way,
    tagVector3 m_vBallAccel;     ///< the one downwards,
    int m_nBallType = 0;         ///< and the State and the Action byte of their object info.

protected:
    /// Whether there is a ball.
    virtual bool IsInPlay() const { return !m_vBall.IsEmpty(); }
    /// Whether a report comes from this world.
    bool IsOwnReport(unsigned receiver, unsigned sender) const { return IsBaseID(receiver) && IsBaseID(sender); }

    static CFRect FillRecord(CVMotion const& body, tagObjectView& record);
    static CFRect FillRecord(CVMotionVec const& quad, tagObjectView& record, tagVector3* corners);
    /// Of a body in a list.
    template <class Body>
    static CFRect FillRecord(TOwnedBodies<Body> const& list, int index, tagObjectView* record, auto... corners) {
        Body* body = nullptr;
        return ClearRecord(record) && list.GetVectorPtr(index, &body) ? FillRecord(*body, *record, corners...)
                                                                      : CFRect();
    }
    /// False for null.
    static bool ClearRecord(tagObjectView* record);
};

constexpr tagVector4 ToVector(CFRect area) { return {area.left, area.top, area.right, area.bottom}; }
constexpr tagVector3 ToVector(CFPoint point) { return {point.x, point.y}; }
