#pragma once

#include <string_view>

#include "Engine/Frame.h"
#include "Engine/Texture.h"

/// The caches of textures and of sheets' frames. Paths are relative to the package. The log names what is missing or
/// damaged, and what is dropped lives on while a sprite shows it.
namespace engine::pictures {

/// The texture of a picture file, loaded once and kept until it is dropped; null when it can't be read.
Texture* loadTexture(std::string_view path);
void dropTexture(std::string_view path);
void dropUnusedTextures();

/// Adds the frames of a sheet, in place of any of the same names; false when it or its picture can't be read. The
/// sheet's texture goes with its last frame.
///
/// A sheet is an XML property list. In its top dictionary, `texture` names the picture beside it, and `frames` is a
/// dictionary from each frame's name to a dictionary of the integers `x`, `y`, `width` and `height`.
bool loadSheet(std::string_view path);
/// Drops the frames that came from this sheet, and not those that a later one has put in their place.
void dropSheet(std::string_view path);
void dropUnusedFrames();
/// The frame of that name, or null.
Frame* frame(std::string_view name);

void dropAll();

}  // namespace engine::pictures
