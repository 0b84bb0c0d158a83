// The tests of a moving circle against segments, outlines and upright rectangles.
#include <cmath>

#include "Library/Base/LRTB.h"
#include "Library/Motion/Bodies/VMotionClash.h"

namespace {

/// Sets a circle against the line ab on the side from which it came, where `contact` is the foot of its centre.
void SetAgainstLine(tagVector3& move, tagVector3& contact, tagVector3 a, tagVector3 b, tagVector3 position,
                    tagVector3 previous, float radius) {
    // Only the sign matters: 0 on the line, and opposite signs on its two sides.
    auto const sideOf = [&](tagVector3 p) {
        return tagVector2::DirectionToDir(a.ToVector2(), b.ToVector2(), p.ToVector2());
    };
    int const side = sideOf(position);
    // With the centre on the line there is no direction from the foot to the centre, so the way
    // back to the previous place is taken instead.
    if (side == 0) {
        contact = position;
        move = (previous - position).Unit() * radius;
        return;
    }
    // A previous place on the line itself gives 0 and counts as crossed too.
    bool const crossed = side * sideOf(previous) <= 0;
    tagVector3 const away = position - contact;
    // Either way the centre ends one radius from the line. With radius 10 and the centre 4 from
    // its foot, it is pushed 6 farther out, or 14 back through the line if it had crossed.
    move = crossed ? -away.Unit() * (away.Length() + radius) : away.Unit() * (radius - away.Length());
}

/// A side that a circle has hit.
struct SideHit {
    int side = 0;  ///< 0 for none.
    tagVector3 move;
    tagVector3 contact;
    float distance = 0;  ///< How far off the circle was before; only compared.
};

// The four corners of a rectangle, looked up by LRTB flags so that the tests can treat all sides
// alike.
struct Corners {
    tagVector3 tl;
    tagVector3 tr;
    tagVector3 bl;
    tagVector3 br;

    // Expects one flag for each direction: without the left flag it takes the right, and without
    // the top flag the bottom.
    tagVector3 Of(int sides) const {
        bool const left = (sides & LRTB_LEFT) != 0;
        return sides & LRTB_TOP ? left ? tl : tr : left ? bl : br;
    }
    /// A side from its left or top end.
    tagVector3 StartOf(int side) const { return side == LRTB_RIGHT ? tr : side == LRTB_BOTTOM ? bl : tl; }
    tagVector3 EndOf(int side) const { return side == LRTB_LEFT ? bl : side == LRTB_TOP ? tr : br; }
};

/// The nearer of an upright and a level side, or the corner between them when they are equally near.
int NearerSide(tagVector3& contact, SideHit const& upright, SideHit const& level, Corners const& corners) {
    // Equal means exactly equal, and both distances must be measured in the same way for that to
    // have a meaning.
    bool const isCorner = upright.side && level.side && upright.distance == level.distance;
    if (isCorner) {
        contact = corners.Of(upright.side | level.side);
        return upright.side | level.side;
    }
    // If neither side was hit, this falls to `level`, whose side is 0; the result is then 0 and
    // `contact` stays as it was.
    bool const isUpright = upright.side && (!level.side || upright.distance < level.distance);
    SideHit const& nearer = isUpright ? upright : level;
    if (nearer.side) contact = nearer.contact;
    return nearer.side;
}

/// The range tests. `isHit(side, line, low, high)` tells whether a circle that extends from `low` to `high` meets the
/// line of that side, and `push` with the same arguments how far it must then go.
template <class IsHit, class Push>
int HoldAtSides(tagVector3& move, tagVector3& contact, tagVector3 position, tagVector3 previous, float radius,
                tagVector3 direct, Corners const& corners, IsHit isHit, Push push) {
    tagVector4 const rect(corners.tl.x, corners.tl.y, corners.br.x, corners.br.y);
    auto const footOn = [&](int side, tagVector3 p) {
        return tagVector3().Perpendicular(corners.StartOf(side), corners.EndOf(side), p);
    };
    // `axis` picks the coordinate across the side, x for left and right and y for top and bottom.
    // The move has a part on that axis only.
    auto const hitOf = [&](int side, float line, float tagVector3::*axis) {
        SideHit hit;
        float const low = position.*axis - radius;
        float const high = position.*axis + radius;
        if (!isHit(side, line, low, high)) return hit;
        hit.side = side;
        hit.move.*axis = push(side, line, low, high);
        hit.contact = footOn(side, position);
        hit.distance = previous.Distance(hit.contact);
        return hit;
    };

    // Left goes before right and top before bottom: a circle that meets both of a pair is held
    // only at the first.
    SideHit upright = hitOf(LRTB_LEFT, rect.left, &tagVector3::x);
    if (!upright.side) upright = hitOf(LRTB_RIGHT, rect.right, &tagVector3::x);
    SideHit level = hitOf(LRTB_TOP, rect.top, &tagVector3::y);
    if (!level.side) level = hitOf(LRTB_BOTTOM, rect.bottom, &tagVector3::y);

    int const sides = NearerSide(contact, upright, level, corners);
    // Both axes are corrected when both were hit, even if the result names only the nearer side.
    // An axis without a hit keeps what the caller had in `move`.
    if (upright.side) move.x = upright.move.x;
    if (level.side) move.y = level.move.y;
    if (!CVMotionClash::m_bBack_Area_Clash || !sides) return sides;

    // For a corner the depth is the length of the whole move. The sign of a single side's depth
    // doesn't matter, as `ClashCalcPos` drops it.
    float const depth = sides == upright.side ? upright.move.x : sides == level.side ? level.move.y : move.Length();
    // Replaces the push square to the side by one along the way that the body came.
    move = CVMotionClash::ClashCalcPos((contact - position).Unit(), direct, depth);
    // The new move can also shift the body along the side, so the foot is taken again from the
    // corrected centre. A corner stays the contact as it is.
    if (sides == upright.side || sides == level.side) contact = footOn(sides, position + move);
    return sides;
}

}  // namespace

