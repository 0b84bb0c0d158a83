#pragma once

#include <box2d/box2d.h>

/// Draws a physics world with the primitives of `CFigure`, as its draw flags say. Nothing is converted: a metre is one
/// unit of the drawing.
class CBox2D_Rendoer : public b2Draw {
public:
    void DrawPolygon(b2Vec2 const* vertices, int32 count, b2Color const& color) override;
    void DrawSolidPolygon(b2Vec2 const* vertices, int32 count, b2Color const& color) override;
    void DrawCircle(b2Vec2 const& center, float radius, b2Color const& color) override;
    void DrawSolidCircle(b2Vec2 const& center, float radius, b2Vec2 const& axis, b2Color const& color) override;
    void DrawSegment(b2Vec2 const& p1, b2Vec2 const& p2, b2Color const& color) override;
    void DrawTransform(b2Transform const& transform) override;
    void DrawPoint(b2Vec2 const& point, float size, b2Color const& color) override;
    /// Cuts the text after 255 bytes.
    [[gnu::format(printf, 4, 5)]] void DrawString(int x, int y, char const* format, ...);
    void DrawAABB(b2AABB* box, b2Color const& color);
};
