#pragma once

#include "Library/Base/Geometry/FRect.h"
#include "Library/Base/Lists/PairPVector.h"

/// A list of areas, each a rectangle with an owned object from which a derived list decides what the area accepts.
template <class T>
class CTArea : public CTPairPVector<CFRect, T> {
public:
    void InitTArea() {}
    void FreeTArea() {}

    /// Whether an area accepts `type`, a `tagType` word. What `out` tells is up to the derived list.
    virtual bool IsType(int /*index*/, int /*type*/, int& out) {
        out = 0;
        return false;
    }

    /// Whether `rect` lies wholly in an area, edges included, and the area accepts `type`. `IsType` is asked last,
    /// since it may use up what the area has to offer.
    virtual bool IsInArea(int index, int type, CFRect rect, int& out) {
        return this->IsUsableArray(index) && (*this)[index].first.InSideRect(rect) && IsType(index, type, out);
    }
};
