#pragma once

#include <functional>
#include <memory>
#include <span>

#include "engine/files/Files.h"
#include "engine/sound/AudioClip.h"

class SndfileHandle;

namespace Engine {

/// Reads WAV and the usual compressed formats, with one channel or two. A damaged file is a FormatError.
std::shared_ptr<AudioClip> ReadSoundFile(const Path& file);
/// The same, but of a long compressed sound only the first moment. Then `rest` reads the remainder, and may
/// do so on another thread while the clip plays: that is much slower.
std::shared_ptr<AudioClip> ReadSoundBeginning(const Path& file, std::function<void()>& rest);

/// Writes sound as it comes, in 16 bits. The file is whole after every addition.
class WavWriter {
public:
    WavWriter(const Path& file, int channels, int rate);
    void Add(std::span<const float> samples);

private:
    Path _path;
    std::shared_ptr<SndfileHandle> _file;
};

void WriteWavFile(const Path& file, const AudioClip& clip);

}  // namespace Engine
