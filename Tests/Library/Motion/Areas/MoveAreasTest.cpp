/*
 * Checks CMoveAreas, an ordered set of areas, for lookup, hit tests, timed updates, endless rows,
 * type assignment and publishing to view groups. The fixture attaches the set to an AreaOwner,
 * which records the reports that the tests take and compare. Hit tests leave a current selection
 * and a list of selected indexes in the set, so the order of calls matters when these are read.
 * Rows depend on MakeArea having stored a row area before scrolling or refilling. The last test
 * mixes these operations at random while the owner calls back into the set.
 */
#include "Library/Motion/Areas/MoveAreas.h"

#include <gtest/gtest.h>

#include <random>
#include <set>
#include <vector>

#include "Library/Base/LRTB.h"
#include "Library/View/Records/ObjectView.h"
#include "Tests/Library/Motion/Areas/AreaOwner.h"
#include "Tests/Library/Motion/Types.h"
#include "Tests/Support/Plane.h"
#include "Tests/Support/Soak.h"

namespace {

using Reports = AreaOwner::Reports;
using Ints = std::vector<int>;
using Points = std::vector<CFPoint>;

class MoveAreas : public testing::Test {
protected:
    MoveAreas() { set.SetBase(&owner); }

    // The default rectangle is the same for all, so stacked areas compete for one point and their
    // order decides. AddMoveAreas sends no report, which keeps setup out of the recorded reports.
    CMoveArea& Add(int type, CFRect rect = {0, 0, 10, 10}) {
        CMoveArea* area = nullptr;
        set.AddMoveAreas(&area);
        area->SetMoveArea(type, rect, 1, 1, 0, 255);
        return *area;
    }

    // The track is started here, but nothing moves until the set is updated.
    CMoveArea& AddPlaying(int type, double time, int moveAct) {
        CMoveArea& area = Add(type);
        area.AddTransInfoMgrPos(time, {5, 0});
        area.Play(0, 0, moveAct);
        return area;
    }

    void Refill(Ints const& types) {
        set.DelMoveAreas();
        for (int type : types) Add(type);
    }

    // Lays areas 30 wide at 0, 30, 60 and 90 over a row area 100 wide; the scrolling tests count
    // from these places.
    void LayRow(int edge = LRTB_LEFT) { set.MakeArea({0, 0, 100, 50}, {30, 50}, edge, {}, {}); }

    Ints Types() const { return TypesIn(set); }

    Ints Lefts() const {
        Ints lefts;
        for (auto const& [key, area] : set) lefts.push_back(static_cast<int>(area->left));
        return lefts;
    }

    Ints Selected() const { return set.GetSelectList(); }

    // Declared before the set, so it is destroyed after it and the set's base pointer stays valid
    // until then.
    AreaOwner owner;
    CMoveAreas set;
};

}  // namespace

TEST_F(MoveAreas, FilesNewAreasUnderTheirIdsAndReportsThem) {
    Refill({1, 2, 3});
    CMoveArea* area = nullptr;
    // The return values differ: adding at the back gives the new index 3, adding at the front
    // gives the new total 5.
    EXPECT_EQ(set.AddMoveAreasID(&area), 3);
    EXPECT_EQ(set.FindBeginVector(area->GetBaseID()), 3);
    EXPECT_EQ(set.AddFrontMoveAreasID(&area), 5);
    EXPECT_EQ(set.FindBeginVector(area->GetBaseID()), 0);
    EXPECT_EQ(owner.Take(), (Reports{{MOTIONMESSAGE_ADD, 3}, {MOTIONMESSAGE_ADD, 0}}));
    EXPECT_EQ(owner.lastTaken, (MotionReport{MOTIONMESSAGE_ADD, 0, area->GetBaseID(), area->GetBaseID()}));
    // The front insertion has pushed type 2 from index 1 to index 2.
    EXPECT_EQ(set.FindType(2), 2);
    EXPECT_FALSE(set.GetMoveAreasType(9, &area));
}

