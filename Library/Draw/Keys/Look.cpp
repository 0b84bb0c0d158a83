#include "Library/Draw/Keys/Look.h"

#include "Library/Base/Lerp.h"

namespace {

constexpr std::uint32_t kWhite = 0x00FFFFFF;  // Without alpha.

std::uint32_t LerpBytes(std::uint32_t from, std::uint32_t to, double rate) {
    if (from == to) return from;
    std::uint32_t color = 0;
    for (int shift = 0; shift < 32; shift += 8) {
        float const start = static_cast<float>(from >> shift & 0xFF);
        float const end = static_cast<float>(to >> shift & 0xFF);
        color |= (static_cast<std::uint32_t>(SaturateToInt(Lerp(start, end, rate))) & 0xFF) << shift;
    }
    return color;
}

}  // namespace

CFRect LerpRect(CFRect const& from, CFRect const& to, double rate) {
    return CFRect::FromCorners(Lerp(from.TopLeft(), to.TopLeft(), rate),
                               Lerp(from.BottomRight(), to.BottomRight(), rate));
}

void tagLook::SetScale(float x, float y, CFPoint pos) {
    m_ptScale = {x, y};
    m_ptScalePos = pos;
}

void tagLook::SetColor(unsigned char red, unsigned char green, unsigned char blue) {
    m_nColor = (m_nColor & ~kWhite) | std::uint32_t{red} << 16 | std::uint32_t{green} << 8 | blue;
}

void tagLook::SetAlphaColor(std::uint32_t color) {
    if (color != 0) m_nColor = color;
}

void tagLook::TakeLook(tagLook const& key) {
    SetScale(key.m_ptScale.x, key.m_ptScale.y, key.m_ptScalePos);
    if ((key.m_nColor & kWhite) == kWhite) {
        SetAlpha(key.GetAlpha());
    } else {
        SetAlphaColor(key.m_nColor);
    }
}

void tagLook::LerpLook(tagLook const& start, tagLook const& end, double rate) {
    m_ptScale = Lerp(start.m_ptScale, end.m_ptScale, rate);
    m_nColor = LerpBytes(start.m_nColor, end.m_nColor, rate);
}

void tagTurn::SetRotate(float angle, CFPoint pos, bool absolute) {
    m_fRotate = angle;
    m_ptRotatePos = pos;
    m_bToRotate = absolute;
}

CFPoint tagTurn::SetRotateTrue(CFPoint base, float angle, CFPoint pos, bool absolute) {
    SetRotate(angle, absolute ? pos : base + pos, true);
    return m_ptRotatePos;
}

CFPoint tagTurn::SetRotateFalse(CFPoint base, float angle, CFPoint pos, bool absolute) {
    SetRotate(angle, absolute ? pos - base : pos, false);
    return m_ptRotatePos;
}
