#pragma once

// Ranges from which spawners draw or interpolate values. Nothing orders the two ends of a range: draws and rates run
// from the first to the second, and a range with equal ends gives that value without taking a draw.

#include "Library/Base/Geometry/FRect.h"
#include "Library/Base/Lists/PairVector.h"
#include "Library/Base/Lists/Vector.h"
#include "Library/Base/Time/Factor.h"

/// A range for each part of a factor. Its own factor holds the values last drawn.
class CRangeFactor : public tagFactor {
public:
    CFPoint m_cRangeX;
    CFPoint m_cRangeY;
    CFPoint m_cRangeScale{1, 1};
    CFPoint m_cRangeRotate;
    // The least magnitude (0: none), and the limit that spawners hand to each new shape.
    CFPoint m_cScaleMaxMin;
    CFPoint m_cRotateMaxMin;

    void InitRangeFactor() { ClearRangeFactor(); }
    void FreeRangeFactor() {}
    /// Resets ranges and bounds, but not the factor.
    void ClearRangeFactor();

    // Each sets the range, and that part of the factor to `first`.
    void SetPosX(float first, float second);
    void SetPosY(float first, float second);
    void SetScale(float first, float second);
    void SetRotate(float first, float second);

    void SetScaleMaxMin(float least, float limit) { m_cScaleMaxMin = {least, limit}; }
    void SetRotateMaxMin(float least, float limit) { m_cRotateMaxMin = {least, limit}; }
    float ScaleMax() const { return m_cScaleMaxMin.y; }
    float RotateMax() const { return m_cRotateMaxMin.y; }
    tagFactor& Factor() { return *this; }
    tagFactor const& Factor() const { return *this; }
    /// The two position ranges as a rectangle.
    CFRect PosArea() const { return {m_cRangeX.x, m_cRangeY.x, m_cRangeX.y, m_cRangeY.y}; }

    /// Draws x, y, scale and rotation, in this order.
    tagFactor RandomFactor();
    /// The rate is not limited to 0..1.
    tagFactor RateFactor(float rate);
    /// Takes the position from the largest circle inside the position ranges, and draws scale and rotation.
    tagFactor AngleFactor(float degrees);

    /// For each axis -1 when the position is less than half the range away from its first end, else 1; 0 for a range
    /// without width.
    CFPoint SignPos(CFPoint pos) const;
    CFPoint SignPos() const { return SignPos(Pos()); }
    // Raise the magnitude to the least one, keeping the sign. 0 stays 0.
    void MakeScaleMin();
    void MakeRotateMin();
};

/// A list of ranges, each the pair (minimum, maximum). All draws give 0 while it is empty.
class CMaxMin : public CTPairVector<double, double> {
public:
    void InitMaxMin() {}
    void FreeMaxMin() {}

    /// A draw from the first range.
    double GetBeginMaxMin() const { return FindMaxMin(0); }
    double GetRandom() const { return GetBeginMaxMin(); }
    /// A draw from the range that `rate` picks: 0 the first, 1 the last, and the last too when it points past either
    /// end.
    double FindMaxMin(double rate) const;
};

/// One range for a maximum and one for a minimum.
struct tagRangeMaxMin {
    double m_dMaxLow = 0;
    double m_dMaxHigh = 0;
    double m_dMinLow = 0;
    double m_dMinHigh = 0;

    void Clear() { *this = {}; }
    void SetRangeMaxMin(double maxLow, double maxHigh, double minLow, double minHigh) {
        *this = {maxLow, maxHigh, minLow, minHigh};
    }
    // One draw from the range.
    double GetMaxRange() const;
    double GetMinRange() const;
};

/// A list of such records, picked by a rate as in CMaxMin.
class CRangeMaxMin : public CTVector<tagRangeMaxMin> {
public:
    // Kept for the owner; the pick doesn't use them.
    double m_dLow = 0;
    double m_dHigh = 1;

    void InitRangeMaxMin() { SetRangeMaxMin(0, 1); }
    void FreeRangeMaxMin() {}
    void SetRangeMaxMin(double low, double high);
    void AddRangeMaxMin(double maxLow, double maxHigh, double minLow, double minHigh);
    /// Draws `min`, then `max`. An empty list leaves both as they are.
    void FindRangeMaxMin(double rate, double& max, double& min) const;
};
