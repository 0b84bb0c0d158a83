// CFlyProcess: the step of a play, its waves, bosses and events.
#include <algorithm>
#include <cmath>

#include "Games/Motion/Fly/FlyProcess.h"

namespace {

constexpr int kBossWaves = 5;
// Given both to the boss's flight in and to the slide of the scrolling rate, so that the two
// belong together.
constexpr double kBossEntry = 4;

constexpr float kCoinPace = 10;
constexpr float kMagnetRange = 150;

constexpr int kFirstObjectType = 3;  ///< Those below it are the special ones.
constexpr int kTypesPerBoss = 5;

// By the type, from 1; in a level only.
constexpr float kLevelAlive[] = {140, 140, 15, 140, 160, 180, 200, 220, 240, 280};
constexpr float kLevelAliveBeyond = 300;

/// How likely an object is by 0, 1 or 2 above the type that the way so far calls for.
struct OffsetWeights {
    int of[3];
};
constexpr int kWeightColumns = 5;
/// A row for each tile, a column for each wave; both come round again.
constexpr OffsetWeights kOffsetWeights[][kWeightColumns] = {
    {{{800, 200, 0}}, {{700, 300, 0}}, {{500, 300, 200}}, {{400, 300, 300}}, {{250, 400, 350}}},
    {{{700, 300, 0}}, {{600, 300, 100}}, {{450, 300, 250}}, {{300, 300, 400}}, {{200, 400, 400}}},
    {{{600, 350, 40}}, {{500, 350, 150}}, {{400, 300, 300}}, {{200, 300, 500}}, {{0, 400, 600}}},
    {{{550, 300, 150}}, {{450, 300, 250}}, {{400, 350, 250}}, {{200, 350, 450}}, {{40, 400, 550}}},
    {{{500, 400, 100}}, {{400, 400, 200}}, {{350, 300, 350}}, {{100, 300, 600}}, {{0, 300, 700}}},
    {{{450, 400, 150}}, {{400, 350, 250}}, {{300, 350, 350}}, {{100, 350, 550}}, {{40, 300, 650}}},
    {{{400, 450, 150}}, {{300, 450, 250}}, {{300, 300, 400}}, {{0, 300, 700}}, {{0, 200, 800}}},
    {{{350, 450, 200}}, {{300, 400, 300}}, {{300, 350, 350}}, {{40, 350, 600}}, {{40, 150, 800}}},
    {{{300, 400, 300}}, {{200, 450, 350}}, {{250, 350, 400}}, {{0, 250, 750}}, {{40, 150, 800}}},
    {{{300, 500, 200}}, {{200, 500, 300}}, {{250, 300, 450}}, {{0, 200, 800}}, {{0, 100, 900}}},
};
constexpr int kWeightRows = std::size(kOffsetWeights);
// Counted in rows of kOffsetWeights: in each round of ten tiles only the last five can bring a
// special object.
constexpr int kFirstSpecialRow = 5;

// Pattern 0 makes 3 objects and each further one adds another. Values outside the known kinds are
// clamped to the nearest.
constexpr int WaveSize(int pattern) { return 3 + std::clamp(pattern, 0, CFlyProcess::kWaveKinds - 1); }

// The arguments are weights, closed by -1, and the result is the index drawn. Kind 3 therefore
// comes half the time, 3000 in 6000.
int DrawWaveKind() { return CRandom::MakeRandom(1000, 2000, 3000, -1) + 1; }

}  // namespace

// The step

