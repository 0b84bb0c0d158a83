#pragma once

#include <cstdint>

#include "Library/Base/Lists/PairVector.h"

class CObject_Base;

struct tagMessage {
    unsigned m_nReceiverID = 0;  ///< The container that is to handle it.
    unsigned m_nObjectID = 0;    ///< Whom it is about.
    unsigned m_nCode = 0;
    int m_nValue = 0;
    std::uint64_t m_nSerial = 0;  ///< Which of all messages ever posted.

    void Clear() { *this = tagMessage(); }
    void SetMessage(unsigned receiver, unsigned object, unsigned code, int value);
    bool IsObjectID(unsigned id) const { return m_nObjectID == id; }
    /// The value isn't compared.
    bool IsMessage(unsigned receiver, unsigned object, unsigned code) const;
};

/// Posted messages. The root hands each to its container in every frame, until somebody removes it.
class CMessage : public CTPairVector<unsigned, tagMessage> {
public:
    ~CMessage() override { FreeMessage(); }
    void InitMessage() {}
    void FreeMessage() { DelMessage(); }

    /// Returns the position.
    int AddMessage(unsigned receiver, unsigned object, unsigned code, int value);
    void DelMessage() { DelVector(); }
    // Both remove every match, and answer false.
    bool FindDelMessage(unsigned receiver, unsigned object, unsigned code);
    bool FindDelMessage(unsigned object);

    bool BeginMessage(tagMessage** message) { return VectorBegin(message); }
    bool NextMessage(tagMessage** message) { return VectorNext(message); }

    /// Hands `receiver` the messages that are there now, each unless it has been removed meanwhile.
    void Deliver(CObject_Base& receiver);

private:
    std::uint64_t m_nPosted = 0;
};
