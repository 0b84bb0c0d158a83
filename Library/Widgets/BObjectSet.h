#pragma once

#include <span>

#include "Library/Widgets/BObject.h"
#include "Library/Widgets/ButtonLooks.h"
#include "Library/Widgets/WidgetSet.h"

/// A set of B-objects, which it makes and owns: see `CTWidgetSet`. It tracks each touch itself before its members do.
template <class T>
class CBObject_PMgr : public CTWidgetSet<CBObject, T> {
    using Set = CTWidgetSet<CBObject, T>;

public:
    ~CBObject_PMgr() override { FreeBObject_PMgr(); }

    void InitBObject_PMgr() { this->SetSelect(-1); }
    void FreeBObject_PMgr() { RemoveBObject_Mgr(); }

    // The members: see `CTPairPVector`.

    /// Its key is to be set.
    int AddBObject_PMgr(T** out) { return m_cMembers.AddVector(out); }
    bool ChangeIDBObject_PMgr(int index, unsigned id) { return m_cMembers.ChangeID(index, id); }
    /// Makes a member under the set, with its base id for a key. Returns its index, or -1.
    int AddIDBObject_PMgr(T** out) { return m_cMembers.AddUnder(this, out); }
    bool GetBObject_PMgrPtr(int index, T** out) const { return m_cMembers.GetVectorPtr(index, out); }
    bool IsUsableBObject_PMgr(int index) const { return m_cMembers.IsUsableArray(index); }
    bool BeginBObject_PMgr(T** out) { return m_cMembers.VectorBegin(out); }
    bool NextBObject_PMgr(T** out) { return m_cMembers.VectorNext(out); }
    int BeginBObject_PMgrToArray() const { return m_cMembers.CurIterater(); }
    void DelBObject_PMgr() { m_cMembers.DelVector(); }
    void RemoveBObject_Mgr() {
        m_cMembers.RemoveAll(/*deletes=*/true, [](T& member) { member.OnRemoveView(); });
    }
    /// With OBJECTINFO_SELECT it shows that member and hides the others. Nothing for a bad index.
    void SetSelect_PMgr(int index);

    /// Also makes it the parent of the members.
    void SetParent(CBObject* parent) override {
        CBObject::SetParent(parent);
        m_cMembers.Each([parent](T& member) { member.SetParent(parent); });
    }
    void RemoveParent() override {
        CBObject::RemoveParent();
        m_cMembers.Each([](T& member) { member.RemoveParent(); });
    }
    bool IsObjectArea(CFPoint point) override;

    bool IsOnProcess() const override;
    bool OnTimer(unsigned target, unsigned value, double time) override {
        return m_cMembers.Any([=](T& member) { return member.OnTimer(target, value, time); }) ||
               CBObject::OnTimer(target, value, time);
    }
    bool OnKey(int key, int value) override {
        return m_cMembers.Any([=](T& member) { return member.OnKey(key, value); });
    }

    // Without an area of its own the set has its parent's.
    bool IsAreaView() const override {
        CBObject const* const parent = this->IsArea() ? nullptr : this->GetParent();
        return parent ? parent->IsAreaView() : CBObject::IsAreaView();
    }
    CFRect GetAreaView() const override {
        CBObject const* const parent = this->IsArea() ? nullptr : this->GetParent();
        return parent ? parent->GetAreaView() : CBObject::GetAreaView();
    }
    void ResetTransformView() override {
        CBObject::ResetTransformView();
        this->EachActive([](T& member) { member.ResetTransformView(); });
    }
    void OnRemoveView() override { RemoveBObject_Mgr(); }
    /// Answers for the selected member; false for a group.
    bool OnTransformView(CFRect clip) override;
    CFPoint OnMoveView(CFPoint point, bool absolute) override;
    CFPoint OnMoveScaleView(float scale, CFPoint point, bool absolute) override;

protected:
    using Set::m_cMembers;

    int UseTouch(tagWidgetTouch const& touch) override;
    void PassOn(CBObject::Hook hook) override {
        m_cMembers.Each([hook](T& member) { (member.*hook)(); });
    }
    /// Selects the member for the present state of a button and plays its animation.
    void SelectLook();
};

