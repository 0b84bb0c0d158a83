#pragma once

/// The process and the device that the library runs on.
namespace engine {

/// Ends the process at once with status 0, as a phone does: open streams are flushed, but no destructor runs.
[[noreturn]] void endProcess();

/// Whether the user's language (LC_ALL, LC_MESSAGES or LANG, the first that is set) is Korean.
bool isDeviceKorean();

}  // namespace engine