TEST_F(MoveAreas, AFingerFindsTheFirstEnabledArea) {
    Refill({1, 2, 3});
    set.SetNonEnable(0, true);
    EXPECT_EQ(set.Touch({5, 5}), 1);
    EXPECT_EQ(set.Contacts({5, 5}), 1);
    EXPECT_EQ(set.TouchVec({5, 5}), 1);
    EXPECT_EQ(set.CrossLine({5, 5}, {15, 5}), 1);
    EXPECT_EQ(owner.Take(), Reports(4, {AREAMESSAGE_SELECT, 1}));
    EXPECT_EQ(set.GetSelectType(), 2);

    // These three do not skip the disabled area 0, and an edge at exactly 10 still counts as
    // inside.
    EXPECT_EQ(set.AreaIn({5, 5}), 0);
    EXPECT_EQ(set.AreaInW(10), 0);
    EXPECT_EQ(set.AreaInH(11), -1);
    // The failed search for 11 has cleared the current selection, while the list still holds the
    // earlier hit.
    EXPECT_EQ(set.GetSelectType(), 0);
    EXPECT_EQ(Selected(), Ints{1}) << "the last three leave the list alone";
}

TEST_F(MoveAreas, AClashReportsEveryHitAndSelectsTheLast) {
    // Unlike the finger searches, a clash includes a disabled area, so index 0 is expected among
    // the hits.
    Add(1).SetNonEnable(true);
    Add(1, {50, 0, 60, 10});
    Add(2, {5, 0, 15, 10});
    // A receiver that walks the set must not disturb the search.
    owner.onReport = [this](MotionReport const&) {
        CMoveArea* area = nullptr;
        for (bool more = set.BeginMoveAreas(&area); more;) more = set.NextMoveAreas(&area);
    };
    CFRect const rect(0, 0, 8, 10);
    EXPECT_EQ(set.Clash(rect), 2);
    EXPECT_EQ(Selected(), (Ints{0, 2}));
    EXPECT_EQ(owner.Take(), (Reports{{AREAMESSAGE_SELECT, 0}, {AREAMESSAGE_SELECT, 2}}));

    EXPECT_EQ(set.Clash(1, rect), 0);
    // The rectangle covers 8 of 10 units of area 0 but only 3 of 10 of area 2, so 0.4 leaves area
    // 0 alone.
    EXPECT_EQ(set.Clash(rect, 0.4f), 0);
    EXPECT_EQ(set.Clash(2, rect, 0.4f), -1);
    // This narrow quad straddles the top edges of areas 0 and 2, since a quad inside them would
    // not clash.
    tagVector3 const quad[] = {{7, -5}, {8, -5}, {7, 5}, {8, 5}};
    EXPECT_EQ(set.ClashVec(quad), 2);
    EXPECT_EQ(set.ClashVec(1, quad), 0);
}

TEST_F(MoveAreas, DeletesTheAreasWhoseTrackEndsWithDelete) {
    // Two neighbours end in the same update, so removing the first must not make the loop skip the
    // second.
    AddPlaying(1, 0.1, MOVEACT_DELETE);
    AddPlaying(2, 0.1, MOVEACT_DELETE);
    AddPlaying(3, 0.1, MOVEACT_CLEARAREA);
    CMoveArea& slow = AddPlaying(4, 1, 0);
    EXPECT_TRUE(set.Update(0.08));
    EXPECT_TRUE(set.Update(0.08));
    EXPECT_EQ(Types(), (Ints{3, 4}));
    EXPECT_EQ(set.TotalTransInfoMgr(), 1);
    // The slow track lasts 1.001 in all, a little more than the time asked for, and 0.16 of it has
    // run.
    EXPECT_NEAR(set.MaxRunTransInfoTime(), 1.001 - 0.16, 1e-6);

    // The reference is still good after its neighbours were deleted, because the set holds its
    // areas by pointer.
    slow.Stop();
    EXPECT_TRUE(set.IsMove()) << "remembered from the update";
    // Asking the tracks directly also refreshes the remembered answer, so this line has to come
    // before the last one.
    EXPECT_FALSE(set.IsTransInfoMgr());
    EXPECT_FALSE(set.IsMove());
}

