/*
 * Checks what the hub asks of its Java host: dialogs, scores, links, ads and turning the screen.
 * The calls go from the hub through the bridge CJni to JavaHost, which keeps them as text until
 * TakeCalls empties its list. Bits in m_nAdService decide which ad calls get through. Ads asked
 * for while the hub is held wait in m_sAdPending and come back later by timer, as messages to the
 * scene.
 */
#include "App/Hub/ServiceKeys.h"
#include "Library/Base/Java/Jni.h"
#include "Tests/Support/Hub.h"
#include "Tests/Support/JavaHost.h"
#include "Tests/Support/Plane.h"

namespace {

using testing::ElementsAre;
using testing::IsEmpty;

// Gives the hub a host to talk to and keys that can be recognised in the recorded calls. The keys
// are global, so they are put back afterwards for the other tests.
class SelectionServices : public HubTest {
protected:
    SelectionServices() {
        // The bridge is shared as well and needs the Java VM before a call can reach the host.
        CJni::pcJni()->SetJavaVM(engine::javaVM());
        gtServiceKeys = {"key", "block unit", "unit", "block wall", "wall", "a.package", "a.sibling"};
        hub.m_nAdService = AD_SERVICE_BANNER | AD_SERVICE_SECOND | AD_SERVICE_OFFERWALL;
    }
    ~SelectionServices() override { gtServiceKeys = m_builtKeys; }

