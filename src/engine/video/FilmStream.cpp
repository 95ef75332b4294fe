#include "engine/video/FilmStream.h"

#include <fmt/format.h>

#include <cmath>
#include <utility>
#include <vector>

#include "engine/base/Errors.h"
#include "engine/drawing/Image.h"
#include "engine/video/FilmFile.h"

extern "C" {
#include <libavcodec/avcodec.h>
#include <libavformat/avformat.h>
}

namespace Engine {

namespace {

/// The library knows others, which are lists of addresses that it would go to.
constexpr const char* KindsOfFilms = "mp4,webm";

// A few bytes of a film can claim any number of pictures, and the library lists them all for each track.

/// Room for four bytes a pixel and some edges, or for a list of hours.
constexpr std::size_t LargestBlock = 5 * MostForeignPixels;
constexpr int MostTracks = 16;

}  // namespace

void FilmStream::Deleter::operator()(AVFormatContext* format) const {
    avformat_close_input(&format);
}
void FilmStream::Deleter::operator()(AVCodecContext* codec) const {
    avcodec_free_context(&codec);
}
void FilmStream::Deleter::operator()(AVFrame* frame) const {
    av_frame_free(&frame);
}
void FilmStream::Deleter::operator()(AVPacket* packet) const {
    av_packet_free(&packet);
}
void FilmStream::Deleter::operator()(AVIOContext* memory) const {
    av_free(memory->buffer);
    avio_context_free(&memory);
}

FilmStream::FilmStream(FilmSource source, Kind kind, int track, std::function<bool()> isCancelled)
    : _source(std::move(source)),
      _isCancelled(std::move(isCancelled)),
      _frame(av_frame_alloc()),
      _packet(av_packet_alloc()) {
    // What goes wrong is told by our own errors.
    av_log_set_level(AV_LOG_QUIET);
    av_max_alloc(LargestBlock);
    Open();
    Choose(kind, track);
    OpenCodec();
}

FilmStream::~FilmStream() = default;

void FilmStream::Check(int result, const char* action) const {
    if (result >= 0) return;
    char reason[AV_ERROR_MAX_STRING_SIZE] = {};
    av_strerror(result, reason, sizeof reason);
    throw FormatError(fmt::format("The film {} can't be {}: {}", _source.address, action, reason));
}

void FilmStream::ReadFromMemory(AVFormatContext& format) {
    constexpr int size = 32 * 1024;
    auto* buffer = static_cast<unsigned char*>(av_malloc(size));
    _memory.reset(avio_alloc_context(buffer, size, 0, this, &ReadPart, nullptr, &MoveTo));
    format.pb = _memory.get();
}

int FilmStream::ReadPart(void* stream, std::uint8_t* part, int size) {
    auto& film = *static_cast<FilmStream*>(stream);
    std::size_t count = film._source.content->copy(reinterpret_cast<char*>(part),
                                                   static_cast<std::size_t>(size), film._position);
    film._position += count;
    return count > 0 ? static_cast<int>(count) : AVERROR_EOF;
}

std::int64_t FilmStream::MoveTo(void* stream, std::int64_t offset, int origin) {
    auto& film = *static_cast<FilmStream*>(stream);
    const auto size = static_cast<std::int64_t>(film._source.content->size());
    if (origin == AVSEEK_SIZE) return size;
    // The library counts from the start alone.
    if (origin != SEEK_SET || offset < 0 || offset > size) return AVERROR(EINVAL);
    film._position = static_cast<std::size_t>(offset);
    return offset;
}

void FilmStream::Open() {
    AVFormatContext* format = avformat_alloc_context();
    if (_source.content) ReadFromMemory(*format);
    if (_isCancelled) {
        auto ask = [](void* stream) { return static_cast<FilmStream*>(stream)->_isCancelled() ? 1 : 0; };
        format->interrupt_callback = {ask, this};
    }
    AVDictionary* options = nullptr;
    av_dict_set(&options, "protocol_whitelist", "file", 0);
    av_dict_set(&options, "format_whitelist", KindsOfFilms, 0);
    av_dict_set_int(&options, "max_streams", MostTracks, 0);
    // Else a file's name could be taken for one of the library's own commands.
    const std::string url = (_source.address.starts_with("file:") ? "" : "file:") + _source.address;
    // On failure the library has freed the context.
    int result = avformat_open_input(&format, url.c_str(), nullptr, &options);
    av_dict_free(&options);
    Check(result, "opened");
    _format.reset(format);
    LookIntoStreams();
}

/// The library decodes the first pictures to learn what they are, and mustn't take more memory than we do.
void FilmStream::LookIntoStreams() {
    std::vector<AVDictionary*> options(_format->nb_streams);
    for (AVDictionary*& option : options) av_dict_set_int(&option, "max_pixels", MostForeignPixels, 0);
    int result = avformat_find_stream_info(_format.get(), options.data());
    for (AVDictionary*& option : options) av_dict_free(&option);
    Check(result, "read");
}

void FilmStream::Choose(Kind kind, int track) {
    AVMediaType type = kind == Kind::Pictures ? AVMEDIA_TYPE_VIDEO : AVMEDIA_TYPE_AUDIO;
    for (unsigned i = 0; i < _format->nb_streams; ++i) {
        AVStream* stream = _format->streams[i];
        bool isWanted = stream->codecpar->codec_type == type && track-- == 0;
        if (isWanted) _stream = static_cast<int>(i);
        stream->discard = isWanted ? AVDISCARD_DEFAULT : AVDISCARD_ALL;
    }
    if (_stream < 0) throw FormatError(fmt::format("The film {} lacks the track asked for", _source.address));
}

void FilmStream::OpenCodec() {
    const AVCodecParameters* parameters = GetStream().codecpar;
    const AVCodec* codec = avcodec_find_decoder(parameters->codec_id);
    if (!codec) throw FormatError(fmt::format("The film {} is of an unknown kind", _source.address));
    _codec.reset(avcodec_alloc_context3(codec));
    Check(avcodec_parameters_to_context(_codec.get(), parameters), "understood");
    // More threads would read ahead further than anybody needs.
    _codec->thread_count = 1;
    _codec->max_pixels = MostForeignPixels;
    // Else what it leaves out at the start of a sound shifts the rest.
    _codec->pkt_timebase = GetStream().time_base;
    Check(avcodec_open2(_codec.get(), codec, nullptr), "decoded");
}

const AVStream& FilmStream::GetStream() const {
    return *_format->streams[_stream];
}

double FilmStream::ToSeconds(std::int64_t timestamp) const {
    return static_cast<double>(timestamp) * av_q2d(GetStream().time_base);
}

const AVFrame* FilmStream::Read() {
    while (true) {
        int result = avcodec_receive_frame(_codec.get(), _frame.get());
        if (result == AVERROR_EOF) {
            if (IsWholeFilm(*_format->pb)) return nullptr;
            throw FormatError(fmt::format("The film {} is cut off", _source.address));
        }
        if (result == AVERROR(EAGAIN)) {
            FeedCodec();
            continue;
        }
        Check(result, "decoded");
        if (_frame->decode_error_flags || _frame->flags & AV_FRAME_FLAG_CORRUPT)
            throw FormatError(fmt::format("The film {} is damaged", _source.address));
        return _frame.get();
    }
}

void FilmStream::FeedCodec() {
    while (true) {
        // The library asks only while it waits for a file.
        if (_isCancelled && _isCancelled()) Check(AVERROR_EXIT, "read");
        int result = av_read_frame(_format.get(), _packet.get());
        if (result == AVERROR_EOF) {
            Check(avcodec_send_packet(_codec.get(), nullptr), "decoded");
            return;
        }
        Check(result, "read");
        bool isWanted = _packet->stream_index == _stream;
        if (isWanted) result = avcodec_send_packet(_codec.get(), _packet.get());
        av_packet_unref(_packet.get());
        Check(result, "decoded");
        if (isWanted) return;
    }
}

void FilmStream::Seek(double seconds) {
    auto timestamp = static_cast<std::int64_t>(std::floor(seconds / av_q2d(GetStream().time_base)));
    Check(av_seek_frame(_format.get(), _stream, timestamp, AVSEEK_FLAG_BACKWARD), "wound");
    avcodec_flush_buffers(_codec.get());
}

}  // namespace Engine
