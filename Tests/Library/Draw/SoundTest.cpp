/*
 * Plays a short recording through the audio engine and checks what the sound manager does around
 * it. Playback runs in real time, while repeats, delayed starts, unloading and callbacks happen
 * when ReleaseProcess is called with the seconds that have passed. Tests therefore wait for a
 * sound to end and then call ReleaseProcess to see the effect. The callback leaves the index of
 * the ended sound in gToldOf, where -1 means that nobody was told.
 */
#include "Library/Draw/Sound.h"

#include <gtest/gtest.h>

#include <chrono>
#include <thread>

#include "Tests/Support/ScopedValue.h"
#include "Tests/Support/TempFolder.h"

namespace {

constexpr char kBeep[] = "Tests/Engine/Sounds/beep.mp3";  // Less than a second.

int gToldOf = -1;
int Tell(void* sound, void*) {
    gToldOf = static_cast<tagSoundBuffer*>(sound)->m_nIndex;
    return 0;
}

class DrawSound : public testing::Test {
protected:
    DrawSound() { gToldOf = -1; }
    // Runs before the members are destroyed, so the audio engine closes while the sounds still
    // exist. The folder is declared first and therefore goes last.
    ~DrawSound() override { engine::audio::close(); }

    // The index must exist: a failed EXPECT doesn't stop the test, and the pointer is used right
    // after it.
    tagSoundBuffer& At(int index) {
        tagSoundBuffer* sound = nullptr;
        EXPECT_TRUE(sounds.GetSoundMgr(index, &sound));
        return *sound;
    }
    bool IsPlaying(int index) { return At(index).IsPlay(); }
    void WaitForEnd(int index) {
        // Waits up to 20 seconds without calling ReleaseProcess, so that the tests decide when the
        // manager notices the end.
        for (int i = 0; i < 2000 && IsPlaying(index); ++i) std::this_thread::sleep_for(std::chrono::milliseconds(10));
        ASSERT_FALSE(IsPlaying(index));
    }

