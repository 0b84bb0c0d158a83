/*
 * Drives a key player with a fake track that logs each key it is asked to show, so both the
 * returned flags and the order of shown keys can be compared. A play call shows its first key at
 * once, and updates then add time, pass finished keys and show or blend the current one. At the
 * end the player adds the track's own end bits to its result. Delegates receive messages along the
 * way and may even restart the player from inside them.
 */
#include "Library/Base/Time/KeyProcess.h"

#include <gtest/gtest.h>

#include <sstream>
#include <utility>
#include <vector>

#include "Tests/Support/Allocations.h"

namespace {

// The flags returned when an update has moved on to another key and still runs.
constexpr int kForward = PROCESS_LOOP | PROCESS_ING;
constexpr int kBackward = PROCESS_END_CROSS | PROCESS_ING;
constexpr int kEndBit = 0x10000;

/// Keys that are only their times. Writes down what it is asked to show.
class Track : public CBProcess {
public:
    Track(std::initializer_list<double> times) : m_times(times) {}

    int TotalProcess() override { return static_cast<int>(m_times.size()); }
    double UpdateTime(int index) override { return index >= 0 && index < TotalProcess() ? m_times[index] : 0; }
    int EndUpdate() override { return kEndBit; }
    bool SetUpdate(int index) override {
        if (m_logging) m_log << index << ' ';
        return true;
    }
    bool SetUpdate(int from, int to, double rate) override {
        if (m_logging) m_log << from << '>' << to << '@' << rate << ' ';
        return true;
    }

    // Reading empties the log, so each check sees only what was shown since the last one.
    std::string Shown() { return std::exchange(m_log, {}).str(); }

