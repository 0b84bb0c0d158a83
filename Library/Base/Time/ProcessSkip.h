#pragma once

struct tagYMDHMS;

/// Bits of `CProcessSkip::IsProcessOverMultiSkip`: which kinds of step are due.
enum { MULTISKIP_STEP = 1, MULTISKIP_OVER = 2 };

/// The frame clock: turns uneven frame times into game steps, and keeps the process clock that stamps events.
///
/// Each frame, feed the frame time to `Update` and ask `IsProcessSkip` (or `IsProcessOverSkip`). Unless the answer is
/// "skip", run `GetSkipCnt` steps of `GetSkipTimer` seconds each.
class CProcessSkip {
public:
    constexpr CProcessSkip() = default;
    virtual ~CProcessSkip() { FreeProcessSkip(); }

    void InitProcessSkip() { *this = CProcessSkip(); }
    void FreeProcessSkip() {}
    /// Back to 60 steps a second with no time gathered.
    void Clear();
    void ClearTimer();

    void SetProcessPerSec(double perSec);
    void IncreateProcessPerSec();
    void DecreateProcessPerSec();
    /// One step a second fewer when time is left over, one more when it is owed.
    void Revision();
    /// Feeds the steps-per-second meter.
    void ProcessPerSec(double dt);

    /// Gathers a frame time. One outside 0 to 1 s (a stall, a return from the background) is dropped whole: false.
    bool Update(double dt);
    /// False when a step is due: a single one, as long as all the time fed since the last.
    bool IsProcessSkip();
    /// False when steps of the fixed over-step length are due. The count can be 0.
    bool IsProcessOverSkip();
    double& GetSkipTimer() { return m_dSkipTimer; }
    int& GetSkipCnt() { return m_nSkipCnt; }

    /// A scheme that pays for a step in advance: true when a step time was taken off.
    bool Update2(double dt);
    /// False, a step is due, while time is owed.
    bool IsProcessSkip2();

    /// A scheme with normal steps and over-steps side by side.
    bool UpdateOverMulti(double dt);
    /// MULTISKIP_ bits. With both, the count is that of the over-steps.
    int IsProcessOverMultiSkip();

    /// The process clock in seconds: the sum of all time fed, until `GetProcessTime` ties it to the wall clock.
    static double GetProcess() { return m_dProcess; }
    /// Ties the process clock to the wall clock for good. Returns the seconds since the first call.
    static double GetProcessTime(double& frameTime);
    /// Wall-clock seconds since anybody's last call.
    static double GetAppTime();
    /// Wall-clock seconds since the first call.
    static double GetContinueTime();
    /// Process time in hundredths of a second.
    static int GetSProcessSecond();
    /// Process time in ten-thousandths of a second.
    static int GetSProcessMillSecond();
    /// Moves `date`, which may be null, on by the process time.
    static void GetProcessToDay(tagYMDHMS* date);

    static constexpr double kDefaultPerSec = 60;

    double m_dSkip = 0;  ///< Time gathered toward the next step.
    double m_dSkipStep = 1 / kDefaultPerSec;
    double m_dMaxPerSec = 100;
    double m_dMinPerSec = 10;
    double m_dPerSec = kDefaultPerSec;
    double m_dRevisionUp = 0;
    double m_dRevisionDown = -0.01;
    int m_nPerSecCnt = 0;
    double m_dPerSecTime = 0;
    double m_dPerSecMeter = 0;
    double m_dOverSkipStep = 0.1;  ///< Length of an over-step.
    double m_dMultiSkip = 0;       ///< Time gathered for the over-steps of `UpdateOverMulti`.
    double m_dMultiSkipTimer = 0;  ///< Length of those over-steps, once any were due.
    double m_dSinceStep = 0;
    double m_dSkipTimer = 0;
    int m_nSkipCnt = 0;

    static inline constinit double m_dProcess = 0;
    static inline constinit double m_dPrev = 0;
    static inline constinit double m_dStart = 0;
    static inline constinit bool m_bProcessTime = false;  ///< The process clock follows the wall clock.

private:
    bool TakeStepIfGathered();
    void IssueStep();
    int TakeOverSteps(double& gathered) const;
};

extern constinit CProcessSkip gcProcessSkip;
