/*
 * Tests the physics world as a whole: which bodies it accepts, how they fall and touch, how they
 * are removed, and how the world is cleared and built again. Bodies are made in pixels inside an
 * area of 480 by 600 with four border lines, and time passes through Steps or OnUpdate. Contacts
 * come back as reports to owner while a step runs, and during that time removals are noted for
 * later and other changes are refused. Most removals asked for by message, timer or mark likewise
 * wait for the next step.
 */
#include "Library/Physics/Box2D.h"

#include <random>

#include "Library/View/Records/ObjectView.h"
#include "Tests/Library/Physics/World.h"
#include "Tests/Support/Plane.h"
#include "Tests/Support/Soak.h"

TEST_F(PhysicsWorld, KeepsNewBodiesInsideItsArea) {
    // A crate is 50 wide, so its centre is moved to 25 from both borders, where its edges just
    // touch them.
    EXPECT_TRUE(PointNear(PosOf(Crate({10, 10})), {25, 25}));
    EXPECT_TRUE(PointNear(PosOf(world.MakeBodyTri({470, 100}, 25, 0, 1, 1, false)), {455, 100}));
    EXPECT_TRUE(PointNear(PosOf(world.MakeBodyPoly({240, 600}, 30, 4, 0, 1, 1, false)), {240, 570}, 1e-3f));
    // A disc may stick out by half its radius: 25 / 2 = 12.5.
    EXPECT_TRUE(PointNear(PosOf(Ball({5, 100})), {12.5f, 100})) << "half of a disc";
    world.m_cArea.Clear();
    // With an empty area nothing limits the position, and the crate stays at -10.
    EXPECT_TRUE(PointNear(PosOf(Crate({-10, 10})), {-10, 10}));
}

TEST_F(PhysicsWorld, RefusesWhatBox2DCannotComputeWith) {
    constexpr float kNaN = std::numeric_limits<float>::quiet_NaN();
    constexpr float kInfinity = std::numeric_limits<float>::infinity();
    // Passes the number of points as it is, so that lists too short or too long reach the world as
    // well.
    auto const polygon = [&](std::vector<CFPoint> points) {
        return world.MakeBodyVec({240, 300}, points.data(), static_cast<int>(points.size()), 0, 1, 1, false);
    };
    EXPECT_FALSE(polygon({{0, 0}, {10, 0}}));
    // Nine points are one more than b2_maxPolygonVertices, and they coincide besides.
    EXPECT_FALSE(polygon(std::vector<CFPoint>(9, CFPoint(1, 2))));
    EXPECT_FALSE(polygon({{5, 5}, {5, 5}, {5, 5}, {5, 5}}));
    EXPECT_FALSE(polygon({{0, 0}, {10, 10}, {20, 20}, {40, 40}})) << "on a line";
    EXPECT_FALSE(polygon({{0, 0}, {100, 100}, {200, 200.0001f}})) << "nearly on a line";
    EXPECT_FALSE(polygon({{0, 0}, {0.01f, 0}, {0, 0.01f}, {100, 0}})) << "three of them count as one";
    EXPECT_FALSE(polygon({{0, 0}, {kNaN, 0}, {0, 10}}));
    // Floats near a million are 0.0625 apart, so these three points are still distinct and do form
    // a triangle.
    EXPECT_FALSE(polygon({{1e6f, 1e6f}, {1e6f + 1, 1e6f}, {1e6f, 1e6f + 1}})) << "far from its own origin";
    // Null points are refused whether the count is 4 or, in the overload without an angle, 0.
    EXPECT_FALSE(world.MakeBodyVec({}, nullptr, 4, 0, 1, 1, false));
    EXPECT_FALSE(world.MakeBodyVec({}, nullptr, 0, 1, 1, false));
    EXPECT_FALSE(world.MakeBodyPoly({240, 300}, 25, 2, 0, 1, 1, false));
    EXPECT_FALSE(world.MakeBodyPoly({240, 300}, 25, 9, 0, 1, 1, false));
    EXPECT_FALSE(world.MakeBodyPoly({240, 300}, 0, 5, 0, 1, 1, false));
    EXPECT_FALSE(world.MakeBodyRect({240, 300}, {0, 50}, 0, 1, 1, false));
    EXPECT_FALSE(world.MakeBodyRect({240, 300}, {50, -50}, 0, 1, 1, false));
    EXPECT_FALSE(world.MakeBodyRect({240, 300}, {0.005f, 0.005f}, 0, 1, 1, false));
    EXPECT_FALSE(world.MakeBodyCircle({240, 300}, -25, 0, 1, 1, false));
    EXPECT_FALSE(world.MakeBodyCircle({240, 300}, 25, kNaN, 1, kNaN, false));
    EXPECT_FALSE(world.MakeBodyCircle({240, 300}, 25, 0, -1, 1, false)) << "a root is taken of the friction";
    EXPECT_FALSE(world.MakeBodyRect({240, 300}, {50, 50}, kInfinity, 1, 1, false));
    EXPECT_FALSE(world.MakeBodyLine({5, 5}, {5, 5}, 1, 1));
    EXPECT_EQ(world.TotalBoxs(), 0);
    // Just the four borders are left, so the refused line has added nothing to the ground.
    EXPECT_EQ(world.GetObjectViewGroundTotal(), 4);

    b2Body* const ball = Ball({240, 300});
    // An existing body must turn down such values too; the steps that follow would carry them into
    // its position.
    world.MoveToBody(ball, {kNaN, 0}, true);
    world.SetVelocity(ball, {kInfinity, 0});
    Steps(2);
    EXPECT_TRUE(ball->GetPosition().IsValid());
}

