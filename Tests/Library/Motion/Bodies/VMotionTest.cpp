/*
 * Checks a single body: its flight step by step, timed glides and deletion, dragging by touch, and
 * the ways it is kept inside or outside rectangles and other bodies. Update returns what the step
 * did, and tests follow that result together with the place and velocity left behind. Other tests
 * use calls that shift the body at once or that merely compute a time, a corner or a matrix.
 */
#include "Library/Motion/Bodies/VMotion.h"

#include <gtest/gtest.h>

#include <cmath>

#include "Library/Base/LRTB.h"
#include "Tests/Support/VectorChecks.h"

namespace {

CVMotion Flying(tagVector3 pos, tagVector3 velocity, float accelerate = 0, tagVector3 gravity = {}) {
    CVMotion body;
    body.SetVMotion(pos, velocity, accelerate, gravity, 10, false);
    return body;
}

}  // namespace

TEST(VMotion, FliesUnderGravityAndFriction) {
    CVMotion body = Flying({100, 100}, {30, 0}, -10, {0, 50});
    CVMotion other;
    body.SetClashMotion(&other);
    // A step of no time moves nothing but still forgets the last clash partner.
    EXPECT_EQ(body.Update(0), VMOTIONUPDATE_NONE);
    EXPECT_EQ(body.GetClashMotion(), nullptr);

    EXPECT_EQ(body.Update(0.5f), VMOTIONUPDATE_MOVED);
    // 30 × 0.5 − 10 × 0.125 and 50 × 0.125
    EXPECT_TRUE(IsAbout(body.Pos(), {113.75f, 106.25f}));
    EXPECT_TRUE(IsAbout(body.PrevPos(), {100, 100}));
    EXPECT_TRUE(IsAbout(body.m_vVelocity, {25, 25}));

    body.SetFixed(true);
    EXPECT_EQ(body.Update(0.5f), VMOTIONUPDATE_NONE);
}

TEST(VMotion, FrictionBringsItToRest) {
    // Friction would take the speed from 1 to −1 in this step; it must stop at zero and not drive
    // the body backwards.
    CVMotion body = Flying({}, {1, 0}, -10);
    body.Update(0.2f);
    EXPECT_FALSE(body.IsVelocity());
    EXPECT_TRUE(body.Direct().IsClear());
    EXPECT_EQ(body.Update(0.2f), VMOTIONUPDATE_NONE);
}

TEST(VMotion, AUniformBodyKeepsItsSpeed) {
    CVMotion body = Flying({}, {3, 4});
    // A uniform body takes only the direction from a new velocity and keeps its speed of 5. Once
    // stopped, its speed is 0, so a new direction can't start it again.
    body.SetUniform(true);
    body.SetVelocity({0, 1});
    EXPECT_TRUE(IsAbout(body.m_vVelocity, {0, 5}));
    body.SetVelocity({});
    body.SetVelocity({0, 1});
    EXPECT_FALSE(body.IsVelocity());
}

TEST(VMotion, GlidesExactlyAsFarAsItWasTold) {
    // Steps that don't divide the second evenly, or far exceed it, must still land on the target:
    // the last one is cut short.
    for (float step : {0.1f, 0.3f, 0.7f, 5.0f}) {
        SCOPED_TRACE(step);
        CVMotion body;
        body.SetPos({10, 20});
        body.SetVMovePos({110, -30}, 1);
        int result = VMOTIONUPDATE_MOVED;
        // The count only keeps a glide that never ends from hanging the test; the smallest step
        // needs about 10 rounds.
        for (int i = 0; i < 20 && result == VMOTIONUPDATE_MOVED; ++i) result = body.Update(step);
        EXPECT_EQ(result, VMOTIONUPDATE_TIMEDEND);
        EXPECT_TRUE(IsAbout(body.Pos(), {110, -30}));
        EXPECT_EQ(body.Update(step), VMOTIONUPDATE_NONE);
    }
    CVMotion body;
    body.SetPos({10, 20});
    // A glide without duration happens at once, and the previous place moves along, so no step is
    // left to be tested for clashes.
    body.AddVMovePos({1, 2}, 0);
    EXPECT_TRUE(IsAbout(body.Pos(), {11, 22}));
    EXPECT_TRUE(IsAbout(body.PrevPos(), {11, 22}));
    EXPECT_FALSE(body.IsMoveProcess());
}

