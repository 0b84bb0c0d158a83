#pragma once

// Single precision throughout: layouts and motion paths depend on the last digit of these factors.
inline constexpr float kPi = 3.14159274f;
inline constexpr float kDegreeToRadian = 0.017453292f;
inline constexpr float kRadianToDegree = 57.295776f;

/// The turn in degrees from the side `from` to the side `to` (LRTB flags): 90 clockwise on the screen, 270 the other
/// way, 0 when `to` names no side next to `from`. Of several sides in `from`, left counts before right, top, bottom.
float EdgeToAngle(int from, int to);
