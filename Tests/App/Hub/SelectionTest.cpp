/*
 * Covers the hub's own state: reading the settings, starting a game with or without a tool,
 * fitting the design into the window, passing play control on, and choosing the save file. A start
 * goes from the settings text to a row of SelectionGames(), whose game, drawing handler and tool
 * the hub then takes over. The fit is kept in the global gtResizeInfo, so one fit affects the
 * next, and tests that depend on a fresh one clear it first.
 */
#include "App/Hub/Selection.h"

#include "App/Hub/SelectionGames.h"
#include "Engine/Files.h"
#include "Engine/Log.h"
#include "Games/Sandbox/TempProcess.h"
#include "Tests/Support/Hub.h"
#include "Tests/Support/Plane.h"

namespace {

using testing::ElementsAre;
using testing::IsEmpty;

using Selection = HubTest;

TEST_F(Selection, ReadsSettingsAndKeepsWhatTheyDoNotName) {
    struct {
        char const* text;
        // A setting that is missing or has no value keeps the old one, and of several with a value
        // the first wins: 21, not 22. The case of names does not matter. A number is read as far
        // as it goes, "4x" as 4 and "block" as 0, and ends at 2147483647 when too large.
        int game, language, equipment, test;
    } const cases[] = {
        {"", 30, 31, 32, 33},
        {"gametype=25|language=1|equipmenttype=6|testtype=65", 25, 1, 6, 65},
        {"gametype=|language", 30, 31, 32, 33},
        {"gametype=|gametype=21|gametype=22", 21, 31, 32, 33},
        {"GameType=20|colour=3||testtype=4x", 30, 31, 32, 4},
        {"gametype=block|language=-2", 0, -2, 32, 33},
        {"gametype=99999999999999999999|%s%n", 2147483647, 31, 32, 33},
    };
    for (auto const& c : cases) {
        // Equipment comes before language here, but after it in the rows above. Four different
        // numbers show up a mix-up.
        hub.SetSelection(30, 32, 31, 33);
        hub.InitCommunity(c.text, "", {480, 800});
        EXPECT_THAT((std::vector{hub.m_nGameType, hub.m_nLanguageType, hub.m_nEquipmentType, hub.m_nTestType}),
                    ElementsAre(c.game, c.language, c.equipment, c.test))
            << c.text;
    }
}

TEST_F(Selection, StartsTheSandboxForATypeWithoutAGame) {
    engine::LogRecorder log;
    // The pause, the timer and the rate of 10 are leftovers that the start has to clear away.
    hub.m_bPause = true;
    hub.SetTimer(1, 1, 5);
    gcProcessSkip.SetProcessPerSec(10);
    EXPECT_FALSE(hub.m_bCommunity);

    EXPECT_EQ(hub.InitCommunity("gametype=25|language=3|testtype=2", "/home/", {240, 400}), 0);

    EXPECT_EQ(hub.m_pPlay, &hub.m_cTempProcess);
    EXPECT_EQ(hub.OriginSize(), CFPoint(480, 800));
    // The type asked for is kept, although the game that runs is that of type 0.
    EXPECT_EQ(hub.m_nGameType, 25);
    EXPECT_EQ(hub.GetSelectionType(), 0);
    EXPECT_TRUE(hub.IsHanOrEng());
    EXPECT_TRUE(hub.m_bCommunity);
    EXPECT_FALSE(hub.m_bPause);
    EXPECT_FALSE(hub.IsTimer());
    EXPECT_EQ(gcProcessSkip.m_dPerSec, 60);
    // A save file that cannot be opened is logged and does not stop the start.
    EXPECT_THAT(log.texts(), ElementsAre("InitCommunity 25 | 3 | 2", "LoadPlay = /sdcard/test.dat",
                                         "Error Txt File_OpenRead /sdcard/test.dat"));
}

TEST_F(Selection, EveryRowIsCompleteAndCanBeStarted) {
    for (auto const& row : SelectionGames()) {
        SCOPED_TRACE(row.type);
        // Compares addresses: if two rows had one type, the lookup would give the same row for
        // both and one of them would fail here.
        ASSERT_EQ(FindSelectionGame(row.type), &row) << "two rows of one type";
        hub.m_nGameType = row.type;
        hub.ResetSelection({});
        EXPECT_EQ(hub.m_pPlay, &row.play(hub));
        // Shows whether the game's timers reach the hub. For the drag and drop games they must
        // not, which also proves that the reset above removed the timer of the row before.
        hub.m_pPlay->SetTimer(1, 5);
        EXPECT_EQ(hub.IsTimer(), row.type != SELECTIONTYPE_DRAG && row.type != SELECTIONTYPE_DROP);
        EXPECT_EQ(CSelection::pOnDraw, row.onDraw);

        hub.MakeSelectionTool();
        // A tool takes the game's place, so m_pPlay is null while it runs. A row without a tool
        // keeps its game.
        EXPECT_EQ(hub.m_pTool, row.tool ? &row.tool(hub) : nullptr);
        EXPECT_EQ(hub.m_nToolType, row.toolType);
        EXPECT_EQ(hub.m_pPlay, row.tool ? nullptr : &row.play(hub));
        // The second call ends the tool and brings back the game together with its drawing
        // handler.
        if (row.tool) hub.MakeSelectionTool();
        EXPECT_EQ(hub.m_pPlay, &row.play(hub));
        EXPECT_EQ(CSelection::pOnDraw, row.onDraw);
    }
    EXPECT_EQ(FindSelectionGame(-1), nullptr);
    // Where the plain lookup gives null, this one falls back to the sandbox row.
    EXPECT_EQ(SelectionGame(-1).type, SELECTIONTYPE_TEMP);
}

TEST_F(Selection, TellsWhenAFitNeedsTheScreenTurned) {
    struct {
        // Left empty for a first fit, which goes by the window itself. An empty window means the
        // one from the fit before, 600 x 1000, and only then does a needed turn swap its sides.
        CFPoint lastDesign, window, design;
        int result;
        CFPoint fittedWindow;
    } const cases[] = {
        {{}, {1280, 720}, {960, 640}, 0, {1280, 720}},
        {{}, {720, 1280}, {960, 640}, 128, {720, 1280}},
        {{}, {800, 480}, {480, 800}, 128, {800, 480}},
        {{}, {500, 500}, {480, 800}, 128, {500, 500}},  // A square is landscape.
        {{}, {500, 500}, {800, 480}, 0, {500, 500}},
        // Later fits look at the last design, which here lay in 600 x 1000, and not at the window.
        {{480, 800}, {800, 480}, {480, 800}, 0, {800, 480}},
        {{480, 800}, {1280, 720}, {960, 640}, 128, {1280, 720}},
        {{480, 800}, {}, {320, 480}, 0, {600, 1000}},
        {{480, 800}, {}, {960, 640}, 128, {1000, 600}},
    };
    for (auto const& c : cases) {
        SCOPED_TRACE(&c - cases);
        // Forgets the last design, which would otherwise decide the result of the next case.
        gtResizeInfo = {};
        if (!c.lastDesign.IsClear()) FitDesign(hub, {600, 1000}, c.lastDesign);
        EXPECT_EQ(FitDesign(hub, c.window, c.design), c.result);
        EXPECT_EQ(hub.WinSize(), c.fittedWindow);
        EXPECT_EQ(hub.IsPortraitOrLandscape(), c.design.y > c.design.x);
    }
}

TEST_F(Selection, TurningKeepsFlagsTextureScaleAndVelocity) {
    hub.MakeResize({600, 1000}, {300, 400}, LRTB_LEFT | LRTB_TOP, 0.5f, true);

    // Turns the window to 1000 x 600 and leaves the design at 300 x 400. The smaller scale is 600
    // / 400 = 1.5, which gives 450 x 600 at the left top.
    hub.ChangeResize();
    EXPECT_EQ(hub.ReSizeArea(), CFRect(0, 0, 450, 600));
    // Turns the design as well: 400 x 300 fits 1000 x 600 at scale 2.
    hub.ChangeView(0);
    EXPECT_EQ(hub.ReSizeArea(), CFRect(0, 0, 800, 600));
    // Turns both back, so 300 x 400 fits 600 x 1000 at scale 2 and, now centred, leaves 100 above
    // and below.
    EXPECT_EQ(hub.ChangePortraitOrLandscape(LRTB_CENTER), 128);
    EXPECT_EQ(hub.ReSizeArea(), CFRect(0, 100, 600, 900));

    EXPECT_EQ(gtResizeInfo.m_cTexScale, CFPoint(0.5f, 0.5f));
    EXPECT_TRUE(gtResizeInfo.IsPosType(POSTYPE_TRANS | POSTYPE_NOTEXSCALE));
    EXPECT_FLOAT_EQ(gtResizeInfo.m_fMoveVelocity, 500);

    // Starting afresh goes back to the 480 x 800 design, which fills 600 x 1000 at 1.25, and drops
    // the texture flag that the turns had kept.
    EXPECT_FALSE(hub.InitializeSelection());
    EXPECT_TRUE(hub.IsAndroid());
    EXPECT_EQ(hub.ReSizeArea(), CFRect(0, 0, 600, 1000));
    EXPECT_FALSE(gtResizeInfo.IsPosType(POSTYPE_NOTEXSCALE));
}

TEST_F(Selection, AFlingTakesNoFasterFingerInALargerWindow) {
    for (CFPoint const& window : {CFPoint(480, 800), CFPoint(960, 1600), CFPoint(1920, 1080)}) {
        FitDesign(hub, window, {480, 800});
        // The value stays the same for one design, whatever the size or orientation of the window.
        EXPECT_NEAR(gtResizeInfo.m_fFlingVelocity, 777.46, 0.01);
    }
}

TEST_F(Selection, LaysOutForAReferenceSizeUntilToldToEnd) {
    FitDesign(hub, {960, 800}, {480, 800});
    CFPoint scale;
    // Fills in scale with window over design, 960 / 480 and 800 / 800. The texture scale becomes
    // design over reference size, 480 / 960 and 800 / 200, until the end call resets it.
    hub.StartFindOriginResolution(scale, {}, {960, 200});
    EXPECT_EQ(scale, CFPoint(2, 1));
    EXPECT_EQ(gtResizeInfo.m_cTexScale, CFPoint(0.5f, 4));
    hub.EndFindOriginResolution();
    EXPECT_EQ(gtResizeInfo.m_cTexScale, CFPoint(1, 1));
}

TEST_F(Selection, PlayControlReachesTheFlaggedChildrenFirst) {
    // The flags choose which calls a child gets: delay and stop go to the one with IPLAY_PLAY,
    // clear and auto play to the other. Pause and resume reach both.
    game.AddIPlay(&other, IPLAY_CLEAR | IPLAY_AUTO);
    game.AddIPlay(&child, IPLAY_PLAY);

    EXPECT_EQ(hub.PlayDelay(3), kGameResult);
    EXPECT_EQ(hub.Stop(4), kGameResult);
    EXPECT_THAT(TakeCalls(), ElementsAre("child delay 3", "game delay 3", "child stop 4", "game stop 4"));

    hub.Clear();
    EXPECT_TRUE(hub.PlayAuto(2, 0.5, 1));
    hub.StopAuto();
    EXPECT_THAT(TakeCalls(), ElementsAre("other clear", "game clear", "other auto 2 0.5 1", "game auto 2 0.5 1",
                                         "other stopauto", "game stopauto"));

    // Pausing also saves, after the game itself has been paused.
    hub.Pause("/home/");
    hub.Resume("/home/");
    EXPECT_THAT(TakeCalls(), ElementsAre("other pause", "child pause", "game pause", "game save /sdcard/test.dat",
                                         "other resume", "child resume", "game resume"));
}

TEST_F(Selection, ChoosesTheSaveFileByGameAndDebugMode) {
    struct {
        int type, test;
        char const* folder;
        std::string file;
    } const cases[] = {
        {15, 0, "/home/", "/home/block.dat"},
        {15, TESTTYPE_SHOW, "/home/", "/home/block.dat"},
        {15, TESTTYPE_DEBUG, "/home/", "/sdcard/block.dat"},
        {15, 0, "", engine::writablePath() + "block.dat"},
        {25, 0, "/home/", "/sdcard/test.dat"},
    };
    for (auto const& c : cases) {
        hub.SetSelection(c.type, 0, 0, c.test);
        EXPECT_TRUE(hub.LoadPlay(c.folder));
        EXPECT_TRUE(hub.SavePlay(c.folder));
        EXPECT_THAT(TakeCalls(), ElementsAre("game load " + c.file, "game save " + c.file));
    }
}

TEST_F(Selection, ReportsTheGamesFailureToLoadOrSave) {
    game.result = 0;
    EXPECT_FALSE(hub.LoadPlay(""));
    EXPECT_FALSE(hub.SavePlay(""));
}

TEST_F(Selection, WorksWithoutGameAndScene) {
    hub.m_pPlay = nullptr;
    hub.SetDBaseIDPtr(nullptr);
    // These two return nothing to check. They must simply get by without a game.
    hub.DecPlayPoints(1);
    hub.SetIsFirstPlay();
    // With no game there is nothing to save, and that is not a failure.
    EXPECT_TRUE(hub.SavePlay(""));
    EXPECT_EQ(hub.PlayDelay(0), 0);
    EXPECT_FALSE(hub.PlayPoint(0));
    EXPECT_EQ(hub.OnTouch(0, {1, 1}, nullptr), 0);
    EXPECT_EQ(hub.StateString(13), "");

    hub.SetTimer(1, 1, 0.01);
    hub.Pause();
    // Twice the timer's time passes, but a paused hub does not count it, so the timer is still
    // set. The same frame after the resume uses it up, with no scene to hear it.
    Frame(0.02);
    EXPECT_TRUE(hub.IsTimer());
    hub.Resume();
    Frame(0.02);
    EXPECT_FALSE(hub.IsTimer());
    EXPECT_THAT(calls, IsEmpty());
}

}  // namespace
