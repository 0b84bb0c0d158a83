/*
 * Runs the motion manager's kinds of update, and its calls that act on many members at once, on
 * small sets of squares. A test adds members, makes a step and compares positions, removals and
 * the reports that the owner recorded. The first test drives eleven kinds of step through one
 * table, so their differences can be read side by side; the later ones trace single rules with
 * numbers.
 */
#include <functional>
#include <vector>

#include "Library/Base/Geometry/AreaArray.h"
#include "Tests/Library/Motion/Shapes/ManagerOfSquares.h"

namespace {

class MotionMgrModes : public ManagerOfSquares {
protected:
    /// The reports as (code, type of the member), since its index changes with each removal.
    using Story = std::vector<std::pair<unsigned, int>>;

    MotionMgrModes() {
        // Runs while the manager reports, when a member about to be removed can still be found by
        // its id. Reports whose id belongs to no member are left out of the story.
        owner.onReport = [this](MotionReport const& report) {
            int const index = mgr.FindBeginVector(report.low);
            if (index >= 0) story.emplace_back(report.code, mgr[index].second->Type());
        };
    }
    CMotion& At(int index) { return *mgr.at(index).second; }

    Story story;
};

TEST_F(MotionMgrModes, EachStepRemovesBouncesAndConfinesWhatItIsThereFor) {
    enum { kEnding = 1, kBombing, kOutside, kAtEdge, kAutoAtEdge };
    CFPoint const none;
    Story const free{{MOTIONMESSAGE_REMOVE, kEnding},
                     {MOTIONMESSAGE_BOMB, kBombing},
                     {MOTIONMESSAGE_OUTAREA, kOutside},
                     {MOTIONMESSAGE_EDGECLASH, kAtEdge},
                     {MOTIONMESSAGE_EDGECLASH, kAutoAtEdge}};
    // Steps that confine bring the outside member back instead of reporting and removing it, and
    // the automatic member gives no edge report.
    Story const confined{
        {MOTIONMESSAGE_REMOVE, kEnding}, {MOTIONMESSAGE_BOMB, kBombing}, {MOTIONMESSAGE_EDGECLASH, kAtEdge}};
    int const all = LRTB_ALL, right = LRTB_RIGHT;
    CMotion* const nobody = nullptr;
    CMotionMgr noTargets;
    // Members have half a side of 5, so the outside one ends at 95 when confined to 100, at 93
    // with a margin of 2, and at 150 when the step ignores the area. The last two numbers are the
    // members that the step counted by type and put in edge order: two after a free step, three
    // when the outside one stays.
    struct {
        char const* name;
        std::function<void()> step;
        Story story;
        float outsideEndsAt;  ///< 0 when it is removed.
        int counted;
        int ordered;
    } const cases[] = {
        {"only", [&] { mgr.UpdateOnly(0.1, 0); }, {free[0], free[1]}, 150, 0, 0},
        {"free", [&] { mgr.UpdateMotion(0.1, all, right, 0); }, free, 0, 2, 2},
        {"to nobody", [&] { mgr.UpdateDirect(0.1, nobody, 0, 0, false, all, right, 0); }, free, 0, 2, 2},
        {"to none", [&] { mgr.UpdateDirect(0.1, &noTargets, 0, 0, false, all, right, 0); }, free, 0, 2, 2},
        {"distance", [&] { mgr.UpdateDistance(0.1, nullptr, none, right, 0); }, confined, 95, 3, 3},
        {"line",
         [&] {
             mgr.UpdatePerpendicular(0.1, {0, 1}, {99, 0}, right, 0);
         },
         confined, 95, 3, 3},
        {"circle", [&] { mgr.UpdateRotate(0.1, none, 0, true, 0); }, {free[0], free[1]}, 150, 3, 3},
        {"area",
         [&] {
             mgr.UpdateLimitArea(0.1, 0, {2, 2}, right, 0);
         },
         {free[0], free[1], free[3], free[4]},
         93,
         3,
         0},
        {"chain", [&] { mgr.UpdateLimit(0.1, 0, none, false, all, 0); }, {free[0], free[2]}, 0, 0, 0},
        {"floor", [&] { mgr.UpdateFloor(0.1, nullptr, all, right, 0); }, free, 0, 2, 2},
        {"tile", [&] { mgr.UpdateTile(0.1, nullptr, all, right, 0); }, free, 0, 2, 2},
    };
    for (auto const& c : cases) {
        SCOPED_TRACE(c.name);
        mgr.DelTMotionMgr();
        mgr.MakeRandom(5, 1000, false);
        mgr.MakeMoveType();
        mgr.m_nMoveEdge = LRTB_RIGHT;
        Add({20, 20}, {}, kEnding)->SetDelete(true);
        // The timer of 0.05 s runs out within the step of 0.1 s.
        Add({20, 40}, {}, kBombing)->PlayTimer(0.05, 0, MOTIONACTION_BOMB);
        Add({150, 50}, {}, kOutside);
        // The right side is at 97 + 5 = 102, already over the edge at 100, and the velocity points
        // outwards.
        Add({97, 80}, {10, 0}, kAtEdge);
        Add({97, 20}, {10, 0}, kAutoAtEdge)->SetInsertState(MOTIONSTATE_AUTO);
        // Add empties the owner's records but not the story, which may hold entries from the
        // set-up.
        story.clear();

        c.step();
        EXPECT_EQ(story, c.story);
        float endsAt = 0;
        for (auto const& [key, motion] : mgr) {
            if (motion->Type() == kOutside) endsAt = motion->x;
        }
        EXPECT_EQ(endsAt, c.outsideEndsAt);
        EXPECT_EQ(mgr.m_cTypeCount.SumTType(), c.counted);
        EXPECT_EQ(mgr.m_cEdgeOrder.TotalVector(), c.ordered);
    }
}

// Targets

TEST_F(MotionMgrModes, AMemberThatReachesItsTargetIsTakenInOnce) {
    CTMotionMgr<CMotionArea> others;
    CMotion* const target = AddTo(others, {50, 50});
    Add({10, 50}, {0, 10});
    CMotion* const arriving = Add({38, 50}, {0, 10});
    CMotion* const stranger = Add({50, 80}, {0, 10});
    MotionReports const expected{{MOTIONMESSAGE_ADDEIGEN, 1, arriving->GetBaseID(), target->GetBaseID()}};

    mgr.UpdateDirect(0.5, target, 0, 45, true, 0, 0, 0);
    EXPECT_EQ(owner.Take(), expected);
    EXPECT_EQ(mgr.TotalTMotionMgr(), 2);
    // The direction comes from the target and just the speed of 10 is kept: 0.5 s brings this
    // member 5 closer. The one from 38 gets to 43, where its right side at 48 overlaps the
    // target's left at 45, so it is reported and removed.
    EXPECT_EQ(At(0).Pos(), CFPoint(15, 50));
    EXPECT_EQ(stranger->Pos(), CFPoint(50, 75));

    // Each follows its own target, and those without one fly freely.
    At(0).SetDBaseID(target->GetBaseID());
    mgr.UpdateDirect(0.5, &others, 0, 0, true, 0, 0, 0);
    EXPECT_EQ(At(0).Pos(), CFPoint(20, 50));
    // The first call had turned this velocity from (0, 10) to (0, -10), and free flight goes on
    // with it.
    EXPECT_EQ(stranger->Pos(), CFPoint(50, 70));
    EXPECT_TRUE(owner.Take().empty());
}

TEST_F(MotionMgrModes, TheStateOfAMemberSaysHowItKeepsItsDistance) {
    CMotionArea target;
    target.SetArea({45, 45, 55, 55});
    mgr.SetArea({0, 0, 200, 100});
    // The target's centre is (50, 50), the distance 40 and the step 10. Backing off gives 50 + 10,
    // a fixed position is set at once to 50 + 40, and the automatic member is held at 200 - 5
    // instead of reaching 204. Without a state the member just flies on.
    struct {
        int state;
        CFPoint from, to;
    } const cases[] = {
        {MOTIONSTATE_ROTATE, {50, 80}, {50, 90}},  // Jumps onto the circle.
        {MOTIONSTATE_BACK, {50, 50}, {60, 50}},   {MOTIONSTATE_FIXEDPOS, {60, 50}, {90, 50}},
        {MOTIONSTATE_AUTO, {194, 50}, {195, 50}}, {0, {100, 50}, {110, 50}},
    };
    for (auto const& c : cases) {
        SCOPED_TRACE(c.state);
        CMotion* const motion = Add(c.from, {10, 0});
        motion->SetInsertState(c.state);
        float const radius = 40;
        mgr.UpdateDistance(1, &target, {radius, 0}, 0, 0);
        if (c.state == MOTIONSTATE_ROTATE) {
            EXPECT_NEAR(motion->Pos().Length(target.Pos()), radius, 1e-3);
            EXPECT_NE(motion->x, 50);
        } else {
            EXPECT_EQ(motion->Pos(), c.to);
        }
        mgr.DelTMotionMgr();
    }
}

TEST_F(MotionMgrModes, InAChainEachStaysBehindTheOneBeforeIt) {
    CMotion* const front = Add({50, 50}, {10, 0});
    CMotion* const second = Add({44, 50}, {20, 0});
    CMotion* const third = Add({10, 50}, {100, 0});
    mgr.emplace(mgr.begin(), 0, nullptr);  // A hole is no front.
    // The size sets the spacing of 12, wider than the squares.
    mgr.SetSize({12, 12}, {});
    mgr.UpdateLimit(0.5, 0, {}, true, 0, 0);
    EXPECT_EQ(front->Pos(), CFPoint(55, 50));
    // Free flight would reach 54, but the limit is 55 - 12 = 43. The third is then held against
    // this new position, 43 - 12 = 31, so members must be moved from front to back.
    EXPECT_EQ(second->Pos(), CFPoint(43, 50));
    EXPECT_EQ(third->Pos(), CFPoint(31, 50));

    front->SetDelete(true);
    mgr.UpdateLimit(0.5, 0, {}, true, 0, 0);
    // With the front gone nothing limits this one: 43 + 20 * 0.5 = 53.
    EXPECT_EQ(second->Pos(), CFPoint(53, 50)) << "it leads now";
}

TEST_F(MotionMgrModes, TheAppearClockOfAChainRunsByItself) {
    for (bool const chain : {false, true}) {
        mgr.SetAppear(1);
        auto const step = [&] {
            chain ? mgr.UpdateLimit(0.75, 2, {}, true, 0, 0) : mgr.UpdateLimitArea(0.75, 2, {}, 0, 0);
        };
        // 0.75 s is still short of the interval of 1 s; the second step reaches 1.5 s and adds one
        // member.
        step();
        EXPECT_TRUE(owner.Take().empty());
        step();
        EXPECT_EQ(owner.Take(), (MotionReports{{MOTIONMESSAGE_APPEAREND}, {MOTIONMESSAGE_ADD}}));
    }
}

// All at once

TEST_F(MotionMgrModes, ABlastDoomsTheMembersInRange) {
    CMotion* const near = Add({50, 50});
    Add({60, 50});
    Add({90, 50});
    int const range = 10;
    // The member at 60 is exactly 10 away, which the centre kind counts as out of range. The last
    // field carries the kind instead of an id.
    MotionReports const byCenter{{MOTIONMESSAGE_RANGE, 0, near->GetBaseID(), MOTIONRANGE_CENTER}};
    mgr.Range(MOTIONRANGE_CENTER, {50, 50}, range, 1, MOTIONACTION_BOMB);
    EXPECT_EQ(owner.Take(), byCenter);
    near->m_tTimer.Update(0.5);
    mgr.Range(MOTIONRANGE_CENTER, {50, 50}, range, 1, MOTIONACTION_BOMB);
    EXPECT_EQ(owner.Take(), byCenter);
    // A second blast reports the member again but keeps its running timer; a restart would have
    // lost the 0.5 s already spent.
    EXPECT_EQ(near->m_tTimer.TRate(), 0.5) << "the fuse was lit anew";

    mgr.Range(MOTIONRANGE_ARC, {50, 50}, range, 0.1, MOTIONACTION_DELETE);
    // The arc kind reaches farther by the member's own radius, so the one at 60 is hit as well.
    // Members already doomed to deletion are not reported a second time, unlike those with a bomb
    // timer.
    EXPECT_EQ(owner.Take().size(), 2u);
    mgr.Range(MOTIONRANGE_ARC, {50, 50}, range, 0.1, MOTIONACTION_DELETE);
    mgr.Range(3, {90, 50}, range, 0.1, MOTIONACTION_DELETE);
    EXPECT_TRUE(owner.Take().empty());
}

TEST_F(MotionMgrModes, MembersThatCollideAreBothReported) {
    CMotion* const a = Add({40, 50}, {10, 0}, 1);
    CMotion* const b = Add({49, 50}, {-10, 0}, 2);
    Add({80, 50}, {}, 1);
    a->SetFixed(false);
    b->SetFixed(false);
    // The two overlap, 9 apart with sides of 10, but with true this pair of types 1 and 2 is
    // passed over.
    mgr.Clash(true, 0);
    EXPECT_TRUE(owner.Take().empty());
    mgr.Clash(false, MOTIONACTION_UNIFORM);
    EXPECT_EQ(owner.Take(), (MotionReports{{MOTIONMESSAGE_CLASH, 0, a->GetBaseID(), b->GetBaseID()},
                                           {MOTIONMESSAGE_CLASH, 1, b->GetBaseID(), a->GetBaseID()}}));
    // Both are unfixed and meet along x, so they exchange their velocities.
    EXPECT_EQ(a->m_ptVelocity, CFPoint(-10, 0));
    EXPECT_TRUE(a->IsUniform() && b->IsUniform());
}

TEST_F(MotionMgrModes, LimitsPushTheLaterMemberOutAndAllInside) {
    Add({50, 50}, {10, 0}, 1);
    CMotion* const later = Add({44, 50}, {10, 0}, 2);
    CMotion* const outside = Add({120, 97}, {}, 1);
    mgr.Limit({12, 0}, true);
    EXPECT_EQ(later->Pos(), CFPoint(44, 50));
    mgr.Limit({12, 0}, false);
    // The earlier member stays and the later one is pushed to 50 - 12 = 38. With true the pair was
    // left alone, as its types differ.
    EXPECT_EQ(later->Pos(), CFPoint(38, 50));
    mgr.LimitArea({1, 2});
    // Half a side and the margin come off the edge: 100 - 5 - 1 = 94 and 100 - 5 - 2 = 93.
    EXPECT_EQ(outside->Pos(), CFPoint(94, 93));
}

TEST_F(MotionMgrModes, CellsTakeInAsManyOfATypeAsTheyCount) {
    CTAreaArray cells;
    CTDArray<int>* counts = nullptr;
    cells.AddVector({0, 0, 30, 30}, &counts);
    counts->CreateArray(2, 0);
    // Entry 1 stands for type 2, as the result shows: the first member of that type is taken in
    // and uses up the count of 1, so the next one of the same type stays. Types 1 and 3 find
    // nothing to fill.
    counts->SetTType(1, 1);
    Add({10, 10}, {}, 1);
    Add({10, 10}, {}, 2);
    Add({10, 10}, {}, 2);
    Add({10, 10}, {}, 3);
    mgr.CheckTArea(nullptr);
    mgr.CheckTArea(&cells);
    for (int i = 0; i < 4; ++i) EXPECT_EQ(At(i).IsDelete(), i == 1) << i;
    EXPECT_EQ(counts->SumTType(), 0);
}

TEST_F(MotionMgrModes, RatesAndStepsReachAllMembers) {
    EXPECT_TRUE(mgr.RateVelocity(2, 1));
    EXPECT_FALSE(mgr.RateVelocity(2, 0));
    EXPECT_TRUE(mgr.RateVelocity(-1, 3));
    EXPECT_TRUE(mgr.RateVelocity(0, 0));
    EXPECT_FALSE(mgr.RateVelocity(1, 1));

    Add({10, 10}, {1, 1});
    Add({20, 20});
    // An empty slot, which the calls below must step over.
    mgr.emplace_back(0, nullptr);
    mgr.SetEdge(LRTB_LEFT);
    mgr.m_cVelocity.SetVelX(8, 8);
    mgr.m_cVelocity.SetVelY(9, 9);
    mgr.ResetVelocity();
    // The left edge takes the X speed with a minus sign; the Y speed of 9 plays no part.
    EXPECT_EQ(At(0).m_ptVelocity, CFPoint(-8, 0));

    CMotionArea leader;
    leader.SetPos({5, 5});
    leader.SetPos({8, 9});
    mgr.MotionToDirectArea(&leader, true);
    // Members shift by the leader's last step, (8, 9) - (5, 5) = (3, 4), not to its position. With
    // false the same step is taken back, and a null leader changes nothing.
    EXPECT_EQ(At(1).Pos(), CFPoint(23, 24));
    mgr.MotionToDirectArea(&leader, false);
    mgr.MotionToDirectArea(nullptr, true);
    EXPECT_EQ(At(1).Area(), CFRect(15, 15, 25, 25));
}

}  // namespace
