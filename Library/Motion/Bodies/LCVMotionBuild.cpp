// The static members of CLCVMotion that lay bodies out and keep rows of them moving.
#include "Library/Base/Geometry/Axis.h"
#include "Library/Motion/Areas/AreaRow.h"
#include "Library/Motion/Bodies/LCVMotion.h"
#include "Library/Motion/KeyedByID.h"

namespace {

/// Where the top-left corner of an item may be while it stands along a side.
struct Lane {
    // References to the shared `kAxisX` and `kAxisY`, not copies: `At` and `Way` tell the two axes
    // apart by address.
    Axis const& along;
    Axis const& across;
    float place;  ///< Across the side.
    Span range;   ///< Along it.

    // For a rectangle (0, 0, 100, 50), an item of (10, 5) and the bottom edge, `place` is 50 - 5 =
    // 45 and `range` is 0 to 90. With EDGE_OUTSIDE `place` is 50, so the item touches the side
    // from without.
    Lane(tagVector4 rect, tagVector3 size, int edge)
        : along(edge & LRTB_HORIZONTAL ? kAxisY : kAxisX), across(edge & LRTB_HORIZONTAL ? kAxisX : kAxisY) {
        CFRect const r = rect.ToFRect();
        Span const width = across.Of(r);
        float const extent = across.Of(size.ToFPoint());
        // When several flags are set, left goes before right and right before top. Whatever
        // remains counts as the high side, which is how an edge without a flag comes to be the
        // bottom.
        bool const isLow = edge & LRTB_LEFT || (!(edge & LRTB_RIGHT) && edge & LRTB_TOP);
        bool const isOutside = (edge & EDGE_OUTSIDE) != 0;
        place = isLow ? width.low - (isOutside ? extent : 0) : width.high - (isOutside ? 0 : extent);
        // An item longer than the side gives a high end below the low one: 100 - 120 makes it 0 to
        // -20.
        range = {along.Of(r).low, along.Of(r).high - along.Of(size.ToFPoint())};
    }

