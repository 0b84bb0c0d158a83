#pragma once

#include "Library/Base/LineCol.h"
#include "Library/Motion/Boards/DLineCol.h"
#include "Library/Motion/Bodies/BodyLists.h"
#include "Library/Motion/Bodies/VMotionArea.h"
#include "Library/Motion/Bodies/VMotionVec.h"

/// A grid of round pegs, and the step of a list of bodies that fly among them. Lines run along x and columns along y.
/// Its static members lay bodies out in space and keep obstacles moving.
///
/// It owns neither pegs nor bodies. After `CreateLCVMotion` the owner fills the cells; empty ones are passed over.
///
/// Bounds are (left, top, right, bottom) with an elasticity and a mass; null ones are left out, and a missing list
/// counts as empty. A body that goes on contact (see VMOTIONEVENT) leaves the list when it meets an area or quad of
/// that kind, and is marked for removal: its owner deletes it.
class CLCVMotion : public CTDLineCol<CVMotion*> {
public:
    tagVector3 m_vPos;    ///< Of the first peg.
    tagVector3 m_vSpace;  ///< From one line to the next in x, from one column to the next in y.
    float m_fRadius;

    CLCVMotion() { InitLCVMotion(); }

    void InitLCVMotion();
    void FreeLCVMotion() {}

    bool CreateLCVMotion(int lines, int cols);
    /// Places all pegs and gives them their radius.
    void SetLCVMotionPos(tagVector3 pos, tagVector3 space, float radius);

    /// Steps the pegs. 2 when one of them moved or ended a timed spell, else 0.
    int Update(float dt);

    // A step of everything, and then `Clash`. Without a body or any list they do nothing. The lists give 2 when one of
    // the bodies moved or ended a timed spell, else 0. The areas of a single body stand still.

    tagLineCol UpdateClash(float dt, CVMotion* body, tagVector4 const* bounds, float elasticity, float mass);
    tagLineCol UpdateClash(float dt, CVMotion* body, TBodies<CVMotionArea>* areas, tagVector4 const* bounds,
                           float elasticity, float mass);
    int UpdateClash(float dt, TBodies<CVMotion>* bodies, tagVector4 const* bounds, float elasticity, float mass);
    int UpdateClash(float dt, TBodies<CVMotion>* bodies, TBodies<CVMotionArea>* areas, tagVector4 const* bounds,
                    float elasticity, float mass);
    int UpdateClash(float dt, TBodies<CVMotion>* bodies, TBodies<CVMotionVec>* quads, tagVector4 const* bounds,
                    float elasticity, float mass);

    // A single body meets pegs, obstacles and bounds. Gives the cell of the last peg that it met, (0, 0) for none, and
    // `kNoCell` for a body at rest, which meets nothing.

    tagLineCol Clash(CVMotion* body, tagVector4 const* bounds, float elasticity, float mass);
    tagLineCol Clash(CVMotion* body, TBodies<CVMotionArea>* areas, tagVector4 const* bounds, float elasticity,
                     float mass);
    tagLineCol Clash(CVMotion* body, TBodies<CVMotionVec>* quads, tagVector4 const* bounds, float elasticity,
                     float mass);

    // All bodies meet pegs, each other, obstacles and bounds.

    void Clash(TBodies<CVMotion>* bodies, tagVector4 const* bounds, float elasticity, float mass);
    void Clash(TBodies<CVMotion>* bodies, TBodies<CVMotionArea>* areas, tagVector4 const* bounds, float elasticity,
               float mass);
    void Clash(TBodies<CVMotion>* bodies, TBodies<CVMotionVec>* quads, tagVector4 const* bounds, float elasticity,
               float mass);

    // Each pair of bodies, or a body with each of a list.

    static void Clash(TBodies<CVMotion>* bodies);
    static void Clash(CVMotion* body, TBodies<CVMotion>* bodies);
    static void Clash(CVMotion* body, TBodies<CVMotionArea>* areas);
    static void Clash(CVMotion* body, TBodies<CVMotionVec>* quads);

    // Run ahead in steps of `step` until a body meets the bounds, and give its position then; (0, 0, 0) when it doesn't
    // within `time`. They move the bodies themselves, not copies. A `mask` of 0 never stops.

    tagVector3 FindLineClash(int mask, CVMotion* body, tagVector4 bounds, float elasticity, float mass, float step,
                             float time);
    /// For the body at `index`.
    tagVector3 FindLineClash(int mask, int index, TBodies<CVMotion>* bodies, tagVector4 bounds, float elasticity,
                             float mass, float step, float time);

