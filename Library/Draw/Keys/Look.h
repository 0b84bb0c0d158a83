#pragma once

#include <cstdint>

#include "Library/Base/Geometry/FPoint.h"
#include "Library/Base/Geometry/FRect.h"

// Of what keys and the records that they move are made. A record takes scale, angle and colour from a key.

/// The rectangle at `rate` on the way between the two, edge by edge.
CFRect LerpRect(CFRect const& from, CFRect const& to, double rate);

/// Scale and colour.
struct tagLook {
    static constexpr std::uint32_t kOpaqueWhite = 0xFFFFFFFF;

    CFPoint m_ptScale{1, 1};
    CFPoint m_ptScalePos;                   ///< Offset of the point about which it is scaled.
    std::uint32_t m_nColor = kOpaqueWhite;  ///< 0xAARRGGBB.

    void SetScale(float x, float y, CFPoint pos);
    float GetScaleX() const { return m_ptScale.x; }
    float GetScaleY() const { return m_ptScale.y; }
    CFPoint GetScalePos() const { return m_ptScalePos; }

    void SetAlpha(unsigned char alpha) { m_nColor = (m_nColor & 0x00FFFFFF) | std::uint32_t{alpha} << 24; }
    /// Alpha stays.
    void SetColor(unsigned char red, unsigned char green, unsigned char blue);
    /// The whole word. 0 changes nothing.
    void SetAlphaColor(std::uint32_t color);
    std::uint32_t GetColor() const { return m_nColor; }
    unsigned char GetAlpha() const { return static_cast<unsigned char>(m_nColor >> 24); }
    unsigned char GetRed() const { return static_cast<unsigned char>(m_nColor >> 16); }
    unsigned char GetGreen() const { return static_cast<unsigned char>(m_nColor >> 8); }
    unsigned char GetBlue() const { return static_cast<unsigned char>(m_nColor); }

protected:
    /// Takes a key's scale and colour. A white key changes only the alpha.
    void TakeLook(tagLook const& key);
    /// Becomes the look at `rate` between the two, but for the point. Each byte of the colour keeps its low eight bits.
    void LerpLook(tagLook const& start, tagLook const& end, double rate);
};

/// A turn about a point.
struct tagTurn {
    CFPoint m_ptRotatePos;
    float m_fRotate = 0;      ///< Radians.
    bool m_bToRotate = true;  ///< The point is a position. Otherwise it is an offset from the centre of the area.

    void SetRotate(float angle, CFPoint pos, bool absolute);
    float GetRotate() const { return m_fRotate; }
    CFPoint GetRotatePos() const { return m_ptRotatePos; }
    bool GetToRotate() const { return m_bToRotate; }

    // The same with the point as a position (True) or as an offset (False), whichever it comes as; offsets count from
    // `base`. Both return the point.
    CFPoint SetRotateTrue(CFPoint base, float angle, CFPoint pos, bool absolute);
    CFPoint SetRotateFalse(CFPoint base, float angle, CFPoint pos, bool absolute);
};
