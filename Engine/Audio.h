#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

struct Mix_Chunk;

/// Music, one piece at a time, and effects, several at once. Paths count from the package's root; volumes run from 0
/// to 1. What can't be played (no sound card, an empty name, a folder, a missing or broken file) is silence; the log
/// names the file.
namespace engine::audio {

/// Opens the sound card now, which the first sound would else have to wait for.
void open();
/// Stops and drops all sounds and gives the sound card back.
void close();

void preloadMusic(std::string_view path);
/// Replaces the music that plays.
void playMusic(std::string_view path, bool loop);
/// With `release` the data of that music is dropped too.
void stopMusic(bool release);
void pauseMusic();
void resumeMusic();
void setMusicVolume(float volume);
float musicVolume();
/// False while it is paused.
bool isMusicPlaying();

void preloadEffect(std::string_view path);
/// Also stops the effect wherever it plays.
void unloadEffect(std::string_view path);
/// Loads the effect when it is not there yet, and keeps it.
void playEffect(std::string_view path, bool loop);
void stopAllEffects();
void setEffectsVolume(float volume);
float effectsVolume();
int playingEffectCount();

/// A sound that its owner holds, from the bytes of a file. It sounds once at a time, beside the effects and with their
/// volume; `stopAllEffects` stops it too.
class Clip {
public:
    explicit Clip(std::vector<std::uint8_t> file) : m_file(std::move(file)) {}
    ~Clip();
    Clip(Clip const&) = delete;
    Clip& operator=(Clip const&) = delete;

    /// From the beginning, also while it plays. False for bytes that are no sound, and without a sound card.
    bool play(bool loop);
    void stop();
    /// Not any more once another sound has taken its channel.
    bool isPlaying() const;

private:
    std::vector<std::uint8_t> m_file;  ///< Empty once it is decoded.
    Mix_Chunk* m_sound = nullptr;
    int m_channel = 0;
};

/// One call of the function of the same name, whether or not anything could be heard of it.
struct Request {
    enum Kind {
        preloadMusic,
        playMusic,
        stopMusic,
        pauseMusic,
        resumeMusic,
        preloadEffect,
        unloadEffect,
        playEffect,
        stopAllEffects,
    };

    Kind kind = playEffect;
    std::string path = {};
    bool flag = false;  ///< `loop` or `release`

    bool operator==(Request const&) const = default;
};

/// Collects every request that is made while it lives. For tests.
class Recorder {
public:
    Recorder();
    ~Recorder();
    Recorder(Recorder const&) = delete;
    Recorder& operator=(Recorder const&) = delete;

    std::vector<Request> const& requests() const { return m_requests; }
    /// The paths of all music and effects that were asked to play, in order.
    std::vector<std::string> played() const;
    void clear() { m_requests.clear(); }

private:
    std::vector<Request> m_requests;
};

}  // namespace engine::audio
