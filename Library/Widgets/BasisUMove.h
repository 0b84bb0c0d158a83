#pragma once

#include "Library/Widgets/BasisMgr.h"
#include "Library/Widgets/BasisSprite.h"
#include "Library/Widgets/WidgetRow.h"

/// A scrolling list of basis widgets, which it makes and owns: see `CTWidgetRow` and `CUnits_Move`.
template <class EngineNode, class T>
class CTBasis_UMove : public CTWidgetRow<CTBasis<EngineNode>, T> {
    using Row = CTWidgetRow<CTBasis<EngineNode>, T>;
    using Row::m_cUnits;

public:
    ~CTBasis_UMove() override { FreeTBasis_UMove(); }

    void InitTBasis_UMove() { SetDelOrRemove(false); }
    void FreeTBasis_UMove() { RemoveTBasis_UMove(); }

    /// Its key is to be set, and the row doesn't know it.
    int AddTBasis_UMove(T** out) { return m_cUnits.AddVector(out); }
    /// Makes a unit under the list, with its base id for a key. Returns its index, or -1.
    int AddIDTBasis_UMove(T** out) { return this->AddUnit(this, out); }
    bool ChangeIDTBasis_UMove(int index, unsigned id) { return m_cUnits.ChangeID(index, id); }
    bool BeginTBasis_UMove(T** out) { return m_cUnits.VectorBegin(out); }
    bool NextTBasis_UMove(T** out) { return m_cUnits.VectorNext(out); }
    void DelTBasis_UMove() { RemoveAll(/*deletes=*/true); }
    /// Takes the units off the screen, which ends those that were on it. The others are deleted or left alive.
    void RemoveTBasis_UMove() { RemoveAll(GetDelOrRemove()); }
    virtual bool GetDelOrRemove() const { return m_bDelOrRemove; }
    virtual void SetDelOrRemove(bool deletes) { m_bDelOrRemove = deletes; }

    /// The window in design coordinates.
    CFRect TouchArea() override {
        CBasis const* const parent = this->GetParent();
        return parent ? this->GetAreaView() + parent->PosParentTransform() : this->GetAreaView();
    }
    void ResetTransform() override {
        CBasis::ResetTransform();
        m_cUnits.Each([](T& unit) { unit.ResetTransform(); });
    }
    /// Hides the units outside the window, and shows the others. Answers false.
    bool OnTransform(CFRect clip) override {
        CBasis::OnTransform(clip);
        m_cUnits.Each([this](T& unit) { unit.OnTransform(this->GetAreaView()); });
        return false;
    }
    /// Ends the list too.
    void OnRemoveBasis() override {
        RemoveTBasis_UMove();
        CTBasis<EngineNode>::OnRemoveBasis();
    }

protected:
    /// Makes a unit that is a child node too.
    int AddAttached(T** out) {
        int const index = AddIDTBasis_UMove(out);
        if (index >= 0) this->Attach(m_cUnits.At(index));
        return index;
    }

private:
    void RemoveAll(bool deletes) {
        this->RemoveUnits(deletes, [](T& unit) { unit.OnRemoveBasis(); });
    }

    bool m_bDelOrRemove = false;
};

extern template class CTBasis_UMove<CTSprite, CTSBasis>;
extern template class CTBasis_UMove<CTSprite, CTSBasis_Manager>;

/// A scrolling list of pictures.
class CTSBasis_UMove : public CTBasis_UMove<CTSprite, CTSBasis> {
public:
    void InitTSBasis_UMove() { ResetNodeTransform(); }
    void FreeTSBasis_UMove() {}

    /// Makes a unit that is a child node of the list. Returns its index, or -1.
    int AddIDTSBasis_UMove(CTSBasis** out);
};

/// A scrolling list of pages, each a container.
class CTMBasis_UMove : public CTBasis_UMove<CTSprite, CTSBasis_Manager> {
public:
    void InitTMBasis_UMove() { ResetNodeTransform(); }
    void FreeTMBasis_UMove() {}

    /// Makes a page that is a child node of the list. Returns its index, or -1.
    int AddIDTMBasis_UMove(CTSBasis_Manager** out);
};
