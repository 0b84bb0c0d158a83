#pragma once

#include <string>

#include "Library/Base/Base.h"
#include "Library/Base/Geometry/FPoint.h"
#include "Library/Base/HyperInt.h"
#include "Library/Base/Lists/PairVector.h"
#include "Library/Base/Time/Date.h"
#include "Library/Base/Time/ProcessList.h"

class CObjectViewMgrs;

/// What a child play takes part in: bits of its object info. All children are paused and resumed.
enum {
    IPLAY_PLAY = 0x4,  ///< Starts and stops with its parent.
    IPLAY_TOUCH = 0x400,
    IPLAY_CLEAR = 0x1000,
    IPLAY_UPDATE = 0x80000,
    IPLAY_AUTO = 0x100000,
};

/// Codes of the base messages that a play sends to its delegate. The value is 0.
enum {
    PLAYMESSAGE_STOP = 1,
    PLAYMESSAGE_PLAY = 2,
    PLAYMESSAGE_DELAY = 4,          ///< A start delay begins.
    PLAYMESSAGE_SCOREEND = 0x1000,  ///< The pending score additions are paid.
    PLAYMESSAGE_TIMER = 0x200000,   ///< Asks for a timer. Payload: its id (low word) and its milliseconds (high word).
};

/// A game as the selection hub sees it, with what all games share: play count and time, play points, the dates behind
/// the bonuses and the review prompt, timers, and child plays. Most games derive from `CBaseProcess` instead.
///
/// Times are seconds. An `event` is the caller's code, which a play carries from its start to its stop.
struct tagIPlay : virtual CBase {
    ~tagIPlay() override;

    /// True asks for fixed steps of 0.1 s in place of one step of the time gathered.
    virtual bool IsOverSkip() const { return false; }
    virtual void OpenLua(std::string const& /*script*/) {}
    virtual bool LoadPlay(std::string const& path) = 0;
    virtual bool SavePlay(std::string const& path) = 0;

    /// Starts a play `interval` after the last, and makes a move every `delay`.
    virtual bool PlayAuto(double /*interval*/, double /*delay*/, int /*event*/) { return false; }
    virtual void StopAuto() {}
    virtual bool IsAutoPlay() const { return false; }

    virtual bool IsPlay() const { return false; }
    virtual double TimetTotal() const { return 0; }
    virtual double TimetCur() const { return 0; }
    virtual double TimeRate() const { return 0; }
    /// Asks the delegate for one of ITS timers. The play's own are those of `SetPlayTimer`.
    virtual void SetTimer(unsigned id, double duration);

    // What a play costs in play points, and whether the player has as many.
    virtual int PlayPoints() const { return 0; }
    virtual int PlayPoints(int /*level*/) const { return 0; }
    virtual int PlayPoints(int /*type*/, int /*level*/) const { return 0; }
    virtual bool IsPlayPoints() const { return m_nPoint >= PlayPoints(); }
    virtual bool IsPlayPoints(int level) const { return m_nPoint >= PlayPoints(level); }
    virtual bool IsPlayPoints(int type, int level) const { return m_nPoint >= PlayPoints(type, level); }
    virtual void SetPlayPoints(int points) { m_nPoint = points; }
    virtual void AddPlayPoints(int points);
    /// Leaves no less than 0.
    virtual void DecPlayPoints(int points);

    /// `PlayDelay` here, then in the IPLAY_PLAY children. Neither tests nor spends points, and is always true.
    virtual bool PlayPoint(int event);
    /// `Stop` in the IPLAY_PLAY children, then here.
    virtual int StopPoint(int event);
    virtual bool PrevPlayPoint(int event) { return PrevStep() && PlayPoint(event); }
    virtual bool NextPlayPoint(int event) { return NextStep() && PlayPoint(event); }
    /// These move the game to another step or level; false when there is none.
    virtual bool PrevStep() { return true; }
    virtual bool NextStep() { return true; }

    // Whether the first-play bonus, the daily bonus and the review prompt are due; the setters note that they came.
    virtual bool IsFirstPlay() const { return !m_tFirstPlay.IsYMD(); }
    virtual bool IsDayPlay() const;
    virtual bool IsWriteReview() const;
    /// Counts as the day's bonus too.
    virtual void SetIsFirstPlay();
    virtual void SetIsDayPlay();
    /// Once `written` the prompt never returns; otherwise it does a day later.
    virtual void SetIsWriteReview(bool written);
    /// The state of a game without a save file: all three are due.
    virtual void ClearRecord();

