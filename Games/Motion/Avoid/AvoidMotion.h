#pragma once

#include "Library/Base/Lists/DArray.h"
#include "Library/Base/Lists/Vector.h"
#include "Library/Base/Time/Process.h"
#include "Library/Motion/Shapes/MotionArc.h"
#include "Library/Motion/Shapes/MotionArea.h"

class CMotionMgr;
class CRandom;

/// A shape that contacts use up: what the others give it gathers in its eigen amount, and once that is full it goes.
template <class Shape>
class CTAvoidMotion : public Shape {
public:
    /// What it gives to others, and what it takes itself.
    void SetAlive(float alive) { this->SetEigenValue(alive, alive); }
    /// When it is full it fades out for `time`. True when that begins.
    bool DecAlive(float amount, double time) { return this->AddEigenValue(amount) && this->DelTimer(time); }
};

class CAMotionArea : public CTAvoidMotion<CMotionArea> {
public:
    CAMotionArea() { InitAMotionArea(); }

    void InitAMotionArea() { m_nSupplied = 0; }
    void FreeAMotionArea() {}

    /// As `DecAlive`, but it only freezes, and for the whole time again at each further contact.
    bool FreezeAlive(float amount, double time) { return AddEigenValue(amount) && FreezeTimer(time); }

    int m_nSupplied;  ///< How many arcs were sent against it.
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

/// What is still to be sent against the shapes of a manager. Types count from 1.
struct tagASupply {
    CTVector<CFRect> m_vLanes;  ///< That of each type, or none.
    CTDArray<int> m_cCounts;    ///< For each type.
    CTVector<tagType> m_vQueue;
    tagProcess m_tClock;

    tagASupply();

    void Create(int types);
    /// For a new play: nothing is to be sent.
    void Restart();
    /// False without a lane for the type.
    bool GetLane(int type, CFRect& lane) const { return m_vLanes.GetVector(type - 1, lane); }
    int CountOf(int type) const;
    /// Whether there is something to be sent for one of these shapes.
    bool IsWanted(CMotionMgr const& shapes) const;
    /// Starts the clock if something is `due`, and answers whether it runs.
    bool PlayClock(bool due);

    /// Makes the types likely that `other` makes unlikely, and those that `counts` has many of.
    static void SetRandom(CRandom& choice, CRandom const* other, int base, CTDArray<int> const& counts);
};

/// The record of a member, with its eigen value and the share of its amount in the first two user words. Without a
/// member or a record it answers an empty area.
CFRect GetAliveView(CMotionMgr const& shapes, int index, tagObjectView* view);
CFRect GetAliveView(CMotion& shape, tagObjectView* view);
