/*
 * Checks the static tables of CFontCoord: finding a character's entry, measuring texts, and saving
 * and loading the tables. The fixture fills in two Latin letters and the page layout of the
 * syllables by hand, and it clears the tables afterwards because they outlive a test. Entries
 * exist twice, in pixels and as parts of the page, and the measuring functions differ in which of
 * them they answer with. The file tests rely on fixed byte positions, so a change to the layout of
 * a table moves their offsets.
 */
#include "Library/Draw/Texts/FontCoord.h"

#include <random>
#include <string>

#include "Library/Motion/Touch/PosInfo.h"
#include "Tests/Support/DamagedText.h"
#include "Tests/Support/FullDisk.h"
#include "Tests/Support/Plane.h"
#include "Tests/Support/ScopedValue.h"
#include "Tests/Support/Soak.h"
#include "Tests/Support/TempFolder.h"

namespace {

constexpr int kX = POSINFO_HORIZONTAL, kY = POSINFO_VERTICAL;

/// "A" is 10.6 x 20 and "B" 12 x 18 pixels large, on a page of 100 x 200.
class FontCoord : public testing::Test {
protected:
    FontCoord() {
        auto& latin = CFontCoord::m_tCoord_UniEng;
        latin.m_pixels['A'] = {0, 0, 10.6f, 20};
        latin.m_pixels['B'] = {20, 10, 32, 28};
        // The pixels divided by the page: 10.6 / 100 and 20 / 200.
        latin.m_coords['A'] = {0, 0, 0.106f, 0.1f};
        latin.m_coords['B'] = {0.2f, 0.05f, 0.32f, 0.14f};
        latin.m_pages = {1, 0, 100, 200};
        // Syllables begin on page 3 with 10 x 10 on each page. Pages are 256 high, but the last
        // one just 64.
        CFontCoord::m_tCoord_UniHan.m_pages = {3, 10, 10, 3, 512, 256, 64};
    }
    ~FontCoord() override {
        CFontCoord::m_tCoord_UniEng.Clear();
        CFontCoord::m_tCoord_UniJamo.Clear();
        CFontCoord::m_tCoord_UniCompJamo.Clear();
        CFontCoord::m_tCoord_UniHan.Clear();
    }

