#pragma once

#include "Library/Base/Geometry/FPoint.h"
#include "Library/Base/Geometry/FRect.h"

/// The lane of a scrolling row of equal areas. The row is laid along `direction` and scrolls against it; all points
/// are top-left corners. It reaches one area past `end`, so that no gap shows while it scrolls.
///
///     tagAreaRow const row(area, size, offset, edge);
///     row.Lay(row.Step(size, gap), [&](CFPoint corner) { return AddAreaAt(corner); });
///
/// `make(corner)` adds one area and tells whether it could. A step that does not lead forward adds none.
struct tagAreaRow {
    /// No call makes more areas than this, however small the step or far off the corner.
    static constexpr int kMostAreas = 1 << 16;

    CFPoint direction;  ///< A unit step along x or y; (0, 0) while there is no lane.
    CFPoint start;      ///< The first area.
    CFPoint end;        ///< The last corner at which an area lies wholly inside.

    tagAreaRow() = default;
    /// The lane of `CFPosInfo::MakePos`.
    tagAreaRow(CFRect area, CFPoint size, CFPoint entry, int edge);

    /// From one area to the next.
    CFPoint Step(CFPoint size, CFPoint gap) const { return (size + gap) * direction; }
    bool IsPastEnd(CFPoint corner) const;
    /// Whether an area has left `region`. The one that was laid past the end, a step away, may lie outside too: it is
    /// still to enter.
    bool HasLeft(CFRect region, CFRect area, CFPoint step) const;

    /// Makes areas from `start` up to the first one past the end. Returns their number.
    template <class Make>
    int Lay(CFPoint step, Make make) const {
        return FillFrom(start, step, make);
    }

    /// The same behind the area at `last`, unless that is past the end already.
    template <class Make>
    int Refill(CFPoint last, CFPoint step, Make make) const {
        return IsPastEnd(last) ? 0 : FillFrom(last + step, step, make);
    }

    /// The same from any corner. It gets its area even when it is past the end.
    template <class Make>
    int FillFrom(CFPoint corner, CFPoint step, Make make) const {
        int made = 0;
        while (made < kMostAreas && LeadsForward(corner, step) && make(corner)) {
            ++made;
            if (IsPastEnd(corner)) break;
            corner = corner + step;
        }
        return made;
    }

private:
    /// Also false where rounding swallows the step, or a coordinate is no number.
    bool LeadsForward(CFPoint corner, CFPoint step) const;
};
