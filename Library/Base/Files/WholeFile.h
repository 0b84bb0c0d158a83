#pragma once

#include <bit>
#include <cmath>
#include <concepts>
#include <cstdint>
#include <memory>
#include <span>
#include <type_traits>

#include "Library/Base/Files/LittleEndian.h"

/// A file that is read whole, and whose content is then taken piece by piece. It knows its end: from the first piece on
/// that isn't there, all that is taken is 0 or empty. So one question at the end tells whether to believe the content.
///
///     CWholeFile file;
///     if (!file.Read(path)) return false;
///     int const count = file.Take<std::uint16_t>();
///     for (int i = 0; i < count && file.IsSound(); ++i) images.push_back(TakeImage(file));
///     if (!file.IsSound()) return false;
///     m_images = std::move(images);  // Only now: a damaged file changes nothing.
class CWholeFile {
public:
    /// False when the file can't be read.
    bool Read(char const* path);
    /// The same for a file that `CLzmaCtrl` unpacks.
    bool ReadPacked(char const* path);

    template <std::integral Number>
    Number Take() {
        auto const bytes = TakeBytes(sizeof(Number));
        if (bytes.empty()) return 0;
        return static_cast<Number>(LoadLittleEndian<std::make_unsigned_t<Number>>(bytes.data()));
    }
    /// A number that isn't finite counts as missing.
    template <std::same_as<float> Number>
    Number Take() {
        auto const number = std::bit_cast<float>(Take<std::uint32_t>());
        return std::isfinite(number) ? number : (Fail(), 0.0f);
    }
    /// The next `size` bytes, good until the object reads another file. Work the size out in 64 bits.
    std::span<unsigned char const> TakeBytes(std::uint64_t size);

    /// How many bytes are left to take.
    std::uint64_t Left() const { return m_left.size(); }
    /// Whether all that was taken was there. Ask it in every loop over a count from the file.
    bool IsSound() const { return m_isSound; }

private:
    bool Hold(std::unique_ptr<unsigned char[]> bytes, int size);
    void Fail();

    std::unique_ptr<unsigned char[]> m_bytes;
    std::span<unsigned char const> m_left;
    bool m_isSound = false;
};