TEST_F(MoveAreas, LaysARowThatReachesPastTheEnd) {
    // The step is the size plus the gap along the edge's axis. With entry 10 and gap 15 the first
    // area starts one width back, at 10 - 30 = -20, and the rest follow 45 apart. The area at 70
    // ends exactly at 100, which is not past the end, so one more is laid at 115. A step of zero
    // or less could never reach the end and lays nothing.
    struct {
        int edge;
        CFPoint entry, gap;
        Points corners;
    } const cases[] = {
        {LRTB_LEFT, {}, {}, {{0, 0}, {30, 0}, {60, 0}, {90, 0}}},
        {LRTB_LEFT, {10, 0}, {15, 0}, {{-20, 0}, {25, 0}, {70, 0}, {115, 0}}},
        {LRTB_RIGHT, {}, {}, {{70, 30}, {40, 30}, {10, 30}, {-20, 30}}},
        {LRTB_TOP, {}, {}, {{0, 0}, {0, 20}, {0, 40}}},
        {LRTB_BOTTOM, {}, {}, {{70, 30}, {70, 10}, {70, -10}}},
        {LRTB_LEFT, {}, {-30, 0}, {}},  // no step
        {LRTB_TOP, {}, {0, -25}, {}},   // a step backward
    };
    for (auto const& c : cases) {
        set.MakeArea({0, 0, 100, 50}, {30, 20}, c.edge, c.entry, c.gap);
        Points corners;
        for (auto const& [key, area] : set) corners.push_back(area->TopLeft());
        EXPECT_EQ(corners, c.corners) << "edge " << c.edge;
    }
    // The size is 20 high, so a gap of -20 again makes a zero step and the refill gives up.
    EXPECT_FALSE(set.CheckOverArea({0, -20}));
    EXPECT_EQ(owner.Take(), Reports());

    // Starts at 13 - 309 = -296 and goes on in steps of 310 until 944 + 309 passes 960.
    set.MakeArea({0, 357, 960, 640}, {309, 288}, LRTB_LEFT, {13, 357}, {1, 0});
    EXPECT_EQ(Lefts(), (Ints{-296, 14, 324, 634, 944}));
}

TEST_F(MoveAreas, ScrollsTowardsItsEdge) {
    Add(1);
    EXPECT_EQ(set.Update(0.5, {100, 20}), CFPoint()) << "no row area yet";
    EXPECT_FALSE(set.CheckOverArea({}));
    LayRow();
    // Speed times time is 50, and a row laid from the left moves along x only, towards its edge.
    // This overload neither removes nor adds areas.
    EXPECT_EQ(set.Update(0.5, {100, 20}), CFPoint(-50, 0));
    EXPECT_EQ(Lefts(), (Ints{-50, -20, 10, 40}));
    // After 10 more units the area at -60 lies wholly outside and goes, the one at -30 ends at 0
    // and stays, and 60 and 90 are added behind.
    EXPECT_EQ(set.Update(0.125, {80, 0}, {}), CFPoint(-10, 0));
    EXPECT_EQ(Lefts(), (Ints{-30, 0, 30, 60, 90})) << "an area that touches the row area stays";
}

