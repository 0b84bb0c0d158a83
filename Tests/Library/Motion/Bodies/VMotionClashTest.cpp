/*
 * Checks how a round body meets segments, quads, bounds, pegs and other obstacles, and what a hit
 * does to its place and speed. Some tests call the geometric checks with bare positions; others
 * fly a body through one Update and hand it to a response or to Clash, which work with the place
 * before that step as well as the one after it. Y grows downwards, so the top is the side with the
 * smaller y. The switches are static members of CVMotionClash, so each test that changes one does
 * it through a ScopedValue.
 */
#include "Library/Motion/Bodies/VMotionClash.h"

#include <gtest/gtest.h>

#include "Library/Base/LRTB.h"
#include "Library/Motion/Bodies/VMotionArea.h"
#include "Library/Motion/Bodies/VMotionPoly.h"
#include "Library/Motion/Bodies/VMotionVecArcs.h"
#include "Tests/Support/ScopedValue.h"
#include "Tests/Support/VectorChecks.h"

namespace {

/// A circle of radius 10 that has just made a step of a second.
CVMotion Stepped(tagVector3 from, tagVector3 to) {
    CVMotion body;
    // Without acceleration or gravity the step ends exactly at `to`, PrevPos stays `from`, and the
    // velocity equals the distance of the step.
    body.SetVMotion(from, to - from, 0, {}, 10, false);
    body.Update(1);
    return body;
}

// A peg gets no velocity and no Update. Its radius of 10 and a ball's 10 make them touch at a
// distance of 20, which the expected places below rely on.
CVMotion Peg(tagVector3 pos) {
    CVMotion peg;
    peg.SetVMotion(pos, 10, false);
    return peg;
}

}  // namespace

// The move puts the centre back to a distance of 10 on the side it came from. In "crossed" it went
// from 20 to −4, so it takes 14, not 6, to stand at 10 again.
TEST(VMotionClash, ACircleStopsAtASegment) {
    struct Case {
        char const* what;
        tagVector3 previous;
        tagVector3 position;
        bool hit;
        tagVector3 move;
        tagVector3 contact;
    };
    // A hit needs movement: the body at rest overlaps the segment by 5 and is still left alone.
    // The contact is filled in without a hit too, even at x = 150 beyond the segment's end, so a
    // caller must look at the result before using it.
    Case const cases[] = {
        {"near", {50, 20}, {50, 5}, true, {0, 5}, {50, 0}},
        {"crossed", {50, 20}, {50, -4}, true, {0, 14}, {50, 0}},
        {"on it", {50, 20}, {50, 0}, true, {0, 10}, {50, 0}},
        {"from below", {40, -20}, {45, -5}, true, {0, -5}, {45, 0}},
        {"at rest", {50, 5}, {50, 5}, false, {}, {50, 0}},
        {"too far", {50, 20}, {50, 11}, false, {}, {50, 0}},
        {"beyond the end", {150, 20}, {150, 5}, false, {}, {150, 0}},
    };
    for (Case const& c : cases) {
        SCOPED_TRACE(c.what);
        tagVector3 move;
        tagVector3 contact;
        EXPECT_EQ(CVMotionClash::IsLinesClash(move, contact, {0, 0}, {100, 0}, c.position, c.previous, 10, {}), c.hit);
        EXPECT_TRUE(IsAbout(move, c.move));
        EXPECT_TRUE(IsAbout(contact, c.contact));
    }
}

