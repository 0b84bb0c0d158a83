#pragma once

#include <cstdint>

// How values are written in log lines.

/// For "%s".
constexpr char const* BoolText(bool value) { return value ? "true" : "false"; }

/// For "%d": the low bits of an address. Enough for a reader of the log to tell objects apart, but no id.
inline int AddressMark(void const* object) { return static_cast<int>(reinterpret_cast<std::uintptr_t>(object)); }
