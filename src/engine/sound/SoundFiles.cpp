/*
 * Reads sound files into clips through libsndfile, and writes WAV files. Reading goes through
 * Open, which checks the chunk lengths of a RIFF file before the library sees them, then refuses
 * errors and more than two channels. ReadSoundFile decodes everything in blocks, while
 * ReadSoundBeginning decodes a quarter of a second and leaves the remainder to a function that its
 * caller runs. A sample that isn't a usable number makes the first refuse the file, but becomes
 * silence in the second.
 */
#include "engine/sound/SoundFiles.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <fstream>
#include <functional>
#include <sndfile.hh>

#include "engine/base/Errors.h"

namespace Engine {

namespace {

/// Whether every chunk of a WAV file ends inside the one around it.
bool AreChunksWhole(std::ifstream& file, std::int64_t end, bool isInList = false) {
    char name[4];
    std::uint32_t size = 0;
    while (file.read(name, sizeof name) && file.read(reinterpret_cast<char*>(&size), sizeof size)) {
        std::string_view kind(name, sizeof name);
        // The length leaves out the eight bytes of name and length just read, so it counts from
        // here.
        std::int64_t chunkEnd = file.tellg() + std::streamoff{size};
        // A recording that was cut off can still be heard.
        if (chunkEnd > end) return kind == "data" && !isInList;
        // A list begins with a four-byte type, then holds chunks of its own. Lists inside a list
        // aren't entered, so the recursion ends at the second level.
        if (kind == "LIST" && !isInList) {
            file.seekg(4, std::ios::cur);
            if (!AreChunksWhole(file, chunkEnd, true)) return false;
        }
        // Chunks are padded to an even length: one of 5 bytes is followed by a filler byte. The
        // absolute position also undoes whatever the nested call has read.
        file.seekg(chunkEnd + size % 2);
        // Without this, a list would go on into the chunks behind it and find them too long for
        // its own end.
        if (file.tellg() >= end) return true;
    }
    // Fewer than eight bytes are left, too few to begin a chunk, and that isn't counted as damage.
    return true;
}

/// The library follows lengths that lead anywhere, and may never come back.
void CheckChunks(const Path& path) {
    std::ifstream file(path, std::ios::binary);
    char head[12] = {};
    // RIFF, a length and the form's name take these 12 bytes; the first chunk follows, where
    // AreChunksWhole starts to read.
    file.read(head, sizeof head);
    if (!std::string_view(head, sizeof head).starts_with("RIFF")) return;
    auto size = static_cast<std::int64_t>(std::filesystem::file_size(path));
    if (!AreChunksWhole(file, size)) throw FormatError("The file is damaged");
}

/// Some formats can hold any number. One that is none would silence all other sounds, too.
bool IsSound(float sample) {
    constexpr float Loudest = 1000;
    // Comparisons with NaN are false, so it is refused here just like an infinity.
    return std::abs(sample) < Loudest;
}

SndfileHandle Open(const Path& file) {
    CheckChunks(file);
    SndfileHandle sound(file.c_str());
    if (sound.error() != SF_ERR_NO_ERROR) throw FormatError(sound.strError());
    if (sound.channels() > 2) throw FormatError("The file has more than two channels");
    return sound;
}

/// Only compressed sounds take long to read, and a damaged file may promise any length.
bool IsWorthSplitting(const SndfileHandle& sound) {
    // In seconds. At 44100 Hz a clip of 44101 to 26459999 frames is split. The rate is checked
    // before anything is divided by it.
    constexpr int longest = 600;
    return (sound.format() & SF_FORMAT_TYPEMASK) == SF_FORMAT_OGG && sound.samplerate() > 0 &&
           sound.frames() > sound.samplerate() && sound.frames() / sound.samplerate() < longest;
}

}  // namespace

std::shared_ptr<AudioClip> ReadSoundBeginning(const Path& file, std::function<void()>& rest) {
    auto sound = std::make_shared<SndfileHandle>(Open(file));
    // Here `rest` is left as it came, and an empty one tells the caller that nothing remains to be
    // read.
    if (!IsWorthSplitting(*sound)) return ReadSoundFile(file);
    auto clip = std::make_shared<AudioClip>(file.stem(), static_cast<int>(sound->frames()), sound->channels(),
                                            sound->samplerate());
    // The copies held here keep the open file and the samples alive after this function returns.
    // The library reads on from where it stopped, so `from` only chooses the place in memory, and
    // the beginning must be read before the rest.
    auto read = [sound, samples = clip->Hold()](sf_count_t from, sf_count_t count) {
        std::span part(samples.get() + from * sound->channels(),
                       static_cast<std::size_t>(count * sound->channels()));
        sound->readf(part.data(), count);
        std::ranges::replace_if(part, std::not_fn(IsSound), 0.0f);
    };
    const sf_count_t beginning = sound->samplerate() / 4;
    read(0, beginning);
    rest = [=] { read(beginning, sound->frames() - beginning); };
    return clip;
}

std::shared_ptr<AudioClip> ReadSoundFile(const Path& file) {
    SndfileHandle sound = Open(file);
    // Damaged files may promise any length.
    std::vector<float> samples;
    // Holds 16384 samples, an even number, because the library wants whole moments of one or two
    // channels.
    std::array<float, 1 << 14> block;
    while (sf_count_t count = sound.read(block.data(), block.size()))
        samples.insert(samples.end(), block.begin(), block.begin() + count);
    if (samples.empty() || !std::ranges::all_of(samples, IsSound))
        throw FormatError("The file holds no sound");
    return std::make_shared<AudioClip>(file.stem(), std::move(samples), sound.channels(), sound.samplerate());
}

WavWriter::WavWriter(const Path& file, int channels, int rate)
    : _path(file),
      _file(std::make_shared<SndfileHandle>(file.c_str(), SFM_WRITE, SF_FORMAT_WAV | SF_FORMAT_PCM_16,
                                            channels, rate)) {
    // Without clipping, samples beyond full volume would wrap around to the opposite sign in 16
    // bits.
    _file->command(SFC_SET_CLIPPING, nullptr, SF_TRUE);
    // Brings the lengths in the header up to date after each write.
    _file->command(SFC_SET_UPDATE_HEADER_AUTO, nullptr, SF_TRUE);
    // Adds no samples, but throws at once if the file couldn't be opened.
    Add({});
}

void WavWriter::Add(std::span<const float> samples) {
    auto count = static_cast<sf_count_t>(samples.size());
    // A write that takes fewer samples than given, as on a full disk, is an error too.
    if (_file->error() != SF_ERR_NO_ERROR || _file->write(samples.data(), count) != count)
        throw IoError("Can't write " + _path.string());
}

void WriteWavFile(const Path& file, const AudioClip& clip) {
    WavWriter(file, clip.GetChannels(), clip.GetRate()).Add(clip.GetSamples());
}

}  // namespace Engine
