#pragma once

#include <optional>

#include "Library/Base/Geometry/FPoint.h"
#include "Library/Base/Geometry/FRect.h"

/// Touch phases. A cancelled touch arrives as an up.
enum { TOUCH_DOWN = 0, TOUCH_UP = 1, TOUCH_MOVE = 2, TOUCH_CLEAR = 3 };

/// Event bits: what `CTouch::OnTouch` answers.
enum {
    TOUCHEVENT_TAKEN = 1,  ///< Added by those who have used the event, never by `CTouch` itself.
    TOUCHEVENT_DOWN = 2,
    TOUCHEVENT_DOUBLE = 4,  ///< A down soon after the last down, or an up soon after the last up.
    TOUCHEVENT_UP = 8,
    TOUCHEVENT_HOVER = 0x10,  ///< From widgets only: a move over a child in front, before any touch went down on it.
    TOUCHEVENT_IN = 0x20,     ///< This one and the next two come from the forms with an area only.
    TOUCHEVENT_OUT = 0x40,
    TOUCHEVENT_OWN = 0x80,    ///< The touch went down inside, wherever it is now.
    TOUCHEVENT_RECT = 0x200,  ///< From widgets only: outside the widget, but inside the outer rectangle.
    TOUCHEVENT_INAREA = TOUCHEVENT_RECT,
    TOUCHEVENT_IMAGE = 0x8000,  ///< From self-drawn objects only: the picture has changed.
    TOUCHEVENT_MOVE = 0x10000,
};

/// The bit of a phase; 0 for one that is no event.
constexpr int TouchPhaseBit(int phase) {
    switch (phase) {
        case TOUCH_DOWN: return TOUCHEVENT_DOWN;
        case TOUCH_UP: return TOUCHEVENT_UP;
        case TOUCH_MOVE: return TOUCHEVENT_MOVE;
        default: return 0;
    }
}

/// What the touch handlers of processes and touch objects answer for an event they took; 0 for one they ignore.
enum {
    TOUCHRESULT_DOWN = 2,
    TOUCHRESULT_UP = 4,
    TOUCHRESULT_MOVE = 8,
    TOUCHRESULT_IN = 0x20,  ///< With an up: the finger was over the object.
};

/// One sample of a finger. The point itself is its position in design coordinates.
///
/// A null `other` gives 0 or (0, 0) unless a member says otherwise.
struct tagTouch : CFPoint {
    static constexpr int kNoPhase = -1;

    int m_nTouchID = 0;
    int m_nPhase = TOUCH_DOWN;
    double m_dTime = 0;   ///< Seconds.
    double m_dTime2 = 0;  ///< Only kept.

    void Clear() { *this = tagTouch(); }
    void SetTouch(tagTouch const* other);
    /// Keeps the id.
    void SetTouch(int phase, CFPoint point, double time, double time2);
    void SetTouch(int id, int phase, CFPoint point, double time, double time2);

    CFPoint GetTouchPos() const { return {x, y}; }
    bool IsTouch() const { return m_nPhase != kNoPhase; }
    bool IsTouchID(int id) const { return m_nTouchID == id; }

    /// From the origin.
    float Distance() const { return Length(); }
    /// Between the two. When one is null or no touch, the remaining one's from the origin.
    float Distance(tagTouch const* other) const;
    /// Of the motion between the two samples, whichever came first.
    CFPoint Velocity(tagTouch const* other) const;
    float VelocityLength(tagTouch const* other) const;
    /// The LRTB sides of the origin on which this sample lies.
    int Position() const { return DirectPos(); }
    /// The one or two LRTB sides towards which the way to `other` leads.
    int Direct(tagTouch const* other) const { return other ? DirectPos(*other) : 0; }
    /// The one side towards which it mostly leads.
    int DirectLRTB(tagTouch const* other) const { return other ? DirectLRTB(*other) : 0; }
    int DirectLRTB(CFPoint point) const { return DirectToLRTB(point); }
    /// How far a stroke from `other` to here flings: the way covered by its speed above the fling velocity of
    /// `gtResizeInfo`. Each axis that moved at all gets the whole of it.
    CFPoint VelocityMovePos(tagTouch const* other) const;
};

/// Tracks one finger: feed it every phase, and it answers with event bits. It is its own current sample.
///
/// The bits stay after the up, so `IsTouch` stays true, and the forms with an id refuse other fingers, until
/// `ClearTouch(true)` or a TOUCH_CLEAR.
class CTouch : public tagTouch {
public:
    /// Seconds within which a second down or up is a double tap.
    static constexpr double dDoubleTime = 0.3;

    tagTouch m_tPrev;
    tagTouch m_tDown;
    tagTouch m_tUp;
    double m_dDownTime = 0;  ///< Of the last down, 0 for none. Like the next it outlasts `ClearTouch`.
    double m_dUpTime = 0;
    int m_nEvent = 0;  ///< The last answer of `OnTouch`.

    /// Forgets all but the current sample.
    void InitTouch();
    void FreeTouch() {}
    /// Clears the samples, and with `all` the event bits. Every down calls it.
    virtual void ClearTouch(bool all);

    /// After a down the previous sample is a cleared one.
    virtual int OnTouch(int phase, CFPoint point, double time, double time2);
    /// After a down the previous sample is that down.
    virtual int OnTouch(CFRect area, int phase, CFPoint point, double time, double time2);
    /// These two answer 0 and change nothing for a finger that doesn't hold the tracker.
    virtual int OnTouch(int id, int phase, CFPoint point, double time, double time2);
    virtual int OnTouch(CFRect area, int id, int phase, CFPoint point, double time, double time2);
    /// The bits of a single event, without tracking; 0 for an area that is not usable.
    static int OnTouch(CFRect area, int phase, CFPoint point);

    bool IsTouch() const { return m_nEvent != 0; }
    bool IsTouch(int id) const { return IsTouch() && IsTouchID(id); }
    /// Whether ANOTHER finger holds the tracker.
    bool IsTouching(int id) const { return IsTouch() && !IsTouchID(id); }
    /// Whether all the bits are set, for a touch that went down inside.
    bool IsTouchOwn(int bits) const { return ((bits | TOUCHEVENT_OWN) & ~m_nEvent) == 0; }

    CFPoint CurPoint() const { return GetTouchPos(); }
    CFPoint PrevPoint() const { return m_tPrev.GetTouchPos(); }
    CFPoint DownPoint() const { return m_tDown.GetTouchPos(); }
    CFPoint UpPoint() const { return m_tUp.GetTouchPos(); }

    // All of these tell the motion from the sample named second to the one named first.

    CFPoint CurToPrevPoint() const { return CurPoint() - PrevPoint(); }
    CFPoint CurToDownPoint() const { return CurPoint() - DownPoint(); }
    CFPoint UpToPrevPoint() const { return UpPoint() - PrevPoint(); }
    double CurToPrevTime() const;
    CFPoint CurToPrevVelocity() const { return Velocity(&m_tPrev); }
    float UpToDownVelocityLength() const { return m_tUp.VelocityLength(&m_tDown); }
    CFPoint UpToDownVelocityMovePos() const { return m_tUp.VelocityMovePos(&m_tDown); }
    int CurToDownDirectLRTB() const { return m_tDown.DirectLRTB(CurPoint()); }
    int UpToDownDirectLRTB() const { return m_tDown.DirectLRTB(UpPoint()); }

private:
    int Track(CFRect const* area, std::optional<int> id, int phase, CFPoint point, double time, double time2);
};
