#pragma once

#include <span>
#include <vector>

#include "engine/files/Files.h"
#include "engine/sound/AudioClip.h"

namespace Vexly::Gameplay {

inline namespace Sounds {

/// What is done with a recording once it is over.
namespace RecordedSound {

/// The share of the loudest possible, by the first samples. There must be as many.
inline constexpr std::size_t NUMBER_OF_SAMPLES = 256;
float AnalyseVolume(std::span<const float> samples);

/// In blocks of so many samples: all silence before the first sound goes, and later silence as far as it is
/// longer than the limit, in samples. What is left over at the end stays.
std::vector<float> TrimSilence(std::span<const float> samples, float minVolume, long maxSilence,
                               std::size_t blockSize);

/// As a WAV file of 16 bits with a header of 44 bytes. Its folder is made when it is missing.
void Save(const Engine::Path& file, const Engine::AudioClip& clip);

}  // namespace RecordedSound

}  // namespace Sounds

}  // namespace Vexly::Gameplay
