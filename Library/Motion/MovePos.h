#pragma once

#include "Library/Base/Geometry/FPoint.h"
#include "Library/Base/Lists/PairVector.h"
#include "Library/Base/Time/Process.h"

/// What else than PROCESS_ bits `CMovePos::Update` answers.
enum {
    MOVEPOS_DELAY = 0x100,      ///< The start delay still runs. Comes alone.
    MOVEPOS_DELAY_END = 0x200,  ///< The start delay ended in this update.
};

/// A point that travels along way points, each leg on an eased clock, after an optional start delay.
///
///     mover.SetPos(start, true);
///     mover.AddPosProcess(0.5, corner, true);
///     mover.AddPosProcess(0.5, end, true);
///     mover.Play(0, 0, false);
///
/// `absolute` points are positions, others offsets. Where a `speed` is given in place of seconds it is in design units
/// a second, and 0 takes the fit's current move velocity.
class CMovePos : public CFPoint {
public:
    CMovePos() = default;
    CMovePos(CMovePos const&) = default;
    CMovePos& operator=(CMovePos const&) = default;

    void InitMovePos() { *this = CMovePos(); }
    void FreeMovePos() {}
    /// Clears position, leg and move clock. The start delay and the way points stay.
    void ClearMovePos();

    bool IsPlay() const { return m_tMove.IsProcess(); }
    bool IsPlayDelay() const { return m_tDelay.IsProcess(); }
    /// Moves or waits.
    bool IsMove() const { return IsPlay() || IsPlayDelay(); }
    bool IsOnlyDelay() const { return IsPlayDelay() && !IsPlay(); }
    /// The eased progress of the start delay.
    float DelayRate() const { return m_tDelay.FPowRate(); }
    /// The sides towards which the current leg leads.
    int MoveDirect() const { return m_ptLegStart.DirectPos(m_ptLegEnd); }

    /// Sets the start delay, which the next `Play` starts; so does `PlayDelay`, without a move.
    void SetProcessDelay(double seconds) { m_tDelay.SetProcess(seconds); }
    bool PlayDelay() { return m_tDelay.Play(0); }

    /// Puts the start of the way, and the point, at `p` or off the last start by it. Running clocks run on.
    void SetPos(CFPoint p, bool absolute);

    // One leg from the current position or from `from`. `Play` starts it.
    void SetPosProcess(double seconds, CFPoint p, bool absolute);
    void SetPosProcess(double seconds, CFPoint from, CFPoint to);
    void SetPosProcessVelocity(CFPoint p, bool absolute, float speed);
    void SetPosProcessVelocity(CFPoint from, CFPoint to, float speed);

    /// Appends a way point that is reached from the last one in that time. At rest and without way points it becomes
    /// the start. The new index; or, where it equals the last way point, nothing is appended and that one's index.
    int AddPosProcess(double seconds, CFPoint p, bool absolute);
    int AddPosProcessVelocity(CFPoint p, bool absolute, float speed);

    /// Starts the next leg at `time`, or replays the only one. The second argument means nothing. False when the move
    /// doesn't run, as for a leg of no duration.
    virtual bool Play(double time, int, bool loop);
    /// Ends on the end of the current leg.
    virtual void Stop();
    /// Abandons the move where it is.
    void StopDelProcess();
    // The start delay runs on.
    virtual void Resume() { m_tMove.Resume(); }
    virtual void Pause() { m_tMove.Pause(); }
    virtual void ReSetPlay() { Play(m_tMove.m_dCurTime, 0, false); }

    /// One step. Answers PROCESS_ING, with PROCESS_LOOP when the next leg began; PROCESS_END when the last leg ended;
    /// MOVEPOS_ bits; 0 at rest.
    int Update(double dt, bool loop);

    /// Shifts the whole move. One that runs then ends with its current leg, or with `loop` repeats that leg.
    virtual void AddMove(CFPoint offset);
    // All other changes of the position go through these two.
    virtual void SetMovePos(CFPoint p) { SetPoint(p); }
    virtual void SetLerpPos(CFPoint from, CFPoint to, float rate, bool inverse) { LerpPoint(from, to, rate, inverse); }

    tagProcess m_tMove;  ///< The clock of the current leg.
    CFPoint m_ptLegStart;
    CFPoint m_ptLegEnd;
    tagProcess m_tDelay;  ///< The start delay.
    /// The way points, each with the seconds of the leg that ends there. The list's cursor stands on the end of the
    /// current leg.
    CTPairVector<double, CFPoint> m_cvWay;

private:
    /// Takes the leg that starts under the list's cursor. False when none does.
    bool TakeNextLeg(bool loop);
    void SetWayStart();
    int AddWayPoint(CFPoint p, bool absolute, double seconds, float const* speed);
};
