/*
 * Decodes a sound file held in memory into interleaved float samples with the FFmpeg libraries.
 * The container reads the bytes through MemoryFile, its packets go to the codec, and the codec's
 * frames go through a converter that brings them to float and at most two channels. The three are
 * opened in this order, since each needs the one before. DecodeSound turns a FormatError into the
 * text of the result's problem.
 */
#include "engine/modules/SoundDecoder.h"

extern "C" {
#include <libavcodec/avcodec.h>
#include <libavformat/avformat.h>
#include <libswresample/swresample.h>
}

#include <algorithm>
#include <memory>

#include "engine/base/Errors.h"

namespace Engine {

namespace {

// Makes a deleter for unique_ptr from a library function that takes the address of a pointer.
template <auto Free>
struct Freed {
    template <class T>
    void operator()(T* object) const {
        Free(&object);
    }
};

// The library may have replaced the buffer it was given, so the current one is read from the
// context. Freeing the context doesn't free it.
void FreeIo(AVIOContext** io) {
    av_freep(&(*io)->buffer);
    avio_context_free(io);
}

/// A file in memory, as the decoder reads it.
struct MemoryFile {
    Bytes bytes;
    std::size_t position = 0;

    // Gives what is left when more is asked for. The end needs its own code, as the library
    // doesn't take 0 for it. The position never passes the size, so the subtraction can't wrap.
    static int Read(void* self, std::uint8_t* to, int size) {
        auto& file = *static_cast<MemoryFile*>(self);
        std::size_t count = std::min(file.bytes.size() - file.position, static_cast<std::size_t>(size));
        if (count == 0) return AVERROR_EOF;
        std::copy_n(file.bytes.data() + file.position, count, to);
        file.position += count;
        return static_cast<int>(count);
    }
    // AVSEEK_SIZE asks for the size and moves nothing. From position 40, SEEK_CUR with 10 leads to
    // 50. A target outside the file is refused and leaves the position alone; the very end is
    // allowed.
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

// The library reports errors as negative numbers. Other results pass through, such as the index of
// a track.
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
            // The packet is used again for the next read, so its data must be let go first.
            av_packet_unref(packet.get());
            // Emptied after each packet, since a decoder with a full output takes no more input.
            TakeFrames();
        }
        // An empty packet announces the end, and the decoder gives out the frames it has held
        // back.
        avcodec_send_packet(_codec.get(), nullptr);
        TakeFrames();
        // Moves the samples out, so a decoder is good for one call.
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
        // On failure this frees the container itself, so the unique_ptr takes it over only
        // afterwards.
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
        // Mono stays mono, and six channels are mixed down to two. The rate is the same on both
        // sides.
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
            // With an unchanged rate, each moment of the frame needs one value per channel: 1024
            // moments in stereo take 2048.
            _samples.resize(start + static_cast<std::size_t>(_frame->nb_samples * _channels));
            // Taken after the resize, which may have moved the storage.
            auto* to = reinterpret_cast<std::uint8_t*>(_samples.data() + start);
            swr_convert(_converter.get(), &to, _frame->nb_samples,
                        const_cast<const std::uint8_t**>(_frame->extended_data), _frame->nb_samples);
        }
    }

    // Members go in reverse order, so the container closes before the reader and the bytes it
    // draws on. The library holds the address of this member, so the decoder must stay where it
    // was made.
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

}  // namespace

// C linkage keeps the name plain, so that the library's user can look it up.
extern "C" DecodedSound DecodeSound(Bytes file) {
    av_log_set_level(AV_LOG_QUIET);
    DecodedSound sound;
    try {
        SoundDecoder decoder(std::move(file));
        // If this throws, the samples stay empty and channels and rate stay 0.
        sound.samples = decoder.Decode();
        sound.channels = decoder.GetChannels();
        sound.rate = decoder.GetRate();
    } catch (const FormatError& error) {
        sound.problem = error.what();
    }
    return sound;
}

}  // namespace Engine
