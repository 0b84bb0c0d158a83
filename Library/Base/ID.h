/*
 * Gives access to one 32-bit word as a whole, as two halves or as four bytes. The methods name a
 * part by a constant such as kByte2 and leave the bit work to the helpers of TFlagWord. The
 * numbered and the named methods reach the same bits, so SetCID2 changes what IDEvent answers, and
 * writing a half changes two of the bytes. The methods named after a part read without an argument
 * and write with one.
 */
#pragma once

#include "Library/Base/FlagWord.h"

/// An identifier word: `tagType` under other names, so that an object can carry both without mixing them up.
///
///     bits     0-7      8-15      16-23     24-31
///     bytes    ID       IDEvent   IDState   IDAction     also CID1 to CID4, unsigned
///     halves   SID                SIDState               also SID1 and SID2, signed
struct tagID : TFlagWord<tagID> {
    constexpr tagID() : TFlagWord(0) {}
    // Converts implicitly, so an int can stand where a tagID is expected. Where both overloads
    // exist, a plain int picks the int one, which matters for ID below.
    constexpr tagID(int word) : TFlagWord(word) {}
    tagID(tagID const&) = default;

    virtual tagID& operator=(int word) {
        Assign(kWord, word);
        return *this;
    }
    // Copies only the word, by way of Assign.
    virtual tagID& operator=(tagID const& other) {
        Assign(kWord, other.m_word);
        return *this;
    }

    // The whole word.
    int GetID() const { return m_word; }
    // Writes the word directly, so an override of SetID doesn't see a clear.
    void ClearID() { m_word = 0; }
    virtual void SetID(int word) { Assign(kWord, word); }
    virtual void SetID(tagID other) { Assign(kWord, other.m_word); }
    // The low part comes first, here and in the form with four bytes: SetID(1, 2) gives 0x00020001
    // and SetID(1, 2, 3, 4) gives 0x04030201.
    virtual void SetID(short low, short high) { Assign(kWord, Pack(low, high)); }
    virtual void SetID(char b1, char b2, char b3, char b4) { Assign(kWord, Pack(b1, b2, b3, b4)); }
    virtual void InsertID(int bits) { Insert(kWord, bits); }
    virtual void RemoveID(int bits) { Remove(kWord, bits); }
    virtual bool IsAndID(int bits) const { return HasAll(kWord, bits); }

    // Halves and bytes by number.
    virtual void SetSID1(short value) { Assign(kLowHalf, value); }
    virtual void SetSID2(short value) { Assign(kHighHalf, value); }
    virtual void SetCID1(char value) { Assign(kByte1, value); }
    virtual void SetCID2(char value) { Assign(kByte2, value); }
    virtual void SetCID3(char value) { Assign(kByte3, value); }
    virtual void SetCID4(char value) { Assign(kByte4, value); }

    virtual void InsertSID1(short bits) { Insert(kLowHalf, bits); }
    virtual void InsertSID2(short bits) { Insert(kHighHalf, bits); }
    virtual void InsertCID1(char bits) { Insert(kByte1, bits); }
    virtual void InsertCID2(char bits) { Insert(kByte2, bits); }
    virtual void InsertCID3(char bits) { Insert(kByte3, bits); }
    virtual void InsertCID4(char bits) { Insert(kByte4, bits); }

    virtual void RemoveSID1(short bits) { Remove(kLowHalf, bits); }
    virtual void RemoveSID2(short bits) { Remove(kHighHalf, bits); }
    virtual void RemoveCID1(char bits) { Remove(kByte1, bits); }
    virtual void RemoveCID2(char bits) { Remove(kByte2, bits); }
    virtual void RemoveCID3(char bits) { Remove(kByte3, bits); }
    virtual void RemoveCID4(char bits) { Remove(kByte4, bits); }

