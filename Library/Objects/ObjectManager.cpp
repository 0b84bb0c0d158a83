/*
 * Keeps the children of a container in one full list and in a list for each role, and leads
 * drawing, steps, touches, timers, keys and messages to them. A child's info bits decide in which
 * role lists it is filed, so bits and lists must change together. The end of a list is the front:
 * drawing goes forward and touches and keys go backward, so what is drawn last is asked first. The
 * `_All` methods walk the full list and test the bits instead. Handlers may change the lists while
 * they are walked, which is why the walks go through `CObject_Pass`.
 */
#include "Library/Objects/ObjectManager.h"

#include "Library/Base/Files/ErrorLog.h"
#include "Library/Objects/EdgeAlignObject.h"

namespace {

/// By role.
constexpr unsigned kRoleInfo[] = {OBJECT_INFO_DRAW,  OBJECT_INFO_DRAWFRONT,  OBJECT_INFO_PROCESS,
                                  OBJECT_INFO_TOUCH, OBJECT_INFO_TOUCHFRONT, OBJECT_INFO_TIMER,
                                  OBJECT_INFO_KEY,   OBJECT_INFO_EXTRA};

bool IsDrawn(CObject_Base const& child, unsigned info) {
    return !child.IsObjectInfo(OBJECT_INFO_MOVING) && child.IsObjectInfo(info) && child.IsShow();
}

// With -1 it asks whether the child moves at all. The answer can change from frame to frame, so it
// isn't filed in a list.
bool IsDrawnLate(CObject_Base const& child) { return child.IsObjectInfo(OBJECT_INFO_MOVEFRONT) && child.IsMove(-1); }

}  // namespace

// The lists

int CObject_Manager::AddObject_Manager(unsigned info, CObject_Base* child, CObject_Base* base, Callback callback) {
    if (!child) return 0;
    HoldObject(child);
    // Adds to the bits that the child has already, and the loop below reads the sum: a child that
    // has TIMER and is added with DRAW is filed under both.
    child->InsertObjectInfo(info);
    child->SetObject_Info(base ? base : GetObjectBasePtr());
    child->SetObject_Base_CallBack(callback);
    child->SetObject_Manage(this);
    for (int role = 0; role < kRoles; ++role) {
        // `kRoleInfo` and `m_roles` share the index, so a new role needs its place in both.
        if (child->IsObjectInfo(kRoleInfo[role])) m_roles[role].FindBeginAddVector(child->GetObjectID(), child);
    }
    return FindBeginAddVector(child->GetObjectID(), child);
}

// Applies one list operation to each role list that holds both children, and then to the full
// list. With DRAW and TOUCH on `a`, and DRAW and KEY on `b`, only the draw list and the full list
// change. The result is that of the full list.
int CObject_Manager::Reorder(CObject_Base const* a, CObject_Base const* b, auto operation) {
    if (!a || !b) return 0;
    for (int role = 0; role < kRoles; ++role) {
        bool const both = a->IsObjectInfo(kRoleInfo[role]) && b->IsObjectInfo(kRoleInfo[role]);
        if (both) (m_roles[role].*operation)(a->GetObjectID(), b->GetObjectID());
    }
    return (this->*operation)(a->GetObjectID(), b->GetObjectID());
}

int CObject_Manager::MoveObject_Manager(CObject_Base* a, CObject_Base* b) { return Reorder(a, b, &List::MoveVectorID); }
int CObject_Manager::SwapObject_Manager(CObject_Base* a, CObject_Base* b) { return Reorder(a, b, &List::SwapVectorID); }

// Puts the child at the back: drawn before the others of its role, and asked last for touches and
// keys.
int CObject_Manager::MoveBeginObject_Manager(CObject_Base* child) {
    if (!child) return 0;
    for (List& role : m_roles) role.MoveBeginVectorID(child->GetObjectID());
    return MoveBeginVectorID(child->GetObjectID());
}

// Brings the child to the front: drawn after the others of its role, and asked first for touches
// and keys.
int CObject_Manager::MoveEndObject_Manager(CObject_Base* child) {
    if (!child) return 0;
    for (List& role : m_roles) role.MoveEndVectorID(child->GetObjectID());
    return MoveEndVectorID(child->GetObjectID());
}

