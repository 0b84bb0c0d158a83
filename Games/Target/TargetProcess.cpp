// The life of a round. Tables and records have files of their own.

#include "Games/Target/TargetProcess.h"

namespace {

/// As many hits in a row raise the bonus of each hit.
constexpr struct {
    int hits;
    int bonus;
} kCombos[] = {{10, 3}, {20, 5}};

constexpr int kHitsForSecond = 5;

}  // namespace

void CTargetProcess::InitTargetProcess() {
    m_dAppear = m_dRise = m_dFall = 0;
    m_tGame.Clear();
    m_nTargetType = TARGETTYPE_TIME;
    m_nTargetLevel = TARGETLEVEL_EASY;
    CTargetProcess::Clear();
    SetRecords(RECORDS_STRING);
}

void CTargetProcess::FreeTargetProcess() { DelTarget(); }

// The play

void CTargetProcess::Clear() { m_nCombo = m_nPrevBonus = m_nBonus = m_nTotal = m_nMiss = m_nFirstHits = 0; }

// The answer is the same whether the delay runs or not. If `PlayFor` refuses it, the round starts
// at once; otherwise `Update` starts it when the delay is over.
int CTargetProcess::PlayDelay(int type) {
    m_nTargetType = type;
    if (!m_tDelay.PlayFor(m_dDelayTime)) Play(0);
    return PLAYMESSAGE_DELAY;
}

int CTargetProcess::Play(int) {
    CBaseProcess::Clear();  // With it goes a pause that was never resumed.
    // Must precede the draw below, which takes the first gap from the table that this fills for
    // the mode and level.
    ChangeTable();
    m_dAppear = m_cAppearTable.GetBeginMaxMin();
    if (PlayFor(m_dAppear)) m_tGame.Play();
    Clear();
    return PLAYMESSAGE_PLAY;
}

int CTargetProcess::Stop(int) {
    CBaseProcess::Clear();
    DelTarget();
    m_tGame.Stop();  // Its end is still to be recorded.
    return 0;
}

bool CTargetProcess::IsPlay() const {
    switch (m_nTargetType) {
        case TARGETTYPE_TIME:
        case TARGETTYPE_CRAZY:
        case TARGETTYPE_NEVERENDING: return m_tGame.IsProcess();
        // Survival has no time limit, so the misses decide here and not the round's clock.
        case TARGETTYPE_SURVIVAL: return m_nMiss < kLives && IsProcess();
        default: return false;
    }
}

int CTargetProcess::End(double dt, bool hold, int) {
    if (!IsProcess()) return ENDRESULT_IDLE;
    bool ended = false;
    switch (m_nTargetType) {
        case TARGETTYPE_TIME:
        case TARGETTYPE_CRAZY:
        // With `hold` the clock isn't even asked, so a touch can't end a timed round.
        case TARGETTYPE_NEVERENDING: ended = !hold && m_tGame.IsUpdateNormalToEnd(dt); break;
        case TARGETTYPE_SURVIVAL:
            // The clock has no end here, but still has to run, as `Progress` picks from the tables
            // by it.
            if (!hold) m_tGame.UpdateNonEnd(dt);
            // Tested even with `hold`, so the third miss ends the round within the touch itself.
            ended = m_nMiss >= kLives;
            break;
    }
    if (!ended) return ENDRESULT_ING;
    Stop(0);
    Record();
    return ENDRESULT_STOP;
}

// Runs in a fixed order: the start delay, the targets that are up, a new target when the gap is
// over, and the test for the end.
int CTargetProcess::Update(double dt) {
    if (m_tDelay.IsProcess() && m_tDelay.IsUpdateNormalToEnd(dt)) {
        m_tDelay.Clear();
        Play(0);
        return TARGETUPDATE_START;
    }
    if (!IsProcess()) return TARGETUPDATE_IDLE;

    // Goes before the appearance, so that a hole emptied in this step can be used again at once.
    StepTargets(dt);
    if (IsUpdateToEnd(dt)) {
        // The next gap is drawn by how far the round has come, and the main clock starts over with
        // it.
        m_dAppear = m_cAppearTable.FindMaxMin(Progress());
        PlayFor(m_dAppear);
        int const hole = MakePos();
        if (hole < 0) return TARGETUPDATE_STEP;
        AddTarget(hole);
    }
    return End(dt, false, 0) == ENDRESULT_STOP ? TARGETUPDATE_END : TARGETUPDATE_STEP;
}

int CTargetProcess::OnUpdate(double dt, double, tagHyperInt*) { return Update(dt); }

// Targets

void CTargetProcess::StepTargets(double dt) {
    m_cPhases.Update(dt);
    int hole = 0;
    CTarget* target = nullptr;
    for (bool more = BeginTarget(hole, &target); more;) {
        // A target that still moves is passed over; a finished one is deleted, which itself gives
        // the next, so the loop must not step on as well.
        if (target->IsMove()) {
            more = NextTarget(hole, &target);
            continue;
        }
        // A good target that got away unhit breaks the row of fresh hits. One with 0 points or
        // less is meant to be left alone and breaks nothing.
        if (!target->IsTouch() && target->m_nPoints > 0) m_nFirstHits = 0;
        more = DelNextTarget(hole, &target);
    }
}

