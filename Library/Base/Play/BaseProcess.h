#pragma once

#include <concepts>
#include <string>

#include "Library/Base/Play/IPlay.h"
#include "Library/Base/Play/Record.h"
#include "Library/Base/Play/Touch.h"
#include "Library/Base/Time/Process.h"

struct tagSlideView;

/// The phases that a play has been through. They add up until the next `PlayDelay`; only `Resume` takes one back.
enum {
    BASEPROCESS_DELAY = 1,
    BASEPROCESS_PLAY = 2,
    BASEPROCESS_STOP = 4,
    BASEPROCESS_REMAIN = 8,  ///< The after-stop period was held open.
    BASEPROCESS_END = 16,    ///< A timed after-stop period began.
    BASEPROCESS_PAUSE = 32,
};

/// What an update and its phases answer.
enum {
    UPDATE_PLAY_START = 1,     ///< The start delay ended.
    UPDATE_ING = 2,            ///< Playing, or idle.
    UPDATE_END = 64,           ///< The play stopped, or a held-open after-stop period gave way to a timed one.
    UPDATE_DELAY = 256,        ///< In the start delay.
    UPDATE_REMAIN = 2048,      ///< In the timed after-stop period.
    UPDATE_REMAIN_END = 4096,  ///< The after-stop period ended.
    UPDATE_REMAIN_WAIT = 8192  ///< The after-stop period is held open.
};

/// What `CBaseProcess::End` answers.
enum { ENDRESULT_IDLE = 0, ENDRESULT_ING = 2, ENDRESULT_STOP = 8 };

/// The base of the game processes: the life cycle of a play, automatic play, touch dispatch and the common record.
///
///     PlayDelay -> start delay -> Play -> playing -> Stop -> [held open] -> after-stop period -> PlayEnd -> idle
///
/// A game overrides the hooks it needs, as a rule calling the base first. The `tagProcess` base is the main clock of
/// the play. Members here hide its `Play`, `Stop`, `Clear`, `Pause`, `Resume`, `Update`, `SetProcess` and `SetDelay`:
/// write `tagProcess::` for those. All clocks run on `dt`; `scaledDt` is for the game's own motion.
class CBaseProcess : public tagIPlay, public tagProcess, public CRecord {
public:
    CBaseProcess() { InitBaseProcess(); }
    ~CBaseProcess() override { FreeBaseProcess(); }

    void InitBaseProcess();
    void FreeBaseProcess() {}

    // Lengths in seconds. They hold for later plays too, and change a phase that is under way without restarting it.

    /// The START delay. 0 for none; a negative one waits until something calls `Play`.
    void SetDelay(double seconds);
    /// The play. One of 0 never runs; a negative one is endless.
    void SetProcess(double seconds);
    /// The timed after-stop period. 0 for none, and then no `PlayEnd` comes.
    void SetEnd(double seconds);
    /// Between automatic moves. 0 for one in every update.
    void SetAutoDelay(double seconds);
    /// Makes the next `Stop` hold the after-stop period open.
    void SetRemain(bool remain) { m_bRemain = remain; }

    // The life cycle.

    /// Answers PLAYMESSAGE_DELAY, also when there is no start delay.
    int PlayDelay(int event) override;
    /// `SetDelay` and `SetProcess` first.
    virtual int PlayDelay(double delay, double duration, int event);
    /// Skips `PlayStart` and keeps the flags of the last play. Answers PLAYMESSAGE_PLAY.
    int Play(int event) override;
    /// A time would quietly become an event; `tagProcess::Play` is meant.
    int Play(std::floating_point auto time) = delete;
    /// Halts the start delay and the main clock. The other clocks stand only as long as no update comes.
    void Pause() override;
    /// Starts exactly the clocks that `Pause` halted.
    void Resume() override;
    /// Counts the play and begins the after-stop period, once for each `PlayDelay`. Answers 0.
    int Stop(int event) override;
    /// Steps the main clock and stops at its end or on `IsEnd`. Answers an ENDRESULT_ code.
    int End(double dt, bool hold, int event) override;
    /// Begins a timed after-stop period; false for a length of 0.
    virtual bool SetPlayEnd(double length, int event);
    /// Halts the play without a word. Flags and automatic play stay.
    void Clear() override;

    /// Playing or in the start delay, and not paused.
    bool IsPlay() const override { return IsProcess() || m_tDelay.IsProcess(); }
    /// The same, or in the after-stop period.
    virtual bool IsPlayEnd() const { return CBaseProcess::IsPlay() || m_tEnd.IsProcess(); }
    /// Whether all the BASEPROCESS_ flags are set.
    bool IsState(int flags) const { return (m_nState & flags) == flags; }
    double TimetTotal() const override { return EndProcess(); }
    double TimetCur() const override { return tagProcess::m_dCurTime; }
    double TimeRate() const override { return DRate(); }
    /// The flags, the play count and the time played, as in "[DE][PL]=3, 95.500".
    std::string StateString() const override;
    /// Fills a time gauge from the main clock, and answers its rate.
    double GetSlideView_Time(tagSlideView* view) const;

    // Hooks of the life cycle.

    /// First in `PlayDelay`.
    virtual void PlayStart() {}
    /// First in `Stop`: the place for `SetEnd`.
    virtual void PlayStop() {}
    /// A timed after-stop period has run out.
    virtual void PlayEnd() {}
    /// True makes `Stop` hold the after-stop period open.
    virtual bool IsStop() { return false; }
    /// True ends the play.
    virtual bool IsEnd() { return false; }

