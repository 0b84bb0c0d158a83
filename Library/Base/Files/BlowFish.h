#pragma once

#include <array>
#include <cstdint>

/// The Blowfish cipher, block by block (ECB), with zeros as padding. Unlike the published convention, the two words of
/// a block lie in memory with their least significant byte first. Key an object before it enciphers.
///
/// Input and output may always be the same buffer. The output of enciphering must hold GetOutputLength() bytes.
class CBlowFish {
public:
    static constexpr std::uint32_t kBlockSize = 8;

    virtual ~CBlowFish() = default;

    /// Keys the object with 1 or more bytes.
    void Initialize(void const* key, int length);
    /// Keys the object with the record key.
    void SetBlowFishKey();
    /// Counts the call, XORs that count into the first two words of the caller's key (8 or more bytes), and keys the
    /// object with the result.
    void SetKeyWithCount(void* key, int length);

    /// The length rounded up to whole blocks.
    static std::uint32_t GetOutputLength(std::uint32_t length);

    /// Returns the ciphered length.
    std::uint32_t Encode(void const* input, void* output, std::uint32_t length) const;
    /// Returns the length. Bytes after the last whole block are not deciphered: they come out as they went in.
    std::uint32_t Decode(void const* input, void* output, std::uint32_t length) const;

    std::uint32_t EncryptStream(void const* input, std::uint32_t length, void* output) const {
        return Encode(input, output, length);
    }
    std::uint32_t DecryptStream(void const* input, std::uint32_t length, void* output) const {
        return Decode(input, output, length);
    }

    void Blowfish_encipher(std::uint32_t& left, std::uint32_t& right) const;
    void Blowfish_decipher(std::uint32_t& left, std::uint32_t& right) const;

private:
    using BlockStep = void (CBlowFish::*)(std::uint32_t&, std::uint32_t&) const;

    std::uint32_t F(std::uint32_t x) const;
    template <class Subkeys>
    void RunRounds(Subkeys subkeys, std::uint32_t& left, std::uint32_t& right) const;
    void ForWholeBlocks(BlockStep step, unsigned char* bytes, std::uint32_t length) const;

    std::uint32_t m_nKeyCount = 0;
    std::array<std::uint32_t, 18> m_PArray{};
    std::array<std::uint32_t, 4 * 256> m_SBoxes{};
};
