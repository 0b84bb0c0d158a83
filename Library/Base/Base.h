#pragma once

#include <string>

#include "Library/Base/HyperInt.h"
#include "Library/Base/Type.h"
#include "Library/Base/UniqueID.h"

/// The base of everything that sends or receives messages: a type word, an id, and a delegate to report to.
///
/// A sender's name says who receives: B the object itself, D its delegate, DB the delegate and then the object.
/// The result is the delegate's where one received, else the object's own, else 0. Delivery is a direct call.
///
/// Every object has a unique number for life. It is the default of its own id, and the receiver id of the messages
/// that it gets as a delegate. A copy has a new number but its source's id, so it doesn't recognise those messages:
/// an object held by value in a growing list can't be a delegate.
///
/// The delegate isn't owned and doesn't know who reports to it: drop it before it is destroyed.
class CBase : public tagType {
public:
    CBase() = default;
    CBase(CBase const& other);
    CBase& operator=(CBase const& other);
    ~CBase() override;

    using tagType::operator=;
    using tagType::operator==;
    using tagType::operator!=;
    using tagType::operator<=;
    using tagType::operator<;
    using tagType::operator>=;
    using tagType::operator>;

    // Unlike a plain flag word, an object is compared with an int by its `Type` byte alone.
    bool operator==(int type) const override;
    bool operator!=(int type) const override;
    bool operator<=(int type) const override;
    bool operator<(int type) const override;
    bool operator>=(int type) const override;
    bool operator>(int type) const override;

    /// Back to the state after default construction.
    void InitBase();
    void FreeBase() { InitBase(); }
    /// Clears delegate, delegate id, type word and object info. The own id and the callback stay.
    void ClearBase();

    // The own id.
    unsigned GetBaseID() const { return m_id; }
    virtual void SetBaseID(unsigned id);
    bool IsBaseID(unsigned id) const { return id == m_id; }
    bool IsBaseID(CBase const* other) const { return other && other->m_id == m_id; }

    /// Sets the delegate; null changes nothing.
    virtual void SetBase(CBase* delegate);
    /// Sets the delegate and takes over its type word; null changes nothing.
    virtual void SetBaseType(CBase* delegate);
    /// Sets the delegate, null included, and the own type word.
    virtual void SetBaseType(CBase* delegate, int type);
    /// Sets the delegate, null included.
    virtual void SetDBaseIDPtr(CBase* delegate);
    /// Sets the delegate's type word.
    virtual void SetDBaseType(int type);
    CBase* GetDBaseIDPtr() const { return m_delegate; }
    bool IsDBaseID() const { return m_delegate != nullptr; }
    /// The delegate's unique number, whatever its own id has been set to; 0 without a delegate.
    unsigned GetDBaseIDInt() const { return m_delegate ? m_delegate->m_number : 0; }

    // The delegate id: a number for the user's own purposes, which no sender looks at.
    unsigned GetDBaseID() const { return m_delegateID; }
    void SetDBaseID(unsigned id) { m_delegateID = id; }

    // Object info: flags whose meaning belongs to the classes that set them.
    int GetObjectInfo() const { return m_objectInfo.GetType(); }
    void SetObjectInfo(int word) { m_objectInfo.SetType(word); }
    void InsertObjectInfo(int bits) { m_objectInfo.InsertType(bits); }
    void RemoveObjectInfo(int bits) { m_objectInfo.RemoveType(bits); }
    void InsertRemoveObjectInfo(int bits, bool insert) { m_objectInfo.InsertRemoveType(bits, insert); }
    /// Whether all the bits are set.
    bool IsObjectInfo(int bits) const { return m_objectInfo.IsAndType(bits); }
    /// Whether any of the lowest 8 bits is set.
    bool IsObjectInfo() const { return m_objectInfo.Type() != 0; }

    /// Runs the callback on the delegate, if there are both. The base senders with a D call this first.
    virtual void pCallFunction(unsigned code, int value);

    // Senders. Where no sender id is given it is the own id.
    virtual int SendBBaseMessage(unsigned code, int value, tagHyperUInt payload = {});
    virtual int SendBBaseMessage(unsigned sender, unsigned code, int value, tagHyperUInt payload);
    virtual int SendDBaseMessage(unsigned code, int value, tagHyperUInt payload = {});
    virtual int SendDBaseMessage(unsigned sender, unsigned code, int value, tagHyperUInt payload);
    virtual int SendDBBaseMessage(unsigned code, int value, tagHyperUInt payload = {});
    virtual int SendDBBaseMessage(unsigned sender, unsigned code, int value, tagHyperUInt payload);
    /// An object message to `object`, whose result is dropped, then base messages to the delegate and this object.
    virtual int SendDBBaseObjectMessage(CBase* object, unsigned code, int value, tagHyperUInt payload = {});
    virtual int SendObjectMessage(unsigned code, int value, tagHyperUInt payload = {});
    virtual int SendBStringMessage(int code, int value, std::string text);
    virtual int SendDStringMessage(int code, int value, std::string text);
    virtual int SendDBStringMessage(int code, int value, std::string text);

    // Receivers. These do nothing and answer 0.
    virtual int ObjectMessage(unsigned code, int value, tagHyperUInt payload);
    virtual int BaseMessage(unsigned receiver, unsigned sender, unsigned code, int value, tagHyperUInt payload);
    virtual int StringMessage(unsigned receiver, unsigned sender, int code, int value, std::string text);

protected:
    /// A member function of the delegate's class.
    using BaseCallback = void (CBase::*)(unsigned code, int value);
    BaseCallback m_baseCallback = nullptr;

private:
    int DeliverToBoth(unsigned sender, unsigned code, int value, tagHyperUInt const& payload);

    unsigned const m_number = MakeUniqueID();
    unsigned m_id = m_number;
    CBase* m_delegate = nullptr;
    unsigned m_delegateID = 0;
    tagType m_objectInfo;
};
