/*
 * Compares the random number functions with the C library's generators and with known values, then
 * checks ranges, weighted picks, their tables and a bracket search. The generator's state lives in
 * a buffer supplied by the caller, so tests that switch buffers restore the previous one before
 * theirs goes out of scope. Reseeding before a pick lets different functions be judged on the same
 * draw.
 */
#include "Library/Base/ToRandom.h"

#include <gtest/gtest.h>

#include <cstdlib>

#include "Tests/Support/Draws.h"

TEST(ToRandom, GivesTheSequenceOfTheCLibrarysGenerator) {
    ToRandom::SRand(1);
    for (int size : {32, 64, 128, 256, 300}) {
        alignas(int) char theirs[300];
        // One byte larger so that the state can start at ours + 1, which checks that the buffer
        // needs no alignment.
        char ours[301];
        char* const theirPrevious = initstate(12345, theirs, size);
        char* const ourPrevious = ToRandom::InitState(12345, ours + 1, size);
        for (int i = 0; i < 200; ++i) EXPECT_EQ(ToRandom::Random32(), random()) << size;
        setstate(theirPrevious);
        EXPECT_EQ(ToRandom::SetState(ourPrevious), ours + 1);
    }
    // This is the first value for seed 1, so the draws made in the other buffers didn't advance
    // this state.
    EXPECT_EQ(ToRandom::Random32(), 1804289383);
}

TEST(ToRandom, TheSmallestBufferRunsParkMiller) {
    char buffer[8];
    EXPECT_EQ(ToRandom::InitState(1, buffer, 7), nullptr);
    char* const previous = ToRandom::InitState(1, buffer, 8);
    // InitState has already used up the first 100 values, so 9,899 draws here leave the 10,000th
    // for the next line.
    for (int i = 101; i < 10000; ++i) ToRandom::Random32();
    EXPECT_EQ(ToRandom::Random32(), 1043618065);  // The published 10,000th value.
    ToRandom::SetState(previous);
    // Multiplying 0 would give 0 for ever, so a zero seed has to be replaced.
    EXPECT_EQ(ToRandom::Good_Rand(0), 520932930);
    EXPECT_EQ(ToRandom::Good_Rand(0xFFFFFFFF), 0x7FFFFFFF - 16807);  // As -1, however wide a long is.
}

TEST(ToRandom, GoesOnWhereItLeftABuffer) {
    ToRandom::SRand(1);
    ToRandom::Random32();
    char other[64];
    char* const first = ToRandom::InitState(9, other, sizeof other);
    ToRandom::Random32();
    ToRandom::SetState(first);
    // A size that isn't positive gives the raw number, here the second value for seed 1; the draw
    // from the other buffer took nothing from this sequence.
    EXPECT_EQ(ToRandom::Random32(-5), 846930886);
    EXPECT_EQ(ToRandom::Random32(1000), 1681692777 % 1000);
}

TEST(ToRandom, RangesTakeThreeDrawsInOrderAndNoneForEqualEnds) {
    auto const d = UpcomingDraws(7, 4);
    // Shifting by 30 keeps only the lowest two bits of the first draw in a 32-bit word. The equal
    // ends below use no draws, so these three go to the range from 0 and the fourth to RandomF.
    unsigned const joined = (d[0] << 30) + (d[1] << 15) + d[2];
    EXPECT_EQ(ToRandom::RandomRangeF(2, 2), 2);
    EXPECT_EQ(ToRandom::RandomRangeD(2, 2), 2);
    EXPECT_NEAR(ToRandom::RandomRangeD(0, 4294967295.0), joined, 1e-3);
    EXPECT_FLOAT_EQ(ToRandom::RandomF(0, 32767), d[3] & 0x7FFF);

    srand48(7);
    // Ends in falling order are allowed and run down from the first.
    EXPECT_FLOAT_EQ(ToRandom::RandomRangeF(10, 2), 10 - 8 * (joined / 4294967295.0));
}

