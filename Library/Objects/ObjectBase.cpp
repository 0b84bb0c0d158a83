/*
 * Registers objects by id and runs what they share: life, state words and messages. Links and
 * holders are kept as ids and looked up in the table, so one that has died is simply not found.
 * DeleteObject marks an object, takes it out of its holder, the timers and the posted messages,
 * and leaves the freeing to CObject_Pass. Reports to the container and the base object are direct
 * calls, while posted messages and timers go to two shared lists.
 */
#include "Library/Objects/ObjectBase.h"

#include <unordered_map>
#include <utility>

#include "Engine/Lasting.h"
#include "Library/Draw/Quads/AreaInfo.h"
#include "Library/Draw/Quads/DrawInfo.h"
#include "Library/Draw/Texts/TextInfo.h"
#include "Library/Objects/TouchEvent.h"

namespace {

/// Static objects live before `main` and die after it, so the table and the two lists outlast them all.
using Objects = std::unordered_map<unsigned, CObject_Base*>;
Objects& objects() { return engine::lasting<Objects>(); }

}  // namespace

CMessage& CObject_Base::m_cMessage = engine::lasting<CMessage>();
CObject_Timer& CObject_Base::m_cObject_Timer = engine::lasting<CObject_Timer>();

CObject_Link::CObject_Link(CObject_Base const* object) : m_id(object ? object->GetObjectID() : 0) {}

CObject_Base* CObject_Link::Get() const { return m_id == 0 ? nullptr : CObject_Base::FindObject(m_id); }

// Compares ids without a lookup, so it still holds for an object that is marked as deleted, for
// which Get gives null.
bool CObject_Link::IsTo(CObject_Base const* object) const { return object && object->IsObjectID(m_id); }

// Life

CObject_Base::CObject_Base() {
    objects().emplace(m_nID, this);
    m_cBase = this;
}

CObject_Base::~CObject_Base() {
    // The object leaves while its own id is still in the table. After DeleteObject this is the
    // second time; m_nHolder is normally 0 by then, so the holder isn't told again.
    LeaveAll();
    objects().erase(m_nID);
}

void CObject_Base::InitObject_Base() {
    m_bShow = m_bEnable = true;
    // The words are cleared directly, not by RemoveObjectState, so the container hears nothing of
    // a press that was on.
    m_nInfo = m_nState = m_nEvents = 0;
    m_nReserved = -1;
}

void CObject_Base::DeleteObject(CObject_Base* object) {
    if (!object || object->m_bDeleted) return;
    // The mark comes before LeaveAll. A holder that reacts by looking the object up, or by
    // deleting it again, then finds it gone already.
    object->m_bDeleted = true;
    object->LeaveAll();
    CObject_Pass::Delete(object);
}

// Also finds objects that are marked as deleted, unlike FindObject.
CObject_Base* CObject_Base::LookUp(unsigned id) {
    auto const found = objects().find(id);
    return found == objects().end() ? nullptr : found->second;
}

CObject_Base* CObject_Base::FindObject(unsigned id) {
    CObject_Base* const object = LookUp(id);
    return object && !object->m_bDeleted ? object : nullptr;
}

int CObject_Base::TotalObjects() { return static_cast<int>(objects().size()); }

void CObject_Base::LeaveAll() {
    LeaveHolder();
    // The lists are fetched directly, because the static references are bound during static
    // initialisation, and an object in another source file may come and go before that.
    engine::lasting<CObject_Timer>().FindDelObject_Timer(this);
    engine::lasting<CMessage>().FindDelMessage(m_nID);
}

void CObject_Base::LeaveHolder() {
    // One that is deleted still has its lists, and reads them when it dies.
    if (CObject_Base* const holder = LookUp(std::exchange(m_nHolder, 0))) holder->ForgetObject(this);
    CObject_Pass::Skip(this, nullptr);
}

void CObject_Base::HoldObject(CObject_Base* child) {
    if (child->m_nHolder == m_nID) return;
    // The old holder must go before the new id is written. The other way round, LeaveHolder would
    // tell the new container to forget the child, and the old one would keep its entries.
    child->LeaveHolder();
    child->m_nHolder = m_nID;
}

void CObject_Base::LetGoObject(CObject_Base* child) {
    // A child that has moved on carries the id of its next container, which a late call from the
    // last one must not wipe.
    if (child->m_nHolder != m_nID) return;
    child->m_nHolder = 0;
    CObject_Pass::Skip(child, nullptr);
}

unsigned CObject_Base::GetObjectBaseToInt() const {
    CObject_Base const* const base = m_cBase;
    return base ? base->m_nID : 0;
}

// State

