/*
 * Runs a container whose children form a row that can be laid out, dragged and scrolled, and hands
 * events and changes of state on to them. Touches reach the children first; then a drag moves the
 * row through OnMoveProcess(), and a release may start a scroll in PlayObject(), which OnProcess()
 * carries on step by step. OnMove() and OnMoveInfo() shift the container as a whole, placement
 * included. The row with its placement and the touch event are the state that these paths share.
 * Handlers may delete objects, so functions that go on after calling them rely on a CObject_Pass.
 */
#include "Library/Objects/ObjectScroll.h"

#include <optional>

#include "Library/Base/Files/ErrorLog.h"
#include "Library/Draw/Keys/MoveInfo.h"
#include "Library/Objects/EdgeAlignObject.h"
#include "Library/View/Records/ResizeInfo.h"

namespace {

void Forward(CAnyObjects children, auto call) { CObject_Pass::Forward(children.Entries(), call); }
int AskForward(CAnyObjects children, auto question) { return CObject_Pass::AskForward(children.Entries(), question); }

}  // namespace

// The row starts out free, and touches take the path of OnTouchMove(). As long as the placement
// has no usable area, that path does no more than hand them to the children.
void CObject_Scroll::InitScroll() {
    m_cRow.m_nMoveType = UNITSMOVE_FREE;
    m_dMovePow = 0.5;
    m_bMovable = true;
}

// Children

void CObject_Scroll::AdoptChild(CObject_Base* child) {
    HoldObject(child);
    child->SetObject_Info(this);
    child->SetObject_Manage(this);
    child->InsertObjectInfo(GetObjectInfo());
    // The child has just taken over the container's bits. With DRAW on the container, DRAWFRONT
    // must go again, or DrawTurn() would count the child among those in front.
    if (IsObjectInfo(OBJECT_INFO_DRAW)) child->RemoveObjectInfo(OBJECT_INFO_DRAWFRONT);
}

int CObject_Scroll::FindChild(CObject_Base const* child) const {
    CAnyObjects const children = GetChildren();
    for (int i = 0; i < children.Total(); ++i) {
        if (children[i] == child) return i;
    }
    return -1;
}

// Looks the child up anew, since a handler may have changed the list since it was found. If the
// child has left the list, nothing happens.
void CObject_Scroll::BringToFront(CObject_Base const* child) {
    int const index = FindChild(child);
    if (index >= 0) MoveChildToFront(index);
}

// The row

bool CObject_Scroll::Row::HasUnitArea(int index) const {
    CObject_Base const* const child = m_manager.GetChildren()[index];
    // The null test is needed: LeaderArea() asks for the index UnitCount() when no child takes
    // part in moves.
    return child && child->IsObjectMoveArea();
}

// A child that takes no part in moves borrows the leader's area, so the row doesn't meet an empty
// unit between two real ones.
CFRect CObject_Scroll::Row::UnitArea(int index) const {
    return HasUnitArea(index) ? m_manager.GetChildren()[index]->GetObjectArea() : LeaderArea();
}

// The first child that takes part in moves is the leader, by whose corner the place of the row is
// measured. Without one the result is a default CFRect.
CFRect CObject_Scroll::Row::LeaderArea() const {
    int leader = 0;
    while (leader < UnitCount() && !HasUnitArea(leader)) ++leader;
    return HasUnitArea(leader) ? m_manager.GetChildren()[leader]->GetObjectArea() : CFRect();
}

CFPoint CObject_Scroll::Row::LayOut(tagPosInfo const* info, CFPoint offset) {
    CAnyObjects const children = m_manager.GetChildren();
    if (info != &m_cPosProcess) return CEdgeAlignObject::SetPos(children, info, offset);
    // The record has the place of the first child, so the row begins there, and the flags tell where scrolling aligns
    // it. The edges may still put that child beside its place.
    CFPoint const place = LeaderArea().TopLeft() + offset;
    CFPoint const size =
        CEdgeAlignObject::SetPosBegin(children, info->m_ptPos + offset, info->m_ptGap, info->m_nEdge, info->m_nFlags);
    // The leader may have landed beside `place`, so the row is shifted by the difference. With
    // `place` at x 100 and the leader laid at 140, `back.x` is -40, and every child that takes
    // part moves by that.
    CFPoint const back = place - LeaderArea().TopLeft();
    if (!back.IsClear()) {
        Forward(children, [back](CObject_Base& child) {
            if (child.IsObjectMoveArea()) child.OnMove(back, false, nullptr);
        });
    }
    return size;
}

