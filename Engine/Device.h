#pragma once

/// The steps by which the application restores drawing when the renderer starts again. Each may be called at any time,
/// and is harmless when nothing was lost. (`figures::reset` is the first of them.)
namespace engine::device {

/// Hands over what was batched, so that nothing is assumed of the device any more.
void forgetState();
/// Makes the renderer, and with it its shaders, anew if it was lost.
void reloadShaders();
/// Afterwards every picture and text is on the device again, in the same objects, sizes and filters.
void reloadTextures();
/// The whole picture as the area to draw in, without clipping.
void restoreDefaults();

}  // namespace engine::device
