#include "Library/Base/Geometry/Vertex.h"

#include <gtest/gtest.h>

#include "Library/Base/Geometry/Angle.h"
#include "Library/Base/Geometry/Matrix.h"
#include "Tests/Support/VectorChecks.h"

namespace {

using V3 = tagVector3;
using Quad = std::array<V3, 4>;

/// Lends a vector to a call: it lives to the end of the statement.
V3 const* At(V3 const& v) { return &v; }

constexpr V3 kOrigin, kX(1, 0, 0), kY(0, 1, 0), kZ(0, 0, 1);
constexpr V3 kA(0, 0), kB(3, 0), kC(0, 3);

Quad QuadOf(CFRect rect, float angle = 0) {
    Quad quad;
    CVertex::MakeRotate(quad.data(), rect, angle);
    return quad;
}

void ExpectCorners(Quad const& quad, Quad const& expected) {
    for (int i = 0; i < 4; ++i) EXPECT_TRUE(IsAbout(quad[i], expected[i])) << i;
}

}  // namespace

TEST(Vertex, WrapsEveryAngle) {
    EXPECT_EQ(CVertex::WrapAngle(7), 7 - 6.2831855f);
    EXPECT_EQ(CVertex::WrapAngle(-7), -7 + 6.2831855f);
    EXPECT_EQ(CVertex::WrapAngle(6.2831855f), 0);
    EXPECT_EQ(CVertex::WrapAngle(-6), -6);
    EXPECT_EQ(CVertex::WrapAngle(-3e8f), std::fmod(-3e8f, 6.2831855f));
    EXPECT_EQ(CVertex::WrapAngle(INFINITY), 0);
    EXPECT_EQ(CVertex::WrapAngle(NAN), 0);
}

TEST(Vertex, ScalesAndThenTurnsARectangleAboutItsCentre) {
    Quad quad;
    CVertex::MakeScaleRotate(quad.data(), {8, 19, 12, 21}, 2, 3, kPi / 2);
    ExpectCorners(quad, {{{13, 16}, {13, 24}, {7, 16}, {7, 24}}});
    V3 max, min;
    CVertex::MakeMaxMin(&max, &min, quad.data(), 4);
    CVertex::MakeMaxMin(&max, &min, quad.data(), 0);
    EXPECT_TRUE(IsAbout(max, {13, 24}));
    EXPECT_TRUE(IsAbout(min, {7, 16}));

    CVertex::MakeScaleRotate(quad.data(), {8, 19, 8, 21}, 2, 3, kPi / 2);
    ExpectCorners(quad, {{{8, 19}, {8, 19}, {8, 21}, {8, 21}}});
    ExpectCorners(QuadOf({8, 19, 8, 21}, kPi / 2), {{{9, 20}, {9, 20}, {7, 20}, {7, 20}}});
}

TEST(Vertex, MakeMatrixTurnsScalesAndThenMoves) {
    CMatrix matrix;
    CVertex::MakeMatrix(&matrix, {1, 0}, {0, 2}, 2, 3, kPi / 2);
    Quad quad = QuadOf({1, 2, 2, 3});
    CVertex::MakeMatrixToVec(&matrix, quad.data());
    ExpectCorners(quad, {{{2, 4}, {2, 7}, {0, 4}, {0, 7}}});
}

TEST(Vertex, AllThreeTestsFindAPointInATurnedQuad) {
    Quad const diamond = QuadOf({-1, -1, 1, 1}, kPi / 4);
    for (auto isIn : {CVertex::CollisionToAngle, CVertex::CollisionToDimension, CVertex::CollisionToClash}) {
        EXPECT_TRUE(isIn(diamond.data(), {0.1f, -1.1f}));
        EXPECT_TRUE(isIn(diamond.data(), {0.1f, 1.1f}));
        EXPECT_FALSE(isIn(diamond.data(), {0.9f, 0.9f}));
        EXPECT_FALSE(isIn(diamond.data(), {-0.9f, -0.9f}));
    }
}

TEST(Vertex, AreasAreExactEnoughForAQuadOfTheSizeOfAWindow) {
    for (float angle = 0; angle < 3; angle += 0.3f) {
        Quad const quad = QuadOf({100, 50, 1000, 650}, angle);
        tagVector3 const right = quad[CVertex::TOP_RIGHT] - quad[CVertex::TOP_LEFT];
        tagVector3 const down = quad[CVertex::BOTTOM_LEFT] - quad[CVertex::TOP_LEFT];
        for (int x = -1; x < 20; ++x) {
            for (int y = -1; y < 20; ++y) {
                tagVector3 const p = quad[CVertex::TOP_LEFT] + right * ((x + 0.5f) / 19) + down * ((y + 0.5f) / 19);
                bool const isInside = 0 <= x && x < 19 && 0 <= y && y < 19;
                ASSERT_EQ(CVertex::CollisionToDimension(quad.data(), {p.x, p.y}), isInside) << angle << " " << x << y;
            }
        }
    }
}

