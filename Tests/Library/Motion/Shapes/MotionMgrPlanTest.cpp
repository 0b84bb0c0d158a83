/*
 * Checks how the planners of one manager choose the units that a supplier should send to fill its
 * receivers and an optional target. A test puts receivers into mgr and counts into stock, calls a
 * planner and compares the queue left in supplier.m_vAppearType. A planner takes what it plans out
 * of stock and appends it to the queue, so the stock is set afresh and the queue drained with Take
 * between two plans.
 */
#include <vector>

#include "Tests/Library/Motion/Shapes/ManagerOfSquares.h"

namespace {

/// A supplier whose units of type 1 and 2 are worth 1 and 2, and of type 3 nothing but their full amount of 5.
class MotionMgrPlan : public ManagerOfSquares {
protected:
    MotionMgrPlan() {
        // The calls fill the table in type order, so swapping them would swap the worths.
        supplier.AddTypeEigen(1, 0);
        supplier.AddTypeEigen(2, 0);
        supplier.AddTypeEigen(0, 5);
        supplier.MakeRandom(3, 1000, false);
        supplier.MakeMoveType();
    }

    // The receiver is worth 0 itself and is full at missing, so that whole amount is still to be
    // sent.
    void AddReceiver(float missing, int type = 1) { Add({50, 50}, {}, type)->SetEigenValue(0, missing); }
    void Send(int type) { AddTo(supplier, {50, 50}, {}, type); }
    // Entry i counts the units of type i + 1: {9, 1} means nine of type 1 and one of type 2.
    void SetStock(std::vector<int> counts) {
        stock.CreateArray(static_cast<int>(counts.size()));
        for (std::size_t i = 0; i < counts.size(); ++i) stock.SetTType(static_cast<int>(i), counts[i]);
    }
    /// The types planned since the last call.
    std::vector<int> Take() {
        std::vector<int> types;
        for (tagType const& type : supplier.m_vAppearType) types.push_back(type.Type());
        supplier.m_vAppearType.DelVector();
        return types;
    }

