#pragma once

#include "Library/Objects/ObjectBase.h"
#include "Library/Widgets/WidgetTouch.h"

struct tagDrawImageVecTexInfo;

/// The tracker of containers and touchable objects. It follows one finger over one object, whose state shows the press,
/// and in a container it captures a child, which then gets the whole gesture.
///
/// `EnableTouchObject` and the trackers below answer as in `CTWidgetTouch`. A null object gives 0 and changes nothing.
class CTouchEvent : public CTWidgetTouch<CObject_Base, CObject_Link> {
public:
    /// Forgets the touch and the capture.
    void InitTouchEvent();
    void FreeTouchEvent() {}

    /// Ends the press of the object, which may be null. A capture stays.
    void ClearTouchEvent(CObject_Base* object) {
        CObject_Pass const pass;
        ClearWith(object);
    }
    /// Whether a press is held that has all the bits. It isn't any more while its release is handled.
    bool IsTouchEventOwn(int bits) const { return IsTouchOwn(bits) && !(m_nEvent & TOUCHEVENT_UP & ~bits); }
    /// The value of OBJECT_MESSAGE_UP for a release: OWN and IN for a click, with MOVE too if the finger has moved
    /// since it went down, and OWN alone outside.
    int ReleaseBits() const;

    int EnableTouchObject(CObject_Base const* object) const { return CaptureState(object); }
    void SetTouchObject(CObject_Base* object) { Capture(object); }
    void ClearTouchObject() { Release(); }
    CObject_Base* GetTouchObject() const { return Captured(); }

    /// Over an area: `CTouch::OnTouch`.
    int OnTouchEvent(CFRect area, int phase, CFPoint point, double time, double time2) {
        return OnTouch(area, phase, point, time, time2);
    }
    int OnTouchEvent(CObject_Base* object, int phase, CFPoint point, double time, double time2) {
        CObject_Pass const pass;
        return Track(object, {{}, phase, point, time, time2});
    }
    /// With TOUCHEVENT_INAREA beside the object, but in `area`.
    int OnTouchEvent(CObject_Base* object, CFRect area, int phase, CFPoint point, double time, double time2) {
        CObject_Pass const pass;
        return Track(object, {{}, phase, point, time, time2, area});
    }

    /// For each child that may be captured, the front-most first. OBJECT_ANSWER_FRONT: give it the touch, and bring it
    /// to the front.
    int OnTouchEvent_Front_Begin(CObject_Base* child, int phase, CFPoint point, double time, double time2) {
        return BeginCapture(child, {{}, phase, point, time, time2});
    }
    /// After these: gives the touch to the captured child, and answers what that answers.
    int OnTouchEvent_Front_End(int phase, CFPoint point, double time, double time2) {
        CObject_Pass const pass;
        return EndCapture({{}, phase, point, time, time2});
    }

    // The bits of a single event, without tracking

    static int OnTouchEvent(tagDrawImageVecTexInfo const* quad, int phase, CFPoint point);
    static int OnTouchEvent(tagDrawImageVecTexInfo const* quad, CFRect area, int phase, CFPoint point);
    /// 0 for an area that isn't usable.
    static int OnTouchEvent(CFRect area, int phase, CFPoint point) { return OnTouch(area, phase, point); }
    static int OnTouchEvent(CObject_Base* object, int phase, CFPoint point) {
        return Classify(object, {}, phase, point);
    }
    /// Of the area alone for null.
    static int OnTouchEvent(CObject_Base* object, CFRect area, int phase, CFPoint point) {
        return object ? Classify(object, area, phase, point) : OnTouch(area, phase, point);
    }
};
