/*
 * Checks the static functions of C2DFont with small fonts built in memory, from the lookup of a
 * glyph to the pixels on a stage. FontPack and Widths make the bytes, the fixture writes them to a
 * temporary folder and loads them, and rectangles, quads or a rendered picture then show the
 * result. Font, textures and glyph coordinate tables are static and outlive a test, so the fixture
 * begins in the state without a font and deletes font and textures at the end. The drawing tests
 * tell by lit and dark pixels where a letter went, since A is the one Latin letter with pixels.
 */
#include <random>
#include <string>

#include "Library/Draw/DrawNode.h"
#include "Library/Draw/Figure.h"
#include "Library/Draw/Texts/2DFont.h"
#include "Library/Draw/Texts/FontCoord.h"
#include "Library/Draw/Texts/TextInfo.h"
#include "Library/Draw/Textures/2DDraw.h"
#include "Library/Draw/Textures/2DTexture.h"
#include "Library/Motion/Touch/PosInfo.h"
#include "Library/View/Records/ResizeInfo.h"
#include "Tests/Support/DamagedText.h"
#include "Tests/Support/FileBytes.h"
#include "Tests/Support/Plane.h"
#include "Tests/Support/ScopedValue.h"
#include "Tests/Support/Soak.h"
#include "Tests/Support/Stage.h"
#include "Tests/Support/TempFolder.h"

namespace {

constexpr int kX = POSINFO_HORIZONTAL, kY = POSINFO_VERTICAL;
constexpr int kCorner = LRTB_LEFT | LRTB_TOP;
constexpr engine::Color kRed{255, 0, 0};
constexpr engine::Color kGreen{0, 255, 0};

/// A square image without pixels but for the cells that are named by column and row.
std::string Sheet(int side, int cell, std::vector<std::pair<int, int>> const& cells) {
    std::string pixels(side * side, '\0');
    for (auto [column, row] : cells) {
        // One row of texels of the cell per turn. With a side of 64 and cells of 4, cell {1, 2}
        // starts at 8 * 64 + 4.
        for (int y = 0; y < cell; ++y) pixels.replace((row * cell + y) * side + column * cell, cell, cell, '\xFF');
    }
    return FileBytes(static_cast<std::uint16_t>(side), static_cast<std::uint16_t>(side)) + pixels;
}

/// Cells of `cell` texels, 16 in a row of the sheets and 8 in one of the pages. Of the letters only A has pixels.
std::string FontPack(int cell) {
    // A's index is 33, counted from the space, so in rows of 16 it lies in column 1 of row 2. The
    // first syllable is cell {0, 0} of the first page.
    return FileBytes(static_cast<std::uint8_t>(cell)) + Sheet(16 * cell, cell, {{1, 2}}) + Sheet(16 * cell, cell, {}) +
           FileBytes(std::uint8_t{2}) + Sheet(8 * cell, cell, {{0, 0}}) + Sheet(8 * cell, cell, {});
}

/// Widths of 3 for all Latin letters, and of 2 for all jamo.
std::string Widths(std::uint8_t tables) {
    // Each table is a 16-bit count and then one byte per glyph, which holds the width less one.
    // The 4 at the end therefore makes the first syllable 5 wide, and the syllables after it have
    // no entry.
    return FileBytes(tables, std::uint16_t{96}) + std::string(96, '\x02') + FileBytes(std::uint16_t{95}) +
           std::string(95, '\x01') + FileBytes(std::uint16_t{1}) + '\x04';
}

class BitmapFont : public testing::Test {
protected:
    // This body runs before the members are destroyed, so the font goes while the static values
    // are still those of the test.
    ~BitmapFont() override {
        C2DFont::Del2DFont();
        C2DDraw::m_c2DTextureMgr.Del2DTextureMgr();
    }
    // False doesn't mean that nothing changed: if just the widths fail, the new glyphs are in use
    // already.
    bool Load(std::string const& pack, std::string const& widths) {
        WriteFile(m_folder.Path("font.img"), pack);
        WriteFile(m_folder.Path("font.lzm"), widths);
        return C2DFont::LoadFont(m_folder.Path("font.img").c_str(), m_folder.Path("font.lzm").c_str());
    }
    // Goes the way of a text: first from bytes to table, page and index, then to the texels. Text
    // without a glyph has page and index -1 and gives an empty rectangle.
    static CFRect RectOf(char const* text) {
        int table = 0, page = 0, index = 0;
        CFRect rect;
        C2DFont::StringUniCodeLineCol(text, table, page, index);
        return C2DFont::GetUTFCoord(table, page, index, rect) ? rect : CFRect();
    }

