#pragma once

#include "Library/Base/Time/KeyProcess.h"

/// What a step of a `CKeyPlayer` answers; 0 when it isn't playing.
enum {
    PLAYUPDATE_ING = 0x2,          ///< Also with _PREV and _NEXT.
    PLAYUPDATE_END = 0x40,         ///< Ended, and shows its final key.
    PLAYUPDATE_WRAP = 0x80,        ///< Ran past the last key and started again.
    PLAYUPDATE_DELAY = 0x100,      ///< Waits for its start.
    PLAYUPDATE_DELAY_END = 0x200,  ///< The wait is over.
    PLAYUPDATE_PREV = 0x800,       ///< Went to another key, or started again, playing backward
    PLAYUPDATE_NEXT = 0x1000,      ///< or forward.
    PLAYUPDATE_RESERVED = 0x4000,  ///< With _END, _PREV and _NEXT: the key has a code.
};

/// The player of the self-drawn layer and of sprite looks: a derived class has the keys, and shows one or the way
/// between two.
///
/// A key's time is the length in seconds of the way that ends at it; the first key is held for its own time.
/// PLAYMODE_RATE runs once over all keys in the clock's present length, and PLAYMODE_FRAME shows each key for its time.
/// With neither the ways between the keys are blended.
///
/// Unlike with `CProcess`, `Play` restarts a running play, and a key without time, which is passed over at the start,
/// ends the play later on.
class CKeyPlayer {
public:
    virtual ~CKeyPlayer() = default;

    /// Starts `time` seconds into the track, or into the current key with PLAYMODE_DELAY. False when nothing is left
    /// there, and then the final key is shown. `mode` holds PLAYMODE_ bits; `moveAct` is kept for the owner.
    virtual bool Play(double time, int mode, int moveAct);
    /// Stops on the key on which the play ends. False when there is none.
    virtual bool Stop();
    virtual void Resume() { m_tProcess.Resume(); }
    virtual void Pause() { m_tProcess.Pause(); }
    /// Stops on the last key or on the first, whatever the direction; with PLAYMODE_DELAY on the current one.
    virtual bool ReSet(bool last);
    /// See PROCESSPOW_LINEAR.
    virtual void SetPow(double power) { m_tProcess.SetPow(power); }
    /// Plays again from the clock's present time, which counts from the current key.
    virtual bool ReSetPlay() { return Play(m_tProcess.m_dCurTime, m_nPlayMode, static_cast<int>(m_nMoveAct)); }
    /// One step; `loop` acts like PLAYMODE_LOOP. Answers PLAYUPDATE_ bits.
    virtual int Update(double dt, bool loop);

    // The steps of the modes
    int UpdateDelay(double dt, bool loop);
    int UpdateRate(double dt, bool loop) { return StepByRate(dt, loop, true); }
    int UpdateRate_Inverse(double dt, bool loop) { return StepByRate(dt, loop, false); }
    int UpdateFrame(double dt, bool loop) { return StepByKeys(dt, loop, /*whole=*/true, /*forward=*/true); }
    int UpdateFrame_Inverse(double dt, bool loop) { return StepByKeys(dt, loop, /*whole=*/true, /*forward=*/false); }
    int UpdateFactor(double dt, bool loop) { return StepByKeys(dt, loop, /*whole=*/false, /*forward=*/true); }
    int UpdateFactor_Inverse(double dt, bool loop) { return StepByKeys(dt, loop, /*whole=*/false, /*forward=*/false); }

    bool IsPlay() const { return m_tProcess.IsProcess(); }
    /// All of these bits were given to `Play`.
    bool IsMoveAct(unsigned int bits) const { return (m_nMoveAct & bits) == bits; }

    tagProcess m_tProcess;  ///< Runs from key to key, or once over all by PLAYMODE_RATE.
    int m_nIndex = 0;       ///< The current key: where the way ends that is being played.
    int m_nPlayMode = 0;    ///< PLAYMODE_ bits and the repeats that are left.
    unsigned int m_nMoveAct = 0;

protected:
    virtual int TotalKeys() const = 0;
    /// For keys that there are.
    virtual double KeyTime(int index) const = 0;
    /// Makes a key the current one, and shows it. There may be none.
    virtual bool ShowKey(int index) = 0;
    virtual bool ShowWay(int from, int to, double rate) = 0;
    /// Shows the current key as `Play` finds it, by the key's time or in PLAYMODE_DELAY.
    virtual void ShowStart() { ShowKey(m_nIndex); }
    /// A step in PLAYMODE_DELAY.
    virtual void ShowHeld() { ShowCurrentWay(); }
    /// Whether `Update` goes by PLAYMODE_FRAME, by PLAYMODE_RATE or by neither (0). `Play` takes RATE before FRAME.
    virtual int StepMode() const { return IsMode(PLAYMODE_FRAME) ? PLAYMODE_FRAME : RateBeforeFrame(); }
    /// Joins the answer of a step that ended or reached another key.
    virtual int KeyBits() const { return 0; }

    int RateBeforeFrame() const { return m_nPlayMode & (IsMode(PLAYMODE_RATE) ? PLAYMODE_RATE : PLAYMODE_FRAME); }
    bool IsMode(int bit) const { return (m_nPlayMode & bit) != 0; }
    void ShowCurrentWay() { ShowWay(m_nIndex - 1, m_nIndex, m_tProcess.DPowRate()); }

private:
    bool HasKey(int index) const { return index >= 0 && index < TotalKeys(); }
    void StartAtTime(double time);
    void StartKey(int index, double time);
    void ShowAtRate(bool forward);
    bool StopOn(int index);
    int RestartOrStop(bool loop, int restarted);
    int StepByRate(double dt, bool loop, bool forward);
    int StepByKeys(double dt, bool loop, bool whole, bool forward);
};
