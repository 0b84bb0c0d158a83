#pragma once

#include "Library/Base/Time/KeyProcess.h"
#include "Library/Base/Time/Process.h"
#include "Library/View/SpriteInfo.h"

/// Comes with the result of `CSpriteInfoMgr::Update` when a frame or blending play restarts because its keys ran out.
enum { SPRITEINFO_WRAPPED = 0x80 };

/// Plays a track of sprite looks. It is its own live state, which is absolute: what the sprite must show now. A derived
/// class overrides both forms of `SetSpriteInfoMgr` and `SetMove` to show it.
///
/// Unlike with `CProcess`, `Play` restarts a running play, and a key without time ends the track.
class CSpriteInfoMgr : public tagSpriteInfo, public CPVSpriteInfo {
public:
    ~CSpriteInfoMgr() override;

    void InitSpriteInfoMgr();
    void FreeSpriteInfoMgr();

    using CPVSpriteInfo::GetSpriteInfoPtr;
    /// The live state.
    tagSpriteInfo* GetSpriteInfoPtr() { return this; }
    /// All these PLAYMODE_ bits were given to `Play`.
    bool IsUpdateType(unsigned int bits) const { return (static_cast<unsigned int>(m_nPlayMode) & bits) == bits; }
    /// The seconds that a PLAYMODE_RATE play takes. Plays in other modes overwrite it.
    void SetRunTime(double time) { m_tClock.SetProcess(time); }

    /// Moves the whole track along with the live state.
    CFPoint SetMove(CFPoint p, bool absolute) override;
    /// Selects and shows a key. The index is kept even when there is no such key.
    virtual bool SetSpriteInfoMgr(int index);
    /// Shows the blend of two keys, or the one that exists.
    virtual bool SetSpriteInfoMgr(int from, int to, double rate);

    /// Plays from `start` seconds into the track; false, and stopped, when nothing is left there. The key it starts on
    /// is taken without `SetSpriteInfoMgr`, except in rate mode. `argument` is only handed to every restart.
    virtual bool Play(double start, int mode, int argument);
    /// Stops and shows the key on which the play would have ended; false when there is none.
    virtual bool Stop();
    virtual void Resume();
    virtual void Pause();
    /// Stops and shows the last key or the first. In delay mode the selected key stays.
    virtual bool ReSet(bool toEnd);
    virtual void SetPow(double power);
    /// Plays again from the clock's current time, in the same mode.
    virtual bool ReSetPlay();
    /// One step; `loop` acts like PLAYMODE_LOOP. Answers 0 when stopped, PROCESS_END at the end, else PROCESS_ING;
    /// after a change of key or a restart with PROCESS_LOOP, or with PROCESS_END_CROSS when playing backward.
    virtual int Update(double dt, bool loop);

    tagProcess m_tClock;  ///< Times the current step.
    int m_nIndex = 0;     ///< The key to which that step belongs.
    int m_nPlayMode = 0;  ///< PLAYMODE_ bits and the repeats that are left.
    int m_nPlayArgument = 0;

private:
    bool IsForward() const { return !IsUpdateType(PLAYMODE_INVERSE); }
    bool StopAtEnd(bool last);
    bool StartKey(int index, double time);
    void StartTrack(double time);
    void ShowKeyAtRate();
    void ShowBlend();
    int StepToNextKey(int moved, bool loop);
    int RestartOrEnd(int restarted, bool loop);
};
