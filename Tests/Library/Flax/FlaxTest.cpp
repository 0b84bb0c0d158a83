/*
 * Checks CFlax, a single object with a local area, a transformed area and the vertices drawn from
 * them. The usual order is to place the area, set scale, anchor or shift, build the vertices, then
 * touch them or write a view record; vertices don't follow by themselves. Parents reach a child as
 * an affine, a matrix or a node pointer. Two tests change the global gtResizeInfo, so each wraps
 * it in a ScopedValue first.
 */
#include "Library/Flax/Flax.h"

#include "Library/Base/LRTB.h"
#include "Library/View/Records/ObjectView.h"
#include "Library/View/Records/ResizeInfo.h"
#include "Tests/Support/Plane.h"
#include "Tests/Support/ScopedValue.h"

namespace {

CFPoint Corner(tagVector3 const& v) { return {v.x, v.y}; }

TEST(Flax, PlacesByAnchorAndBySide) {
    CFlax flax;
    // The anchor is the share of the size that lies before the point: 100 - 0.5 * 40 = 80 and 100
    // - 0.5 * 20 = 90.
    flax.SetArea({100, 100}, {40, 20}, CFPoint(0.5f, 0.5f));
    EXPECT_EQ(flax.Area(), CFRect(80, 90, 120, 110));
    flax.SetArea(6, {100, 100}, {40, 20}, CFPoint(0, 1));
    EXPECT_EQ(flax.Area(), CFRect(100, 80, 140, 100));
    EXPECT_EQ(flax.m_ptAnchor, CFPoint(0, 1));
    EXPECT_EQ(flax.GetID(), 6);
    // Here the point is the right top corner, so the area reaches 40 to the left of it and 20
    // down.
    flax.SetArea({100, 100}, {40, 20}, LRTB_RIGHT | LRTB_TOP);
    EXPECT_EQ(flax.TransArea(), CFRect(60, 100, 100, 120));
    // Moves the anchor point, still (0, 1) or the left bottom, to the origin. The transformed area
    // keeps its place.
    flax.SetMoveAnchor({0, 0});
    EXPECT_EQ(flax.Area(), CFRect(0, -20, 40, 0));
    EXPECT_EQ(flax.TransArea(), CFRect(60, 100, 100, 120));
}

TEST(Flax, MirrorsInsideBounds) {
    CFRect const bounds(0, 0, 100, 50);
    struct {
        int flip;
        CFRect bounds, area;
    } const cases[] = {
        {0, bounds, {10, 5, 30, 15}},
        {VIEWFLIP_X, bounds, {70, 5, 90, 15}},
        {VIEWFLIP_Y, bounds, {10, 35, 30, 45}},
        {VIEWFLIP_X | VIEWFLIP_Y, {}, {10, 5, 30, 15}},
    };
    for (auto const& c : cases) {
        CFlax flax, copy;
        flax.SetArea(CFRect(10, 5, 30, 15));
        // The copy is taken first, because the next line mirrors the source itself and the copy
        // would be turned twice.
        copy.SetFlax(c.flip, c.bounds, &flax);
        flax.SetFlax(c.flip, c.bounds);
        // Mirrored x runs from 100 - 30 to 100 - 10, mirrored y from 50 - 15 to 50 - 5. Empty
        // bounds leave the area in place, though the flip is still recorded.
        EXPECT_EQ(flax.Area(), c.area);
        EXPECT_EQ(copy.Area(), c.area);
        EXPECT_EQ(copy.TransArea(), c.area);
        EXPECT_EQ(copy.m_nFlip, c.flip);
    }
}

TEST(Flax, MovePositionCountsForViewsButNotForPlainTouches) {
    CFlax flax;
    flax.SetArea(5, CFRect(0, 0, 10, 10));
    flax.SetMovePos({5, 0});
    EXPECT_FALSE(flax.TouchVec({7, 5}));  // No vertices yet.
    flax.MakeVertex();
    // The shift of 5 is in the vertices, which span 5 to 15, so 12 hits and 2 misses. The plain
    // Touch uses the unshifted area 0 to 10 and hits at 2.
    EXPECT_TRUE(flax.TouchVec({12, 5}));
    EXPECT_FALSE(flax.TouchVec({2, 5}));
    EXPECT_TRUE(flax.Touch({2, 5}));

    tagObjectView view;
    tagVector3 corners[4];
    EXPECT_EQ(flax.GetObjectView(&view, corners), CFRect(5, 0, 15, 10));
    EXPECT_EQ(Corner(corners[3]), CFPoint(15, 10));
    EXPECT_EQ(view.GetType(), 5);
    EXPECT_EQ(view.GetUserFloat(0), 5);
    EXPECT_TRUE(view.m_bVisible);
    // Event 0xFF makes the record invisible.
    flax.IDEvent(0xFF);
    flax.GetObjectView(&view, nullptr);
    EXPECT_FALSE(view.m_bVisible);
    EXPECT_EQ(flax.GetObjectView(nullptr, nullptr), CFRect());
}

TEST(Flax, FollowsItsParent) {
    CFlax parent, child;
    parent.SetArea(CFRect(0, 0, 100, 100));
    parent.SetScale({2, 2});
    parent.MakeVertex();
    parent.MakeMatrixVertex();
    child.SetArea(CFRect(10, 10, 20, 20));
    // Both scale the parent's local box about (50, 50).
    child.MakeAffineVertex(&parent.m_cAffine);
    // The child's area counts from the parent's corner: 10 becomes 50 + (10 - 50) * 2 = -30, and
    // 20 becomes -10.
    EXPECT_TRUE(PointNear(Corner(child.m_tVertices[0]), {-30, -30}));
    EXPECT_TRUE(PointNear(Corner(child.m_tVertices[3]), {-10, -10}));
    child.MakeMatrixVertex(&parent.m_cMatrix);
    EXPECT_TRUE(PointNear(Corner(child.m_tVertices[0]), {-30, -30}));
    // Without an argument the parent's transform from the call before still applies.
    child.MakeVertex();
    EXPECT_TRUE(PointNear(Corner(child.m_tVertices[0]), {-30, -30}));

    child.ClearW();
    child.MakeVertex();
    // After ClearW the affine shows the parent's shift and its scale of 2 unchanged.
    EXPECT_EQ(child.m_cAffine.affine.tx, parent.m_cAffine.affine.tx);
    EXPECT_EQ(child.m_cAffine.affine.a, 2);

    child.AffineToMatrix();
    // The affine is reset in between, so the scale of 2 can only have come back from the matrix.
    child.m_cAffine.affine.Identy();
    child.AffineFromMatrix();
    EXPECT_EQ(child.m_cAffine.affine.a, 2);
}

TEST(Flax, NodeTransformIsFittedOrRelative) {
    ScopedValue const fit(gtResizeInfo, gtResizeInfo);
    gtResizeInfo.SetTransInfo(480, 320, 960, 640, LRTB_CENTER);
    CFlax flax;
    flax.SetArea(CFRect(100, 100, 140, 120));
    flax.SetNodeTransform(TRANSFORM_LEFTTOP_LRTBTOLRBT, false, true);
    flax.MakeNodeTransform();
    // Twice as large, with y upward: the centre (120, 110) comes to (240, 640 - 220).
    EXPECT_TRUE(PointNear(flax.m_cNodeAffine.FPosTransform({20, 10}), {240, 420}));
    // Sizes are scaled by the fit but not shifted.
    EXPECT_TRUE(PointNear(flax.m_cNodeAffine.FSizeTransform({1, 0}), {2, 0}));

    flax.SetNodeTransform(true, true);
    flax.MakeNodeTransform();
    // In the relative form neither the fit nor the upward y applies, so the local centre (20, 10)
    // lands at the area's own centre.
    EXPECT_TRUE(PointNear(flax.m_cNodeAffine.FPosTransform({20, 10}), {120, 110}));
    CAffine parent;
    parent.affine.tx = 1000;
    flax.m_pParentNodeAffine = &parent;
    flax.MakeNodeTransform();
    // The parent's shift of 1000 is added on top. The child holds a plain pointer, so the parent
    // has to outlive its use.
    EXPECT_TRUE(PointNear(flax.m_cNodeAffine.FPosTransform({20, 10}), {1120, 110}));
    flax.SetNodeTransform(true, false);
    flax.m_rcTransArea.Clear();
    flax.MakeNodeTransform();
    // With the second flag off and the area cleared, not even the parent's 1000 shows.
    EXPECT_EQ(flax.m_cNodeAffine.affine.tx, 0);

    flax.SetTransArea({10, 10}, {40, 20}, {});
    EXPECT_EQ(flax.TransArea(), CFRect());
    // The frame height turns y upward: the centre is 10 + 20 = 30 across and 100 - (10 + 10) = 80
    // up. An empty frame, as above, gives an empty area.
    flax.SetTransArea({10, 10}, {40, 20}, {200, 100});
    EXPECT_EQ(flax.TransArea().Size(), CFPoint(40, 20));
    EXPECT_EQ(flax.TransArea().Center(), CFPoint(30, 80));
}

TEST(Flax, ScreenAreaIsThatOfItsRecordWhateverTheAnchor) {
    ScopedValue const fit(gtResizeInfo, gtResizeInfo);
    gtResizeInfo.SetTransInfo(480, 320, 960, 640, LRTB_CENTER);
    for (CFPoint anchor : {CFPoint(0, 0), CFPoint(0.5f, 0.5f), CFPoint(1, 0.25f)}) {
        CFlax flax;
        flax.SetArea(CFRect(100, 100, 140, 120));
        flax.SetAnchor(anchor);
        flax.MakeVertex();
        tagObjectView view;
        tagVector3 expected[4], actual[4];
        flax.GetObjectView(&view, expected);
        // The object and its record compute the screen area separately and must agree for each
        // anchor, or touches would miss the picture.
        EXPECT_EQ(flax.GetTransformView(actual), view.GetTransformView(expected));
        EXPECT_EQ(actual[3], expected[3]);
    }
}

}  // namespace
