/*
 * Lays text out at once but renders it late. Each real change of text or style goes through
 * `layOut`, which breaks the lines, sets the size and marks the picture stale; `draw` then makes a
 * new texture if needed and places it in the box.
 */
#include "Engine/Label.h"

#include <cmath>

#include "Engine/Font.h"
#include "Engine/Painter.h"

namespace engine {

Label::Label(std::string_view text, TextStyle const& style) : m_text(text), m_style(style) { layOut(); }

void Label::setText(std::string_view text) {
    if (text == m_text) return;
    m_text = text;
    layOut();
}

void Label::setStyle(TextStyle const& style) {
    if (style == m_style) return;
    m_style = style;
    layOut();
}

void Label::setFontSize(float size) {
    TextStyle style = m_style;
    style.fontSize = size;
    setStyle(style);
}

void Label::layOut() {
    Size const box = m_style.box;
    m_lines = font::breakLines(m_text, m_style.fontSize, box.width);
    Size const own = font::measure(m_lines, m_style.fontSize);
    // A box of 100 x 0 around text of 80 x 24 gives 100 x 24.
    setSize({box.width > 0 ? box.width : own.width, box.height > 0 ? box.height : own.height});
    m_stale = true;
}

void Label::draw() {
    if (!painter::isActive()) return;
    // Cleared only once the painter is active, so an earlier call can't lose the pending
    // rendering.
    if (std::exchange(m_stale, false)) {
        m_rendered = Texture::fromSource([lines = m_lines, size = m_style.fontSize, align = m_style.align] {
            return font::render(lines, size, align);
        });
    }
    if (!m_rendered) return;

    // An alignment's number is the halves of the spare room that lie before the text. Whole pixels keep it sharp.
    Size const text = m_rendered->size();
    // Text 73 wide in a width of 100 leaves 27: centred it starts at floor(13.5) = 13,
    // right-aligned at 27.
    float const left = std::floor((size().width - text.width) * static_cast<int>(m_style.align) / 2);
    float const above = std::floor((size().height - text.height) * static_cast<int>(m_style.verticalAlign) / 2);
    drawPicture(*m_rendered, {{}, text}, {left, size().height - above - text.height});
}

}  // namespace engine
