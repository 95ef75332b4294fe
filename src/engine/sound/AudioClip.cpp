/*
 * Makes a clip's samples, either as silence or from a given vector, and lets them leave memory
 * while a reader can bring them back. Hold refills _samples after PutAside has emptied it. The
 * count of shared owners decides whether PutAside may let go.
 */
#include "engine/sound/AudioClip.h"

#include <algorithm>
#include <cstdlib>
#include <new>

#include "engine/base/Errors.h"
#include "engine/base/Try.h"

namespace Engine {

namespace {

/// The system gives out zeros, and memory for them only where something is written.
AudioClip::Samples MakeSilence(std::size_t count) {
    // At least one float, so that null means failure even for a clip of length 0.
    void* samples = std::calloc(std::max<std::size_t>(count, 1), sizeof(float));
    if (!samples) throw std::bad_alloc();
    return {static_cast<float*>(samples), std::free};
}

AudioClip::Samples Share(std::vector<float> samples) {
    // Without any memory they would seem to be put aside.
    samples.reserve(1);
    // The result points at the floats but owns the whole vector, so nothing is copied.
    auto owner = std::make_shared<std::vector<float>>(std::move(samples));
    return {owner, owner->data()};
}

}  // namespace

AudioClip::AudioClip(std::string name, int sampleCount, int channels, int rate)
    : _name(std::move(name)), _channels(channels), _rate(rate), _sampleCount(sampleCount) {
    if (sampleCount < 0 || channels < 1 || rate < 1)
        throw ArgumentError("A clip needs a length, a channel and a sample rate");
    _samples = MakeSilence(GetValueCount());
}

AudioClip::AudioClip(std::string name, std::vector<float> samples, int channels, int rate)
    : _name(std::move(name)), _channels(channels), _rate(rate) {
    if (channels < 1 || rate < 1) throw ArgumentError("A clip needs a channel and a sample rate");
    // Values that don't fill a moment are left out: 7 values in 2 channels make 3 samples.
    _sampleCount = static_cast<int>(samples.size()) / _channels;
    _samples = Share(std::move(samples));
}

const AudioClip::Samples& AudioClip::Hold() const {
    if (_samples) return _samples;
    std::shared_ptr<AudioClip> again;
    Try("The sound \"" + _name + "\"", [&] { again = _read(); });
    // The file may have changed or gone meanwhile.
    bool isSame = again && again->GetValueCount() == GetValueCount();
    // GetSamples spans GetValueCount() values, so a shorter clip would be read past its end.
    // Silence of the old length stands in.
    return _samples = isSame ? again->_samples : MakeSilence(GetValueCount());
}

void AudioClip::PutAside() {
    // A playhead's copy raises the count above 1. Spans from GetSamples don't count.
    if (_read && _samples.use_count() == 1) _samples = nullptr;
}

}  // namespace Engine
