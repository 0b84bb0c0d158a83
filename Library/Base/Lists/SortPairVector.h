#pragma once

#include "Library/Base/Lists/ListSort.h"
#include "Library/Base/Lists/PairVector.h"

/// Sorts a `CTPairVector<K, V>` by keys of another type than the list's own sorts take, such as double.
/// `keyOf(list, index)` gives an entry's `SortKey`. The LARGEST key comes first; NaN counts as the smallest.
template <class SortKey, class K, class V>
class CTSortPairVector {
public:
    using List = CTPairVector<K, V>;

    /// Does nothing without a list.
    template <class KeyOf>
    static void SortTVectorAscend(List* list, KeyOf keyOf) {
        if (list) SortTVectorAscend(0, list->TotalVector() - 1, list, keyOf, SwapTVector);
    }

    /// Sorts the indexes `first` to `last`, exchanging entries with `swap(list, a, b)`.
    template <class KeyOf, class Swap>
    static void SortTVectorAscend(int first, int last, List* list, KeyOf keyOf, Swap swap) {
        lists::SortByKey<SortKey>(lists::Order::LargestFirst, first, last, list, keyOf, swap);
    }

    static void SwapTVector(List* list, int a, int b) { SwapVector_Sort(list, a, b); }
};
