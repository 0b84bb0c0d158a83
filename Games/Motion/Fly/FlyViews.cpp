/*
 * Turns a type into a picture name and into the line and offset of its wings, both through
 * PictureOf, so that picture and wings agree.
 */
#include "Games/Motion/Fly/FlyViews.h"

#include <algorithm>

#include "App/Hub/Selection.h"
#include "Games/Motion/Fly/FlyProcess.h"

// Types count from 1: with 15 pictures, 15 gives 14 and 16 gives 0 again. Zero and below also give
// 0.
int CTVSpritesFly::PictureOf(int type) const { return std::max(type - 1, 0) % m_nPictures; }

bool CTVSpritesFly::TypeToString(tagType type, std::string& name) {
    return m_cVString.GetString(PictureOf(type.Type()), name);
}

CTVSpritesCS::ChildPlace CTVSpritesFly::ChildPlaceOf(int type) const {
    ChildPlace place{PictureOf(type) / m_nPicturesPerLine, {}};
    m_cChildOffsets.GetVector(PictureOf(type), place.offset);
    if (m_bMirrors && gcSelection.m_cFlyProcess.Flip() != 0) place.offset.x = -place.offset.x;
    return place;
}

void CTVSpritesFly::RestChild(CTVSpriteSP& child) {
    CTVSpritesCS::RestChild(child);
    child.VisibleView(false);
}