    JavaHost host;

private:
    // Initialised before the constructor body runs, so it holds the keys from before they are
    // overwritten there.
    tagServiceKeys const m_builtKeys = gtServiceKeys;
};

TEST_F(SelectionServices, EachCallsItsHostMethodIfItsServiceIsUsed) {
    struct {
        std::function<void()> call;
        char const* heard;
        // The bit the call depends on, or 0 for a call that needs no service.
        int service;
    } const cases[] = {
        {[&] { hub.OpenDashboard(); }, "DashBoard()", 0},
        {[&] { hub.SendLearderboard(3, 120); }, "SetLeaderboard(3, 120)", 0},
        {[&] { hub.SendLearderboards(3, 1, 9); }, "SetLeaderboards(3, 1, 9)", 0},
        {[&] { hub.SendMessageboxOk("a", "b"); }, "ShowDialog(a, b)", 0},
        {[&] { hub.SendMessageboxOkCancel("a", "b"); }, "ShowDialogEnd(a, b)", 0},
        {[&] { hub.PortOrLand(false); }, "PortraitOrLandscape(false)", 0},
        {[&] { hub.ChangeMultiTouch(true); }, "ChangeMultiTouch(true)", 0},
        {[&] { hub.OpenPackageLinkOwn(); }, "OpenPackageLinkOwn()", 0},
        {[&] { hub.OpenPackageLink(hub.GetPackage()); }, "OpenPackageLink(a.package)", 0},
        {[&] { hub.FlurryStart(); }, "FlurryStart(key)", 0},
        {[&] { hub.FlurryEnd(); }, "FlurryEnd()", 0},
        {[&] { hub.MakeAd(true); }, "MakeAd(10, unit)", 1},
        {[&] { hub.ShowAd(false); }, "ShowAd(12, unit)", 1},
        {[&] { hub.ClearAd(); }, "ClearAd()", 1},
        {[&] { hub.HideAd(); }, "HideAd()", 1},
        {[&] { hub.ShowAdfresca(); }, "ShowAdfresca()", 2},
        {[&] { hub.HideAdfresca(); }, "HideAdfresca()", 2},
        {[&] { hub.ShowTnkFactory("t"); }, "ShowTnkFactory(t)", 4},
        {[&] { hub.PointTnkFactory(); }, "PointTnkFactory()", 4},
        {[&] { hub.IsShowTnkFactory(); }, "IsShowTnkFactory()", 4},
        {[&] { hub.PurchaseTnkFactory(5, "hat"); }, "PurchaseTnkFactory(5, hat)", 4},
        {[&] { hub.AllPointTnkFactory(); }, "AllPointTnkFactory()", 4},
        {[&] { hub.AllInstallTnkFactory(); }, "AllInstallTnkFactory()", 4},
    };
    for (auto const& c : cases) {
        hub.m_sAdState = 0;
        if (c.service) {
            // First every bit but the needed one: the call must neither reach the host nor mark
            // the ad as wanted. Then that bit alone. The host's list is read once after both, so a
            // call that slipped through the first time would make two entries.
            hub.m_nAdService = ~c.service;
            c.call();
            EXPECT_EQ(hub.m_sAdState, 0) << c.heard;
        }
        hub.m_nAdService = c.service;
        c.call();
        EXPECT_THAT(host.TakeCalls(), ElementsAre(c.heard));
    }
}

TEST_F(SelectionServices, SendsNoScoreWithoutPoints) {
    hub.SendLearderboard(3, 0);
    // The second number is the one that must be above zero. The 1 after it does not help.
    hub.SendLearderboards(3, -5, 1);
    EXPECT_THAT(host.TakeCalls(), IsEmpty());
}

TEST_F(SelectionServices, TheBlockGameHasItsOwnIds) {
    hub.m_nGameType = SELECTIONTYPE_BLOCK;
    EXPECT_EQ(hub.GetAdMob(), "block unit");
    EXPECT_EQ(hub.GetTnkFactory(), "block wall");
}

TEST_F(SelectionServices, HeldAdsComeBackOneAtATimeAfterResuming) {
    std::function<void()> const holds[] = {[&] { hub.Pause(); }, [&] { hub.ShowTnkFactory("t"); },
                                           [&] { hub.OpenPackageLinkOwn(); }, [&] { hub.OpenPackageLink(""); }};
    // Without a game, its pause and resume lines stay out of the list checked below.
    hub.m_pPlay = nullptr;
    for (auto const& hold : holds) {
        hold();
        // Drops what the hold itself asked of the host.
        host.TakeCalls();
        hub.ShowAdfresca();
        hub.ShowAd(true);
        // A whole second passes, yet neither ad is shown and no timer is started, because the hub
        // is still held.
        hub.OnUpdateTimer(1);
        EXPECT_THAT(host.TakeCalls(), IsEmpty());
        EXPECT_FALSE(hub.IsTimer());

        hub.Resume();
        // The 2.4 seconds are cut into short updates so that both timers can run one after the
        // other. The banner, 1, comes first although it was asked for last.
        for (int i = 0; i < 4; ++i) hub.OnUpdateTimer(0.6);
        EXPECT_THAT(TakeCalls(), ElementsAre("scene message 0x800000 1", "scene message 0x800000 2"));
    }
}

TEST_F(SelectionServices, APauseQueuesTheBannerUnlessItIsHidden) {
    hub.ShowAd(false);
    hub.ShowAdfresca();
    EXPECT_EQ(hub.m_sAdPending, 0);
    EXPECT_TRUE(hub.Pause("")) << "the host was asked to show something";
    // Both ads were shown, but the pause queues the banner alone.
    EXPECT_EQ(hub.m_sAdPending, ADVIEW_BANNER);
    // Hiding takes the banner out of the queue too, so the resume and UpdateAd find nothing to
    // start a timer for.
    hub.HideAd();
    hub.Resume("");
    hub.UpdateAd();
    EXPECT_FALSE(hub.IsTimer());
    EXPECT_FALSE(hub.Exit(""));
}

TEST_F(SelectionServices, AsksForABalanceAboveZero) {
    // The last number is the balance, so "7,0" counts as nothing and "3,7" as 7. A purchase is no
    // balance. One text of the four leads to a call.
    for (auto const* text : {"point=0", "point=7,0", "purchase=5", "point=3,7"}) {
        CJni::pcJni()->SendDStringMessage(AD_TYPE_TNKFACTORY, AD_STATE_VALUE, text);
    }
    EXPECT_THAT(host.TakeCalls(), ElementsAre("AllPointTnkFactory()"));
}

TEST_F(SelectionServices, AStartInTheWrongOrientationTurnsWindowAndScreen) {
    RenewHub();
    // The design is upright and the window is not, so the start returns 128, swaps the sides of
    // the window and has the host turn the screen.
    EXPECT_EQ(hub.InitCommunity("gametype=0", "", {1000, 600}), 128);
    EXPECT_EQ(hub.WinSize(), CFPoint(600, 1000));
    EXPECT_THAT(host.TakeCalls(), ElementsAre("Portrait()"));
}

TEST_F(SelectionServices, AGamesCommandCanTurnTheScreen) {
    // Hands each code back as the game's answer. 1 comes out as 0, while 0x81 comes out whole: it
    // contains 0x80, the 128 with which a fit reports a turn. For the two commands the host hears
    // one "Landscape()".
    CSelection::pOnValue = [](int code, tagHyperInt*) { return code; };
    EXPECT_EQ(hub.OnValue(1, nullptr), 0);
    EXPECT_EQ(hub.OnValue(0x81, nullptr), 0x81);
    EXPECT_THAT(game.viewRequests, ElementsAre(true, true));
    EXPECT_EQ(hub.OriginSize(), CFPoint(800, 480));
    EXPECT_THAT(host.TakeCalls(), ElementsAre("Landscape()"));
}

using SelectionBanner = HubTest;

TEST_F(SelectionBanner, LiesOnItsEdgeOrJustBeyond) {
    struct {
        int edge;
        bool portrait;
        // Upright, a banner of 320 x 50 is centred at (480 - 320) / 2 = 80 and sits at 800 - 50 =
        // 750, or at 800 when hidden. In landscape the sides of the area swap, which gives 240 and
        // 430. With neither top nor bottom in the edge, as for LRTB_RIGHT alone, hiding does not
        // move it.
        CFPoint shown, hidden;
    } const cases[] = {
        {24, true, {80, 750}, {80, 800}},    {18, true, {80, 0}, {80, -50}},
        {24, false, {240, 430}, {240, 480}}, {LRTB_BOTTOM | LRTB_RIGHT, true, {160, 750}, {160, 800}},
        {LRTB_ALL, true, {0, 0}, {0, -50}},  {LRTB_RIGHT, true, {0, 0}, {0, 0}},
    };
    CFPoint const banner(320, 50);
    for (auto const& c : cases) {
        hub.m_sAdEdge = c.edge;
        hub.m_bPortrait = c.portrait;
        EXPECT_EQ(hub.AdEdgeArea({480, 800}, banner), CFRect(c.shown, banner)) << c.edge;
        EXPECT_EQ(hub.AdEdgeAreaHide({480, 800}, banner), CFRect(c.hidden, banner)) << c.edge;
    }
}

}  // namespace