bool CVMotionClash::IsLinesClash(tagVector3& move, tagVector3& contact, tagVector3 a, tagVector3 b, tagVector3 position,
                                 tagVector3 previous, float radius, tagVector3 /*direct*/) {
    tagVector3 offset;
    tagVector3 previousOffset;
    previousOffset.Perpendicular(a, b, previous);
    // `Perpendicular` returns the foot, and the vector it is called on keeps the offset, whose
    // length is the distance to the line. `contact` is written here even if the test then fails.
    contact = offset.Perpendicular(a, b, position);
    bool const approaches = previousOffset.Length() > offset.Length();
    // The circle must have come nearer to the line, reach it with its radius, and stand beside the
    // segment rather than past its ends.
    if (!approaches || offset.Length() > radius || tagVector3::LinesIn(a, b, position) != tagVector2::ON_SEGMENT) {
        return false;
    }
    SetAgainstLine(move, contact, a, b, position, previous, radius);
    return true;
}

bool CVMotionClash::IsLineClash(tagVector3& move, tagVector3& contact, tagVector3 front, tagVector3 position,
                                tagVector3 previous, float radius, tagVector3 direct, tagVector3 a, tagVector3 b) {
    // If the way from the previous centre to the present front crosses the segment, it is a hit
    // however far beyond the centre is now. This catches bodies that jump over the line in one
    // step; the others need the distance test.
    if (!tagVector2::SegmentCross(previous.ToVector2(), front.ToVector2(), a.ToVector2(), b.ToVector2())) {
        return IsLinesClash(move, contact, a, b, position, previous, radius, direct);
    }
    // Must come before `SetAgainstLine`, which measures the depth from this foot.
    contact = tagVector3().Perpendicular(a, b, position);
    SetAgainstLine(move, contact, a, b, position, previous, radius);
    return true;
}

int CVMotionClash::IsAreaClash(tagVector3& move, tagVector3& contact, tagVector3 front, tagVector3 position,
                               tagVector3 previous, float radius, tagVector3 direct, tagVector3 tl, tagVector3 tr,
                               tagVector3 bl, tagVector3 br, int sides) {
    Corners const corners{tl, tr, bl, br};
    auto const hitOf = [&](int side) {
        SideHit hit;
        tagVector3 const a = corners.StartOf(side);
        tagVector3 const b = corners.EndOf(side);
        // Sides that aren't in the caller's mask are never hit, so a mask of 0 gives no clash.
        if (!(sides & side)) return hit;
        if (!IsLineClash(hit.move, hit.contact, front, position, previous, radius, direct, a, b)) return hit;
        hit.side = side;
        // The squared distances to both ends, added up, make sides comparable and give exact ties
        // on a diagonal. From (-10, -10) to a square from (0, 0) to (100, 100), left and top both
        // give 200 + 12200 = 12400, which makes it the top left corner.
        hit.distance = previous.DistanceSquared(a) + previous.DistanceSquared(b);
        return hit;
    };
    // Of two opposite sides the one that was nearer, and with equal distances the second.
    auto const eitherOf = [&](int first, int second) {
        SideHit const a = hitOf(first);
        SideHit const b = hitOf(second);
        // If neither was hit this returns the second, whose side is 0.
        return a.side && (!b.side || a.distance < b.distance) ? a : b;
    };
    SideHit const upright = eitherOf(LRTB_LEFT, LRTB_RIGHT);
    SideHit const level = eitherOf(LRTB_TOP, LRTB_BOTTOM);

    int const hit = NearerSide(contact, upright, level, corners);
    if (!hit) return hit;
    if (hit == upright.side || hit == level.side) {
        // When an upright and a level side were both hit at unequal distances, only the nearer one
        // moves the body.
        move = hit == upright.side ? upright.move : level.move;
    } else {
        // At a corner each side gives the part across itself, and the z of `move` isn't touched.
        move.x = upright.move.x;
        move.y = level.move.y;
    }
    return hit;
}

