#pragma once

#include "Library/Base/Geometry/FPoint.h"

/// The real roots of a·t² + b·t + c. With an `a` above 0 the first is the smaller one; with 0 both are the one root.
/// False without a root, and for a constant.
bool Equation(float& first, float& second, float a, float b, float c);

/// Where y = a·x + b and y = c·x + d cross; (0, 0) when they are parallel.
CFPoint SolveEquation(float a, float b, float c, float d);
