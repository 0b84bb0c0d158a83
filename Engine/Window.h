#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "Engine/Geometry.h"

/// The desktop's window. It shows the finished picture, which has the frame size, in proportion and as large as it
/// fits, and scales touches back. A host runs it so:
///
///     window::open("Title", 960, 640);  // then the application's renderer start, with `surfaceSize()`
///     while (!director().hasEnded()) {
///         if (window::pollEvents().newSurface) ...  // the renderer start again
///         director().frame();
///         window::waitForFrame();
///     }
///     window::close();
///
/// See also Director.h (pause, resume, end), Input.h (touches, keys, text) and Dialog.h.
namespace engine::window {

/// Opens a resizable window with a surface of that size, or of the window's where the desktop sets that. On a screen
/// finer than 1920 x 1080 the window is larger than the surface. The frame size is the application's to set. False,
/// with the reason in `lastError` and the log, when there is no display; true, and no change, when the window is open.
/// Desktops also sort windows by the title of a process's first one.
bool open(std::string const& title, int width, int height);
/// Lets the scenes leave, empties the caches and closes the window: the engine is as before its start.
void close();
bool isOpen();
std::string const& lastError();

/// The picture that stands for the window on the desktop: a file of the package. A missing one changes nothing.
void setIcon(std::string_view path);

/// In whole pixels. `turn` changes it, and so does a user who gives the window another shape, once the new size rests.
Size surfaceSize();
/// Turns window, surface and frame size, unless they lie that way already. A window whose size the desktop sets stays
/// as it is, and soon gets a surface that fills it.
void turn(bool portrait);

struct Events {
    /// The window was turned or got another shape, or the device was lost: the application is to be told.
    bool newSurface = false;
};

/// Delivers what has happened. Mouse and fingers are touches; Escape and Backspace are the back key, Menu and F1 the
/// menu key; a minimised window is in the background. Closing goes to the background first, so that the game saves,
/// and then ends the director.
Events pollEvents();
/// Sleeps until the next frame is due by the director's frame interval.
void waitForFrame();

/// Lets typed text come, and a screen keyboard where there is one. Text fields call it.
void setTextInput(bool on);

/// While off, frames walk the scene as always but put no pixel on the screen, which is many times faster.
void setRasterising(bool on);

struct Picture {
    int width = 0;
    int height = 0;
    std::vector<std::uint8_t> rgba;  ///< Row by row from the top.

    /// The pixel that holds a window point (y up); black outside.
    Color at(Point point) const;
    bool savePng(std::string const& path) const;
};

/// The picture as it was last drawn, in the frame size; empty without a window.
Picture readPixels();

}  // namespace engine::window
