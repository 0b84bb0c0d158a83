/*
 * Spawns pieces on an appear clock, steps them and deletes them when they end. `UpdateAppear`
 * drives a frame: it moves the pieces, then lets the clock trigger `MakeMotion`, which chooses a
 * single piece, an even burst or a ring. The spawn functions leave their draws in `m_cFactor`,
 * `m_cAddFactor` and `m_cVelocity`, and `Launch` hands them to the piece from there, so the draws
 * have to come first. Receivers of its messages may call back into the spawner.
 */
#include "Library/Motion/Shapes/PMotionMgr.h"

#include <cmath>

#include "Library/Base/Number.h"
#include "Library/Base/ToRandom.h"
#include "Library/Motion/KeyedByID.h"
#include "Library/Motion/PublishViews.h"
#include "Library/Motion/Shapes/SpawnDraws.h"

namespace {

/// The rate that picks the first range of a time table.
constexpr double kFirstRange = 0;

float Fraction(float value) { return value - std::trunc(value); }

}  // namespace

// Settings

void CPMotionMgr::SetAtOnceCnt(int min, int max) {
    m_nAtOnceMin = min;
    m_nAtOnceMax = max;
    // Needs the new maximum: a count of 8 sets the phase to 0.125, and a count of 0 sets it to 0
    // instead of dividing.
    ResetPhase();
}

void CPMotionMgr::SetAppearPos(CFPoint pos) {
    // The extent of the ranges stays: x from 10 to 30, moved to 100, becomes 90 to 110.
    CFPoint const half = m_cFactor.PosArea().HalfSize();
    m_cFactor.SetPosX(pos.x - half.x, pos.x + half.x);
    m_cFactor.SetPosY(pos.y - half.y, pos.y + half.y);
}

bool CPMotionMgr::SetAppearTime(double rate) { return PlayAppearClock(m_tAppear, m_cAppearTime, rate); }

bool CPMotionMgr::SetAppear(double time) { return m_tAppear.PlayFor(time); }

void CPMotionMgr::SetFactor(float rate, bool byAngle, float degrees) {
    if (byAngle) {
        m_cFactor.AngleFactor(degrees);
    } else {
        DrawFactor(m_cFactor, rate);
    }
    DrawFactor(m_cAddFactor, rate);
    m_cAddFactor.MakeRotateMin();
    m_cAddFactor.MakeScaleMin();
}

float CPMotionMgr::SetVelocity(float rate, bool direct) {
    // With signs of 0 the Sign forms are the plain ones.
    CFPoint const sign = IsVelocitySign() ? m_cFactor.SignPos() : CFPoint();
    if (direct) {
        m_cVelocity.RandomVelocityDirect();
    } else if (IsVelocityAngle()) {
        // A rate that passes neither test draws nothing and leaves the last velocity standing,
        // which `MakeMotionAtOnce` uses for a lone piece.
        if (rate < 0) m_cVelocity.RandomVelocityAngleSign(sign);
        if (IsSelectingRate(rate)) m_cVelocity.RateVelocityAngleSign(rate, sign);
    } else {
        if (rate < 0) m_cVelocity.RandomVelocitySign(sign);
        if (IsSelectingRate(rate)) m_cVelocity.RateVelocitySign(rate, sign);
    }
    m_cVelocity.MakeVelMaxMin();
    return m_cVelocity.m_fAngle;
}

void CPMotionMgr::ClearMotion() {
    m_ptAcc.Clear();
    for (CMaxMin* table : {&m_cAppearTime, &m_cMoveTime, &m_cLifeTime, &m_cDisappearTime}) table->DelVector();
    m_cAddFactor.ClearRangeFactor();
    m_cVelocity.ClearRangeFactor();
    SetEndTime(0);
    RemoveAction(kAtOnce | kAtOnceRandom | kAtOnceTypeSame | kVelocityAngle | kVelocitySign);
    SetScaleEnd(false);
    SetAtOnceCnt(0);
}

// Running

void CPMotionMgr::Clear() {
    m_tAppear.Clear();
    BlankPrevType();
    DelPMotionMgr();
}

int CPMotionMgr::Play(double appear, int event) {
    RefillPrevType();
    DelPMotionMgr();
    m_tDelay.Play(0);
    SetAppear(appear != 0 ? appear : m_cAppearTime.GetBeginMaxMin());
    m_tEnd.SetEvent(event);
    m_tEnd.Play(0);
    ResetPhase();
    // Sent last, so that a receiver finds the old pieces gone and the clocks set.
    SendDBBaseMessage(MOTIONMESSAGE_PLAY, event);
    return kMotionPlaying;
}

