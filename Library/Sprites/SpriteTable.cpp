/*
 * Draws a text as a row or column of pictures, with sprite i of the group for character i. A
 * picture comes from one of two tables: image names that the caller fills in, or cells that one
 * image is divided into. The layouts add missing sprites, then give each its picture and its
 * place. The in-place changes swap pictures alone, so they rely on an earlier layout for the
 * places.
 */
#include "Library/Sprites/SpriteTable.h"

struct CSpriteTable::tagLayout {
    Point anchor;
    Point gap;
    float k;
    float a;
    std::uint8_t opacity;
    int flags;
};

CSpriteTable::CSpriteTable() = default;

CSpriteTable::~CSpriteTable() { FreeSpriteTable(); }

void CSpriteTable::SetSpritesAreaTableH(std::string const& characters, std::string const& image) {
    CutCells(characters, image, /*column=*/false);
}

void CSpriteTable::SetSpritesAreaTableV(std::string const& characters, std::string const& image) {
    CutCells(characters, image, /*column=*/true);
}

void CSpriteTable::CutCells(std::string const& characters, std::string const& image, bool column) {
    m_strAreaImage = image;
    // Cleared before the checks, so that an empty text or an image without an area leaves no cells
    // of the former image behind.
    m_cAreaTable.DelVector();
    if (characters.empty()) return;
    Rect cell = ToPosMake::GetSpriteArea(image);
    if (cell.size == engine::Size()) return;
    // Both refer into `cell`, so one loop serves rows and columns: 100 pixels for ten characters
    // give lengths of 10, starting 0, 10, 20 and so on from the area's corner.
    float& length = column ? cell.size.height : cell.size.width;
    float& start = column ? cell.origin.y : cell.origin.x;
    length /= static_cast<float>(characters.size());
    for (char const character : characters) {
        m_cAreaTable.AddVector(character, cell);
        start += length;
    }
}

bool CSpriteTable::ShowCharacter(CSprite& sprite, char character, Pictures pictures) {
    if (pictures == Pictures::kImages) {
        std::string* image = nullptr;
        if (m_cStringTable.FindBeginVector(character, &image) < 0) return false;
        sprite.CreateSprite(*image);
    } else {
        Rect* cell = nullptr;
        if (m_cAreaTable.FindBeginVector(character, &cell) < 0) return false;
        sprite.CreateSprite(m_strAreaImage, *cell);
    }
    sprite.ShowSprite();
    return true;
}

void CSpriteTable::ShowText(std::string const& text, Pictures pictures) {
    // Blanks the sprites beyond a shorter text and those whose character has no picture. With 4
    // sprites, "12" leaves two hidden, and "12345" loses its 5.
    VisibleTObjectLMgr(false);
    int const count = std::min(TotalTObjectLMgr(), static_cast<int>(text.size()));
    for (int i = 0; i < count; ++i) ShowCharacter(*m_cObjects[i], text[i], pictures);
}

void CSpriteTable::SetSpriteString(std::string const& text) { ShowText(text, Pictures::kImages); }

void CSpriteTable::SetSpriteToArea(std::string const& text) { ShowText(text, Pictures::kCells); }

void CSpriteTable::LayOut(std::string const& text, Pictures pictures, bool back, tagLayout const& layout) {
    int const length = static_cast<int>(text.size());
    // Ends when adding fails, too; characters left without a sprite are passed over below.
    while (TotalTObjectLMgr() < length && AddTObjectLMgr(nullptr) >= 0) {
    }
    VisibleTObjectLMgr(false);
    bool const column = (layout.flags & kColumn) != 0;
    Point pos = layout.anchor;
    float& place = column ? pos.y : pos.x;
    float const gap = column ? layout.gap.y : layout.gap.x;
    for (int n = 0; n < length; ++n) {
        // Just the order of placing is reversed; sprite i still draws character i, as `ShowText`
        // expects.
        int const i = back ? length - 1 - n : n;
        CSprite* const sprite = GetTObjectLMgr(i);
        if (!sprite || !ShowCharacter(*sprite, text[i], pictures)) continue;
        // A picture of a sheet is measured in design units, a cell and a picture file in pixels.
        CFPoint size = ToFPoint(sprite->size());
        if (pictures == Pictures::kImages && sprite->IsImageFrame()) size *= gtResizeInfo.m_cTexScale;
        float const extent = column ? size.y : size.x;
        // `pos` is a corner, so backward the extent comes off before placing. With a gap of 2 and
        // pictures 10 wide, an anchor at 100 gives 90 and 78 backward, 100 and 112 forward.
        if (back) place -= extent;
        sprite->SetSpritePos(pos, layout.k, layout.a, layout.opacity, 0);
        place += back ? -gap : extent + gap;
    }
}

void CSpriteTable::SetSpriteStringFront(std::string const& text, Point anchor, Point gap, float k, float a,
                                        std::uint8_t opacity, int flags) {
    LayOut(text, Pictures::kImages, /*back=*/false, {anchor, gap, k, a, opacity, flags});
}

void CSpriteTable::SetSpriteToFront(std::string const& text, Point anchor, Point gap, float k, float a,
                                    std::uint8_t opacity, int flags) {
    LayOut(text, Pictures::kCells, /*back=*/false, {anchor, gap, k, a, opacity, flags});
}

void CSpriteTable::SetSpriteStringBack(std::string const& text, Point anchor, Point gap, float k, float a,
                                       std::uint8_t opacity, int flags) {
    LayOut(text, Pictures::kImages, /*back=*/true, {anchor, gap, k, a, opacity, flags});
}

void CSpriteTable::SetSpriteToBack(std::string const& text, Point anchor, Point gap, float k, float a,
                                   std::uint8_t opacity, int flags) {
    LayOut(text, Pictures::kCells, /*back=*/true, {anchor, gap, k, a, opacity, flags});
}
