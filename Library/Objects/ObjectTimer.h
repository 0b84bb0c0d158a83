#pragma once

#include "Library/Base/Time/Timer.h"

class CObject_Base;

struct tagObjectTimer {
    tagTimer m_tTimer;
    unsigned m_nObjectID = 0;
    unsigned m_nTimerID = 0;
    bool m_bDue = false;  ///< Has run out, and waits for its call.

    tagObjectTimer() = default;
    tagObjectTimer(double length, unsigned object, unsigned timer);
    void ClearTimer() { *this = tagObjectTimer(); }
};

/// One-shot timers of objects. One that runs out leaves the list, and then calls `OnTimer`. One without length never
/// does.
///
/// Null objects give -1.
class CObject_Timer : public CTPairVector<tagObjectTimer, CObject_Base*> {
public:
    static constexpr unsigned kAnyTimer = 0xFFFFFFFF;

    ~CObject_Timer() override { FreeObject_Timer(); }
    void InitObject_Timer() {}
    void FreeObject_Timer() { DelObject_Timer(); }

    // Both start a further timer, and return its position.
    int AddObject_Timer(double length, CObject_Base* object, unsigned timer);
    /// `OnTimer` gets `id` instead of the object's own.
    int AddObject_Timer(double length, unsigned id, CObject_Base* object, unsigned timer);
    void DelObject_Timer() { DelVector(); }

    /// The position of the first match, or -1.
    int FindObject_Timer(CObject_Base const* object, unsigned timer) const;
    /// Removes all of the object's timers. Answers -1.
    int FindDelObject_Timer(CObject_Base const* object);
    /// Removes the first match, and returns the position that it had, or -1.
    int FindDelObject_Timer(CObject_Base const* object, unsigned timer);

    /// Advances all, and then calls those that ran out, one after another, unless a handler has removed them.
    void Update(double dt);
};
