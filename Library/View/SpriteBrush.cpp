/*
 * Turns finger moves into rows of faint stamps drawn into a canvas. CreateSpriteBrush makes both
 * canvas and brush, so until it has run, and again after leave, moves draw nothing. The brush is
 * rendered by hand between the canvas's begin and end, and each stamp sets its position, rotation
 * and colour anew.
 */
#include "Library/View/SpriteBrush.h"

#include "Library/Base/Number.h"
#include "Library/View/EngineGeometry.h"
#include "Library/View/ToTransform.h"

namespace {

constexpr std::uint8_t kOpacity = 20;  // Stamps overlap, so that a stroke comes out denser.

}  // namespace

void CSpriteBrush::CreateSpriteBrush(std::string const& image, engine::Color color) {
    m_color = color;
    engine::drop(m_canvas);
    m_brush = nullptr;
    CFRect const window = gtResizeInfo.m_cTransWinArea;
    m_canvas = engine::Canvas::create(static_cast<int>(window.Width()), static_cast<int>(window.Height()));
    if (m_canvas) {
        m_canvas->setPosition(ToEnginePoint(window.Center()));
        add(m_canvas);
        m_brush = CTSprite::NewSprite(image);
        m_brush->setOpacity(kOpacity);
        CFPoint const size = ToFPoint(m_brush->size());
        m_brushSize = ToEngineSize(m_brush->IsImageFrame() ? gtResizeInfo.GetTransformSize_Tex(size) : size);
    }
    // Must follow the making of the brush, since the blend mode is set on the brush itself.
    SetClearBrush(false);
    enableTouch(true);
}

void CSpriteBrush::CreateSpriteBrush(engine::Rect area, std::string const& image, engine::Color color) {
    SetBrushArea(area);
    CreateSpriteBrush(image, color);
}

void CSpriteBrush::ClearBrush() {
    if (m_canvas) m_canvas->clear();
}

void CSpriteBrush::SetClearBrush(bool erase) {
    m_bErasing = erase;
    if (m_brush) m_brush->setBlend(erase ? engine::kBlendErase : engine::kBlendNormal);
}

void CSpriteBrush::leave() {
    engine::drop(m_canvas);
    m_brush = nullptr;
    Layer::leave();
}

void CSpriteBrush::fingersMoved(engine::Touches touches) {
    engine::Point const current = ToTransform::OriginPos(touches.front().location);
    engine::Point const previous = ToTransform::OriginPos(touches.front().previous);
    // Both ends must lie in the area, so a move across its border leaves no stamps at all.
    if (!m_canvas || !IsInArea(current) || !IsInArea(previous)) return;

    engine::Point const way = previous - current;
    float const length = ToFPoint(way).Length();
    if (length <= 1) return;
    m_canvas->begin();
    // Stamps lie one unit apart, from the current point back towards the previous one, which is
    // left out: a length of 4 stamps at 0, 1/4, 1/2 and 3/4 of the way.
    for (int i = 0; i < static_cast<int>(length); ++i) Stamp(current + way * (static_cast<float>(i) / length));
    m_canvas->end();
}

void CSpriteBrush::Stamp(engine::Point centre) {
    // Random scales run from 0.25 to 1.23 in steps of 0.02.
    float const scale = m_bRandomScale ? static_cast<float>(RandomBelow(50)) / 50 + 0.25f : 1;
    float const degrees = m_bRandomRotate ? static_cast<float>(RandomBelow(360)) : 0;
    engine::Point const half(m_brushSize.width / 2, m_brushSize.height / 2);
    m_brush->SetSpritePos(nullptr, centre - half, scale);
    m_brush->setRotation(degrees);
    m_brush->setColor(m_color);
    m_brush->render();
}
