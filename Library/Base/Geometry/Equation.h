#pragma once

#include "Library/Base/Geometry/FPoint.h"

/// The real roots of a·t² + b·t + c. With an `a` above 0 the first is the smaller one; with 0 both are the one root.
/// False without a root, and for a constant.
bool Equation(float& first, float& second, float a, float b, float c);

/// Where y = a·x + b and y = c·x + d cross; (0, 0) when they are parallel.
CFPoint SolveEquation(float a, float b, float c, float d);

// The line through two points. Where it is upright (level) and has no single y (x), the given coordinate comes back.

float EquationPointToX(float y, CFPoint a, CFPoint b);
float EquationPointToY(float x, CFPoint a, CFPoint b);

/// Both explicit forms of a line: y = slope * x + intercept, and the same for x.
class CLineEquation {
public:
    float m_fSlope = 0;
    float m_fIntercept = 0;
    float m_fInverseSlope = 0;
    float m_fInverseIntercept = 0;
    bool m_bYFromX = false;  ///< Not for an upright line.
    bool m_bXFromY = false;  ///< Not for a level one.

    void SetTwoPoint(CFPoint a, CFPoint b);
    // False when the line has no such form; the result then means nothing.
    bool GetX(float& x, float y) const;
    bool GetY(float& y, float x) const;
};
