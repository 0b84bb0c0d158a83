/*
 * Plays a track of positions through a small player that supplies its own live key, start key and
 * change handler. The first key added also brings in a start key at the object's current place,
 * and each update then blends the live key and reports the change.
 */
#include "Library/Base/Time/TrackPlayer.h"

#include "Library/Base/Lists/PairVector.h"
#include "Tests/Support/Plane.h"

namespace {

struct Spot {
    CFPoint pos;
    int visits = 0;

    // A missing end leaves the position alone, and visits isn't blended, so the mark of 7 stays on
    // the start key.
    void SetLerp(Spot const* from, Spot const* to, double rate) {
        if (!from || !to) return;
        pos = from == to ? to->pos : from->pos + (to->pos - from->pos) * static_cast<float>(rate);
    }
};

/// A player that sends no messages, and marks its start keys.
struct Walker : CTTrackPlayer<CTPairVector<double, Spot>, CProcess> {
    Spot live;
    CFPoint walked;

    void Go(double time, CFPoint to) {
        BeginTrack(time);
        AddVector(time, Spot{to});
    }

protected:
    Spot& LiveKey() override { return live; }
    void LiveKeyChanged() override { walked += live.pos - m_tPrevKey.pos; }
    Spot StartKey() override { return {live.pos, 7}; }
};

TEST(TrackPlayer, WalksFromWhereTheObjectIsAndTellsEachChange) {
    Walker walker;
    walker.live.pos = {10, 20};
    walker.Go(1, {30, 0});
    walker.Go(2, {30, 40});
    ASSERT_EQ(walker.TotalProcess(), 3);
    EXPECT_EQ(walker[0].second.visits, 7);
    // The start key takes 0.001 seconds ahead of the 1 and 2 given.
    EXPECT_DOUBLE_EQ(walker.TrackTime(), 3.001);

    ASSERT_TRUE(walker.Play(0, 0, MOVEACT_CLEARKEYS | MOVEACT_DELETE));
    walker.Update(0.501);
    // 0.501 less the start key's 0.001 is half of the first leg, midway between (10, 20) and (30,
    // 0).
    EXPECT_TRUE(PointNear(walker.live.pos, {20, 10}));
    EXPECT_NEAR(walker.PlayedTrackTime(), 0.501, 1e-9);
    EXPECT_NEAR(walker.RestTrackTime(), 2.5, 1e-9);

    walker.Update(1);
    EXPECT_EQ(walker.Update(5), PROCESS_END | MoveActToEnd(MOVEACT_CLEARKEYS | MOVEACT_DELETE));
    EXPECT_EQ(walker.live.pos, CFPoint(30, 40));
    // The reported changes add up to the whole way, (30, 40) - (10, 20), however uneven the steps
    // were.
    EXPECT_TRUE(PointNear(walker.walked, {20, 20}));
    EXPECT_EQ(walker.TotalProcess(), 0);
}

}  // namespace
