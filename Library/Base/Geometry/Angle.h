#pragma once

// Single precision throughout: layouts and motion paths depend on the last digit of these factors.
inline constexpr float kPi = 3.14159274f;
inline constexpr float kDegreeToRadian = 0.017453292f;
inline constexpr float kRadianToDegree = 57.295776f;

/// Unit vectors whose dot product is beyond ± this count as parallel.
inline constexpr float kParallelCosine = 0.9999f;
/// One turn, less a thousandth for the rounding of three arc cosines. Seen from inside a triangle, its edges fill at
/// least this; seen from outside, less.
inline constexpr float kNearlyATurn = 6.2821856f;

/// The angle in radians between two unit vectors with this dot product; exactly 0 or π when they count as parallel.
float AngleOfCosine(float cosine);

/// The turn in degrees from the side `from` to the side `to` (LRTB flags): 90 clockwise on the screen, 270 the other
/// way, 0 when `to` names no side next to `from`. Of several sides in `from`, left counts before right, top, bottom.
float EdgeToAngle(int from, int to);

// The direction of the vector (x, y) in radians, from one of its ratios; 0 for (0, 0). The first two know no difference
// between mirror images, and TanTheta answers a quarter turn for x = 0 and 0 for y = 0, whatever the other is.

float CosTheta(float x, float y);
float SinTheta(float x, float y);
float TanTheta(float x, float y);
