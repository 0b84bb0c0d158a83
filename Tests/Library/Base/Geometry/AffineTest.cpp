#include "Library/Base/Geometry/Affine.h"

#include <gtest/gtest.h>

#include "Engine/Node.h"
#include "Library/Base/Geometry/Angle.h"
#include "Tests/Support/Plane.h"
#include "Tests/Support/VectorChecks.h"

TEST(Affine, ConcatActsFirstThenSecondEvenInPlace) {
    tagAffine affine(1, 2, 3, 4, 5, 6);  // takes (1, 1) to (9, 12)
    affine.Concat(affine, {0, 1, -2, 0, 10, 20});
    EXPECT_TRUE(IsAbout(affine.PosTransform({1, 1, 9}), {-14, 29, 0}));
    EXPECT_TRUE(IsAbout(affine.Translate(1, 1).PosTransform({}), {-14, 29, 0}));
}

TEST(Affine, ANodeIsSkewedScaledAndTurnedAboutItsAnchor) {
    CAffine node;
    node.FTransform({100, 50}, {4, 2}, 2, 3, kPi / 2, 0, 0);
    EXPECT_TRUE(PointNear(node.FPosTransform({4, 2}), {100, 50}));
    EXPECT_TRUE(PointNear(node.FPosTransform({5, 3}), {103, 48}));
    EXPECT_TRUE(PointNear(node.FSizeTransform({1, 1}), {3, -2}));
    EXPECT_TRUE(IsAbout(node.FAreaTransform({4, 2, 5, 3}), {100, 48, 103, 50}));
    EXPECT_TRUE(IsAbout(node.FAreaTransformLRTB({4, 2, 5, 3}), {100, 50, 103, 48}));

    node.FTransform({100, 50}, {4, 2}, 2, 3, kPi / 2, kPi / 4, 0);
    EXPECT_TRUE(PointNear(node.FPosTransform({4, 2}), {100, 50}));
    EXPECT_TRUE(PointNear(node.FPosTransform({5, 3}), {103, 46}));
}

TEST(Affine, RoundsAPointOnlyOnce) {
    // 4097² is 2²⁴ + 8193, one more than the nearest float.
    EXPECT_EQ(tagAffine(4097, 0, 0, 1, -16785408, 0).PosTransform({4097, 0}).x, 1);
}

TEST(Affine, ConvertsToAndFromMatrices) {
    tagAffine affine(1, 2, 3, 4, 5, 6);
    tagMatrix matrix;
    affine.ToMatrixCCW(&matrix);
    EXPECT_TRUE(IsAbout(matrix.TransformCoord({1, 10, 7}), {36, 48, 7}));
    EXPECT_TRUE(IsAbout(tagAffine().FromMatrixCCW(&matrix).PosTransform({1, 10}), {36, 48}));
    affine.ToMatrixCW(&matrix);
    EXPECT_TRUE(IsAbout(matrix.TransformCoord({1, 10}), {26, 49}));
    EXPECT_TRUE(IsAbout(tagAffine().FromMatrixCW(&matrix).PosTransform({1, 10}), {31, 42}));
    affine.ToMatrixCW(nullptr).FromMatrixCW(nullptr).FromMatrixCCW(nullptr);
    EXPECT_EQ(affine.tx, 5);
}

// Animations are hit-tested with a CAffine and drawn by nodes, so the two must agree.
TEST(Affine, PlacesPointsWhereTheEnginesNodesDo) {
    struct {
        float scaleX, scaleY, rotation, skewX, skewY;
    } const cases[] = {
        {1, 1, 0, 0, 0},
        {2, -0.5f, 30, 0, 0},
        {2, 3, 0, 20, 0},
        {0.5f, 2, -140, 15, -25},
    };
    for (auto const& c : cases) {
        engine::Node node;
        node.setPosition({10, -5});
        node.setSize({8, 4});
        node.setAnchor({0.25f, 0.75f});
        node.setScaleX(c.scaleX);
        node.setScaleY(c.scaleY);
        node.setRotation(c.rotation);
        node.setSkewX(c.skewX);
        node.setSkewY(c.skewY);
        CAffine affine;
        affine.FTransform({10, -5}, {2, 3}, c.scaleX, c.scaleY, c.rotation * kDegreeToRadian, c.skewX * kDegreeToRadian,
                          c.skewY * kDegreeToRadian);
        for (engine::Point corner : {engine::Point(0, 0), {8, 0}, {0, 4}}) {
            engine::Point const placed = node.toWindow(corner);
            EXPECT_TRUE(PointNear(affine.FPosTransform({corner.x, corner.y}), {placed.x, placed.y})) << c.rotation;
        }
    }
}
