// CFlyProcess: hits and rewards, bullets, and the finger.
#include "Games/Motion/Fly/FlyProcess.h"
#include "Library/Base/ToRandom.h"

namespace {

constexpr double kObjectFade = 0.5;
constexpr double kShortFade = 0.1;
constexpr double kHitTime = 0.01;
constexpr double kItemDistance = 250;
constexpr float kPointsPerWorth = 10;

/// Types of objects that do something when they go.
enum { kBombObject = 1, kJewelObject = 2 };

// An ordinary coin of worth 1 brings 10 points. The saturation keeps a huge worth from overflowing
// the int.
int Points(float worth) { return SaturateToInt(worth * kPointsPerWorth); }

void Destroy(CFMotionObject& object) { object.DecAlive(object.m_fAlive, kObjectFade, kHitTime); }

/// Whether that bullet, if it is still there, shoots the object down.
bool ShootDown(CFMotionObject& object, CTMotionMgr<CFMotionBullet> const& bullets, unsigned bulletID) {
    // The bullet's own life is the damage: one of 2 leaves an object of 5 with 3. A bullet that is
    // gone does none.
    CFMotionBullet* bullet = nullptr;
    if (bullets.GetTMotionMgrID(bulletID, &bullet) < 0) return false;
    object.DecAlive(bullet->m_fAlive, kObjectFade, kHitTime);
    return object.IsDelete();
}

}  // namespace

// Every manager deletes its removed members itself.
int CFlyProcess::BaseMessage(unsigned receiver, unsigned sender, unsigned code, int, tagHyperUInt payload) {
    if (!IsBaseID(receiver)) return 0;
    // The first number of the payload names the sender's member, the second what it touched.
    unsigned const id = payload.GetInt(0);
    unsigned const otherID = payload.GetInt(1);
    bool const touched = code == MOTIONMESSAGE_ADDEIGEN;

    if (IsBaseID(sender)) {
        HandleObject(code, id, otherID);
    } else if (m_cBosses.IsBaseID(sender)) {
        HandleBoss(code, id, otherID);
    } else if (m_cBullets.IsBaseID(sender)) {
        CFMotionBullet* bullet = nullptr;
        if (touched && m_cBullets.GetTMotionMgrID(id, &bullet) >= 0) bullet->DecAlive(bullet->m_fAlive, kShortFade);
    } else if (m_cCoins.IsBaseID(sender)) {
        CFMotionBullet* coin = nullptr;
        // A magnet also brings in coins that are collected already.
        if (!touched || m_cCoins.GetTMotionMgrID(id, &coin) < 0 || coin->IsDelete()) return 0;
        // The fade leaves the coin in the list for a moment, and the check above keeps it from
        // being paid again.
        coin->DelTimer(kShortFade);
        MakeCoin(coin->Type(), coin->m_fAlive);
    } else if (m_cEvents.IsBaseID(sender)) {
        CFMotionObject* object = nullptr;
        if (code == MOTIONMESSAGE_APPEAREND) SetEvent();
        if (!touched || !m_cMover.IsBaseID(otherID) || m_cEvents.GetTMotionMgrID(id, &object) < 0) return 0;
        AddMiss(m_nSurvival);
        Destroy(*object);
    }
    return 0;
}

void CFlyProcess::HandleObject(unsigned code, unsigned id, unsigned otherID) {
    CFMotionObject* object = nullptr;
    if (GetTMotionMgrID(id, &object) < 0) return;
    // Paid on removal, not on the hit, so a fading object gives its reward only when it goes.
    if (code == MOTIONMESSAGE_REMOVE) Reward(*object);
    if (code != MOTIONMESSAGE_ADDEIGEN) return;

    if (m_cMover.IsBaseID(otherID)) {
        // Before Destroy, which takes away the life that the miss is worked out from. A life of 3
        // costs 30.
        AddMiss(Points(object->m_fAlive));
        Destroy(*object);
    } else if (ShootDown(*object, m_cBullets, otherID)) {
        ++m_nObjectsDestroyed;
        // The object itself still counts here, so a total of 1 means that it is the last of its
        // wave.
        if (GetObjectMakeTotal(static_cast<int>(object->GetDBaseID())) == 1) ++m_nWavesCleared;
    }
}

