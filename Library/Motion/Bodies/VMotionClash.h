#pragma once

#include "Library/Base/Geometry/FloatVector.h"

class CVMotion;
class CVMotionArea;
class CVMotionPoly;
class CVMotionVec;
class CVMotionVecArcs;

/// Lets bodies meet, in the x-y plane. The worlds call the body operations; these find a contact with one of the tests,
/// move the body back to it, and have a response set its new velocity.
///
/// All look at the step that a body has just made, from its previous position to its position. Null bodies and bodies
/// with `IsNoClash` meet nothing.
class CVMotionClash {
public:
    CVMotionClash() = delete;

    // Switches, for the whole program. Each game sets `m_bArc_Clash` as it starts.

    inline static bool m_bFast_Clash = true;  ///< Read by nothing.
    /// Circles that overlap without having come nearer are pushed apart.
    inline static bool m_bArc_Clash = false;
    /// Circles are also tested along their way, so that fast ones don't pass through each other.
    inline static bool m_bBack_Arc_Clash = false;
    /// The bounds keep bodies inside; else their sides count as walls from both sides.
    inline static bool m_bAreaInRange_Clash = true;
    /// Areas push bodies out at the nearest side; else their sides count as walls.
    inline static bool m_bAreaOutRange_Clash = false;
    /// A response backs off along the way that the body came; else straight away from the contact.
    inline static bool m_bBack_Clash = false;
    /// The same for the range tests.
    inline static bool m_bBack_Area_Clash = false;

    // Responses. They are false, and change nothing, for a null pointer. `back` is how far the body backs off first,
    // and the move time how long it flies on afterwards.

    using FixedResponse = bool(CVMotion* body, tagVector3* contact, float elasticity, float mass, float back,
                               float moveTime);
    using RangeResponse = bool(CVMotion* body, CVMotion* other, tagVector3* contact, float back, float moveTime);
    using UnFixedResponse = bool(CVMotion* a, CVMotion* b, float back, float moveTimeA, float moveTimeB);

    /// Off a contact with something fixed. By masses M (body) and m, and the mean elasticity e, the speed c along the
    /// normal becomes 2c′ − c with c′ = (M − em)c / (M + m): bodies as they are made bounce like light off a mirror.
    static FixedResponse FixedMashClash;
    /// The same, and the obstacle's velocity is added.
    static RangeResponse FixedMashRangeClash;
    /// Two moving bodies exchange momentum.
    static UnFixedResponse UnFixedMashClash;
    // The same with equal masses and without loss, whatever the bodies say.
    static FixedResponse FixedClash;
    static RangeResponse FixedRangeClash;
    static UnFixedResponse UnFixedClash;

    // The responses in use: those by mass, unless somebody sets others.
    static FixedResponse* pFixedClash;
    static RangeResponse* pFixedRangeClash;
    static UnFixedResponse* pUnFixedClash;

    // Body operations. They return 0 without a contact, else the LRTB sides that were hit or what they are said to.

    /// A body against another one of any kind: 15 for a circle.
    static int Clash(CVMotion* body, CVMotion* other);
    /// Two circles, of which at least one moves. Each becomes the other's clash partner. Not for one that has recorded
    /// a nearer contact. Returns 1.
    static int ArcClash(CVMotion* a, CVMotion* b);
    /// The members first, and the quad only when none was hit.
    static int AreaArcsClash(CVMotion* body, CVMotionVecArcs* quad);
    static int VecClash(CVMotion* body, CVMotionVec* quad);
    /// The number of edges hit.
    static int PolyClash(CVMotion* body, CVMotionPoly* poly);
    static int AreaClash(CVMotion* body, CVMotionArea* area);
    /// The bounds of a world, for which `IsNoClash` doesn't count. Returns 1.
    static int AreaClash(CVMotion* body, tagVector4 rect, float elasticity, float mass);

    // The same without a response: the body remembers the obstacle whose contact is nearest to its previous position,
    // among all that were tested since its last step.

    static int IsVecClash(CVMotion* body, CVMotionVec* quad);
    static int IsAreaClash(CVMotion* body, CVMotionArea* area);

    // What the operations above call, without their look at `IsNoClash`.

