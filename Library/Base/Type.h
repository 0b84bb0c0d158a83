#pragma once

#include "Library/Base/EndMarkedList.h"
#include "Library/Base/FlagWord.h"

/// The 32-bit word in which an object keeps its kind and its flags.
///
///     bits     0-7      8-15     16-23    24-31
///     bytes    Type     Event    State    Action     also CType1 to CType4, unsigned
///     halves   SType             SState              also SType1 and SType2, signed
///
/// `IsAnd...` asks whether all given bits are set (true for none), `IsNonZero...` whether any is.
/// The operators are those of `TFlagWord`.
struct tagType : TFlagWord<tagType> {
    constexpr tagType() : TFlagWord(0) {}
    constexpr tagType(int word) : TFlagWord(word) {}
    constexpr tagType(char type, char event, char state, char action) : TFlagWord(Pack(type, event, state, action)) {}
    tagType(tagType const&) = default;

    virtual tagType& operator=(int word) {
        Assign(kWord, word);
        return *this;
    }
    virtual tagType& operator=(tagType const& other) {
        Assign(kWord, other.m_word);
        return *this;
    }

    // The whole word.
    int GetType() const { return m_word; }
    void ClearType() { m_word = 0; }
    virtual void SetType(int word) { Assign(kWord, word); }
    virtual void SetType(tagType other) { Assign(kWord, other.m_word); }
    virtual void SetType(short low, short high) { Assign(kWord, Pack(low, high)); }
    virtual void SetType(char b1, char b2, char b3, char b4) { Assign(kWord, Pack(b1, b2, b3, b4)); }
    virtual void InsertType(int bits) { Insert(kWord, bits); }
    virtual void RemoveType(int bits) { Remove(kWord, bits); }
    virtual void InsertRemoveType(int bits, bool insert) { InsertRemove(kWord, bits, insert); }
    virtual bool IsAndType(int bits) const { return HasAll(kWord, bits); }

    // Halves and bytes by number.
    virtual void SetSType1(short value) { Assign(kLowHalf, value); }
    virtual void SetSType2(short value) { Assign(kHighHalf, value); }
    virtual void SetCType1(char value) { Assign(kByte1, value); }
    virtual void SetCType2(char value) { Assign(kByte2, value); }
    virtual void SetCType3(char value) { Assign(kByte3, value); }
    virtual void SetCType4(char value) { Assign(kByte4, value); }

    virtual void InsertSType1(short bits) { Insert(kLowHalf, bits); }
    virtual void InsertSType2(short bits) { Insert(kHighHalf, bits); }
    virtual void InsertCType1(char bits) { Insert(kByte1, bits); }
    virtual void InsertCType2(char bits) { Insert(kByte2, bits); }
    virtual void InsertCType3(char bits) { Insert(kByte3, bits); }
    virtual void InsertCType4(char bits) { Insert(kByte4, bits); }

    virtual void RemoveSType1(short bits) { Remove(kLowHalf, bits); }
    virtual void RemoveSType2(short bits) { Remove(kHighHalf, bits); }
    virtual void RemoveCType1(char bits) { Remove(kByte1, bits); }
    virtual void RemoveCType2(char bits) { Remove(kByte2, bits); }
    virtual void RemoveCType3(char bits) { Remove(kByte3, bits); }
    virtual void RemoveCType4(char bits) { Remove(kByte4, bits); }

    virtual bool IsAndSType1(short bits) const { return HasAll(kLowHalf, bits); }
    virtual bool IsAndSType2(short bits) const { return HasAll(kHighHalf, bits); }
    virtual bool IsAndCType1(char bits) const { return HasAll(kByte1, bits); }
    virtual bool IsAndCType2(char bits) const { return HasAll(kByte2, bits); }
    virtual bool IsAndCType3(char bits) const { return HasAll(kByte3, bits); }
    virtual bool IsAndCType4(char bits) const { return HasAll(kByte4, bits); }

    // Bytes (0 to 255) and signed halves by name.
    virtual int Type() const { return Byte(kByte1); }
    virtual int Event() const { return Byte(kByte2); }
    virtual int State() const { return Byte(kByte3); }
    virtual int Action() const { return Byte(kByte4); }
    virtual int SType() const { return Half(kLowHalf); }
    virtual int SState() const { return Half(kHighHalf); }

    // These store the low 8 bits of `value`, in a half too, and answer the part.
    virtual int Type(int value) { return Assign(kByte1, value), Type(); }
    virtual int Event(int value) { return Assign(kByte2, value), Event(); }
    virtual int State(int value) { return Assign(kByte3, value), State(); }
    virtual int Action(int value) { return Assign(kByte4, value), Action(); }
    virtual int SType(int value) { return Assign(kLowHalf, LowByte(value)), SType(); }
    virtual int SState(int value) { return Assign(kHighHalf, LowByte(value)), SState(); }

