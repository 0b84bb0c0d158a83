#include "Library/Base/Geometry/Equation.h"

#include <cmath>
#include <utility>

bool Equation(float& first, float& second, float a, float b, float c) {
    float const discriminant = b * b - 4 * a * c;
    if (!(discriminant >= 0) || (a == 0 && b == 0)) return false;
    if (a == 0) {
        first = second = -c / b;
        return true;
    }
    float const root = std::sqrt(discriminant);
    if (root == 0) {
        first = second = -b / (2 * a);
        return true;
    }
    // Only the sum whose terms have one sign keeps its digits. The other root follows from it: their product is c / a.
    float const sum = -(b + (b < 0 ? -root : root)) / 2;
    first = sum / a;
    second = c / sum;
    if (b < 0) std::swap(first, second);
    return true;
}

CFPoint SolveEquation(float a, float b, float c, float d) {
    if (a == c) return {};
    float const x = (d - b) / (a - c);
    return {x, x * a + b};
}

float EquationPointToX(float y, CFPoint a, CFPoint b) {
    if (a.x == b.x) return a.x;
    return a.y == b.y ? y : (y - a.y) * (b.x - a.x) / (b.y - a.y) + a.x;
}

float EquationPointToY(float x, CFPoint a, CFPoint b) {
    return a.x == b.x ? x : (x - a.x) * (b.y - a.y) / (b.x - a.x) + a.y;
}

void CLineEquation::SetTwoPoint(CFPoint a, CFPoint b) {
    CFPoint const way = b - a;
    m_bYFromX = way.x != 0;
    m_bXFromY = way.y != 0;
    if (m_bYFromX) {
        m_fSlope = way.y / way.x;
        m_fIntercept = a.y - m_fSlope * a.x;
    }
    if (m_bXFromY) {
        m_fInverseSlope = way.x / way.y;
        m_fInverseIntercept = a.x - m_fInverseSlope * a.y;
    }
}

bool CLineEquation::GetX(float& x, float y) const {
    x = m_fInverseSlope * y + m_fInverseIntercept;
    return m_bXFromY;
}

bool CLineEquation::GetY(float& y, float x) const {
    y = m_fSlope * x + m_fIntercept;
    return m_bYFromX;
}
