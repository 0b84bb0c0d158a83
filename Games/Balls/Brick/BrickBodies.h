#pragma once

#include "Library/Base/LineCol.h"
#include "Library/Base/Lists/PairVector.h"
#include "Library/Motion/Bodies/VMotionVec.h"

/// A body that takes hits. One finishes it, and it goes a moment later.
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

    float m_fAlive = kHit;
    float m_fAliveMax = kHit;
};

/// The neighbours to which a brick has a joint of its own. The others have theirs to it.
enum BRICKJOINT : int { BRICKJOINT_RIGHT = 1, BRICKJOINT_ABOVE = 2 };

class CVMotionObject : public TAliveBody<CVMotion> {
public:
    tagLineCol m_tLineCol = kNoCell;            ///< Its cell on the board.
    CTPairVector<int, unsigned int> m_vLinkID;  ///< The ids of its joints, by BRICKJOINT.
};

/// Fills the gap between two bricks of one colour. Its delegate id is the id of the brick that has it.
class CVMotionVecObject : public TAliveBody<CVMotionVec> {};
