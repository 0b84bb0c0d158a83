#pragma once

#include "Library/View/VSpriteCS.h"

/// A group of the fly game whose pictures have wings: sprites that flap as their children. Its types run through its
/// pictures, and then come round again.
class CTVSpritesFly : public CTVSpritesCS {
public:
    using CTVSpritesCS::TypeToString;
    bool TypeToString(tagType type, std::string& name) override;

protected:
    CTVSpritesFly(int pictures, int picturesPerLine, bool mirrors)
        : m_nPictures(pictures), m_nPicturesPerLine(picturesPerLine), m_bMirrors(mirrors) {}

    ChildPlace ChildPlaceOf(int type) const override;
    /// The view may have shown something with wings before.
    void RestChild(CTVSpriteSP& child) override;

private:
    int PictureOf(int type) const;

    int const m_nPictures;
    int const m_nPicturesPerLine;  ///< That share their wings.
    bool const m_bMirrors;         ///< Places the wings on the other side when the pictures are flipped.
};

/// The player: four faces, and the same four in a fever.
class CTVSpritesCSObject : public CTVSpritesFly {
public:
    CTVSpritesCSObject() : CTVSpritesFly(8, 4, true) {}
};

/// The monsters: three kinds of five.
class CTVSpritesCSObjects : public CTVSpritesFly {
public:
    CTVSpritesCSObjects() : CTVSpritesFly(15, 5, false) {}
};

class CTVSpritesCSBoss : public CTVSpritesFly {
public:
    CTVSpritesCSBoss() : CTVSpritesFly(3, 1, false) {}
};
