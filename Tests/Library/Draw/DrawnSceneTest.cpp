/*
 * Draws quads, texts and figures into a window and reads single points of the resulting picture
 * back. The tests fill a list of quads or name a figure call, hand a callback to the fixture's
 * Draw, which shows it on a stage as a node, and check colours with At. Points count from the
 * top-left corner; where a test sets a fit, gtResizeInfo maps them from design units to the
 * window. Window size, fit and current texture manager are shared state and must be set before the
 * drawing runs. A manager given to C2DDraw is put back with ReSet2DTextureMgr.
 */
#include <gtest/gtest.h>

#include "Library/Base/Lists/Vector.h"
#include "Library/Draw/2DObject.h"
#include "Library/Draw/DrawNode.h"
#include "Library/Draw/Figure.h"
#include "Library/Draw/Quads/DrawImageVecTexInfo.h"
#include "Library/Draw/Texts/EdgeAlignVector.h"
#include "Library/Draw/Texts/FontCoord.h"
#include "Library/Draw/Textures/2DDraw.h"
#include "Library/Draw/Textures/2DTexture.h"
#include "Library/Motion/Touch/PosInfo.h"
#include "Library/View/Records/ResizeInfo.h"
#include "Tests/Support/FileBytes.h"
#include "Tests/Support/ScopedValue.h"
#include "Tests/Support/Stage.h"
#include "Tests/Support/TempFolder.h"

namespace {

using engine::Color;

constexpr Color kRed{255, 0, 0}, kGreen{0, 255, 0}, kBlue{0, 0, 255};
// Black doubles as "nothing drawn here", so no test can tell a black quad from the empty
// background.
constexpr Color kWhite = engine::kWhite, kNone = engine::kBlack;
constexpr float kQuarterTurn = 1.5707964f;

/// A pack with one picture of 16 x 16 texels: red and green above blue and white.
std::string FourColours() {
    std::string pack =
        FileBytes(std::uint8_t{14}, std::uint16_t{1}, std::uint8_t{4}, std::uint16_t{16}, std::uint16_t{16});
    // Texels keep red in the lowest byte and alpha in the highest: 0xFF0000FF is opaque red. The
    // colours given to quads and figures have red and blue the other way round, as in 0x80FF0000
    // for half-transparent red.
    constexpr std::uint32_t kPixels[2][2] = {{0xFF0000FF, 0xFF00FF00}, {0xFFFF0000, 0xFFFFFFFF}};
    // 128 texels are the upper eight rows, and i % 16 / 8 tells the left half from the right.
    // Texel 136, in row 8 and column 8, takes kPixels[1][1], which is white.
    for (int i = 0; i < 16 * 16; ++i) pack += FileBytes(kPixels[i / 128][i % 16 / 8]);
    return pack;
}

class DrawnScene : public testing::Test {
protected:
    /// What `draw` leaves in the window. Its points count from the top-left corner.
    engine::window::Picture Draw(std::function<void()> draw) {
        // A stage is built only when there is none yet or m_window no longer matches the real
        // window. A test can therefore change m_window between two calls and get a window of the
        // new size.
        if (!m_stage || engine::windowSize() != m_window) m_stage.emplace(m_window.width, m_window.height);
        m_stage->Show(engine::make<CDrawNode>(std::move(draw)));
        return m_stage->Picture();
    }
    Color At(engine::window::Picture const& picture, CFPoint point) {
        // The picture counts its rows from the bottom, so y is turned over here: in a window 160
        // high, a point 5 below the top is read at 155.
        return picture.at({point.x, m_window.height - point.y});
    }