TEST(VMotion, GoesAfterItsTime) {
    CVMotion body = Flying({}, {10, 0});
    // The second argument takes the body out of clashes while it waits.
    body.SetDelete(0.5f, true);
    EXPECT_EQ(body.Update(0.3f), VMOTIONUPDATE_MOVED);
    EXPECT_TRUE(body.IsNoClash());
    EXPECT_FALSE(body.IsDelete());
    body.SetVMovePos({99, 0}, 1);
    // Only 0.2 of this step is left, so the body stops at 10 × 0.5 = 5. The glide's target is
    // stored but doesn't steer a body that is about to go.
    EXPECT_EQ(body.Update(0.3f), VMOTIONUPDATE_DELETE);
    EXPECT_TRUE(body.IsDelete());
    EXPECT_TRUE(IsAbout(body.Pos(), {5, 0}));
    EXPECT_TRUE(IsAbout(body.m_vMovePos, {99, 0}));
}

TEST(VMotion, FollowsTheFinger) {
    CVMotion body = Flying({50, 50}, {1, 0});
    EXPECT_FALSE(body.TouchDown({61, 50}));
    EXPECT_FALSE(body.TouchMove({70, 50}));
    // The rim at a distance of 10 still counts, 11 does not. The finger keeps its offset to the
    // centre: from (60, 50) to (66, 52) it carries the body by (6, 2).
    EXPECT_TRUE(body.TouchDown({60, 50}));
    EXPECT_TRUE(body.TouchMove({65, 52}));
    EXPECT_TRUE(body.TouchUp({66, 52}));
    EXPECT_TRUE(IsAbout(body.Pos(), {56, 52}));

    body.SetFixed(true);
    body.TouchDown({56, 52});
    // A fixed body can be touched and released but not dragged.
    EXPECT_FALSE(body.TouchMove({90, 90}));
    EXPECT_TRUE(body.TouchUp({57, 52}));
    EXPECT_FALSE(body.TouchUp({90, 90}));
    EXPECT_TRUE(IsAbout(body.Pos(), {56, 52}));
}

TEST(VMotion, IsHeldInAndOutOfRectangles) {
    struct Case {
        char const* what;
        bool inside;
        tagVector3 from;
        int sides;
        tagVector4 rect;
        int hit;
        tagVector3 to;
    };
    tagVector4 const field(0, 0, 480, 800);
    // A rectangle narrower than the body can't hold it, and the left side wins: 10, although the
    // right rim then passes 15. One without extent is ignored. Kept outside, a body goes to the
    // named side from wherever it is, even from x = 600 to 90.
    Case const cases[] = {
        {"past the left side", true, {-20, 400}, LRTB_ALL, field, LRTB_LEFT, {10, 400}},
        {"in the corner", true, {475, 795}, LRTB_ALL, field, LRTB_RIGHT | LRTB_BOTTOM, {470, 790}},
        {"over an open side", true, {475, 795}, LRTB_RIGHT, field, LRTB_RIGHT, {470, 795}},
        {"too narrow", true, {5, 400}, LRTB_ALL, {0, 0, 15, 800}, LRTB_LEFT, {10, 400}},
        {"without extent", true, {-20, 400}, LRTB_ALL, {0, 0, 0, 800}, 0, {-20, 400}},
        {"outside on the right", false, {600, 400}, LRTB_LEFT, {100, 0, 200, 800}, LRTB_LEFT, {90, 400}},
        {"out to the right", false, {150, 400}, LRTB_RIGHT, {100, 0, 200, 800}, LRTB_RIGHT, {210, 400}},
    };
    for (Case const& c : cases) {
        SCOPED_TRACE(c.what);
        CVMotion body = Flying(c.from, {});
        EXPECT_EQ(c.inside ? body.AreaLimitIn(c.sides, c.rect, {}) : body.AreaLimitOut(c.sides, c.rect, {}), c.hit);
        EXPECT_TRUE(IsAbout(body.Pos(), c.to));
    }
    CVMotion body = Flying({30, 400}, {});
    // The result is the way really covered: of −50 only −20 is possible before the rim meets the
    // left side.
    EXPECT_TRUE(IsAbout(body.MoveInAreaAddPos({-50, 0}, field, {}), {-20, 0}));
    EXPECT_TRUE(IsAbout(body.Pos(), {10, 400}));
}

