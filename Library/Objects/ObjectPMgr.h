#pragma once

#include "Library/Objects/ObjectPVector.h"
#include "Library/Objects/ObjectScroll.h"

/// A scrolling manager that makes its children, all of type T, and owns them. Those that leave it die, at once or after
/// the pass: see `CObject_Base::DeleteObject`.
///
/// A child gets the manager's own info, and reports to the manager. `out` is optional, and what it gives stays the
/// manager's. An index or key without a child gives false or -1, and changes nothing.
template <class ID, class T>
class CObject_PMgr : public CObject_Scroll, public CTObject_PVector<ID, T> {
public:
    CObject_PMgr() : CObject_Scroll(kHabits) {}
    ~CObject_PMgr() override { FreeObject_PMgr(); }

    /// Appends one, and returns its index.
    int AddObject_PMgr(ID id, T** out) {
        T* child = nullptr;
        int const index = this->AddVector(id, &child);
        if (index < 0) return -1;
        AdoptChild(child);
        if (out) *out = child;
        return index;
    }
    /// The child at `index`, which gets the key, appending such until there is one.
    bool AddOverObject_PMgr(int index, ID id, T** out) {
        while (index >= TotalObject_PMgr()) {
            if (AddObject_PMgr(id, nullptr) < 0) return false;
        }
        T* child = nullptr;
        if (!ChangeIDObject_PMgr(index, id) || !GetObject_PMgr(index, &child)) return false;
        AdoptChild(child);
        if (out) *out = child;
        return true;
    }
    bool ChangeIDObject_PMgr(int index, ID id) { return this->ChangeID(index, id); }

    // Reordering: to the end is to the front. Two equal indexes give false.

    bool MoveObject_PMgr(int to, int from) { return to != from && this->MoveVector(to, from); }
    bool MoveBeginObject_PMgr(int index) { return this->MoveBeginVector(index); }
    bool MoveEndObject_PMgr(int index) { return this->MoveEndVector(index); }
    bool MoveEndObject_PMgr(T const* child) { return child && this->MoveEndVector(FindChild(child)); }
    bool SwapObject_PMgr(int a, int b) { return a != b && this->SwapVector(a, b); }

    /// Deletes the first child with the key, and returns the index that it had.
    int DelIDObject_PMgr(ID id) { return this->FindBeginDelVector(id); }
    bool DelObject_PMgr(int index) { return this->DelVector(index); }
    void DelObject_PMgr() { this->DelVector(); }
    void FreeObject_PMgr() { DelObject_PMgr(); }

    /// The first child with the key.
    int FindIDObject_PMgr(ID id) const { return this->FindBeginVector(id); }
    bool GetObject_PMgr(int index, T** out) const { return this->GetVectorPtr(index, out); }
    int TotalObject_PMgr() const { return this->TotalVector(); }
    CTObject_PVector<ID, T>* GetObject_PMgrVector() { return this; }

    // Walks by the list's cursors, for callers that neither nest them nor call handlers: those use `CObject_Pass`.
    // `outs` are a `T**`, or an `ID&` and a `T**`.

    template <class... Outs>
    bool BeginObject_PMgr(Outs&&... outs) {
        return this->VectorBegin(outs...);
    }
    template <class... Outs>
    bool NextObject_PMgr(Outs&&... outs) {
        return this->VectorNext(outs...);
    }
    int BeginObject_PMgrToArray() const { return this->CurIterater(); }
    bool EndObject_PMgr(T** out) { return this->VectorEnd(out); }
    bool PrevObject_PMgr(T** out) { return this->VectorPrev(out); }
    int EndObject_PMgrToArray() const { return this->RearRIterater(); }

    // `PlayObject`; without arguments it settles.
    bool PlayObject_PMgr() { return PlayObject(CFPoint(), false); }
    bool PlayObject_PMgr(CFPoint move, bool absolute) { return PlayObject(move, absolute); }

protected:
    CAnyObjects GetChildren() const override { return this; }
    void MoveChildToFront(int index) override { this->MoveEndVector(index); }
    void RemoveChildren() override { FreeObject_PMgr(); }
    void ForgetObject(CObject_Base* child) override { this->RemoveObject(child); }

private:
    static constexpr Habits kHabits{.anyChildEndsDrawing = false,
                                    .pressedInFront = true,
                                    .hidesNoMove = true,
                                    .cutsDrags = false,
                                    .touchBringsToFront = false,
                                    .hasSilentValue = true};
};
