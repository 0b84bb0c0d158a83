/*
 * Checks layouts of units that each have a size of their own, placed in a row, a column or a
 * diagonal by CEdgeAlignUnit. The fixture owns the units and the list points at them; a test fills
 * both, calls SetPos, and reads the corners from the units. Covered are the start, end and middle
 * of a row, the edge by which a unit is held, a layout around one chosen unit, and lists or
 * records that are empty or null.
 */
#include "Library/View/EdgeAlignUnit.h"

#include <vector>

#include "Tests/Support/Plane.h"

namespace {

struct Unit {
    CFRect GetAreaView() const { return area; }
    CFPoint OnMoveView(CFPoint p, bool absolute) { return area.MoveArea(p, absolute); }

    CFRect area;
};
using Align = CEdgeAlignUnit<int, Unit>;

constexpr int kX = POSINFO_HORIZONTAL, kY = POSINFO_VERTICAL;

class EdgeAlignUnit : public testing::Test {
protected:
    // The list is emptied before the units it points at are destroyed. Units start at (7, 9), so
    // one that was never moved stands out in the results.
    void Fill(std::vector<CFPoint> const& sizes) {
        list.DelVector();
        units.clear();
        for (CFPoint size : sizes) units.push_back({CFRect(CFPoint(7, 9), size)});
        // A separate loop, because adding to the vector may move the units and leave earlier
        // pointers dangling.
        for (Unit& unit : units) list.AddVector(0, &unit);
    }
    std::vector<CFPoint> Corners() const {
        std::vector<CFPoint> corners;
        for (Unit const& unit : units) corners.push_back(unit.area.TopLeft());
        return corners;
    }

