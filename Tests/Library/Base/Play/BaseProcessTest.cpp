// A small game, played through every phase of the process bases.
#include <gmock/gmock.h>

#include <algorithm>
#include <string>
#include <utility>
#include <vector>

#include "Library/Base/Play/SBaseProcess.h"
#include "Library/Base/Texts/VParser.h"
#include "Library/View/Records/ObjectView.h"
#include "Tests/Support/Allocations.h"
#include "Tests/Support/Plane.h"
#include "Tests/Support/TempFolder.h"

namespace {

using testing::ElementsAre;
using testing::MatchesRegex;
using testing::Pair;

// A power of two, so sums of steps are exact and times can be compared with plain equality.
constexpr double kStep = 0.25;

/// Stands where the selection hub does, and notes what it hears.
struct Hub : CBase {
    int BaseMessage(unsigned, unsigned, unsigned code, int, tagHyperUInt) override {
        Note('#' + std::to_string(code));
        return 0;
    }
    void Note(std::string const& what) { notes += (notes.empty() ? "" : " ") + what; }

    std::string notes;
};

/// Each tap wins ten points, shown for half a second before they count. The best score is saved.
class TapGame : public CSBaseProcess {
public:
    explicit TapGame(Hub& hub) : m_hub(hub) { SetBase(&hub); }

    void Win(short points, double shownFor, bool running = true) {
        tagHyperInt addition;
        // The points are not added here: they wait in the queue until they have been shown for the
        // given time. With running false the addition stays stalled.
        addition.SetShort(kAddAmount, points);
        m_cAddScore.AddTime(shownFor, addition, running);
    }
    using CSBaseProcess::TouchUp;
    int TouchUp(CFPoint point, double time, double time2) override {
        int const result = CSBaseProcess::TouchUp(point, time, time2);
        // The base class returns 0 for a release that doesn't count, for example after the play
        // has stopped, so such a tap wins nothing.
        if (result != 0) Win(10, 0.5);
        return result;
    }

    void PlayStart() override {
        ClearScore();
        m_hub.Note("start");
    }
    void PlayStop() override { m_hub.Note("stop"); }
    void PlayEnd() override {
        best = std::max(best, m_nScore);
        m_hub.Note("end");
    }
    // Asked before an automatic play starts; false holds that play back.
    bool AutoPrev() override { return !suspended; }
    void AutoUpdate() override { m_hub.Note("auto"); }
    void AutoNext() override { m_hub.Note("move"); }
    int ObjectMessage(unsigned, int, tagHyperUInt) override { return m_hub.Note("timer"), 0; }

    using CSBaseProcess::StringFromRecord;
    using CSBaseProcess::StringToRecord;
    int StringFromRecord(RecordLines* lines) override {
        CSBaseProcess::StringFromRecord(lines);
        // AddVector returns the index of the new line, so one more is the number of lines.
        return lines->AddVector("BEST=" + std::to_string(best)) + 1;
    }
    int StringToRecord(RecordLines* lines) override {
        int const own = CSBaseProcess::StringToRecord(lines);
        // The base class returns how many lines it has used, which is also the index of the BEST
        // line. The check covers records that end before it.
        if (lines->IsUsableArray(own)) best = CVParser::GetInt(CVParser::FindStringTable((*lines)[own], "BEST", "="));
        return own;
    }

    int best = 0;
    bool suspended = false;

private:
    Hub& m_hub;
};

struct BaseProcess : testing::Test {
    /// What was noted since the last look.
    std::string Notes() { return std::exchange(hub.notes, {}); }

    /// The result of each step, followed by the notes of that step: "256 1(#2) 2".
    std::string Steps(int count) {
        std::string trace;
        // Drops notes from before the first step, so that they don't appear in its brackets.
        Notes();
        while (count-- > 0) {
            // The second time is a hundred times the first. A clock that ran on the wrong one
            // would end its phase far too early and change the trace.
            trace += std::to_string(game.OnUpdate(kStep, 100 * kStep, nullptr));
            if (!hub.notes.empty()) trace += '(' + Notes() + ')';
            if (count > 0) trace += ' ';
        }
        return trace;
    }

    int Touch(int phase, CFPoint point = {1, 1}, double time = 0) {
        return game.OnTouch(phase, point, time, time, nullptr);
    }
    int Finger(int id, int phase) { return game.OnTouch(id, phase, {1, 1}, 0, 0, nullptr); }
    void Tap() {
        Touch(TOUCH_DOWN);
        Touch(TOUCH_UP);
    }

