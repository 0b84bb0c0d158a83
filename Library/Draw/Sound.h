#pragma once

#include <optional>
#include <string>

#include "Engine/Audio.h"
#include "Library/Base/Lists/PairPVector.h"
#include "Library/Base/Lists/PairVector.h"
#include "Library/Base/Lists/Vector.h"
#include "Library/Base/Time/Process.h"

/// One sound: a file, which is in memory while it is loaded. It sounds once at a time, and starts anew when it is
/// played again.
struct tagSoundBuffer {
    /// Gets the buffer and null. What it answers means nothing.
    using StopCall = int (*)(void*, void*);

    int m_nSize = 0;    ///< Of the file, in bytes. It stays when the file is unloaded.
    int m_nIndex = 0;   ///< The position in the manager.
    int m_nCount = -1;  ///< That of the last play.

    bool IsBuffer() const { return m_clip.has_value(); }
    bool IsPlay() const { return m_clip && m_clip->isPlaying(); }
    /// Unloads it, in silence: no stop is told.
    void Clear();
    /// False for a file that is missing, empty or can't be read whole; then nothing is loaded.
    bool LoadBuffer(std::string const& path);

    /// False while it isn't loaded, for a file that is no sound, and without a sound card.
    bool PlaySound(bool loop, int count);
    void StopSound();

    /// `call` will be told once, when what plays now has ended or was stopped. Nothing happens if nothing plays.
    void CallStopSound(StopCall call);
    void UnCallStopSound() { m_stopCall = nullptr; }
    /// Tells it, if that has come. To be called once a step: sounds end on another thread.
    void TellStop();

private:
    std::optional<engine::audio::Clip> m_clip;
    bool m_started = false;  ///< Its end hasn't been told yet.
    StopCall m_stopCall = nullptr;
};

/// Sounds by their position, with the paths of their files as keys. They may be loaded at once or, deferred, by their
/// first play. Paths name real files: `engine::packagePath` gives those of the package.
class CSoungMgr : public CTPairPVector<std::string, tagSoundBuffer> {
public:
    using StopCall = tagSoundBuffer::StopCall;

    /// Empties both schedules. The sounds stay.
    void FreeSoundMgr();

    /// Appends a sound and answers its position. -1 when its file can't be loaded: it is there nevertheless, and each
    /// play tries again.
    int AddSoundMgr(std::string const& path, bool defer);
    /// Puts the sound at `index`, in place of the one there, and appends nameless ones up to it. False as above.
    bool AddOverSoundMgr(int index, std::string const& path, bool defer);
    /// The sounds behind it move down, and the schedules with them.
    void DelSoundMgr(int index);
    void DelSoundMgr();
    bool GetSoundMgr(int index, tagSoundBuffer** out) const { return GetVectorPtr(index, out); }

    // The platform has the volume in its own hands.

    int GetVolume() const { return 0; }
    void SetVolume(int) {}
    void SetFrequency(int) {}

    /// Plays a sound, and loads it if it isn't. One with a count other than -1 is played once more after it has ended.
    bool PlaySoundMgr(int index, bool loop, int count);
    /// The same; `call` is told when it ends.
    bool PlaySoundMgr(int index, StopCall call, bool loop, int count);
    /// It isn't played once more then.
    void StopSoundMgr(int index);
    void StopSoundMgr();
    /// Plays a sound in `delay` seconds.
    void AddPlay(double delay, int index) { m_cDelayed.AddVector(delay, index); }
    void CallStopSound(int index, StopCall call);
    void UnCallStopSound(int index);

    /// Once a step: tells which sounds have ended, unloads silent ones whenever the release clock ends, and starts what
    /// is due. Delayed sounds get `call`.
    void ReleaseProcess(double dt, StopCall call);

    tagProcess m_tRelease;  ///< Runs only in release mode.

private:
    tagSoundBuffer* Loaded(int index);

    CTPairVector<double, int> m_cDelayed;  ///< Seconds left, and the sound.
    CTVector<int> m_cReplays;              ///< Sounds to play once more.
};

/// The sounds of the self-drawn layer.
class CSound {
public:
    CSound() = delete;

    static CSoungMgr m_cSoungMgr;
    static inline bool m_bRelease = false;  ///< Sounds are loaded when they are played, and unloaded after a while.
    static inline int m_nMotherID = 0;      ///< Whoever the sounds belong to.
    static inline bool m_bSound = true;     ///< Without it every play is skipped, and counts as done.

    /// `period` is in seconds: how often silent sounds are unloaded.
    static void SetRelease(bool on, double period);
    static void SoundProcess(double dt) { m_cSoungMgr.ReleaseProcess(dt, CallStopSound); }
    static void SetMotherID(int id) { m_nMotherID = id; }

    static int GetVolume() { return m_cSoungMgr.GetVolume(); }
    static void SetVolume(int volume) { m_cSoungMgr.SetVolume(volume); }
    static void SetFrequency(int frequency) { m_cSoungMgr.SetFrequency(frequency); }

    static bool LoadSound(int index, std::string const& path) {
        return m_cSoungMgr.AddOverSoundMgr(index, path, m_bRelease);
    }
    /// With `hook`, and always in release mode, `CallStopSound` is told of its end.
    static bool PlaySound(int index, bool loop, int count, bool hook);
    /// With `unhook` nobody is told.
    static void StopSound(int index, bool unhook);
    static void StopSound() { m_cSoungMgr.StopSoundMgr(); }
    static int CallStopSound(void*, void*) { return 0; }
};