    TempFolder const folder;
    CSoungMgr sounds;
};

TEST_F(DrawSound, KeepsThePositionOfWhatCannotBeLoaded) {
    std::string const later = folder.Path("later.mp3");
    // The failed sound still takes position 0, which is why the next one gets 1. With true,
    // loading is put off until the sound is played, so a missing file is accepted.
    EXPECT_EQ(sounds.AddSoundMgr(later, false), -1);
    EXPECT_EQ(sounds.AddSoundMgr(kBeep, false), 1);
    EXPECT_EQ(sounds.AddSoundMgr(later, true), 2);
    EXPECT_FALSE(sounds.PlaySoundMgr(0, false, -1));
    EXPECT_FALSE(sounds.PlaySoundMgr(3, false, -1));

    WriteFile(later, "");
    EXPECT_FALSE(sounds.PlaySoundMgr(2, false, -1));
    WriteFile(later, "no sound at all");
    EXPECT_FALSE(sounds.PlaySoundMgr(2, false, -1));
    EXPECT_TRUE(sounds.PlaySoundMgr(1, false, -1));

    WriteFile(later, ReadFile(kBeep));
    // A position whose loading failed is tried again when played, now that the file holds a real
    // sound.
    EXPECT_TRUE(sounds.PlaySoundMgr(0, false, -1));
}

TEST_F(DrawSound, ANewNameClearsTheSoundThereAlone) {
    EXPECT_TRUE(sounds.AddOverSoundMgr(2, kBeep, false));
    EXPECT_EQ(sounds.TotalVector(), 3);
    EXPECT_FALSE(sounds.PlaySoundMgr(0, false, -1));
    EXPECT_TRUE(sounds.PlaySoundMgr(2, true, -1));
    EXPECT_FALSE(sounds.AddOverSoundMgr(2, folder.Path("missing.mp3"), false));
    EXPECT_FALSE(At(2).IsBuffer() || IsPlaying(2));
    EXPECT_FALSE(sounds.AddOverSoundMgr(-1, kBeep, false));

    // The count leaves a repeat pending. Naming the sound again must cancel it, or the next
    // ReleaseProcess would start the new one.
    EXPECT_TRUE(sounds.AddOverSoundMgr(2, kBeep, false) && sounds.PlaySoundMgr(2, false, 5));
    EXPECT_TRUE(sounds.AddOverSoundMgr(2, kBeep, false));
    sounds.ReleaseProcess(0.1, nullptr);
    EXPECT_FALSE(IsPlaying(2)) << "the old one was to play once more";
}

TEST_F(DrawSound, TellsOnceWhenASoundHasEnded) {
    sounds.AddSoundMgr(kBeep, true);
    sounds.AddSoundMgr(kBeep, true);
    // A callback asked for while the sound is silent is dropped, so the later end of playback
    // isn't reported.
    sounds.CallStopSound(1, Tell);  // Nothing plays yet.
    EXPECT_TRUE(sounds.PlaySoundMgr(1, false, -1));
    WaitForEnd(1);
    sounds.ReleaseProcess(0.1, nullptr);
    EXPECT_EQ(gToldOf, -1);

    EXPECT_TRUE(sounds.PlaySoundMgr(1, Tell, false, -1));
    sounds.ReleaseProcess(0.1, nullptr);
    EXPECT_EQ(gToldOf, -1);
    WaitForEnd(1);
    EXPECT_EQ(gToldOf, -1);
    sounds.ReleaseProcess(0.1, nullptr);
    EXPECT_EQ(std::exchange(gToldOf, -1), 1);
    sounds.ReleaseProcess(0.1, nullptr);
    EXPECT_EQ(gToldOf, -1);

    EXPECT_TRUE(sounds.PlaySoundMgr(0, Tell, true, -1));
    // Stopping counts as an end and is reported by the next ReleaseProcess, unless UnCallStopSound
    // comes first.
    sounds.StopSoundMgr();
    sounds.ReleaseProcess(0.1, nullptr);
    EXPECT_EQ(std::exchange(gToldOf, -1), 0);
    EXPECT_TRUE(sounds.PlaySoundMgr(0, Tell, true, -1));
    sounds.StopSoundMgr(0);
    sounds.UnCallStopSound(0);
    sounds.ReleaseProcess(0.1, nullptr);
    EXPECT_EQ(gToldOf, -1);
}

TEST_F(DrawSound, StartsDelayedSoundsWhenTheyAreDue) {
    sounds.AddSoundMgr(kBeep, true);
    sounds.AddSoundMgr(kBeep, true);
    sounds.AddPlay(0.25, 1);
    sounds.AddPlay(0.25, 0);
    sounds.AddPlay(0.25, 7);
    // Sound 1 moves down to position 0 and its start moves with it, while the start of the deleted
    // sound is dropped. Position 7 doesn't exist and is passed over. Steps of 0.1 pass 0.25 at the
    // third call.
    sounds.DelSoundMgr(0);  // The schedule follows.
    for (int step = 1; step <= 3; ++step) {
        EXPECT_FALSE(IsPlaying(0)) << step;
        sounds.ReleaseProcess(0.1, Tell);
    }
    EXPECT_TRUE(IsPlaying(0));
    WaitForEnd(0);
    sounds.ReleaseProcess(0.1, Tell);
    EXPECT_EQ(gToldOf, 0);
}

TEST_F(DrawSound, PlaysOnceMoreWhatHasACount) {
    sounds.AddSoundMgr(kBeep, true);
    EXPECT_TRUE(sounds.PlaySoundMgr(0, false, 5));
    // A count of 5 gives one repeat: the first round hears the original play, the second the
    // repeat that ReleaseProcess starts. Stopping cancels a repeat.
    for (int play = 1; play <= 2; ++play) {
        sounds.ReleaseProcess(0.1, nullptr);
        EXPECT_TRUE(IsPlaying(0));
        WaitForEnd(0);
    }
    sounds.ReleaseProcess(0.1, nullptr);
    EXPECT_FALSE(IsPlaying(0));

    EXPECT_TRUE(sounds.PlaySoundMgr(0, true, 5));
    sounds.StopSoundMgr(0);
    sounds.ReleaseProcess(0.1, nullptr);
    EXPECT_FALSE(IsPlaying(0));
}

TEST_F(DrawSound, UnloadsSilentSoundsInReleaseMode) {
    sounds.AddSoundMgr(kBeep, false);
    sounds.AddSoundMgr(kBeep, false);
    sounds.ReleaseProcess(100, nullptr);
    EXPECT_TRUE(At(0).IsBuffer());

    // Silent sounds are unloaded once 5 seconds have passed: 4.5 is too early, 5.5 is enough. The
    // looping sound keeps its buffer, and the unloaded one keeps its size and is loaded again when
    // played.
    sounds.m_tRelease.PlayFor(5);
    EXPECT_TRUE(sounds.PlaySoundMgr(1, true, -1));
    sounds.ReleaseProcess(4.5, nullptr);
    EXPECT_TRUE(At(0).IsBuffer());
    sounds.ReleaseProcess(1, nullptr);
    EXPECT_FALSE(At(0).IsBuffer());
    EXPECT_GT(At(0).m_nSize, 0);
    EXPECT_TRUE(IsPlaying(1));
    EXPECT_TRUE(sounds.PlaySoundMgr(0, false, -1));
    sounds.FreeSoundMgr();
    EXPECT_TRUE(At(0).IsBuffer());
}

TEST_F(DrawSound, TheFacadeLoadsWhenItIsNeeded) {
    CSound::SetRelease(true, 5);
    EXPECT_TRUE(CSound::LoadSound(1, kBeep));
    EXPECT_FALSE(CSound::PlaySound(0, false, -1, false));
    EXPECT_TRUE(CSound::PlaySound(1, true, -1, false));
    CSound::StopSound();
    tagSoundBuffer* sound = nullptr;
    ASSERT_TRUE(CSound::m_cSoungMgr.GetSoundMgr(1, &sound));
    EXPECT_FALSE(sound->IsPlay());
    CSound::SoundProcess(5);
    EXPECT_FALSE(sound->IsBuffer());
    {
        ScopedValue const off(CSound::m_bSound, false);
        // With sound switched off, playing reports success even for position 0, which holds
        // nothing.
        EXPECT_TRUE(CSound::PlaySound(0, false, -1, false));
    }
    CSound::SetRelease(false, 0);
    EXPECT_TRUE(CSound::LoadSound(0, kBeep));
    EXPECT_FALSE(CSound::LoadSound(2, folder.Path("missing.mp3")));
    CSound::SoundProcess(5);
    ASSERT_TRUE(CSound::m_cSoungMgr.GetSoundMgr(0, &sound));
    EXPECT_TRUE(sound->IsBuffer());
    // The manager is static and outlives the test, so it is emptied here, before the fixture
    // closes the audio engine.
    CSound::m_cSoungMgr.DelSoundMgr();
}

}  // namespace
