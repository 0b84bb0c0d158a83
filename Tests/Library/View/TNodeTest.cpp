/*
 * Builds a node from a record and an image name through its list, then checks its size, placement,
 * move and removal.
 */
#include "Library/View/TNode.h"

#include "Tests/Library/View/ViewFixtures.h"

namespace {

TEST(TNode, TakesItsSizeFromItsRecordAndKeepsItsScaleInAMove) {
    DesignFit const fit(960, 640);
    engine::Node parent;
    CTNodes nodes;
    nodes.AddString("card.png");
    tagObjectView record = RecordOf(3, {10, 20, 110, 60});
    record.SetScale(2);
    record.m_fRotate = 30;
    record.m_bVisible = 0;
    nodes.GetObjectViewMgr()->AddVector(0, record);
    nodes.MakeObjectTIViews(5, &parent, CTNodes::kGroupOrder);

    CTNode& node = *nodes.at(0).second;
    EXPECT_EQ(node.z(), 5);
    EXPECT_EQ(node.GetImageName(), "card.png");
    EXPECT_EQ(node.GetSizeView(), CFPoint(100, 40));
    // The record's area gives the size, 100 x 40, and its scale doubles that from the corner (10,
    // 20). A later move keeps the 200 x 80.
    EXPECT_EQ(node.GetAreaView(), CFRect(10, 20, 210, 100));
    EXPECT_EQ(node.rotation(), 30);
    EXPECT_FALSE(node.IsAreaView());

    EXPECT_EQ(node.OnMoveView({0, 0}, true), CFPoint(-10, -20));
    EXPECT_EQ(node.GetAreaView(), CFRect(0, 0, 200, 80));
    EXPECT_TRUE(node.IsAreaView({200, 80}));

    nodes.DelTIViews();
    EXPECT_TRUE(parent.children().empty());
}

}  // namespace
