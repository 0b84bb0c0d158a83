#pragma once

#include <string>

/// Plays the music (the "Sound" operations) and the effects of every scene. File names are resolved under a base folder
/// of its own. Nothing is checked or reported: what can't be played is silence.
class SoundManager {
public:
    static SoundManager* getInstance();

    /// Sets the base folder.
    void SetAbsolutePath(std::string const& path) { m_strPath = path; }
    std::string MakeResourceName(std::string const& name) const;
    /// Unlike the resource manager, it never skips an empty `folder`.
    std::string MakeResourceName(std::string const& folder, std::string const& name) const;

    /// True stops music and effects, and silences the two play operations from then on. False starts nothing.
    void SetNoSound(bool off);

    void PreLoadSoundSoundFile(std::string const& name);
    void PreLoadSoundSoundFile(std::string const& folder, std::string const& name);
    void PlaySoundSoundFile(std::string const& name, bool loop);
    /// With `release` the music's data is dropped too.
    void StopSoundSoundFile(bool release);
    void PauseSoundSoundFile();
    void ResumeSoundSoundFile();
    /// From 0 to 1, as the effects' volume.
    void SettingSoundVolume(float volume);

    void PreLoadEffectSoundFile(std::string const& name);
    void PreLoadEffectSoundFile(std::string const& folder, std::string const& name);
    void UnloadEffectSoundFile(std::string const& name);
    void UnloadEffectSoundFile(std::string const& folder, std::string const& name);
    /// A looping effect ends only with all the others.
    void PlayEffectSoundFile(std::string const& name, bool loop);
    void SettingEffectVolume(float volume);
    void StopEffectSoundFile();

    static inline constinit bool m_bNoSound = false;

private:
    std::string m_strPath;
};

extern constinit SoundManager gcSoundManager;
