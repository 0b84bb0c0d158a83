#pragma once

#include <string>

#include "Library/Base/Lists/PairVector.h"
#include "Library/Sprites/Sprite.h"
#include "Library/View/ObjectLMgr.h"

/// Writes short texts with pictures, one sprite a character:
///
///     for (char digit = '0'; digit <= '9'; ++digit) year->m_cStringTable.AddVector(digit, PictureOf(digit));
///     year->SetSpriteStringFront("2026", {40, 60}, {2, 0}, 1, 0, 255, 0);
///     year->SetSpriteString("2027");  // in the same places
///
/// The `String` operations draw characters with an image each, the `To` operations with cells of one image. What has no
/// picture is left out, and takes no place.
class CSpriteTable : public CTObjectLMgr<CSprite> {
public:
    using Point = engine::Point;
    using Rect = engine::Rect;

    /// A flag of the layouts: the text runs downward.
    static constexpr int kColumn = 0x10;

    CSpriteTable();
    ~CSpriteTable() override;

    void InitSpriteTable() {}
    void FreeSpriteTable() { DelSpriteTable(); }
    /// Deletes the sprites. The characters' pictures stay.
    void DelSpriteTable() { DelTObjectLMgr(); }
    /// Replaces the sprites.
    void CreateSpriteStringTotal(int count, bool visible) { CreateTObjectLMgr(count, visible); }

    /// Cuts an image into one cell a character, side by side or one below the other.
    void SetSpritesAreaTableH(std::string const& characters, std::string const& image);
    void SetSpritesAreaTableV(std::string const& characters, std::string const& image);

    /// Change the text in place, as far as there are sprites.
    void SetSpriteString(std::string const& text);
    void SetSpriteToArea(std::string const& text);

    // Layouts, which add the sprites that are missing. `gap.x` lies between characters in a row, `gap.y` in a column.
    // `Front` texts begin at the design point `anchor`, `Back` texts end there.

    void SetSpriteStringFront(std::string const& text, Point anchor, Point gap, float k, float a, std::uint8_t opacity,
                              int flags);
    void SetSpriteToFront(std::string const& text, Point anchor, Point gap, float k, float a, std::uint8_t opacity,
                          int flags);
    void SetSpriteStringBack(std::string const& text, Point anchor, Point gap, float k, float a, std::uint8_t opacity,
                             int flags);
    void SetSpriteToBack(std::string const& text, Point anchor, Point gap, float k, float a, std::uint8_t opacity,
                         int flags);

    /// Image names. The first entry of a character counts.
    CTPairVector<char, std::string> m_cStringTable;
    std::string m_strAreaImage;             ///< The image that the cells cut.
    CTPairVector<char, Rect> m_cAreaTable;  ///< The cells, in the pixels of its texture.

private:
    enum class Pictures { kImages, kCells };
    struct tagLayout;

    void CutCells(std::string const& characters, std::string const& image, bool column);
    bool ShowCharacter(CSprite& sprite, char character, Pictures pictures);
    void ShowText(std::string const& text, Pictures pictures);
    void LayOut(std::string const& text, Pictures pictures, bool back, tagLayout const& layout);
};
