/*
 * Plays the avoid game without a window, on a field from y 50 to 600 that is 480 wide. The fixture
 * starts the game and then pauses the spawning of both falling kinds, the shapes that hurt and the
 * items, so a test can drop one onto the object itself and advance the clocks by hand. A contact
 * raises the object's count, the second one freezes it, and the thaw sets the count back to 0.
 * Tests about spawning call PlayDelay again to get a running game.
 */
#include "Games/Motion/Avoid/AvoidProcess.h"

#include <gmock/gmock.h>

#include "Library/View/Records/ObjectView.h"

namespace {

using testing::ElementsAre;

// A power of two is exact in binary, so 32 steps add up to one second without rounding.
constexpr double kStep = 1.0 / 32;

struct Avoid : CAvoidProcess {
    explicit Avoid(int level = 0) {
        // The seed is set before the game is created, so each fixture begins with the same random
        // sequence.
        srand48(1);
        CreateAvoid(0, level, 1, {0, 50, 480, 600}, {10, 30}, 5, 30, 30);
        PlayDelay(0);
        CBaseProcess::Play(0);
        CSpawnRun::Pause();  // What falls is put there by the test,
        m_cItems.Pause();
    }

    void Run(double seconds) {
        for (double time = 0; time < seconds; time += kStep) OnUpdate(kStep, kStep, nullptr);
    }
    void Step() {
        // and a manager steps while its appear clock runs.
        m_tAppear.PlayFor(100);
        m_cItems.m_tAppear.PlayFor(100);
        OnUpdate(kStep, kStep, nullptr);
    }
    /// Drops a shape onto the object, and lets it touch.
    void Hit(CTMotionMgr<CAMotionArea>& shapes) {
        // The shape is put right at the object's position, so one step is enough for the contact.
        shapes.AddTMotionMgr(1, m_cObject.Pos(), CFPoint(), 2.0f, 0, 0);
        Step();
    }
};

TEST(AvoidMotion, AShapeGoesWhenItsAmountIsFull) {
    CAMotionArea area;
    area.SetAlive(5);
    // The amount fills upwards: four hits of 1 leave it at 4 of 5, and the fifth makes DecAlive
    // return true.
    for (int i = 0; i < 4; ++i) EXPECT_FALSE(area.DecAlive(1, 1));
    EXPECT_FALSE(area.IsDelete());
    EXPECT_TRUE(area.DecAlive(1, 1));
    EXPECT_TRUE(area.IsDelelePlayTime());

    CAMotionArc arc;
    arc.SetAlive(1);
    // A hit of 10 on an amount of 1 is counted as 1, so the spent value doesn't pass the amount.
    arc.DecAlive(10, 1);
    EXPECT_TRUE(arc.IsDelete());
    EXPECT_EQ(arc.SpendEigenValue(), 1);
}

TEST(AvoidProcess, TheLevelSaysHowManyDrop) {
    // Levels outside 0 to 3, here 4 and -1, get three droppers like level 0.
    for (auto const& [level, count] : {std::pair(0, 3), {1, 4}, {2, 5}, {3, 5}, {4, 3}, {-1, 3}}) {
        EXPECT_EQ(Avoid(level).GetObjectViewTopTotal(), count) << level;
    }
    Avoid avoid;
    std::vector<int> types;
    std::vector<bool> bouncing;
    for (auto const& [id, top] : avoid.m_cTops) {
        types.push_back(top->Type());
        bouncing.push_back(top->IsAuto());
    }
    EXPECT_THAT(types, ElementsAre(2, 1, 1));
    EXPECT_THAT(bouncing, ElementsAre(true, false, true)) << "the second one follows the object";
}

TEST(AvoidProcess, TheFirstOfTheRowDropsItemsAndTheOthersWhatHurts) {
    Avoid avoid;
    avoid.PlayDelay(0);
    avoid.Run(1);
    EXPECT_EQ(avoid.GetObjectViewTotal() + avoid.GetObjectViewAreaTotal(), 0) << "the start is delayed by a second";
    while (avoid.GetObjectViewTotal() == 0) avoid.Run(kStep);
    ASSERT_EQ(avoid.GetObjectViewTotal(), 2);
    // Top 0 drops the items, so the two shapes belong to tops 1 and 2, which is why the index is
    // shifted by one.
    for (int i : {0, 1}) EXPECT_NEAR(avoid[i].second->Pos().x, avoid.m_cTops[i + 1].second->Pos().x, 10);

    while (avoid.GetObjectViewAreaTotal() == 0) avoid.Run(kStep);
    EXPECT_NEAR(avoid.m_cItems[0].second->Pos().x, avoid.m_cTops[0].second->Pos().x, 10);
    avoid.Run(20);
    EXPECT_LT(avoid.GetObjectViewTotal(), 40) << "what leaves the field is removed";
    EXPECT_EQ(avoid.TotalTMotionMgr(), avoid.GetObjectViewTotal());
    EXPECT_NEAR(avoid.m_cTops[1].second->Pos().x, avoid.m_cObject.Pos().x, 10);
}

TEST(AvoidProcess, TheSecondHitFreezesTheObjectForThreeSeconds) {
    Avoid avoid;
    // Three contacts are more than the two that freeze, so harm done by items would show in the
    // count.
    for (int i = 0; i < 3; ++i) avoid.Hit(avoid.m_cItems);
    EXPECT_EQ(avoid.m_cObject.SpendEigenValue(), 0) << "items do no harm";

    // The second round shows that the thaw really clears the count: its first hit must again leave
    // the object free.
    for (int round : {0, 1}) {
        SCOPED_TRACE(round);
        avoid.Hit(avoid);
        EXPECT_FALSE(avoid.m_cObject.IsFreeze());
        EXPECT_TRUE(avoid.back().second->IsDelete()) << "it is used up";
        avoid.Hit(avoid);
        ASSERT_TRUE(avoid.m_cObject.IsFreeze());

        // Halfway through, it follows by half of the finger's way.
        for (double time = 0; time < 1.5; time += kStep) avoid.Step();
        float const before = avoid.m_cObject.Pos().x;
        avoid.TouchDown({100, 500}, 0, 0);
        EXPECT_EQ(avoid.TouchMove({140, 500}, 0.1, 0.1), TOUCHRESULT_MOVE);
        // After 48 steps, 1.5 of the 3 seconds are over, so 40 units of the finger move the object
        // by about 40 * 0.5 = 20. The tolerance covers a difference of a step in the clock.
        EXPECT_NEAR(avoid.m_cObject.Pos().x, before + 20, 2);
        EXPECT_EQ(avoid.TouchUp({140, 500}, 0.2, 0.2), TOUCHRESULT_UP);

        for (double time = 0; time < 1.5; time += kStep) avoid.Step();
        EXPECT_FALSE(avoid.m_cObject.IsFreeze());
        EXPECT_EQ(avoid.m_cObject.SpendEigenValue(), 0);
    }
}

TEST(AvoidProcess, TheObjectStaysInItsStrip) {
    Avoid avoid;
    avoid.TouchDown({240, 585}, 0, 0);
    avoid.TouchMove({250, 300}, 0.1, 0.1);
    // The finger's way of 10 moves the left edge from 225 to 235. The way up has no effect, since
    // the strip from 570 to 600 is just as high as the object. The next moves go far past both
    // sides and stop at 0 and 480.
    EXPECT_EQ(avoid.m_cObject.Area(), CFRect(235, 570, 265, 600));
    avoid.TouchMove({-900, 300}, 0.2, 0.2);
    EXPECT_EQ(avoid.m_cObject.Area(), CFRect(0, 570, 30, 600));
    avoid.TouchMove({900, 900}, 0.3, 0.3);
    EXPECT_EQ(avoid.m_cObject.Area(), CFRect(450, 570, 480, 600));
}

TEST(AvoidProcess, ViewsTellTheWorthAndWhatIsGathered) {
    Avoid avoid;
    avoid.Hit(avoid);
    tagObjectView record;
    EXPECT_EQ(avoid.GetObjectView_ObjectMotion(&record), avoid.m_cObject.Area());
    EXPECT_EQ(record.GetUserFloat(0), 10);
    // One of the two hits that freeze has been taken, hence 0.5. Below, an index past the end and
    // a null record both give an empty rectangle.
    EXPECT_EQ(record.GetUserFloat(1), 0.5f);
    EXPECT_EQ(avoid.GetObjectView_Motion(7, &record), CFRect());
    EXPECT_EQ(avoid.GetObjectView_Motion(0, nullptr), CFRect());
    EXPECT_EQ(record.GetUserFloat(0), 10) << "the record stays as it was";
}

}  // namespace
