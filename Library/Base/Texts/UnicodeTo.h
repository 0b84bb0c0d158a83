#pragma once

#include <string>

/// Conversions between CP949 ("Ascii" in the names), 16-bit code units without surrogates ("Unicode", "Ucs2") and
/// UTF-8.
///
/// The counted forms read `count` input units and nothing past them; a sequence that the end cuts short is dropped.
/// They write a terminating zero and answer the number of units before it. `dst` must have the room stated.
class UnicodeTo {
public:
    // Whole texts. The result ends before the first zero byte or unmapped CP949 pair.
    static std::string AsciiToUTF8(std::string const& text);
    static std::string UTF8ToAscii(std::string const& text);

    /// Room: 3 * length / 2 + 1. False, with `dst` untouched, for an empty text or without memory.
    static bool AsciiToUTF8(char const* src, char* dst);
    /// Room: length + 1. False, with `dst` untouched, for an empty text or without memory.
    static bool UTF8ToAscii(char const* src, char* dst);

    static int UnicodeLen(char16_t const* text);
    // The bytes of the character that begins with `lead`. A stray UTF-8 continuation byte stands alone.
    static constexpr int AsciiCharLen(unsigned char lead) { return lead < 0x80 ? 1 : 2; }
    static constexpr int UTF8CharLen(unsigned char lead) { return lead < 0xC0 ? 1 : lead < 0xE0 ? 2 : 3; }

    /// Room: 2 * count + 1. Units up to 255 become one byte; those that CP949 lacks are dropped.
    static int UnicodeToAscii(char16_t const* src, int count, char* dst);
    /// Room: count + 1. An unmapped pair becomes 0.
    static int AsciiToUnicode(char const* src, int count, char16_t* dst);

    /// Room: 3 * count + 1.
    static int Usc2toUTF8(char16_t const* src, int count, char* dst);
    static int UnicodeToUTF8(char16_t const* src, int count, char* dst) { return Usc2toUTF8(src, count, dst); }
    /// Room: count + 1. A stray continuation byte starts a two-byte sequence.
    static int UTF8toUcs2(char const* src, int count, char16_t* dst);
    /// Room: count + 1. A stray continuation byte becomes its low seven bits.
    static int UTF8ToUnicode(char const* src, int count, char16_t* dst);

    /// Widens each byte. Decodes nothing and writes no terminator.
    static int UTF8ToWchar(char16_t* dst, char const* src, int count);

    // One character, its UTF-8 bytes packed with the first byte highest. What has no such form leaves the output alone.
    static void UnicodeToUTF8(unsigned codePoint, unsigned& packed);
    static void UTF8ToUnicode(unsigned packed, unsigned& codePoint);
};
