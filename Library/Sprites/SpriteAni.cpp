/*
 * Puts the keys of a track on a sprite, shifted by a mover and flipped to suit its direction of
 * travel. `Show` joins the key that `CSpriteInfoMgr` has chosen with the carrier's place, layer
 * and flips; one class shows it on itself, the other on a borrowed sprite. A move has to be
 * started before its direction can set the flips, and `UpdateAni` then steps mover and track.
 */
#include "Library/Sprites/SpriteAni.h"

// Keys and mover on a sprite

void tagSpriteCarrier::Show(CSprite& sprite, tagSpriteInfo const& key) const {
    sprite.SetSpriteInfo(m_pNode, m_szNode, &key, ToEnginePoint(m_cMovePos), m_bCenter, m_bLayer, m_nFlipFlags);
}

bool tagSpriteCarrier::StartMove(CFPoint target, bool absolute, float velocity) {
    m_cMovePos.SetPosProcessVelocity(target, absolute, velocity);
    return m_cMovePos.Play(0, 0, false);
}

// Each axis is judged alone, and one without movement keeps its flip. With DIRECTFLIP_X a move to
// the right gives `goesBack` false and `looksBack` true, so SPRITEFLIP_X is set; a move to the
// left makes both true and clears it.
int tagSpriteCarrier::TurnToDirection(int directFlip) {
    int const sides = m_cMovePos.MoveDirect();
    // Pictures look `back`, to the left or up. `inverse` ones look the other way.
    auto const turn = [&](int flip, int back, int forth, int plain, int inverse) {
        if (!(sides & (back | forth)) || !(directFlip & (plain | inverse))) return;
        bool const goesBack = (sides & back) != 0;
        bool const looksBack = (directFlip & plain) != 0;
        m_nFlipFlags = goesBack == looksBack ? m_nFlipFlags & ~flip : m_nFlipFlags | flip;
    };
    turn(SPRITEFLIP_X, LRTB_LEFT, LRTB_RIGHT, DIRECTFLIP_X, DIRECTFLIP_X_INVERSE);
    turn(SPRITEFLIP_Y, LRTB_TOP, LRTB_BOTTOM, DIRECTFLIP_Y, DIRECTFLIP_Y_INVERSE);
    return sides;
}

// The sprite that plays itself

CSpriteAni::CSpriteAni() = default;

CSpriteAni::~CSpriteAni() = default;

void CSpriteAni::SetSpriteAni(engine::Node* node, engine::Size size, bool center, bool layer) {
    m_pNode = node;
    m_szNode = size;
    m_bCenter = center;
    m_bLayer = layer;
}

// This object is both the sprite and the key to show. When the base answers false, the old look
// stays.
bool CSpriteAni::SetSpriteInfoMgr(int index) {
    bool const shown = CSpriteInfoMgr::SetSpriteInfoMgr(index);
    if (shown) Show(*this, *this);
    return shown;
}

bool CSpriteAni::SetSpriteInfoMgr(int from, int to, double rate) {
    bool const shown = CSpriteInfoMgr::SetSpriteInfoMgr(from, to, rate);
    if (shown) Show(*this, *this);
    return shown;
}

CFPoint CSpriteAni::SetMove(CFPoint p, bool absolute) {
    CFPoint const step = CSpriteInfoMgr::SetMove(p, absolute);
    Show(*this, *this);
    return step;
}

bool CSpriteAni::SetMovePos(CFPoint target, bool absolute, float velocity, bool flipX, bool flipY) {
    if (!StartMove(target, absolute, velocity)) return false;
    TurnToDirection((flipX ? DIRECTFLIP_X : 0) | (flipY ? DIRECTFLIP_Y : 0));
    return true;
}

// The mover goes first, so that a key shown by the track's step already has the new point.
int CSpriteAni::UpdateAni(double dt, bool repeat) {
    m_cMovePos.Update(dt, false);
    return Update(dt, repeat);
}

// The player of a borrowed sprite

CSpriteAniPtr::CSpriteAniPtr() = default;

CSpriteAniPtr::~CSpriteAniPtr() = default;

// Turning comes before `Show`, which hands the flips on with the key.
void CSpriteAniPtr::ShowLook() {
    MovePosToDirect();
    if (m_pSprite) Show(*m_pSprite, *this);
}

bool CSpriteAniPtr::SetSpriteInfoMgr(int index) {
    bool const shown = CSpriteInfoMgr::SetSpriteInfoMgr(index);
    if (shown) ShowLook();
    return shown;
}

bool CSpriteAniPtr::SetSpriteInfoMgr(int from, int to, double rate) {
    bool const shown = CSpriteInfoMgr::SetSpriteInfoMgr(from, to, rate);
    if (shown) ShowLook();
    return shown;
}

CFPoint CSpriteAniPtr::SetMove(CFPoint p, bool absolute) {
    CFPoint const step = CSpriteInfoMgr::SetMove(p, absolute);
    ShowLook();
    return step;
}

// The bits are kept even when nothing moves, and must be set before `MovePosToDirect`, which reads
// them.
bool CSpriteAniPtr::SetMovePos(CFPoint target, bool absolute, float velocity, int directFlip) {
    bool const moves = StartMove(target, absolute, velocity);
    m_nDirectFlip = directFlip;
    if (moves) MovePosToDirect();
    return moves;
}

bool CSpriteAniPtr::PlayAni(int mode) {
    bool const moves = m_cMovePos.Play(0, 0, false);
    Play(0, mode, 0);
    if (moves) MovePosToDirect();
    return moves;
}

// A track in PLAYMODE_LOOP keeps the mover repeating even if `repeat` is false.
int CSpriteAniPtr::UpdateAni(double dt, bool repeat) {
    m_cMovePos.Update(dt, repeat || IsUpdateType(PLAYMODE_LOOP));
    return Update(dt, repeat);
}
