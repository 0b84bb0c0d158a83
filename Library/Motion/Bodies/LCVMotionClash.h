#pragma once

#include "Library/Base/Base.h"
#include "Library/Motion/Bodies/BodyLists.h"
#include "Library/Motion/Bodies/VMotionArea.h"
#include "Library/Motion/Bodies/VMotionVec.h"

/// A world of bodies that fly about and bounce off each other: the base of the games with balls. One frame is `Update`,
/// `ClashAll` or `ClashCCA`, what else the game has to meet, and `CheckMotion`.
///
/// The bodies belong to the game's own lists, which it hands in; the world lists them by id. The fixed ones, off which
/// others bounce as off circles, are the world's own list.
///
/// What happens is reported as VMOTIONMESSAGE, in the middle of a pass. **No handler may delete a body**, not even on
/// VMOTIONMESSAGE_REMOVE: the pass goes on reading it. A body that is reported there is marked for removal, and
/// `CheckMotion` or `CheckMotionArea` deletes it in the same frame, after one more report. Handlers look bodies up by
/// their id. Null lists and null bodies do nothing.
class CLCVMotion_Clash : public TBodies<CVMotion>, public virtual CBase {
public:
    tagVector3 m_vPosVecStart;  ///< Where the last layout began,
    tagVector3 m_vPosVecSpace;  ///< and its steps.
    float m_fRadius;            ///< Of the moving bodies, as the game wants them; the world doesn't read it.
    tagVector4 m_vArea;         ///< The bounds,
    float m_fAreaElasticity;
    float m_fAreaMass;
    TBodies<CVMotion> m_UnFixed;
    TBodies<CVMotionArea> m_Area;
    TBodies<CVMotionVec> m_Vec;

    CLCVMotion_Clash() { InitLCVMotion_Clash(); }
    ~CLCVMotion_Clash() override { FreeLCVMotion_Clash(); }

    void InitLCVMotion_Clash();
    void FreeLCVMotion_Clash() { DelLCVMotion_Clash(); }
    bool CreateLCVMotion_Clash(tagVector4 area, float radius, float elasticity, float mass);
    /// Forgets all bodies.
    void DelLCVMotion_Clash();

    /// Adds a new moving circle to the game's list and to the world. Returns its index in the former, or -1. See
    /// `CVMotion::SetVMove`; with a zero velocity it stands, but still takes part.
    int AddVMotion_UnFixed(TOwnedBodies<CVMotion>* list, tagVector3 pos, tagVector3 velocity, float accelerate,
                           tagVector3 gravity, float radius, bool contactDelete);

    // Make one of the world's lists the same as one of the game's.
    void MakeFixed(TOwnedBodies<CVMotion>* list);
    void MakeUnFixed(TOwnedBodies<CVMotion>* list);
    void MakeVec(TOwnedBodies<CVMotionVec>* list);
    void MakeArea(TOwnedBodies<CVMotionArea>* list);
    // Set mass and elasticity of all its bodies.
    void MakeFixed(float mass, float elasticity);
    void MakeUnFixed(float mass, float elasticity);
    void MakeVec(float mass, float elasticity);
    void MakeArea(float mass, float elasticity);

    // The first body at a point, and its index, or -1 with `out` as it was. `out` is optional.

    /// A moving body.
    int TouchC(tagVector2 point, CVMotion** out) const;
    /// The same within its bounding square, which is easier to hit.
    int TouchCA(tagVector2 point, CVMotion** out) const;
    int TouchA(tagVector2 point, CVMotionArea** out) const;
    int TouchV(tagVector2 point, CVMotionVec** out) const;

    /// Steps all bodies. Returns in which lists timed spells run: 1 the fixed ones, 4 areas, 8 quads.
    int Update(float dt);

    // The clashes of a step: moving bodies with fixed ones, each other, areas, quads and bounds. A body that goes on
    // contact (see VMOTIONEVENT) leaves the world when it meets another such body that is not a moving one.

    void ClashAll();
    /// Without the quads.
    void ClashCCA();
    /// All moving bodies with one area,
    void ClashAreaRange(CVMotionArea* area);
    /// or with one body of any kind, such as a paddle.
    void Clash(CVMotion* other);
    /// The bodies of a list with the fixed ones (1), areas (4) and quads (8) of the world. Where two meet each adds the
    /// other's eigen value to its own amount, and the one whose amount is full leaves its list.
    void ClashEigen(int kinds, TBodies<CVMotion>* list);

