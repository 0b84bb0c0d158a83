/*
 * Checks the drawing helpers without a picture: the fixture swaps three static function pointers
 * of CFigure for lambdas that write each call as a line of text into a shared list. A test draws,
 * takes the list and compares it whole. The pointers found at the start are put back at the end,
 * so other tests draw as before.
 */
#include "App/Hub/TestDrawing.h"

#include "Tests/Support/Hub.h"
#include "Tests/Support/Plane.h"

namespace {

using testing::ElementsAre;
using testing::IsEmpty;

/// Notes what is drawn, in the hub's window of 960 x 1600 for a design area of 480 x 800.
class TestDrawing : public HubTest {
protected:
    using Byte = CFigure::Byte;

    TestDrawing() {
        CFigure::pRect_Ptr = [](CFRect r, Byte red, Byte green, Byte blue, Byte alpha) {
            drawn.push_back(ToString::Format("fill %g %g %g %g in %d %d %d %d", r.left, r.top, r.right, r.bottom, red,
                                             green, blue, alpha));
        };
        CFigure::pRectL_Ptr = [](CFRect r, Byte red, Byte green, Byte blue, Byte alpha, float width) {
            drawn.push_back(ToString::Format("line %g %g %g %g in %d %d %d %d, %g", r.left, r.top, r.right, r.bottom,
                                             red, green, blue, alpha, width));
        };
        CFigure::pText_Ptr = [](char const* line, CFPoint pos, CFPoint, float scale, float, unsigned colour) {
            drawn.push_back(ToString::Format("%s at %g %g, %g, %x", line, pos.x, pos.y, scale, colour));
            return 1;
        };
    }
    ~TestDrawing() override {
        CFigure::pRect_Ptr = rect;
        CFigure::pRectL_Ptr = outline;
        CFigure::pText_Ptr = text;
    }

    // Leaves an empty list behind, so that the next check sees only what was drawn since.
    static Calls TakeDrawn() { return std::exchange(drawn, {}); }

    // Static, because the lambdas in the plain pointers have no capture through which to reach the
    // fixture.
    static inline Calls drawn;
    // These three are initialised before the constructor's body runs, and so still get the
    // pointers that it then replaces.
    decltype(CFigure::pRect_Ptr) rect = CFigure::pRect_Ptr;
    decltype(CFigure::pRectL_Ptr) outline = CFigure::pRectL_Ptr;
    decltype(CFigure::pText_Ptr) text = CFigure::pText_Ptr;
};

TEST_F(TestDrawing, ABoxLiesWhereItsDesignRectangleDoes) {
    // From 20 to 50 below the design's upper edge is from 100 to 40 below the window's.
    CFRect const shown(20, 1500, 60, 1560);
    // The scale is 2: the sides 10 and 30 become 20 and 60, and the depths 20 and 50 become 1600 -
    // 40 = 1560 and 1600 - 100 = 1500. The line's width of 2 is passed on unscaled.
    EXPECT_EQ(testdrawing::Box(CFRect(10, 20, 30, 50), {.fill = {1, 2, 3, 4}, .line = {5, 6, 7, 8}, .width = 2}),
              shown);
    EXPECT_THAT(TakeDrawn(), ElementsAre("fill 20 1500 60 1560 in 1 2 3 4", "line 20 1500 60 1560 in 5 6 7 8, 2"));

    testdrawing::Box(CFRect(10, 20, 30, 50), {.line = {5, 6, 7, 8}});
    EXPECT_THAT(TakeDrawn(), ElementsAre("line 20 1500 60 1560 in 5 6 7 8, 1"));
}

TEST_F(TestDrawing, OnlyVisibleRecordsAreDrawn) {
    tagObjectView record;
    record.m_rcArea = CFRect(10, 20, 30, 50);
    record.m_bVisible = 1;
    EXPECT_EQ(testdrawing::Box(record, {.fill = {1, 2, 3, 4}}), CFRect(20, 1500, 60, 1560));
    EXPECT_THAT(TakeDrawn(), ElementsAre("fill 20 1500 60 1560 in 1 2 3 4"));
    record.m_bVisible = 0;
    EXPECT_EQ(testdrawing::Box(record, {.fill = {1, 2, 3, 4}}), CFRect());
    EXPECT_THAT(TakeDrawn(), IsEmpty());
}

TEST_F(TestDrawing, StateLinesStandOneBelowTheOther) {
    testdrawing::StateLines(Calls{"Score", "", "Time"}, testdrawing::colors::kRed);
    // Text keeps its design units, unlike boxes. An empty line still takes its 20 units, so the
    // third one stands at 50.
    EXPECT_THAT(TakeDrawn(),
                ElementsAre("Score at 10 10, 1, ffff0000", " at 10 30, 1, ffff0000", "Time at 10 50, 1, ffff0000"));
}

}  // namespace
