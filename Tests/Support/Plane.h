/*
 * Prints points and rectangles in test messages and compares points with a tolerance, so that a
 * failed check shows the coordinates.
 */
#pragma once

#include <gtest/gtest.h>

#include <cmath>
#include <ostream>

#include "Library/Base/Geometry/FPoint.h"
#include "Library/Base/Geometry/FRect.h"

inline std::ostream& operator<<(std::ostream& out, CFPoint const& p) { return out << '(' << p.x << ", " << p.y << ')'; }

inline std::ostream& operator<<(std::ostream& out, CFRect const& r) {
    return out << '(' << r.left << ", " << r.top << ", " << r.right << ", " << r.bottom << ')';
}

/// For results that went through a sine, a root or an uneven division: `EXPECT_TRUE(PointNear(p, {1, 0}))`.
inline testing::AssertionResult PointNear(CFPoint actual, CFPoint expected, float tolerance = 1e-4f) {
    // The tolerance holds for each axis apart: (1.00005, 0) is near (1, 0) by default, and a NaN
    // coordinate is near nothing.
    if (std::fabs(actual.x - expected.x) <= tolerance && std::fabs(actual.y - expected.y) <= tolerance) {
        return testing::AssertionSuccess();
    }
    return testing::AssertionFailure() << actual << " is not near " << expected;
}
