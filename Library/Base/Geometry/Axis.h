#pragma once

#include "Library/Base/Geometry/FRect.h"
#include "Library/Base/LRTB.h"

/// The extent of a rectangle along one axis.
struct Span {
    float low = 0;
    float high = 0;

    constexpr float Size() const { return high - low; }
    constexpr float Center() const { return low + Size() / 2; }
};

/// The horizontal or the vertical half of points, rectangles and side flags, so that a layout rule is written once
/// and applied to both.
struct Axis {
    enum class Side { None, Low, High, Center };

    float tagFPoint::*coordinate;
    float tagFRect::*lowEdge;
    float tagFRect::*highEdge;
    int lowFlag;
    int highFlag;

    constexpr float Of(tagFPoint const& p) const { return p.*coordinate; }
    constexpr Span Of(tagFRect const& r) const { return {r.*lowEdge, r.*highEdge}; }
    constexpr void Set(tagFRect& r, Span span) const {
        r.*lowEdge = span.low;
        r.*highEdge = span.high;
    }
    /// What the flags name on this axis: the low side wins over the high side, and both over the centre.
    constexpr Side SideOf(int flags) const {
        if (flags & lowFlag) return Side::Low;
        if (flags & highFlag) return Side::High;
        return flags & LRTB_CENTER ? Side::Center : Side::None;
    }
};

inline constexpr Axis kAxisX{&tagFPoint::x, &tagFRect::left, &tagFRect::right, LRTB_LEFT, LRTB_RIGHT};
inline constexpr Axis kAxisY{&tagFPoint::y, &tagFRect::top, &tagFRect::bottom, LRTB_TOP, LRTB_BOTTOM};

/// The point whose coordinates `rule(axis)` gives, x first.
template <class Rule>
CFPoint PointByAxis(Rule rule) {
    float const x = rule(kAxisX);
    float const y = rule(kAxisY);
    return {x, y};
}

/// The rectangle whose spans `rule(axis)` gives, the horizontal one first.
template <class Rule>
CFRect RectByAxis(Rule rule) {
    Span const x = rule(kAxisX);
    Span const y = rule(kAxisY);
    return {x.low, y.low, x.high, y.high};
}
