#pragma once

/// The walk of all lists of clocks and timers: asks `hasEnded(index)` for each entry in order and, with `remove`,
/// deletes those that have. True when any has. The count is read anew each time, so `hasEnded` may add entries.
template <class List, class Step>
bool SweepEnded(List& list, bool remove, Step hasEnded) {
    bool any = false;
    for (int index = 0; index < list.TotalVector();) {
        bool const ended = hasEnded(index);
        any |= ended;
        if (ended && remove) {
            list.DelVector(index);
        } else {
            ++index;
        }
    }
    return any;
}
