/*
 * Drives the drag game on a board of 8 by 8 and checks paths, falling pieces and the strip of
 * shots and rectangles. DragTable lays known rows, turns cells into touches and advances time in
 * fixed frames. A cleared path puts a piece into m_cStrip.m_cSupply, and the strip sends pieces
 * from there as shots at rectangles of the same type. The tests of the strip fill that supply by
 * hand, without a path on the board.
 */
#include "Games/Drag/DragProcess.h"

#include <gmock/gmock.h>

#include <random>
#include <string>
#include <vector>

#include "Library/Base/Play/OneFinger.h"
#include "Tests/Support/Allocations.h"
#include "Tests/Support/Soak.h"

namespace {

using Rows = std::vector<std::string>;

/// No three pieces of one type are joined here.
Rows const kStill = {"12341234", "34123412", "12341234", "34123412", "12341234", "34123412", "12341234", "34123412"};

struct DragTable : CTOneFinger<CDragProcess> {
    // The rows are laid after PlayDelay has started the play, so that the start can't replace
    // them.
    explicit DragTable(Rows const& rows = kStill, int flags = SHOTSTRIP_LANES | SHOTSTRIP_AIM, int mode = 0) {
        CreateDrag(mode, 0, 5, {10, 100}, {57.5f, 57.5f}, {1, 1}, 8, 8);
        m_cStrip.CreateMMotionMgr(flags, 0, 5, {0, 0, 480, 80}, {10, 30}, 5);
        PlayDelay(0);
        Set(rows);
    }
    void Set(Rows const& rows) {
        // Each string is one col, and a letter's place in it is the line, so rows[3][2] is the
        // cell {2, 3}. The order of the indexes is turned round between the two.
        for (int col = 0; std::string const& row : rows) {
            for (int line = 0; char type : row) GetTType(line++, col)->SetPart(type - '0');
            ++col;
        }
    }
    Rows Get() const {
        Rows rows(GetCol());
        for (int i = 0; i < TotalLineCol(); ++i) {
            rows[GetCol(i)] += static_cast<char>('0' + GetTType(GetLine(i), GetCol(i))->Type());
        }
        return rows;
    }
    void Step(double seconds, double step = 0.05) {
        // Ending at half a step keeps rounding from adding or losing a frame: 0.1 in steps of 0.05
        // gives two updates.
        for (; seconds > step / 2; seconds -= step) OnUpdate(step, step, nullptr);
    }
    int Touch(int phase, tagLineCol cell, int finger = 0) {
        return OnTouch(finger, phase, CellArea(cell.line, cell.col).Center(), 1, 1, nullptr);
    }
    void Drag(std::vector<tagLineCol> const& path) {
        Touch(TOUCH_DOWN, path.front());
        for (tagLineCol cell : path) Touch(TOUCH_MOVE, cell);
        Touch(TOUCH_UP, path.back());
    }
    int Have(int type) const { return m_cStrip.m_cSupply.CountOf(type); }
};

}  // namespace

TEST(DragProcess, APathOfOneTypeIsClearedAndTheRestFalls) {
    Rows rows = kStill;
    rows[3][2] = rows[4][3] = rows[5][3] = rows[5][2] = '5';
    rows[7].replace(0, 3, "555");  // Or it would be dealt anew.
    DragTable table(rows);
    // Round a corner, back by one cell, and over others that don't join.
    table.Drag({{2, 3}, {3, 4}, {4, 4}, {3, 5}, {2, 5}, {3, 5}, {2, 3}, {7, 7}, {3, 5}});
    // {4, 4} is of another type and doesn't join. {2, 5} joins, but going back to {3, 5} drops it.
    // After that {2, 3} and {7, 7} aren't next to the end, which leaves {2, 3}, {3, 4} and {3, 5}.
    EXPECT_EQ(table.m_cvClear.TotalVector(), 3);
    table.Step(1.5);
    EXPECT_EQ(table.m_nScore, 3);
    EXPECT_EQ(table.Have(5), 1);
    EXPECT_EQ(table.Get()[4][3], rows[2][3]);
    EXPECT_EQ(table.Get()[5][3], rows[3][3]);
    EXPECT_EQ(table.Get()[3][2], rows[2][2]);
    EXPECT_EQ(table.Get()[6], rows[6]);
    for (std::string const& row : table.Get()) EXPECT_EQ(row.find('0'), std::string::npos);
}

