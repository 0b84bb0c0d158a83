#include "Library/Base/Time/TransInfoMgr.h"

#include <cmath>

namespace {

/// The start key takes this part of the first key's time, so that the first update crosses it.
constexpr double kStartKeyDivisor = 1000;

}  // namespace

CTransInfoMgr::~CTransInfoMgr() { FreeTransInfoMgr(); }

void CTransInfoMgr::ClearTransInfoMgr() {
    m_ptPos.Clear();
    m_fRotate = std::fmod(m_fRotate, 360.0f);
    DelPVTransInfo();
}

tagTransInfo* CTransInfoMgr::TransKeyAt(int index, tagTransInfo* fallback) {
    tagTransInfo* key = nullptr;
    return GetPVTransInfoPtr(index, &key) ? key : fallback;
}

int CTransInfoMgr::BeginTransKey(double time) {
    if (IsEmptyPVTransInfo()) {
        tagTransInfo start;
        start.SetTransInfo(GetTransInfoPtr());
        AddVector(time / kStartKeyDivisor, start);
    }
    return TotalPVTransInfo();
}

tagTransInfo* CTransInfoMgr::InsertFollowingKey(int index, double time) {
    tagTransInfo* key = nullptr;
    if (!InsertVector(index, time, &key)) return nullptr;
    key->m_nReserved = m_nReserved;
    key->SetTransInfo(TransKeyAt(index - 1));
    return key;
}

int CTransInfoMgr::AddTransInfoMgr(double time, CFPoint pos, float scaleX, float scaleY, float rotate,
                                   unsigned char alpha, int reserved) {
    BeginTransKey(time);
    return AddPVTransInfo(time, pos, scaleX, scaleY, rotate, alpha, reserved);
}

int CTransInfoMgr::AddTransInfoMgr(double time, int reserved) {
    bool const addsStartKey = IsEmptyPVTransInfo();
    int const index = BeginTransKey(time);
    if (addsStartKey) ChangePVTransInfoReserved(0, reserved);
    InsertTransInfoMgr(index, time, reserved);
    return index;
}

int CTransInfoMgr::AddTransInfoMgrPos(double time, CFPoint pos) {
    int const index = BeginTransKey(time);
    InsertTransInfoMgrPos(index, time, pos);
    return index;
}

int CTransInfoMgr::AddTransInfoMgrScale(double time, float scaleX, float scaleY) {
    int const index = BeginTransKey(time);
    InsertTransInfoMgrScale(index, time, scaleX, scaleY);
    return index;
}

int CTransInfoMgr::AddTransInfoMgrRotate(double time, float rotate) {
    int const index = BeginTransKey(time);
    InsertTransInfoMgrRotate(index, time, rotate);
    return index;
}

int CTransInfoMgr::AddTransInfoMgrAlpha(double time, unsigned char alpha) {
    int const index = BeginTransKey(time);
    InsertTransInfoMgrAlpha(index, time, alpha);
    return index;
}

int CTransInfoMgr::AddTransInfoMgrBright(double time, bool bright) {
    int const index = BeginTransKey(time);
    InsertFollowingKey(index, time);
    ChangePVTransInfoBright(index, bright);
    return index;
}

bool CTransInfoMgr::InsertTransInfoMgr(int index, double time, CFPoint pos, float scaleX, float scaleY, float rotate,
                                       unsigned char alpha, int reserved) {
    return InsertPVTransInfo(index, time, pos, scaleX, scaleY, rotate, alpha, reserved);
}

bool CTransInfoMgr::InsertTransInfoMgr(int index, double time, int reserved) {
    tagTransInfo* const key = InsertFollowingKey(index, time);
    if (!key) return false;
    if (index == 0) key->SetTransInfo(GetTransInfoPtr());
    key->m_nReserved = reserved;
    return true;
}

bool CTransInfoMgr::InsertTransInfoMgrPos(int index, double time, CFPoint pos) {
    return InsertFollowingKey(index, time) && ChangePVTransInfoPos(index, pos);
}

bool CTransInfoMgr::InsertTransInfoMgrScale(int index, double time, float scaleX, float scaleY) {
    return InsertFollowingKey(index, time) && ChangePVTransInfoScale(index, scaleX, scaleY);
}

bool CTransInfoMgr::InsertTransInfoMgrRotate(int index, double time, float rotate) {
    return InsertFollowingKey(index, time) && ChangePVTransInfoRotate(index, rotate);
}

bool CTransInfoMgr::InsertTransInfoMgrAlpha(int index, double time, unsigned char alpha) {
    return InsertFollowingKey(index, time) && ChangePVTransInfoAlpha(index, alpha);
}

double CTransInfoMgr::TimeBeforeKey(int index) const {
    double sum = 0;
    double time = 0;
    for (int i = 0; i < index && GetIDPVTransInfo(i, time); ++i) sum += time;
    return sum;
}

double CTransInfoMgr::UpdateTime(int index) {
    double time = 0;
    return GetIDPVTransInfo(index, time) ? time : EndProcess();
}

int CTransInfoMgr::TotalProcess() { return TotalPVTransInfo(); }

int CTransInfoMgr::StartUpdate() {
    m_tPrevTransInfo.SetTransInfo(GetTransInfoPtr());
    m_tEndTransInfo.ClearTransInfo();
    m_tEndTransInfo.SetTransInfo(TransKeyAt(TotalPVTransInfo() - 1));
    m_ptStartPos = m_ptPos;
    m_dTotalRunTime = RunTransInfoTime();
    return 0;
}

int CTransInfoMgr::EndUpdate() {
    m_tPrevTransInfo.SetTransInfo(GetTransInfoPtr());
    if (IsMoveAct(MOVEACT_CLEARKEYS)) ClearTransInfoMgr();
    return MoveActToEnd(m_nMoveAct);
}

bool CTransInfoMgr::SetUpdate(int index) {
    m_tPrevTransInfo.SetTransInfo(GetTransInfoPtr());
    SetTransInfo(TransKeyAt(index));
    TransInfoUpdate(DiffTranInfo(&m_tPrevTransInfo));
    return true;
}

bool CTransInfoMgr::SetUpdate(int from, int to, double rate) {
    m_tPrevTransInfo.SetTransInfo(GetTransInfoPtr());
    tagTransInfo missing;
    SetLerp(TransKeyAt(from, &missing), TransKeyAt(to, &missing), rate);
    TransInfoUpdate(DiffTranInfo(&m_tPrevTransInfo));
    return true;
}

void CTransInfoMgr::TransInfoUpdate(tagTransInfo /*change*/) {}
