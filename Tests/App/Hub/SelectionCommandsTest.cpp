/*
 * Sends numeric commands to the hub through OnValue and OnNextPrev and checks what they do to the
 * running game, the active tool, the choice of game and the drawing. The fixture's game, child,
 * scene and tool write into one shared list, calls, so the order of its entries is the order in
 * which the hub reached them. Drawing goes through static function pointers, which a test can
 * exchange for recorders.
 */
#include "App/Hub/ConnectTIView.h"
#include "Tests/Support/Hub.h"
#include "Tests/Support/Plane.h"

namespace {

using testing::Contains;
using testing::ElementsAre;
using testing::EndsWith;
using testing::IsEmpty;

using SelectionCommands = HubTest;

TEST_F(SelectionCommands, DriveTheGame) {
    std::vector<int> results;
    // 104 is sent twice because it toggles: the first starts auto play and returns 1, the second
    // gives "game stopauto" and returns 0.
    for (int code : {100, 101, 102, 103, 104, 104, 500, 501}) results.push_back(hub.OnValue(code, nullptr));
    EXPECT_THAT(results, ElementsAre(kGameResult, kGameResult, 0, 0, 1, 0, 0, 0));
    EXPECT_THAT(calls, ElementsAre("game delay 0", "game stop 0", "game pause", "game resume", "game auto 1 1 0",
                                   "game stopauto", "game load /sdcard/test.dat", "game save /sdcard/test.dat"));
}

TEST_F(SelectionCommands, StepByHandOnceSwitchedOver) {
    game.AddIPlay(&child, 0);
    EXPECT_EQ(hub.OnValue(1501, nullptr), 0);
    EXPECT_THAT(calls, IsEmpty());

    // 1500 has to come first: until then 1501 returns 0 and steps nobody, as the empty list above
    // shows.
    for (int code : {1500, 1502, 1504}) hub.OnValue(code, nullptr);
    EXPECT_EQ(hub.OnValue(1501, nullptr), kGameResult);
    EXPECT_THAT(calls, ElementsAre("game step 0.11 1.01", "child step 0.11 1.01"));
}

TEST_F(SelectionCommands, TheStepLengthKeepsWithinItsLimits) {
    hub.m_dStepProcess = 0.998;
    hub.OnValue(1502, nullptr);
    EXPECT_EQ(hub.m_dStepProcess, 1);
    // Taking one increment off would leave a step of zero, with which stepping by hand would stand
    // still. The hub stops at 0.005 instead.
    hub.m_dStepProcess = hub.m_dStepInc;
    hub.OnValue(1503, nullptr);
    EXPECT_DOUBLE_EQ(hub.m_dStepProcess, 0.005);
}

TEST_F(SelectionCommands, AnyCommandOnlyEndsAnActiveTool) {
    hub.m_pTool = &tool;
    hub.m_nToolType = TOOLTYPE_BLOCK;
    // Neither command does its usual work while the tool is there: the type stays 0 instead of
    // moving on to 1, and 100 returns 0 without a "game delay 0". The scene hears one message for
    // the two calls.
    EXPECT_EQ(hub.OnNextPrev(1000, "", nullptr), 0);
    EXPECT_EQ(hub.OnValue(100, nullptr), 0);
    EXPECT_EQ(hub.m_pTool, nullptr);
    EXPECT_EQ(hub.m_nGameType, 0);
    EXPECT_THAT(calls, ElementsAre("scene message 0x400000 0"));
}

TEST_F(SelectionCommands, GoRoundTheGamesUnlessFixed) {
    constexpr int kLast = SELECTIONTYPE_LAST;
    hub.SetSelection(kLast, 6, 3, TESTTYPE_SHOW);
    // The round goes on from where other tests have left it.
    hub.OnNextPrev(1000, "", nullptr);
    // The bound lets a round that misses kLast fail the checks below instead of looping forever.
    for (int i = 0; i < kLast && hub.m_nGameType != kLast; ++i) hub.OnNextPrev(1000, "", nullptr);
    std::vector<int> types;
    // From kLast, 1000 wraps to 0 and goes on to 1, then 1001 goes back to 0 and wraps to kLast. 5
    // is neither command and changes nothing.
    for (int code : {1000, 1000, 1001, 1001, 5}) {
        hub.OnNextPrev(code, "", nullptr);
        types.push_back(hub.m_nGameType);
    }
    EXPECT_THAT(types, ElementsAre(0, 1, 0, kLast, kLast));
    EXPECT_EQ(hub.m_nEquipmentType, 6);
    EXPECT_EQ(hub.m_nLanguageType, 3);

    hub.m_nTestType = TESTTYPE_FIXED;
    hub.OnNextPrev(1000, "", nullptr);
    EXPECT_EQ(hub.m_nGameType, kLast);
}

TEST_F(SelectionCommands, AGameIsSavedBeforeTheNext) {
    hub.OnNextPrev(1000, "/home/", nullptr);
    EXPECT_THAT(calls, Contains("game save /sdcard/test.dat"));
}

TEST_F(SelectionCommands, AGameIsSavedBeforeAToolTakesItsPlace) {
    hub.m_nGameType = SELECTIONTYPE_BLOCK;
    hub.OnValue(TESTCOMMAND_TOOL, nullptr);
    EXPECT_NE(hub.m_pTool, nullptr);
    EXPECT_THAT(calls, Contains(EndsWith("/block.dat")));
}

TEST_F(SelectionCommands, WithoutADrawingHandlerTheTestViewsFollowTheGroups) {
    hub.m_cObjectViewMgrs.CreateObjectViewMgrs(3);
    hub.MakeObjectViewMgrs(false);
    EXPECT_EQ(gcConnectTIView.TotalTIViewsMgr(), 0);

    // 3001 takes the drawing handler away and a second 3001 puts OnDraw_Temp back. In between,
    // MakeObjectViewMgrs makes one test view manager for each of the 3 groups.
    hub.OnValue(3001, nullptr);
    hub.MakeObjectViewMgrs(false);
    EXPECT_EQ(gcConnectTIView.TotalTIViewsMgr(), 3);
    hub.OnValue(3001, nullptr);
    EXPECT_EQ(CSelection::pOnDraw, &CSelection::OnDraw_Temp);
}

TEST_F(SelectionCommands, TheDrawingOutlinesTheFitAroundTheGame) {
    // Static, because the handlers below become plain function pointers and so cannot capture a
    // local.
    static Calls drawn;
    using Byte = CFigure::Byte;
    auto const outline =
        std::exchange(CFigure::pRectL_Ptr, [](CFRect r, Byte red, Byte green, Byte blue, Byte, float width) {
            drawn.push_back(ToString::Format("%g %g %g %g in %d %d %d, %g", r.left, r.top, r.right, r.bottom, red,
                                             green, blue, width));
        });
    auto const text =
        std::exchange(CFigure::pText_Ptr, [](char const* line, CFPoint pos, CFPoint, float, float, unsigned) {
            drawn.push_back(ToString::Format("%g,%g %s", pos.x, pos.y, line));
            return 1;
        });
    CSelection::pOnDraw = [](int value) {
        drawn.push_back("game");
        return value + 1;
    };
    hub.MakeResize({1000, 1600});

    EXPECT_EQ(hub.OnDraw(4), 5);
    // Both pointers go back before the ASSERT, which leaves the test when it fails and would let
    // later tests draw into this list.
    CFigure::pRectL_Ptr = outline;
    CFigure::pText_Ptr = text;

    // Three outlines and the game make 4 entries, followed by 18 lines of text 16 apart: the first
    // lies at 1312 and the last at 1312 + 17 * 16 = 1584.
    ASSERT_EQ(drawn.size(), 4u + 18);
    EXPECT_EQ(drawn.back(), "10,1584 " + hub.StateString(17));
    drawn.resize(5);
    // The 480 x 800 design is centred at its own size, 260 = (1000 - 480) / 2, then the whole
    // window is outlined. The fit scales by 2, the smaller of 1000 / 480 and 1600 / 800, which
    // leaves 20 on either side. It is drawn after the game and so lies over it.
    EXPECT_THAT(drawn, ElementsAre("260 400 740 1200 in 128 128 255, 3", "0 0 1000 1600 in 128 255 128, 2", "game",
                                   "20 0 980 1600 in 255 128 128, 1", "10,1312 -> : Next\n"));
}

TEST_F(SelectionCommands, TheSummaryHasTheShortStartLine) {
    EXPECT_EQ(hub.StateString(2), "Q : Start : 0.000 : 0.000 : 0.000\n");
    EXPECT_EQ(hub.StateString(-1),
              "-> : Next\n<- : Prev\nQ : Start : 0.000 : 0.000\nW : Stop\nE : Pause false\nR : Resume\n"
              "T : Auto : false\n");
}

TEST_F(SelectionCommands, TestScreensFollowTheDesignsOrientation) {
    hub.m_nTestScreen = 4;
    EXPECT_EQ(hub.TestScreen(), CFPoint(640, 1136));
    hub.ChangeView(0);
    hub.m_nTestScreen = 6;
    EXPECT_EQ(hub.TestScreen(), CFPoint(480, 320));
    // Numbers next to the known screens fall back to the design size, by now turned to 800 x 480.
    for (int none : {0, 7}) {
        hub.m_nTestScreen = none;
        EXPECT_EQ(hub.TestScreen(), CFPoint(800, 480));
    }
}

}  // namespace
