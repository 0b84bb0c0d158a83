/*
 * Checks a manager that keeps one list of views for each group of records. The fixture is itself
 * the manager, so it can override the naming hook, and Show() fills the groups and has the manager
 * match its lists to them.
 */
#include "Library/View/IViewsMgr.h"

#include "Tests/Library/View/ViewFixtures.h"

namespace {

class ViewManager : public testing::Test, public CTIViewsMgr<CBase, ProbeView> {
protected:
    // The name holds both the group and the type, so "2/4" proves that type 4 was looked up for
    // group 2.
    bool TypeToString(int groupIndex, tagType type, std::string& name) override {
        name = ToString::Format("%d/%d", groupIndex, type.Type());
        return true;
    }
    void Show(std::initializer_list<std::initializer_list<int>> types) {
        groups.CreateObjectViewMgrs(static_cast<int>(types.size()));
        for (int i = 0; auto const& ofGroup : types) FillGroup(*groups[i++].second, ofGroup);
        MakeObjectViewMgrs(nullptr, &groups);
    }
    ProbeView& View(int list, int index) { return *at(list).second->at(index).second; }

    CObjectViewMgrs groups;
};

TEST_F(ViewManager, GrowsAndShrinksWithTheSet) {
    Show({{1, 2}});
    ProbeView const* const first = &View(0, 0);
    Show({{5}, {}, {3, 4}});
    EXPECT_EQ(&View(0, 0), first) << "more lists leave the views where they are";
    EXPECT_EQ(first->image, "0/1");
    EXPECT_EQ(View(2, 1).image, "2/4");
    EXPECT_EQ(at(0).second->TotalTIViews(), 1);
    EXPECT_EQ(groups[2].first, at(2).second->GetBaseID());
    EXPECT_EQ(at(2).second->GetDBaseIDPtr(), this);

    // A missing set leaves the three lists alone, while a smaller set removes the surplus ones.
    MakeObjectViewMgrs(nullptr, nullptr);
    EXPECT_EQ(TotalTIViewsMgr(), 3);
    Show({{1}});
    EXPECT_EQ(TotalTIViewsMgr(), 1);
}

TEST_F(ViewManager, StepsUntilABreakAndTouchesAllFromTheLast) {
    Show({{1}, {2}, {3}});
    View(1, 0).answer = VIEWPROCESS_BREAK;
    // The log is shared by all probes, so what earlier steps left in it is dropped first.
    ProbeView::calls.clear();
    EXPECT_EQ(OnProcess(0.1), VIEWPROCESS_BREAK);
    EXPECT_EQ(OnTouch(0, {}, 0, 0), 0);
    EXPECT_EQ(OnDraw(), 0);
    // The break in the second list keeps the third from being stepped, but touches and drawing
    // still reach all three.
    EXPECT_EQ(ProbeView::calls, "p1p2t3t2t1d1d2d3");
}

}  // namespace
