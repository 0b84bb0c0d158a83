#pragma once

#include "Library/Base/Base.h"
#include "Library/Base/Play/Range.h"
#include "Library/Base/Time/Process.h"
#include "Library/Motion/Shapes/TypeChoice.h"

// Rates from 0 to 1 select along a range or table, and negative ones ask for a random draw. These two are for draws
// only: an appear clock would take the second one for seconds.

inline constexpr float kRateAtRandom = -1;
inline constexpr float kRateKeepLast = 2;  ///< No draw: the values drawn last stay.

/// False also for a rate that is not a number.
constexpr bool IsSelectingRate(double rate) { return rate >= 0 && rate <= 1; }

/// The runs of a motion manager or a spawner: the appear clock, at whose end a new member is due, and the type of that
/// member. Times are seconds.
class CSpawnRun : public CTypeChoice, public virtual CBase {
public:
    CMaxMin m_cAppearTime;  ///< From one new member to the next.
    tagProcess m_tAppear;

    /// Restarts the appear clock with the length that `rate` picks from the table; a negative rate draws from the first
    /// row. The rate itself is the length above 1 and where the table gives nothing; but 0 with an empty table keeps
    /// the old length. True when the clock now runs.
    bool SetAppearTime(double rate);
    /// Restarts it with this length, which may be endless.
    bool SetAppear(double seconds);

    /// Drops all members and halts the run, without a report.
    virtual void Clear();
    /// Drops all members and starts a run. The first new one is due after `appear`, or with 0 after a time from the
    /// table's first row. Returns kMotionPlaying.
    virtual int Play(double appear, int event);
    /// Restarts an appear clock that is not running; plays anew when it has no length.
    virtual void RePlay();
    /// Halts the appear clock only.
    virtual void Pause();
    /// Lets the appear clock go on if `Pause` has halted it, and it wasn't started or stopped since.
    virtual void Resume();
    /// Returns 0.
    virtual int Stop(int event);

protected:
    /// Chooses the factor of `range` at that rate. Above 1 the last one stays.
    static void DrawFactor(CRangeFactor& range, float rate);

    virtual void DropMembers() = 0;
    /// Starts what runs from the beginning of a run.
    virtual void StartClocks() { StartAppear(); }

private:
    bool StartAppear();

    bool m_bPaused = false;
};
