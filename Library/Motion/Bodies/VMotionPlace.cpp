// Where a body is and may be: its outline against rectangles, points and other bodies.
#include <algorithm>
#include <functional>
#include <utility>

#include "Library/Base/Geometry/Equation.h"
#include "Library/Base/Geometry/Vertex.h"
#include "Library/Base/LRTB.h"
#include "Library/Motion/Bodies/VMotion.h"

namespace {

struct Extent {
    float low;
    float high;
};

/// What a rectangle does to a body.
enum class Hold { Inside, Outside };

/// The push along one axis, where `body` includes the margin. Returns the side that hit.
int Limit(float& push, int lowSide, int highSide, Extent rect, Extent body, Hold hold) {
    // Crossing the body's edges lets the same subtractions serve both cases. Outside, a rectangle
    // that starts at 100 and a body from 90 to 110 give toLow = 100 - 110 = -10, which leaves the
    // body at 80 to 100.
    if (hold == Hold::Outside) std::swap(body.low, body.high);
    float const toLow = rect.low - body.low;
    float const toHigh = rect.high - body.high;
    bool const inside = hold == Hold::Inside;
    // The low side is tested first, so a body that sticks out on both sides is set against the low
    // edge. Without a hit, push keeps the value it came in with.
    if (lowSide && (inside ? toLow > 0 : toLow < 0)) {
        push = toLow;
        return lowSide;
    }
    if (highSide && (inside ? toHigh < 0 : toHigh > 0)) {
        push = toHigh;
        return highSide;
    }
    return 0;
}

// Measures both axes on one rectangle, taken before the body moves. The vector out has to come in
// clear: an axis without a hit leaves its part alone, and the body then moves by the whole of it.
// An unusable rectangle limits nothing.
int Limit(CVMotion& body, tagVector3& out, int sides, tagVector4 rect, tagVector3 margin, Hold hold) {
    if (!rect.IsUsableLRTB()) return 0;
    tagVector4 const b = body.Area();
    // The bitwise or runs both axes, so a body in a corner is pushed and reported on two sides at
    // once.
    int const hit = Limit(out.x, sides & LRTB_LEFT, sides & LRTB_RIGHT, {rect.left, rect.right},
                          {b.left - margin.x, b.right + margin.x}, hold) |
                    Limit(out.y, sides & LRTB_TOP, sides & LRTB_BOTTOM, {rect.top, rect.bottom},
                          {b.top - margin.y, b.bottom + margin.y}, hold);
    if (out.IsNonClear()) body.MoveAddPos(out);
    return hit;
}

/// The corner for which `isBetter(squared distance, best so far)` holds last.
template <class IsBetter>
int FindEdge(tagVector3 from, tagVector4 rect, tagVector3& corner, IsBetter isBetter) {
    std::pair<int, tagVector3> const corners[] = {{LRTB_LEFT | LRTB_TOP, rect.TL3()},
                                                  {LRTB_LEFT | LRTB_BOTTOM, rect.BL3()},
                                                  {LRTB_RIGHT | LRTB_TOP, rect.TR3()},
                                                  {LRTB_RIGHT | LRTB_BOTTOM, rect.BR3()}};
    auto const* best = corners;
    for (auto const& c : corners) {
        // Both callers pass a strict comparison, so the first of equally distant corners stays:
        // from the middle of the rectangle that is top-left.
        if (isBetter(from.DistanceSquared(c.second), from.DistanceSquared(best->second))) best = &c;
    }
    corner = best->second;
    return best->first;
}

/// The push along one axis that sets a body against the far side of another one, but not past `limit`.
float PushOut(bool low, bool high, Extent body, Extent other, Extent limit, bool isLimited) {
    // A body from 40 to 60 and another from 50 to 90 give 50 - 60 = -10. With a limit that starts
    // at 35, the body would reach 30, so the push shrinks to 35 - 40 = -5 and the two still
    // overlap.
    if (low) {
        float const push = other.low - body.high;
        return isLimited && body.low + push < limit.low ? limit.low - body.low : push;
    }
    if (high) {
        float const push = other.high - body.low;
        return isLimited && body.high + push > limit.high ? limit.high - body.high : push;
    }
    return 0;
}

}  // namespace

