/*
 * Sends messages to the hub as a game or the Java bridge would and checks what the hub changes and
 * what it passes on to the scene. Number messages move the speed factor and set or remove timers,
 * while text messages bring points and requests to show an ad again. Who sends matters as much as
 * what is sent: text counts when it comes from CJni::pcJni(), and the same text from the game does
 * nothing.
 */
#include <climits>

#include "Engine/Log.h"
#include "Library/Base/Java/Jni.h"
#include "Tests/Support/Hub.h"

namespace {

using testing::ElementsAre;
using testing::IsEmpty;

using SelectionMessage = HubTest;

TEST_F(SelectionMessage, TheSceneHearsBeforeTheHubActs) {
    double speedHeard = 0;
    // Reads the factor at the moment the scene is told. It is still 1 there, so the hub lowers it
    // to 0.99 afterwards.
    scene.onMessage = [&] { speedHeard = hub.m_dSpeed; };
    game.SendDBaseMessage(PLAYMESSAGE_PLAY, 5);
    EXPECT_EQ(speedHeard, 1);
    EXPECT_DOUBLE_EQ(hub.m_dSpeed, 0.99);

    // The game's ID with 0 in second place is not enough: the factor stays and no line with a 6
    // appears.
    hub.BaseMessage(game.GetBaseID(), 0, PLAYMESSAGE_PLAY, 6, {});
    EXPECT_DOUBLE_EQ(hub.m_dSpeed, 0.99);
    EXPECT_THAT(calls, ElementsAre("scene message 0x2 5"));
}

TEST_F(SelectionMessage, TheSpeedFactorStartsOverAtItsLimits) {
    struct {
        double before;
        unsigned code;
        // Code 1 adds 0.01 and code 2 takes it off, and a result outside the limits becomes 1. So
        // 9.98 gives 9.99, but 9.995 would pass 10 and starts over, as does 0.01, which would
        // reach zero. Code 4 changes nothing.
        double after;
    } const cases[] = {{0.99, 1, 1}, {9.98, 1, 9.99}, {9.995, 1, 1}, {0.02, 2, 0.01}, {0.01, 2, 1}, {3, 4, 3}};
    other.SetBase(&hub);
    for (auto const& c : cases) {
        hub.m_dSpeed = c.before;
        other.SendDBaseMessage(c.code, 0);
        EXPECT_DOUBLE_EQ(hub.m_dSpeed, c.after) << c.before;
    }
}

TEST_F(SelectionMessage, AGameIsNoSlowerForStartingAgain) {
    game.SendDBaseMessage(PLAYMESSAGE_STOP, 0);
    EXPECT_EQ(hub.m_dSpeed, 1);
    // Three starts in a row take 0.01 off once, and the stop below gives it back. A stop with no
    // start before it, as above, adds nothing.
    for (int i = 0; i < 3; ++i) game.SendDBaseMessage(PLAYMESSAGE_PLAY, 0);
    EXPECT_DOUBLE_EQ(hub.m_dSpeed, 0.99);
    game.SendDBaseMessage(PLAYMESSAGE_STOP, 0);
    EXPECT_DOUBLE_EQ(hub.m_dSpeed, 1);
}

TEST_F(SelectionMessage, AGameSetsAndRemovesTimers) {
    game.SendDBaseMessage(PLAYMESSAGE_TIMER, 8, {0x50, 1500});
    game.SendDBaseMessage(PLAYMESSAGE_TIMER, 9, {0x60, 100});
    // 0x4000 removes the timer of the code given, 0x60. It was due after 0.1 seconds, so it would
    // show up in the 1.4 seconds below if it were still set.
    game.SendDBaseMessage(PLAYMESSAGE_TIMER, 0x4000, {0x60, 0});
    calls.clear();
    hub.OnUpdateTimer(1.4);
    EXPECT_THAT(calls, IsEmpty());
    // Now 1.6 seconds have passed and the timer of 1500 milliseconds is due. It brings its code
    // 0x50 and the 8 it was set with.
    hub.OnUpdateTimer(0.2);
    EXPECT_THAT(calls, ElementsAre("scene message 0x50 8"));

    game.SendDBaseMessage(PLAYMESSAGE_TIMER, 8, {0x50, 1500});
    // 4096 removes the timers whatever code comes with it: 0x60 is named, yet the one for 0x50
    // goes too.
    game.SendDBaseMessage(PLAYMESSAGE_TIMER, 4096, {0x60, 0});
    EXPECT_FALSE(hub.IsTimer());
}

TEST_F(SelectionMessage, OnlyOfferWallValuesGivePointsAndReachTheScene) {
    // Of several numbers the last counts, so "3,7," adds 7 to the 10. A number too large ends at
    // INT_MAX, and a negative or unreadable one adds nothing, though the scene still hears the
    // text. State 0x300 passes like 0x200, but a further bit in the low byte, as in 0x201 or
    // 0x280, has the message ignored.
    struct {
        int type, state;
        std::string text;
        int points;
        bool heard;
    } const cases[] = {
        {4, 0x200, "allpoint=250", 260, true},
        {4, 0x300, "allpoint=3,7,", 17, true},
        {4, 0x200, "allpoint=99999999999999999999", INT_MAX, true},
        {4, 0x200, "allpoint=-5", 10, true},
        {4, 0x200, "allpoint=many%n", 10, true},
        {4, 0x200, "allpoint=,", 10, true},
        {4, 0x200, "allpoint", 10, true},
        {4, 0x200, "point=5", 10, true},
        {4, 0x200, "gift=5", 10, true},
        {4, 0x200, "", 10, true},
        {4, 0x201, "allpoint=5", 10, false},
        {4, 0x202, "allpoint=5", 10, false},
        {4, 0x204, "allpoint=5", 10, false},
        {4, 0x280, "allpoint=5", 10, false},
        {4, 0, "allpoint=5", 10, false},
        {5, 0x200, "allpoint=5", 10, false},
        {6, 0x200, "allpoint=5", 10, false},
        {8, 0x200, "allpoint=5", 10, false},
    };
    for (auto const& c : cases) {
        SCOPED_TRACE(&c - cases);
        // Starts above zero, so that adding points can be told from replacing them.
        game.m_nPoint = 10;
        EXPECT_EQ(CJni::pcJni()->SendDStringMessage(c.type, c.state, c.text), 0);
        EXPECT_EQ(game.m_nPoint, c.points);
        EXPECT_EQ(TakeCalls(), c.heard ? Calls{"scene text " + c.text} : Calls{});
    }
}

TEST_F(SelectionMessage, SavesPointsThatArriveInTheBackground) {
    // While paused, new points are written to the save file at once, before the scene hears of
    // them. Without a pause the same message saves nothing.
    hub.m_bPause = true;
    CJni::pcJni()->SendDStringMessage(AD_TYPE_TNKFACTORY, AD_STATE_VALUE, "allpoint=3");
    EXPECT_THAT(calls, ElementsAre("game save /sdcard/test.dat", "scene text allpoint=3"));
}

TEST_F(SelectionMessage, LogsThePointsThatItAdds) {
    engine::LogRecorder log;
    CJni::pcJni()->SendDStringMessage(4, 0x200, "allpoint=3,7");
    // 512 is the state 0x200 in decimal. This line is expected twice, ahead of the two about the
    // points.
    std::string const arrival = "JNI StringMessage IsBaseID true | 4 = 512[allpoint=3,7]";
    EXPECT_THAT(log.texts(), ElementsAre(arrival, arrival, "AD_TYPE_TNKFACTORY allpoint 3,7 = 7",
                                         "AD_TYPE_TNKFACTORY AddPlayPoints = 3,7(7)"));
}

TEST_F(SelectionMessage, BelievesNoSenderButTheBridge) {
    // With the banner wanted, the reshow request would be granted if the bridge had sent it, so
    // the 0 below is due to the sender.
    hub.m_sAdState = ADVIEW_BANNER;
    game.SendDStringMessage(AD_TYPE_TNKFACTORY, AD_STATE_VALUE, "allpoint=250");
    game.SendDStringMessage(AD_TYPE_BANNER, AD_STATE_RESHOW, "");
    EXPECT_EQ(game.m_nPoint, 0);
    EXPECT_EQ(hub.m_sAdPending, 0);
    EXPECT_THAT(calls, IsEmpty());
}

TEST_F(SelectionMessage, TheHostCanAskForAWantedBannerAgain) {
    struct {
        // The request needs the banner to be the wanted ad and the state to be exactly 0x100. Here
        // 0x300 is refused, although the offer wall accepts 0x200 with that same extra bit.
        int wanted, state, pending;
    } const cases[] = {{1, 0x100, 1}, {0, 0x100, 0}, {2, 0x100, 0}, {1, 0, 0}, {1, 0x104, 0}, {1, 0x300, 0}};
    for (auto const& c : cases) {
        hub.m_sAdState = c.wanted;
        hub.m_sAdPending = 0;
        CJni::pcJni()->SendDStringMessage(AD_TYPE_BANNER, c.state, "");
        EXPECT_EQ(hub.m_sAdPending, c.pending) << c.wanted << ' ' << c.state;
    }
}

}  // namespace
