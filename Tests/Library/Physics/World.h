/*
 * Gives physics tests a ready world, short calls that put round and square bodies into it, and a
 * way to advance it by sixtieths of a second.
 */
#pragma once

#include <gtest/gtest.h>

#include "Library/Physics/Box2D.h"
#include "Tests/Support/MotionOwner.h"

/// A world of 480 × 600 design units with a delegate, in which 30 units are a metre.
struct PhysicsWorld : testing::Test {
    PhysicsWorld() {
        world.SetBase(&owner);
        world.CreateBox2D({0, 0, 480, 600}, {0, 10}, 1, 1);
    }

    b2Body* Ball(CFPoint center) { return world.MakeBodyCircle(center, 25, 0, 0.5f, 1, false); }
    b2Body* Crate(CFPoint center) { return world.MakeBodyRect(center, {50, 50}, 0, 0.5f, 1, false); }
    void Steps(int count) {
        for (int i = 0; i < count; ++i) world.OnUpdate(1 / 60.0);
    }
    static unsigned IdOf(b2Body* body) { return CBox::OfBody(body)->GetBaseID(); }
    static CFPoint PosOf(b2Body* body) { return CBox2D::ToDesign(body->GetPosition()); }

    // Declared before world, so it is destroyed after it and the pointer given to SetBase stays
    // valid throughout.
    MotionOwner owner;
    CBox2D world;
};
