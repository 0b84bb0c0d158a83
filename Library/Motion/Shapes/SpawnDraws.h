#pragma once

// How managers and spawners read a rate: from 0 to 1 it selects along a range or table, below 0 it asks for a random
// draw.

class CMaxMin;
class CRangeFactor;
struct tagProcess;

inline constexpr float kRateAtRandom = -1;
/// No draw: the values drawn last stay. An appear clock would take it for seconds.
inline constexpr float kRateKeepLast = 2;

/// False also for a rate that is not a number.
constexpr bool IsSelectingRate(double rate) { return rate >= 0 && rate <= 1; }

/// Chooses the factor of `range` at that rate. Above 1 the last one stays.
void DrawFactor(CRangeFactor& range, float rate);

/// Restarts an appear clock with the length that `rate` picks from `times`; a negative rate draws from their first
/// range. The rate itself is the length, in seconds, above 1 and where the table gives nothing; but 0 with an empty
/// table keeps the old length. True when the clock now runs.
bool PlayAppearClock(tagProcess& clock, CMaxMin const& times, double rate);

/// Resumes an appear clock, also one that stands at its start, as it does after every spawn. `tagProcess::Resume` would
/// leave that one halted for good.
void ResumeAppearClock(tagProcess& clock);
