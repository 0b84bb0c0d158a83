#pragma once

#include "Library/Base/Base.h"
#include "Library/Base/LRTB.h"
#include "Library/Base/Play/Touch.h"

struct TouchInput;
struct tagObjectView;

/// A touch tracker that owns a rectangle, the area, and moves it with the finger. It is free while its type is 0: the
/// owner takes it by setting a type and creating the area, and feeds one of the families of handlers.
///
/// The handlers answer TOUCHRESULT_ bits, or 0 for an event that is not part of their touch. Those with an id serve the
/// finger that went down and refuse all others until the tracker is cleared, which an up alone doesn't do.
/// An `anchor` holds LRTB flags that say where in the area a position lies: see `CFRect::MakeArea`.
class CTouchMove : public CTouch, public virtual CBase {
public:
    /// Near the bottom centre, so that the finger doesn't cover what it holds.
    static constexpr int kDefaultAnchor = LRTB_BOTTOM | LRTB_CENTER | LRTB_SIXTEENTH;

    ~CTouchMove() override;

    void InitTouchMove() { m_nAnchor = kDefaultAnchor; }
    void FreeTouchMove() {}
    /// Anchored at its centre.
    void CreateTouchMove(CFRect area);
    void CreateTouchMove(CFPoint pos, CFPoint size, int anchor);
    /// Frees the object. Size, anchor, contact size and limit stay.
    virtual void Clear();
    /// Whether the object is free.
    virtual bool IsFind();
    virtual void Make() {}

    CFRect Area() const { return m_rcArea; }
    /// The area's centre.
    CFPoint Pos() const { return m_rcArea.Center(); }
    bool IsTouchArea() const { return m_rcArea.IsUsable(); }
    /// Whether the finger is in `rect`.
    virtual bool IsInArea(CFRect rect);
    void SetContact(CFPoint size) { m_ptContact = size; }
    /// The rectangle for hit tests: of the contact size around the area's centre, or the area without one.
    CFRect Contact() const;

    // As the knob of a slider. A rate runs from 0 at the limit's left or top to 1; it is 0 on a limit without extent.

    void SetMoveArea(CFRect limit) { m_rcLimit = limit; }
    /// `axes` holds POSINFO_HORIZONTAL, POSINFO_VERTICAL or both; on any other axis the knob is centred.
    void SetMoveAreaPos(float rate, int axes);
    void SetMoveAreaPosVertical(float rate);
    void SetMoveAreaPosHorizon(float rate);
    float RateMoveAreaVertical() const;
    float RateMoveAreaHorizon() const;

    /// Fills the record and returns its area. The first two user words get the contact size.
    CFRect GetObjectView(tagObjectView* view) const;
    /// The same with an area placed at the finger.
    CFRect GetObjectView(tagObjectView* view, CFPoint size, int anchor) const;

    // The area is built anew around the finger. A usable `zone` is where the touch must begin.
    virtual int TouchDown(CFRect zone, CFPoint point, CFPoint size, int anchor, double time, double time2);
    virtual int TouchDown(CFPoint point, CFPoint size, int anchor, double time, double time2);
    virtual int TouchMove(CFPoint point, CFPoint size, int anchor, double time, double time2);
    virtual int TouchUp(CFPoint point, CFPoint size, int anchor, double time, double time2);
    virtual int TouchDown(CFRect zone, int id, CFPoint point, CFPoint size, int anchor, double time, double time2);
    virtual int TouchDown(int id, CFPoint point, CFPoint size, int anchor, double time, double time2);
    virtual int TouchMove(int id, CFPoint point, CFPoint size, int anchor, double time, double time2);
    virtual int TouchUp(int id, CFPoint point, CFPoint size, int anchor, double time, double time2);

    // The same with the stored size and anchor.
    virtual int TouchDown(CFRect zone, CFPoint point, double time, double time2);
    virtual int TouchDown(CFPoint point, double time, double time2);
    virtual int TouchMove(CFPoint point, double time, double time2);
    virtual int TouchUp(CFPoint point, double time, double time2);
    virtual int TouchDown(CFRect zone, int id, CFPoint point, double time, double time2);
    virtual int TouchDown(int id, CFPoint point, double time, double time2);
    virtual int TouchMove(int id, CFPoint point, double time, double time2);
    virtual int TouchUp(int id, CFPoint point, double time, double time2);

    // The area is pushed along by a touch that began inside it.
    virtual int TouchAreaDown(CFPoint point, double time, double time2);
    virtual int TouchAreaMove(CFPoint point, double time, double time2);
    virtual int TouchAreaUp(CFPoint point, double time, double time2);
    virtual int TouchAreaDown(int id, CFPoint point, double time, double time2);
    virtual int TouchAreaMove(int id, CFPoint point, double time, double time2);
    virtual int TouchAreaUp(int id, CFPoint point, double time, double time2);

    // The area is pushed along by a touch that began anywhere.
    virtual int TouchDiffDown(CFPoint point, double time, double time2);
    virtual int TouchDiffMove(CFPoint point, double time, double time2);
    virtual int TouchDiffUp(CFPoint point, double time, double time2);
    virtual int TouchDiffDown(int id, CFPoint point, double time, double time2);
    virtual int TouchDiffMove(int id, CFPoint point, double time, double time2);
    virtual int TouchDiffUp(int id, CFPoint point, double time, double time2);

    // A touch that began inside drags the area's centre within the limit. The up clears the tracker, and adds
    // TOUCHRESULT_IN when the finger is still on the area.
    virtual int TouchMoveAreaDown(CFPoint point, double time, double time2);
    virtual int TouchMoveAreaMove(CFPoint point, double time, double time2);
    virtual int TouchMoveAreaUp(CFPoint point, double time, double time2);
    virtual int TouchMoveAreaDown(int id, CFPoint point, double time, double time2);
    virtual int TouchMoveAreaMove(int id, CFPoint point, double time, double time2);
    virtual int TouchMoveAreaUp(int id, CFPoint point, double time, double time2);

    CFRect m_rcArea;
    CFPoint m_ptSize;  ///< For building the area around a point.
    int m_nAnchor = kDefaultAnchor;
    CFPoint m_ptContact;
    CFRect m_rcLimit;  ///< Where the centre of a knob may go.

private:
    void CenterWithinLimit(CFPoint center);
    CFRect FillObjectView(tagObjectView* view, CFRect area) const;

    int Grab(TouchInput const& input, bool wanted);
    int PlaceDown(TouchInput const& input, CFRect zone, CFPoint size, int anchor);
    int PlaceFollow(TouchInput const& input, int phase, CFPoint size, int anchor);
    int Push(TouchInput const& input, int phase);
    int Slide(TouchInput const& input);
    int SlideAndRelease(TouchInput const& input);
};
