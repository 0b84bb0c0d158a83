#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "Engine/Sprite.h"

namespace engine {

enum class Align { kLeft = 0, kCenter = 1, kRight = 2 };
enum class VerticalAlign { kTop = 0, kCenter = 1, kBottom = 2 };

struct TextStyle {
    /// Every name gives the one face that the build has chosen, which has Latin and Hangul.
    std::string font = "Arial";
    float fontSize = 12;
    /// Text that is wider wraps, text that is higher still shows. A side of 0 takes the text's own.
    Size box = {};
    Align align = Align::kLeft;
    VerticalAlign verticalAlign = VerticalAlign::kTop;

    bool operator==(TextStyle const&) const = default;
};

/// UTF-8 text in the node's colour: `make<Label>("Score", TextStyle{.fontSize = 24})`. Its content size is the box,
/// or else the text's size, right after every change. The text is rendered when it is next drawn.
class Label : public Sprite {
public:
    Label() = default;
    Label(std::string_view text, TextStyle const& style);

    std::string const& text() const { return m_text; }
    void setText(std::string_view text);
    TextStyle const& style() const { return m_style; }
    void setStyle(TextStyle const& style);
    void setFontSize(float size);

    void draw() override;

private:
    void layOut();

    std::string m_text;
    TextStyle m_style;
    std::vector<std::string> m_lines;
    Held<Texture> m_rendered;
    bool m_stale = false;
};

}  // namespace engine