TEST(Vertex, EdgesAreInsideATriangleThatHasAnArea) {
    EXPECT_TRUE(CVertex::CollisionPointToTriangleToClash(At({1, 2}), &kA, &kB, &kC));
    EXPECT_TRUE(CVertex::CollisionPointToTriangleToDimension(At({1, 2}), &kA, &kB, &kC));
    EXPECT_FALSE(CVertex::CollisionPointToTriangleToClash(&kA, &kA, &kA, &kA));
    EXPECT_FALSE(CVertex::CollisionPointToTriangleToClash(nullptr, &kA, &kB, &kC));
}

TEST(Vertex, QuadsClashOnlyWithTheirOutlines) {
    Quad const large = QuadOf({0, 0, 10, 10});
    EXPECT_TRUE(CVertex::IsClashVec(large.data(), large.data()));
    for (CFRect across : {CFRect(-1, 4, 1, 6), CFRect(9, 4, 11, 6), CFRect(4, -1, 6, 1), CFRect(4, 9, 6, 11)}) {
        EXPECT_TRUE(CVertex::IsClashVec(large.data(), QuadOf(across).data()));
    }
    EXPECT_FALSE(CVertex::IsClashVec(large.data(), QuadOf({4, 4, 6, 6}).data()));
    EXPECT_FALSE(CVertex::IsClashVec(large.data(), QuadOf({11, 0, 20, 10}).data()));
}

TEST(Vertex, PointsWithinATolerance) {
    EXPECT_TRUE(CVertex::CollisionPointToPoint(&kX, &kZ, 1.1f));
    EXPECT_FALSE(CVertex::CollisionPointToPoint(&kX, &kX, 0));
    for (auto isOn : {CVertex::CollisionPointToLine, CVertex::CollisionPointToLineLength}) {
        EXPECT_TRUE(isOn(At({1, 0.1f}), &kA, &kB, 0.25f));
        EXPECT_FALSE(isOn(At({1, 0.2f}), &kA, &kB, 0.25f));
        EXPECT_FALSE(isOn(At({4, 0}), &kA, &kB, 0.25f));
    }
    tagPlane const plane{0, 0, 1, -1};
    EXPECT_TRUE(CVertex::CollisionPointToPlane(&kZ, &plane, 0.5f));
    EXPECT_FALSE(CVertex::CollisionPointToPlane(&kOrigin, &plane, 0.5f));
}

TEST(Vertex, SpheresThatTouch) {
    V3 const center(5, 2);
    EXPECT_TRUE(CVertex::CollisionSphereToSphere(&kA, 1, &kB, 2));
    EXPECT_FALSE(CVertex::CollisionSphereToSphere(&kA, 1, &kB, 1.9f));
    EXPECT_TRUE(CVertex::CollisionSphereToLine(&center, 2, &kA, &kX));
    EXPECT_FALSE(CVertex::CollisionSphereToLine(&center, 1.9f, &kA, &kX));
    EXPECT_FALSE(CVertex::CollisionSphereToFiniteLine(&center, 3, &kA, &kB));
    EXPECT_TRUE(CVertex::CollisionSphereToFiniteLine(&center, 2, &kA, At({6, 0})));
    V3 foot;
    for (V3* out : {&foot, static_cast<V3*>(nullptr)}) {
        EXPECT_FALSE(CVertex::CollisionSphereToLine(&center, 2, &kA, &kB, out));
        EXPECT_TRUE(CVertex::CollisionSphereToLine(&center, 2.1f, &kA, &kB, out));
    }
    EXPECT_TRUE(IsAbout(foot, {5, 0}));
}

