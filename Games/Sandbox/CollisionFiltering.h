#pragma once

#include "Library/Physics/Box2D.h"

/// The sandbox's physics world: six polygons, from a triangle to an octagon, and a circle between four walls.
class CollisionFiltering : public CBox2D {
public:
    CollisionFiltering();
};
