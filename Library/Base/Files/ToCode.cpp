/*
 * Turns buffers into ciphered ones and back, in two independent ways. The overloads without a key
 * argument use Blowfish with the record key; those that take a `char**` run the same
 * transformation into a new buffer and swap it in. The overload with a key byte XORs the buffer
 * with a table and needs no padding.
 */
#include "Library/Base/Files/ToCode.h"

#include <limits>
#include <new>

#include "Library/Base/Files/BlowFish.h"
#include "Library/Base/Files/CipherSettings.h"

namespace {

constexpr unsigned char kScramblerOn = 0x80;

/// Not negative, and still an int when rounded up to whole blocks.
bool IsValidLength(int length) {
    // Leaves room for one more block, so that rounding up can't overflow.
    return length >= 0 && length <= std::numeric_limits<int>::max() - static_cast<int>(CBlowFish::kBlockSize);
}

CBlowFish RecordCipher() {
    CBlowFish cipher;
    cipher.SetBlowFishKey();
    return cipher;
}

int ReplaceBuffer(char** buffer, int length, int newLength, int (*transform)(void const*, void*, int)) {
    if (!buffer || !*buffer || !IsValidLength(length)) return 0;
    // The `()` zeroes the buffer, which provides the zero byte after the result. The old buffer is
    // released only after the transformation has read it.
    char* result = new (std::nothrow) char[newLength + 1]();
    if (!result) return 0;

    transform(*buffer, result, length);
    delete[] * buffer;
    *buffer = result;
    return newLength;
}

}  // namespace

// The parameter type of ReplaceBuffer selects the overload of Encode that works from input to
// output.
int ToCode::Encode(char** buffer, int length) { return ReplaceBuffer(buffer, length, EncodeLength(length), Encode); }

// The length stays the ciphered one, padding included: 13 bytes enciphered in blocks of 8 come
// back as 16. The caller must know the 13 from elsewhere.
int ToCode::Decode(char** buffer, int length) { return ReplaceBuffer(buffer, length, length, Decode); }

int ToCode::Encode(void const* input, void* output, int length) {
    return IsValidLength(length) ? RecordCipher().Encode(input, output, length) : 0;
}

int ToCode::Decode(void const* input, void* output, int length) {
    return IsValidLength(length) ? RecordCipher().Decode(input, output, length) : 0;
}

int ToCode::EncodeLength(int length) { return IsValidLength(length) ? CBlowFish::GetOutputLength(length) : 0; }

int ToCode::Encode(unsigned char key, void* buffer, int length) {
    if (!(key & kScramblerOn) || length < 0) return 0;

    auto* bytes = static_cast<unsigned char*>(buffer);
    // The key grows with each byte and wraps from 255 to 0; only its first value is tested for the
    // switch. Row and column depend on the distance from the start of the buffer, so data must be
    // unscrambled from the same start and with the same key.
    for (int i = 0; i < length; ++i, ++key) {
        int const row = key % CipherSettings::kScramblerRows;
        int const column = i % CipherSettings::kScramblerColumns;
        bytes[i] ^= CipherSettings::ScramblerTable[row * CipherSettings::kScramblerColumns + column];
    }
    return length;
}