void CFlyProcess::HandleBoss(unsigned code, unsigned id, unsigned otherID) {
    constexpr double kSpeedUp = 2;
    CFMotionObject* boss = nullptr;
    if (code != MOTIONMESSAGE_ADDEIGEN || m_cBosses.GetTMotionMgrID(id, &boss) < 0) return;
    // Anything but a bullet ends here, since its number isn't found among them.
    if (!ShootDown(*boss, m_cBullets, otherID)) return;
    ++m_nObjectsDestroyed;
    SlideScrolling(kSpeedUp, kBossScrollRate, MakeRate());
}

// Rewards. They are paid while their object is being removed, so the list of objects must stay as it is.

void CFlyProcess::Reward(CFMotionObject const& object) {
    if (object.Type() == kBombObject) MakeBomb(object.Pos());
    if (object.Type() == kJewelObject) MakeBijou(object.Pos());
    AddCoin(object.Pos(), object.m_nCoinType, CFPoint());
}

void CFlyProcess::MakeBomb(CFPoint pos) { Range(MOTIONRANGE_ARC, pos, RowSpacing(0), kShortFade, MOTIONACTION_DELETE); }

// Five coins of ten and two to four of one, so a jewel is worth 52 to 54, or 520 to 540 points,
// besides the object's usual coin.
void CFlyProcess::MakeBijou(CFPoint pos) {
    constexpr int kBigCoins = 5;
    DropCoins(pos, kBigCoins, FLYCOIN_TEN);
    DropCoins(pos, 2 + RandomBelow(3), FLYCOIN_COIN);
}

void CFlyProcess::DropCoins(CFPoint pos, int count, int coinType) {
    constexpr float kSpread = 10;
    for (int i = 0; i < count; ++i) {
        // Each coin is thrown faster than the one before: the first gets 60 to 70 along the flight
        // and 15 to 25 across it, the fifth 100 to 110 and 17 to 27. AddCoin turns the pair back
        // before it uses it.
        float const along = 60 + 10.f * static_cast<float>(i);
        float const across = 15 + 0.5f * static_cast<float>(i);
        float const alongSpread = ToRandom::RandomRangeF(along, along + kSpread);
        float const acrossSpread = ToRandom::RandomRangeF(across, across + kSpread);
        AddCoin(pos, coinType, Turned({alongSpread, acrossSpread}));
    }
}

float CFlyProcess::GetObjectCoin(int coinType) const {
    return coinType == FLYCOIN_TEN ? 10.f : coinType == FLYCOIN_TWENTY ? 20.f : 1.f;
}

int CFlyProcess::AddCoin(CFPoint pos, int coinType, CFPoint spread) {
    CFMotionBullet* coin = nullptr;
    if (m_cCoins.AddUMotionMgr(&coin) < 0) return -1;
    m_cCoins.SetVelocity(kRateAtRandom, false);
    CFPoint velocity = Turned(m_cCoins.m_cVelocity.Velocity());
    float const drift = ToRandom::RandomRangeF(7, 12);
    if (spread.IsClear()) {
        // A single coin drifts towards the mover; level with it, chance decides.
        float const way = Across(m_cMover.Pos() - pos);
        bool const back = way == 0 ? RandomBelow(2) == 0 : way < 0;
        velocity.y = back ? -drift : drift;
    } else {
        spread = Turned(spread);
        // The spread adds to the speed along the flight in whichever direction the coin already
        // has. Across it, drift and spread work against each other: 10 and 20 give 10 to one side
        // or the other, at random.
        velocity.x += velocity.x < 0 ? -spread.x : spread.x;
        velocity.y = RandomBelow(2) == 0 ? drift - spread.y : spread.y - drift;
    }
    // The worth travels as the coin's life, and BaseMessage reads it from there when the coin is
    // collected.
    coin->SetAlive(GetObjectCoin(coinType));
    return m_cCoins.AddMotionMgr(coin, coinType, pos, Turned(velocity), kRateAtRandom, 0, 0);
}