    CTMotionMgr<CMotionArea> supplier;
    CTDArray<int> stock;
};

using Types = std::vector<int>;

TEST_F(MotionMgrPlan, ServesReceiversInTurnUntilTheStockIsEmpty) {
    AddReceiver(2);
    AddReceiver(2);
    // Three units meet a need of 4: two complete the first receiver, the third leaves the second
    // one short.
    SetStock({3});
    supplier.SetAppear(1);
    // Stopped by hand, so that IsProcess can only hold again if the planner starts the clock.
    supplier.m_tAppear.Stop();
    EXPECT_TRUE(mgr.EigenMakeTo(&stock, nullptr, &supplier));
    EXPECT_TRUE(supplier.m_tAppear.IsProcess());
    EXPECT_EQ(stock.SumTType(), 0);

    supplier.m_tAppear.Stop();
    EXPECT_FALSE(mgr.EigenMakeTo(&stock, nullptr, &supplier));
    EXPECT_TRUE(supplier.m_tAppear.IsProcess()) << "what was planned before is still to be sent";
    EXPECT_EQ(Take(), (Types{1, 1, 1}));
    EXPECT_FALSE(mgr.EigenMakeTo(nullptr, nullptr, &supplier));
    EXPECT_FALSE(mgr.EigenMakeTo(&stock, nullptr, nullptr));
}

TEST_F(MotionMgrPlan, LaterTypesPayFirstAndPartsOfAUnitCostAWholeOne) {
    // One unit of type 2 pays 2 of the 2.5, and the 0.5 left over takes another whole one. With a
    // single such unit in stock, 5 is paid as 2 + 1 + 1 + 1.
    struct {
        float missing;
        Types stock, plan;
    } const cases[] = {
        {2.5f, {9, 9}, {2, 2}},    {2.5f, {2}, {1, 1}},
        {5, {9, 1}, {2, 1, 1, 1}}, {5, {1, 1, 9}, {2, 1}},  // Units without a worth don't pay receivers.
        {0, {9, 9}, {}},
    };
    for (auto const& c : cases) {
        AddReceiver(c.missing);
        for (bool const asSum : {false, true}) {
            SetStock(c.stock);
            bool const planned = asSum ? mgr.EigenMakeHaveToType(&stock, nullptr, &supplier)
                                       : mgr.EigenMakeTo(&stock, nullptr, &supplier);
            EXPECT_EQ(planned, !c.plan.empty());
            EXPECT_EQ(Take(), c.plan) << c.missing << " as a sum: " << asSum;
        }
        mgr.DelTMotionMgr();
    }
}

TEST_F(MotionMgrPlan, TheTargetIsPaidWithUnitsThatHaveNoWorth) {
    CMotionArea target;
    target.SetEigenValue(0, 100);
    // The plan covers the 12 taken in, not the 88 up to the full amount: three units of 5 do, and
    // the receiver gets the last unit.
    target.AddEigenValue(12);
    AddReceiver(1);
    SetStock({1, 0, 9});
    mgr.EigenMakeTo(&stock, &target, &supplier);
    EXPECT_EQ(Take(), (Types{3, 3, 3, 1}));

    // 7 of its 12 are left when one such unit is on its way.
    SetStock({1, 0, 9});
    supplier.m_cTypeCount.SetTType(2, 1);
    mgr.EigenMakeHaveToType(&stock, &target, &supplier);
    EXPECT_EQ(Take(), (Types{3, 3, 1}));
}

TEST_F(MotionMgrPlan, UnitsOnTheirWayAreNotSentAgain) {
    AddReceiver(2);
    AddReceiver(4);
    AddReceiver(1);
    for (int i = 0; i < 3; ++i) Send(1);
    supplier.m_cTypeCount.SetTType(0, 3);
    float left = 0;
    // Units one and two fill the need of 2. Unit two counts again beside unit three, which leaves
    // 2 of the need of 4.
    EXPECT_EQ(mgr.EigenFindMatching(left, &supplier), 1);
    EXPECT_EQ(left, 2) << "the unit that completed the first receiver is counted for the second, too";

    // In turns, the plan is 2 for the second receiver and 1 for the third. As a sum it is 2 + 4 +
    // 1 less the 3 on their way, which makes 4.
    SetStock({9});
    mgr.EigenMakeTo(&stock, nullptr, &supplier);
    EXPECT_EQ(Take(), Types(3, 1));
    SetStock({9});
    mgr.EigenMakeHaveToType(&stock, nullptr, &supplier);
    EXPECT_EQ(Take(), Types(4, 1));
}

TEST_F(MotionMgrPlan, TheTravelOrderSaysWhoIsServedFirst) {
    AddReceiver(3);
    AddReceiver(1);
    mgr.m_cEdgeOrder.AddVector(12345, CFPoint());  // Gone in the meantime.
    mgr.m_cEdgeOrder.AddVector(mgr[1].first, CFPoint());
    mgr.m_cEdgeOrder.AddVector(mgr[0].first, CFPoint());
    Send(1);
    float left = 0;
    // The one unit completes the receiver missing 1. In member order it would go to the one
    // missing 3 and leave 2.
    EXPECT_EQ(mgr.EigenFindMatching(left, &supplier), 1);
    EXPECT_EQ(left, 0);
}

TEST_F(MotionMgrPlan, ReceiversOfOneTypeGetUnitsOfThatType) {
    AddReceiver(3, 2);
    AddReceiver(2, 1);
    AddReceiver(5, 3);
    // This unit pays 2 of the 3 that type 2 misses, so one more follows. Type 3 gets none, as its
    // units are worth 0.
    Send(2);
    supplier.m_cTypeCount.SetTType(1, 1);
    for (bool const byCount : {false, true}) {
        SetStock({9, 9, 9});
        byCount ? mgr.EigenMakeHaveToSameType(&stock, &supplier) : mgr.EigenMakeToSame(&stock, &supplier);
        EXPECT_EQ(Take(), (Types{2, 1, 1}));
    }

    // Without any settings a unit is worth 1.
    supplier.DelTypeEigen();
    SetStock({0, 0, 2});
    mgr.EigenMakeToSame(&stock, &supplier);
    EXPECT_EQ(Take(), (Types{3, 3}));
}

}  // namespace
