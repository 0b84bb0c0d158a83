/*
 * Hands sound paths to the global sound manager: effects play once, and starting a loop first
 * stops the running one.
 */
#include "Games/Block/BlockSound.h"

#include "Used/SoundManager.h"

void PlayEffect(blockres::Sound sound) { gcSoundManager.PlayEffectSoundFile(sound.Path(), /*loop=*/false); }

void PlayMusic(blockres::Sound sound) {
    StopMusic();
    gcSoundManager.PlaySoundSoundFile(sound.Path(), /*loop=*/true);
}

void StopMusic() { gcSoundManager.StopSoundSoundFile(/*release=*/false); }
