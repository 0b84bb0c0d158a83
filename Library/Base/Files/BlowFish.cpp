/*
 * Enciphers and deciphers buffers in blocks of 8 bytes. Initialize() derives the subkeys and
 * S-boxes from the shared start values and the key; Encode() and Decode() then only read these
 * tables. Both first move the input to the output and work there in place. They share one round
 * routine, which Decode() runs with the subkeys in reverse.
 */
#include "Library/Base/Files/BlowFish.h"

#include <cassert>
#include <cstring>
#include <span>
#include <utility>

#include "Library/Base/Files/CipherSettings.h"
#include "Library/Base/Files/LittleEndian.h"

namespace {

constexpr int kRounds = 16;
constexpr int kWordSize = 4;

}  // namespace

void CBlowFish::Initialize(void const* key, int length) {
    assert(key && length >= 1);
    // Starting from the initial tables again keeps a former key from affecting the new one.
    m_PArray = CipherSettings::InitialPArray;
    m_SBoxes = CipherSettings::InitialSBoxes;

    // The key's bytes form words with the first byte highest, unlike those of a block.
    auto const* bytes = static_cast<unsigned char const*>(key);
    // Runs on across the subkeys, so a short key repeats: 18 words take 72 bytes, four and a half
    // rounds of a 16-byte key. Key bytes after the 72nd have no effect.
    int next = 0;
    for (auto& subkey : m_PArray) {
        std::uint32_t word = 0;
        for (int i = 0; i < kWordSize; ++i) word = word << 8 | bytes[next++ % length];
        subkey ^= word;
    }

    std::uint32_t left = 0;
    std::uint32_t right = 0;
    for (auto table : {std::span<std::uint32_t>(m_PArray), std::span<std::uint32_t>(m_SBoxes)}) {
        for (std::size_t i = 0; i < table.size(); i += 2) {
            // Each run uses the entries replaced so far and starts from the last result, so the
            // order of the tables and the writing in place both matter. There are 9 runs for the
            // subkeys and 512 for the S-boxes.
            Blowfish_encipher(left, right);
            table[i] = left;
            table[i + 1] = right;
        }
    }
}

void CBlowFish::SetBlowFishKey() {
    Initialize(CipherSettings::RecordKey.data(), static_cast<int>(CipherSettings::RecordKey.size()));
}

void CBlowFish::SetKeyWithCount(void* key, int length) {
    assert(key && length >= 2 * kWordSize);
    ++m_nKeyCount;
    auto* bytes = static_cast<unsigned char*>(key);
    for (auto* word : {bytes, bytes + kWordSize}) {
        // The caller's buffer itself changes, so calls with the same buffer add up: after counts 1
        // and 2 each of the two words differs from its first value by an XOR with 3.
        StoreLittleEndian(LoadLittleEndian<std::uint32_t>(word) ^ m_nKeyCount, word);
    }
    Initialize(key, length);
}

std::uint32_t CBlowFish::GetOutputLength(std::uint32_t length) {
    // 13 gives 20 / 8 * 8 = 16, and 16 stays 16.
    return (length + kBlockSize - 1) / kBlockSize * kBlockSize;
}

std::uint32_t CBlowFish::Encode(void const* input, void* output, std::uint32_t length) const {
    std::uint32_t const ciphered = GetOutputLength(length);
    // Also 0 for the seven highest lengths, whose rounding up wraps around; nothing is written
    // then.
    if (ciphered == 0) return 0;

    auto* bytes = static_cast<unsigned char*>(output);
    std::memmove(bytes, input, length);
    // The padding isn't marked, so the caller must keep the true length: 13 bytes get 3 zeros and
    // decipher to 16.
    std::memset(bytes + length, 0, ciphered - length);
    ForWholeBlocks(&CBlowFish::Blowfish_encipher, bytes, ciphered);
    return ciphered;
}

std::uint32_t CBlowFish::Decode(void const* input, void* output, std::uint32_t length) const {
    if (length == 0) return 0;

    std::memmove(output, input, length);
    ForWholeBlocks(&CBlowFish::Blowfish_decipher, static_cast<unsigned char*>(output), length);
    return length;
}

void CBlowFish::Blowfish_encipher(std::uint32_t& left, std::uint32_t& right) const {
    RunRounds(m_PArray.begin(), left, right);
}

void CBlowFish::Blowfish_decipher(std::uint32_t& left, std::uint32_t& right) const {
    RunRounds(m_PArray.rbegin(), left, right);
}

std::uint32_t CBlowFish::F(std::uint32_t x) const {
    auto const* s = m_SBoxes.data();
    // Each byte of x, highest first, picks from its own table of 256 entries. The sums wrap at 32
    // bits.
    return ((s[x >> 24] + s[256 + (x >> 16 & 0xFF)]) ^ s[512 + (x >> 8 & 0xFF)]) + s[768 + (x & 0xFF)];
}

template <class Subkeys>
void CBlowFish::RunRounds(Subkeys subkeys, std::uint32_t& left, std::uint32_t& right) const {
    left ^= subkeys[0];
    // Two rounds a turn with the halves trading roles, so that no swap is needed between rounds.
    for (int i = 1; i <= kRounds; i += 2) {
        right ^= F(left) ^ subkeys[i];
        left ^= F(right) ^ subkeys[i + 1];
    }
    right ^= subkeys[kRounds + 1];
    // Puts the halves where a run with reversed subkeys expects them: its first XOR then cancels
    // the last one made here.
    std::swap(left, right);
}

void CBlowFish::ForWholeBlocks(BlockStep step, unsigned char* bytes, std::uint32_t length) const {
    for (; length >= kBlockSize; length -= kBlockSize, bytes += kBlockSize) {
        auto left = LoadLittleEndian<std::uint32_t>(bytes);
        auto right = LoadLittleEndian<std::uint32_t>(bytes + kWordSize);
        (this->*step)(left, right);
        StoreLittleEndian(left, bytes);
        StoreLittleEndian(right, bytes + kWordSize);
    }
}
