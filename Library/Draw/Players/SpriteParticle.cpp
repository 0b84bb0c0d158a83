/*
 * Copies the state of an emitter's particles to sprites. Sprite and particle are paired by index,
 * so both lists are made with the same count. In each step the emitter moves first, and
 * `ParticleToSprite` then carries over visibility, image, place, scale, turn, alpha and flips.
 */
#include "Library/Draw/Players/SpriteParticle.h"

#include <numbers>

#include "Library/Base/LRTB.h"

namespace {

/// `flip` as the direction asks for, and else as it is in `flips`.
int Mirrored(int flips, int flip, int direction, int unflipped, int flipped) {
    // The unflipped direction wins if both bits are set; without either the flag stays as it was.
    if (direction & unflipped) return flips & ~flip;
    return direction & flipped ? flips | flip : flips;
}

bool IsSeen(CMoveInfoDrawMgr const& particle) {
    // A sprite takes a scale of 0 for "as it is".
    bool const lasts = particle.IsPlay() || CParticleMgr::IsPaused(particle.m_tProcess);
    return lasts && !particle.IsPlayDelay() && particle.tagDrawInfo::GetScaleX() > 0 &&
           particle.tagDrawInfo::GetScaleY() > 0;
}

}  // namespace

bool CSpriteParticle::CreateSpriteParticle(int count, double emission, double spacing, double endure) {
    m_cEmitter.SetParticleMgr(count, emission, spacing, endure);
    if (CreateTObjectLMgr(count, false) == 0) return false;
    ParticleToSprite();
    return true;
}

int CSpriteParticle::UpdateParticle(double dt, bool loop) {
    int const result = m_cEmitter.Update(dt, loop);
    ParticleToSprite();
    return result;
}

int CSpriteParticle::Flips(CMoveInfoDrawMgr const& particle) const {
    int flips = particle.GetFlip();
    if (m_bMirrorX) flips = Mirrored(flips, SPRITEFLIP_X, particle.GetDirect(), LRTB_LEFT, LRTB_RIGHT);
    if (m_bMirrorY) flips = Mirrored(flips, SPRITEFLIP_Y, particle.GetDirect(), LRTB_TOP, LRTB_BOTTOM);
    return flips;
}

void CSpriteParticle::ParticleToSprite() {
    engine::Node* const parent = m_pParent.get();
    for (int i = 0; i < TotalTObjectLMgr(); ++i) {
        CSprite& sprite = *GetTObjectLMgr(i);
        CMoveInfoDrawMgr* particle = nullptr;
        // The lookup must come first: if it fails, there is no particle for `IsSeen` to look at,
        // and the sprite is hidden.
        bool const seen = m_cEmitter.GetMoveInfoDrawMgr(i, &particle) && IsSeen(*particle);
        sprite.setVisible(seen);
        if (!seen) continue;
        // Set in each step, since a particle that starts anew may have drawn another image.
        sprite.CreateSprite(particle->GetName());
        tagDrawInfo const& record = *particle;
        CFRect const area = record.GetScaleArea();  // It grows about its centre, but a sprite from its corner.
        engine::Point const pos(area.left, area.top);
        // From radians to degrees: pi / 2 becomes 90.
        float const degrees = record.GetRotate() * 180 / std::numbers::pi_v<float>;
        // The parent is held weakly; once it is gone, the sprites are placed without one.
        if (parent) {
            sprite.SetSpritePosLayerXY(parent, m_tParentSize, pos, record.GetScaleX(), record.GetScaleY(), degrees,
                                       record.GetAlpha(), Flips(*particle));
        } else {
            sprite.SetSpritePosXY(pos, record.GetScaleX(), record.GetScaleY(), degrees, record.GetAlpha(),
                                  Flips(*particle));
        }
    }
}