    static int VecLineClash(CVMotion* body, CVMotionVec* quad);
    static int PolyLineClash(CVMotion* body, CVMotionPoly* poly);
    static int AreaLineClash(CVMotion* body, CVMotionArea* area);
    static int AreaOutRangeClash(CVMotion* body, CVMotionArea* area);
    static int IsVecLineClash(CVMotion* body, CVMotionVec* quad);
    static int IsPolyLineClash(CVMotion* body, CVMotionPoly* poly);
    static int IsAreaLineClash(CVMotion* body, CVMotionArea* area);
    static int IsAreaOutRangeClash(CVMotion* body, CVMotionArea* area);
    static int AreaInRangeClash(CVMotion* body, tagVector3 tl, tagVector3 tr, tagVector3 bl, tagVector3 br,
                                float elasticity, float mass);
    static int AreaLineClash(CVMotion* body, tagVector3 tl, tagVector3 tr, tagVector3 bl, tagVector3 br,
                             float elasticity, float mass);

    // Tests. `move` brings the body back to the contact. Pass fresh zero vectors: `move` may get one component alone.
    // `front` is the body's front point and `direct` the direction of its step. A corner is the union of two sides.

    /// Whether a circle that came from `previous` to `position` rests against the segment ab or has crossed it. Here
    /// `contact` is always written: it is the foot on the line. The last argument isn't used.
    static bool IsLinesClash(tagVector3& move, tagVector3& contact, tagVector3 a, tagVector3 b, tagVector3 position,
                             tagVector3 previous, float radius, tagVector3 direct);
    /// The same, or whether its way crossed the segment, however long it was.
    static bool IsLineClash(tagVector3& move, tagVector3& contact, tagVector3 front, tagVector3 position,
                            tagVector3 previous, float radius, tagVector3 direct, tagVector3 a, tagVector3 b);
    /// The side or corner of a quad that it hit, of the given LRTB `sides`.
    static int IsAreaClash(tagVector3& move, tagVector3& contact, tagVector3 front, tagVector3 position,
                           tagVector3 previous, float radius, tagVector3 direct, tagVector3 tl, tagVector3 tr,
                           tagVector3 bl, tagVector3 br, int sides);
    /// The number of edges hit; the last of them gives the contact.
    static int IsPolyClash(tagVector3& move, tagVector3& contact, tagVector3 front, tagVector3 position,
                           tagVector3 previous, float radius, tagVector3 direct, tagVector3 const* vertices, int count);

    // Keep a circle inside an upright rectangle, or outside it. In a corner it is moved on both axes.

    static int IsAreaInRange(tagVector3& move, tagVector3& contact, tagVector3 position, tagVector3 previous,
                             float radius, tagVector3 direct, tagVector3 tl, tagVector3 tr, tagVector3 bl,
                             tagVector3 br);
    static int IsAreaOutRange(tagVector3& move, tagVector3& contact, tagVector3 position, tagVector3 previous,
                              float radius, tagVector3 direct, tagVector3 tl, tagVector3 tr, tagVector3 bl,
                              tagVector3 br);
    /// The way back against `direct` that covers `depth` along `v`; along `v` itself when the two are nearly square.
    static tagVector3 ClashCalcPos(tagVector3 v, tagVector3 direct, float depth);

    // Circles. `time` is how long ago they touched. With `m_bArc_Clash` a test that fails may have pushed them apart.

    static bool IsArcFixedClash(tagVector3& move, tagVector3& contact, float& time, CVMotion* body, tagVector3 center,
                                float radius);
    /// The same, or whether the way of its centre led through the other circle.
    static bool IsArcFixedClashLine(tagVector3& move, tagVector3& contact, float& time, CVMotion* body,
                                    tagVector3 center, float radius);
    static bool IsArcUnFixedClash(tagVector3& move1, tagVector3& move2, tagVector3& contact, float& time1, float& time2,
                                  CVMotion* body1, CVMotion* body2);
    /// The same, or whether their ways crossed at the same time.
    static bool IsArcUnFixedClashLine(tagVector3& move1, tagVector3& move2, tagVector3& contact, float& time1,
                                      float& time2, CVMotion* body1, CVMotion* body2);
    /// How long after their previous positions two centres meet, if they approach each other; 0 at equal velocities.
    static float ClashTime(CVMotion const* body1, CVMotion const* body2);

    // Smaller questions.

    /// Whether a circle that nears the middle of an upright rectangle overlaps it.
    static bool IsArcAreaClash(CVMotion const* body, tagVector3 tl, tagVector3 tr, tagVector3 bl, tagVector3 br);
    /// Whether a point was farther away than the body's front was.
    static bool IsClashCheck(CVMotion const* body, tagVector3 p);
    /// Whether two bodies came nearer to each other.
    static bool IsClashCheck(CVMotion const* body1, CVMotion const* body2);
    /// Whether they were about to.
    static bool IsClashCheckLine(CVMotion const* body1, CVMotion const* body2);
    static bool SameDirect(CVMotion const* body1, CVMotion const* body2);
    static float DistanceMotion(CVMotion const* body1, CVMotion const* body2);
};