TEST(VMotion, IsPushedOutOfAnotherBody) {
    CVMotion big;
    big.SetVMotion({100, 100}, 50, false);
    tagVector4 const field(0, 0, 480, 800);

    CVMotion body = Flying({90, 90}, {0, 10});
    // Each axis is cleared on its own by both radii: 100 + 60 and 100 − 60. The body thus ends
    // further away than two circles would need.
    EXPECT_TRUE(IsAbout(body.MoveOutArea(&big, field, {1, -1}), {70, -50}));
    EXPECT_TRUE(IsAbout(body.Pos(), {160, 40}));
    EXPECT_TRUE(body.MoveOutArea(&big, field, {1, -1}).IsClear()) << "it is out already";
    EXPECT_TRUE(body.MoveOutArea(nullptr, field, {1, -1}).IsClear());

    body = Flying({90, 100}, {0, 10});
    big.MovePos({60, 100});
    // Clearing the big body would put it at x = 0, so the field holds it at 10.
    body.MoveOutArea(&big, field, {-1, 0});
    EXPECT_TRUE(IsAbout(body.Pos(), {10, 100})) << "not past the field";

    body = Flying({90, 100}, {0, 10});
    // Without a given direction the body is pushed along its own velocity.
    EXPECT_TRUE(IsAbout(body.MoveOutArea(&big, field, {}), {0, 10})) << "30 away, less twice its radius";
}

// The arguments are start, target, velocity and acceleration. Zero also stands for a point that is
// never reached: with 1 and −2 the body gets only 0.25 far before it turns back.
TEST(VMotion, KnowsTheTimeToAPoint) {
    EXPECT_FLOAT_EQ(CVMotion::MotionTime({}, {10, 0}, {2, 0}, {}), 5);
    EXPECT_FLOAT_EQ(CVMotion::MotionTime({}, {10, 0}, {}, {2, 0}), std::sqrt(10.0f));
    EXPECT_EQ(CVMotion::MotionTime({}, {10, 0}, {}, {}), 0) << "never";
    EXPECT_EQ(CVMotion::MotionTime({}, {10, 0}, {1, 0}, {-2, 0}), 0) << "turns back before";
    // 6t − t² = 5 at 1 and at 5.
    EXPECT_FLOAT_EQ(CVMotion::MotionTime({}, {0, 5}, {0, 6}, {0, -2}), 1);
}

TEST(VMotion, FindsTheNearAndTheFarCorner) {
    tagVector4 const rect(0, 0, 100, 100);
    tagVector3 corner;
    // In the exact middle, left and top win.
    EXPECT_EQ(Flying({50, 50}, {}).FindNearEdge(rect, corner), LRTB_LEFT | LRTB_TOP);
    EXPECT_TRUE(IsAbout(corner, {0, 0}));
    EXPECT_EQ(Flying({60, 30}, {}).FindNearEdge(rect, corner), LRTB_RIGHT | LRTB_TOP);
    EXPECT_EQ(Flying({60, 30}, {}).FindFarEdge(rect, corner), LRTB_LEFT | LRTB_BOTTOM);
    EXPECT_TRUE(IsAbout(corner, {0, 100}));
}

TEST(VMotion, ItsMatrixScalesAndTurnsAboutIt) {
    CMatrix parent;
    parent.SetTranslate(5, 0, 0);
    // Scaling and turning come first, then the place less the given offset, then the parent: 30 −
    // 10 + 5 = 25. The point (1, 0) is doubled and turned to (0, 2) before it is shifted.
    CMatrix const matrix = Flying({30, 20}, {}).Matrix({10, 20}, &parent, {2, 2, 1}, std::acos(-1.0f) / 2);
    EXPECT_TRUE(IsAbout(matrix.TransformCoord({0, 0}), {25, 0}));
    EXPECT_TRUE(IsAbout(matrix.TransformCoord({1, 0}), {25, 2}));
}
