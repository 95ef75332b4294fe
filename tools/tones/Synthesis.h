#pragma once

#include "Score.h"
#include "Sound.h"

/// Plays every note and call, and adds the room.
Sound Synthesize(const Score& score);
