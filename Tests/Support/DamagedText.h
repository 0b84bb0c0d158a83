#pragma once

#include <iterator>
#include <random>
#include <string>

/// `text` after a few random accidents: cut short, a byte flipped, an absurd number put in, a piece doubled.
inline std::string DamagedText(std::string text, std::mt19937& random) {
    static char const* const absurd[] = {"99999999999999999999999", "-2147483649", "1e999", "nan", "-inf", "0x", "-"};
    for (auto accidents = 1 + random() % 4; accidents > 0 && !text.empty(); --accidents) {
        auto const at = random() % text.size();
        switch (random() % 4) {
            case 0: text.resize(at); break;
            case 1: text[at] = static_cast<char>(random()); break;
            case 2: text.insert(at, absurd[random() % std::size(absurd)]); break;
            default: text += text.substr(at);
        }
    }
    return text;
}
