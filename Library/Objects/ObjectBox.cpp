/*
 * Runs a container that is a picture too, whose children follow it through opening and closing
 * animations. Show starts the keys, and OnProcess steps them to their end, where it passes the
 * final state on to the children and reports. Only then does the display time run, which may close
 * the box again. Touches go to the children first and then to the box's own tracker, but to
 * neither while an animation plays. Handlers may delete the box, so the methods that call them
 * hold a CObject_Pass.
 */
#include "Library/Objects/ObjectBox.h"

#include "Library/Base/LRTB.h"
#include "Library/View/Records/ResizeInfo.h"

void CObject_Box::FreeBox() {
    FreeObject_Manager();
    FreeMoveInfoDrawMgr();
}

void CObject_Box::Report(unsigned code, int value) {
    CObject_Pass const pass;
    SendOwnMessage(code, value);
    SendBaseMessage(code, value);
}

// Closing animations

void CObject_Box::SetClosing(double power, std::initializer_list<tagClosingKey> keys) {
    // The old keys go first, so a new closing replaces the last one instead of being added to it.
    FreeMoveInfoMgr();
    SetPow(power);
    for (tagClosingKey const& key : keys) {
        int const index = AddMoveInfoDrawMgr(key.time, key.way, false, 0);
        ChangeMoveInfoDrawMgr(index, key.alpha, 255, 255, 255);
        if (key.scale) ChangeMoveInfoDrawMgr(index, key.scale->x, key.scale->y, key.scalePos);
        if (key.angle != 0) ChangeMoveInfoDrawMgr(index, key.angle, CFPoint(), false);
    }
}

CObject_Box::tagClosingKey CObject_Box::Slide(unsigned char alpha, CFPoint way) const {
    return {.time = gtResizeInfo.MoveTime(way), .alpha = alpha, .way = way};
}

CObject_Box::tagClosingKey CObject_Box::Shrink(CFPoint scale, CFPoint scalePos) const {
    return {
        .time = gtResizeInfo.MoveTime(GetObjectArea(), 0.1f, 0.1f), .alpha = 70, .scale = scale, .scalePos = scalePos};
}

CObject_Box::tagClosingKey CObject_Box::Spin(CFPoint scalePos) const {
    constexpr float kFullTurn = 6.2831855f, kScale = 0.2f;
    // The turn takes twice as long as MoveTime gives for the same scale. The angle is 2π, one full
    // turn in radians.
    return {.time = 2.0 * gtResizeInfo.MoveTime(GetObjectArea(), kScale, kScale),
            .alpha = 70,
            .scale = CFPoint(kScale),
            .scalePos = scalePos,
            .angle = kFullTurn};
}

// Alpha goes through 255, 150 and 70. The first two keys give just a time and an alpha; the
// shrinking is in the last.
void CObject_Box::SetShrinking(CFPoint scale) { SetClosing(2, {{0.1f, 255}, {0.1f, 150}, Shrink(scale, {})}); }

void CObject_Box::SetFlight(CFRect target) {
    CFRect const area = GetObjectArea();
    tagClosingKey last = Slide(70, target.Center() - area.Center());
    // The box ends at the target's size: from 200 by 100 to 50 by 50 the scale is (0.25, 0.5). An
    // area that isn't usable can't be divided by, so a fixed scale stands in.
    last.scale = area.IsUsable() ? target.Size() / area.Size() : CFPoint(0.1f);
    SetClosing(0.125, {{0.1f, 255}, {0.1f, 150}, last});
}

CFPoint CObject_Box::WayTo(int sides) const {
    CFPoint const size = GetObjectArea().Size();
    // The first side that matches wins, in the order bottom, top, right, left. For a box of 200 by
    // 100, bottom and left together give (0, 100), and no side at all gives (0, 0).
    if (sides & LRTB_BOTTOM) return {0, size.y};
    if (sides & LRTB_TOP) return {0, -size.y};
    if (sides & LRTB_RIGHT) return {size.x, 0};
    return {sides & LRTB_LEFT ? -size.x : 0, 0};
}

