/*
 * Exercises a manager that spawns moving pieces, advances them and reports each event to its
 * owner. The fixture is that owner: it configures the manager, receives the reports through its
 * message function and either records them or passes them to a callback set by a test. Several
 * tests use the callback to change the manager while it is in the middle of removing a piece, the
 * most delicate path here. Others cover the run control, bursts, the records for drawing, memory
 * use and the presets.
 */
#include "Library/Motion/Shapes/PMotionMgr.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <functional>
#include <random>
#include <set>
#include <utility>
#include <vector>

#include "Library/View/Records/ObjectView.h"
#include "Tests/Library/Motion/Types.h"
#include "Tests/Support/Allocations.h"
#include "Tests/Support/Plane.h"
#include "Tests/Support/Soak.h"

namespace {

using Reports = std::vector<std::pair<unsigned, int>>;

/// Owns a spawner of three types in turn, whose 10 x 10 pieces start at (100, 100) every half second.
class Spawner : public testing::Test, public CBase {
protected:
    Spawner() {
        // The spawner sends its reports to the object registered here, so they arrive in
        // BaseMessage below.
        spawner.SetBase(this);
        spawner.MakeRandom(3, 1000, true);
        spawner.m_cPSize = {10, 10};
        spawner.m_cAddFactor.SetScale(0, 0);
        // Equal bounds fix the interval at exactly half a second, which is two calls of the
        // quarter-second step.
        spawner.m_cAppearTime.AddVector(0.5, 0.5);
        spawner.m_cVelocity.SetVelX(10, 50);
        spawner.SetAppearPos({100, 100});
    }

    int BaseMessage(unsigned, unsigned, unsigned code, int value, tagHyperUInt payload) override {
        // With a callback in place nothing is recorded, so the list of reports stays as it was.
        if (onReport) {
            onReport(code, value, payload);
        } else {
            reports.emplace_back(code, value);
        }
        return 0;
    }

    void Step(int quarters) {
        for (int i = 0; i < quarters; ++i) spawner.UpdateAppear(0.25);
    }
    CPMotion& Piece(int index) { return *spawner.at(index).second; }
    std::vector<int> Types() const { return TypesIn(spawner); }

