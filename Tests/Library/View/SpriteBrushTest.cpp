/*
 * Drags fingers over a brush on a stage and reads back pixels to see where it painted or wiped.
 * The fixture shows the brush first and then gives it a red image, so a pixel's red channel tells
 * whether it was painted.
 */
#include "Library/View/SpriteBrush.h"

#include "Tests/Library/View/ViewFixtures.h"
#include "Tests/Support/SamplePackage.h"
#include "Tests/Support/Stage.h"

namespace {

class SpriteBrush : public testing::Test {
protected:
    SpriteBrush() {
        stage.Show(brush);
        brush->CreateSpriteBrush("white.png", {255, 0, 0});
    }
    /// Window points; the brush is 60 x 40.
    bool IsPainted(engine::Point at) { return stage.Pixel(at).r > 60; }

    // Members are built in this order and destroyed in reverse, so the package and the fit are
    // there before the stage and outlast it.
    SamplePackage const package;
    DesignFit const fit{960, 640};
    Stage stage;
    CSpriteBrush* const brush = engine::make<CSpriteBrush>();
};

TEST_F(SpriteBrush, PaintsAndWipesAlongTheFinger) {
    stage.Drag({200, 300}, {400, 300});
    EXPECT_TRUE(IsPainted({300, 300}));
    EXPECT_EQ(stage.Pixel({300, 300}).g, 0);
    // The brush reaches 20 above and below the finger, from 280 to 320, so 315 is painted and 330
    // is not.
    EXPECT_TRUE(IsPainted({300, 315}));
    EXPECT_FALSE(IsPainted({300, 330}));
    EXPECT_FALSE(IsPainted({500, 300}));

    brush->SetClearBrush(true);
    stage.Drag({300, 300}, {400, 300}, 2);
    stage.Drag({400, 300}, {300, 300}, 2);
    EXPECT_FALSE(IsPainted({350, 300}));
    EXPECT_TRUE(IsPainted({220, 300}));  // strokes painted already stay
    brush->SetClearBrush(false);
    stage.Drag({300, 300}, {400, 300});
    EXPECT_TRUE(IsPainted({350, 300}));
    brush->ClearBrush();
    EXPECT_FALSE(IsPainted({350, 300}));
}

TEST_F(SpriteBrush, StaysInItsAreaAndFollowsOneFinger) {
    brush->SetBrushArea({100, 100, 200, 200});  // in the window from y 340 to 540
    // The area is a corner and a size, so it spans x from 100 to 300: 350 lies outside, 250
    // inside.
    stage.Drag({150, 490}, {350, 490}, 1);
    EXPECT_FALSE(IsPainted({200, 490}));
    stage.Drag({150, 490}, {250, 490}, 1);
    EXPECT_TRUE(IsPainted({200, 490}));
}

TEST_F(SpriteBrush, LeavesItsCanvasBehind) {
    // Keeps the brush alive when the stage replaces it, so that the calls below reach a brush that
    // is no longer shown.
    engine::Held<CSpriteBrush> const held = brush;
    stage.Show(engine::make<engine::Node>());
    brush->ClearBrush();
    brush->SetClearBrush(true);
    engine::Touch const touch{0, {300, 300}, {200, 300}};
    brush->fingersMoved({&touch, 1});
    EXPECT_TRUE(brush->children().empty());
}

}  // namespace
