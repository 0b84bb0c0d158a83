/*
 * Checks CSeperatorArea, which shows an amount as a pile of chips, one type for each decimal
 * place. The set keeps a running amount: setting replaces it, adding changes it, and chips added
 * from another rectangle fly in before they join the sorted pile. Flights run at the global move
 * speed, which the fixture fixes so that the tests can derive times from distances. A flight
 * begins with a short start key, so the tests let that pass before measuring.
 */
#include "Library/Motion/Areas/SeperatorArea.h"

#include <gtest/gtest.h>

#include <limits>

#include "Library/View/Records/ResizeInfo.h"
#include "Tests/Library/Motion/Types.h"
#include "Tests/Support/Plane.h"
#include "Tests/Support/ScopedValue.h"

namespace {

using Ints = std::vector<int>;

class SeperatorArea : public testing::Test {
protected:
    static constexpr float kSpeed = 100;

    // The members, the pile rectangle among them, are initialised before this body runs. Chips are
    // 20 by 20 and lie 4 higher one upon another.
    SeperatorArea() { chips.CreateSeperatorArea(kPile, {0, -4}, {20, 20}); }

    CFRect const kPile{100, 100, 300, 300};
    ScopedValue<float> speed{gtResizeInfo.m_fMoveVelocity, kSpeed};
    CSeperatorArea chips;
};

}  // namespace

TEST_F(SeperatorArea, ShowsAnAmountAsChips) {
    // Three ones, one ten and two hundreds become types 1, 2 and 3, the smallest first.
    chips.SetSeperatorArea(213);
    EXPECT_EQ(TypesIn(chips), (Ints{1, 1, 1, 2, 3, 3}));
    EXPECT_EQ(chips[1].second->Area(), chips[0].second->Area() - CFPoint(0, 4));
    EXPECT_EQ(chips[0].second->Size(), CFPoint(20, 20));
    CMoveArea const* const first = chips[0].second.get();
    chips.AddSeperatorArea(-13);
    EXPECT_EQ(TypesIn(chips), (Ints{3, 3}));
    // The amount is now 200; the first chip object is kept and given the new type instead of being
    // made again.
    EXPECT_EQ(chips[0].second.get(), first);

    // Set up anew, it has the same units and places.
    CFRect const place = chips[0].second->Area();
    chips.CreateSeperatorArea(kPile, {0, -4}, {20, 20});
    chips.SetSeperatorArea(200);
    EXPECT_EQ(TypesIn(chips), (Ints{3, 3}));
    EXPECT_EQ(chips[0].second->Area(), place);

    chips.SetSeperatorArea(0);
    EXPECT_EQ(chips.TotalMoveAreas(), 0);
    EXPECT_FALSE(chips.Update(1));
}

TEST_F(SeperatorArea, AddedChipsFlyInAndJoinThePile) {
    CFRect const purse(400, 100, 500, 200);
    chips.SetSeperatorArea(100);
    // The new chips stand behind the pile, largest first, while they fly: 3 for the old hundred,
    // then 2, 2 and 1 for 21.
    chips.AddSeperatorArea(21, purse);
    EXPECT_EQ(TypesIn(chips), (Ints{3, 2, 2, 1}));
    for (int i = 1; i < 4; ++i) {
        EXPECT_TRUE(purse.PtInRect(chips[i].second->TopLeft()) && purse.PtInRect(chips[i].second->BottomRight()));
    }
    EXPECT_TRUE(chips.Update(0.5));
    EXPECT_EQ(chips.TotalMoveAreas(), 4);
    // The longest way is less than 400.
    EXPECT_FALSE(chips.Update(4));
    // After landing, the chips are sorted again as the amount 121.
    EXPECT_EQ(TypesIn(chips), (Ints{1, 2, 2, 3}));
    EXPECT_FALSE(chips.Update(1));
    // Clearing also resets the amount, so adding 1 shows a single chip and not 122.
    chips.ClearSeperatorArea();
    chips.AddSeperatorArea(1);
    EXPECT_EQ(TypesIn(chips), (Ints{1}));
}

TEST_F(SeperatorArea, MovesTheWholePileToTheSamePlaces) {
    CFRect const pot(0, 400, 400, 800);
    // Five digits give five chips of different types, and so several ways of different length.
    chips.SetSeperatorArea(11111);
    std::vector<std::pair<CFPoint, CFPoint>> ways;
    float shortest = std::numeric_limits<float>::infinity();
    for (auto const& [key, chip] : chips) {
        CFPoint const from = chip->TopLeft();
        // The pot is twice as wide and high as the pile, so the offset from the corner doubles: a
        // chip 30 in from the pile's left lands 60 in from the pot's.
        ways.emplace_back(from, (from - kPile.TopLeft()) * 2 + pot.TopLeft());
        shortest = std::min(shortest, ways.back().first.Length(ways.back().second));
    }
    chips.MoveSeperatorArea(pot);
    EXPECT_TRUE(chips.Update(0.02));  // The start keys.
    // Just long enough for the chip with the shortest way, so at least one has landed while others
    // still fly.
    EXPECT_TRUE(chips.Update(shortest / kSpeed));
    int arrived = 0;
    for (std::size_t i = 0; i < ways.size(); ++i) {
        if (chips[i].second->IsPlay()) continue;
        EXPECT_TRUE(PointNear(chips[i].second->TopLeft(), ways[i].second, 0.01f));
        ++arrived;
    }
    EXPECT_GT(arrived, 0);
    EXPECT_FALSE(chips.Update(10));
    // Once all have arrived, the pile is laid out again at its own place.
    EXPECT_EQ(chips[0].second->TopLeft(), ways[0].first);
}

// A pot that goes to two winners sets out for the second before it has come to the first.
TEST_F(SeperatorArea, AChipInFlightTurnsToItsNewPlace) {
    CMoveArea chip;
    chip.SetMoveArea({100, 100}, {20, 20}, LRTB_LEFT | LRTB_TOP);
    // Half a second covers about 50 units, so the chip is turned near (150, 100) and again near
    // (150, 150). The last way is about 70 long, which leaves it still flying after the loop.
    for (CFPoint goal : {CFPoint(300, 100), CFPoint(150, 250), CFPoint(100, 100)}) {
        CSeperatorArea::Fly(chip, goal);
        chip.Update(0.02);  // The start key.
        chip.Update(0.5);
    }
    EXPECT_TRUE(chip.IsPlay());
    while (chip.IsPlay()) chip.Update(0.1);
    EXPECT_TRUE(PointNear(chip.TopLeft(), {100, 100}, 0.01f)) << chip.left << ", " << chip.top;
}