TEST(VMotionClash, ACircleStopsAtAQuad) {
    struct Case {
        char const* what;
        tagVector3 from;
        tagVector3 to;
        // Sides that may be hit; a side left out of the mask lets the circle in.
        int sides;
        int hit;
        tagVector3 move;
        tagVector3 contact;
    };
    // The last two cases differ only in their path. From (80, 70) the circle is level with the
    // left side at (90, 80), still above the quad, and meets the top at (100, 90), so the top
    // alone is reported. From (85, 85) it meets both sides at (90, 90), and the move corrects both
    // axes.
    Case const cases[] = {
        {"top", {150, 80}, {150, 95}, LRTB_ALL, LRTB_TOP, {0, -5}, {150, 100}},
        {"top, which is open", {150, 80}, {150, 95}, LRTB_ALL & ~LRTB_TOP, 0, {}, {}},
        {"all the way through", {150, 80}, {150, 230}, LRTB_ALL, LRTB_TOP, {0, -140}, {150, 100}},
        {"near its corner", {80, 70}, {103, 93}, LRTB_ALL, LRTB_TOP, {0, -3}, {103, 100}},
        {"in its corner", {85, 85}, {105, 105}, LRTB_ALL, LRTB_LEFT | LRTB_TOP, {-15, -15}, {100, 100}},
    };
    for (Case const& c : cases) {
        SCOPED_TRACE(c.what);
        tagVector3 move;
        tagVector3 contact;
        CVMotion const b = Stepped(c.from, c.to);
        // The corners go in as top left, top right, bottom left, bottom right, not round the
        // outline.
        EXPECT_EQ(CVMotionClash::IsAreaClash(move, contact, b.FrontPos(), b.Pos(), b.PrevPos(), 10, b.PosDirect(),
                                             {100, 100}, {200, 100}, {100, 200}, {200, 200}, c.sides),
                  c.hit);
        EXPECT_TRUE(IsAbout(move, c.move));
        EXPECT_TRUE(IsAbout(contact, c.contact));
    }
}

TEST(VMotionClash, TheBoundsHoldACircle) {
    struct Case {
        char const* what;
        bool inside;
        tagVector3 previous;
        tagVector3 position;
        int hit;
        tagVector3 move;
        tagVector3 contact;
    };
    // The result names the side met first, while the move mends both axes. "Near the corner"
    // starts at x = 470, already touching the right side, and reaches the bottom only halfway
    // through its step, so it reports the right side but moves by (−5, −5). From x = 465 both are
    // reached halfway and both are reported.
    Case const cases[] = {
        {"at a side", true, {460, 400}, {475, 400}, LRTB_RIGHT, {-5, 0}, {480, 400}},
        {"in the corner", true, {465, 785}, {475, 795}, LRTB_RIGHT | LRTB_BOTTOM, {-5, -5}, {480, 800}},
        {"near the corner", true, {470, 785}, {475, 795}, LRTB_RIGHT, {-5, -5}, {480, 795}},
        {"free", true, {200, 200}, {210, 200}, 0, {}, {}},
        {"outside, at the top", false, {240, 290}, {240, 295}, LRTB_TOP, {0, -5}, {240, 300}},
        {"outside, too deep", false, {100, 400}, {105, 400}, LRTB_LEFT, {-15, 0}, {100, 400}},
        {"outside, free", false, {10, 10}, {20, 20}, 0, {}, {}},
    };
    for (Case const& c : cases) {
        SCOPED_TRACE(c.what);
        tagVector3 move;
        tagVector3 contact;
        // Both checks have the same signature, so one pointer serves either rectangle.
        auto* const test = c.inside ? &CVMotionClash::IsAreaInRange : &CVMotionClash::IsAreaOutRange;
        tagVector4 const r = c.inside ? tagVector4(0, 0, 480, 800) : tagVector4(100, 300, 400, 500);
        EXPECT_EQ(test(move, contact, c.position, c.previous, 10, {}, r.TL3(), r.TR3(), r.BL3(), r.BR3()), c.hit);
        EXPECT_TRUE(IsAbout(move, c.move));
        EXPECT_TRUE(IsAbout(contact, c.contact));
    }
    // Both results lie along the first vector and are as long as the last argument, whose sign is
    // dropped: −3 gives 3.
    EXPECT_TRUE(IsAbout(CVMotionClash::ClashCalcPos({1, 0}, {0, 1}, -3), {3, 0}));
    EXPECT_TRUE(IsAbout(CVMotionClash::ClashCalcPos({1, 0}, {-0.5f, 0}, 2), {2, 0}));
}

