#include "Library/Draw/Keys/MoveInfoMgr.h"

void CMoveInfoMgr::InitMoveInfoMgr() {
    m_tProcess.Clear();
    tagMoveInfo::Clear();
    m_nMoveAct = 0;
    m_nPlayMode = 0;
    m_nDirect = 0;
}

void CMoveInfoMgr::FreeMoveInfoMgr() {
    DelMoveInfo();
    tagMoveInfo::Clear();
}

bool CMoveInfoMgr::TakeKey(tagMoveInfo const& key) {
    m_nDirect = key.m_bToPos ? m_ptPos.DirectPos(key.m_ptPos) : key.m_ptPos.DirectPos();
    SetMoveInfo(&key);
    return true;
}

bool CMoveInfoMgr::SetMoveInfoMgr(int index) {
    m_nIndex = index;
    return IsUsableMoveInfo(index) && TakeKey((*this)[index]);
}

bool CMoveInfoMgr::SetMoveInfoMgr(int from, int to, double rate) {
    if (!IsUsableMoveInfo(from)) return IsUsableMoveInfo(to) && TakeKey((*this)[to]);
    if (!IsUsableMoveInfo(to)) return TakeKey((*this)[from]);
    tagMoveInfo const& start = (*this)[from];
    tagMoveInfo const& end = (*this)[to];
    m_nDirect = start.m_ptPos.DirectPos(end.m_ptPos);
    SetLerp(&start, &end, rate, IsMode(PLAYMODE_INVERSE));
    return true;
}

CFPoint CMoveInfoMgr::SetMove(CFPoint pos, bool absolute) {
    CFPoint const step = tagMoveInfo::SetMove(pos, absolute);
    if (step.IsClear()) return step;
    for (tagMoveInfo& key : *this) key.SetMove(step, false);
    return step;
}

bool CMoveInfoMgr::Play(double time, int mode, int moveAct) {
    if (!m_tDelay.IsProcessTime()) return CKeyPlayer::Play(time, mode, moveAct);
    m_tDelay.Play(time);
    return CKeyPlayer::Play(0, mode, moveAct);
}

bool CMoveInfoMgr::Stop() {
    m_tDelay.Clear();
    return CKeyPlayer::Stop();
}

int CMoveInfoMgr::Update(double dt, bool loop) {
    if (IsPlayDelay()) {
        if (!m_tDelay.IsUpdateToEnd(dt)) return PLAYUPDATE_DELAY;
        m_tDelay.Clear();
        // The other modes show a key in every step; here the one that waited would be left out.
        if (IsMode(PLAYMODE_FRAME)) ShowStart();
        return PLAYUPDATE_DELAY_END;
    }
    if (IsUpdateEndure()) m_tEndure.Update(dt, true);
    return CKeyPlayer::Update(dt, loop);
}

void CMoveInfoMgr::ShowStart() {
    if (IsMode(PLAYMODE_DELAY | PLAYMODE_FRAME)) {
        ShowKey(m_nIndex);
    } else {
        ShowCurrentWay();
    }
}
