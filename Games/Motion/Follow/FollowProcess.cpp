/*
 * Runs the follow game: blocks on the rim of the play area send out waves of objects, and the
 * mover shoots at the nearest object or, failing that, at a block. `CreateFollow` sets score type,
 * areas and sizes and has to come before `StartFollow`, which rebuilds the blocks and starts the
 * clock of the waves. `Update_Ing` then does a step: it moves everything, tests contacts and
 * shoots last. The contacts come back through `BaseMessage`, which takes life and counts score and
 * misses. The view methods copy members into records and shift them from the world into the view.
 */
#include "Games/Motion/Follow/FollowProcess.h"

#include <algorithm>

#include "Library/View/Records/ObjectView.h"

namespace {

constexpr float kBlockAlive = 50;
constexpr float kWeakShare = 0.3f;
constexpr double kRecoveryTime = 2;
constexpr double kLongRecoveryTime = 5;

constexpr double kFirstWave = 3;
constexpr int kSurvival = 100;
constexpr float kObjectAlive = 10;
constexpr int kBulletLimit = 3;

constexpr double kObjectFade = 0.5;
constexpr double kShortFade = 0.1;
constexpr double kHitTime = 0.01;
constexpr float kPointsPerAlive = 10;
constexpr float kMagnetPace = 10;

// An amount of 10, as the objects start with, is worth 100 points.
int Points(float alive) { return SaturateToInt(alive * kPointsPerAlive); }

}  // namespace

// Blocks

void CFMotionBlock::InitFMotionBlock() {
    m_fFullAlive = m_fAlive = kBlockAlive;
    m_tRecovery.SetProcess(kRecoveryTime);
}

// With 50 in full the limit is 15: a block with 15 left is not weak yet, one with 14 is.
bool CFMotionBlock::IsWeak() const { return m_fAlive / m_fFullAlive < kWeakShare; }

void CFMotionBlock::DecAlive(float damage) {
    if (m_fAlive > 0) m_fAlive -= damage;
    if (IsWeak()) SetFreeze(true);
    // A block shot down to nothing waits 5 for its first point, any other 2.
    m_tRecovery.SetProcess(m_fAlive <= 0 ? kLongRecoveryTime : kRecoveryTime);
    // Damage may exceed what is left: 1 less 3 would be -2, and the recovery would have to climb
    // back from there.
    m_fAlive = std::max(m_fAlive, 0.f);
    if (m_fAlive < m_fFullAlive) m_tRecovery.Play();
}

int CFMotionBlock::Update(double dt) {
    if (!m_tRecovery.IsProcess()) return 0;
    if (!m_tRecovery.IsUpdateToEnd(dt, /*loop=*/true, /*carry=*/true)) return UPDATE_ING;
    // One point for each end of the clock, however long the step was.
    if (m_fAlive < m_fFullAlive) ++m_fAlive;
    bool const recovered = m_fAlive > m_fFullAlive;
    if (recovered) m_fAlive = m_fFullAlive;
    // The block thaws as soon as it has three tenths again, long before it is full.
    if (!IsWeak()) SetFreeze(false);
    // This ends the longer wait after the first point. A block at 0 gets that point at 5 and the
    // others every 2, so it reaches 15 and thaws at 5 + 14 * 2 = 33, if not hit again.
    m_tRecovery.ChangeProcess(kRecoveryTime);
    if (recovered) m_tRecovery.Stop();
    return UPDATE_ING;
}

// Set-up

void CFollowProcess::InitFollowProcess() {
    // The three managers report to this process, which is how their contacts arrive in
    // `BaseMessage`.
    m_cBlocks.SetBase(this);
    m_cBullets.SetBase(this);
    m_cCoins.SetBase(this);
    SetProcess(PROCESSTIME_ENDLESS);
    SetRecords(RECORDS_STRINGS);
}

