/*
 * Checks CFlaxMgrs, a set of CFlaxMgr members each kept under its own base id. Calls on the set
 * are passed to its members in order: touches look for the first one that is hit, updates play
 * them and drop those that ended for good, and publishing writes one record for each. Other tests
 * let the set build its members itself, as a scrolling row, as the pieces of a frame or as a
 * spaced series. The fixture's helpers read lefts and types in set order, so expected lists also
 * check the order.
 */
#include "Library/Flax/FlaxMgrs.h"

#include <set>
#include <vector>

#include "Library/Base/LRTB.h"
#include "Library/View/Records/ObjectView.h"
#include "Tests/Support/Plane.h"

namespace {

using Ints = std::vector<int>;

class FlaxMgrs : public testing::Test {
protected:
    CFlaxMgr& Add(CFRect area = {0, 0, 10, 10}) {
        CFlaxMgr* flax = nullptr;
        // The member is in the set before its id is taken from the total, so ids start at 1 while
        // places start at 0.
        set.AddFlaxMgrsID(&flax);
        flax->SetArea(set.TotalFlaxMgrs(), area);
        return *flax;
    }
    CFlaxMgr& At(int index) { return *set[index].second; }
    Ints Lefts() {
        Ints lefts;
        for (auto const& [key, flax] : set) lefts.push_back(static_cast<int>(flax->Area().left));
        return lefts;
    }
    Ints Types() {
        Ints types;
        for (auto const& [key, flax] : set) types.push_back(flax->Type());
        return types;
    }

