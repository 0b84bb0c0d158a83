#pragma once

#include "Library/Base/Saturate.h"
#include "Library/Motion/Shapes/MotionArc.h"
#include "Library/Motion/Shapes/MotionArea.h"

class CMotionMgr;

/// A shape that contacts use up: what the others give it gathers in its eigen amount, and once that is full it goes.
template <class Shape>
class CTAvoidMotion : public Shape {
public:
    /// What it gives to others, and what it takes itself.
    void SetAlive(float alive) { this->SetEigenValue(alive, alive); }
    /// When it is full it fades out for `time`. True when that begins.
    bool DecAlive(float amount, double time) { return this->AddEigenValue(amount) && this->DelTimer(time); }
    /// How much it can still take, without a fraction.
    int RestAlive() const { return SaturateToInt(this->RestEigenValue()); }
};

class CAMotionArea : public CTAvoidMotion<CMotionArea> {
public:
    CAMotionArea() { InitAMotionArea(); }

    void InitAMotionArea() { m_nSupplied = 0; }
    void FreeAMotionArea() {}

    /// As `DecAlive`, but it only freezes, and for the whole time again at each further contact.
    bool FreezeAlive(float amount, double time) { return AddEigenValue(amount) && FreezeTimer(time); }

    int m_nSupplied;  ///< Arcs that were queued for it while nobody counted those on their way.
};

class CAMotionArc : public CTAvoidMotion<CMotionArc> {
public:
    void InitAMotionArc() {}
    void FreeAMotionArc() {}
};

/// What the player drags.
class CAMotionMove : public CAMotionArea {
public:
    void InitAMotionMove() {}
    void FreeAMotionMove() {}
};

/// The record of a member, with its eigen value and the share of its amount in the first two user words. Without a
/// member or a record it answers an empty area.
CFRect GetAliveView(CMotionMgr const& shapes, int index, tagObjectView* view);
CFRect GetAliveView(CMotion& shape, tagObjectView* view);
