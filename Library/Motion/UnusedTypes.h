#pragma once

#include "Library/Base/Play/Random.h"

/// Draws types from 1 up, each at most once. Type 1 when none is left.
class UnusedTypes {
public:
    explicit UnusedTypes(int kinds) { m_cRandom.CreateRandom(kinds, CRandom::kEqualWeight, 0); }

    void Exclude(int type) {
        if (type > 0) m_cRandom.AddExcept(type - 1);
    }

    int Draw() {
        int const type = m_cRandom.GetRandom() + 1;
        Exclude(type);
        return type;
    }

private:
    CRandom m_cRandom;
};
