/*
 * Breaks, measures and renders text through SDL_ttf, with one font opened once for each pixel
 * size. breakLines() makes the lines that measure() and render() take, and the same font size must
 * go to all three for the widths to agree. Without a font, lines break only at newlines, measure()
 * gives an empty size and render() gives null.
 */
#include "Engine/Font.h"

#include <SDL_ttf.h>

#include <cmath>
#include <map>

#include "Engine/Lasting.h"
#include "Engine/Log.h"
#include "Engine/Painter.h"

namespace engine::font {
namespace {

constexpr float kLargestSize = 512;

// Keyed by size in pixels. A null entry records a font that failed to open, so it is neither tried
// nor logged again.
struct Faces : std::map<int, TTF_Font*> {};

TTF_Font* faceOf(float fontSize) {
    // Written as a negation so that NaN is turned away too.
    if (!(fontSize >= 1)) return nullptr;
    // Sizes 11.6 and 12.4 share the face for 12; anything above the largest size uses that one.
    int const pixels = static_cast<int>(std::round(std::min(fontSize, kLargestSize)));
    auto const [entry, isNew] = lasting<Faces>().try_emplace(pixels);
    if (isNew) {
        if (TTF_WasInit() || TTF_Init() == 0) entry->second = TTF_OpenFont(TUMBLETOP_FONT, pixels);
        if (!entry->second) log(kLogWarning, kLogTag, std::string("no font: ") + TTF_GetError());
    }
    return entry->second;
}

int widthOf(TTF_Font* face, std::string const& line) {
    int width = 0;
    TTF_SizeUTF8(face, line.c_str(), &width, nullptr);
    return width;
}

/// How many bytes of a paragraph go on its first line: at least one character.
std::size_t firstLineLength(TTF_Font* face, std::string_view paragraph, float width) {
    std::size_t fitting = 0;
    for (std::size_t end = 1; end <= paragraph.size(); ++end) {
        // Skips ends that would cut a UTF-8 character in two.
        if (end < paragraph.size() && !startsCharacter(paragraph[end])) continue;
        // The first character is taken even if it is too wide, so that breakParagraph() moves
        // forward on each round.
        if (fitting > 0 && widthOf(face, std::string(paragraph.substr(0, end))) > width) {
            // The search includes the position just after the fitting part: if "ab" fits but "ab "
            // doesn't, the space at 2 still ends the line. A space at 0 would give an empty line,
            // so the break then falls within the word.
            std::size_t const space = paragraph.rfind(' ', fitting);
            return space == std::string_view::npos || space == 0 ? fitting : space;
        }
        fitting = end;
    }
    return fitting;
}

void breakParagraph(TTF_Font* face, std::string_view rest, float width, std::vector<std::string>& lines) {
    // An empty paragraph also ends here and gives one empty line, which keeps blank lines in the
    // text.
    if (!face || !(width > 0) || widthOf(face, std::string(rest)) <= width) {
        lines.emplace_back(rest);
        return;
    }
    while (!rest.empty()) {
        std::size_t const length = firstLineLength(face, rest, width);
        lines.emplace_back(rest.substr(0, length));
        // Spaces at the break are dropped. When only spaces are left, the search gives npos, which
        // is cut to the size and ends the loop.
        rest.remove_prefix(std::min(rest.find_first_not_of(' ', length), rest.size()));
    }
}

}  // namespace

std::vector<std::string> breakLines(std::string_view text, float fontSize, float width) {
    std::vector<std::string> lines;
    while (!text.empty()) {
        std::size_t const end = std::min(text.find('\n'), text.size());
        breakParagraph(faceOf(fontSize), text.substr(0, end), width, lines);
        // Steps over the newline too: "a\n" gives one line, "a\n\nb" gives three.
        text.remove_prefix(std::min(end + 1, text.size()));
    }
    return lines;
}

Size measure(std::vector<std::string> const& lines, float fontSize) {
    TTF_Font* const face = lines.empty() ? nullptr : faceOf(fontSize);
    if (!face) return {};
    int width = 0;
    for (std::string const& line : lines) width = std::max(width, widthOf(face, line));
    return Size(width, lines.size() * TTF_FontHeight(face));
}

Surface render(std::vector<std::string> const& lines, float fontSize, Align align) {
    Size const size = measure(lines, fontSize);
    if (size.isEmpty() || std::max(size.width, size.height) > painter::kLongestSide) return nullptr;
    Surface block(SDL_CreateRGBSurfaceWithFormat(0, static_cast<int>(size.width), static_cast<int>(size.height),
                                                 kBitsPerPixel, SDL_PIXELFORMAT_ARGB8888));
    if (!block) return nullptr;

    TTF_Font* const face = faceOf(fontSize);
    int top = 0;
    for (std::string const& line : lines) {
        if (Surface const pixels{TTF_RenderUTF8_Blended(face, line.c_str(), {255, 255, 255, 255})}) {
            // An align of 1 halves the room that is left: 30 spare pixels put the line at x 15.
            SDL_Rect place{(block->w - pixels->w) * static_cast<int>(align) / 2, top, 0, 0};
            // Copies colour and alpha as they are. Blending onto the transparent block would
            // darken the soft edges.
            SDL_SetSurfaceBlendMode(pixels.get(), SDL_BLENDMODE_NONE);
            SDL_BlitSurface(pixels.get(), nullptr, block.get(), &place);
        }
        // Moves down even when a line gave no pixels, so an empty line keeps its height.
        top += TTF_FontHeight(face);
    }
    return block;
}

}  // namespace engine::font
