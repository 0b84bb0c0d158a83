/*
 * Pins down CFRect's edge arithmetic: construction, hit tests, clipping, unions, alignment,
 * scaling and splitting into cells. Nearly everything starts from kBox, 100 wide and 50 high, with
 * y growing downwards. Many methods exist in a form that returns a new rectangle and one that
 * changes its receiver or its argument, so the tests show which side is written. Flag words choose
 * edges separately for x and y, and what happens to an axis without a flag differs from method to
 * method.
 */
#include "Library/Base/Geometry/FRect.h"

#include <gtest/gtest.h>

#include "Library/Base/LRTB.h"
#include "Tests/Support/Draws.h"
#include "Tests/Support/Plane.h"

namespace {

CFRect const kBox(10, 20, 110, 70);

TEST(FRect, ConstructorsTellEdgesFromSizes) {
    EXPECT_EQ(CFRect(CFPoint(10, 20), 100, 50), kBox);
    EXPECT_EQ(CFRect(10, 20, CFPoint(100, 50)), kBox);
    // A rectangle as second argument lends its size, 100 by 50; its position is ignored.
    EXPECT_EQ(CFRect(CFPoint(10, 20), CFRect(1, 1.0, 101.0f, 51)), kBox);
    EXPECT_EQ(CFRect(CFPoint(60, 45), CFPoint(100, 50), LRTB_CENTER), kBox);
    // A zero divisor leaves its own axis undivided while the other is still halved.
    EXPECT_EQ(kBox / CFPoint(0, 2), CFRect(10, 10, 110, 35));
    EXPECT_EQ(kBox / 0, kBox);
}

TEST(FRect, TestsPoints) {
    EXPECT_TRUE(kBox.PtInRect({110, 20}));
    EXPECT_FALSE(kBox.PtInRect({110.01f, 20}));
    // Flags limit the test to the named edges, so a point above the box passes when the top is not
    // among them.
    EXPECT_TRUE(kBox.PtInRect({50, 0}, LRTB_LEFT | LRTB_RIGHT | LRTB_BOTTOM));
    EXPECT_FALSE(kBox.PtInRect({50, 0}, LRTB_TOP));
    EXPECT_EQ(kBox.PtInRectToAngleTLBR(kBox.Center()), LRTB_LEFT | LRTB_TOP);
    EXPECT_EQ(kBox.PtInRectToAngleTLBR({100, 60}), LRTB_RIGHT | LRTB_BOTTOM);
    EXPECT_EQ(kBox.PtInRectToAngleTLBR(kBox.TopRight()), 0);
    // The edges count as endless lines here, so y = 900 does not matter. The distance is taken on
    // both sides and includes the limit itself, as with 23 - 20 = 3 below.
    EXPECT_EQ(kBox.AreaClashEdge({12, 900}, 3), LRTB_LEFT);
    EXPECT_EQ(kBox.AreaClashEdge({108, 72}, 3), LRTB_RIGHT | LRTB_BOTTOM);
    EXPECT_EQ(kBox.AreaClashEdge({60, 23}, 3), LRTB_TOP);
}

TEST(FRect, ClampsPoints) {
    EXPECT_EQ(kBox.MakeInSidePos({0, 99}), CFPoint(10, 70));
    EXPECT_EQ(kBox.RectInPos({200, 0}), CFPoint(110, 20));
    // On an inverted rectangle the two clamps differ: one ends at left and top, the other at right
    // and bottom.
    CFRect const inverted(10, 10, 0, 0);
    EXPECT_EQ(inverted.MakeInSidePos({5, 5}), CFPoint(10, 10));
    EXPECT_EQ(inverted.RectInPos({5, 5}), CFPoint(0, 0));
}

TEST(FRect, Intersects) {
    struct {
        CFRect other;
        bool overlaps;
        CFRect overlap;
    } const cases[] = {
        {{0, 30, 50, 99}, true, {10, 30, 50, 70}},
        {{110, 30, 120, 40}, true, {110, 30, 110, 40}},  // shares an edge
        {{111, 30, 120, 40}, false, {}},
        {{0, 30, 9, 40}, false, {}},
        {{20, 0, 30, 19}, false, {}},
        {{20, 71, 30, 80}, false, {}},
    };
    for (auto const& c : cases) {
        CFRect out(-1);
        EXPECT_EQ(kBox.IntersectRect(&out, &c.other), c.overlaps) << c.other;
        EXPECT_EQ(out, c.overlap);
        CFRect clipped = c.other;
        kBox.MakeInSideRect(&clipped);
        EXPECT_EQ(clipped, c.overlap);
    }
    CFRect out;
    // An empty receiver reports no overlap but still hands the other rectangle through to the
    // output.
    EXPECT_FALSE(CFRect().IntersectRect(&out, &kBox));
    EXPECT_EQ(out, kBox);
    EXPECT_FALSE(kBox.IntersectRect(&out, nullptr));
    EXPECT_TRUE(kBox.IntersectRect(kBox, nullptr));
    EXPECT_TRUE(kBox.InSideRect(kBox));
    EXPECT_FALSE(kBox.InSideRect(kBox + CFPoint(0, 1)));
}

TEST(FRect, IntersectsOnOneAxis) {
    CFRect const below(0, 500, 50, 600);
    // The one-axis forms write just their own two edges, so top 2 and bottom 4 survive the first
    // call. A miss with a usable receiver clears the whole output instead.
    CFRect out(1, 2, 3, 4);
    EXPECT_TRUE(kBox.IntersectRectW(&out, &below));
    EXPECT_EQ(out, CFRect(10, 2, 50, 4));
    EXPECT_FALSE(CFRect().IntersectRectH(&out, &below));
    EXPECT_EQ(out, CFRect(10, 500, 50, 600));
    EXPECT_FALSE(kBox.IntersectRectH(&out, &below));
    EXPECT_EQ(out, CFRect());
}

TEST(FRect, UnionsLeaveOutWhatIsNotUsable) {
    CFRect all;
    all.MakeIncludeRect(kBox);
    // Has no width, so it must not stretch the union out to 500.
    all.MakeIncludeRect(CFRect(500, 500, 500, 600));
    EXPECT_EQ(all, kBox);
    // Given a pointer, the method grows the argument; given a value, it grows the receiver.
    CFRect(0, 30, 20, 90).MakeIncludeRect(&all);
    EXPECT_EQ(all, CFRect(0, 20, 110, 90));
}

TEST(FRect, PushesAReferenceInside) {
    CFRect wide(0, 60, 200, 80);
    // The reference form moves without resizing. At 200 wide it cannot fit, so its left edge is
    // aligned and the right one still sticks out, at 210.
    EXPECT_EQ(kBox.MakeInSideRect(wide), CFPoint(10, -10));
    EXPECT_EQ(wide, CFRect(10, 50, 210, 70));
    EXPECT_EQ(CFRect().MakeInSideRect(wide), CFPoint());
}

TEST(FRect, ClipsWithACompanion) {
    CFRect a(0, 60, 200, 80), b(0, 0, 100, 40);
    kBox.MakeInSideRect(&a, &b);
    EXPECT_EQ(a, CFRect(10, 60, 110, 70));
    EXPECT_EQ(b, CFRect(20, 0, -80, 35));  // cuts 10 and 90 times 2, and 10 times 1/2

    // Without an overlap, both the rectangle and its companion end up empty.
    a = {500, 0, 600, 10};
    kBox.MakeInSideRect(&a, &b);
    EXPECT_TRUE(a.IsEmpty() && b.IsEmpty());
}

TEST(FRect, ClipsAsScaled) {
    // Doubled about (10, 20), a spans 90 to 130 and loses 20, which is 10 of its own units.
    CFRect a(50, 30, 70, 40), b(0, 0, 40, 10);
    kBox.MakeInSideRect(&a, &b, 2, 2, {10, 20});
    EXPECT_EQ(a, CFRect(50, 30, 60, 40));
    EXPECT_EQ(b, CFRect(0, 0, 35, 10));

    // Unscaled, this would lie inside the box; doubled about x = 10 it starts at 10 + 60 * 2 =
    // 130, beyond 110.
    a = {70, 30, 80, 40};
    kBox.MakeInSideRect(&a, nullptr, 2, 2, {10, 20});
    EXPECT_TRUE(a.IsEmpty());
}

TEST(FRect, DrawsXThenYWithTheFarEdgesIncluded) {
    auto const draws = UpcomingDraws(3, 5);
    EXPECT_EQ(kBox.MakeRandomPoint(true), CFPoint(10 + draws[0] % 101, 20 + draws[1] % 51));
    // The width is -1, so the usual modulus of width + 1 would be zero. The corner is returned,
    // and two draws are spent regardless.
    EXPECT_EQ(CFRect(5, 6, 4, 0).MakeRandomPoint(true), CFPoint(5, 6));
    EXPECT_EQ(lrand48(), draws[4]);
}

TEST(FRect, PlacesEdgesOnAPoint) {
    CFPoint const pos(200, 300), size(8, 16);
    // Left wins over right, and CENTER fills in the axis that has no edge flag. EdgeArea leaves an
    // axis without flags as it was, whereas MakeEdgeArea takes it from the rectangle passed in:
    // for LEFT with RIGHT, y stays 20 to 70 in the former and becomes 300 to 316 in the latter.
    struct {
        int flags;
        CFRect ownSize, givenSize, fromPos, onItself;
    } const cases[] = {
        {0, kBox, kBox, {200, 300, 208, 316}, kBox},
        {LRTB_RIGHT | LRTB_BOTTOM,
         {100, 250, 200, 300},
         {192, 284, 200, 300},
         {192, 284, 200, 300},
         {102, 54, 110, 70}},
        {LRTB_LEFT | LRTB_RIGHT, {200, 20, 300, 70}, {200, 20, 208, 70}, {200, 300, 208, 316}, {10, 20, 18, 70}},
        {LRTB_TOP | LRTB_CENTER, {150, 300, 250, 350}, {196, 300, 204, 316}, {196, 300, 204, 316}, {56, 20, 64, 36}},
    };
    for (auto const& c : cases) {
        SCOPED_TRACE(c.flags);
        EXPECT_EQ(kBox.EdgeArea(pos, c.flags), c.ownSize);
        EXPECT_EQ(kBox.EdgeArea(8, 16, c.flags), c.onItself);
        CFRect changed = kBox;
        changed.EdgeArea(pos, 8, 16, c.flags);
        EXPECT_EQ(changed, c.givenSize);
        changed.MakeEdgeArea(CFRect(pos, size), c.flags);
        EXPECT_EQ(changed, c.fromPos);
    }
    // An empty rectangle has no size of its own to place and stays empty; a given size makes it
    // usable.
    EXPECT_EQ(CFRect().EdgeArea(pos, LRTB_CENTER), CFRect());
    EXPECT_EQ(CFRect().EdgeArea(pos, size, LRTB_CENTER), CFRect(196, 292, 204, 308));
}

TEST(FRect, PlacesWithInsetsAndAnchors) {
    CFPoint const size(80, 16);
    // The fraction flags push the rectangle out over the point: QUARTER by half its size, 80 / 2 =
    // 40, EIGHTH by a quarter, 20 and 4, SIXTEENTH by an eighth, 16 / 8 = 2. QUARTER wins over
    // EIGHTH.
    EXPECT_EQ(CFRect({}, size, LRTB_RIGHT | LRTB_QUARTER | LRTB_EIGHTH), CFRect(-40, 0, 40, 16));
    EXPECT_EQ(CFRect({}, size, LRTB_LEFT | LRTB_BOTTOM | LRTB_EIGHTH), CFRect(-20, -12, 60, 4));
    EXPECT_EQ(CFRect({}, size, LRTB_TOP | LRTB_CENTER | LRTB_SIXTEENTH), CFRect(-40, -2, 40, 14));
    CFRect r;
    // The anchor is the share of the size that lies before the point: 100 - 0.25 * 80 = 80.
    EXPECT_EQ(r.AnchorArea({100, 100}, {0.25, 1}, size), CFRect(80, 84, 160, 100));
    EXPECT_EQ(r.CenterArea(kBox), CFPoint(-60, -47));
    EXPECT_EQ(r.Center(), kBox.Center());
}

TEST(FRect, PlacesJustOutside) {
    EXPECT_EQ(kBox.EdgeOutArea(CFRect(1, 2, 5, 8), LRTB_LEFT | LRTB_BOTTOM), CFRect(6, 70, 10, 76));
    EXPECT_EQ(kBox.EdgeOutArea({50, 50}, {4, 6}, LRTB_RIGHT | LRTB_CENTER), CFRect(110, 47, 114, 53));
    EXPECT_EQ(kBox.EdgeOutArea(CFRect(1, 2, 5, 8), 0), kBox);
}

TEST(FRect, MovesWithinBounds) {
    // The result is the step really taken, which may be shorter than the one asked for. Moving by
    // -100 from x = 10 stops at the bound 0 and returns -10.
    struct {
        CFPoint p;
        bool absolute;
        CFRect bounds;
        CFPoint step;
    } const cases[] = {
        {{-100, 100}, false, {0, 0, 50, 50}, {-10, 30}},
        {{100, -100}, true, {0, 0, 50, 50}, {30, -10}},
        {{-100, 100}, true, {0, 7, 50, 7}, {-10, 90}},  // no height, no limit
        {{0, 0}, true, {0, 0, 4, 4}, {-16, -16}},       // too large: ends at the far edges
        {{3, 4}, false, {}, {3, 4}},
    };
    CFRect const start(10, 10, 20, 20);
    for (auto const& c : cases) {
        CFRect r = start;
        EXPECT_EQ(r.MoveArea(c.p, c.absolute, &c.bounds), c.step);
        EXPECT_EQ(r, start + c.step);
    }
    EXPECT_EQ(CFRect(start).MoveArea({-5, 0}, true, nullptr), CFPoint(-15, -10));
}

TEST(FRect, Scales) {
    // The axis without a flag collapses to 0 here, unlike in EdgeArea.
    EXPECT_EQ(kBox.ScaleArea(2, 2, LRTB_LEFT), CFRect(10, 0, 210, 0));
    EXPECT_EQ(kBox.ScaleArea(2, 3, LRTB_BOTTOM | LRTB_CENTER), CFRect(-40, -80, 160, 70));
    // The given point stays fixed: left becomes 20 + (10 - 20) * 2 = 0.
    EXPECT_EQ(kBox.ScaleArea(2, 3, CFPoint(20, 20)), CFRect(0, 20, 200, 170));
    EXPECT_EQ(kBox.ScaleCenter({1, 2}), CFRect(10, -5, 110, 95));
    EXPECT_EQ(CFRect(0, 0, 5, 0).ScaleCenter(2, 2), CFRect(0, 0, 5, 0));
}

TEST(FRect, FindsEdgePoints) {
    CFRect const r(100, 200, 180, 360);
    // The point is measured from the origin, the offset from the centre (140, 280). With a
    // fraction flag the point moves in from the edge, 180 - 80 / 4 = 160, while the offset goes
    // out from the centre by that same 20.
    struct {
        int flags;
        CFPoint point, offset;
    } const cases[] = {
        {LRTB_LEFT | LRTB_BOTTOM, {100, 360}, {-40, 80}},
        {LRTB_RIGHT | LRTB_CENTER | LRTB_QUARTER, {160, 280}, {20, 0}},
        {LRTB_LEFT | LRTB_EIGHTH, {110, 0}, {-10, 0}},
        {LRTB_TOP | LRTB_SIXTEENTH, {0, 210}, {0, -10}},
    };
    for (auto const& c : cases) {
        EXPECT_EQ(r.EdgePoint(c.flags, false), c.point);
        EXPECT_EQ(r.EdgePoint(c.flags, true), c.offset);
    }
    // A rate runs from the centre to the edge: 140 + 0.25 * 40 = 150.
    EXPECT_EQ(r.EdgePoint(LRTB_RIGHT | LRTB_TOP, 0.25f, false), CFPoint(150, 260));
    EXPECT_EQ(r.EdgePoint(LRTB_RIGHT | LRTB_TOP, 0.25f, true), CFPoint(10, -20));
    EXPECT_EQ(r.MakeEdgePointEntire(LRTB_BOTTOM), CFPoint(100, 360));
    // Carries a relative position over: 35 is a quarter of the way across kBox, and 100 + 80 / 4 =
    // 120.
    EXPECT_EQ(r.IdenticalRate(kBox, {35, 70}), CFPoint(120, 360));
}

TEST(FRect, CutsPiecesAndCells) {
    // Left and right take precedence over top, so this is the right strip at full height.
    EXPECT_EQ(kBox.ThreePiece(LRTB_RIGHT | LRTB_TOP, {10, 5}), CFRect(100, 20, 110, 70));
    EXPECT_EQ(kBox.ThreePiece(LRTB_TOP, {10, 5}), CFRect(10, 20, 110, 25));
    EXPECT_EQ(kBox.ThreePiece(LRTB_LEFT | LRTB_CENTER, {10, 5}), CFRect(20, 20, 100, 70));
    EXPECT_EQ(kBox.ThreePiece(LRTB_CENTER, {10, 5}), kBox);
    EXPECT_EQ(kBox.SeperateArea(3, 1, 4, 5), CFRect(85, 30, 110, 40));
    // Column 4 of 4 is out of range, which yields the whole rectangle.
    EXPECT_EQ(kBox.SeperateArea(4, 1, 4, 5), kBox);
    EXPECT_EQ(kBox.SeperateCenterPos(1, 0, 4, 1, 5, 5), CFPoint(45, 20));
}

TEST(FRect, SpreadsItemsAndFindsThemAgain) {
    CFRect const row(0, 0, 100, 10);
    CFPoint const item(10, 10);
    // The travel is 100 - 10 = 90, so three items are 45 apart. Indices past the last one carry on
    // beyond the edge.
    EXPECT_EQ(row.SeperatePos(3, 2, item), CFPoint(90, 0));
    EXPECT_EQ(row.SeperatePos(3, 4, item), CFPoint(180, 0));
    EXPECT_EQ(row.SeperatePos(1, 1, item), CFPoint(90, 0));
    EXPECT_EQ(kBox.SeperatePos(3, 1, item), CFPoint(55, 40));
    // 67.5 / 45 is exactly 1.5 and goes down to 1; slightly more goes up to 2.
    EXPECT_EQ(row.SeperateCur(3, {67.5, 0}, item), 1);
    EXPECT_EQ(row.SeperateCur(3, {68, 0}, item), 2);
    EXPECT_EQ(row.SeperateCur(3, {-90, 0}, item), -2);
    EXPECT_EQ(kBox.SeperateCur(3, {100, 40}, item), 1);  // the height decides when there is one
}

}  // namespace