void CObject_Scroll::SetPlayPosInfo(int mode, CFPoint pos, CFPoint gap, int edge, int flags, float width,
                                    float height) {
    // The first three and the last are the row's own. Any other bit makes it snap.
    static_assert(+OBJECT_SCROLL_HARD == UNITSMOVE_UNITAREA && +OBJECT_SCROLL_CENTER == UNITSMOVE_CENTERSTART &&
                  +OBJECT_SCROLL_OFF == UNITSMOVE_OFF);
    m_cRow.SetPlayPosInfo(mode == OBJECT_SCROLL_SNAP ? +UNITSMOVE_WRAP : mode, pos, gap, edge, flags, width, height);
    if (mode == OBJECT_SCROLL_OFF) {
        // From now on OnTouch() takes the path without dragging. InitScroll() turns this on again;
        // another mode set here doesn't.
        m_bMovable = false;
        return;
    }
    tagPosInfo& placement = *GetPosInfoPtr();
    if (mode == OBJECT_SCROLL_HARD) {
        CFPoint const first = placement.m_rcArea.Size();
        // In this mode `width` and `height` are added to the size that the row has just set: a
        // width of 300 and a size of 80 give an area 380 wide, beginning at `pos`.
        placement.m_rcArea = CFRect(pos, width + first.x, height + first.y);
    }
    ClipChildren();
}

// Lays the row out again and lets it settle by a scroll. During a touch of its own that scroll has
// to wait: `m_bUnsettled` makes ReleaseDrag() start it.
CFPoint CObject_Scroll::SetPos(CFPoint offset) {
    CFPoint const size = SetPos(GetPosInfoPtr(), offset);
    if (m_cTouchEvent.IsTouchEventOwn(0)) {
        m_bUnsettled = true;  // It stays under the finger.
    } else {
        PlayObject(CFPoint(), false);
    }
    return size;
}

CFPoint CObject_Scroll::SetPos(tagPosInfo* info, CFPoint offset) {
    CFPoint const size = m_cRow.SetPos(info, offset);
    ClipChildren();
    return size;
}

CFPoint CObject_Scroll::SetPos(CFPoint start, CFPoint gap, int edge, int flags) {
    tagPosInfo info;
    info.SetPosInfo(start, gap, edge, flags, 0, 0);
    return SetPos(&info, CFPoint());
}

// Scrolling

CFPoint CObject_Scroll::PlayObjectPos(CFPoint move, bool absolute) {
    // The row measures from where it is now. A scroll that runs goes on from its start.
    CFPoint const start = GetPosInfoPtr()->m_ptPos;
    CFPoint const way = m_cRow.PlayUnitPos(move, absolute);
    GetPosInfoPtr()->SetPos(start);
    return way;
}

// Starts a scroll and tells whether it did. The running one is stopped first, so it ends even when
// the new way comes out as zero and the answer is false.
bool CObject_Scroll::PlayObject(CFPoint move, bool absolute) {
    m_cRow.StopUnits_Move();
    CFPoint const way = PlayObjectPos(move, absolute);
    if (way.IsClear()) return false;
    CPosProcess& scroll = m_cRow.m_cPosProcess;
    scroll.SetPow(m_dMovePow);
    // The time is taken from the way that the row allows, not from the `move` that was asked for.
    scroll.SetPosProcess(gtResizeInfo.MoveTime(way), way, false, 0);
    return scroll.Play(0, 0, 0);
}

// Uses the overload that takes a record, because SetPos(CFPoint) goes on to PlayObject() and could
// start a new scroll.
void CObject_Scroll::Stop() { SetPos(GetPosInfoPtr(), CFPoint()); }
void CObject_Scroll::Resume() { m_cRow.ResumeUnits_Move(); }
void CObject_Scroll::Pause() { m_cRow.PauseUnits_Move(); }