int CFlyProcess::Update_Ing(double dt, double scaledDt) {
    // When the base class returns 0, nothing in the flight moves in this step.
    if (CGameProcess::Update_Ing(dt, scaledDt) == 0) return 0;

    int const clashSides = m_nDirection & LRTB_HORIZONTAL ? LRTB_BOTTOM : 0;
    int const coinSides = LRTB_ALL & ~MoverSide();
    double const rate = TimeRate();
    // A speed run makes objects, bosses, events, coins and scrolling four times as fast. Bullets,
    // distance items and the timers further down stay on scaledDt.
    m_dSpeed = m_cMover.IsSpeed() ? 4 : 1;
    double const fastDt = scaledDt * m_dSpeed;

    UpdateMotion(fastDt, LRTB_ALL, clashSides, 0);
    m_cBosses.UpdateOnly(fastDt, 0);
    m_cEvents.UpdateMotion(fastDt, LRTB_ALL, clashSides, 0);
    Appear(fastDt, rate, true);
    m_cEvents.Appear(fastDt, rate, false);
    m_cBullets.UpdateMotion(scaledDt, LRTB_ALL, 0, 0);
    // Objects, bosses and bullets have all moved by now, so these contacts compare positions of
    // the same step.
    Contact(&m_cBullets, false, 0, 0);
    m_cBosses.Contact(&m_cBullets, false, 0, 0);
    m_cDistance.UpdateDistance(scaledDt, &m_cMover, ItemOffset(), LRTB_ALL, 0);

    Scroll(fastDt);

    if (m_cMover.IsMagnet()) {
        // With the magnet this one call gets the mover, the pace and the range, and stands in for
        // both the plain move and the contact below.
        m_cCoins.UpdateDirect(fastDt, &m_cMover, kCoinPace, kMagnetRange, true, LRTB_ALL, coinSides, 0);
    } else {
        m_cCoins.UpdateMotion(fastDt, LRTB_ALL, coinSides, 0);
        m_cCoins.Contact(&m_cMover, false, 0, 0);
    }
    Contact(&m_cMover, false, 0, 0);
    m_cEvents.Contact(&m_cMover, false, 0, 0);

    // Must come after Scroll, which adds this step's way to m_fDistance.
    m_cMover.UpdateFMotionMove(m_fDistance);
    // No manager steps the player, so this plays the wobble.
    m_cMover.CFactorMgr::Update(dt, false);
    if (m_cMover.IsSpeed()) {
        // During a speed run a bomb at the mover's place replaces the bullets. AddEvent is not
        // called either, so a running event timer stands still until the run ends.
        MakeBomb(m_cMover.Pos());
    } else {
        AddBullet(scaledDt);
        AddEvent(scaledDt);
    }
    UpdateBoss(scaledDt);
    return UPDATE_ING;
}

void CFlyProcess::Scroll(double dt) {
    constexpr int kTilesPerStage = 5;
    m_cBack.UpdateOnly(dt, 0);
    if (m_cBack.OverArea(CFPoint())) {
        // Tiles count on without end, and every fifth one opens a stage: tile 5 raises the stage
        // count to 1, tile 10 to 2.
        if (++m_nTileCount % kTilesPerStage == 0) ++m_nStageCount;
        // While a boss is there the floor keeps the rate that UpdateBoss gave it.
        if (!IsBoss()) ChangeFloor(MakeRate(), false);
    }
    CFPoint const step = m_cBack.m_cStrip.progressChange;
    // Adding x and y lets one sum serve horizontal and vertical flights. A change of 0.02 adds 2
    // to the distance.
    m_fDistance += (step.x + step.y) * 100;

    m_cBackFront.UpdateOnly(dt, 0);
    m_cBackFront.OverArea(CFPoint());
}

void CFlyProcess::ChangeFloor(float rate, bool boss) {
    // With a boss only the events and the strips take the new rate, and the waves keep theirs.
    if (!boss) RateVelocity(rate, rate);
    m_cEvents.RateVelocity(rate, rate);
    for (CMotionMgr* const strip : std::initializer_list<CMotionMgr*>{&m_cBack, &m_cBackFront}) {
        if (!strip->RateVelocity(rate, rate)) continue;
        strip->SetVelocity(0, false);  // The rate changes only velocities that are drawn after it.
        strip->ResetVelocity();
    }
}

void CFlyProcess::SlideScrolling(double seconds, float from, float to) {
    // This only sets the slide going. UpdateBoss applies its value step by step.
    m_cBossRate.SetValueProcess(seconds, from, to);
    m_cBossRate.Play();
}

void CFlyProcess::UpdateBoss(double dt) {
    // Once the slide has ended, the last rate it set stays in force.
    if (!m_cBossRate.IsPlay()) return;
    m_cBossRate.Update(dt);
    ChangeFloor(m_cBossRate.TCur(), true);
}

// Waves

float CFlyProcess::RowSpacing(int pattern) const {
    // Across a width of 480, pattern 0 gives three rows of 160 and pattern 1 four of 120.
    return Across(m_rtArea.Size()) / static_cast<float>(WaveSize(pattern));
}