    // One update, and its phases in their order. They answer UPDATE_ codes.

    int OnUpdate(double dt, double scaledDt, tagHyperInt* /*out*/) override { return Update(dt, scaledDt); }
    virtual int Update(double dt, double scaledDt);
    /// Steps the after-stop period or the start delay; UPDATE_ING when neither runs.
    virtual int Update_Start(double dt, double scaledDt);
    /// While the after-stop period is held open. UPDATE_END releases it.
    virtual int Update_Remain(double /*dt*/, double /*scaledDt*/) { return UPDATE_END; }
    /// The game's own step. With 0 the end phase is left out, and so the main clock stands.
    virtual int Update_Ing(double /*dt*/, double /*scaledDt*/) { return IsPlay() ? UPDATE_ING : 0; }
    virtual int Update_End(double dt, double scaledDt);
    virtual void Update_Auto(double dt, double scaledDt);
    virtual void Update_Log() {}

    // Automatic play.

    /// With a play under way, the automatic clocks start when that is over.
    bool PlayAuto(double interval, double delay, int event) override;
    /// A play under way goes on.
    void StopAuto() override;
    bool IsAutoPlay() const override { return m_tAuto.IsProcessTime(); }
    /// False suspends automatic play for this update.
    virtual bool AutoPrev() { return true; }
    /// One automatic move.
    virtual void AutoNext() {}
    /// False keeps automatic plays from starting.
    virtual bool IsAutoUpdate() { return true; }
    /// An automatic play is about to start.
    virtual void AutoUpdate() {}

    // Touch. The handlers feed `m_cTouch` and answer TOUCHRESULT_ codes. No family calls another.

    int OnTouch(int phase, CFPoint point, double time, double time2, tagHyperInt* out) override;
    int OnTouch(int id, int phase, CFPoint point, double time, double time2, tagHyperInt* out) override;
    /// Whether `OnTouch` calls the handlers.
    virtual bool IsTouchEnable() const { return IsPlay(); }

    /// The handlers of `OnTouch` without an id.
    virtual int TouchDown(CFPoint point, double time, double time2);
    virtual int TouchMove(CFPoint point, double time, double time2);
    virtual int TouchUp(CFPoint point, double time, double time2);
    /// The handlers of `OnTouch` with an id. A finger holds the tracker until `TouchClear`, also after its up.
    virtual int TouchDown(int id, CFPoint point, double time, double time2);
    virtual int TouchMove(int id, CFPoint point, double time, double time2);
    virtual int TouchUp(int id, CFPoint point, double time, double time2);
    /// These ignore points outside the area.
    virtual int TouchDown(CFPoint point, CFRect area, double time, double time2);
    virtual int TouchMove(CFPoint point, CFRect area, double time, double time2);
    virtual int TouchUp(CFPoint point, CFRect area, double time, double time2);
    /// These take all points, and have the tracker mark them as inside or outside.
    virtual int TouchDown(CFRect area, CFPoint point, double time, double time2);
    virtual int TouchMove(CFRect area, CFPoint point, double time, double time2);
    virtual int TouchUp(CFRect area, CFPoint point, double time, double time2);

    virtual bool IsTouchIng() const { return m_cTouch.IsTouch(); }
    virtual bool IsTouchIng(int id) const { return m_cTouch.IsTouch(id); }
    virtual void TouchClear() { m_cTouch.ClearTouch(true); }
    /// Appends the direction of the last movement, keyed by its time times `factor`, unless it took less than
    /// `minTime`. Then keeps the newest `keep` entries, or all for 0.
    virtual void TouchCurPrev(CTPairVector<double, CFPoint>* history, int keep, double factor, double minTime);

    // The record: seven common keys, which a game's own follow. A missing or empty value leaves its field alone.

    bool LoadPlay(std::string const& path) override { return LoadRecord(path); }
    bool SavePlay(std::string const& path) override { return SaveRecord(path); }
    using CRecord::StringFromRecord;
    using CRecord::StringToRecord;
    /// Reads by position, and answers the index of the first line that is the game's own.
    int StringToRecord(RecordLines* lines) override;
    int StringFromRecord(RecordLines* lines) override;
    /// Reads by key, and answers the number of values taken.
    int StringToRecord(RecordPairs* pairs) override;
    int StringFromRecord(RecordPairs* pairs) override;
    void NoRecord() override { ClearRecord(); }

    double m_dDelayTime;
    double m_dEndTime;  ///< Of the after-stop period. The main clock's end is `EndProcess()`.
    double m_dPlayTime;
    double m_dAutoTime;  ///< Between a play and the next automatic one; 0 when automatic play is off.
    double m_dAutoDelay;
    bool m_bRemain;
    int m_nState;
    CTouch m_cTouch;
    tagProcess m_tDelay;      ///< The start delay.
    tagProcess m_tEnd;        ///< The after-stop period; endless while it is held open.
    tagProcess m_tAuto;       ///< The wait for the next automatic play.
    tagProcess m_tAutoDelay;  ///< The wait for the next automatic move.

private:
    struct PausedClocks {
        bool delay = false;
        bool play = false;
    };

    bool StartAfterStop(double length, int event);
    void WaitForAutoPlay();

    PausedClocks m_paused;
};