int CObject_Scroll::OnProcess(double dt) {
    CObject_Pass const pass;
    CPosProcess& scroll = m_cRow.m_cPosProcess;
    if (scroll.IsProcess()) {
        bool const ended = scroll.Update(dt, false) == PROCESS_END;
        // The last step goes to the target itself rather than to the current point of the
        // animation. MOVEEND comes after it, so its receivers find the children already moved.
        OnMoveProcess(ended ? scroll.m_ptPos : scroll.GetCurPos(), true, nullptr);
        if (ended) SendAllMessage(OBJECT_MESSAGE_MOVEEND, PROCESS_END);
    }
    return AskForward(GetChildren(), [dt](CObject_Base& child) { return child.OnProcess(dt); });
}

// Moves

CFPoint CObject_Scroll::DragStep(CFPoint step) const {
    tagPosInfo const& placement = m_cRow.m_cPosProcess;
    if (!m_habits.cutsDrags || m_cRow.m_nMoveType != OBJECT_SCROLL_HARD) {
        // The row may give no step at all; a zero one then leaves the children where they are.
        return m_cRow.DragStep(placement.AlignToPos(step, false)).value_or(CFPoint());
    }
    CFPoint const size = m_cRow.m_cContentSize;
    return placement.LimitMovePos(m_cRow.LeaderArea().TopLeft(), step, /*absolute=*/false, size.x, size.y,
                                  /*toPos=*/false, /*align=*/true);
}

CFPoint CObject_Scroll::OnMoveProcess(CFPoint point, bool to, CFRect const* limit) {
    CFRect const leader = m_cRow.LeaderArea();
    if (m_cTouchEvent.IsTouchEventOwn(0) && leader.IsUsable()) {
        // DragStep() takes steps, so a target is turned into one: with the leader at x 40, a
        // target of 100 is a step of 60. A scroll that runs during a touch thus keeps to the rules
        // for drags too.
        point = DragStep(to ? point - leader.TopLeft() : point);
        to = false;
    }
    CFPoint const step = GetChildren().Move(GetPosInfoPtr()->AlignToPos(point, to), to, limit);
    if (!step.IsClear()) ClipChildren();
    return step;
}

CFPoint CObject_Scroll::OnMoveInfoProcess(tagMoveInfo const* key, tagMoveInfo* applied, CFPoint const* centre,
                                          CFRect const* limit) {
    CFPoint const result = GetChildren().MoveInfo(key, applied, centre, limit);
    ClipChildren();
    return result;
}

// Moves the placement and the children together, so that what has been scrolled between them is
// kept. `move` does the children's part; which of the two leads depends on whether there is an
// area.
CFPoint CObject_Scroll::MoveWhole(CFPoint point, bool to, CFRect const* limit, auto move) {
    tagPosInfo& placement = *GetPosInfoPtr();
    CFPoint result;
    if (placement.m_rcArea.IsUsable()) {
        // What has been scrolled stays so, and may reach beyond the limit.
        result = move(placement.SetMovePosInfo(point, to, limit), false, nullptr);
    } else {
        // Without an area the children lead and the placement follows the leader: if that goes
        // from x 10 to 35, the record moves by 25.
        CFPoint const corner = m_cRow.LeaderArea().TopLeft();
        result = move(point, to, limit);
        placement.SetMovePosInfo(m_cRow.LeaderArea().TopLeft() - corner, false, nullptr);
    }
    ClipChildren();
    return result;
}

CFPoint CObject_Scroll::OnMove(CFPoint point, bool to, CFRect const* limit) {
    // A zero step is nothing to do, but a zero target is a real place, so `to` must be tested as
    // well.
    if (!to && point.IsClear()) return {};
    return MoveWhole(point, to, limit, [this](CFPoint place, bool isTarget, CFRect const* bounds) {
        return GetChildren().Move(place, isTarget, bounds);
    });
}