void CPMotionMgr::RePlay() {
    if (m_tAppear.IsProcess()) return;
    if (!m_tAppear.IsProcessTime()) {
        Play(0, 0);
        return;
    }
    m_tAppear.Play(0);
    m_tEnd.Play(0);
}

void CPMotionMgr::Resume() { ResumeAppearClock(m_tAppear); }

void CPMotionMgr::Stop(int event) {
    m_tEnd.Stop();
    m_tEnd.SetEvent(event);
    m_tAppear.Stop();
    SendDBBaseMessage(MOTIONMESSAGE_STOP, event);
}

void CPMotionMgr::UpdateAppear(double dt) {
    if (m_tDelay.IsProcess()) {
        // During the delay neither the pieces nor the other clocks advance.
        m_tDelay.Update(dt);
        return;
    }
    // Before the spawn, so a new piece takes its first step in the next frame.
    UpdateMotion(dt);
    if (!m_tAppear.IsUpdateToEnd(dt)) return;
    // The spawn runs first, as an argument, so its ADD report precedes this one, which carries its
    // result, -1 included.
    SendDBBaseMessage(MOTIONMESSAGE_APPEAREND, MakeMotion(m_tEnd.IsProcess() ? m_tEnd.DRate() : kRateAtRandom));
}

void CPMotionMgr::UpdateMotion(double dt) {
    // `i` stays put after a deletion, because the next piece moves down to it.
    for (int i = 0; i < TotalVector();) {
        unsigned const key = (*this)[i].first;
        CPMotion* const piece = (*this)[i].second.get();
        int const status =
            m_rtArea.IsUsable() ? piece->UpdateMotion(dt, m_rtArea, m_ptAcc, 0) : piece->UpdateMotion(dt, m_ptAcc, 0);
        if (!(status & MOTIONUPDATE_DELETE)) {
            ++i;
            continue;
        }
        // Sent before the deletion, while the receiver can still look up the piece at `i`.
        SendDBBaseMessage(MOTIONMESSAGE_REMOVE, i, {piece->GetBaseID(), key});
        // The receiver may have changed the list, by `Play` for one.
        bool const inPlace = IsUsableArray(i) && (*this)[i].first == key;
        DelVector(inPlace ? i : FindBeginVector(key));
    }
    if (m_tEnd.IsUpdateToEnd(dt)) Stop(m_tEnd.m_nEvent);
}

// Spawning. The order of the random draws is part of how an effect looks for a given seed.

int CPMotionMgr::MakeMotion(double rate) {
    // `State()` hands the spawner's own state bits to the pieces, which is how `SetScaleEnd`
    // reaches them.
    if (m_nAtOnceMax > 0 && IsAtOnce()) return MakeMotionAtOnce(rate, IsAtOnceTypeSame(), State());
    if (m_nAtOnceMax > 0 && IsAtOnceRandom()) return MakeMotionAtOnceRandom(rate, IsAtOnceTypeSame(), State());
    return MakeMotionOne(rate, State());
}

int CPMotionMgr::MakeMotionOne(double rate, int state) {
    CPMotion* const piece = AddKeyedByID<CPMotion>(*this);
    if (!piece) return -1;
    int const index = TotalVector() - 1;

    SetAppearTime(rate);
    SetFactor(kRateAtRandom, false, 0);
    SetVelocity(static_cast<float>(rate), false);
    int const type = MakePType();
    Launch(*piece, type, DrawTimes(rate), state);
    SendDBBaseMessage(MOTIONMESSAGE_ADD, index);
    return index;
}

/// `aim(i)` draws what the piece number i doesn't share with the others.
template <class Aim>
int CPMotionMgr::MakeBurst(Burst burst, bool typeSame, int state, Aim aim) {
    for (int i = 0; i < burst.size; ++i) {
        CPMotion* const piece = AddKeyedByID<CPMotion>(*this);
        if (!piece) return -1;
        int const type = burst.type;
        // The type was copied before this draw, so the first piece keeps the one from `DrawBurst`,
        // and the draw made at the last piece goes to none.
        if (!typeSame) burst.type = MakePType();
        aim(i);
        Launch(*piece, type, burst.times, state);
        if (!typeSame) burst.times = DrawTimes(kFirstRange);
    }
    SendDBBaseMessage(MOTIONMESSAGE_ADD, burst.size);
    return burst.size;
}