int CFollowProcess::CreateFollow(int scoreType, int level, CFRect playArea, CFRect viewRect) {
    // The score type has to be set first, because the range below and the sizes in
    // `MakeFollowArea` depend on `IsFreeze`.
    SetScoreType(scoreType);
    m_nLevel = level;
    struct {
        CMotionMgr& manager;
        float size;
    } const managers[] = {{*this, 30}, {m_cBlocks, 100}, {m_cBullets, 10}, {m_cCoins, 10}};
    for (auto const& [manager, size] : managers) {
        manager.SetSize(CFPoint(size), CFPoint());
        manager.SetEdge(LRTB_CENTER);
        manager.SetArea(playArea);
    }
    m_cView.SetMoveToArea(playArea, viewRect, MOVETOAREA_HORIZONTAL | MOVETOAREA_VERTICAL);
    CFPoint const quarter = viewRect.QuarterSize();
    // Quarters of 95 and 175 would give a range of 95 when freezing and 175 otherwise.
    m_fRange = IsFreeze() ? std::min(quarter.x, quarter.y) : std::max(quarter.x, quarter.y);
    // The mover starts at the point of the camera, so the camera has to be set before.
    m_cMover.SetPos(*m_cView.GetPoint());
    m_cMover.SetPace(CFPoint(50, 50), 0, CFPoint());
    MakeFollowArea();
    DelObject();
    return 1;
}

// Places a block at each corner and at the middle of each side, eight in all. A block that can't
// be added is left out and the others still come. The sizes set here replace the object size from
// `CreateFollow`: freezing is played with small objects and a large mover.
void CFollowProcess::MakeFollowArea() {
    m_cBlocks.DelTMotionMgr();
    CFRect const area = m_rtArea;
    for (CFPoint const& place : {area.TopLeft(), area.TopRight(), area.BottomLeft(), area.BottomRight(),
                                 area.LeftCenter(), area.RightCenter(), area.TopCenter(), area.BottomCenter()}) {
        CFMotionBlock* block = nullptr;
        if (m_cBlocks.AddUMotionMgr(&block) < 0) continue;
        m_cBlocks.AddMotionMgr(block, 1, place, kRateAtRandom, false, 0, 0);
    }
    SetSize(CFPoint(IsFreeze() ? 20 : 30), CFPoint());
    m_cMover.Area(CFPoint(IsFreeze() ? 40 : 20), LRTB_CENTER);
    m_cVelocity.SetVelX(50, 55);
    // The zeros hold only until the first launch: `UpdateMotionMgr` and `AddBullet` set the
    // direction anew for each object and bullet.
    m_cVelocity.SetVelY(0, 0);
    m_cBullets.m_cVelocity.SetVelX(100, 100);
    m_cBullets.m_cVelocity.SetVelY(0, 0);
}

void CFollowProcess::ChangeLevel(int level) {
    m_nLevel = level;
    // Only level 0 has settings of its own. Any other level is stored, and weights, survival and
    // appearing times stay as they were.
    if (level != 0) return;
    m_cRandom.CreateRandom(3, CRandom::kEqualWeight, 0);
    // The weights add up to 10000, so the three entries have shares of 20, 30 and 50 percent.
    for (int entry = 0; int const weight : {2000, 3000, 5000}) m_cRandom.SetRandom(entry++, weight);
    m_cRandom.CheckRandom();
    SetSurvival(kSurvival);
    if (IsFreeze()) {
        // Both ends drop by 0.1 from pair to pair. Without freezing each value is 5 higher.
        m_cAppearTime.assign({{9.0, 9.5}, {8.9, 9.4}, {8.8, 9.3}, {8.7, 9.2}, {8.6, 9.1}, {8.5, 9.0}});
    } else {
        m_cAppearTime.assign({{14.0, 14.5}, {13.9, 14.4}, {13.8, 14.3}, {13.7, 14.2}, {13.6, 14.1}, {13.5, 14.0}});
    }
}

void CFollowProcess::DelObject() {
    DelTMotionMgr();
    m_cBullets.DelTMotionMgr();
    m_cCoins.DelTMotionMgr();
    // With an empty trail `Update_Ing` no longer moves the mover along the old swipe.
    m_cTrail.DelVector();
}

int CFollowProcess::StartFollow() {
    DelObject();
    MakeFollowArea();  // The mover shoots at blocks, too. Once all are frozen, nothing comes any more.
    ChangeLevel(m_nLevel);
    ClearScore();
    SetDelay(0);
    SetProcess(PROCESSTIME_ENDLESS);
    return CMotionMgr::Play(kFirstWave, 0);
}

// The step