CFPoint CObject_Scroll::OnMoveInfo(tagMoveInfo const* key, tagMoveInfo* applied, CFPoint const* centre,
                                   CFRect const* limit) {
    if (!key) return {};
    return MoveWhole(key->m_ptPos, key->m_bToPos, limit, [&](CFPoint place, bool isTarget, CFRect const* bounds) {
        m_cOuter.Scale(GetPosInfoPtr()->m_rcClip, *key, centre);
        // The key is copied because its move may differ by now: with a usable area a target has
        // become a step, and the limit has had its say.
        tagMoveInfo moved = *key;
        moved.SetMoveInfo(place, isTarget);
        return GetChildren().MoveInfo(&moved, applied, centre, bounds);
    });
}

// State

bool CObject_Scroll::IsMove(int index) const {
    CAnyObjects const children = GetChildren();
    // -1 asks whether any child moves. Another index asks that child alone, and an index without a
    // child gives false.
    if (index != -1) return children[index] && children[index]->IsMove(-1);
    for (int i = 0; i < children.Total(); ++i) {
        if (children[i]->IsMove(-1)) return true;
    }
    return false;
}

void CObject_Scroll::SwitchAll(Switch change, bool on, bool send, int value) {
    Forward(GetChildren(), [&](CObject_Base& child) { (child.*change)(on, send, value); });
}

// With EXCLUSIVE, switching one on switches the others off. An index without a child then matches
// none, so all go off and the answer is true; in the other cases such an index gives false.
bool CObject_Scroll::SwitchOne(Switch change, int index, bool on, bool send, int value) {
    CObject_Base* const chosen = GetChildren()[index];
    if (on && IsObjectInfo(OBJECT_INFO_EXCLUSIVE)) {
        Forward(GetChildren(), [&](CObject_Base& child) { (child.*change)(&child == chosen, send, value); });
        return true;
    }
    if (chosen) (chosen->*change)(on, send, value);
    return chosen != nullptr;
}

void CObject_Scroll::Enable(bool on, bool send, int value) {
    CObject_Pass const pass;
    CObject_Base::Enable(on, send, value);
    SwitchAll(&CObject_Base::Enable, on, send, value);
    // SHOWN is sent for disabling too. OnUserMessage() treats SHOWN and HIDDEN alike: either makes
    // it lay out the row again.
    if (LaysOut(value)) SendOwnMessage(OBJECT_MESSAGE_LAYOUT, OBJECT_LAYOUT_SHOWN);
}

void CObject_Scroll::Show(bool on, bool send, int value) {
    CObject_Pass const pass;
    CObject_Base::Show(on, send, value);
    SwitchAll(&CObject_Base::Show, on, send, value);
    if (LaysOut(value)) SendOwnMessage(OBJECT_MESSAGE_LAYOUT, on ? OBJECT_LAYOUT_SHOWN : OBJECT_LAYOUT_HIDDEN);
}

void CObject_Scroll::Enable(int index, bool on, bool send, int value) {
    CObject_Pass const pass;
    if (!SwitchOne(&CObject_Base::Enable, index, on, send, value) || !LaysOut(value)) return;
    SendAllMessage(OBJECT_MESSAGE_LAYOUT, OBJECT_LAYOUT_SHOWN);
}

void CObject_Scroll::Show(int index, bool on, bool send, int value) {
    CObject_Pass const pass;
    if (!SwitchOne(&CObject_Base::Show, index, on, send, value) || !LaysOut(value)) return;
    SendOwnMessage(OBJECT_MESSAGE_LAYOUT, on ? OBJECT_LAYOUT_SHOWN : OBJECT_LAYOUT_HIDDEN);
}

int CObject_Scroll::SetClipArea(CFRect clip, int mode) {
    if (!clip.IsUsable()) return 0;
    // The outer area and the row's own are stored apart, so setting one doesn't lose the other.
    // The children are clipped again after either.
    if (mode == OBJECT_CLIP_OUTER) {
        m_cOuter.Set(*this, clip);
    } else {
        GetPosInfoPtr()->SetClipArea(clip);
    }
    return ClipChildren();
}

