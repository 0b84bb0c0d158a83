#pragma once

#include "Games/Block/BlockResources.h"

/// Once.
void PlayEffect(blockres::Sound sound);
/// In a loop, in place of the music that plays.
void PlayMusic(blockres::Sound sound);
void StopMusic();
