#include "Library/View/SpriteInfoMgr.h"

#include "Library/Base/Saturate.h"

CSpriteInfoMgr::~CSpriteInfoMgr() { FreeSpriteInfoMgr(); }

void CSpriteInfoMgr::InitSpriteInfoMgr() {
    m_tClock.Clear();
    tagSpriteInfo::Clear();
    m_nPlayMode = 0;
    m_nPlayArgument = 0;
}

void CSpriteInfoMgr::FreeSpriteInfoMgr() {
    DelSpriteInfo();
    tagSpriteInfo::Clear();
}

CFPoint CSpriteInfoMgr::SetMove(CFPoint p, bool absolute) {
    CFPoint const step = tagSpriteInfo::SetMove(p, absolute);
    for (auto& [time, key] : *GetVectorPtr()) key.SetMove(step, false);
    return step;
}

bool CSpriteInfoMgr::SetSpriteInfoMgr(int index) {
    m_nIndex = index;
    SetSpriteInfo(SpriteInfoAt(index));
    return IsUsableSpriteInfo(index);
}

bool CSpriteInfoMgr::SetSpriteInfoMgr(int from, int to, double rate) {
    if (!IsUsableSpriteInfo(from) && !IsUsableSpriteInfo(to)) return false;
    SetLerp(SpriteInfoAt(from), SpriteInfoAt(to), rate, !IsForward());
    return true;
}

bool CSpriteInfoMgr::Play(double start, int mode, int argument) {
    m_nPlayMode = mode;
    m_nPlayArgument = argument;
    m_tClock.Pause();  // So that an earlier play isn't taken for this one when there is nothing to start.

    if (IsUpdateType(PLAYMODE_DELAY)) {
        StartKey(m_nIndex, start);
    } else if (!IsUpdateType(PLAYMODE_RATE)) {
        StartTrack(start);
    } else if (!IsEmpty()) {
        m_tClock.Play(start);
        ShowKeyAtRate();
    }

    if (!m_tClock.IsProcess()) Stop();
    return m_tClock.IsProcess();
}

/// Starts `time` seconds into the step of a key; false when there is no such key or its step is over by then.
bool CSpriteInfoMgr::StartKey(int index, double time) {
    double length = 0;
    if (!GetIDSpriteInfo(index, length) || length <= time) return false;
    m_nIndex = index;
    m_tClock.SetProcess(length);
    m_tClock.Play(time);
    SetSpriteInfo(SpriteInfoAt(index));
    return true;
}

void CSpriteInfoMgr::StartTrack(double time) {
    int index = IsForward() ? 0 : TotalSpriteInfo() - 1;
    double length = 0;
    while (GetIDSpriteInfo(index, length) && !StartKey(index, time)) {
        time -= length;
        index += IsForward() ? 1 : -1;
    }
}

bool CSpriteInfoMgr::Stop() { return StopAtEnd(IsForward()); }

bool CSpriteInfoMgr::ReSet(bool toEnd) { return StopAtEnd(toEnd); }

bool CSpriteInfoMgr::StopAtEnd(bool last) {
    m_tClock.Stop();
    if (!IsUpdateType(PLAYMODE_DELAY)) m_nIndex = last ? TotalSpriteInfo() - 1 : 0;
    return SetSpriteInfoMgr(m_nIndex);
}

void CSpriteInfoMgr::Resume() { m_tClock.Resume(); }

void CSpriteInfoMgr::Pause() { m_tClock.Pause(); }

void CSpriteInfoMgr::SetPow(double power) { m_tClock.SetPow(power); }

bool CSpriteInfoMgr::ReSetPlay() { return Play(m_tClock.m_dCurTime, m_nPlayMode, m_nPlayArgument); }

int CSpriteInfoMgr::Update(double dt, bool loop) {
    if (!m_tClock.IsProcess()) return 0;
    bool const ended = m_tClock.IsUpdateToEnd(dt);
    if (IsUpdateType(PLAYMODE_DELAY)) return ended ? RestartOrEnd(kPlayMovedForward, loop) : PROCESS_ING;

    int const moved = IsForward() ? kPlayMovedForward : kPlayMovedBackward;
    if (IsUpdateType(PLAYMODE_RATE)) {
        if (ended) return RestartOrEnd(moved, loop);
        ShowKeyAtRate();
    } else {
        if (ended) return StepToNextKey(moved, loop);
        if (!IsUpdateType(PLAYMODE_FRAME)) ShowBlend();
    }
    return PROCESS_ING;
}

void CSpriteInfoMgr::ShowKeyAtRate() {
    m_nIndex = SaturateToInt(m_tClock.FPowRate(IsForward()) * static_cast<float>(TotalSpriteInfo() - 1));
    SetSpriteInfoMgr(m_nIndex);
}

void CSpriteInfoMgr::ShowBlend() { SetSpriteInfoMgr(m_nIndex - 1, m_nIndex, m_tClock.DPowRate()); }

int CSpriteInfoMgr::StepToNextKey(int moved, bool loop) {
    m_nIndex += IsForward() ? 1 : -1;
    double length = 0;
    if (!GetIDSpriteInfo(m_nIndex, length)) return RestartOrEnd(moved | SPRITEINFO_WRAPPED, loop);

    m_tClock.SetProcess(length);
    if (!m_tClock.Play(m_tClock.RemainProcess())) return RestartOrEnd(moved, loop);
    if (IsUpdateType(PLAYMODE_FRAME)) {
        SetSpriteInfoMgr(m_nIndex);
    } else {
        ShowBlend();
    }
    return moved;
}

int CSpriteInfoMgr::RestartOrEnd(int restarted, bool loop) {
    if (TakePlayModeRestart(m_nPlayMode, loop)) {
        Play(0, m_nPlayMode, m_nPlayArgument);
        return restarted;
    }
    Stop();
    return PROCESS_END;
}