TEST(VMotionClash, BodiesBounceByMassAndElasticity) {
    struct Case {
        char const* what;
        CVMotionClash::FixedResponse* response;
        float ownElasticity;
        float elasticity;
        float mass;
        tagVector3 velocity;
    };
    // The FixedMashClash numbers are those of a head-on hit by an obstacle coming the other way at
    // the same speed. With masses 1 and 3 and full elasticity that is (4 − 3 × 4 − 3 × 8) / 4 =
    // −8; with equal masses and no elasticity, (4 − 4) / 2 = 0. FixedClash uses neither mass nor
    // elasticity and just mirrors the velocity.
    Case const cases[] = {
        {"like light off a mirror", CVMotionClash::FixedMashClash, 1, 1, 1, {3, -4}},
        {"off something heavy", CVMotionClash::FixedMashClash, 1, 1, 3, {3, -8}},
        {"without elasticity", CVMotionClash::FixedMashClash, 0, 0, 1, {3, 0}},
        {"plainly", CVMotionClash::FixedClash, 0, 0, 3, {3, -4}},
    };
    for (Case const& c : cases) {
        SCOPED_TRACE(c.what);
        CVMotion body;
        body.SetVMove({3, 4}, 0, {}, false);
        body.m_fElasticity = c.ownElasticity;
        // The body stands at the origin, so this contact gives the normal (0, 1), and only the y
        // of the velocity may change.
        tagVector3 contact(0, 10);
        EXPECT_TRUE(c.response(&body, &contact, c.elasticity, c.mass, 0, 0));
        EXPECT_TRUE(IsAbout(body.m_vVelocity, c.velocity));
        EXPECT_TRUE(IsAbout(body.m_vClashNormal, {0, 1}));
        EXPECT_TRUE(body.IsAndState(VMOTIONSTATE_FIXEDCLASH));
        // Without a contact there is no normal to bounce along, and the response reports false.
        EXPECT_FALSE(c.response(&body, nullptr, 1, 1, 0, 0));
    }
}

// The depth of 2 counts along the normal. Backing off along its way of (3, 4) / 5 takes 2 / 0.8 =
// 2.5, which is (−1.5, −2); otherwise the body goes straight up by 2.
TEST(VMotionClash, TheSwitchesChooseHowABodyBacksOff) {
    for (bool alongItsWay : {false, true}) {
        ScopedValue const scope(CVMotionClash::m_bBack_Clash, alongItsWay);
        CVMotion body;
        body.SetVMove({3, 4}, 0, {}, false);
        tagVector3 contact(0, 10);
        CVMotionClash::FixedClash(&body, &contact, 1, 1, 2, 0);
        EXPECT_TRUE(IsAbout(body.Pos(), alongItsWay ? tagVector3(-1.5f, -2) : tagVector3(0, -2)));
    }
}

TEST(VMotionClash, MovingBodiesExchangeMomentum) {
    for (float elasticity : {1.0f, 0.0f}) {
        CVMotion a;
        CVMotion b;
        // The bodies lie side by side on the x axis, so the y of 1 runs across the normal and must
        // come out unchanged.
        a.SetVMove({10, 1}, 0, {}, false);
        b.SetVMove({-20, 0}, 0, {}, false);
        b.SetPos({15, 0});
        a.m_fElasticity = b.m_fElasticity = elasticity;
        b.m_fMass = 2;
        EXPECT_TRUE(CVMotionClash::UnFixedMashClash(&a, &b, 0, 0, 0));
        // The momentum stays −30; with elasticity the closing speed of 30 becomes that of parting.
        EXPECT_TRUE(IsAbout(a.m_vVelocity, {elasticity == 1 ? -30.0f : -10.0f, 1}));
        EXPECT_TRUE(IsAbout(b.m_vVelocity, {elasticity == 1 ? 0.0f : -10.0f, 0}));
    }
}