TEST(DragProcess, AShortPathShowsTheGroupAroundItsEnd) {
    Rows rows = kStill;
    rows[3][2] = rows[4][3] = rows[5][3] = '5';
    DragTable table(rows);
    table.Drag({{2, 3}, {3, 4}});
    // {3, 5} wasn't touched but belongs to the group. The two touched pieces are too few to be
    // cleared.
    EXPECT_THAT(table.m_cvPath, testing::UnorderedElementsAre(tagLineCol(2, 3), tagLineCol(3, 4), tagLineCol(3, 5)));
    EXPECT_TRUE(table.m_cvClear.IsEmpty());
    table.Drag({{7, 7}, {7, 6}});
    EXPECT_TRUE(table.m_cvPath.IsEmpty());
    EXPECT_EQ(table.Get(), rows);

    // One finger draws, and a stop takes the path away.
    table.Touch(TOUCH_DOWN, {2, 3});
    table.Touch(TOUCH_DOWN, {7, 7}, 1);
    table.Touch(TOUCH_MOVE, {3, 4}, 0);
    EXPECT_EQ(table.m_cvPath.TotalVector(), 2);
    table.Stop(0);
    table.Step(2);
    EXPECT_FALSE(table.IsPlay());
}

TEST(DragProcess, ABoardWithoutAGroupIsDealtAnew) {
    DragTable table;
    // With 3 a group of three is asked for, which kStill lacks; with 0 no group is needed.
    EXPECT_FALSE(table.IsMoveDrag(LRTB_BOTTOM, 3));
    EXPECT_TRUE(table.IsMoveDrag(LRTB_BOTTOM, 0));
    EXPECT_FALSE(table.IsMoveDrag(LRTB_HORIZONTAL, 0));
    table.m_bShift = true;
    table.Step(0.1);
    EXPECT_TRUE(table.IsMoveDrag(LRTB_BOTTOM, 3));
}

TEST(DragProcess, ARefusedSizeLeavesTheBoardAsItIs) {
    DragTable table;
    for (tagLineCol size : {tagLineCol(0, 8), tagLineCol(8, 0)}) {
        EXPECT_FALSE(table.CreateDrag(0, 0, 5, {10, 100}, {57.5f, 57.5f}, {1, 1}, size.line, size.col));
        EXPECT_EQ(table.Get(), kStill);
    }
}

TEST(DragProcess, ShotsInFlightAreMeantForOneRectangle) {
    DragTable table;
    CMMotionMgr& strip = table.m_cStrip;
    for (float x : {300, 400}) {
        CMMotionArea* rectangle = nullptr;
        strip.AddUMotionMgr(&rectangle);
        strip.AddMotionMgr(rectangle, 3, CFPoint(x, 40), CFPoint(), 0, 0, 0);
    }
    for (int i = 0; i < 3; ++i) strip.AddMotionMgrArc(3);
    strip.Update(0.05, 0);  // Counts them.
    for (int i = 0; i < 9; ++i) strip.AddMMotionType(3);
    strip.MakeMMotionType();
    // A rectangle takes five shots. The three in flight count for one rectangle, which needs 2
    // more, and the other needs all 5, so 7 of the 9 are queued and 2 stay.
    EXPECT_EQ(strip.m_cSupply.m_vQueue.TotalVector(), 2 + 5);
    EXPECT_EQ(table.Have(3), 2);
}

TEST(DragProcess, AFrameInWhichNoShotIsWantedAllocatesNothing) {
    DragTable table;
    CMMotionMgr& strip = table.m_cStrip;
    CMMotionArea* rectangle = nullptr;
    strip.AddUMotionMgr(&rectangle);
    strip.AddMotionMgr(rectangle, 3, CFPoint(400, 40), CFPoint(), 0, 0, 0);
    for (int i = 0; i < 5; ++i) strip.AddMotionMgrArc(3);
    for (int i = 0; i < 9; ++i) strip.AddMMotionType(3);
    strip.m_cArcs.UpdateLimitArea(0.01, 0, CFPoint(), LRTB_BOTTOM, 0);  // Counts the shots.
    // These frames run before the counter exists, so what is allocated once at the beginning isn't
    // counted.
    table.Step(0.1, 0.01);
    ASSERT_EQ(table.Have(3), 9);
    AllocationCounter const allocations;
    table.Step(0.5, 0.01);
    EXPECT_EQ(allocations.Count(), 0u);
    EXPECT_EQ(table.Have(3), 9) << "the five in flight are enough";
}

