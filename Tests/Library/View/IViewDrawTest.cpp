/*
 * Draws one record through a views manager and compares pixels for each draw mode. The record sits
 * in a group whose reserved value carries the mode; MakeObjectViewMgrs() takes group and record
 * over into the views, and the layer's draw() has the manager draw them. A change to the record or
 * the mode is therefore followed by another MakeObjectViewMgrs() before the stage is read.
 */
#include "Library/View/IViewDraw.h"

#include <gmock/gmock.h>

#include "Library/Base/Geometry/Figure.h"
#include "Library/View/EngineFigure.h"
#include "Tests/Library/View/ViewFixtures.h"
#include "Tests/Support/Stage.h"

namespace {

using engine::Color;
using engine::kBlack;
using engine::kWhite;

struct DrawnLayer : engine::Node {
    void draw() override { manager.OnDraw(); }

    CTIViewsMgr<CBase, CTIViewDraw> manager;
};

TEST(IViewDraw, DrawsEachModeInTheColourOfTheType) {
    constexpr Color kRed{255, 0, 0};
    // A square of 100 at (200, 100), turned by 45 degrees, which only vertices show.
    struct {
        // On the stage the square spans x 100 to 150 and y 460 to 510, with its centre at (125,
        // 485): x is 250 / 2, y is 240 + (640 - 150) / 2. Turned, it reaches 35.4 from the centre
        // along the axes, so x = 95, which is 30 away, lies inside it but outside the upright
        // square. (103, 506) is the reverse, inside the upright square but outside the turned one
        // and the circle of radius 25.
        int mode;
        Color centre, leftEdge, insideCorner, leftOfIt;
    } const cases[] = {
        {0, kBlack, kBlack, kBlack, kBlack},
        {DRAWMODE_FILL, kBlack, kBlack, kBlack, kBlack},
        {DRAWMODE_RECT, kBlack, kRed, kBlack, kBlack},
        {DRAWMODE_RECT | DRAWMODE_ARC | DRAWMODE_FILL, kRed, kWhite, kRed, kBlack},
        {DRAWMODE_ARC, kBlack, kRed, kBlack, kBlack},
        {DRAWMODE_ARC | DRAWMODE_FILL, kRed, kWhite, kBlack, kBlack},
        {DRAWMODE_VERTEX, kBlack, kBlack, kBlack, kBlack},
        {DRAWMODE_VERTEX | DRAWMODE_FILL, kRed, kWhite, kBlack, kRed},
    };
    DesignFit const fit(480, 800);  // half the size, up to y = 560
    Stage stage(480, 800);
    EngineFigure::Install();
    auto& manager = stage.Show(engine::make<DrawnLayer>())->manager;
    CObjectViewMgrs groups;
    groups.CreateObjectViewMgrs(1);
    CObjectViewMgr& group = *groups[0].second;
    // This refers to the record inside the group, so later edits need no second insertion.
    tagObjectView& record = group[group.AddVector(0, RecordOf(1, {200, 100, 300, 200}))].second;
    // The low three bytes never show, as the red comes from type 1. The top byte does count, as
    // the alpha.
    record.m_nColor = 0xFF123456;
    record.m_fRotate = 45;

    for (auto const& c : cases) {
        group.SetReserved(c.mode);
        manager.MakeObjectViewMgrs(nullptr, &groups);
        auto const picture = stage.Picture();
        EXPECT_EQ(picture.at({125, 485}), c.centre) << c.mode;
        EXPECT_EQ(picture.at({100, 485}), c.leftEdge) << c.mode;
        EXPECT_EQ(picture.at({103, 506}), c.insideCorner) << c.mode;
        EXPECT_EQ(picture.at({95, 485}), c.leftOfIt) << c.mode;
    }

    record.m_nColor = 0x80123456;
    manager.MakeObjectViewMgrs(nullptr, &groups);
    EXPECT_TRUE(IsNear(stage.Pixel({125, 485}), {128, 0, 0}));
    record.m_bVisible = 0;
    manager.MakeObjectViewMgrs(nullptr, &groups);
    EXPECT_EQ(stage.Pixel({125, 485}), kBlack);
}

TEST(IViewDraw, IsMovedAndThenScaledAboutItsCentre) {
    CTIViewDraw view;
    view.SetSizeView({20, 10});
    // Unscaled, the view is centred on (100 + 10, 50 + 5). Scaled to 40 by 30 about that point it
    // spans 90 to 130 and 40 to 70.
    view.SetView(nullptr, {100, 50}, 2, 3);
    EXPECT_EQ(view.GetAreaView(), CFRect(90, 40, 130, 70));
    EXPECT_EQ(view.OnMoveView({0, 0}, true), CFPoint(-90, -40));
    EXPECT_EQ(view.GetPosView(), CFPoint(20, 15));
}

}  // namespace