int CFollowProcess::Update_Ing(double dt, double scaledDt) {
    if (CGameProcess::Update_Ing(dt, scaledDt) == 0) return 0;
    m_cView.Update(dt);

    UpdateDirect(scaledDt, &m_cMover, 0, m_fRange, true, LRTB_ALL, LRTB_ALL, 0);
    Clash(false, 0);
    Appear(scaledDt, TimeRate(), true);
    m_cBullets.UpdateMotion(scaledDt, LRTB_ALL, 0, 0);
    Contact(&m_cBullets, false, 0, 0);
    m_cBlocks.UpdateOnly(scaledDt, 0);
    m_cBlocks.Contact(&m_cBullets, false, 0, 0);
    // A magnet steers the coins within range to the mover. Otherwise they keep to their own way
    // and have to be touched.
    if (m_cMover.IsMagnet()) {
        m_cCoins.UpdateDirect(scaledDt, &m_cMover, kMagnetPace, m_fRange, true, LRTB_ALL, 0, 0);
    } else {
        m_cCoins.UpdateMotion(scaledDt, LRTB_ALL, 0, 0);
        m_cCoins.Contact(&m_cMover, false, 0, 0);
    }
    Contact(&m_cMover, false, 0, 0);
    m_cMover.UpdateFMotionMove(dt);

    // The trail is filled only by swipes; a dragged mover is moved in `TouchMove` instead.
    if (!m_cTrail.IsEmpty()) {
        m_cMover.UpdateDirects(dt, &m_cTrail, false);
        // At the rim the rest of the trail is turned round on the sides that were hit, so the
        // mover bounces off and doesn't push against the edge.
        if (int const sides = m_cMover.AreaLimitIn(m_rtArea, CFPoint())) CMotion::InverseDirect(sides, &m_cTrail);
        m_cView.SetAreaPos(m_cMover.Pos());
    }
    // Shooting comes last so that it aims from where the mover is after this step.
    AddBullet(dt);
    return UPDATE_ING;
}

void CFollowProcess::UpdateMotionMgr(double rate) {
    SetAppearTime(rate);
    for (auto const& [id, block] : m_cBlocks) {
        if (block->IsFreeze()) continue;
        CFMotionObject* object = nullptr;
        // Unlike in `MakeFollowArea`, a failure ends the whole wave: the remaining blocks send
        // nothing this time.
        if (AddUMotionMgr(&object) < 0) return;
        // A unit vector towards the mover as it stands now: from a block at (0, 0) to a mover at
        // (30, 40) it is (0.6, 0.8). The manager's velocity is shared, so it has to be set before
        // the object is added.
        CFPoint const direction = (m_cMover.Pos() - block->Pos()).GetNormalize();
        m_cVelocity.SetVelY(direction.x, direction.y);
        object->SetAlive(kObjectAlive);
        AddMotionMgr(object, Type(), block->Pos(), static_cast<float>(rate), true, 0, 0);
        // The object starts centred on a block at the rim: with a size of 20 it would reach 10
        // beyond the area.
        object->AreaLimitIn(m_rtArea, CFPoint());
    }
}

// Every manager deletes its removed members itself.
int CFollowProcess::BaseMessage(unsigned receiver, unsigned sender, unsigned code, int, tagHyperUInt payload) {
    if (!IsBaseID(receiver) || code != MOTIONMESSAGE_ADDEIGEN) return 0;
    // The first ID belongs to a member of the sending manager, the second to what it touched. The
    // sender therefore decides in which manager the first is looked up.
    unsigned const id = payload.GetInt(0);
    unsigned const otherID = payload.GetInt(1);
    CFMotionBullet* bullet = nullptr;

    if (IsBaseID(sender)) {
        HandleObject(id, otherID);
    } else if (m_cBlocks.IsBaseID(sender)) {
        CFMotionBlock* block = nullptr;
        if (m_cBlocks.GetTMotionMgrID(id, &block) >= 0 && m_cBullets.GetTMotionMgrID(otherID, &bullet) >= 0) {
            block->DecAlive(bullet->m_fAlive);
        }
    } else if (m_cBullets.IsBaseID(sender)) {
        // A bullet loses all it has at its first contact, so it is spent by a single hit.
        if (m_cBullets.GetTMotionMgrID(id, &bullet) >= 0) bullet->DecAlive(bullet->m_fAlive, kShortFade);
    } else if (m_cCoins.IsBaseID(sender)) {
        // A coin that was taken still fades for a moment and can be touched again; `IsDelete`
        // keeps it from scoring twice.
        if (m_cCoins.GetTMotionMgrID(id, &bullet) < 0 || bullet->IsDelete()) return 0;
        bullet->DelTimer(kShortFade);
        AddScore(Points(bullet->m_fAlive));
    }
    return 0;
}

