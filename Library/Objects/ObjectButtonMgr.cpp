#include "Library/Objects/ObjectButtonMgr.h"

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
bool CTObject_ButtonMgr<Button>::SelectButton(int position, bool select) {
    Button* button = nullptr;
    return this->GetObject_PMgr(position, &button) && button->SetSelect(select);
}

template <class Button>
bool CTObject_ButtonMgr<Button>::SetSelect(int position, bool select) {
    m_vHistory.AddVector(position);
    if (m_nSelectLimit <= 0) return SelectButton(position, select);
    while (m_vHistory.TotalVector() > m_nSelectLimit) {
        SelectButton(m_vHistory.front(), false);
        m_vHistory.DelVector(0);
    }
    // One that gave way may be in the history once more.
    bool isSelected = false;
    for (int const each : m_vHistory) isSelected = SelectButton(each, true);
    return isSelected;
}

template <class Button>
void CTObject_ButtonMgr<Button>::ClearSelect() {
    m_vHistory.DelVector();
    for (int i = 0; i < this->TotalVector(); ++i) SelectButton(i, false);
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
    if (code != OBJECT_MESSAGE_UP) return OBJECT_ANSWER_TAKEN;
    if (value & TOUCHEVENT_IN || (value & TOUCHEVENT_INAREA && button->IsDrawBack())) {
        SetSelect(position, button->IsSelect());
        this->SendBaseMessage(OBJECT_MESSAGE_UP, position);
    }
    return OBJECT_ANSWER_TAKEN;
}

template class CTObject_ButtonMgr<CObject_Button>;
template class CTObject_ButtonMgr<CObject_TButton>;
