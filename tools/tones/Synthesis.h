#pragma once

#include "Score.h"
#include "engine/sound/AudioClip.h"

/// Plays every note, adds the room, and brings the whole to its peak.
Engine::AudioClip Synthesize(const Score& score);
