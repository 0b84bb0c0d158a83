#pragma once

#include <source_location>

/// What the ready-made callbacks do: a line in the platform log that names the place. Returns 0.
int LogSocketCall(char const* text, std::source_location place = std::source_location::current());