TEST(VMotionClash, ABallBouncesOffAPeg) {
    CVMotion ball = Stepped({100, 100}, {115, 100});
    CVMotion peg = Peg({130, 100});
    // Clash answers LRTB_ALL for a round obstacle, as there is no side to name, and records each
    // body as the other's partner.
    EXPECT_EQ(CVMotionClash::Clash(&ball, &peg), LRTB_ALL);
    EXPECT_TRUE(IsAbout(ball.m_vVelocity, {-15, 0}));
    EXPECT_EQ(ball.GetClashMotion(), &peg);
    EXPECT_EQ(peg.GetClashMotion(), &ball);
    // It was 5 too deep, a third of its step, and has flown back as far.
    EXPECT_TRUE(IsAbout(ball.Pos(), {105, 100}));

    EXPECT_EQ(CVMotionClash::Clash(&ball, nullptr), 0);
    // Either flag on either body is enough to rule out the hit. The peg's flag is taken off again
    // so that the second check sees only the ball's.
    for (int flag : {VMOTIONEVENT_NOCLASH, VMOTIONEVENT_DELETE}) {
        CVMotion again = Stepped({100, 100}, {115, 100});
        peg.InsertEvent(flag);
        EXPECT_EQ(CVMotionClash::Clash(&again, &peg), 0);
        peg.RemoveEvent(flag);
        again.InsertEvent(flag);
        EXPECT_EQ(CVMotionClash::Clash(&again, &peg), 0);
        EXPECT_TRUE(IsAbout(again.Pos(), {115, 100}));
    }
    // They are 5 apart and overlap deeply, yet without movement there is nothing to resolve.
    CVMotion near = Peg({135, 100});
    EXPECT_EQ(CVMotionClash::ArcClash(&near, &peg), 0) << "neither moves";
}

TEST(VMotionClash, ABallThatWasPushedBackIsNotThrownFar) {
    // It falls, but something below has just pushed it up against a peg.
    CVMotion ball;
    // The ball ends at (100, 100), 18 below the peg, with a velocity that already leads away from
    // it. It must be moved by the missing 2 only; flying on with (30, 100) for part of the step
    // would also shift its x.
    ball.SetVMotion({100, 103}, {30, 100}, 0, {0, 50}, 10, false);
    ball.m_fTime = 0.1f;
    ball.AddPos({0, -3}, false);
    CVMotion peg = Peg({100, 82});
    EXPECT_NE(CVMotionClash::ArcClash(&ball, &peg), 0);
    EXPECT_TRUE(IsAbout(ball.Pos(), {100, 102}));
}

// The ball is 16 from the peg but moving away, so no hit is reported and its velocity stays. With
// the switch on it is still pushed out to a distance of 20, at x = 110.
TEST(VMotionClash, OverlappingCirclesPartOnlyWhenTold) {
    for (bool isOn : {false, true}) {
        ScopedValue const scope(CVMotionClash::m_bArc_Clash, isOn);
        CVMotion ball = Stepped({115, 100}, {114, 100});
        CVMotion peg = Peg({130, 100});
        EXPECT_EQ(CVMotionClash::ArcClash(&ball, &peg), 0) << "it is leaving";
        EXPECT_TRUE(IsAbout(ball.Pos(), {isOn ? 110.0f : 114.0f, 100}));
        EXPECT_TRUE(IsAbout(ball.m_vVelocity, {-1, 0}));
    }
}

TEST(VMotionClash, FastCirclesMeetOnlyAlongTheirWay) {
    for (bool alongWay : {false, true}) {
        SCOPED_TRACE(alongWay);
        ScopedValue const scope(CVMotionClash::m_bBack_Arc_Clash, alongWay);
        CVMotion peg = Peg({150, 100});
        CVMotion ball = Stepped({100, 100}, {200, 100});
        // The ball jumps from 50 before the peg to 50 behind it, so the end of the step shows no
        // overlap and only the path can reveal the hit. ArcClash reports a hit as 1, which is why
        // it can be compared with the bool.
        EXPECT_EQ(CVMotionClash::ArcClash(&ball, &peg), alongWay);
        CVMotion across = Stepped({150, 50}, {150, 150});
        // A hit changes the ball, so each meeting needs a fresh one. This pair would be at (150,
        // 100) together halfway, but ends about 71 apart.
        ball = Stepped({100, 100}, {200, 100});
        EXPECT_EQ(CVMotionClash::ArcClash(&ball, &across), alongWay);
        CVMotion against = Stepped({200, 100}, {100, 100});
        ball = Stepped({100, 100}, {200, 100});
        EXPECT_EQ(CVMotionClash::ArcClash(&ball, &against), alongWay);
    }
    CVMotion const right = Stepped({0, 0}, {10, 0});
    CVMotion const left = Stepped({100, 0}, {90, 0});
    // Counted from the places before the step until the centres meet: 100 apart, closing at 20 a
    // second, gives 5. From the places after the step it would be 4.
    EXPECT_FLOAT_EQ(CVMotionClash::ClashTime(&right, &left), 5);
}

