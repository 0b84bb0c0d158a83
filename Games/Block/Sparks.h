#pragma once

#include "Library/Base/Geometry/FPoint.h"
#include "Library/Base/Geometry/FRect.h"

class CPMotionMgr;

/// How sparks, stars or confetti behave. All of the game's effects are rings of pieces that fly outwards from one point
/// and grow towards their full size; this is what they differ in.
///
///     SetUpSparks(spawner, {.area = VisibleBoard(), .kinds = 3, .size = {57, 56}, ...});
///     spawner.SetAppearPos(point);
///     spawner.Play(0, 0);
///
/// Lengths are design units, angles degrees and times seconds.
struct tagSparks {
    /// Each piece draws a value of its own from a range.
    struct Range {
        double min = 0;
        double max = 0;
    };

    // The spawner.
    CFRect area{};           ///< Pieces end when they leave it.
    CFPoint origin{};        ///< Where the rings start, until `SetAppearPos` moves it.
    CFPoint acceleration{};  ///< On all pieces alike.
    double delay = 0;        ///< After `Play`.
    double duration = 0;     ///< How long rings keep coming; 0 for ever.
    Range interval{};        ///< From ring to ring.
    int leastInRing = 1;
    int mostInRing = 1;
    bool turningRings = false;  ///< Each ring is turned on from the last, in place of a random angle.

    // A new piece.
    int kinds = 1;  ///< Its type is drawn from 1 to this.
    CFPoint size{};
    Range scale{};
    Range angle{};

    // Its flight; all per second.
    Range speed{};
    Range gravity{};  ///< Downwards.
    Range growth{};
    Range spin{};
    float leastSpin = 0;  ///< Whichever way it turns, if it turns at all.

    // Its end. A time that is left out doesn't run.
    Range moveTime{};  ///< It flies and fades in,
    Range lifeTime{};  ///< and then fades out.
    bool endsAtFullSize = false;
    Range disappearTime{};  ///< The fade at its full size.
};

/// Replaces the spawner's settings. Its delegate and the pieces in flight stay.
void SetUpSparks(CPMotionMgr& spawner, tagSparks const& sparks);