TEST(Vertex, ClosestPointsOfTwoLines) {
    V3 const slant(0.6f, 0.8f);
    V3 onSecond, onFirst;
    float length = 0, distance = 0;
    EXPECT_EQ(CVertex::CollisionLineToLine(&onSecond, &onFirst, &kOrigin, &kX, At({5, 4}), &slant, 0.01f), 1);
    EXPECT_TRUE(IsAbout(onSecond, {2, 0}));
    EXPECT_TRUE(IsAbout(onFirst, {2, 0}));

    EXPECT_EQ(CVertex::CollisionLineToLine(length, distance, &onSecond, &onFirst, &kOrigin, &kX, At({5, 4, 3}), &slant,
                                           0.01f),
              2);
    EXPECT_TRUE(IsAbout(onSecond, {2, 0, 3}));
    EXPECT_TRUE(IsAbout(onFirst, {2, 0, 0}));
    EXPECT_FLOAT_EQ(length, 0.8f);
    EXPECT_FLOAT_EQ(distance, -3);

    EXPECT_EQ(CVertex::CollisionLineToLine(&onSecond, &onFirst, &kOrigin, &kX, &kC, &kX, 0.5f), -1);
    EXPECT_EQ(CVertex::CollisionLineToLine(length, distance, &onSecond, &onFirst, &kOrigin, &kX, &kC, &kX, 0.5f), -2);
    EXPECT_EQ(distance, 9);
}

TEST(Vertex, ALineEntersAndLeavesACylinder) {
    V3 entry, exit;
    auto const meet = [&](V3 point, V3 direction) {
        return CVertex::CollisionLineToCylinder(&entry, &exit, &kZ, &kZ, 5, 0, &point, &direction, 0.001f);
    };
    EXPECT_EQ(meet({0, 3, 0}, {0.8f, 0, 0.6f}), 2);
    EXPECT_TRUE(IsAbout(entry, {-4, 3, -3}));
    EXPECT_TRUE(IsAbout(exit, {4, 3, 3}));
    EXPECT_EQ(meet({0, 5}, kX), -1);
    EXPECT_EQ(meet({0, 4}, kZ), 0);
    EXPECT_EQ(meet({0, 6}, kZ), -1);
}

TEST(Vertex, LinesAgainstPlanes) {
    tagPlane const plane{0, 0, 1, -1};
    V3 const a(0, 0, 1), b(3, 0, 1), c(0, 3, 1);
    for (float z : {0.5f, 1.0f, 2.0f}) {
        EXPECT_EQ(CVertex::CollisionLineToPlane(&plane, &kOrigin, At({9, 9, z})), z >= 1);
        EXPECT_EQ(CVertex::CollisionLineToPlane(&a, &b, &c, &kOrigin, At({9, 9, z})), z >= 1);
    }
    V3 out;
    EXPECT_TRUE(CVertex::CollisionLineToPlane(&out, &a, &b, &c, At({1, 1, 5}), At({0.6f, 0, 0.8f})));
    EXPECT_TRUE(IsAbout(out, {-2, 1, 1}));
}

TEST(Vertex, LinesAgainstATriangleFromEitherSide) {
    for (float side : {1.0f, -1.0f}) {
        V3 const direction = kZ * -side;
        V3 out;
        float u = 0, v = 0, t = 0;
        EXPECT_TRUE(CVertex::CollisionLineToTriangle(&out, &kA, &kB, &kC, At({1.5f, 0.75f, 4 * side}), &direction, u, v,
                                                     t, 0.001f));
        EXPECT_TRUE(IsAbout(out, {1.5f, 0.75f}));
        EXPECT_TRUE(IsAbout(V3(u, v, t), {0.5f, 0.25f, 4}));
        for (V3 beside : {V3(-1, 1, side), V3(1, -1, side), V3(3, 1.5f, side)}) {
            EXPECT_FALSE(CVertex::CollisionLineToTriangle(&out, &kA, &kB, &kC, &beside, &direction, u, v, t, 0.001f));
            EXPECT_FALSE(CVertex::CollisionLineToTriangle(&out, &kA, &kB, &kC, &beside, &direction, u, v));
            EXPECT_TRUE(IsAbout(V3(u, v), {beside.x / 3, beside.y / 3}));
        }
        EXPECT_TRUE(CVertex::CollisionLineToTriangle(&out, &kA, &kB, &kC, At({1, 1, side}), &direction, u, v));
        EXPECT_FALSE(CVertex::CollisionLineToTriangle(&out, &kA, &kB, &kC, &kOrigin, &kX, u, v, t, 0.001f));
    }
}

TEST(Vertex, AQuaternionTurnsOneDirectionOntoAnother) {
    for (V3 to : {kX, kY, -kY, V3(0.6f, 0, 0.8f)}) {
        tagVector4 const quaternion = CVertex::CreateFromVectors(&kY, &to);
        tagMatrix turn;
        EXPECT_TRUE(IsAbout(CMatrix::MatrixRotateQuaternion(&turn, &quaternion)->TransformCoord(kY), to));
    }
    EXPECT_TRUE(IsAbout(CVertex::CreateFromAxisAngle(&kB, kPi), {3, 0, 0, 0}));
}
