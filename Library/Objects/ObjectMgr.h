#pragma once

#include "Library/Objects/ObjectScroll.h"

/// A scrolling manager of children that it doesn't own.
class CObject_Mgr : public CObject_Scroll, public CTPairVector<unsigned, CObject_Base*> {
public:
    CObject_Mgr() : CObject_Scroll(kHabits) {}
    ~CObject_Mgr() override;

    /// Scroll mode, easing and movability as in a new manager.
    void InitObject_Mgr() { InitScroll(); }

    // A child gets the manager's own info, and reports to the manager. One that is here already moves. Null gives -1 or
    // false, and changes nothing.

    /// Appends it, and returns its index. The key is the object's id.
    int AddObject_Mgr(CObject_Base* child);
    int AddObject_Mgr(unsigned key, CObject_Base* child);
    /// In place of the child at `index`, or at the end when there is none.
    bool AddOverObject_Mgr(int index, CObject_Base* child);
    bool AddOverObject_Mgr(int index, unsigned key, CObject_Base* child);

    /// Puts `b` at the place of `a`.
    bool MoveObject_Mgr(CObject_Base const* a, CObject_Base const* b);
    bool MoveBeginObject_Mgr(CObject_Base const* child);
    /// To the front.
    bool MoveEndObject_Mgr(CObject_Base const* child);
    bool SwapObject_Mgr(CObject_Base const* a, CObject_Base const* b);

    /// Returns the index that it had, or -1.
    int DelObject_Mgr(CObject_Base* child);
    void DelObject_Mgr();
    void FreeObject_Mgr() { DelObject_Mgr(); }
    CTPairVector<unsigned, CObject_Base*>* GetObject_MgrVector() { return this; }

    void SetReserved(int index, int value);
    int GetReserved(int index) const;

    // `PlayObject`; without arguments it settles.
    bool PlayObject_Mgr() { return PlayObject(CFPoint(), false); }
    bool PlayObject_Mgr(CFPoint move, bool absolute) { return PlayObject(move, absolute); }

protected:
    CAnyObjects GetChildren() const override { return this; }
    void MoveChildToFront(int index) override { MoveEndVector(index); }
    void RemoveChildren() override { DelObject_Mgr(); }
    void ForgetObject(CObject_Base* child) override { DelObject_Mgr(child); }

private:
    static constexpr Habits kHabits{.anyChildEndsDrawing = true,
                                    .pressedInFront = false,
                                    .hidesNoMove = false,
                                    .cutsDrags = true,
                                    .touchBringsToFront = true,
                                    .hasSilentValue = false};
};
