#pragma once

#include "Library/Draw/Players/ParticleMgr.h"
#include "Library/Sprites/Sprite.h"
#include "Library/View/ObjectLMgr.h"

/// Shows the particles of an emitter as sprites, one for each.
///
///     auto* const burst = engine::make<CSpriteParticle>();
///     burst->m_cEmitter.m_rcArea = ...;  // and the rest of the description
///     burst->m_cEmitter.AddImageInfo("star.png", {0, 0, 32, 32});
///     burst->CreateSpriteParticle(20, 0, 0.1, 0);
///     burst->m_cEmitter.Play(-1, 0, 0, 0);
///
/// Images need their area: by the name alone, a particle that starts at (0, 0) never moves.
class CSpriteParticle : public CTObjectLMgr<CSprite> {
public:
    /// The arguments are those of `CParticleMgr::SetParticleMgr`. False without sprites. Nothing plays yet.
    bool CreateSpriteParticle(int count, double emission, double spacing, double endure);
    /// Steps the emitter, and shows it. Answers what the emitter does.
    int UpdateParticle(double dt, bool loop);
    /// Sprites whose particle waits, has ended or is gone are hidden.
    void ParticleToSprite();

    CParticleMgr m_cEmitter;
    // Flipped while the particle moves right (down), and not while it moves left (up), whatever the image's flips.
    bool m_bMirrorX = false;
    bool m_bMirrorY = false;
    engine::Weak<engine::Node> m_pParent;  ///< The sprites are placed relative to it.
    engine::Size m_tParentSize;            ///< Of that node, in design units.

private:
    int Flips(CMoveInfoDrawMgr const& particle) const;
};
