#include "engine/sound/SoundFiles.h"

extern "C" {
#include <libavcodec/avcodec.h>
#include <libavformat/avformat.h>
#include <libswresample/swresample.h>
}

#include <algorithm>
#include <bit>
#include <cmath>

#include "engine/base/Errors.h"

namespace Engine {

namespace {

template <auto Free>
struct Freed {
    template <class T>
    void operator()(T* object) const {
        Free(&object);
    }
};

void FreeIo(AVIOContext** io) {
    av_freep(&(*io)->buffer);
    avio_context_free(io);
}

/// A file in memory, as the decoder reads it.
struct MemoryFile {
    Bytes bytes;
    std::size_t position = 0;

    static int Read(void* self, std::uint8_t* to, int size) {
        auto& file = *static_cast<MemoryFile*>(self);
        std::size_t count = std::min(file.bytes.size() - file.position, static_cast<std::size_t>(size));
        if (count == 0) return AVERROR_EOF;
        std::copy_n(file.bytes.data() + file.position, count, to);
        file.position += count;
        return static_cast<int>(count);
    }
    static std::int64_t Seek(void* self, std::int64_t offset, int whence) {
        auto& file = *static_cast<MemoryFile*>(self);
        auto size = static_cast<std::int64_t>(file.bytes.size());
        if (whence == AVSEEK_SIZE) return size;
        if (whence == SEEK_CUR) offset += static_cast<std::int64_t>(file.position);
        if (whence == SEEK_END) offset += size;
        if (offset < 0 || offset > size) return -1;
        file.position = static_cast<std::size_t>(offset);
        return offset;
    }
};

int Checked(int result, const char* what) {
    if (result < 0) throw FormatError(what);
    return result;
}

/// Decodes the first sound track of a file.
class SoundDecoder {
public:
    explicit SoundDecoder(Bytes bytes) : _file{std::move(bytes)} {
        OpenContainer();
        OpenCodec();
        OpenConverter();
    }

    int GetChannels() const { return _channels; }
    int GetRate() const { return _codec->sample_rate; }

    std::vector<float> Decode() {
        std::unique_ptr<AVPacket, Freed<av_packet_free>> packet(av_packet_alloc());
        while (av_read_frame(_container.get(), packet.get()) >= 0) {
            // A damaged packet costs its own sound only.
            if (packet->stream_index == _track) avcodec_send_packet(_codec.get(), packet.get());
            av_packet_unref(packet.get());
            TakeFrames();
        }
        avcodec_send_packet(_codec.get(), nullptr);
        TakeFrames();
        return std::move(_samples);
    }

private:
    void OpenContainer() {
        constexpr int ioBufferSize = 1 << 16;
        auto* buffer = static_cast<std::uint8_t*>(av_malloc(ioBufferSize));
        _io.reset(
            avio_alloc_context(buffer, ioBufferSize, 0, &_file, MemoryFile::Read, nullptr, MemoryFile::Seek));
        AVFormatContext* container = avformat_alloc_context();
        container->pb = _io.get();
        // Playlist formats would open other files and addresses.
        container->format_whitelist = av_strdup("wav,mp3,ogg,flac,aac,aiff,mov,mp4,m4a");
        Checked(avformat_open_input(&container, nullptr, nullptr, nullptr), "This is no known sound format");
        _container.reset(container);
        Checked(avformat_find_stream_info(container, nullptr), "The sound can't be read");
        _track = Checked(av_find_best_stream(container, AVMEDIA_TYPE_AUDIO, -1, -1, nullptr, 0),
                         "The file holds no sound");
    }

    void OpenCodec() {
        const AVCodecParameters* parameters = _container->streams[_track]->codecpar;
        const AVCodec* codec = avcodec_find_decoder(parameters->codec_id);
        if (!codec) throw FormatError("There is no decoder for this sound");
        _codec.reset(avcodec_alloc_context3(codec));
        Checked(avcodec_parameters_to_context(_codec.get(), parameters), "The sound's header is damaged");
        Checked(avcodec_open2(_codec.get(), codec, nullptr), "The sound's header is damaged");
    }

    void OpenConverter() {
        _channels = std::min(_codec->ch_layout.nb_channels, 2);
        AVChannelLayout layout;
        av_channel_layout_default(&layout, _channels);
        SwrContext* converter = nullptr;
        int rate = _codec->sample_rate;
        swr_alloc_set_opts2(&converter, &layout, AV_SAMPLE_FMT_FLT, rate, &_codec->ch_layout,
                            _codec->sample_fmt, rate, 0, nullptr);
        _converter.reset(converter);
        Checked(swr_init(converter), "The sound's channels are damaged");
    }

    void TakeFrames() {
        while (avcodec_receive_frame(_codec.get(), _frame.get()) >= 0) {
            std::size_t start = _samples.size();
            _samples.resize(start + static_cast<std::size_t>(_frame->nb_samples * _channels));
            auto* to = reinterpret_cast<std::uint8_t*>(_samples.data() + start);
            swr_convert(_converter.get(), &to, _frame->nb_samples,
                        const_cast<const std::uint8_t**>(_frame->extended_data), _frame->nb_samples);
        }
    }

    MemoryFile _file;
    std::unique_ptr<AVIOContext, Freed<FreeIo>> _io;
    std::unique_ptr<AVFormatContext, Freed<avformat_close_input>> _container;
    std::unique_ptr<AVCodecContext, Freed<avcodec_free_context>> _codec;
    std::unique_ptr<SwrContext, Freed<swr_free>> _converter;
    std::unique_ptr<AVFrame, Freed<av_frame_free>> _frame{av_frame_alloc()};
    int _track = 0;
    int _channels = 0;
    std::vector<float> _samples;
};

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
    av_log_set_level(AV_LOG_QUIET);
    SoundDecoder decoder(Files::ReadBytes(file));
    auto samples = decoder.Decode();
    if (samples.empty()) throw FormatError("The file holds no sound");
    return std::make_shared<AudioClip>(file.stem(), std::move(samples), decoder.GetChannels(),
                                       decoder.GetRate());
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
    constexpr std::uint16_t plainNumbers = 1;
    constexpr std::uint16_t bits = 16;
    std::uint32_t frameSize = _channels * bits / 8;
    std::string header;
    PutText(header, "RIFF");
    Put(header, _dataSize + 36);
    PutText(header, "WAVE");
    PutText(header, "fmt ");
    Put(header, std::uint32_t{16});
    Put(header, plainNumbers);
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
