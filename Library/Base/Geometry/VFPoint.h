#pragma once

#include "Library/Base/Geometry/FPoint.h"
#include "Library/Base/Geometry/FRect.h"
#include "Library/Base/Lists/Vector.h"

/// The points of an outline, with the rectangle around them.
class CTVFPoint : public CTVector<CFPoint> {
public:
    CFRect m_cOutRect;  ///< As MakeOutRect left it.

    void InitTVFPoint() {}
    void FreeTVFPoint() {}

    /// Returns the new point's index.
    int AddTVFPoint(CFPoint p) { return AddVector(p); }
    int TotalTVFPoint() const { return TotalVector(); }
    bool IsEmptyTVFPoint() const { return empty(); }
    bool GetTVFPoint(int index, CFPoint& out) const { return GetVector(index, out); }
    /// Works out the rectangle around the points, keeps it and returns it. Without points the old one stays.
    CFRect MakeOutRect();
};

/// A list of outlines. An address that it hands out holds until the next add or delete.
class CTVFPoints : public CTVector<CTVFPoint> {
public:
    void InitTVFPoints() {}
    void FreeTVFPoints() {}

    /// Appends an empty outline and returns its index. `out` is optional.
    int AddTVFPoints(CTVFPoint** out) { return AddVector(out); }
    bool DelTVFPoints(int index) { return DelVector(index); }
    bool GetTVFPointsPtr(int index, CTVFPoint** out) { return GetVectorPtr(index, out); }
    int TotalTVFPoints() const { return TotalVector(); }
};