// State

bool CObject_Box::IsShow() const { return IsMove(-1) || CTObject_KeyQuad::IsShow(); }

void CObject_Box::Enable(bool on, bool send, int value) {
    CObject_Pass const pass;
    m_cTouchEvent.ClearTouchEvent(this);
    // With keys to play, only the box's own flag goes on, and the children stay as they are until
    // the animation ends. Disabling reaches them at once, and any other call ends an earlier wait.
    m_bChildrenWait = on && send && !IsEmptyMoveInfo();
    if (m_bChildrenWait) {
        CObject_Base::Enable(on, send, value);
    } else {
        CObject_Manager::Enable(on, send, value);
    }
}

void CObject_Box::Show(bool on, bool animate, int value) {
    CObject_Pass const pass;
    m_cTouchEvent.ClearTouchEvent(this);
    // The base class is asked for the bare flag, since the box's own IsShow also holds while an
    // animation plays.
    if (!on && CObject_Base::IsShow()) m_cDisplayProcess.Stop();
    // A box that is closed already has nothing to play.
    bool const plays = animate && (on || IsShow()) && Play(0, on ? +PLAYMODE_INVERSE : 0, value);
    // Ends an older animation, whose end would otherwise still be handled by OnProcess.
    if (!plays) ReSet(false);
    if (plays && !on) {
        // Only the box's flag goes off for now. The children keep theirs, so they stay visible
        // while the box closes, and OnProcess hides them at the end.
        CObject_Base::Show(on, false, value);
    } else {
        CObject_Manager::Show(on, false, value);
        Follow();  // Children that appear put themselves in their places.
    }
    if (!plays && m_bChildrenWait) Enable(true, /*send=*/false, value);  // No end will come that wakes them.
    if (animate && IsObjectEvent(OBJECT_EVENT_FRONT)) SendManageMessage(OBJECT_MESSAGE_FRONT, OBJECT_FRONT_TOP);
}

int CObject_Box::SetClipArea(CFRect clip, int mode) {
    if (!clip.IsUsable()) return 0;
    // Kept in a variable so that the children are clipped as well, whatever the quad answers. The
    // result is nonzero if either has something left to be seen.
    bool const isLeft = CTObject_KeyQuad::SetClipArea(clip, mode) != 0;
    return CObject_Manager::SetClipArea(clip, mode) != 0 || isLeft;
}

void CObject_Box::NoObject(bool hide) {
    CTObject_KeyQuad::NoObject(hide);
    CObject_Manager::NoObject(hide);
}

void CObject_Box::OnSize() {
    CObject_Manager::OnSize();
    CTObject_KeyQuad::OnSize();
}

// Moves the children alone. The call is qualified because the quad's OnMove comes through here,
// and calling OnMove virtually would lead back to it.
CFPoint CObject_Box::OnMoveProcess(CFPoint point, bool to, CFRect const* limit) {
    return CObject_Manager::OnMove(point, to, limit);
}

CFPoint CObject_Box::OnMoveInfoProcess(tagMoveInfo const* key, tagMoveInfo* applied, CFPoint const* centre,
                                       CFRect const* limit) {
    return CObject_Manager::OnMoveInfo(key, applied, centre, limit);
}

// Drawing and steps

int CObject_Box::OnDraw(int flags) {
    // A box that waits for its start counts as moving, and so as shown, but must not be seen yet.
    if (!IsShow() || IsPlayDelay()) return 0;
    DrawImage(GettDrawImageVecTexInfoPtr());
    CObject_Manager::OnDraw(flags);
    return 0;
}

