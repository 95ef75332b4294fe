#include "Loudness.h"

#include <ebur128.h>

#include <algorithm>
#include <memory>

namespace {

constexpr float HighestPeak = 0.84f;  // -1.5 dB: packing adds a little

float FindPeak(const Sound& sound) {
    float peak = 0;
    for (float sample : sound.Samples) peak = std::max(peak, std::abs(sample));
    if (peak == 0) throw SoundError("nothing is heard");
    return peak;
}

double MeasureLoudness(const Sound& sound) {
    std::unique_ptr<ebur128_state, void (*)(ebur128_state*)> meter(
        ebur128_init(static_cast<unsigned>(sound.Channels), static_cast<unsigned long>(sound.Rate),
                     EBUR128_MODE_I),
        [](ebur128_state* state) { ebur128_destroy(&state); });
    // One channel is heard from both speakers.
    if (sound.Channels == 1) ebur128_set_channel(meter.get(), 0, EBUR128_DUAL_MONO);
    // What fills only a part of the meter's 0.4 seconds is softer to the ear, too.
    std::vector<float> silence(static_cast<std::size_t>(sound.Rate * sound.Channels) * 3 / 10);
    auto listen = [&](const std::vector<float>& samples) {
        ebur128_add_frames_float(meter.get(), samples.data(),
                                 samples.size() / static_cast<std::size_t>(sound.Channels));
    };
    listen(silence);
    listen(sound.Samples);
    listen(silence);
    double loudness = 0;
    ebur128_loudness_global(meter.get(), &loudness);
    return loudness;
}

/// Turns the volume down just before a peak, and up again after it.
void LimitPeaks(Sound& sound) {
    auto channels = static_cast<std::size_t>(sound.Channels);
    std::vector<float> volumes(sound.Samples.size() / channels, 1);
    for (std::size_t i = 0; i < volumes.size() * channels; ++i)
        volumes[i / channels] = std::min(volumes[i / channels], HighestPeak / std::abs(sound.Samples[i]));
    auto rate = static_cast<float>(sound.Rate);
    for (std::size_t i = volumes.size() - 1; i > 0; --i)
        volumes[i - 1] = std::min(volumes[i - 1], volumes[i] + 1 / (0.005f * rate));
    for (std::size_t i = 1; i < volumes.size(); ++i)
        volumes[i] = std::min(volumes[i], volumes[i - 1] + 1 / (0.05f * rate));
    for (std::size_t i = 0; i < volumes.size() * channels; ++i) sound.Samples[i] *= volumes[i / channels];
}

/// Some speakers begin or end in the middle of a wave, which clicks.
void SoftenEnds(Sound& sound) {
    const std::size_t length =
        std::min(sound.Samples.size() / 2, static_cast<std::size_t>(sound.Rate / 125 * sound.Channels));
    for (std::size_t i = 0; i < length; ++i) {
        const float volume = static_cast<float>(i) / static_cast<float>(length);
        sound.Samples[i] *= volume;
        sound.Samples[sound.Samples.size() - 1 - i] *= volume;
    }
}

}  // namespace

void Trim(Sound& sound) {
    float silence = FindPeak(sound) / 300;
    auto isHeard = [=](float sample) { return std::abs(sample) > silence; };
    auto begin = std::ranges::find_if(sound.Samples, isHeard) - sound.Samples.begin();
    auto end =
        sound.Samples.rend() - std::ranges::find_if(sound.Samples.rbegin(), sound.Samples.rend(), isHeard);
    // Soft consonants lie just outside.
    auto margin = sound.Rate / 25 * sound.Channels;
    begin = std::max<std::ptrdiff_t>(0, begin / sound.Channels * sound.Channels - margin);
    end = std::min(std::ssize(sound.Samples), end / sound.Channels * sound.Channels + margin);
    sound.Samples = {sound.Samples.begin() + begin, sound.Samples.begin() + end};
    SoftenEnds(sound);
}

void Level(Sound& sound, double loudness) {
    auto volume = static_cast<float>(std::pow(10, (loudness - MeasureLoudness(sound)) / 20));
    // Lowered by more than half, a click would lose its shape.
    volume = std::min(volume, 2 * HighestPeak / FindPeak(sound));
    for (float& sample : sound.Samples) sample *= volume;
    LimitPeaks(sound);
}
