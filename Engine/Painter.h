#pragma once

#include <cstdint>
#include <span>

#include "Engine/Blend.h"
#include "Engine/Geometry.h"

struct SDL_Renderer;
struct SDL_Window;

namespace engine {
class Texture;
}

/// The one place that talks to the renderer; inside the engine only. It gathers triangles in one buffer and hands
/// them over whenever texture or blending change. A frame is drawn into a picture of the frame size, which is then
/// scaled to the window.
namespace engine::painter {

/// From the space of the node being drawn to the window's.
inline Transform space;

/// A premultiplied colour.
struct Tint {
    std::uint8_t r, g, b, a;
};

constexpr Tint premultiplied(Color color, std::uint8_t opacity) {
    auto const scaled = [opacity](int part) { return static_cast<std::uint8_t>((part * opacity + 127) / 255); };
    return {scaled(color.r), scaled(color.g), scaled(color.b), opacity};
}

struct Corner {
    Point at;       ///< In window units.
    Point texel{};  ///< From (0, 0) at the texture's top-left corner to (1, 1).
};

/// No side of a texture or of the picture is longer.
inline constexpr int kLongestSide = 8192;

bool open(SDL_Window* window);
void close();
/// Gives up the renderer and all that is on it; `restore` makes a new one.
void loseDevice();
bool restore();
/// Null while there is none.
SDL_Renderer* renderer();

void setRasterising(bool on);
bool isRasterising();
/// Does what is drawn now end up anywhere?
bool isActive();

/// Starts a black picture.
void beginPicture();
void endPicture();
/// Until the next call only that part of the picture is drawn in, in window units; all of it for an empty part.
void clipTo(Rect part);
/// Shows the last picture in the window.
void present();
/// Where the picture lies in a window of that size.
Rect placeIn(Size window);
/// The picture's size in pixels, and its pixels as RGBA bytes from the top row on.
Size pictureSize();
bool readPicture(std::uint8_t* rgba);

/// Until `endTarget`, drawing goes into a blank texture, starting from the identity.
void beginTarget(Texture& target);
void endTarget();
void clearTarget();

/// The triangles from the first corner to each pair of neighbours among the rest; `texture` may be null.
void fan(std::span<Corner const> corners, Texture* texture, Tint tint, Blend blend);
void flush();
/// Before the device's copy of a texture changes or goes.
void finishWith(Texture const& texture);

}  // namespace engine::painter
