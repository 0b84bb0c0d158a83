#pragma once

#include "Library/Base/Lists/Vector.h"
#include "Library/Base/Play/Random.h"

/// Draws types from 1 up, each at most once. Type 1 when none is left.
class UnusedTypes {
public:
    explicit UnusedTypes(int kinds) { m_cRandom.CreateRandom(kinds, CRandom::kEqualWeight, 0); }

    void Exclude(int type) {
        if (type > 0) m_cRandom.AddExcept(type - 1);
    }

    /// May be null.
    void Exclude(CTVector<int> const* types) {
        if (!types) return;
        for (int type : *types) Exclude(type);
    }
    /// Excludes the types that the members of an owning list have. Tells whether one of them, not counting that at
    /// `keep`, has the type `wanted`.
    template <class List>
    bool ExcludeHeld(List const& list, int wanted, int keep) {
        bool isHeld = false;
        for (int i = 0; i < list.TotalVector(); ++i) {
            int const type = list[i].second->Type();
            Exclude(type);
            isHeld |= type == wanted && i != keep;
        }
        return isHeld;
    }

    int Draw() {
        int const type = m_cRandom.GetRandom() + 1;
        Exclude(type);
        return type;
    }

private:
    CRandom m_cRandom;
};
