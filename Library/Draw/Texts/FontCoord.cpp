#include "Library/Draw/Texts/FontCoord.h"

#include <algorithm>
#include <bit>
#include <cstdint>
#include <cstring>
#include <vector>

#include "Library/Base/Files/FileManage.h"
#include "Library/Base/Saturate.h"
#include "Library/Draw/Texts/GlyphText.h"

constinit tagCoord_UniEng CFontCoord::m_tCoord_UniEng;
constinit tagCoord_UniJamo CFontCoord::m_tCoord_UniJamo;
constinit tagCoord_UniCompJamo CFontCoord::m_tCoord_UniCompJamo;
constinit tagCoord_UniHan CFontCoord::m_tCoord_UniHan;
constinit int CFontCoord::m_nFontSize = 0;
constinit int CFontCoord::m_nTexStart = -1;

namespace {

constexpr tagScript kScripts[] = {{GLYPHTABLE_LATIN, 0x0000, 128},
                                  {GLYPHTABLE_JAMO, 0x1100, 256},
                                  {GLYPHTABLE_COMPATIBILITYJAMO, 0x3130, 96},
                                  {GLYPHTABLE_SYLLABLES, 0xAC00, 11172}};

/// Calls `use` with the record of that table; false without one.
bool WithTable(int table, auto use) {
    switch (table) {
        case GLYPHTABLE_LATIN: return use(CFontCoord::m_tCoord_UniEng);
        case GLYPHTABLE_JAMO: return use(CFontCoord::m_tCoord_UniJamo);
        case GLYPHTABLE_COMPATIBILITYJAMO: return use(CFontCoord::m_tCoord_UniCompJamo);
        case GLYPHTABLE_SYLLABLES: return use(CFontCoord::m_tCoord_UniHan);
        default: return false;
    }
}

// The file: this header, and then the tables that it names, in the order of their bits. They are read and written as
// they lie in memory.

static_assert(std::endian::native == std::endian::little);

struct Header {
    std::uint16_t tables;  ///< GLYPHTABLE_ bits.
    std::uint16_t fontSize;
    std::int32_t fileSize;  ///< Not read.
};

/// `read(data, size)` fills in the next bytes, with zeros for what is missing, and tells whether all were there.
bool ReadFont(auto read) {
    Header header;
    if (!read(&header, sizeof(header))) return false;
    CFontCoord::m_nFontSize = header.fontSize;
    return std::ranges::all_of(kScripts, [&](tagScript const& script) {
        return !(header.tables & script.table) ||
               WithTable(script.table, [&](auto& table) { return read(&table, sizeof(table)); });
    });
}

// Sizes of a glyph: in parts of its page, and in pixels from either kind of rectangle.

using GetEdges = bool(int table, int index, float& width, float& height, float** edges);
using SizeOf = bool(int table, int page, int index, CFPoint& size);

template <GetEdges* Get, bool TimesPage>
bool GlyphSize(int table, int /*page*/, int index, CFPoint& size) {
    CFPoint page;
    float* edges = nullptr;
    if (!Get(table, index, page.x, page.y, &edges)) return false;
    size = CFPoint(edges[2] - edges[0], edges[3] - edges[1]);
    if (TimesPage) size = size * page;
    return true;
}

constexpr SizeOf* kInParts = GlyphSize<CFontCoord::GetUTFCoord, false>;
constexpr SizeOf* kPartsInPixels = GlyphSize<CFontCoord::GetUTFCoord, true>;
constexpr SizeOf* kInPixels = GlyphSize<CFontCoord::GetUTFCoordNoDiv, false>;

float WholeWidth(char const* text, float scale, SizeOf* sizeOf) {
    float width = 0;
    ForEachGlyph<CFontCoord>(text, [&](int table, int page, int index) {
        CFPoint size;
        if (sizeOf(table, page, index, size)) width += SaturateToInt(size.x * scale);
    });
    return width;
}

float Width(char const* text, int count, float scale, SizeOf* sizeOf) {
    float width = 0;
    auto const add = [&](int table, int page, int index) {
        CFPoint size;
        if (sizeOf(table, page, index, size)) width += size.x * scale;
    };
    ForEachGlyph<CFontCoord>(text, add, count);
    return width;
}

CFPoint CharSize(char const* text, int offset, SizeOf* sizeOf) {
    CFPoint size;
    int table = 0;
    int page = 0;
    int index = 0;
    if (text && CFontCoord::StringUniCodeLineCol(text + offset, table, page, index)) sizeOf(table, page, index, size);
    return size;
}

}  // namespace

bool tagCoordPage::GetSize(int /*index*/, float& width, float& height) const {
    width = m_fWidth;
    height = m_fHeight;
    return true;
}

