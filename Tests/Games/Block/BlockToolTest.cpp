/*
 * Checks how texts of corners become shapes, how the shapes fill a palette of cells, and how the
 * Delete key switches between the block game and that palette. The first two tests drive a bare
 * CBlockTool; the third goes through gcSelection in a running game and judges by pixels and by the
 * chosen cell. Shapes fill a row of two cells before the next row begins.
 */
#include "Games/Block/BlockTool.h"

#include "App/Hub/Selection.h"
#include "Games/Block/BlockProcess.h"
#include "Library/Base/Geometry/FloatVector.h"
#include "Tests/Support/Plane.h"
#include "Tests/Support/PlayedGame.h"

namespace {

using engine::input::Key;

// A piece without a colon is skipped, while a missing or unreadable number beside a colon counts
// as 0: "1.5:,,:2" gives (1.5, 0) and (0, 2). Nine pairs are refused as a whole, not cut short.
TEST(BlockTool, ReadsShapesFromTexts) {
    struct {
        std::string text;
        std::vector<CFPoint> points;
    } const cases[] = {
        {"-30:-20,30:-20,0:25", {{-30, -20}, {30, -20}, {0, 25}}},
        {"5:5,abc,7", {{5, 5}}},
        {"a:b", {{0, 0}}},
        {"1.5:,,:2", {{1.5f, 0}, {0, 2}}},
        {"", {}},
        {"5", {}},
        {"1:1,2:2,3:3,4:4,5:5,6:6,7:7,8:8,9:9", {}},
    };
    for (auto const& [text, points] : cases) {
        CBlockTool tool;
        tool.Add(text);
        ASSERT_EQ(tool.GetObjectViewPointTotal(), points.empty() ? 0 : 1) << text;
        if (!points.empty()) {
            std::vector<CFPoint> const& shape = tool.m_cShapes[0];
            EXPECT_EQ(shape, points) << text;
        }
    }
}

TEST(BlockTool, ShowsAShapeInEachCellOfThePalette) {
    CBlockTool tool;
    tool.CreateTool();
    EXPECT_EQ(tool.Select(), CFRect(480, 0, 880, 500));
    EXPECT_EQ(tool.Interface(), CFPoint(0, 800));
    EXPECT_EQ(tool.GetObjectViewGroundTotal(), 4);
    tool.Add("1:2,3:4,5:6");

    tagObjectView view;
    tagVector3 points[CBlockTool::kMostPoints];
    int count = 0;
    EXPECT_EQ(tool.GetObjectView_Point(0, &view, points, count), CFRect(480, 0, 680, 100));
    EXPECT_EQ(count, 4);
    // The middle of cell 0 is (580, 50), so the square's first corner lies at (-25, -25) from it.
    EXPECT_EQ(points[0].ToFPoint(), CFPoint(555, 25));
    EXPECT_EQ(tool.GetObjectView_Point(1, &view, points, count), CFRect(680, 0, 880, 100)) << "along x first";
    EXPECT_EQ(count, 3);
    EXPECT_EQ(tool.GetObjectView_Point(2, &view, points, count), CFRect());
    EXPECT_EQ(count, 0);
    EXPECT_EQ(view.Type(), 2);

    EXPECT_TRUE(tool.SelectToViewArea({1, 0}, {}));
    // Column 0 of row 1 is index 2, which holds no shape.
    EXPECT_FALSE(tool.SelectToViewArea({0, 1}, {}));
    EXPECT_FALSE(tool.SelectToViewArea(kNoCell, {}));
    // An index out of range deletes nothing.
    tool.Del(5);
    tool.Del(0);
    EXPECT_EQ(tool.GetObjectViewPointTotal(), 1);
}

TEST(BlockTool, TheDeleteKeyOpensAndClosesIt) {
    PlayedGame game(SELECTIONTYPE_BLOCK, {.width = 960, .height = 850, .test = TESTTYPE_SHOW});
    gcSelection.ToolAdd("1:1");
    EXPECT_EQ(gcSelection.ToolSelect(), CFPoint());

    CMoveArea* block = nullptr;
    ASSERT_TRUE(gcSelection.m_cBlockProcess.m_cBlocks.GetMoveAreasPtr(0, &block));
    CFPoint const middle = block->GetTransArea().Center();
    game.Down(PlayedGame::ToWindow({middle.x, middle.y}));
    ASSERT_TRUE(gcSelection.m_cBlockProcess.IsTouchIng());
    game.Press(Key::kDelete);
    EXPECT_FALSE(gcSelection.m_cBlockProcess.IsTouchIng()) << "it won't hear of that finger again";
    game.Up({1, 1});
    ASSERT_EQ(gcSelection.m_pTool, &gcSelection.m_cBlockTool);
    gcSelection.ToolAdd("-90:-40,90:-40,90:40,-90:40");
    EXPECT_EQ(gcSelection.ToolSelect(), CFPoint(480, 0));
    game.Run(0.1f);
    game.Screenshot("block-tool");
    EXPECT_EQ(game.Pixel({580, 50}), engine::kWhite) << "the square";
    // The square begins at x = 555, so 540 is still background. The added shape reaches from 690
    // to 870, around the middle of its cell at 780.
    EXPECT_EQ(game.Pixel({540, 50}), engine::kBlack);
    EXPECT_EQ(game.Pixel({700, 50}), engine::kWhite) << "what was added";
    game.Tap({700, 50});
    EXPECT_EQ(gcSelection.m_cBlockTool.m_tSelected, tagLineCol(1, 0));

    game.Press(Key::kDelete);
    EXPECT_EQ(gcSelection.m_pPlay, &gcSelection.m_cBlockProcess);
    game.Press(Key::kDelete);
    // The text offered before the first opening left no shape: the three are the first square, the
    // added shape and the second square.
    EXPECT_EQ(gcSelection.m_cBlockTool.GetObjectViewPointTotal(), 3) << "each opening adds a square";
    game.TapText("Play");
    EXPECT_EQ(gcSelection.m_pPlay, &gcSelection.m_cBlockProcess);
}

}  // namespace