// The walk calls these through member pointers. They return void, so no child can end the walk
// early.
void CObject_Scroll::OnStart() { Forward(GetChildren(), &CObject_Base::OnStart); }
void CObject_Scroll::OnResume() { Forward(GetChildren(), &CObject_Base::OnResume); }
void CObject_Scroll::OnRestart() { Forward(GetChildren(), &CObject_Base::OnRestart); }
void CObject_Scroll::OnStop() { Forward(GetChildren(), &CObject_Base::OnStop); }
void CObject_Scroll::OnPause() { Forward(GetChildren(), &CObject_Base::OnPause); }
void CObject_Scroll::OnDestory() {
    CObject_Pass const pass;
    // The children hear of the end while they are still in the list. The pass puts off deletions
    // until they have been removed as well.
    Forward(GetChildren(), &CObject_Base::OnDestory);
    RemoveChildren();
}
void CObject_Scroll::OnSize() {
    CObject_Pass const pass;
    Forward(GetChildren(), &CObject_Base::OnSize);
    ClipChildren();
}

// Drawing

CObject_Scroll::Turn CObject_Scroll::DrawTurn(CObject_Base const& child, int flags) const {
    if (child.IsObjectInfo(OBJECT_INFO_MOVING)) return Turn::kNever;
    bool const isInFront = child.IsObjectInfo(OBJECT_INFO_DRAWFRONT);
    if (!isInFront && !child.IsObjectInfo(OBJECT_INFO_DRAW)) return Turn::kNever;
    bool const comesLate = IsObjectInfo(OBJECT_INFO_MOVEFRONT) && child.IsMove(-1);
    if (IsObjectInfo(OBJECT_INFO_DRAW | OBJECT_INFO_DRAWFRONT)) {
        bool const isFrontPass = flags & OBJECT_DRAW_FRONT;
        // Of the two passes a child gets one: with DRAWFRONT, or while it comes late, it is drawn
        // in the front pass and skipped in the other. For the rest it is the other way round.
        return isFrontPass == (isInFront || comesLate) ? Turn::kNow : Turn::kNever;
    }
    // Its container draws it in one pass, whichever that is.
    bool const isPressed =
        m_habits.pressedInFront && IsObjectInfo(OBJECT_INFO_MOVEFRONT) && child.IsObjectState(OBJECT_STATE_TOUCH);
    return comesLate || isPressed ? Turn::kLate : Turn::kNow;
}

int CObject_Scroll::OnDraw(int flags) {
    CObject_Pass const pass;
    std::optional<bool> moves;  // All children are asked for it: only when one would be hidden, and once.
    auto const isHidden = [&](CObject_Base const& child) {
        if (!m_habits.hidesNoMove || !child.IsObjectInfo(OBJECT_INFO_NOMOVE)) return false;
        if (!moves) moves = IsMove(-1);
        return *moves;
    };
    // Those that are drawn late are looked for again, so that no frame needs a list of them.
    bool anyLate = false;
    // Walks the children for one turn. Without `mayEnd` their answers are dropped, so nobody cuts
    // the walk short; with it, an answer with bit 1 does.
    auto const draw = [&](Turn turn, bool mayEnd) {
        return AskForward(GetChildren(), [&](CObject_Base& child) {
            if (isHidden(child)) return 0;
            Turn const own = DrawTurn(child, flags);
            anyLate = anyLate || own == Turn::kLate;
            int const answer = own == turn ? child.OnDraw(flags) : 0;
            return mayEnd ? answer : 0;
        });
    };
    int const answer = draw(Turn::kNow, m_habits.anyChildEndsDrawing);
    // An answer from the first walk ends the drawing, late children included. In the second walk a
    // child whose turn is kNow doesn't match and isn't drawn again.
    return answer == 0 && anyLate ? draw(Turn::kLate, true) : answer;
}

// Touches

int CObject_Scroll::TouchChildren(int phase, CFPoint point, double time, double time2, bool bringsToFront) {
    int answer = 0;
    bool taken = false;
    // Goes from the last child to the first, against the order of OnDraw(), so that what is drawn
    // on top is asked first.
    CObject_Pass::Backward(GetChildren().Entries(), [&](CObject_Base& child) {
        if (!child.IsEnable()) return false;
        // Once a child has taken the touch, the enabled ones after it have to let go of theirs.
        // `answer` isn't written again, so it remains the taker's.
        if (taken) {
            if (child.OnTouchClear() & OBJECT_ANSWER_IMAGE) ClipChild(child);
            return false;
        }
        answer = child.OnTouch(phase, point, time, time2);
        if (bringsToFront && answer & OBJECT_ANSWER_FRONT) {
            // The walk has its own row of objects, so the list may be reordered here. It ends with
            // this child: the others get neither the touch nor OnTouchClear().
            BringToFront(&child);
            answer |= OBJECT_ANSWER_TAKEN;
            return true;
        }
        taken = answer & OBJECT_ANSWER_TAKEN;
        if (taken || answer & OBJECT_ANSWER_IMAGE) ClipChild(child);
        return false;
    });
    return answer;
}

