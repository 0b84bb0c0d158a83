#pragma once

#include "Library/View/UnitsMove.h"
#include "Library/Widgets/Widget.h"
#include "Library/Widgets/WidgetMembers.h"

/// What the scrolling lists of both frameworks share: a widget `Widget` that makes and owns the units of a
/// `CUnits_Move`.
///
/// Units lie in the coordinates of the list's parent, and so does the window, which is the area of the row's placement.
/// Touches reach the units that are shown first, and then drag the row.
template <class Widget, class Unit>
class CTWidgetRow : public CUnits_Move<unsigned, Unit>, public Widget {
    using Row = CUnits_Move<unsigned, Unit>;

public:
    using Widget::IsMove;

    using Widget::OnTouch;
    int OnTouch(int phase, CFPoint point, double time, double time2) override {
        return Widget::OnTouch(phase, point, time, time2);
    }
    int OnTouch(int id, int phase, CFPoint point, double time, double time2) override {
        return Widget::OnTouch(id, phase, point, time, time2);
    }
    void OnTouchClear() override {
        Row::OnTouchClear();
        m_cUnits.Each([](Unit& unit) { unit.OnTouchClear(); });
    }

    bool IsOnProcess() const override {
        return Widget::IsOnProcess() || m_cUnits.Any([](Unit& unit) { return unit.IsOnProcess(); });
    }
    void ResetProcess() override {
        Widget::ResetProcess();
        m_cUnits.Each([](Unit& unit) { unit.ResetProcess(); });
    }
    int OnProcess(double dt) override {
        Widget::OnProcess(dt);
        int const result = Row::OnProcess(dt);
        m_cUnits.Each([dt](Unit& unit) { unit.OnProcess(dt); });
        return result;
    }
    int OnDraw(CFRect clip) override {
        Widget::OnDraw(clip);
        m_cUnits.Each([this](Unit& unit) { unit.OnDraw(GetAreaView()); });
        return 0;
    }

    /// The window's.
    bool IsAreaView() const override { return GetAreaView().IsUsable(); }
    CFRect GetAreaView() const override { return this->m_cPosProcess.m_rcArea; }
    // Both scroll.
    CFPoint OnMoveView(CFPoint point, bool absolute) override { return Row::OnMoveProcess(point, absolute); }
    CFPoint OnMoveScaleView(float /*scale*/, CFPoint point, bool absolute) override {
        return Row::OnMoveProcess(point, absolute);
    }

protected:
    void DropTouch() override {
        Widget::DropTouch();
        OnTouchClear();
    }
    int UseTouch(tagWidgetTouch const& touch) override {
        if (!this->TakesTouches()) return 0;
        for (int i = 0; Unit* const unit = m_cUnits.At(i); ++i) {
            if (unit->IsShow()) touch.GiveTo(*unit);             // The children of a hidden page would answer.
            if (!this->TakesTouches()) return TOUCHEVENT_TAKEN;  // The unit's message has switched it off.
        }
        int const event = touch.id ? Row::OnTouch(*touch.id, touch.phase, touch.point, touch.time, touch.time2)
                                   : Row::OnTouch(touch.phase, touch.point, touch.time, touch.time2);
        this->OnChangeState();
        return event;
    }

    int AddUnit(Widget* parent, Unit** out) {
        Unit* unit = nullptr;
        int const index = m_cUnits.AddUnder(parent, &unit);
        if (index < 0) return index;
        this->AddUnits_Move(unit->GetBaseID(), unit);
        if (out) *out = unit;
        return index;
    }
    template <class Leave>
    void RemoveUnits(bool deletes, Leave leave) {
        this->DelUnits_Move();  // First: a unit may be touched as it leaves.
        m_cUnits.RemoveAll(deletes, leave);
    }

    CTWidgetMembers<Unit> m_cUnits;
};
