/*
 * Runs the block game through the shared selection object, as the app's play scene would, with
 * settings text, touches, timed updates and a save folder. The fixture registers itself as the
 * base and counts the messages that a step's result is due. Since the selection object is global
 * and outlives each test, every test starts it anew.
 */
#include <gmock/gmock.h>

#include "App/Hub/Selection.h"
#include "Games/Block/BlockProcess.h"
#include "Tests/Support/Plane.h"
#include "Tests/Support/TempFolder.h"

namespace {

/// Stands where the play scene does, in a window of twice the design size.
struct SelectionBlock : testing::Test, CBase {
    TempFolder folder;
    CBlockProcess& game = gcSelection.m_cBlockProcess;
    int resultsDue = 0;

    SelectionBlock() {
        Start("gametype=15|equipmenttype=1");
        gcSelection.SetBase(this);
    }
    // The global object would otherwise keep a pointer to a fixture that is gone.
    ~SelectionBlock() override { gcSelection.DropDelegate(this); }

    void Start(std::string const& settings) { gcSelection.InitCommunity(settings, folder.Path(), {1920, 1280}); }

    int BaseMessage(unsigned, unsigned sender, unsigned code, int, tagHyperUInt) override {
        if (gcSelection.IsBaseID(sender) && code == kBlockStepTimer) ++resultsDue;
        return 0;
    }

    static void Wait(double seconds) {
        for (; seconds > 0; seconds -= 0.05) {
            // A step of 0 means that this update is to be skipped, so nothing is passed on.
            if (double const step = gcSelection.UpdateProcessSkip(0.05)) gcSelection.OnUpdate(step, nullptr);
        }
    }

    /// The window counts y upwards.
    static int Touch(int phase, CFPoint design) {
        // A design point is doubled and its y turned over: 315 becomes 1280 - 630 = 650.
        return gcSelection.OnTouch(0, phase, {design.x * 2, 1280 - design.y * 2}, nullptr);
    }
};

TEST_F(SelectionBlock, ASolvedStepReachesTheSceneAfterAWhile) {
    EXPECT_EQ(gcSelection.OriginSize(), CFPoint(960, 640));
    ASSERT_TRUE(gcSelection.PlayPoint(0));
    for (int i = 0; i < 2; ++i) {
        ASSERT_EQ(Touch(TOUCH_DOWN, game.m_cBlocks.at(i).second->Center()), TOUCHRESULT_DOWN);
        // The two outlines lie at x 280 and 680. Each drop gets half a second to land before the
        // next block is picked up.
        ASSERT_EQ(Touch(TOUCH_UP, {280 + 400 * i, 315}), TOUCHRESULT_UP);
        Wait(0.5);
    }
    Wait(1);
    // About 1.5 seconds after the last drop the message is still to come. By 1.9 it has come,
    // exactly once.
    EXPECT_EQ(resultsDue, 0);
    Wait(0.4);
    EXPECT_EQ(resultsDue, 1);

    CObjectViewMgr* outlines = nullptr;
    gcSelection.GetObjectViewMgr(BLOCKGROUP_OUTLINES, &outlines);
    ASSERT_NE(outlines, nullptr);
    EXPECT_EQ(outlines->at(1).second.Event(), BLOCKEVENT_FILLED);
}

TEST_F(SelectionBlock, SavesInTheWritableFolder) {
    gcSelection.AddPlayPoints(100);
    ASSERT_TRUE(gcSelection.SavePlay(folder.Path()));
    EXPECT_NE(ReadFile(folder.Path("block.dat")), "");
    // The points in memory were set to 0, so the 100 can only have been read back from the folder.
    game.SetPlayPoints(0);
    Start("");
    EXPECT_EQ(game.GetPoint(), 100);
}

TEST_F(SelectionBlock, TheOfferWallDependsOnTheEquipment) {
    // The fixture starts with equipment type 1, which has the offer wall as well. Type 0 leaves
    // just the banner.
    EXPECT_EQ(gcSelection.m_nAdService, AD_SERVICE_BANNER | AD_SERVICE_OFFERWALL);
    Start("equipmenttype=0");
    EXPECT_EQ(gcSelection.m_nAdService, AD_SERVICE_BANNER);
}

}  // namespace
