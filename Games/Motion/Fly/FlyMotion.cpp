/*
 * Holds the rules for strength, hits, freezing and range of what moves in these games. Flyers and
 * bullets lose strength in DecAlive, which starts their fading out once it reaches 0. PrevUpdate
 * looks after what time or distance ends: it thaws a frozen flyer and retires a bullet beyond its
 * range. The player adds a list of item timers, which are compared with a count that the caller
 * supplies. Constructors run the Init methods, which can also be called again to reset a member.
 */
#include "Games/Motion/Fly/FlyMotion.h"

namespace {

constexpr double kHitRate = 0.98;

}  // namespace

// Flyers

void CFMotionObject::InitFMotionObject() {
    SetAlive(kAlive);
    m_nCoinType = 0;
    m_dHitRate = kHitRate;
    m_tBreak.SetProcess(kBreakTime);
}

void CFMotionObject::DecAlive(float damage, double deleteDelay, double hitTime) {
    constexpr float kWeak = 10;
    // Hits on an object that is already at 0 are ignored, so its fading out is not started again.
    if (m_fAlive <= 0) return;
    m_fAlive -= damage;
    if (m_fAlive <= 0) {
        m_fAlive = 0;
        DelTimer(deleteDelay);
    } else if (damage >= m_fAlive / 2 || (m_fAlive <= kWeak && static_cast<int>(m_fAlive) % 2 == 0)) {
        // The damage is measured against half of what is left after the hit: 2 off 5 leaves 3, and
        // 2 >= 1.5 counts as heavy. With 10 or less left, an even whole part is enough as well, so
        // light hits show on some values and not on others.
        PlayTimer(hitTime, m_dHitRate, 0);
    }
}

void CFMotionObject::SetBreak() {
    SetFreeze(true);
    m_tBreak.Play();
}

void CFMotionObject::PrevUpdate(double dt) {
    CMotionFactor::PrevUpdate(dt);
    if (!IsNoCheck()) return;
    // An object may have been frozen by SetFreeze alone, without SetBreak. Its break time then
    // starts here, so that freeze ends too.
    if (!m_tBreak.IsProcess()) m_tBreak.Play();
    if (m_tBreak.IsUpdateToEnd(dt, /*loop=*/true, /*carry=*/true)) {
        SetFreeze(false);
        SetNoContact(false);
    }
}

void CFMotionObject::Wobble(double keyTime, CFPoint there, CFPoint back) {
    DelPVFactor();
    // The path returns to the zero offset after each swing, so the loop closes without a jump.
    for (CFPoint const& offset : {there, CFPoint(), back, CFPoint()}) AddFactorMgrPos(keyTime, offset);
    CBProcess::Play(0, PLAYMODE_LOOP, 0);
}

void CFMotionObject::MakeFactorChar(int direction) {
    if (direction & LRTB_HORIZONTAL) {
        Wobble(0.8, {0, -8}, {0, 8});
    } else {
        Wobble(0.8, {-8, 0}, {8, 0});
    }
}

void CFMotionObject::MakeFactorBoss(int direction) {
    if (direction & LRTB_HORIZONTAL) {
        Wobble(1, {-10, 10}, {10, 10});
    } else {
        Wobble(1, {-10, -10}, {10, -10});
    }
}

// Bullets and coins

void CFMotionBullet::InitFMotionBullet() {
    SetAlive(1);
    SetRange({}, 0);
}

void CFMotionBullet::SetRange(CFPoint origin, float range) {
    m_ptOrigin = origin;
    m_fRange = range;
}

float CFMotionBullet::GetAlive() const {
    // With strength 20 and range 400, a bullet 100 away from its origin has 20 * (1 - 0.25) = 15.
    // The test for 0 also avoids a division by zero.
    return m_fRange == 0 ? m_fAlive : m_fAlive * (1 - Pos().Length(m_ptOrigin) / m_fRange);
}

void CFMotionBullet::DecAlive(float damage, double deleteDelay) {
    if (m_fAlive <= 0) return;
    m_fAlive -= damage;
    if (m_fAlive > 0) return;
    m_fAlive = 0;
    DelTimer(deleteDelay);
}

void CFMotionBullet::PrevUpdate(double) {
    constexpr double kFadeTime = 0.1;
    // Without the IsDelete test each further update would start the fading again.
    if (m_fRange != 0 && !IsDelete() && Pos().Length(m_ptOrigin) > m_fRange) DelTimer(kFadeTime);
}

// Items

void CFMotionDistance::SetFrontOrBack(int items, CFPoint pos, CFPoint offset, bool front) {
    m_nItems = items;
    if (IsBomb()) {
        if (front) {
            SetFront(true);
        } else {
            SetBack(true);
        }
    } else if (IsFreeze()) {
        SetFreeze(true);
    } else if (IsMagnet()) {
        SetRotate(true);
    } else if (IsFollow()) {
        SetFixedPos(true);
    }
    Area(front ? pos - offset : pos + offset);
}

// The player

namespace {

/// The place of the first flagged item, or -1.
int ItemOf(int flags) {
    // Turns a flag bit into a place in the list: 6 holds speed and magnet, and speed comes first,
    // so the answer is 1.
    if (flags & CFMotionMove::kDoubleFlag) return CFMotionMove::kDouble;
    if (flags & CFMotionMove::kSpeedFlag) return CFMotionMove::kSpeed;
    if (flags & CFMotionMove::kMagnetFlag) return CFMotionMove::kMagnet;
    return -1;
}

}  // namespace

void CFMotionMove::InitFMotionMove() {
    m_nBulletLevel = 0;
    m_cItems.DelTime();
    // Adding in the order of Item makes each enumerator the index of its own timer, on which
    // ItemOf relies.
    for (int item = 0; item < kItemCount; ++item) m_cItems.AddTime(0, 1 << item, false);
}

void CFMotionMove::SetFMotionMove(int flags, double end) { m_cItems.SetTimer(ItemOf(flags), end, true); }

// A stopped timer would run again at the next count below its length.
void CFMotionMove::DelFMotionMove(int flags) { m_cItems.SetTimer(ItemOf(flags), 0, false); }

void CFMotionMove::DelFMotionMove() {
    // Also ends kPower, which has no flag and cannot be reached through ItemOf.
    for (int item = 0; item < kItemCount; ++item) m_cItems.SetTimer(item, 0, false);
}