    bool m_logging = true;

private:
    std::vector<double> m_times;
    std::ostringstream m_log;
};

struct Listener : CBase {
    int BaseMessage(unsigned, unsigned, unsigned code, int, tagHyperUInt) override {
        codes.push_back(code);
        return 0;
    }
    std::vector<unsigned> codes;
};

TEST(KeyProcess, FramePlayPassesKeysWithoutTimeAndCarriesTheOvershoot) {
    Track track{0.5, 0, 0.5};
    ASSERT_TRUE(track.PlayFrame(false, false));
    EXPECT_EQ(track.Update(0.25), PROCESS_ING);
    EXPECT_EQ(track.Shown(), "0 ");
    // The total is 0.625: key 0 ends at 0.5, key 1 takes no time but is still shown, and key 2
    // starts with the remaining 0.125.
    EXPECT_EQ(track.Update(0.375), kForward);
    EXPECT_EQ(track.Shown(), "1 2 ");
    EXPECT_EQ(track.Update(0.375), kEndBit | PROCESS_END);
    EXPECT_EQ(track.m_nIndex, 2);
    EXPECT_EQ(track.Update(1), 0);
}

TEST(KeyProcess, PlaysBackwardFromTheLastKeyThatTakesTime) {
    Track track{1, 1, 0};
    // Key 2 takes no time, so the play starts at key 1. The end shows key 0 once more.
    track.PlayFrame(true, false);
    EXPECT_EQ(track.Update(1), kBackward);
    EXPECT_EQ(track.Update(1), kEndBit | PROCESS_END);
    EXPECT_EQ(track.Shown(), "1 0 0 ");
}

TEST(KeyProcess, FactorPlayBlendsIntoTheCurrentKey) {
    Track track{1, 0, 2};
    track.SetPow(2);
    track.PlayFactor(false, false);
    EXPECT_EQ(track.Update(0.5), PROCESS_ING);
    EXPECT_EQ(track.Update(1), kForward);
    EXPECT_EQ(track.Update(2), kEndBit | PROCESS_END);
    // Rates are squared: 0.5 of key 0 gives 0.25, and 0.5 of the 2 seconds of key 2 gives 0.25
    // squared, 0.0625. The first key has none before it, hence the -1.
    EXPECT_EQ(track.Shown(), "0 -1>0@0.25 1 1>2@0.0625 2 ");

    track.PlayFactor(true, false);
    EXPECT_EQ(track.Update(2.5), kBackward);
    // Playing backward still blends from the lower index, so key 0 again comes from -1.
    EXPECT_EQ(track.Shown(), "2 1 -1>0@0.25 ");
}

TEST(KeyProcess, RatePlayPicksTheKeyAndResumesThere) {
    for (bool const inverse : {false, true}) {
        // Keys without time are fine here, because the length comes from SetProcess and the share
        // of it selects the key: a quarter of the way gives key 1, or key 3 in reverse.
        Track track{0, 0, 0, 0, 0};
        track.SetProcess(2);
        track.PlayRate(inverse, false);
        track.Update(0.5);
        track.Pause();
        // Resuming shows the current key a second time, which explains the doubled 1 and 3 in the
        // log.
        EXPECT_TRUE(track.ReSetPlay());
        track.Update(0.5);
        EXPECT_EQ(track.Update(1), kEndBit | PROCESS_END);
        EXPECT_EQ(track.Shown(), inverse ? "4 3 3 2 0 " : "0 1 1 2 4 ");
        track.PlayRate(inverse, false);
        EXPECT_EQ(track.Shown(), inverse ? "4 " : "0 ");
    }
}

TEST(KeyProcess, CountsRepeatsDown) {
    Track track{1};
    // Two repeats mean three runs; the count left is kept inside the play mode itself.
    track.Play(0, PLAYMODE_FRAME | PlayModeRepeat(2), 6);
    for (int const left : {1, 0}) {
        EXPECT_EQ(track.Update(1), kForward);
        EXPECT_EQ(track.m_nPlayMode, PLAYMODE_FRAME | PlayModeRepeat(left));
    }
    EXPECT_EQ(track.Update(1), kEndBit | PROCESS_END);
    EXPECT_TRUE(track.IsMoveAct(6));
    // 3 and 6 share a bit, so a partial match must not be enough.
    EXPECT_FALSE(track.IsMoveAct(3));
}

TEST(KeyProcess, APlayerStartedAgainByItsOwnReportsIsLeftAlone) {
    struct Restarter : CBase {
        int BaseMessage(unsigned, unsigned, unsigned code, int, tagHyperUInt) override {
            if (code != answered) return 0;
            // Cleared before the restart so that only one report is answered; otherwise the new
            // play would be restarted at its own end too.
            answered = 0;
            track->PlayFrame(false, false);
            return 0;
        }
        Track* track = nullptr;
        unsigned answered = 0;
    };
    for (unsigned const code : {BPROCESSMESSAGE_STOP, BPROCESSMESSAGE_END}) {
        Track track{1};
        Restarter delegate;
        delegate.track = &track;
        delegate.answered = code;
        track.SetBase(&delegate);
        track.PlayFrame(false, false);
        // After the messages the player has to notice that it was restarted, and must not finish
        // the new play with the end flags of the old one.
        EXPECT_EQ(track.Update(1), kForward) << "no end of the new play";
        EXPECT_EQ(track.Update(0.5), PROCESS_ING);
        EXPECT_EQ(track.Update(0.5), kEndBit | PROCESS_END);
    }
}

TEST(KeyProcess, PlayLeavesARunningPlayerAlone) {
    Track track{1, 1};
    track.PlayFrame(false, false);
    track.Update(1);
    // Returns true since something is playing, yet the key and mode of the running play stay.
    EXPECT_TRUE(track.PlayRate(true, true));
    EXPECT_EQ(track.m_nIndex, 1);
    EXPECT_EQ(track.m_nPlayMode, PLAYMODE_FRAME);

    track.ReSet(false);
    EXPECT_FALSE(track.IsPlay());
    EXPECT_EQ(track.m_nIndex, 0);
}

TEST(KeyProcess, DoesNotRunWithoutTime) {
    for (bool const inverse : {false, true}) {
        // A looping play passes keys without time until it finds one that takes some, so a track
        // with no such key has to be refused.
        EXPECT_FALSE(Track({}).PlayFrame(inverse, true));
        EXPECT_FALSE(Track({0, 0}).PlayFactor(inverse, true));
    }
}

TEST(KeyProcess, TellsItsDelegate) {
    Listener listener;
    Track track{1};
    track.SetBase(&listener);
    track.PlayFrame(false, false);
    // The second argument asks for a loop during this one update, although the play was started
    // without one.
    EXPECT_EQ(track.Update(1, true), kForward);
    track.Update(1);
    EXPECT_EQ(listener.codes, (std::vector<unsigned>{BPROCESSMESSAGE_PLAY, BPROCESSMESSAGE_PLAY, BPROCESSMESSAGE_REPEAT,
                                                     BPROCESSMESSAGE_STOP, BPROCESSMESSAGE_END}));
}

TEST(KeyProcess, StepsWithoutAllocating) {
    CBase delegate;
    Track track{0.1, 0, 0.2};
    // The log's string stream would allocate and spoil the count.
    track.m_logging = false;
    track.SetBase(&delegate);
    track.PlayFactor(false, true);

    AllocationCounter const allocations;
    for (int step = 0; step < 100; ++step) track.Update(1.0 / 60);
    EXPECT_EQ(allocations.Count(), 0u);
    EXPECT_TRUE(track.IsPlay());
}

}  // namespace
