#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "Engine/Label.h"
#include "Engine/Texture.h"

/// Measures and renders text in the face that the build has chosen; inside the engine only. Without that face, text has
/// no size and no pixels.
namespace engine::font {

/// Is this byte of a UTF-8 text the first of a character?
constexpr bool startsCharacter(char byte) { return (byte & 0xC0) != 0x80; }

/// Breaks at newlines and, given a `width` above 0, at the last space that fits, or else within the word.
std::vector<std::string> breakLines(std::string_view text, float fontSize, float width);
Size measure(std::vector<std::string> const& lines, float fontSize);
/// White on transparent, of the measured size; null when there is nothing to see.
Surface render(std::vector<std::string> const& lines, float fontSize, Align align);

}  // namespace engine::font
