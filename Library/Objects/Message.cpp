/*
 * Files posted messages under the object they are about and hands them to a receiver. Each gets a
 * rising serial number, by which Deliver knows its place in a list that handlers may change under
 * it.
 */
#include "Library/Objects/Message.h"

#include "Library/Objects/ObjectBase.h"

void tagMessage::SetMessage(unsigned receiver, unsigned object, unsigned code, int value) {
    m_nReceiverID = receiver;
    m_nObjectID = object;
    m_nCode = code;
    m_nValue = value;
}

bool tagMessage::IsMessage(unsigned receiver, unsigned object, unsigned code) const {
    return m_nReceiverID == receiver && m_nObjectID == object && m_nCode == code;
}

int CMessage::AddMessage(unsigned receiver, unsigned object, unsigned code, int value) {
    tagMessage message;
    message.SetMessage(receiver, object, code, value);
    // Counting starts at 1, above the 0 that Deliver begins with.
    message.m_nSerial = ++m_nPosted;
    return AddVector(object, message);
}

bool CMessage::FindDelMessage(unsigned receiver, unsigned object, unsigned code) {
    std::erase_if(*GetVectorPtr(), [&](auto const& entry) { return entry.second.IsMessage(receiver, object, code); });
    return false;
}

bool CMessage::FindDelMessage(unsigned object) {
    std::erase_if(*GetVectorPtr(), [&](auto const& entry) { return entry.second.IsObjectID(object); });
    return false;
}

void CMessage::Deliver(CObject_Base& receiver) {
    CObject_Pass const pass;
    // What a handler posts gets a higher number and waits for the next call. Otherwise a handler
    // that posts on every message would keep this loop going forever.
    std::uint64_t const last = m_nPosted;
    std::uint64_t delivered = 0;
    auto const isNext = [&](auto const& entry) {
        return entry.second.m_nSerial > delivered && entry.second.m_nSerial <= last;
    };
    // The search starts afresh each time, as a handler may add or erase entries and so invalidate
    // a kept iterator.
    for (auto next = begin(); (next = std::find_if(begin(), end(), isNext)) != end();) {
        // A copy, because the handler may remove this very entry.
        tagMessage const message = next->second;
        delivered = message.m_nSerial;
        receiver.OnUserMessage(message.m_nReceiverID, message.m_nObjectID, message.m_nCode, message.m_nValue);
    }
}
