/*
 * Checks how CFPosInfo turns an index, a count and placement rules into a position, along with its
 * lanes, flip bits, fans and search for free grid cells. Layout() sets up one 100 by 50 area and
 * OffsetOf() takes its corner off again, so the tables hold small offsets that can be traced by
 * hand. The random cases compare with draws fetched beforehand, which ties them to the number and
 * order of lrand48 calls.
 */
#include "Library/Base/Geometry/FPosInfo.h"

#include <gtest/gtest.h>

#include <vector>

#include "Library/Base/LRTB.h"
#include "Tests/Support/Draws.h"
#include "Tests/Support/Plane.h"

namespace {

CFPoint const kCorner(1000, 2000);
CFRect const kArea(kCorner, 100, 50);

// Items are 20 by 10, steps are 30 by 25 and wrapped lines hold 3 items; the numbers below rest on
// these.
CFPosInfo Layout(int lineType, int colType = InsertType_None) {
    CFPosInfo info;
    info.SetPosInfo(kArea, lineType, colType, {30, 25}, {20, 10}, 3);
    return info;
}

CFPoint OffsetOf(CFPosInfo const& info, int i, int n) { return info.FindPos({i, 0}, {n, 0}, false, true) - kCorner; }

TEST(FPosInfo, EachRuleGivesItsOffset) {
    // AreaLeftRight shares the free width among n + 1 gaps: (100 - 3 * 20) / 4 = 10, so item 2
    // starts at 10 + 2 * 30 = 70. AreaToCut divides 100 - 20 by n, giving 3 * 80 / 4 = 60, and
    // AreaFill by n - 1, giving 2 * 80 / 2 = 80, flush with the far edge.
    struct {
        int type, i, n;
        CFPoint offset;
    } const cases[] = {
        {InsertType_None, 2, 3, {0, 0}},
        {InsertType_AreaLeftRight, 2, 3, {70, 0}},
        {InsertType_AreaTopBottom, 2, 3, {0, 35}},
        {InsertType_AreaBoth, 0, 1, {40, 20}},
        {InsertType_DiffToBoth, -2, 3, {-60, -50}},
        {InsertType_AreaToCutBoth, 3, 4, {60, 30}},
        {InsertType_AreaToCutBoth, 3, 0, {0, 0}},
        {InsertType_AreaFillToBoth, 2, 3, {80, 40}},
        {InsertType_AreaFillToBoth, 2, 1, {0, 0}},
        {InsertType_MixAreaDiffBoth, 1, 3, {30, 20}},  // the steps fit along x only
        {InsertType_MixAreaDiffBoth, 1, 1, {0, 0}},
        {InsertType_LineColBoth, 3, 4, {75, 37.5}},
        {InsertType_LineColSizeLeftRight, 5, 0, {60, 25}},
        {InsertType_LineColSizeTopBottom, 5, 0, {30, 50}},
        {InsertType_LineColLeftTop | InsertType_PointList, 1, 3, {0, 0}},  // empty lists
        {InsertType_AreaLeftRight | InsertType_DiffToBoth, 1, 3, {70, 25}},
    };
    // LineColSizeLeftRight wraps index 5 to step 2 of row 1, (2 * 30, 1 * 25). Rules joined in one
    // word add up: 40 from the area plus a step of 30 is 70.
    for (auto const& c : cases) EXPECT_EQ(OffsetOf(Layout(c.type), c.i, c.n), c.offset) << std::hex << c.type;
    EXPECT_EQ(CFPosInfo::FindPos_LineColSizeLeftRight({10, 20}, 4, 0), CFPoint());
}

TEST(FPosInfo, TheColumnWordAddsToTheLineWord) {
    CFPosInfo const grid = Layout(InsertType_AreaLeftRight, InsertType_AreaTopBottom);
    EXPECT_EQ(grid.FindPos({2, 0}, {3, 1}, true, true), kCorner + CFPoint(70, 20));
    EXPECT_EQ(grid.FindPos({2, 0}, {3, 1}, false, true), kCorner + CFPoint(70, 0));
    // Both words act on x, so their steps add: 1 * 30 + 2 * 30 = 90.
    CFPosInfo const twice = Layout(InsertType_DiffToLeftRight, InsertType_DiffToLeftRight);
    EXPECT_EQ(twice.FindPos({1, 2}, {}, true, true), kCorner + CFPoint(90, 0));
}

TEST(FPosInfo, StaticFormsNeedNoSetUp) {
    int const ignored = InsertType_MixAreaDiffBoth | InsertType_LineColSizeLeftRight;
    EXPECT_EQ(CFPosInfo::FindPos(InsertType_AreaLeftRight | ignored, InsertType_DiffToTopBottom, kArea, {2, 1}, {3, 2},
                                 {30, 25}, {20, 10}, true, true),
              kCorner + CFPoint(70, 25));
    EXPECT_EQ(CFPosInfo::FindPos_Both(kArea, {2, 0}, {3, 1}, {20, 10}), CFPoint(70, 20));
    EXPECT_EQ(CFPosInfo::FindPos_Diff({30, 25}, {2, 1}), CFPoint(60, 25));
    EXPECT_EQ(CFPosInfo::FindPos_AreaToCut(kArea, {1, 1}, {0, 4}, {20, 10}), CFPoint(0, 10));
    EXPECT_EQ(CFPosInfo::FindPos_AreaFill(kArea, {1, 1}, {3, 1}, {20, 10}), CFPoint(40, 0));
}

TEST(FPosInfo, ListedLinesAreCentredOnTheLongest) {
    // Lines of 3 and 4 items put indices 3 to 6 in the second line. Neighbours are 30 apart, so
    // the shorter line is pushed in by (4 - 3) * 30 / 2 = 15. Right-hand types mirror x, and
    // bottom types begin with the lowest line. Index 7 is one past the last item and gives a zero
    // offset.
    struct {
        int type, i;
        CFPoint offset;
    } const cases[] = {
        {InsertType_LineColLeftTop, 0, {15, 0}},      {InsertType_LineColLeftTop, 2, {75, 0}},
        {InsertType_LineColLeftTop, 3, {0, 40}},      {InsertType_LineColLeftTop, 6, {90, 40}},
        {InsertType_LineColRightTop, 3, {90, 40}},    {InsertType_LineColLeftBottom, 3, {0, 0}},
        {InsertType_LineColRightBottom, 0, {75, 40}}, {InsertType_LineColRightBottom, 7, {0, 0}},
    };
    for (auto const& c : cases) {
        CFPosInfo info = Layout(c.type);
        info.SetPosSize({10, 10});
        // The -1 ends the argument list, so the 9 behind it adds no line.
        EXPECT_EQ(info.AddLineColList(3, 4, -1, 9), 1);
        EXPECT_EQ(OffsetOf(info, c.i, 0), c.offset) << c.type << ' ' << c.i;
    }
    CFPosInfo single = Layout(InsertType_LineColLeftBottom);
    single.AddLineCol(1);
    EXPECT_EQ(OffsetOf(single, 0, 0), CFPoint(40, 40));
}

TEST(FPosInfo, ThePointListRepeatsMovesAndOutlastsClearing) {
    CFPosInfo info = Layout(InsertType_PointList);
    for (int i = 1; i <= 3; ++i) info.AddPointList({i, -i});
    info.SetLineCol(kArea, {}, 3, 4, -1);
    info.SetLineCol(kArea, {}, 5, -1);
    EXPECT_EQ(*info.m_vLineCol.GetVectorPtr(), (std::vector{3, 4, 5}));
    EXPECT_EQ(OffsetOf(info, 4, 0), CFPoint(2, -2));
    EXPECT_EQ(info.FindPos_PointList(-1), kCorner);

    // The move shifts the area and the stored points alike, hence 1 + 10 + 10 = 21 below. Clearing
    // then resets the area but keeps the shifted points, which leaves 11.
    EXPECT_EQ(info.SetMovePosInfo({10, 0}, false), CFPoint(10, 0));
    EXPECT_EQ(info.FindPos_PointList(0), kCorner + CFPoint(21, -1));
    info.ClearFPosInfo();
    EXPECT_TRUE(info.m_vLineCol.empty());
    EXPECT_EQ(info.FindPos_PointList(0), CFPoint(11, -1));
}

TEST(FPosInfo, RandomPlacesStayInsideAndAlwaysTakeTwoDraws) {
    auto const draws = UpcomingDraws(11, 7);
    EXPECT_EQ(OffsetOf(Layout(InsertType_Random), 0, 0), CFPoint(draws[0] % 81, draws[1] % 41));
    // A width of 120 does not fit, so x is 0, yet draw 2 is still spent on it and y uses draw 3.
    EXPECT_EQ(CFPosInfo::FindPos_Random(kArea, {120, 10}, true), CFPoint(0, draws[3] % 41));
    // This form centres the item, (100 - 120) / 2 = -10, and still spends draws 4 and 5.
    EXPECT_EQ(CFPosInfo::FindPos_Random(kArea, {120, 10}, false), CFPoint(-10, 20));
    EXPECT_EQ(lrand48(), draws[6]);
}

TEST(FPosInfo, NamesConvertBothWays) {
    // Tries single bits and adjacent pairs. Combinations without a name are skipped, so the count
    // of 18 is what reveals a name gone missing.
    int named = 0;
    for (int bit = 0; bit < 20; ++bit) {
        for (int type : {1 << bit, 3 << bit}) {
            std::string const name = CFPosInfo::InsertTypeToString(type);
            if (name.empty()) continue;
            ++named;
            EXPECT_EQ(CFPosInfo::StringToInsertType(name), type) << name;
        }
    }
    EXPECT_EQ(named, 18);
    EXPECT_EQ(CFPosInfo::InsertTypeToString(0), "InsertType_None");
    EXPECT_EQ(CFPosInfo::StringToInsertType("InsertType_LineColRightBottom"), 0x20000);
    EXPECT_EQ(CFPosInfo::StringToInsertType("inserttype_random"), 0);
}

TEST(FPosInfo, LanesRunAlongTheEdges) {
    constexpr int kOutside = CFPosInfo::kLaneOutside;
    // Left entry runs along the top edge, right entry along the bottom, top entry down the left
    // side, and bottom or no edge up the right side. Left wins over right, and right over top. The
    // item is 10 by 20, so the bottom lane lies at 50 - 20 = 30 inside, or at 50 outside. A
    // nonzero entry moves the start, to -10 + 4 = -6 on the left.
    struct {
        int edge;
        CFPoint entry, start, end, direction;
        CFRect cover;
    } const cases[] = {
        {LRTB_LEFT | LRTB_RIGHT, {0, 3}, {0, 0}, {90, 0}, {1, 0}, {0, 0, 100, 20}},
        {LRTB_LEFT | kOutside, {4, 0}, {-6, -20}, {90, -20}, {1, 0}, {-6, -20, 100, 0}},
        {LRTB_RIGHT | LRTB_TOP, {4, 0}, {94, 30}, {0, 30}, {-1, 0}, {0, 30, 104, 50}},
        {LRTB_RIGHT | kOutside, {}, {90, 50}, {0, 50}, {-1, 0}, {0, 50, 100, 70}},
        {LRTB_TOP | kOutside, {0, 3}, {-10, -17}, {-10, 30}, {0, 1}, {-10, -17, 0, 50}},
        {LRTB_BOTTOM | kOutside, {0, 3}, {100, 33}, {100, 0}, {0, -1}, {100, 0, 110, 53}},
        {0, {}, {90, 30}, {90, 0}, {0, -1}, {90, 0, 100, 50}},
    };
    for (auto const& c : cases) {
        SCOPED_TRACE(c.edge);
        CFPoint start, end, direction;
        EXPECT_EQ(CFPosInfo::MakePos(start, end, direction, kArea, {10, 20}, c.entry, c.edge), c.cover + kCorner);
        EXPECT_EQ(start, c.start + kCorner);
        EXPECT_EQ(end, c.end + kCorner);
        EXPECT_EQ(direction, c.direction);
    }
}

TEST(FPosInfo, VelocitiesPointTowardsTheEdge) {
    EXPECT_EQ(CFPosInfo::VelocityFromEdge(-3, LRTB_RIGHT | LRTB_TOP), CFPoint(3, 0));
    EXPECT_EQ(CFPosInfo::VelocityFromEdge(3, 0), CFPoint());
    // A vector keeps the magnitude of the component across the named edge and drops the other one.
    EXPECT_EQ(CFPosInfo::VelocityFromEdge({2, -5}, LRTB_LEFT), CFPoint(-2, 0));
    EXPECT_EQ(CFPosInfo::VelocityFromEdge({2, -5}, LRTB_BOTTOM), CFPoint(0, 5));
    EXPECT_EQ(CFPosInfo::VelocityFromEdge({2, -5}, 0), CFPoint(2, -5));
}

TEST(FPosInfo, TurnsSwitchFlipBits) {
    struct {
        int from, to, sets, clears;
    } const cases[] = {
        {LRTB_TOP, LRTB_LEFT, 0, 2},     {LRTB_TOP, LRTB_RIGHT, 2, 0},    {LRTB_BOTTOM, LRTB_LEFT, 2, 0},
        {LRTB_BOTTOM, LRTB_RIGHT, 0, 2}, {LRTB_LEFT, LRTB_TOP, 0, 1},     {LRTB_LEFT, LRTB_BOTTOM, 1, 0},
        {LRTB_RIGHT, LRTB_TOP, 1, 0},    {LRTB_RIGHT, LRTB_BOTTOM, 0, 1}, {LRTB_LEFT, LRTB_RIGHT, 0, 0},
    };
    for (auto const& c : cases) {
        // Starting from 0 shows which bits get set; starting from 7 shows which get cleared and
        // that bit 4 survives.
        EXPECT_EQ(CFPosInfo::DirectToFlipType(0, c.from, c.to), c.sets);
        EXPECT_EQ(CFPosInfo::DirectToFlipType(7, c.from, c.to), 7 - c.clears);
    }
}

TEST(FPosInfo, FansAlignOnAnItem) {
    // With perGap the range spans the whole fan, so three items are 90 / 2 = 45 apart; without it,
    // 90 is the step itself. Alignment 1 puts the first item at 0, 2 the middle one and 4 the
    // last.
    struct {
        int align;
        bool perGap;
        float first, last;
    } const cases[] = {
        {0, true, -45, 45}, {2, true, -45, 45}, {1, true, 0, 90},
        {4, true, -90, 0},  {3, true, 0, 0},    {2, false, -90, 90},
    };
    for (auto const& c : cases) {
        EXPECT_EQ(CFPosInfo::FindRangeRotate(90, 0, 3, c.align, c.perGap), c.first);
        EXPECT_EQ(CFPosInfo::FindRangeRotate(90, 2, 3, c.align, c.perGap), c.last);
    }
    EXPECT_EQ(CFPosInfo::FindRangeRotate(90, 0, 1, 2, true), 0);
}

TEST(FPosInfo, ListsFreeCellsColumnByColumn) {
    CFPoint const cell(25, 25);
    // Covers cells (0, 0) and (1, 0); merely touching (2, 0) at x = 50 does not block it.
    CFRect const blocked = CFRect(-20, 0, 50, 25) + kCorner;
    CTVector<CFRect> taken;
    // A taken rectangle claims the cell that holds its centre. This one also overlaps (2, 0), (2,
    // 1) and (3, 0), but (80, 40) lies in (3, 1).
    taken.AddVector(CFRect(kCorner + CFPoint(80, 40), CFPoint(60, 60), LRTB_CENTER));
    taken.AddVector(CFRect(1e30f));
    CTPairVector<tagLineCol, CFRect> cells;
    tagLineCol const expected[] = {{0, 1}, {1, 1}, {2, 0}, {2, 1}, {3, 0}};
    ASSERT_EQ(CFPosInfo::FindEmptyArea(kArea, cell, blocked, &taken, &cells), 5);
    for (int i = 0; i < 5; ++i) {
        EXPECT_TRUE(cells[i].first == expected[i]) << i;
        EXPECT_EQ(cells[i].second, CFRect(kCorner + CFPoint(expected[i].line, expected[i].col) * 25, cell));
    }

    auto const draws = UpcomingDraws(6, 2);
    EXPECT_EQ(CFPosInfo::FindEmptyRandomArea(kArea, cell, blocked, &taken), cells[draws[0] % 5].second);
    EXPECT_EQ(lrand48(), draws[1]);
    // With the whole area blocked, the first cell is the fallback.
    EXPECT_EQ(CFPosInfo::FindEmptyRandomArea(kArea, cell, kArea, nullptr), CFRect(kCorner, cell));
    EXPECT_EQ(CFPosInfo::FindEmptyArea(kArea, cell, blocked, &taken, nullptr), 0);
}

TEST(FPosInfo, SizesTheGridByRounding) {
    // 112.5 / 25 = 4.5 still gives 4 columns, slightly more gives 5. Cells of 1e-6 would need
    // about 100 million columns and give none.
    struct {
        float width;
        CFPoint cell;
        int count;
    } const cases[] = {
        {112.5f, {25, 25}, 4}, {112.6f, {25, 25}, 5}, {12, {25, 25}, 0},
        {100, {0, 25}, 0},     {100, {-25, -25}, 0},  {100, {1e-6, 1e-6}, 0},
    };
    CTPairVector<tagLineCol, CFRect> cells;
    for (auto const& c : cases) {
        EXPECT_EQ(CFPosInfo::FindEmptyArea({kCorner, c.width, 25}, c.cell, {}, nullptr, &cells), c.count) << c.width;
        EXPECT_EQ(cells.TotalVector(), c.count);
    }
}

}  // namespace
