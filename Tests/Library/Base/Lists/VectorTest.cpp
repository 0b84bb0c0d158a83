/*
 * Checks the basic list on plain ints, strings and a type that can only be moved. Make copies a
 * std::vector into a list, each test makes its calls, and the list is compared with a std::vector
 * again. Much of it concerns bad indices, null sources and addresses, and whether a refused call
 * leaves the list and the caller's variables untouched.
 */
#include "Library/Base/Lists/Vector.h"

#include <gtest/gtest.h>

#include <climits>
#include <cstdlib>
#include <memory>
#include <string>
#include <vector>

namespace {

using Ints = std::vector<int>;

CTVector<int> Make(Ints const& values) {
    CTVector<int> list;
    list.SetVector(&values);
    return list;
}

TEST(Vector, WritesNothingForABadIndex) {
    CTVector<int> list = Make({5, 7});
    int value = -1;
    int* pointer = nullptr;
    for (int index : {-1, 2}) {
        EXPECT_FALSE(list.GetVector(index, value) || list.GetVectorPtr(index, &pointer));
        EXPECT_FALSE(list.ChangeVector(index, 1) || list.IncreaseVector(index, 1, value) || list.DelVector(index));
    }
    EXPECT_EQ(value, -1);
    EXPECT_EQ(pointer, nullptr);
    // Adds 3 to the 7 at index 1 and hands back the new value, 10.
    EXPECT_TRUE(list.IncreaseVector(1, 3, value));
    EXPECT_EQ(value, 10);
    EXPECT_TRUE(list.GetEndVectorPtr(&pointer));
    EXPECT_EQ(pointer, &list[1]);
    EXPECT_EQ(list, (Ints{5, 10}));
}

TEST(Vector, FindsTheFirstEqualElement) {
    CTVector<int> list = Make({4, 9, 4});
    EXPECT_EQ(list.FindBeginDelVector(5), -1);
    EXPECT_EQ(list.FindBeginDelVector(4), 0);
    EXPECT_EQ(list.FindBeginAddVector(4), 1);
    EXPECT_EQ(list.FindBeginAddVector(8), 2);
    Ints const more{2, 9, 1, 2};
    // Appends only what is not yet there: 9 is known, 2 and 1 are new, and the second 2 is found
    // because the first was just added. The result is the new count, 5.
    EXPECT_EQ(list.SetFindVector(&more), 5);
    EXPECT_EQ(list, (Ints{9, 4, 8, 2, 1}));
}

TEST(Vector, InsertsDefaultsUpToTheCount) {
    CTVector<int> list = Make({1, 2});
    int* added = nullptr;
    EXPECT_FALSE(list.InsertVector(3, &added) || list.InsertVector(-1, &added));
    ASSERT_TRUE(list.InsertVector(1, &added));
    *added = 7;
    // An index equal to the count appends, and a null address is no failure here, unlike in
    // AddOverVector.
    EXPECT_TRUE(list.InsertVector(3, nullptr));
    EXPECT_EQ(list, (Ints{1, 7, 2, 0}));
}

TEST(Vector, GrowsUpToAnIndex) {
    CTVector<int> list;
    int* element = nullptr;
    EXPECT_FALSE(list.AddOverVector(-1, &element));
    // Returns false for want of an address, but has already grown the list to two elements.
    EXPECT_FALSE(list.AddOverVector(1, nullptr));
    EXPECT_EQ(list.TotalVector(), 2);
    ASSERT_TRUE(list.AddOverVector(3, &element));
    *element = 5;
    EXPECT_EQ(list, (Ints{0, 0, 0, 5}));

    CTVector<std::string> texts;
    // The third argument fills the gap below the index, so "A" lands at 0 and 1. Index 0 exists by
    // the second call, so "C" replaces it and "D" goes unused.
    EXPECT_TRUE(texts.AddOverVector(2, "B", "A") && texts.AddOverVector(0, "C", "D"));
    EXPECT_FALSE(texts.AddOverVector(-1, "E", "F"));
    EXPECT_EQ(texts, (std::vector<std::string>{"C", "A", "B"}));
}

TEST(Vector, AppendsARangeOfAtLeastTwo) {
    Ints const other{3, 4, 5};
    struct {
        int from, to, result;
        Ints after;
    } const cases[] = {
        {0, 1, 3, {9, 3, 4}}, {1, 0, 3, {9, 4, 5}}, {-2, INT_MAX, 4, {9, 3, 4, 5}},
        {1, 1, 0, {9}},       {2, 0, 0, {9}},       {0, -1, 0, {9}},
    };
    // Both ends are included and cut to the source, and an end of 0 means its last index: from 1
    // to 0 appends 4 and 5. From 2 to 0 leaves the single element 5, which is too few, so nothing
    // is appended and the result is 0 instead of the new count.
    for (auto const& c : cases) {
        CTVector<int> list = Make({9});
        EXPECT_EQ(list.AddVector(&other, c.from, c.to), c.result) << c.from << ' ' << c.to;
        EXPECT_EQ(list, c.after);
    }
}

TEST(Vector, TakesItselfOrNothingAsSource) {
    CTVector<int> list = Make({1, 2, 3});
    // The typed pointer selects the overloads that take a list; a bare nullptr given to AddVector
    // would append a default element.
    CTVector<int>* const none = nullptr;
    EXPECT_EQ(list.AddVector(&list), 6);
    for (int count : {list.SetVector(&list), list.AddVector(none), list.AddVector(none, 0, 1), list.SetVector(none)}) {
        EXPECT_EQ(count, 6);
    }
    EXPECT_EQ(list, (Ints{1, 2, 3, 1, 2, 3}));
}

TEST(Vector, CreatesAndGenerates) {
    CTVector<int> list = Make({1, 2, 3});
    EXPECT_FALSE(list.CreateVector(0) || list.CreateVector(-1, 7));
    EXPECT_EQ(list.MakeGen(-1), 3);
    EXPECT_TRUE(list.CreateVector(2, 7));
    // Puts 0, 1 and 2 in front of the two sevens and returns the new count.
    EXPECT_EQ(list.MakeGen(3), 5);
    EXPECT_EQ(list, (Ints{0, 1, 2, 7, 7}));
    EXPECT_TRUE(list.CreateVector(2));
    EXPECT_EQ(list, (Ints{0, 0}));
}

TEST(Vector, ShufflesWithOneDrawForEachElementButTheFirst) {
    // This seed draws 89400484, 976015093, 1792756325, 721524505, 1214379247: partners 0, 1, 1 and 0.
    srand48(1);
    CTVector<int> list = Make({0, 1, 2, 3, 4});
    // Index i, from 1 up to 4, changes places with the draw modulo i + 1: 976015093 modulo 3 is 1,
    // so index 2 swaps with 1. The list goes 10234, 12034, 13024, 43021.
    EXPECT_EQ(list.Shuffle(), 5);
    EXPECT_EQ(list, (Ints{4, 3, 0, 2, 1}));
    // The fifth number is still to come, so the shuffle drew exactly four.
    EXPECT_EQ(lrand48(), 1214379247);
}

TEST(Vector, TakesALiteralZeroAsAValue) {
    CTVector<double> list;
    EXPECT_EQ(list.AddVector(0), 0);
    EXPECT_EQ(list.AddVector(nullptr), 1);
    EXPECT_EQ(list, (std::vector<double>{0, 0}));
}

TEST(Vector, HoldsElementsThatOnlyMoveAndHaveNoEquality) {
    struct Box {
        std::unique_ptr<int> content;
    };
    CTVector<Box> list;
    list.AddVector(Box{std::make_unique<int>(4)});
    // An empty box goes in front, changes places with the full one and is removed from the end,
    // all without copying or comparing a Box.
    EXPECT_TRUE(list.InsertVector(0, nullptr) && list.SwapVector(0, 1) && list.DelEndVector());
    EXPECT_EQ(*list[0].content, 4);
}

}  // namespace
