#include "engine/sound/AudioClip.h"

#include "engine/base/Errors.h"
#include "engine/base/Try.h"

namespace Engine {

namespace {

std::vector<float> Silence(int sampleCount, int channels) {
    if (sampleCount < 0 || channels < 1) throw ArgumentError("A clip needs a length and a channel");
    return std::vector<float>(static_cast<std::size_t>(sampleCount) * static_cast<std::size_t>(channels));
}

}  // namespace

AudioClip::AudioClip(std::string name, int sampleCount, int channels, int rate)
    : AudioClip(std::move(name), Silence(sampleCount, channels), channels, rate) {}

AudioClip::AudioClip(std::string name, std::vector<float> samples, int channels, int rate)
    : _name(std::move(name)),
      _samples(std::make_shared<std::vector<float>>(std::move(samples))),
      _channels(channels),
      _rate(rate) {
    if (channels < 1 || rate < 1) throw ArgumentError("A clip needs a channel and a sample rate");
    _sampleCount = static_cast<int>(_samples->size()) / _channels;
}

const std::shared_ptr<std::vector<float>>& AudioClip::Hold() const {
    if (_samples) return _samples;
    auto length = static_cast<std::size_t>(_sampleCount) * static_cast<std::size_t>(_channels);
    _samples = std::make_shared<std::vector<float>>();
    Try("The sound \"" + _name + "\"", [&] { *_samples = _read(); });
    // The file may have changed or gone meanwhile.
    _samples->resize(length);
    return _samples;
}

void AudioClip::PutAside() {
    if (_read && _samples.use_count() == 1) _samples = nullptr;
}

}  // namespace Engine
