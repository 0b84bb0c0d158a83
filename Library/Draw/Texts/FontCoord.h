#pragma once

#include <array>

#include "Library/Base/Geometry/FPoint.h"

struct tagPicture;

/// The tables of glyphs, one a script, by which both fonts name them.
enum {
    GLYPHTABLE_LATIN = 0x1,
    GLYPHTABLE_JAMO = 0x2,
    GLYPHTABLE_COMPATIBILITYJAMO = 0x4,
    GLYPHTABLE_SYLLABLES = 0x8,
};

// The tables have the layout of the glyph coordinate file, as far as the end of `tagCoordTable`.

/// The page of a small table.
struct tagCoordPage {
    int m_nPage = 0;
    int m_nReserved = 0;
    float m_fWidth = 0;
    float m_fHeight = 0;

    int PageOf(int /*index*/) const { return m_nPage; }
    /// Of the page with that glyph.
    bool GetSize(int index, float& width, float& height) const;
};

/// The pages of the syllables, which fill one after another, row by row.
struct tagCoordPages {
    int m_nFirstPage = 0;
    int m_nColumns = 0;
    int m_nRows = 0;
    int m_nPageCount = 0;
    float m_fWidth = 0;
    float m_fHeight = 0;
    float m_fLastHeight = 0;  ///< Of the last page.

    /// The first page as long as pages have no room.
    int PageOf(int index) const;
    /// False as long as pages have no room; `width` is given all the same.
    bool GetSize(int index, float& width, float& height) const;

private:
    /// How many pages lie before that of the glyph; -1 as long as they have no room.
    int PagesBefore(int index) const;
};

/// Where the glyphs of a script lie. The lookups give the size of a glyph's page, and its left, top, right and bottom
/// edge: as parts of that size, or in pixels (NoDiv). They are false for an index that isn't there.
template <int Count, class Pages>
struct tagCoordTable {
    using Edges = std::array<float, 4>;

    std::array<Edges, Count> m_coords{};
    std::array<Edges, Count> m_pixels{};
    Pages m_pages;

    void Clear() {
        m_coords.fill({});
        m_pixels.fill({});
        m_pages = {};
    }
    bool GetCoord(int index, float& width, float& height, float** edges) {
        return Get(m_coords, index, width, height, edges);
    }
    bool GetCoordNoDiv(int index, float& width, float& height, float** edges) {
        return Get(m_pixels, index, width, height, edges);
    }

private:
    bool Get(std::array<Edges, Count>& rects, int index, float& width, float& height, float** edges) {
        if (index < 0 || index >= Count || !m_pages.GetSize(index, width, height)) return false;
        *edges = rects[index].data();
        return true;
    }
};
using tagCoord_UniEng = tagCoordTable<128, tagCoordPage>;
using tagCoord_UniJamo = tagCoordTable<256, tagCoordPage>;
using tagCoord_UniCompJamo = tagCoordTable<96, tagCoordPage>;
using tagCoord_UniHan = tagCoordTable<11172, tagCoordPages>;

/// The glyph coordinate font: glyphs of any size on texture pages. It knows where each one lies, and measures texts;
/// `CEdgeAlignVector::SetUTFString` and `C2DFont` show them.
///
/// Texts are CP949. A character without a glyph counts nothing, and a walk moves on by one byte then, even for one of
/// two. A null text is an empty one. Sizes come from the rectangles in pixels in the NoDiv forms, else from the others.
class CFontCoord {
public:
    CFontCoord() = delete;

    static tagCoord_UniEng m_tCoord_UniEng;
    static tagCoord_UniJamo m_tCoord_UniJamo;
    static tagCoord_UniCompJamo m_tCoord_UniCompJamo;
    static tagCoord_UniHan m_tCoord_UniHan;
    static int m_nFontSize;
    static int m_nTexStart;  ///< The texture of page 0. -1: the font isn't used.

    static void SetTexStart(int texture) { m_nTexStart = texture; }
    static bool IsUsed() { return m_nTexStart != -1; }

    /// Replaces the tables that the file has. One that is cut gives false; it keeps what was read, and zeros after it.
    static bool LoadFont_UniPos(char const* path);
    /// False, with the old file still there, when it can't be written.
    static bool SaveFont_UniPos(char const* path);
    // The same bytes in memory. The block must have all that its header announces, or `kFileSize` bytes. False for
    // null.
    static constexpr int kFileSize =
        8 + sizeof(tagCoord_UniEng) + sizeof(tagCoord_UniJamo) + sizeof(tagCoord_UniCompJamo) + sizeof(tagCoord_UniHan);
    static bool LoadFont_UniPos_Mem(char const* block);
    static bool SaveFont_UniPos_Mem(char* block);

    /// The glyph of the first character. Returns by how many bytes to move on, or 0 with the table 0 for one that is in
    /// no table.
    static int StringUniCodeLineCol(char const* text, int& table, int& page, int& index);
    /// Looks a glyph up in a table. `edges` as in `tagCoordTable`.
    static bool GetUTFCoord(int table, int index, float& width, float& height, float** edges);
    static bool GetUTFCoordNoDiv(int table, int index, float& width, float& height, float** edges);

    /// The same as a picture, which has the glyph's size and lies at (0, 0).
    static bool GetPicture(int table, int page, int index, tagPicture& picture);

    /// `align` has the axis, as POSINFO_ bits; without one the text runs along both. Across it the last glyph counts.
    /// An empty text gives minus one gap. The size is in parts of the page, and in pixels in the second form.
    static CFPoint GetUTFStringSize(char const* text, CFPoint gap, float scaleX, float scaleY, int align);
    static CFPoint GetUTFStringSizeNoDiv(char const* text, CFPoint gap, float scaleX, float scaleY, int align);

    // All others are in pixels.

    /// Each glyph's width counts in whole pixels.
    static float GetUTFStringWidth(char const* text, float scale);
    static float GetUTFStringWidthNoDiv(char const* text, float scale);
    /// The characters that begin within the first `count` bytes, with fractions.
    static float GetUTFStringWidth(char const* text, int count, float scale);
    static float GetUTFStringWidthNoDiv(char const* text, int count, float scale);
    /// Of the character at `offset`, or the first one.
    static float GetUTFCharWidth(char const* text, int offset, float scale);
    static float GetUTFCharWidth(char const* text, float scale) { return GetUTFCharWidth(text, 0, scale); }
    static float GetUTFCharHeight(char const* text, int offset, float scale);
    static float GetUTFCharHeight(char const* text, float scale) { return GetUTFCharHeight(text, 0, scale); }
    static float GetUTFCharWidthNoDiv(char const* text, int offset, float scale);
    static float GetUTFCharWidthNoDiv(char const* text, float scale) { return GetUTFCharWidthNoDiv(text, 0, scale); }
    static float GetUTFCharHeightNoDiv(char const* text, int offset, float scale);
    static float GetUTFCharHeightNoDiv(char const* text, float scale) { return GetUTFCharHeightNoDiv(text, 0, scale); }
};
