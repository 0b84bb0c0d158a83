/*
 * Runs a fixed image button that is pressed, released and toggled between selected and not
 * selected. OnTouch has the touch tracked, and the event bits that come back choose the face to
 * show. A release goes on to Release, which toggles the selection, tells the base object and then
 * forgets the touch. OnDraw reads the same touch and selection state, so a change of either is
 * seen at the next drawing.
 */
#include "Library/Objects/ObjectTButton.h"

void CObject_TButton::FreeObject_TButton() {
    FreeButtonFace();
    m_cClicks.DelDrawImageVecTexInfo();
    m_cSelected.DelDrawImageVecTexInfo();
}

bool CObject_TButton::CreateTButtonAll(int texture, CFPoint pos, CFRect source, CFPoint click, CFPoint disabled,
                                       float width, float height) {
    return CreateTButtonAll(texture, CFRect(pos, source), source, PieceAt(click, source), PieceAt(disabled, source),
                            width, height);
}

bool CObject_TButton::CreateTButtonAll(int texture, CFRect area, CFRect source, CFRect click, CFRect disabled,
                                       float width, float height) {
    // An area that isn't usable falls back to the source, so a button without a click or disabled
    // piece shows its normal one there.
    CreateTButton(texture, area, source, width, height);
    SetTButtonImageClick(texture, area, click.IsUsable() ? click : source, width, height);
    AddTButtonImage(BUTTONFACE_DISABLED, texture, disabled.IsUsable() ? disabled : source, width, height);
    ShowState();
    return true;
}

bool CObject_TButton::SetTButtonImage(int state) {
    if (BUTTONFACE_NORMAL <= state && state <= BUTTONFACE_DISABLED) ShowFace(state);
    return m_cBack.IsDraw();
}

void CObject_TButton::Enable(bool on, bool send, int value) {
    CObject_Pass const pass;
    if (!on) m_cTouchEvent.ClearTouchEvent(this);  // A press that is held is no click then.
    CTObject_ButtonFace::Enable(on, send, value);
}

int CObject_TButton::OnDraw(int /*flags*/) {
    if (!IsShow()) return 0;
    DrawBack();
    // What is drawn later covers what came before: the selection pictures lie behind the face, the
    // click pictures in front of it.
    if (IsSelect()) DrawImage(&m_cSelected);
    DrawFace();
    DrawFront(m_nIndex);
    if (m_cTouchEvent.IsTouchEventOwn(0)) {
        DrawImage(&m_cClicks);
        DrawImage(&m_cClick);
    }
    DrawImage(&m_cOver);
    return 0;
}

int CObject_TButton::OnTouch(int phase, CFPoint point, double time, double time2) {
    if (!IsEnable() || !IsShow()) return 0;
    CObject_Pass const pass;
    // While the back image isn't drawn, a default rectangle goes in, so its old area takes no
    // part.
    int const event = Track(m_cBack.IsDraw() ? m_cBack.GetDstArea() : CFRect(), phase, point, time, time2);
    if (event & TOUCHEVENT_DOWN) {
        // TOUCHEVENT_IMAGE belongs to the second branch alone: a touch that goes down outside the
        // face puts the normal face back and adds that bit.
        return event | (event & TOUCHEVENT_IN ? Press() : ShowFace(BUTTONFACE_NORMAL) | TOUCHEVENT_IMAGE);
    }
    if (event & TOUCHEVENT_MOVE) {
        // The pressed face stays where the next one has no picture.
        int const pressed = event & TOUCHEVENT_OWN ? ShowFace(BUTTONFACE_PRESSED) | TOUCHEVENT_TAKEN : 0;
        return event | pressed | ShowFace(event & TOUCHEVENT_IN ? BUTTONFACE_HOVER : BUTTONFACE_NORMAL);
    }
    return event & TOUCHEVENT_UP ? event | Release(event) : event;
}

int CObject_TButton::Release(int event) {
    int answer = ShowFace(BUTTONFACE_NORMAL);
    if (event & TOUCHEVENT_OWN) {
        // The bits are read before ClearTouchEvent at the end. The selection changes before the
        // message goes out, so the receiver already finds the new state.
        int const value = m_cTouchEvent.ReleaseBits();
        if (value & TOUCHEVENT_IN) SetSelect(!IsSelect());
        answer |= TOUCHEVENT_TAKEN;
        SendBaseMessage(OBJECT_MESSAGE_UP, value);
    } else if (event & TOUCHEVENT_INAREA) {
        SetSelect(!IsSelect());
        SendBaseMessage(OBJECT_MESSAGE_UP, TOUCHEVENT_INAREA);
    }
    m_cTouchEvent.ClearTouchEvent(this);
    return answer;
}

int CObject_TButton::OnTouchClear() {
    CObject_Pass const pass;
    int const answer = ShowFace(RestingFace());
    if (m_cTouchEvent.IsTouchEventOwn(TOUCHEVENT_IN) && IsTap()) SetSelect(!IsSelect());
    CObject_Base::OnTouchClear();
    return answer;
}
