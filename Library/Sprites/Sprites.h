#pragma once

#include <array>
#include <string>

#include "Library/Base/Lists/Vector.h"
#include "Library/Sprites/Sprite.h"
#include "Library/View/ObjectLMgr.h"

/// A group of sprites that writes numbers with picture digits, shows rows of pictures, and launches numbers and
/// pictures that fly, fade and are gone.
///
///     score->CreateSprites(0, "number_score.png", 1, 10);  // the digits 0 to 9, one below the other
///     score->CreateTotal(10);
///     score->SetSpritesBack(0, points, {344, 43});  // ends there
///
/// Every flight deletes the OLDEST sprite of the group when it ends. So flights have a group of their own, and those
/// under way at the same time must last equally long. All points are design points: the top-left corner of a picture.
///
/// There are two fonts, 0 and 1. Another one does nothing.
class CSprites : public CTObjectLMgr<CSprite> {
public:
    using Action = engine::Action;
    using Point = engine::Point;
    using Rect = engine::Rect;

    static constexpr int kFonts = 2;

    CSprites();
    ~CSprites() override;

    void InitSprites() { m_nLastValue = -1; }
    void FreeSprites() { DelSprites(); }
    /// The fonts stay.
    void DelSprites() { DelTObjectLMgr(); }
    /// Replaces the sprites by `count` visible ones.
    void CreateTotal(int count) { CreateTObjectLMgr(count, true); }
    /// Deletes the oldest sprite.
    void DelSpritePos() { DelBeginTObjectLMgr(); }

    /// Cuts a picture into equal cells, row by row. Cell d draws the digit d.
    void CreateSprites(int font, std::string const& image, int columns, int rows);
    /// The width of a font's cells; 0 without any.
    float GetCellWidth(int font) const;

    // In place, as far as there are sprites. A minus sign has no picture.

    /// Begins at `anchor`; returns its right end.
    Point SetSpritesFront(int font, int value, Point anchor) { return WriteNumber(font, value, anchor, false); }
    /// Ends at `anchor`; returns its left end.
    Point SetSpritesBack(int font, int value, Point anchor) { return WriteNumber(font, value, anchor, true); }
    /// Hides all sprites, and puts them at `anchor` with that cell or else with the whole picture.
    void ClearSprites(int font, int value, int cell, Point anchor);
    /// Shows the picture `count` times, each a step further. Returns the place of the last.
    Point SetSprites(std::string const& image, int count, Point anchor, Point step);
    /// Adds one sprite that stays. Returns `pos`.
    Point AddSprites(std::string const& image, Point pos);
    /// The number last written, or given to `ClearSprites`; -1 at first.
    int GetLastValue() const { return m_nLastValue; }

    // Flights of a picture, of a number, or of a number with a picture behind it. They take `seconds`, and rest for
    // `delay` at their end. `fade` is a FADETYPE_; the longer forms go from scale, rotation and opacity 0 to 1 instead.
    //
    // The picture forms return `to`. The others return (offset, 0): how far the row reaches from its point, to the
    // right for `Front` and to the left, less than 0, for `Back`.

    Point AddSprites(std::string const& image, Point from, Point to, float seconds, int fade, float delay) {
        return FlyPicture(image, {from, to, seconds, delay, fade});
    }
    Point AddSprites(std::string const& image, Point from, Point to, float scale0, float scale1, float rotation0,
                     float rotation1, std::uint8_t opacity0, std::uint8_t opacity1, float seconds, float delay) {
        return FlyPicture(image, {from, to, seconds, delay, 0, tagLook{scale0, rotation0, opacity0},
                                  tagLook{scale1, rotation1, opacity1}});
    }
    Point AddSpritesFront(int font, int value, Point from, Point to, float seconds, int fade, float delay) {
        return FlyNumber(font, value, nullptr, false, {from, to, seconds, delay, fade});
    }
    Point AddSpritesBack(int font, int value, Point from, Point to, float seconds, int fade, float delay) {
        return FlyNumber(font, value, nullptr, true, {from, to, seconds, delay, fade});
    }
    Point AddSpritesFront(int font, int value, Point from, Point to, float scale0, float scale1, float rotation0,
                          float rotation1, std::uint8_t opacity0, std::uint8_t opacity1, float seconds, float delay) {
        return FlyNumber(
            font, value, nullptr, false,
            {from, to, seconds, delay, 0, tagLook{scale0, rotation0, opacity0}, tagLook{scale1, rotation1, opacity1}});
    }
    Point AddSpritesBack(int font, int value, Point from, Point to, float scale0, float scale1, float rotation0,
                         float rotation1, std::uint8_t opacity0, std::uint8_t opacity1, float seconds, float delay) {
        return FlyNumber(
            font, value, nullptr, true,
            {from, to, seconds, delay, 0, tagLook{scale0, rotation0, opacity0}, tagLook{scale1, rotation1, opacity1}});
    }
    Point AddSpritesFront(int font, int value, std::string const& image, Point from, Point to, float seconds, int fade,
                          float delay) {
        return FlyNumber(font, value, &image, false, {from, to, seconds, delay, fade});
    }
    Point AddSpritesBack(int font, int value, std::string const& image, Point from, Point to, float seconds, int fade,
                         float delay) {
        return FlyNumber(font, value, &image, true, {from, to, seconds, delay, fade});
    }
    Point AddSpritesFront(int font, int value, std::string const& image, Point from, Point to, float scale0,
                          float scale1, float rotation0, float rotation1, std::uint8_t opacity0, std::uint8_t opacity1,
                          float seconds, float delay) {
        return FlyNumber(
            font, value, &image, false,
            {from, to, seconds, delay, 0, tagLook{scale0, rotation0, opacity0}, tagLook{scale1, rotation1, opacity1}});
    }
    Point AddSpritesBack(int font, int value, std::string const& image, Point from, Point to, float scale0,
                         float scale1, float rotation0, float rotation1, std::uint8_t opacity0, std::uint8_t opacity1,
                         float seconds, float delay) {
        return FlyNumber(
            font, value, &image, true,
            {from, to, seconds, delay, 0, tagLook{scale0, rotation0, opacity0}, tagLook{scale1, rotation1, opacity1}});
    }

private:
    struct tagFont {
        std::string image;
        CTVector<Rect> cells;
    };
    struct tagLook {
        float scale;
        float rotation;
        std::uint8_t opacity;
    };
    struct tagFlight {
        Point from;
        Point to;
        float seconds;
        float delay;
        int fade;
        std::optional<tagLook> start = {};  ///< With `end`, in place of a fade.
        std::optional<tagLook> end = {};
    };

    /// Null for any but the two.
    tagFont const* GetFont(int font) const;
    /// Null for a character without a picture.
    static Rect const* CellOf(tagFont const& font, char character);

    Point WriteNumber(int font, int value, Point anchor, bool back);
    Point FlyPicture(std::string const& image, tagFlight const& flight);
    Point FlyNumber(int font, int value, std::string const* image, bool back, tagFlight const& flight);
    /// One sprite of a flight, beside its point: before it with `back`. `offset` moves on by its width.
    bool Launch(std::string const& image, Rect cut, bool back, float& offset, tagFlight const& flight);

    std::array<tagFont, kFonts> m_tFonts;
    int m_nLastValue = -1;
};
