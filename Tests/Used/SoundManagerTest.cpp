/*
 * Checks the paths and requests that the sound manager sends to the audio engine. A recorder takes
 * the requests down, so the tests compare kinds, paths and loop flags in order. Each test closes
 * the audio engine at its end.
 */
#include "Used/SoundManager.h"

#include <gmock/gmock.h>

#include "Engine/Audio.h"

using engine::audio::Request;
using testing::ElementsAre;

TEST(SoundManager, ResolvesNamesWithoutSkippingAnEmptyFolder) {
    SoundManager sounds;
    EXPECT_EQ(sounds.MakeResourceName("a.mp3"), "a.mp3");
    // Unlike ResourceManager, an empty folder keeps its slash under a base folder too, hence
    // "base//a.mp3" below.
    EXPECT_EQ(sounds.MakeResourceName("", "a.mp3"), "/a.mp3");
    sounds.SetAbsolutePath("base");
    EXPECT_EQ(sounds.MakeResourceName("", "a.mp3"), "base//a.mp3");

    engine::audio::Recorder recorder;
    sounds.PreLoadSoundSoundFile("f", "music.mp3");
    // A folder written into the name gives the same path as one passed separately.
    sounds.PlaySoundSoundFile("f/music.mp3", true);
    sounds.PlayEffectSoundFile("tap.mp3", false);
    sounds.UnloadEffectSoundFile("f", "tap.mp3");
    EXPECT_THAT(recorder.requests(), ElementsAre(Request{Request::preloadMusic, "base/f/music.mp3"},
                                                 Request{Request::playMusic, "base/f/music.mp3", true},
                                                 Request{Request::playEffect, "base/tap.mp3", false},
                                                 Request{Request::unloadEffect, "base/f/tap.mp3"}));
    engine::audio::close();
}

TEST(SoundManager, NoSoundStopsAllAndSilencesOnlyThePlayCalls) {
    SoundManager sounds;
    engine::audio::Recorder recorder;
    // Switching sound off sends two stop requests at once; switching it on again sends none, so
    // the music doesn't start again by itself.
    sounds.SetNoSound(true);
    sounds.PlaySoundSoundFile("music.mp3", true);
    sounds.PlayEffectSoundFile("tap.mp3", false);
    // Loading ahead still goes through while sound is off.
    sounds.PreLoadEffectSoundFile("tap.mp3");
    sounds.SetNoSound(false);
    sounds.PlayEffectSoundFile("again.mp3", false);
    EXPECT_THAT(recorder.requests(),
                ElementsAre(Request{Request::stopMusic, "", false}, Request{Request::stopAllEffects},
                            Request{Request::preloadEffect, "tap.mp3"}, Request{Request::playEffect, "again.mp3"}));
    engine::audio::close();
}
