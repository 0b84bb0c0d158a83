#include "Library/Base/Texts/UnicodeTo.h"

#include <algorithm>
#include <cstdint>
#include <cstring>
#include <memory>
#include <new>
#include <vector>

#include "Library/Base/Texts/CodeTable949.h"

namespace {

constexpr unsigned kMaxCodePoint = 0x1FFFFF;

// Both code pages are handled as packed sequences: a character's bytes in one number, the first byte highest.

unsigned PackUTF8(unsigned codePoint) {
    if (codePoint < 0x80) return codePoint;
    int const length = codePoint < 0x800 ? 2 : codePoint < 0x10000 ? 3 : 4;
    unsigned packed = (0xFF00 >> length & 0xFF) | codePoint >> 6 * (length - 1);
    for (int rest = length - 2; rest >= 0; --rest) packed = packed << 8 | 0x80 | (codePoint >> 6 * rest & 0x3F);
    return packed;
}

unsigned UnpackUTF8(unsigned packed, int length) {
    if (length == 1) return packed & 0x7F;
    unsigned codePoint = packed >> 8 * (length - 1) & 0x7F >> length;
    for (int rest = length - 2; rest >= 0; --rest) codePoint = codePoint << 6 | (packed >> 8 * rest & 0x3F);
    return codePoint;
}

unsigned Unpack949(unsigned packed, int length) {
    if (length == 1) return packed;
    unsigned const row = (packed >> 8) - kFirstLead949;
    return row < kLeadCount949 ? CodeTable949[row][packed & 0xFF] : 0;
}

/// 0 for a unit that the code page lacks.
unsigned Pack949(unsigned unit) {
    static std::vector<std::uint16_t> const pairs = [] {
        std::vector<std::uint16_t> byUnit(0x10000);
        for (int row = 0; row < kLeadCount949; ++row) {
            for (int trail = 0; trail < kTrailCount949; ++trail) {
                byUnit[CodeTable949[row][trail]] = (kFirstLead949 + row) << 8 | trail;
            }
        }
        return byUnit;
    }();
    return unit <= 0xFF ? unit : pairs[unit];
}

int Encode(char16_t const* src, int count, char* dst, unsigned (*pack)(unsigned)) {
    int written = 0;
    for (int i = 0; i < count; ++i) {
        if (src[i] == 0) dst[written++] = 0;
        unsigned const packed = pack(src[i]);
        for (int shift = 16; shift >= 0; shift -= 8) {
            if (packed >> shift) dst[written++] = static_cast<char>(packed >> shift);
        }
    }
    dst[written] = 0;
    return written;
}

int Decode(char const* src, int count, char16_t* dst, int (*lengthOf)(unsigned char lead),
           unsigned (*unpack)(unsigned packed, int length)) {
    int written = 0;
    for (int at = 0; at < count;) {
        int const length = lengthOf(src[at]);
        if (length > count - at) break;
        unsigned packed = 0;
        for (int i = 0; i < length; ++i) packed = packed << 8 | static_cast<unsigned char>(src[at++]);
        dst[written++] = static_cast<char16_t>(unpack(packed, length));
    }
    dst[written] = 0;
    return written;
}

bool Convert(char const* src, char* dst, int (*decode)(char const*, int, char16_t*),
             int (*encode)(char16_t const*, int, char*)) {
    int const length = src ? static_cast<int>(std::strlen(src)) : 0;
    if (length <= 0) return false;
    std::unique_ptr<char16_t[]> const units(new (std::nothrow) char16_t[length + 1]);
    if (!units) return false;
    encode(units.get(), decode(src, length, units.get()), dst);
    return true;
}

std::string Converted(std::string const& text, bool (*convert)(char const*, char*)) {
    std::string buffer(3 * text.size() / 2 + 1, '\0');
    convert(text.c_str(), buffer.data());
    buffer.resize(std::strlen(buffer.c_str()));
    return buffer;
}

}  // namespace

std::string UnicodeTo::AsciiToUTF8(std::string const& text) { return Converted(text, AsciiToUTF8); }
std::string UnicodeTo::UTF8ToAscii(std::string const& text) { return Converted(text, UTF8ToAscii); }
bool UnicodeTo::AsciiToUTF8(char const* src, char* dst) { return Convert(src, dst, AsciiToUnicode, Usc2toUTF8); }
bool UnicodeTo::UTF8ToAscii(char const* src, char* dst) { return Convert(src, dst, UTF8toUcs2, UnicodeToAscii); }

int UnicodeTo::UnicodeLen(char16_t const* text) {
    return text ? static_cast<int>(std::char_traits<char16_t>::length(text)) : 0;
}

int UnicodeTo::UnicodeToAscii(char16_t const* src, int count, char* dst) { return Encode(src, count, dst, Pack949); }
int UnicodeTo::Usc2toUTF8(char16_t const* src, int count, char* dst) { return Encode(src, count, dst, PackUTF8); }

int UnicodeTo::AsciiToUnicode(char const* src, int count, char16_t* dst) {
    return Decode(src, count, dst, AsciiCharLen, Unpack949);
}

int UnicodeTo::UTF8toUcs2(char const* src, int count, char16_t* dst) {
    auto const lengthOf = [](unsigned char lead) { return lead < 0x80 ? 1 : lead < 0xE0 ? 2 : 3; };
    return Decode(src, count, dst, lengthOf, UnpackUTF8);
}

int UnicodeTo::UTF8ToUnicode(char const* src, int count, char16_t* dst) {
    return Decode(src, count, dst, UTF8CharLen, UnpackUTF8);
}

int UnicodeTo::UTF8ToWchar(char16_t* dst, char const* src, int count) {
    std::copy_n(reinterpret_cast<unsigned char const*>(src), count, dst);
    return count;
}

void UnicodeTo::UnicodeToUTF8(unsigned codePoint, unsigned& packed) {
    if (codePoint <= kMaxCodePoint) packed = PackUTF8(codePoint);
}

void UnicodeTo::UTF8ToUnicode(unsigned packed, unsigned& codePoint) {
    // The high bits of the lead byte show where it stands, and so how long the sequence is.
    int const length = packed & 0xF0000000 ? 4 : packed & 0xE00000 ? 3 : packed & 0xC000 ? 2 : 1;
    if (length > 1) {
        codePoint = UnpackUTF8(packed, length);
    } else if (!(packed & 0x80)) {
        codePoint = packed;
    }
}