TEST(ToRandom, ABoundaryGoesToTheEarlierWeight) {
    ToRandom::Weights const weights = {0, 3, 0, 5};
    ToRandom::PersentTable table;
    int const total = ToRandom::MakePersentTable(&table, &weights);
    for (int seed = 1; seed <= 60; ++seed) {
        // Seeds again before each pick, so the variants all decide on the same number.
        auto const seeded = [&](auto pick) { return ToRandom::SRand(seed), pick(); };
        int const number = seeded([] { return ToRandom::Random32(); });
        // The weights sum to 8 and the draw runs from 0 to 8, both included, hence % 9. Draws 0 to
        // 3 go to index 1 and 4 to 8 to index 3; indices with weight 0 aren't picked, even by a
        // draw of 0.
        int const expected = number % 9 <= 3 ? 1 : 3;
        EXPECT_EQ(seeded([&] { return ToRandom::PersentMakeRandomValue32(&weights, false); }), expected);
        // A negative number ends the list, so the 99 isn't read as a weight.
        EXPECT_EQ(seeded([&] { return ToRandom::PersentMakeRandomValue32(0, 3, 0, 5, -1, 99); }), expected);
        EXPECT_EQ(seeded([&] { return ToRandom::PersentMakeRandomValue32(&table, total, false); }), expected);
        EXPECT_EQ(seeded([&] { return ToRandom::PersentMakeRandomValueMulti32(&weights, 2, false); }),
                  number % 17 <= 6 ? 1 : 3);

        unsigned const draw = UpcomingDraws(seed, 1)[0];
        EXPECT_EQ(ToRandom::PersentMakeRandomValue(&weights, false), draw % 9 <= 3 ? 1 : 3);
    }
    EXPECT_EQ(ToRandom::PersentMakeRandomValue(0, 0, -1), -1);
    EXPECT_EQ(ToRandom::PersentMakeRandomValue(nullptr, false), -1);
}

TEST(ToRandom, TablesKeepARangeForEveryIndex) {
    using Table = ToRandom::PersentTable;
    ToRandom::Weights const weights = {2, 1, 3};
    std::vector<int> const listed = {1};
    Table table = {{8, 9}};
    EXPECT_EQ(ToRandom::MakePersentTable(&table, &weights), 6);
    // This function appends to what the table held, while the Multi ones replace it.
    EXPECT_EQ(table, (Table{{8, 9}, {0, 2}, {2, 3}, {3, 6}}));
    EXPECT_EQ(ToRandom::MakePersentTableMulti(&table, &weights, &listed, 10, false), 50);
    // Index 1 is listed and gets an empty range instead of being left out, so positions in the
    // table still match the weights.
    EXPECT_EQ(table, (Table{{0, 20}, {20, 20}, {20, 50}}));
    EXPECT_EQ(ToRandom::MakePersentTableMulti2(&table, &weights, &listed, 10, true), 40);
    EXPECT_EQ(ToRandom::MakePersentTableMulti(&table, nullptr, 10), 0);
    // The call with null weights returned 0 and left the previous table as it was.
    EXPECT_EQ(table, (Table{{0, 0}, {0, 10}, {10, 40}}));
    EXPECT_EQ(ToRandom::MakePersentTableMulti(&table, &weights, nullptr, 10, true), 60);
}

TEST(ToRandom, FindsTheBracketOfAValue) {
    std::vector<int> const bounds = {5, 5, 9};
    // The first bound that isn't below the value wins, so 5 gives 0 and the repeated bound at
    // index 1 is never chosen. Values below 1 or above 9 give the number of bounds, 3.
    for (auto [value, index] : {std::pair{0, 3}, {1, 0}, {5, 0}, {6, 2}, {9, 2}, {10, 3}}) {
        EXPECT_EQ(ToRandom::RangeValue(value, &bounds), index) << value;
    }
}
