/*
 * Pins down what a manager of shapes does with its members from adding to scrolling, largely by
 * the reports that reach its owner. The manager keeps two lists that the tests count apart: the
 * members, with TotalMotionMgr, and the objects behind them, with TotalTMotionMgr. Squares are
 * placed with the fixture's Add, which leaves no report behind, then one or more calls run and
 * owner.Take() hands over the reports since the last Take. A report is written as code, value, low
 * and high; the value is often the member's index at the moment of the report.
 */
#include "Library/Motion/Shapes/MotionMgr.h"

#include <gtest/gtest.h>

#include <functional>
#include <vector>

#include "Library/View/Records/ObjectView.h"
#include "Tests/Library/Motion/Shapes/ManagerOfSquares.h"

namespace {

class MotionMgr : public ManagerOfSquares {};

// Adding

TEST_F(MotionMgr, EachAdderTakesWhatItIsGivenAndDrawsTheRest) {
    mgr.m_cFactor.SetPosX(0, 100);
    mgr.m_cFactor.SetPosY(0, 40);
    mgr.m_cFactor.SetScale(1, 3);
    mgr.m_cVelocity.SetVelX(10, 30);
    mgr.m_cVelocity.SetGraY(0, 4);
    mgr.SetSize({4, 6}, {});
    // Adders that are given no type take the next one in turn, so the rows 1, 3, 4, 9 and 11 get
    // the types 1 to 5. Rows that ask for type 9 don't advance the count.
    mgr.MakeRandom(20, 1000, true);

    CFPoint const at(7, 8), to(17, 8), drawn(50, 20), v(0, 5), none;
    int const state = MOTIONSTATE_NOCONTACT, act = MOTIONACTION_BOMB;
    struct {
        int index;
        int type;
        CFPoint pos;
        float scale;
        // Start velocity plus one second of acceleration. At a rate of 0.5 the ranges give a
        // velocity of 20 and an acceleration of 2, hence (20, 2); a given velocity of (0, 5)
        // becomes (0, 7). The timed rows cover 10 in 2 seconds, hence 5.
        CFPoint velocityAfterASecond;
    } const cases[] = {
        {mgr.AddTMotionMgr(9, 0.5f, false, state, act), 9, drawn, 2, {20, 2}},
        {mgr.AddTMotionMgr(0.5f, false, state, act), 1, drawn, 2, {20, 2}},
        {mgr.AddTMotionMgr(9, at, 0.5f, false, state, act), 9, at, 2, {20, 2}},
        {mgr.AddTMotionMgr(at, 1.0f, false, state, act), 2, at, 3, {30, 4}},
        {mgr.AddTMotionMgr(2.0f, false, state, act), 3, {100, 40}, 3, {30, 4}},  // Above 1 the last draw stays.
        {mgr.AddTMotionMgr(9, at, v, 0.5f, state, act), 9, at, 2, {0, 7}},
        {mgr.AddTMotionMgr(9, CFRect(0, 0, 14, 16), v, 0.5f, state, act), 9, at, 2, {0, 7}},
        {mgr.AddTMotionMgr(9, at, 3.0f, CFPoint(-1, 0), 0.5f, state, act), 9, at, 2, {-3, 2}},
        {mgr.AddTMotionMgr(9, at, 4.0f, 0.0f, v, 1.0f, none, state, act), 9, at, 4, {0, 6}},
        {mgr.AddTMotionMgr(at, 4.0f, 0.0f, v, 0.0f, CFPoint(1, 0), state, act), 4, at, 4, {1, 5}},
        {mgr.AddTMotionMgr(9, 2.0, at, to, state, act), 9, at, 1, {5, 0}},
        {mgr.AddTMotionMgr(2.0, at, to, state, act), 5, at, 1, {5, 0}},
    };
    int index = 0;
    for (auto const& c : cases) {
        SCOPED_TRACE(index);
        // The entries of a braced list are evaluated from left to right, so the row number must
        // equal the index that its adder returned.
        ASSERT_EQ(c.index, index++);
        CMotion& motion = *mgr[c.index].second;
        EXPECT_EQ(motion.Type(), c.type);
        EXPECT_EQ(motion.Pos(), c.pos);
        EXPECT_EQ(motion.Scale(), c.scale);
        EXPECT_TRUE(PointNear(motion.Velocity(1), c.velocityAfterASecond));
        EXPECT_TRUE(motion.IsNoContact() && motion.IsBomb());
    }
    // A size of 4 by 6 at (7, 8) reaches 2 to each side and 6 up from 8 to 2. The scale of 2 is
    // not part of Area().
    EXPECT_EQ(mgr[2].second->Area(), CFRect(5, 2, 9, 8));  // Standing on its position.
    // A given rectangle is kept as it is, and the position becomes its middle, (7, 8).
    EXPECT_EQ(mgr[6].second->Area(), CFRect(0, 0, 14, 16));
    EXPECT_EQ(owner.Take(), MotionReports(index, {MOTIONMESSAGE_ADD}));
}

TEST_F(MotionMgr, WithoutAShapeNothingIsAddedOrReported) {
    CMotionMgr plain;
    plain.SetBase(&owner);
    // The plain base class has no object of its own to put in, so both calls return -1 instead of
    // an index.
    EXPECT_EQ(plain.AddMotionMgr(nullptr, 1, 0.5f, false, 0, 0), -1);
    EXPECT_EQ(plain.AddMotionMgr(0.5), -1);
    EXPECT_TRUE(plain.IsEmptyMotionMgr());
    EXPECT_TRUE(owner.Take().empty());
}

TEST_F(MotionMgr, TypesWithoutATableEntryGetTheDefaults) {
    mgr.SetSize({4, 4}, {2, 2});
    // This fills the entry of type 1 only. Type 2 has none and falls back on the values of SetSize
    // and SetEigen.
    mgr.AddTypeSize({8, 6});
    mgr.AddTypeEigen(3, 30);
    mgr.SetEigen(1, 10);
    mgr.AddTMotionMgr(1, 0.0f, false, 0, 0);
    EXPECT_EQ(Last().Area().Size(), CFPoint(8, 6));
    EXPECT_EQ(Last().GetFullEigenValue(), 30);
    mgr.AddTMotionMgr(2, 0.0f, false, 0, 0);
    EXPECT_EQ(Last().Area().Size(), CFPoint(4, 4));
    EXPECT_EQ(Last().Contact().Size(), CFPoint(2, 2));
    EXPECT_EQ(Last().GetFullEigenValue(), 10);

    // A default of 0 and 0 counts as not set: the shape keeps the 10 it already has.
    mgr.SetEigen(0, 0);
    mgr.SetMotionMgr_Eigen(&Last(), 2);
    EXPECT_EQ(Last().GetFullEigenValue(), 10);
}

// Runs and the appear clock

TEST_F(MotionMgr, AnAppearTimeIsARateOrSeconds) {
    // Without an appear range the value is taken as seconds, and a following 0 keeps the length
    // that was set.
    mgr.SetAppearTime(0.25);
    mgr.Pause();
    EXPECT_TRUE(mgr.SetAppearTime(0));
    EXPECT_EQ(mgr.m_tAppear.EndProcess(), 0.25);

    mgr.ExampleSetting();
    struct {
        double time, least, most;
    } const cases[] = {{0, 1.0, 1.1}, {0.5, 0.8, 0.9}, {1, 0.5, 0.6}, {-2, 1.0, 1.1}, {2.5, 2.5, 2.5}, {-1, -1, -1}};
    for (auto const& c : cases) {
        mgr.SetAppearTime(c.time);
        EXPECT_GE(mgr.m_tAppear.EndProcess(), c.least) << c.time;
        EXPECT_LE(mgr.m_tAppear.EndProcess(), c.most) << c.time;
    }
}

TEST_F(MotionMgr, ARunSpawnsOnTheClockAndStandsStillWhilePaused) {
    // Both ends are equal, so a round lasts exactly one second: 0.75 is too short, and the next
    // 0.5 completes it.
    mgr.m_cAppearTime.AddVector(1.0, 1.0);
    mgr.m_cVelocity.SetVelX(8, 16);
    mgr.SetUPos({5, 5});
    mgr.RePlay();
    mgr.UpdateAppear(0.75, 0, 0, 0, 0);
    EXPECT_EQ(owner.Take(), (MotionReports{{MOTIONMESSAGE_PLAY}}));
    mgr.UpdateAppear(0.5, 0, 0, 0, 0);
    EXPECT_EQ(owner.Take(), (MotionReports{{MOTIONMESSAGE_APPEAREND}, {MOTIONMESSAGE_ADD}}));

    mgr.UpdateAppear(0.5, 0, 0, 0, 0);
    mgr.Pause();
    mgr.UpdateAppear(5, 0, 0, 0, 0);
    // Half a second at the lowest velocity of 8 moves the shape from 5 to 9. The 5 seconds during
    // the pause add nothing.
    EXPECT_EQ(Last().Pos(), CFPoint(9, 5));
    mgr.Resume();
    // Reports the end of the round, but with false no shape is added.
    mgr.Appear(0.75, 0, false);
    mgr.Stop(0);
    EXPECT_EQ(owner.Take(), (MotionReports{{MOTIONMESSAGE_APPEAREND}, {MOTIONMESSAGE_STOP}}));
    // Stop empties the member list but keeps the object, so the two totals differ from here on.
    EXPECT_EQ(mgr.TotalMotionMgr(), 0);
    EXPECT_EQ(mgr.TotalTMotionMgr(), 1);
    EXPECT_EQ(mgr.AddUMotionMgr(), 0);  // An index among the members, not among the objects.
}

TEST_F(MotionMgr, ARunPausedRightAfterASpawnGoesOn) {
    // Each update lasts as long as a whole round, so each has to spawn one shape. The pause falls
    // where no time has passed since the spawn, and the second shape shows that the clock survived
    // it.
    mgr.Play(2, 0);
    mgr.UpdateAppear(2, 2, 0, 0, 0);
    mgr.Pause();
    mgr.Resume();
    mgr.UpdateAppear(2, 2, 0, 0, 0);
    EXPECT_EQ(mgr.TotalMotionMgr(), 2);
}

TEST_F(MotionMgr, TheAppearQueueIsMadeOneTypeAtATime) {
    mgr.m_cFactor.SetPosX(30, 30);
    mgr.m_vAppearType.assign({tagType(4), tagType(2)});
    mgr.SetAppear(1);
    // Each call outlasts the round of one second and makes the type at the front of the queue, at
    // the given position.
    mgr.AppearType(1.5, 0, {3, 3});
    EXPECT_EQ(Last().Type(), 4);
    EXPECT_EQ(Last().Pos(), CFPoint(3, 3));
    // With kNoPos the position is drawn, here 30 from a range without width.
    mgr.AppearType(1.5, 0, CMotionMgr::kNoPos);
    // The queue is empty by now, so this call adds nothing and only two reports are expected.
    mgr.AppearType(1.5, 0, CMotionMgr::kNoPos);
    EXPECT_EQ(Last().Type(), 2);
    EXPECT_EQ(Last().Pos(), CFPoint(30, 0));
    EXPECT_EQ(owner.Take(), MotionReports(2, {MOTIONMESSAGE_ADD}));
}

// Stepping

TEST_F(MotionMgr, OneStepVisitsEveryMemberAndReportsItWhileItExists) {
    CMotion* const ending = Add({50, 50});
    CMotion* const thawing = Add({50, 50});
    CMotion* const leaving = Add({90, 50}, {100, 0});
    CMotion* const bombing = Add({50, 50});
    // Outside the field from the start, but its delete timer is running, so it is neither reported
    // as gone nor removed in this step.
    CMotion* const fadingOutside = Add({200, 50});
    // One step takes it to 2, where its half width of 5 reaches over the left side.
    CMotion* const bouncing = Add({12, 50}, {-10, 0});
    ending->SetDelete(true);
    thawing->FreezeTimer(0.5);
    bombing->PlayTimer(0.5, 0, MOTIONACTION_BOMB);
    fadingOutside->DelTimer(5);
    // Built before the step, because three of these objects no longer exist after it. The values
    // are indexes at the time of each report: once the first member is removed, the thawing one
    // has moved from 1 to 0, and so on down the list.
    MotionReports const expected{On(ending, MOTIONMESSAGE_REMOVE, 0), On(thawing, MOTIONMESSAGE_UNFREEZE, 0),
                                 On(leaving, MOTIONMESSAGE_OUTAREA, 1), On(bombing, MOTIONMESSAGE_BOMB, 1),
                                 On(bouncing, MOTIONMESSAGE_EDGECLASH, 2)};
    // Put on the member that goes first, so that a finger released too late would show up in the
    // very first report.
    mgr.m_pTouch = ending;
    owner.onReport = [&](MotionReport const& report) {
        // Runs inside the report, where the member must still be in the list at the reported
        // index.
        EXPECT_EQ(mgr[report.value].second->GetBaseID(), report.low);
        EXPECT_EQ(mgr.m_pTouch, nullptr);
    };

    mgr.UpdateMotion(1, LRTB_ALL, LRTB_LEFT, 0);
    EXPECT_EQ(owner.Take(), expected);
    EXPECT_EQ(mgr.TotalMotionMgr(), 3);
    EXPECT_EQ(mgr.TotalTMotionMgr(), 3);
}

TEST_F(MotionMgr, ABombNeedsEveryBitOfTheMask) {
    Add({50, 50})->PlayTimer(0.5, 0, MOTIONACTION_BOMB);
    CMotion* const marked = Add({500, 50});
    marked->PlayTimer(0.5, 0, MOTIONACTION_BOMB | MOTIONACTION_UNIFORM);
    MotionReports const expected{On(marked, MOTIONMESSAGE_BOMB, 1)};
    // The first member has only one of the two bits, so it is passed over and the single report
    // comes from index 1.
    mgr.UpdateOnly(1, MOTIONACTION_BOMB | MOTIONACTION_UNIFORM);
    EXPECT_EQ(owner.Take(), expected);
}

TEST_F(MotionMgr, KeepsTheTravelOrderAndCountsEachMemberOnce) {
    mgr.MakeRandom(2, 1000, false);
    mgr.m_cVelocity.SetVelX(-30, -20);
    // The range of -30 to -20 points left, so the member with the smallest x leads.
    EXPECT_EQ(mgr.MakeMoveEdge(), LRTB_LEFT);
    mgr.MakeMoveType();
    Add({50, 10}, {}, 2);
    Add({10, 20}, {}, 1);
    Add({30, 30}, {}, 2);
    auto const order = [&] {
        std::vector<float> xs;
        for (auto const& [id, pos] : mgr.m_cEdgeOrder) xs.push_back(pos.x);
        return xs;
    };

    mgr.UpdateMotion(1, 0, 0, 0);
    EXPECT_EQ(order(), (std::vector<float>{10, 30, 50}));
    // Now the largest y leads. The y values 30, 20 and 10 belong to the members at x 30, 10 and
    // 50.
    mgr.m_nMoveEdge = LRTB_BOTTOM;
    mgr.emplace(mgr.begin(), 0, nullptr);  // A hole is no member.
    mgr.UpdateMotion(1, 0, 0, 0);
    EXPECT_EQ(order(), (std::vector<float>{30, 10, 50}));
    // Two steps have run, and the counts are still those of three members, so they start from zero
    // in each step.
    EXPECT_EQ(mgr.m_cTypeCount.Elements()[0], 1);
    EXPECT_EQ(mgr.m_cTypeCount.Elements()[1], 2);
    // The hole at the front shifts the indexes by one, so 2 is the member at x 10. It leaves the
    // travel order at once, without waiting for a step.
    mgr.DelMotionMgr(2);
    EXPECT_EQ(order(), (std::vector<float>{30, 50}));

    // Nothing fits into an empty area, so the step removes all members and has to clear the order
    // and the counts as well.
    mgr.SetArea({});
    mgr.UpdateMotion(1, LRTB_ALL, 0, 0);
    EXPECT_TRUE(order().empty());
    EXPECT_EQ(mgr.m_cTypeCount.SumTType(), 0);
}

// Touch and views

TEST_F(MotionMgr, TheFrontMemberIsDraggedAndDropped) {
    Add({10, 10});
    // Two squares lie on the same spot, and the earlier one in the list counts as the front one.
    CMotion* const front = Add({50, 50});
    Add({50, 50});
    unsigned const id = front->GetBaseID();
    mgr.TouchDown({50, 50}, true);
    mgr.TouchMove({60, 50}, kField);
    mgr.TouchUp({60, 55}, kField, false);
    EXPECT_EQ(owner.Take(), (MotionReports{On(front, MOTIONMESSAGE_TOUCHDOWN, 1),
                                           {MOTIONMESSAGE_DRAG, 0, id, 0},
                                           {MOTIONMESSAGE_BOMB, 0, id, 0}}));
    EXPECT_EQ(front->Pos(), CFPoint(60, 55));
    EXPECT_FALSE(front->IsTouchDown());
    EXPECT_EQ(mgr.m_pTouch, nullptr);

    // With false the member is still held by the finger, but it neither moves nor reports.
    mgr.TouchDown({60, 55}, false);
    mgr.TouchMove({70, 55}, kField);
    EXPECT_EQ(mgr.m_pTouch, front);
    EXPECT_EQ(front->Pos(), CFPoint(60, 55));
    EXPECT_TRUE(owner.Take().empty());
}

TEST_F(MotionMgr, AMemberDraggedOrDroppedOutOfBoundsIsDeleted) {
    Add({10, 10});
    // The member is found through m_pTouch or, when that is cleared, by its own touched state in
    // the list. The second way reports its index 1 and its id as the high part, the first reports
    // 0 for both.
    for (bool const taken : {true, false}) {
        for (unsigned const code : {MOTIONMESSAGE_DRAG, MOTIONMESSAGE_BOMB}) {
            unsigned const id = Add({50, 50})->GetBaseID();
            mgr.TouchDown({50, 50}, true);
            if (!taken) mgr.m_pTouch = nullptr;
            // Throws away the report of the touch itself.
            owner.Take();
            if (code == MOTIONMESSAGE_DRAG) mgr.TouchMove({200, 50}, kField);
            // After a drag that already deleted the member, letting go must add no further report.
            mgr.TouchUp({200, 50}, kField, false);
            int const value = taken ? 0 : 1;
            unsigned const key = taken ? 0 : id;
            EXPECT_EQ(owner.Take(), (MotionReports{{code, value, id, key}, {MOTIONMESSAGE_REMOVE, value, id, key}}));
            EXPECT_EQ(mgr.TotalMotionMgr(), 1);
            EXPECT_EQ(mgr.TotalTMotionMgr(), 1);
        }
    }
}

TEST_F(MotionMgr, EveryWayOfDroppingAMemberTakesItFromTheFinger) {
    // m_pTouch is a bare pointer, so each way of taking a member out has to clear it, or the next
    // touch would follow it to an object that may be gone.
    std::function<void()> const ways[] = {
        [&] { mgr.Play(1, 0); },
        [&] { mgr.Stop(0); },
        [&] { mgr.Clear(); },
        [&] { mgr.DelMotionMgr(0); },
        [&] { mgr.DelMotionMgrID(mgr.front().first); },
        [&] { mgr.MakeArea(LRTB_LEFT, 0, CFPoint()); },
    };
    for (auto const& drop : ways) {
        Add({50, 50});
        mgr.TouchDown({50, 50}, true);
        drop();
        EXPECT_EQ(mgr.m_pTouch, nullptr);
    }
}

TEST_F(MotionMgr, PublishesOneRecordForEachMember) {
    Add({10, 10}, {}, 1);
    Add({50, 30}, {}, 2);
    CObjectViewMgr views;
    // The same views are filled twice. The second filling replaces the first, otherwise the old
    // record would still be at index 0.
    for (bool const reverse : {false, true}) {
        ASSERT_EQ(mgr.MakeObjectViewMgr(&views, reverse), 2);
        EXPECT_EQ(views[reverse ? 0 : 1].second.m_rcArea, CFRect(45, 25, 55, 35));
        EXPECT_EQ(views[reverse ? 1 : 0].second.Type(), 1);
    }
    // Index 2 is one past the last member and gives an empty rectangle.
    EXPECT_EQ(mgr.GetObjectView(2, &views[0].second, nullptr), CFRect());
    // The smallest rectangle around both squares, from the corner (5, 5) of the first to (55, 35)
    // of the second.
    EXPECT_EQ(mgr.AreaMotionMgr(), CFRect(5, 5, 55, 35));
}

// Contact

TEST_F(MotionMgr, ContactPlaysTheActionOnLiveMembersOfTheType) {
    CTMotionMgr<CMotionArea> others;
    CMotion* const probe = AddTo(others, {50, 50});
    // Three members have to be passed over: one that is being deleted, one of another type, and
    // one 30 away, where squares 10 wide don't meet. Only the last one added is left.
    Add({50, 50})->SetDelete(true);
    Add({50, 50}, {}, 2);
    Add({80, 50});
    CMotion* const hit = Add({55, 55});

    EXPECT_TRUE(mgr.Contact(probe, true, 1, MOTIONACTION_DELETE));
    EXPECT_EQ(owner.Take(), (MotionReports{{MOTIONMESSAGE_ADDEIGEN, 3, hit->GetBaseID(), probe->GetBaseID()}}));
    EXPECT_TRUE(hit->IsDelelePlayTime());
    // The shape that was hit is already on its way out and can't be hit again.
    EXPECT_FALSE(mgr.Contact(probe, true, 1, MOTIONACTION_DELETE));

    // With false the type no longer matters, so the member of type 2 is hit too. The action falls
    // on this manager's members, not on the probe.
    mgr.Contact(&others, false, 1, MOTIONACTION_DELETE);
    EXPECT_TRUE(mgr[1].second->IsDelete());
    EXPECT_FALSE(probe->IsDelete());
}

TEST_F(MotionMgr, AnEigenExchangeEndsOnlyTheShapeThatIsFull) {
    CTMotionMgr<CMotionArea> others;
    CMotion* const b = AddTo(others, {50, 50});
    others.SetBase(&owner);
    CMotion* const a = Add({55, 50});
    // The first number is what a shape gives at each contact, the second where it is full. So a
    // gains 4 each time and b gains 3.
    a->SetEigenValue(3, 10);
    b->SetEigenValue(4, 6);
    MotionReport const aMetB{MOTIONMESSAGE_ADDEIGEN, 0, a->GetBaseID(), b->GetBaseID()};
    MotionReport const bMetA{MOTIONMESSAGE_ADDEIGEN, 0, b->GetBaseID(), a->GetBaseID()};

    // Both shapes gain, but only this manager reports: a single shape was passed, not its manager.
    EXPECT_TRUE(mgr.ContactEigen(b, false, 1, MOTIONACTION_DELETE));
    EXPECT_EQ(owner.Take(), MotionReports{aMetB});
    mgr.ContactEigen(&others, false, 1, MOTIONACTION_DELETE);
    // Now b stands at 3 + 3 = 6 and is full, while a has 4 + 4 = 8 of its 10.
    EXPECT_EQ(owner.Take(), (MotionReports{aMetB, bMetA, On(b, MOTIONMESSAGE_EIGENFULL, 0)}));
    EXPECT_EQ(a->SpendEigenValue(), 8);
    EXPECT_FALSE(a->IsDelete());
    EXPECT_FALSE(mgr.ContactEigen(b, false, 1, MOTIONACTION_DELETE));

    // Brought back so that it can touch once more: a reaches 12, past its 10, and is the one that
    // is full this time.
    b->SetDelete(false);
    mgr.ContactEigen(b, false, 1, 0);
    EXPECT_EQ(
        owner.Take(),
        (MotionReports{aMetB, {MOTIONMESSAGE_EIGENFULL, 0, aMetB.low, aMetB.high}, On(a, MOTIONMESSAGE_EIGENFULL, 0)}));
}

TEST_F(MotionMgr, OnlyItsOwnReportsFeedAndDeleteObjects) {
    CMotion* const motion = Add({50, 50});
    motion->SetEigenValue(0, 3);
    tagHyperUInt const payload(motion->GetBaseID(), 0);
    // A report with a foreign sender, which the manager must ignore although the code and the id
    // would fit.
    mgr.BaseMessage(mgr.GetBaseID(), owner.GetBaseID(), MOTIONMESSAGE_REMOVE, 0, payload);
    ASSERT_EQ(mgr.TotalTMotionMgr(), 1);
    // The full amount is 3: the first 2 leave the shape alive, the second 2 make 4 and end it.
    mgr.SendBBaseMessage(MOTIONMESSAGE_ADDEIGEN, 2, payload);
    EXPECT_FALSE(motion->IsDelete());
    mgr.SendBBaseMessage(MOTIONMESSAGE_ADDEIGEN, 2, payload);
    EXPECT_TRUE(motion->IsDelete());
}

// Area grids

std::vector<CFPoint> Corners(CMotionMgr const& mgr) {
    std::vector<CFPoint> corners;
    for (auto const& [key, motion] : mgr) corners.push_back(motion->Area().TopLeft());
    return corners;
}

TEST_F(MotionMgr, AStripReachesOneCellPastItsEndAndScrollsTowardsItsEdge) {
    mgr.SetSize({60, 70}, {});
    mgr.m_cVelocity.SetVelX(5, 5);
    mgr.m_cVelocity.SetVelY(7, 7);
    struct {
        int edge;
        std::vector<CFPoint> corners;
        CFPoint velocity;
    } const cases[] = {
        {LRTB_LEFT, {{0, 0}, {62, 0}}, {-5, 0}},
        {LRTB_RIGHT, {{40, 30}, {-22, 30}}, {5, 0}},
        {LRTB_TOP, {{0, 0}, {0, 73}}, {0, -7}},
        {LRTB_BOTTOM, {{40, 30}, {40, -43}}, {0, 7}},
    };
    for (auto const& c : cases) {
        mgr.SetEdge(c.edge);
        mgr.MakeArea(CFPoint(2, 3));
        EXPECT_EQ(Corners(mgr), c.corners) << c.edge;
        // Both velocities are set, but a strip moves along one axis only, towards its edge; the
        // other part is zero.
        EXPECT_EQ(Last().Velocity(0), c.velocity) << c.edge;
        // Each strip replaces the one before it, objects included.
        EXPECT_EQ(mgr.TotalTMotionMgr(), 2);
    }
}

TEST_F(MotionMgr, TheKeepersReplaceTheCellThatHasLeft) {
    mgr.SetSize({100, 100}, {});
    mgr.SetEdge(LRTB_LEFT);
    mgr.m_cVelocity.SetVelX(25, 25);
    for (bool const byMembers : {false, true}) {
        // Both keepers must leave the same strip behind. They differ in the code they report for
        // the lost cell.
        auto const keep = [&] { return byMembers ? mgr.CheckOverArea(CFPoint()) : mgr.OverArea({}); };
        mgr.MakeArea(CFPoint());
        MotionReports const expected{On(mgr[0].second, byMembers ? MOTIONMESSAGE_REMOVE : MOTIONMESSAGE_OVERAREA, 0)};
        // 3 seconds at 25 move the strip by 75 of a cell 100 wide, so the first cell is still
        // partly inside.
        mgr.UpdateOnly(3, 0);
        EXPECT_FALSE(keep());
        EXPECT_EQ(mgr.m_cStrip.progress.x, 0.75f);
        EXPECT_EQ(mgr.m_cStrip.progressChange.x, 0.75f) << "nothing is left over from the strip before";

        // After 125 in all the first cell covers -125 to -25 and is replaced by one at 75. Of the
        // progress of 1.25 one whole cell is taken off, and the change is 50 / 100.
        mgr.UpdateOnly(2, 0);
        EXPECT_TRUE(keep());
        EXPECT_EQ(owner.Take(), expected);
        EXPECT_EQ(Corners(mgr), (std::vector<CFPoint>{{-25, 0}, {75, 0}}));
        EXPECT_EQ(Last().Velocity(0), CFPoint(-25, 0));
        EXPECT_EQ(mgr.m_cStrip.progress.x, 0.25f);
        EXPECT_EQ(mgr.m_cStrip.progressChange.x, 0.5f);
        EXPECT_EQ(mgr.TotalTMotionMgr(), 2);
    }

    mgr.DelTMotionMgr();
    // With no cell left OverArea adds nothing, whereas CheckOverArea lays a single new one at 100,
    // just beyond the field.
    mgr.OverArea({});
    EXPECT_TRUE(mgr.IsEmptyMotionMgr());
    mgr.CheckOverArea(CFPoint());
    EXPECT_EQ(Corners(mgr), (std::vector<CFPoint>{{100, 0}}));
}

TEST_F(MotionMgr, AStepThatLeadsNowhereAddsNoCell) {
    mgr.SetSize({20, 20}, {});
    mgr.CheckOverArea(CFPoint());  // No strip was ever laid.
    mgr.SetEdge(LRTB_LEFT);
    // A cell 20 wide and a gap of -20 give a step of 0, and -30 gives -10. Laying cells until the
    // far side is reached would not end with either.
    for (float const gap : {-20, -30}) {
        mgr.MakeArea(CFPoint(gap, 0));
        mgr.CheckOverArea(CFPoint(gap, 0));
        EXPECT_EQ(mgr.TotalTMotionMgr(), 0);
    }
    mgr.AddArea({10, 10});
    mgr.OverArea({-20, 0});
    EXPECT_EQ(mgr.TotalTMotionMgr(), 1);
}

TEST_F(MotionMgr, AStillRowEndsAtItsEdge) {
    mgr.SetArea({10, 20, 480, 300});
    mgr.SetSize({60, 40}, {});
    struct {
        int edge;
        std::vector<CFPoint> corners;
    } const cases[] = {
        {LRTB_LEFT, {{134, 20}, {72, 20}, {10, 20}}},       {LRTB_RIGHT, {{296, 20}, {358, 20}, {420, 20}}},
        {LRTB_TOP, {{10, 106}, {10, 63}, {10, 20}}},        {LRTB_BOTTOM, {{10, 174}, {10, 217}, {10, 260}}},
        {LRTB_LEFT | LRTB_RIGHT, {{0, 0}, {0, 0}, {0, 0}}},
    };
    for (auto const& c : cases) {
        mgr.MakeArea(c.edge, 3, {2, 3});
        EXPECT_EQ(Corners(mgr), c.corners) << c.edge;
    }
    // A single cell is added behind the row and centred on the point: 100 less 30 and 20, and 100
    // plus 30 and 20.
    EXPECT_EQ(mgr.AddArea({100, 100}), 3);
    EXPECT_EQ(Last().Area(), CFRect(70, 80, 130, 120));
}

TEST_F(MotionMgr, AMemberThatHasLeftComesBackOnTheOtherSide) {
    CMotion* const motion = Add({95, 30}, {10, 0});
    mgr.UpdateOnly(1, 0);
    EXPECT_FALSE(mgr.ResetArea());  // It still touches the side.
    mgr.UpdateOnly(1, 0);
    // The square is at 115 now. Measured as 40 wide it still reaches back to 95, inside the field;
    // with its own width of 10 it starts at 110 and has left.
    EXPECT_FALSE(mgr.ResetArea({40, 40}));
    EXPECT_TRUE(mgr.ResetArea());
    EXPECT_EQ(motion->Area(), CFRect(-10, 25, 0, 35));

    // 13 seconds take it from -5 to 125. Even 40 wide it now starts at 105, so it comes back half
    // of that width before the left side, at -20.
    mgr.UpdateOnly(13, 0);
    EXPECT_TRUE(mgr.ResetArea({40, 40}));
    EXPECT_EQ(motion->Pos(), CFPoint(-20, 30));
}

}  // namespace
