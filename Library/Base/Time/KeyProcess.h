#pragma once

#include "Library/Base/Base.h"
#include "Library/Base/Time/Process.h"

/// Bits of a player's mode word. With neither FRAME nor RATE it plays by factor, blending from key to key.
enum {
    PLAYMODE_FRAME = 0x1,    ///< Each key is shown for its own time.
    PLAYMODE_RATE = 0x2,     ///< One run of the clock's length picks the key by its eased rate. Wins over FRAME.
    PLAYMODE_INVERSE = 0x4,  ///< From the last key to the first. By factor a `CProcess` jumps: each way runs forward.
    PLAYMODE_SIZE = 0x8,     ///< `CDrawImageInfoMgr` only: blends the piece of the texture too.
    PLAYMODE_LOOP = 0x10,
    PLAYMODE_REPEAT = 0x20,  ///< Restarts as often as bits 16 to 30 say: see `PlayModeRepeat`.
    PLAYMODE_DELAY = 0x40,   ///< Holds the current key for its time, and wins over the others. `CProcess` ignores it.
};

inline constexpr int kPlayModeRepeatShift = 16;

/// The mode bits that make a play run `count` more times after the first.
constexpr int PlayModeRepeat(int count) { return PLAYMODE_REPEAT | count << kPlayModeRepeatShift; }

/// Whether a play that has run out starts again: for a repeat, which this takes off `mode`, or for a loop.
bool TakePlayModeRestart(int& mode, bool loop);

/// What an update answers when the play has gone on to another key, or has started again.
inline constexpr int kPlayMovedForward = PROCESS_LOOP | PROCESS_ING;
inline constexpr int kPlayMovedBackward = PROCESS_END_CROSS | PROCESS_ING;

/// The key-frame player: walks the keys of a derived class with its own clock.
///
/// A derived class tells how many keys it has (`TotalProcess`), how long each takes (`UpdateTime`; by default the
/// clock's length) and shows them (`SetUpdate`). `Play`, `Stop` and `Update` hide those of the clock.
class CProcess : public tagProcess {
public:
    virtual ~CProcess() = default;

    void InitProcess();
    void FreeProcess() {}

    /// Starts at the first key that takes time, `time` seconds into it. A running player is left alone. False when no
    /// key takes time. `mode` holds PLAYMODE_ bits; `moveAct` is kept for the derived class, see `IsMoveAct`.
    virtual bool Play(double time, int mode, int moveAct);
    bool PlayFrame(bool inverse, bool loop) { return PlayAs(PLAYMODE_FRAME, inverse, loop); }
    bool PlayRate(bool inverse, bool loop) { return PlayAs(PLAYMODE_RATE, inverse, loop); }
    bool PlayFactor(bool inverse, bool loop) { return PlayAs(0, inverse, loop); }
    /// Stops and shows the key on which the play would have ended.
    virtual void Stop();
    /// Stops and shows the last key or the first, whatever the direction.
    virtual void ReSet(bool toEnd);
    /// Plays again from the clock's current time, in the same mode.
    virtual bool ReSetPlay();

    /// One step; `loop` acts like PLAYMODE_LOOP. Answers 0 when stopped, else PROCESS_ING, with PROCESS_LOOP after a
    /// move forward or a restart and with PROCESS_END_CROSS after a move backward; at the end PROCESS_END with the
    /// bits of `EndUpdate`.
    virtual int Update(double dt, bool loop = false);
    int UpdateRate(double dt, bool loop) { return StepByRate(dt, loop, true); }
    int UpdateRate_Inverse(double dt, bool loop) { return StepByRate(dt, loop, false); }
    int UpdateFrame(double dt, bool loop) { return StepByFrame(dt, loop, true); }
    int UpdateFrame_Inverse(double dt, bool loop) { return StepByFrame(dt, loop, false); }
    int UpdateFactor(double dt, bool loop) { return StepByFactor(dt, loop, true); }
    int UpdateFactor_Inverse(double dt, bool loop) { return StepByFactor(dt, loop, false); }

    bool IsPlay() const { return IsProcess(); }
    /// All bits of `mask` were given to `Play`.
    bool IsMoveAct(unsigned int mask) const { return (m_nMoveAct & mask) == mask; }
    /// Moves the index on to the next key that takes time, and returns that time; 0 when there is none. In rate mode
    /// the clock's length.
    double FindProcess();

    /// The keys have run out: restarts or ends the play. The result is that of `Update`.
    virtual int NextUpdate(double dt, bool loop);
    /// Seconds that a key takes.
    virtual double UpdateTime(int /*index*/) { return EndProcess(); }
    virtual bool IsNextUpdate(double& /*time*/) { return false; }
    /// The index has left the keys.
    virtual bool IsEndUpdate();
    virtual int StartUpdate() { return 0; }
    /// Called when the play has run to its end; the result becomes part of that of `Update`.
    virtual int EndUpdate() { return 0; }
    /// The number of keys.
    virtual int TotalProcess() = 0;
    /// Shows a key.
    virtual bool SetUpdate(int index) = 0;
    /// Shows the blend of two keys. On the way into the first key, `from` is -1.
    virtual bool SetUpdate(int from, int to, double rate) = 0;

    int m_nIndex = 0;     ///< The current key; one past either end while stepping.
    int m_nPlayMode = 0;  ///< PLAYMODE_ bits and the repeats that are left.
    unsigned int m_nMoveAct = 0;

protected:
    /// Plays again if a repeat is left or a loop is asked for.
    bool Restart(bool loop);
    /// After `Stop` at the end of the keys. A player that was started again since is left alone.
    int FinishPlay();

private:
    bool IsMode(int bit) const { return (m_nPlayMode & bit) != 0; }
    bool PlayAs(int mode, bool inverse, bool loop);
    int IndexAtRate(bool forward);
    bool MoveIndex(bool forward);
    int EnterKey(double time, bool forward);
    int StepByRate(double dt, bool loop, bool forward);
    int StepByFrame(double dt, bool loop, bool forward);
    int StepByFactor(double dt, bool loop, bool forward);
};

/// Base messages of a `CBProcess`. The value is 0, the payload the player's id in both halves.
enum {
    BPROCESSMESSAGE_STOP = 0x1,        ///< Also before BPROCESSMESSAGE_END.
    BPROCESSMESSAGE_PLAY = 0x10000,    ///< Also before BPROCESSMESSAGE_REPEAT, and for a `Play` while running.
    BPROCESSMESSAGE_REPEAT = 0x20000,  ///< Restarted for a loop or a repeat.
    BPROCESSMESSAGE_END = 0x40000,
};

/// A key-frame player that tells its delegate when it starts, restarts, stops and ends.
class CBProcess : public CProcess, public virtual CBase {
public:
    void InitBProcess() {}
    void FreeBProcess() {}

    bool Play(double time, int mode, int moveAct) override;
    void Stop() override;
    int NextUpdate(double dt, bool loop) override;

private:
    void ReportPlayState(unsigned int message);
};
