#pragma once

#include <optional>

#include "Library/Base/Play/Touch.h"

/// The arguments of a touch handler, with or without a finger id, so that one function serves both of its forms.
struct TouchInput {
    std::optional<int> id;
    CFPoint point;
    double time = 0;
    double time2 = 0;

    /// Starts a new touch; false when it is refused. Another finger's touch is then left alone; any other is over, also
    /// when the down is not `wanted`.
    bool Begin(CTouch& tracker, bool wanted = true) const;
    /// Feeds a move or an up; false, with nothing changed, when it doesn't belong to the tracker's touch.
    bool Follow(CTouch& tracker, int phase) const;

private:
    void Feed(CTouch& tracker, int phase) const;
};

/// A handler's answer for a move or an up that it took.
constexpr int FollowResult(int phase) { return phase == TOUCH_UP ? TOUCHRESULT_UP : TOUCHRESULT_MOVE; }
