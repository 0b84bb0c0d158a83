/*
 * Plays music and effects through SDL_mixer, with one `Mixer` holding the device's state, the
 * loaded sounds and the volumes. A request is first noted for the recorders, then its path becomes
 * a package file, and `load` finds the sound in the cache or reads it, opening the device if need
 * be. Without a device the calls do nothing audible, yet requests are still recorded and volumes
 * kept. `Clip` stands beside the cache: it owns its sound, made from bytes in memory, but shares
 * the device and the channels.
 */
#include "Engine/Audio.h"

#include <SDL.h>
#include <SDL_mixer.h>

#include <algorithm>
#include <filesystem>
#include <map>
#include <memory>

#include "Engine/Files.h"
#include "Engine/Lasting.h"

namespace engine::audio {
namespace {

constexpr int kSampleRate = 44100;
constexpr int kSamplesPerBuffer = 1024;  // 23 ms: an effect still feels immediate.
constexpr int kStereo = 2;
constexpr int kEffectChannels = 16;
// SDL_mixer reads -1 differently by call: any free channel when playing, all channels when asking
// or halting, and no end when it counts loops.
constexpr int kAnyChannel = -1;
constexpr int kAllChannels = -1;
constexpr int kForever = -1;

/// Loaded sounds by their file.
template <class Sound>
using Cache = std::map<std::string, std::unique_ptr<Sound, void (*)(Sound*)>>;

struct Mixer {
    // `kUnavailable` stays until `close`, so a device that failed isn't tried again with each
    // sound.
    enum { kClosed, kOpened, kUnavailable } device = kClosed;
    Cache<Mix_Music> music;
    Cache<Mix_Chunk> effects;
    // Set even when the file can't be loaded; `stopMusic` uses it to know what to release.
    std::string lastMusicFile;
    float musicVolume = 1;
    float effectsVolume = 1;
    // The lists belong to the `Recorder` objects, which enter and remove themselves.
    std::vector<std::vector<Request>*> records;
};

Mixer& mixer() { return lasting<Mixer>(); }

bool isOpen() { return mixer().device == Mixer::kOpened; }

void record(Request::Kind kind, std::string_view path = {}, bool flag = false) {
    for (auto* requests : mixer().records) requests->push_back({kind, std::string(path), flag});
}

// Anything not above 0 gives 0, which includes a value that isn't a number; 1.5 gives 1.
float validVolume(float volume) { return volume > 0 ? std::min(volume, 1.0f) : 0; }

// SDL_mixer takes whole steps up to 128, so 0.5 becomes 64. Without a device the values just stay
// in `mixer()`, and `open` applies them.
void applyVolumes() {
    if (!isOpen()) return;
    Mix_VolumeMusic(static_cast<int>(mixer().musicVolume * MIX_MAX_VOLUME));
    Mix_Volume(kAllChannels, static_cast<int>(mixer().effectsVolume * MIX_MAX_VOLUME));
}

// The cache owns the sound and the caller only borrows it. Failures aren't stored, so a later
// request tries again.
template <class Sound>
Sound* load(Cache<Sound>& cache, std::string const& file, Sound* (*read)(char const*), void (*free)(Sound*)) {
    if (auto const found = cache.find(file); found != cache.end()) return found->second.get();

    std::error_code ignored;
    // Tested before `open`, so a missing file doesn't start the audio device.
    if (!std::filesystem::is_regular_file(file, ignored)) return nullptr;
    open();
    Sound* sound = isOpen() ? read(file.c_str()) : nullptr;
    if (sound) cache.try_emplace(file, sound, free);
    return sound;
}

Mix_Music* loadMusic(std::string const& file) { return load(mixer().music, file, Mix_LoadMUS, Mix_FreeMusic); }

Mix_Chunk* loadEffect(std::string const& file) { return load(mixer().effects, file, Mix_LoadWAV, Mix_FreeChunk); }

/// Only for what is to be heard: among the sounds that are loaded in advance are some that no package has.
void warnOfSilence(std::string const& file) {
    if (mixer().device != Mixer::kUnavailable) warnOfFile(file);
}

/// Answers the channel, or -1. With all channels busy the oldest effect gives way: the newest is the one that answers
/// the player.
int start(Mix_Chunk* effect, bool loop) {
    int const channel = Mix_Playing(kAllChannels) < kEffectChannels ? kAnyChannel : Mix_GroupOldest(kAllChannels);
    // Here the number counts repeats, so 0 plays once. `Mix_PlayMusic` counts plays and needs 1
    // for the same.
    return Mix_PlayChannel(channel, effect, loop ? kForever : 0);
}

}  // namespace

void open() {
    if (mixer().device != Mixer::kClosed) return;

    // Set ahead of the attempts, so each early return below leaves the right state behind.
    mixer().device = Mixer::kUnavailable;
    SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1");  // Signals are the host's.
    if (SDL_InitSubSystem(SDL_INIT_AUDIO) != 0) return;
    // The device must take our rate as it is, so that no effect has to be resampled while it loads.
    if (Mix_OpenAudioDevice(kSampleRate, AUDIO_S16SYS, kStereo, kSamplesPerBuffer, nullptr, 0) != 0) {
        // Undoes the successful start above, since `close` shuts the subsystem down only after a
        // full opening.
        SDL_QuitSubSystem(SDL_INIT_AUDIO);
        return;
    }
    mixer().device = Mixer::kOpened;
    Mix_AllocateChannels(kEffectChannels);
    applyVolumes();
}

void close() {
    if (isOpen()) {
        // Sounds are freed while the mixer is still open, as SDL_mixer requires.
        mixer().music.clear();
        mixer().effects.clear();
        Mix_CloseAudio();
        Mix_Quit();
        SDL_QuitSubSystem(SDL_INIT_AUDIO);
    }
    // Also clears `kUnavailable`, so the next `open` makes a new attempt.
    mixer().device = Mixer::kClosed;
}

void preloadMusic(std::string_view path) {
    record(Request::preloadMusic, path);
    loadMusic(packageFile(path));
}

void playMusic(std::string_view path, bool loop) {
    record(Request::playMusic, path, loop);
    // Halted before the new file is looked for, so the old music ends even if the new one is
    // missing.
    if (isOpen()) Mix_HaltMusic();
    mixer().lastMusicFile = packageFile(path);
    if (auto* music = loadMusic(mixer().lastMusicFile)) {
        Mix_PlayMusic(music, loop ? kForever : 1);
    } else {
        warnOfSilence(mixer().lastMusicFile);
    }
}

void stopMusic(bool release) {
    record(Request::stopMusic, {}, release);
    if (isOpen()) Mix_HaltMusic();
    // Comes after the halt. Erasing a file that was never loaded does nothing.
    if (release) mixer().music.erase(mixer().lastMusicFile);
}

void pauseMusic() {
    record(Request::pauseMusic);
    if (isOpen()) Mix_PauseMusic();
}

void resumeMusic() {
    record(Request::resumeMusic);
    if (isOpen()) Mix_ResumeMusic();
}

void setMusicVolume(float volume) {
    mixer().musicVolume = validVolume(volume);
    applyVolumes();
}

float musicVolume() { return mixer().musicVolume; }

// SDL_mixer counts paused music as playing, hence the second question.
bool isMusicPlaying() { return isOpen() && Mix_PlayingMusic() && !Mix_PausedMusic(); }

void preloadEffect(std::string_view path) {
    record(Request::preloadEffect, path);
    loadEffect(packageFile(path));
}

void unloadEffect(std::string_view path) {
    record(Request::unloadEffect, path);
    mixer().effects.erase(packageFile(path));
}

void playEffect(std::string_view path, bool loop) {
    record(Request::playEffect, path, loop);
    std::string const file = packageFile(path);
    if (auto* effect = loadEffect(file)) {
        start(effect, loop);
    } else {
        warnOfSilence(file);
    }
}

void stopAllEffects() {
    record(Request::stopAllEffects);
    if (isOpen()) Mix_HaltChannel(kAllChannels);
}

void setEffectsVolume(float volume) {
    mixer().effectsVolume = validVolume(volume);
    applyVolumes();
}

float effectsVolume() { return mixer().effectsVolume; }

int playingEffectCount() { return isOpen() ? Mix_Playing(kAllChannels) : 0; }

Clip::~Clip() {
    if (m_sound) Mix_FreeChunk(m_sound);  // Which stops it, too.
}

// Reads the sound at the first play and keeps it for later ones. Opening comes first because
// SDL_mixer converts a sound to the device's format while loading.
bool Clip::play(bool loop) {
    open();
    if (!isOpen()) return false;
    // A clip doesn't overlap itself: playing it again cuts off the earlier run.
    stop();
    if (!m_sound) {
        // The mixer doesn't close what it can't read.
        SDL_RWops* const file = SDL_RWFromConstMem(m_file.data(), static_cast<int>(m_file.size()));
        if (!file) return false;
        m_sound = Mix_LoadWAV_RW(file, 0);
        SDL_RWclose(file);
        if (!m_sound) return false;
        // The bytes are needed only until the sound is made. After a failure they stay, so the
        // next play can try once more.
        m_file = {};
    }
    m_channel = start(m_sound, loop);
    return m_channel >= 0;
}

void Clip::stop() {
    if (isPlaying()) Mix_HaltChannel(m_channel);
}

bool Clip::isPlaying() const {
    // The channel may have gone to another sound since, so its current chunk is compared, too.
    // Otherwise `stop` could silence a stranger.
    return m_sound && isOpen() && m_channel >= 0 && Mix_Playing(m_channel) && Mix_GetChunk(m_channel) == m_sound;
}

Recorder::Recorder() { mixer().records.push_back(&m_requests); }

Recorder::~Recorder() { std::erase(mixer().records, &m_requests); }

std::vector<std::string> Recorder::played() const {
    std::vector<std::string> paths;
    for (auto const& request : m_requests) {
        // Goes by what was asked for, so files that are missing or made no sound are listed, too,
        // in the order of the requests.
        if (request.kind == Request::playMusic || request.kind == Request::playEffect) paths.push_back(request.path);
    }
    return paths;
}

}  // namespace engine::audio
