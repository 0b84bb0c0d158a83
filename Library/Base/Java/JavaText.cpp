/*
 * Re-encodes text for Java by decoding it one character at a time and writing it out as UTF-16
 * units, each in its own UTF-8 form. If any character fails to decode, the partial result is
 * dropped and the whole text is converted from CP949 and decoded again. So a text is never read
 * half in one encoding and half in the other.
 */
#include "Library/Base/Java/JavaText.h"

#include <bit>
#include <optional>
#include <string_view>

#include "Library/Base/Texts/UnicodeTo.h"

namespace {

constexpr char32_t kFirstSupplementary = 0x10000;
constexpr char32_t kLastCharacter = 0x10FFFF;
constexpr char32_t kHighSurrogates = 0xD800;
constexpr char32_t kLowSurrogates = 0xDC00;
constexpr char kTwoByteZero[] = "\xC0\x80";

/// Takes one character off the text; none when that is neither UTF-8 nor modified UTF-8.
std::optional<char32_t> TakeCharacter(std::string_view& text) {
    auto const lead = static_cast<unsigned char>(text[0]);
    // The leading one bits give the length: none for ASCII, two to four for a longer character,
    // and a single one marks a continuation byte, which can't begin a character.
    std::size_t const length = std::countl_one(lead);
    if (length == 0) {
        text.remove_prefix(1);
        return lead;
    }
    if (length == 1 || length > 4 || length > text.size()) return {};

    // Keeps the payload bits of the lead byte. E2 82 AC goes from 2 to 0x82 to 0x20AC.
    char32_t code = lead & (0x7F >> length);
    for (char const next : text.substr(1, length - 1)) {
        if ((next & 0xC0) != 0x80) return {};
        code = code << 6 | (next & 0x3F);
    }
    // Only the zero may take more bytes than it needs.
    constexpr char32_t smallest[] = {0, 0, 0x80, 0x800, kFirstSupplementary};
    bool const isZero = length == 2 && code == 0;
    // Surrogates encoded in three bytes pass, which is what lets modified UTF-8 through unchanged.
    if ((code < smallest[length] && !isZero) || code > kLastCharacter) return {};

    text.remove_prefix(length);
    return code;
}

void AppendUnit(std::string& text, char32_t unit) {
    // A real zero byte would end the text early for a reader of C strings.
    if (unit == 0) {
        text += kTwoByteZero;
        return;
    }
    auto const narrow = static_cast<char16_t>(unit);
    char bytes[4];
    text.append(bytes, UnicodeTo::UnicodeToUTF8(&narrow, 1, bytes));
}

std::optional<std::string> FromUTF8(std::string_view text) {
    std::string result;
    while (!text.empty()) {
        auto const code = TakeCharacter(text);
        if (!code) return {};
        if (*code < kFirstSupplementary) {
            AppendUnit(result, *code);
        } else {
            // U+1F600 becomes D83D and DE00. The low half needs no subtraction, as 0x10000 has no
            // bits within 0x3FF.
            AppendUnit(result, kHighSurrogates + ((*code - kFirstSupplementary) >> 10));
            AppendUnit(result, kLowSurrogates + (*code & 0x3FF));
        }
    }
    return result;
}

}  // namespace

std::string ToJavaText(std::string const& text) {
    if (auto const result = FromUTF8(text)) return *result;
    // A text that fails here too comes out empty.
    return FromUTF8(UnicodeTo::AsciiToUTF8(text)).value_or("");
}
