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
    /// Silent until its samples are written.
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
    std::span<float> GetSamples() { return *Hold(); }
    std::span<const float> GetSamples() const { return *Hold(); }
    /// Keeps them in memory for whoever plays them. They may have to be read first, which takes a while.
    const std::shared_ptr<std::vector<float>>& Hold() const;

    /// How the samples are read when they are needed again.
    void SetReader(std::function<std::vector<float>()> read) { _read = std::move(read); }
    /// Gives back the memory of a clip that can be read again, once nobody plays it.
    void PutAside();

private:
    std::string _name;
    /// None while they are put aside.
    mutable std::shared_ptr<std::vector<float>> _samples;
    std::function<std::vector<float>()> _read;
    int _channels;
    int _rate;
    int _sampleCount;
};

}  // namespace Engine
