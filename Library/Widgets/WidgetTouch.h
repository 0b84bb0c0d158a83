#pragma once

#include <optional>

#include "Library/Base/Play/Touch.h"

/// One event of a finger on its way through the widgets. Points are in design coordinates.
struct tagWidgetTouch {
    std::optional<int> id = {};  ///< The finger's. Without one, all fingers are the same.
    int phase = TOUCH_DOWN;
    CFPoint point = {};
    double time = 0;
    double time2 = 0;
    std::optional<CFRect> outer = {};  ///< Touches that miss the widget count in here too.

    /// Calls the `OnTouch` with or without an id. Not all widgets have one with.
    template <class T>
    int GiveTo(T& widget) const {
        if constexpr (requires { widget.OnTouch(*id, phase, point, time, time2); }) {
            if (id) return widget.OnTouch(*id, phase, point, time, time2);
        }
        return widget.OnTouch(phase, point, time, time2);
    }
    tagWidgetTouch WithoutID() const { return {{}, phase, point, time, time2, outer}; }
};

/// What a tracker answers about its capture and some widget.
enum {
    TOUCHCAPTURE_NULL = 0,  ///< There is no widget.
    TOUCHCAPTURE_FREE = 8,  ///< Nothing is captured.
    TOUCHCAPTURE_SAME = 32,
    TOUCHCAPTURE_OTHER = 64,
};

/// Tracks one finger against a widget, which gets its marks. In a container it also captures one child, which then gets
/// the whole gesture, wherever the finger goes.
///
/// T has `IsHit(point)`, `IsEnable()`, `IsBaseID(other)`, `OnTouch` and
/// - `MarkTouch(phase)`: a touch that went down on it has come to that phase;
/// - `ClearTouchMarks()`;
/// - `MarkCaptured(on)`;
/// - for events with an id, `IsHeldByOther(id)`: its own tracker follows another finger.
/// A null widget gives 0 and changes nothing. `Link` keeps the captured child.
template <class T, class Link = T*>
class CTWidgetTouch : public CTouch {
public:
    /// Answers TOUCHEVENT_ bits, and 0 for another finger than the one it follows. Any phase that is no event clears.
    int Track(T* widget, tagWidgetTouch const& touch) {
        if (!widget || (touch.id && IsTouching(*touch.id))) return 0;
        auto const record = [&](tagTouch& sample) {
            sample.SetTouch(touch.id.value_or(sample.m_nTouchID), touch.phase, touch.point, touch.time, touch.time2);
        };
        int event = Classify(widget, touch.outer, touch.phase, touch.point);
        bool const own = touch.phase == TOUCH_DOWN ? event & TOUCHEVENT_IN : m_nEvent & TOUCHEVENT_OWN;
        if (touch.phase == TOUCH_DOWN) {
            record(m_tDown);
            m_tPrev = m_tDown;
        } else if (event) {
            m_tPrev = *this;
            if (touch.phase == TOUCH_UP) record(m_tUp);
        } else {
            ClearWith(widget);
        }
        if (event && own) {
            event |= TOUCHEVENT_OWN;
            widget->MarkTouch(touch.phase);
        }
        record(*this);
        return m_nEvent = event;
    }

    /// Forgets the touch, and takes its marks off the widget, which may be null. A capture stays.
    void ClearWith(T* widget) {
        if (widget) widget->ClearTouchMarks();
        ClearTouch(true);
    }

    /// The bits of a single event, without tracking.
    static int Classify(T* widget, std::optional<CFRect> const& outer, int phase, CFPoint point) {
        int const event = TouchPhaseBit(phase);
        if (!widget || !event) return 0;
        if (widget->IsHit(point)) return event | TOUCHEVENT_IN;
        return event | TOUCHEVENT_OUT | (outer && outer->PtInRect(point) ? TOUCHEVENT_RECT : 0);
    }

    // The capture

    T* Captured() const { return m_captured; }
    int CaptureState(T const* widget) const {
        if (!widget) return TOUCHCAPTURE_NULL;
        if (!m_captured) return TOUCHCAPTURE_FREE;
        return m_captured->IsBaseID(widget) ? TOUCHCAPTURE_SAME : TOUCHCAPTURE_OTHER;
    }
    /// For the finger with that id, or for any. Nothing for a disabled widget.
    void Capture(T* widget, std::optional<int> finger = {}) {
        if (!widget || !widget->IsEnable()) return;
        Release();
        m_captured = widget;
        m_finger = finger;
        widget->MarkCaptured(true);
    }
    void Release() {
        if (m_captured) m_captured->MarkCaptured(false);
        m_captured = nullptr;
    }

    /// The first half of a container's event, for each child that may be captured, the front-most first. Answers
    /// TOUCHEVENT_HOVER for a move over the child while nothing is captured.
    int BeginCapture(T* widget, tagWidgetTouch const& touch) {
        if (m_captured && !m_captured->IsEnable()) Release();
        if (touch.id && m_captured && m_captured->IsHeldByOther(*touch.id)) return 0;
        int const state = CaptureState(widget);
        if (touch.phase == TOUCH_DOWN) {
            bool const isFree =
                state == TOUCHCAPTURE_FREE || (state == TOUCHCAPTURE_OTHER && !m_captured->IsHit(touch.point));
            if (isFree && widget->IsHit(touch.point)) Capture(widget, touch.id);
        } else if (touch.phase == TOUCH_MOVE && state == TOUCHCAPTURE_FREE && widget->IsHit(touch.point)) {
            return TOUCHEVENT_HOVER;
        }
        return m_nEvent;
    }

    /// The second half: gives the event to the captured child and answers what that answers.
    int EndCapture(tagWidgetTouch const& touch) {
        if (!m_captured) return 0;
        int result = 0;
        if (m_captured->IsEnable()) {
            result = touch.GiveTo(*m_captured);
        } else {
            Release();
        }
        Track(m_captured, touch);  // Nothing if the child has left meanwhile.
        bool const isOther = touch.id && m_finger && touch.id != m_finger;
        if (touch.phase == TOUCH_UP && !isOther) Release();
        return result;
    }

private:
    Link m_captured = nullptr;  ///< Not owned: release it before it goes, unless the link sees to that.
    std::optional<int> m_finger;
};
