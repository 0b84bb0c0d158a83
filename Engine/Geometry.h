#pragma once

#include <cstdint>

/// The engine's plain values. Space has its origin at the bottom left, y up; a unit is a pixel of the frame size.
namespace engine {

struct Point {
    float x = 0;
    float y = 0;

    constexpr Point() = default;
    constexpr Point(float x, float y) : x(x), y(y) {}

    constexpr bool operator==(Point const&) const = default;
    constexpr Point operator+(Point other) const { return {x + other.x, y + other.y}; }
    constexpr Point operator-(Point other) const { return {x - other.x, y - other.y}; }
    constexpr Point operator*(float factor) const { return {x * factor, y * factor}; }
};

struct Size {
    float width = 0;
    float height = 0;

    constexpr Size() = default;
    constexpr Size(float width, float height) : width(width), height(height) {}

    constexpr bool operator==(Size const&) const = default;
    constexpr bool isEmpty() const { return !(width > 0 && height > 0); }
};

/// A rectangle, its edges included. The origin is the corner with the least x and y.
struct Rect {
    Point origin;
    Size size;

    constexpr Rect() = default;
    constexpr Rect(Point origin, Size size) : origin(origin), size(size) {}
    constexpr Rect(float x, float y, float width, float height) : origin(x, y), size(width, height) {}

    constexpr bool operator==(Rect const&) const = default;
    constexpr float maxX() const { return origin.x + size.width; }
    constexpr float maxY() const { return origin.y + size.height; }
    constexpr Point center() const { return {origin.x + size.width / 2, origin.y + size.height / 2}; }
    constexpr bool contains(Point p) const {
        return p.x >= origin.x && p.x <= maxX() && p.y >= origin.y && p.y <= maxY();
    }
    constexpr bool intersects(Rect const& other) const {
        return origin.x <= other.maxX() && other.origin.x <= maxX() && origin.y <= other.maxY() &&
               other.origin.y <= maxY();
    }
};

/// A colour without opacity, which nodes keep apart.
struct Color {
    std::uint8_t r = 0;
    std::uint8_t g = 0;
    std::uint8_t b = 0;

    constexpr bool operator==(Color const&) const = default;
};

inline constexpr Color kBlack{0, 0, 0};
inline constexpr Color kWhite{255, 255, 255};

/// The greatest opacity; 0 is transparent.
inline constexpr std::uint8_t kOpaque = 255;

/// An affine map: x' = a·x + c·y + tx, y' = b·x + d·y + ty. By default the identity.
struct Transform {
    float a = 1, b = 0, c = 0, d = 1, tx = 0, ty = 0;

    constexpr Point apply(Point p) const { return {a * p.x + c * p.y + tx, b * p.x + d * p.y + ty}; }

    /// First this map, then `outer`.
    constexpr Transform then(Transform const& outer) const {
        Point const shift = outer.apply({tx, ty});
        return {outer.a * a + outer.c * b,
                outer.b * a + outer.d * b,
                outer.a * c + outer.c * d,
                outer.b * c + outer.d * d,
                shift.x,
                shift.y};
    }

    constexpr float determinant() const { return a * d - b * c; }

    /// The point that `apply` takes to `p`; (0, 0) when the map flattens the plane.
    constexpr Point applyInverse(Point p) const {
        float const det = determinant();
        if (det == 0) return {};
        return {(d * (p.x - tx) - c * (p.y - ty)) / det, (a * (p.y - ty) - b * (p.x - tx)) / det};
    }
};

}  // namespace engine
