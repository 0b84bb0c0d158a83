#pragma once

class CObjectViewMgr;
struct tagObjectView;

/// Whether new draw records take the place of those that a group has, or follow them.
enum class Publish { Replace, Append };

/// Gives `group` `count` records to be filled, and returns the index of the first.
int MakeRoomForViews(CObjectViewMgr& group, int count, Publish how);
/// `index` must be that of a record.
tagObjectView* ViewAt(CObjectViewMgr& group, int index);

/// Has a manager, a spawner or a set of areas fill one record of `group` for each of its members, from `first` on. With
/// `reverse` the first member fills the last record, and so is drawn on top. Returns the number of members.
template <class Set>
int FillViews(Set& set, CObjectViewMgr& group, int first, bool reverse) {
    int const count = set.GetObjectViewTotal();
    for (int i = 0; i < count; ++i) {
        set.GetObjectView(i, ViewAt(group, first + (reverse ? count - 1 - i : i)), nullptr);
    }
    return count;
}

/// The same in records that it makes; 0 for a null group.
template <class Set>
int PublishViews(Set& set, CObjectViewMgr* group, Publish how, bool reverse) {
    return group ? FillViews(set, *group, MakeRoomForViews(*group, set.GetObjectViewTotal(), how), reverse) : 0;
}

/// Has the members of an owning list fill the records of two groups: those that play go to `playing`. Returns the
/// number of members; 0 when a group is null.
template <class Set>
int PublishByPlay(Set& set, CObjectViewMgr* still, CObjectViewMgr* playing) {
    if (!still || !playing) return 0;
    int moving = 0;
    for (auto const& [key, member] : set) moving += member->IsPlay();
    MakeRoomForViews(*still, set.GetObjectViewTotal() - moving, Publish::Replace);
    MakeRoomForViews(*playing, moving, Publish::Replace);

    int nextStill = 0;
    int nextPlaying = 0;
    for (auto const& [key, member] : set) {
        bool const plays = member->IsPlay();
        member->GetObjectView(plays ? ViewAt(*playing, nextPlaying++) : ViewAt(*still, nextStill++), nullptr);
    }
    return set.GetObjectViewTotal();
}