TEST_F(MoveAreas, KeepsTheRowFilled) {
    LayRow();
    // Set on the last area because a refill takes the contact size over from there.
    set.back().second->SetContact({4, 6});
    // Leaves -35, -5, 25 and 55: the first ends at -5 and is dropped, the last ends at 85 and
    // needs a successor.
    set.MoveArea({-35, 0});
    EXPECT_TRUE(set.CheckOverArea({}));
    EXPECT_EQ(Lefts(), (Ints{-5, 25, 55, 85}));
    EXPECT_EQ(owner.Take(), (Reports{{MOTIONMESSAGE_REMOVE, 0}}));
    EXPECT_EQ(set.back().second->Contact().Size(), CFPoint(4, 6));
    EXPECT_FALSE(set.CheckOverArea({}));

    set.MoveArea({-60, 0});
    EXPECT_TRUE(set.CheckOverArea({}));
    // Areas at 55 and 85 are both added, but the one that completes the row comes without an ADD,
    // so index 2 alone is reported.
    EXPECT_EQ(owner.Take(), (Reports{{MOTIONMESSAGE_REMOVE, 0}, {MOTIONMESSAGE_REMOVE, 0}, {MOTIONMESSAGE_ADD, 2}}));

    set.DelMoveAreas();
    EXPECT_TRUE(set.CheckOverArea({}));
    // With no area left to continue from, the row begins one step in, at 30. Again the completing
    // area at 90 is not reported.
    EXPECT_EQ(Lefts(), (Ints{30, 60, 90}));
    EXPECT_EQ(owner.Take(), (Reports{{MOTIONMESSAGE_ADD, 0}, {MOTIONMESSAGE_ADD, 1}}));
}

TEST_F(MoveAreas, StacksTypedAreas) {
    Add(1);
    set.SetSize({20, 30});
    set.MakeArea(5, 3, {100, 0}, {2, 1}, 1, 1);
    EXPECT_EQ(Types(), (Ints{5, 5, 5}));
    // Each area is shifted by (2, 1) from the one before, so the third spans (104, 2) to (124,
    // 32).
    EXPECT_EQ(set.Areas(), CFRect(100, 0, 124, 32));
    EXPECT_EQ(set.front().second->m_fRotate, 1);
}

TEST_F(MoveAreas, GivesTheWantedTypeUnlessItIsShownElsewhere) {
    CTVector<int> except;
    except.AddVector(3);
    std::set<Ints> kept;
    // The types are drawn at random; sixty rounds make it practically certain that both outcomes
    // turn up, and any third one would show in the set too.
    for (int i = 0; i < 60; ++i) {
        Refill({2, 0, 0, 0});
        set.MakeType(2, 4, 0, &except);
        kept.insert(Types());
    }
    EXPECT_EQ(kept, (std::set<Ints>{{2, 2, 1, 1}, {2, 2, 4, 4}}));

    Refill({1, 2, 0, 0, 0});
    set.MakeType(2, 4, 0, &except);
    EXPECT_EQ(Types(), (Ints{1, 2, 4, 4, 1})) << "type 1 stands in when all are used";
}

TEST_F(MoveAreas, TakesTypesFromAListBeforeDrawing) {
    CTVector<int> wanted;
    wanted.assign({1, 3, 2});
    // Type 1 heads the list but is already shown, so the blanks take the next entry, 3.
    Refill({1, 0, 0});
    set.MakeType(&wanted, 3);
    EXPECT_EQ(Types(), (Ints{1, 3, 3}));

    wanted.assign({2});
    // The only listed type is already shown, so 1 and 3 are drawn instead and may come in either
    // order.
    Refill({2, 0, 0});
    set.MakeType(&wanted, 3);
    EXPECT_TRUE(Types() == (Ints{2, 1, 3}) || Types() == (Ints{2, 3, 1}));
}

