#pragma once

#include "Sound.h"

/// Cuts the silence off both ends, which then don't click.
void Trim(Sound& sound);

/// Gives it a loudness as EBU R 128 measures it, in LUFS. Only what is a single sharp stroke stays softer.
void Level(Sound& sound, double loudness);