TEST_F(PhysicsWorld, TakesAnyEightPoints) {
    std::mt19937 random(SoakSeed());
    for (int i = SoakCount(500000); i > 0; --i) {
        // On a coarse grid many of them coincide or lie on a line, some only nearly so.
        std::uniform_int_distribution place(0, 2 + i % 60);
        // Every seventh round shrinks the grid to a tenth; the others use a spacing of 1, 1.37 or
        // 1.74.
        float const unit = i % 7 == 0 ? 0.1f : 1 + i % 3 * 0.37f;
        CFPoint points[b2_maxPolygonVertices];
        for (CFPoint& point : points) point = CFPoint(place(random), place(random)) * unit;
        // Uses 3 to 8 points. A refused polygon comes back as null, which RemoveBoxs has to
        // accept; whether a shape was accepted does not matter here.
        world.RemoveBoxs(world.MakeBodyVec({240, 300}, points, 3 + i % 6, 0, 1, 1, false));
    }
    EXPECT_TRUE(world.IsEmpty());
}

TEST_F(PhysicsWorld, BodiesFallPileUpAndRest) {
    b2Body* const lower = Crate({240, 500});
    b2Body* const upper = Crate({245, 400});
    Steps(150);
    // The skins of two shapes keep them up to half a unit apart.
    EXPECT_TRUE(PointNear(PosOf(lower), {240, 575}, 0.6f));
    // The crates rest at 600 - 25 = 575 and 575 - 50 = 525; the gaps under both add up here, hence
    // the wider tolerance.
    EXPECT_TRUE(PointNear(PosOf(upper), {245, 525}, 0.9f));
    EXPECT_FALSE(lower->IsAwake());
    EXPECT_EQ(world.m_nPointCount, 0) << "who sleeps touches nothing";
}

TEST_F(PhysicsWorld, ABodyWithoutDensityFallsToo) {
    b2Body* const ball = world.MakeBodyCircle({240, 100}, 25, 0, 0.5f, 0, false);
    world.SetState(ball, true, true, true, false, true);
    Steps(30);
    // Thirty steps of 1/60 second under a gravity of 10 give a speed of 5, whatever the mass.
    EXPECT_NEAR(ball->GetLinearVelocity().y, 5, 1e-3);
}

TEST_F(PhysicsWorld, ReportsEveryPointOfContact) {
    b2Body* const lower = Crate({240, 575});
    Steps(1);
    unsigned const id = IdOf(lower);
    // Two equal reports, one for each lower corner. The floor has no id to report, so both fields
    // carry that of the crate.
    MotionReports const onFloor(2, {BOXMESSAGE_CONTACT, BOXCONTACT_ONE, id, id});
    EXPECT_EQ(owner.Take(), onFloor);
    ASSERT_EQ(world.m_nPointCount, 2);
    EXPECT_EQ(world.m_tPoints[0].m_nState, b2_addState);
    // Contact points are in Box2D units, not pixels: the floor at 600 is found at 20, which makes
    // 30 pixels to the unit.
    EXPECT_NEAR(world.m_tPoints[0].m_tPosition.y, 20, 0.02);
    // A contact that lasts changes its state from added to persisting in the second step.
    Steps(1);
    EXPECT_EQ(world.m_tPoints[0].m_nState, b2_persistState);

    // Drops the reports of the second step, so that the count below starts afresh.
    owner.Take();
    b2Body* const upper = Crate({240, 525});
    Steps(1);
    auto const isBetweenThem = [&](MotionReport const& report) {
        // Either of the two ids may be the low one, so both orders are accepted.
        return report.value == BOXCONTACT_BOTH && (report.low == id ? report.high : report.low) == IdOf(upper);
    };
    EXPECT_EQ(std::ranges::count_if(owner.Take(), isBetweenThem), 2);
}