    ScopedValue<tagResizeInfo> m_fit{gtResizeInfo, tagResizeInfo()};
    // The first font loaded starts at texture 0, so "no font" has to be -1.
    ScopedValue<int> m_pageStart{C2DFont::m_nPageStart, -1};
    ScopedValue<int> m_realSize{C2DFont::m_nRealSize, 0};
    ScopedValue<int> m_currentSize{C2DFont::m_nCurrentSize, 0};
    ScopedValue<int> m_sheetColumns{C2DFont::m_nMinCnt, 0};
    ScopedValue<int> m_pageColumns{C2DFont::m_nMaxCnt, 0};
    ScopedValue<int> m_pageGlyphs{C2DFont::m_nFontCntPage, 0};
    ScopedValue<int> m_coordStart{CFontCoord::m_nTexStart, -1};
    TempFolder m_folder;
};

// Sets the measures of the font by hand, so that the arithmetic is tested without files or
// textures.
TEST_F(BitmapFont, FindsGlyphsInTheirCells) {
    EXPECT_EQ(RectOf("A"), CFRect()) << "no font";
    C2DFont::m_nRealSize = 16;
    C2DFont::m_nMinCnt = 16;
    // The columns and glyphs of a page are still 0 here, and the lookup must refuse instead of
    // dividing by them.
    EXPECT_EQ(RectOf("\xB0\xA1"), CFRect()) << "no syllables";
    C2DFont::m_nMaxCnt = 32;
    C2DFont::m_nFontCntPage = 1024;

    // Latin letters have page 0, jamo page 1, and syllables start at page 2. The last syllable,
    // 11171, is glyph 931 of the eleventh page of 1024, thus page 12. There it is in row 29 and
    // column 3, at y = 464 and x = 48. Jamo and syllables start one texel further right, hence 49.
    struct {
        char const* text;
        int length, table, page, index;
        CFRect rect;
    } const cases[] = {
        {"A", 1, GLYPHTABLE_LATIN, 0, 33, {16, 32, 32, 48}},
        {"\xA4\xA1", 2, GLYPHTABLE_COMPATIBILITYJAMO, 1, 0, {1, 0, 17, 16}},
        {"\xB0\xA1", 2, GLYPHTABLE_SYLLABLES, 2, 0, {1, 0, 17, 16}},
        {"\xC6\x52", 2, GLYPHTABLE_SYLLABLES, 12, 11171, {49, 464, 65, 480}},
        {"\n", 0, 0, -1, -1, {}},
        {"\xCA\xA1", 0, 0, -1, -1, {}},  // a Chinese character
        {"\xB0", 0, 0, -1, -1, {}},      // cut in two
    };
    for (auto const& c : cases) {
        SCOPED_TRACE(&c - cases);
        int table = -1, page = -1, index = -1;
        EXPECT_EQ(C2DFont::StringUniCodeLineCol(c.text, table, page, index), c.length);
        EXPECT_EQ(table, c.table);
        EXPECT_EQ(page, c.page);
        EXPECT_EQ(index, c.index);
        EXPECT_EQ(RectOf(c.text), c.rect);
    }
    // 34 entries end with index 33, which is A. Its 9 means 10 texels, from 16 to 26, while B has
    // no entry and keeps the full cell of 16.
    C2DFont::m_pcEngSize.assign(34, 9);
    EXPECT_EQ(RectOf("A"), CFRect(16, 32, 26, 48));
    EXPECT_EQ(RectOf("B"), CFRect(32, 32, 48, 48)) << "beyond the table";

    C2DFont::Del2DFont();
    // Without the widths A counts 16 again: 16 + 2 + 16 = 34.
    EXPECT_EQ(C2DFont::GetUTFStringSize("AB", {2, 0}, 1, 1, kX), CFPoint(34, 16));
    // The line feed takes neither room nor gap: 2 * 16 + 3 + 2 * 16 = 67.
    EXPECT_EQ(C2DFont::GetUTFStringSize("A\nB", {2, 3}, 1, 2, kY), CFPoint(16, 67));
    // The gaps are one fewer than the glyphs, so an empty text measures minus one gap.
    EXPECT_EQ(C2DFont::GetUTFStringSize("", {2, 0}, 1, 1, kX), CFPoint(-2, 0));
}

TEST_F(BitmapFont, LoadsAFontInPlaceOfAnother) {
    ASSERT_TRUE(Load(FontPack(4), PackedFile(Widths(5))));
    EXPECT_EQ(C2DFont::m_nPageStart, 0);
    EXPECT_EQ(RectOf("A"), CFRect(4, 8, 7, 12));
    EXPECT_EQ(RectOf("\xB0\xA1"), CFRect(1, 0, 6, 4));
    EXPECT_EQ(RectOf("\xB0\xA2"), CFRect(5, 0, 9, 4)) << "beyond the table";

    // One that isn't whole changes nothing.
    std::string const pack = FontPack(4);
    // The widths are whole in each round, so it is the cut pack that makes the load fail. Steps of
    // 97 bytes put cuts into sheets and pages alike.
    for (std::size_t length = 0; length < pack.size(); length += 97) {
        ASSERT_FALSE(Load(pack.substr(0, length), PackedFile(Widths(3)))) << length;
    }
    // A cell size of 0 is refused even if the rest is whole.
    EXPECT_FALSE(Load('\0' + pack.substr(1), PackedFile(Widths(3))));
    EXPECT_FALSE(C2DFont::LoadFont(nullptr, "font.lzm") || C2DFont::LoadFont("font.img", nullptr));
    EXPECT_EQ(C2DFont::m_nPageStart, 0);
    // Two sheets and two pages of the first font. The failed loads must leave no textures behind.
    EXPECT_EQ(C2DDraw::m_c2DTextureMgr.Total2DTextureMgr(), 4);
    EXPECT_EQ(RectOf("\xB0\xA1"), CFRect(1, 0, 6, 4));

    // Pages as wide as a file can make them, but without height.
    std::string const wide = FontPack(1).substr(0, 1 + 2 * (4 + 16 * 16)) + '\x01' + std::string("\xFF\xFF\0\0", 4);
    EXPECT_TRUE(Load(wide, PackedFile(Widths(3))));
    // 65535 glyphs fit in a row, so the last syllable is still in the first one, at 11171 + 1. No
    // rows fit in the page, and the lookup must cope with that.
    EXPECT_EQ(RectOf("\xC6\x52"), CFRect(11172, 0, 11173, 1));

    // Without widths the glyphs are there all the same, and the widths stay as they were.
    std::string widths = Widths(3);
    // The text is cut before it is packed, so the file itself is sound and just its contents end
    // early: before the first table, within it, right behind it and within the second.
    for (std::size_t length : {0, 1, 2, 50, 99, 194}) {
        ASSERT_FALSE(Load(FontPack(8), PackedFile(widths.substr(0, length)))) << length;
    }
    // The first font has 4 textures, the wide one 3, and each of these six loads adds 4. The last
    // one thus starts at 4 + 3 + 5 * 4 = 27.
    EXPECT_EQ(C2DFont::m_nPageStart, 27);
    EXPECT_EQ(C2DFont::m_nMaxCnt, 8);
    EXPECT_EQ(RectOf("A"), CFRect(8, 16, 11, 24));
    WriteFile(m_folder.Path("font.LZM"), PackedFile(widths));
    // The same contents are refused under an extension in capitals.
    EXPECT_FALSE(C2DFont::LoadFont(m_folder.Path("font.img").c_str(), m_folder.Path("font.LZM").c_str()));
}

TEST_F(BitmapFont, DamagedWidthsGiveGlyphsAllTheSame) {
    ASSERT_TRUE(Load(FontPack(4), PackedFile(Widths(3))));
    std::mt19937 random(SoakSeed());
    for (int i = SoakCount(5000); i > 0; --i) {
        // Each load adds textures, which would pile up over thousands of rounds.
        C2DDraw::m_c2DTextureMgr.Del2DTextureMgr();
        // The result doesn't matter, as some damage is noticed and some isn't.
        Load(FontPack(4), PackedFile(DamagedText(Widths(3), random)));
        CFRect const rect = RectOf("A");
        // The place of a glyph comes from the pack, which is whole. Just its width depends on the
        // damaged file, and a byte plus one is 1 to 256.
        EXPECT_EQ(rect.TopLeft(), CFPoint(4, 8));
        EXPECT_TRUE(rect.Width() >= 1 && rect.Width() <= 256) << rect;
    }
}

TEST_F(BitmapFont, LaysTextsOut) {
    CVDrawImageVecTexInfo quads;
    EXPECT_EQ(C2DFont::SetUTFString(&quads, "A", {10, 10}, {}, 1, 1, kCorner, kX, 0), CFPoint());
    EXPECT_EQ(quads.TotalVector(), 1) << "an empty quad, without a font";
    quads.DelVector();

    ASSERT_TRUE(Load(FontPack(4), PackedFile(Widths(1))));
    // Both letters are 3 * 2 wide with a gap of 2 between them, 14 in all, so B starts at 10 + 6 +
    // 2 = 18. The line feed leaves no quad.
    EXPECT_EQ(C2DFont::SetUTFString(&quads, "A\nB", {10, 10}, {2, 0}, 2, 2, kCorner, kX, 0), CFPoint(14, 0));
    ASSERT_EQ(quads.TotalVector(), 2);
    EXPECT_EQ(quads[1].GetDstArea(), CFRect(18, 10, 24, 18));
    EXPECT_EQ(quads[1].m_rcSrc, CFRect(8, 8, 11, 12));
    EXPECT_EQ(quads[1].m_ptTexSize, CFPoint(64, 64));

    CPVDrawImageVecTexInfo timed;
    // Two letters of 3 fit into a width of 7, the third doesn't. Two lines share the height of 40,
    // and a letter's top edge lies on the middle of its line, here 20 + 10 = 30.
    C2DFont::SetUTFString(&timed, "AAA", CFRect(0, 0, 7, 40), {}, 1, 1, kCorner, kX, 0);
    EXPECT_EQ(timed[2].second.GetDstArea(), CFRect(0, 30, 3, 34)) << "in the second line";
}

TEST_F(BitmapFont, DrawsBothFonts) {
    EXPECT_FALSE(C2DFont::DrawText("A", {}, {}, 1, 1, 0)) << "no font";
    ASSERT_TRUE(Load(FontPack(4), PackedFile(Widths(1))));

    // The stage keeps one node that calls whatever is in here at the moment, so a new drawing
    // needs no new stage.
    std::function<void()> draw = [] {};
    Stage stage(200, 100);
    stage.Show(engine::make<CDrawNode>([&] { draw(); }));
    // Texts count y from the top, the stage from the bottom. The half hits the middle of a pixel.
    auto const pixelAt = [&](int x, int y) { return stage.Pixel({x + 0.5f, 100 - y - 0.5f}); };
    // Enlarged letters fade toward their edges, but end there.
    auto const isLit = [&](int x, int y) { return pixelAt(x, y).r > 127; };

    // The space between the two takes 3 texels and a gap on either side, the texels twice as large.
    draw = [] { Figure::Text("A A", {20, 10}, {2, 0}, 2, 2, 0xFFFF0000); };
    // The first A covers 20 to 26, the space 28 to 34 and the second A 36 to 42. Downwards they go
    // from 10 to 18.
    for (int x : {20, 25, 36, 41}) EXPECT_TRUE(isLit(x, 10) && isLit(x, 17)) << x;
    for (int x : {19, 26, 35, 42}) EXPECT_EQ(pixelAt(x, 13), engine::Color()) << x;
    EXPECT_EQ(pixelAt(22, 13), kRed);
    EXPECT_EQ(pixelAt(22, 18), engine::Color());
    draw = [] { Figure::Text("A", {20, 10}, {}, 1, 1, 0); };
    EXPECT_EQ(pixelAt(20, 10), kRed) << "without a colour it keeps the last";

    // A fit that doubles all. The text's own position is already fitted, which must not happen twice.
    gtResizeInfo.SetReSizeInfo(100, 50, 200, 100, LRTB_CENTER);
    tagTextInfo text;
    text.m_strText = "A";
    text.SetMove(CFPoint(20, 10), true, nullptr, false);
    draw = [&] { C2DFont::DrawTextT(&text); };
    EXPECT_EQ(pixelAt(42, 23), engine::kWhite);
    // The fitted letter covers 40 to 46 and 20 to 28. Fitted twice it would start at (80, 40).
    EXPECT_TRUE(isLit(40, 20) && isLit(45, 27));
    EXPECT_FALSE(isLit(39, 23) || isLit(46, 23) || isLit(42, 19) || isLit(42, 28));
    // What sticks out on the left is cut, not squeezed.
    draw = [&] { C2DFont::DrawText("A", {-2, 10}, {}, 2, 2, 0); };
    // The letter goes from -2 to 4, which the fit makes -4 to 8, and what is left of it is 0 to 8.
    EXPECT_TRUE(isLit(0, 23) && isLit(7, 23));
    EXPECT_FALSE(isLit(8, 23));
    EXPECT_FALSE(C2DFont::DrawTextT(nullptr));

    // The glyph coordinate font goes first as soon as it is used.
    gtResizeInfo.Clear();
    ScopedValue<tagCoord_UniEng> const latin{CFontCoord::m_tCoord_UniEng, {}};
    // These texels lie within the lit cell of the bitmap A, so this B can be seen on the same
    // sheet.
    CFontCoord::m_tCoord_UniEng.m_pixels['B'] = {4, 8, 8, 10};
    CFontCoord::m_tCoord_UniEng.m_pages = {0, 0, 64, 64};
    CFontCoord::SetTexStart(C2DFont::m_nPageStart);
    draw = [] { C2DFont::DrawText("BAB", {20, 10}, {1, 0}, 1, 3, 0xFF00FF00); };
    // A has no coordinates in this font and takes no room, but both gaps count: B covers 20 to 24
    // and then 26 to 30. Its height is 2 * 3, down to 16.
    for (int x : {20, 23, 26, 29}) EXPECT_EQ(pixelAt(x, 12), kGreen) << x;
    for (int x : {19, 24, 25, 30}) EXPECT_EQ(pixelAt(x, 12), engine::Color()) << x;
    EXPECT_EQ(pixelAt(21, 16), engine::Color());

    // A glyph without extent draws nothing, on a page whose first texel isn't empty either.
    CFontCoord::SetTexStart(C2DFont::m_nPageStart + 2);
    CFontCoord::m_tCoord_UniEng.m_pages = {0, 0, 32, 32};
    draw = [] { C2DFont::DrawText("BA", {20, 10}, {}, 1, 1, 0); };
    EXPECT_EQ(pixelAt(21, 11), engine::Color());
}

TEST_F(BitmapFont, StripsAreDrawnWhereTheyLie) {
    ASSERT_TRUE(Load(FontPack(4), PackedFile(Widths(1))));
    // Odd digits and the separator have pixels, even digits don't.
    CVImageInfo digits;
    // Texture 0 is the Latin sheet of the font just loaded, with sides of 64.
    for (int i = 0; i < 10; ++i) digits.AddImageInfo(0, i % 2 ? CFRect(4, 8, 8, 12) : CFRect(0, 0, 4, 4), 64, 64);
    digits.AddImageInfo(0, CFRect(4, 8, 5, 12), 64, 64);

    // The layout is the same in both rounds. The fit enlarges just what is drawn, so the points
    // looked at grow by the same factor.
    for (float scale : {1.0f, 2.0f}) {
        SCOPED_TRACE(scale);
        gtResizeInfo.Clear();
        if (scale != 1) gtResizeInfo.SetReSizeInfo(100, 50, 200, 100, LRTB_CENTER);
        CVDrawImageVecTexInfo quads;
        C2DFont::SetUTFString(&quads, "AA", {10, 10}, {2, 0}, 1, 1, kCorner, kX, 0);
        C2DFont::SetUTFString(&quads, "AAA", CFRect(30, 0, 37, 40), {}, 1, 1, kCorner, kX, 0);
        // The digits are 4 wide and the separator 1: 1 starts at 50, the separator at 54, 2 at 55,
        // 3 at 59 and 4 at 63.
        quads.SetValue(&digits, 1234, 3, 0, false, {50, 20}, {}, 1, 1, kCorner, kX, 0);

        Stage stage(200, 100);
        stage.Show(engine::make<CDrawNode>([&] { C2DDraw::DrawImageV(&quads); }));
        auto const picture = stage.Picture();
        auto const isLit = [&](float x, float y) { return picture.at({x * scale, 100 - y * scale}).r > 127; };
        for (CFPoint at :
             {CFPoint(11.5, 12), {16.5, 12}, {31.5, 12}, {34.5, 12}, {31.5, 32}, {52, 22}, {54.5, 22}, {61, 22}}) {
            EXPECT_TRUE(isLit(at.x, at.y)) << at;
        }
        for (CFPoint at : {CFPoint(14, 12), {37, 12}, {34.5, 32}, {57, 22}, {65, 22}, {11.5, 15}}) {
            EXPECT_FALSE(isLit(at.x, at.y)) << at;
        }
    }
}

}  // namespace