void CFlyProcess::UpdateMotionMgr(double) {
    // The timer restarts before the check for a boss, so a wave put off is tried again later
    // instead of being lost.
    RePlay();
    if (m_cBosses.IsMoveMotionMgr()) return;  // One is on its way in: the wave comes later.

    CMotion* boss = nullptr;
    m_cBosses.GetMotionMgr(0, boss);
    int const pattern = GetObjectPattern();
    CTVector<int> coinTypes;
    GetObjectCoinType(pattern, coinTypes);
    CTVector<int> types;
    // Type 0 stands for no boss and leaves the types unfolded.
    GetObjectType(pattern, types, boss ? boss->Type() : 0);
    CTVector<int> delays;
    delays.MakeGen(WaveSize(pattern));
    delays.Shuffle();

    float const length = Along(m_ptSize);
    // Positions are centres, so half a length outside the edge hides the whole object: with Sign()
    // 1, an edge at 0 and a length of 80, the start is -40. With a boss the start is measured from
    // the boss's area instead.
    float const start = boss ? Along(m_cBosses.AreaMotionMgr().EdgePoint(MoverSide(), false)) - Sign() * length * 1.5f
                             : ObjectsEdge() - Sign() * length / 2;
    float const spacing = RowSpacing(pattern);
    for (int i = 0; i < WaveSize(pattern); ++i) {
        CFMotionObject* object = nullptr;
        // Leaving here keeps m_nWaveCount as it is, so the next wave uses the same number.
        if (AddUMotionMgr(&object) < 0) return;
        // The wave number marks the object, and GetObjectMakeTotal counts a wave's members by it.
        object->SetDBaseID(static_cast<unsigned>(m_nWaveCount));
        object->SetAlive(GetObjectAlive(types[i]));
        object->m_nCoinType = coinTypes[i];

        // The middle of row i: three rows of 160 from 0 give 80, 240 and 400.
        float const across = Across(m_rtArea.TopLeft()) + spacing * static_cast<float>(i) + spacing / 2;
        CFPoint const from = Turned({start, across});
        AddMotionMgr(object, types[i], from, static_cast<float>(TimeRate()), false, 0, 0);
        object->DelayTimer(delays[i] * 0.1);
        // The time to the mover's edge is worked out from the velocity the object has after
        // AddMotionMgr, so this call has to follow it.
        SetAppear(CMotion::MotionTime(from, Turned({MoverEdge(), across}), object->m_ptVelocity, object->m_ptAcc));
    }
    // The fifth wave brings a boss, then the tenth and so on. If one is still there, that turn
    // passes and the next chance is five waves later.
    if (++m_nWaveCount % kBossWaves == 0 && !boss) AddBoss();
}

void CFlyProcess::AddBoss() {
    // Made for a flight of 800 units, 480 wide.
    CFPoint const from = Turned({Sign() > 0 ? -170 : 970, 240});
    // The two directions mirror each other on 800 units, and either way the boss flies 300: from
    // -170 to 130, or from 970 to 670.
    CFPoint const to = Turned({Sign() > 0 ? 130 : 670, 240});

    SlideScrolling(kBossEntry, MakeRate(), kBossScrollRate);
    CFMotionObject* boss = nullptr;
    if (m_cBosses.AddUMotionMgr(&boss) < 0) return;
    m_cBosses.AddMotionMgr(boss, kBossEntry, from, to, 0, 0);
    boss->SetAlive(GetBossAlive(boss->Type()));
    boss->MakeFactorBoss(m_nDirection);
    // A boss ends a speed run. Update_Ing asks IsSpeed() afresh in every step, so the pace follows
    // in the next one.
    m_cMover.DelFMotionMove(CFMotionMove::kSpeedFlag);
}

void CFlyProcess::StartPattern() {
    m_nPattern = RandomBelow(kPatterns);
    m_nPatternStep = 0;
    // The last pattern is drawn anew each time it is chosen, while the others are used as they
    // stand.
    if (m_nPattern == kPatterns - 1) std::ranges::generate(m_patterns.back(), DrawWaveKind);
}

int CFlyProcess::GetObjectPattern() {
    // A level always uses the largest wave and does not advance the pattern.
    if (IsLevel()) return kWaveKinds - 1;
    int const kind = m_patterns[m_nPattern][m_nPatternStep++];
    // Starting the next pattern at once keeps m_nPatternStep a valid index for the next call.
    // Patterns hold kinds from 1, callers get them from 0.
    if (m_nPatternStep == kPatternLength) StartPattern();
    return kind - 1;
}

void CFlyProcess::GetObjectType(int pattern, CTVector<int>& types, int bossType) {
    int const row = m_nTileCount % kWeightRows;
    auto const& weights = kOffsetWeights[row][m_nWaveCount % kWeightColumns].of;
    bool mayBeSpecial = row >= kFirstSpecialRow;
    for (int i = 0; i < WaveSize(pattern); ++i) {
        // With 7 tiles and 1 wave the row is 7 and the column 1, so the weights are 300, 400 and
        // 300. The base is 7 / 3 + 3 = 5, and the types drawn are 5, 6 or 7.
        int type = m_nTileCount / 3 + CRandom::MakeRandom(weights[0], weights[1], weights[2], -1) + kFirstObjectType;
        if (mayBeSpecial) {
            int const special = CRandom::MakeRandom(800, 170, 30, -1);
            if (special != 0) type = special;
            // After one special object the rest of the wave is ordinary.
            mayBeSpecial = special == 0;
        }
        // Folds the type into the boss's own five: under boss 2, type 3 becomes 8. Special types
        // are folded as well, so 1 becomes 6.
        if (bossType > 0) type = (type - 1) % kTypesPerBoss + (bossType - 1) * kTypesPerBoss + 1;
        types.AddVector(type);
    }
}

