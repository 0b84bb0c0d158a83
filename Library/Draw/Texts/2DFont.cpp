/*
 * Finds the glyphs of a text on the font's textures, and measures, draws or appends them. A
 * character becomes a table, a page and an index in `StringUniCodeLineCol`, `GetUTFCoord` turns
 * these into a rectangle of texels, and `GetPicture` adds the texture. `LoadFont` has to come
 * first, as it fills the static numbers the others count with; until then no glyph has a
 * rectangle. The drawing functions can also use `CFontCoord`, through the same template.
 */
#include "Library/Draw/Texts/2DFont.h"

#include <algorithm>
#include <array>
#include <cstdint>
#include <string_view>
#include <utility>

#include "Library/Base/Files/WholeFile.h"
#include "Library/Draw/Texts/FontCoord.h"
#include "Library/Draw/Texts/GlyphText.h"
#include "Library/Draw/Texts/TextInfo.h"
#include "Library/Draw/Textures/2DDraw.h"
#include "Library/Draw/Textures/2DTexture.h"

// `constinit` has these set before any dynamic initializer runs, so code that runs early finds no
// font instead of unset values.
constinit int C2DFont::m_nPageStart = -1;
constinit CFRect C2DFont::m_rcClip;
constinit int C2DFont::m_nRealSize = 0;
constinit int C2DFont::m_nCurrentSize = 0;
constinit int C2DFont::m_nMinCnt = 0;
constinit int C2DFont::m_nMaxCnt = 0;
constinit int C2DFont::m_nFontCntPage = 0;
constinit std::vector<unsigned char> C2DFont::m_pcEngSize;
constinit std::vector<unsigned char> C2DFont::m_pEteHangleSize;
constinit std::vector<unsigned char> C2DFont::m_pHangleSize;

namespace {

// A table, its first code point and the number of its characters. The syllables run from 0xAC00 to
// 0xD7A3, and an index counts from the first of its table.
constexpr tagScript kScripts[] = {
    {GLYPHTABLE_LATIN, 0x0020, 96}, {GLYPHTABLE_COMPATIBILITYJAMO, 0x3131, 95}, {GLYPHTABLE_SYLLABLES, 0xAC00, 11172}};

/// Textures before those with syllables: one with Latin letters and one with jamo.
constexpr int kSheets = 2;

/// The file: the number of tables, and for each its length and its bytes. Further tables aren't read.
bool LoadWidths(char const* path) {
    CWholeFile file;
    if (!std::string_view(path).ends_with("lzm") || !file.ReadPacked(path)) return false;

    std::vector<unsigned char>* const tables[] = {&C2DFont::m_pcEngSize, &C2DFont::m_pEteHangleSize,
                                                  &C2DFont::m_pHangleSize};
    // The tables are read into these first, so a file that breaks off leaves the widths in use as
    // they were.
    std::array<std::vector<unsigned char>, std::size(tables)> fresh;
    // With fewer than three tables in the file, the remaining widths keep what they had.
    std::size_t const count = std::min(std::size_t{file.Take<std::uint8_t>()}, fresh.size());
    for (std::size_t i = 0; i < count; ++i) {
        auto const widths = file.TakeBytes(file.Take<std::uint16_t>());
        fresh[i].assign(widths.begin(), widths.end());
    }
    // The reads above aren't checked one by one; this asks once for all of them.
    if (!file.IsSound()) return false;
    for (std::size_t i = 0; i < count; ++i) *tables[i] = std::move(fresh[i]);
    return true;
}

/// `quad` is drawn once for each glyph, and keeps its colour for the next text.
template <class Font>
void DrawGlyphs(tagDrawImageVecTexInfo& quad, char const* text, CFPoint pos, CFPoint gap, float scaleX, float scaleY,
                std::uint32_t color) {
    quad.SetAlphaColor(color);
    ForEachGlyph<Font>(text, [&](int table, int page, int index) {
        tagPicture picture;
        // A glyph without a picture is left out and doesn't move the position on.
        if (!Font::GetPicture(table, page, index, picture)) return;
        // About the top-left corner, and before the picture, which is cut as it is seen.
        quad.SetScale(scaleX, scaleY, -picture.source.HalfSize());
        picture.At(CFRect(pos, picture.source)).PutInto(quad, quad);
        quad.SetClipArea(C2DFont::m_rcClip, true);
        // The gap isn't scaled: a glyph 12 wide at a scale of 1.5 with a gap of 2 moves the next
        // one by 20.
        pos.x += quad.GetScaleDstArea().Width() + gap.x;
        C2DDraw::DrawImage(&quad);
    });
}

}  // namespace

