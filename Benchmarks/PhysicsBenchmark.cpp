// A step of 1,000 bodies that slide from wall to wall in a heap. `ratio` is what it costs over the same in a bare world
// of Box2D: at most 1.5.

#include <benchmark/benchmark.h>

#include <algorithm>

#include "Benchmarks/BestTime.h"
#include "Library/Physics/Box2D.h"

namespace {

constexpr int kBodies = 1000;
constexpr int kColumns = 40;
constexpr float kSpacing = 40;
// 1600 wide and 2000 high. The bodies start in 1000 / 40 = 25 rows of 40, which take up the lower
// 1000.
constexpr CFRect kArea(0, 0, kColumns* kSpacing, 2000);

// Receives the world's messages, so that the framework's time includes delivering them. The
// comparison adds 1 for a contact and 0 for other codes.
struct Owner : CBase {
    int BaseMessage(unsigned, unsigned, unsigned code, int, tagHyperUInt) override {
        contacts += code == BOXMESSAGE_CONTACT;
        return 0;
    }
    long contacts = 0;
};

void Fill(CBox2D& world) {
    world.CreateBox2D(kArea, {0, 10}, 1, 10);
    for (int i = 0; i < kBodies; ++i) {
        // Cells are filled from the bottom row upwards: body 0 starts at (20, 1980), body 41 at
        // (60, 1940).
        CFPoint const center((i % kColumns + 0.5f) * kSpacing, kArea.bottom - (i / kColumns + 0.5f) * kSpacing);
        if (i % 3 == 0) {
            world.MakeBodyCircle(center, 18, 0, 0.5f, 1, false);
        } else {
            // Multiples of three went to the circles, so the third argument is 4, 5, 7 or 8 here.
            // Box2D's polygons have eight corners at most by default.
            world.MakeBodyPoly(center, 18, 3 + i % 6, 0, 0.5f, 1, false);
        }
    }
}

/// Makes the bodies of one world in another, in the same order.
void Copy(CBoxs const& boxs, b2World& world) {
    for (int i = 0; i < boxs.TotalBoxs(); ++i) {
        CBox* box = nullptr;
        boxs.GetBoxsPtr(i, &box);
        // Only type and position are taken over; angle and speed keep their defaults. The copy
        // therefore matches only a world that has not been stepped yet, whose bodies have one
        // fixture each.
        b2BodyDef definition;
        definition.type = box->m_pBody->GetType();
        definition.position = box->m_pBody->GetPosition();
        b2Fixture const& original = *box->m_pBody->GetFixtureList();
        b2FixtureDef fixture;
        fixture.shape = original.GetShape();
        fixture.friction = original.GetFriction();
        fixture.density = original.GetDensity();
        world.CreateBody(&definition)->CreateFixture(&fixture);
    }
}

void PhysicsStep(benchmark::State& state) {
    constexpr int kSteps = 30;
    Owner owner;
    CBox2D world;
    world.SetBase(&owner);
    Fill(world);
    b2World bare(world.m_pWorld->GetGravity());
    // The ground comes first, then the bodies, and both before the first step.
    Copy(world.m_cGroundBoxs, bare);
    Copy(world, bare);

    BestTime framework, box2D;
    float slope = 5;
    for (auto _ : state) {
        // The sideways pull is -5 in the first iteration, 5 in the next and so on, which keeps the
        // heap sliding. Bodies that fall asleep cost Box2D next to nothing, and the ratio would
        // say little.
        slope = -slope;
        world.m_pWorld->SetGravity({slope, 10});
        bare.SetGravity({slope, 10});
        framework.Run([&] {
            for (int i = 0; i < kSteps; ++i) world.OnUpdate(0);
        });
        box2D.Run([&] {
            tagSettings const& settings = CBox2D::m_tSettings;
            for (int i = 0; i < kSteps; ++i) {
                bare.Step(1 / settings.m_fHz, settings.m_nVelocityIterations, settings.m_nPositionIterations);
            }
        });
    }
    state.counters["ns/step"] = framework.Nanoseconds(kSteps);
    state.counters["ratio"] = framework / box2D;
    state.counters["awake"] = std::ranges::count_if(world, [](auto const& entry) { return entry.second->IsAwake(); });
    state.counters["contacts"] = world.m_nPointCount;
    // A sum over the whole run, while `awake` is the state after the last step.
    state.counters["messages"] = owner.contacts;
}
// A fixed count makes 60 x 30 = 1800 steps in each run, so that the counters of two runs describe
// the same stretch of play.
BENCHMARK(PhysicsStep)->Iterations(60)->Unit(benchmark::kMillisecond);

}  // namespace
