/*
 * Runs lists of clocks in three forms: clocks known by an id, clocks under a key of any type, and
 * clocks tied to objects that get callbacks. One update moves each running clock, reports those
 * that ended and removes them during the same walk. The tests therefore watch list order, shifting
 * positions, and callbacks that change the list while it is being walked.
 */
#include "Library/Base/Time/ProcessList.h"

#include <gtest/gtest.h>

#include <functional>
#include <set>

#include "Tests/Support/Allocations.h"

namespace {

tagProcess* Start(CPVProcessMgr& clocks, unsigned id, double length, int event = 0) {
    tagProcess* clock = nullptr;
    clocks.AddProcessMgr(id, &clock, event);
    // The list hands back a pointer to its own clock, which is started in place.
    clock->PlayFor(length);
    return clock;
}

struct Actor {
    void OnTimeStart(double length, double first, double second, double third) {
        started = {length, first, second, third};
    }
    // The object decides how much time its clock gets; a speed of 0.25 makes it run four times as
    // long.
    void OnUpdate(double dt, double& step) { step = dt * speed; }
    void OnTimeIng(double easedRate) { rate = easedRate; }
    // The length written here starts another run of that length, even with a false result. With
    // zero, true asks for a run as long as GetTime says and false ends it.
    bool OnTimeEnd(double, double& length) {
        if (onEnd) onEnd();
        length = nextLength;
        return again;
    }
    double GetTime() { return 8; }

