#pragma once

#include <vector>

#include "Library/Draw/Quads/AnyQuads.h"

struct tagTextInfo;

/// The picture font: a font pack, whose glyphs lie in square cells on textures of `C2DDraw::m_c2DTextureMgr`, and a
/// file with their widths. It has Latin letters, the compatibility jamo and all Hangul syllables.
///
/// Texts are CP949. What has no glyph is left out, so there are no line breaks. `gap`, `anchor`, `align` and `color`
/// are those of `CEdgeAlignVector`.
class C2DFont {
public:
    C2DFont() = delete;

    static int m_nPageStart;    ///< The texture with the Latin letters. -1: no font.
    static int m_nRealSize;     ///< The side of a cell, in texels.
    static int m_nCurrentSize;  ///< The same.
    // Cells in a row: on the first two textures, and on those with syllables. 0: no font, or no syllables.
    static int m_nMinCnt;
    static int m_nMaxCnt;
    static int m_nFontCntPage;  ///< Syllables on a texture.
    // The widths less 1 of Latin letters, compatibility jamo and syllables. A glyph that isn't there takes its cell.
    static std::vector<unsigned char> m_pcEngSize;
    static std::vector<unsigned char> m_pEteHangleSize;
    static std::vector<unsigned char> m_pHangleSize;

    /// A pack that can't be read changes nothing. Widths that can't be read give false too, but the glyphs are there.
    static bool LoadFont(char const* packPath, char const* widthPath);
    /// Forgets the widths.
    static void Del2DFont();

    /// The glyph of the first character. Returns by how many bytes to move on, or 0 with the table 0 for one that has
    /// none.
    static int StringUniCodeLineCol(char const* text, int& table, int& page, int& index);
    /// Where that glyph lies on its texture.
    static bool GetUTFCoord(int table, int page, int index, CFRect& rect);
    /// The same as a picture, which has the glyph's size and lies at (0, 0).
    static bool GetPicture(int table, int page, int index, tagPicture& picture);
    /// In texels; across the text the last glyph counts. An empty text gives minus one gap.
    static CFPoint GetUTFStringSize(char const* text, CFPoint gap, float scaleX, float scaleY, int align);

    /// Appends a text, a quad a character, and lays it out as `CEdgeAlignVector::SetPos` does.
    static CFPoint SetUTFString(CAnyQuads quads, char const* text, CFPoint pos, CFPoint gap, float scaleX, float scaleY,
                                int anchor, int align, std::uint32_t color);
    static CFPoint SetUTFString(CAnyQuads quads, char const* text, CFRect area, CFPoint gap, float scaleX, float scaleY,
                                int anchor, int align, std::uint32_t color);

    // These draw a text at once, along x from its top-left corner. False without the font. A colour of 0 takes that of
    // the text before.

    static CFRect m_rcClip;  ///< Cuts these texts, in design units. One that isn't usable cuts nothing.

    /// In the glyph coordinate font (`CFontCoord`) if that is used, else in this one. An int, as `CFigure` wants it.
    static int DrawText(char const* text, CFPoint pos, CFPoint gap, float scaleX, float scaleY, std::uint32_t color);
    static bool DrawText_Font(char const* text, CFPoint pos, CFPoint gap, float scaleX, float scaleY,
                              std::uint32_t color);
    static bool DrawText_Coord(char const* text, CFPoint pos, CFPoint gap, float scaleX, float scaleY,
                               std::uint32_t color);
    /// False for null.
    static bool DrawTextT(tagTextInfo const* text);
};
