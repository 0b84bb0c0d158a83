#pragma once

#include <string>

#include "Library/Widgets/BasisSprite.h"
#include "Library/Widgets/WidgetSet.h"

/// A set of basis widgets, which it makes and owns: see `CTWidgetSet`. With OBJECTINFO_SELECT it tracks each touch
/// against the selected member, and sends the messages itself; otherwise the members do, until one takes the touch.
template <class EngineNode, class T>
class CTBasises : public CTWidgetSet<CTBasis<EngineNode>, T> {
    using Set = CTWidgetSet<CTBasis<EngineNode>, T>;

public:
    ~CTBasises() override { FreeTBasises(); }

    void InitTBasises() {
        this->SetSelect(-1);
        SetDelOrRemove(false);
    }
    void FreeTBasises() { RemoveTBasises(); }

    // The members: see `CTPairPVector`.

    /// Its key is to be set.
    int AddTBasises(T** out) { return m_cMembers.AddVector(out); }
    /// Makes a member under the set, with its base id for a key. Returns its index, or -1.
    int AddIDTBasises(T** out) { return m_cMembers.AddUnder(this, out); }
    bool ChangeIDTBasises(int index, unsigned id) { return m_cMembers.ChangeID(index, id); }
    bool GetTBasisesPtr(int index, T** out) const { return m_cMembers.GetVectorPtr(index, out); }
    bool IsUsableTBasises(int index) const { return m_cMembers.IsUsableArray(index); }
    bool BeginTBasises(T** out) { return m_cMembers.VectorBegin(out); }
    bool NextTBasises(T** out) { return m_cMembers.VectorNext(out); }
    int BeginTBasisesToArray() const { return m_cMembers.CurIterater(); }
    void DelTBasises() { RemoveMembers(/*deletes=*/true); }
    /// Takes the members off the screen, which ends those that were on it. The others are deleted or left alive.
    void RemoveTBasises() { RemoveMembers(GetDelOrRemove()); }
    virtual bool GetDelOrRemove() const { return m_bDelOrRemove; }
    virtual void SetDelOrRemove(bool deletes) { m_bDelOrRemove = deletes; }

    bool GetSelectes(T** out) const { return GetTBasisesPtr(this->GetSelect(), out); }
    /// With OBJECTINFO_SELECT it shows that member, with the touch bits of the last one, and hides the others. False
    /// for a bad index and for the present one.
    bool SetSelectes(int index);

    void OnTouchClear() override {
        m_cSetTouch.ClearWith(nullptr);
        Set::OnTouchClear();
    }

    bool IsBasisArea(CFPoint point) override;
    bool IsOnProcess() const override;
    /// Without an area of its own: the parent's, and no other's.
    CFRect AreaTransform() const override;
    void ResetTransform() override {
        CBasis::ResetTransform();
        this->EachActive([](T& member) { member.ResetTransform(); });
    }
    /// Shows every member of a group again. Answers for the selected member; false for a group.
    bool OnTransform(CFRect clip) override;
    // The selected member's, if there is one.
    bool IsAreaView() const override { return Shown() ? Shown()->IsAreaView() : CBasis::IsAreaView(); }
    CFRect GetAreaView() const override { return Shown() ? Shown()->GetAreaView() : CBasis::GetAreaView(); }
    // With OBJECTINFO_SELECT all members move, and the last one answers.
    CFPoint OnMoveView(CFPoint point, bool absolute) override;
    CFPoint OnMoveScaleView(float scale, CFPoint point, bool absolute) override;
    /// Ends the set too.
    void OnRemoveBasis() override {
        RemoveTBasises();
        CTBasis<EngineNode>::OnRemoveBasis();
    }

protected:
    using Set::m_cMembers;

    int UseTouch(tagWidgetTouch const& touch) override;

    CTTouch m_cSetTouch;  ///< Follows the selected member.

private:
    T* Shown() const { return this->IsSelectMode() ? this->Selected() : nullptr; }
    void RemoveMembers(bool deletes) {
        m_cMembers.RemoveAll(deletes, [](T& member) { member.OnRemoveBasis(); });
    }

    bool m_bDelOrRemove = false;
};

