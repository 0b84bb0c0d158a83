#pragma once

#include "Library/Base/Geometry/FRect.h"
#include "Library/Base/Lists/PairVector.h"

/// The pieces that textures are cut into, by index: each a rectangle in texels, under the number of its texture.
class CPos : public CTPairVector<int, CFRect> {
public:
    void InitPos() {}
    void FreePos() { DelPos(); }
    void DelPos() { DelVector(); }
    int TotalPos() const { return TotalVector(); }
    bool IsEmptyPos() const { return IsEmpty(); }
    /// Returns the new index.
    int AddPos(int texture, float x, float y, float width, float height) {
        return AddVector(texture, CFRect(CFPoint(x, y), width, height));
    }
    bool GetPos(int index, CFRect& piece) const { return GetVector(index, piece); }
    bool GetPos(int index, int& texture, CFRect& piece) const { return GetVector(index, texture, piece); }
};
