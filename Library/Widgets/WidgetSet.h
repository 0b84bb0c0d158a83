#pragma once

#include "Library/Widgets/Widget.h"
#include "Library/Widgets/WidgetMembers.h"

/// What the sets of both frameworks share: a widget `Widget` that makes and owns members, one of which may be selected.
///
/// With OBJECTINFO_SELECT the selected member alone stands for the set. Otherwise all are there, and the selection is
/// the one last clicked.
template <class Widget, class MemberWidget>
class CTWidgetSet : public Widget {
public:
    using Member = MemberWidget;

    /// The index of the selected member; -1 for none.
    virtual int GetSelect() const { return m_nSelect; }
    /// Only keeps the index.
    virtual void SetSelect(int index) { m_nSelect = index; }

    void OnTouchClear() override {
        Widget::OnTouchClear();
        m_cMembers.Each([](Member& member) { member.OnTouchClear(); });
    }
    void ResetProcess() override {
        Widget::ResetProcess();
        EachActive([](Member& member) { member.ResetProcess(); });
    }
    int OnProcess(double dt) override {
        EachActive([dt](Member& member) { member.OnProcess(dt); });
        return Widget::OnProcess(dt);
    }
    /// The selected member's answer, or 0.
    int OnDraw(CFRect clip) override {
        Widget::OnDraw(clip);
        int result = 0;
        EachActive([&](Member& member) { result = member.OnDraw(clip); });
        return IsSelectMode() ? result : 0;
    }

protected:
    void DropTouch() override { this->OnTouchClear(); }
    bool IsSelectMode() const { return this->IsObjectInfo(OBJECTINFO_SELECT); }
    Member* Selected() const { return m_cMembers.At(GetSelect()); }
    /// Calls the selected member, or in a group all.
    template <class Call>
    void EachActive(Call call) const {
        if (!IsSelectMode()) {
            m_cMembers.Each(call);
        } else if (Member* const member = Selected()) {
            call(*member);
        }
    }
    /// A group's members get the touch one after the other; `isOver(event)` ends that, and so does a member's message
    /// that switches the set off. One that is clicked is selected. Answers the last event that wasn't 0.
    template <class IsOver>
    int GiveTouchToGroup(tagWidgetTouch const& touch, IsOver isOver) {
        constexpr int kClicked = TOUCHEVENT_UP | TOUCHEVENT_IN | TOUCHEVENT_OWN;
        int last = 0;
        for (int i = 0; Member* const member = m_cMembers.At(i); ++i) {
            int const event = touch.GiveTo(*member);
            if (event) last = event;
            if ((event & kClicked) == kClicked) SetSelect(i);
            if (isOver(event) || !this->TakesTouches()) break;
        }
        return last;
    }

    CTWidgetMembers<Member> m_cMembers;

private:
    int m_nSelect = -1;
};