TEST(DragProcess, ShotsOfOneTypeDestroyItsRectangles) {
    DragTable table;
    CMMotionMgr& strip = table.m_cStrip;
    EXPECT_EQ(strip.m_cSupply.m_vLanes.TotalVector(), 5);
    // The strip is 80 high, so each of its five lanes has 16, and the last runs from 64 to 80.
    EXPECT_EQ(strip.m_cSupply.m_vLanes[4], CFRect(0, 64, 480, 80));
    for (int i = 0; i < 9; ++i) strip.AddMMotionType(3);
    table.Step(4.5);
    EXPECT_EQ(strip.GetObjectViewAreaTotal() + strip.GetObjectViewArcTotal(), 0) << "nothing to hit yet";
    strip.m_cRandom.MakeExcept(nullptr);
    // The random numbers count types from 0, so leaving just 2 gives rectangles of type 3.
    // GetTType of m_cDestroyed below counts in the same way.
    for (int type : {0, 1, 3, 4}) strip.m_cRandom.AddExcept(type);
    table.Step(1);
    ASSERT_EQ(strip.GetObjectViewAreaTotal(), 1);
    CMotion* shape = nullptr;
    strip.GetMotionMgr(0, shape);
    ASSERT_EQ(shape->Type(), 3);
    EXPECT_EQ(table.Have(3), 4) << "five are enough";
    table.Step(4);
    EXPECT_EQ(strip.GetObjectViewArcTotal(), 5);
    // A shot of another type passes.
    strip.AddMotionMgrArc(2);
    int destroyed = 0;
    for (int i = 0; i < 60 && destroyed == 0; ++i) {
        table.Step(0.5);
        table.m_cDestroyed.GetTType(2, destroyed);
    }
    EXPECT_EQ(destroyed, 1);
    EXPECT_EQ(table.m_nMiss, 0);
}

TEST(DragProcess, MissesEndThePlayOnlyInTheirMode) {
    // The plus turns the enumerator into an int, since the list needs one type for both values.
    for (int mode : {0, +DRAGMODE_MISSEND}) {
        DragTable table(kStill, SHOTSTRIP_LANES | SHOTSTRIP_AIM, mode);
        table.Step(100);
        EXPECT_GE(table.m_nMiss, 3);
        EXPECT_EQ(table.IsPlay(), mode == 0);
        int escaped = table.m_cEscaped.SumTType();
        EXPECT_EQ(escaped, table.m_nMiss);
        table.PlayDelay(0);
        table.Step(1);
        EXPECT_TRUE(table.IsPlay());
        EXPECT_EQ(table.m_nMiss, 0);
    }
}

TEST(DragProcess, RandomTouchesLeaveItAtRest) {
    std::mt19937 chance(SoakSeed());
    auto const below = [&](int count) { return static_cast<int>(chance() % count); };
    for (int game = 0; game < SoakCount(1000); ++game) {
        DragTable table(kStill, below(8), below(2));
        table.PlayDelay(0);
        for (int i = 0; i < 300; ++i) {
            // Phases above TOUCH_MOVE are cut to it, which makes moves more frequent. Cells run
            // from -1 to 8, so places one beyond each edge of the board are touched, too.
            table.Touch(std::min(below(6), +TOUCH_MOVE), {below(10) - 1, below(10) - 1}, below(2));
            if (below(3) == 0) table.Step(0.05 * below(10));
            if (below(100) == 0) table.PlayDelay(0);
            if (below(100) == 0) table.Stop(0);
        }
        // A Stop may have ended the play, so it is started again, and 20 seconds let the pieces
        // come to rest.
        table.PlayDelay(0);
        table.Step(20);
        EXPECT_FALSE(table.IsDrag());
        EXPECT_TRUE(table.IsMoveDrag(LRTB_BOTTOM, 3));
        for (std::string const& row : table.Get()) EXPECT_EQ(row.find('0'), std::string::npos);
    }
}
