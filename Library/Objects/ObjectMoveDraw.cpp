/*
 * Shows a main picture with a mark, a process image and further pictures that follow it. Each
 * step, OnProcess advances the keys, turns the result bits into messages to the base object, and
 * then runs the separate clock of the process image. Moves, size changes and clipping are passed
 * on to the followers. Touches go through OnTouch and Release, which toggles the mark after a tap.
 * OnDraw reads m_bSelect and m_bProcess to choose what is drawn over the main picture.
 */
#include "Library/Objects/ObjectMoveDraw.h"

#include <utility>

namespace {

/// Event of the process clock: its end removes the image.
constexpr int kRemoveAtEnd = 2;

}  // namespace

void CObject_MoveDraw::FreeObject_MoveDraw() {
    FreeMoveInfoDrawMgr();
    m_cOver.FreeVDrawImageVecTexInfo();
}

// What goes with it

void CObject_MoveDraw::Place(tagDrawImageVecTexInfo& picture, int texture, CFRect area, CFRect source, float width,
                             float height) {
    // Follow runs once before the new quad is written and once after, so the second call already
    // includes it.
    Follow();
    picture.SetDrawImageVecTexInfo(texture, area, source, width, height, 0);
    Follow();
}

void CObject_MoveDraw::SetDrawImageSelect(int texture, CFRect area, CFRect source, float width, float height) {
    Place(m_cSelect, texture, area, source, width, height);
    m_bSelect = false;
}

void CObject_MoveDraw::SetDrawImageProcess(double length, int texture, CFRect area, CFRect source, float width,
                                           float height, bool show) {
    m_cProcess.SetProcess(length);
    Place(m_cProcessImage, texture, area, source, width, height);
    m_bProcess = show;
}

int CObject_MoveDraw::AddDrawImageVecTexInfo(int texture, CFRect area, CFRect source, float width, float height) {
    tagDrawImageVecTexInfo* picture = nullptr;
    int const index = m_cOver.AddDrawImageVecTexInfo(&picture);
    // A negative index means that no picture was made. There is nothing to place then, and the
    // index goes back as it is.
    if (index >= 0) Place(*picture, texture, area, source, width, height);
    return index;
}

bool CObject_MoveDraw::PlayProcess(double time, int event) {
    m_bProcess = m_cProcess.Play(time);
    m_cProcess.SetEvent(event);
    return m_bProcess;
}

void CObject_MoveDraw::StopProcess() {
    m_bProcess = false;
    m_cProcess.Stop();
    // Without the bit, image and clock stay for another PlayProcess. An event of 3 contains the
    // bit 2 and removes them, an event of 1 doesn't. OnProcess comes here too when the clock runs
    // out.
    if (!(m_cProcess.m_nEvent & kRemoveAtEnd)) return;
    m_cProcess.Clear();
    m_cProcessImage.Clear();
}

// State

bool CObject_MoveDraw::IsShow() const { return IsPlayDelay() || CTObject_KeyQuad::IsShow(); }

void CObject_MoveDraw::Enable(bool on, bool send, int value) {
    CObject_Pass const pass;
    CObject_Base::Enable(on, send, value);
    m_bSelect = false;
    OnTouchClear();
}

void CObject_MoveDraw::Show(bool on, bool play, int act) {
    CObject_Pass const pass;
    CObject_Base::Show(on, play, act);
    m_bSelect = false;
    if (!IsShow()) m_cTouchEvent.ClearTouchEvent(this);
    if (!on) {
        ReSet(false);
    } else if (play && !Play(0, 0, act) && act & OBJECT_ACT_ONCE) {
        // Nothing has started, so OnProcess won't see an end. The keys are removed and
        // OBJECT_MESSAGE_FINISH is sent from here instead.
        FinishOnce();
    }
}

int CObject_MoveDraw::SetClipArea(CFRect clip, int mode) {
    bool const isLeft = CTObject_KeyQuad::SetClipArea(clip, mode) != 0;
    // An unusable clip isn't passed on to the followers, though the main picture has already been
    // given it.
    if (clip.IsUsable()) Followers().SetClipArea(clip, isLeft);
    return isLeft;
}

void CObject_MoveDraw::NoObject(bool hide) {
    CTObject_KeyQuad::NoObject(hide);
    Followers().NoDraw(hide);
    if (hide) m_bSelect = m_bProcess = false;
}

void CObject_MoveDraw::OnSize() {
    CTObject_KeyQuad::OnSize();
    Followers().SetSize();
}

CFPoint CObject_MoveDraw::OnMoveProcess(CFPoint point, bool to, CFRect const* /*limit*/) {
    // An absolute point becomes a step from the present corner: with the corner at (10, 20), the
    // point (30, 50) gives (20, 30). If the main picture had already moved there, the step would
    // be zero and the followers would stay behind.
    CFPoint const step = to ? point - GetObjectArea().TopLeft() : point;
    Followers().SetMove(step);
    return step;
}

