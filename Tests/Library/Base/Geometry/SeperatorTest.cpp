#include "Library/Base/Geometry/Seperator.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <limits>
#include <random>

#include "Tests/Support/Draws.h"
#include "Tests/Support/Soak.h"

namespace {

using testing::ElementsAre;
using testing::Pair;

constexpr long long kMost = std::numeric_limits<long long>::max();

CSeperator Decimal(int type = SEPERATORTYPE_RANGE) {
    CSeperator units;
    units.MakeSeperatorMax();
    units.SetSeperatorType(type);
    return units;
}

/// The parts of 1 at 0, those of 10 at 1, and so on, up to the last unit that has any.
std::vector<int> Counts(CSeperator const& split) {
    std::vector<int> counts;
    for (auto const& [before, now] : split.GetSeperateTable()) counts.push_back(now);
    while (!counts.empty() && counts.back() == 0) counts.pop_back();
    return counts;
}

TEST(Seperator, AUnitTakesItsPartsOutOfTheAmount) {
    using Split = int (tagSeperator::*)(long long&) const;
    Split const range = &tagSeperator::Seperator, min = &tagSeperator::SeperatorMin, max = &tagSeperator::SeperatorMax;
    struct {
        long long a, b;
        unsigned bands;
        Split split;
        long long amount;
        int parts;
        long long left;
    } const cases[] = {
        {100, 10, 1, range, 99, 1, 9},  // bounds in either order
        {10, 100, 0, range, 100, 0, 100},
        {100, 1000, 10, range, 345, 3, 45},
        {100, 1000, 10, range, 999, 9, 99},
        {0, 10, 4, range, 9, 4, 0},     // bands of 3: the last one begins below the maximum
        {0, 5, 4, range, 4, 0, 4},      // bands of 1: none reaches the upper end
        {10, 12, 9, range, 11, 0, 11},  // bands of 0
        {0, 10, 1, range, 7, 1, 0},
        {10, 100, 1, min, 345, 34, 5},
        {10, 100, 1, min, 9, 0, 9},
        {0, 100, 1, min, 9, 0, 9},
        {10, 100, 1, max, 345, 3, 45},
        {1, 2, 1, min, kMost, std::numeric_limits<int>::max(), 0},
    };
    for (auto const& c : cases) {
        long long amount = c.amount;
        EXPECT_EQ((tagSeperator(c.a, c.b, c.bands).*c.split)(amount), c.parts) << c.amount;
        EXPECT_EQ(amount, c.left) << c.amount;
    }
}

TEST(Seperator, SplitsIntoHeapAndTable) {
    CSeperator split = Decimal(SEPERATORTYPE_MIN);
    EXPECT_EQ(split.SeperatorTypeHeap(123'456'789), 45);
    auto const heap = split.GetSeperateHeap();
    EXPECT_THAT(std::vector(heap.begin(), heap.begin() + 7), ElementsAre(8, 7, 7, 6, 6, 6, 5));
    EXPECT_EQ(split.SeperatorTypeTable(123'456'789), 9);
    EXPECT_THAT(Counts(split), ElementsAre(9, 8, 7, 6, 5, 4, 3, 2, 1));
    EXPECT_EQ(split.GetTableTotal(), 16);

    EXPECT_EQ(split.SeperatorHeap(305), 2);
    EXPECT_THAT(split.GetSeperateHeap(), ElementsAre(2, 0));
    tagSeperator* unit = nullptr;
    ASSERT_TRUE(split.GetHeap(0, &unit));
    EXPECT_EQ(unit->m_nMin, 100);
    EXPECT_FALSE(split.GetHeap(2, &unit));

    EXPECT_EQ(split.SeperatorHeap(-1), 0);
    EXPECT_EQ(split.GetSeperate(), 0);
    EXPECT_EQ(split.GetHeapTotal(), 0);
    EXPECT_TRUE(Counts(split).empty());
}

TEST(Seperator, WhatIsLeftOverIsOnePartOfTheFirstUnit) {
    CSeperator split;
    EXPECT_EQ(split.SeperatorHeap(7), 1);  // a part of no unit
    tagSeperator* unit = nullptr;
    EXPECT_FALSE(split.GetHeap(0, &unit));
    EXPECT_EQ(split.SeperatorTable(7), 0);

    split.AddSeperator(10, 100, 1u);
    EXPECT_EQ(split.SeperatorMinHeap(35), 4);
    EXPECT_EQ(split.SeperatorMinTable(35), 3);
    EXPECT_THAT(split.GetSeperateTable(), ElementsAre(Pair(3, 1)));
}

TEST(Seperator, RunsOfUnitsEndAtTheLimit) {
    CSeperator units;
    EXPECT_EQ(units.AddSeperatorMulty(1, 1000, 10, 300u), 2);
    EXPECT_EQ(units[2].m_nMax, 1000);
    EXPECT_EQ(units[2].m_nType, 600u);
    EXPECT_EQ(units.AddSeperatorMulty(1, 1000, 10, static_cast<unsigned short>(0xFFFF), 7), 4);
    EXPECT_EQ(units[4].m_nType, 0x7FFFFu);
    EXPECT_EQ(units.AddSeperatorMulty(1, 1000, 10, 1, 2, 3, 4), 6);
    EXPECT_EQ(units[6].m_nType, 0x04030201u);

    EXPECT_EQ(units.AddSeperatorMulty(0, 1000, 10, 1u), 6);
    EXPECT_EQ(units.AddSeperatorMulty(1, 1000, 1, 1u), 6);
    EXPECT_EQ(units.AddSeperatorMulty(1, kMost, 2, 1u), 6 + 62);
    EXPECT_EQ(units.back().m_nMax, 1LL << 62);
}

TEST(SeperatorToInfo, AChangeKeepsTheCountsBefore) {
    CSeperatorToInfo pile;
    pile.SetSeperatorToInfo({0, 0, 100, 100}, {1, -2}, {10, 10});
    EXPECT_EQ(pile.MakeSeperator(345), 5);
    EXPECT_EQ(pile.FluctuationSeperator(-45), 5);
    EXPECT_EQ(pile.GetSeperate(), 300);
    EXPECT_THAT(pile.GetSeperateHeap(), ElementsAre(2, 2, 2));
    auto const table = pile.GetSeperateTable();
    EXPECT_THAT(std::vector(table.begin(), table.begin() + 3), ElementsAre(Pair(5, 0), Pair(4, 0), Pair(3, 3)));
    EXPECT_EQ(pile.GetTableNonTotal(), 1);
    EXPECT_EQ(pile.GetTableNonPrevTotal(), 3);
    EXPECT_EQ(pile.FluctuationSeperator(kMost), 9223);  // no overflow
    EXPECT_EQ(pile.FluctuationSeperator(-kMost), 0);
    EXPECT_EQ(pile.GetSeperate(), 0);
}

TEST(SeperatorToInfo, PilesStandOnTheLinesOfTheirUnits) {
    CSeperatorToInfo pile;
    pile.SetSeperatorToInfo({0, 0, 100, 100}, {1, -2}, {10, 10});
    pile.MakeSeperator(201);
    CTPairVector<int, CFPoint> parts;
    pile.MakeSeperatorFrom(&parts, false);
    auto const place = [&](int line, int col) { return pile.FindPos({line, col}, {16, 2}, true, false); };
    EXPECT_THAT(parts, ElementsAre(Pair(0, place(0, 0)), Pair(2, place(2, 0)), Pair(2, place(2, 1))));
    EXPECT_EQ(place(2, 1) - place(2, 0), CFPoint(1, -2));

    pile.SetInsertType(InsertType_LineColLeftBottom, InsertType_DiffToBoth);
    pile.m_nLineRule = 0;
    parts.DelVector();
    pile.MakeSeperatorFrom(&parts, false);
    EXPECT_THAT(parts, ElementsAre(Pair(2, place(0, 0)), Pair(2, place(0, 1)), Pair(0, place(1, 0))));

    pile.m_nForm = 4;
    pile.MakeSeperatorFrom(&parts, false);
    EXPECT_EQ(parts.TotalVector(), 3);
    pile.m_nForm = CSeperatorToInfo::kFromTable;
    pile.MakeSeperatorFrom(nullptr, false);
    EXPECT_EQ(pile.MakeSeperator(0), 0);
}

TEST(SeperatorToInfo, HeapsAreScatteredSmallPartsFirst) {
    CSeperatorToInfo heap;
    heap.AddSeperator(1, 10, 1, 20, 4, 0);
    heap.AddSeperator(10, 100, 1u);  // no key variants
    heap.SetPosArea({0, 0, 100, 100});
    EXPECT_EQ(heap.MakeSeperator(12), 2);
    auto const draws = UpcomingDraws(5, 4);
    CTPairVector<int, CFPoint> parts;
    heap.MakeSeperatorFrom(&parts, true);
    ASSERT_EQ(parts.TotalVector(), 2);
    EXPECT_EQ(parts[0].first, 20 + draws[0] % 4);
    EXPECT_EQ(parts[1].first, 0);
    srand48(5);
    lrand48();
    EXPECT_EQ(parts[0].second, heap.FindPos_Random(true));
    lrand48();
    EXPECT_EQ(parts[1].second, heap.FindPos_Random(true));
}

TEST(Seperator, ByMinimumNothingIsLost) {
    std::mt19937_64 random(SoakSeed());
    CSeperator split = Decimal(SEPERATORTYPE_MIN);
    for (int i = SoakCount(50'000); i > 0; --i) {
        long long const amount = static_cast<long long>(random() >> (10 + random() % 50));
        split.SeperatorTypeTable(amount);
        split.SeperatorTypeHeap(amount);
        long long fromHeap = 0, fromTable = 0;
        for (int unit : split.GetSeperateHeap()) fromHeap += split[unit].m_nMin;
        for (int unit = 0; unit < 16; ++unit) fromTable += split.GetSeperateTable()[unit].second * split[unit].m_nMin;
        ASSERT_EQ(fromHeap, amount);
        ASSERT_EQ(fromTable, amount);
    }
}

}  // namespace