    CFPoint At(float position) const {
        return PointByAxis([&](Axis const& axis) { return &axis == &along ? position : place; });
    }
    /// Along the side, towards `sign`.
    CFPoint Way(float sign) const {
        return PointByAxis([&](Axis const& axis) { return &axis == &along ? sign : 0; });
    }
};

// Leaves z as it was, which is why `MakePos` and `MakeCenterPos` don't write it.
void CopyXY(tagVector3& to, CFPoint from) {
    to.x = from.x;
    to.y = from.y;
}

void Place(CVMotionArea& area, CFPoint corner, tagVector3 size, bool contactDelete) {
    area.SetVMotionAreaWH(corner.x, corner.y, size.x, size.y, contactDelete);
}

// The corners go in as top-left, top-right, bottom-left, bottom-right, not round the outline.
void Place(CVMotionVec& quad, CFPoint corner, tagVector3 size, bool contactDelete) {
    tagVector4 const r(corner.x, corner.y, corner.x + size.x, corner.y + size.y);
    quad.SetVMotionVecLRTB(r.TL3(), r.TR3(), r.BL3(), r.BR3(), contactDelete);
}

tagAreaRow RowAlong(tagVector4 rect, tagVector3 size, int edge) {
    tagVector3 start;
    tagVector3 end;
    tagVector3 direction;
    CLCVMotion::MakePos(start, end, direction, rect, size, edge);
    tagAreaRow row;
    row.start = start.ToFPoint();
    row.end = end.ToFPoint();
    row.direction = direction.ToFPoint();
    return row;
}

// Empties the list first, so a second call replaces the row. The foremost body in the direction of
// travel goes in first, and `Scroll` relies on that order when it takes the last entry for the
// hindmost.
template <class Body>
void FillRow(TOwnedBodies<Body>* list, tagVector4 rect, tagVector3 size, tagVector3 gap, int edge, bool contactDelete) {
    if (!list) return;
    list->DelVector();
    auto const make = [&](CFPoint corner) {
        Body* const body = AddKeyedByID(*list);
        if (body) Place(*body, corner, size, contactDelete);
        return body != nullptr;
    };
    tagAreaRow const row = RowAlong(rect, size, edge);
    // A step that doesn't lead forward would never reach the end.
    if (row.Lay(row.Step(size.ToFPoint(), gap.ToFPoint()), make) == 0) make(row.start);
}

/// `place(body, corner)` sets each new body.
template <class Body, class PlaceBody>
void FillGrid(TOwnedBodies<Body>* list, tagVector3 origin, tagVector3 size, tagVector3 gap, int countX, int countY,
              PlaceBody place) {
    if (!list) return;
    list->DelVector();
    // A count of 0 or less leaves the list empty, as the old bodies have gone already.
    for (int i = 0; i < countY; ++i) {
        for (int j = 0; j < countX; ++j) {
            // With an origin of 10, a size of 20 and a gap of 5, column 2 starts at 10 + 2 * 25 =
            // 60. The place comes from the indices, so a cell whose body can't be added doesn't
            // shift the others.
            CFPoint const corner(origin.x + j * (size.x + gap.x), origin.y + i * (size.y + gap.y));
            if (Body* const body = AddKeyedByID(*list)) place(*body, corner);
        }
    }
}

/// `leave(list, index)` takes an area that has left the rectangle, and gives the index of the next. `enter(area)` takes
/// each new one.
template <class Leave, class Enter>
void Scroll(TOwnedBodies<CVMotionArea>* list, tagVector4 rect, float speed, float accelerate, tagVector3 gravity,
            tagVector3 size, tagVector3 gap, int edge, bool contactDelete, Leave leave, Enter enter) {
    // New areas are measured from the last one, so an empty list gives nothing to go on.
    if (!list || list->IsEmpty()) return;
    tagAreaRow const row = RowAlong(rect, size, edge);
    CFPoint const step = row.Step(size.ToFPoint(), gap.ToFPoint());
    CFPoint last;
    // There is no increment here because `leave` may delete the entry or keep it, and so has to
    // name the next index.
    for (int i = 0; i < list->TotalVector();) {
        CVMotionArea& area = *(*list)[i].second;
        // Read before `leave`, which may delete the area. After the loop it holds the corner of
        // the final entry even if that one has just left, so a row that has gone as a whole can
        // still be continued.
        last = area.AreaTL().ToFPoint();
        i = row.HasLeft(rect.ToFRect(), area.Area().ToFRect(), step) ? leave(*list, i) : i + 1;
    }
    row.Refill(last, step, [&](CFPoint corner) {
        CVMotionArea* const area = AddKeyedByID(*list);
        if (!area) return false;
        Place(*area, corner, size, contactDelete);
        // Only the new area gets this motion. The others keep theirs, so a different speed from
        // one call to the next makes the spacing drift.
        area->SetVMove(CLCVMotion::VelocityFromEdge(speed, edge), accelerate, gravity, contactDelete);
        enter(*area);
        return true;
    });
}

template <class Body>
void MoveAll(TBodies<Body>* list, tagVector3 velocity, float accelerate, tagVector3 gravity, bool contactDelete) {
    if (!list) return;
    for (auto const& [id, body] : *list) {
        if (body) body->SetVMove(velocity, accelerate, gravity, contactDelete);
    }
}

}  // namespace

// On the right side a speed of 50 gives (0, 50) with EDGE_POSITIVE and (0, -50) without it.
tagVector3 CLCVMotion::VelocityFromEdge(float speed, int edge) {
    float const velocity = edge & EDGE_POSITIVE ? speed : -speed;
    return edge & LRTB_HORIZONTAL ? tagVector3(0, velocity) : tagVector3(velocity, 0);
}

// Along the side the limits are those of the corner, while across it they span the item itself: an
// item of (10, 5) at the bottom of (0, 0, 100, 50) gives (0, 45, 90, 50).
tagVector4 CLCVMotion::MakeArea(tagVector4 rect, tagVector3 size, int edge) {
    Lane const lane(rect, size, edge);
    CFPoint const low = lane.At(lane.range.low);
    CFPoint const high = lane.At(lane.range.high);
    float const extent = lane.across.Of(size.ToFPoint());
    return edge & LRTB_HORIZONTAL ? tagVector4(low.x, low.y, low.x + extent, high.y)
                                  : tagVector4(low.x, low.y, high.x, low.y + extent);
}

