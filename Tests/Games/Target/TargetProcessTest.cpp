/*
 * Plays rounds of the target game without any pictures, moving time on by hand. Round sets a mode
 * and a level, starts at once and lets a test put targets into chosen holes, hit them or touch
 * beside them. What a touch gave comes back as one Answer, while Update tells whether the round
 * runs, rests or has ended. The random generators are shared by the whole program, so a test that
 * compares runs must seed them itself.
 */
#include "Games/Target/TargetProcess.h"

#include <gmock/gmock.h>

#include <map>
#include <set>

#include "Library/Base/ToRandom.h"

namespace {

using testing::ElementsAre;

constexpr double kStep = 1. / 30;

/// A round whose targets the test puts up itself.
struct Round : CTargetProcess {
    // The mode is set before the table is made and the round started. The fixed seed gives each
    // Round the same beginning, but it also overrides any seed set before.
    explicit Round(int type = TARGETTYPE_TIME, int level = TARGETLEVEL_EASY) {
        srand48(1);
        SetTargetType(type);
        CreateRandomTable(level);
        Play(0);
    }

    // Puts a target up fully risen, so that it can be hit at once without waiting. It rises for
    // 0.5 s, stays 0.1 s and sinks for 0.5 s, so once time moves on it is gone after 1.1 s. The
    // round keeps the target; the reference is good only while it is up.
    CTarget& PutUp(int hole, int points) {
        CTarget* target = nullptr;
        AddVector(hole, &target);
        target->SetTarget(&m_cHoles[hole]);
        target->m_nPoints = points;
        m_cPhases.AddProcess(0.5, 0.5, target, 0.1, 0.3);
        target->m_cPos = target->m_cEnd;
        return *target;
    }

    struct Answer {
        int result = 0;
        int gained = 0;
        int hole = -1;
        bool operator==(Answer const&) const = default;
        friend void PrintTo(Answer const& answer, std::ostream* out) {
            *out << answer.result << " gained " << answer.gained << " at " << answer.hole;
        }
    };
    // A touch that meets no target leaves the hole at -1 and the gain at 0, so a plain miss equals
    // an Answer with just its result.
    Answer Touch(CFPoint point) {
        Answer answer;
        answer.result = TouchDown(point, answer.gained, answer.hole);
        return answer;
    }
    // Aims at where a target stands when it is fully up, so the hole must have been filled by
    // PutUp.
    Answer Hit(int hole) { return Touch(m_cHoles[hole].GetTargetEndArea().Center()); }