/// A button with a B-object for each state.
class CBObject_UButton : public CTMemberButton<CBObject_PMgr<CBObject>> {
public:
    void InitBObject_UButton() {}
    void FreeBObject_UButton() {}

    /// A member for each id: normal, pressed, disabled. Ids may end with `kListEnd`.
    void CreateUButton(CFPoint pos, CFPoint size, auto... ids) { MakeMembers(pos, size, UpToListEnd({ids...})); }
    void OnChangeState() override { SelectLook(); }

private:
    void MakeMembers(CFPoint pos, CFPoint size, std::span<int const> ids);
};

/// A button whose animation gets another id in each state.
class CBObject_Button : public CBObject, public CTButtonLooks<int> {
public:
    void InitBObject_Button() {}
    void FreeBObject_Button() {}

    /// Ids: normal, pressed, disabled. They may end with `kListEnd`.
    void CreateButton(CFPoint pos, CFPoint size, auto... ids) { TakeIDs(pos, size, UpToListEnd({ids...})); }
    void OnChangeState() override;

private:
    void TakeIDs(CFPoint pos, CFPoint size, std::span<int const> ids);
};

// CBObject_PMgr

template <class T>
void CBObject_PMgr<T>::SetSelect_PMgr(int index) {
    if (!IsUsableBObject_PMgr(index)) return;
    this->SetSelect(index);
    if (!this->IsSelectMode()) return;
    for (int i = 0; T* const member = m_cMembers.At(i); ++i) {
        member->Show(i == this->GetSelect());
        // Without vertices a quick tap would count as released outside.
        if (i == this->GetSelect()) member->ResetProcess();
    }
}

template <class T>
void CBObject_PMgr<T>::SelectLook() {
    int const look =
        WidgetLook(this->IsEnable(), this->IsAndAction(WIDGETACTION_DOWN), IsUsableBObject_PMgr(WIDGETLOOK_DISABLE));
    SetSelect_PMgr(look);
    if (T* const member = m_cMembers.At(look)) member->PlayFactor(/*inverse=*/false, /*loop=*/true);
}

template <class T>
bool CBObject_PMgr<T>::IsObjectArea(CFPoint point) {
    if (this->IsSelectMode()) {
        T* const selected = this->Selected();
        return selected ? selected->IsObjectArea(point) : CBObject::IsObjectArea(point);
    }
    return m_cMembers.Any([point](T& member) { return member.IsObjectArea(point); }) || CBObject::IsObjectArea(point);
}

template <class T>
bool CBObject_PMgr<T>::IsOnProcess() const {
    if (this->IsSelectMode()) {
        T const* const selected = this->Selected();
        return selected ? selected->IsOnProcess() : CBObject::IsOnProcess();
    }
    return m_cMembers.Any([](T& member) { return member.IsOnProcess(); }) || CBObject::IsOnProcess();
}

template <class T>
bool CBObject_PMgr<T>::OnTransformView(CFRect clip) {
    CBObject::OnTransformView(clip);
    bool isShown = false;
    this->EachActive([&](T& member) { isShown = member.OnTransformView(clip); });
    return this->IsSelectMode() && isShown;
}

template <class T>
CFPoint CBObject_PMgr<T>::OnMoveView(CFPoint point, bool absolute) {
    T* const selected = this->IsSelectMode() ? this->Selected() : nullptr;
    return selected ? selected->OnMoveView(point, absolute) : CBObject::OnMoveView(point, absolute);
}

template <class T>
CFPoint CBObject_PMgr<T>::OnMoveScaleView(float scale, CFPoint point, bool absolute) {
    T* const selected = this->IsSelectMode() ? this->Selected() : nullptr;
    return selected ? selected->OnMoveScaleView(scale, point, absolute)
                    : CBObject::OnMoveScaleView(scale, point, absolute);
}

template <class T>
int CBObject_PMgr<T>::UseTouch(tagWidgetTouch const& touch) {
    int event = CBObject::UseTouch(touch);
    if (!this->TakesTouches()) return event;  // Its own message may have switched it off.
    if (this->IsSelectMode()) {
        if (T* const selected = this->Selected()) event = touch.GiveTo(*selected);
    } else if (int const last = this->GiveTouchToGroup(touch, [](int) { return false; })) {
        event = last;
    }
    this->OnChangeState();
    return event;
}

extern template class CBObject_PMgr<CBObject>;
