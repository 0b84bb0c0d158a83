/*
 * Plays real files from a temporary package, one proper sound and one that is no sound, as music,
 * effects and clips. What plays is state shared by the whole process, so the fixture closes the
 * audio after each test. Playback runs on its own in real time, and tests that wait for an end ask
 * again and again up to a limit instead of stepping frames.
 */
#include "Engine/Audio.h"

#include <gmock/gmock.h>

#include <cmath>
#include <thread>

#include "Engine/Log.h"
#include "Tests/Support/TempPackage.h"

namespace {

using namespace engine;

class Audio : public testing::Test {
protected:
    Audio() {
        WriteFile(package.Path("beep.mp3"), ReadFile("Tests/Engine/Sounds/beep.mp3"));
        WriteFile(package.Path("broken.mp3"), "no sound at all");
    }
    // Runs before the package member is destroyed, so nothing still plays from its files when it
    // goes.
    ~Audio() override { audio::close(); }

    TempPackage const package;
};

}  // namespace

TEST_F(Audio, MusicPlaysPausesAndIsReplaced) {
    // Stopping is allowed before anything has played.
    audio::stopMusic(true);
    audio::playMusic("beep.mp3", true);
    EXPECT_TRUE(audio::isMusicPlaying());
    audio::pauseMusic();
    EXPECT_FALSE(audio::isMusicPlaying());
    audio::resumeMusic();
    EXPECT_TRUE(audio::isMusicPlaying());

    // A pause belongs to the music that was paused: the next one starts to sound at once.
    audio::pauseMusic();
    audio::playMusic("beep.mp3", true);
    EXPECT_TRUE(audio::isMusicPlaying());
    // A file that is missing still ends the music before it.
    audio::playMusic("missing.mp3", true);
    EXPECT_FALSE(audio::isMusicPlaying());

    audio::playMusic("beep.mp3", true);
    audio::stopMusic(true);
    audio::resumeMusic();
    EXPECT_FALSE(audio::isMusicPlaying());
}

TEST_F(Audio, OnlyLoopsOutlastTheirLength) {
    audio::playMusic("beep.mp3", false);
    audio::playEffect("beep.mp3", true);
    audio::playEffect("beep.mp3", false);
    // Waits at most 2000 x 10 ms = 20 s for the music and the single effect to end; the looping
    // effect keeps the count at 1.
    for (int i = 0; i < 2000 && (audio::isMusicPlaying() || audio::playingEffectCount() > 1); ++i) {
        std::this_thread::sleep_for(std::chrono::milliseconds(10));
    }
    EXPECT_FALSE(audio::isMusicPlaying());
    EXPECT_EQ(audio::playingEffectCount(), 1);
}

TEST_F(Audio, EffectsPlaySideBySideUntilStoppedOrUnloaded) {
    audio::playEffect("beep.mp3", true);
    audio::playEffect("/beep.mp3", true);
    EXPECT_EQ(audio::playingEffectCount(), 2);
    // Leading slashes make no difference to which sound is meant, so this stops both.
    audio::unloadEffect("//beep.mp3");
    EXPECT_EQ(audio::playingEffectCount(), 0);

    for (int i = 0; i < 40; ++i) audio::playEffect("beep.mp3", true);
    // The number of channels is left open; only more than 8 at a time are asked for.
    EXPECT_GT(audio::playingEffectCount(), 8);
    audio::stopAllEffects();
    EXPECT_EQ(audio::playingEffectCount(), 0);
}

TEST_F(Audio, ClipsSoundOnceAtATimeWhileTheyHaveTheirChannel) {
    std::string const file = ReadFile("Tests/Engine/Sounds/beep.mp3");
    // Each clip gets its own copy of the file's bytes and needs no path.
    audio::Clip first({file.begin(), file.end()}), second({file.begin(), file.end()});
    EXPECT_FALSE(first.isPlaying());
    // Playing the first clip twice takes one channel, so with the second clip there are two sounds
    // and not three.
    EXPECT_TRUE(first.play(true) && first.play(true) && second.play(true));
    EXPECT_EQ(audio::playingEffectCount(), 2);
    first.stop();
    EXPECT_FALSE(first.isPlaying());
    EXPECT_TRUE(second.isPlaying());

    // Sounds are dated in milliseconds: of those that start in the same one, any counts as the oldest.
    std::this_thread::sleep_for(std::chrono::milliseconds(2));
    for (int i = 0; i < 40; ++i) audio::playEffect("beep.mp3", true);
    // The 40 loops need more channels than are free and take over the oldest, which include the
    // clip's.
    EXPECT_FALSE(second.isPlaying());
    int const others = audio::playingEffectCount();
    // The clip's former channel now belongs to an effect, which this stop must leave alone.
    second.stop();
    EXPECT_EQ(audio::playingEffectCount(), others);

    audio::close();
    // Playing opens the audio again after it was closed.
    EXPECT_TRUE(second.play(false));
    for (int i = 0; i < 2000 && second.isPlaying(); ++i) std::this_thread::sleep_for(std::chrono::milliseconds(10));
    EXPECT_FALSE(second.isPlaying());

    EXPECT_FALSE(audio::Clip({}).play(false));
    EXPECT_FALSE(audio::Clip({'n', 'o', ' ', 's', 'o', 'u', 'n', 'd'}).play(false));
}

TEST_F(Audio, WhatCannotBePlayedIsSilenceButIsRecorded) {
    audio::Recorder const recorder;
    for (char const* path : {"", "/", "missing.mp3", "broken.mp3"}) {
        audio::playMusic(path, true);
        audio::playEffect(path, true);
    }
    EXPECT_FALSE(audio::isMusicPlaying());
    EXPECT_EQ(audio::playingEffectCount(), 0);
    // Four paths, each as music and as an effect, make 8 requests, though none of them is heard.
    EXPECT_EQ(recorder.played().size(), 8u);
    EXPECT_EQ(recorder.requests().back(), (audio::Request{audio::Request::playEffect, "broken.mp3", true}));
}

TEST_F(Audio, TheLogNamesWhatIsMissingOrDamagedOnceItIsToBeHeard) {
    LogRecorder const log;
    for (char const* path : {"missing.mp3", "broken.mp3", "beep.mp3"}) {
        audio::preloadMusic(path);
        audio::preloadEffect(path);
    }
    // Preloading says nothing about bad files; the log waits until one is to be played.
    EXPECT_THAT(log.texts(), testing::IsEmpty());
    // The second round must add nothing, as each bad file is named once.
    for (int i = 0; i < 2; ++i) {
        audio::playMusic("missing.mp3", true);
        for (char const* path : {"broken.mp3", "beep.mp3"}) audio::playEffect(path, true);
    }
    EXPECT_THAT(log.texts(), testing::ElementsAre("missing or damaged: " + package.Path("missing.mp3"),
                                                  "missing or damaged: " + package.Path("broken.mp3")));
}

TEST_F(Audio, VolumesStayInTheirRange) {
    audio::open();
    // NaN needs its own care: it compares false with both limits, so a plain clamp would let it
    // through.
    for (auto const& [given, kept] : {std::pair{0.25f, 0.25f}, {-1, 0}, {NAN, 0}, {1e30f, 1}}) {
        audio::setMusicVolume(given);
        audio::setEffectsVolume(given);
        EXPECT_EQ(audio::musicVolume(), kept);
        EXPECT_EQ(audio::effectsVolume(), kept);
    }
}
