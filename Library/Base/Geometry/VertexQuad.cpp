// The members of CVertex that build and test quads.

#include <algorithm>
#include <cmath>
#include <span>

#include "Library/Base/Geometry/Angle.h"
#include "Library/Base/Geometry/Matrix.h"
#include "Library/Base/Geometry/Vertex.h"

namespace {

// WrapAngle brings an angle strictly between minus and plus this value.
constexpr float kTurn = 2 * kPi;
// Up to this many turns WrapAngle subtracts one at a time; beyond it, a single fmod does the work.
constexpr float kMostTurnsTakenSingly = 1000;

// One side of a quad, given as corner indices, so that the same table serves both quads in
// IsClashVec.
struct Edge {
    CVertex::Corner from, to;
};
// The sides go round the perimeter. Stepping through the corners in enum order would instead run
// from TOP_RIGHT to BOTTOM_LEFT, along the diagonal.
constexpr Edge kOutline[] = {{CVertex::TOP_LEFT, CVertex::TOP_RIGHT},
                             {CVertex::TOP_RIGHT, CVertex::BOTTOM_RIGHT},
                             {CVertex::BOTTOM_RIGHT, CVertex::BOTTOM_LEFT},
                             {CVertex::BOTTOM_LEFT, CVertex::TOP_LEFT}};

void SetCorners(tagVector3* quad, CFRect const& rect) {
    quad[CVertex::TOP_LEFT] = {rect.left, rect.top};
    quad[CVertex::TOP_RIGHT] = {rect.right, rect.top};
    quad[CVertex::BOTTOM_LEFT] = {rect.left, rect.bottom};
    quad[CVertex::BOTTOM_RIGHT] = {rect.right, rect.bottom};
}

// Splits the quad along the diagonal from TOP_RIGHT to BOTTOM_LEFT and accepts a point that either
// triangle accepts. The point borrows its z from the first corner of the triangle, so it lies in
// the quad's plane as long as the corners share one z.
template <class TriangleTest>
bool IsInQuad(TriangleTest isInTriangle, tagVector3 const* quad, CFPoint point) {
    auto const isIn = [&](CVertex::Corner a, CVertex::Corner b, CVertex::Corner c) {
        tagVector3 const p(point.x, point.y, quad[a].z);
        return isInTriangle(&p, &quad[a], &quad[b], &quad[c]);
    };
    return isIn(CVertex::TOP_LEFT, CVertex::TOP_RIGHT, CVertex::BOTTOM_LEFT) ||
           isIn(CVertex::TOP_RIGHT, CVertex::BOTTOM_RIGHT, CVertex::BOTTOM_LEFT);
}

}  // namespace

// The sign survives on both paths, since fmod keeps it as the loops do: 7 becomes about 0.717 and
// -7 about -0.717. At most one of the two loops runs.
float CVertex::WrapAngle(float angle) {
    // An infinity would become NaN in fmod, and a NaN would fail the comparisons below and be
    // returned.
    if (!std::isfinite(angle)) return 0;
    // Taking single turns off a large angle is slow, and from about 1e8 on changes nothing at all.
    if (std::abs(angle) > kMostTurnsTakenSingly * kTurn) return std::fmod(angle, kTurn);
    while (angle >= kTurn) angle -= kTurn;
    while (angle <= -kTurn) angle += kTurn;
    return angle;
}

void CVertex::MakeScaleRotate(tagVector3* quad, CFRect rect, float scaleX, float scaleY, float angle) {
    // The corners are written before the check, so an unusable rectangle still yields a filled
    // quad.
    SetCorners(quad, rect);
    if (!rect.IsUsable()) return;
    float const x = rect.CenterX();
    float const y = rect.CenterY();
    CMatrix matrix;
    // Scaling has to come before turning: unequal scales applied to a turned rectangle would skew
    // it. A rectangle 100 by 50 at the origin, scaled by 2 and 1 and turned by a quarter, ends up
    // 50 wide and 200 high about (50, 25).
    matrix.SetTransScale(x, y, 0, scaleX, scaleY, 1);
    matrix.AddTransRotateQuat(x, y, 0, 0, 0, WrapAngle(angle));
    MakeMatrixToVec(&matrix, quad);
}

void CVertex::MakeRotate(tagVector3* quad, CFRect rect, float angle) {
    SetCorners(quad, rect);
    MakeAddRotate(quad, {rect.CenterX(), rect.CenterY()}, angle);
}

// The quad is overwritten in place, so repeated calls add up their angles.
void CVertex::MakeAddRotate(tagVector3* quad, tagVector3 center, float angle) {
    CMatrix matrix;
    matrix.SetTransRotateQuat(center.x, center.y, center.z, 0, 0, WrapAngle(angle));
    MakeMatrixToVec(&matrix, quad);
}

// The pivot and the move use the same sum of pos and offset. Depth is neither moved nor scaled.
void CVertex::MakeMatrix(CMatrix* matrix, CFPoint pos, CFPoint offset, float scaleX, float scaleY, float angle) {
    if (!matrix) return;
    float const x = pos.x + offset.x;
    float const y = pos.y + offset.y;
    matrix->TransScale(x, y, 0, scaleX, scaleY, 1);
    matrix->Translate(x, y, 0);
    matrix->TransRotateQuat(x, y, 0, 0, 0, WrapAngle(angle));
    matrix->MultiplyMatrix();
}

void CVertex::MakeMatrixToVec(CMatrix const* matrix, tagVector3* quad) {
    if (!matrix) return;
    for (tagVector3& corner : std::span(quad, CORNER_COUNT)) corner = matrix->TransformCoord(corner);
}

// Starting from the first point rather than from 0 keeps the result right when the coordinates are
// all negative: x values of -3 and -1 give a maximum of -1.
void CVertex::MakeMaxMin(tagVector3* max, tagVector3* min, tagVector3 const* points, int count) {
    if (!max || !min || !points || count <= 0) return;
    *max = *min = points[0];
    for (tagVector3 const& p : std::span(points, count)) {
        *max = {std::max(max->x, p.x), std::max(max->y, p.y), std::max(max->z, p.z)};
        *min = {std::min(min->x, p.x), std::min(min->y, p.y), std::min(min->z, p.z)};
    }
}

bool CVertex::CollisionToAngle(tagVector3 const* quad, CFPoint point) {
    return IsInQuad(CollisionPointToTriangleToAngle, quad, point);
}

bool CVertex::CollisionToDimension(tagVector3 const* quad, CFPoint point) {
    return IsInQuad(CollisionPointToTriangleToDimension, quad, point);
}

bool CVertex::CollisionToClash(tagVector3 const* quad, CFPoint point) {
    return IsInQuad(CollisionPointToTriangleToClash, quad, point);
}

// Compares the sides pairwise, up to 16 pairs, in x and y only, and stops at the first crossing. A
// caller that also counts containment has to test a corner of either quad separately.
bool CVertex::IsClashVec(tagVector3 const* quad1, tagVector3 const* quad2) {
    for (Edge const& b : kOutline) {
        for (Edge const& a : kOutline) {
            if (tagVector2::SegmentCross(quad1[a.from].ToVector2(), quad1[a.to].ToVector2(), quad2[b.from].ToVector2(),
                                         quad2[b.to].ToVector2())) {
                return true;
            }
        }
    }
    return false;
}
