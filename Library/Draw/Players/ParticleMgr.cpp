/*
 * Runs an emitter whose particles get their keys from the description it inherits. The description
 * and the images must be there before `SetParticleMgr`, which draws the first keys. `Update` steps
 * the emission clock first and the particles after it, and gives new keys to those that start
 * anew. Calls that name the base class work on the particles alone; the class's own also handle
 * the emission clock.
 */
#include "Library/Draw/Players/ParticleMgr.h"

#include <cstdlib>

#include "Library/Base/Saturate.h"
#include "Library/View/Records/ResizeInfo.h"

CParticleMgr::~CParticleMgr() { FreeParticleMgr(); }

void CParticleMgr::SetParticleMgr(int count, double emission, double spacing, double endure) {
    srand48(SaturateToInt(gtResizeInfo.m_dProcess));
    m_nParticles = count;
    DelMoveInfoDrawMgr();
    for (int i = 0; i < count; ++i) {
        CMoveInfoDrawMgr* particle = nullptr;
        if (AddMoveInfoDrawMgr(i, &particle) < 0) continue;
        Describe(*particle, i * spacing, endure);
        particle->MakeMoveInfoToDrawImageVecTexInfoMgr(-1);
    }
    m_tEmission.SetProcess(emission);
    m_tEmission.Stop();  // At its start it would look paused, and `Resume` would play it.
}

void CParticleMgr::Describe(CMoveInfoDrawMgr& particle, double delay, double endure) {
    // A white key changes only the alpha, and would start in the colour in which the last way ended.
    particle.tagDrawInfo::SetAlphaColor(tagLook::kOpaqueWhite);
    // Of four images, 3 is passed: particles choose among 0 to 2, and with `endure` they show 3.
    MakeMoveInfo(TotalImageInfo() - 1, &particle, delay, endure);
}

bool CParticleMgr::Play(int index, double time, int mode, int moveAct) {
    if (m_tEmission.IsProcessTime()) m_tEmission.Play(time);
    return CPMoveInfoDrawMgr::Play(index, 0, mode, moveAct);
}

void CParticleMgr::Stop(int index) {
    if (m_tEmission.IsProcessTime()) m_tEmission.Stop();
    CPMoveInfoDrawMgr::Stop(index);
    // `m_nParticles` outlives the particles, so `ReSetPlay` can still make as many.
    DelMoveInfoDrawMgr();
}

void CParticleMgr::Resume(int index) {
    RunOn(m_tEmission);
    CPMoveInfoDrawMgr::Resume(index);
}

void CParticleMgr::Pause(int index) {
    if (m_tEmission.IsProcessTime()) m_tEmission.Pause();
    CPMoveInfoDrawMgr::Pause(index);
}

bool CParticleMgr::ReSetPlay(int index) {
    SetParticleMgr(m_nParticles, m_tEmission.m_dEndTime, 0, 0);
    return Play(index, 0, m_nPlayMode, static_cast<int>(m_nMoveAct));
}

bool CParticleMgr::IsPlay(int index) const {
    return (m_tEmission.IsProcessTime() && m_tEmission.IsProcess()) || CPMoveInfoDrawMgr::IsPlay(index);
}

int CParticleMgr::Update(double dt, bool loop) {
    if (m_tEmission.IsProcess() && m_tEmission.IsUpdateToEnd(dt)) {
        // The base's `Stop` leaves the particles in the list; the class's own would remove them.
        CPMoveInfoDrawMgr::Stop(-1);
        return PLAYUPDATE_END;
    }
    bool const respawns = m_tEmission.IsProcessTime() || IsMoveAct(MOVEACT_RESPAWN);
    bool lasts = false;
    for (auto const& [id, particle] : Particles()) {
        if (IsPaused(particle->m_tProcess)) {
            // A paused particle isn't stepped, but it keeps the answer from being the end.
            lasts = true;
            continue;
        }
        int const result = particle->Update(dt, loop);
        bool const ended = result == 0 || (result & PLAYUPDATE_END) != 0;
        lasts |= !ended;
        // A particle that wraps gets new keys even where ended ones don't start anew.
        if (ended ? respawns : (result & PLAYUPDATE_WRAP) != 0) {
            Describe(*particle, 0, 0);
            particle->Play(0, m_nPlayMode, static_cast<int>(m_nMoveAct));
        }
    }
    return lasts ? PLAYUPDATE_ING : PLAYUPDATE_END;
}
