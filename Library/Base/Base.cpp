/*
 * Keeps an object's ids, type word and delegate, and turns a send into direct calls of the virtual
 * receivers. The short senders fill in the own id and pass on to the long ones. Those calls are
 * qualified with CBase::, so a derived class that overrides one sender isn't entered through
 * another. The receivers and pCallFunction() are called unqualified, so their overrides do take
 * effect.
 */
#include "Library/Base/Base.h"

#include <utility>

// The member initializers run before the body, so the copy draws its own number; the assignment
// then replaces the id made from it.
CBase::CBase(CBase const& other) : tagType(other) { *this = other; }

// The const number rules out a generated assignment. A field added to the class must be added here
// too, or both copying and assigning lose it.
CBase& CBase::operator=(CBase const& other) {
    m_word = other.m_word;
    m_baseCallback = other.m_baseCallback;
    m_id = other.m_id;
    m_delegate = other.m_delegate;
    m_delegateID = other.m_delegateID;
    m_objectInfo = other.m_objectInfo;
    return *this;
}

CBase::~CBase() = default;

bool CBase::operator==(int type) const { return Byte(kByte1) == type; }
bool CBase::operator!=(int type) const { return Byte(kByte1) != type; }
bool CBase::operator<=(int type) const { return Byte(kByte1) <= type; }
bool CBase::operator<(int type) const { return Byte(kByte1) < type; }
bool CBase::operator>=(int type) const { return Byte(kByte1) >= type; }
bool CBase::operator>(int type) const { return Byte(kByte1) > type; }

// ClearBase() leaves the id and the callback alone, so these two are reset here.
void CBase::InitBase() {
    m_id = m_number;
    ClearBase();
    m_baseCallback = nullptr;
}

void CBase::ClearBase() {
    m_delegate = nullptr;
    m_delegateID = 0;
    ClearType();
    m_objectInfo.ClearType();
}

void CBase::SetBaseID(unsigned id) { m_id = id; }

// As null is ignored, a delegate is dropped with SetDBaseIDPtr(nullptr) or ClearBase() instead.
void CBase::SetBase(CBase* delegate) {
    if (delegate) m_delegate = delegate;
}

void CBase::SetBaseType(CBase* delegate) {
    if (delegate) CBase::SetBaseType(delegate, delegate->GetType());
}

void CBase::SetBaseType(CBase* delegate, int type) {
    m_delegate = delegate;
    m_word = type;
}

void CBase::SetDBaseIDPtr(CBase* delegate) { m_delegate = delegate; }

void CBase::SetDBaseType(int type) {
    if (m_delegate) m_delegate->SetType(type);
}

void CBase::pCallFunction(unsigned code, int value) {
    if (m_delegate && m_baseCallback) (m_delegate->*m_baseCallback)(code, value);
}

int CBase::SendBBaseMessage(unsigned code, int value, tagHyperUInt payload) {
    return CBase::SendBBaseMessage(m_id, code, value, payload);
}

// The receiver here is the own id, while a delegate is addressed by its number. An object with
// number 7 whose id was set to 40 sees 40 in its own messages and 7 in those it gets as a
// delegate.
int CBase::SendBBaseMessage(unsigned sender, unsigned code, int value, tagHyperUInt payload) {
    return BaseMessage(m_id, sender, code, value, payload);
}

int CBase::SendDBaseMessage(unsigned code, int value, tagHyperUInt payload) {
    return CBase::SendDBaseMessage(m_id, code, value, payload);
}

int CBase::SendDBaseMessage(unsigned sender, unsigned code, int value, tagHyperUInt payload) {
    // The delegate is read again after the callback, so a callback that changes or drops it
    // decides who gets the message.
    pCallFunction(code, value);
    return m_delegate ? m_delegate->BaseMessage(GetDBaseIDInt(), sender, code, value, payload) : 0;
}

int CBase::SendDBBaseMessage(unsigned code, int value, tagHyperUInt payload) {
    return CBase::SendDBBaseMessage(m_id, code, value, payload);
}

int CBase::SendDBBaseMessage(unsigned sender, unsigned code, int value, tagHyperUInt payload) {
    pCallFunction(code, value);
    return DeliverToBoth(sender, code, value, payload);
}

int CBase::SendDBBaseObjectMessage(CBase* object, unsigned code, int value, tagHyperUInt payload) {
    pCallFunction(code, value);
    // The object's turn comes after the callback and before both base messages.
    if (object) object->ObjectMessage(code, value, payload);
    return DeliverToBoth(m_id, code, value, payload);
}

int CBase::DeliverToBoth(unsigned sender, unsigned code, int value, tagHyperUInt const& payload) {
    if (!m_delegate) return BaseMessage(m_id, sender, code, value, payload);
    int const result = m_delegate->BaseMessage(GetDBaseIDInt(), sender, code, value, payload);
    // The own answer is dropped in favour of the delegate's. The delegate must not destroy this
    // object while handling the message, since the object's own turn is still to come.
    BaseMessage(m_id, sender, code, value, payload);
    return result;
}

int CBase::SendObjectMessage(unsigned code, int value, tagHyperUInt payload) {
    return ObjectMessage(code, value, payload);
}

int CBase::SendBStringMessage(int code, int value, std::string text) {
    return StringMessage(m_id, m_id, code, value, std::move(text));
}

// The string senders don't run the callback.
int CBase::SendDStringMessage(int code, int value, std::string text) {
    return m_delegate ? m_delegate->StringMessage(GetDBaseIDInt(), m_id, code, value, std::move(text)) : 0;
}

int CBase::SendDBStringMessage(int code, int value, std::string text) {
    if (!m_delegate) return CBase::SendBStringMessage(code, value, std::move(text));
    // Copied, not moved, because the object's own turn still needs the text.
    int const result = CBase::SendDStringMessage(code, value, text);
    CBase::SendBStringMessage(code, value, std::move(text));
    return result;
}

int CBase::ObjectMessage(unsigned, int, tagHyperUInt) { return 0; }
int CBase::BaseMessage(unsigned, unsigned, unsigned, int, tagHyperUInt) { return 0; }
int CBase::StringMessage(unsigned, unsigned, int, int, std::string) { return 0; }
