#pragma once

#include "Library/Widgets/WidgetChildren.h"

/// What the containers of both frameworks share. `Widget` is what the container itself is.
template <class Widget>
class CTWidgetContainer : public Widget {
public:
    bool IsMove(int kind) const override { return m_cChildren.IsMove(kind); }
    // The container's own state changes before and after the children's.
    void Enable(bool on) override {
        Widget::Enable(on);
        m_cChildren.Enable(on);
        Widget::Enable(on);
    }
    void Show(bool on) override {
        Widget::Show(on);
        m_cChildren.Show(on);
        Widget::Show(on);
    }
    void OnTouchClear() override {
        Widget::OnTouchClear();
        m_cChildren.Each([](CWidget& child) { child.OnTouchClear(); });
        m_cFrontTouch.ClearWith(nullptr);
    }
    void ResetProcess() override {
        Widget::ResetProcess();
        m_cChildren.Each([](CWidget& child) {
            if (!child.IsOnProcess()) child.ResetProcess();
        });
    }
    int OnProcess(double dt) override {
        Widget::OnProcess(dt);
        return m_cChildren.Process(dt);
    }
    int OnDraw(CFRect clip) override {
        Widget::OnDraw(clip);
        return m_cChildren.Draw(clip);
    }

protected:
    typename Widget::TouchTracker m_cFrontTouch;
    CWidgetChildren m_cChildren{m_cFrontTouch};
};
