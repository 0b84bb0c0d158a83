#pragma once

#include <cstdint>
#include <span>
#include <string_view>

#include "Engine/Geometry.h"

/// Where touches, keys and text enter the engine: from the window's own events, from a host, or from a test. Those of
/// the keyboard's coming and going enter through `KeyboardWatcher::announce`.
namespace engine::input {

enum class Phase { kBegan, kMoved, kEnded, kCancelled };
enum class Key { kBack, kMenu, kDelete };

struct Finger {
    std::int64_t id = 0;  ///< Any number that tells this finger from the others that are down.
    Point location;       ///< Window units, y up.
};

/// The location of a pixel of the surface, counted from its top-left corner as hosts do.
Point fromTopLeft(float x, float y);

/// One event of one or more fingers. A finger that didn't begin is ignored.
void touch(Phase phase, std::span<Finger const> fingers);
void touch(Phase phase, Finger finger);
/// Cancels all touches under way.
void cancelTouches();
/// Forgets all touches under way: nobody hears their end.
void dropTouches();

/// The back key answers an open dialog; else keys go to the layers.
void press(Key key);

/// To the text field being edited, if any.
void typeText(std::string_view utf8);
void deleteBackward();

}  // namespace engine::input
