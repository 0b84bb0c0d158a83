// How a physics world makes bodies.

#include <algorithm>
#include <optional>
#include <span>
#include <utility>
#include <vector>

#include "Library/Base/Geometry/Angle.h"
#include "Library/Base/LRTB.h"
#include "Library/Motion/KeyedByID.h"
#include "Library/Physics/Box2D.h"

// Box2D ends the process over a shape or a body that it can't compute with, so everything is looked at before.
namespace {

// NaN and infinity fail, and so do areas up to twice Box2D's epsilon, about 2.4e-7 square metres.
bool IsArea(float squareMetres) { return b2IsValid(squareMetres) && squareMetres > 2 * b2_epsilon; }

constexpr bool IsCornerCount(int count) { return count >= 3 && count <= b2_maxPolygonVertices; }

/// The corners of the convex hull. Those that hardly turn are left out, since rounding would lead Box2D round in
/// circles there; so nothing is left of points on a line.
std::vector<b2Vec2> ConvexHull(std::vector<b2Vec2> points) {
    // Sorts the points by x, then y, and walks them twice, for the lower and the upper half of the
    // hull, which gives counter-clockwise order. The square (0,0), (0,1), (1,0), (1,1) yields
    // (0,0), (1,0) in the first pass and (1,1), (0,1) in the second. There must be at least one
    // point, since each pass pops one.
    constexpr float kLeastTurn = 1e-5f;
    std::ranges::sort(points, {}, [](b2Vec2 const& point) { return std::pair(point.x, point.y); });
    std::vector<b2Vec2> hull;
    for (int side = 0; side < 2; ++side) {  // There below, and back above.
        std::size_t const start = hull.size();
        for (b2Vec2 const& point : points) {
            // Drops the last point while it makes no left turn. The bound `start` keeps the second
            // pass from eating into the half that the first one built.
            while (hull.size() >= start + 2 && b2Cross(hull.back() - hull.end()[-2], point - hull.end()[-2]) <= 0) {
                hull.pop_back();
            }
            hull.push_back(point);
        }
        // The last point of a pass is the first of the next, and would otherwise appear twice.
        hull.pop_back();
        std::ranges::reverse(points);
    }
    for (std::size_t i = 0; i < hull.size();) {
        b2Vec2 const before = hull[(i + hull.size() - 1) % hull.size()];
        b2Vec2 const after = hull[(i + 1) % hull.size()];
        // The cross product is the distance between the neighbours times the corner's height above
        // the line joining them. So the corner must stand out by more than 1e-5 of that distance:
        // 0.01 mm for neighbours 1 m apart. With two points left both neighbours coincide, the
        // test fails, and the hull empties.
        if (b2Cross(hull[i] - before, after - before) > kLeastTurn * b2DistanceSquared(before, after)) {
            ++i;
        } else {
            hull.erase(hull.begin() + i);
            // Removing a corner gives others new neighbours, so the check starts over.
            i = 0;
        }
    }
    return hull;
}

// Adds up a fan of triangles from the first corner. The unit square gives (1 + 1) / 2 = 1; fewer
// than three corners give 0. Counter-clockwise order makes the result positive.
float AreaOf(std::vector<b2Vec2> const& hull) {
    float twice = 0;
    for (std::size_t i = 2; i < hull.size(); ++i) twice += b2Cross(hull[i - 1] - hull[0], hull[i] - hull[0]);
    return twice / 2;
}

/// The convex hull of 3 to 8 points.
std::optional<b2PolygonShape> ConvexShape(std::span<CFPoint const> corners) {
    constexpr float kSamePoint = b2_linearSlop / 2;  // Box2D joins points that are closer.
    std::vector<b2Vec2> points;
    for (CFPoint const& corner : corners) {
        b2Vec2 const point = CBox2D::ToMetres(corner);
        if (!point.IsValid()) return {};
        bool const isNew = std::ranges::none_of(
            points, [&](b2Vec2 const& known) { return b2DistanceSquared(point, known) < kSamePoint * kSamePoint; });
        if (isNew) points.push_back(point);
    }
    std::vector<b2Vec2> const hull = ConvexHull(std::move(points));
    // Also catches an empty hull, which has the area 0, before Set would fail on it.
    if (!IsArea(AreaOf(hull))) return {};
    b2PolygonShape shape;
    shape.Set(hull.data(), static_cast<int>(hull.size()));
    return shape;
}

// Needs at least one point. The smallest y becomes the top, as y grows downwards here.
CFRect BoundsOf(std::span<CFPoint const> points) {
    auto const [left, right] = std::ranges::minmax(points, {}, &CFPoint::x);
    auto const [top, bottom] = std::ranges::minmax(points, {}, &CFPoint::y);
    return {left.x, top.y, right.x, bottom.y};
}

/// A body that lies far from its own origin loses its moment of inertia to rounding.
bool HasMoment(b2Shape const& shape, float density) {
    constexpr float kLeast = 1e-5f;
    b2MassData mass;
    shape.ComputeMass(&mass, density);
    return mass.I - mass.mass * mass.center.LengthSquared() >= kLeast * mass.I;
}

}  // namespace

