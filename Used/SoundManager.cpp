#include "Used/SoundManager.h"

#include "Engine/Audio.h"

namespace audio = engine::audio;
using std::string;

constinit SoundManager gcSoundManager;

SoundManager* SoundManager::getInstance() { return &gcSoundManager; }

string SoundManager::MakeResourceName(string const& name) const {
    return m_strPath.empty() ? name : m_strPath + "/" + name;
}

string SoundManager::MakeResourceName(string const& folder, string const& name) const {
    return MakeResourceName(folder + "/" + name);
}

void SoundManager::SetNoSound(bool off) {
    m_bNoSound = off;
    if (!off) return;
    StopSoundSoundFile(false);
    StopEffectSoundFile();
}

void SoundManager::PreLoadSoundSoundFile(string const& name) { audio::preloadMusic(MakeResourceName(name)); }

void SoundManager::PreLoadSoundSoundFile(string const& folder, string const& name) {
    audio::preloadMusic(MakeResourceName(folder, name));
}

void SoundManager::PlaySoundSoundFile(string const& name, bool loop) {
    if (!m_bNoSound) audio::playMusic(MakeResourceName(name), loop);
}

void SoundManager::StopSoundSoundFile(bool release) { audio::stopMusic(release); }
void SoundManager::PauseSoundSoundFile() { audio::pauseMusic(); }
void SoundManager::ResumeSoundSoundFile() { audio::resumeMusic(); }
void SoundManager::SettingSoundVolume(float volume) { audio::setMusicVolume(volume); }

void SoundManager::PreLoadEffectSoundFile(string const& name) { audio::preloadEffect(MakeResourceName(name)); }

void SoundManager::PreLoadEffectSoundFile(string const& folder, string const& name) {
    audio::preloadEffect(MakeResourceName(folder, name));
}

void SoundManager::UnloadEffectSoundFile(string const& name) { audio::unloadEffect(MakeResourceName(name)); }

void SoundManager::UnloadEffectSoundFile(string const& folder, string const& name) {
    audio::unloadEffect(MakeResourceName(folder, name));
}

void SoundManager::PlayEffectSoundFile(string const& name, bool loop) {
    if (!m_bNoSound) audio::playEffect(MakeResourceName(name), loop);
}

void SoundManager::SettingEffectVolume(float volume) { audio::setEffectsVolume(volume); }
void SoundManager::StopEffectSoundFile() { audio::stopAllEffects(); }