int CObject_Box::OnProcess(double dt) {
    CObject_Pass const pass;
    int const answer = IsEnable() ? CObject_Manager::OnProcess(dt) : 0;
    if (IsMove(-1)) {
        if (Update(dt, false) & PLAYUPDATE_END) {
            // Read before Show, which resets the player.
            int const act = GetMoveAct();
            // The flag has held the final state since the animation began. Without animation, Show
            // now hands it to the children, and Enable below does the same and ends their wait.
            Show(CObject_Base::IsShow(), false, act);
            Enable(IsEnable(), false, act);
            Report(OBJECT_MESSAGE_MOVEEND, PROCESS_END);
        }
        // The display time below stands still while keys play, even in the frame in which they
        // end.
        return answer;
    }
    // Enable may have made the children wait without any Show that plays. They wake here at the
    // next step.
    if (m_bChildrenWait) Enable(true, /*send=*/false, 0);
    if (m_cDisplayProcess.IsUpdateNormalToEnd(dt)) {
        // The closing starts before the report, so handlers find the box already disabled.
        if (IsObjectEvent(OBJECT_EVENT_AUTOCLOSE)) EnableShow(/*enable=*/false, /*show=*/false, /*send=*/true, 0);
        Report(OBJECT_MESSAGE_FINISH, PROCESS_END);
    }
    return answer;
}

// Touches

int CObject_Box::OnTouch(int phase, CFPoint point, double time, double time2) {
    // Once the box has captured the touch it answers that it is taken, even during an animation,
    // when it does nothing with it.
    auto const captured = [this] { return IsObjectEvent(OBJECT_EVENT_TOUCHOBJECT) ? +OBJECT_ANSWER_TAKEN : 0; };
    if (!IsEnable()) return 0;
    if (IsMove(-1)) return captured();
    if (!IsShow() && !m_cTouchEvent.IsTouchEventOwn(0)) return 0;  // It may have been dragged out of sight.

    CObject_Pass const pass;
    int answer = 0;
    // A box that is being dragged keeps the touch to itself, so children that come under the
    // finger aren't pressed.
    bool const isDragged = IsObjectEvent(OBJECT_EVENT_DRAG) && m_cTouchEvent.IsTouchEventOwn(0);
    if (!isDragged) answer = CObject_Manager::OnTouch(phase, point, time, time2);
    if (!(answer & OBJECT_ANSWER_TAKEN)) {
        answer = TouchBox(phase, point, time, time2);
    } else if (phase == TOUCH_UP) {
        m_cTouchEvent.ClearTouchEvent(this);  // A press of its own that ends on a child.
    }
    return answer | captured();
}

int CObject_Box::TouchBox(int phase, CFPoint point, double time, double time2) {
    int const event = m_cTouchEvent.OnTouchEvent(this, phase, point, time, time2);
    int const taken = static_cast<int>(GetObjectEvent()) | OBJECT_ANSWER_TAKEN;
    bool const isIn = (event & TOUCHEVENT_IN) != 0, isOwn = (event & TOUCHEVENT_OWN) != 0;
    if (event & TOUCHEVENT_DOWN && isIn) {
        Report(OBJECT_MESSAGE_DOWN, TOUCHEVENT_IN);
        return event | taken;
    }
    // A press of its own counts outside the area too, so a drag goes on when the finger runs ahead
    // of the box.
    if (event & TOUCHEVENT_MOVE && (isIn || isOwn)) {
        CFRect const area = DragArea();
        if (isOwn && IsObjectEvent(OBJECT_EVENT_DRAG)) OnMove(m_cTouchEvent.CurToPrevPoint(), false, &area);
        return event | MoveAnswer() | OBJECT_ANSWER_TAKEN;
    }
    if (event & TOUCHEVENT_UP) {
        // ReleaseBits is read from the tracker, so the report must come before the tracker is
        // cleared. A release that isn't the box's own is neither reported nor answered as taken.
        if (isOwn) Report(OBJECT_MESSAGE_UP, m_cTouchEvent.ReleaseBits());
        m_cTouchEvent.ClearTouchEvent(this);
        return isOwn ? event | taken : event;
    }
    return event;
}