tagVector4 CLCVMotion::MakePos(tagVector3& start, tagVector3& end, tagVector3& direction, tagVector4 rect,
                               tagVector3 size, int edge) {
    Lane const lane(rect, size, edge);
    // An item of (10, 5) at the bottom of (0, 0, 100, 50) with EDGE_POSITIVE gives a start of (90,
    // 45), an end of (0, 45) and the direction (-1, 0).
    bool const isFromHigh = (edge & EDGE_POSITIVE) != 0;
    CopyXY(start, lane.At(isFromHigh ? lane.range.high : lane.range.low));
    CopyXY(end, lane.At(isFromHigh ? lane.range.low : lane.range.high));
    CopyXY(direction, lane.Way(isFromHigh ? -1 : 1));
    return MakeArea(rect, size, edge);
}

void CLCVMotion::MakeCenterPos(tagVector3& position, tagVector4 rect, tagVector3 size, int edge) {
    tagVector3 const free = rect.SizeLRTB() - size;
    Lane const lane(rect, size, edge);
    // `Lane` takes an edge without a flag for the bottom, so that case is worked out apart: (100,
    // 50) less (10, 5) leaves (90, 45), and half of it puts the corner at (45, 22.5). The bottom
    // flag gives (45, 45).
    CopyXY(position,
           edge & LRTB_ALL ? lane.At(lane.range.Center()) : CFPoint(rect.left + free.x / 2, rect.top + free.y / 2));
}

void CLCVMotion::MakeArea(CVMotionArea* area, float speed, float accelerate, tagVector3 gravity, tagVector4 rect,
                          tagVector3 size, int edge, bool contactDelete) {
    if (!area) return;
    tagVector3 corner;
    MakeCenterPos(corner, rect, size, edge);
    Place(*area, corner.ToFPoint(), size, contactDelete);
    area->SetVMove(VelocityFromEdge(speed, edge), accelerate, gravity, contactDelete);
}

// A turn sets or clears EDGE_POSITIVE in `edge` to match the new sense of travel; the other bits
// stay. A null area hands `edge` back unchanged.
int CLCVMotion::CheckOverArea(CVMotionArea* area, tagVector4 rect, float speed, float accelerate, tagVector3 gravity,
                              tagVector3 size, int edge, bool contactDelete) {
    if (!area) return edge;
    tagVector4 const range = MakeArea(rect, size, edge);
    tagVector3 corner = area->AreaTL();
    auto const turnAt = [&](float tagVector3::*axis, float limit, bool isLow) {
        float const velocity = area->m_vVelocity.*axis;
        // A turn needs an area that has reached the limit and still moves towards it. One that was
        // just turned sits on the limit with its velocity pointing away, and is let go.
        if (isLow ? velocity >= 0 || corner.*axis > limit : velocity <= 0 || corner.*axis < limit) return;
        edge = isLow ? edge | EDGE_POSITIVE : edge & ~EDGE_POSITIVE;
        // Takes back the overshoot: with a left limit of 0, a speed of 50 and a corner at -3, the
        // area is set to 0 and sent off at +50.
        corner.*axis = limit;
        Place(*area, corner.ToFPoint(), size, contactDelete);
        area->SetVMove(VelocityFromEdge(speed, edge), accelerate, gravity, contactDelete);
    };
    turnAt(&tagVector3::x, range.left, true);
    turnAt(&tagVector3::x, range.right, false);
    turnAt(&tagVector3::y, range.top, true);
    turnAt(&tagVector3::y, range.bottom, false);
    return edge;
}

void CLCVMotion::MakeArea(TOwnedBodies<CVMotionArea>* list, tagVector4 rect, tagVector3 size, tagVector3 gap, int edge,
                          bool contactDelete) {
    FillRow(list, rect, size, gap, edge, contactDelete);
}
void CLCVMotion::MakeVec(TOwnedBodies<CVMotionVec>* list, tagVector4 rect, tagVector3 size, tagVector3 gap, int edge,
                         bool contactDelete) {
    FillRow(list, rect, size, gap, edge, contactDelete);
}

void CLCVMotion::CheckOverArea(TOwnedBodies<CVMotionArea>* list, tagVector4 rect, float speed, float accelerate,
                               tagVector3 gravity, tagVector3 size, tagVector3 gap, int edge, bool contactDelete) {
    auto const leave = [](TOwnedBodies<CVMotionArea>& areas, int index) {
        areas.DelVector(index);
        // The next area has moved into this index.
        return index;
    };
    Scroll(list, rect, speed, accelerate, gravity, size, gap, edge, contactDelete, leave, [](CVMotionArea&) {});
}

