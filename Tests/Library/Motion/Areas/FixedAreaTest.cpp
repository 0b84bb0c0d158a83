/*
 * Checks CFixedArea, a carousel that fits pages into a given row of slots. Slots are added first,
 * then the pages are created, with types that count round from 1 to 9. A call or a stroke starts a
 * shift, Update carries the pages to their next slots, and reports go to the owner, which the
 * tests read through Take. While pages move, a new shift or touch is refused, so tests run the
 * time out before they look at the result.
 */
#include "Library/Motion/Areas/FixedArea.h"

#include <gtest/gtest.h>

#include <vector>

#include "Tests/Library/Motion/Areas/AreaOwner.h"
#include "Tests/Library/Motion/Types.h"
#include "Tests/Support/Plane.h"

namespace {

using Reports = AreaOwner::Reports;
using Ints = std::vector<int>;
using Slots = std::vector<CFRect>;

// The page's diagonal is 100, that of all slots a little over 348.
Slots const kRow = {{0, 40, 30, 80}, {70, 40, 100, 80}, {140, 0, 200, 80}, {240, 40, 270, 80}, {309, 40, 339, 80}};

class FixedArea : public testing::Test {
protected:
    FixedArea() {
        carousel.SetBase(&owner);
        Build(kRow);
    }

    // Old pages and slots go first, and the slots must be there before the pages are made. Slot -1
    // stands for the base, the middle one, which gets type 9. The last Take drops the reports of
    // the set-up.
    void Build(Slots const& slots) {
        carousel.DelMoveAreas();
        carousel.DelMakeArea();
        for (CFRect slot : slots) carousel.AddMakeArea(slot);
        carousel.CreateFixedArea(9, {60, 80}, 0.2);
        carousel.SetFixedType(-1, 9);
        owner.Take();
    }

    // The pace of the stroke is its length over `time`, since the only move lands at the same
    // moment as the release.
    void Stroke(CFPoint from, CFPoint to, double time) {
        carousel.TouchDown(from, 1, 1);
        carousel.TouchMove(to, 1 + time, 1 + time);
        carousel.TouchUp(to, 1 + time, 1 + time);
    }

    void Run(double time) {
        for (int i = 0; i < time * 100; ++i) carousel.Update(0.01);
    }

    Ints Types() const { return TypesIn(carousel); }

    // At rest there is one page for each slot, in slot order, and it is drawn exactly over that
    // slot, whatever the page's own size.
    void ExpectAtRest() {
        EXPECT_FALSE(carousel.IsMove());
        ASSERT_EQ(carousel.TotalMoveAreas(), carousel.TotalMakeArea());
        CFRect slot;
        for (int i = 0; carousel.GetMakeArea(i, slot); ++i) {
            CFRect const drawn = carousel[i].second->GetTransArea();
            EXPECT_TRUE(PointNear(drawn.TopLeft(), slot.TopLeft(), 0.01f)) << "slot " << i;
            EXPECT_TRUE(PointNear(drawn.Size(), slot.Size(), 0.01f)) << "slot " << i;
        }
    }

    AreaOwner owner;
    CFixedArea carousel;
};

}  // namespace

TEST_F(FixedArea, FitsAPageToEachSlotWithTypesAroundTheBase) {
    ExpectAtRest();
    EXPECT_EQ(carousel.GetMakeArea(), CFRect(0, 0, 339, 80));
    // The base in slot 2 has type 9. Types count on from there and wrap, so 1 follows 9.
    EXPECT_EQ(Types(), (Ints{7, 8, 9, 1, 2}));
    // Slot 3 gets type 2 and becomes the one GetBaseType tells of.
    carousel.SetFixedType(3, 2);
    EXPECT_EQ(Types(), (Ints{8, 9, 1, 2, 3}));
    EXPECT_EQ(carousel.GetBaseType(), 2);
}

TEST_F(FixedArea, PagesAlsoLeaveInAShiftWithoutTime) {
    // With no shift time a page has no way to travel, yet the one that leaves must still be
    // removed.
    carousel.SetShiftTime(0);
    for (int i = 0; i < 3; ++i) {
        carousel.ShiftPrev();
        Run(0.03);
        ExpectAtRest();
    }
    EXPECT_EQ(Types(), (Ints{1, 2, 3, 4, 5}));
}

TEST_F(FixedArea, ContinuesTheSlotsBeyondBothEnds) {
    struct {
        Slots slots;
        CFRect before, after;
    } const cases[] = {
        {kRow, {-70, 40, -40, 80}, {378, 40, 408, 80}},
        {{{0, 0, 10, 10}, {20, 0, 50, 30}}, {-20, 0, -10, 10}, {60, 0, 90, 30}},
        {{{0, 0, 10, 10}, {0, 20, 30, 50}}, {0, -20, 10, -10}, {0, 40, 30, 70}},
        {{{1, 2, 3, 4}}, {1, 2, 3, 4}, {1, 2, 3, 4}},
        {{}, {}, {}},
    };
    // Along a row the end gap is repeated with the size of the end slot: 0 - 40 - 30 = -70 before,
    // and 339 + 39 = 378 after. A single slot is its own neighbour, and no slots give an empty
    // area.
    for (auto const& c : cases) {
        Build(c.slots);
        EXPECT_EQ(carousel.PrevMakeArea(), c.before);
        EXPECT_EQ(carousel.NextMakeArea(), c.after);
    }
}

