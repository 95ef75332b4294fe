/*
 * Measures, trims and stores recorded samples, which are floats around 0. TrimSilence judges each
 * block with AnalyseVolume, so its minimum volume is on that function's scale. Save puts the
 * header from MakeHeader before the samples, both written through Add.
 */
#include "minigames/sounds/RecordedSound.h"

#include <algorithm>
#include <cmath>

namespace Vexly::Gameplay::Sounds::RecordedSound {

namespace {

constexpr float VOLUME_MULTIPLIER = 2;
constexpr int BytesPerSample = 2;

/// Numbers in a WAV file begin with their lowest byte.
void Add(std::string& file, std::uint32_t number, int bytes) {
    // 300 in two bytes becomes 0x2c, then 0x01. Higher bytes are dropped.
    for (int i = 0; i < bytes; ++i) file += static_cast<char>(number >> 8 * i & 0xff);
}

std::string MakeHeader(const Engine::AudioClip& clip, std::uint32_t dataSize) {
    const auto rate = static_cast<std::uint32_t>(clip.GetRate());
    const auto frameSize = static_cast<std::uint32_t>(clip.GetChannels() * BytesPerSample);
    std::string header = "RIFF";
    // The 44 bytes of the header without the first 8, which are the tag and this number.
    Add(header, 36 + dataSize, 4);
    header += "WAVEfmt ";
    Add(header, 16, 4);
    Add(header, 1, 2);  // Plain samples.
    Add(header, static_cast<std::uint32_t>(clip.GetChannels()), 2);
    Add(header, rate, 4);
    Add(header, rate * frameSize, 4);
    Add(header, frameSize, 2);
    Add(header, 8 * BytesPerSample, 2);
    header += "data";
    Add(header, dataSize, 4);
    return header;
}

}  // namespace

float AnalyseVolume(std::span<const float> samples) {
    float sum = 0;
    for (float sample : samples.first(NUMBER_OF_SAMPLES)) sum += sample * sample;
    // Twice the root mean square, not capped: samples all at 0.1 give 0.2.
    return VOLUME_MULTIPLIER * std::sqrt(sum / NUMBER_OF_SAMPLES);
}

std::vector<float> TrimSilence(std::span<const float> samples, float minVolume, long maxSilence,
                               std::size_t blockSize) {
    std::vector<float> kept;
    bool isSoundHeard = false;
    long silence = 0;
    for (; samples.size() >= blockSize; samples = samples.subspan(blockSize)) {
        if (AnalyseVolume(samples) >= minVolume) {
            isSoundHeard = true;
            silence = 0;
        } else {
            silence += static_cast<long>(blockSize);
        }
        // With blocks of 441 and a limit of 882, two silent blocks after a sound are kept and the
        // third is dropped.
        if (isSoundHeard && silence <= maxSilence)
            kept.insert(kept.end(), samples.begin(), samples.begin() + static_cast<long>(blockSize));
    }
    // Less than a block remains; it is added unmeasured, even if no sound was heard.
    kept.insert(kept.end(), samples.begin(), samples.end());
    return kept;
}

void Save(const Engine::Path& file, const Engine::AudioClip& clip) {
    const auto samples = clip.GetSamples();
    std::string content = MakeHeader(clip, static_cast<std::uint32_t>(samples.size() * BytesPerSample));
    content.reserve(content.size() + samples.size() * BytesPerSample);
    for (float sample : samples) {
        // Without the clamp 1.5 would become 49150, which reads as a negative number in 16 bits.
        // Negative values keep their sign in the two low bytes.
        const auto value = static_cast<int>(std::clamp(sample, -1.0f, 1.0f) * 32767);
        Add(content, static_cast<std::uint32_t>(value), BytesPerSample);
    }
    Engine::Files::CreateFolder(file.parent_path());
    Engine::Files::Replace(file, content);
}

}  // namespace Vexly::Gameplay::Sounds::RecordedSound
