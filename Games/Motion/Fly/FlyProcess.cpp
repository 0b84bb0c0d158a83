// CFlyProcess: its set-up, and the start and end of a play.
#include "Games/Motion/Fly/FlyProcess.h"

#include <algorithm>
#include <initializer_list>

namespace {

// Sizes are given along the flight and across it.

constexpr CFPoint kObjectSize{136, 96};
// Serves the player as well, whose picture has a size of its own.
constexpr CFPoint kObjectContact{96, 70};
constexpr CFPoint kBulletSize{70, 68};
constexpr CFPoint kBulletContact{40, 40};
// Shared by coins, event objects and travelling items.
constexpr CFPoint kCoinSize{74, 70};
constexpr CFPoint kCoinContact{45, 45};
constexpr CFPoint kBossSize{300, 230};
constexpr CFPoint kBossContact{240, 170};
constexpr CFPoint kMoverSize{120, 104};
constexpr CFPoint kFrontTile{320, 480};
constexpr float kMoverStrip = 192;

constexpr int kFrontTileKinds = 5;
constexpr int kBossKinds = 3;

constexpr double kFirstWave = 3;
constexpr double kEventTime = 2;
constexpr int kLevelSurvival = 100;

// clang-format off
constexpr std::array<CFlyProcess::Pattern, CFlyProcess::kPatterns> kWavePatterns{{
    {1, 2, 3, 1, 2, 3}, {1, 3, 1, 3, 1, 3}, {1, 2, 1, 2, 3, 3}, {2, 1, 2, 3, 2, 3}, {2, 1, 3, 2, 3, 3}, {2, 3, 3, 2, 3, 3},
    {3, 2, 1, 2, 3, 3}, {3, 2, 3, 2, 3, 2}, {3, 2, 3, 3, 2, 3}, {3, 3, 3, 3, 3, 3}, {3, 3, 3, 3, 3, 3},
}};
// clang-format on

}  // namespace

void CFlyProcess::InitFlyProcess() {
    for (CMotionMgr* const manager : std::initializer_list<CMotionMgr*>{&m_cBosses, &m_cEvents, &m_cBullets, &m_cBack,
                                                                        &m_cBackFront, &m_cCoins, &m_cDistance}) {
        // Makes this process the receiver of what the other managers report.
        manager->SetBase(this);
    }
    SetRecords(RECORDS_STRINGS);
    MakeFloor();
}

int CFlyProcess::CreateFly(int scoreType, int level, CFRect area, CFPoint margin, int, int direction) {
    SetScoreType(scoreType);
    m_nLevel = level;
    m_ptMargin = margin;
    // Must be set before MakeFlyArea and ChangeLevel, since Turned, Sign and MoverSide all read
    // it.
    m_nDirection = direction;
    // DelObject leaves the travelling items alone, so they are removed here.
    m_cDistance.DelTMotionMgr();
    for (CMotionMgr* const manager :
         std::initializer_list<CMotionMgr*>{this, &m_cBullets, &m_cCoins, &m_cEvents, &m_cDistance, &m_cBosses}) {
        manager->SetEdge(LRTB_CENTER);
        // The two background strips are not in this list because LayStrip gives them their area
        // and edge.
        manager->SetArea(area);
    }
    m_tEvent.SetProcess(kEventTime);
    m_cEventLines.DelVector();
    MakeFloor();
    DelObject();
    MakeFlyArea();
    ChangeLevel(level);
    return 1;
}

void CFlyProcess::MakeFloor() { m_patterns = kWavePatterns; }

int CFlyProcess::MoverSide() const {
    // The bits of opposite sides lie two places apart, so a shift leads from one to the other.
    // This needs a direction of exactly one side.
    return m_nDirection & (LRTB_LEFT | LRTB_TOP) ? m_nDirection << 2 : m_nDirection >> 2;
}

void CFlyProcess::SetSizes(CMotionMgr& manager, CFPoint size, CFPoint contact) const {
    // For a vertical flight both swap: an object of 136 by 96 becomes 96 wide and 136 high.
    manager.SetSize(Turned(size), Turned(contact));
}

void CFlyProcess::LayStrip(CTMotionMgr<CMotionArea>& strip, CFPoint tile) const {
    strip.SetArea(m_rtArea);
    strip.SetSize(tile, CFPoint());
    strip.SetEdge(MoverSide());
    strip.MakeArea(CFPoint());
}

