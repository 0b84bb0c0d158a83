#pragma once

namespace lists {

/// Positive when `a` is the larger, negative when `b` is, else 0. NaN is smaller than every number and equal to
/// itself: without a place of its own in the order a sort would never end.
template <class Key>
int CompareKeys(Key a, Key b) {
    bool const aIsNumber = a == a;
    bool const bIsNumber = b == b;
    return aIsNumber && bIsNumber ? (a > b) - (a < b) : aIsNumber - bIsNumber;
}

/// The quicksort behind every sort of the lists, over the indexes `first` to `last`. It isn't stable, and where equal
/// keys end decides card hands, so the steps must stay exactly these.
///
/// `pivotAt(index)` makes the test for one range: a function of an index that is positive when that entry belongs in
/// front of the pivot, negative when behind it. `swap(list, a, b)` exchanges two entries.
template <class List, class PivotAt, class Swap>
void QuickSort(int first, int last, List* list, PivotAt const& pivotAt, Swap& swap) {
    while (first <= last) {
        auto const precedence = pivotAt(first);
        int i = first + 1;
        int j = last;
        while (i < j) {
            while (precedence(i) >= 0 && i < last) ++i;
            while (precedence(j) <= 0 && j > first) --j;
            if (i < j) swap(list, i, j);
        }
        if (precedence(j) > 0) swap(list, first, j);
        QuickSort(first, j - 1, list, pivotAt, swap);
        first = j + 1;
    }
}

enum class Order { LargestFirst, SmallestFirst };

/// Sorts by `keyOf(list, index)`, taken as a `Key`. The pivot's key is read once a range, every other afresh.
template <class Key, class List, class KeyOf, class Swap>
void SortByKey(Order order, int first, int last, List* list, KeyOf& keyOf, Swap& swap) {
    int const sign = order == Order::LargestFirst ? 1 : -1;
    auto const pivotAt = [&](int pivotIndex) {
        Key const pivot = keyOf(list, pivotIndex);
        return [&, pivot](int index) { return sign * CompareKeys<Key>(keyOf(list, index), pivot); };
    };
    QuickSort(first, last, list, pivotAt, swap);
}

/// Sorts by `compare(list, pivotIndex, index)`, the greater entry first.
template <class List, class Compare, class Swap>
void SortByComparison(int first, int last, List* list, Compare& compare, Swap& swap) {
    auto const pivotAt = [&](int pivotIndex) {
        return [&, pivotIndex](int index) { return CompareKeys<int>(0, compare(list, pivotIndex, index)); };
    };
    QuickSort(first, last, list, pivotAt, swap);
}

}  // namespace lists

/// The sorts' default exchange, for any of the lists. Does nothing without a list.
template <class List>
void SwapVector_Sort(List* list, int a, int b) {
    if (list) list->SwapVector(a, b);
}
