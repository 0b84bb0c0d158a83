/*
 * Keeps the live sprite state in step with its track: one key is taken into it, two keys are
 * blended into it by rate, and a move shifts both.
 */
#include "Library/View/SpriteInfoMgr.h"

CSpriteInfoMgr::~CSpriteInfoMgr() { FreeSpriteInfoMgr(); }

void CSpriteInfoMgr::InitSpriteInfoMgr() {
    m_tProcess.Clear();
    tagSpriteInfo::Clear();
    m_nPlayMode = 0;
    m_nMoveAct = 0;
}

void CSpriteInfoMgr::FreeSpriteInfoMgr() {
    DelSpriteInfo();
    tagSpriteInfo::Clear();
}

CFPoint CSpriteInfoMgr::SetMove(CFPoint p, bool absolute) {
    // The step is relative even for an absolute move, so the keys keep their distances from the
    // live state.
    CFPoint const step = tagSpriteInfo::SetMove(p, absolute);
    for (auto& [time, key] : *GetVectorPtr()) key.SetMove(step, false);
    return step;
}

bool CSpriteInfoMgr::SetSpriteInfoMgr(int index) {
    m_nIndex = index;
    SetSpriteInfo(SpriteInfoAt(index));
    return IsUsableSpriteInfo(index);
}

bool CSpriteInfoMgr::SetSpriteInfoMgr(int from, int to, double rate) {
    if (!IsUsableSpriteInfo(from) && !IsUsableSpriteInfo(to)) return false;
    SetLerp(SpriteInfoAt(from), SpriteInfoAt(to), rate, IsMode(PLAYMODE_INVERSE));
    return true;
}