int CVMotionClash::IsPolyClash(tagVector3& move, tagVector3& contact, tagVector3 front, tagVector3 position,
                               tagVector3 previous, float radius, tagVector3 direct, tagVector3 const* vertices,
                               int count) {
    int hits = 0;
    for (int i = 0; vertices && i < count; ++i) {
        // Kept apart from the caller's values because `IsLineClash` can write a contact for an
        // edge that it then finds not hit.
        tagVector3 edgeMove;
        tagVector3 edgeContact;
        // The remainder closes the outline: of 4 vertices, the last edge runs from 3 to 0.
        if (!IsLineClash(edgeMove, edgeContact, front, position, previous, radius, direct, vertices[i],
                         vertices[(i + 1) % count])) {
            continue;
        }
        // With several edges hit, the last one in order gives the move and contact. The result is
        // the number of hits, not an edge.
        move = edgeMove;
        contact = edgeContact;
        ++hits;
    }
    return hits;
}

// Keeps a circle inside. With the left side at 0, radius 10 and x = 7, the circle begins at -3 and
// is pushed 3 to the right; with the right side at 100 and x = 95, it ends at 105 and is pushed
// back 5. Touching counts as a hit with a push of 0.
int CVMotionClash::IsAreaInRange(tagVector3& move, tagVector3& contact, tagVector3 position, tagVector3 previous,
                                 float radius, tagVector3 direct, tagVector3 tl, tagVector3 tr, tagVector3 bl,
                                 tagVector3 br) {
    constexpr int kLow = LRTB_LEFT | LRTB_TOP;
    return HoldAtSides(
        move, contact, position, previous, radius, direct, {tl, tr, bl, br},
        [](int side, float line, float low, float high) { return side & kLow ? line >= low : line <= high; },
        [](int side, float line, float low, float high) { return line - (side & kLow ? low : high); });
}

// Keeps a circle outside. With the left side at 100, radius 10 and x = 95, the circle ends at 105
// and is pushed 5 to the left, until it only touches.
int CVMotionClash::IsAreaOutRange(tagVector3& move, tagVector3& contact, tagVector3 position, tagVector3 previous,
                                  float radius, tagVector3 direct, tagVector3 tl, tagVector3 tr, tagVector3 bl,
                                  tagVector3 br) {
    constexpr int kLow = LRTB_LEFT | LRTB_TOP;
    // An upright side can only be hit while the centre is level with the rectangle, and a level
    // side only while it is above, below or within it. Otherwise the endless line of a side would
    // stop bodies that pass far off.
    bool const isBesideX = tl.y <= position.y && position.y <= br.y;
    bool const isBesideY = tl.x <= position.x && position.x <= br.x;
    return HoldAtSides(
        move, contact, position, previous, radius, direct, {tl, tr, bl, br},
        [&](int side, float line, float low, float high) {
            return (side & LRTB_HORIZONTAL ? isBesideX : isBesideY) && low <= line && line <= high;
        },
        [](int side, float line, float low, float high) { return line - (side & kLow ? high : low); });
}

// Turns a depth along the unit vector `v` into a retreat against `direct`. With a slope of 0.5 and
// a depth of 4 it has to go back 8 to gain 4 along `v`.
tagVector3 CVMotionClash::ClashCalcPos(tagVector3 v, tagVector3 direct, float depth) {
    constexpr float kNearlySquare = 0.11f;
    float const slope = std::fabs(v & direct);
    depth = std::fabs(depth);
    // A body that runs almost along the side would have to go back more than nine times the depth,
    // and at a slope of 0 the division would fail, so the depth is then used along `v` directly.
    return slope <= kNearlySquare ? v * depth : -direct * (depth / slope);
}