void CBox2D::MakeBodyLine(CFRect area, float friction, float density) {
    MakeBodyLine(area.TopLeft(), area.TopRight(), friction, density);
    MakeBodyLine(area.TopRight(), area.BottomRight(), friction, density);
    MakeBodyLine(area.TopLeft(), area.BottomLeft(), friction, density);
    MakeBodyLine(area.BottomLeft(), area.BottomRight(), friction, density);
}

b2Body* CBox2D::MakeBodyLine(CFPoint from, CFPoint to, float friction, float density) {
    b2EdgeShape shape;
    shape.SetTwoSided(ToMetres(from), ToMetres(to));
    float const length = b2Distance(shape.m_vertex1, shape.m_vertex2);
    if (!b2IsValid(length) || length < b2_linearSlop) return nullptr;
    // The default definition is a static body at the origin, so the vertices themselves carry the
    // position. An edge has no mass and passes HasMoment, though `fixed` stays false.
    return AddBody(m_cGroundBoxs, b2BodyDef(), shape, {.size = to - from, .friction = friction, .density = density});
}

b2Body* CBox2D::MakeBodyRect(CFRect rect, float angle, float friction, float density, bool fixed) {
    b2Vec2 const half = ToMetres(rect.HalfSize());
    if (!rect.IsUsable() || !IsArea(4 * half.x * half.y)) return nullptr;
    b2PolygonShape shape;
    shape.SetAsBox(half.x, half.y);
    return MakeBody(shape, {rect.Center(), rect, rect.Size(), angle, friction, density, fixed});
}

b2Body* CBox2D::MakeBodyRect(CFPoint center, CFPoint size, float angle, float friction, float density, bool fixed) {
    return MakeBodyRect(CFRect().EdgeArea(center, size, LRTB_CENTER), angle, friction, density, fixed);
}

b2Body* CBox2D::MakeBodyVec(CFPoint pos, CFPoint* points, int count, float angle, float friction, float density,
                            bool fixed) {
    if (!points || !IsCornerCount(count)) return nullptr;
    std::span const corners(points, count);
    CFRect const bounds = BoundsOf(corners);
    // The corners stay relative to the body, while the bounds are shifted by `pos`, because they
    // are compared with the area.
    return MakePolygon(corners, {pos, bounds + pos, bounds.Size(), angle, friction, density, fixed});
}

b2Body* CBox2D::MakeBodyVec(CFPoint pos, CTVector<CFPoint>* points, float angle, float friction, float density,
                            bool fixed) {
    if (!points) return nullptr;
    return MakeBodyVec(pos, points->data(), points->TotalVector(), angle, friction, density, fixed);
}

b2Body* CBox2D::MakeBodyPoly(CFPoint center, float radius, int sides, float angle, float friction, float density,
                             bool fixed) {
    if (!IsCornerCount(sides)) return nullptr;
    CFPoint corners[b2_maxPolygonVertices];
    // Four sides give a quarter turn, so the corners lie at 0, 90, 180 and 270 degrees.
    float const turn = 360.0f / sides * kDegreeToRadian;
    for (int i = 0; i < sides; ++i) corners[i].SetDimensionAxisRadian(radius, i * turn);
    std::span const used(corners, sides);
    // The record gets the size of the circle around the corners, but the area check uses the
    // bounds of the corners themselves.
    return MakePolygon(used, {center, BoundsOf(used) + center, CFPoint(2 * radius), angle, friction, density, fixed});
}

