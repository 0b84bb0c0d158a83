/*
 * Checks that the manager keeps one object in m_cMotionAreas for each of its moving members while
 * members appear, run out of time or are cleared by a new play. The objects are freed through
 * BaseMessage, which the tests reach both by letting time pass and by sending reports by hand. The
 * last test reads a member's view by its index.
 */
#include "Games/Sandbox/TempMotionMgr.h"

#include <gtest/gtest.h>

#include "Library/View/Records/ObjectView.h"

namespace {

class SandboxShapes : public testing::Test {
protected:
    SandboxShapes() {
        shapes.ExampleSetting();
        shapes.Play(0.5, 0);
    }

    void ExpectAnObjectForEachMember() const {
        EXPECT_EQ(shapes.m_cMotionAreas.TotalVector(), shapes.TotalMotionMgr());
    }

    CTempMotionMgr shapes;
};

}  // namespace

TEST_F(SandboxShapes, ObjectsGoWithTheirMembers) {
    int most = 0;
    for (int step = 0; step < 3000; ++step) {
        // 150 simulated seconds. The most members ever seen must lie between 10 and 100, so both a
        // scene that stays empty and one that grows without end would show.
        shapes.Update(0.05, 0);
        most = std::max(most, shapes.TotalMotionMgr());
        ASSERT_EQ(shapes.m_cMotionAreas.TotalVector(), shapes.TotalMotionMgr()) << step;
    }
    EXPECT_GT(most, 10);
    EXPECT_LT(most, 100);

    CMotion* member = nullptr;
    ASSERT_TRUE(shapes.GetMotionMgr(0, member));
    // The timer of 0.01 runs out within the next update of 0.05, so that single update must take
    // the member and its object away.
    member->PlayTimer(0.01, 0, MOTIONACTION_BOMB);
    int const before = shapes.TotalMotionMgr();
    shapes.UpdateMotion(0.05, 0, 0, MOTIONACTION_BOMB);
    EXPECT_EQ(shapes.TotalMotionMgr(), before - 1);
    ExpectAnObjectForEachMember();

    shapes.Play(1, 0);
    EXPECT_TRUE(shapes.IsEmptyMotionMgr());
    ExpectAnObjectForEachMember();
}

TEST_F(SandboxShapes, OnlyTheManagersOwnReportsFreeAnObject) {
    shapes.AddUMotionMgr();
    shapes.AddUMotionMgr();
    unsigned const own = shapes.GetBaseID();
    tagHyperUInt const first{shapes[0].first, 0};
    tagHyperUInt const second{shapes[1].first, 0};

    // Each of these three reports breaks one condition: the first ID is foreign, then the second,
    // then the message isn't one of leaving. None may free an object.
    shapes.BaseMessage(own + 1, own, MOTIONMESSAGE_REMOVE, 0, first);
    shapes.BaseMessage(own, own + 1, MOTIONMESSAGE_REMOVE, 0, first);
    shapes.BaseMessage(own, own, MOTIONMESSAGE_ADD, 0, first);
    EXPECT_EQ(shapes.m_cMotionAreas.TotalVector(), 2);
    shapes.BaseMessage(own, own, MOTIONMESSAGE_REMOVE, 0, first);
    shapes.BaseMessage(own, own, MOTIONMESSAGE_OUTAREA, 0, second);
    EXPECT_EQ(shapes.m_cMotionAreas.TotalVector(), 0);
    shapes.DelMotionMgr();
}

TEST_F(SandboxShapes, ShowsItsMembersAlone) {
    shapes.AddMotionMgr(0.0);
    tagObjectView view;
    // A mark: with one member, index 1 is past the end, and the view must come back untouched.
    view.m_fRotate = 7;
    EXPECT_EQ(shapes.GetObjectView_Motion(1, &view), CFRect());
    EXPECT_EQ(view.m_fRotate, 7);
    EXPECT_EQ(shapes.GetObjectView_Motion(0, nullptr), CFRect());
    EXPECT_EQ(shapes.GetObjectView_Motion(0, &view), view.m_rcArea);
    EXPECT_TRUE(view.m_rcArea.IsUsable());
}
