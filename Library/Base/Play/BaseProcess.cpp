// The life cycle of a play. Touch handling and the record have files of their own.
#include "Library/Base/Play/BaseProcess.h"

#include <utility>

#include "Library/Base/Saturate.h"
#include "Library/Base/Texts/ToString.h"
#include "Library/View/Records/ObjectView.h"

namespace {

bool RunsOut(tagProcess& clock, double dt) { return clock.IsUpdateNormalToEnd(dt); }

bool ComesRound(tagProcess& clock, double dt) { return clock.IsUpdateNormalToEnd(dt, /*loop=*/true, /*carry=*/true); }

}  // namespace

void CBaseProcess::InitBaseProcess() {
    m_dDelayTime = 1;
    m_dEndTime = 1;
    m_dPlayTime = 60;
    m_dAutoTime = 0;
    m_dAutoDelay = 0;
    m_bRemain = false;
    m_nState = 0;
    m_paused = {};
    tagProcess::SetProcess(m_dPlayTime);
    m_tAuto.SetProcess(0);
    m_tAutoDelay.SetProcess(0);
    m_nProcessCnt = 0;
    m_dProcessTime = 0;
}

void CBaseProcess::SetDelay(double seconds) {
    m_dDelayTime = seconds;
    m_tDelay.ChangeProcess(seconds);
}

void CBaseProcess::SetProcess(double seconds) {
    m_dPlayTime = seconds;
    ChangeProcess(seconds);
}

void CBaseProcess::SetEnd(double seconds) {
    m_dEndTime = seconds;
    m_tEnd.ChangeProcess(seconds);
}

void CBaseProcess::SetAutoDelay(double seconds) {
    m_dAutoDelay = seconds;
    m_tAutoDelay.ChangeProcess(seconds);
}

int CBaseProcess::PlayDelay(int event) {
    PlayStart();
    m_tEnd.Clear();
    m_tAuto.Stop();
    m_nState = 0;
    m_paused = {};

    m_tDelay.SetEvent(event);
    if (m_tDelay.PlayFor(m_dDelayTime)) {
        m_nState |= BASEPROCESS_DELAY;
        SendDBaseMessage(PLAYMESSAGE_DELAY, 0);
    } else {
        Play(event);
    }
    return PLAYMESSAGE_DELAY;
}

int CBaseProcess::PlayDelay(double delay, double duration, int event) {
    SetDelay(delay);
    SetProcess(duration);
    return PlayDelay(event);
}

int CBaseProcess::Play(int event) {
    PlayFor(m_dPlayTime);
    SetEvent(event);
    m_tDelay.Clear();
    m_tEnd.Clear();
    m_tAuto.Stop();
    m_paused = {};
    m_nState |= BASEPROCESS_PLAY;
    SendDBaseMessage(PLAYMESSAGE_PLAY, 0);
    return PLAYMESSAGE_PLAY;
}

void CBaseProcess::Pause() {
    m_paused.delay |= m_tDelay.IsProcess();
    m_paused.play |= IsProcess();
    m_tDelay.Pause();
    tagProcess::Pause();
    m_nState |= BASEPROCESS_PAUSE;
}

void CBaseProcess::Resume() {
    // Not `tagProcess::Resume`, which leaves a clock halted before its first step and revives one that has ended.
    PausedClocks const paused = std::exchange(m_paused, {});
    m_tDelay.m_bPlay |= paused.delay;
    m_bPlay |= paused.play;
    m_nState &= ~BASEPROCESS_PAUSE;
}

int CBaseProcess::Stop(int event) {
    if (IsState(BASEPROCESS_STOP)) return 0;

    PlayStop();
    m_nProcessCnt = SaturatedSum(m_nProcessCnt, 1);
    m_dProcessTime += TimetCur();
    tagProcess::Stop();
    m_tDelay.Clear();
    m_tEnd.Stop();
    m_paused = {};

    bool const holdOpen = m_bRemain || IsStop();
    m_bRemain = false;
    m_nState |= BASEPROCESS_STOP;
    if (StartAfterStop(holdOpen ? PROCESSTIME_ENDLESS : m_dEndTime, event)) {
        m_nState |= m_tEnd.IsProcessTimer() ? BASEPROCESS_REMAIN : BASEPROCESS_END;
    } else {
        WaitForAutoPlay();
    }
    SendDBaseMessage(PLAYMESSAGE_STOP, 0);
    return 0;
}

int CBaseProcess::End(double dt, bool hold, int event) {
    if (!IsProcess()) return ENDRESULT_IDLE;
    if (!IsEnd() && (hold || !RunsOut(*this, dt))) return ENDRESULT_ING;
    Stop(event);
    return ENDRESULT_STOP;
}

