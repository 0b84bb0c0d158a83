/*
 * Plays timed keys on a CTouchTrans and reads the outcome from the view it fills. Keys are added
 * first, then Play starts them and Update moves the clock on. The offset shifts the area itself,
 * while scale and turn show only in the view and its corners.
 */
#include "Library/Motion/Touch/TouchTrans.h"

#include "Library/View/Records/ObjectView.h"
#include "Tests/Support/Plane.h"

TEST(TouchTrans, KeysMoveTheAreaAndShapeTheView) {
    CTouchTrans block;
    block.CreateTouchTrans(CFRect(0, 0, 20, 10), 1, 1, 0);
    block.AddTransInfoMgr(1, {10, -5}, 2, 2, 90, 255, 0);
    block.Play(0, 0, 0);

    tagObjectView view;
    block.GetObjectView(&view, nullptr);
    EXPECT_TRUE(view.m_bVisible) << "without a type, but animated";

    block.Update(0.5);
    // The clock is now at 1.1, past the only key at 1, so its values hold in full and the
    // animation no longer makes the view visible.
    block.Update(0.6);
    tagVector3 corners[4];
    EXPECT_TRUE(PointNear(block.GetObjectView(&view, corners).TopLeft(), {10, -5}));
    EXPECT_TRUE(PointNear(view.m_rcArea.Size(), {20, 10}));
    EXPECT_FALSE(view.m_bVisible);
    EXPECT_EQ(view.m_ptScale, CFPoint(2, 2));
    EXPECT_EQ(view.m_fRotate, 90);
    // The top-left corner lies (-20, -10) from the centre (20, 0) before the quarter turn.
    EXPECT_TRUE(PointNear({corners[0].x, corners[0].y}, {30, -20}));

    block.ClearTouchTrans();
    EXPECT_TRUE(block.IsEmptyPVTransInfo());
    EXPECT_TRUE(block.m_tVertices[3].IsClear());
}

TEST(TouchTrans, BrightKeysFlashButPhaseMarkersDoNot) {
    CTouchTrans block;
    block.AddTransInfoMgr(1.0, 5);
    block.AddTransInfoMgrBright(1, true);
    block.Play(0, 0, 0);
    tagObjectView view;
    // Both passes share one clock: 0.75 falls into the first key, 1.5 into the bright one that
    // follows it.
    for (int blend : {0, tagTransInfo::kBright}) {
        block.Update(0.75);
        block.GetObjectView(&view, nullptr);
        EXPECT_EQ(view.m_nBlend, blend);
    }
}