// The tops lie at y = 100 and 105, so at y = 98 the ball is 8 and 3 too deep. IsVecClash only
// notes the partner and leaves the ball in place; both calls report the top, but whichever comes
// first, the near quad stays noted.
TEST(VMotionClash, TheNearestObstacleOfAStepIsRemembered) {
    CVMotionVec near;
    CVMotionVec far;
    near.SetVMotionVec({150, 110}, {100, 20}, false);
    far.SetVMotionVec({150, 115}, {100, 20}, false);
    for (bool nearFirst : {false, true}) {
        CVMotion ball = Stepped({150, 80}, {150, 98});
        EXPECT_EQ(CVMotionClash::IsVecClash(&ball, nearFirst ? &near : &far), LRTB_TOP);
        EXPECT_EQ(CVMotionClash::IsVecClash(&ball, nearFirst ? &far : &near), LRTB_TOP);
        EXPECT_EQ(ball.GetClashMotion(), &near);
        EXPECT_TRUE(IsAbout(ball.Pos(), {150, 98}));

        // At a distance of 19 the peg overlaps the ball, but the ball would touch it only at y =
        // 97, after meeting the quad at y = 90.
        CVMotion peg = Peg({150, 117});
        EXPECT_EQ(CVMotionClash::ArcClash(&ball, &peg), 0) << "the quad was nearer";
    }
}

// Four kinds of obstacle share the outline from (100, 100) to (200, 200), so the ball must end in
// the same place with the same velocity. Only the result differs: 1 for the polygon, LRTB_TOP for
// the others.
TEST(VMotionClash, EveryKindOfObstacleIsMetByItsOutline) {
    CVMotionVec quad;
    quad.SetVMotionVec({150, 150}, {100, 100}, false);
    CVMotionArea area;
    area.SetVMotionArea({100, 100, 200, 200}, false);
    CVMotionPoly poly;
    tagVector3 const corners[] = {{100, 100}, {200, 100}, {200, 200}, {100, 200}};
    poly.SetVMotionPoly(corners, 4, false);
    CVMotionVecArcs paddle;
    paddle.SetVMotionVec({150, 150}, {100, 100}, false);

    std::pair<CVMotion*, int> const obstacles[] = {
        {&quad, LRTB_TOP}, {&area, LRTB_TOP}, {&poly, 1}, {&paddle, LRTB_TOP}};
    for (auto const& [obstacle, result] : obstacles) {
        SCOPED_TRACE(obstacle->Type());
        CVMotion ball = Stepped({150, 80}, {155, 95});
        EXPECT_EQ(CVMotionClash::Clash(&ball, obstacle), result);
        // Here the ball is only lifted by the 5 it was too deep; it doesn't fly on for the rest of
        // the step as it does off a peg.
        EXPECT_TRUE(IsAbout(ball.Pos(), {155, 90}));
        EXPECT_TRUE(IsAbout(ball.m_vVelocity, {5, -15}));

        // With this set, the obstacle's own velocity is added to the bounce: −15 − 2 = −17.
        obstacle->SetClashRange(true);
        obstacle->m_vVelocity = {0, -2};
        ball = Stepped({150, 80}, {155, 95});
        CVMotionClash::Clash(&ball, obstacle);
        EXPECT_TRUE(IsAbout(ball.m_vVelocity, {5, -17}));
    }

    quad.Action(0);
    CVMotion ball = Stepped({150, 80}, {155, 95});
    EXPECT_EQ(CVMotionClash::VecClash(&ball, &quad), 0);

    CVMotion end;
    // The member sits in the middle of the top edge and reaches up to y = 90. The ball ends at y =
    // 85 with its lower rim at 95, so it overlaps the member but not yet the quad.
    paddle.AddVMotionArcs(&end, LRTB_TOP, {}, 10, true);
    ball = Stepped({150, 60}, {150, 85});
    EXPECT_EQ(CVMotionClash::Clash(&ball, &paddle), LRTB_ALL) << "its member is hit first";
}
