#pragma once

#include <algorithm>

#include "Library/Base/Alpha.h"
#include "Library/Base/Saturate.h"

/// The float or point at `rate` on the way from `from` to `to`, in single precision.
template <class Value>
Value Lerp(Value const& from, Value const& to, double rate) {
    return from + (to - from) * static_cast<float>(rate);
}

/// The same for an opacity. The fraction is dropped.
inline unsigned char LerpAlpha(unsigned char from, unsigned char to, double rate) {
    return static_cast<unsigned char>(std::clamp<int>(SaturateToInt(Lerp<float>(from, to, rate)), 0, kOpaqueAlpha));
}