    /// Takes the other's whole word and answers its `Type` byte.
    virtual int Type(tagType other) {
        m_word = other.m_word;
        return Type();
    }

    virtual void InsertEvent(int bits) { AssignInserted(kByte2, bits); }
    virtual void RemoveEvent(int bits) { AssignRemoved(kByte2, bits); }
    virtual void InsertRemoveEvent(int bits, bool insert) { InsertRemove(kByte2, bits, insert); }
    virtual bool IsAndEvent(int bits) const { return HasAll(kByte2, bits); }
    virtual bool IsNonZeroEvent(int bits) const { return HasAny(kByte2, bits); }

    virtual void InsertState(int bits) { AssignInserted(kByte3, bits); }
    virtual void RemoveState(int bits) { AssignRemoved(kByte3, bits); }
    virtual void InsertRemoveState(int bits, bool insert) { InsertRemove(kByte3, bits, insert); }
    virtual bool IsAndState(int bits) const { return HasAll(kByte3, bits); }
    virtual bool IsNonZeroState(int bits) const { return HasAny(kByte3, bits); }

    virtual void InsertAction(int bits) { AssignInserted(kByte4, bits); }
    virtual void RemoveAction(int bits) { AssignRemoved(kByte4, bits); }
    virtual void InsertRemoveAction(int bits, bool insert) { InsertRemove(kByte4, bits, insert); }
    virtual bool IsAndAction(int bits) const { return HasAll(kByte4, bits); }
    virtual bool IsNonZeroAction(int bits) const { return HasAny(kByte4, bits); }

    // Inserting and removing reach only the `State` byte; the tests see all 16 bits.
    virtual void InsertSState(int bits) { AssignInserted(kHighHalf, LowByte(bits)); }
    virtual void RemoveSState(int bits) { AssignRemoved(kHighHalf, LowByte(bits)); }
    virtual bool IsAndSState(int bits) const { return HasAll(kHighHalf, bits); }
    virtual bool IsNonZeroSState(int bits) const { return HasAny(kHighHalf, bits); }

    bool IsClearType() const { return m_word == 0; }
    tagType GettType() const { return *this; }
    int GetCType4() const { return Byte(kByte4); }
    int GetSType2() const { return Half(kHighHalf); }

    // Bits by number, 0 to 31. Any other number names no bit.
    void InsertBitsCount(int number) { Insert(kWord, Bit(number)); }
    bool IsAndBitsCount(int number) const { return HasAll(kWord, Bit(number)); }

    // Lists of masks and of bit numbers, up to the first -1.
    void InsertBitsList(auto... masks) { Insert(kWord, JoinMasks({static_cast<int>(masks)...})); }
    void RemoveBitsList(auto... masks) { Remove(kWord, JoinMasks({static_cast<int>(masks)...})); }
    void InsertBitsCountList(auto... numbers) { Insert(kWord, JoinBits({static_cast<int>(numbers)...})); }
    void RemoveBitsCountList(auto... numbers) { Remove(kWord, JoinBits({static_cast<int>(numbers)...})); }

private:
    static constexpr int Bit(int number) { return number >= 0 && number < 32 ? static_cast<int>(1u << number) : 0; }
    static int JoinMasks(std::initializer_list<int> masks);
    static int JoinBits(std::initializer_list<int> numbers);
};

extern template class TFlagWord<tagType>;

/// A flag word that remembers what each part held before that part's last change.
///
/// Assignments, setters, arithmetic and the `Insert`/`Remove` of `Event`, `State`, `Action` and `SState` remember.
/// The other bit operations, `Type(tagType)` and `ClearType` don't.
struct tagPrevType : tagType {
    tagPrevType() = default;
    tagPrevType(tagPrevType const&) = default;

    using tagType::operator=;
    using tagType::SetType;

    // Both take over the other's current and previous word.
    tagPrevType& operator=(tagPrevType const& other);
    virtual void SetType(tagPrevType other) { *this = other; }

    /// Clears the current word too.
    void ClearPrevType() { m_word = m_previous = 0; }
    int GetPrevType() const { return m_previous; }
    int GetSPrevType1() const { return tagType(m_previous).SType(); }
    int GetSPrevType2() const { return tagType(m_previous).SState(); }
    bool IsDiffPrevType() const { return m_previous != m_word; }

protected:
    void BeforeChange(Part part) override;
    /// Through the `SetType` for the operand's kind, so that a derived class takes part in arithmetic too.
    void StoreComputed(Part part, int word) override;

private:
    int m_previous = 0;
};
