#pragma once

class CObjectViewMgr;
struct tagObjectView;

/// Whether new draw records take the place of those that a group has, or follow them.
enum class Publish { Replace, Append };

/// Gives `group` `count` records to be filled, and returns the index of the first.
int MakeRoomForViews(CObjectViewMgr& group, int count, Publish how);
/// `index` must be that of a record.
tagObjectView* ViewAt(CObjectViewMgr& group, int index);

/// Has a manager, a spawner or a set of areas fill one record of `group` for each of its members. With `reverse` the
/// first member fills the last record, and so is drawn on top. Returns the number of members; 0 for a null group.
template <class Set>
int PublishViews(Set& set, CObjectViewMgr* group, Publish how, bool reverse) {
    if (!group) return 0;
    int const count = set.GetObjectViewTotal();
    int const first = MakeRoomForViews(*group, count, how);
    for (int i = 0; i < count; ++i) {
        set.GetObjectView(i, ViewAt(*group, first + (reverse ? count - 1 - i : i)), nullptr);
    }
    return count;
}