TEST_F(PhysicsWorld, FadesOutAndRemoves) {
    b2Body* const ball = Ball({240, 300});
    b2Body* const other = Ball({100, 300});
    unsigned const id = IdOf(ball);
    EXPECT_EQ(world.DelTimerBoxs(ball, 1), 1);
    Steps(30);
    tagObjectView view;
    int count = 0;
    world.GetObjectView_Box(0, &view, nullptr, count);
    // Half of the one second has passed, so alpha has fallen from 255 to about 127.
    EXPECT_NEAR(view.GetColor().alpha, 127, 5);
    world.m_tSettings.m_bPause = 1;
    Steps(60);
    ASSERT_EQ(world.FindBody(id), ball) << "a pause holds the timer too";
    world.m_tSettings.m_bPause = 0;
    // Thirty steps of the second were left; one more allows for rounding in the summed time.
    Steps(31);
    EXPECT_FALSE(world.FindBody(id));
    // The record of the removed ball was first, so the other one has moved up to index 0.
    EXPECT_EQ(world.FindBoxs(other, nullptr), 0);
    CBox::OfBody(other)->SetDelete(true);
    Steps(1);
    EXPECT_TRUE(world.IsEmpty()) << "at once without a timer";
}

TEST_F(PhysicsWorld, RemovesByMessageBodyIdAndPosition) {
    b2Body* const bodies[] = {Ball({60, 300}), Ball({120, 300}), Ball({180, 300}), Ball({240, 300}), Ball({300, 300})};
    unsigned const first = IdOf(bodies[0]);
    CBoxs stranger;
    // Ignored because the message comes from another sender; the next one is ignored for its code.
    world.BaseMessage(stranger.GetBaseID(), 0, BOXMESSAGE_REMOVE, 0, {first, 0});
    world.BaseMessage(world.GetBaseID(), 0, BOXMESSAGE_TOUCH, 0, {first, 0});
    Steps(1);
    EXPECT_EQ(world.TotalBoxs(), 5);
    world.BaseMessage(world.GetBaseID(), 0, BOXMESSAGE_REMOVE, 0, {first, 0});
    // Asking twice for the same id must still remove one body, not two.
    world.BaseMessage(world.GetBaseID(), 0, BOXMESSAGE_REMOVE, 0, {first, 0});
    EXPECT_EQ(world.TotalBoxs(), 5) << "waits for the step";
    Steps(1);
    EXPECT_EQ(world.TotalBoxs(), 4);
    EXPECT_EQ(world.RemoveBoxs(bodies[2]), 1);
    EXPECT_EQ(world.RemoveIDBoxs(first), 0);
    // The suffix picks the overload that takes an index, since a plain 0 could also be a null
    // pointer. Index 0 now holds bodies[1], which leaves bodies[3] and bodies[4].
    EXPECT_EQ(world.RemoveBoxs(0u), 1);
    EXPECT_EQ(world.FindBoxs(bodies[4], nullptr), 1);
    EXPECT_EQ(world.RemoveBoxs(world.m_pGroundBody), -1) << "has no record";
    // Destroys the body without telling the world, whose record is then left without one until the
    // next step.
    world.m_pWorld->DestroyBody(bodies[3]);
    Steps(1);
    EXPECT_EQ(world.TotalBoxs(), 1) << "the record goes after its body";
    world.MakeOnDelete();
    Steps(1);
    EXPECT_TRUE(world.IsEmpty());
    EXPECT_TRUE(world.m_cDeleteID.IsEmpty());
    // The ground body and the four border lines.
    EXPECT_EQ(world.m_pWorld->GetBodyCount(), 5);
}

TEST_F(PhysicsWorld, AnswersToContactsCanRemoveButNotMakeOrMove) {
    // The lower edge starts at 585, 15 above the floor, so the contact comes during a later step,
    // not at once.
    b2Body* const ball = Ball({240, 560});
    unsigned const id = IdOf(ball);
    int answers = 0;
    owner.onReport = [&](MotionReport const& report) {
        if (report.code != BOXMESSAGE_CONTACT) return;
        ++answers;
        // Box2D is in the middle of a step during this answer, so bodies may be neither made,
        // moved nor switched off; the checks below compare with this position.
        CFPoint const before = PosOf(ball);
        EXPECT_FALSE(Crate({100, 100}));
        EXPECT_FALSE(world.MakeBodyLine({0, 0}, {100, 100}, 1, 1));
        EXPECT_FALSE(world.TouchDown(before, true));
        EXPECT_FALSE(world.TouchJoinDown(before));
        world.MoveToBody(ball, {0, 0}, true);
        CBox::OfBody(ball)->MoveToBody({0, 0}, true, true);
        CBox::OfBody(ball)->SetTransform(true);
        world.SetState(ball, true, true, false, false, false);
        world.ClearBox2D();
        world.InitBox2D();
        // The tiny area and reversed gravity would show up at the end if this call had any effect.
        world.CreateBox2D({0, 0, 10, 10}, {0, -10}, 1, 1);
        world.OnUpdate(1);
        EXPECT_EQ(PosOf(ball), before);
        EXPECT_TRUE(ball->IsEnabled());
        // Removal is allowed but waits for the end of the step, which is why the ball can still be
        // found below.
        world.RemoveBoxs(ball);
        world.RemoveBoxs();
        world.m_cGroundBoxs.RemoveBoxs(0u);
        EXPECT_EQ(world.FindBody(id), ball);
    };
    Steps(30);
    // A disc meets the floor in one point, and it is gone before a second step could report it
    // again.
    EXPECT_EQ(answers, 1);
    EXPECT_FALSE(world.FindBody(id));
    // Index 0 of the ground records was one of the four borders; RemoveBoxs without an argument
    // leaves the ground alone.
    EXPECT_EQ(world.GetObjectViewGroundTotal(), 3);
    EXPECT_EQ(world.m_cArea, CFRect(0, 0, 480, 600));
}