int CObject_Scroll::OnTouch(int phase, CFPoint point, double time, double time2) {
    return m_bMovable ? OnTouchMove(phase, point, time, time2) : OnTouchNonMove(phase, point, time, time2);
}

int CObject_Scroll::OnTouchNonMove(int phase, CFPoint point, double time, double time2) {
    if (m_cRow.IsPlayUnits_Move()) return 0;
    CObject_Pass const pass;
    int const answer = TouchChildren(phase, point, time, time2, m_habits.touchBringsToFront);
    // A child's answer is passed on when it asks to come to the front. A plain TAKEN becomes 0, so
    // the container may offer the touch to others.
    return m_habits.touchBringsToFront && answer & OBJECT_ANSWER_FRONT ? answer : 0;
}

int CObject_Scroll::OnTouchMove(int phase, CFPoint point, double time, double time2) {
    CObject_Pass const pass;
    CFRect const area = GetPosInfoPtr()->m_rcArea;
    if (!area.IsUsable()) return TouchChildren(phase, point, time, time2, false);

    int event = m_cTouchEvent.OnTouchEvent(area, phase, point, time, time2);
    bool const own = event & TOUCHEVENT_OWN;
    if (event & TOUCHEVENT_DOWN) {
        if (!own) return 0;
        // This must be read before the stop. A press halts a running scroll, and the flag lets
        // ReleaseDrag() settle the row even if the finger hasn't moved.
        m_bUnsettled = m_cRow.IsPlayUnits_Move();
        m_cRow.StopUnits_Move();
    }
    int const answer = TouchChildren(phase, point, time, time2, false);
    if (event == 0) return answer;
    // The container learns that a child took the touch, but the drag goes on: a press on a child
    // can still scroll the row.
    event |= answer & OBJECT_ANSWER_TAKEN;
    if (!own || !m_cTouchEvent.IsTouch()) {
        // It went down elsewhere, or a handler has ended it.
        if (event & TOUCHEVENT_UP) m_cTouchEvent.ClearTouchEvent(nullptr);
        return event;
    }
    if (event & TOUCHEVENT_DOWN) {
        SendAllMessage(OBJECT_MESSAGE_DOWN, TOUCHEVENT_IN);
    } else if (event & TOUCHEVENT_MOVE) {
        CFPoint const step = m_cTouchEvent.CurToPrevPoint();
        if (step.IsClear()) return event;
        m_bUnsettled = true;
        OnMoveProcess(step, false, nullptr);
    } else if (event & TOUCHEVENT_UP) {
        ReleaseDrag();
    }
    return event | OBJECT_ANSWER_TAKEN;
}

// Needs the caller's pass, as the object is still used after the UP message. The touch is cleared
// last because the velocity and the release bits are read from it.
void CObject_Scroll::ReleaseDrag() {
    // The press had stopped the scroll. One that runs is a child's, such as a button's that turns a page.
    if (m_bUnsettled && !m_cRow.IsPlayUnits_Move()) PlayObject(m_cTouchEvent.UpToDownVelocityMovePos(), false);
    int const release = m_cTouchEvent.ReleaseBits();
    SendAllMessage(OBJECT_MESSAGE_UP, release & TOUCHEVENT_IN ? release & ~TOUCHEVENT_OWN : release);
    m_cTouchEvent.ClearTouchEvent(nullptr);
}

int CObject_Scroll::OnTouchClear() {
    CObject_Pass const pass;
    // A touch that is taken away gets no release, so the row settles here, without velocity. The
    // test must come before the touch is cleared below.
    if (m_cTouchEvent.IsTouchEventOwn(0)) PlayObject(CFPoint(), false);
    CObject_Base::OnTouchClear();
    int result = 0;
    Forward(GetChildren(), [&](CObject_Base& child) {
        int const answer = child.OnTouchClear();
        if (answer != 0) result = answer;
    });
    m_cTouchEvent.ClearTouchEvent(nullptr);
    if (result & OBJECT_ANSWER_IMAGE) ClipChildren();
    return result;
}

