/*
 * Sets up a timed move: `SetPosProcess` stores its two ends, `ShowStart` and `ShowEnd` apply them,
 * swapped when inverse.
 */
#include "Library/Motion/Touch/PosProcess.h"

CPosProcess::~CPosProcess() = default;

void CPosProcess::InitPosProcess() { *this = CPosProcess(); }

void CPosProcess::SetPosProcess(double time, CFPoint target, bool absolute, unsigned int tag) {
    SetProcess(time);
    // A relative move starts from (0, 0), its target being a difference.
    m_ptCur = m_ptStart = absolute ? m_ptPos : CFPoint();
    m_ptEnd = target;
    m_bAbsolute = absolute;
    m_nTag = tag;
}

void CPosProcess::ShowStart() {
    m_ptCur = IsInverse() ? m_ptEnd : m_ptStart;
    SetMove(m_ptCur, m_bAbsolute);
}

void CPosProcess::ShowEnd() {
    SetMove(IsInverse() ? m_ptStart : m_ptEnd, m_bAbsolute);
    m_ptCur.Clear();
}
