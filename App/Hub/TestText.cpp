#include "App/Hub/TestText.h"

#include <algorithm>
#include <cmath>
#include <map>
#include <string>
#include <string_view>
#include <utility>

#include "App/Hub/Selection.h"
#include "Engine/Label.h"
#include "Engine/Lasting.h"
#include "Engine/View.h"
#include "Library/View/Records/ResizeInfo.h"

namespace {

constexpr float kLetters = 18;

struct Shown {
    engine::Held<engine::Label> label;
    unsigned drawing = 0;  ///< The last one that wrote it.
};

/// By their words and the size of their letters. A label keeps its picture, so a board at rest isn't drawn again.
struct ShownTexts : std::map<std::pair<std::string, float>, Shown> {
    unsigned drawing = 0;
};

engine::Label& LabelOf(std::string_view words, float letters) {
    auto& texts = engine::lasting<ShownTexts>();
    auto& [label, drawing] = texts[{std::string(words), letters}];
    if (!label) label = engine::makeHeld<engine::Label>(words, engine::TextStyle{.fontSize = letters});
    drawing = texts.drawing;
    return *label;
}

/// On whole pixels, which keeps the letters sharp.
void Draw(engine::Label& label, float left, float bottom, engine::Color color, std::uint8_t opacity) {
    label.setAnchor({});
    label.setPosition({std::floor(left), std::floor(bottom)});
    label.setColor(color);
    label.setOpacity(opacity);
    label.render();
}

void DrawWhole(char const* text, CFPoint pos, float scale, unsigned color) {
    engine::Label& label = LabelOf(text, kLetters * scale);
    float const bottom = testtext::countsDown ? engine::windowSize().height - pos.y - label.size().height : pos.y;
    auto const byte = [color](int shift) { return static_cast<std::uint8_t>(color >> shift); };
    Draw(label, pos.x, bottom, {byte(16), byte(8), byte(0)}, byte(24));
}

/// State lines lie below each other, so several scores do too.
void DrawScore(std::string_view text, float top) {
    if (!text.starts_with("Score = ") && !text.starts_with("Time = ")) return;
    float const fit = gtResizeInfo.m_cResizeScale.x;
    engine::Label& label = LabelOf(text.substr(0, std::min(text.find(" : "), text.find(" ["))), kLetters * fit);
    engine::Size const room = engine::windowSize();
    float const left = (room.width - label.size().width) / 2, bottom = room.height - top * fit - label.size().height;
    // A dark edge, as shapes of any colour may lie below.
    float const edge = std::max(1.f, std::round(fit));
    for (float const x : {-edge, 0.f, edge}) {
        for (float const y : {-edge, 0.f, edge}) Draw(label, left + x, bottom + y, engine::kBlack, engine::kOpaque);
    }
    Draw(label, left, bottom, engine::kWhite, engine::kOpaque);
}

}  // namespace

void testtext::Install() {
    CFigure::pText_Ptr = [](char const* text, CFPoint pos, CFPoint, float scale, float, unsigned color) {
        if (gcSelection.IsTestDebug()) {
            DrawWhole(text, pos, scale, color);
        } else {
            DrawScore(text, pos.y);
        }
        return 1;
    };
}

void testtext::EndDrawing() {
    auto& texts = engine::lasting<ShownTexts>();
    std::erase_if(texts, [&](auto const& text) { return text.second.drawing != texts.drawing; });
    ++texts.drawing;
}
