/*
 * Runs random calls against one physics world and checks after each step that its records and its
 * Box2D bodies still match. Act makes, removes and touches bodies in one go, and the test calls it
 * both between steps and, now and then, from inside the answer to a report. All choices come from
 * one seeded generator.
 */
#include <random>

#include "Library/Base/Geometry/FloatVector.h"
#include "Library/View/Records/ObjectView.h"
#include "Tests/Library/Physics/World.h"
#include "Tests/Support/Soak.h"

namespace {

/// Does anything at all with a world, also in the answers to its messages.
struct PhysicsSoak : PhysicsWorld {
    // Yields 0 to below - 1, so below has to be at least 1.
    int Draw(int below) { return std::uniform_int_distribution(0, below - 1)(random); }
    // Covers -40 to 519 by -40 to 639, which reaches past the 480 by 600 area on all sides.
    CFPoint Point() { return {Draw(560) - 40, Draw(680) - 40}; }
    // A third of the draws are 0 to 3, so that sizes the world refuses turn up often.
    float Measure() { return static_cast<float>(Draw(3) == 0 ? Draw(4) : Draw(60)); }

    /// A body of any kind, or null.
    b2Body* Any() {
        b2Body* body = nullptr;
        for (int i = Draw(6); i >= 0; --i) body = world.NextBody();
        // The walk also meets the ground body, which has no record and becomes null here.
        return CBox::OfBody(body) ? body : nullptr;
    }

    void Make() {
        bool const fixed = Draw(10) == 0;
        switch (Draw(6)) {
            case 0: world.MakeBodyTri(Point(), Measure(), Measure(), 0.5f, 1, fixed); break;
            case 1: world.MakeBodyRect(Point(), {Measure(), Measure()}, Measure(), 0.5f, 1, fixed); break;
            case 2: world.MakeBodyCircle(Point(), Measure(), 0, 0.5f, 1, fixed); break;
            // Draws 0 to 10 corners, though a polygon takes 3 to 8.
            case 3: world.MakeBodyPoly(Point(), Measure(), Draw(11), Measure(), 0.5f, Measure(), fixed); break;
            default: {
                CFPoint points[b2_maxPolygonVertices];
                for (CFPoint& point : points) point = {Measure(), Measure()};
                world.MakeBodyVec(Point(), points, Draw(10), 0, 0.5f, 1, fixed);
            }
        }
    }

    void Remove() {
        b2Body* const body = Any();
        switch (Draw(12)) {
            case 0: world.RemoveBoxs(body); break;
            // The cast picks the overload that takes an index; up to 19, it may lie past the last
            // record.
            case 1: world.RemoveBoxs(static_cast<unsigned>(Draw(20))); break;
            case 2: world.DelTimerBoxs(body, Draw(100) / 50.0); break;
            case 3: world.BaseMessage(world.GetBaseID(), 0, BOXMESSAGE_REMOVE, 0, {body ? IdOf(body) : 0, 0}); break;
            case 4: Animate(body); break;
            case 5:
                // Each of these three has a chance of 1 in 600, 1/12 for the case times 1/50, so
                // that the world has time to fill up between them.
                if (Draw(50) == 0) world.MakeOnDelete();
                if (Draw(50) == 0) world.RemoveBoxs();
                if (Draw(50) == 0) world.ClearBox2D();
                // A cleared world has to be built again here, because Check reads m_pWorld without
                // a test.
                if (!world.m_pWorld) world.CreateBox2D({0, 0, 480, 600}, {0, 10}, 1, 1);
                break;
            default: break;
        }
    }

    void Animate(b2Body* body) {
        // Any may have found nothing, and fixed bodies are left out of the animation.
        if (!body || CBox::OfBody(body)->IsFixed()) return;
        CBox& box = *CBox::OfBody(body);
        box.MakeTrans();
        box.AddTransInfoMgrScale(0.2, 2, 2);
        box.SetTransform(true);
        box.Play(0, 0, 0);
    }

    void Touch() {
        switch (Draw(9)) {
            case 0: world.TouchDown(Point(), true); break;
            case 1: world.TouchDown(Point(), false); break;
            case 2: world.TouchUp(Point()); break;
            case 3: world.TouchJoinDown(Point()); break;
            case 4: world.TouchJoinUp(Point()); break;
            case 5: world.ClearTouch(); break;
            default: world.TouchMove(Point()), world.TouchJoinMove(Point());
        }
    }

    void Act() {
        Make();
        Remove();
        Touch();
        if (Draw(9) == 0) world.SetState(Any(), Draw(2), Draw(2), Draw(2), Draw(2), true);
        if (Draw(9) == 0) world.SetVelocity(Any(), Point());
        if (Draw(9) == 0) world.MoveToBody(Any(), Point(), Draw(2));
    }

    /// Each record and its body know each other, and there are no other bodies.
    void Check() {
        // The ground body has no record, hence the one less; the four border lines have theirs in
        // m_cGroundBoxs.
        int bodies = world.m_pWorld->GetBodyCount() - 1;
        for (CBoxs* boxs : {static_cast<CBoxs*>(&world), &world.m_cGroundBoxs}) {
            for (int i = 0; i < boxs->TotalBoxs(); ++i) {
                CBox* box = nullptr;
                ASSERT_TRUE(boxs->GetBoxsPtr(i, &box));
                ASSERT_EQ(CBox::OfBody(box->m_pBody), box);
                tagObjectView view;
                tagVector3 corners[b2_maxPolygonVertices];
                int count = 0;
                // The view is not compared; the call is made to run it on boxes in any state.
                box->GetObjectView_Box(&view, corners, count);
                --bodies;
            }
        }
        // A rest above 0 would be a body without a record, one below 0 a record too many.
        ASSERT_EQ(bodies, 0);
    }

    std::mt19937 random{SoakSeed()};
};

}  // namespace

TEST_F(PhysicsSoak, NoOrderOfCallsBreaksAWorld) {
    bool isAnswering = false;
    owner.onReport = [&](MotionReport const&) {
        // Act can cause reports of its own, and without the flag they would nest without end.
        if (isAnswering || Draw(20) != 0) return;
        isAnswering = true;
        Act();
        isAnswering = false;
    };
    // An ASSERT in Check leaves just that method, so the loop itself has to look for a failure.
    for (int step = SoakCount(50000); step > 0 && !HasFatalFailure(); --step) {
        Act();
        world.OnUpdate(Draw(100) / 2000.0);
        // Empties the collected reports, which would otherwise pile up over the whole run.
        owner.Take();
        Check();
    }
}