int tagCoordPages::PagesBefore(int index) const {
    long long const room = static_cast<long long>(m_nColumns) * m_nRows;
    return room > 0 ? static_cast<int>(index / room) : -1;
}

int tagCoordPages::PageOf(int index) const { return SaturatedSum(m_nFirstPage, std::max(PagesBefore(index), 0)); }

bool tagCoordPages::GetSize(int index, float& width, float& height) const {
    width = m_fWidth;
    int const before = PagesBefore(index);
    if (before < 0) return false;
    height = before + 1 == m_nPageCount ? m_fLastHeight : m_fHeight;
    return true;
}

bool CFontCoord::LoadFont_UniPos(char const* path) {
    CFileManage file;
    return file.File_OpenRead(path) &&
           ReadFont([&](void* data, std::size_t size) { return file.File_Read(data, static_cast<int>(size)); });
}

bool CFontCoord::SaveFont_UniPos(char const* path) {
    std::vector<char> bytes(kFileSize);
    SaveFont_UniPos_Mem(bytes.data());
    return ToFile::File_Replace(path, bytes.data(), kFileSize);
}

bool CFontCoord::LoadFont_UniPos_Mem(char const* block) {
    return block && ReadFont([&](void* data, std::size_t size) {
               std::memcpy(data, block, size);
               block += size;
               return true;
           });
}

bool CFontCoord::SaveFont_UniPos_Mem(char* block) {
    if (!block) return false;
    auto const write = [&](auto const& data) {
        std::memcpy(block, &data, sizeof(data));
        block += sizeof(data);
        return true;
    };
    Header header{0, static_cast<std::uint16_t>(m_nFontSize), kFileSize};
    for (tagScript const& script : kScripts) header.tables |= script.table;
    write(header);
    for (tagScript const& script : kScripts) WithTable(script.table, write);
    return true;
}

int CFontCoord::StringUniCodeLineCol(char const* text, int& table, int& page, int& index) {
    int const length = FindGlyph(text, kScripts, table, index);
    WithTable(table, [&](auto const& record) {
        page = record.m_pages.PageOf(index);
        return true;
    });
    return length;
}

bool CFontCoord::GetUTFCoord(int table, int index, float& width, float& height, float** edges) {
    width = height = 0;
    return WithTable(table, [&](auto& record) { return record.GetCoord(index, width, height, edges); });
}

bool CFontCoord::GetUTFCoordNoDiv(int table, int index, float& width, float& height, float** edges) {
    width = height = 0;
    return WithTable(table, [&](auto& record) { return record.GetCoordNoDiv(index, width, height, edges); });
}

bool CFontCoord::GetPicture(int table, int page, int index, tagPicture& picture) {
    CFPoint size;
    float* edges = nullptr;
    if (!GetUTFCoordNoDiv(table, index, size.x, size.y, &edges)) return false;
    CFRect const source(edges[0], edges[1], edges[2], edges[3]);
    picture = {SaturatedSum(m_nTexStart, page), source, size, 0, CFRect(CFPoint(), source)};
    return true;
}

CFPoint CFontCoord::GetUTFStringSize(char const* text, CFPoint gap, float scaleX, float scaleY, int align) {
    return MeasureText<CFontCoord>(text, gap, {scaleX, scaleY}, align, kInParts);
}

CFPoint CFontCoord::GetUTFStringSizeNoDiv(char const* text, CFPoint gap, float scaleX, float scaleY, int align) {
    return MeasureText<CFontCoord>(text, gap, {scaleX, scaleY}, align, kInPixels);
}

float CFontCoord::GetUTFStringWidth(char const* text, float scale) { return WholeWidth(text, scale, kPartsInPixels); }
float CFontCoord::GetUTFStringWidthNoDiv(char const* text, float scale) { return WholeWidth(text, scale, kInPixels); }

float CFontCoord::GetUTFStringWidth(char const* text, int count, float scale) {
    return Width(text, count, scale, kPartsInPixels);
}
float CFontCoord::GetUTFStringWidthNoDiv(char const* text, int count, float scale) {
    return Width(text, count, scale, kInPixels);
}

float CFontCoord::GetUTFCharWidth(char const* text, int offset, float scale) {
    return CharSize(text, offset, kPartsInPixels).x * scale;
}
float CFontCoord::GetUTFCharHeight(char const* text, int offset, float scale) {
    return CharSize(text, offset, kPartsInPixels).y * scale;
}
float CFontCoord::GetUTFCharWidthNoDiv(char const* text, int offset, float scale) {
    return CharSize(text, offset, kInPixels).x * scale;
}
float CFontCoord::GetUTFCharHeightNoDiv(char const* text, int offset, float scale) {
    return CharSize(text, offset, kInPixels).y * scale;
}
