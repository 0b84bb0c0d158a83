/*
 * Checks the helpers that turn type numbers and shapes into what is drawn: colours, the area in a
 * record and its four corners. Colours are compared as one word of red, green and blue, and the
 * areas come from a Ball that fills its record through the helper. Calls with null follow good
 * ones, so the earlier results show that nothing was overwritten.
 */
#include "Library/Motion/Shapes/ToView.h"

#include <gtest/gtest.h>

#include "Library/Base/Geometry/FloatVector.h"
#include "Library/View/Records/ObjectView.h"
#include "Tests/Library/Motion/Shapes/ShapeFixtures.h"

namespace {

struct Rgb {
    // A channel that a call leaves alone stays 9 and spoils the word.
    unsigned char red = 9, green = 9, blue = 9;
    int Word() const { return red << 16 | green << 8 | blue; }
};

TEST(ToView, ColoursOfTypesAndOfTheirBits) {
    auto const ofType = [](int type, bool colored = true) {
        Rgb c;
        EXPECT_EQ(ToView::TypeToColor(type, c.red, c.green, c.blue, colored), type);
        return c.Word();
    };
    auto const ofBits = [](int bits, bool colored = true) {
        Rgb c;
        ToView::TypeToAndColor(bits, c.red, c.green, c.blue, colored);
        return c.Word();
    };
    int type = 0;
    for (int color : {0xFF0000, 0x00FF00, 0x0000FF, 0xFFFF00, 0xFF00FF, 0x00FFFF, 0xFF8000, 0xFF0080, 0x80FF00,
                      0x00FF80, 0x8000FF, 0x0080FF}) {
        // Bit 0 stands for type 1, so the bits are tried before type is raised.
        EXPECT_EQ(ofBits(1 << type), color);
        EXPECT_EQ(ofType(++type), color);
    }
    for (int white : {ofType(13), ofType(-1), ofBits(0x7)}) EXPECT_EQ(white, 0xFFFFFF);
    for (int grey : {ofType(0), ofType(3, false), ofBits(3, false)}) EXPECT_EQ(grey, 0x808080);
    // Bits 0 and 8 together give the colour of type 9 alone, not a mix with type 1.
    EXPECT_EQ(ofBits(0x101), 0x80FF00);
    EXPECT_EQ(ofBits(0x1000), 0);

    Rgb c{255, 128, 0};
    ToView::InverseColor(c.red, c.green, c.blue);
    EXPECT_EQ(c.Word(), 0x007FFF);
}

TEST(ToView, ADerivedShapeCanFillItsRecordWithIt) {
    struct Tinted : Ball {
        using Ball::Ball;
        CFRect GetObjectView(tagObjectView* view, tagVector3*) override {
            return ToView::MotionArcToObjectView(this, view);
        }
    } ball({10, 10}, {}, 4);
    tagObjectView view;
    EXPECT_EQ(ball.GetObjectView(&view, nullptr), CFRect(6, 6, 14, 14));
    EXPECT_TRUE(ball.GetObjectView(nullptr, nullptr).IsEmpty());
    EXPECT_TRUE(ToView::MotionAreaToObjectView(nullptr, &view).IsEmpty());
    EXPECT_EQ(view.m_ptPos, CFPoint(6, 6));
}

TEST(ToView, CornersAreScaledAndThenTurned) {
    tagObjectView view;
    view.m_rcArea = {-10, -5, 10, 5};
    view.m_ptScale = {3, 2};
    view.m_fRotate = 90;
    tagVector3 corners[4];
    ToView::MakeVecToObjectView(corners, &view);
    ToView::MakeVecToObjectView(corners, nullptr);
    ToView::MakeVecToObjectView(nullptr, &view);
    // Half sides of 10 and 5 grow to 30 and 10, then the turn swaps them; turned first, they would
    // end as 15 and 20.
    for (tagVector3 const& c : corners) EXPECT_TRUE(PointNear({std::fabs(c.x), std::fabs(c.y)}, {10, 30}));
}

}  // namespace
