#pragma once

#include "Library/Base/LineCol.h"
#include "Library/Base/Lists/PairVector.h"
#include "Library/Motion/Bodies/VMotionVec.h"

/// A part of the wall. It takes hits: one finishes it, and it goes a moment later.
template <class Body>
class TAliveBody : public Body {
public:
    static constexpr float kHit = 2;
    static constexpr float kLeaveTime = 0.1f;

    void SetAlive(float alive) { m_fAlive = m_fAliveMax = alive; }
    void DecreaseAlive() {
        m_fAlive -= kHit;
        if (m_fAlive <= 0) this->SetDelete(kLeaveTime, true);
    }
    float RateAlive() const { return m_fAlive / m_fAliveMax; }

    float m_fAlive;
    float m_fAliveMax;
    tagLineCol m_tLineCol;  ///< The cell of a brick on the board.

protected:
    void InitAliveBody() {
        SetAlive(kHit);
        m_tLineCol = kNoCell;
    }
};

/// The neighbours to which a brick has a joint of its own. The others have theirs to it.
enum BRICKJOINT : int { BRICKJOINT_RIGHT = 1, BRICKJOINT_ABOVE = 2 };

class CVMotionObject : public TAliveBody<CVMotion> {
public:
    CVMotionObject() { InitVMotionObject(); }

    void InitVMotionObject() { InitAliveBody(); }
    void FreeVMotionObject() {}

    CTPairVector<int, unsigned int> m_vLinkID;  ///< The ids of its joints, by BRICKJOINT.
};

/// Fills the gap between two bricks of one colour. Its delegate is the brick that has it, and goes after it.
class CVMotionVecObject : public TAliveBody<CVMotionVec> {
public:
    CVMotionVecObject() { InitVMotionVecObject(); }

    void InitVMotionVecObject() { InitAliveBody(); }
    void FreeVMotionVecObject() {}

    /// Null for one that belongs to none.
    CVMotionObject* GetVMotionObject() const { return static_cast<CVMotionObject*>(GetDBaseIDPtr()); }
};