bool C2DFont::LoadFont(char const* packPath, char const* widthPath) {
    if (!packPath || !widthPath) return false;
    C2DTextureMgr& textures = C2DDraw::m_c2DTextureMgr;
    // Has to be read before the pack is loaded: the number of textures so far is the position of
    // the first new one.
    int const pageStart = textures.Total2DTextureMgr();
    // The pack's numbers go into locals, so that one that fails leaves the font before it usable.
    int size = 0, currentSize = 0, sheetColumns = 0, pageColumns = 0, pageGlyphs = 0;
    if (textures.LoadTextureMgr_Font(packPath, size, currentSize, sheetColumns, pageColumns, pageGlyphs) < 0) {
        return false;
    }
    m_nPageStart = pageStart;
    m_nRealSize = size;
    m_nCurrentSize = currentSize;
    m_nMinCnt = sheetColumns;
    m_nMaxCnt = pageColumns;
    m_nFontCntPage = pageGlyphs;
    return LoadWidths(widthPath);
}

void C2DFont::Del2DFont() {
    // The textures and cell sizes stay, so glyphs are still drawn, each as wide as its cell.
    for (auto* widths : {&m_pcEngSize, &m_pEteHangleSize, &m_pHangleSize}) *widths = {};
}

int C2DFont::StringUniCodeLineCol(char const* text, int& table, int& page, int& index) {
    int const length = FindGlyph(text, kScripts, table, index);
    if (table == GLYPHTABLE_LATIN) page = 0;
    if (table == GLYPHTABLE_COMPATIBILITYJAMO) page = 1;
    // With 1024 syllables on a texture, index 2500 is on page 2 + 2 = 4. Without a font the count
    // is 0, and the check avoids dividing by it; `page` then stays as it was given.
    if (table == GLYPHTABLE_SYLLABLES && m_nFontCntPage > 0) page = kSheets + index / m_nFontCntPage;
    return length;
}

bool C2DFont::GetUTFCoord(int table, int page, int index, CFRect& rect) {
    bool const isSyllable = table == GLYPHTABLE_SYLLABLES;
    int const columns = isSyllable ? m_nMaxCnt : m_nMinCnt;
    if (m_nMinCnt <= 0 || columns <= 0 || index < 0) return false;
    std::vector<unsigned char> const* widths = nullptr;
    if (table == GLYPHTABLE_LATIN) widths = &m_pcEngSize;
    if (table == GLYPHTABLE_COMPATIBILITYJAMO) widths = &m_pEteHangleSize;
    if (isSyllable) widths = &m_pHangleSize;
    if (!widths) return false;

    // Takes off the syllables of the pages before: index 2500 on page 4, with 1024 a page, is cell
    // 2500 - 2048 = 452. With 32 columns of 16 texels that is column 4 and row 14, so the glyph
    // begins at (65, 224). The product is made in `long long`, so it can't overflow an int.
    long long const cell = index + (isSyllable ? (kSheets - static_cast<long long>(page)) * m_nFontCntPage : 0);
    std::size_t const place = index;
    // Widths are looked up by the index in the whole table, not by the cell on the page. A stored
    // 0 means one texel.
    int const width = place < widths->size() ? (*widths)[place] + 1 : m_nRealSize;
    // All but the Latin letters begin a texel inside their cells.
    rect = CFRect(CFPoint(cell % columns * m_nRealSize + (table != GLYPHTABLE_LATIN), cell / columns * m_nRealSize),
                  width, m_nRealSize);
    return true;
}