    engine::Size m_window{240, 160};
    std::optional<Stage> m_stage;
    // Replaces the global fit with a default one for each test, because the quads test sets a fit
    // of its own.
    ScopedValue<tagResizeInfo> m_fit{gtResizeInfo, tagResizeInfo()};
};

// Draws ten changed quads in a plain and in a fitted window and compares the middles of their
// quarters. The plain and the packed file hold the same picture, so both ways of loading have to
// give the same colours.
TEST_F(DrawnScene, QuadsAreFlippedTurnedScaledAndCut) {
    TempFolder const folder;
    WriteFile(folder.Path("plain.img"), FourColours());
    WriteFile(folder.Path("packed.lzm"), PackedFile(FourColours()));
    C2DTextureMgr textures;
    // The numbers 0 and 1 returned here are the texture numbers that i % 2 picks below, so the
    // order of the two loads matters.
    ASSERT_EQ(textures.LoadTextureMgr(folder.Path("plain.img").c_str(), false), 0);
    ASSERT_EQ(textures.LoadTextureMgr(folder.Path("packed.lzm").c_str(), false), 1);

    using Quad = tagDrawImageVecTexInfo;
    // Each has a square of 32 units. What changes it comes after it was placed.
    struct {
        Color colors[4];  // In the middles of its quarters, from the top left on, row by row.
        // Flips go in when the quad is added, thus before `change` runs; the clip case with
        // VIEWFLIP_X relies on that.
        int flips;
        // Gets the quad and the area it was placed in. The quarter turn goes clockwise: blue moves
        // from the lower left to the upper left. Scaling by 0.7 about (-16, -16), an offset from
        // the centre, holds the top-left corner and leaves 22.4 units, so the samples at 24 miss
        // the quad and only red is found.
        std::function<void(Quad&, CFRect)> change;
    } const cases[] = {
        {{kRed, kGreen, kBlue, kWhite}, 0, [](Quad&, CFRect) {}},
        {{kGreen, kRed, kWhite, kBlue}, VIEWFLIP_X, [](Quad&, CFRect) {}},
        {{kBlue, kWhite, kRed, kGreen}, VIEWFLIP_Y, [](Quad&, CFRect) {}},
        {{kWhite, kBlue, kGreen, kRed}, VIEWFLIP_X | VIEWFLIP_Y, [](Quad&, CFRect) {}},
        {{kBlue, kRed, kWhite, kGreen},
         0,
         [](Quad& quad, CFRect) { quad.SetDrawImageVecTexInfo(kQuarterTurn, CFPoint(), false); }},
        {{kRed, kNone, kNone, kNone},
         0,
         [](Quad& quad, CFRect) { quad.SetDrawImageVecTexInfo(0.7f, 0.7f, CFPoint(-16, -16)); }},
        {{kRed, kNone, kBlue, kNone},
         0,
         [](Quad& quad, CFRect area) {
             // Keeps the left 16 units, so the samples at 8 still hit and those at 24 find
             // nothing.
             quad.SetClipArea({area.left, area.top, area.left + 16, area.bottom}, true);
         }},
        {{kGreen, kNone, kWhite, kNone},
         VIEWFLIP_X,
         [](Quad& quad, CFRect area) {
             // The cut applies to the place on the screen and not to the texture. The left half
             // stays, and since the quad is flipped it shows the right half of the picture, green
             // above white.
             quad.SetClipArea({area.left, area.top, area.left + 16, area.bottom}, true);
         }},
        {{kGreen, kGreen, kWhite, kWhite},
         0,
         [](Quad& quad, CFRect area) {
             // Takes only the right half of the picture as source and stretches it over the whole
             // area, which puts green in both upper quarters and white in both lower ones.
             quad.SetDrawImageVecTexInfo(0, area, {8, 0, 16, 16}, 16, 16, 0);
         }},
        {{{128, 0, 0}, kNone, kNone, {128, 0, 0}}, 0, [](Quad& quad, CFRect) { quad.SetAlphaColor(0x80FF0000); }},
    };
    // Five areas to a row, 40 units apart and 32 wide, so neighbours keep a gap of 8. Case 7 lies
    // at (90, 50).
    auto const areaOf = [](int i) { return CFRect(CFPoint(10 + 40 * (i % 5), 10 + 40 * (i / 5)), 32, 32); };

    for (bool const fitted : {false, true}) {
        SCOPED_TRACE(fitted);
        if (fitted) {
            m_window = {480, 400};  // Twice as large, 40 pixels below its upper edge.
            gtResizeInfo.Clear();
            // The width allows a scale of 2 and the height one of 2.5, so 2 is used. The design
            // then takes 480 x 320 pixels, and centring splits the remaining 80 into 40 above and
            // 40 below.
            gtResizeInfo.SetReSizeInfo(240, 160, 480, 400, LRTB_CENTER);
        }
        C2DObject::Set2DObject(static_cast<int>(m_window.width), static_cast<int>(m_window.height), true);

        CVDrawImageVecTexInfo quads;
        for (int i = 0; i < std::ssize(cases); ++i) {
            quads.AddDrawImageVecTexInfo(i % 2, areaOf(i), {0, 0, 16, 16}, 1, 1, 0, 255, 16, 16, cases[i].flips);
            // quads[i] is the quad of case i because the list is new in each pass and gets one
            // quad per case. The extra quad has to come after this loop, or the numbers would
            // shift.
            cases[i].change(quads[i], areaOf(i));
        }
        // Half of it lies below the design area.
        quads.AddDrawImageVecTexInfo(0, CFRect(CFPoint(200, 144), 32, 32), {0, 0, 16, 16}, 16, 16);

        auto const picture = Draw([&] {
            // The quads carry only texture numbers, which are looked up in the manager that is
            // current while they are drawn.
            C2DDraw::Set2DTextureMgr(&textures);
            C2DDraw::DrawImageV(&quads);
            C2DDraw::ReSet2DTextureMgr();
        });
        for (int i = 0; i < std::ssize(cases); ++i) {
            for (int quarter = 0; quarter < 4; ++quarter) {
                // The samples lie 8 or 24 units into the area. Quarter 2 gives (8, 24), the lower
                // left one.
                CFPoint const at = areaOf(i).TopLeft() + CFPoint(8 + quarter % 2 * 16, 8 + quarter / 2 * 16);
                // Near is enough here, since blending at half alpha need not come out at exactly
                // 128.
                EXPECT_TRUE(IsNear(At(picture, gtResizeInfo.TouchWinPos(at)), cases[i].colors[quarter]))
                    << i << " " << quarter;
            }
        }
        EXPECT_EQ(At(picture, gtResizeInfo.TouchWinPos({208, 152})), kRed);
        if (fitted) {
            // This point is 24 units into the extra quad but below the design height of 160. In
            // the window it falls at 40 + 2 * 168 = 376, still inside the 400 pixels, so it is
            // empty because of the cut at the design area. Without a fit the point would lie
            // outside the window and could not be read.
            EXPECT_EQ(At(picture, gtResizeInfo.TouchWinPos({208, 168})), kNone);
        }
    }
}

TEST_F(DrawnScene, ListsDrawTheirQuadsAndTellOfMissingTextures) {
    C2DTexture* texture = nullptr;
    C2DTextureMgr textures;
    int const number = textures.AddTextureMgr(&texture);
    texture->SetTextureInfo(0x411, 1, 1, false);
    std::uint32_t const white = 0xFFFFFFFF;
    ASSERT_TRUE(texture->LoadTexture(reinterpret_cast<unsigned char const*>(&white), false, 14, sizeof white));

    CVDrawImageVecTexInfo quads;
    CPVDrawImageVecTexInfo timed;
    for (float x = 0; x < 100; x += 20) {
        quads.AddDrawImageVecTexInfo(number, CFRect(CFPoint(x, 0), 10, 10), {0, 0, 1, 1}, 1, 1);
        // The first argument is the time that a CPVDrawImageVecTexInfo keeps with its quad; the
        // drawing calls below choose by index and not by that time.
        timed.AddDrawImageVecTexInfo(x, number, CFRect(CFPoint(x, 20), 10, 10), {0, 0, 1, 1}, 1, 1);
    }
    tagDrawImageVecTexInfo hidden = quads[0], missing = quads[0];
    hidden.NoDraw(true);
    // Texture 7 does not exist in this manager. Both copies name it, so they differ only in
    // NoDraw.
    hidden.m_nTexture = missing.m_nTexture = 7;

    std::function<void()> draw;
    // Reads `draw` by reference, so assigning a new function to it changes what the next call
    // shows. The result has ten characters: five for the row of `quads`, then five for the row of
    // `timed`.
    auto const whitePlaces = [&] {
        auto const picture = Draw(draw);
        std::string places;
        for (float y = 5; y < 40; y += 20) {
            for (float x = 5; x < 100; x += 20) places += At(picture, {x, y}) == kWhite ? '#' : '.';
        }
        return places;
    };
    C2DDraw::Set2DTextureMgr(&textures);
    // Null leaves the manager set before in place; otherwise the quads below would not find their
    // texture.
    C2DDraw::Set2DTextureMgr(nullptr);
    draw = [&] {
        C2DDraw::DrawImageV(&quads);
        C2DDraw::DrawImagePVA(2, &timed);
        // Index 5 is one past the end and draws nothing, as does -1 further down. Index 2 alone
        // gives the single mark in the second half of the string.
        C2DDraw::DrawImagePVA(5, &timed);
    };
    EXPECT_EQ(whitePlaces(), "#####..#..");
    draw = [&] {
        C2DDraw::DrawImagePV(&timed);
        C2DDraw::DrawImageVA(-1, &quads);
        C2DDraw::DrawImageVA(4, &quads);
    };
    EXPECT_EQ(whitePlaces(), "....######");
    draw = [&] {
        C2DDraw::DrawImageV(nullptr);
        C2DDraw::DrawImagePV(nullptr);
        EXPECT_TRUE(C2DDraw::DrawImage(nullptr));
        EXPECT_TRUE(C2DDraw::DrawImage(&hidden));
        // Only a texture that cannot be found counts as a failure. Null and a hidden quad return
        // true, and the hidden one does so although its texture is missing too.
        EXPECT_FALSE(C2DDraw::DrawImage(&missing));
        texture->Release2DTexture();
        // The released texture is still known under its number, so the call succeeds, yet nothing
        // appears.
        EXPECT_TRUE(C2DDraw::DrawImage(&quads[0]));
    };
    EXPECT_EQ(whitePlaces(), "..........");
    C2DDraw::ReSet2DTextureMgr();
    EXPECT_EQ(C2DDraw::m_pc2DTextureMgr, &C2DDraw::m_c2DTextureMgr);
}

TEST_F(DrawnScene, TextsAndNumbersStandInLinesAndAreas) {
    // Eleven glyphs of 4 x 4 texels side by side, each in a grey of its own: the digits, and a comma.
    constexpr int kGlyphs = 11, kSide = 4, kWidth = kGlyphs * kSide;
    // The greys run from 50 to 250, so they fit in a byte and none is 0, which `read` takes for an
    // empty place.
    constexpr auto kGrey = [](int glyph) { return static_cast<std::uint8_t>(50 + 20 * glyph); };
    std::string pixels;
    for (int i = 0; i < kWidth * kSide; ++i) {
        std::uint8_t const grey = kGrey(i % kWidth / kSide);
        pixels += FileBytes(grey, grey, grey, std::uint8_t{255});
    }
    C2DTexture* texture = nullptr;
    // Goes into the shared manager, which is the current one here, and is therefore deleted at the
    // end of the test.
    int const number = C2DDraw::m_c2DTextureMgr.AddTextureMgr(&texture);
    texture->SetTextureInfo(0x411, kWidth, kSide, false);
    ASSERT_TRUE(texture->LoadTexture(reinterpret_cast<unsigned char const*>(pixels.data()), false, 0, 4));

    ScopedValue<int> const start{CFontCoord::m_nTexStart, -1};
    ScopedValue<tagCoord_UniEng> const latin{CFontCoord::m_tCoord_UniEng, {}};
    CFontCoord::SetTexStart(number);
    CFontCoord::m_tCoord_UniEng.m_pages = {0, 0, kWidth, kSide};
    CVImageInfo images;
    for (int i = 0; i < kGlyphs; ++i) {
        CFRect const glyph(CFPoint(i * kSide, 0), kSide, kSide);
        images.AddImageInfo(number, glyph, kWidth, kSide);
        // Only the ten digits get a place in the font. The eleventh image, the comma, is reached
        // through `images` alone.
        if (i < 10) CFontCoord::m_tCoord_UniEng.m_pixels['0' + i] = {glyph.left, glyph.top, glyph.right, glyph.bottom};
    }

    // Twice as large: 8 units each.
    constexpr int kCorner = LRTB_LEFT | LRTB_TOP, kRow = POSINFO_HORIZONTAL;
    CVDrawImageVecTexInfo quads;
    // The 3 is the number of digits in a group, and image 10 is put between the groups.
    quads.SetValue(&images, 1234567, 3, 0, false, {10, 10}, {}, 2, 2, kCorner, kRow, 0);
    quads.SetUTFString("907", {10, 30}, {8, 0}, 2, 2, kCorner, kRow, 0);
    // The area is 20 units wide and a glyph 8, so two fit in a line and "12345" breaks into three
    // lines.
    CEdgeAlignVector::SetUTFString(&quads, "12345", CFRect(10, 50, 30, 110), {}, 2, 2, kCorner, kRow, 0);
    auto const picture = Draw([&] {
        C2DDraw::DrawImageV(&quads);
        Figure::Text("86", {10, 130}, {}, 2, 2, 0xFFFFFFFF);
    });
    auto const read = [&](float y) {
        std::string line;
        for (float x = 14; x < 90; x += 8) {
            int const grey = At(picture, {x, y}).r;
            // Adding 10, half a step, before dividing rounds to the nearest glyph: a grey of 92
            // gives (92 - 50 + 10) / 20 = 2.
            line += grey ? "0123456789,"[(grey - kGrey(0) + 10) / 20] : ' ';
        }
        // For a blank line find_last_not_of gives npos, and npos + 1 wraps to 0, so the result is
        // an empty string.
        return line.substr(0, line.find_last_not_of(' ') + 1);
    };
    EXPECT_EQ(read(14), "1,234,567");
    EXPECT_EQ(read(34), "9 0 7");
    EXPECT_EQ(read(64), "12");
    EXPECT_EQ(read(84), "34");
    EXPECT_EQ(read(104), "5");
    EXPECT_EQ(read(134), "86");
    C2DDraw::m_c2DTextureMgr.Del2DTextureMgr();
}

// Each call has to put its shape on the square from 10 to 30. The square lies near the top of a
// window 160 high, so a figure that counted from the bottom would land at 130 to 150 and miss the
// samples.
TEST_F(DrawnScene, FiguresTakeVectorsAndCountFromTheTop) {
    // Vertex takes its corners in the order of a triangle strip, row by row, while Vertex2,
    // Vertex3 and VertexF take them in order around the edge.
    tagVector2 strip2[] = {{10, 30}, {30, 30}, {10, 10}, {30, 10}};
    // The third coordinate of 9 must not change where the figure appears.
    tagVector3 strip3[] = {{10, 30, 9}, {30, 30, 9}, {10, 10, 9}, {30, 10, 9}};
    tagVector2 around2[] = {{10, 10}, {30, 10}, {30, 30}, {10, 30}};
    tagVector3 around3[] = {{10, 10}, {30, 10}, {30, 30}, {10, 30}};
    CTVector<CFPoint> list;
    for (tagVector2 const at : around2) list.AddVector(CFPoint(at.x, at.y));
    tagVector3 const middle(20, 20, 9);
    tagVector4 const area(10, 10, 30, 30);

    enum { kFilled, kOutline, kStroke };
    struct {
        std::function<void()> draw;
        int look;
    } const cases[] = {
        {[&] { Figure::Rect(CFRect(10, 10, 30, 30), 255, 0, 0, 255); }, kFilled},
        {[&] { Figure::Rect(area, 255, 0, 0, 255); }, kFilled},
        {[&] { Figure::Vertex(strip2, 255, 0, 0, 255); }, kFilled},
        {[&] { Figure::Vertex(strip3, 255, 0, 0, 255); }, kFilled},
        {[&] { Figure::Vertex2(around2, 4, 255, 0, 0, 255); }, kFilled},
        {[&] { Figure::Vertex3(around3, 4, 255, 0, 0, 255); }, kFilled},
        {[&] { Figure::VertexF(&list, 255, 0, 0, 255); }, kFilled},
        {[&] { Figure::Circle(middle, 10, 255, 0, 0, 255); }, kFilled},
        {[&] { Figure::Point(middle, 255, 0, 0, 255, 20); }, kFilled},
        {[&] { Figure::RectL(CFRect(10, 10, 30, 30), 255, 0, 0, 255, 4); }, kOutline},
        {[&] { Figure::RectL(area, 255, 0, 0, 255, 4); }, kOutline},
        {[&] { Figure::VertexL(strip2, 255, 0, 0, 255, 4); }, kOutline},
        {[&] { Figure::VertexL(strip3, 255, 0, 0, 255, 4); }, kOutline},
        {[&] { Figure::Vertex2L(around2, 4, 255, 0, 0, 255, 4); }, kOutline},
        {[&] { Figure::Vertex3L(around3, 4, 255, 0, 0, 255, 4); }, kOutline},
        {[&] { Figure::VertexFL(&list, 255, 0, 0, 255, 4); }, kOutline},
        {[&] { Figure::CircleL(middle, 10, 255, 0, 0, 255, 4); }, kOutline},
        {[&] { Figure::Line(tagVector3(10, 20), tagVector3(30, 20), 255, 0, 0, 255, 4); }, kStroke},
    };
    for (auto const& c : cases) {
        SCOPED_TRACE(&c - cases);
        auto const& [draw, look] = c;
        auto const picture = Draw(draw);
        // The four samples tell the looks apart: the middle is empty only in an outline.
        EXPECT_EQ(At(picture, {20, 20}), look == kOutline ? kNone : kRed);
        EXPECT_EQ(At(picture, {20, 11}), look == kStroke ? kNone : kRed);
        EXPECT_EQ(At(picture, {11, 20}), kRed);
        EXPECT_EQ(At(picture, {35, 20}), kNone);
    }
}

}  // namespace
