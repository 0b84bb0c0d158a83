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

/// The one place that talks to the renderer; inside the engine only. It gathers the triangles of a frame, and draws
/// them in the window, scaled to it, when anything differs from the last frame: other triangles, or a texture among
/// theirs that has changed.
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
/// Shows it in the window, unless that shows the same already.
void endPicture();
/// The least width of a stroke, in window units: a pixel of the picture, or of the real window where that is larger.
/// A thinner one would fall between the pixels.
float thinnestStroke();
/// Until the next call only that part of the picture is drawn in, in window units; all of it for an empty part.
void clipTo(Rect part);
/// Draws the last picture in the window, even if that shows it.
void present();
/// The window may have lost what it showed: the next picture is drawn in any case.
void invalidate();
/// Where the picture lies in a window of that size.
Rect placeIn(Size window);
/// The last picture's size in pixels, and its pixels as RGBA bytes from the top row on.
Size pictureSize();
bool readPicture(std::uint8_t* rgba);

/// Until `endTarget`, drawing goes into a blank texture, starting from the identity.
void beginTarget(Texture& target);
void endTarget();
void clearTarget();

/// The triangles from the first corner to each pair of neighbours among the rest; `texture` may be null.
void fan(std::span<Corner const> corners, Texture* texture, Tint tint, Blend blend);
/// Hands over what was drawn into the target so far.
void flush();

// Textures tell what happens to them.

/// Before its looks or the device's copy change.
void willChange(Texture const& texture);
/// Before it dies. The last picture goes on without it.
void willDie(Texture const& texture);

}  // namespace engine::painter
