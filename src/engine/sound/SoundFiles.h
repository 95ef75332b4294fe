#pragma once

#include <fstream>
#include <memory>
#include <span>

#include "engine/files/Files.h"
#include "engine/sound/AudioClip.h"

namespace Engine {

/// Reads WAV and the usual compressed formats. More than two channels become two. A damaged file is a
/// FormatError.
std::shared_ptr<AudioClip> ReadSoundFile(const Path& file);

/// Writes sound as it comes, in 16 bits. The file is whole after every addition.
class WavWriter {
public:
    WavWriter(const Path& file, int channels, int rate);
    void Add(std::span<const float> samples);

private:
    void WriteHeader();

    Path _path;
    std::ofstream _stream;
    std::uint32_t _channels;
    std::uint32_t _rate;
    std::uint32_t _dataSize = 0;
};

void WriteWavFile(const Path& file, const AudioClip& clip);

}  // namespace Engine
