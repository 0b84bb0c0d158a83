/*
 * Checks how CEdgeAlignVector places, measures, searches and fills lists of quads. Most tests go
 * through a plain list and one whose quads have times, since both must come out alike, and
 * CAnyQuads lets one call serve either. The fixture fills both lists with quads at a corner of (7,
 * 9), so a quad that a call should have left alone can be told from one that it placed. Numbers
 * and texts append their quads and then lay out just the new ones. The font tables are static and
 * are set for the one test that writes texts.
 */
#include "Library/Draw/Texts/EdgeAlignVector.h"

#include <vector>

#include "Library/Draw/Texts/FontCoord.h"
#include "Library/Motion/Touch/PosInfo.h"
#include "Library/View/Records/ResizeInfo.h"
#include "Tests/Support/Plane.h"
#include "Tests/Support/ScopedValue.h"

namespace {

constexpr int kX = POSINFO_HORIZONTAL, kY = POSINFO_VERTICAL;
constexpr int kCorner = LRTB_LEFT | LRTB_TOP;

// Takes either list, as a pointer to one converts to CAnyQuads.
std::vector<CFRect> AreasOf(CAnyQuads quads) {
    std::vector<CFRect> areas;
    for (int i = 0; i < quads.Total(); ++i) areas.push_back(quads[i].GetDstArea());
    return areas;
}

class EdgeAlignVector : public testing::Test {
protected:
    /// Both lists with quads of these sizes, each with the texture of its index.
    void Fill(std::vector<CFPoint> const& sizes) {
        m_quads.DelVector();
        m_timed.DelVector();
        for (CFPoint size : sizes) {
            int const texture = m_quads.TotalVector();
            m_quads.AddDrawImageVecTexInfo(texture, {7, 9}, {0, 0, size.x, size.y}, 64, 64);
            // The times are half the index, so the third quad has 1.0.
            m_timed.AddDrawImageVecTexInfo(0.5 * texture, texture, {7, 9}, {0, 0, size.x, size.y}, 64, 64);
        }
    }