TEST_F(PhysicsWorld, IsClearedAndBuiltAgain) {
    // Both ways of clearing have the same signature, so one loop can run them as member pointers.
    for (auto clear : {&CBox2D::ClearBox2D, &CBox2D::FreeBox2D}) {
        b2Body* const ball = Ball({240, 300});
        ASSERT_TRUE(ball);
        unsigned const id = IdOf(ball);
        // The held body and the started walk both point into the world, and clearing has to forget
        // them.
        world.TouchDown({240, 300}, true);
        world.BeginBody();
        (world.*clear)();
        EXPECT_EQ(world.TotalBoxs() + world.GetObjectViewGroundTotal(), 0);
        EXPECT_FALSE(Ball({240, 300}));
        EXPECT_FALSE(world.FindBody(id));
        EXPECT_FALSE(world.NextBody());
        EXPECT_FALSE(world.TouchMove({240, 300}));
        EXPECT_FALSE(world.TouchUp({240, 300}));
        // Stepping and drawing without a world must do nothing rather than fail.
        Steps(1);
        world.OnDraw(true);
        world.CreateBox2D({0, 0, 480, 600}, {0, 10}, 1, 1);
        EXPECT_EQ(world.GetObjectViewGroundTotal(), 4);
    }
    b2Body* const ball = Ball({240, 300});
    Steps(1);
    EXPECT_NEAR(ball->GetLinearVelocity().y, 10 / 60.0, 1e-5);
}

TEST_F(PhysicsWorld, StepsByItsRateOrByTheFrame) {
    b2Body* const ball = Ball({240, 100});
    world.OnUpdate(5);
    // However long the frame, one step of 1/60 second is made, so a gravity of 10 adds 10 / 60.
    EXPECT_NEAR(ball->GetLinearVelocity().y, 10 / 60.0, 1e-5);
    world.m_tSettings.m_fHz = 0;
    world.OnUpdate(0.1);
    // With a rate of 0 the frame length becomes the step: 0.1 seconds add 1 to the speed.
    EXPECT_NEAR(ball->GetLinearVelocity().y, 10 / 60.0 + 1, 1e-5);
    EXPECT_EQ(world.m_nStepCount, 2);
    world.OnUpdate(0);
    EXPECT_EQ(world.m_nStepCount, 2);
    CBox2D const another;
    EXPECT_EQ(world.m_tSettings.m_fHz, 60) << "a new world resets those of all";
}

TEST_F(PhysicsWorld, TheWalkOverBodiesGoesRoundAndSurvivesRemovals) {
    b2Body* const first = Ball({100, 300});
    b2Body* const second = Ball({200, 300});
    b2Body* const third = Ball({300, 300});
    // Box2D puts new bodies in front.
    EXPECT_EQ(world.BeginBody(), third);
    // The second ball is the one the walk would give next, so the walk has to move on before its
    // body is destroyed.
    world.RemoveBoxs(second);
    EXPECT_EQ(world.NextBody(), first);
    for (int i = 0; i < 5; ++i) EXPECT_NE(world.NextBody(), third);  // Four lines and the ground.
    EXPECT_EQ(world.NextBody(), third);
}

TEST_F(PhysicsWorld, DescribesItself) {
    CTVector<std::string> lines;
    world.MakeInfo(&lines);
    ASSERT_EQ(lines.TotalVector(), 10);
    EXPECT_EQ(lines[0], "bodies/contacts/joints=5/0/0");
    // No step has been made yet, so all the times are zero.
    EXPECT_EQ(lines[2], "step [ave] (max)= 0.00 [  0.00] (  0.00)");
    EXPECT_TRUE(lines[8].starts_with("solveTOI [ave]"));
    EXPECT_TRUE(lines[9].starts_with("broad-phase [ave]"));
}
