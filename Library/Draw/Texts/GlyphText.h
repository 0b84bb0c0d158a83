#pragma once

#include <algorithm>
#include <climits>
#include <span>

#include "Library/Base/Texts/UnicodeTo.h"
#include "Library/Draw/Texts/EdgeAlignVector.h"
#include "Library/Motion/Touch/PosInfo.h"

// The walk over a CP949 text and what the two fonts, `CFontCoord` and `C2DFont`, do on it.

/// Characters that follow one another in the code and in a font's table.
struct tagScript {
    int table;  ///< A GLYPHTABLE_ bit.
    char16_t first;
    int count;
};

/// The script and index of the first character. Returns by how many bytes to move on, or 0 with the table 0.
inline int FindGlyph(char const* text, std::span<tagScript const> scripts, int& table, int& index) {
    char16_t units[3];
    UnicodeTo::AsciiToUnicode(text, UnicodeTo::AsciiCharLen(*text), units);
    table = 0;
    for (tagScript const& script : scripts) {
        int const place = units[0] - script.first;
        if (place < 0 || place >= script.count) continue;
        table = script.table;
        index = place;
        return units[0] < 0x80 ? 1 : 2;
    }
    return 0;
}

/// Calls `onGlyph(table, page, index)` for each character that the font has and that begins within `count` bytes.
template <class Font>
void ForEachGlyph(char const* text, auto onGlyph, int count = INT_MAX) {
    for (int at = 0; text && at < count && text[at];) {
        int table = 0;
        int page = 0;
        int index = 0;
        int const length = Font::StringUniCodeLineCol(text + at, table, page, index);
        at += std::max(length, 1);
        if (length > 0) onGlyph(table, page, index);
    }
}

/// `sizeOf(table, page, index, size)` gives a glyph's size, or false.
template <class Font>
CFPoint MeasureText(char const* text, CFPoint gap, CFPoint scale, int align, auto sizeOf) {
    bool const acrossX = !(align & POSINFO_HORIZONTAL) && align & POSINFO_VERTICAL;
    bool const acrossY = align & POSINFO_HORIZONTAL;
    CFPoint size;
    auto const advance = [&](CFPoint way) { size += CFPoint(acrossX ? 0 : way.x, acrossY ? 0 : way.y); };
    ForEachGlyph<Font>(text, [&](int table, int page, int index) {
        CFPoint glyph;
        if (!sizeOf(table, page, index, glyph)) return;
        glyph = glyph * scale;
        if (acrossX) size.x = glyph.x;
        if (acrossY) size.y = glyph.y;
        advance(glyph + gap);
    });
    advance(-gap);
    return size;
}

/// Appends a quad for each character, and lays them out as `CEdgeAlignVector::SetPos` does with the rest of the
/// arguments. A character whose picture isn't to be had gives a default quad.
template <class Font>
CFPoint AppendText(CAnyQuads quads, char const* text, auto const&... layout) {
    int const first = quads.Total();
    ForEachGlyph<Font>(text, [&](int table, int page, int index) {
        tagDrawImageVecTexInfo& quad = quads.Add();
        tagPicture picture;
        if (Font::GetPicture(table, page, index, picture)) picture.PutInto(quad, quad);
    });
    return CEdgeAlignVector::SetPos(quads, first, quads.Total() - 1, layout...);
}
