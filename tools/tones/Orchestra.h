#pragma once

#include "Score.h"
#include "Sound.h"

/// Plays the notes whose instruments are real ones, as a sampler knows them.
void AddOrchestra(Moments& moments, const Score& score);
