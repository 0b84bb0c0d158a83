/*
 * Checks that scrolling rows make each area once, whichever class runs them. Four kinds of row get
 * the same region, size, gap and speed and are scrolled one unit at a time while the ids seen are
 * collected. An area made again, or made and dropped at once, would show as an id too many. A
 * further test covers a member that moves against its row.
 */
#include "Library/Motion/Areas/AreaRow.h"

#include <gtest/gtest.h>

#include <set>

#include "Library/Base/LRTB.h"
#include "Library/Flax/FlaxMgrs.h"
#include "Library/Motion/Areas/MoveAreas.h"
#include "Library/Motion/Shapes/MotionArea.h"
#include "Library/Motion/Shapes/MotionClash.h"
#include "Library/Motion/Shapes/TMotionMgr.h"

namespace {

constexpr CFRect kRegion{0, 0, 100, 20};
constexpr CFPoint kSize{20, 20};
constexpr int kWay = 1200;

/// How many areas a row has made when it has scrolled by `kWay`, one unit a call.
template <class Row, class Scroll>
int Made(Row const& row, Scroll scroll) {
    std::set<unsigned> ids;
    for (int i = 0; i <= kWay; ++i) {
        // Ids are noted before each scroll, so the row as first filled counts too.
        for (auto const& [id, area] : row) ids.insert(id);
        scroll();
    }
    return static_cast<int>(ids.size());
}

TEST(AreaRow, EveryKindOfRowMakesAnAreaOnceHoweverWideTheGap) {
    struct {
        float gap;
        int made;  ///< All that have come in whole, and the one behind them.
    } const cases[] = {{0, 66}, {10, 44}, {40, 23}};
    // Areas repeat every 20 + gap units, and the row starts with as many as it takes to pass 100.
    // Gap 0: 1200 / 20 = 60 and 6 at the start make 66. Gap 10: 40 + 4 = 44. Gap 40: 20 + 3 = 23.
    for (auto const& c : cases) {
        SCOPED_TRACE(c.gap);
        CFPoint const gap(c.gap, 0), velocity(1, 0);

        CMoveAreas areas;
        areas.MakeArea(kRegion, kSize, LRTB_LEFT, {}, gap);
        EXPECT_EQ(Made(areas, [&] { areas.Update(1, velocity, gap); }), c.made);

        CFlaxMgrs animations;
        animations.MakeArea(kRegion, kSize, LRTB_LEFT, {}, gap);
        EXPECT_EQ(Made(animations, [&] { animations.Update(1, velocity, gap); }), c.made);

        CMotionClash::AreaList strip;
        CMotionClash::MakeArea(&strip, kRegion, kSize, gap, LRTB_LEFT);
        // The strip's areas move by their own speed, so they are paced before the first scroll.
        // Each scroll then moves them first and checks the ends afterwards.
        CMotionClash::PaceArea(&strip, LRTB_LEFT, 1, 0, {});
        EXPECT_EQ(Made(strip,
                       [&] {
                           for (auto const& [id, area] : strip) area->UpdateMotion(1);
                           CMotionClash::CheckOverArea(&strip, kRegion, 1, 0, {}, kSize, gap, LRTB_LEFT);
                       }),
                  c.made);

        // Both checks, CheckOverArea and OverArea, must keep the same count.
        for (bool const byMembers : {false, true}) {
            CTMotionMgr<CMotionArea> cells;
            cells.SetArea(kRegion);
            cells.SetSize(kSize, {});
            cells.SetEdge(LRTB_LEFT);
            cells.m_cVelocity.SetVelX(1, 1);
            cells.MakeArea(gap);
            EXPECT_EQ(Made(cells,
                           [&] {
                               cells.UpdateOnly(1, 0);
                               byMembers ? cells.CheckOverArea(gap) : cells.OverArea(gap);
                           }),
                      c.made);
        }
    }
}

TEST(AreaRow, AMemberThatFliesOutOverTheFarSideIsGone) {
    CTMotionMgr<CMotionArea> cells;
    cells.SetArea(kRegion);
    cells.SetSize(kSize, {});
    cells.SetEdge(LRTB_LEFT);
    cells.m_cVelocity.SetVelX(1, 1);
    cells.MakeArea(CFPoint());
    // The row goes left at 1 while this member goes right at 5. Left alone it would be far beyond
    // the region after 100 steps.
    cells.AddTMotionMgr(1, CFRect(85, 0, 95, 10), CFPoint(5, 0), 0, 0, 0);
    for (int i = 0; i < 100; ++i) {
        cells.UpdateOnly(1, 0);
        cells.CheckOverArea(CFPoint());
    }
    for (auto const& [id, cell] : cells) EXPECT_LE(cell->Area().left, kRegion.right);
    // Removing the stray member must not cost the row its own last area, so the region stays
    // covered to its right side.
    EXPECT_GE(cells.back().second->Area().right, kRegion.right);
}

}  // namespace
