#pragma once

#include <cstdint>

/// How all physics worlds step and convert: see `CBox2D::m_tSettings`.
struct tagSettings {
    float m_fHz = 60;     ///< Steps a second; at 0 or less a step is as long as the frame.
    float m_fScale = 30;  ///< Design units a metre.
    std::int32_t m_nVelocityIterations = 8;
    std::int32_t m_nPositionIterations = 1;
    std::uint8_t m_bWarmStarting = 1;
    std::uint8_t m_bContinuous = 1;
    std::uint8_t m_bSubStepping = 0;
    std::uint8_t m_bPause = 0;  ///< Steps take no time.

    void ClearSettings() { *this = {}; }
};
