#pragma once

#include <functional>
#include <span>

#include "Engine/Geometry.h"

class CLayer;

// What the test scenes share.

/// A text button that sends a test command.
struct tagTestButton {
    char const* caption;
    int command;
};

/// Adds rows of five buttons. `corner` is the first one's, in design coordinates.
void AddTestButtons(CLayer& layer, std::span<tagTestButton const> buttons, engine::Point corner, bool portrait,
                    std::function<void(int command)> const& press);
/// After a change of orientation: has the layer build its interface anew.
void RebuildInterface(CLayer& layer);
/// Part of what they log then.
void LogMenus(CLayer const& layer);
/// On the notice of such a change: gives the layer the window's size.
void FollowOrientation(CLayer& layer);
