/*
 * Checks that CFigure forwards drawing calls to replaceable hooks and does nothing when none is
 * installed.
 */
#include "Library/Base/Geometry/Figure.h"

#include <gtest/gtest.h>

#include <vector>

#include "Library/Base/Geometry/FloatVector.h"
#include "Tests/Support/ScopedValue.h"

namespace {

// Kept at namespace scope so that the hook's lambda can write to it without a capture.
std::vector<float> gReceived;

TEST(Figure, DoesNothingWithoutAHook) {
    ScopedValue const line(CFigure::pLine_Ptr, nullptr);
    ScopedValue const text(CFigure::pText_Ptr, nullptr);
    CFigure::Line(CFPoint(), CFPoint(), 1, 2, 3, 4, 5);
    EXPECT_EQ(CFigure::Text("a", {}, {}, 1, 1, 0), 0);
}

TEST(Figure, HandsPointsInSpaceToTheHookWithoutTheirZ) {
    using Byte = CFigure::Byte;
    ScopedValue const line(CFigure::pLine_Ptr,
                           [](CFPoint from, CFPoint to, Byte r, Byte g, Byte b, Byte a, float width) {
                               // Colour bytes are widened to float, so one vector comparison
                               // covers the points, colour and width.
                               gReceived = {from.x, from.y, to.x, to.y, float(r), float(g), float(b), float(a), width};
                           });
    CFigure::Line(tagVector3(1, 2, 99), tagVector3(3, 4, 99), 5, 6, 7, 255, 9);
    EXPECT_EQ(gReceived, (std::vector<float>{1, 2, 3, 4, 5, 6, 7, 255, 9}));
}

}  // namespace