    virtual void Clear() {}
    /// Starts a play after the start delay.
    virtual int PlayDelay(int /*event*/) { return 0; }
    virtual int Play(int /*event*/) { return 0; }
    virtual void Pause() {}
    virtual void Resume() {}
    virtual int Stop(int /*event*/) { return 0; }
    /// Ends the play when its time is over. With `hold` that time stands still.
    virtual int End(double /*dt*/, bool /*hold*/, int /*event*/) { return 0; }

    // For test displays.
    virtual std::string StateString() const { return kNoneText; }
    virtual std::string TypeString() const { return kNoneText; }
    virtual std::string PlayString() const { return kNoneText; }

    /// One step; `scaledDt` is `dt` times the hub's speed factor.
    virtual int OnUpdate(double dt, double scaledDt, tagHyperInt* out) = 0;
    /// One TOUCH_ phase, in design coordinates.
    virtual int OnTouch(int phase, CFPoint point, double time, double time2, tagHyperInt* out) = 0;
    virtual int OnTouch(int id, int phase, CFPoint point, double time, double time2, tagHyperInt* out) = 0;
    /// Publishes what is to be drawn, and answers the number of groups or records. This one only clears.
    virtual int MakeObjectViewMgrs(CObjectViewMgrs* groups, bool clear);

    virtual int GetProcessCnt() const { return m_nProcessCnt; }
    virtual void SetProcessCnt(int count) { m_nProcessCnt = count; }
    virtual double GetProcessTime() const { return m_dProcessTime; }
    /// Some games give this another meaning, so the framework itself writes `m_dProcessTime` directly.
    virtual bool SetProcessTime(double time);
    virtual int GetPoint() const { return m_nPoint; }
    virtual void SetPoint(int points) { m_nPoint = points; }

    // Play timers run once, and then report to this play's `ObjectMessage` with their id and event.

    /// Starts the timer, anew if it runs, and answers its position.
    int SetPlayTimer(unsigned id, int event, double duration);
    /// Answers the position that it had, or -1.
    int RemovePlayTimer(unsigned id) { return m_cPlayTimer.FindDelProcessMgr(id); }
    void RemovePlayTimer() { m_cPlayTimer.DelProcessMgr(); }
    bool IsPlayTimer() const { return m_cPlayTimer.IsProcessMgr(); }
    void OnUpdatePlayTimer(double dt);

    // Child plays follow this one, which doesn't own them. An int result is the child's position, or -1.

    /// Becomes the child's delegate and gives it the IPLAY_ flags.
    int AddIPlay(tagIPlay* child, unsigned flags);
    /// The child keeps its delegate and its flags.
    int DelIPlay(tagIPlay const* child);
    bool GetIPlay(int position, tagIPlay*& child) const { return m_cIPlay.GetVector(position, child); }
    int FindIPlay(unsigned id, tagIPlay*& child) const { return m_cIPlay.FindBeginVector(id, child); }
    /// Calls `visit(tagIPlay&)` for each child that has all the flags. A visit may add and remove children.
    void ForEachIPlay(int flags, auto visit) const {
        tagIPlay* child = nullptr;
        for (int position = 0; GetIPlay(position, child); ++position) {
            if (child->IsObjectInfo(flags)) visit(*child);
        }
    }

    int m_nProcessCnt = 0;      ///< Plays finished.
    double m_dProcessTime = 0;  ///< Time played in all.
    tagYMDHMS m_tFirstPlay;     ///< No date: never played.
    tagYMDHMS m_tDayPlay;       ///< When the daily bonus was last given.
    tagYMDHMS m_tWriteReview;   ///< From when the review prompt counts. No date: it is never offered.
    tagYMDHMS m_tLastSave;
    int m_nPoint = 0;
    CTPairVector<unsigned int, tagIPlay*> m_cIPlay;  ///< By their base ids.
    CPVProcessMgr m_cPlayTimer;

protected:
    static constexpr char kNoneText[] = "[None]";
};