    double speed = 1, nextLength = 0, rate = -1;
    bool again = false;
    std::vector<double> started;
    std::function<void()> onEnd;
};

TEST(ProcessList, ReportsAndRemovesEndedClocksInListOrder) {
    CPVProcessMgr clocks;
    Start(clocks, 9, 0.5, 90);
    Start(clocks, 7, 1, 70);
    Start(clocks, 5, 0.25, 50);
    Start(clocks, 3, 0.25)->Pause();
    Start(clocks, 1, -1);

    CPVProcessMgr::EndedEvents events;
    // Given a container, the update returns how many clocks ended; without one, as below, it
    // returns the id of the ended clock.
    EXPECT_EQ(clocks.Update(0.6, &events), 2);
    EXPECT_EQ(events, (std::vector<std::pair<unsigned, int>>{{9, 90}, {5, 50}}));
    EXPECT_EQ(clocks.Update(0.6), 7);
    EXPECT_EQ(clocks.Update(100, &events), 0);
    // The paused clock and the endless one, whose length is negative, remain.
    EXPECT_EQ(clocks.TotalVector(), 2);
}

TEST(ProcessList, UpdateNormalIgnoresAHalfHold) {
    CPVProcessMgr held;
    Start(held, 4, 1)->m_dHalfHold = 5;
    CPVProcessMgr normal = held;
    CPVProcessMgr::EndedIDs ids;
    // The held clock stops at its half, 0.5, and waits there.
    EXPECT_EQ(held.Update(1, &ids), 0);
    EXPECT_EQ(normal.UpdateNormal(1, &ids), 1);
    EXPECT_EQ(ids, std::vector<unsigned>{4});
}

TEST(ProcessList, AKnownIdGivesTheSameClock) {
    CPVProcessMgr clocks;
    Start(clocks, 5, 1, 50);
    tagProcess* const first = Start(clocks, 9, 1, 90);
    tagProcess* again = nullptr;
    // A known id is not added twice: the call returns its position and replaces the event.
    EXPECT_EQ(clocks.AddProcessMgr(9, &again, 91), 1);
    EXPECT_EQ(again, first);
    EXPECT_EQ(again->m_nEvent, 91);
    // Without a place for the pointer nothing is added, as the failed removal after it confirms.
    EXPECT_EQ(clocks.AddProcessMgr(6, nullptr, 0), -1);
    EXPECT_EQ(clocks.FindDelProcessMgr(6), -1);
}

TEST(ProcessList, IdsOfItsOwnAreNeverReused) {
    CPVProcessMgr clocks;
    // Also remembers ids of removed clocks, so handing one out again fails the insert.
    std::set<int> ids;
    for (int i = 0; i < 20; ++i) {
        tagProcess *added = nullptr, *found = nullptr;
        int const id = clocks.AddProcessMgr(&added, i);
        EXPECT_TRUE(ids.insert(id).second);
        clocks.GetProcessMgrFromIdenty(id, &found);
        EXPECT_EQ(found, added);
        if (i % 2) clocks.DelProcessMgr(0);
    }
}

TEST(ProcessList, StepsWithoutAllocating) {
    CPVProcessMgr clocks;
    Start(clocks, 1, 1);
    Start(clocks, 2, 100);

    AllocationCounter const allocations;
    for (int step = 0; step < 9; ++step) {
        // Made anew in each step, so creating an empty one must not allocate either.
        CPVProcessMgr::EndedEvents ended;
        clocks.Update(0.1, &ended);
    }
    // Clock 1 stands at 0.9 and ends here, so the removal is counted as well.
    EXPECT_EQ(clocks.Update(1), 1);
    EXPECT_EQ(allocations.Count(), 0u);
}

TEST(KeyedProcessList, ReportsPositionsAsTheyAreDuringTheWalk) {
    for (bool const remove : {false, true}) {
        CTProcess<char> clocks;
        for (char const key : {'a', 'b', 'c'}) {
            tagProcess clock;
            clock.PlayFor(key == 'b' ? 5 : 1);
            clocks.AddVector(key, clock);
        }
        CTPairVector<int, char> ended;
        EXPECT_TRUE(clocks.UpdateP(1, &ended, remove));
        // When ended clocks are removed, c has already moved from position 2 to 1 by the time it
        // is reported.
        EXPECT_EQ(ended, (std::vector<std::pair<int, char>>{{0, 'a'}, {remove ? 1 : 2, 'c'}}));
        EXPECT_FALSE(clocks.UpdateP(1, &ended, remove));
        EXPECT_EQ(clocks.TotalVector(), remove ? 1 : 3);
    }
}

TEST(ObjectProcessList, ObjectsChooseTheirPaceAndTheirNextRun) {
    Actor chained, done, repeated, slow;
    chained.nextLength = 2;
    chained.again = repeated.again = true;
    slow.speed = 0.25;
    CTVProcess<Actor> runs;
    // The null in the middle must not keep the two objects after it from running.
    for (Actor* actor : {&chained, &done, static_cast<Actor*>(nullptr), &repeated, &slow})
        runs.AddProcess(1, 2, actor, 3, 4);
    EXPECT_EQ(slow.started, (std::vector<double>{1, 2, 3, 4}));

    runs.Update(1);
    EXPECT_EQ(runs.TotalVector(), 4);
    runs.Update(1);
    EXPECT_EQ(chained.rate, 0.5);
    EXPECT_EQ(done.rate, -1);
    // One second of the 8 from GetTime, as it asked to go on without giving a length.
    EXPECT_EQ(repeated.rate, 0.125);
    EXPECT_EQ(slow.rate, 0.5);
}

TEST(ObjectProcessList, ACallbackMayChangeTheList) {
    CTVProcess<Actor> runs;
    Actor actor, added;
    actor.nextLength = 2;
    // Adding may move the list's storage, so the walk cannot rely on a reference taken before the
    // callback.
    actor.onEnd = [&] { runs.AddProcess(100, 0, &added, 0, 0); };
    runs.AddProcess(1, 0, &actor, 0, 0);
    runs.Update(1);
    ASSERT_EQ(runs.TotalVector(), 2);
    EXPECT_EQ(runs[0].first.EndProcess(), 2);

    // The object still asks for another run of 2, but its entry is gone and must not be written
    // to.
    actor.onEnd = [&] { runs.DelProcess(); };
    runs.Update(2);
    EXPECT_TRUE(runs.IsEmpty());
}

}  // namespace