TEST_F(MoveAreas, BoundsPassOverClearedAreas) {
    Add(1, {});
    Add(2, {10, 10, 20, 20}).SetContact({2, 2});
    // An empty area with a contact size would give a small rectangle about the origin and drag the
    // bounds there, so it must be left out as well.
    Add(3, {}).SetContact({2, 2});
    Add(4, {30, 10, 40, 30});
    EXPECT_EQ(set.Areas(), CFRect(10, 10, 40, 30));
    EXPECT_EQ(set.Contacts(), CFRect(14, 10, 40, 30));

    CTVector<CFRect> list;
    set.GetAreas(&list);
    // Both calls append: two areas come first, then two contact rectangles starting at index 2.
    set.GetContacts(&list);
    ASSERT_EQ(list.TotalVector(), 4);
    EXPECT_EQ(list[0], CFRect(10, 10, 20, 20));
    EXPECT_EQ(list[2], CFRect(14, 14, 16, 16));
}

TEST_F(MoveAreas, PublishesOneRecordForEachArea) {
    Add(1);
    AddPlaying(2, 1, 0);
    Add(3);
    CObjectViewMgr group;
    CObjectViewMgr moving;
    // MakeObjectViewMgr replaces the group and AddMakeObjectViewMgr appends. True publishes from
    // back to front, and the result counts the records of this call, not the group's total.
    EXPECT_EQ(set.MakeObjectViewMgr(&group, true), 3);
    EXPECT_EQ(set.AddMakeObjectViewMgr(&group, false), 3);
    EXPECT_EQ(set.AddMakeObjectViewMgr(&group, true), 3);
    EXPECT_EQ(TypesIn(group), (Ints{3, 2, 1, 1, 2, 3, 3, 2, 1}));

    // With two groups the playing area goes to the second and the others stay in the first.
    EXPECT_EQ(set.MakeObjectViewMgr(&group, &moving), 3);
    EXPECT_EQ(TypesIn(group), (Ints{1, 3}));
    EXPECT_EQ(TypesIn(moving), Ints{2});

    set.DelMoveAreas();
    // An empty set must still empty the group, or old records would go on being shown.
    EXPECT_EQ(set.MakeObjectViewMgr(&group, false), 0);
    EXPECT_EQ(TypesIn(group), Ints());
}

TEST_F(MoveAreas, ComesThroughRandomPlayWithABusyOwner) {
    std::mt19937 random(SoakSeed());
    auto const below = [&](int limit) { return static_cast<int>(random() % limit); };
    CMoveAreas other;
    // Runs in the middle of the set's own operations. It checks that the reported index already
    // matches the id, walks the set, and changes a second set that is not attached to this owner.
    owner.onReport = [&](MotionReport const& report) {
        EXPECT_EQ(set.FindBeginVector(report.low), report.value);
        CMoveArea* area = nullptr;
        for (bool more = set.BeginMoveAreas(&area); more;) more = set.NextMoveAreas(&area);
        other.AddMoveAreasID(&area);
        other.DelMoveAreas(below(4), 8);
    };
    LayRow();
    // HasFailure ends the loop because a failed EXPECT inside the receiver does not leave the test
    // by itself.
    for (int step = 0, steps = SoakCount(1'000'000); step < steps && !HasFailure(); ++step) {
        set.Update(below(100) / 100.0, {100, 0}, {});
        // The last area is 30 wide and must reach past 100, so its left lies beyond 70. This also
        // has to hold after fades have deleted areas.
        ASSERT_GT(set.back().second->left, 70);
        ASSERT_LE(set.TotalMoveAreas(), 6);
        set.Clash(CFRect(below(100), 0, CFPoint(40, 40)));
        CMoveArea* area = nullptr;
        // Touch comes after the clash so that the selection read here is its own. An area already
        // fading is left alone and does not get a second track.
        if (set.Touch({below(70), 5}) >= 0 && set.GetSelectMoveArea(&area) && !area->IsPlay()) {
            area->AddTransInfoMgrAlpha(0.02, 0);
            area->Play(0, 0, MOVEACT_DELETE);
        }
        // Runs the fades without scrolling, so deletions happen apart from the refill. Taking the
        // reports afterwards keeps the record from growing over the steps.
        set.Update(0.02);
        owner.Take();
    }
}
