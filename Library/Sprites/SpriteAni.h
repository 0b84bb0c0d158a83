#pragma once

#include "Library/Motion/MovePos.h"
#include "Library/Sprites/Sprite.h"
#include "Library/View/SpriteInfoMgr.h"

/// Which flips follow the direction of travel, for pictures that look to the left or up. Without INVERSE a sprite is
/// flipped on its way to the right or down. Of each axis the plain bit wins.
enum {
    DIRECTFLIP_Y = 1,
    DIRECTFLIP_X = 2,
    DIRECTFLIP_Y_INVERSE = 4,
    DIRECTFLIP_X_INVERSE = 8,
};

/// What takes a track of sprite keys onto a sprite: where the keys are placed, and a mover that carries them all along.
struct tagSpriteCarrier {
    int m_nFlipFlags = 0;             ///< SPRITEFLIP_ bits that join those of every key.
    bool m_bCenter = true;            ///< Keys name the centre of the sprite's box, not its corner.
    bool m_bLayer = true;             ///< They are placed within `m_pNode`, if there is one.
    CMovePos m_cMovePos;              ///< Its point is added to every key's.
    engine::Node* m_pNode = nullptr;  ///< Not owned.
    engine::Size m_szNode;            ///< Its design size.

protected:
    void Show(CSprite& sprite, tagSpriteInfo const& key) const;
    /// Starts a move at that speed; 0 takes the fit's move velocity.
    bool StartMove(CFPoint target, bool absolute, float velocity);
    /// Turns the sprite to where the mover goes, from the next key on. Returns the LRTB sides of that direction.
    int TurnToDirection(int directFlip);
};

/// A sprite that plays a track of sprite keys on itself.
///
///     ani->AddSpriteInfo(0.5, "event_01.png", {10, 20}, 1, 0, 255, 0);
///     ani->AddSpriteInfo(0.5, "event_02.png", {10, 20}, 1, 0, 255, 0);
///     ani->Play(0, 0, 0);
///     ani->UpdateAni(seconds, true);  // in every frame
///
/// The mover shows only when a key is: with every change of the look.
class CSpriteAni : public CSprite, public CSpriteInfoMgr, public tagSpriteCarrier {
public:
    CSpriteAni();
    ~CSpriteAni() override;

    void InitSpriteAni() { static_cast<tagSpriteCarrier&>(*this) = tagSpriteCarrier(); }
    void FreeSpriteAni() {}
    void SetSpriteAni(engine::Node* node, engine::Size size, bool center, bool layer);

    // Both bases have these.
    using CSprite::IsMove;
    using CSprite::SetSpriteInfo;
    using CSprite::size;

    bool SetSpriteInfoMgr(int index) override;
    bool SetSpriteInfoMgr(int from, int to, double rate) override;
    CFPoint SetMove(CFPoint p, bool absolute) override;

    /// Sends the mover off. With `flipX` or `flipY` the sprite turns that way: DIRECTFLIP_X, DIRECTFLIP_Y. False when
    /// nothing moves.
    bool SetMovePos(CFPoint target, bool absolute, float velocity, bool flipX, bool flipY);
    /// One step of mover and track; `repeat` is for the track. Answers as `CSpriteInfoMgr::Update`.
    int UpdateAni(double dt, bool repeat);
};

/// The same for a sprite that it borrows.
class CSpriteAniPtr : public CSpriteInfoMgr, public tagSpriteCarrier {
public:
    CSpriteAniPtr();
    ~CSpriteAniPtr() override;

    void FreeSpriteAniPtr() { m_pSprite = nullptr; }

    bool SetSpriteInfoMgr(int index) override;
    bool SetSpriteInfoMgr(int from, int to, double rate) override;
    CFPoint SetMove(CFPoint p, bool absolute) override;

    /// Turns the sprite by `m_nDirectFlip`. Returns the LRTB sides towards which the mover goes.
    int MovePosToDirect() { return TurnToDirection(m_nDirectFlip); }
    void SetPos(CFPoint p, bool absolute) { m_cMovePos.SetPos(p, absolute); }
    /// Sends the mover off, and sets `m_nDirectFlip`. False when nothing moves.
    bool SetMovePos(CFPoint target, bool absolute, float velocity, int directFlip);
    /// Way points for `PlayAni`: see `CMovePos`.
    int AddMovePos(CFPoint p, bool absolute, float velocity) {
        return m_cMovePos.AddPosProcessVelocity(p, absolute, velocity);
    }
    int AddMovePos(double seconds, CFPoint p, bool absolute) { return m_cMovePos.AddPosProcess(seconds, p, absolute); }
    /// Starts mover and track. Whether the MOVER runs.
    bool PlayAni(int mode);
    /// One step of both. The mover repeats along with the track.
    int UpdateAni(double dt, bool repeat);

    CSprite* m_pSprite = nullptr;  ///< Its owner keeps it alive. Null draws nothing.
    int m_nDirectFlip = 0;         ///< DIRECTFLIP_ bits.

private:
    void ShowLook();
};
