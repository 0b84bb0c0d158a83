#include "Library/Base/Time/FactorMgr.h"

namespace {

constexpr double kStartKeyDivisor = 10;

}  // namespace

CFactorMgr::~CFactorMgr() { FreeFactorMgr(); }

tagFactor* CFactorMgr::FactorKeyAt(int index) {
    tagFactor* key = nullptr;
    return GetPVFactorPtr(index, &key) ? key : nullptr;
}

int CFactorMgr::AddFollowingKey(double time) {
    if (IsEmptyPVFactor()) AddVector(time / kStartKeyDivisor, m_tLiveFactor);
    return AddVector(time, back().second);
}

int CFactorMgr::AddFactorMgr(double time, CFPoint pos, float scale, float rotate) {
    int const index = AddFollowingKey(time);
    ChangeVector(index, tagFactor(pos, scale, rotate));
    return index;
}

int CFactorMgr::AddFactorMgrPos(double time, CFPoint pos) {
    int const index = AddFollowingKey(time);
    ChangePVFactorPos(index, pos);
    return index;
}

int CFactorMgr::AddFactorMgrScale(double time, float scale) {
    int const index = AddFollowingKey(time);
    ChangePVFactorScale(index, scale);
    return index;
}

int CFactorMgr::AddFactorMgrRotate(double time, float rotate) {
    int const index = AddFollowingKey(time);
    ChangePVFactorRotate(index, rotate);
    return index;
}

double CFactorMgr::UpdateTime(int index) {
    double time = 0;
    return GetIDPVFactor(index, time) ? time : EndProcess();
}

int CFactorMgr::TotalProcess() { return TotalPVFactor(); }

int CFactorMgr::StartUpdate() {
    m_tPrevFactor = m_tLiveFactor;
    return 0;
}

int CFactorMgr::EndUpdate() {
    m_tPrevFactor = m_tLiveFactor;
    if (IsMoveAct(MOVEACT_CLEARKEYS)) DelPVFactor();
    return MoveActToEnd(m_nMoveAct);
}

bool CFactorMgr::SetUpdate(int index) { return CFactorMgr::SetUpdate(index, index, 1); }

bool CFactorMgr::SetUpdate(int from, int to, double rate) {
    m_tPrevFactor = m_tLiveFactor;
    m_tLiveFactor.SetLerp(FactorKeyAt(from), FactorKeyAt(to), rate);
    FactorUpdate(m_tLiveFactor.DiffFactor(&m_tPrevFactor));
    return true;
}

void CFactorMgr::FactorUpdate(tagFactor /*change*/) {}