int CObject_Manager::DelObject_Manager(CObject_Base* child) {
    if (!child) return 0;
    for (List& role : m_roles) role.FindBeginDelVector(child->GetObjectID());
    int const index = FindBeginDelVector(child->GetObjectID());
    // The tracker and the moves refer to the child too, so they must drop it before `LetGoObject`,
    // after which it may not be used here.
    if (m_cTouchEvent.GetTouchObject() == child) m_cTouchEvent.ClearTouchObject();
    m_cMoves.Drop(child);
    LetGoObject(child);
    return index;
}

// Takes single roles from a child. One with DRAW and TOUCH that loses TOUCH stays, and its place
// in the full list is returned; when it loses DRAW as well, no bits are left and it is removed
// altogether.
int CObject_Manager::DelObject_Manager(int info, CObject_Base* child) {
    if (!child) return 0;
    for (int role = 0; role < kRoles; ++role) {
        // Only bits that the child really has count. This reads them, so `RemoveObjectInfo` has to
        // come after the loop.
        if (!(info & kRoleInfo[role] & child->GetObjectInfo())) continue;
        m_roles[role].FindBeginDelVector(child->GetObjectID());
        // A pass over this list may be under way, and must not reach the child any more.
        CObject_Pass::Skip(child, &m_roles[role]);
    }
    if (info & OBJECT_INFO_TOUCHFRONT && m_cTouchEvent.GetTouchObject() == child) m_cTouchEvent.ClearTouchObject();
    child->RemoveObjectInfo(info);
    return child->IsObjectInfo() ? FindBeginVector(child->GetObjectID()) : DelObject_Manager(child);
}

void CObject_Manager::DelObject_Manager() {
    while (!IsEmpty()) DelObject_Manager(back().second);
    // Moves that belong to no child in the list go here; those of the children went with them.
    m_cMoves.DelObject_MoveProcessMgr();
}

void CObject_Manager::ForgetObject(CObject_Base* child) { DelObject_Manager(child); }

CFPoint CObject_Manager::SetPos(tagPosInfo const* info, CFPoint offset) {
    // Lays out only the children in the draw list, in its order.
    return CEdgeAlignObject::SetPos(&m_roles[kDraw], info, offset);
}
CFPoint CObject_Manager::SetPos(CFPoint start, CFPoint gap, int edge, int flags) {
    return CEdgeAlignObject::SetPos(&m_roles[kDraw], start, gap, edge, flags);
}

// State

bool CObject_Manager::IsMove(int index) const {
    // The index has two readings: the child at that position moves, or some child says yes to the
    // same index for its own parts. With -1 only the second counts, and asks whether anything
    // moves.
    if (IsUsableArray(index) && (*this)[index].second->IsMove(-1)) return true;
    return std::any_of(begin(), end(), [&](auto const& entry) { return entry.second->IsMove(index); });
}

void CObject_Manager::Enable(bool on, bool send, int value) {
    // The container changes first, so a child that looks at it during its own change sees the new
    // state.
    CObject_Base::Enable(on, send, value);
    CObject_Pass::Forward(*this, [&](CObject_Base& child) {
        if (!child.IsObjectInfo(OBJECT_INFO_NOENABLE)) child.Enable(on, send, value);
    });
}

void CObject_Manager::Show(bool on, bool send, int value) {
    CObject_Base::Show(on, send, value);
    CObject_Pass::Forward(*this, [&](CObject_Base& child) {
        if (!child.IsObjectInfo(OBJECT_INFO_NOSHOW)) child.Show(on, send, value);
    });
}

int CObject_Manager::SetClipArea(CFRect clip, int /*mode*/) {
    // The mode is ignored: whichever area comes is handed to the children. One that isn't usable
    // leaves them as they were.
    return clip.IsUsable() ? CAnyObjects(this).SetClipArea(clip) : 0;
}

