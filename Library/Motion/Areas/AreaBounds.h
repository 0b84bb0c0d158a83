#pragma once

#include "Library/Base/Geometry/FRect.h"
#include "Library/Base/Lists/Vector.h"

// For an owning list of things that are rectangles. `rectOf` gives the one that counts, such as the thing as placed.

/// The rectangle around all. The first that isn't empty counts in any case, the others if the thing is usable.
template <class List, class RectOf>
CFRect BoundsOf(List const& list, RectOf rectOf) {
    CFRect bounds;
    for (auto const& [key, area] : list) {
        if (bounds.IsEmpty()) {
            bounds = rectOf(*area);
        } else if (area->IsUsable()) {
            bounds.MakeIncludeRect(rectOf(*area));
        }
    }
    return bounds;
}

/// Appends the rectangles of the usable ones. Null changes nothing.
template <class List, class RectOf>
void AppendUsable(List const& list, RectOf rectOf, CTVector<CFRect>* out) {
    if (!out) return;
    for (auto const& [key, area] : list) {
        if (area->IsUsable()) out->AddVector(rectOf(*area));
    }
}
