#pragma once

/// An alpha runs from 0, unseen, to this.
inline constexpr unsigned char kOpaqueAlpha = 255;
