/*
 * Maps each step of a renderer restart onto the painter, the textures or SDL.
 */
#include "Engine/Device.h"

#include <SDL.h>

#include "Engine/Painter.h"
#include "Engine/Texture.h"

namespace engine::device {

void forgetState() {
    // Batched drawing goes out before the painter's state is dropped, then SDL's own queue.
    painter::flush();
    painter::invalidate();
    if (painter::renderer()) SDL_RenderFlush(painter::renderer());
}

void reloadShaders() { painter::restore(); }

void reloadTextures() { Texture::uploadAll(); }

void restoreDefaults() {
    if (!painter::renderer()) return;
    SDL_RenderSetViewport(painter::renderer(), nullptr);
    SDL_RenderSetClipRect(painter::renderer(), nullptr);
}

}  // namespace engine::device