void CObject_Manager::NoObject(bool hide) {
    CObject_Pass::Forward(*this, [&](CObject_Base& child) { child.NoObject(hide); });
}
void CObject_Manager::OnStart() { CObject_Pass::Forward(*this, &CObject_Base::OnStart); }
void CObject_Manager::OnResume() { CObject_Pass::Forward(*this, &CObject_Base::OnResume); }
void CObject_Manager::OnRestart() { CObject_Pass::Forward(*this, &CObject_Base::OnRestart); }
void CObject_Manager::OnStop() { CObject_Pass::Forward(*this, &CObject_Base::OnStop); }
void CObject_Manager::OnPause() { CObject_Pass::Forward(*this, &CObject_Base::OnPause); }
void CObject_Manager::OnSize() { CObject_Pass::Forward(*this, &CObject_Base::OnSize); }
void CObject_Manager::OnDestory() {
    // Stays open until the lists are emptied, and not only while the children are told.
    CObject_Pass const pass;
    CObject_Pass::Forward(*this, &CObject_Base::OnDestory);
    FreeObject_Manager();
}

// Drawing and steps

int CObject_Manager::OnDraw(int flags) {
    // In which pass of its own container this one is drawn doesn't concern the children.
    flags &= ~(OBJECT_DRAW_PLAIN | OBJECT_DRAW_FRONT);
    // Those that are drawn late are looked for again, so that no frame needs a list of them.
    bool anyLate = false;
    // Up to three rounds: plain children, then those that move in front, then the front list. With
    // A moving in front, B plain and C in the front list, the order is B, A, C, and the
    // container's own moves follow. An answer other than 0 leaves out the rounds after it.
    int answer = CObject_Pass::AskForward(m_roles[kDraw], [&](CObject_Base& child) {
        if (!IsDrawn(child, OBJECT_INFO_DRAW)) return 0;
        // A child with both DRAW and DRAWFRONT is drawn in two rounds, and tells them apart by
        // this flag.
        if (!IsDrawnLate(child)) return child.OnDraw(flags | OBJECT_DRAW_PLAIN);
        anyLate = true;
        return 0;
    });
    if (answer == 0 && anyLate) {
        answer = CObject_Pass::AskForward(m_roles[kDraw], [&](CObject_Base& child) {
            return IsDrawn(child, OBJECT_INFO_DRAW) && IsDrawnLate(child) ? child.OnDraw(flags) : 0;
        });
    }
    if (answer == 0) {
        answer = CObject_Pass::AskForward(m_roles[kDrawFront], [&](CObject_Base& child) {
            return IsDrawn(child, OBJECT_INFO_DRAWFRONT) ? child.OnDraw(flags | OBJECT_DRAW_FRONT) : 0;
        });
    }
    return answer != 0 ? answer : m_cMoves.OnDraw(flags);
}

int CObject_Manager::OnDraw_All(int flags) {
    // A single round in the order of the full list: neither moving nor front children are put off.
    int const answer = CObject_Pass::AskForward(
        *this, [&](CObject_Base& child) { return IsDrawn(child, OBJECT_INFO_DRAW) ? child.OnDraw(flags) : 0; });
    return answer != 0 ? answer : m_cMoves.OnDraw(flags);
}

int CObject_Manager::OnProcess(double dt) {
    // A hidden child gets no steps, so its animations stand still. `OnProcess_All` doesn't ask
    // whether it is shown.
    int const answer = CObject_Pass::AskForward(
        m_roles[kProcess], [&](CObject_Base& child) { return child.IsShow() ? child.OnProcess(dt) : 0; });
    return answer != 0 ? answer : m_cMoves.OnProcess(dt);
}

int CObject_Manager::OnProcess_All(double dt) {
    int const answer = CObject_Pass::AskForward(
        *this, [&](CObject_Base& child) { return child.IsObjectInfo(OBJECT_INFO_PROCESS) ? child.OnProcess(dt) : 0; });
    return answer != 0 ? answer : m_cMoves.OnProcess(dt);
}

// Touches

int CObject_Manager::OnTouch(int phase, CFPoint point, double time, double time2) {
    int answer = 0;
    // While a modal child is enabled this returns even if that child didn't want the touch, so
    // nothing behind it gets one.
    if (TouchModal(m_roles[kTouchFront], 0, {{}, phase, point, time, time2}, answer)) return answer;
    return TouchPlain(m_roles[kTouch], 0, {{}, phase, point, time, time2});
}

