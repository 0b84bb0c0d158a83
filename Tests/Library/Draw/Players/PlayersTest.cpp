// The players, and what sets them apart.

#include "Library/Base/Time/KeyPlayer.h"

#include <gtest/gtest.h>

#include <initializer_list>
#include <vector>

#include "Library/Base/LRTB.h"
#include "Library/Draw/Keys/MoveProcess.h"
#include "Library/Draw/Keys/PosMove.h"
#include "Library/Draw/Players/DrawInfoMgr.h"
#include "Library/Draw/Players/ImageInfoMgr.h"
#include "Library/Draw/Players/MoveInfoDrawMgr.h"
#include "Library/Draw/Players/MoveInfoDrawVectorMgr.h"
#include "Library/View/Records/ResizeInfo.h"
#include "Tests/Support/Plane.h"
#include "Tests/Support/ScopedValue.h"

namespace {

// A step that passes a key while the track goes on reports both flags at once, so the tests
// compare with the pair.
constexpr int kNext = PLAYUPDATE_NEXT | PLAYUPDATE_ING;
constexpr int kPrev = PLAYUPDATE_PREV | PLAYUPDATE_ING;

/// Keys of 1, 2 and 3 seconds at x = 0, 100 and 300.
CMoveInfoMgr ThreeKeys() {
    // The time of a key is spent on the way to it, so the times add up: x is 0 until second 1,
    // reaches 100 at second 3 and 300 at second 6.
    CMoveInfoMgr player;
    player.AddMoveInfo(1, {0, 0}, true);
    player.AddMoveInfo(2, {100, 0}, true);
    player.AddMoveInfo(3, {300, 0}, true);
    return player;
}

struct Step {
    double dt;
    int result;
    float shown;
};

/// `shown` reads what the player shows.
template <class Player>
void Follow(Player& player, std::initializer_list<Step> steps, auto shown) {
    // The steps build on each other, since each update goes on from where the last one left the
    // player. The number in the message tells which step of the list went wrong first.
    int number = 0;
    for (Step const& step : steps) {
        ++number;
        EXPECT_EQ(player.Update(step.dt, false), step.result) << "step " << number;
        EXPECT_NEAR(shown(player), step.shown, 1e-3) << "step " << number;
    }
}

float KeyX(CMoveInfoMgr const& player) { return player.m_ptPos.x; }

// Every player, in every mode

constexpr float kAsAtStart = -1;

/// Half a second.
struct HalfSecond {
    int result;
    float blended, whole;  ///< What players show that blend, and those that show keys whole.
};
using HalfSeconds = std::vector<HalfSecond>;

// The marker -1 stands for whatever was read straight after Play. It cannot be taken for a real
// value here, because the track only shows 0 to 200.
constexpr HalfSecond kAgain{kNext | PLAYUPDATE_WRAP, kAsAtStart, kAsAtStart};
constexpr HalfSecond kBackAgain{kPrev, kAsAtStart, kAsAtStart};  // The key at 0 takes no time.

// The left side is taken by value, so a chain in the table extends a copy and leaves `there` and
// `back` as they are for the next row.
HalfSeconds operator+(HalfSeconds way, HalfSeconds const& more) {
    way.insert(way.end(), more.begin(), more.end());
    return way;
}

/// `x` reads what it shows of a track that leads from 0 to 100 and on to 200, in a second each.
void PlayInEveryMode(auto& player, bool blends, auto x) {
    // Two steps of half a second make up one key. Blended, the first second gives 50 and 100.
    // Shown whole, the key being approached is seen at once, so 100 is there after the first step
    // and 200 as soon as that key has been passed.
    HalfSeconds const there{{PLAYUPDATE_ING, 50, 100}, {kNext, 100, 200}, {PLAYUPDATE_ING, 150, 200}};
    // Backward the blended values mirror those above, but the key shown whole changes one step
    // later in value: 200 stays for half a second, then 100 is seen until the track ends at 0.
    HalfSeconds const back{{PLAYUPDATE_ING, 150, 200}, {kPrev, 100, 100}, {PLAYUPDATE_ING, 50, 100}};
    HalfSecond const end{PLAYUPDATE_END, 200, 200}, backAtStart{PLAYUPDATE_END, 0, 0};
    // A repeat count of 1 means one more run after the first, so the track is gone through twice.
    // The first run closes with the wrap step and only the second one with the end flag.
    struct {
        int mode;
        HalfSeconds steps;
    } const plays[] = {
        {0, there + HalfSeconds{end}},
        {PLAYMODE_INVERSE, back + HalfSeconds{backAtStart}},
        {PLAYMODE_LOOP, there + HalfSeconds{kAgain} + there + HalfSeconds{kAgain}},
        {PLAYMODE_LOOP | PLAYMODE_INVERSE, back + HalfSeconds{kBackAgain} + back + HalfSeconds{kBackAgain}},
        {PlayModeRepeat(1), there + HalfSeconds{kAgain} + there + HalfSeconds{end}},
        {PlayModeRepeat(1) | PLAYMODE_INVERSE, back + HalfSeconds{kBackAgain} + back + HalfSeconds{backAtStart}},
    };
    for (auto const& [mode, steps] : plays) {
        // The plus turns the constant into a plain integer, so that both elements of the list have
        // one type.
        for (int const frame : {0, +PLAYMODE_FRAME}) {
            ASSERT_TRUE(player.Play(0, mode | frame, 0));
            // This must be read before the first update, as the wrap steps are compared with it.
            float const atStart = x();
            int number = 0;
            for (HalfSecond const& step : steps) {
                SCOPED_TRACE(testing::Message() << "mode " << (mode | frame) << ", step " << ++number);
                EXPECT_EQ(player.Update(0.5, false), step.result);
                // Frame mode makes a blending player show its keys whole, so the second column
                // counts for it too. A player that cannot blend uses that column in both rounds.
                float const shown = blends && !frame ? step.blended : step.whole;
                EXPECT_NEAR(x(), shown == kAsAtStart ? atStart : shown, 1e-3);
                // Only steps in the middle of a key try the pause. This also keeps the marker -1
                // away from the comparison below, since the steps that carry it report a passed
                // key.
                if (step.result != PLAYUPDATE_ING) continue;
                player.Pause();
                // The paused half second must not count: the next step of the list expects the
                // track to go on from the same place.
                EXPECT_EQ(player.Update(0.5, true), 0);
                EXPECT_NEAR(x(), shown, 1e-3) << "paused";
                player.Resume();
            }
        }
    }
}

TEST(KeyPlayer, EveryPlayerPlaysInEveryMode) {
    // The expected positions are plain track units, so a default resize record takes the place of
    // the global one while the test runs.
    ScopedValue fit(gtResizeInfo, tagResizeInfo());
    CMoveInfoMgr key;
    CPosMove point;
    CDrawInfoMgr record;
    CDrawImageInfoMgr picture;
    CImageInfoMgr images;
    CMoveInfoDrawMgr quad;
    CMoveInfoDrawVectorMgr group;
    CFRect const source(0, 0, 10, 10);
    quad.CreateDrawImageVecTexInfoMgr(1, {0, 0}, 10, 10, 0);
    for (int const x : {0, 20}) group.AddDrawImageVecTexInfo(1, {x, 0}, source, 10, 10);
    for (int i = 0; i < 3; ++i) {
        CFPoint const pos(i * 100, 0);
        // The first key takes no time, so the track starts at 0 and spends one second on each of
        // the other two keys.
        double const time = i == 0 ? 0 : 1;
        key.AddMoveInfo(time, pos, true);
        point.AddVector(time, pos);
        record.AddDrawInfo(time, pos, 10, 10);
        picture.AddDrawImageInfo(time, 1, pos, source, 10, 10);
        images.AddImageInfo(time, i, 10, 10);
        if (i == 0) continue;  // These have their first key from the quad.
        quad.AddMoveInfoDrawMgr(time, pos, true, 0);
        group.AddMoveInfoDrawMgr(time, pos, true, 0);
    }
    PlayInEveryMode(key, true, [&] { return key.m_ptPos.x; });
    PlayInEveryMode(point, true, [&] { return point.x; });
    PlayInEveryMode(record, true, [&] { return record.m_vertices[2].x; });
    PlayInEveryMode(picture, true, [&] { return picture.m_vertices[2].x; });
    // The textures are numbered 0, 1 and 2, and times 100 they fit the same expected values as the
    // positions.
    PlayInEveryMode(images, false, [&] { return images.m_nTexture * 100.0f; });
    PlayInEveryMode(quad, true, [&] { return quad.m_vertices[2].x; });
    // The last quad of the group starts 20 to the right of the first one and keeps that distance,
    // so it is taken off again.
    PlayInEveryMode(group, true, [&] { return group.CVDrawImageVecTexInfo::back().m_vertices[2].x - 20; });
}

// What sets them apart

TEST(KeyPlayer, BlendsFromKeyToKey) {
    CMoveInfoMgr player = ThreeKeys();
    // The start lies 0.5 seconds into the second key, which takes 2 seconds: 0.5 / 2 of the way
    // from 0 to 100 is 25.
    ASSERT_TRUE(player.Play(1.5, 0, 0));
    EXPECT_FLOAT_EQ(KeyX(player), 25);
    EXPECT_EQ(player.GetDirect(), LRTB_RIGHT);
    // The first step leads to 2.1 seconds in the second key, so 0.1 is carried over into the
    // third, which takes 3 seconds: 100 + 200 * 0.1 / 3. Once the end has been reported, a further
    // update returns 0 and leaves the last key in view.
    Follow(player,
           {{1.6, kNext, 100 + 200 * 0.1f / 3}, {1.4, PLAYUPDATE_ING, 200}, {1.5, PLAYUPDATE_END, 300}, {1, 0, 300}},
           KeyX);

    ASSERT_TRUE(player.Play(0, PLAYMODE_INVERSE, 0));
    // Backward a key spends its time on the way to the one before it: 3 seconds from 300 to 100,
    // then 2 from 100 to 0. The first key has none before it, so its own second passes at 0 before
    // the end is reported.
    Follow(
        player,
        {{1.5, PLAYUPDATE_ING, 200}, {1.5, kPrev, 100}, {1, PLAYUPDATE_ING, 50}, {1, kPrev, 0}, {1, PLAYUPDATE_END, 0}},
        KeyX);
}

TEST(KeyPlayer, ShowsKeysWholeInFrameMode) {
    CMoveInfoMgr player = ThreeKeys();
    player.Play(0, PLAYMODE_FRAME, 0);
    // The changes come when the sum of the steps passes 1 and 3 seconds: 1.5 shows the second key,
    // 2.9 still does, and 3.1 shows the third.
    Follow(player,
           {{0.5, PLAYUPDATE_ING, 0},
            {1, kNext, 100},
            {1.4, PLAYUPDATE_ING, 100},
            {0.2, kNext, 300},
            {3, PLAYUPDATE_END, 300}},
           KeyX);
}

TEST(KeyPlayer, PicksKeysByTheRateOfOneRun) {
    CMoveInfoMgr player;
    // The keys have no times of their own. In this mode the length set on the process decides, and
    // Play refuses to start while there is none.
    for (int i = 0; i < 5; ++i) player.AddMoveInfo(0, {i, 0}, true);
    EXPECT_FALSE(player.Play(0, PLAYMODE_RATE, 0)) << "without a length";
    for (bool const inverse : {false, true}) {
        player.m_tProcess.SetProcess(4);
        player.Play(0, PLAYMODE_RATE | (inverse ? PLAYMODE_INVERSE : 0), 0);
        EXPECT_EQ(KeyX(player), inverse ? 4 : 0);
        // After 3.9 of 4 seconds, forward play is at 3.9 and shows key 3, while backward play has
        // 0.1 left and shows key 0: both round down. The last key in the direction of play is seen
        // at the end.
        Follow(player,
               {{2, PLAYUPDATE_ING, 2},
                {1.9, PLAYUPDATE_ING, inverse ? 0.0f : 3.0f},
                {0.1, PLAYUPDATE_END, inverse ? 0.0f : 4.0f}},
               KeyX);
    }
}

TEST(KeyPlayer, HoldsTheCurrentKey) {
    CMoveInfoMgr player = ThreeKeys();
    player.SetMoveInfoMgr(1);
    // With the delay mode the player stays on key 1. It shows 100 at first, then blends from 0 to
    // 100 over the 2 seconds of that key, and starts on the same blend again instead of going on
    // to 300.
    player.Play(0, PLAYMODE_DELAY | PLAYMODE_LOOP, 0);
    EXPECT_EQ(KeyX(player), 100);
    Follow(player, {{1, PLAYUPDATE_ING, 50}, {1, kNext, 100}, {0.5, PLAYUPDATE_ING, 25}}, KeyX);
    player.Stop();
    EXPECT_EQ(player.m_nIndex, 1);
}

TEST(KeyPlayer, LoopsAndRepeats) {
    CMoveInfoMgr player;
    player.AddMoveInfo(1, {7, 0}, true);
    // A single key has nothing to blend with, so 7 is shown throughout, and only the results tell
    // that a run has ended and the next has begun.
    player.Play(0, PLAYMODE_LOOP, 5);
    Follow(player, {{0.5, PLAYUPDATE_ING, 7}, {0.5, kNext | PLAYUPDATE_WRAP, 7}}, KeyX);
    player.Play(0, PLAYMODE_LOOP | PLAYMODE_INVERSE, 5);
    Follow(player, {{1, kPrev | PLAYUPDATE_WRAP, 7}}, KeyX);

    // A reserved value on the key adds its flag to each step that completes the key, the last one
    // included.
    player.ChangeMoveInfoReserved(0, 3);
    player.Play(0, PlayModeRepeat(2) | 1 << 15, 5);
    int const again = kNext | PLAYUPDATE_WRAP | PLAYUPDATE_RESERVED;
    // Two repeats make three runs: two wraps and then the end. The count in the play mode has gone
    // down to 0 by then, while the act 5 given to Play is still known.
    Follow(player, {{1, again, 7}, {1, again, 7}, {1, PLAYUPDATE_END | PLAYUPDATE_RESERVED, 7}}, KeyX);
    EXPECT_EQ(player.m_nPlayMode, PlayModeRepeat(0));
    EXPECT_TRUE(player.IsMoveAct(5));
}

TEST(KeyPlayer, EndsAtAKeyWithoutTimeButStartsBehindIt) {
    CMoveInfoMgr player;
    // The number of keys so far serves as x, so the keys lie at 0, 1 and 2 with times 0, 1 and 0.
    for (double const time : {0, 1, 0}) player.AddMoveInfo(time, {player.TotalMoveInfo(), 0}, true);
    for (double const start : {0.0, -1.0}) {
        EXPECT_TRUE(player.Play(start, 0, 0));
        // The second step completes the key at 1 and, as the last key takes no time, ends on 2 in
        // the same update. A start before 0 plays just like one at 0.
        Follow(player, {{0.5, PLAYUPDATE_ING, 0.5f}, {0.5, PLAYUPDATE_END, 2}}, KeyX);
    }
    // The track is 1 second long, so a start at 1 leaves nothing to play. Play returns false but
    // still shows the last key.
    EXPECT_FALSE(player.Play(1, 0, 0)) << "past the last key";
    EXPECT_EQ(KeyX(player), 2);
    CMoveInfoMgr empty;
    EXPECT_FALSE(empty.Play(0, 0, 0));
    EXPECT_EQ(empty.Update(1, true), 0);
}

TEST(KeyPlayer, WaitsOnceForItsStart) {
    for (int const mode : {0, +PLAYMODE_FRAME}) {
        CMoveInfoMgr player = ThreeKeys();
        player.SetProcessDelay(1);
        ASSERT_TRUE(player.Play(0, mode, 0));
        // The wait of 1 second ends in the third step, at 1.2. That step only reports the end of
        // the wait, and the track moves on with the next one.
        Follow(player,
               {{0.4, PLAYUPDATE_DELAY, 0},
                {0.4, PLAYUPDATE_DELAY, 0},
                {0.4, PLAYUPDATE_DELAY_END, 0},
                {0.5, PLAYUPDATE_ING, 0}},
               KeyX);
        // The wait has been used up by the first play, so a second play starts at once.
        player.Play(0, mode, 0);
        EXPECT_FALSE(player.IsPlayDelay());
    }
}

TEST(KeyPlayer, PausesAndReplays) {
    CMoveInfoMgr player = ThreeKeys();
    // Two seconds lead 1 second into the second key. With 0.5 more before the pause and 0.25 after
    // it, 1.75 of its 2 seconds are over: 87.5.
    player.Play(2, 0, 0);
    player.Update(0.5, false);
    player.Pause();
    EXPECT_EQ(player.Update(1, false), 0);
    player.Resume();
    Follow(player, {{0.25, PLAYUPDATE_ING, 87.5f}}, KeyX);
    // 1.75 seconds into the second key become as much of the track.
    player.ReSetPlay();
    // Counted from the start of the track, 1.75 seconds are only 0.75 into the second key: 100 *
    // 0.75 / 2.
    EXPECT_FLOAT_EQ(KeyX(player), 37.5f);
    player.ReSet(false);
    EXPECT_EQ(KeyX(player), 0);
}

TEST(KeyPlayer, MovesTheTrackAlong) {
    CMoveInfoMgr player = ThreeKeys();
    player.SetMoveInfoMgr(1);
    // The target is meant for the current key at (100, 0), so the move is (-10, 5). Each key is
    // shifted by it, which takes the last from 300 to 290.
    EXPECT_EQ(player.SetMove({90, 5}, true), CFPoint(-10, 5));
    EXPECT_EQ(player[2].m_ptPos, CFPoint(290, 5));
}

TEST(ImageInfoMgr, ShowsImagesForTheirTimes) {
    ScopedValue fit(gtResizeInfo, tagResizeInfo());
    CImageInfoMgr player;
    player.SetDrawImageVecTexInfo(9, {0, 0}, 50, 50, 0);
    player.AddImageInfo(0.5, 1, 10, 10);
    player.AddImageInfo(0.5, 2, 20, 20);
    auto const texture = [](CImageInfoMgr const& p) { return static_cast<float>(p.m_nTexture); };
    for (int const mode : {0, +PLAYMODE_FRAME}) {
        player.Play(0, mode, 3);
        EXPECT_EQ(player.m_nTexture, 1);
        Follow(player, {{0.6, kNext, 2}, {0.4, PLAYUPDATE_END, 2}}, texture);
    }
    // Without an edge the quad keeps its own size of 50, whatever the size of the images.
    EXPECT_EQ(player.m_rcDst.Width(), 50);

    player.m_nEdge = LRTB_RIGHT | LRTB_BOTTOM;
    player.Play(0, 0, 3);
    EXPECT_EQ(player.m_rcDst.Width(), 50) << "the first step resizes";
    player.Update(0.1, false);
    // The edges name the corner that stays in place: an image of 10 x 10 ends at 50 on both axes
    // and so starts at 40.
    EXPECT_EQ(player.m_rcDst, CFRect(40, 40, 50, 50));
    player.ReSetPlay();
    EXPECT_FALSE(player.IsMoveAct(1));

    player.AddImageInfo("empty");
    // The entry at 2 has no image to show. The index moves there all the same, while the texture
    // of the image shown before remains.
    EXPECT_FALSE(player.SetImageInfoMgr(2));
    EXPECT_EQ(player.m_nIndex, 2);
    EXPECT_EQ(player.m_nTexture, 1);
    EXPECT_TRUE(player.SetImageInfoMgr(7, nullptr));
}

TEST(DrawInfoMgr, StartsOnTheRecordToWhichItGoes) {
    ScopedValue fit(gtResizeInfo, tagResizeInfo());
    CDrawInfoMgr player;
    for (float const x : {0, 100, 200}) player.AddDrawInfo(x == 0 ? 0.2 : 0.4, {x, 0}, 10, 10);
    auto const left = [](CDrawInfoMgr const& p) { return p.m_rcDst.left; };
    // The start is 0.1 seconds into the second record. Play shows that record whole, at 100, and
    // the blend is seen from the first update on: 0.2 of 0.4 seconds gives 50.
    player.Play(0.3, 0, 0);
    EXPECT_EQ(player.m_rcDst.left, 100);
    Follow(player, {{0.1, PLAYUPDATE_ING, 50}, {0.2, kNext, 100}, {0.5, PLAYUPDATE_END, 200}}, left);

    player.m_tProcess.SetProcess(1);
    player.Play(0, PLAYMODE_RATE | PLAYMODE_INVERSE, 0);
    EXPECT_EQ(player.m_rcDst.left, 200);
    Follow(player, {{0.5, PLAYUPDATE_ING, 100}, {0.5, PLAYUPDATE_END, 0}}, left);

    // A move that is not to a position shifts all records by that much. Without records there is
    // nothing to move, and the result is a zero point.
    EXPECT_EQ(player.SetMove({10, 0}, false, nullptr, true), CFPoint(10, 0));
    EXPECT_EQ(player[2].second.m_rcDst.left, 210);
    EXPECT_EQ(CDrawInfoMgr().SetMove({10, 0}, false, nullptr, true), CFPoint());
}

TEST(DrawImageInfoMgr, ShowsThePictureToWhichItGoesOrBlendsThePiece) {
    ScopedValue fit(gtResizeInfo, tagResizeInfo());
    CDrawImageInfoMgr player;
    player.AddDrawImageInfo(0.0, 1, {0, 0}, {0, 0, 10, 10}, 100, 100);
    player.AddDrawImageInfo(1.0, 2, {100, 0}, {40, 0, 50, 10}, 100, 100);
    for (int const mode : {0, +PLAYMODE_SIZE}) {
        player.Play(0, mode, 0);
        player.Update(0.25, false);
        EXPECT_EQ(player.m_rcDst.left, 25);
        EXPECT_EQ(player.m_nTexture, 2);
        // The picture of the second key is in use from the start of the blend. Its piece is taken
        // whole, at 40, unless the size mode blends it too: a quarter of the way from 0 to 40 is
        // 10.
        EXPECT_EQ(player.m_rcSrc.left, mode ? 10 : 40);
    }
}

TEST(PosMove, TravelsAlongItsPath) {
    CPosMove point;
    auto const x = [](CPosMove const& p) { return p.x; };
    point.SetPosProcess(2, {100, 50}, true);
    point.Play(0, 0, 0);
    // Play shows the target at first. The path from 0 is seen with the first update: 0.5 of 2
    // seconds gives 25.
    EXPECT_EQ(point.GetPos(), CFPoint(100, 50));
    Follow(point, {{0.5, PLAYUPDATE_ING, 25}, {1.5, PLAYUPDATE_END, 100}}, x);
    point.Play(0, PLAYMODE_INVERSE, 0);
    Follow(point, {{1, PLAYUPDATE_ING, 50}, {1, PLAYUPDATE_END, 0}}, x);

    point.m_rcBounds = {0, 0, 60, 60};
    // Both ends are brought into the bounds when the path is set: -20 becomes 0 and 90 becomes 60.
    // A later move shifts the whole path without regard to them, so its end gets to 70.
    point.SetPosProcess(1, CFPoint(-20, 0), CFPoint(90, 90));
    EXPECT_EQ(point.GetPos(), CFPoint(0, 0));
    EXPECT_EQ(point[1].second, CFPoint(60, 60));
    EXPECT_EQ(point.SetMove({10, 10}, false), CFPoint(10, 10));
    EXPECT_EQ(point[1].second, CFPoint(70, 70));

    ScopedValue velocity(gtResizeInfo.m_fMoveVelocity, 25);
    // The old bounds would cut the new path at 60 and with it the time.
    point.m_rcBounds.Clear();
    // The time is the distance over the speed: 100 / 50 is 2 seconds. A speed of 0 takes the
    // global velocity of 25 instead, which gives 4.
    for (auto const& [speed, time] : {std::pair(50, 2.0), {0, 4.0}}) {
        point.SetPosProcessVelocity({0, 0}, {100, 0}, static_cast<float>(speed));
        EXPECT_EQ(point[1].first, time);
    }
}

TEST(MoveProcess, MovesOneKeyToAnother) {
    CMoveProcess move;
    auto const x = [](CMoveProcess const& m) { return m.m_ptPos.x; };
    move.SetMoveProcess(1, CFPoint(0, 0), CFPoint(100, 0), 4);
    ASSERT_TRUE(move.Play(0, 0, 0));
    Follow(move, {{0.25, PLAYUPDATE_ING, 25}, {1, PLAYUPDATE_END, 100}, {1, 0, 100}}, x);
    move.Play(0, PLAYMODE_INVERSE | PLAYMODE_LOOP, 0);
    EXPECT_EQ(move.m_ptPos.x, 100);
    // The second step runs 0.25 seconds past the end of the run. The rest is dropped, so the new
    // run starts at exactly 100 and not at 75.
    Follow(move, {{0.25, PLAYUPDATE_ING, 75}, {1, kPrev, 100}}, x);
    // A start past the length of 1 second is already at the far end, yet the end is only reported
    // by the next update.
    move.Play(2, PLAYMODE_INVERSE, 0);
    EXPECT_EQ(move.m_ptPos.x, 0);
    Follow(move, {{0.1, PLAYUPDATE_END, 0}}, x);

    // A move without a length cannot be played, and updates then report nothing.
    move.SetMoveProcess(0, CFPoint(0, 0), CFPoint(100, 0), 4);
    EXPECT_FALSE(move.Play(0, 0, 0));
    EXPECT_EQ(move.Update(1, true), 0);
}

}  // namespace
