#pragma once

#include "Library/View/ObjectView.h"

/// Has each object of an owning keyed list fill one record of `group`, which must have them, from the record `first`
/// on. With `reverse` the first object fills the last of these, and so is drawn on top. Returns the number of objects.
template <class List>
int PublishAreas(List const& areas, CObjectViewMgr& group, int first, bool reverse) {
    int const count = areas.TotalVector();
    for (int i = 0; i < count; ++i) {
        areas[i].second->GetObjectView(&group[first + (reverse ? count - 1 - i : i)].second, nullptr);
    }
    return count;
}
