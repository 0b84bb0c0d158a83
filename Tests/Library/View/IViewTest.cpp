/*
 * Checks how a view turns design coordinates into window ones, how it moves, and how it plays
 * keys. DesignFit sets the mapping from a 960 by 640 design area whose y runs the other way, and
 * ProbeView exposes the position, scale and rotation it ends up with.
 */
#include "Library/View/IView.h"

#include "Tests/Library/View/ViewFixtures.h"

namespace {

TEST(IView, FitsPositionsAndRecords) {
    DesignFit const fit(2000, 1280);  // twice the size, from x = 40
    ProbeView view;
    view.SetView(nullptr, {100, 50}, 3, 1, 45);
    // The probe is 10 by 10, so at scale (3, 1) its centre is (100 + 15, 50 + 5), which is then
    // flipped, doubled and shifted by the margin of 40.
    EXPECT_EQ(view.pos, CFPoint(40 + 2 * 115, 2 * (640 - 55)));
    EXPECT_EQ(view.scale, CFPoint(6, 2));
    EXPECT_EQ(view.rotation, 45);

    tagObjectView record = RecordOf(1, {100, 50, 140, 70});
    view.SetView(nullptr, &record, 0);
    EXPECT_EQ(view.pos, CFPoint(40 + 2 * 120, 2 * (640 - 60))) << "by the record's size, not its own";
    EXPECT_EQ(record.m_ptPos, view.pos);
    // Without a record the view keeps its place, so it still matches what was written into the
    // last record.
    view.SetView(nullptr, nullptr, 0);
    EXPECT_EQ(record.m_ptPos, view.pos);
}

TEST(IView, MovesItsTopLeftCorner) {
    DesignFit const fit(960, 640);
    ProbeView view;
    view.SetView(nullptr, {100, 50}, 2, 3);
    EXPECT_EQ(view.OnMoveView({5, -5}, false), CFPoint(5, -5));
    EXPECT_EQ(view.GetAreaView(), CFRect(105, 45, 125, 75));
    // With the flag set, the point is a target and not an offset. The result is the way travelled,
    // from (105, 45) to (5, 5).
    EXPECT_EQ(view.OnMoveScaleView(4, {5, 5}, true), CFPoint(-100, -40));
    EXPECT_EQ(view.GetAreaView(), CFRect(5, 5, 45, 45));
    EXPECT_TRUE(view.IsAreaView({45, 45}));
    EXPECT_FALSE(view.IsAreaView({45.5f, 45}));
}

TEST(IView, PlaysPositionKeysFromWhereItStandsAndTheOthersAsTheyAre) {
    DesignFit const fit(960, 640);
    ProbeView view;
    view.SetView(nullptr, {100, 50}, 5, 5);
    view.AddTransInfoMgr(0.5, {30, -20}, 2, 2, 90, 255, 0);
    view.Play(0, 0, 0);
    int result = 0;
    // Ten steps or so cover the half second, and the cap of 100 keeps a view that never ends from
    // hanging the test.
    for (int i = 0; i < 100 && view.IsProcess(); ++i) result = view.OnProcess(0.05);
    EXPECT_TRUE(result & PROCESS_END);
    // The key's position is added to the start, (100 + 30, 50 - 20), while its scale of 2 replaces
    // the 5.
    EXPECT_TRUE(PointNear(view.GetAreaView().TopLeft(), {130, 30}, 0.01f));
    EXPECT_EQ(view.scale, CFPoint(2, 2));
    EXPECT_EQ(view.rotation, 90);
}

}  // namespace
