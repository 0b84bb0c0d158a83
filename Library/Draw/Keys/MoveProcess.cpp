#include "Library/Draw/Keys/MoveProcess.h"

void CMoveProcess::InitMoveProcess() { *this = CMoveProcess(); }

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
