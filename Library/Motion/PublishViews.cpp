/*
 * Makes records in a draw group and looks them up, so the header's templates manage with forward
 * declarations.
 */
#include "Library/Motion/PublishViews.h"

#include "Library/View/Records/ObjectView.h"

int MakeRoomForViews(CObjectViewMgr& group, int count, Publish how) {
    if (how == Publish::Append) {
        group.AddMakeObjectViewMgr(count);
    } else {
        group.MakeObjectViewMgr(count);
    }
    // Appending 3 records to 5 gives 8 - 3 = 5, the first new one.
    return group.TotalObjectViewMgr() - count;
}

tagObjectView* ViewAt(CObjectViewMgr& group, int index) { return &group[index].second; }
