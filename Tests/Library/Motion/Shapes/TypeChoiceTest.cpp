/*
 * Checks where MakePType takes its next number from: a running cycle, the queue of coming types or
 * a fresh draw.
 */
#include "Library/Motion/Shapes/TypeChoice.h"

#include <gtest/gtest.h>

#include <set>
#include <vector>

namespace {

std::vector<int> Deal(CTypeChoice& choice, int count) {
    std::vector<int> types(count);
    for (int& type : types) type = choice.MakePType();
    return types;
}

TEST(TypeChoice, ANewCycleReplacesTheOldAndWinsOverTheQueue) {
    CTypeChoice choice;
    choice.MakeRandom(5, 1000, true);
    choice.MakePrevType(2);
    EXPECT_EQ(Deal(choice, 2), (std::vector{1, 2}));
    choice.MakeRandom(3, 1000, true);
    EXPECT_EQ(Deal(choice, 7), (std::vector{1, 2, 3, 1, 2, 3, 1}));
}

TEST(TypeChoice, TheQueueShowsTheComingTypes) {
    struct Counting : CTypeChoice {
        // Numbering the draws shows how the queue moves: from 1, 2, 3 a deal drops the front, adds
        // 4 and answers with the new front, 2.
        int last = 0;
        int MakeType() override { return ++last; }
    } choice;
    EXPECT_EQ(choice.MakePrevType(3), 3);
    EXPECT_EQ(Deal(choice, 2), (std::vector{2, 3}));
    EXPECT_EQ(choice.m_cPrevType.Elements().back().GetType(), 5);
    choice.MakePrevType(1);
    // With a single place the queue holds 6; the deal replaces it with 7 and answers with that.
    EXPECT_EQ(choice.MakePType(), 7);
    EXPECT_EQ(choice.MakePrevType(0), 0);
    EXPECT_EQ(choice.m_cPrevType.GetArray(), 0);
}

TEST(TypeChoice, DrawsCountFromOne) {
    CTypeChoice choice;
    EXPECT_EQ(choice.MakePType(), 1);
    choice.MakeRandom(3, 1000, false);
    auto const types = Deal(choice, 200);
    EXPECT_EQ(std::set(types.begin(), types.end()), (std::set{1, 2, 3}));
}

}  // namespace
