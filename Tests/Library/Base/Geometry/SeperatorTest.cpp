#include "Library/Base/Geometry/Seperator.h"

#include <gtest/gtest.h>

#include "Tests/Support/Draws.h"
#include "Tests/Support/Plane.h"

namespace {

using Ints = std::vector<int>;
using Table = std::vector<std::pair<int, int>>;

constexpr long long kHuge = 9'000'000'000'000'000'000;

std::vector<std::pair<long long, long long>> Ranges(CSeperator const& units) {
    std::vector<std::pair<long long, long long>> ranges;
    for (tagSeperator const& unit : units) ranges.emplace_back(unit.m_nMin, unit.m_nMax);
    return ranges;
}

}  // namespace

TEST(Seperator, TakesUnitsOutOfAnAmount) {
    struct Case {
        tagSeperator unit;
        int type;
        long long amount;
        int parts;
        long long rest;
    };
    tagSeperator const tens(100, 10, 1u);
    tagSeperator const tenBands(100, 1000, 10u);
    Case const cases[] = {
        {tens, SEPERATORTYPE_RANGE, 45, 1, 5},
        {tens, SEPERATORTYPE_RANGE, 100, 0, 100},
        {tens, SEPERATORTYPE_MIN, 145, 14, 5},
        {tens, SEPERATORTYPE_MIN, 9, 0, 9},
        {tens, SEPERATORTYPE_MIN, -20, 0, -20},
        {tens, SEPERATORTYPE_MAX, 345, 3, 45},
        {tenBands, 2, 345, 3, 45},
        // The bands are rounded down, so there is room for one more below the maximum.
        {{0, 10, 4u}, SEPERATORTYPE_RANGE, 9, 4, 0},
        {{5, 5, 4u}, SEPERATORTYPE_RANGE, 5, 0, 5},
        {{0, 0, 1u}, SEPERATORTYPE_MIN, 7, 0, 7},
    };
    for (Case const& c : cases) {
        long long amount = c.amount;
        EXPECT_EQ(c.unit.SeperatorType(c.type, amount), c.parts) << c.amount;
        EXPECT_EQ(amount, c.rest) << c.amount;
    }
}

TEST(Seperator, MakesRunsOfUnits) {
    using Expected = std::vector<std::pair<long long, long long>>;
    CSeperator units;
    EXPECT_EQ(units.AddSeperatorMulty(1, 1000, 10, 2u), 2);
    EXPECT_EQ(Ranges(units), (Expected{{1, 10}, {10, 100}, {100, 1000}}));
    EXPECT_EQ(units[2].m_nType, 4u);
    units.FreeSeperator();
    EXPECT_EQ(units.AddSeperatorMulty(1, 1000, 10, static_cast<unsigned char>(1), static_cast<unsigned char>(3),
                                      static_cast<unsigned char>(2), static_cast<unsigned char>(9)),
              1);
    EXPECT_EQ(units[1].m_nType, 0x09020301u);

    EXPECT_EQ(units.AddSeperatorMulty(0, 1000, 10, 1u), 1);
    EXPECT_EQ(units.AddSeperatorMulty(1, 1000, 1, 1u), 1);
    units.FreeSeperator();
    EXPECT_EQ(units.AddSeperatorMulty(1, kHuge, 10, 1u), 17);
}

TEST(Seperator, SplitsIntoHeapAndTable) {
    CSeperator split;
    split.MakeSeperatorMax();
    EXPECT_EQ(split.SeperatorHeap(305), 2);
    EXPECT_EQ(split.GetSeperateHeap(), (Ints{2, 0}));
    EXPECT_EQ(split.SeperatorMinHeap(123456789), 45);
    EXPECT_EQ(split.SeperatorMinTable(123456789), 9);
    int count = 0;
    tagSeperator* unit = nullptr;
    EXPECT_TRUE(split.GetTable(3, count, &unit) && count == 6 && unit->m_nMin == 1000);
    EXPECT_FALSE(split.GetTable(16, count, &unit));
    EXPECT_EQ(split.GetTableNonTotal(), 9);
    EXPECT_EQ(split.ChangeSeperatorMinHeap(-123456789), 0);
    EXPECT_EQ(split.GetHeapTotal() + split.GetTableNonTotal() + split.GetSeperate(), 0);

    // What no unit takes is one part of the first, which here there isn't.
    CSeperator none;
    EXPECT_EQ(none.SeperatorHeap(5), 1);
    EXPECT_FALSE(none.GetHeap(0, &unit));
    EXPECT_EQ(none.SeperatorTable(5), 0);
}

TEST(Seperator, RemembersTheCountsBeforeAChange) {
    CSeperatorToInfo pile;
    pile.SetSeperatorToInfo({0, 0, 200, 200}, {0, -5}, {20, 20});
    pile.MakeSeperator(345);
    EXPECT_EQ(pile.FluctuationSeperator(-45), 5);
    EXPECT_EQ(pile.GetSeperate(), 300);
    EXPECT_EQ(pile.GetSeperateHeap(), (Ints{2, 2, 2}));
    auto const table = pile.GetSeperateTable();
    EXPECT_EQ(Table(table.begin(), table.begin() + 3), (Table{{5, 0}, {4, 0}, {3, 3}}));
    EXPECT_EQ(pile.GetTableNonTotal(), 1);
    EXPECT_EQ(pile.GetTableNonPrevTotal(), 3);
}

TEST(Seperator, LaysPartsOutAsPiles) {
    CSeperatorToInfo pile;
    pile.SetSeperatorToInfo({0, 0, 200, 200}, {0, -5}, {20, 20});
    pile.MakeSeperator(102);
    CTPairVector<int, CFPoint> parts;
    std::vector<long> const draws = UpcomingDraws(5, 4);
    pile.MakeSeperatorFrom(&parts, false);
    EXPECT_EQ(lrand48(), draws[3]);  // One for each part.
    ASSERT_EQ(parts.TotalVector(), 3);
    EXPECT_EQ((Ints{parts[0].first, parts[1].first, parts[2].first}), (Ints{0, 0, 2}));
    EXPECT_EQ(parts[1].second - parts[0].second, CFPoint(0, -5));
    EXPECT_EQ(parts[2].second.y, parts[0].second.y);

    pile.SetInsertType(InsertType_LineColLeftBottom, InsertType_DiffToBoth);
    parts.DelVector();
    pile.MakeSeperatorFrom(&parts, false);
    EXPECT_EQ(parts[0].first, 2);

    pile.m_nForm = CSeperatorToInfo::kFromHeap;
    parts.DelVector();
    pile.MakeSeperatorFrom(&parts, true);
    EXPECT_EQ((Ints{parts[0].first, parts[1].first, parts[2].first}), (Ints{0, 0, 2}));
    pile.m_nForm = 4;
    pile.MakeSeperatorFrom(&parts, true);
    EXPECT_EQ(parts.TotalVector() + pile.MakeSeperator(5), 3);
}