CFPoint CObject_MoveDraw::OnMoveInfoProcess(tagMoveInfo const* key, tagMoveInfo* applied, CFPoint const* centre,
                                            CFRect const* /*limit*/) {
    if (!key) return {};
    tagMoveInfo step;
    // The key is applied to a copy of the main picture's record. That yields the step for the
    // followers and leaves the main picture itself as it is.
    tagDrawInfo shown = *GetDrawInfoPtr();
    shown.SetMove(centre, key, &step, nullptr, false);
    Followers().SetMove(shown, step);
    if (applied) applied->SetMoveInfo(&step);
    return step.m_ptPos;
}

// Drawing and steps

int CObject_MoveDraw::OnDraw(int /*flags*/) {
    // IsShow counts the start delay as shown, so the delay is tested apart.
    if (!IsShow() || IsPlayDelay()) return 0;
    DrawImage(GettDrawImageVecTexInfoPtr());
    if (m_bProcess) DrawImage(&m_cProcessImage);
    if (m_bSelect) DrawImage(&m_cSelect);
    DrawImage(&m_cOver);
    return 0;
}

int CObject_MoveDraw::OnProcess(double dt) {
    CObject_Pass const pass;
    int const act = GetMoveAct();  // A handler may start another play.
    int const result = Update(dt, (act & OBJECT_ACT_REPLAY) != 0);
    if (result & PLAYUPDATE_DELAY_END) SendBaseMessage(OBJECT_MESSAGE_DELAYEND, act);
    if (result & PLAYUPDATE_RESERVED) SendBaseMessage(OBJECT_MESSAGE_KEYCODE, PLAYUPDATE_RESERVED);
    if (result & PLAYUPDATE_NEXT) SendBaseMessage(OBJECT_MESSAGE_NEXTKEY, PLAYUPDATE_NEXT);
    if (result & PLAYUPDATE_PREV) SendBaseMessage(OBJECT_MESSAGE_PREVKEY, PLAYUPDATE_PREV);
    if (result & PLAYUPDATE_END) {
        if (act & OBJECT_ACT_ONCE) FinishOnce();
        SendBaseMessage(OBJECT_MESSAGE_MOVEEND, act);
    }
    if (m_cProcess.IsUpdateNormalToEnd(dt)) StopProcess();
    return 0;
}

void CObject_MoveDraw::FinishOnce() {
    // A handler of an earlier message in this step may have started a new play. Its keys must
    // stay, so nothing is deleted and no FINISH is sent.
    if (IsPlay()) return;
    DelMoveInfo();
    SendBaseMessage(OBJECT_MESSAGE_FINISH, OBJECT_ACT_ONCE);
}

// Touches

int CObject_MoveDraw::OnTouch(int phase, CFPoint point, double time, double time2) {
    if (!IsEnable()) return 0;
    CObject_Pass const pass;
    int const event = m_cTouchEvent.OnTouchEvent(this, phase, point, time, time2);
    bool const isIn = (event & TOUCHEVENT_IN) != 0, isOwn = (event & TOUCHEVENT_OWN) != 0;
    if (event & TOUCHEVENT_UP) return event | Release(isOwn);
    if (!isOwn) return event;
    if (event & TOUCHEVENT_DOWN) {
        SendBaseMessage(OBJECT_MESSAGE_DOWN, TOUCHEVENT_IN);
    } else {
        SendBaseMessage(isIn ? OBJECT_MESSAGE_MOVEIN : OBJECT_MESSAGE_MOVEOUT, isIn ? TOUCHEVENT_IN : TOUCHEVENT_OUT);
    }
    return isIn ? event | TOUCHEVENT_TAKEN : event;
}

int CObject_MoveDraw::Release(bool isOwn) {
    if (isOwn) {
        int const value = m_cTouchEvent.ReleaseBits();
        // Any further bit in the value keeps the release from counting as a tap. The mark is
        // turned before the message, so a handler reads the new IsSelect.
        if (value == (TOUCHEVENT_OWN | TOUCHEVENT_IN)) m_bSelect = !m_bSelect;
        SendBaseMessage(OBJECT_MESSAGE_UP, value);
    }
    // Cleared after the message, because CObject_MoveDrawMgr::HearRelease still reads the finger's
    // way from the touch event.
    m_cTouchEvent.ClearTouchEvent(this);
    return isOwn ? +TOUCHEVENT_TAKEN : 0;
}

int CObject_MoveDraw::OnTouchClear() {
    if (m_cTouchEvent.IsTouchEventOwn(TOUCHEVENT_IN) && m_cTouchEvent.CurToDownPoint().IsClear()) {
        m_bSelect = !m_bSelect;
    }
    return CObject_Base::OnTouchClear();
}
