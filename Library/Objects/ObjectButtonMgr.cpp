/*
 * Keeps a set of buttons of which a limited number may be selected at once. With a limit,
 * `m_vHistory` holds the IDs of the selected buttons, later choices behind earlier ones, and the
 * buttons are set to match it. A press brings the history up to date; the click that follows goes
 * through `SetSelect` and is passed on to the base object with the button's position.
 */
#include "Library/Objects/ObjectButtonMgr.h"

#include <vector>

template <class Button>
int CTObject_ButtonMgr<Button>::FindBeginSelectButton() const {
    for (int i = 0; i < this->TotalVector(); ++i) {
        if ((*this)[i].second->IsSelect()) return i;
    }
    return -1;
}

template <class Button>
int CTObject_ButtonMgr<Button>::FindEndSelectButton() const {
    int i = this->TotalVector() - 1;
    while (i >= 0 && !(*this)[i].second->IsSelect()) --i;
    return i;
}

template <class Button>
bool CTObject_ButtonMgr<Button>::SetSelect(int position, bool select) {
    Button* button = nullptr;
    this->GetObject_PMgr(position, &button);
    if (m_nSelectLimit <= 0) return button && button->SetSelect(select);
    // With a limit `select` plays no part: the button is chosen in any case. At a limit of 2,
    // choosing 3 after 1 and 2 leaves {2, 3}, and button 1 is turned off. An unknown position adds
    // 0, which uses up a place too.
    m_vHistory.AddVector(button ? button->GetObjectID() : 0);
    while (m_vHistory.TotalVector() > m_nSelectLimit) m_vHistory.DelVector(0);
    for (auto const& [key, each] : *this) SelectByHistory(*each);
    return button && button->IsSelect();
}

template <class Button>
void CTObject_ButtonMgr<Button>::SelectByHistory(Button& button) {
    button.SetSelect(m_vHistory.FindBeginVector(button.GetObjectID()) >= 0);
}

/// The program may have changed it by `SetSelect` of a button itself.
template <class Button>
void CTObject_ButtonMgr<Button>::TakeSelection() {
    for (auto const& [key, button] : *this) {
        unsigned const id = button->GetObjectID();
        if (button->IsSelect()) {
            // This may exceed the limit until the next `SetSelect` trims it.
            m_vHistory.FindBeginAddVector(id);
        } else {
            std::erase(m_vHistory, id);
        }
    }
}

template <class Button>
void CTObject_ButtonMgr<Button>::ClearSelect() {
    // With old IDs left in it, the next `SetSelect` could select those buttons again.
    m_vHistory.DelVector();
    for (auto const& [key, button] : *this) button->SetSelect(false);
}

template <class Button>
void CTObject_ButtonMgr<Button>::FreeButtons() {
    this->FreeObject_PMgr();
    m_vHistory.DelVector();
}

template <class Button>
void CTObject_ButtonMgr<Button>::OnDestory() {
    CObject_Pass const pass;
    CObject_PMgr<unsigned, Button>::OnDestory();
    FreeButtons();
}

template <class Button>
int CTObject_ButtonMgr<Button>::OnUserMessage(unsigned receiver, unsigned object, unsigned code, int value) {
    CObject_Pass const pass;
    int const answer = CObject_PMgr<unsigned, Button>::OnUserMessage(receiver, object, code, value);
    int const position = this->FindChild(CObject_Base::FindObject(object));
    Button* button = nullptr;
    if (!this->IsObjectID(receiver) || !this->GetObject_PMgr(position, &button)) return answer;
    if (code == OBJECT_MESSAGE_STATE && m_nSelectLimit > 0) {
        if (value & OBJECT_PRESS_DOWN) {
            // Must come before the click, which judges by the history and would undo what the
            // program has set.
            TakeSelection();
        } else if (button->GetTouchEventPtr()->IsTouchEventOwn(TOUCHEVENT_IN)) {
            SelectByHistory(*button);  // Cut off: it may have turned itself over, but sends no click.
        }
    }
    if (code != OBJECT_MESSAGE_UP) return OBJECT_ANSWER_TAKEN;
    // A tap beside the knob counts as a click if a back image is drawn there.
    if (value & TOUCHEVENT_IN || (value & TOUCHEVENT_INAREA && button->IsDrawBack())) {
        SetSelect(position, button->IsSelect());
        this->SendBaseMessage(OBJECT_MESSAGE_UP, position);
    }
    return OBJECT_ANSWER_TAKEN;
}

// The bodies are in this source file, so another button type needs its own line here to link.
template class CTObject_ButtonMgr<CObject_Button>;
template class CTObject_ButtonMgr<CObject_TButton>;
