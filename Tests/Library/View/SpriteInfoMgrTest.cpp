/*
 * Plays a track of three keys in each mode and checks the status that Update returns together with
 * the look left in the manager. Play sets the start and the mode and reports whether there is
 * anything to play; Update then advances the time and writes the current name, position, rotation,
 * scale, alpha and flip into the manager's own fields. Further tests cover repeats, delays, keys
 * without time, moving the track and walking through it.
 */
#include "Library/View/SpriteInfoMgr.h"

#include "Library/View/Records/ObjectView.h"
#include "Tests/Support/Allocations.h"
#include "Tests/Support/Plane.h"

namespace {

/// Three keys of half a second each, at x = 0, 100 and 200.
struct SpriteInfoMgr : testing::Test {
    CSpriteInfoMgr mgr;

    SpriteInfoMgr() {
        mgr.AddSpriteInfo(0.5, "a", {0, 0}, 1, 0, 255, 0);
        mgr.AddSpriteInfo(0.5, "b", {100, 0}, 2, 90, 0, VIEWFLIP_X);
        mgr.AddSpriteInfo(0.5, "c", {200, 0}, 1, 0, 255, 0);
    }
};

TEST_F(SpriteInfoMgr, PlaysEachModeInQuarterSeconds) {
    struct Step {
        int status;
        char const* name;
        float x;
    };
    struct {
        int mode;
        std::vector<Step> steps;
    } const cases[] = {
        {0, {{2, "a", 0}, {0x1002, "b", 0}, {2, "b", 50}, {0x1002, "c", 100}, {2, "c", 150}, {0x40, "c", 200}}},
        {PLAYMODE_INVERSE,
         {{2, "b", 150}, {0x802, "a", 100}, {2, "a", 50}, {0x802, "a", 0}, {2, "a", 0}, {0x40, "a", 0}}},
        {PLAYMODE_FRAME,
         {{2, "a", 0}, {0x1002, "b", 100}, {2, "b", 100}, {0x1002, "c", 200}, {2, "c", 200}, {0x40, "c", 200}}},
        {PLAYMODE_FRAME | PLAYMODE_INVERSE | PLAYMODE_LOOP,
         {{2, "c", 200}, {0x802, "b", 100}, {2, "b", 100}, {0x802, "a", 0}, {2, "a", 0}, {0x882, "c", 200}}},
        {PLAYMODE_RATE, {{2, "a", 0}, {2, "b", 100}, {2, "b", 100}, {0x40, "c", 200}, {0, "c", 200}}},
        {PLAYMODE_RATE | PLAYMODE_INVERSE | PLAYMODE_LOOP,
         {{2, "b", 100}, {2, "b", 100}, {2, "a", 0}, {0x802, "c", 200}}},
    };
    for (auto const& c : cases) {
        // Only the rate modes finish within this time; the others take the keys' own 1.5 seconds.
        mgr.SetRunTime(1);
        ASSERT_TRUE(mgr.Play(0, c.mode, 0));
        for (Step const& step : c.steps) {
            SCOPED_TRACE(testing::Message() << "mode " << c.mode << ", step " << &step - c.steps.data());
            // In mode 0 a key's time is spent moving to it from the one before: at 0.75 the track
            // is halfway through "b", at x = 50. PLAYMODE_FRAME jumps to the key's place instead.
            // PLAYMODE_RATE picks key 2 * time, rounded down, so 0.75 gives 1.5 and thus "b"; only
            // at 1 is "c" reached.
            EXPECT_EQ(mgr.Update(0.25, false), step.status);
            EXPECT_EQ(mgr.m_strName, step.name);
            EXPECT_EQ(mgr.m_ptPos.x, step.x);
        }
    }
}

TEST_F(SpriteInfoMgr, StartsInsideTheTrackAndBlendsTowardsTheNextLook) {
    ASSERT_TRUE(mgr.Play(0.625, 0, 0));
    EXPECT_EQ(mgr.m_ptPos.x, 100);
    mgr.Update(0.125, false);
    // Time 0.75 is halfway through the second key, so each value lies midway between "a" and "b":
    // rotation 45, scale 1.5, and alpha 255 / 2 cut to 127. The flip is taken from "b" at once.
    EXPECT_EQ(mgr.m_fRotate, 45);
    EXPECT_EQ(mgr.m_fScaleY, 1.5f);
    EXPECT_EQ(mgr.m_nAlpha, 127);
    EXPECT_TRUE(mgr.IsFlipX());
    EXPECT_FALSE(mgr.IsFlipY());

    // Starting at the very end leaves nothing to play, yet the last key's look is still applied.
    EXPECT_FALSE(mgr.Play(1.5, 0, 0)) << "also while playing";
    EXPECT_EQ(mgr.m_strName, "c");
}

TEST_F(SpriteInfoMgr, RepeatsAsOftenAsToldWithoutAllocating) {
    mgr.Play(0, PlayModeRepeat(2), 0);
    AllocationCounter const allocations;
    // Three updates of half a second make one pass. A repeat count of 2 means two further passes,
    // so the track ends only after the third.
    for (int last : {0x1082, 0x1082, 0x40}) {
        mgr.Update(0.5, false);
        mgr.Update(0.5, false);
        EXPECT_EQ(mgr.Update(0.5, false), last);
    }
    EXPECT_EQ(allocations.Count(), 0u);
}

TEST_F(SpriteInfoMgr, AKeyWithoutTimeEndsTheTrack) {
    mgr.ChangeID(1, 0);
    mgr.Play(0, PLAYMODE_FRAME, 0);
    EXPECT_EQ(mgr.Update(0.5, true), 0x1002);
    // With true the time advances, as the returned status shows, but the name stays that of the
    // old key.
    EXPECT_EQ(mgr.m_strName, "a");
    EXPECT_EQ(mgr.Update(0.5, false), PROCESS_END);
}

TEST_F(SpriteInfoMgr, DelayHoldsTheSelectedKey) {
    mgr.SetSpriteInfoMgr(1);
    ASSERT_TRUE(mgr.Play(0, PLAYMODE_DELAY, 0));
    EXPECT_EQ(mgr.Update(0.25, false), PROCESS_ING);
    mgr.Pause();
    // Time passed while paused is not counted: the delay still needs its remaining quarter second
    // after Resume.
    EXPECT_EQ(mgr.Update(9, false), 0);
    mgr.Resume();
    EXPECT_EQ(mgr.Update(0.25, false), PROCESS_END);
    EXPECT_EQ(mgr.m_strName, "b");

    EXPECT_FALSE(mgr.SetSpriteInfoMgr(5));
    // A failed selection leaves no key to wait for, so the delay cannot start; the look shown
    // before stays.
    EXPECT_FALSE(mgr.Play(0, PLAYMODE_DELAY, 0));
    EXPECT_EQ(mgr.m_strName, "b");
}

TEST_F(SpriteInfoMgr, AnEmptyTrackPlaysInNoMode) {
    mgr.DelSpriteInfo();
    // The unary plus turns each constant into a plain int, since a braced list in a range-for
    // needs a single element type.
    for (int mode : {0, +PLAYMODE_FRAME, +PLAYMODE_RATE, +PLAYMODE_DELAY}) {
        mgr.SetRunTime(1);
        EXPECT_FALSE(mgr.Play(0, mode, 0)) << mode;
    }
}

TEST_F(SpriteInfoMgr, MovesTheWholeTrack) {
    mgr.SetSpriteInfoMgr(1);
    EXPECT_EQ(mgr.SetMove({110, 5}, true), CFPoint(10, 5));
    mgr.ReSet(true);
    // The selected key was moved by (10, 5), and the last key, first at x = 200, has moved along
    // with it.
    EXPECT_EQ(mgr.GetSpriteInfoPtr()->m_ptPos, CFPoint(210, 5));
}

TEST_F(SpriteInfoMgr, WalksTellWhereTheyStand) {
    EXPECT_EQ(mgr.AddSpriteInfo("d", CFRect(1, 2, 3, 4), {0, 0}, 1, 0, 255, 0), 3);
    double time = 1;
    tagSpriteInfo* key = nullptr;
    ASSERT_TRUE(mgr.EndSpriteInfo(time, &key));
    // The key was added without a time, so the 1 passed in is overwritten with 0.
    EXPECT_EQ(time, 0);
    EXPECT_EQ(key->m_rcArea, CFRect(1, 2, 3, 4));
    ASSERT_TRUE(mgr.PrevSpriteInfo(time, &key));
    // Stepping back from index 3 gives 2; the walk from the beginning is asked for its place
    // separately and stands at 1.
    EXPECT_EQ(mgr.EndSpriteInfoToArray(), 2);
    ASSERT_TRUE(mgr.BeginSpriteInfo(&key) && mgr.NextSpriteInfo(time, &key));
    EXPECT_EQ(mgr.BeginSpriteInfoToArray(), 1);
}

TEST(SpriteInfo, ListRefillsRecordsAndClearKeepsTheName) {
    CVSpriteInfo list;
    list.AddSpriteInfo("a", CFRect(1, 2, 3, 4), {0, 0}, 1, 0, 255, 0);
    EXPECT_FALSE(list.ChangeSpriteInfo(1, 2, 3));
    EXPECT_TRUE(list.ChangeSpriteInfo(0, "b", {5, 5}, 1, 0, 255, 0));
    // Refilling without an area clears the old one, while the call with two numbers below changes
    // the scales alone.
    EXPECT_TRUE(list[0].m_rcArea.IsClear());
    EXPECT_TRUE(list.ChangeSpriteInfo(0, 2, 3));
    EXPECT_EQ(CFPoint(list[0].m_fScaleX, list[0].m_fScaleY), CFPoint(2, 3));
    list[0].Clear();
    EXPECT_EQ(list[0].m_strName, "b");
    EXPECT_EQ(list[0].m_fScaleY, 1);
}

}  // namespace
