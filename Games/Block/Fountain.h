#pragma once

#include <span>

#include "Games/Block/BlockResources.h"
#include "Games/Block/Sparks.h"
#include "Library/Motion/Shapes/PMotionMgr.h"
#include "Library/View/VSprite.h"

/// A spawner with the sprites of its pieces: an effect that belongs to a screen and not to the game.
class CFountain {
public:
    /// Clears it and sets it up. The pieces are drawn evenly from `pictures`, whatever `sparks.kinds` says.
    void Create(tagSparks sparks, std::span<blockres::Picture const> pictures);
    /// Starts anew from a design point.
    void Play(CFPoint origin);
    /// Steps the pieces, and shows them under `parent`.
    void Update(double dt, engine::Node& parent, int z);
    /// Halts it and removes the pieces.
    void Clear();

    CPMotionMgr m_cPMotionMgr;

private:
    CTVSprites m_cTVSprites;
};
