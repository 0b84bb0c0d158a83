#include "Library/Base/Lists/ListSort.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <cmath>
#include <random>
#include <string>
#include <vector>

#include "Library/Base/Lists/PairVector.h"
#include "Library/Base/Lists/SortPairVector.h"
#include "Tests/Support/Soak.h"

namespace {

using Hand = CTPairVector<int, char>;

/// Entries named a, b, c, … with these keys.
template <class Key>
CTPairVector<Key, char> Make(std::vector<Key> const& keys) {
    CTPairVector<Key, char> list;
    for (Key key : keys) list.AddVector(key, static_cast<char>('a' + list.TotalVector()));
    return list;
}

template <class List>
std::string Names(List const& list) {
    std::string names;
    for (auto const& entry : list) names += entry.second;
    return names;
}

unsigned long long KeyOf(Hand* list, int index) { return (*list)[index].first; }
int Difference(Hand* list, int a, int b) { return (*list)[a].first - (*list)[b].first; }

TEST(ListSort, TakesTheSameStepsInEveryForm) {
    struct {
        std::vector<int> keys;
        char const* order;
        char const* swaps;
    } const cases[] = {
        {{}, "", ""},
        {{4}, "a", ""},
        {{5, 1, 9}, "cab", "12 01 "},
        {{1, 2, 3, 4}, "dcba", "03 12 "},
        {{4, 3, 2, 1}, "abcd", ""},
        {{2, 2, 1}, "abc", ""},
        {{1, 2, 2}, "cba", "02 "},
        {{2, 3, 2, 1, 3}, "ebcad", "34 03 "},
    };
    for (auto const& c : cases) {
        std::string swaps;
        auto const swap = [&](Hand* list, int a, int b) {
            swaps += std::to_string(a) + std::to_string(b) + ' ';
            list->SwapVector(a, b);
        };
        auto const mirroredKey = [](Hand* list, int index) { return 10 - KeyOf(list, index); };

        Hand ascend = Make(c.keys), descend = ascend, compared = ascend, byDouble = ascend;
        ascend.Sort_VectorAscend(KeyOf, swap);
        descend.Sort_VectorDescend(mirroredKey, swap);
        compared.Sort_VectorCmpAscend(Difference, swap);
        CTSortPairVector<double, int, char>::SortTVectorAscend(&byDouble, KeyOf);

        for (Hand const* list : {&ascend, &descend, &compared, &byDouble}) EXPECT_EQ(Names(*list), c.order);
        EXPECT_EQ(swaps, std::string(c.swaps) + c.swaps + c.swaps) << c.order;
    }
}

TEST(ListSort, ComparesKeysUnsigned) {
    Hand list = Make<int>({1, -1, 7});
    list.Sort_VectorAscend([](Hand* hand, int index) { return (*hand)[index].first; }, SwapVector_Sort);
    EXPECT_EQ(Names(list), "bca");
}

TEST(ListSort, LeavesEntriesOutsideTheRangeAlone) {
    Hand list = Make<int>({9, 3, 2, 1, 0});
    Hand::Sort_VectorDescend(1, 3, &list, KeyOf, SwapVector_Sort);
    EXPECT_EQ(Names(list), "adcbe");
}

TEST(ListSort, PutsNaNBehindEveryNumber) {
    using Sort = CTSortPairVector<double, double, char>;
    auto const keyOf = [](Sort::List* list, int index) { return (*list)[index].first; };
    auto list = Make<double>({NAN, 1.25, -INFINITY, NAN, 1.5, -2});
    Sort::SortTVectorAscend(&list, keyOf);
    EXPECT_EQ(Names(list).substr(0, 4), "ebfc");

    Sort::SortTVectorAscend(nullptr, keyOf);
    Sort::SwapTVector(nullptr, 0, 1);
}

TEST(ListSort, OrdersRandomListsAndLosesNothing) {
    std::mt19937 random(SoakSeed());
    for (int round = SoakCount(10000); round > 0; --round) {
        std::vector<int> keys(random() % 20);
        for (int& key : keys) key = static_cast<int>(random() % 8);
        Hand const before = Make(keys);
        Hand list = before;
        list.Sort_VectorDescend(KeyOf);
        ASSERT_TRUE(std::ranges::is_sorted(list, {}, &Hand::value_type::first));
        ASSERT_TRUE(std::ranges::is_permutation(list, before));
    }
}

}  // namespace
