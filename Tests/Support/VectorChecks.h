/*
 * Compares vectors and rectangles part by part; each overload hands on to the one for four
 * numbers, where the tolerance and the message are.
 */
#pragma once

#include <gtest/gtest.h>

#include "Library/Base/Geometry/FRect.h"
#include "Library/Base/Geometry/FloatVector.h"

// Comparisons of vectors that allow for rounding: EXPECT_TRUE(IsAbout(actual, {1, 2, 3})).
// For a CFPoint there is PointNear, in Plane.h.

inline testing::AssertionResult IsAbout(tagVector4 v, tagVector4 expected) {
    // The limit itself is excluded, and NaN is close to nothing.
    auto const close = [](float a, float b) { return a - b < 1e-4f && b - a < 1e-4f; };
    if (close(v.x, expected.x) && close(v.y, expected.y) && close(v.z, expected.z) && close(v.w, expected.w)) {
        return testing::AssertionSuccess();
    }
    return testing::AssertionFailure() << "it is " << v.x << ", " << v.y << ", " << v.z << ", " << v.w;
}

inline testing::AssertionResult IsAbout(tagVector3 v, tagVector3 expected) {
    // Both sides get the same fourth number, so it can't cause a difference, though the message
    // shows it.
    return IsAbout(tagVector4(v.x, v.y, v.z, 0), tagVector4(expected.x, expected.y, expected.z, 0));
}

inline testing::AssertionResult IsAbout(tagVector2 v, tagVector2 expected) {
    return IsAbout(tagVector3(v.x, v.y), tagVector3(expected.x, expected.y));
}

inline testing::AssertionResult IsAbout(CFRect const& r, tagVector4 expected) {
    // The expected numbers are edges, not a size: left, top, right, bottom.
    return IsAbout(tagVector4(r.left, r.top, r.right, r.bottom), expected);
}