    // An empty fit, with which the fitted rectangles equal the plain ones.
    ScopedValue<tagResizeInfo> m_fit{gtResizeInfo, tagResizeInfo()};
    CVDrawImageVecTexInfo m_quads;
    CPVDrawImageVecTexInfo m_timed;
};

TEST_F(EdgeAlignVector, LaysOutLines) {
    // Three quads of 10 with gaps of 2 are 34 long. From x = 100 they start at 100, end there from
    // 66 on, or lie around it from 83 on. BEGIN and END win over CENTER. The anchor shifts them
    // across the line: 20 high, they start at 40 for the centre and at 30 for the bottom. With
    // neither direction they go diagonally, and with 0x20 they stay on one spot.
    struct {
        int align;
        int anchor;
        CFPoint scale;
        std::vector<CFRect> areas;
        CFPoint size;
    } const cases[] = {
        {POSINFO_BEGIN | kX, kCorner, {1, 1}, {{100, 50, 110, 70}, {112, 50, 122, 70}, {124, 50, 134, 70}}, {34, 0}},
        {POSINFO_END | kX, kCorner, {1, 1}, {{66, 50, 76, 70}, {78, 50, 88, 70}, {90, 50, 100, 70}}, {34, 0}},
        {POSINFO_CENTER | kX, kCorner, {1, 1}, {{83, 50, 93, 70}, {95, 50, 105, 70}, {107, 50, 117, 70}}, {34, 0}},
        {kX, LRTB_CENTER, {1, 1}, {{100, 40, 110, 60}, {112, 40, 122, 60}, {124, 40, 134, 60}}, {34, 0}},
        {kX, LRTB_RIGHT | LRTB_BOTTOM, {1, 1}, {{100, 30, 110, 50}, {112, 30, 122, 50}, {124, 30, 134, 50}}, {34, 0}},
        {kX, kCorner, {2, 1}, {{100, 50, 120, 70}, {122, 50, 142, 70}, {144, 50, 164, 70}}, {64, 0}},
        {kY, kCorner, {1, 1}, {{100, 50, 110, 70}, {100, 70, 110, 90}, {100, 90, 110, 110}}, {4, 60}},
        {0, kCorner, {1, 1}, {{100, 50, 110, 70}, {112, 70, 122, 90}, {124, 90, 134, 110}}, {34, 60}},
        {0x20, kCorner, {1, 1}, {{100, 50, 110, 70}, {100, 50, 110, 70}, {100, 50, 110, 70}}, {4, 0}},
        {0x20 | POSINFO_CENTER, kCorner, {1, 1}, {{100, 50, 110, 70}, {100, 50, 110, 70}, {100, 50, 110, 70}}, {4, 0}},
        {POSINFO_BEGIN | POSINFO_CENTER | kX,
         kCorner,
         {1, 1},
         {{100, 50, 110, 70}, {112, 50, 122, 70}, {124, 50, 134, 70}},
         {34, 0}},
        {POSINFO_END | POSINFO_CENTER | kX,
         kCorner,
         {1, 1},
         {{66, 50, 76, 70}, {78, 50, 88, 70}, {90, 50, 100, 70}},
         {34, 0}},
    };
    for (auto const& c : cases) {
        SCOPED_TRACE(&c - cases);
        for (CAnyQuads quads : {CAnyQuads(&m_quads), CAnyQuads(&m_timed)}) {
            // The lists are filled anew after the CAnyQuads were made, so these must refer to a
            // list and not keep its quads.
            Fill({{10, 20}, {10, 20}, {10, 20}});
            // The size is the sum along the direction of the line. Across it just the gaps are
            // counted, as in the 4 of the vertical line. Gaps aren't scaled: 3 * 20 + 4 = 64.
            EXPECT_EQ(CEdgeAlignVector::SetPos(quads, {100, 50}, {2, 0}, c.scale.x, c.scale.y, c.anchor, c.align, 0),
                      c.size);
            EXPECT_EQ(AreasOf(quads), c.areas);
        }
    }
    EXPECT_EQ(m_timed[2].first, 1.0) << "times stay";
    // A colour of 0 leaves the quads the colour they have.
    EXPECT_EQ(m_quads[0].m_nColor, 0xFFFFFFFF);
    EXPECT_EQ(m_quads[0].m_rcResizeDst, CFRect(7, 9, 17, 29)) << "the last case laid out the other list";
    EXPECT_EQ(m_timed[0].second.m_rcResizeDst, m_timed[0].second.m_rcDst);
}

TEST_F(EdgeAlignVector, LaysOutARunAndLeavesTheRest) {
    Fill({{10, 20}, {10, 20}, {}, {10, 20}, {10, 20}});
    // The one without an area takes no room, but the gap behind it counts.
    EXPECT_EQ(m_quads.SetPos(1, 3, {0, 0}, {2, 0}, 1, 1, kCorner, kX, 0xFF112233), CFPoint(24, 0));
    EXPECT_EQ(AreasOf(&m_quads),
              (std::vector<CFRect>{{7, 9, 17, 29}, {0, 0, 10, 20}, {7, 9, 7, 9}, {14, 0, 24, 20}, {7, 9, 17, 29}}));
    EXPECT_EQ(m_quads[0].m_nColor, 0xFFFFFFFF);
    EXPECT_EQ(m_quads[1].m_nColor, 0xFF112233);

    // A last index of 0 is the first quad alone.
    EXPECT_EQ(m_timed.SetPos(-4, 0, {1, 2}, {2, 0}, 1, 1, kCorner, kX, 0), CFPoint(10, 0));
    EXPECT_EQ(m_timed[1].second.GetDstArea(), CFRect(7, 9, 17, 29));
    // A run that ends before it starts, or starts behind the last quad, places nothing and has no
    // size.
    EXPECT_EQ(m_timed.SetPos(3, 1, {1, 2}, {2, 0}, 1, 1, kCorner, kX, 0), CFPoint());
    EXPECT_EQ(m_timed.SetPos(5, 9, {1, 2}, {2, 0}, 1, 1, kCorner, POSINFO_CENTER | kX, 0), CFPoint());

    tagPosInfo info;
    info.SetPosInfo({20, 30}, {0, 5}, kCorner, POSINFO_BEGIN | kY, 0, 0);
    // The point is added to the position in the info, so the line starts at (21, 32). The second
    // quad follows at 32 + 20 + 5 = 57. Four quads of 20 and four gaps of 5 make 100.
    EXPECT_EQ(m_quads.SetPos(&info, {1, 2}, 1, 1, 0), CFPoint(0, 100));
    EXPECT_EQ(m_quads[1].GetDstArea(), CFRect(21, 57, 31, 77));
    EXPECT_EQ(m_quads.SetPos(nullptr, {1, 2}, 1, 1, 0), CFPoint());

    CVDrawImageVecTexInfo* const none = nullptr;
    EXPECT_EQ(CEdgeAlignVector::SetPos(none, {1, 2}, {2, 0}, 1, 1, kCorner, kX, 0), CFPoint());
    EXPECT_EQ(CEdgeAlignVector::SetPos(none, 0, 9, CFRect(0, 0, 9, 9), {2, 0}, 1, 1, kCorner, kX, 0), CFPoint());
}

TEST_F(EdgeAlignVector, Measures) {
    Fill({{10, 20}, {10, 20}, {10, 20}});
    CFPoint scaled;
    // Returns the size without scale and writes the scaled one to the last argument, which may be
    // null. Downwards that is 3 * 20 + 2 = 62 and 3 * 60 + 2 = 182.
    EXPECT_EQ(CEdgeAlignVector::GetSize(&m_quads, {2, 1}, 2, 3, kCorner, &scaled), CFPoint(34, 62));
    EXPECT_EQ(scaled, CFPoint(64, 182));
    EXPECT_EQ(CEdgeAlignVector::GetSize(&m_timed, 1, 2, {2, 1}, 2, 3, kCorner, nullptr), CFPoint(22, 41));

    // The offset is what is missing up to the end of the quad found, not the way into it. The
    // second quad ends at 22, so a length of 17 leaves 5 and one of 11, within the gap, leaves 11.
    // If the quads don't reach the length, the answer is their number, 3, and no offset.
    struct {
        CFPoint length;
        int align;
        int found;
        CFPoint offset;
    } const cases[] = {
        {{17, 0}, kX, 1, {5, 0}},  {{22, 0}, kX, 1, {0, 0}},  // it ends exactly there
        {{11, 0}, kX, 1, {11, 0}},                            // within a gap: the quad behind it
        {{0, 30}, kY, 1, {0, 11}}, {{17, 30}, 0, 1, {5, 11}}, {{99, 99}, kX, 3, {0, 0}}, {{1, 1}, 0x20, 3, {0, 0}},
    };
    for (auto const& c : cases) {
        SCOPED_TRACE(&c - cases);
        // Values that no case expects, so that an offset which wasn't written shows.
        CFPoint offset(7, 7);
        EXPECT_EQ(CEdgeAlignVector::FindSize(offset, &m_quads, c.length, {2, 1}, 1, 1, kCorner, c.align), c.found);
        EXPECT_EQ(offset, c.offset);
        // A run answers with its last quad when none reaches so far.
        EXPECT_EQ(CEdgeAlignVector::FindSize(offset, &m_timed, 0, 2, c.length, {2, 1}, 1, 1, kCorner, c.align),
                  std::min(c.found, 2));
    }
    Fill({});
    CFPoint offset(7, 7);
    // Without quads the offset isn't touched.
    EXPECT_EQ(CEdgeAlignVector::FindSize(offset, &m_quads, 0, 2, {1, 1}, {}, 1, 1, kCorner, kX), 0);
    EXPECT_EQ(offset, CFPoint(7, 7));
}

TEST_F(EdgeAlignVector, BreaksLinesInAnArea) {
    // Two quads end at 22 and fit into 25, a third would end at 34 and begins a new line. The
    // lines share the area evenly: of 100 each gets 50, and the corners lie on their middles, 25
    // and 75. A vertical layout does the same with columns. The size is the sum of the quads in a
    // row, and its height is 0 just where they fitted without breaking.
    struct {
        CFRect area;
        int align;
        std::vector<CFPoint> corners;
        CFPoint size;
    } const cases[] = {
        {{0, 0, 25, 100}, POSINFO_BEGIN | kX, {{0, 25}, {12, 25}, {0, 75}}, {34, 60}},
        {{0, 0, 200, 100}, POSINFO_BEGIN | kX, {{0, 50}, {12, 50}, {24, 50}}, {34, 0}},
        {{0, 0, 200, 100}, POSINFO_END | kX, {{166, 50}, {178, 50}, {190, 50}}, {34, 0}},
        {{0, 0, 200, 100}, POSINFO_CENTER | kX, {{83, 50}, {95, 50}, {107, 50}}, {34, 0}},
        {{0, 0, 200, 40}, kX, {{0, 20}, {12, 20}, {24, 20}}, {34, 60}},  // one line, but it was too high
        {{0, 0, 22, 100}, kX, {{0, 25}, {12, 25}, {0, 75}}, {34, 60}},   // ends exactly on the edge
        {{0, 0, 0, 90}, kX, {{0, 15}, {0, 45}, {0, 75}}, {34, 60}},      // each in a line of its own
        {{0, 0, 25, 100}, POSINFO_END | kX, {{3, 25}, {15, 25}, {15, 75}}, {34, 60}},
        {{0, 0, 40, 50}, kY, {{10, 0}, {10, 20}, {30, 0}}, {34, 60}},  // columns
    };
    for (auto const& c : cases) {
        SCOPED_TRACE(&c - cases);
        for (CAnyQuads quads : {CAnyQuads(&m_quads), CAnyQuads(&m_timed)}) {
            Fill({{10, 20}, {10, 20}, {10, 20}});
            EXPECT_EQ(CEdgeAlignVector::SetPos(quads, 0, 2, c.area, {2, 0}, 1, 1, kCorner, c.align, 0), c.size);
            std::vector<CFPoint> corners;
            for (CFRect const& area : AreasOf(quads)) corners.push_back(area.TopLeft());
            EXPECT_EQ(corners, c.corners);
        }
    }

    // The quads of later lines are broken by the size that they will have.
    Fill({{10, 20}, {10, 20}, {10, 20}});
    // Scaled, each quad is 20 wide and needs a line of its own. Unscaled, two would fit into 25.
    CEdgeAlignVector::SetPos(&m_quads, 0, 2, CFRect(0, 0, 25, 90), {}, 2, 1, kCorner, kX, 0);
    EXPECT_EQ(AreasOf(&m_quads), (std::vector<CFRect>{{0, 15, 20, 35}, {0, 45, 20, 65}, {0, 75, 20, 95}}));
}

TEST_F(EdgeAlignVector, WritesNumbers) {
    // As the expected lists show, images 0 to 9 are the digits. With 14 images, 10 separates the
    // groups, 11 closes the number, and 12 or 13 goes before a positive or negative one, while 0
    // gets neither. The smallest value is there because its positive counterpart doesn't fit into
    // a long long.
    struct {
        long long value;
        // With groups of 4 and 17 images each separator has its own image: 13 stands behind the
        // ten thousands, 12, 11 and 10 behind the higher groups. A size of 0 means no groups.
        int groupSize;
        // Counts from the highest group: 1 leaves just the 1 of 123456789 with its separator, 2
        // leaves 1 and 2345. 0 sets no limit.
        int mostGroups;
        // Leaves out groups of zeros with their separator, but not the zeros within a group: of
        // 1000005 remain 1 and 005.
        bool skipZeros;
        int images;
        std::vector<int> expected;
    } const cases[] = {
        {1234567, 3, 0, false, 11, {1, 10, 2, 3, 4, 10, 5, 6, 7}},
        {-1234, 3, 0, false, 14, {13, 1, 10, 2, 3, 4, 11}},
        {-123, 3, 0, false, 14, {13, 1, 2, 3, 11}},
        {0, 3, 0, true, 14, {0, 11}},
        {1000005, 3, 0, true, 14, {12, 1, 10, 0, 0, 5, 11}},
        {120000, 4, 0, true, 17, {15, 1, 2, 13, 14}},
        {100000000, 4, 0, true, 17, {15, 1, 12, 14}},
        {123456789, 4, 1, false, 17, {15, 1, 12, 14}},
        {123456789, 4, 2, false, 17, {15, 1, 12, 2, 3, 4, 5, 13, 14}},
        {-56, 2, 0, false, 13, {12, 5, 6, 10}},
        {12345, 0, 0, false, 10, {1, 2, 3, 4, 5}},
        {std::numeric_limits<long long>::min(), 4, 0, false, 17, {16, 9,  2, 2, 10, 3, 3,  7, 2, 11, 0, 3, 6,
                                                                  8,  12, 5, 4, 7,  7, 13, 5, 8, 0,  8, 14}},
    };
    for (auto const& c : cases) {
        SCOPED_TRACE(&c - cases);
        CVImageInfo images;
        // Each image has its own index as texture, so the textures of the quads tell which images
        // were chosen.
        for (int i = 0; i < c.images; ++i) images.AddImageInfo(i, CFRect(0, 0, 10, 20), 64, 64);
        // One quad is there beforehand, to show that numbers are appended. The loop below skips
        // it.
        Fill({{10, 20}});
        m_quads.SetValue(&images, c.value, c.groupSize, c.mostGroups, c.skipZeros, {100, 50}, {}, 1, 1, kCorner, kX, 0);
        m_timed.SetValue(&images, c.value, c.groupSize, c.mostGroups, c.skipZeros, {100, 50}, {}, 1, 1, kCorner, kX, 0);
        std::vector<int> textures;
        for (int i = 1; i < m_quads.TotalVector(); ++i) textures.push_back(m_quads[i].m_nTexture);
        EXPECT_EQ(textures, c.expected);
        EXPECT_EQ(AreasOf(&m_timed), AreasOf(&m_quads));
        EXPECT_EQ(m_quads[0].GetDstArea(), CFRect(7, 9, 17, 29)) << "what was there stays";
        EXPECT_EQ(m_quads[2].GetDstArea(), CFRect(110, 50, 120, 70));
    }
    EXPECT_EQ(CEdgeAlignVector::SetValue(&m_quads, nullptr, 5, 3, 0, false, {}, {}, 1, 1, kCorner, kX, 0), CFPoint());
}

TEST_F(EdgeAlignVector, WritesTexts) {
    // A start of -1 means that this font isn't in use, and then texts add no quads.
    ScopedValue<int> const start{CFontCoord::m_nTexStart, -1};
    ScopedValue<tagCoord_UniEng> const latin{CFontCoord::m_tCoord_UniEng, {}};
    ScopedValue<tagCoord_UniHan> const syllables{CFontCoord::m_tCoord_UniHan, {}};
    CFontCoord::m_tCoord_UniEng.m_pixels['A'] = {0, 0, 10, 20};
    CFontCoord::m_tCoord_UniEng.m_pixels['B'] = {10, 0, 22, 20};
    CFontCoord::m_tCoord_UniEng.m_pages = {2, 0, 256, 128};

    EXPECT_EQ(m_quads.SetUTFString("AB", {100, 50}, {2, 0}, 1, 1, kCorner, kX, 0), CFPoint());
    EXPECT_EQ(m_quads.TotalVector(), 0) << "the font isn't used";

    CFontCoord::SetTexStart(5);
    Fill({{10, 20}});
    // A syllable whose table has no pages leaves a default quad, and its gap.
    char const* const text =
        "A\xB0\xA1"
        "B";
    // A is 2 * 10 wide and B 2 * 12, with two gaps of 2 around the syllable without width: 48. B
    // thus starts at 100 + 20 + 2 + 2 = 124.
    EXPECT_EQ(m_quads.SetUTFString(text, {100, 50}, {2, 0}, 2, 1, kCorner, kX, 0), CFPoint(48, 0));
    EXPECT_EQ(m_timed.SetUTFString(text, {100, 50}, {2, 0}, 2, 1, kCorner, kX, 0), CFPoint(48, 0));
    EXPECT_EQ(AreasOf(&m_quads), (std::vector<CFRect>{{7, 9, 17, 29}, {100, 50, 120, 70}, {}, {124, 50, 148, 70}}));
    EXPECT_EQ(AreasOf(&m_timed), AreasOf(&m_quads));
    // The font's start of 5 plus page 2 of the Latin letters.
    EXPECT_EQ(m_quads[3].m_nTexture, 7);
    EXPECT_EQ(m_quads[3].m_rcSrc, CFRect(10, 0, 22, 20));
    EXPECT_EQ(m_quads[3].m_texCoords[3].x, 22 / 256.0f);

    Fill({});
    // A and B end at 24 and fit into 25, the second A goes to the next line. In a row they would
    // be 10 + 12 + 10 + 4 = 36 long.
    EXPECT_EQ(m_quads.SetUTFString("ABA", CFRect(0, 0, 25, 100), {2, 0}, 1, 1, kCorner, kX, 0), CFPoint(36, 60));
    EXPECT_EQ(AreasOf(&m_quads), (std::vector<CFRect>{{0, 25, 10, 45}, {12, 25, 24, 45}, {0, 75, 10, 95}}));
    EXPECT_EQ(m_timed.SetUTFString(nullptr, {100, 50}, {2, 0}, 1, 1, kCorner, kX, 0), CFPoint());
    EXPECT_EQ(m_timed.TotalVector(), 0);
}

}  // namespace