    Hub hub;
    // Declared after the hub, because its constructor takes the hub's address and it must not
    // outlive it.
    TapGame game{hub};
};

TEST_F(BaseProcess, RunsAPlayWithTheDefaultLengths) {
    EXPECT_EQ(game.StateString(), "[None]=0, 0.000");
    // The 7 is an event number that the process carries along; it turns up in m_tEnd once the play
    // has stopped.
    EXPECT_EQ(game.PlayDelay(7), 4);
    EXPECT_EQ(Notes(), "start #4");
    EXPECT_EQ(Steps(4), "256 256 256 1(#2)");
    // A play of 60 seconds is 240 steps. The first 239 return 2 and the last one stops the play.
    for (int step = 1; step < 240; ++step) {
        ASSERT_EQ(Steps(1), "2");
        ASSERT_EQ(game.TimetCur(), step * kStep);
    }
    EXPECT_EQ(Steps(1), "64(stop #1)");
    EXPECT_EQ(game.m_tEnd.m_nEvent, 7);
    EXPECT_EQ(Steps(5), "2048 2048 2048 4096(end) 2");
    EXPECT_EQ(game.StateString(), "[DE][PL][ST][EN]=1, 60.000");

    // Nothing is running any more, so this neither sends a message nor counts a second play.
    game.Stop(0);
    EXPECT_EQ(Notes(), "");
    EXPECT_EQ(game.GetProcessCnt(), 1);
}

TEST_F(BaseProcess, LengthsOfZeroAndEndlessOnes) {
    struct {
        double delay, play, end;
        char const* atOnce;
        char const* steps;
        char const* state;
    } const cases[] = {
        {0, 0.5, 0, "start #2", "2 64(stop #1) 2", "[PL][ST]=1, 0.500"},
        {-1, 0.5, 1, "start #4", "256 256 256", "[DE]=0, 0.000"},
        {0.25, 0, 1, "start #4", "1(#2) 2 2", "[DE][PL]=0, 0.000"},
        {0, -1, 1, "start #2", "2 2 2", "[PL]=0, 0.000"},
    };
    // A delay of 0 starts the play at once, while a negative delay never runs out. For the play
    // itself both 0 and a negative length are endless. With an after-stop period of 0 the process
    // is idle right after the stop, and PlayEnd isn't called. ClearRecord resets the count and
    // time that the states show.
    for (auto const& c : cases) {
        game.ClearRecord();
        game.SetEnd(c.end);
        EXPECT_EQ(game.PlayDelay(c.delay, c.play, 0), 4);
        EXPECT_EQ(Notes(), c.atOnce);
        EXPECT_EQ(Steps(3), c.steps);
        EXPECT_EQ(game.StateString(), c.state);
    }
}

TEST_F(BaseProcess, APauseAtAnyStepChangesNothingButTime) {
    std::string const steps[] = {"256", "1(#2)", "2", "64(stop #1)", "2048", "4096(end)", "2", "2"};
    game.SetEnd(0.5);
    game.PlayDelay(0.5, 0.5, 0);
    for (auto const& step : steps) {
        bool const playing = game.IsPlay();
        game.Pause();
        // The second call must not replace the state remembered by the first, or Resume would come
        // back to a pause.
        game.Pause();
        EXPECT_TRUE(game.IsState(BASEPROCESS_PAUSE));
        EXPECT_EQ(Touch(TOUCH_DOWN), 0);
        // The play lasts only two steps, so if paused steps used up its time, the steps after
        // Resume would no longer match.
        if (playing) {
            EXPECT_EQ(Steps(2), "2 2");
        }
        game.Resume();
        EXPECT_EQ(game.IsPlay(), playing);
        EXPECT_EQ(Steps(1), step);
    }
    EXPECT_EQ(game.StateString(), "[DE][PL][ST][EN]=1, 0.500");
}

TEST_F(BaseProcess, ResumeStartsNoClockOfAnEarlierPhase) {
    struct {
        void (*whilePaused)(TapGame&);
        bool delayRuns, playRuns;
    } const cases[] = {
        {[](TapGame& g) { g.Stop(0); }, false, false},
        {[](TapGame& g) { g.Clear(); }, false, false},
        {[](TapGame& g) { g.PlayDelay(1, 1, 0); }, true, false},
    };
    // Each case changes the phase during a pause in the middle of a play. Resume may then start
    // only the clock that belongs to the new phase: none after Stop or Clear, and the delay after
    // PlayDelay.
    for (auto const& c : cases) {
        game.PlayDelay(0, 1, 0);
        Steps(1);
        game.Pause();
        c.whilePaused(game);
        game.Resume();
        EXPECT_EQ(game.m_tDelay.IsProcess(), c.delayRuns);
        EXPECT_EQ(game.IsProcess(), c.playRuns);
    }
    // The last case left a delay running. Play replaces it during the pause, so Resume must not
    // wake the delay's clock.
    game.Pause();
    game.Play(0);
    game.Resume();
    EXPECT_FALSE(game.m_tDelay.IsProcess());
}

TEST_F(BaseProcess, HoldsTheAfterStopPeriodOpenUntilTheScoreIsPaid) {
    game.SetEnd(0.5);
    game.PlayDelay(0, 0.75, 0);
    // The three additions are paid one after another, at 0.5, 1.0 and 1.5 seconds, while the play
    // stops at 0.75.
    for (int i = 0; i < 3; ++i) Tap();
    EXPECT_EQ(Steps(3), "2 2 64(stop #1)");
    EXPECT_EQ(game.m_nScore, 10);
    Tap();  // too late
    EXPECT_EQ(Steps(1), "8192");
    EXPECT_EQ(game.m_nScore, 20);
    game.Pause();
    game.Resume();
    // The third payment falls in the second of these steps, and only then does the after-stop
    // period of two steps begin. PlayEnd therefore sees the full 30 points.
    EXPECT_EQ(Steps(5), "8192 64(#4096) 2048 4096(end) 2");
    EXPECT_EQ(game.best, 30);
    EXPECT_EQ(game.StateString(), "[PL][ST][RE][EN]=1, 0.750");
}

TEST_F(BaseProcess, AStalledAdditionHoldsNothingOpen) {
    game.SetEnd(0);
    game.PlayDelay(0, -1, 0);
    // This addition never runs, and the one queued behind it waits for its turn. If the stop
    // waited for either, the process could not finish.
    game.Win(1, 1, false);
    game.Win(2, 1);
    game.Stop(0);
    EXPECT_EQ(Steps(2), "4096(#4096) 2");
    EXPECT_EQ(game.m_nScore, 0);
}

TEST_F(BaseProcess, TheScoreEndsAnEndlessPlayAndSetRemainLastsForOneStop) {
    game.SetScoreType(SCORE_SURVIVAL);
    game.SetSurvival(1);
    game.SetRemain(true);
    // Only the first stop passes through the extra phase that reports #4096; the second goes
    // straight into the after-stop period. PlayStart clears the score, so a single miss is enough
    // to end the second play too.
    for (char const* ending : {"64(stop #1) 64(#4096) 2048", "64(stop #1) 2048 2048"}) {
        game.PlayDelay(0, -1, 0);
        EXPECT_EQ(Steps(2), "2 2");
        game.AddMiss(1);
        EXPECT_EQ(Steps(3), ending);
    }
    // Both plays add their two steps of 0.25. The step that notices the miss adds no time.
    EXPECT_EQ(game.GetProcessTime(), 1.0);
}

TEST_F(BaseProcess, PlaysByItself) {
    game.SetDelay(0.25);
    game.SetProcess(1);
    game.SetEnd(0.25);
    // Waits 0.75 seconds, or three steps, before each play, asks for a move every 0.5 seconds, and
    // passes on 7 as the event.
    game.PlayAuto(0.75, 0.5, 7);
    EXPECT_EQ(Steps(3), "2 2 2(auto start #4)");
    // The wait for the next play begins in the very step that ends the after-stop period.
    EXPECT_EQ(Steps(8), "1(#2) 2(move) 2 2(move) 64(stop #1) 4096(end) 2 2(auto start #4)");
    EXPECT_EQ(game.m_tDelay.m_nEvent, 7);

    game.StopAuto();
    // The play that has already started runs to its end, but without moves, and no other follows.
    EXPECT_EQ(Steps(10), "1(#2) 2 2 2 64(stop #1) 4096(end) 2 2 2 2");
    EXPECT_EQ(game.m_dAutoDelay, 0.5);
}

TEST_F(BaseProcess, AutomaticPlayCanBeRestartedAndSuspended) {
    game.SetDelay(0);
    game.SetProcess(0.5);
    game.SetEnd(0);
    game.PlayAuto(0.5, 9, 0);
    Steps(1);
    // Replaces the first call with its wait and move interval, so the interval of 9 no longer
    // applies and the one step already waited is lost.
    game.PlayAuto(0.5, 0, 0);
    game.suspended = true;
    EXPECT_EQ(Steps(3), "2 2 2");
    game.suspended = false;
    // After the release the full wait of two steps passes before the play starts, although it
    // would have been over during the suspension.
    EXPECT_EQ(Steps(5), "2 2(auto start #2) 2(move) 64(stop #1) 2(auto start #2)");
}

TEST_F(BaseProcess, FillsATimeGauge) {
    tagSlideView view;
    auto const numbers = [&] { return std::vector{view.m_nSlideValue, view.m_nSlideDiff, view.m_nSlideEnd}; };
    game.PlayDelay(0, 2.5, 0);
    Steps(5);
    // The fraction comes from the exact times, 1.25 of 2.5 seconds; the whole numbers 1 and 3
    // would give a third.
    EXPECT_EQ(game.GetSlideView_Time(&view), 0.5);
    EXPECT_THAT(numbers(), ElementsAre(1, 1, 3));
    game.SetProcess(-1);
    // An endless play has no length to divide by, so the gauge stays full.
    EXPECT_EQ(game.GetSlideView_Time(&view), 1.0);
    EXPECT_THAT(numbers(), ElementsAre(1, 0, 0));
}

TEST_F(BaseProcess, AStepAllocatesNothingWhileNothingEnds) {
    // Timer, addition and play last 100 seconds each and the ten steps take 2.5, so nothing ends
    // and the hub's growing text gets no note that would allocate.
    game.SetPlayTimer(1, 0, 100);
    game.Win(10, 100);
    AllocationCounter const idle;
    for (int i = 0; i < 10; ++i) game.OnUpdate(kStep, kStep, nullptr);
    EXPECT_EQ(idle.Count(), 0u);

    // Started before the counter is made, since the start itself writes notes.
    game.PlayDelay(0, 100, 0);
    AllocationCounter const playing;
    for (int i = 0; i < 10; ++i) game.OnUpdate(kStep, kStep, nullptr);
    EXPECT_EQ(playing.Count(), 0u);
}

TEST_F(BaseProcess, PlayTimersRunOnTheUnscaledStepAlsoWhenIdle) {
    game.SetPlayTimer(1, 0, 0.5);
    // Half a second is two steps of the first time given to OnUpdate; on the second, larger one
    // the timer would ring in the first step.
    EXPECT_EQ(Steps(3), "2 2(timer) 2");
}

TEST_F(BaseProcess, TakesTouchesOfOneFingerDuringAPlay) {
    EXPECT_EQ(Touch(TOUCH_DOWN), 0);
    game.PlayDelay(0);
    // Braces evaluate from left to right, so this is a real sequence. Move and up count for
    // nothing before a down, and TOUCH_CLEAR does not end the touch, as the up after it still
    // returns 4.
    EXPECT_THAT((std::vector{Touch(TOUCH_MOVE), Touch(TOUCH_UP), Touch(TOUCH_DOWN), Touch(TOUCH_MOVE),
                             Touch(TOUCH_CLEAR), Touch(TOUCH_UP)}),
                ElementsAre(0, 0, 2, 8, 0, 4));

    // Forgets the touch made without an id, so that finger 1 can take over. Finger 2 is then
    // ignored, even after finger 1 has lifted.
    game.TouchClear();
    EXPECT_THAT((std::vector{Finger(1, TOUCH_DOWN), Finger(2, TOUCH_DOWN), Finger(2, TOUCH_MOVE), Finger(2, TOUCH_UP),
                             Finger(1, TOUCH_MOVE), Finger(1, TOUCH_UP), Finger(2, TOUCH_DOWN)}),
                ElementsAre(2, 0, 0, 0, 8, 4, 0));
    EXPECT_EQ(game.m_cAddScore.TotalTime(), 1) << "the handlers with an id don't call those without";
}

TEST_F(BaseProcess, TestsOrTracksAnArea) {
    CFRect const area(0, 0, 10, 10);
    CFPoint const inside(5, 5);
    CFPoint const outside(20, 5);
    // With the point first, the area is a condition: a touch outside returns 0. The missed down
    // also gives up the earlier touch, so the last up counts for nothing even though it lies
    // inside.
    EXPECT_EQ(game.TouchDown(inside, area, 0, 0), 2);
    EXPECT_EQ(game.TouchMove(outside, area, 0, 0), 0);
    EXPECT_EQ(game.TouchMove(inside, area, 0, 0), 8);
    EXPECT_EQ(game.TouchDown(outside, area, 0, 0), 0);
    EXPECT_EQ(game.TouchUp(inside, area, 0, 0), 0);

    // With the area first, the touch is followed wherever it goes: the up outside still returns 4
    // and is marked as out.
    EXPECT_EQ(game.TouchDown(area, inside, 0, 0), 2);
    EXPECT_EQ(game.TouchUp(area, outside, 0, 0), 4);
    EXPECT_TRUE(game.m_cTouch.IsTouchOwn(TOUCHEVENT_UP | TOUCHEVENT_OUT));
}

TEST_F(BaseProcess, KeepsTheLastMovements) {
    CTPairVector<double, CFPoint> history;
    game.PlayDelay(0);
    Touch(TOUCH_DOWN, {0, 0}, 1);
    for (auto const& [point, time] : {std::pair{CFPoint(5, 0), 2.0}, {{5, 3}, 2.5}, {{9, 3}, 2.5}, {{1, 3}, 2.75}}) {
        Touch(TOUCH_MOVE, point, time);
        game.TouchCurPrev(&history, 2, 10, 0.001);
    }
    // Each entry holds ten times the elapsed time and the direction as a unit vector. The moves
    // take 1, 0.5, 0 and 0.25 seconds: the one without elapsed time adds no entry, and of the
    // remaining 10, 5 and 2.5 the limit of two drops the oldest.
    EXPECT_THAT(history, ElementsAre(Pair(5.0, CFPoint(0, 1)), Pair(2.5, CFPoint(-1, 0))));
}

TEST_F(BaseProcess, SavesAndLoadsAsLinesAndAsPairs) {
    TempFolder const folder;
    std::string const path = folder.Path("tap.dat");
    game.SetPoint(9);
    // There is no file yet. The failed load still resets the record, so the 9 points are gone.
    EXPECT_FALSE(game.LoadPlay(path));
    EXPECT_EQ(game.GetPoint(), 0);

    game.SetProcessTime(95.5);
    game.SetProcessCnt(3);
    game.AddPlayPoints(120);
    game.m_tDayPlay.SetYMDHMS("20120305070809", "");
    game.SetIsWriteReview(true);
    // Cleared so that the date expected in the LY line can only have been set by StringFromRecord.
    game.m_tLastSave.Clear();
    game.best = 40;
    CRecord::RecordLines lines;
    game.StringFromRecord(&lines);
    EXPECT_THAT(lines, ElementsAre("PT=95.500", "PC=3", "PO=120", "FY=00000000000000", "DY=20120305070809",
                                   "WY=00000000000000", MatchesRegex("LY=2[0-9]{13}"), "BEST=40"));

    for (int kind : {RECORDS_STRINGS, RECORDS_STRINGSS}) {
        // A fresh game, so each value checked below must have come from the file.
        TapGame loaded(hub);
        game.SetRecords(kind);
        loaded.SetRecords(kind);
        ASSERT_TRUE(game.SavePlay(path));
        ASSERT_TRUE(loaded.LoadPlay(path));
        EXPECT_EQ(loaded.StateString(), "[None]=3, 95.500");
        EXPECT_EQ(loaded.GetPoint(), 120);
        EXPECT_TRUE(loaded.IsFirstPlay());
        EXPECT_EQ(loaded.m_tDayPlay.GetYMDHMS("-"), "2012-03-05-07-08-09");
        EXPECT_EQ(loaded.best, kind == RECORDS_STRINGS ? 40 : 0) << "the game has line hooks only";
    }
}

TEST_F(BaseProcess, ReadsLinesByPositionAndPairsByKey) {
    game.SetPoint(5);
    CRecord::RecordLines lines;
    // The fields are expected in the order in which they are written, each at the next unused
    // line. PT is not at the first line and is skipped, PC matches, and PO then meets the PT line,
    // so only one line is used.
    lines.assign({"PC=3", "PT=1.5", "PO=7"});
    EXPECT_EQ(game.StringToRecord(&lines), 1);
    EXPECT_EQ(game.StateString(), "[None]=3, 0.000");

    CRecord::RecordPairs pairs;
    // Order doesn't matter here, but the first pair with a key decides: PC is 4 and not 9, and the
    // empty PO leaves the 5 points alone in spite of the later 7. That makes two values read.
    pairs.assign({{"PO", ""}, {"PC", "4"}, {"PT", "0.1"}, {"PC", "9"}, {"PO", "7"}});
    EXPECT_EQ(game.StringToRecord(&pairs), 2);
    EXPECT_EQ(game.GetProcessCnt(), 4);
    // The time is read in single precision, so it equals 0.1f and not the double 0.1.
    EXPECT_EQ(game.GetProcessTime(), double{0.1f});
    EXPECT_EQ(game.GetPoint(), 5);
}

}  // namespace
