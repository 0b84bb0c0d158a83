/*
 * Tests the tool that edits the ground of the scrolling game. A tap in the strip of shapes selects
 * one; a tap on the ground then inserts it, or removes what is there if nothing is selected. Most
 * tests use the tool alone through OnTouch, and the last one puts it in the game's place by
 * commands to gcSelection.
 */
#include "Games/Motion/Scroll/ScrollTool.h"

#include <gtest/gtest.h>

#include "App/Hub/Selection.h"
#include "Games/Motion/Scroll/ScrollProcess.h"
#include "Library/Base/Play/Touch.h"
#include "Library/View/Records/ObjectView.h"
#include "Tests/Support/PlayedGame.h"

namespace {

struct Tool : CScrollTool {
    Tool() { CreateTool(); }

    void Tap(CFPoint point) {
        OnTouch(TOUCH_DOWN, point);
        OnTouch(TOUCH_UP, point);
    }
    void TapShape(int shape) { Tap(SelectArea(shape, 0).Center()); }
    int ShapeAt(int position) const { return (*this)[position].first; }
};

constexpr int kPieces = 64;

TEST(ScrollTool, ShowsTheGroundAndItsShapes) {
    Tool tool;
    EXPECT_EQ(tool.TotalVector(), kPieces);
    EXPECT_EQ(tool.Select(), CFRect(0, 480, 450, 680)) << "nine shapes";
    EXPECT_EQ(tool.ViewLine() * tool.ViewCol(), 16);
    EXPECT_GE(tool.GetObjectViewTotal(), 16);
    tagObjectView record;
    EXPECT_EQ(tool.GetObjectView_MoveAreas(0, &record, nullptr).left, 0);
    EXPECT_EQ(tool.GetObjectView_MoveAreas(99, &record, nullptr), CFRect());
}

TEST(ScrollTool, TapsRemoveWholeHillsAndInsertWhatIsSelected) {
    Tool tool;
    // The tap hits only the second piece, from 50 to 100, yet the whole hill goes.
    tool.Tap({75, 300});
    EXPECT_EQ(tool.TotalVector(), kPieces - 2) << "the first hill has two pieces";
    EXPECT_EQ(tool.ShapeAt(0), 0);

    tool.TapShape(3);
    // Position 60 / 50 = 1 is where the selected shape goes in; the pieces behind it move on, so
    // the count grows by one.
    tool.Tap({60, 300});
    EXPECT_EQ(tool.TotalVector(), kPieces - 1);
    EXPECT_EQ(tool.ShapeAt(1), 3);

    tool.TapShape(3);  // Lets go of it.
    tool.Tap({60, 300});
    EXPECT_EQ(tool.TotalVector(), kPieces - 2);
}

TEST(ScrollTool, ADragShowsWhatIsFartherOn) {
    Tool tool;
    tool.OnTouch(TOUCH_DOWN, {700, 300});
    // The finger goes from 700 to 100, which moves the view on by 600. As it is a drag and not a
    // tap, no piece is removed.
    for (int x = 650; x >= 100; x -= 50) tool.OnTouch(TOUCH_MOVE, {static_cast<float>(x), 300.0f});
    tool.OnTouch(TOUCH_UP, {100, 300});
    EXPECT_EQ(tool.TotalVector(), kPieces);
    EXPECT_EQ(tool.m_rcView.left, 600);
    tagObjectView record;
    EXPECT_EQ(tool.GetObjectView_MoveAreas(0, &record, nullptr).left, 0) << "in the coordinates of the view";
}

TEST(ScrollTool, BeyondTheEndTheGroundIsFilledUp) {
    Tool tool;
    // The point is at 3360, and 3360 / 50 = 67. The ground ends with piece 63, so flat pieces fill
    // 64 to 66 and the shape begins at 67.
    tool.SelectToViewArea({5, 0}, {(kPieces + 3) * 50 + 10, 0});
    ASSERT_EQ(tool.TotalVector(), kPieces + 5);
    EXPECT_EQ(tool.ShapeAt(kPieces + 2), 0);
    EXPECT_EQ(tool.ShapeAt(kPieces + 3), 5);
}

TEST(ScrollTool, TakesTheGamesPlaceUntilTheNextCommand) {
    PlayedGame game(SELECTIONTYPE_SCROLL, {900, 800});
    gcSelection.OnValue(TESTCOMMAND_TOOL, nullptr);
    ASSERT_EQ(gcSelection.m_pTool, &gcSelection.m_cScrollTool);
    EXPECT_EQ(gcSelection.m_nToolType, TOOLTYPE_SCROLL);
    game.Run(0.1f);
    game.Screenshot("scroll-tool");
    game.Tap({75, 300});  // As drawn: in the window's own coordinates.
    // The tool works on a ground of its own, so the one of the game keeps all its pieces.
    EXPECT_EQ(gcSelection.m_cScrollTool.TotalVector(), kPieces - 2);
    EXPECT_EQ(gcSelection.m_cScrollProcess.TotalVector(), kPieces);

    gcSelection.OnValue(TESTCOMMAND_START, nullptr);
    // Starting the game lets go of the tool, and the process is played again.
    EXPECT_EQ(gcSelection.m_pTool, nullptr);
    EXPECT_EQ(gcSelection.m_pPlay, &gcSelection.m_cScrollProcess);
}

}  // namespace
