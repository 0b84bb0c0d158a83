/*
 * Turns a rate into a factor drawn for a range or into the length of an appear clock, which it
 * then starts.
 */
#include "Library/Motion/Shapes/SpawnDraws.h"

#include "Library/Base/Play/Range.h"
#include "Library/Base/Time/Process.h"

void DrawFactor(CRangeFactor& range, float rate) {
    if (rate < 0) range.RandomFactor();
    if (IsSelectingRate(rate)) range.RateFactor(rate);
}

bool PlayAppearClock(tagProcess& clock, CMaxMin const& times, double rate) {
    if (rate < 0) {
        clock.SetProcess(times.GetBeginMaxMin());
    } else if (IsSelectingRate(rate) && !times.IsEmpty()) {
        double const drawn = times.FindMaxMin(rate);
        // A drawn 0 is not used as a length: at rate 0.5 the clock then gets 0.5 seconds.
        clock.SetProcess(drawn != 0 ? drawn : rate);
    } else if (rate > 0) {
        clock.SetProcess(rate);
    }
    return clock.Play(0);
}

void ResumeAppearClock(tagProcess& clock) {
    clock.Resume();
    if (!clock.IsProcess() && clock.IsProcessTime()) clock.Play(0);
}
