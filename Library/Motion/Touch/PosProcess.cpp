#include "Library/Motion/Touch/PosProcess.h"

CPosProcess::~CPosProcess() { FreePosProcess(); }

void CPosProcess::InitPosProcess() { *this = CPosProcess(); }

void CPosProcess::SetPosProcess(double time, CFPoint target, bool absolute, unsigned int tag) {
    SetProcess(time);
    m_ptCur = m_ptStart = absolute ? m_ptPos : CFPoint();
    m_ptEnd = target;
    m_bAbsolute = absolute;
    m_nTag = tag;
}

bool CPosProcess::Play(double time, int mode, int value) {
    tagProcess::Play(time);
    m_nPlayMode = mode;
    m_nValue = value;
    if (IsInverse() ? FPowRate() == 1 : DRate() == 0) {
        m_ptCur = IsInverse() ? m_ptEnd : m_ptStart;
        SetMove(m_ptCur, m_bAbsolute);
    } else {
        m_ptCur.LerpPoint(m_ptStart, m_ptEnd, FPowRate(), IsInverse());
    }
    return IsProcess();
}

void CPosProcess::Stop() {
    tagProcess::Stop();
    SetMove(IsInverse() ? m_ptStart : m_ptEnd, m_bAbsolute);
    m_ptCur.Clear();
}

bool CPosProcess::ReSetPlay() { return Play(m_dCurTime, m_nPlayMode, m_nValue); }

int CPosProcess::StepMove(double dt, bool loop, bool inverse) {
    if (!IsProcess()) return 0;
    if (!IsUpdateToEnd(dt, loop)) {
        m_ptCur.LerpPoint(m_ptStart, m_ptEnd, FPowRate(), inverse);
        return PROCESS_ING;
    }
    if (TakePlayModeRestart(m_nPlayMode, loop)) {
        Play(0, m_nPlayMode, m_nValue);
        return inverse ? kPlayMovedBackward : kPlayMovedForward;
    }
    Stop();
    return PROCESS_END;
}