    CPMotionMgr spawner;
    Reports reports;
    std::function<void(unsigned, int, tagHyperUInt)> onReport;
};

TEST_F(Spawner, ATimedRunWaitsSpawnsAlongItsRangesAndStops) {
    spawner.SetDelayTime(0.5);
    spawner.SetEndTime(2);
    // The 7 is handed back with the play and stop reports. Half a second of delay comes before the
    // run's own 2 s, so after 0.75 s there is no piece yet.
    EXPECT_EQ(spawner.Play(0, 7), kMotionPlaying);
    Step(3);
    EXPECT_TRUE(spawner.IsEmptyPMotionMgr());
    Step(20);

    EXPECT_EQ(reports, (Reports{{MOTIONMESSAGE_PLAY, 7},
                                {MOTIONMESSAGE_ADD, 0},
                                {MOTIONMESSAGE_APPEAREND, 0},
                                {MOTIONMESSAGE_ADD, 1},
                                {MOTIONMESSAGE_APPEAREND, 1},
                                {MOTIONMESSAGE_ADD, 2},
                                {MOTIONMESSAGE_APPEAREND, 2},
                                {MOTIONMESSAGE_STOP, 7}}));
    ASSERT_EQ(Types(), (std::vector{1, 2, 3}));
    // The velocity range 10..50 is read at the run's progress: spawning at 0.5, 1 and 1.5 s of 2 s
    // gives a quarter, a half and three quarters, thus 20, 30 and 40. The stop comes before a
    // fourth piece.
    for (int i = 0; i < 3; ++i) EXPECT_EQ(Piece(i).m_ptVelocity, CFPoint(20 + 10 * i, 0));
    // The first piece appeared 1 s after the start and has flown for 4.75 of the 5.75 s: 95 at a
    // speed of 20.
    EXPECT_EQ(Piece(0).Area(), CFRect(190, 95, 200, 105)) << "it flew on after the stop";
}

TEST_F(Spawner, AnEndlessRunTakesTheLastTimersButTheFirstInterval) {
    spawner.m_cAppearTime.AddVector(9.0, 9.0);
    for (double time : {1.0, 2.0, 3.0}) spawner.m_cMoveTime.AddVector(time, time);
    // The run starts 0.25 s into its first interval, so three quarter steps complete two intervals
    // of 0.5 s. Had the second entry of 9 s been used, no second piece would have come.
    spawner.Play(0.25, 0);
    Step(3);
    ASSERT_EQ(spawner.TotalPMotionMgr(), 2);
    EXPECT_EQ(Piece(1).m_tTimer.m_dTimer, 3);
}

TEST_F(Spawner, RunControl) {
    spawner.RePlay();
    Step(3);
    spawner.Pause();
    float const before = Piece(0).x;
    // Pausing halts only the spawning; the pieces already there keep moving.
    Step(8);
    EXPECT_EQ(spawner.TotalPMotionMgr(), 1);
    EXPECT_GT(Piece(0).x, before);
    spawner.Resume();
    // The quarter second left over from before the pause still counts, so one step is enough for
    // the second piece.
    Step(1);
    spawner.Stop(0);
    Step(8);
    EXPECT_EQ(spawner.TotalPMotionMgr(), 2);
    spawner.RePlay();
    Step(2);
    EXPECT_EQ(spawner.TotalPMotionMgr(), 3);
    spawner.Clear();
    EXPECT_FALSE(spawner.IsUpdateMotion());

    spawner.SetAtOnce(true);
    spawner.SetVelocityRotate(true);
    // Clearing the motion resets the burst flag and removes the settings that spawning needs, but
    // the rotation flag survives.
    spawner.ClearMotion();
    EXPECT_TRUE(!spawner.IsAtOnce() && spawner.IsVelocityRotate());
    spawner.Play(0, 0);
    Step(8);
    EXPECT_FALSE(spawner.IsUpdateMotion()) << "no table, no interval";
}

TEST_F(Spawner, ARunPausedRightAfterASpawnGoesOn) {
    spawner.Play(0, 0);
    // The pause falls exactly on a spawn, when no time of the next interval has passed. This must
    // not be mistaken for a run that has ended.
    Step(2);
    spawner.Pause();
    Step(4);
    spawner.Resume();
    Step(2);
    EXPECT_EQ(spawner.TotalPMotionMgr(), 2);
}

TEST_F(Spawner, ABurstSpreadsItsVelocitiesFromOnePoint) {
    // Start positions are drawn from a range of 200, so equal positions below show that a burst
    // draws its place once for all pieces.
    spawner.m_cFactor.SetPosX(0, 200);
    spawner.SetAtOnce(true);
    spawner.SetAtOnceRandom(true);
    spawner.SetAtOnceCnt(5);
    spawner.m_cVelocity.SetVelMaxMin(0, 45);
    EXPECT_EQ(spawner.MakeMotion(-1), 5);
    ASSERT_EQ(Types(), (std::vector{1, 2, 3, 1, 2}));
    int i = 0;
    // Five pieces divide 10..50 evenly, both ends included; the last would get 50 and is capped at
    // 45.
    for (float speed : {10, 20, 30, 40, 45}) {
        EXPECT_EQ(Piece(i).m_ptVelocity, CFPoint(speed, 0));
        EXPECT_EQ(Piece(i++).Pos(), Piece(0).Pos());
    }
    // A burst sends one report that carries the number of pieces, unlike a single piece, whose
    // report carries its index.
    EXPECT_EQ(reports, (Reports{{MOTIONMESSAGE_ADD, 5}}));

    spawner.SetAtOnceCnt(1);
    spawner.MakeMotion(-1);
    EXPECT_EQ(Piece(5).m_ptVelocity, CFPoint(45, 0)) << "a burst of one takes the last velocity";
}

TEST_F(Spawner, TypeSameSharesTypeAndTimers) {
    spawner.m_cMoveTime.AddVector(1.0, 100.0);
    spawner.SetAtOnceCnt(3);
    // With the flag set, the whole burst uses up one type and one drawn time. The next burst
    // therefore continues with type 2, and its pieces draw their own times.
    spawner.MakeMotionAtOnce(-1, true, 0);
    spawner.MakeMotionAtOnce(-1, false, 0);
    ASSERT_EQ(Types(), (std::vector{1, 1, 1, 2, 3, 1}));
    EXPECT_EQ(Piece(0).m_tTimer.m_dTimer, Piece(2).m_tTimer.m_dTimer);
    EXPECT_NE(Piece(3).m_tTimer.m_dTimer, Piece(5).m_tTimer.m_dTimer);
}

TEST_F(Spawner, BurstSizesIncludeBothBoundsAndSurviveSwappedOnes) {
    struct {
        int min, max;
        std::set<int> sizes;
    } const cases[] = {{2, 4, {2, 3, 4}}, {4, 3, {4}}, {4, 1, {4}}};
    spawner.SetAtOnceRandom(true);
    for (auto const& c : cases) {
        spawner.SetAtOnceCnt(c.min, c.max);
        std::set<int> sizes;
        // Sixty draws make it practically certain that each of the three possible sizes turns up.
        for (int i = 0; i < 60; ++i) sizes.insert(spawner.MakeMotion(-1));
        EXPECT_EQ(sizes, c.sizes);
    }
}

TEST_F(Spawner, ATurningRingStartsEachPieceWhereItHeads) {
    spawner.m_cFactor.SetPosX(-30, 30);
    spawner.m_cFactor.SetPosY(0, 40);
    spawner.SetAppearPos({100, 100});
    spawner.m_cVelocity.SetVelY(0, 360);
    spawner.SetAtOnceRandom(true);
    spawner.SetVelocityAngle(true);
    spawner.SetVelocityRotate(true);
    spawner.SetAtOnceCnt(4);
    // The ring turns on between bursts: each phase is the previous one times 1.5, without the
    // whole turns, so 0.84375 is followed by 0.265625.
    for (float phase : {0.25f, 0.375f, 0.5625f, 0.84375f, 0.265625f}) {
        spawner.DelPMotionMgr();
        ASSERT_EQ(spawner.MakeMotion(-1), 4);
        for (int i = 0; i < 4; ++i) {
            // Four pieces lie 90 degrees apart, starting one step after the phase, and each may
            // stray by up to 15. The remainder folds the difference into -180..180, so that 359
            // and 1 degree count as close.
            float const off = std::remainder(Piece(i).m_ptVelocity.AngleDeg() - (phase * 360 + 90 * (i + 1)), 360.0f);
            EXPECT_LE(std::fabs(off), 15.01f) << phase << ", " << i;
            EXPECT_TRUE(PointNear(Piece(i).Pos(), CFPoint(100, 100) + Piece(i).m_ptDirect * 20, 1e-2f));
        }
    }
}

TEST_F(Spawner, SignedPiecesFlyOutwardsAndTurnAtLeastSoFast) {
    spawner.m_cFactor.SetPosX(0, 200);
    spawner.SetVelocitySign(true);
    spawner.m_cAddFactor.SetRotate(-40, 40);
    // The lower bound applies to the absolute value: a turn drawn from -40..40 becomes at least 30
    // in either direction.
    spawner.m_cAddFactor.SetRotateMaxMin(30, 0);
    spawner.SetAcc({0, 8});
    for (int i = 0; i < 40; ++i) spawner.MakeMotion(-1);
    spawner.UpdateMotion(1);
    for (auto const& [key, piece] : spawner) {
        // The side is judged by the position before the update, because by now the piece has
        // already moved.
        EXPECT_EQ(piece->m_ptVelocity.x < 0, piece->PrevPos().x < 100);
        EXPECT_GE(std::fabs(piece->Rotate()), 30);
        // An acceleration of 8 over one second gives 4 on top of the starting 100.
        EXPECT_EQ(piece->y, 104);
    }
}

TEST_F(Spawner, ReportsAPieceBeforeDeletingIt) {
    spawner.SetArea({0, 0, 120, 200});
    spawner.SetAtOnceCnt(5);
    spawner.MakeMotionAtOnce(-1, false, 0);
    std::vector<int> indexes;
    onReport = [&](unsigned code, int index, tagHyperUInt payload) {
        EXPECT_EQ(code, MOTIONMESSAGE_REMOVE);
        EXPECT_EQ(payload, tagHyperUInt(Piece(index).GetBaseID(), Piece(index).GetBaseID()));
        indexes.push_back(index);
    };
    // The speeds are 10 to 50, so after one second the left edges stand at 105, 115, 125, 135 and
    // 145, and the last three are beyond 120. Every removal closes the gap, which is why the index
    // is 2 each time, and during the report the piece can still be read there.
    spawner.UpdateMotion(1);
    EXPECT_EQ(indexes, (std::vector{2, 2, 2}));
    EXPECT_EQ(Types(), (std::vector{1, 2}));
}

TEST_F(Spawner, AReceiverMayStartItAnewWhileAPieceIsRemoved) {
    spawner.SetArea({0, 0, 101, 200});
    spawner.MakeMotion(-1);
    onReport = [&](unsigned code, int, tagHyperUInt) {
        // Playing and spawning send reports of their own from inside this callback; without this
        // check they would run it again.
        if (code != MOTIONMESSAGE_REMOVE) return;
        spawner.Play(0, 0);
        // The area has to go, or it would apply to the new piece as well.
        spawner.SetArea(CFRect());
        spawner.MakeMotion(-1);
    };
    spawner.UpdateMotion(1);
    // Only the piece made by the receiver is left. The update that was under way must neither
    // delete it nor touch the old one again.
    EXPECT_EQ(Types(), std::vector{2});
}

TEST_F(Spawner, SurvivesAReceiverThatMeddlesAtRandom) {
    spawner.SetArea({0, 0, 120, 200});
    spawner.SetAtOnce(true);
    spawner.SetAtOnceCnt(1, 4);
    // A seeded generator makes the sequence repeatable for a given seed.
    std::mt19937 random(SoakSeed());
    int removed = 0;
    onReport = [&](unsigned code, int, tagHyperUInt payload) {
        if (code != MOTIONMESSAGE_REMOVE) return;
        ++removed;
        // At the time of the report the piece must still be found by its number, whatever earlier
        // calls did to the list.
        EXPECT_GE(spawner.FindBeginVector(payload.GetInt(1)), 0);
        // One report in three or so interferes by restarting, deleting, adding or calling
        // VectorBegin; the rest let the removal run its course.
        switch (random() % 12) {
            case 0: spawner.Play(0, 0); break;
            case 1: spawner.DelBeginVector(); break;
            case 2: spawner.MakeMotionOne(-1, 0); break;
            case 3: spawner.VectorBegin(); break;
        }
    };
    spawner.Play(0, 0);
    Step(SoakCount(1'000'000));
    EXPECT_GT(removed, 0);
    // The slowest pieces need 2.5 s for the 25 from their left edge to the border, so about five
    // bursts of at most four are alive at once. A larger count would mean that pieces are being
    // lost track of instead of removed.
    EXPECT_LT(spawner.TotalPMotionMgr(), 30);
}

TEST_F(Spawner, FillsAndAppendsRecordsInEitherOrder) {
    for (int i = 0; i < 3; ++i) spawner.MakeMotion(-1);
    CObjectViewMgr group;
    group.MakeObjectViewMgr(9);
    // The flag reverses the order of the records. The first call replaces the content of the
    // group, while the two that follow append to it.
    EXPECT_EQ(spawner.MakeObjectViewMgr(&group, true), 3);
    EXPECT_EQ(spawner.AddMakeObjectViewMgr(&group, false), 3);
    EXPECT_EQ(spawner.AddMakeObjectViewMgr(&group, true), 3);
    EXPECT_EQ(TypesIn(group), (std::vector{3, 2, 1, 1, 2, 3, 3, 2, 1}));

    // An index just past the last piece gives an empty rectangle instead of an error.
    EXPECT_TRUE(spawner.GetObjectView(3, &group[0].second, nullptr).IsEmpty());
    EXPECT_EQ(spawner.MakeObjectViewMgr(nullptr, false), 0);
    spawner.DelPMotionMgr();
    // Filling from an empty spawner also clears what the group held before.
    spawner.MakeObjectViewMgr(&group, false);
    EXPECT_TRUE(group.IsEmpty());
}

TEST_F(Spawner, InFullFlowAllocatesOnlyThePieces) {
    spawner.MakeRandom(3, 1000, false);
    spawner.MakePrevType(3);
    spawner.SetAtOnceRandom(true);
    spawner.SetAtOnceCnt(20);
    spawner.m_cAddFactor.SetScale(1, 1);
    spawner.m_cAddFactor.SetScaleMaxMin(0, 2);
    spawner.m_cDisappearTime.AddVector(0.5, 0.5);
    spawner.SetScaleEnd(true);
    std::size_t made = 0;
    // The callback counts pieces and at the same time keeps the reports from being stored, since a
    // growing list would add allocations of its own.
    onReport = [&](unsigned code, int value, tagHyperUInt) { made += code == MOTIONMESSAGE_ADD ? value : 0; };
    CObjectViewMgr group;
    auto const flow = [&] {
        made = 0;
        for (int frame = 0; frame < 100; ++frame) {
            Step(1);
            spawner.MakeObjectViewMgr(&group, true);
        }
    };
    spawner.Play(0, 0);
    // The first round lets the containers grow to their working size; only the second one is
    // measured.
    flow();

    AllocationCounter const allocations;
    flow();
    // A hundred quarter steps are 25 s with 50 bursts of 20 pieces, so 1000 allocations leave
    // exactly one for each piece and none for lists or records.
    EXPECT_EQ(allocations.Count(), 1000u);
    EXPECT_EQ(made, 1000u);
}

// Presets

TEST_F(Spawner, APresetReplacesWhatItNamesAndKeepsTheRest) {
    // The two values take different ways: the first preset that follows does not name this one, so
    // it has to survive, whereas the disappear time must be emptied.
    spawner.m_cVelocity.SetGraX(7, 7);
    spawner.m_cDisappearTime.AddVector(1.0, 1.0);
    spawner.ExampleSetting(7);
    EXPECT_EQ(spawner.m_cLifeTime.size(), 1u);
    spawner.ExampleSetting(1);
    EXPECT_TRUE(spawner.m_cMoveTime.IsEmpty() && spawner.m_cLifeTime.IsEmpty() && spawner.m_cDisappearTime.IsEmpty());
    EXPECT_EQ(spawner.m_cAppearTime, (std::vector<std::pair<double, double>>{{0.1, 0.2}, {0.1, 0.2}}));
    EXPECT_EQ(spawner.m_cVelocity.m_cGraX, CFPoint(7, 7));
    EXPECT_EQ(spawner.m_cRandom.TotalRandom(), 5);
}

TEST_F(Spawner, EachPresetSpawnsItsBursts) {
    // The size of the first burst (0 for a single piece), and whether the run ends by itself.
    struct {
        int preset, first;
        bool ends;
    } const cases[] = {{0, 5, false}, {1, 3, false}, {2, 0, false}, {3, 0, false}, {4, 2, true}, {5, 36, true},
                       {6, 2, true},  {7, 6, true},  {8, 6, true},  {9, 2, true},  {-1, 2, true}};
    for (auto const& c : cases) {
        SCOPED_TRACE(c.preset);
        spawner.ExampleSetting(c.preset);
        spawner.Play(0, 0);
        // Drops the report of the start, so that the first entry to appear is the first spawn.
        reports.clear();
        while (reports.empty()) spawner.UpdateAppear(0.01);
        EXPECT_EQ(reports.front(), (Reports::value_type{MOTIONMESSAGE_ADD, c.first}));
        // One and a half seconds are enough for the runs that end by themselves. The count below
        // must then be exactly one stop for these and none for the endless ones.
        for (int i = 0; i < 150; ++i) spawner.UpdateAppear(0.01);
        EXPECT_EQ(std::count(reports.begin(), reports.end(), Reports::value_type{MOTIONMESSAGE_STOP, 0}), c.ends);
        // The same spawner serves all presets, so the run and its pieces have to be gone before
        // the next one is set.
        spawner.Clear();
    }
}

}  // namespace