int CPMotionMgr::MakeMotionAtOnce(double rate, bool typeSame, int state) {
    int const type = MakePType();
    // Drawn once, so the pieces share their place, scale and rotation.
    SetFactor(kRateAtRandom, false, 0);
    Burst const burst = DrawBurst(type, rate);
    // Five pieces get the rates 0, 0.25, 0.5, 0.75 and 1.
    return MakeBurst(burst, typeSame, state, [&](int i) {
        // A lone piece has no place in the ranges, and takes the velocity drawn last.
        SetVelocity(burst.size > 1 ? static_cast<float>(i) / (burst.size - 1) : kRateKeepLast, false);
    });
}

int CPMotionMgr::MakeMotionAtOnceRandom(double rate, bool typeSame, int state) {
    Burst const burst = DrawBurst(MakePType(), rate);
    // Drawn even if the phase replaces it, so the later draws don't shift with that option.
    float start = ToRandom::RandomRangeF(0, 1);
    if (IsVelocityRotate()) {
        if (m_nAtOnceMin == m_nAtOnceMax) start = m_fPhase;
        // Moves on by half of itself: from 0.125 to 0.1875, then to 0.28125.
        m_fPhase = Fraction(m_fPhase + m_fPhase / 2);
    }
    return MakeBurst(burst, typeSame, state, [&](int) {
        float const step = 1.0f / burst.size;
        float const jitter = step / 6;
        // With four pieces the step is 0.25 and the jitter about 0.04, so a start of 0.9 gives a
        // value near 1.15, wrapped to 0.15.
        float const degrees =
            SetVelocity(Fraction(ToRandom::RandomRangeF(step - jitter, step + jitter) + start), false);
        start += step;
        // After the velocity, whose angle decides where on the circle the piece starts.
        SetFactor(kRateAtRandom, true, degrees);
    });
}

CPMotionMgr::PieceTimes CPMotionMgr::DrawTimes(double rate) const {
    return {m_cMoveTime.FindMaxMin(rate), m_cLifeTime.FindMaxMin(rate), m_cDisappearTime.FindMaxMin(rate)};
}

/// Also restarts the appear clock.
CPMotionMgr::Burst CPMotionMgr::DrawBurst(int type, double rate) {
    SetAppearTime(rate);
    Burst burst{type, DrawTimes(kFirstRange), m_nAtOnceMin};
    // With sizes from 3 to 5 this adds 0, 1 or 2. The sum is taken in `long long`, since the
    // difference of two ints can overflow.
    if (m_nAtOnceMax > m_nAtOnceMin) burst.size += RandomBelow(SaturateToInt(1LL + m_nAtOnceMax - m_nAtOnceMin));
    return burst;
}

/// Hands the values drawn last to a new piece.
void CPMotionMgr::Launch(CPMotion& piece, int type, PieceTimes times, int state) {
    piece.Type(type);
    // Sets the scale that `AddScale` below takes as the start of its ramp during a timed move.
    piece.SetPos(m_cFactor.Pos(), m_cFactor.Scale(), m_cFactor.Rotate());
    piece.Area(m_cPSize, m_nPSizeLRTB);
    piece.SetPace(m_cVelocity.Velocity(), m_cVelocity.Friction(), m_cVelocity.Gravity());
    // Before the ramps: a timed move changes what the scale ramp means.
    if (times.move != 0) piece.MoveTimer(times.move);
    piece.SetTimerEnd(times.life);
    piece.SetDisappear(times.disappear);
    if (!m_cAddFactor.m_cRangeScale.IsClear()) piece.AddScale(m_cAddFactor.Scale(), m_cAddFactor.ScaleMax());
    if (!m_cAddFactor.m_cRangeRotate.IsClear()) piece.AddRotate(m_cAddFactor.Rotate(), m_cAddFactor.RotateMax());
    piece.SetInsertState(state);
}

// Draw records

CFRect CPMotionMgr::GetObjectView(int index, tagObjectView* view, tagVector3* corners) {
    CPMotion* piece = nullptr;
    // A bad index leaves `view` and `corners` untouched.
    return GetPMotionMgrPtr(index, &piece) ? piece->GetObjectView(view, corners) : CFRect();
}

int CPMotionMgr::MakeObjectViewMgr(CObjectViewMgr* group, bool reverse) {
    return PublishViews(*this, group, Publish::Replace, reverse);
}

int CPMotionMgr::AddMakeObjectViewMgr(CObjectViewMgr* group, bool reverse) {
    return PublishViews(*this, group, Publish::Append, reverse);
}
