#pragma once

#include "Library/Draw/Quads/DrawImageVecTexInfo.h"

/// What a list of quads does as one object. A null list counts as an empty one.
///
/// The first quad that has an area leads: it moves within the bounds, and those behind it follow, even beyond these, so
/// that the group keeps together. Those before it stay.
class CDrawGroup {
public:
    using Quads = CTVector<tagDrawImageVecTexInfo>;

    /// Returns the step that the leader took within `bounds`.
    static CFPoint SetMove(Quads* quads, CFPoint pos, bool absolute, CFRect const* bounds, bool rebuild);
    // The leader takes the key, and the others what it came to for the leader, which `out` receives too unless it is
    // null. Both return (0, 0).
    static CFPoint SetMove(Quads* quads, tagMoveInfo const* key, tagMoveInfo* out, CFRect const* bounds, bool rebuild);
    static CFPoint SetMove(Quads* quads, CFPoint const* center, tagMoveInfo const* key, tagMoveInfo* out,
                           CFRect const* bounds, bool rebuild);

    /// Whether anything is left of any quad. An area that isn't usable cuts nothing, and gives false.
    static bool SetClipArea(Quads* quads, CFRect clip, bool apply);
    static void NoDraw(Quads* quads, bool hide);
    static void SetSize(Quads* quads);
    /// Whether any quad is drawn.
    static bool IsDraw(Quads const* quads);
    /// The index of the first quad that is hit, or -1.
    static int IsInDrawArea(Quads const* quads, CFPoint point);
    /// The bounds of the scaled areas.
    static CFRect GetArea(Quads const* quads);
};