void CObject_Base::DrawInFront(bool front) {
    // One bit goes on and the other off, so the object takes part in exactly one of the two draw
    // passes.
    InsertObjectInfo(front ? OBJECT_INFO_DRAWFRONT : OBJECT_INFO_DRAW);
    RemoveObjectInfo(front ? OBJECT_INFO_DRAW : OBJECT_INFO_DRAWFRONT);
}

void CObject_Base::InsertObjectState(unsigned bits) {
    // The handler may delete this object. The pass puts off its death until the word has been
    // written.
    CObject_Pass const pass;
    // This is sent even if the bit is on already, whereas RemoveObjectState reports only a touch
    // bit that was set.
    if (bits & OBJECT_STATE_TOUCH) SendManageMessage(OBJECT_MESSAGE_STATE, OBJECT_PRESS_DOWN);
    m_nState |= bits;
}

void CObject_Base::RemoveObjectState(unsigned bits) {
    CObject_Pass const pass;
    if (bits & m_nState & OBJECT_STATE_TOUCH) SendManageMessage(OBJECT_MESSAGE_STATE, OBJECT_PRESS_CLEARED);
    m_nState &= ~bits;
}

void CObject_Base::SetState(bool& flag, unsigned bit, bool on) {
    flag = on;
    on ? InsertObjectState(bit) : RemoveObjectState(bit);
}

void CObject_Base::Enable(bool on, bool /*send*/, int /*value*/) { SetState(m_bEnable, OBJECT_STATE_ENABLE, on); }

void CObject_Base::Show(bool on, bool /*send*/, int /*value*/) { SetState(m_bShow, OBJECT_STATE_SHOW, on); }

void CObject_Base::EnableShow(bool enable, bool show, bool send, int value) {
    // One pass spans both calls, so the object is still there for Show if a handler deletes it
    // during Enable.
    CObject_Pass const pass;
    Enable(enable, send, value);
    Show(show, send, value);
}

void CObject_Base::MarkCaptured(bool on) {
    on ? InsertObjectEvent(OBJECT_EVENT_TOUCHOBJECT) : RemoveObjectEvent(OBJECT_EVENT_TOUCHOBJECT);
}

int CObject_Base::OnTouchClear() {
    if (CTouchEvent* const tracker = GetTouchEventPtr()) tracker->ClearTouchEvent(this);
    return 0;
}

bool CObject_Base::IsEnableToInfo(tagDrawInfo const* record) const {
    return m_bEnable && (!record || !record->IsDrawArea() || record->IsDraw());
}
bool CObject_Base::IsEnableToInfo(tagAreaInfo const* /*record*/) const { return m_bEnable; }
bool CObject_Base::IsShowToInfo(tagDrawInfo const* record) const {
    return m_bShow && (!record || !record->IsDrawArea() || record->IsDraw());
}
bool CObject_Base::IsShowToInfo(tagAreaInfo const* /*record*/) const { return m_bShow; }

// Messages and timers

void CObject_Base::SendManageMessage(unsigned code, int value) {
    // The link is read once into a pointer. A container that has died reads as null, and the
    // message is dropped.
    CObject_Base* const container = m_cManage;
    if (container) container->OnUserMessage(container->m_nID, m_nID, code, value);
}

void CObject_Base::SendBaseMessage(unsigned code, int value) {
    CObject_Base* const base = m_cBase;
    if (base) base->OnUserMessage(base->m_nID, m_nID, code, value);
}

void CObject_Base::SendOwnMessage(unsigned code, int value) { OnUserMessage(m_nID, m_nID, code, value); }

void CObject_Base::SendAllMessage(unsigned code, int value) {
    CObject_Pass const pass;
    OnUserMessage(m_nID, m_nID, code, value);
    // Read only after the object's own handler, so a base object that was changed or deleted there
    // counts. While the base is the object itself, its handler hears the message twice.
    CObject_Base* const base = m_cBase;
    if (base) base->OnUserMessage(base->m_nID, m_nID, code, value);
    if (m_pCallback) m_pCallback(m_nID, code, value, this);
}

int CObject_Base::SetMessage(unsigned receiver, unsigned object, unsigned code, int value) {
    return m_cMessage.AddMessage(receiver, object, code, value);
}
void CObject_Base::RemoveMessage(unsigned receiver, unsigned object, unsigned code) {
    m_cMessage.FindDelMessage(receiver, object, code);
}
int CObject_Base::SetTimer(double time, CObject_Base* object, unsigned timer) {
    return m_cObject_Timer.AddObject_Timer(time, object, timer);
}
void CObject_Base::RemoveTimer(CObject_Base* object) { m_cObject_Timer.FindDelObject_Timer(object); }
void CObject_Base::RemoveTimer(CObject_Base* object, unsigned timer) {
    m_cObject_Timer.FindDelObject_Timer(object, timer);
}
