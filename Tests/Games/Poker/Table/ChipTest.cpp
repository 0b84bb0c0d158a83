/*
 * Checks the chips on the table: how many lie in the pot and at each seat, and how they travel. An
 * amount is shown by as many chips as the sum of its digits, so the expected numbers follow from
 * the bets. Time passes only through Run, which updates the chips in small steps.
 */
#include "Games/Poker/Table/Chip.h"

#include <gtest/gtest.h>

#include "Library/View/Records/ResizeInfo.h"
#include "Tests/Support/ScopedValue.h"

namespace {

constexpr float kSpeed = 100;
constexpr CFRect kSeatCards(0, 400, 80, 460);

struct Chips : testing::Test {
    // The body runs after the members are set up, so the speed below already applies.
    Chips() { Create(); }

    void Create() {
        chips.CreateChip(CFRect(289, 250, 374, 300), CFPoint(0, -2), CFPoint(16, 16));
        for (int seat = 0; seat < 2; ++seat) {
            chips.AddChipArea(CFRect(100, 100 + 100 * seat, 160, 130 + 100 * seat), CFPoint(0, -2), CFPoint(16, 16));
        }
    }
    void Run(double seconds) {
        // Small steps let the chips travel as they do in play, instead of jumping with one big
        // update.
        for (; seconds > 0; seconds -= 0.05) chips.Update(0.05);
    }
    // Takes the type and place of each chip, so two pots are equal only if every chip lies in the
    // same spot.
    std::vector<std::pair<int, CFPoint>> Pot() const {
        std::vector<std::pair<int, CFPoint>> pot;
        for (auto const& [key, chip] : chips) pot.emplace_back(chip->Type(), chip->TopLeft());
        return pot;
    }
    int SeatChips(int seat) const { return chips.vSeatChips[seat].second->TotalMoveAreas(); }

    ScopedValue<float> speed{gtResizeInfo.m_fMoveVelocity, kSpeed};
    CChip chips;
};

}  // namespace

TEST_F(Chips, ThePotIsTheSameInEveryGame) {
    chips.SetChip(1234);
    auto const first = Pot();
    // 1 + 2 + 3 + 4 chips. Each next chip of a pile lies 2 units higher.
    ASSERT_EQ(first.size(), 10u);
    EXPECT_EQ(first.front().first, 1);
    EXPECT_EQ(first.back().first, 4);
    EXPECT_EQ(first[1].second - first[0].second, CFPoint(0, -2));
    Create();
    chips.SetChip(1234);
    EXPECT_EQ(Pot(), first);
    chips.SetChip(0);
    EXPECT_TRUE(Pot().empty());
}

TEST_F(Chips, BetsGoToTheSeatThenToThePotAndToTheWinner) {
    chips.SetChip(20);
    chips.AddChip(1, 500, kSeatCards);
    // The chips belong to the seat at once, while they are still on their way.
    EXPECT_EQ(SeatChips(1), 5);
    EXPECT_TRUE(chips.IsMoves());
    Run(6);
    EXPECT_FALSE(chips.IsMoves());
    chips.AddChip(1, 50, kSeatCards);
    Run(6);
    // The amounts are added before they are laid out: 550 takes 5 + 5 chips.
    EXPECT_EQ(SeatChips(1), 10) << "one pile of 550";
    EXPECT_EQ(Pot().size(), 2u);

    // The argument is the whole new pot, 20 + 550, not just what comes in. 570 takes 5 + 7 = 12
    // chips.
    chips.MoveSeperatorChip(570);
    EXPECT_TRUE(chips.IsMoves());
    Run(6);
    EXPECT_EQ(SeatChips(1), 0);
    EXPECT_EQ(Pot().size(), 12u);

    chips.MoveChip(kSeatCards);
    Run(6);
    EXPECT_TRUE(Pot().empty());
}

TEST_F(Chips, ATurnWithoutBetsTakesNothingFromTheNextOne) {
    // Gathers while no seat has chips. Nothing of that may linger and sweep away the bet of 30
    // made afterwards.
    chips.MoveSeperatorChip(90);
    Run(1);
    chips.AddChip(0, 30, kSeatCards);
    Run(6);
    EXPECT_EQ(SeatChips(0), 3);
}
