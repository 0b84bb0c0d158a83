/*
 * Checks how design coordinates, measured down from the top left, become node positions, measured
 * up from the bottom left, and how they are mapped back. The tests vary the anchor, the parent,
 * the placement function, the texture scale and the origin resolution, and end with a record's
 * area. The mapping depends on gtResizeInfo and on static settings of ToTransform, which outlive a
 * test, so the fixture sets a known state first and puts things back afterwards.
 */
#include "Library/View/ToTransform.h"

#include <gtest/gtest.h>

#include "Engine/Layer.h"
#include "Library/Base/Geometry/FloatVector.h"
#include "Library/View/Records/ObjectView.h"
#include "Tests/Support/Plane.h"
#include "Tests/Support/Stage.h"

namespace {

using engine::Point;
using engine::Rect;
using engine::Size;

/// 480 x 800 in 720 x 1280: scale 1.5, with margins of 40 above and below.
class NodeTransform : public testing::Test {
protected:
    NodeTransform() {
        gtResizeInfo.SetTransform(TRANSFORM_LEFTTOP_LRTBTOLRBT);
        gtResizeInfo.SetTransInfo(480, 800, 720, 1280, LRTB_CENTER);
        node.setSize({50, 60});
        panel.setSize({200, 100});
    }
    ~NodeTransform() override {
        ToTransform::SetTransformType(TRANSFORM_LEFTTOP_LRTBTOLRBT);
        ToTransform::SetPosType(0);
        ToTransform::SetOriginResolution({});
        gtResizeInfo = before;
    }

