#include "Library/Base/Geometry/VFPoint.h"

#include <gtest/gtest.h>

#include "Tests/Support/Plane.h"

TEST(VFPoint, KeepsTheRectangleAroundItsPoints) {
    CTVFPoints outlines;
    CTVFPoint* outline = nullptr;
    outlines.AddTVFPoints(&outline);
    outline->AddTVFPoint({3, 4});
    EXPECT_EQ(outline->MakeOutRect(), CFRect(3, 4, 3, 4));
    outline->AddTVFPoint({9, 1});
    outline->AddTVFPoint({-2, 6});
    EXPECT_EQ(outline->MakeOutRect(), CFRect(-2, 1, 9, 6));
    outline->DelVector();

    // The rectangle outlasts its points, and a move of the outline within a growing list.
    EXPECT_EQ(outlines.AddTVFPoints(nullptr), 1);
    ASSERT_TRUE(outlines.GetTVFPointsPtr(0, &outline));
    EXPECT_EQ(outline->MakeOutRect(), CFRect(-2, 1, 9, 6));
}