void CLCVMotion::CheckOverAreaState(TOwnedBodies<CVMotionArea>* list, tagVector4 rect, float speed, float accelerate,
                                    tagVector3 gravity, tagVector3 size, tagVector3 gap, int edge, bool contactDelete) {
    auto const leave = [](TOwnedBodies<CVMotionArea>& areas, int index) {
        areas[index].second->SetDelete(0, true);
        // The marked area stays in the list, so the scan has to go past it.
        return index + 1;
    };
    Scroll(list, rect, speed, accelerate, gravity, size, gap, edge, contactDelete, leave,
           [](CVMotionArea& area) { area.InsertEvent(VMOTIONEVENT_CREATE); });
}

void CLCVMotion::MakeArc(TOwnedBodies<CVMotion>* list, tagVector3 origin, tagVector3 size, tagVector3 gap, float radius,
                         int countX, int countY) {
    FillGrid(list, origin, size, gap, countX, countY, [&](CVMotion& body, CFPoint center) {
        // Only circles take z from `origin`. `size` serves just for the step, so a size + gap
        // below twice the radius makes neighbours overlap.
        body.SetPos({center.x, center.y, origin.z});
        body.Radius(radius);
    });
}
void CLCVMotion::MakeArea(TOwnedBodies<CVMotionArea>* list, tagVector3 origin, tagVector3 size, tagVector3 gap,
                          int countX, int countY, bool contactDelete) {
    FillGrid(list, origin, size, gap, countX, countY,
             [&](CVMotionArea& area, CFPoint corner) { Place(area, corner, size, contactDelete); });
}
void CLCVMotion::MakeVec(TOwnedBodies<CVMotionVec>* list, tagVector3 origin, tagVector3 size, tagVector3 gap,
                         int countX, int countY, bool contactDelete) {
    FillGrid(list, origin, size, gap, countX, countY,
             [&](CVMotionVec& quad, CFPoint corner) { Place(quad, corner, size, contactDelete); });
}

void CLCVMotion::MotionArea(TBodies<CVMotionArea>* list, tagVector3 velocity, float accelerate, tagVector3 gravity,
                            bool contactDelete) {
    MoveAll(list, velocity, accelerate, gravity, contactDelete);
}
void CLCVMotion::MotionVec(TBodies<CVMotionVec>* list, tagVector3 velocity, float accelerate, tagVector3 gravity,
                           bool contactDelete) {
    MoveAll(list, velocity, accelerate, gravity, contactDelete);
}

int CLCVMotion::MakeArc(TOwnedBodies<CVMotion>* list, int index, tagVector3 velocity1, tagVector3 velocity2) {
    CVMotion* old = nullptr;
    if (!list || !list->GetVectorPtr(index, &old)) return -1;
    // The old accelerations go by value, so the new motion of the old body can't change what the
    // other half gets.
    return MakeArc(list, index, velocity1, old->m_fAccelerate, old->m_vGravity, velocity2, old->m_fAccelerate,
                   old->m_vGravity);
}

int CLCVMotion::MakeArc(TOwnedBodies<CVMotion>* list, int index, tagVector3 velocity1, float accelerate1,
                        tagVector3 gravity1, tagVector3 velocity2, float accelerate2, tagVector3 gravity2) {
    CVMotion* old = nullptr;
    CVMotion* added = nullptr;
    // The new entry goes in before the old one, which moves to index + 1. `old` stays valid
    // because the list holds its bodies by pointer and only the entries shift.
    if (!list || !list->GetVectorPtr(index, &old) || !list->InsertVector(index, 0, &added)) return -1;
    // The id isn't known until the body exists, so it goes in under 0 and gets its real key here.
    list->ChangeID(index, added->GetBaseID());

    // Copied out before the calls below change the old body, as both halves are placed from these
    // values.
    tagVector3 const center = old->Pos();
    float const radius = old->Radius();
    bool const contactDelete = old->IsContactDelete();
    old->SetVMove(velocity1, accelerate1, gravity1, contactDelete);
    added->SetVMove(velocity2, accelerate2, gravity2, contactDelete);
    // The velocities are set by now, so each half moves out along its own direction. From a centre
    // of (100, 50) with a radius of 10, the directions (1, 0) and (-1, 0) give x = 110 and x = 90:
    // two radii apart, so the halves just touch.
    for (CVMotion* half : {old, added}) half->SetVMotion(center + half->Direct() * radius, radius, contactDelete);
    return index;
}
