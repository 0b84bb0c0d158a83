/*
 * Tests a game with three lanes, in which arcs from the left use up areas of their own type that
 * come from the right. Arcs are asked for by type and pass through a supply that counts requests,
 * queues them and releases them by a clock. With SHOTSTRIP_LANES, requests wait until
 * MakeAMotionType queues what the areas still need; with flags of 0 they are queued at once.
 */
#include "Games/Motion/Avoid/LaneMotion.h"

#include <gmock/gmock.h>

namespace {

constexpr double kStep = 1.0 / 32;
// The height of 300 gives each of the three lanes 100 units, and positions in the tests are worked
// out from that.
constexpr CFRect kArea(0, 0, 600, 300);

struct Lanes : CAMotionMgr {
    explicit Lanes(int flags) {
        srand48(1);
        CreateAMotionMgr(flags, 1, 3, kArea, {40, 30}, 10);
        PlayMgr();
    }

    CAMotionArea& PutArea(int type, float x) {
        CAMotionArea* area = nullptr;
        AddUMotionMgr(&area);
        area->SetAlive(5);
        // The middle of a lane is type * 100 - 50, so type 2 lies at y 150.
        AddMotionMgr(area, type, CFPoint(x, type * 100 - 50), CFPoint(), 2, 0, 0);
        return *area;
    }
    std::vector<int> Queue() const {
        std::vector<int> types;
        for (tagType const& type : m_cSupply.m_vQueue) types.push_back(type.Type());
        return types;
    }
};

TEST(LaneMotion, EachTypeHasALane) {
    Lanes lanes(SHOTSTRIP_LANES);
    ASSERT_EQ(lanes.m_cSupply.m_vLanes.TotalVector(), 3);
    EXPECT_EQ(lanes.m_cSupply.m_vLanes[1], CFRect(0, 100, 600, 200));
    lanes.UpdateMotionMgr(0);
    ASSERT_EQ(lanes.TotalMotionMgr(), 1);
    CMotion const& area = *lanes[0].second;
    // Areas enter at the right edge, x 600, and arcs at the left edge, x 0, both in the middle of
    // their lane.
    EXPECT_EQ(area.Pos(), CFPoint(600, area.Type() * 100 - 50));
    EXPECT_EQ(area.Area().Size(), CFPoint(200, 98));

    lanes.AddMotionMgrArc(3);
    EXPECT_EQ(lanes.m_cArcs[0].second->Pos(), CFPoint(0, 250));
}

TEST(LaneMotion, FiveArcsOfItsTypeUseAnAreaUp) {
    Lanes lanes(SHOTSTRIP_LANES);
    CAMotionArea& area = lanes.PutArea(2, 300);
    for (int hit = 1; hit <= 5; ++hit) {
        EXPECT_FALSE(area.IsDelete());
        // One arc of each type is put into the area's middle, so the count would rise by two if
        // the type didn't matter.
        for (int type : {1, 2}) lanes.AddMotionMgrArc(type, {300, 150}, 1, 0, {}, 0, {});
        lanes.Update(kStep, 0);
        EXPECT_EQ(area.SpendEigenValue(), hit) << "the arc of another type passes";
        // The arcs are removed so that the next round counts just its own.
        lanes.m_cArcs.DelTMotionMgr();
    }
    EXPECT_TRUE(area.IsDelete());
    // A used-up area stays for a moment before it is removed, and 1.1 seconds are enough for that.
    for (double time = 0; time < 1.1; time += kStep) lanes.Update(kStep, 0);
    EXPECT_EQ(lanes.TotalTMotionMgr(), 0);
}

TEST(LaneMotion, ByNeedOnlyWhatIsLackingIsSent) {
    Lanes lanes(SHOTSTRIP_LANES);
    lanes.PutArea(2, 300);
    for (int i = 0; i < 2; ++i) lanes.AddMotionMgrArc(2);
    lanes.Update(kStep, 0);  // Counts the two on their way.
    for (int i = 0; i < 9; ++i) lanes.AddAMotionType(2);
    lanes.AddAMotionType(1);
    EXPECT_THAT(lanes.Queue(), testing::IsEmpty());
    lanes.MakeAMotionType();
    // The area needs five arcs and two are on their way, so three of the nine requests are queued
    // and 9 - 3 = 6 remain counted.
    EXPECT_THAT(lanes.Queue(), testing::ElementsAre(2, 2, 2));
    EXPECT_EQ(lanes.m_cSupply.CountOf(2), 6);
    EXPECT_EQ(lanes.m_cSupply.CountOf(1), 1) << "nothing needs it";

    // They leave one by one, a second apart.
    EXPECT_TRUE(lanes.AMotionProcess());
    for (double time = 0; time < 1.5; time += kStep) lanes.Update(kStep, 0);
    // The two early arcs and one from the queue make three; the next one isn't due within 1.5
    // seconds.
    EXPECT_EQ(lanes.m_cArcs.TotalMotionMgr(), 3);
}

TEST(LaneMotion, OtherwiseEverythingIsSentInTurn) {
    Lanes lanes(0);
    EXPECT_FALSE(lanes.AMotionProcess() && !lanes.m_cSupply.m_tClock.IsProcess());
    for (int type : {3, 1}) EXPECT_EQ(lanes.AddAMotionType(type), 1);
    EXPECT_EQ(lanes.m_cSupply.CountOf(3), 1);
    tagType next;
    EXPECT_EQ(lanes.DelAMotionType(next), 1);
    EXPECT_EQ(next.Type(), 3);
    EXPECT_EQ(lanes.m_cSupply.CountOf(3), 0);
    EXPECT_EQ(lanes.DelAMotionType(next), 1);
    // An empty queue gives 0 and leaves next as it was, so its type is still 1 from the call
    // before.
    EXPECT_EQ(lanes.DelAMotionType(next), 0);
    EXPECT_EQ(next.Type(), 1);
}

}  // namespace
