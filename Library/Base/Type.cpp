/*
 * Joins lists of masks or bit numbers into one mask, and lets `tagPrevType` save a part of the
 * word before it changes.
 */
#include "Library/Base/Type.h"

template class TFlagWord<tagType>;

int tagType::JoinMasks(std::initializer_list<int> masks) {
    int joined = 0;
    for (int mask : UpToListEnd(masks)) joined |= mask;
    return joined;
}

int tagType::JoinBits(std::initializer_list<int> numbers) {
    int joined = 0;
    for (int number : UpToListEnd(numbers)) joined |= Bit(number);
    return joined;
}

tagPrevType& tagPrevType::operator=(tagPrevType const& other) {
    m_word = other.m_word;
    m_previous = other.m_previous;
    return *this;
}

// Saves only the bits of `part`: previous 0x1111 and current 0x2222 with part 0xFF give 0x1122.
void tagPrevType::BeforeChange(Part part) { m_previous = static_cast<int>((m_previous & ~part) | (m_word & part)); }

void tagPrevType::StoreComputed(Part part, int word) {
    tagType const result(word);
    if (part == kLowHalf) {
        SetType(result.SType(), result.SState());
    } else if (part == kByte1) {
        SetType(result.Type(), result.Event(), result.State(), result.Action());
    } else {
        SetType(word);
    }
}