int CObject_Manager::OnTouch_All(int phase, CFPoint point, double time, double time2) {
    int answer = 0;
    if (TouchModal(*this, OBJECT_INFO_TOUCHFRONT, {{}, phase, point, time, time2}, answer)) return answer;
    answer = TouchPlain(*this, OBJECT_INFO_TOUCH, {{}, phase, point, time, time2});
    // An answer without TAKEN is dropped here, whereas `OnTouch` returns it as it is.
    return answer & OBJECT_ANSWER_TAKEN ? answer : 0;
}

// Returns whether the touch ends here: a child took it, or at least one enabled child is modal.
// `info` is 0 for a role list, whose children were chosen when they were filed; for the full list
// it is the bit to test.
bool CObject_Manager::TouchModal(List const& children, unsigned info, tagWidgetTouch const& touch, int& answer) {
    if (children.IsEmpty()) return false;
    CObject_Pass const pass;
    bool isModal = false;
    bool const taken = CObject_Pass::Backward(children, [&](CObject_Base& child) {
        if (!child.IsObjectInfo(info) || !child.IsEnable()) return false;
        isModal = true;
        answer = m_cTouchEvent.BeginCapture(&child, touch);
        if (answer & OBJECT_ANSWER_FRONT) {
            int const event = touch.GiveTo(child);
            // From the full list the FRONT bit goes up, so that the next container brings this one
            // to the front as well. From the role list the child's own answer decides that.
            answer = (info ? +OBJECT_ANSWER_FRONT : event) | OBJECT_ANSWER_TAKEN;
            MoveEndObject_Manager(&child);
            return true;
        }
        if (answer & OBJECT_ANSWER_TAKEN) ErrorLog::Write_Console("Manage Touch Front : %d", child.GetObjectID());
        return (answer & OBJECT_ANSWER_TAKEN) != 0;
    });
    if (taken) return true;
    // Reached when no child took the touch. The tracker finishes with it, and may still want its
    // object in front.
    if (m_cTouchEvent.EndCapture(touch) != 0) MoveEndObject_Manager(m_cTouchEvent.GetTouchObject());
    // Matters only when true is returned; otherwise both callers put the answer of `TouchPlain` in
    // its place.
    answer = OBJECT_ANSWER_TAKEN;
    return isModal;
}

int CObject_Manager::TouchPlain(List const& children, unsigned info, tagWidgetTouch const& touch) {
    int answer = 0;
    bool taken = false;
    CObject_Pass::Backward(children, [&](CObject_Base& child) {
        if (!child.IsObjectInfo(info) || !child.IsEnable()) return false;
        // Reached only on a release, where the walk goes on after a child has taken it. If C in
        // front of B and A takes the release, B and A are cleared and forget their press, and the
        // answer stays C's.
        if (taken) {
            child.OnTouchClear();
            return false;
        }
        answer = touch.GiveTo(child);
        // A wish to come to the front counts as taking the touch, even without the TAKEN bit.
        if (answer & OBJECT_ANSWER_FRONT) {
            MoveEndObject_Manager(&child);
            answer |= OBJECT_ANSWER_TAKEN;
        }
        taken = answer & OBJECT_ANSWER_TAKEN;
        // A press on a child behind it ends with the finger too.
        return taken && touch.phase != TOUCH_UP;
    });
    return answer;
}

int CObject_Manager::OnTouchClear() {
    CObject_Pass const pass;
    CObject_Base::OnTouchClear();
    // Goes to the full list, disabled children included, since one may have been disabled while it
    // was pressed.
    CObject_Pass::Forward(*this, [](CObject_Base& child) { child.OnTouchClear(); });
    m_cTouchEvent.ClearTouchEvent(nullptr);
    return 0;
}

// Timers, keys and messages

int CObject_Manager::OnTimer(unsigned id, unsigned timer, double time) {
    return CObject_Pass::AskForward(m_roles[kTimer], [&](CObject_Base& child) {
        // Only a direct child with this id is asked. If it is disabled the event is lost, because
        // `CObject_Main::Update` has already taken it from its queue.
        return child.IsEnable() && child.IsObjectID(id) ? child.OnTimer(id, timer, time) : 0;
    });
}

