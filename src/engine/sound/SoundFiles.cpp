#include "engine/sound/SoundFiles.h"

#include <dlfcn.h>

#include <algorithm>
#include <bit>
#include <cmath>
#include <cstring>

#include "engine/base/Errors.h"
#include "engine/modules/SoundDecoder.h"

namespace Engine {

namespace {

constexpr std::uint16_t PlainNumbers = 1;

/// The sound of a WAV file with plain 16-bit numbers, the form in which this program's own sounds come. None
/// for any other.
std::shared_ptr<AudioClip> ReadPlainWav(const std::string& name, ByteView file) {
    auto read = [&]<class Number>(std::size_t place, Number number) {
        std::memcpy(&number, file.data() + place, sizeof number);
        return number;
    };
    auto isMarked = [&](std::size_t place, std::string_view mark) {
        return file.AsText().substr(place, 4) == mark;
    };
    constexpr std::size_t format = 12, data = 36, start = 44;
    if (file.size() <= start || !isMarked(0, "RIFF") || !isMarked(format, "fmt ") || !isMarked(data, "data"))
        return nullptr;
    int channels = read(format + 10, std::uint16_t{});
    auto rate = read(format + 12, std::uint32_t{});
    bool isPlain =
        read(format + 8, std::uint16_t{}) == PlainNumbers && read(format + 22, std::uint16_t{}) == 16;
    if (!isPlain || channels < 1 || channels > 2 || rate < 1 || rate > 384000) return nullptr;
    // Programs that write as they go leave a length that is too large.
    std::size_t size = std::min<std::size_t>(read(data + 4, std::uint32_t{}), file.size() - start);
    std::size_t frameSize = 2 * static_cast<std::size_t>(channels);
    std::vector<float> samples(size / frameSize * frameSize / 2);
    for (std::size_t i = 0; i < samples.size(); ++i)
        samples[i] = static_cast<float>(read(start + 2 * i, std::int16_t{})) / 32768;
    return std::make_shared<AudioClip>(name, std::move(samples), channels, static_cast<int>(rate));
}

/// Most runs meet no compressed sound, and its decoder brings a hundred libraries into memory.
DecodeSoundFunction* LoadDecoder() {
    Path file = std::filesystem::canonical("/proc/self/exe").parent_path() / "libsound_decoder.so";
    void* module = dlopen(file.c_str(), RTLD_NOW | RTLD_LOCAL);
    void* function = module ? dlsym(module, "DecodeSound") : nullptr;
    if (!function) throw IoError(std::string("Compressed sounds can't be read: ") + dlerror());
    return reinterpret_cast<DecodeSoundFunction*>(function);
}

void PutText(std::string& header, const char* text) {
    header.append(text, 4);
}

template <class Number>
void Put(std::string& header, Number number) {
    static_assert(std::endian::native == std::endian::little);
    header.append(reinterpret_cast<const char*>(&number), sizeof number);
}

}  // namespace

std::shared_ptr<AudioClip> ReadSoundFile(const Path& file) {
    Bytes bytes = Files::ReadBytes(file);
    std::shared_ptr<AudioClip> clip = ReadPlainWav(file.stem(), bytes);
    if (!clip) {
        static DecodeSoundFunction* const decode = LoadDecoder();
        DecodedSound sound = decode(std::move(bytes));
        if (!sound.problem.empty()) throw FormatError(sound.problem);
        clip = std::make_shared<AudioClip>(file.stem(), std::move(sound.samples), sound.channels, sound.rate);
    }
    if (clip->GetSampleCount() == 0) throw FormatError("The file holds no sound");
    return clip;
}

WavWriter::WavWriter(const Path& file, int channels, int rate)
    : _path(file),
      _stream(file, std::ios::binary),
      _channels(static_cast<std::uint32_t>(channels)),
      _rate(static_cast<std::uint32_t>(rate)) {
    Add({});
}

void WavWriter::Add(std::span<const float> samples) {
    std::vector<std::int16_t> numbers(samples.size());
    std::ranges::transform(samples, numbers.begin(), [](float sample) {
        return static_cast<std::int16_t>(std::lround(std::clamp(sample, -1.0f, 1.0f) * 32767));
    });
    auto size = static_cast<std::uint32_t>(samples.size_bytes() / 2);
    _dataSize += size;
    WriteHeader();
    _stream.seekp(0, std::ios::end);
    _stream.write(reinterpret_cast<const char*>(numbers.data()), size);
    _stream.flush();
    if (!_stream) throw IoError("Can't write " + _path.string());
}

void WavWriter::WriteHeader() {
    constexpr std::uint16_t bits = 16;
    std::uint32_t frameSize = _channels * bits / 8;
    std::string header;
    PutText(header, "RIFF");
    Put(header, _dataSize + 36);
    PutText(header, "WAVE");
    PutText(header, "fmt ");
    Put(header, std::uint32_t{16});
    Put(header, PlainNumbers);
    Put(header, static_cast<std::uint16_t>(_channels));
    Put(header, _rate);
    Put(header, _rate * frameSize);
    Put(header, static_cast<std::uint16_t>(frameSize));
    Put(header, bits);
    PutText(header, "data");
    Put(header, _dataSize);
    _stream.seekp(0);
    _stream.write(header.data(), static_cast<std::streamsize>(header.size()));
}

void WriteWavFile(const Path& file, const AudioClip& clip) {
    WavWriter(file, clip.GetChannels(), clip.GetRate()).Add(clip.GetSamples());
}

}  // namespace Engine
