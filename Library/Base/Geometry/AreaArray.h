#pragma once

#include "Library/Base/Geometry/Area.h"
#include "Library/Base/Lists/DArray.h"
#include "Library/Base/Type.h"

/// What `CTAreaArray` answers for something that it takes in: the action that deletes a moving shape.
inline constexpr int kAreaTakesIn = 2;

/// Areas that each take in as many things of a type as they have counts left: entry type - 1 of their array.
class CTAreaArray : public CTArea<CTDArray<int>> {
public:
    void InitTAreaArray() {}
    void FreeTAreaArray() {}
    void FreeFMAreaArray() {}
    void FreeDMAreaArray() {}

    bool IsType(int index, int type, int& out) override {
        CTDArray<int>* counts = nullptr;
        int* left = nullptr;
        if (!GetVectorPtr(index, &counts) || !counts->GetTTypePtr(tagType(type).Type() - 1, &left)) return false;
        if (*left <= 0) return false;
        --*left;
        out = kAreaTakesIn;
        return true;
    }
};

using CTMAreaArray = CTAreaArray;  ///< Of the drag game.
using CFMAreaArray = CTAreaArray;  ///< Of the fly game.
using CDMAreaArray = CTAreaArray;  ///< Of the drop game.
