#pragma once

#include <string>

/// A native text as the modified UTF-8 that a Java machine demands; a phone's ends the process on anything else.
///
/// Modified UTF-8 stays as it is. In other UTF-8, characters of four bytes become surrogate pairs and zero bytes take
/// their two-byte form. Any other text is taken for CP949.
std::string ToJavaText(std::string const& text);
