/*
 * Checks the conversions between code page 949, UTF-16 units and UTF-8, for whole texts, single
 * characters and damaged input. Decoded and Encoded wrap the raw buffer functions and give them
 * exactly the room a result may need, while the std::string overloads are compared directly. The
 * table test covers the mapped pairs, and the random test at the end runs the converters against
 * each other.
 */
#include "Library/Base/Texts/UnicodeTo.h"

#include <gtest/gtest.h>

#include <vector>

#include "Library/Base/Texts/CodeTable949.h"
#include "Tests/Support/DamagedText.h"
#include "Tests/Support/Soak.h"

namespace {

// These use buffers of exactly the promised size, so that the sanitizer sees any step outside.

std::u16string Decoded(int (*decode)(char const*, int, char16_t*), std::string const& text) {
    // The source has no terminating zero, so a decoder that ignores the length reads outside the
    // array.
    std::vector<char> const src(text.begin(), text.end());
    // One unit per byte plus the zero is the most a decoder may write. The '?' filling makes a
    // missing zero show up.
    std::vector<char16_t> dst(text.size() + 1, u'?');
    int const count = decode(src.data(), src.size(), dst.data());
    EXPECT_EQ(dst.at(count), 0);
    return {dst.data(), dst.data() + count};
}

std::string Encoded(int (*encode)(char16_t const*, int, char*), std::u16string const& text, int bytesPerUnit) {
    // bytesPerUnit is the largest number of bytes a unit can become: 2 in code page 949, 3 in
    // UTF-8.
    std::vector<char> dst(bytesPerUnit * text.size() + 1, '?');
    int const count = encode(text.data(), text.size(), dst.data());
    EXPECT_EQ(dst.at(count), 0);
    return {dst.data(), dst.data() + count};
}

}  // namespace

TEST(UnicodeTo, EveryMappedPairSurvivesTheWayThroughUTF8) {
    int mapped = 0;
    std::string text;
    for (int row = 0; row < kLeadCount949; ++row) {
        for (int trail = 0; trail < kTrailCount949; ++trail) {
            char16_t const unit = CodeTable949[row][trail];
            mapped += unit != 0;
            // The column is the trail byte itself, while rows start at kFirstLead949. Units up to
            // 0xFF are left out because they come back as one byte, as é does below, and not as
            // their pair.
            if (unit > 0xFF) text += {char(kFirstLead949 + row), char(trail)};
        }
    }
    EXPECT_EQ(mapped, 17046);
    EXPECT_TRUE(UnicodeTo::UTF8ToAscii(UnicodeTo::AsciiToUTF8(text)) == text);
}

TEST(UnicodeTo, ConvertsWholeTexts) {
    EXPECT_EQ(UnicodeTo::AsciiToUTF8("a\xB0\xA1\x81\x41z"), "a가갂z");
    EXPECT_EQ(UnicodeTo::UTF8ToAscii("a가€é"), "a\xB0\xA1\xE9");
    // A pair that is cut off or has no mapping ends the text, so the "z" behind it is lost too. In
    // the other direction an unmapped character such as € is skipped and the rest goes on.
    for (char const* broken : {"a\xB0", "a\x80\x41z", "a\xFE\xA1z", "a\xFF\xFFz", "a\xA2\xE6z"}) {
        EXPECT_EQ(UnicodeTo::AsciiToUTF8(broken), "a");
    }
    char untouched = '?';
    // An empty text does not even write a terminating zero.
    EXPECT_FALSE(UnicodeTo::AsciiToUTF8("", &untouched));
    EXPECT_FALSE(UnicodeTo::UTF8ToAscii("", &untouched));
    EXPECT_EQ(untouched, '?');
}

TEST(UnicodeTo, TheTwoUTF8DecodersDifferInStrayBytes) {
    // UTF8toUcs2 takes the stray byte as the start of a two-byte sequence, and 0x41 & 0x3F leaves
    // 1. UTF8ToUnicode consumes it alone, 0x81 & 0x7F, and keeps the 0x41.
    EXPECT_EQ(Decoded(UnicodeTo::UTF8toUcs2, "\x80\x41"), u"\x01");
    EXPECT_EQ(Decoded(UnicodeTo::UTF8ToUnicode, "\x81\x41"), u"\x01\x41");
    EXPECT_EQ(Decoded(UnicodeTo::UTF8toUcs2, "А\xEA\xB0"), u"А");

    char16_t wide[] = u"??";
    // A sequence cut short is copied as a plain unit, and no zero is written after it.
    EXPECT_EQ(UnicodeTo::UTF8ToWchar(wide, "\xEA", 1), 1);
    EXPECT_EQ(std::u16string(wide), u"\xEA?");
}

TEST(UnicodeTo, PacksSingleCharacters) {
    // The UTF-8 bytes are packed into one number with the first byte highest, so C2 80 is 0xC280.
    std::pair<unsigned, unsigned> const cases[] = {
        {0x7F, 0x7F},       {0x80, 0xC280},        {0x7FF, 0xDFBF},        {0x800, 0xE0A080},
        {0xFFFF, 0xEFBFBF}, {0x10000, 0xF0908080}, {0x10FFFF, 0xF48FBFBF},
    };
    unsigned out = 0;
    for (auto [codePoint, packed] : cases) {
        UnicodeTo::UnicodeToUTF8(codePoint, out);
        EXPECT_EQ(out, packed);
        UnicodeTo::UTF8ToUnicode(packed, out);
        EXPECT_EQ(out, codePoint);
    }
    // 0x200000 needs more than the 21 bits of a four-byte sequence, and 0x80 is a lone
    // continuation byte. Both calls leave out at its last value.
    UnicodeTo::UnicodeToUTF8(0x200000, out);
    UnicodeTo::UTF8ToUnicode(0x80, out);
    EXPECT_EQ(out, 0x10FFFFu);
}

TEST(UnicodeTo, DamagedTextsStayWithinThePromisedRoom) {
    std::mt19937 random(SoakSeed());
    for (int round = SoakCount(10000); round > 0; --round) {
        std::string const text =
            DamagedText(round % 2 ? "1월 А 가나다 😀" : "1\xBF\xF9 \xB0\xA1\x81\x41\xFD\xFE", random);
        for (auto decode : {UnicodeTo::AsciiToUnicode, UnicodeTo::UTF8toUcs2, UnicodeTo::UTF8ToUnicode}) {
            std::u16string const units = Decoded(decode, text);
            Encoded(UnicodeTo::UnicodeToAscii, units, 2);
            // Any units a decoder yields, even from damaged text, must survive the way through
            // UTF-8 unchanged.
            ASSERT_EQ(Decoded(UnicodeTo::UTF8toUcs2, Encoded(UnicodeTo::Usc2toUTF8, units, 3)), units);
        }
        // Two bytes of code page 949 become at most three of UTF-8, and the opposite way does not
        // grow.
        std::vector<char> utf8(3 * text.size() / 2 + 1), korean(text.size() + 1);
        UnicodeTo::AsciiToUTF8(text.c_str(), utf8.data());
        UnicodeTo::UTF8ToAscii(text.c_str(), korean.data());
        ASSERT_EQ(UnicodeTo::AsciiToUTF8(text), utf8.data());
        ASSERT_EQ(UnicodeTo::UTF8ToAscii(text), korean.data());
    }
}
