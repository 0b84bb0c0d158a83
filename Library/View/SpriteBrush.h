#pragma once

#include <string>

#include "Engine/Canvas.h"
#include "Engine/Layer.h"
#include "Library/View/TSprite.h"

/// A layer to paint on with a finger: it stamps a small picture along the finger's way into a canvas of the window's
/// size, or wipes away with it what is there. Areas are in design coordinates, with the origin at the top left.
class CSpriteBrush : public engine::Layer {
public:
    void FreeSpriteBrush() {}

    /// Begins with an empty canvas and a brush that paints.
    void CreateSpriteBrush(std::string const& image, engine::Color color);
    void CreateSpriteBrush(engine::Rect area, std::string const& image, engine::Color color);
    /// Where painting is allowed; one without size allows it everywhere.
    void SetBrushArea(engine::Rect area) { m_area = area; }
    /// Empties the canvas.
    void ClearBrush();
    /// Wipes instead of painting, from the next stroke on.
    void SetClearBrush(bool erase);

    // The engine's hooks
    void leave() override;
    void fingersMoved(engine::Touches touches) override;

    // Each stamp gets its own.
    bool m_bRandomRotate = false;
    bool m_bRandomScale = false;

private:
    bool IsInArea(engine::Point point) const { return m_area.size == engine::Size() || m_area.contains(point); }
    void Stamp(engine::Point centre);

    engine::Held<engine::Canvas> m_canvas;
    engine::Held<CTSprite> m_brush;  ///< Never a child of any node.
    engine::Color m_color;
    engine::Rect m_area;
    engine::Size m_brushSize;  ///< In design units.
    bool m_bErasing = false;
};
