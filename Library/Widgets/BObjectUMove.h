#pragma once

#include "Library/Widgets/BObject.h"
#include "Library/Widgets/WidgetRow.h"

/// A scrolling list of B-objects, which it makes and owns: see `CTWidgetRow` and `CUnits_Move`. It sends no messages
/// itself; its units report to it.
///
///     for (int id = 1; id <= 7; ++id)
///         if (CBObject* unit; list.AddIDBObject_UMove(&unit) >= 0) unit->SetBObjectArea(id, {100, 400}, {80, 80});
///     list.SetPlayPosInfo(...);
template <class T>
class CBObject_UMove : public CTWidgetRow<CBObject, T> {
    using Row = CTWidgetRow<CBObject, T>;
    using Row::m_cUnits;

public:
    ~CBObject_UMove() override { FreeBObject_UMove(); }

    void InitBObject_UMove() {}
    void FreeBObject_UMove() { RemoveBObject_UMove(); }

    /// Its key is to be set, and the row doesn't know it.
    int AddBObject_UMove(T** out) { return m_cUnits.AddVector(out); }
    bool ChangeIDBObject_UMove(int index, unsigned id) { return m_cUnits.ChangeID(index, id); }
    /// Makes a unit under the list, with its base id for a key. Returns its index, or -1.
    int AddIDBObject_UMove(T** out) { return this->AddUnit(this, out); }
    bool BeginBObject_UMove(T** out) { return m_cUnits.VectorBegin(out); }
    bool NextBObject_UMove(T** out) { return m_cUnits.VectorNext(out); }
    void DelBObject_UMove() { RemoveBObject_UMove(); }
    void RemoveBObject_UMove() {
        this->RemoveUnits(/*deletes=*/true, [](T& unit) { unit.OnRemoveView(); });
    }

    bool OnTimer(unsigned target, unsigned value, double time) override {
        return m_cUnits.Any([=](T& unit) { return unit.OnTimer(target, value, time); }) ||
               CBObject::OnTimer(target, value, time);
    }
    bool OnKey(int key, int value) override {
        return m_cUnits.Any([=](T& unit) { return unit.OnKey(key, value); });
    }
    void ResetTransformView() override {
        CBObject::ResetTransformView();
        m_cUnits.Each([](T& unit) { unit.ResetTransformView(); });
    }
    void OnRemoveView() override { RemoveBObject_UMove(); }
    /// Hides the units outside the window. Answers false.
    bool OnTransformView(CFRect clip) override {
        CBObject::OnTransformView(clip);
        m_cUnits.Each([this](T& unit) { unit.OnTransformView(this->GetAreaView()); });
        return false;
    }

protected:
    void PassOn(CBObject::Hook hook) override {
        m_cUnits.Each([hook](T& unit) { (unit.*hook)(); });
    }
};

extern template class CBObject_UMove<CBObject>;
