#include "Library/Objects/ParticleDrawable.h"

bool CObject_ParticleMgr::Play(double time, int mode, int act) {
    ReSetPlay();
    return CTObject_DrawSet::Play(time, mode, act);
}

void CObject_ParticleMgr::Show(bool on, bool play, int act) {
    CObject_Base::Show(on, play, act);
    if (on && play) {
        SetMoveAct(act);
        CParticleMgr::ReSetPlay(-1);
        ClipAgain();
    }
    if (!on) CParticleMgr::Stop(-1);
}

int CObject_ParticleMgr::OnProcess(double dt) {
    CObject_Pass const pass;
    bool const isOnce = IsMoveAct(OBJECT_ACT_ONCE);
    if (!isOnce && !IsPlay(-1)) return 0;  // After its end an update would start it anew.

    int const result = Update(dt, false);
    ClipAgain();
    // All particles may have ended in one step, and have started anew.
    if (!isOnce || !(result & PLAYUPDATE_END) || IsPlay(-1) || !IsShow()) return 0;
    SendBaseMessage(OBJECT_MESSAGE_FINISH, 2);
    if (!IsPlay(-1)) EnableShow(/*enable=*/false, /*show=*/false, /*send=*/false, 0);
    return 0;
}

CFPoint CObject_ParticleMgr::OnMove(CFPoint point, bool to, CFRect const* limit) {
    CFPoint const step = m_rcArea.MoveArea(point, to, limit);
    CTObject_DrawSet::OnMove(step, false, nullptr);
    return step;
}
