#include "Library/Base/Geometry/Equation.h"

#include <cmath>

bool Equation(float& first, float& second, float a, float b, float c) {
    float const discriminant = b * b - 4 * a * c;
    if (!(discriminant >= 0) || (a == 0 && b == 0)) return false;
    if (a == 0) {
        first = second = -c / b;
        return true;
    }
    float const root = std::sqrt(discriminant);
    first = (-b - root) / (2 * a);
    second = (root - b) / (2 * a);
    return true;
}

CFPoint SolveEquation(float a, float b, float c, float d) {
    if (a == c) return {};
    float const x = (d - b) / (a - c);
    return {x, x * a + b};
}
