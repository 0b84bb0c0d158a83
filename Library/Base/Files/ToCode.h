#pragma once

/// Enciphers and deciphers with the record key (see CBlowFish). Nothing checks integrity: damaged input deciphers to
/// other bytes without a word. A negative length gives 0 and changes nothing.
class ToCode {
public:
    /// These two replace a buffer from `new[]` by a new one with the result and one zero byte after it, and return the
    /// result's length. Without a buffer or without memory they return 0 and change nothing.
    static int Encode(char** buffer, int length);
    static int Decode(char** buffer, int length);

    /// `output` may be `input`, and must hold EncodeLength(length) bytes. Returns that length.
    static int Encode(void const* input, void* output, int length);
    /// `output` may be `input`. Returns the length.
    static int Decode(void const* input, void* output, int length);

    /// The length rounded up to whole blocks.
    static int EncodeLength(int length);

    /// The XOR scrambler, in place; it is its own inverse. Returns the length. A key below 128 switches it off: 0.
    static int Encode(unsigned char key, void* buffer, int length);
    static int Decode(unsigned char key, void* buffer, int length) { return Encode(key, buffer, length); }
};
