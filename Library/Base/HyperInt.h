/*
 * Packs small integers into one 64-bit value and takes them out again by index. The base template
 * does this with shifts and masks, so the numbering of the parts doesn't depend on the byte order
 * of the machine. The two structs at the end fix the signedness and add setters, which hand their
 * arguments to SetParts with the least significant first. All views share the one value, so a
 * change through one shows in the others.
 */
#pragma once

#include <initializer_list>
#include <type_traits>

/// A 64-bit value that is also two ints, four shorts or eight unsigned bytes. Index 0 is the least significant.
template <class Value, class Int, class Short>
struct THyper {
    Value value = 0;

    // The index must be 0 or 1 here, 0 to 3 for shorts and 0 to 7 for bytes; a larger one would
    // shift by 64 bits or more, which is undefined. With value 0x0000000200000001, GetInt(1),
    // GetShort(2) and GetByte(4) all give 2.
    Int GetInt(int index) const { return GetPart<Int>(index); }
    Short GetShort(int index) const { return GetPart<Short>(index); }
    unsigned char GetByte(int index) const { return GetPart<unsigned char>(index); }

    void SetInt(int index, Int part) { SetPart(index, part); }
    void SetShort(int index, Short part) { SetPart(index, part); }
    void SetByte(int index, unsigned char part) { SetPart(index, part); }

    bool operator==(THyper const&) const = default;

protected:
    // Fills upwards from index 0. The callers pass enough parts to cover all 64 bits, so nothing
    // of the old value remains.
    template <class Part>
    void SetParts(std::initializer_list<Part> parts) {
        int index = 0;
        for (Part part : parts) SetPart(index++, part);
    }

private:
    using Bits = unsigned long long;

    template <class Part>
    Part GetPart(int index) const {
        // The shift is done unsigned and the cast then drops the higher bits, so the sign of the
        // result comes from Part alone.
        return static_cast<Part>(static_cast<Bits>(value) >> (8 * sizeof(Part) * index));
    }

    template <class Part>
    void SetPart(int index, Part part) {
        // Without this mask a negative part, widened to 64 bits, would also set the bits above its
        // own place. SetShort(1, -1) on 0 gives 0xFFFF0000.
        Bits const ones = static_cast<std::make_unsigned_t<Part>>(-1);
        auto const shift = 8 * sizeof(Part) * index;
        value = static_cast<Value>((value & ~(ones << shift)) | (static_cast<Bits>(part) & ones) << shift);
    }
};

/// The payload of base messages and object messages.
struct tagHyperUInt : THyper<unsigned long long, unsigned, unsigned short> {
    tagHyperUInt() = default;
    tagHyperUInt(unsigned low, unsigned high) { SetParts({low, high}); }

    virtual void SetHyperUInt(unsigned long long whole) { value = whole; }
    virtual void SetHyperUInt(unsigned low, unsigned high) { SetParts({low, high}); }
    virtual void SetHyperUInt(unsigned short s0, unsigned short s1, unsigned short s2, unsigned short s3) {
        SetParts({s0, s1, s2, s3});
    }
    virtual void SetHyperUInt(unsigned char b0, unsigned char b1, unsigned char b2, unsigned char b3, unsigned char b4,
                              unsigned char b5, unsigned char b6, unsigned char b7) {
        SetParts({b0, b1, b2, b3, b4, b5, b6, b7});
    }

    tagHyperUInt& Clear() {
        value = 0;
        return *this;
    }
};

/// The key of a timer, and the extra value that goes with updates and touches.
struct tagHyperInt : THyper<long long, int, short> {
    virtual void SetHyperInt(long long whole) { value = whole; }
    virtual void SetHyperInt(int low, int high) { SetParts({low, high}); }
    virtual void SetHyperInt(short s0, short s1, short s2, short s3) { SetParts({s0, s1, s2, s3}); }
    // Plain char may be signed, but only its eight bits are stored: a -1 reads back as 255 from
    // GetByte.
    virtual void SetHyperInt(char b0, char b1, char b2, char b3, char b4, char b5, char b6, char b7) {
        SetParts({b0, b1, b2, b3, b4, b5, b6, b7});
    }

    tagHyperInt& Clear() {
        value = 0;
        return *this;
    }
};