    CFlaxMgrs set;
};

TEST_F(FlaxMgrs, MembersStandUnderTheirOwnIds) {
    CFlaxMgr* flax = nullptr;
    // Asking for place 2 fills the set up to there, which makes three members. Asking again
    // returns the same member.
    EXPECT_TRUE(set.AddOverFlaxMgrsID(2, &flax));
    EXPECT_EQ(set.TotalFlaxMgrs(), 3);
    EXPECT_EQ(set[2].first, flax->GetBaseID());
    CFlaxMgr* const last = flax;
    EXPECT_TRUE(set.AddOverFlaxMgrsID(2, &flax));
    EXPECT_EQ(flax, last);
    EXPECT_FALSE(set.AddOverFlaxMgrsID(-1, &flax));
    // The result is the new total, not the place, which is 0. The others move up, and each key
    // must still match its member's id.
    EXPECT_EQ(set.AddFrontFlaxMgrsID(&flax), 4);
    EXPECT_EQ(&At(0), flax);
    EXPECT_EQ(set[0].first, flax->GetBaseID());
}

TEST_F(FlaxMgrs, TouchSelectsTheFirstEnabledOne) {
    Add();
    Add();
    Add({20, 0, 30, 10});
    set.SetNonEnable(0, true);
    // Members 0 and 1 cover the same area, but 0 is disabled, so the touch goes on to 1, whose id
    // is 2.
    EXPECT_EQ(set.Touch({5, 5}), 1);
    EXPECT_EQ(Ints(set.GetSelectList()), Ints{1});
    EXPECT_EQ(set.GetSelectID(), 2);
    EXPECT_TRUE(set.TouchSelect({5, 5}));
    // TouchVec tests the vertices, which don't exist until FlaxResetVec builds them.
    EXPECT_EQ(set.TouchVec({25, 5}), -1);
    set.FlaxResetVec();
    EXPECT_EQ(set.TouchVec({25, 5}), 2);
    EXPECT_FALSE(set.TouchSelectVec({5, 5}));
    // A miss also drops the earlier selection.
    EXPECT_EQ(set.Touch({50, 5}), -1);
    EXPECT_TRUE(set.GetSelectList().IsEmpty());
    EXPECT_FALSE(set.IsSelect());
}

TEST_F(FlaxMgrs, PlaysAndDeletesWhatEndsForGood) {
    Add().AddFlaxMgrPos(0.5, {5, 0});
    Add();
    Add().AddFlaxMgrPos(2, {5, 0});
    EXPECT_TRUE(set.Play(0, 0, MOVEACT_DELETE));
    // TotalFlaxMgr counts the members that play, TotalFlaxMgrs all members. The one without keys
    // doesn't play.
    EXPECT_EQ(set.TotalFlaxMgr(), 2);
    EXPECT_DOUBLE_EQ(set.MaxRunFlaxTime(), 2.002);
    set.SetSelect(2);
    EXPECT_EQ(set.UpdateSelect(0.25) & PROCESS_ING, PROCESS_ING);
    EXPECT_TRUE(set.Update(0.01));  // Past the start keys.
    // The first member, with about 0.5 to run, ends here and is deleted. The last has used 0.25 +
    // 0.01 + 1 of its 2.002 and goes on until the next Update.
    EXPECT_TRUE(set.Update(1));
    EXPECT_EQ(set.TotalFlaxMgrs(), 2);
    EXPECT_FALSE(set.Update(1));
    // The member without keys never ended a track, so it remains.
    EXPECT_EQ(set.TotalFlaxMgrs(), 1);
    EXPECT_EQ(set.MaxRunFlaxTime(), 0);
    EXPECT_FALSE(set.IsFlaxMgr());
}

TEST_F(FlaxMgrs, RowScrollsAndStaysFilled) {
    set.MakeArea({0, 0, 100, 50}, {30, 50}, LRTB_LEFT, {}, {});
    // Members are added until the last one reaches beyond the right side: 90 + 30 = 120 passes
    // 100.
    EXPECT_EQ(Lefts(), (Ints{0, 30, 60, 90}));
    EXPECT_EQ(set.Update(1, {0, 0}), CFPoint());
    // Half a second at 40 moves the row 20 to the left, and the 7 across it is ignored. The last
    // member then ends exactly at 100, which doesn't count as beyond, so one more appears there.
    EXPECT_EQ(set.Update(0.5, {40, 7}, {0, 0}), CFPoint(-20, 0));
    EXPECT_EQ(Lefts(), (Ints{-20, 10, 40, 70, 100}));
    EXPECT_EQ(set.Touch({5, 5}), 0);  // Touches meet what is seen.
    set.Update(0.5, {40, 7}, {0, 0});
    // The first member would now end at -10, outside the region, and is removed.
    EXPECT_EQ(Lefts(), (Ints{-10, 20, 50, 80}));
    for (int i = 0; i < 1000; ++i) {
        set.Update(0.1, {33, 0}, {2, 0});
        // Whatever the step, the row may not open at the left by more than the gap of 2, must
        // reach past the right side, and may not pile up members.
        ASSERT_LE(At(0).left, 2);
        ASSERT_GT(At(set.TotalFlaxMgrs() - 1).right, 100);
        ASSERT_LE(set.TotalFlaxMgrs(), 6);
    }
    // A gap of -30 cancels the width of 30, so no number of members could fill the row. The set
    // stays empty.
    set.MakeArea({0, 0, 100, 50}, {30, 50}, LRTB_LEFT, {}, {-30, 0});
    EXPECT_TRUE(set.IsEmpty());
}

TEST_F(FlaxMgrs, PiecesCoverTheirFrame) {
    set.MakeThreePieceLR({0, 0, 200, 40}, {20, 40}, {10, 40});
    ASSERT_EQ(set.TotalFlaxMgrs(), 3);
    // Member 0 is the middle: 200 less two sides of 20 leaves 160, which is 16 times the width of
    // 10. The area stays unscaled, 10 wide about the middle at 100.
    EXPECT_EQ(At(0).m_ptScale, CFPoint(16, 1));
    EXPECT_EQ(At(0).Area(), CFRect(95, 0, 105, 40));
    EXPECT_EQ(At(1).m_ptScale, CFPoint(1, 1));
    EXPECT_EQ(At(1).Area(), CFRect(5, 0, 15, 40));
    EXPECT_EQ(At(2).Area(), CFRect(185, 0, 195, 40));
    set.MakeThreePieceTB({0, 0, 40, 200}, {40, 20}, {40, 10});
    EXPECT_EQ(At(2).Area(), CFRect(0, 185, 40, 195));

    // With pictures of size 1 the scale is the piece's size.
    set.MakeNinePiece({0, 0, 100, 60}, {10, 10}, {1, 1}, {1, 1}, {1, 1});
    ASSERT_EQ(set.TotalFlaxMgrs(), 9);
    float covered = 0;
    // The middle, two sides, top and bottom come first: 80x40 + 2 * 10x40 + 2 * 80x10 = 5600, the
    // frame less its four corners.
    for (int i = 0; i < 5; ++i) covered += At(i).m_ptScale.x * At(i).m_ptScale.y;
    EXPECT_EQ(covered, 100 * 60 - 4 * 10 * 10);
    CFPoint const centres[] = {{50, 30}, {5, 30}, {95, 30}, {50, 5}, {50, 55}, {5, 5}, {5, 55}, {95, 5}, {95, 55}};
    for (int i = 0; i < 9; ++i) EXPECT_EQ(At(i).Area().Center(), centres[i]);
}

TEST_F(FlaxMgrs, MembersGoToTheirPlacesAtOnceOrInTime) {
    set.SetSize({10, 10});
    set.MakeArea(0, 3, {0, 0}, {20, 0}, {2, 2});
    EXPECT_EQ(Lefts(), (Ints{0, 20, 40}));
    EXPECT_EQ(At(2).m_ptScale, CFPoint(2, 2));
    // Time 0 moves the members at once. With a time they get keys instead and arrive through
    // Update.
    set.ResetPosArea(0, {100, 0}, {5, 0}, false);
    EXPECT_EQ(Lefts(), (Ints{100, 105, 110}));
    set.ResetPosArea(0.5, {100, 0}, {20, 0}, true);
    // The first member is already at 100, so just the other two have a way to go.
    EXPECT_EQ(set.TotalFlaxMgr(), 2);
    while (set.Update(0.1)) continue;
    EXPECT_EQ(Lefts(), (Ints{100, 120, 140}));
}

TEST_F(FlaxMgrs, TypesAreHandedOutOnce) {
    for (int i = 0; i < 3; ++i) Add().SetNonShow(true);
    set.MakeType(2, 4, -1, nullptr);
    EXPECT_EQ(Types()[0], 2);
    // The test asks merely that these types differ, not which ones they are.
    EXPECT_NE(Types()[1], Types()[2]);
    EXPECT_TRUE(At(0).IsNonShow());

    set.DelFlaxMgrs();
    for (int i = 0; i < 4; ++i) Add();
    At(1).Type(3);
    CTVector<int> wanted;
    for (int type : {3, 4, 1}) wanted.AddVector(type);
    // Member 1 already has the wanted 3 and keeps it. 4 and 1 go in order to members 0 and 2, and
    // the last gets 2, the one left from 1 to 4. The list is used up.
    set.MakeType(&wanted, 4);
    EXPECT_EQ(Types(), (Ints{4, 3, 1, 2}));
    EXPECT_TRUE(wanted.IsEmpty());
    EXPECT_EQ(set.FindType(1), 2);
}

TEST_F(FlaxMgrs, CopiesAndMirrorsSets) {
    set.SetArea({0, 0, 100, 100});
    Add({10, 0, 20, 10}).AddFlaxMgrPos(1, {5, 0});
    CFlaxMgrs copy;
    // No bounds are passed, so the set's own area is the mirror frame: 10 to 20 becomes 80 to 90
    // in a width of 100.
    copy.SetFlaxMgrs(VIEWFLIP_X, &set);
    EXPECT_EQ(copy.Areas(), CFRect(80, 0, 90, 10));
    EXPECT_EQ((*copy[0].second)[1].second.m_ptPos, CFPoint(-5, 0));
    copy.SetFlaxMgrs(&set);
    EXPECT_EQ(copy.GetArea(), set.GetArea());
    // The source is the set itself, so its members must not be cleared before they are read.
    copy.SetFlaxMgrs(&copy);
    EXPECT_EQ(copy.TotalFlaxMgrs(), 1);
    copy.SetFlaxMgrs(VIEWFLIP_X, &copy);
    EXPECT_EQ(copy.Areas(), CFRect(80, 0, 90, 10));
}

TEST_F(FlaxMgrs, Publishes) {
    for (int i = 0; i < 3; ++i) Add();
    At(1).AddFlaxMgrPos(1, {5, 0});
    At(1).PlayFactor(false, false);
    CObjectViewMgr group, playing;
    auto const types = [](CObjectViewMgr& from) {
        Ints types;
        for (auto const& [key, view] : from) types.push_back(view.GetType());
        return types;
    };
    // The flag reverses the order.
    EXPECT_EQ(set.MakeObjectViewMgr(&group, true), 3);
    EXPECT_EQ(types(group), (Ints{3, 2, 1}));
    // With a second group the playing member goes there and the rest to the first, and the result
    // counts both.
    EXPECT_EQ(set.MakeObjectViewMgr(&group, &playing), 3);
    EXPECT_EQ(types(group), (Ints{1, 3}));
    EXPECT_EQ(types(playing), Ints{2});
    // Writing starts at place 1: the record at 0 stays, the one at 1 is replaced and the rest is
    // appended.
    EXPECT_EQ(set.AddMakeObjectViewMgr(1, &group, false), 3);
    EXPECT_EQ(types(group), (Ints{1, 1, 2, 3}));
    set.SetSelect(1);
    EXPECT_TRUE(set.AddSelectMakeObjectViewMgr(&group));
    EXPECT_TRUE(set.AddSelectMakeObjectViewMgr(0, &group));
    EXPECT_EQ(types(group), (Ints{2, 1, 2, 3, 2}));
    set.SetSelect(-1);
    // Without a selection a blank record of type 0 is added and the call still succeeds.
    EXPECT_TRUE(set.AddSelectMakeObjectViewMgr(-1, &group));
    EXPECT_EQ(types(group).back(), 0);
    EXPECT_FALSE(set.AddSelectMakeObjectViewMgr(nullptr));
    EXPECT_EQ(set.MakeObjectViewMgr(nullptr, false), 0);
    set.DelFlaxMgrs();
    EXPECT_EQ(set.AddMakeObjectViewMgr(8, &group, false), 0);
    EXPECT_EQ(group.TotalObjectViewMgr(), 8);  // The records before the place are there without members too.
}

}  // namespace
