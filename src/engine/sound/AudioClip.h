#pragma once

#include <span>
#include <string>
#include <vector>

namespace Engine {

/// A sound in memory: floats from -1 to 1, the channels of one moment beside each other.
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
    std::span<float> GetSamples() { return _samples; }
    std::span<const float> GetSamples() const { return _samples; }

private:
    std::string _name;
    std::vector<float> _samples;
    int _channels;
    int _rate;
    int _sampleCount;
};

}  // namespace Engine
