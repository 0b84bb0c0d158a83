/*
 * Checks that a line of either class is drawn as one body and one cap, and in which order. The
 * record is shown twice because the second pass has to reuse the sprites of the first; otherwise
 * more than two names would come back.
 */
#include "Games/Block/LineViews.h"

#include <gtest/gtest.h>

#include "Tests/Support/SamplePackage.h"
#include "Tests/Support/Stage.h"

namespace {

/// Shows one line twice, and gives the names of all sprites in drawing order.
template <class Lines>
std::vector<std::string> ShowTwice(Stage& stage, Lines& lines) {
    engine::Layer* const layer = stage.Show(engine::make<engine::Layer>());
    lines.AddString("white.png");
    lines.AddString("green.png");
    tagObjectView* record = nullptr;
    lines.GetObjectViewMgr()->AddOverObjectViewMgr(0, &record);
    record->Type(2);
    record->m_rcArea = {100, 100, 160, 140};
    for (int i = 0; i < 2; ++i) lines.MakeObjectTIViews(0, layer, 0);
    return stage.SpriteNames();
}

}  // namespace

TEST(LineViews, ASpriteLineIsItsBodyWithOneCap) {
    SamplePackage package;
    Stage stage;
    CTVSpritesLine lines;
    EXPECT_EQ(ShowTwice(stage, lines), (std::vector<std::string>{"white.png", "green.png"}));
}

// Later names are drawn on top: here the body covers the cap, while in the sprite line the cap
// covers the body.
TEST(LineViews, ANodeLineHasItsBodyOverOneCap) {
    SamplePackage package;
    Stage stage;
    CTNodesLine lines;
    EXPECT_EQ(ShowTwice(stage, lines), (std::vector<std::string>{"green.png", "white.png"}));
}
