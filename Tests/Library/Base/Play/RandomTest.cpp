/*
 * Checks a weighted chooser of indexes: how a draw walks over the weights, which indexes can come
 * out, and what is returned when none can. MakeRandom uses two generators, lrand48 for the start
 * and ToRandom for the distance, so the ring test seeds both. Where the set of possible results
 * matters, a test draws many times and compares what turned up.
 */
#include "Library/Base/Play/Random.h"

#include <gtest/gtest.h>

#include <cstdlib>
#include <set>

#include "Library/Base/ToRandom.h"

namespace {

std::set<int> Drawable(CRandom const& chooser) {
    std::set<int> drawn;
    // With three equal weights, the chance that one is missed in 200 draws is about (2/3)^200 for
    // each, practically nil.
    for (int i = 0; i < 200; ++i) drawn.insert(chooser.GetRandom(false));
    return drawn;
}

CRandom ThreeEqualEntries() {
    CRandom chooser;
    chooser.CreateRandom(3, 1000, 0);
    return chooser;
}

}  // namespace

TEST(Random, WalksTheRingFromARandomStart) {
    // The fourth number of seed 1 is 1714636915, or 19 modulo 2 * 10 + 1: one pass over the weights, and 9 more.
    int const lastBefore[] = {2, 0, 1};
    // From start 0 the walk passes 5 + 3 = 8, so 9 falls in the 2 of index 2, the last one before
    // the start. From start 1 it passes 3 + 2 and ends in index 0.
    for (int seed = 0; seed < 12; ++seed) {
        srand48(seed);
        int const start = lrand48() % 3;
        long const following = lrand48();
        srand48(seed);
        ToRandom::SRand(1);
        for (int i = 0; i < 3; ++i) ToRandom::Random32();
        EXPECT_EQ(CRandom::MakeRandom(5, 3, 2, -1), lastBefore[start]);
        // Each generator must have given exactly one number.
        EXPECT_EQ(lrand48(), following);
        EXPECT_EQ(ToRandom::Random32(), 1957747793);
    }
    // -1 ends the list, so here there are no weights at all.
    EXPECT_EQ(CRandom::MakeRandom(-1), 0);
}

TEST(Random, DrawsOnlyIndexesWithTheSelectFlag) {
    CRandom chooser = ThreeEqualEntries();
    chooser.SetAddRandom(10);
    chooser.AddExcept(1);
    EXPECT_EQ(Drawable(chooser), (std::set{10, 12}));
    // Turns the choice round: now only the excepted index is drawn.
    chooser.SetCheck(1);
    EXPECT_EQ(Drawable(chooser), (std::set{11}));
    chooser.ClearExcept();
    EXPECT_EQ(Drawable(chooser), (std::set{10, 11, 12}));

    // 7 is no index and does no harm. With all three excepted, the draw falls back to index 0 plus
    // the offset of 10.
    std::vector<int> const all = {2, 1, 0, 7};
    chooser.MakeExcept(&all);
    EXPECT_EQ(chooser.RestExcept(), 0);
    EXPECT_EQ(Drawable(chooser), (std::set{10}));
}

TEST(Random, AShortWeightArrayExceptsTheRest) {
    CRandom chooser = ThreeEqualEntries();
    CTDArray<int> weights;
    weights.CreateArray(2, 5);
    chooser.SetRange(&weights);
    EXPECT_EQ(Drawable(chooser), (std::set{0, 1}));
    chooser.CheckRandom();
    EXPECT_EQ(chooser.TotalExcept(), 0);
}

TEST(Random, TheInverseTurnsWeightsRoundAndKeepsValues) {
    CRandom source = ThreeEqualEntries();
    source.SetRandom(1, 0, 77);
    CRandom inverse;
    // Each weight becomes 1000 minus itself, so only index 1, which had 0, can be drawn.
    ASSERT_TRUE(inverse.SetRandomInverse(&source, 1000));
    EXPECT_EQ(Drawable(source), (std::set{0, 2}));
    int value = 0;
    EXPECT_EQ(inverse.GetRandom(value, false), 1);
    EXPECT_EQ(value, 77);
    inverse.SetAddRandom(5);
    EXPECT_EQ(inverse.GetRandom(value, false), 6);
    EXPECT_EQ(value, 0);
}

TEST(Random, NegativeWeightsAndFailedCreationsGiveAnAnswer) {
    CRandom chooser = ThreeEqualEntries();
    chooser.SetRandom(1);
    // 1 - 50 = -49 is kept below zero, and draws must still stay within the indexes.
    EXPECT_EQ(chooser.Decrease(1, 50), -49);
    EXPECT_LE(*Drawable(chooser).rbegin(), 2);
    chooser.CheckRandom();
    EXPECT_LE(*Drawable(chooser).rbegin(), 2);

    chooser.SetAddRandom(10);
    EXPECT_FALSE(chooser.CreateRandom(-2, 1, 0));
    EXPECT_TRUE(chooser.IsEmptyRandom());
    // An empty chooser answers 0 without adding the offset of 10.
    EXPECT_EQ(chooser.GetRandom(false), 0);
}

TEST(Random, TheEndOfItsClockAdmitsAllIndexes) {
    CRandom chooser = ThreeEqualEntries();
    EXPECT_EQ(chooser.Update(1, true), 0);
    chooser.SetProcess(1);
    chooser.Play();
    for (bool loop : {true, false}) {
        chooser.AddExcept(0);
        EXPECT_EQ(chooser.Update(0.6, loop), PROCESS_ING);
        EXPECT_EQ(chooser.TotalExcept(), 1);
        // 0.6 + 0.6 passes the end at 1. That lifts the exceptions in both modes, but without a
        // loop the clock also stops.
        EXPECT_EQ(chooser.Update(0.6, loop), loop ? 0x1002 : 0x40);
        EXPECT_EQ(chooser.TotalExcept(), 0);
    }
    EXPECT_FALSE(chooser.IsProcess());
}