    std::vector<Unit> units;
    Align::List list;
};

TEST_F(EdgeAlignUnit, LaysRowsOutByAnyEdge) {
    struct {
        // Without an axis flag the units go along both axes. When several places are given, begin
        // wins over end and end over centre. End also turns the order round, with the first unit
        // outermost.
        int flags;
        CFPoint point;
        std::vector<CFPoint> corners;
        // Sizes along the chosen axis plus the gaps: 3 * 100 + 2 * 10 = 320. Across the row the
        // units' own size isn't counted.
        CFPoint size;
    } const cases[] = {
        {POSINFO_BEGIN | kX, {0, 0}, {{0, 0}, {110, 0}, {220, 0}}, {320, 0}},
        {POSINFO_END | kX, {320, 0}, {{220, 0}, {110, 0}, {0, 0}}, {320, 0}},  // the first unit ends there
        {POSINFO_CENTER | kX, {160, 0}, {{0, 0}, {110, 0}, {220, 0}}, {320, 0}},
        {POSINFO_END | kY, {0, 150}, {{0, 100}, {0, 50}, {0, 0}}, {20, 150}},  // gaps count both ways
        {POSINFO_BEGIN, {0, 0}, {{0, 0}, {110, 50}, {220, 100}}, {320, 150}},
        {POSINFO_BEGIN | POSINFO_END | POSINFO_CENTER | kX, {0, 0}, {{0, 0}, {110, 0}, {220, 0}}, {320, 0}},
        {POSINFO_END | POSINFO_CENTER | kX, {320, 0}, {{220, 0}, {110, 0}, {0, 0}}, {320, 0}},
    };
    for (auto const& c : cases) {
        Fill({{100, 50}, {100, 50}, {100, 50}});
        EXPECT_EQ(Align::SetPos(&list, c.point, {10, 0}, LRTB_LEFT | LRTB_TOP, c.flags), c.size);
        EXPECT_EQ(Corners(), c.corners) << "case " << &c - cases;
    }

    // Of one height, since the point lies on an edge across the row too.
    auto const cornersX = [&](int edge, int flags) {
        // Three different widths, so that taking a neighbour's width for a unit's own would shift
        // the corners.
        Fill({{100, 50}, {30, 50}, {60, 50}});
        Align::SetPos(&list, {500, 0}, {10, 0}, edge, flags);
        std::vector<float> xs;
        for (CFPoint corner : Corners()) xs.push_back(corner.x);
        return xs;
    };
    // The edge says which part of a unit is held, not where the row lies, so the result for left
    // and top serves as the measure for the others.
    for (int flags : {POSINFO_BEGIN | kX, POSINFO_END | kX, POSINFO_CENTER | kX}) {
        auto const expected = cornersX(LRTB_LEFT | LRTB_TOP, flags);
        EXPECT_EQ(cornersX(LRTB_RIGHT | LRTB_TOP, flags), expected) << flags;
        EXPECT_EQ(cornersX(LRTB_CENTER, flags), expected) << flags;
        EXPECT_EQ(cornersX(LRTB_CENTER | LRTB_RIGHT, flags), expected) << flags;
    }
}

TEST_F(EdgeAlignUnit, LaysOutAroundOneUnit) {
    Fill({{100, 50}, {100, 50}, {100, 50}});
    int const flags = POSINFO_CENTER | kX;  // where the row begins doesn't count here
    // Unit 1 gets the point, and its neighbours follow at 100 + 10 to either side.
    EXPECT_EQ(Align::SetPos(&list, 1, {0, 0}, {10, 0}, LRTB_LEFT | LRTB_TOP, flags), CFPoint(320, 0));
    EXPECT_EQ(Corners(), (std::vector<CFPoint>{{-110, 0}, {0, 0}, {110, 0}}));
    // An index past the end stands for the last unit, so the third one gets the point.
    Align::SetPos(&list, 7, {0, 0}, {10, 0}, LRTB_LEFT | LRTB_TOP, flags);
    EXPECT_EQ(Corners(), (std::vector<CFPoint>{{-220, 0}, {-110, 0}, {0, 0}}));
    Align::SetPos(&list, 0, {0, 0}, {10, 10}, LRTB_LEFT | LRTB_TOP, POSINFO_BEGIN);  // both axes
    EXPECT_EQ(Corners(), (std::vector<CFPoint>{{0, 0}, {110, 60}, {220, 120}}));
}

TEST_F(EdgeAlignUnit, EmptyListsAndRecords) {
    CFPoint offset(3, 3);
    // The fixture's list is still empty here, and a null list has to behave the same way: sizes of
    // zero, index 0 and an untouched offset.
    for (Align::List* none : {&list, static_cast<Align::List*>(nullptr)}) {
        for (int flags : {POSINFO_BEGIN, POSINFO_END, POSINFO_CENTER}) {
            EXPECT_EQ(Align::SetPos(none, {5, 5}, {1, 1}, 3, flags), CFPoint());
        }
        EXPECT_EQ(Align::SetPos(none, 2, {5, 5}, {1, 1}, 3, kX), CFPoint());
        EXPECT_EQ(Align::GetSize(none, {1, 1}), CFPoint());
        EXPECT_EQ(Align::FindSize(offset, none, {1, 1}, {}, 3, kX), 0);
    }
    EXPECT_EQ(offset, CFPoint(3, 3));

    Fill({{100, 50}, {100, 50}});
    EXPECT_EQ(Align::SetPos(&list, nullptr, {}), CFPoint());
    tagPosInfo info;
    // The point of the record and the one passed to SetPos are added: (20 + 1, 30 + 2). The second
    // unit follows at 32 + 50 + 5 = 87, and the height is 50 + 5 + 50 = 105.
    info.SetPosInfo({20, 30}, {0, 5}, LRTB_LEFT | LRTB_TOP, POSINFO_BEGIN | kY, 0, 0);
    // Puts the list's own cursor at the start, so that the last check can tell whether SetPos
    // moved it.
    list.VectorBegin();
    EXPECT_EQ(Align::SetPos(&list, &info, {1, 2}), CFPoint(0, 105));
    EXPECT_EQ(Corners(), (std::vector<CFPoint>{{21, 32}, {21, 87}}));
    EXPECT_TRUE(list.IsVectorBegin());  // the caller's walk goes on
}

}  // namespace