void CFlyProcess::GetObjectCoinType(int pattern, CTVector<int>& types) {
    int const special = RandomBelow(WaveSize(pattern));
    int type = 0;  // Kept from one to the next: until the second stage the special one repeats what stands before it.
    for (int i = 0; i < WaveSize(pattern); ++i) {
        if (i != special) {
            type = FLYCOIN_COIN;
        } else if (m_nStageCount > 1) {
            // The fourth weight is 0 during a speed run, so that coin is not drawn then.
            type = FLYCOIN_TEN + CRandom::MakeRandom(1000, 500, 100, m_cMover.IsSpeed() ? 0 : 100, 100, -1);
        }
        types.AddVector(type);
    }
}

float CFlyProcess::GetObjectAlive(int type) const {
    // Outside a level, life grows by 5 with each type: type 1 has 2, type 3 has 12.
    if (!IsLevel()) return static_cast<float>((type - 1) * 5 + 2);
    // Type 10 has 280. Types above the table, and those below 1, have 300.
    return type >= 1 && type <= std::ssize(kLevelAlive) ? kLevelAlive[type - 1] : kLevelAliveBeyond;
}

float CFlyProcess::GetBossAlive(int type) const { return static_cast<float>(IsLevel() ? 300 : type * 20 + 300); }

float CFlyProcess::GetBulletAlive() const {
    constexpr int kLevels = 35;
    if (!IsLevel()) return m_cMover.GetBulletAlive();
    int const level = m_cMover.m_nBulletLevel;
    // Level 0 gives 10 and level 34 gives 112. Levels outside the range fall back to 10.
    return static_cast<float>(level >= 0 && level < kLevels ? 10 + 3 * level : 10);
}

int CFlyProcess::GetObjectMakeTotal(int wave) const {
    return static_cast<int>(std::ranges::count_if(
        *this, [wave](auto const& entry) { return entry.second->GetDBaseID() == static_cast<unsigned>(wave); }));
}

// Events

void CFlyProcess::SetEvent() {
    m_tEvent.Play();
    double const crossing = m_tAppear.EndProcess();
    // Shorter crossings are stretched more and 22 is the ceiling: 8 gives 20, 9 gives 22 instead
    // of 22.5, and 10 gives 20.
    m_cEvents.SetAppear(std::min(crossing * (crossing >= 10 ? 2 : 2.5), 22.0));

    // A level and the first stage have one line. Later a second comes in one case of three.
    int const lines = IsLevel() || m_nStageCount == 0 ? 1 : 1 + CRandom::MakeRandom(1000, 500, -1);
    float const mover = Across(m_cMover.Pos());
    if (lines == 1) {
        m_cEventLines.AddVector(LineAcross(mover));
        return;
    }
    float const band = RowSpacing(kWaveKinds - 1);
    float const begin = Across(m_rtArea.TopLeft());
    int const place = static_cast<int>((mover - begin) / band);
    float const center = begin + band * static_cast<float>(place) + band / 2;
    float const second = mover > center && place <= 3  ? center + band
                         : mover < center && place > 0 ? center - band
                                                       : mover;
    m_cEventLines.AddVector(LineAcross(center));
    m_cEventLines.AddVector(LineAcross(second));
}

CFRect CFlyProcess::LineAcross(float across) const {
    float const start = ObjectsEdge() - Sign() * Along(m_cEvents.m_ptSize) / 2;
    return CFRect::FromCorners(Turned({start, across}), Turned({MoverEdge(), across}));
}

void CFlyProcess::AddEvent(double dt) {
    if (!m_tEvent.IsProcess()) return;
    int const lines = m_cEventLines.TotalVector();
    // The share of the timer that passed in the last step, times a row. Over its whole run a line
    // can thus follow the mover by about one row at most.
    float const reach = RowSpacing(lines == 2 ? kWaveKinds - 1 : 0) * (m_tEvent.FRate() - m_tEvent.FPRate());
    for (CFRect& line : m_cEventLines) {
        float const way = Across(m_cMover.Pos() - line.TopLeft());
        // The smaller of reach and way keeps a line from passing the mover. A way of -30 with a
        // reach of 10 moves it by -10, or by -5 when there are two lines.
        float const move = std::copysign(std::min(reach, std::abs(way)), way);
        line = line + Turned({0, move / static_cast<float>(lines)});
    }
    if (!m_tEvent.IsUpdateNormalToEnd(dt)) return;

    for (CFRect const& line : m_cEventLines) {
        CFMotionObject* object = nullptr;
        // A break, not a return, so that the lines are still removed below.
        if (m_cEvents.AddUMotionMgr(&object) < 0) break;
        m_cEvents.AddMotionMgr(object, 1, line.TopLeft(), static_cast<float>(TimeRate()), false, 0, 0);
    }
    m_cEventLines.DelVector();
}
