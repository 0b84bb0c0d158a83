#pragma once

#include <string>

/// The value of a decimal digit, or -1.
constexpr int ctoi(char digit) { return digit >= '0' && digit <= '9' ? digit - '0' : -1; }

// The number that a text starts with, 0 if there is none.

/// Held within 32 bits.
int ReadInt(std::string const& text);
/// Reads the unsigned form of negative numbers too.
long long ReadHyper(std::string const& text);
/// What isn't finite is no number.
double ReadDouble(std::string const& text);