    // Places along a side of a rectangle, named by an LRTB flag (without one the bottom) with EDGE_ bits. Sizes
    // are (width, height), and obstacles are placed by their top-left corner.

    /// The velocity along the side.
    static tagVector3 VelocityFromEdge(float speed, int edge);
    /// The range of a top-left corner there.
    static tagVector4 MakeArea(tagVector4 rect, tagVector3 size, int edge);
    /// The first and last place of a row and the direction from one to the other, against its velocity. Returns the
    /// range. z is not written.
    static tagVector4 MakePos(tagVector3& start, tagVector3& end, tagVector3& direction, tagVector4 rect,
                              tagVector3 size, int edge);
    /// The place in the middle of the side, or of the rectangle without a flag. z is not written.
    static void MakeCenterPos(tagVector3& position, tagVector4 rect, tagVector3 size, int edge);

    // An area that goes to and fro along a side. `accelerate` and `gravity` are as in `CVMotion::SetVMove`.

    /// Sets it going from the middle.
    static void MakeArea(CVMotionArea* area, float speed, float accelerate, tagVector3 gravity, tagVector4 rect,
                         tagVector3 size, int edge, bool contactDelete);
    /// Turns it back at the ends: call it after each step. Returns the edge for the next call.
    static int CheckOverArea(CVMotionArea* area, tagVector4 rect, float speed, float accelerate, tagVector3 gravity,
                             tagVector3 size, int edge, bool contactDelete);

    // Rows along a side. They replace the list's bodies, reach one past the end, and stand still. A step (size + gap)
    // that doesn't lead forward gives one item.

    static void MakeArea(TOwnedBodies<CVMotionArea>* list, tagVector4 rect, tagVector3 size, tagVector3 gap, int edge,
                         bool contactDelete);
    static void MakeVec(TOwnedBodies<CVMotionVec>* list, tagVector4 rect, tagVector3 size, tagVector3 gap, int edge,
                        bool contactDelete);

    // Keep a row scrolling: call one after each step. Areas that have left the rectangle go, and new ones follow behind
    // the last. An empty row stays empty, and one whose step doesn't lead forward gets no more.

    static void CheckOverArea(TOwnedBodies<CVMotionArea>* list, tagVector4 rect, float speed, float accelerate,
                              tagVector3 gravity, tagVector3 size, tagVector3 gap, int edge, bool contactDelete);
    /// Only marks them, with VMOTIONEVENT_DELETE or VMOTIONEVENT_CREATE: see `CLCVMotion_Clash::CheckMotionArea`.
    static void CheckOverAreaState(TOwnedBodies<CVMotionArea>* list, tagVector4 rect, float speed, float accelerate,
                                   tagVector3 gravity, tagVector3 size, tagVector3 gap, int edge, bool contactDelete);

    // Grids, row by row, that replace the list's bodies. The step is size + gap. Arcs are placed by their centre.

    static void MakeArc(TOwnedBodies<CVMotion>* list, tagVector3 origin, tagVector3 size, tagVector3 gap, float radius,
                        int countX, int countY);
    static void MakeArea(TOwnedBodies<CVMotionArea>* list, tagVector3 origin, tagVector3 size, tagVector3 gap,
                         int countX, int countY, bool contactDelete);
    static void MakeVec(TOwnedBodies<CVMotionVec>* list, tagVector3 origin, tagVector3 size, tagVector3 gap, int countX,
                        int countY, bool contactDelete);

    // `CVMotion::SetVMove` on each of a list.

    static void MotionArea(TBodies<CVMotionArea>* list, tagVector3 velocity, float accelerate, tagVector3 gravity,
                           bool contactDelete);
    static void MotionVec(TBodies<CVMotionVec>* list, tagVector3 velocity, float accelerate, tagVector3 gravity,
                          bool contactDelete);

    // Split a circle in two that fly apart, one radius from where it was. The new one, with the second motion, takes
    // its index, and the old one the next. They return the index, or -1 when there is none.

    static int MakeArc(TOwnedBodies<CVMotion>* list, int index, tagVector3 velocity1, float accelerate1,
                       tagVector3 gravity1, tagVector3 velocity2, float accelerate2, tagVector3 gravity2);
    /// Both keep the accelerations of the old one.
    static int MakeArc(TOwnedBodies<CVMotion>* list, int index, tagVector3 velocity1, tagVector3 velocity2);
};
