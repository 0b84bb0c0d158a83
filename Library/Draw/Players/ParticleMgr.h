#pragma once

#include "Library/Draw/Players/PMoveInfoDrawMgr.h"
#include "Library/Draw/Players/Particle.h"

/// An act bit: particles start anew for ever, also without an emission time.
enum { MOVEACT_RESPAWN = 0x10 };

/// An emitter: describe the particles, add images, `SetParticleMgr`, `Play`, then `Update(dt, false)` once a step.
///
/// Finished particles start anew while there is an emission time, also after it has run out: stop updating then, or
/// `Stop` it. `index` chooses a particle; a bad one, by convention -1, means all of them. A list of images never shows
/// its last one.
class CParticleMgr : public CPMoveInfoDrawMgr, public tagParticle {
public:
    ~CParticleMgr() override;
    void FreeParticleMgr() { FreePMoveInfoDrawMgr(); }

    /// Replaces the particles; each starts `spacing` seconds after the one before. With an `endure` time all show the
    /// last image. An `emission` of 0 sets no end.
    ///
    /// Seeds `lrand48` with the whole seconds that `gtResizeInfo.SetProcess` was told last.
    void SetParticleMgr(int count, double emission, double spacing, double endure);

    /// `time` counts for the emission alone.
    bool Play(int index, double time, int mode, int moveAct) override;
    /// Removes ALL particles.
    void Stop(int index) override;
    void Resume(int index) override;
    void Pause(int index) override;
    /// Plays as many new particles, all at once.
    bool ReSetPlay(int index) override;
    /// Whether the emission lasts, or the particle plays.
    bool IsPlay(int index) const;
    /// PLAYUPDATE_ING while particles play, wait or are paused. PLAYUPDATE_END when the emission has run out, which
    /// stops them all, and also in a step in which each of them has ended, whether it starts anew or not.
    int Update(double dt, bool loop) override;

    tagProcess m_tEmission;
    int m_nParticles = 0;  ///< How many `SetParticleMgr` makes.

private:
    CTMoveInfoDrawSet<CMoveInfoDrawMgr>& Particles() { return *this; }
    /// Draws new keys for a particle. The image count leaves out the last image.
    void Describe(CMoveInfoDrawMgr& particle, double delay, double endure);
};
