#pragma once

#include <string_view>

#include "Engine/Callback.h"

/// Named notifications, from anybody to whoever observes them.
namespace engine::notices {

inline constexpr std::string_view kCameToForeground = "come_to_foreground";
inline constexpr std::string_view kOrientationChanged = "orientation_changed";

/// `observe(name, {layer, &Layer::Handler})`, where the member takes a `Ref*`. A target observes a name once, and no
/// longer than it lives.
void observe(std::string_view name, Callback<Ref*> observer);
/// Ends all observations of a target.
void forget(Ref const* target);
void forgetAll();
/// Calls the observers at once, in the order in which they came.
void post(std::string_view name, Ref* object = nullptr);

}  // namespace engine::notices
