#pragma once

#include "Library/Base/Time/Value.h"
#include "Library/Motion/Bodies/BodyLists.h"
#include "Library/Motion/Bodies/VMotionArea.h"
#include "Library/Motion/Bodies/VMotionVec.h"

// Values over time that turn or move whole lists of bodies. Call one of the functions after each `Update` that reports
// a change: it applies what was added since the one before. A null list does nothing.
//
// The forms with balls push back those that lie inside a quad, against their direction of travel.

/// An angle in degrees, by which quads turn: every second one the other way, unless told otherwise.
class CVMotion_Rotate : public CTValueProcess<float> {
public:
    CVMotion_Rotate() = default;

    void InitVMotion_Rotate() {}
    void FreeVMotion_Rotate() {}

    /// All the same way.
    void RotateMotion(TOwnedBodies<CVMotionVec>* quads);
    void RotateMotion(TOwnedBodies<CVMotionVec>* quads, TOwnedBodies<CVMotion>* balls);
    void RotateMotion(TBodies<CVMotionVec>* quads);
    void RotateMotion(TBodies<CVMotionVec>* quads, TBodies<CVMotion>* balls);
};

/// An offset by which bodies move.
class CVMotion_Move : public CTValueProcess<tagVector3> {
public:
    CVMotion_Move() = default;

    void InitVMotion_Move() {}
    void FreeVMotion_Move() {}

    void MoveMotion(TOwnedBodies<CVMotion>* bodies);
    void MoveMotion(TOwnedBodies<CVMotionArea>* areas);
    void MoveMotion(TOwnedBodies<CVMotionVec>* quads);
    void MoveMotion(TOwnedBodies<CVMotionVec>* quads, TOwnedBodies<CVMotion>* balls);
    void MoveMotion(TBodies<CVMotion>* bodies);
    void MoveMotion(TBodies<CVMotionArea>* areas);
    void MoveMotion(TBodies<CVMotionVec>* quads);
    void MoveMotion(TBodies<CVMotionVec>* quads, TBodies<CVMotion>* balls);
};