    // Push all moving bodies out of a body, of all fixed ones, or of all quads. See `CVMotion::MoveOutArea`.

    void MoveOutArea(CVMotion* body, tagVector3 direction);
    void MoveOutAreaArc(tagVector3 direction);
    void MoveOutAreaVec(tagVector3 direction);

    /// Deletes the bodies that are to go from the game's list of moving bodies, and from the world.
    void CheckMotion(TOwnedBodies<CVMotion>* list);
    /// Keeps a row of areas scrolling in the bounds, and the world's areas in step with it. See
    /// `CLCVMotion::CheckOverArea`.
    void CheckMotionArea(TOwnedBodies<CVMotionArea>* areas, float speed, float accelerate, tagVector3 gravity,
                         tagVector3 size, tagVector3 gap, int edge, bool contactDelete);

    // Layouts of fixed circles and quads, which join the game's two lists and the world. `start` is the first place and
    // `space` the step in x and y; `size` is that of a quad.

    /// Deletes a layout: all bodies of both lists. With one list missing it does nothing.
    void DelLCVMotion_ClashPosVec(TOwnedBodies<CVMotion>* arcs, TOwnedBodies<CVMotionVec>* vecs);
    /// A grid of circles (type 0) or quads (1).
    void SetLCVMotion_ClashPosVec(TOwnedBodies<CVMotion>* arcs, TOwnedBodies<CVMotionVec>* vecs, int cols, int rows,
                                  tagVector3 start, tagVector3 space, float radius, tagVector3 size, int type);
    /// Staggered rows: every second one has one place more. By type: circles (0), quads (1), rows of circles and of
    /// quads (2, 3), in turn (4), circles between two quads (5), in turn from both ends (6).
    void SetLCVMotion_ClashPosVec(TOwnedBodies<CVMotion>* arcs, TOwnedBodies<CVMotionVec>* vecs, tagVector4 /*bounds*/,
                                  int cols, int rows, tagVector3 start, tagVector3 space, float radius, tagVector3 size,
                                  int type);
    /// A circle and a quad at each place of a pattern; see `MakePosVec`.
    void SetLCVMotion_ClashPosVecSamePos(TOwnedBodies<CVMotion>* arcs, TOwnedBodies<CVMotionVec>* vecs,
                                         tagVector4 bounds, int cols, int rows, tagVector3 start, tagVector3 space,
                                         float radius, tagVector3 size, int type);
    /// A circle and a quad at one place.
    void SetLCVMotion_ClashPosVec(TOwnedBodies<CVMotion>* arcs, TOwnedBodies<CVMotionVec>* vecs, tagVector3 position,
                                  float radius, tagVector3 size);
    /// A grid of quads with gaps. It replaces the bodies of the list and all quads of the world.
    void MakeVec(TOwnedBodies<CVMotionVec>* list, tagVector3 start, tagVector3 size, tagVector3 gap, int cols, int rows,
                 bool contactDelete);

    /// The place with that index, row by row, in a pattern for pairs; (0, 0, 0) when there is none. By type: staggered
    /// rows with one place more (0) or less (2), a full grid (4), a pyramid (6) on its base or (8) on its top. The odd
    /// type after each has the same rows with each place drawn anew, at random in its cell of the bounds.
    ///
    /// Row 0 stays empty but for type 6. Here it also counts for type 7, whose builder leaves it out.
    static tagVector3 MakePosVec(int type, tagVector4 bounds, int cols, int rows, int index, tagVector3 start,
                                 tagVector3 space, tagVector3 size);

    // Moving circles, of which the game's list and `m_UnFixed` have the same at each index.

    /// Splits one in two that fly apart, one radius from where it was. The new one, with the second motion, takes its
    /// index, and the old one the next. Returns the index, or -1 when there is none.
    int MakeArc(TOwnedBodies<CVMotion>* list, int index, tagVector3 velocity1, float accelerate1, tagVector3 gravity1,
                tagVector3 velocity2, float accelerate2, tagVector3 gravity2);
    /// Both keep the accelerations of the old one.
    int MakeArc(TOwnedBodies<CVMotion>* list, int index, tagVector3 velocity1, tagVector3 velocity2);
    /// Deletes one.
    void DelArc(TOwnedBodies<CVMotion>* list, int index);
};