// Timers, keys and messages

int CObject_Scroll::OnTimer(unsigned id, unsigned timer, double time) {
    // Children with another id answer 0, which lets the walk go on. If several share the id, they
    // are asked in turn until one answers with bit 1.
    return AskForward(GetChildren(),
                      [&](CObject_Base& child) { return child.IsObjectID(id) ? child.OnTimer(id, timer, time) : 0; });
}

int CObject_Scroll::OnKey(int key, int action) {
    return AskForward(GetChildren(), [&](CObject_Base& child) { return child.OnKey(key, action); });
}

int CObject_Scroll::OnUserMessage(unsigned receiver, unsigned object, unsigned code, int value) {
    if (!IsObjectID(receiver)) return 0;
    CObject_Pass const pass;
    if (IsObjectID(object)) {
        // The message is about the container itself. Either layout bit leads to a new layout, and
        // the 0 returned below doesn't claim the message.
        bool const laysOut = code == OBJECT_MESSAGE_LAYOUT && value & (OBJECT_LAYOUT_SHOWN | OBJECT_LAYOUT_HIDDEN);
        if (laysOut) SetPos(CFPoint());
        return 0;
    }
    CObject_Base* const child = FindObject(object);
    // Finding the object isn't enough: it must be in this container's own list, or the changes
    // below would be made to somebody else's child.
    if (!child || FindChild(child) < 0) return 0;
    bool const hasFrontPass = IsObjectInfo(OBJECT_INFO_DRAWFRONT);
    switch (code) {
        case OBJECT_MESSAGE_SHOW:
            child->Show(true, /*send=*/true, value);
            ClipChild(*child);
            break;
        case OBJECT_MESSAGE_HIDE: child->Show(false, /*send=*/true, value); break;
        case OBJECT_MESSAGE_ENABLE: child->Enable(true, /*send=*/true, value); break;
        case OBJECT_MESSAGE_DISABLE: child->Enable(false, /*send=*/true, value); break;
        case OBJECT_MESSAGE_FRONT:
            if (value & (OBJECT_FRONT_ON | OBJECT_FRONT_OFF)) {
                // A pressed one is in front anyway, and goes back when it is released.
                bool const stays = m_habits.pressedInFront && child->IsObjectState(OBJECT_STATE_TOUCH);
                if (!hasFrontPass || stays) break;
                // ON decides if both bits are given.
                child->DrawInFront(value & OBJECT_FRONT_ON);
                ErrorLog::Write_Console(
                    value & OBJECT_FRONT_ON ? "Insert_OBJECT_INFO_DRAWFRONT %d\n" : "Remove_OBJECT_INFO_DRAWFRONT %d\n",
                    child->GetObjectID());
            } else if (value & OBJECT_FRONT_TOP) {
                m_cTouchEvent.ClearTouchObject();
                BringToFront(child);
                // TOP is settled here, and the child itself isn't sent the message.
                return OBJECT_ANSWER_TAKEN;
            }
            break;
        case OBJECT_MESSAGE_STATE:
            if (m_habits.pressedInFront && hasFrontPass) child->DrawInFront(value & OBJECT_PRESS_DOWN);
            break;
        default: break;
    }
    // The child gets the message after the container has acted on it. The pass keeps the child in
    // memory even if a handler has deleted it meanwhile.
    int const answer = child->OnUserMessage(receiver, object, code, value);
    if (answer & OBJECT_ANSWER_FRONT) {
        m_cTouchEvent.ClearTouchObject();
        BringToFront(child);
        return answer | OBJECT_ANSWER_TAKEN;
    }
    // An answer without TAKEN is replaced by TAKEN alone: 0 becomes TAKEN, and other bits are
    // dropped. The message has found its child, so it counts as taken either way.
    return answer & OBJECT_ANSWER_TAKEN ? answer : +OBJECT_ANSWER_TAKEN;
}
