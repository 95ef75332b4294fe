#pragma once

#include "Sound.h"

/// WAV, FLAC, Ogg and MP3, with one channel or two.
Sound ReadSound(const std::string& file);

/// Packs it: as plain sound the hundreds of lines and tunes would outweigh everything else.
void WriteOgg(const std::string& file, const Sound& sound);
