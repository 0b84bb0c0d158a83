#include "Library/Base/Time/TransInfoMgr.h"

#include <cmath>

CTransInfoMgr::~CTransInfoMgr() = default;

void CTransInfoMgr::ClearTransInfoMgr() {
    m_ptPos.Clear();
    m_fRotate = std::fmod(m_fRotate, 360.0f);
    DelPVTransInfo();
}

tagTransInfo* CTransInfoMgr::InsertFollowingKey(int index, double time) {
    tagTransInfo* key = nullptr;
    if (!InsertVector(index, time, &key)) return nullptr;
    key->m_nReserved = m_nReserved;
    key->SetTransInfo(KeyAt(index - 1));
    return key;
}

int CTransInfoMgr::AddTransInfoMgr(double time, CFPoint pos, float scaleX, float scaleY, float rotate,
                                   unsigned char alpha, int reserved) {
    BeginTrack(time);
    return AddPVTransInfo(time, pos, scaleX, scaleY, rotate, alpha, reserved);
}

int CTransInfoMgr::AddTransInfoMgr(double time, int reserved) {
    bool const addsStartKey = IsEmptyPVTransInfo();
    int const index = BeginTrack(time);
    if (addsStartKey) ChangePVTransInfoReserved(0, reserved);
    InsertTransInfoMgr(index, time, reserved);
    return index;
}

int CTransInfoMgr::AddTransInfoMgrPos(double time, CFPoint pos) {
    int const index = BeginTrack(time);
    InsertTransInfoMgrPos(index, time, pos);
    return index;
}

int CTransInfoMgr::AddTransInfoMgrScale(double time, float scaleX, float scaleY) {
    int const index = BeginTrack(time);
    InsertTransInfoMgrScale(index, time, scaleX, scaleY);
    return index;
}

int CTransInfoMgr::AddTransInfoMgrRotate(double time, float rotate) {
    int const index = BeginTrack(time);
    InsertTransInfoMgrRotate(index, time, rotate);
    return index;
}

int CTransInfoMgr::AddTransInfoMgrAlpha(double time, unsigned char alpha) {
    int const index = BeginTrack(time);
    InsertTransInfoMgrAlpha(index, time, alpha);
    return index;
}

int CTransInfoMgr::AddTransInfoMgrBright(double time, bool bright) {
    int const index = BeginTrack(time);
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

int CTransInfoMgr::StartUpdate() {
    CTTrackPlayer::StartUpdate();
    m_tEndTransInfo.ClearTransInfo();
    m_tEndTransInfo.SetTransInfo(KeyAt(TotalPVTransInfo() - 1));
    m_ptStartPos = m_ptPos;
    m_dTotalRunTime = TrackTime();
    return 0;
}

void CTransInfoMgr::TransInfoUpdate(tagTransInfo /*change*/) {}