int CObject_Manager::OnTimer_All(unsigned id, int timer, double time) {
    return CObject_Pass::AskForward(*this, [&](CObject_Base& child) {
        bool const asked = child.IsObjectInfo(OBJECT_INFO_TIMER) && child.IsEnable() && child.IsObjectID(id);
        return asked ? child.OnTimer(id, timer, time) : 0;
    });
}

int CObject_Manager::OnKey(int key, int action) {
    return CObject_Pass::AskBackward(
        m_roles[kKey], [&](CObject_Base& child) { return child.IsEnable() ? child.OnKey(key, action) : 0; });
}

int CObject_Manager::OnKey_All(int key, int action) {
    return CObject_Pass::AskBackward(*this, [&](CObject_Base& child) {
        return child.IsObjectInfo(OBJECT_INFO_KEY) && child.IsEnable() ? child.OnKey(key, action) : 0;
    });
}

int CObject_Manager::OnUserMessage(unsigned receiver, unsigned object, unsigned code, int value) {
    CObject_Base* child = nullptr;
    // The message must be addressed to this container and come from one of its children; anything
    // else is answered with 0.
    if (!IsObjectID(receiver) || FindBeginVector(object, child) < 0) return 0;
    CObject_Pass const pass;
    auto const bringToFront = [&] {
        // The tracker lets go of its object, whichever child that is, before the order changes.
        m_cTouchEvent.ClearTouchObject();
        MoveEndObject_Manager(child);
    };
    switch (code) {
        // The container carries the request out, and the child still gets the message below.
        case OBJECT_MESSAGE_SHOW: child->Show(true, /*send=*/true, value); break;
        case OBJECT_MESSAGE_HIDE: child->Show(false, /*send=*/true, value); break;
        case OBJECT_MESSAGE_ENABLE: child->Enable(true, /*send=*/true, value); break;
        case OBJECT_MESSAGE_DISABLE: child->Enable(false, /*send=*/true, value); break;
        case OBJECT_MESSAGE_FRONT:
            // The bits are tested in this order, so ON wins over OFF, and OFF over TOP. ON and OFF
            // go on to the child's `OnUserMessage`; TOP returns before it.
            if (value & OBJECT_FRONT_ON) {
                child->DrawInFront(true);
                m_roles[kDrawFront].FindBeginAddVector(object, child);
            } else if (value & OBJECT_FRONT_OFF) {
                child->DrawInFront(false);
                m_roles[kDrawFront].FindBeginDelVector(object);
                m_roles[kDraw].FindBeginAddVector(object, child);  // One that came for the front isn't there yet.
            } else if (value & OBJECT_FRONT_TOP) {
                bringToFront();
                return OBJECT_ANSWER_TAKEN;
            }
            break;
        default: break;
    }
    int const answer = child->OnUserMessage(receiver, object, code, value);
    if (answer & OBJECT_ANSWER_FRONT) {
        bringToFront();
        return answer;
    }
    // A message from a known child counts as taken. An answer with only the IMAGE bit is replaced
    // by TAKEN, so that bit is lost unless the child sets both.
    return answer & OBJECT_ANSWER_TAKEN ? answer : OBJECT_ANSWER_TAKEN;
}

// Moves

CFPoint CObject_Manager::OnMove(CFPoint point, bool to, CFRect const* limit) {
    // A relative move by nothing is skipped. With `to`, (0, 0) is a real destination and must go
    // through.
    if (!to && point.IsClear()) return {};
    return CAnyObjects(this).Move(point, to, limit, OBJECT_INFO_NOMOVE);
}

CFPoint CObject_Manager::OnMoveInfo(tagMoveInfo const* key, tagMoveInfo* applied, CFPoint const* centre,
                                    CFRect const* limit) {
    // As in `OnMove`, children with NOMOVE keep their place.
    return CAnyObjects(this).MoveInfo(key, applied, centre, limit, OBJECT_INFO_NOMOVE);
}