bool CBaseProcess::SetPlayEnd(double length, int event) {
    m_dEndTime = length;
    if (StartAfterStop(length, event)) {
        m_nState |= BASEPROCESS_END;
        return true;
    }
    m_nState |= BASEPROCESS_STOP;
    m_tAuto.SetProcess(m_dAutoTime);
    WaitForAutoPlay();
    return false;
}

bool CBaseProcess::StartAfterStop(double length, int event) {
    m_tEnd.SetEvent(event);
    return m_tEnd.PlayFor(length);
}

void CBaseProcess::Clear() {
    tagProcess::SetProcess(0);
    m_tEnd.Clear();
    m_tDelay.Clear();
    m_paused = {};
}

std::string CBaseProcess::StateString() const {
    static constexpr std::pair<int, char const*> kTags[] = {
        {BASEPROCESS_DELAY, "[DE]"},  {BASEPROCESS_PLAY, "[PL]"}, {BASEPROCESS_STOP, "[ST]"},
        {BASEPROCESS_REMAIN, "[RE]"}, {BASEPROCESS_END, "[EN]"},  {BASEPROCESS_PAUSE, "[PA]"},
    };
    std::string tags;
    for (auto const& [flag, tag] : kTags) {
        if (IsState(flag)) tags += tag;
    }
    return ToString::Format("%s=%d, %.3f", tags.empty() ? kNoneText : tags.c_str(), m_nProcessCnt, m_dProcessTime);
}

double CBaseProcess::GetSlideView_Time(tagSlideView* view) const {
    if (!view) return 0;
    if (IsProcessTimer()) {
        view->SetSlide(GetProcess(), 0, 0, 1.0);
    } else {
        view->SetSlide(GetProcess(), GetProcess_Inverse(), GetProcessEnd(), Rate());
    }
    return view->m_dSlideRate;
}

int CBaseProcess::Update(double dt, double scaledDt) {
    int result = Update_Start(dt, scaledDt);
    if (result == UPDATE_REMAIN_WAIT) {
        result = Update_Remain(dt, scaledDt);
        if (result == UPDATE_END && !SetPlayEnd(m_dEndTime, m_tEnd.m_nEvent)) result = UPDATE_REMAIN_END;
    }
    if (result == UPDATE_ING && Update_Ing(dt, scaledDt) != 0) {
        result = Update_End(dt, scaledDt);
        if (result == UPDATE_END && IsProcessTimer()) Stop(m_nEvent);
    }
    Update_Auto(dt, scaledDt);
    Update_Log();
    OnUpdatePlayTimer(dt);
    return result;
}

int CBaseProcess::Update_Start(double dt, double) {
    if (m_tEnd.IsProcess()) {
        if (!RunsOut(m_tEnd, dt)) return m_tEnd.IsProcessTimer() ? UPDATE_REMAIN_WAIT : UPDATE_REMAIN;
        m_tEnd.Clear();
        WaitForAutoPlay();
        PlayEnd();
        return UPDATE_REMAIN_END;
    }
    if (m_tDelay.IsProcess()) {
        if (!RunsOut(m_tDelay, dt)) return UPDATE_DELAY;
        Play(m_tDelay.m_nEvent);
        m_tDelay.Clear();
        return UPDATE_PLAY_START;
    }
    return UPDATE_ING;
}

int CBaseProcess::Update_End(double dt, double) {
    switch (End(dt, false, m_nEvent)) {
        case ENDRESULT_STOP: return UPDATE_END;
        case ENDRESULT_ING: return UPDATE_ING;
        default: return 0;
    }
}

void CBaseProcess::Update_Auto(double dt, double) {
    if (!AutoPrev()) return;

    if (IsAutoUpdate() && m_tAuto.IsProcess()) {
        if (!ComesRound(m_tAuto, dt)) return;
        AutoUpdate();
        PlayDelay(m_tAuto.m_nEvent);
    } else if (CBaseProcess::IsPlay() && CBaseProcess::IsAutoPlay()) {
        if (!m_tAutoDelay.IsProcessTime() || ComesRound(m_tAutoDelay, dt)) AutoNext();
    }
}

bool CBaseProcess::PlayAuto(double interval, double delay, int event) {
    if (CBaseProcess::IsAutoPlay()) CBaseProcess::StopAuto();
    m_dAutoTime = interval;
    m_dAutoDelay = delay;
    m_tAuto.SetProcess(interval);
    m_tAuto.SetEvent(event);
    if (!IsPlayEnd()) WaitForAutoPlay();
    return true;
}

void CBaseProcess::StopAuto() {
    m_dAutoTime = 0;
    m_tAuto.Clear();
    m_tAutoDelay.Clear();
}

/// Starts both automatic clocks, if automatic play is on.
void CBaseProcess::WaitForAutoPlay() {
    if (!CBaseProcess::IsAutoPlay()) return;
    m_tAuto.Play(0);
    m_tAutoDelay.PlayFor(m_dAutoDelay);
}