/// A set of pictures.
class CTSBasises : public CTBasises<CTSprite, CTSBasis> {
public:
    void InitTSBasises() { ResetNodeTransform(); }
    void FreeTSBasises() {}

    /// Makes a member that is a child node of the set. Returns its index, or -1.
    int AddIDTBasises(CTSBasis** out);
};

/// A button with a picture for each state, which can have its own animation.
class CTSBasis_UButton : public CTMemberButton<CTSBasises> {
public:
    void InitTSBasis_UButton() { ResetNodeTransform(); }
    void FreeTSBasis_UButton() {}

    /// An empty name is left out, and the next one takes its place.
    void CreateUButton(CFPoint pos, std::string const& normal, std::string const& pressed, std::string const& disabled);
    void OnChangeState() override;
};

// CTBasises

template <class EngineNode, class T>
bool CTBasises<EngineNode, T>::SetSelectes(int index) {
    if (!IsUsableTBasises(index) || index == this->GetSelect()) return false;
    T const* const before = this->Selected();
    int const state = before ? before->State() : 0;
    int const action = before ? before->Action() : 0;
    this->SetSelect(index);
    if (!this->IsSelectMode()) return true;
    for (int i = 0; T* const member = m_cMembers.At(i); ++i) {
        member->OnTouchClear();
        if (i != index) {
            member->Show(false);
            continue;
        }
        member->Show(true);
        member->InsertState(state);
        member->InsertAction(action);
        // Without vertices a quick tap would count as released outside.
        member->ResetTransform();
    }
    return true;
}

template <class EngineNode, class T>
bool CTBasises<EngineNode, T>::IsBasisArea(CFPoint point) {
    if (this->IsSelectMode()) return Shown() && Shown()->IsBasisArea(point);
    if (this->IsArea()) return CBasis::IsBasisArea(point);
    return m_cMembers.Any([point](T& member) { return member.IsBasisArea(point); });
}

template <class EngineNode, class T>
bool CTBasises<EngineNode, T>::IsOnProcess() const {
    if (this->IsSelectMode()) return Shown() && Shown()->IsOnProcess();
    return CBasis::IsOnProcess() || m_cMembers.Any([](T& member) { return member.IsOnProcess(); });
}

template <class EngineNode, class T>
CFRect CTBasises<EngineNode, T>::AreaTransform() const {
    CBasis const* const parent = this->IsArea() ? nullptr : this->GetParent();
    return parent ? parent->GetAreaView() : GetAreaView();
}

template <class EngineNode, class T>
bool CTBasises<EngineNode, T>::OnTransform(CFRect clip) {
    CBasis::OnTransform(clip);
    if (this->IsSelectMode()) return Shown() && Shown()->OnTransform(clip);
    m_cMembers.Each([](T& member) { member.OnTransform(CFRect()); });
    return false;
}

template <class EngineNode, class T>
CFPoint CTBasises<EngineNode, T>::OnMoveView(CFPoint point, bool absolute) {
    if (!this->IsSelectMode()) return CBasis::OnMoveView(point, absolute);
    CFPoint step;
    m_cMembers.Each([&](T& member) { step = member.OnMoveView(point, absolute); });
    return step;
}

template <class EngineNode, class T>
CFPoint CTBasises<EngineNode, T>::OnMoveScaleView(float scale, CFPoint point, bool absolute) {
    if (!this->IsSelectMode()) return CBasis::OnMoveScaleView(scale, point, absolute);
    CFPoint step;
    m_cMembers.Each([&](T& member) { step = member.OnMoveScaleView(scale, point, absolute); });
    return step;
}

template <class EngineNode, class T>
int CTBasises<EngineNode, T>::UseTouch(tagWidgetTouch const& touch) {
    if (!this->TakesTouches()) return 0;
    int event = 0;
    if (!this->IsSelectMode()) {
        event = this->GiveTouchToGroup(touch, [](int answer) { return answer & TOUCHEVENT_TAKEN; });
    } else if (Shown()) {
        event = this->TouchMessage(&m_cSetTouch, m_cSetTouch.Track(Shown(), touch));
    }
    if (!(event & TOUCHEVENT_TAKEN)) event = CBasis::UseTouch(touch);
    this->OnChangeState();
    return event;
}

extern template class CTBasises<CTSprite, CTSBasis>;