void CFlyProcess::MakeFlyArea() {
    SetSizes(*this, kObjectSize, kObjectContact);
    SetSizes(m_cBullets, kBulletSize, kBulletContact);
    SetSizes(m_cBosses, kBossSize, kBossContact);
    for (CMotionMgr* const manager : std::initializer_list<CMotionMgr*>{&m_cCoins, &m_cEvents, &m_cDistance}) {
        SetSizes(*manager, kCoinSize, kCoinContact);
    }

    // The strip runs from the margin at the player's edge towards the objects.
    float const outer = MoverEdge() - Sign() * Along(m_ptMargin);
    // In an area 800 wide with margin 30 and objects from the right, Sign is -1, so outer is 0 +
    // 30 = 30 and inner 30 + 192 = 222.
    float const inner = outer - Sign() * kMoverStrip;
    // When the objects come from the left or the top, outer is the larger of the two, so they are
    // sorted before they become corners.
    m_rtMoverLimit = CFRect::FromCorners(Turned({std::min(outer, inner), Across(m_rtArea.TopLeft())}),
                                         Turned({std::max(outer, inner), Across(m_rtArea.BottomRight())}));
    m_cMover.Area(m_rtMoverLimit.Center(), Turned(kMoverSize), LRTB_CENTER);
    m_cMover.SetContact(Turned(kObjectContact));
    m_cMover.MakeFactorChar(m_nDirection);
    ChangeMotionMoveType(1, false);

    ChangeFloor(0, false);
    // One background tile is as large as the whole play area.
    LayStrip(m_cBack, m_rtArea.Size());
    m_cBackFront.MakeRandom(kFrontTileKinds, CRandom::kEqualWeight, true);
    LayStrip(m_cBackFront, Turned(kFrontTile));
    m_cBosses.MakeRandom(kBossKinds, CRandom::kEqualWeight, true);
}

void CFlyProcess::SetSpeeds(CMotionMgr& manager, CFPoint velocity, CFPoint acceleration) const {
    CFPoint const v = Turned(velocity);
    CFPoint const a = Turned(acceleration);
    manager.m_cVelocity.SetVelX(v.x, v.x);
    manager.m_cVelocity.SetVelY(v.y, v.y);
    manager.m_cVelocity.SetGraX(a.x, a.x);
    manager.m_cVelocity.SetGraY(a.y, a.y);
}

void CFlyProcess::MakeVelocity() {
    float const sign = Sign();
    SetSpeeds(*this, {240 * sign, 0}, {80 * sign, 0});
    // Bullets fly against the objects, hence the opposite sign.
    SetSpeeds(m_cBullets, {-330 * sign, 0}, {});
    SetSpeeds(m_cBack, {180 * sign, 0}, {});
    SetSpeeds(m_cBackFront, {270 * sign, 0}, {});
    // Coins start away from the player, but their acceleration points the other way, so they slow
    // down, turn and come back towards the player's side.
    SetSpeeds(m_cCoins, {-200 * sign, 0}, {120 * sign, 0});
    SetSpeeds(m_cEvents, {320 * sign, 0}, {120 * sign, 0});
    // Travelling items move across the flight, where Sign has no say.
    SetSpeeds(m_cDistance, {0, 100}, {});

    m_cAppearTime.assign({{8.0, 8.5}, {7.9, 8.4}, {7.8, 8.3}, {7.7, 8.2}, {7.6, 8.1}, {7.5, 8.0}});
    m_cEvents.m_cAppearTime.assign({{25, 25.4}, {24, 24.4}, {23, 23.4}, {22, 22.4}, {21, 21.4}, {20, 20.4}});

    // CreateFly lays the tiles before it sets the speeds, so tiles that are already there have to
    // take them over.
    m_cBack.ResetVelocity();
    m_cBackFront.ResetVelocity();
}

void CFlyProcess::ChangeLevel(int level) {
    m_nLevel = level;
    StartPattern();
    if (level == 0) {
        m_cRandom.CreateRandom(3, CRandom::kEqualWeight, 0);
        // The weights add up to 10000, which makes shares of 20, 30 and 50 %. They replace the
        // equal ones from the line above.
        for (int entry = 0; int const weight : {2000, 3000, 5000}) m_cRandom.SetRandom(entry++, weight);
        m_cRandom.CheckRandom();
        SetSurvival(kLevelSurvival);
    }
    MakeVelocity();
}

void CFlyProcess::ChangeMotionMoveType(int type, bool secondSet) {
    // With four looks in a set, look 2 of the second set is type 6.
    m_cMover.Type(type + (secondSet ? m_nMoverLooks : 0));
}

void CFlyProcess::DelObject() {
    DelTMotionMgr();
    m_cBosses.DelTMotionMgr();
    m_cEvents.DelTMotionMgr();
    m_cBullets.DelTMotionMgr();
    m_cCoins.DelTMotionMgr();
}

void CFlyProcess::StartFly() {
    DelObject();
    ClearScore();
    m_nStageCount = m_nTileCount = m_nWaveCount = 0;
    m_fDistance = 0;
    m_nWavesCleared = m_nObjectsDestroyed = 0;

    // What the last play had under way. Its finger's up may never have come.
    m_cMover.DelFMotionMove();
    m_tEvent.Stop();
    m_cEventLines.DelVector();
    // A play that ended during a boss may have left the scrolling slowed; the new one starts at
    // the full rate.
    m_cBossRate.SetValueProcess(1);
    TouchClear();

    // Writes the plain speeds anew before ChangeFloor takes a rate to what scrolls.
    ChangeLevel(m_nLevel);
    ChangeFloor(0, false);
    SetDelay(0);
    SetProcess(PROCESSTIME_ENDLESS);
    // Named with its class because this object is both a manager and a game process; here the
    // manager's side is started, for the waves.
    CMotionMgr::Play(kFirstWave, 0);
    m_cEvents.Play(0, 0);
}

void CFlyProcess::PlayStop() {
    CGameProcess::PlayStop();
    // Guide lines may still be waiting to launch their objects; stopping the timer also takes them
    // off the test drawing.
    m_tEvent.Stop();
}