void CFollowProcess::HandleObject(unsigned id, unsigned otherID) {
    CFMotionObject* object = nullptr;
    CFMotionBullet* bullet = nullptr;
    if (GetTMotionMgrID(id, &object) < 0) return;
    if (m_cMover.IsBaseID(otherID)) {
        // The miss is counted before `DecAlive` takes the amount it is worked out from.
        if (!object->IsNoCheck()) AddMiss(Points(object->m_fAlive));
        object->DecAlive(object->m_fAlive, kObjectFade, kHitTime);
    } else if (m_cBullets.GetTMotionMgrID(otherID, &bullet) >= 0) {
        if (IsFreeze()) {
            object->SetBreak();
        } else {
            object->DecAlive(bullet->GetAlive(), kObjectFade, kHitTime);
        }
    }
}

// Shooting

namespace {

/// The nearest member that `isTarget`. One at the very position of the mover gives way to any other.
int FindNearest(CMotionMgr const& manager, CFPoint from, float range, CFPoint& direction, CMotion** found,
                auto isTarget) {
    int nearest = -1;
    float best = 0;
    for (int index = 0; index < manager.TotalMotionMgr(); ++index) {
        CMotion* const member = manager[index].second;
        // The test runs before the distance is looked at, so `isTarget` sees every member. The
        // count of frozen objects in `FindNearObject` therefore covers the whole field, not just
        // the range.
        if (!isTarget(*member)) continue;
        CFPoint const way = member->Pos() - from;
        float const distance = way.Length();
        // A `best` of 0 means that nothing was found yet. With a range of 95 and distances of 80,
        // 50 and 60, the second replaces the first and the third is passed over.
        if (distance > range || (best != 0 && distance >= best)) continue;
        best = distance;
        direction = way;
        nearest = index;
    }
    direction.Normalize();
    if (nearest >= 0) *found = manager[nearest].second;
    return nearest;
}

}  // namespace

int CFollowProcess::FindNearObject(float range, CFPoint& direction, int& frozenCount, CMotion** found) {
    if (!found) return -1;
    frozenCount = 0;
    return FindNearest(*this, m_cMover.Pos(), range, direction, found, [&](CMotion& object) {
        // The ID is that of the bullet `AddBullet` sent to this object. While that bullet exists
        // the object is skipped and not counted; once it is gone the mark is cleared, so an object
        // that was missed can be aimed at again.
        if (object.GetDBaseID() != 0 && m_cBullets.FindBeginVector(object.GetDBaseID()) >= 0) return false;
        object.SetDBaseID(0);
        frozenCount += object.IsFreeze();
        return !object.IsFreeze() && !object.IsDelete();
    });
}

int CFollowProcess::FindNearBlock(float range, CFPoint& direction, CMotion** found) {
    if (!found) return -1;
    return FindNearest(m_cBlocks, m_cMover.Pos(), range, direction, found, [](CMotion const&) { return true; });
}

void CFollowProcess::AddBullet(double) {
    // When freezing, no more than three bullets are under way at once.
    if (IsFreeze() && m_cBullets.TotalMotionMgr() >= kBulletLimit) return;
    CFPoint direction;
    int frozenCount = 0;
    CMotion* target = nullptr;
    bool const isObject = FindNearObject(m_fRange, direction, frozenCount, &target) >= 0;
    // Blocks are searched only if no object is in range, so objects always come first.
    if (!isObject && FindNearBlock(m_fRange, direction, &target) < 0) return;

    CFPoint const origin = m_cMover.Pos();
    CMotion* last = nullptr;
    // This spacing sets the rate of fire, as there is no timer: with a radius of 5, the last
    // bullet has to be more than 10 away from the mover.
    if (m_cBullets.GetEndVector(last) && origin.Length(last->Pos()) <= last->Radius() * 2) return;
    CFMotionBullet* bullet = nullptr;
    if (m_cBullets.AddUMotionMgr(&bullet) < 0) return;
    bullet->SetAlive(1);
    bullet->SetRange(origin, m_fRange);
    // Only freezing marks its target. Without it, several bullets may follow each other to the
    // same object.
    if (IsFreeze() && isObject) target->SetDBaseID(bullet->GetBaseID());
    m_cBullets.m_cVelocity.SetVelY(direction.x, direction.y);
    m_cBullets.AddMotionMgr(bullet, 1, origin, kRateAtRandom, true, 0, 0);
}

