/*
 * Keeps the appear clock and the queue of coming types in step over a run: `Play` draws fresh
 * types, drops the members and sets the length, and only then starts the clocks. Each start or
 * stop of the clock here also clears the mark that `Pause` leaves, so that `Resume` acts on a
 * pause alone.
 */
#include "Library/Motion/Shapes/SpawnRun.h"

#include <utility>

#include "Library/Motion/MotionCodes.h"

void CSpawnRun::DrawFactor(CRangeFactor& range, float rate) {
    if (rate < 0) range.RandomFactor();
    if (IsSelectingRate(rate)) range.RateFactor(rate);
}

bool CSpawnRun::StartAppear() {
    m_bPaused = false;
    return m_tAppear.Play(0);
}

bool CSpawnRun::SetAppear(double seconds) {
    m_tAppear.SetProcess(seconds);
    return StartAppear();
}

bool CSpawnRun::SetAppearTime(double rate) {
    if (rate < 0) return SetAppear(m_cAppearTime.GetBeginMaxMin());
    if (IsSelectingRate(rate) && !m_cAppearTime.IsEmpty()) {
        double const drawn = m_cAppearTime.FindMaxMin(rate);
        return SetAppear(drawn != 0 ? drawn : rate);
    }
    return rate > 0 ? SetAppear(rate) : StartAppear();
}

void CSpawnRun::Clear() {
    m_tAppear.Clear();
    m_bPaused = false;
    BlankPrevType();
    DropMembers();
}

int CSpawnRun::Play(double appear, int event) {
    RefillPrevType();
    DropMembers();
    m_tAppear.SetProcess(appear != 0 ? appear : m_cAppearTime.GetBeginMaxMin());
    m_tAppear.SetEvent(event);
    StartClocks();
    return kMotionPlaying;
}

void CSpawnRun::RePlay() {
    if (m_tAppear.IsProcess()) return;
    // A clock that has a length restarts with it, and the members are not dropped here; without
    // one, a whole new run begins.
    if (m_tAppear.IsProcessTime()) {
        StartClocks();
    } else {
        Play(0, 0);
    }
}

void CSpawnRun::Pause() {
    // Or-ed in, so a second `Pause`, which finds the clock halted already, does not lose the
    // first.
    m_bPaused |= m_tAppear.IsProcess();
    m_tAppear.Pause();
}

void CSpawnRun::Resume() {
    // Not `tagProcess::Resume`, which leaves a clock halted before its first step and revives one that has ended.
    m_tAppear.m_bPlay |= std::exchange(m_bPaused, false);
}

int CSpawnRun::Stop(int event) {
    m_tAppear.Stop();
    m_tAppear.SetEvent(event);
    m_bPaused = false;
    return 0;
}
