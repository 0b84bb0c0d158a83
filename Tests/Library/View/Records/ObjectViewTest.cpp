/*
 * Checks view records and the groups that hold them: what copying, clearing, resizing and sorting
 * change and what they leave alone. Numbered gives each record its own type from 1 up and TypesOf
 * reads the types back, so an expected list shows at a glance which records survived, where they
 * went, and which are new or reset, as those read 0. Edited fills a record with values that differ
 * from the cleared ones, so that a field left alone can be told from one that was cleared.
 */
#include "Library/View/Records/ObjectView.h"

#include <gtest/gtest.h>

#include "Library/Base/LRTB.h"
#include "Tests/Support/Allocations.h"

namespace {

using Types = std::vector<int>;

/// Records of the types 1 to `count`.
CObjectViewMgr Numbered(int count) {
    CObjectViewMgr group;
    group.CreateObjectViewMgr(count);
    for (int i = 0; i < count; ++i) group[i].second.SetType(i + 1);
    return group;
}

Types TypesOf(CObjectViewMgr const& group) {
    Types types;
    for (auto const& [key, record] : group) types.push_back(record.GetType());
    return types;
}

tagNumberView Edited() {
    tagNumberView record;
    // Two calls are needed to fill both types: the second moves 5 to the previous type and makes 7
    // the current one.
    record.SetType(5);
    record.SetType(7);
    record.m_bVisible = 0;
    record.m_rcArea = CFRect(1, 2, 3, 4);
    record.m_ptSkew = CFPoint(5, 6);
    record.SetScale(2);
    record.m_nColor = 0x80112233;
    record.m_nBlend = 1;
    record.m_nFlip = VIEWFLIP_X;
    record.SetUserFloat(3, 1.5f);
    // Too large for 32 bits, so a clear that reached only the low half would leave it non-zero.
    record.m_nNumber = 1LL << 40;
    return record;
}

TEST(ObjectView, SetObjectViewSparesSkewAndBlend) {
    tagObjectView record;
    record.SetObjectView(Edited());
    EXPECT_EQ(record.GetType(), 7);
    EXPECT_EQ(record.GetPrevType(), 5);
    // The top byte of 0x80112233 is the alpha: 0x80 is 128, giving 128 / 255.
    EXPECT_EQ(record.GetAlpha(), 128 / 255.0f);
    EXPECT_TRUE(record.IsFlipX());
    EXPECT_FALSE(record.IsFlipY());
    // User floats are kept as their bit pattern in an integer slot; 1.5f has the bits 0x3FC00000.
    EXPECT_EQ(record.m_nUser[3], 0x3FC00000);
    EXPECT_EQ(record.m_ptSkew, CFPoint());
    EXPECT_EQ(record.m_nBlend, 0);
}

TEST(ObjectView, ClearingSparesAreaAndSkew) {
    tagNumberView record = Edited();
    // The call goes through a base reference, yet m_nNumber must be cleared as well.
    static_cast<tagView&>(record).Clear();
    EXPECT_EQ(record.GetType() | record.GetPrevType() | record.m_nBlend | record.m_nFlip | record.m_nUser[3], 0);
    EXPECT_EQ(record.m_nNumber, 0);
    EXPECT_EQ(record.m_bVisible, 1);
    EXPECT_EQ(record.m_ptScale, CFPoint(1, 1));
    EXPECT_EQ(record.GetAlpha(), 1);
    EXPECT_EQ(record.m_rcArea, CFRect(1, 2, 3, 4));
    EXPECT_EQ(record.m_ptSkew, CFPoint(5, 6));
}

TEST(SlideView, WorksOutWhatIsToGo) {
    tagSlideView slide;
    slide.SetSlide(1, 2, 3, 0.5);
    slide.SetSlide(5, 12);
    // The difference is end minus start, 12 - 5 = 7; without an end it is 0. The rate of the first
    // call outlives both shorter calls.
    EXPECT_EQ(slide.m_nSlideDiff, 7);
    slide.SetSlide(5, tagSlideView::kNoEnd);
    EXPECT_EQ(slide.m_nSlideDiff, 0);
    EXPECT_EQ(slide.m_dSlideRate, 0.5);
}

TEST(ObjectViewGroup, OnlyAnUnchangedCountResetsTheRecords) {
    struct {
        int before, count;
        bool done;
        Types after;
    } const cases[] = {
        {3, 3, true, {0, 0, 0}}, {5, 3, true, {1, 2, 3}}, {1, 3, true, {1, 0, 0}}, {1, 0, true, {}},
        {2, -1, true, {}},       {0, 0, false, {}},       {0, -1, false, {}},
    };
    for (auto const& c : cases) {
        CObjectViewMgr group = Numbered(c.before);
        // The call reports false only where an empty group is asked for no records; emptying a
        // filled one, even with -1, counts as done.
        EXPECT_EQ(group.MakeObjectViewMgr(c.count), c.done) << c.before << " to " << c.count;
        EXPECT_EQ(TypesOf(group), c.after) << c.before << " to " << c.count;
    }
}

TEST(ObjectViewGroup, AppendsBehindItsRecords) {
    CObjectViewMgr group = Numbered(2);
    EXPECT_FALSE(group.AddMakeObjectViewMgr(0));
    EXPECT_TRUE(group.AddMakeObjectViewMgr(2));
    EXPECT_EQ(TypesOf(group), (Types{1, 2, 0, 0}));
}

TEST(ObjectViewGroup, SortsByTheCentreNearestAnEdge) {
    CFPoint const centres[] = {{30, 20}, {-10, 30}, {20, 10}};
    struct {
        int edge;
        Types order;
    } const cases[] = {
        {LRTB_LEFT, {2, 3, 1}},
        {LRTB_RIGHT, {1, 3, 2}},
        {LRTB_TOP, {3, 1, 2}},
        {LRTB_BOTTOM, {2, 1, 3}},
        {LRTB_TOP | LRTB_RIGHT, {1, 3, 2}},
        {LRTB_CENTER, {1, 2, 3}},
    };
    for (auto const& c : cases) {
        CObjectViewMgr group = Numbered(3);
        for (int i = 0; i < 3; ++i) {
            CFPoint const at = centres[i];
            float const reach = i == 0 ? 100 : 1;  // So that edges and centres give different orders.
            // Record 1 spans x from -70 to 130. Sorted by left edges it would come first for
            // LRTB_LEFT, whereas by centres (-10, 20, 30) it comes last. With LRTB_TOP |
            // LRTB_RIGHT the horizontal edge decides.
            group[i].second.m_rcArea = CFRect(at.x - reach, at.y - reach, at.x + reach, at.y + reach);
        }
        group.SortEdge(c.edge);
        EXPECT_EQ(TypesOf(group), c.order) << c.edge;
    }
}

TEST(ObjectViewGroups, OnlyAnUnchangedCountEmptiesTheGroups) {
    CObjectViewMgrs groups;
    CObjectViewMgr* group = nullptr;
    ASSERT_TRUE(groups.AddOverObjectViewMgrs(1, &group));
    *group = Numbered(2);
    group->SetReserved(9);
    groups.ChangeIDObjectViewMgrs(1, 77);

    for (int const count : {5, 2}) {
        EXPECT_TRUE(groups.MakeObjectViewMgrs(count));
        EXPECT_EQ(groups.TotalObjectViewMgrs(), count);
        // Reads through the pointer taken before the resizing, so the group must neither move nor
        // lose its records when the count goes up to 5 and back to 2.
        EXPECT_EQ(group->TotalObjectViewMgr(), 2);
    }
    EXPECT_TRUE(groups.MakeObjectViewMgrs(2));
    // Starts at a value other than the expected 0, so the check below proves that the call wrote
    // the key.
    unsigned key = 1;
    ASSERT_TRUE(groups.GetObjectViewMgrsPtr(1, key, &group));
    EXPECT_EQ(key, 0u);
    EXPECT_EQ(group->TotalObjectViewMgr(), 0);
    EXPECT_EQ(group->GetReserved(), 0);
}

TEST(ObjectViewGroups, PublishingAgainAllocatesNothing) {
    CObjectViewMgrs groups;
    auto const publish = [&] {
        groups.MakeObjectViewMgrs(4);
        for (int index = 0; index < 4; ++index) {
            CObjectViewMgr* group = nullptr;
            groups.AddOverObjectViewMgrs(index, &group);
            group->MakeObjectViewMgr(50);
            // The first call grows the group to 50 records, the second finds the count unchanged
            // and takes the resetting path, so both are covered.
            group->MakeObjectViewMgr(50);
            group->SortEdge(LRTB_LEFT);
        }
    };
    publish();

    // Counting starts after a first round has built up the storage; the second round empties and
    // refills the groups and must manage with that storage, sorting included.
    AllocationCounter const allocations;
    publish();
    EXPECT_EQ(allocations.Count(), 0u);
}

}  // namespace