// The finger

int CFollowProcess::TouchDown(CFPoint point, double time, double time2) {
    m_cTrail.DelVector();
    return CBaseProcess::TouchDown(point, time, time2);
}

int CFollowProcess::TouchMove(CFPoint point, double time, double time2) {
    constexpr int kTrailSteps = 5;
    constexpr double kTrailTime = 10;  // How much longer the mover takes than the finger.
    constexpr double kLeastTime = 0.001;
    if (CBaseProcess::TouchMove(point, time, time2) == 0) return 0;
    if (IsMouse()) {
        // The mover goes by the way of the finger, not to its position, so the touch may start
        // anywhere.
        m_cMover.SetMove(m_cTouch.CurToPrevPoint(), false, m_rtArea);
        m_cView.SetAreaPos(m_cMover.Pos());
    } else {
        TouchCurPrev(&m_cTrail, kTrailSteps, kTrailTime, kLeastTime);
    }
    return TOUCHRESULT_MOVE;
}

// Views

CFRect CFollowProcess::PlaceInView(CFRect area, tagObjectView& view) const {
    area -= m_cView.AreaBase();
    view.m_ptPos = area.TopLeft();
    view.m_rcArea = area;
    view.m_bVisible = !m_cView.BaseView().OutSideRect(area);
    return area;
}

template <class Shape>
CFRect CFollowProcess::GetShapeView(Shape& shape, float alive, tagObjectView* view) const {
    if (!view) return {};
    CFRect const area = shape.CMotion::GetObjectView(view, nullptr);
    view->SetUserFloat(0, alive);
    view->SetUserFloat(1, shape.m_fFullAlive);
    return PlaceInView(area, *view);
}

CFRect CFollowProcess::GetObjectView_ObjectMotion(int index, tagObjectView* view) {
    CMotion* member = nullptr;
    // The view is tested here as well, because words 2 and 3 are written after `GetShapeView` has
    // returned.
    if (!view || !GetMotionMgr(index, member)) return {};
    auto& object = static_cast<CFMotionObject&>(*member);
    CFRect const area = GetShapeView(object, object.m_fAlive, view);
    view->SetUserFloat(2, object.RateAlive());
    view->SetUserFloat(3, static_cast<float>(object.m_tBreak.Rate()));
    return area;
}

CFRect CFollowProcess::GetObjectView_ObjectMotion(tagObjectView* view) {
    CFRect const area = GetShapeView(m_cMover, m_cMover.m_fAlive, view);
    if (view) view->SetUserFloat(2, m_cMover.RateAlive());
    return area;
}

CFRect CFollowProcess::GetObjectView_BlockMotion(int index, tagObjectView* view) {
    CMotion* member = nullptr;
    if (!m_cBlocks.GetMotionMgr(index, member)) return {};
    auto& block = static_cast<CFMotionBlock&>(*member);
    return GetShapeView(block, block.m_fAlive, view);
}

CFRect CFollowProcess::GetObjectView_BulletMotion(int index, tagObjectView* view) {
    CMotion* member = nullptr;
    if (!m_cBullets.GetMotionMgr(index, member)) return {};
    auto& bullet = static_cast<CFMotionBullet&>(*member);
    return GetShapeView(bullet, bullet.GetAlive(), view);
}

// Coins are of the bullet class but show `m_fAlive`, the same amount that `BaseMessage` turns into
// score.
CFRect CFollowProcess::GetObjectView_CoinMotion(int index, tagObjectView* view) {
    CMotion* member = nullptr;
    if (!m_cCoins.GetMotionMgr(index, member)) return {};
    auto& coin = static_cast<CFMotionBullet&>(*member);
    return GetShapeView(coin, coin.m_fAlive, view);
}
