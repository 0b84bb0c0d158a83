#pragma once

#include "Library/Objects/ObjectButton.h"
#include "Library/Objects/ObjectPMgr.h"
#include "Library/Objects/ObjectTButton.h"

/// A set of buttons that owns them, and selects by a common rule. It reports a click by OBJECT_MESSAGE_UP with the
/// button's position, which is its index in the list and not its key.
///
/// In a set that scrolls, a drag that begins and ends on the same button clicks it too. For taps alone, override
/// `SendBaseMessage` and leave out the clicks for which the button's `GetTouchEventPtr()->ReleaseBits()` has
/// TOUCHEVENT_MOVE; the drag selects the button all the same.
template <class Button>
class CTObject_ButtonMgr : public CObject_PMgr<unsigned, Button> {
public:
    /// Of the first or last button that is selected; -1 without one.
    int FindBeginSelectButton() const;
    int FindEndSelectButton() const;

    /// Selects a button or takes that back. With a limit it always selects, and the oldest one gives way. Returns
    /// whether it is selected now, and false when there is none.
    bool SetSelect(int position, bool select);
    void ClearSelect();

    /// How many may be selected at once; 1 makes a radio group. With 0 each is on its own.
    int m_nSelectLimit = 0;

    int OnUserMessage(unsigned receiver, unsigned object, unsigned code, int value) override;
    void OnDestory() override;

protected:
    void FreeButtons();

private:
    void SelectByHistory(Button& button);
    void TakeSelection();

    CTVector<unsigned> m_vHistory;  ///< Ids, the oldest first. One may be there more than once, and 0 is none.
};

class CObject_ButtonMgr : public CTObject_ButtonMgr<CObject_Button> {
public:
    void FreeObject_ButtonMgr() { FreeButtons(); }
};

class CObject_TButtonMgr : public CTObject_ButtonMgr<CObject_TButton> {
public:
    void FreeObject_TButtonMgr() { FreeButtons(); }
};
