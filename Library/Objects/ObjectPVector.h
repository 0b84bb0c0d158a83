#pragma once

#include "Library/Base/Lists/PairPVector.h"
#include "Library/Objects/ObjectBase.h"

/// A keyed list that makes and owns objects. Handlers may remove any of them at any time: see
/// `CObject_Base::DeleteObject`.
template <class ID, class T>
class CTObject_PVector : public CTPairPVector<ID, T> {
public:
    ~CTObject_PVector() override { DelVector(); }

    void DelVector() { DelVector(0, this->TotalVector() - 1); }
    bool DelVector(int index) { return DelVector(index, index); }
    bool DelVector(int first, int last) {
        if (!this->ClipEntryRange(first, last)) return false;
        for (int left = last - first + 1; left > 0 && this->IsUsableArray(first); --left) {
            T* const object = (*this)[first].second.get();
            this->RemoveVector(first);
            CObject_Base::DeleteObject(object);
        }
        return true;
    }
    int FindBeginDelVector(ID const& key) {
        int const index = this->FindBeginVector(key);
        DelVector(index);
        return index;
    }
    template <class... Outs>
    bool VectorDelNext(Outs&&... outs) {
        return DelVector(this->CurIterater()) && this->VectorBeginCur(outs...);
    }

    /// For a child that dies by itself: takes it out without deleting it. Its former index, or -1.
    int RemoveObject(CObject_Base const* object) {
        for (int i = 0; i < this->TotalVector(); ++i) {
            if (static_cast<CObject_Base const*>((*this)[i].second.get()) != object) continue;
            this->RemoveVector(i);
            return i;
        }
        return -1;
    }
};
