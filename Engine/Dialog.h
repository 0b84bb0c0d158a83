#pragma once

#include <deque>
#include <functional>
#include <optional>
#include <string>
#include <string_view>

#include "Engine/Geometry.h"

namespace engine {

/// A box that the engine draws over the scene. It takes new touches and the keys, and no time passes below it.
struct Dialog {
    std::string title = {};
    std::string text = {};
    std::string okCaption = "OK";
    std::string cancelCaption = {};  ///< Empty: no such button.
    /// Called after the box has closed; the back key answers false.
    std::function<void(bool ok)> answered = {};
};

/// Returns at once. Several dialogs are shown one after the other.
void showDialog(Dialog dialog);
/// A dialog with OK alone, which is also written to the log.
void showMessage(std::string_view text, std::string_view title);

namespace dialogs {

/// The one that shows, then those that wait.
std::deque<Dialog> const& open();
/// Closes the one that shows, as its buttons do.
void answer(bool ok);
/// Closes all without an answer.
void dismissAll();
/// The button of the dialog that shows, in window units; none when it has no such button.
std::optional<Rect> buttonRect(bool ok);

/// The director calls this after the scene.
void draw();

}  // namespace dialogs
}  // namespace engine