void CVMotion::Radius(float radius) { m_fRadius = radius; }
float CVMotion::Radius() const { return m_fRadius; }
tagVector3 CVMotion::Direct() const { return m_vDirect; }
tagVector4 CVMotion::Area() const { return {x - m_fRadius, y - m_fRadius, x + m_fRadius, y + m_fRadius}; }
bool CVMotion::IsAreaIn(tagVector3 p) const { return m_fRadius >= Pos().Distance(p); }
// Tests the rectangle instead of the circle: with radius 10 around the origin, (9, 9) lies in here
// but not in the circle, being about 12.7 away.
bool CVMotion::IsAreaInArea(tagVector3 p) const { return Area().InSideVec3(p); }

// Centres the body on the rectangle around the corners, with half the diagonal as radius: a
// rectangle of 6 by 8 gives 5. It uses SetPos because the MovePos of quads and polygons would also
// shift the corners they have just stored.
void CVMotion::SetAround(std::span<tagVector3 const> corners, bool contactDelete) {
    tagVector3 max;
    tagVector3 min;
    CVertex::MakeMaxMin(&max, &min, corners.data(), static_cast<int>(corners.size()));
    SetPos(min + (max - min) / 2);
    InsertRemoveEvent(VMOTIONEVENT_CONTACTDELETE, contactDelete);
    m_fRadius = min.Distance(max) / 2;
}

CMatrix CVMotion::Turn(float angle) const {
    CMatrix turn;
    turn.SetTransRotateQuat(x, y, z, 0, 0, angle);
    return turn;
}

int CVMotion::AreaLimitIn(tagVector4 rect, tagVector3 margin) { return AreaLimitIn(LRTB_ALL, rect, margin); }
int CVMotion::AreaLimitIn(int sides, tagVector4 rect, tagVector3 margin) {
    tagVector3 push;
    return AreaLimitIn(push, sides, rect, margin);
}
int CVMotion::AreaLimitIn(tagVector3& out, tagVector4 rect, tagVector3 margin) {
    return AreaLimitIn(out, LRTB_ALL, rect, margin);
}
int CVMotion::AreaLimitIn(tagVector3& out, int sides, tagVector4 rect, tagVector3 margin) {
    return Limit(*this, out, sides, rect, margin, Hold::Inside);
}

int CVMotion::AreaLimitOut(tagVector4 rect, tagVector3 margin) { return AreaLimitOut(LRTB_ALL, rect, margin); }
int CVMotion::AreaLimitOut(int sides, tagVector4 rect, tagVector3 margin) {
    tagVector3 push;
    return AreaLimitOut(push, sides, rect, margin);
}
int CVMotion::AreaLimitOut(tagVector3& out, tagVector4 rect, tagVector3 margin) {
    return AreaLimitOut(out, LRTB_ALL, rect, margin);
}
int CVMotion::AreaLimitOut(tagVector3& out, int sides, tagVector4 rect, tagVector3 margin) {
    return Limit(*this, out, sides, rect, margin, Hold::Outside);
}

tagVector3 CVMotion::MoveInAreaAddPos(tagVector3 offset, tagVector4 rect, tagVector3 margin) {
    return MoveInAreaAddPos(offset, LRTB_ALL, rect, margin);
}
// Moves first and corrects afterwards, so the result is the way really covered. With no margin,
// the right edge at 95 and the rectangle's at 100, an offset of 10 gets a push of -5 and returns
// 5.
tagVector3 CVMotion::MoveInAreaAddPos(tagVector3 offset, int sides, tagVector4 rect, tagVector3 margin) {
    MoveAddPos(offset);
    tagVector3 push;
    AreaLimitIn(push, sides, rect, margin);
    return offset + push;
}
tagVector3 CVMotion::MoveOutAreaAddPos(tagVector3 offset, tagVector4 rect, tagVector3 margin) {
    return MoveOutAreaAddPos(offset, LRTB_ALL, rect, margin);
}
tagVector3 CVMotion::MoveOutAreaAddPos(tagVector3 offset, int sides, tagVector4 rect, tagVector3 margin) {
    MoveAddPos(offset);
    tagVector3 push;
    AreaLimitOut(push, sides, rect, margin);
    return offset + push;
}