void CFlyProcess::MakeCoin(int coinType, float value) {
    // The effects of special coins last for a stretch of the flight, not for a time.
    double const end = m_fDistance + kItemDistance;
    switch (coinType) {
        case FLYCOIN_COIN:
        case FLYCOIN_TEN:
        case FLYCOIN_TWENTY: AddScore(Points(value)); break;
        case FLYCOIN_DOUBLE: m_cMover.SetFMotionMove(CFMotionMove::kDoubleFlag, end); break;
        case FLYCOIN_SPEED:
            m_cMover.SetFMotionMove(CFMotionMove::kSpeedFlag, end);
            m_cEvents.DelTMotionMgr();
            m_cBullets.DelTMotionMgr();
            break;
        case FLYCOIN_MAGNET: m_cMover.SetFMotionMove(CFMotionMove::kMagnetFlag, end); break;
    }
}

// Bullets and travelling items

int CFlyProcess::AddBullet(double) {
    CFPoint const size = Turned(m_cBullets.m_ptSize);
    CFPoint origin = Turned(m_cMover.EdgePos(m_nDirection | LRTB_CENTER));
    origin.x -= Sign() * size.x / 8;
    if (m_nDirection & LRTB_HORIZONTAL) origin.y += size.x / 8;

    constexpr float kSpacing = 0.75f;
    CMotion* last = nullptr;
    // A new bullet waits until the last is three quarters of a length away: with a length of 40,
    // that is 30. Without bullets it is fired at once.
    if (m_cBullets.GetEndVector(last) && std::abs(Along(last->Pos()) - origin.x) < size.x * kSpacing) return 0;
    if (!m_cMover.IsDouble()) return AddBulletAt(Turned(origin));
    CFPoint const offset(0, size.y / 2);
    // The second is tried only if the first could be added. Each lies half a bullet's width from
    // the middle, so the two fly side by side.
    return AddBulletAt(Turned(origin + offset)) && AddBulletAt(Turned(origin - offset));
}

bool CFlyProcess::AddBulletAt(CFPoint pos) {
    CFMotionBullet* bullet = nullptr;
    if (m_cBullets.AddUMotionMgr(&bullet) < 0) return false;
    bullet->SetAlive(GetBulletAlive());
    m_cBullets.AddMotionMgr(bullet, 1, pos, kRateAtRandom, false, 0, 0);
    return true;
}

void CFlyProcess::AddDistance(int items, bool front) {
    CFMotionDistance* item = nullptr;
    if (m_cDistance.AddUMotionMgr(&item) < 0) return;
    m_cDistance.SetVelocity(kRateAtRandom, false);
    CFPoint const velocity = m_cDistance.m_cVelocity.Velocity();
    // Gives the item its place, which the next line reads.
    item->SetFrontOrBack(items, m_cMover.Pos(), ItemOffset(), front);
    m_cDistance.AddMotionMgr(item, 0, item->Pos(), velocity, kRateKeepLast, 0, 0);
}

// The finger

int CFlyProcess::Drag(int result) {
    if (result == 0) return 0;
    // A finger that rests still answers a move, but leaves the mover where it is.
    CFPoint const offset = m_cTouch.CurToPrevPoint();
    if (!offset.IsClear()) m_cMover.SetMove(offset, false, m_rtMoverLimit);
    return TOUCHRESULT_MOVE;
}

int CFlyProcess::TouchMove(CFPoint point, double time, double time2) {
    return Drag(CBaseProcess::TouchMove(point, time, time2));
}

int CFlyProcess::TouchDown(int id, CFPoint point, double time, double time2) {
    // The base's answer is dropped: a down always counts as taken.
    CBaseProcess::TouchDown(id, point, time, time2);
    return TOUCHRESULT_DOWN;
}

int CFlyProcess::TouchMove(int id, CFPoint point, double time, double time2) {
    return Drag(CBaseProcess::TouchMove(id, point, time, time2));
}

/// Another finger's up doesn't end the drag.
int CFlyProcess::TouchUp(int id, CFPoint point, double time, double time2) {
    int const result = CBaseProcess::TouchUp(id, point, time, time2);
    if (result != 0) TouchClear();
    return result;
}