void CTargetProcess::AddTarget(int hole) {
    CTarget* target = nullptr;
    if (AddVector(hole, &target) < 0) return;
    m_cMoveTable.FindRangeMaxMin(Progress(), m_dRise, m_dFall);
    int const drawn = m_cRandomTable.GetRandomTable(/*reseed=*/false);
    // Without a usable draw, such as -1, a kind is picked from the whole list regardless of the
    // weights.
    int const index = m_cKinds.IsUsableArray(drawn) ? drawn : RandomBelow(m_cKinds.TotalVector());
    m_cKinds.GetVector(index, target->m_nKind, target->m_nPoints);
    target->SetTarget(&m_cHoles[hole]);
    // Comes last, when kind, points and hole are set, because from here on the phases move the
    // target.
    m_cPhases.AddProcess(m_dRise, m_dFall, target, m_cMoveTable.m_dLow, m_cMoveTable.m_dHigh);
}

// Picks evenly among the free holes by counting them and then passing over a random number of
// them. With 1, 4 and 6 free and a skip of 2, it passes 1 and 4 and answers 6.
int CTargetProcess::MakePos() const {
    int const holes = m_cHoles.TotalVector();
    auto const isFree = [this](int hole) { return FindBeginVector(hole) < 0; };
    int free = 0;
    for (int hole = 0; hole < holes; ++hole) free += isFree(hole);
    if (free == 0) return -1;
    int hole = 0;
    // `skip` goes down at free holes only, since `||` doesn't reach it at a taken one.
    for (int skip = RandomBelow(free); !isFree(hole) || skip-- > 0;) ++hole;
    return hole;
}

void CTargetProcess::DelTarget() {
    // Has to go before the list deletes the targets, or the phases would be left with dangling
    // pointers.
    m_cPhases.DelProcess();  // It doesn't own them.
    DelVector();
}

// Touches

int CTargetProcess::TouchDown(CFPoint point, int& gained, int& hole) {
    if (!IsProcess()) return 0;

    int result = TARGETTOUCH_MISS;
    for (auto const& [key, target] : *this) {
        // Must be read before `OnTouchDown`, which sets the hit bit.
        bool const fresh = !target->IsTouch();
        if (!target->OnTouchDown(point)) continue;
        result = HitTarget(*target, fresh);
        hole = key;
        // `HitTarget` has updated the bonus by now, so this is what the total was offered: the
        // points alone for a bad target, as its bonus is 0.
        gained = m_nBonus + target->m_nPoints;
        // One touch hits one target at most, the first in the list that it lies in.
        break;
    }
    // Touching a bad target counts like touching none: the row is broken and a miss is added,
    // which in survival costs a life.
    if (result == TARGETTOUCH_MISS) {
        m_nCombo = m_nFirstHits = m_nBonus = m_nPrevBonus = 0;
        ++m_nMiss;
    }
    if (End(0, /*hold=*/true, 0) == ENDRESULT_STOP) result |= TARGETTOUCH_END;
    return result;
}

int CTargetProcess::HitTarget(CTarget const& target, bool fresh) {
    int const points = target.m_nPoints;
    if (points <= 0) {
        m_nBonus = 0;
        // A total of 3 with points of -5 becomes 0, not -2.
        m_nTotal = std::max(m_nTotal + points, 0);
        return TARGETTOUCH_MISS;
    }
    ++m_nCombo;
    m_nPrevBonus = m_nBonus;
    for (auto const& [hits, bonus] : kCombos) {
        // Only the exact count changes the bonus. The tenth hit already gains 3 extra, the
        // twentieth 5, and the bonus then stays until a miss.
        if (m_nCombo == hits) m_nBonus = bonus;
    }
    m_nTotal += m_nBonus + points;
    // Hitting the same target again scores but isn't fresh, so it can't earn time. The row is
    // counted in each mode, but only the never-ending one trades five for a second and starts
    // over.
    if (fresh && ++m_nFirstHits >= kHitsForSecond && m_nTargetType == TARGETTYPE_NEVERENDING) {
        m_tGame.AddEnd(1);
        m_nFirstHits = 0;
    }
    return TARGETTOUCH_HIT;
}

int CTargetProcess::TouchUp() {
    if (!IsProcess()) return 0;
    // No finger is known here, so a release clears the pressed bit of all targets.
    for (auto const& [hole, target] : *this) target->OnTouchUp();
    return 0;
}

int CTargetProcess::OnTouch(int phase, CFPoint point, double, double, tagHyperInt* out) {
    // Handled before the test of `IsPlay`, so a release still gets through when touches down no
    // longer count.
    if (phase == TOUCH_UP) return TouchUp();
    if (phase != TOUCH_DOWN || !IsPlay()) return 0;
    int gained = 0;
    int hole = 0;
    int const result = TouchDown(point, gained, hole);
    // After a miss on empty ground both numbers are 0, which is also a valid hole, so the caller
    // has to look at the result's bits.
    if (out) out->SetHyperInt(gained, hole);
    return result;
}

// The finger's number is dropped: touches of all fingers count alike.
int CTargetProcess::OnTouch(int, int phase, CFPoint point, double time, double time2, tagHyperInt* out) {
    return OnTouch(phase, point, time, time2, out);
}
