#include "engine/sound/SoundFiles.h"

#include <array>
#include <sndfile.hh>

#include "engine/base/Errors.h"

namespace Engine {

std::shared_ptr<AudioClip> ReadSoundFile(const Path& file) {
    SndfileHandle sound(file.c_str());
    if (sound.error() != SF_ERR_NO_ERROR) throw FormatError(sound.strError());
    if (sound.channels() > 2) throw FormatError("The file has more than two channels");
    // Damaged files may promise any length.
    std::vector<float> samples;
    std::array<float, 1 << 14> block;
    while (sf_count_t count = sound.read(block.data(), block.size()))
        samples.insert(samples.end(), block.begin(), block.begin() + count);
    if (samples.empty()) throw FormatError("The file holds no sound");
    return std::make_shared<AudioClip>(file.stem(), std::move(samples), sound.channels(), sound.samplerate());
}

WavWriter::WavWriter(const Path& file, int channels, int rate)
    : _path(file),
      _file(std::make_shared<SndfileHandle>(file.c_str(), SFM_WRITE, SF_FORMAT_WAV | SF_FORMAT_PCM_16,
                                            channels, rate)) {
    _file->command(SFC_SET_CLIPPING, nullptr, SF_TRUE);
    _file->command(SFC_SET_UPDATE_HEADER_AUTO, nullptr, SF_TRUE);
    Add({});
}

void WavWriter::Add(std::span<const float> samples) {
    auto count = static_cast<sf_count_t>(samples.size());
    if (_file->error() != SF_ERR_NO_ERROR || _file->write(samples.data(), count) != count)
        throw IoError("Can't write " + _path.string());
}

void WriteWavFile(const Path& file, const AudioClip& clip) {
    WavWriter(file, clip.GetChannels(), clip.GetRate()).Add(clip.GetSamples());
}

}  // namespace Engine
