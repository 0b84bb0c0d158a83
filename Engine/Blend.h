#pragma once

namespace engine {

/// The numbers are OpenGL's.
enum class BlendFactor {
    kZero = 0,
    kOne = 1,
    kOneMinusSourceColor = 0x301,
    kSourceAlpha = 0x302,
    kOneMinusSourceAlpha = 0x303,
};

/// Result = picture · source + background · destination. Pictures have premultiplied alpha.
struct Blend {
    BlendFactor source = BlendFactor::kOne;
    BlendFactor destination = BlendFactor::kOneMinusSourceAlpha;

    constexpr bool operator==(Blend const&) const = default;
};

inline constexpr Blend kBlendNormal;
inline constexpr Blend kBlendAdditive{BlendFactor::kSourceAlpha, BlendFactor::kOne};
inline constexpr Blend kBlendErase{BlendFactor::kZero, BlendFactor::kOneMinusSourceColor};

}  // namespace engine
