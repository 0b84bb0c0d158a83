/*
 * Checks how a tagPosInfo area aligns, snaps, limits and centres content laid over it. Most tests
 * take a square from Window, and the flags given there pick the axes that count and the edge to
 * snap to. One kind of call reports uncovered strips or overlaps, another turns them into a
 * corrected move, given as a difference or as a position. The last tests change the record itself,
 * by moving it or by blending two records.
 */
#include "Library/Motion/Touch/PosInfo.h"

#include "Tests/Support/Plane.h"

namespace {

/// The area runs from 100 to 200 on both axes.
tagPosInfo Window(int flags) {
    tagPosInfo info;
    info.SetPosInfo({100, 100}, {0, 0}, LRTB_LEFT, flags, 100, 100);
    return info;
}

TEST(PosInfo, KeepsDifferencesOnItsOwnAxis) {
    // A default record acts as a vertical one: the x of a difference is dropped, while a position
    // passes through whole.
    EXPECT_EQ(tagPosInfo().AlignToPos({5, 7}, false), CFPoint(0, 7));
    EXPECT_EQ(tagPosInfo().AlignToPos({5, 7}, true), CFPoint(5, 7));
    // No axis flag means the same as both flags, so neither component is dropped.
    EXPECT_EQ(Window(0).AlignToPos({5, 7}, false), CFPoint(5, 7));
    EXPECT_EQ(Window(POSINFO_HORIZONTAL | POSINFO_VERTICAL).AlignToPos({5, 7}, false), CFPoint(5, 7));
    EXPECT_EQ(Window(POSINFO_HORIZONTAL).MoveArea({0, 0, 1, 1}, {5, 7}, false), CFRect(5, 0, 6, 1));
}

TEST(PosInfo, WritesOnlyTheStripsItFinds) {
    tagPosInfo const row = Window(POSINFO_HORIZONTAL);
    // The 99s show which components a call writes. Content from 120 leaves a strip of 20 on the
    // left, so x becomes 20 and y stays 99. The later call spans 0 to 300 in x and finds nothing
    // there, so x keeps the old 20, while its bottom at 170 is 30 short of 200.
    CFPoint overshoot(99, 99);
    EXPECT_FALSE(row.IsAdjacent({100, 150}, 100, 10, true, &overshoot));
    EXPECT_TRUE(row.IsAdjacent({120, 150}, 10, 10, true, &overshoot));
    EXPECT_EQ(overshoot, CFPoint(20, 99));
    EXPECT_TRUE(row.IsAdjacent({0, 0}, 300, 170, false, &overshoot));
    EXPECT_EQ(overshoot, CFPoint(20, -30));

    EXPECT_FALSE(row.IsAdjacentCenter({130, 0, 170, 10}, 120, 10, true, nullptr));
    // The numbers fit a slot as wide as the unit in the middle of the area, here 130 to 170, which
    // content of 120 starting at the unit's left must cover. Starting at 135 leaves 5 open;
    // starting at 40 it ends at 160, 10 short.
    EXPECT_TRUE(row.IsAdjacentCenter({135, 0, 175, 10}, 120, 10, true, &overshoot));
    EXPECT_EQ(overshoot.x, 5);
    EXPECT_TRUE(row.IsAdjacentCenter({40, 0, 80, 10}, 120, 10, true, &overshoot));
    EXPECT_EQ(overshoot.x, -10);
    EXPECT_FALSE(tagPosInfo().IsAdjacent({5, 5}, 1, 1, false, nullptr));
}

TEST(PosInfo, SnapsSmallContentByItsFlagsAndClosesStripsOfLarge) {
    // Content smaller than the 100 of the area obeys the flags, begin before end before centre,
    // and without flags is only brought back inside. Larger content ignores them and just closes a
    // gap: from -150 it ends at 150, so it moves by 50.
    struct {
        int flags;
        float pos, size, diff;
    } const cases[] = {
        {POSINFO_BEGIN | POSINFO_END, 120, 40, -20},
        {POSINFO_END | POSINFO_CENTER, 120, 40, 40},
        {POSINFO_CENTER, 120, 40, 10},
        {0, 120, 40, 0},
        {0, 90, 40, 10},
        {0, 170, 40, -10},
        {POSINFO_BEGIN, 50, 300, 0},
        {POSINFO_END, 130, 300, -30},
        {POSINFO_BEGIN, -150, 300, 50},
    };
    for (auto const& c : cases) {
        EXPECT_EQ(Window(c.flags).AdjacentDiffPos(CFPoint(c.pos), c.size, c.size, true), CFPoint(c.diff)) << &c - cases;
    }
    tagPosInfo const row = Window(POSINFO_HORIZONTAL);
    // The open strip of 25 is given as a share of the area's width of 100.
    EXPECT_EQ(row.AdjacentDiffRate({125, 125}, 300, 300, true), CFPoint(0.25, 0));
    // A move of 80 from 50 would open a strip at 130, so it is cut to 50, which ends at 100. The
    // next call gives the target and takes the result as positions.
    EXPECT_EQ(row.RestrictMovePos({50, 50}, {80, 5}, false, 300, 300, false, true), CFPoint(50, 0));
    EXPECT_EQ(row.RestrictMovePos({50, 50}, {130, 55}, true, 300, 300, true, true), CFPoint(100, 55));
}

TEST(PosInfo, LimitsOnlyMovesThatGoFurtherAstray) {
    // Content already astray may move back by less than the whole way, as from 150 by -10. A move
    // of 0 returns it fully, by -50.
    struct {
        float size, pos, move, allowed;
    } const cases[] = {
        {300, 50, 80, 50},  {300, 150, -10, -10}, {300, -50, -80, -50}, {300, -150, 10, 10}, {300, 150, 0, -50},
        {300, -150, 0, 50}, {300, 0, 0, 0},       {40, 120, -50, -20},  {40, 120, 70, 40},   {40, 50, 10, 10},
        {40, 50, 0, 50},    {40, 190, 0, -30},    {100, 100, 5, 0},
    };
    for (auto const& c : cases) {
        EXPECT_EQ(Window(0).LimitMovePos(CFPoint(c.pos), CFPoint(c.move), false, c.size, c.size, true, true),
                  CFPoint(c.pos + c.allowed))
            << &c - cases;
    }
    EXPECT_EQ(Window(POSINFO_VERTICAL).LimitMovePos({50, 50}, {80, 80}, false, 300, 300, true, true), CFPoint(80, 50));
}

TEST(PosInfo, CentresTheNearestOrASelectedUnit) {
    tagPosInfo const row = Window(POSINFO_HORIZONTAL);
    tagPosInfo::Units units;
    tagPosInfo::KeyedUnits keyed;
    int key = -7;
    // A null list gives -1, but an empty one gives 0, so a result of 0 does not prove that there
    // is a unit.
    EXPECT_EQ(row.AdjacentNearCenter(nullptr, true), -1);
    EXPECT_EQ(row.AdjacentNearCenter(&units, true), 0);
    EXPECT_EQ(row.AdjacentNearCenterPos(&keyed, key, false, false), CFPoint(150, 150));
    EXPECT_EQ(key, -7);

    // The centres are (10, 150), (130, 10) and (170, 150). Along x the last two are both 20 from
    // 150; on both axes only the last is near.
    for (CFRect unit : {CFRect(0, 140, 20, 160), CFRect(120, 0, 140, 20), CFRect(160, 140, 180, 160)}) {
        keyed.AddVector(10 + units.AddVector(unit), unit);
    }
    EXPECT_EQ(row.AdjacentNearCenter(&units, false), 2);
    EXPECT_EQ(row.AdjacentNearCenterPos(&keyed, key, false, true), CFPoint(20, 0));
    EXPECT_EQ(key, 11) << "the first of two that are equally near";
    EXPECT_EQ(row.RestrictNearCenterPos(&units, {1, 2}, false, true, false), CFPoint(141, 142));
    EXPECT_EQ(row.AdjacentSelectCenterPos(&units, 0, true, true), CFPoint(140, 0));
    // The number is a place in the list here, not a key: 2 finds the unit with key 12, and 10
    // finds nothing although that key exists.
    EXPECT_EQ(row.AdjacentSelectCenterPos(&keyed, 2, {0, 0}, true, false, false), CFPoint(-160, -140));
    EXPECT_EQ(row.AdjacentSelectCenterPos(&keyed, 10, false, false), CFPoint());
}

TEST(PosInfo, PicksTheSmallestOverlap) {
    tagPosInfo const row = Window(POSINFO_HORIZONTAL);
    tagPosInfo::Units units;
    for (CFRect unit : {CFRect(0, 0, 50, 9), CFRect(80, 0, 170, 9), CFRect(170, 0, 260, 9)}) units.AddVector(unit);
    EXPECT_EQ(row.AdjacentNearLength(units[1], true), 70);
    EXPECT_EQ(row.AdjacentNearLength(units[1], false), 0);
    // The overlap is 30 by 40, and its diagonal is 50. When both axes count, a unit that misses
    // the area on one of them has length 0, as in the line before.
    EXPECT_EQ(row.AdjacentNearLength({170, 160, 300, 300}, false), 50);
    // The overlaps along x are 0, 70 and 30. The unit that does not touch the area is passed over,
    // so the smallest is 30.
    EXPECT_EQ(row.AdjacentNear(&units, true), 2);
    EXPECT_EQ(row.AdjacentNearPos(&units, true, true), CFPoint(170, 0));
    EXPECT_EQ(row.AdjacentNearPos(CFRect(110, 150, 130, 195), false, false), CFPoint(-10, 5));
}

TEST(PosInfo, MovesAsAWholeWithinALimit) {
    tagPosInfo info = Window(0);
    CFRect const limit(0, 0, 230, 500);
    // The right edge can go from 200 to 230 only, so x is cut to 30 while y keeps its 50. Position
    // and clip must shift together.
    EXPECT_EQ(info.SetMovePosInfo({50, 50}, false, &limit), CFPoint(30, 50));
    EXPECT_EQ(info.m_ptPos, CFPoint(130, 150));
    EXPECT_EQ(info.m_rcClip, CFRect(130, 150, 230, 250));
}

TEST(PosInfo, BlendsPositionsAndCopiesASingleRecord) {
    tagPosInfo origin, window = Window(POSINFO_END), info;
    // The rate is the weight of the first record: 0.25 * 0 + 0.75 * 100 is 75. Without a first
    // record the flags of the second are taken over.
    info.SetLerp(&origin, &window, 0.25, true);
    EXPECT_EQ(info.m_ptPos, CFPoint(75, 75));
    EXPECT_FALSE(info.IsAlign(POSINFO_END));
    info.SetLerp(nullptr, &window, 0.25, false);
    EXPECT_TRUE(info.IsAlign(POSINFO_END));
    EXPECT_TRUE(info.m_rcArea.IsClear());
}

}  // namespace