    virtual bool IsAndSID1(short bits) const { return HasAll(kLowHalf, bits); }
    virtual bool IsAndSID2(short bits) const { return HasAll(kHighHalf, bits); }
    virtual bool IsAndCID1(char bits) const { return HasAll(kByte1, bits); }
    virtual bool IsAndCID2(char bits) const { return HasAll(kByte2, bits); }
    virtual bool IsAndCID3(char bits) const { return HasAll(kByte3, bits); }
    virtual bool IsAndCID4(char bits) const { return HasAll(kByte4, bits); }

    // Bytes (0 to 255) and signed halves by name.
    virtual int ID() const { return Byte(kByte1); }
    virtual int IDEvent() const { return Byte(kByte2); }
    virtual int IDState() const { return Byte(kByte3); }
    virtual int IDAction() const { return Byte(kByte4); }
    virtual int SID() const { return Half(kLowHalf); }
    virtual int SIDState() const { return Half(kHighHalf); }

    // These store the low 8 bits of `value`, in a half too, and answer the part.
    virtual int ID(int value) { return Assign(kByte1, value), ID(); }
    virtual int IDEvent(int value) { return Assign(kByte2, value), IDEvent(); }
    virtual int IDState(int value) { return Assign(kByte3, value), IDState(); }
    virtual int IDAction(int value) { return Assign(kByte4, value), IDAction(); }
    // The whole half is replaced by a value of 8 bits, which clears the IDEvent byte: on
    // 0x04030201, SID(0x105) leaves 0x04030005 and returns 5.
    virtual int SID(int value) { return Assign(kLowHalf, LowByte(value)), SID(); }
    // Clears the IDAction byte in the same way.
    virtual int SIDState(int value) { return Assign(kHighHalf, LowByte(value)), SIDState(); }

    /// Takes the other's whole word and answers its `ID` byte.
    virtual int ID(tagID other) {
        m_word = other.m_word;
        return ID();
    }

    virtual void InsertIDEvent(int bits) { AssignInserted(kByte2, bits); }
    virtual void RemoveIDEvent(int bits) { AssignRemoved(kByte2, bits); }
    // The flag picks the operation: true inserts the bits, false removes them.
    virtual void InsertRemoveIDEvent(int bits, bool insert) { InsertRemove(kByte2, bits, insert); }
    // Needs all the given bits, where IsNonZeroIDEvent is content with one: if the byte holds
    // 0x05, the bits 0x06 fail here and pass there.
    virtual bool IsAndIDEvent(int bits) const { return HasAll(kByte2, bits); }
    virtual bool IsNonZeroIDEvent(int bits) const { return HasAny(kByte2, bits); }

    virtual void InsertIDState(int bits) { AssignInserted(kByte3, bits); }
    virtual void RemoveIDState(int bits) { AssignRemoved(kByte3, bits); }
    virtual void InsertRemoveIDState(int bits, bool insert) { InsertRemove(kByte3, bits, insert); }
    virtual bool IsAndIDState(int bits) const { return HasAll(kByte3, bits); }
    virtual bool IsNonZeroIDState(int bits) const { return HasAny(kByte3, bits); }

    virtual void InsertIDAction(int bits) { AssignInserted(kByte4, bits); }
    virtual void RemoveIDAction(int bits) { AssignRemoved(kByte4, bits); }
    virtual void InsertRemoveIDAction(int bits, bool insert) { InsertRemove(kByte4, bits, insert); }
    virtual bool IsAndIDAction(int bits) const { return HasAll(kByte4, bits); }
    virtual bool IsNonZeroIDAction(int bits) const { return HasAny(kByte4, bits); }

    // Inserting and removing reach only the `IDState` byte; the tests see all 16 bits.
    virtual void InsertSIDState(int bits) { AssignInserted(kHighHalf, LowByte(bits)); }
    virtual void RemoveSIDState(int bits) { AssignRemoved(kHighHalf, LowByte(bits)); }
    virtual bool IsAndSIDState(int bits) const { return HasAll(kHighHalf, bits); }
    virtual bool IsNonZeroSIDState(int bits) const { return HasAny(kHighHalf, bits); }
};

// Keeps files that include this header from instantiating the template implicitly; the program
// must therefore link ID.cpp.
extern template class TFlagWord<tagID>;