TEST_F(FixedArea, GoesRoundBothWays) {
    for (int type = 1; type <= 9; ++type) {
        carousel.ShiftPrev();
        carousel.ShiftPrev();  // Refused: the pages are moving.
        // During a shift the page that leaves and the one that comes both exist, five slots and
        // one more. The base type already tells the target.
        EXPECT_EQ(carousel.TotalMoveAreas(), 6);
        EXPECT_EQ(carousel.GetBaseType(), type) << "on its way";
        Run(0.25);
        ExpectAtRest();
        EXPECT_EQ(carousel.GetBaseType(), type);
    }
    for (int type = 8; type >= 1; --type) {
        carousel.ShiftNext();
        EXPECT_EQ(carousel.GetBaseType(), type) << "on its way";
        Run(0.25);
        ExpectAtRest();
        EXPECT_EQ(carousel.GetBaseType(), type);
    }
    EXPECT_EQ(Types(), (Ints{8, 9, 1, 2, 3}));
}

TEST_F(FixedArea, ThePageLeavesAlsoWhereSlotsHaveNoGap) {
    // The slots touch, so the leaving page ends right beside the first slot and must still be
    // recognised as out.
    Build({{0, 0, 60, 80}, {60, 0, 120, 80}, {120, 0, 180, 80}});
    carousel.ShiftPrev();
    Run(0.25);
    ExpectAtRest();
    EXPECT_EQ(Types(), (Ints{9, 1, 2}));
}

TEST_F(FixedArea, ATapOnTheBaseOnlySelects) {
    Stroke({170, 50}, {170, 50}, 0.1);
    EXPECT_EQ(owner.Take(), (Reports{{FIXEDMESSAGE_TOUCHDOWN, 2}, {AREAMESSAGE_SELECT, 2}}));
    EXPECT_TRUE(carousel.IsBaseSelect());
    // x = 50 lies between the first two slots, so nothing is reported and the selection is
    // dropped.
    Stroke({50, 50}, {50, 50}, 0.1);
    EXPECT_EQ(owner.Take(), Reports());
    EXPECT_EQ(carousel.GetSelect(), -1);
    ExpectAtRest();
}

TEST_F(FixedArea, ATapOnAFarSlotShiftsTwiceWithAHoldBetween) {
    // Slot 4 is two from the base, so two shifts follow. The value of FIXEDMESSAGE_SHIFT counts
    // those still to come, first 1, then 0.
    Stroke({320, 50}, {320, 50}, 0.1);
    EXPECT_EQ(
        owner.Take(),
        (Reports{
            {FIXEDMESSAGE_TOUCHDOWN, 4}, {AREAMESSAGE_SELECT, 4}, {MOTIONMESSAGE_ADD, 5}, {FIXEDMESSAGE_SHIFT, 1}}));
    EXPECT_EQ(carousel.TouchDown({170, 50}, 2, 2), 0);
    EXPECT_EQ(carousel.TouchUp({170, 50}, 2, 2), 0);

    // Runs until Update reports the end of the first shift, with 100 steps as the limit.
    for (int i = 0; i < 100 && carousel.Update(0.01);) ++i;
    EXPECT_EQ(owner.Take(), (Reports{{MOTIONMESSAGE_ADD, 5}, {FIXEDMESSAGE_SHIFT, 0}}));
    // The pages rest in their slots before the second shift: after 0.04 they haven't moved, after
    // 0.23 they still move, and by 0.26 they are there.
    Run(0.04);
    EXPECT_TRUE(PointNear(carousel[2].second->Center(), kRow[2].Center(), 0.01f));
    Run(0.19);
    EXPECT_TRUE(carousel.IsMove());
    Run(0.03);
    ExpectAtRest();
    EXPECT_EQ(carousel.GetBaseType(), 2);
}

TEST_F(FixedArea, AFlingShiftsByItsSpeed) {
    struct {
        CFPoint velocity;
        int baseType;
    } const cases[] = {
        {{-99, 0}, 9}, {{-101, 0}, 1}, {{-690, 0}, 1}, {{-700, 0}, 2}, {{0, -200}, 1}, {{200, 0}, 8}, {{0, 700}, 7},
    };
    for (auto const& c : cases) {
        Build(kRow);
        // An eighth of the velocity in an eighth of a second gives just the listed speed.
        Stroke({170, 50}, CFPoint(170, 50) + c.velocity / 8, 0.125);
        Run(1);
        ExpectAtRest();
        // One shift needs more than 100, the page's diagonal, and two more than about 697, twice
        // that of the slots: 690 gives one, 700 two. Left and up raise the type, right and down
        // lower it.
        EXPECT_EQ(carousel.GetBaseType(), c.baseType) << c.velocity;
    }
}

TEST_F(FixedArea, AFingerHoldsThePages) {
    EXPECT_EQ(carousel.TouchDown({170, 50}, 1, 1), TOUCHEVENT_DOWN | TOUCHEVENT_IN | TOUCHEVENT_OWN);
    // The finger is still down, so the shift is refused and the pages stay. After the release the
    // same call works, and then a new touch is refused in turn.
    carousel.ShiftNext();
    ExpectAtRest();
    carousel.TouchUp({170, 50}, 2, 2);
    carousel.ShiftNext();
    EXPECT_TRUE(carousel.IsMove());
    EXPECT_EQ(carousel.TouchDown({170, 50}, 3, 3), 0);
}
