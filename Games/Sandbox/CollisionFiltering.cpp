/*
 * Builds the whole scene in the constructor: the walls first, then one row of bodies that share
 * friction and density.
 */
#include "Games/Sandbox/CollisionFiltering.h"

CollisionFiltering::CollisionFiltering() {
    constexpr float kRadius = 25;
    constexpr float kRow = 475;
    constexpr float kFriction = 0.5f;
    constexpr float kDensity = 10;
    CreateBox2D({0, 0, 480, 600}, {0, 10}, 1, kDensity);
    for (int i = 0; i < 6; ++i) {
        // Centres lie 60 apart from x = 25 to 325, so bodies of radius 25 start with gaps of 10.
        MakeBodyPoly({i * 60 + 25, kRow}, kRadius, i + 3, 0, kFriction, kDensity, false);
    }
    MakeBodyCircle({420.0f, kRow}, kRadius, 0, kFriction, kDensity, false);
}
