/*
 * Covers the vector types' arithmetic, projections and rectangle tests, including the zero vectors
 * and divisors that would otherwise produce infinities or NaN. Results are mostly compared through
 * the tolerant IsAbout().
 */
#include "Library/Base/Geometry/FloatVector.h"

#include <gtest/gtest.h>

#include "Library/Base/LRTB.h"
#include "Tests/Support/VectorChecks.h"

TEST(FloatVector, AZeroDivisorLeavesTheWholeVectorUndivided) {
    tagVector3 const v(1, 2, 3);
    EXPECT_TRUE(IsAbout(v / tagVector3(2, 8, 4), {0.5f, 0.25f, 0.75f}));
    // One zero component cancels the whole division, x and z included.
    EXPECT_TRUE(IsAbout(v / tagVector3(2, 0, 4), v));
    EXPECT_TRUE(IsAbout(v / 0, v));
    EXPECT_TRUE(IsAbout(tagVector2(1, 2) / 0, {1, 2}));
}

TEST(FloatVector, Products) {
    tagVector3 const a(1, 2, 3), b(4, -5, 6);
    // The operator & is the dot product, 4 - 10 + 18, and ^ the cross product; in two dimensions ^
    // gives just its z.
    EXPECT_EQ(a & b, 12);
    EXPECT_TRUE(IsAbout(a ^ b, {27, 6, -13}));
    EXPECT_TRUE(IsAbout(a * b, {4, -10, 18}));
    EXPECT_EQ(a.ToVector2() ^ b.ToVector2(), -13);
}

TEST(FloatVector, NormalizeReturnsTheLengthBefore) {
    tagVector3 v(3, 4), zero;
    EXPECT_EQ(v.Normalize(), 5);
    EXPECT_TRUE(IsAbout(v, {0.6f, 0.8f}));
    EXPECT_EQ(zero.Normalize(), 0);
    EXPECT_TRUE(zero.IsClear());

    tagVector4 q(1, 2, 2, 4), none;
    EXPECT_EQ(q.Normalize(), 5);
    EXPECT_TRUE(IsAbout(q, {0.2f, 0.4f, 0.4f, 0.8f}));
    EXPECT_EQ(none.Normalize(), 0);
    EXPECT_TRUE(IsAbout(none, {}));
}

TEST(FloatVector, NamesTheSidesItPointsTo) {
    // Positive y means bottom, and z plays no part.
    EXPECT_EQ(tagVector3(-2, 3, 9).VDirect(), LRTB_LEFT | LRTB_BOTTOM);
    EXPECT_EQ(tagVector3(0, 0, 5).VDirect(), 0);
    EXPECT_EQ(tagVector3(5, 1).VDirect({4, 2}), LRTB_RIGHT | LRTB_TOP);
}

TEST(FloatVector, SplitsIntoThePartsAlongAndAcross) {
    tagVector3 v;
    v.OrthoGraphic({3, 4}, {2, 0});
    EXPECT_TRUE(IsAbout(v, {3, 0}));
    // A zero axis has no direction, so the previous value stays; Perpendicular() with such an axis
    // stores the full vector instead.
    v.OrthoGraphic({9, 9}, {});
    EXPECT_TRUE(IsAbout(v, {3, 0}));
    // Projects the third point, taken from the first, onto the line: (6, 5) along (0, 2) leaves
    // (0, 5).
    v.OrthoGraphic({1, 1}, {1, 3}, {7, 6});
    EXPECT_TRUE(IsAbout(v, {0, 5}));
    v.Perpendicular({3, 4}, {2, 0});
    EXPECT_TRUE(IsAbout(v, {0, 4}));
    v.Perpendicular({3, 4}, {});
    EXPECT_TRUE(IsAbout(v, {3, 4}));
}

TEST(FloatVector, DropsAPerpendicularOnTheEndlessLine) {
    tagVector3 offset;
    // The foot at x = 12 lies past the segment's end at 10. The return value is the foot, and the
    // object receives the offset to the point.
    EXPECT_TRUE(IsAbout(offset.Perpendicular({0, 1}, {10, 1}, {12, 4}), {12, 1}));
    EXPECT_TRUE(IsAbout(offset, {0, 3}));
    // Coinciding ends give no line, so the shared point serves as the foot.
    EXPECT_TRUE(IsAbout(offset.Perpendicular({1, 1}, {1, 1}, {4, 5}), {1, 1}));
    EXPECT_TRUE(IsAbout(offset, {3, 4}));
}

TEST(FloatVector, TheEdgesBelongToARectangle) {
    tagVector4 const rect(10, 20, 30, 60);
    EXPECT_TRUE(IsAbout(rect.TC3(), {20, 20}));
    EXPECT_TRUE(IsAbout(rect.RC3(), {30, 40}));
    for (tagVector3 corner : {rect.TL3(), rect.TR3(), rect.BL3(), rect.BR3()}) EXPECT_TRUE(rect.InSideVec3(corner));
    for (tagVector3 p : {tagVector3(9, 40), {31, 40}, {20, 19}, {20, 61}}) {
        EXPECT_FALSE(rect.InSideVec3(p));
        EXPECT_TRUE(rect.OutSideVec4({p.x, p.y, p.x, p.y}));
    }
    EXPECT_FALSE(rect.OutSideVec4({30, 20, 50, 60}));
}
