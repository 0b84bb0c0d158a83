/*
 * Draws numbers with digits cut from a font's picture, either into sprites that are already there
 * or into new ones that fly and delete themselves. A font must be cut first, since both ways look
 * their digits up in its cells. Writing in place reuses the group from its first sprite on and
 * hides the rest. A flight appends a sprite for each picture, and its end call removes the first
 * of the group, so both uses in one group would disturb each other.
 */
#include "Library/Sprites/Sprites.h"

#include "Engine/Actions.h"
#include "Library/Base/Texts/ToString.h"

CSprites::CSprites() { InitSprites(); }

CSprites::~CSprites() { FreeSprites(); }

// Fonts

void CSprites::CreateSprites(int font, std::string const& image, int columns, int rows) {
    if (font < 0 || font >= kFonts) return;
    tagFont& made = m_tFonts[font];
    made.image = image;
    made.cells.DelVector();
    Rect const area = ToPosMake::GetSpriteArea(image);
    if (area.size == engine::Size()) return;
    // At least 1, against a division by 0; with no rows or columns the loops add nothing. An area
    // 20 by 300 in 1 column and 10 rows puts cell 7 at 210 below its top, 30 high.
    float const width = area.size.width / static_cast<float>(std::max(columns, 1));
    float const height = area.size.height / static_cast<float>(std::max(rows, 1));
    for (int row = 0; row < rows; ++row) {
        for (int column = 0; column < columns; ++column) {
            made.cells.AddVector(Rect(area.origin.x + static_cast<float>(column) * width,
                                      area.origin.y + static_cast<float>(row) * height, width, height));
        }
    }
}

CSprites::tagFont const* CSprites::GetFont(int font) const {
    return font >= 0 && font < kFonts ? &m_tFonts[font] : nullptr;
}

engine::Rect const* CSprites::CellOf(tagFont const& font, char character) {
    // A minus sign gives -3, which is no index, and so does a digit beyond the cells of a smaller
    // font.
    int const digit = character - '0';
    return font.cells.IsUsableArray(digit) ? &font.cells[digit] : nullptr;
}

float CSprites::GetCellWidth(int font) const {
    tagFont const* const found = GetFont(font);
    // The cells of a font are equally wide, so the first answers for all.
    return found && !found->cells.IsEmpty() ? found->cells.front().size.width : 0;
}

// In place

engine::Point CSprites::WriteNumber(int font, int value, Point anchor, bool back) {
    tagFont const* const digits = GetFont(font);
    if (!digits) return anchor;
    m_nLastValue = value;
    std::string const text = ToString::ValueToStr(value);
    int const length = static_cast<int>(text.size());
    for (int i = 0; i < TotalTObjectLMgr(); ++i) {
        CSprite& sprite = *m_cObjects[i];
        // Backward, sprite 0 takes the last digit. With too few sprites the far end is lost: 123
        // in two sprites shows 23 backward and 12 forward. With cells 20 wide, a backward 123 at
        // 344 lands at 324, 304 and 284, and 284 is returned.
        Rect const* const cell = i < length ? CellOf(*digits, text[back ? length - 1 - i : i]) : nullptr;
        sprite.setVisible(cell != nullptr);
        if (!cell) continue;
        if (back) anchor.x -= cell->size.width;
        sprite.CreateSprite(digits->image, *cell, anchor, 1, 0, engine::kOpaque, 0);
        if (!back) anchor.x += cell->size.width;
    }
    return anchor;
}

void CSprites::ClearSprites(int font, int value, int cell, Point anchor) {
    tagFont const* const digits = GetFont(font);
    if (!digits) return;
    m_nLastValue = value;
    // An index without a cell gives an empty cut, which stands for the whole picture.
    Rect const cut = digits->cells.IsUsableArray(cell) ? digits->cells[cell] : Rect();
    for (CSprite* const sprite : m_cObjects) {
        sprite->CreateSprite(digits->image, cut, anchor, 1, 0, engine::kOpaque, 0);
        sprite->HideSprite();
    }
}

engine::Point CSprites::SetSprites(std::string const& image, int count, Point anchor, Point step) {
    for (int i = 0; i < TotalTObjectLMgr(); ++i) {
        CSprite& sprite = *m_cObjects[i];
        sprite.setVisible(i < count);
        if (i < count) {
            sprite.CreateSprite(image, anchor + step * static_cast<float>(i), 1, 0, engine::kOpaque, 0);
        }
    }
    // Reckoned from `count`, not from the sprites there are: 3 from x = 10 in steps of 20 gives
    // 50.
    return anchor + step * static_cast<float>(count - 1);
}

engine::Point CSprites::AddSprites(std::string const& image, Point pos) {
    CSprite* sprite = nullptr;
    if (AddTObjectLMgr(&sprite) >= 0) sprite->CreateSprite(image, pos, 1, 0, engine::kOpaque, 0);
    return pos;
}

// Flights

bool CSprites::Launch(std::string const& image, Rect cut, bool back, float& offset, tagFlight const& flight) {
    CSprite* sprite = nullptr;
    if (AddTObjectLMgr(&sprite) < 0) return false;
    // The picture comes first, because its width decides the place. `offset` shifts start and end
    // alike, which keeps a row together as it flies.
    sprite->CreateSprite(image, cut);
    float const width = sprite->size().width;
    if (back) offset -= width;
    Point const shift(offset, 0);
    sprite->SetSpritePos(flight.from + shift, 1, 0, engine::kOpaque, 0);
    // Names no sprite: the first of the group goes, which is the right one as long as flights end
    // in the order of their launch.
    Action* const gone = engine::actions::call({this, &CSprites::DelSpritePos});
    if (flight.start && flight.end) {
        // The flight is measured at full size, and reads what it starts from in its first step. The other way round a
        // growing picture would end too far to the left.
        sprite->ActionSpriteFade(flight.seconds, flight.delay, flight.to + shift, flight.end->scale,
                                 flight.end->rotation, flight.end->opacity, gone);
        sprite->SetSpritePos(flight.start->scale, flight.start->rotation, flight.start->opacity, 0);
    } else {
        sprite->ActionSprite(flight.seconds, flight.delay, flight.to + shift, 1, 0, flight.fade, gone);
    }
    if (!back) offset += width;
    return true;
}

engine::Point CSprites::FlyPicture(std::string const& image, tagFlight const& flight) {
    float offset = 0;
    return Launch(image, Rect(), /*back=*/false, offset, flight) ? flight.to : flight.from;
}

engine::Point CSprites::FlyNumber(int font, int value, std::string const* image, bool back, tagFlight const& flight) {
    tagFont const* const digits = GetFont(font);
    if (!digits) return {};
    float offset = 0;
    // Launched first backward and last forward, so the picture stands to the right of the number
    // both ways. Backward, a picture 30 wide and the number 12 in cells of 10 start at -30, -40
    // and -50, and (-50, 0) is returned.
    if (image && back) Launch(*image, Rect(), back, offset, flight);
    std::string text = ToString::ValueToStr(value);
    if (back) std::reverse(text.begin(), text.end());
    for (char const character : text) {
        if (Rect const* const cell = CellOf(*digits, character)) Launch(digits->image, *cell, back, offset, flight);
    }
    if (image && !back) Launch(*image, Rect(), back, offset, flight);
    return {offset, 0};
}
