#include "Library/Base/Texts/ReadNumber.h"

#include <cerrno>
#include <cmath>
#include <cstdlib>
#include <limits>

#include "Library/Base/Saturate.h"

namespace {

long long ReadSigned(std::string const& text) { return std::strtoll(text.c_str(), nullptr, 10); }

}  // namespace

int ReadInt(std::string const& text) { return SaturateToInt(ReadSigned(text)); }

long long ReadHyper(std::string const& text) {
    long long const nearest = ReadSigned(text);
    if (nearest != std::numeric_limits<long long>::max()) return nearest;
    errno = 0;
    unsigned long long const bits = std::strtoull(text.c_str(), nullptr, 10);
    return errno == ERANGE ? nearest : static_cast<long long>(bits);
}

double ReadDouble(std::string const& text) {
    double const number = std::strtod(text.c_str(), nullptr);
    return std::isfinite(number) ? number : 0;
}