    ScopedValue<int> m_fontSize{CFontCoord::m_nFontSize, 12};
    TempFolder m_folder;
};

TEST_F(FontCoord, FindsCharacters) {
    // The index of a Latin letter is its code, here without taking off the space. Syllables count
    // from U+AC00, so the last is 11171 and lies on page 3 + 111 = 114.
    struct {
        char const* text;
        int length, table, page, index;
    } const cases[] = {
        {"A", 1, GLYPHTABLE_LATIN, 1, 0x41},
        {"\xA4\xA1", 2, GLYPHTABLE_COMPATIBILITYJAMO, 0, 1},  // U+3131
        {"\xB0\xA1", 2, GLYPHTABLE_SYLLABLES, 3, 0},          // U+AC00
        {"\xC6\x52", 2, GLYPHTABLE_SYLLABLES, 114, 11171},    // U+D7A3
        {"\xCA\xA1", 0, 0, -1, -1},                           // a Chinese character
        {"\xB0", 1, GLYPHTABLE_LATIN, 1, 0},                  // cut in two: it must not read on
    };
    for (auto const& c : cases) {
        SCOPED_TRACE(&c - cases);
        int table = -1, page = -1, index = -1;
        EXPECT_EQ(CFontCoord::StringUniCodeLineCol(c.text, table, page, index), c.length);
        EXPECT_EQ(table, c.table);
        EXPECT_EQ(page, c.page);
        EXPECT_EQ(index, c.index);
    }
}

TEST_F(FontCoord, SyllablesFillPagesOneAfterAnother) {
    auto& pages = CFontCoord::m_tCoord_UniHan.m_pages;
    EXPECT_EQ(pages.PageOf(99), 3);
    EXPECT_EQ(pages.PageOf(100), 4);
    EXPECT_EQ(pages.PageOf(250), 5);
    float width = 0, height = 0;
    float* edges = nullptr;
    EXPECT_TRUE(CFontCoord::GetUTFCoord(GLYPHTABLE_SYLLABLES, 199, width, height, &edges));
    EXPECT_EQ(height, 256);
    EXPECT_TRUE(CFontCoord::GetUTFCoordNoDiv(GLYPHTABLE_SYLLABLES, 250, width, height, &edges));
    EXPECT_EQ(height, 64);
    // The edges point into the table itself and aren't a copy.
    EXPECT_EQ(edges, CFontCoord::m_tCoord_UniHan.m_pixels[250].data());
    EXPECT_FALSE(CFontCoord::GetUTFCoord(GLYPHTABLE_SYLLABLES, 11172, width, height, &edges));
    EXPECT_FALSE(CFontCoord::GetUTFCoord(GLYPHTABLE_LATIN, -1, width, height, &edges));
    EXPECT_FALSE(CFontCoord::GetUTFCoord(3, 0, width, height, &edges));

    // None of these can be divided by carelessly: the first product is 0, the second is 2^32,
    // which is 0 again in 32 bits, and the third is negative. PageOf falls back on the first page.
    for (auto [columns, rows] : {std::pair(0, 10), {1 << 16, 1 << 16}, {-1, 1}}) {  // as a damaged file has them
        pages.m_nColumns = columns;
        pages.m_nRows = rows;
        EXPECT_EQ(pages.PageOf(11171), 3);
        // True for the second pair alone: a page with that many places has the glyph, one with
        // none or fewer doesn't.
        EXPECT_EQ(CFontCoord::GetUTFCoord(GLYPHTABLE_SYLLABLES, 0, width, height, &edges), rows > 10);
    }
}

TEST_F(FontCoord, Measures) {
    CFPoint const gap(2, 5);
    // With both directions the text is measured like a horizontal line: 12 + 2 + 12 wide and as
    // high as its highest letter.
    EXPECT_EQ(CFontCoord::GetUTFStringSizeNoDiv("BB", gap, 1, 1, kX | kY), CFPoint(26, 18));
    EXPECT_EQ(CFontCoord::GetUTFStringSizeNoDiv("AB", gap, 2, 1, kY), CFPoint(24, 43));
    // With neither direction both axes add up: 24 + 2 + 24 = 50 and 36 + 5 + 36 = 77.
    EXPECT_EQ(CFontCoord::GetUTFStringSizeNoDiv("BB", gap, 2, 2, 0), CFPoint(50, 77));
    EXPECT_EQ(CFontCoord::GetUTFStringSizeNoDiv("", gap, 1, 1, 0), CFPoint(-2, -5));
    EXPECT_EQ(CFontCoord::GetUTFStringSizeNoDiv("", gap, 1, 1, kX), CFPoint(-2, 0));
    EXPECT_EQ(CFontCoord::GetUTFStringSizeNoDiv(nullptr, gap, 1, 1, kY), CFPoint(0, -5));
    // Without NoDiv the size is in parts of the page, 12 / 100 and 18 / 200.
    EXPECT_TRUE(PointNear(CFontCoord::GetUTFStringSize("B", {}, 1, 1, kX), {0.12f, 0.09f}));

    // This form cuts each letter to whole pixels, 10 + 10. The one with a number of characters
    // before the scale keeps the fractions, 21.2. Both give pixels even without NoDiv.
    EXPECT_EQ(CFontCoord::GetUTFStringWidthNoDiv("AA", 1), 20);
    EXPECT_EQ(CFontCoord::GetUTFStringWidth("AA", 1), 20);
    EXPECT_FLOAT_EQ(CFontCoord::GetUTFStringWidthNoDiv("AA", 9, 1), 21.2f);
    EXPECT_FLOAT_EQ(CFontCoord::GetUTFStringWidth("AB", 1, 1), 10.6f);
    EXPECT_EQ(CFontCoord::GetUTFStringWidth("AB", 0, 1), 0);
    // What has no glyph is passed over, a byte at a time; the second byte of this one is an A.
    EXPECT_FLOAT_EQ(CFontCoord::GetUTFStringWidthNoDiv("\xFD\x41", 9, 1), 10.6f);

    // The 1 picks the second letter, B, and the 2 is the scale.
    EXPECT_FLOAT_EQ(CFontCoord::GetUTFCharWidth("AB", 1, 2), 24);
    EXPECT_FLOAT_EQ(CFontCoord::GetUTFCharHeight("AB", 2), 40);
    EXPECT_FLOAT_EQ(CFontCoord::GetUTFCharHeightNoDiv("AB", 1, 2), 36);
    EXPECT_EQ(CFontCoord::GetUTFCharWidthNoDiv(nullptr, 1), 0);
}

TEST_F(FontCoord, KeepsFilesAndWhatACutLeaves) {
    // Too large for the 16 bits that the file has for it: 70000 - 65536 = 4464, or 0x1170.
    CFontCoord::m_nFontSize = 70000;
    std::string const path = m_folder.Path("font");
    ASSERT_TRUE(CFontCoord::SaveFont_UniPos(path.c_str()));
    std::string const bytes = ReadFile(path);
    ASSERT_EQ(bytes.size(), 372948u);
    // The header has a bit for each of the four tables, the font size and, in 32 bits, the size of
    // the file: 0x5B0D4 is 372948.
    EXPECT_EQ(bytes.substr(0, 8), std::string("\x0F\0\x70\x11\xD4\xB0\x05\0", 8));

    CFontCoord::m_tCoord_UniHan.Clear();
    ASSERT_TRUE(CFontCoord::LoadFont_UniPos(path.c_str()));
    EXPECT_EQ(CFontCoord::m_nFontSize, 4464);
    EXPECT_EQ(CFontCoord::m_tCoord_UniHan.m_pages.m_fLastHeight, 64);

    // Cut within the jamo.
    CFontCoord::m_tCoord_UniEng.Clear();
    CFontCoord::m_tCoord_UniJamo.m_coords.fill({1, 1, 1, 1});
    // The jamo start at byte 4120, so one rectangle of 16 bytes and one byte of the next are left.
    std::string marked = bytes.substr(0, 4120 + 17);
    marked[4120] = 5;
    WriteFile(path, marked);
    EXPECT_FALSE(CFontCoord::LoadFont_UniPos(path.c_str()));
    EXPECT_EQ(CFontCoord::m_tCoord_UniEng.m_pages.m_fWidth, 100);
    EXPECT_NE(CFontCoord::m_tCoord_UniJamo.m_coords[0][0], 0);
    // What the cut took away becomes 0 and doesn't keep the 1 from before.
    EXPECT_EQ(CFontCoord::m_tCoord_UniJamo.m_coords[2][0], 0);

    // A file with the syllables alone.
    std::string const one = std::string("\x08\0\x07\0\0\0\0\0", 8) + bytes.substr(15416);
    CFontCoord::m_tCoord_UniHan.Clear();
    EXPECT_TRUE(CFontCoord::LoadFont_UniPos_Mem(one.data()));
    EXPECT_EQ(CFontCoord::m_nFontSize, 7);
    EXPECT_EQ(CFontCoord::m_tCoord_UniHan.m_pages.m_nFirstPage, 3);
    EXPECT_EQ(CFontCoord::m_tCoord_UniEng.m_pages.m_fWidth, 100) << "the others stay";

    EXPECT_FALSE(CFontCoord::LoadFont_UniPos(m_folder.Path("none").c_str()));
    EXPECT_FALSE(CFontCoord::LoadFont_UniPos_Mem(nullptr) || CFontCoord::SaveFont_UniPos_Mem(nullptr));
}

TEST_F(FontCoord, AFullDiskLeavesTheOldFile) {
    std::string const path = m_folder.Path("font");
    WriteFile(path, "old");
    bool saved = true;
    {
        // Room for far less than the 372948 bytes. The block ends before the old file is read
        // back.
        FullDisk const full(1000);
        saved = CFontCoord::SaveFont_UniPos(path.c_str());
    }
    EXPECT_FALSE(saved);
    EXPECT_EQ(ReadFile(path), "old");
}

TEST_F(FontCoord, DamagedFilesGiveSizesAllTheSame) {
    std::string const path = m_folder.Path("font");
    ASSERT_TRUE(CFontCoord::SaveFont_UniPos(path.c_str()));
    std::string const bytes = ReadFile(path);
    std::mt19937 random(SoakSeed());
    for (int i = 0; i < SoakCount(1000); ++i) {
        // The syllables' pages, at the end, and the Latin letters are what most accidents would miss.
        std::string damaged = DamagedText(bytes, random);
        // The Latin pages start at 4104, and the syllables' pages are the last 28 bytes.
        for (std::size_t at : {std::size_t{4104}, bytes.size() - 28}) {
            // The damage may have shortened the text, so the place might be gone.
            if (at + 28 <= damaged.size()) damaged[at + random() % 28] = static_cast<char>(random());
        }
        WriteFile(path, damaged);
        CFontCoord::LoadFont_UniPos(path.c_str());
        // Written in two pieces because B is a hex digit and would otherwise be read as part of
        // \x52.
        char const* const text =
            "A\xB0\xA1\xC6\x52"
            "B";
        // So large a scale takes widths beyond the range of an int. It is enough here that the
        // calls return.
        CFontCoord::GetUTFStringWidth(text, 1e30f);
        CFontCoord::GetUTFStringSize(text, {}, 1, 1, 0);
        EXPECT_EQ(CFontCoord::GetUTFStringWidth("", 1), 0);
    }
}

}  // namespace
