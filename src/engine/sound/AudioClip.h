#pragma once

#include <functional>
#include <memory>
#include <span>
#include <string>
#include <vector>

namespace Engine {

/// A sound: floats from -1 to 1, the channels of one moment beside each other.
class AudioClip {
public:
    using Samples = std::shared_ptr<float[]>;

    /// Silent until its samples are written. Silence takes neither memory nor time.
    AudioClip(std::string name, int sampleCount, int channels, int rate);
    AudioClip(std::string name, std::vector<float> samples, int channels, int rate);

    const std::string& GetName() const { return _name; }
    /// For each channel.
    int GetSampleCount() const { return _sampleCount; }
    int GetChannels() const { return _channels; }
    /// Samples a second.
    int GetRate() const { return _rate; }
    /// In seconds.
    float GetLength() const { return static_cast<float>(static_cast<double>(GetSampleCount()) / _rate); }

    /// May be written while the clip plays, as a live recording does.
    std::span<float> GetSamples() { return {Hold().get(), GetValueCount()}; }
    std::span<const float> GetSamples() const { return {Hold().get(), GetValueCount()}; }
    /// Keeps them in memory for whoever plays them. They may have to be read first, which takes a while.
    const Samples& Hold() const;

    /// How the clip is read when its samples are needed again.
    void SetReader(std::function<std::shared_ptr<AudioClip>()> read) { _read = std::move(read); }
    /// Gives back the memory of a clip that can be read again, once nobody plays it.
    void PutAside();

private:
    /// In all channels together.
    std::size_t GetValueCount() const {
        return static_cast<std::size_t>(_sampleCount) * static_cast<std::size_t>(_channels);
    }

    std::string _name;
    /// None while they are put aside.
    mutable Samples _samples;
    std::function<std::shared_ptr<AudioClip>()> _read;
    int _channels;
    int _rate;
    int _sampleCount;
};

}  // namespace Engine
