#include "Library/Draw/MoveProcess.h"

void CMoveProcess::InitMoveProcess() {
    tagProcess::Clear();
    tagMoveInfo::Clear();
    m_tStart.Clear();
    m_tEnd.Clear();
    m_nPlayMode = 0;
    m_nKind = 0;
    m_nMoveAct = 0;
}

void CMoveProcess::SetMoveProcess(double time, CFPoint from, CFPoint to, unsigned int kind) {
    m_tStart.SetMoveInfo(from, true);
    m_tEnd.SetMoveInfo(to, true);
    SetMoveProcess(time, nullptr, nullptr, kind);
}

void CMoveProcess::SetMoveProcess(double time, tagMoveInfo const* from, tagMoveInfo const* to, unsigned int kind) {
    SetProcess(time);
    m_tStart.SetMoveInfo(from);
    m_tEnd.SetMoveInfo(to);
    SetMoveInfo(&m_tStart);
    m_nKind = kind;
}

bool CMoveProcess::Play(double time, int mode, int moveAct) {
    tagProcess::Play(time);
    m_nPlayMode = mode;
    m_nMoveAct = static_cast<unsigned int>(moveAct);
    if (IsInverse() ? FPowRate() == 1 : DRate() == 0) {
        SetMoveInfo(&m_tStart);
    } else {
        ShowPose();
    }
    return IsProcess();
}

void CMoveProcess::Stop() {
    tagProcess::Stop();
    SetMoveInfo(IsInverse() ? &m_tStart : &m_tEnd);
}

bool CMoveProcess::ReSetPlay() { return Play(m_dCurTime, m_nPlayMode, static_cast<int>(m_nMoveAct)); }

int CMoveProcess::StepMove(double dt, bool loop, bool forward) {
    if (!IsProcess()) return 0;
    if (!IsUpdateToEnd(dt, loop)) {
        ShowPose();
        return PLAYUPDATE_ING;
    }
    if (TakePlayModeRestart(m_nPlayMode, loop)) {
        Play(0, m_nPlayMode, static_cast<int>(m_nMoveAct));
        return PLAYUPDATE_ING | (forward ? PLAYUPDATE_NEXT : PLAYUPDATE_PREV);
    }
    Stop();
    return PLAYUPDATE_END;
}