    // Member initializers run before the constructor's body, so this copy has the values from
    // before the fixture's own changes.
    tagResizeInfo const before = gtResizeInfo;
    engine::Node node;
    engine::Node panel;
};

TEST_F(NodeTransform, APlacedNodeCoversItsDesignAreaWhateverItsAnchor) {
    Stage stage(720, 1280);
    auto* const layer = stage.Show(engine::make<engine::Layer>());
    auto* const child = engine::make<engine::Node>();
    child->setSize({50, 60});
    layer->add(child);
    for (Point const anchor : {Point(0, 0), Point(0.5f, 0.5f), Point(1, 0.25f)}) {
        child->setAnchor(anchor);
        // A scale of 0 counts as 1: the height is 60 * 1.5 = 90, the width 50 * 2 * 1.5 = 150. The
        // top lies 200 * 1.5 + 40 = 340 below the window's top, so the lower edge is at 1280 - 340
        // - 90 = 850.
        ToTransform::TransformType(layer, child, {100, 200}, 2, 0, false);
        EXPECT_EQ(Stage::BoundsOf(*child), Rect(150, 850, 150, 90));
    }
    EXPECT_EQ(ToTransform::OriginArea(Stage::BoundsOf(*child)), Rect(100, 200, 100, 60));
    EXPECT_EQ(ToTransform::NodeSize(child), Size(100, 60));
}

TEST_F(NodeTransform, ASmallParentIsFittedOnlyWhenForced) {
    // Unfitted, the centre is at 10 + 25 = 35 across and 100 - 20 - 30 = 50 up, within the panel's
    // own 200 x 100.
    ToTransform::TransformType(&panel, &node, {10, 20}, 1, 1, false);
    EXPECT_EQ(node.position(), Point(35, 50));
    EXPECT_EQ(node.scaleX(), 1);
    // Forced, the same small parent is passed over and the window's fit applies: 150 + 37.5
    // across, 1280 - 340 - 45 = 895 up.
    ToTransform::TransformType(&panel, &node, {100, 200}, 1, 1, true);
    EXPECT_EQ(node.position(), Point(187.5f, 895));
    EXPECT_EQ(node.scaleY(), 1.5f);
    ToTransform::TransformType(&panel, nullptr, {}, 1, 1, true);

    EXPECT_FALSE(ToTransform::IsBaseParent(nullptr, true));
    ToTransform::SetPosType(POSTYPE_RESIZE);
    EXPECT_TRUE(ToTransform::IsBaseParent(nullptr, true));
    EXPECT_FALSE(ToTransform::IsBaseParent(nullptr, false));
}

TEST_F(NodeTransform, EachPlacementNamesItsOwnPoint) {
    struct {
        void (*place)(engine::Node const*, engine::Node*, Point, float, float, bool);
        Point expected;
    } const cases[] = {
        {ToTransform::TransformLeftTopNode, {150, 850}},    {ToTransform::TransformCenterNode, {112.5f, 895}},
        {ToTransform::TransformLeftBottomNode, {150, 340}}, {ToTransform::TransformNode, {150, 940}},
        {ToTransform::TransformType, {112.5f, 385}},
    };
    ToTransform::SetTransformType(TRANSFORM_CENTER_LRBT);
    // Makes position() the lower left corner of a node that covers 75 x 90 once fitted. The point
    // is 150 across and 940 up, so as a top left corner it gives 940 - 90 = 850 and as a centre
    // 940 - 45 = 895.
    node.setAnchor({0, 0});
    for (auto const& c : cases) {
        c.place(nullptr, &node, {100, 200}, 1, 1, false);
        EXPECT_EQ(node.position(), c.expected) << &c - cases;
    }
    // Leaves out the fit of 1.5 and the margin: 100 - 25 = 75 and 200 + 30 = 230.
    ToTransform::TransformNoResizeType(nullptr, &node, {100, 200}, 1, 1);
    EXPECT_EQ(node.position(), Point(75, 230));
}

TEST_F(NodeTransform, SizesFollowTheTextureScale) {
    gtResizeInfo.SetTexInfo(0.5f, 2);
    node.setScale(3);
    EXPECT_EQ(ToTransform::NodeSize(nullptr), Size());
    // The node's own scale of 3 is divided by the fit and the texture scale: 50 * 3 / 1.5 / 0.5 =
    // 200 and 60 * 3 / 1.5 / 2 = 60. A scale that is passed in, as below, multiplies the bare size
    // instead.
    EXPECT_EQ(ToTransform::NodeSize(&node, 0), Size(200, 60));
    EXPECT_EQ(ToTransform::NodeSize(&node, 2), Size(100, 120));
    EXPECT_EQ(ToTransform::NodeShowSize(&node), Size(25, 120));

    ToTransform::SetPosType(POSTYPE_RESIZE | POSTYPE_NOTEXSCALE);
    EXPECT_EQ(ToTransform::NodeSize(&node), Size(300, 360));
    EXPECT_EQ(ToTransform::NodeSize(&node, 1, 2), Size(100, 240));
    // A negative second scale means that the first serves both axes.
    EXPECT_EQ(ToTransform::NodeSize(&node, 1, -1), Size(100, 120));
    EXPECT_EQ(ToTransform::NodeShowSize(&node), Size(50, 60));
}

TEST_F(NodeTransform, MapsFromTheOriginResolutionOnceThereIsOne) {
    EXPECT_EQ(ToTransform::PosResolution({24, 36}, nullptr, false), Point(24, 36));
    ToTransform::SetOriginResolution({240, 360});
    // Each axis has its own ratio before the fit: 24 * 480 / 240 = 48 gives 72, and 36 * 800 / 360
    // = 80 gives 120 + 40 = 160. A size takes the smaller ratio, 2, on both axes and keeps its
    // shape.
    EXPECT_EQ(ToTransform::PosResolution({24, 36}, nullptr, false), Point(72, 160));
    EXPECT_EQ(ToTransform::SizeResolution({24, 36}), Size(48, 72));
}

TEST_F(NodeTransform, ARecordGivesItsScreenAreaAndCorners) {
    tagObjectView record;
    record.m_rcArea = {100, 200, 150, 260};
    // Must not show in the result: the area stays 50 * 1.5 = 75 wide.
    record.SetScale(4);
    tagVector3 corners[4] = {{}, {}, {}, {100, 200, 7}};
    EXPECT_EQ(record.GetTransformView(nullptr), CFRect(150, 850, 225, 940));
    record.GetTransformView(corners);
    EXPECT_EQ(CFPoint(corners[3].x, corners[3].y), CFPoint(150, 940));
    EXPECT_EQ(corners[3].z, 0);
}

}  // namespace
