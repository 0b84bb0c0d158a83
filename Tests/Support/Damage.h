#pragma once

#include <iterator>
#include <random>
#include <string>

/// The bytes after one to three accidents: cut short, a bit flipped, a byte overwritten, a piece doubled, or an absurd
/// number put in.
inline std::string Damaged(std::string bytes, std::mt19937& random) {
    constexpr char const* absurd[] = {"-1",    "2147483648", "99999999999999999999999",
                                      "1e999", "nan",        "\xFF\xFF\xFF\x7F"};
    for (int accidents = 1 + random() % 3; accidents > 0 && !bytes.empty(); --accidents) {
        std::size_t const at = random() % bytes.size();
        switch (random() % 5) {
            case 0: bytes.resize(at); break;
            case 1: bytes[at] ^= static_cast<char>(1 << random() % 8); break;
            case 2: bytes[at] = static_cast<char>(random()); break;
            case 3: bytes.insert(at, bytes.substr(at, random() % 32)); break;
            default: bytes.replace(at, 1, absurd[random() % std::size(absurd)]);
        }
    }
    return bytes;
}
