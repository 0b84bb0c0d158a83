#pragma once

#include <string>

#include "Library/View/VSprite.h"

/// Shows cards. Its names are the 52 faces by their card values, and then the back. The Event byte of a record chooses
/// the face, or with 0 the Type byte does.
class CTVSpritesCard : public CTVSprites {
public:
    void InitTVSpritesCard() {}
    void FreeTVSpritesCard() {}

    using CTVSprites::TypeToString;
    /// False when there is no such name: the view keeps its picture.
    bool TypeToString(tagType type, std::string& name) override;
};

/// Shows chips, whose names are in the order of their values.
class CTVSpritesChip : public CTVSprites {
public:
    void InitTVSpritesChip() {}
    void FreeTVSpritesChip() {}

    using CTVSprites::TypeToString;
    bool TypeToString(tagType type, std::string& name) override;
};
