/*
 * Reads sound files into interleaved floats and writes such floats as Ogg Vorbis, with libsndfile
 * doing the coding. A file that won't open for reading or a write that falls short ends in a
 * SoundError.
 */
#include "SoundFiles.h"

#include <sndfile.hh>

namespace {

void Pack(const std::string& file, const Sound& sound) {
    SndfileHandle handle(file, SFM_WRITE, SF_FORMAT_OGG | SF_FORMAT_VORBIS, sound.Channels, sound.Rate);
    double quality = sound.Channels == 1 ? 0.15 : 0.3;  // speech needs little
    handle.command(SFC_SET_VBR_ENCODING_QUALITY, &quality, sizeof quality);
    // The library fails on more at once.
    constexpr std::size_t block = 1 << 14;
    // This counts floats, not moments. As the block is even, a stereo pair isn't split between two
    // writes.
    for (std::size_t from = 0; from < sound.Samples.size(); from += block) {
        auto count = static_cast<sf_count_t>(std::min(block, sound.Samples.size() - from));
        if (handle.write(&sound.Samples[from], count) != count) throw SoundError(file + " can't be written");
    }
}

}  // namespace

Sound ReadSound(const std::string& file) {
    SndfileHandle handle(file);
    if (handle.error() != SF_ERR_NO_ERROR) throw SoundError(handle.strError());
    if (handle.channels() > 2) throw SoundError("there are more than two channels");
    Sound sound{{}, handle.channels(), handle.samplerate()};
    sound.Samples.resize(static_cast<std::size_t>(handle.frames() * handle.channels()));
    handle.read(sound.Samples.data(), static_cast<sf_count_t>(sound.Samples.size()));
    return sound;
}

// Pack's handle closes the file when it returns, so the frames counted here are those that reached
// the finished file.
void WriteOgg(const std::string& file, const Sound& sound) {
    Pack(file, sound);
    // The library doesn't tell when the end found no room on the disk.
    if (SndfileHandle(file).frames() != std::ssize(sound.Samples) / sound.Channels)
        throw SoundError(file + " can't be written");
}