tagVector3 CVMotion::MoveOutArea(CVMotion* other, tagVector4 limit, tagVector3 dir) {
    // The position of this body decides, not its outline, so an overlap of the edges alone moves
    // nothing.
    if (!other || !other->IsAreaIn(Pos())) return {};
    int const towards = dir.VDirect();
    tagVector3 push;
    if (towards == 0) {
        // Without a side to go to, the body backs off along its own direction: distance 5 and
        // radius 10 give a factor of 5 - 20 = -15.
        push = Direct() * (Pos().Distance(other->Pos()) - 2 * Radius());
    } else {
        tagVector4 const b = Area();
        tagVector4 const o = other->Area();
        bool const isLimited = limit.IsUsableLRTB();
        push.x = PushOut(towards & LRTB_LEFT, towards & LRTB_RIGHT, {b.left, b.right}, {o.left, o.right},
                         {limit.left, limit.right}, isLimited);
        push.y = PushOut(towards & LRTB_TOP, towards & LRTB_BOTTOM, {b.top, b.bottom}, {o.top, o.bottom},
                         {limit.top, limit.bottom}, isLimited);
    }
    AddPos(push, true);
    return push;
}

int CVMotion::FindNearEdge(tagVector4 rect, tagVector3& corner) const {
    return FindEdge(Pos(), rect, corner, std::less<float>());
}
int CVMotion::FindFarEdge(tagVector4 rect, tagVector3& corner) const {
    return FindEdge(Pos(), rect, corner, std::greater<float>());
}

float CVMotion::MotionTime(tagVector3 from, tagVector3 to, tagVector3 velocity, tagVector3 acceleration) {
    if (acceleration.IsClear()) return velocity.IsClear() ? 0 : from.Distance(to) / velocity.Length();
    // Solves a/2 * t * t + v * t + (from - to) = 0 on one axis. The first axis with an
    // acceleration and a solution decides, and the others are not compared with it.
    for (float tagVector3::*axis : {&tagVector3::x, &tagVector3::y, &tagVector3::z}) {
        float a = 0;
        float b = 0;
        if (acceleration.*axis == 0) continue;
        if (!Equation(a, b, acceleration.*axis / 2, velocity.*axis, from.*axis - to.*axis)) continue;
        float const earlier = std::min(a, b);
        float const later = std::max(a, b);
        // Picks the first moment after the start. From 0 to 10 with acceleration 5 and no velocity
        // the roots are -2 and 2, so the answer is 2. When neither root is positive, the earlier
        // one is returned.
        return earlier > 0 || later <= 0 ? earlier : later;
    }
    return 0;
}

CMatrix CVMotion::Matrix(tagVector3 p, tagVector3 scale, float angle) {
    // A clear scale counts as none given, since scaling by zero would collapse the shape to a
    // point.
    if (scale.IsClear()) scale = tagVector3(1);
    CMatrix matrix;
    matrix.SetScale(scale.x, scale.y, scale.z);
    matrix.AddTranslate(p.x, p.y, p.z);
    // The turn comes after the translation and is made about p, so the shape turns in place
    // instead of circling the origin.
    matrix.AddTransRotateQuat(p.x, p.y, p.z, 0, 0, angle);
    return matrix;
}

CMatrix CVMotion::Matrix(tagVector3 center, CMatrix* parent, tagVector3 scale, float angle) const {
    CMatrix matrix = Matrix(Pos() - center, scale, angle);
    matrix.MultiplyMatrixMatrix(parent);
    return matrix;
}
