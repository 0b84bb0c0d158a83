#pragma once

#include "Library/Base/Geometry/FRect.h"
#include "Library/Base/Lists/Vector.h"
#include "Library/Base/Time/Process.h"

inline constexpr int kStickerKinds = 8;

constexpr bool IsSticker(int id) { return id >= 1 && id <= kStickerKinds; }

/// A slot of the sticker tab.
struct tagCalendarEvent {
    int m_nID = 0;    ///< Of its sticker, from 1 on.
    CFRect m_rcArea;  ///< In the design area.

    void Clear() { *this = tagCalendarEvent(); }
};

/// Whether stickers can be changed. Meanwhile a value swings between two bounds, for pages that want to wobble.
class CEventState : public tagProcess {
public:
    CEventState() { InitEventState(); }
    virtual ~CEventState() = default;

    void InitEventState();
    void FreeEventState() {}

    bool IsEnable() const { return m_bEnable; }
    /// The bounds, and the seconds from one to the other. Answers the middle, where the value rests.
    float SetEventState(float from, float to, double duration);
    /// The value sets out from the middle. Answers the state.
    virtual bool SetEnable(bool on);
    /// False, and no step, while the state is off.
    virtual bool UpdateEventState(double dt);

    float m_fFrom = 0;
    float m_fTo = 0;
    float m_fValue = 0;
    bool m_bReverse = false;  ///< On the way to `m_fTo`.
    bool m_bEnable = false;

private:
    float ValueAt(float rate) const { return m_fFrom + rate * (m_fTo - m_fFrom); }
};

/// The tab from which stickers are taken, with the one in hand. There are two ways of using it: a sticker is dragged to
/// its day, or tapped, after which it stays chosen until a day is tapped.
class CCalendarEvent : public CTVector<tagCalendarEvent>, public CEventState {
public:
    CCalendarEvent() { InitCalendarEvent(); }
    ~CCalendarEvent() override { FreeCalendarEvent(); }

    void InitCalendarEvent();
    void FreeCalendarEvent() { DelVector(); }
    /// Sets the state's bounds, and makes the slots.
    void CreateCalendarEvent(float from, float to, double duration);
    /// Makes the slots anew: each lies `step.x` beside the last, and all `step.y` below `origin`.
    void SetCalendarEventArea(CFPoint origin, CFPoint size, CFPoint step);

    /// Switching off lets go of the sticker in hand.
    bool SetEnable(bool on) override;
    /// 0 to drag, else to tap. Lets go of the sticker in hand.
    void SetTouchType(int type);
    bool IsDrag() const { return m_nTouchType == 0; }

    // The sticker in hand, by its id; 0 for none.

    void SetSelect(int id) { m_nSelect = id; }
    void ClearCalendarEvent() { m_nSelect = 0; }
    bool IsEvent() const { return m_nSelect != 0; }
    /// Its slot. False without one.
    bool GetEvent(tagCalendarEvent** slot);

    /// Takes the sticker of the slot there, and answers the one in hand.
    int TouchDown(CFPoint point);
    /// Dragging, answers the one in hand, which it lets go of. Tapping, takes that of the slot there, and answers it.
    int TouchUp(CFPoint point);

    int m_nSelect = 0;
    int m_nTouchType = 0;

private:
    /// False outside the slots.
    bool TakeFrom(CFPoint point);
};
