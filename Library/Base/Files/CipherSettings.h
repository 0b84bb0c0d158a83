#pragma once

#include <array>
#include <cstdint>

/// What every writer and reader of ciphered records must share. The build takes the values from the file that its
/// setting TUMBLETOP_CIPHER_SETTINGS names, by default CipherSettings.txt.
struct CipherSettings {
    static constexpr int kScramblerRows = 128;
    static constexpr int kScramblerColumns = 16;

    static std::array<std::uint32_t, 18> const InitialPArray;
    static std::array<std::uint32_t, 4 * 256> const InitialSBoxes;
    static std::array<std::uint8_t, 16> const RecordKey;
    static std::array<std::uint8_t, kScramblerRows * kScramblerColumns> const ScramblerTable;
};