bool C2DFont::GetPicture(int table, int page, int index, tagPicture& picture) {
    CFRect source;
    CFPoint size;
    int const texture = m_nPageStart + page;
    if (!GetUTFCoord(table, page, index, source)) return false;
    // This also gives the size of the texture. On failure `picture` hasn't been touched.
    if (!std::as_const(C2DDraw::m_c2DTextureMgr).Get2DTextureMgr(texture, size.x, size.y)) return false;
    picture = {texture, source, size, 0, CFRect(CFPoint(), source)};
    return true;
}

CFPoint C2DFont::GetUTFStringSize(char const* text, CFPoint gap, float scaleX, float scaleY, int align) {
    // Measuring needs just the rectangle, so it doesn't ask for the texture as `GetPicture` does.
    auto const sizeOf = [](int table, int page, int index, CFPoint& size) {
        CFRect rect;
        if (!GetUTFCoord(table, page, index, rect)) return false;
        size = rect.Size();
        return true;
    };
    return MeasureText<C2DFont>(text, gap, {scaleX, scaleY}, align, sizeOf);
}

CFPoint C2DFont::SetUTFString(CAnyQuads quads, char const* text, CFPoint pos, CFPoint gap, float scaleX, float scaleY,
                              int anchor, int align, std::uint32_t color) {
    if (!quads) return {};
    // Uses this font even while `CFontCoord` is in use, unlike the function of the same name in
    // `CEdgeAlignVector`.
    return AppendText<C2DFont>(quads, text, pos, gap, scaleX, scaleY, anchor, align, color);
}

CFPoint C2DFont::SetUTFString(CAnyQuads quads, char const* text, CFRect area, CFPoint gap, float scaleX, float scaleY,
                              int anchor, int align, std::uint32_t color) {
    if (!quads) return {};
    return AppendText<C2DFont>(quads, text, area, gap, scaleX, scaleY, anchor, align, color);
}

int C2DFont::DrawText(char const* text, CFPoint pos, CFPoint gap, float scaleX, float scaleY, std::uint32_t color) {
    auto* const draw = CFontCoord::IsUsed() ? DrawText_Coord : DrawText_Font;
    return draw(text, pos, gap, scaleX, scaleY, color);
}

bool C2DFont::DrawText_Font(char const* text, CFPoint pos, CFPoint gap, float scaleX, float scaleY,
                            std::uint32_t color) {
    if (m_nPageStart == -1) return false;
    // Static, so that the colour lasts from one text to the next. `DrawText_Coord` has a quad of
    // its own, so the two fonts remember their colours apart. Scale and clip area are set anew for
    // each glyph.
    static tagDrawImageVecTexInfo quad;
    DrawGlyphs<C2DFont>(quad, text, pos, gap, scaleX, scaleY, color);
    return true;
}

bool C2DFont::DrawText_Coord(char const* text, CFPoint pos, CFPoint gap, float scaleX, float scaleY,
                             std::uint32_t color) {
    // Asked again here, since this can be called without going through `DrawText`.
    if (!CFontCoord::IsUsed()) return false;
    static tagDrawImageVecTexInfo quad;
    DrawGlyphs<CFontCoord>(quad, text, pos, gap, scaleX, scaleY, color);
    return true;
}

bool C2DFont::DrawTextT(tagTextInfo const* text) {
    // At its design position, since the glyphs are fitted themselves.
    return text && DrawText(text->m_strText.c_str(), text->GetPos(), CFPoint(), text->GetScaleX(), text->GetScaleY(),
                            text->GetColor());
}
