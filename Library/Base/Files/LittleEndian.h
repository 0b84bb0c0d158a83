#pragma once

#include <concepts>
#include <cstddef>

// The byte order of all the system's files, whatever the machine's: the least significant byte first.

template <std::unsigned_integral Word>
Word LoadLittleEndian(unsigned char const* bytes) {
    Word word = 0;
    for (std::size_t i = 0; i < sizeof(Word); ++i) word |= static_cast<Word>(Word{bytes[i]} << 8 * i);
    return word;
}

template <std::unsigned_integral Word>
void StoreLittleEndian(Word word, unsigned char* bytes) {
    for (std::size_t i = 0; i < sizeof(Word); ++i) bytes[i] = static_cast<unsigned char>(word >> 8 * i);
}