    /// Until it ends; how long that took.
    double Finish(double most = 100) {
        // The step that brings the end is not counted, which the tolerance of the callers allows
        // for. A result of at least `most` means that the round did not end.
        double seconds = 0;
        while (seconds < most && Update(kStep) != TARGETUPDATE_END) seconds += kStep;
        return seconds;
    }
};

constexpr CFPoint kBesideAll(240, 100);

TEST(Target, RisesStaysAndSinksAndSlowsWhenHitInItsFall) {
    CTarget target;
    CTVProcess<CTarget> phases;
    tagTargetPos const hole{{34, 367}, {34, 237}, {116, 146}, {34, 367}};
    target.SetTarget(&hole);
    EXPECT_TRUE(target.TouchDown({100, 367})) << "the rim itself counts";
    EXPECT_FALSE(target.TouchDown({100, 366}));
    // It rises for 0.5 s, stays for 0.25 s and sinks for 1 s; a hit slows it for 0.5 s. In steps
    // of 0.125 s these are 4, 2, 8 and 4 steps.
    phases.AddProcess(0.5, 1, &target, 0.25, 0.5);

    auto const step = [&] { phases.Update(0.125); };
    auto const heights = [&](int steps) {
        std::vector<float> found;
        for (int i = 0; i < steps; ++i) {
            step();
            found.push_back(target.m_cPos.y);
        }
        return found;
    };
    // The way is 367 - 237 = 130, so each of the four steps up takes 32.5, and two steps of rest
    // follow.
    EXPECT_THAT(heights(6), ElementsAre(334.5, 302, 269.5, 237, 237, 237));
    // The full height would reach down to 237 + 146 = 383, but nothing below 367 can be seen or
    // hit.
    EXPECT_EQ(target.GetTargetArea(), CFRect(34, 237, 150, 367)) << "cut at the rim";
    // The fall takes twice as long as the rise, so a step is 130 / 8 = 16.25.
    EXPECT_THAT(heights(2), ElementsAre(253.25, 269.5));
    // The fall goes on from 269.5. A quarter of 16.25 leads to 273.5625, a half to 281.6875, three
    // quarters to 293.875 and a whole step to 310.125.
    EXPECT_TRUE(target.OnTouchDown({100, 300}));
    // The next steps count a quarter, half and three quarters, then fully.
    EXPECT_THAT(heights(4), ElementsAre(273.5625, 281.6875, 293.875, 310.125));
    // 56.875 are left, which is 3.5 full steps, so the fourth one ends the fall and takes the
    // target out of the phases.
    for (int i = 0; i < 4; ++i) step();
    EXPECT_FALSE(target.IsMove());
    EXPECT_TRUE(phases.IsEmpty());
}

TEST(TargetProcess, ScoresHitsPenaltiesAndMisses) {
    Round round;
    round.PutUp(0, 3);
    round.PutUp(4, -3);
    EXPECT_EQ(round.Hit(0), (Round::Answer{TARGETTOUCH_HIT, 3, 0}));
    EXPECT_EQ(round.Hit(0), (Round::Answer{TARGETTOUCH_HIT, 3, 0})) << "once more";
    EXPECT_EQ(round.Hit(4), (Round::Answer{TARGETTOUCH_MISS, -3, 4}));
    // 3 + 3 - 3 = 3. A hit on a target with negative points counts as a miss and ends the combo.
    EXPECT_EQ(round.m_nTotal, 3);
    EXPECT_EQ(round.m_nCombo, 0);
    EXPECT_EQ(round.Touch(kBesideAll), (Round::Answer{TARGETTOUCH_MISS}));
    EXPECT_EQ(round.m_nMiss, 2);
    for (int i = 0; i < 2; ++i) round.Hit(4);
    EXPECT_EQ(round.m_nTotal, 0) << "never below";
}

TEST(TargetProcess, TheTenthAndTheTwentiethHitInARowRaiseTheBonus) {
    Round round;
    round.PutUp(8, 1);
    std::map<int, int> raises;
    for (int hit = 1; hit <= 25; ++hit) {
        int const gained = round.Hit(8).gained;
        // The bonus is added to the target's own point: 1 + 3 from the tenth hit on and 1 + 5 from
        // the twentieth. The hit that raises it already gains by it.
        EXPECT_EQ(gained, hit < 10 ? 1 : hit < 20 ? 4 : 6) << hit;
        if (round.IsComboType()) raises[hit] = round.m_nBonus;
    }
    EXPECT_THAT(raises, ElementsAre(std::pair(10, 3), std::pair(20, 5)));
    round.Touch(kBesideAll);
    EXPECT_EQ(round.Hit(8).gained, 1);
}

TEST(TargetProcess, EachModeHasItsEnd) {
    EXPECT_NEAR(Round(TARGETTYPE_TIME).Finish(), 60, 0.1);
    EXPECT_NEAR(Round(TARGETTYPE_CRAZY, TARGETLEVEL_HARD).Finish(), 30, 0.1);
    EXPECT_NEAR(Round(TARGETTYPE_NEVERENDING, TARGETLEVEL_HARD).Finish(), 60, 0.1);

    Round survival(TARGETTYPE_SURVIVAL);
    // Survival has no time limit, so Finish gives up at 200 s. Only the third miss ends it, and a
    // touch after that counts for nothing.
    EXPECT_GE(survival.Finish(200), 200);
    constexpr int kResults[] = {TARGETTOUCH_MISS, TARGETTOUCH_MISS, TARGETTOUCH_MISS | TARGETTOUCH_END, 0};
    for (int const result : kResults) {
        EXPECT_EQ(survival.Touch(kBesideAll).result, result);
    }
    EXPECT_EQ(survival.m_cSurvivalEasy.TotalVector(), 1);
    EXPECT_EQ(survival.Update(kStep), TARGETUPDATE_IDLE);
}

TEST(TargetProcess, FiveFreshHitsInARowWinASecond) {
    Round round(TARGETTYPE_NEVERENDING, TARGETLEVEL_HARD);
    for (int hole = 0; hole < 4; ++hole) {
        round.PutUp(hole, 1);
        round.Hit(hole);
        // A second hit on the same target adds to the combo but not to the row of first hits:
        // after four targets there are eight hits, yet still no extra second.
        round.Hit(hole);
    }
    EXPECT_EQ(round.m_tGame.GetProcessEnd(), 60);
    round.PutUp(4, 1);
    round.Hit(4);
    EXPECT_EQ(round.m_tGame.GetProcessEnd(), 61);

    // One that gets away unhit breaks the row, but not the combo.
    round.PutUp(5, 1);
    round.Hit(5);
    round.PutUp(6, 1);
    // 40 steps are 1.33 s, longer than the 1.1 s of a target, so the one in hole 6 has left unhit.
    for (int i = 0; i < 40; ++i) round.Update(kStep);
    EXPECT_EQ(round.m_nFirstHits, 0);
    // Four targets hit twice, then two hit once: 4 * 2 + 2 = 10.
    EXPECT_EQ(round.m_nCombo, 10);
    round.Finish();
    EXPECT_THAT(round.m_cNeverEnding, ElementsAre(std::pair(61, round.m_nTotal)));
}

TEST(TargetProcess, APauseNeverStopsARoundForGood) {
    for (int level = TARGETLEVEL_EASY; level <= TARGETLEVEL_HARD; ++level) {
        Round round(TARGETTYPE_TIME, level);
        double seconds = 0;
        int result = 0;
        for (; result != TARGETUPDATE_END && seconds < 70; seconds += kStep) {
            // A pause before each step is the hardest case. The paused update must report idle and
            // use up no time, so only the resumed ones add up to the 60 s.
            round.Pause();
            ASSERT_EQ(round.Update(kStep), TARGETUPDATE_IDLE);
            round.Resume();
            result = round.Update(kStep);
            ASSERT_NE(result, TARGETUPDATE_IDLE) << "after " << seconds << " s";
        }
        EXPECT_NEAR(seconds, 60, 0.1);
    }
}

TEST(TargetProcess, APauseDoesNotOutliveItsRound) {
    Round round(TARGETTYPE_SURVIVAL);
    round.Pause();
    // The round is stopped while it is paused, and the later Resume must not bring it back.
    round.Stop(0);
    round.Resume();
    EXPECT_EQ(round.Update(kStep), TARGETUPDATE_IDLE);

    round.Play(0);
    for (int i = 0; i < CTargetProcess::kLives; ++i) round.Touch(kBesideAll);
    round.Pause();
    round.Resume();
    EXPECT_EQ(round.Update(kStep), TARGETUPDATE_IDLE);
    EXPECT_EQ(round.m_cSurvivalEasy.TotalVector(), 1) << "and is not recorded again";
}

TEST(TargetProcess, TargetsRiseFromFreeHolesAndRepeatWithTheSeed) {
    auto const play = [](long seed) {
        Round round(TARGETTYPE_TIME, TARGETLEVEL_HARD);
        // Seeds come after the Round is built, as its constructor sets its own. Both generators
        // need one, or two runs with the same seed could differ.
        srand48(seed);
        ToRandom::SRand(seed);
        std::vector<int> holes;
        std::set<CTarget*> seen;
        for (int i = 0; i < 1500; ++i) {
            round.Update(kStep);
            std::set<int> taken;
            for (auto const& [hole, target] : round) {
                EXPECT_TRUE(taken.insert(hole).second) << "two in one hole";
                // Only a target still at its start and with its hit timer at 0.3 is noted, which
                // gives the order in which holes were chosen.
                if (target->m_tHit.m_dTimer == 0.3 && target->m_cPos == target->m_cStart) holes.push_back(hole);
            }
        }
        return holes;
    };
    auto const holes = play(5);
    EXPECT_GT(holes.size(), 100u);
    EXPECT_EQ(holes, play(5));
    EXPECT_NE(holes, play(6));

    Round round;
    for (int hole = 0; hole < 9; ++hole) {
        // With holes 0 to 7 taken, only 8 can come. Once that is filled too, -1 says that none is
        // free.
        EXPECT_GE(round.MakePos(), hole == 8 ? 8 : 0);
        round.PutUp(hole, 1);
    }
    EXPECT_EQ(round.MakePos(), -1);
}

TEST(TargetProcess, StartsAfterItsDelayAndTakesEveryFinger) {
    CTargetProcess process;
    process.LoadRandomTable("");
    process.SetDelay(0.25);
    EXPECT_EQ(process.PlayDelay(TARGETTYPE_SURVIVAL), PLAYMESSAGE_DELAY);
    // The first 0.125 s are only half of the delay. The second reach 0.25 and start the round, and
    // the next update is its first step.
    EXPECT_EQ(process.Update(0.125), TARGETUPDATE_IDLE);
    EXPECT_EQ(process.Update(0.125), TARGETUPDATE_START);
    EXPECT_EQ(process.Update(0.125), TARGETUPDATE_STEP);
    for (int finger = 0; finger < 2; ++finger) process.OnTouch(finger, TOUCH_DOWN, kBesideAll, 0, 0, nullptr);
    EXPECT_EQ(process.m_nMiss, 2);
}

}  // namespace