b2Body* CBox2D::MakeBodyTri(CFPoint center, float size, float angle, float friction, float density, bool fixed) {
    // A size of 10 spans -10 to 10 both ways. The body's origin is the middle of this box, not the
    // triangle's centre of mass.
    CFPoint corners[] = {{0.0f, -size}, {size, size}, {-size, size}};
    return MakeBodyVec(center, corners, std::size(corners), angle, friction, density, fixed);
}

b2Body* CBox2D::MakeBodyCircle(CFPoint center, float radius, float angle, float friction, float density, bool fixed) {
    b2CircleShape shape;
    shape.m_radius = ToMetres(CFPoint(radius)).x;
    // Squaring hides the sign, so a negative radius needs its own test.
    if (!IsArea(shape.m_radius * shape.m_radius) || radius < 0) return nullptr;
    // Only half the disc is kept inside the area.
    CFRect const bounds = CFRect().EdgeArea(center, CFPoint(radius), LRTB_CENTER);
    return MakeBody(shape, {center, bounds, CFPoint(2 * radius), angle, friction, density, fixed});
}

b2Body* CBox2D::MakePolygon(std::span<CFPoint const> corners, NewBody const& made) {
    auto const shape = ConvexShape(corners);
    return shape ? MakeBody(*shape, made) : nullptr;
}

b2Body* CBox2D::MakeBody(b2Shape const& shape, NewBody made) {
    // The shift goes into the centre before it is used, so the body and its record start at the
    // same place.
    made.center += m_cArea.MakeInSideRect(made.bounds);
    b2BodyDef definition;
    definition.type = made.fixed ? b2_staticBody : b2_dynamicBody;
    definition.position = ToMetres(made.center);
    // A circle's body starts at angle 0; the record alone gets the wanted angle below.
    if (shape.GetType() != b2Shape::e_circle) definition.angle = made.angle * kDegreeToRadian;
    b2Body* const body = AddBody(*this, definition, shape, made);
    if (body) CBox::OfBody(body)->SetTransInfo(made.center, 1, 1, made.angle, kOpaqueAlpha, 0);
    return body;
}

// Static bodies keep their mass of 0. The substitute has no moment of inertia, so such a body
// falls but isn't set spinning by forces.
void CBox2D::KeepWeight(b2Body& body) {
    b2MassData const unit{1, {0, 0}, 0};
    if (body.GetType() == b2_dynamicBody && body.GetMass() == 0) body.SetMassData(&unit);
}

b2Body* CBox2D::AddBody(CBoxs& boxs, b2BodyDef definition, b2Shape const& shape, NewBody const& made) {
    // Everything is tested before a record or body exists, so a refusal leaves nothing to undo.
    // Fixed bodies skip the moment test, as they don't turn.
    bool const isSound = definition.position.IsValid() && b2IsValid(definition.angle) && b2IsValid(made.friction) &&
                         made.friction >= 0 && b2IsValid(made.density) && made.density >= 0 &&
                         (made.fixed || HasMoment(shape, made.density));
    // The ground body is null without a world, so this one test covers both a missing and a locked
    // world.
    if (!isSound || !IsChangeable(m_pGroundBody)) return nullptr;
    CBox* const box = AddKeyedByID(boxs);
    if (!box) return nullptr;
    box->SetBase(this);
    // Has to be set before CreateBody, which copies the definition. Through this pointer
    // CBox::OfBody leads from a body back to its record.
    definition.userData.pointer = reinterpret_cast<std::uintptr_t>(box);
    b2Body* const body = m_pWorld->CreateBody(&definition);
    b2FixtureDef fixture;
    fixture.shape = &shape;
    fixture.friction = made.friction;
    fixture.density = made.density;
    // Box2D clones the shape, so the makers can pass a local one. It also computes the mass here,
    // which is why KeepWeight follows.
    body->CreateFixture(&fixture);
    KeepWeight(*body);
    box->SetBox(body);
    box->SetSize(made.size);
    return body;
}
