#pragma once

#include "Games/Block/BlockViews.h"
#include "Games/Block/LineViews.h"

/// Turns all that `CBlockProcess` publishes into sprites: one view group for each `BlockGroup`, whose number is the z
/// order of its sprites.
class CBoardViews {
public:
    CBoardViews();

    /// Takes the pictures of a pack, whose sheets must be loaded. Sparks in flight keep theirs.
    void SetPack(int pack, int kindCount);
    /// Makes the sprites under `parent` match the groups.
    void Show(engine::Node& parent, CObjectViewMgrs& groups);
    /// Removes the sprites.
    void Clear();

private:
    template <class Visit>
    void ForEachGroup(Visit visit);

    CTVSpritesBlock m_cOutlines;
    CTVSpritesBlockSelect m_cBlocks;
    CTVSpritesBlockTouch m_cShadow;
    CTVSpritesTouch m_cHeld;
    CTVSprites m_cSparks;
    CTVSprites m_cFlashes;

    CTVSprites m_cWheels;
    CTVSprites m_cBelt;
    CTVSprites m_cSlats;

    CTVSprites m_cTopDots;
    CTVSprites m_cBottomDots;
    CTVSprites m_cDotMarks;
    CTVSpritesLine m_cLines;
    CTVSpritesLine m_cLineTouch;
};
