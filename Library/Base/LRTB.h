#pragma once

/// Sides of a rectangle and directions, combined by bitwise or into an int. x grows to the right, y downwards.
/// Where opposite sides are both set, left and top win.
enum LRTB : int {
    LRTB_LEFT = 0x01,
    LRTB_TOP = 0x02,
    LRTB_RIGHT = 0x04,
    LRTB_BOTTOM = 0x08,
    LRTB_CENTER = 0x10,  ///< The centre of every axis that no side flag names.

    // Insets from the named side; the first one set counts. Each placing operation says what it takes a fraction of.
    LRTB_QUARTER = 0x20,
    LRTB_EIGHTH = 0x40,
    LRTB_SIXTEENTH = 0x80,

    LRTB_HORIZONTAL = LRTB_LEFT | LRTB_RIGHT,
    LRTB_VERTICAL = LRTB_TOP | LRTB_BOTTOM,
    LRTB_ALL = LRTB_HORIZONTAL | LRTB_VERTICAL,
};

// The step of -1, 0 or 1 along an axis that leads towards the flagged sides.
constexpr int StepXTowards(int sides) { return sides & LRTB_LEFT ? -1 : sides & LRTB_RIGHT ? 1 : 0; }
constexpr int StepYTowards(int sides) { return sides & LRTB_TOP ? -1 : sides & LRTB_BOTTOM ? 1 : 0; }
