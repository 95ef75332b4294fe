#include "engine/video/Film.h"

#include <fmt/format.h>

#include <algorithm>
#include <array>
#include <span>
#include <utility>

#include "engine/base/Errors.h"
#include "engine/sound/Mixer.h"

extern "C" {
#include <libavcodec/avcodec.h>
#include <libavformat/avformat.h>
#include <libswresample/swresample.h>
#include <libswscale/swscale.h>
}

namespace Engine {

namespace {

/// Tracks of one film may differ in length by this much, in seconds.
constexpr double Tolerance = 0.5;
/// Also in seconds.
constexpr double LongestSound = 10 * 60;

/// Samples a second. No film has others, and the further from the mixer's, the more memory it takes to
/// convert.
constexpr int LowestRate = 8000;
constexpr int HighestRate = 192000;

class Resampler {
public:
    Resampler() = default;
    ~Resampler() { swr_free(&_context); }
    Resampler(const Resampler&) = delete;
    Resampler& operator=(const Resampler&) = delete;

    int GetChannels() const { return _channels; }

    void Append(const AVFrame& frame, std::vector<float>& samples) {
        if (!_context) Open(frame);
        if (GetKind(frame) != _kind) throw FormatError("A film's sound changes its kind midway");
        Convert(const_cast<const std::uint8_t**>(frame.extended_data), frame.nb_samples, samples);
    }
    void AppendRest(std::vector<float>& samples) {
        if (_context) Convert(nullptr, 0, samples);
    }

private:
    /// Format, rate, channels.
    using Kind = std::array<int, 3>;
    static Kind GetKind(const AVFrame& frame) {
        return {frame.format, frame.sample_rate, frame.ch_layout.nb_channels};
    }

    /// The film's head may promise another kind.
    void Open(const AVFrame& frame) {
        if (frame.sample_rate < LowestRate || frame.sample_rate > HighestRate)
            throw FormatError(fmt::format("No film has {} samples a second", frame.sample_rate));
        _kind = GetKind(frame);
        _channels = std::min(frame.ch_layout.nb_channels, 2);
        AVChannelLayout layout;
        av_channel_layout_default(&layout, _channels);
        swr_alloc_set_opts2(&_context, &layout, AV_SAMPLE_FMT_FLT, Mixer::Rate,
                            const_cast<AVChannelLayout*>(&frame.ch_layout),
                            static_cast<AVSampleFormat>(frame.format), frame.sample_rate, 0, nullptr);
        if (!_context || swr_init(_context) < 0) throw FormatError("A film's sound can't be played");
    }

    void Convert(const std::uint8_t** in, int given, std::vector<float>& samples) {
        int most = swr_get_out_samples(_context, given);
        std::size_t before = samples.size();
        samples.resize(before + static_cast<std::size_t>(most * _channels));
        auto* out = reinterpret_cast<std::uint8_t*>(samples.data() + before);
        int count = swr_convert(_context, &out, most, in, given);
        samples.resize(before + static_cast<std::size_t>(std::max(count, 0) * _channels));
    }

    SwrContext* _context = nullptr;
    Kind _kind{};
    int _channels = 1;
};

}  // namespace

FilmPictures::FilmPictures(FilmSource source, std::function<bool()> isCancelled)
    : _stream(std::move(source), FilmStream::Kind::Pictures, 0, std::move(isCancelled)) {}

FilmPictures::~FilmPictures() {
    sws_freeContext(_converter);
}

double FilmPictures::GetLength() const {
    const AVStream& stream = _stream.GetStream();
    if (stream.duration > 0) return _stream.ToSeconds(stream.duration);
    return std::max(0.0, static_cast<double>(_stream.GetFormat().duration) / AV_TIME_BASE);
}

std::vector<FilmTrack> FilmPictures::GetSoundTracks() const {
    std::vector<FilmTrack> tracks;
    for (const AVStream* stream : std::span(_stream.GetFormat().streams, _stream.GetFormat().nb_streams)) {
        if (stream->codecpar->codec_type != AVMEDIA_TYPE_AUDIO) continue;
        const AVDictionaryEntry* language = av_dict_get(stream->metadata, "language", nullptr, 0);
        tracks.push_back({language ? language->value : "", stream->codecpar->ch_layout.nb_channels,
                          stream->codecpar->sample_rate});
    }
    return tracks;
}

bool FilmPictures::Read(FilmPicture& picture) {
    while (const AVFrame* frame = _stream.Read()) {
        double rate = av_q2d(_stream.GetStream().avg_frame_rate);
        picture.start = _stream.ToSeconds(frame->best_effort_timestamp);
        picture.end = picture.start + (rate > 0 ? 1 / rate : 1.0 / 30);
        _end = picture.end;
        if (picture.end <= _wantedFrom) continue;
        Convert(*frame, picture.image);
        return true;
    }
    CheckEnd();
    return false;
}

void FilmPictures::CheckEnd() const {
    if (_end + Tolerance >= GetLength()) return;
    throw FormatError(fmt::format("The film ends after {:.1f} of {:.1f} seconds", _end, GetLength()));
}

void FilmPictures::Seek(double seconds) {
    _wantedFrom = std::clamp(seconds, 0.0, GetLength());
    _stream.Seek(_wantedFrom);
}

void FilmPictures::Convert(const AVFrame& frame, Image& image) {
    if (frame.width > LargestImageSide || frame.height > LargestImageSide)
        throw FormatError("The film's pictures are too large to show");
    if (image.width != frame.width || image.height != frame.height) image = Image(frame.width, frame.height);
    _converter = sws_getCachedContext(_converter, frame.width, frame.height,
                                      static_cast<AVPixelFormat>(frame.format), frame.width, frame.height,
                                      AV_PIX_FMT_RGBA, SWS_BILINEAR, nullptr, nullptr, nullptr);
    if (!_converter) throw FormatError("The film's pictures are of an unknown kind");
    // Our rows begin at the bottom.
    std::uint8_t* top[] = {image.At(0, frame.height - 1)};
    int stride[] = {-4 * frame.width};
    sws_scale(_converter, frame.data, frame.linesize, 0, frame.height, top, stride);
}

std::shared_ptr<AudioClip> ReadFilmSound(const FilmSource& source, int track,
                                         std::function<bool()> isCancelled) {
    FilmStream stream(source, FilmStream::Kind::Sound, track, std::move(isCancelled));
    Resampler resampler;
    std::vector<float> samples;
    double length = 0;
    while (const AVFrame* frame = stream.Read()) {
        length += static_cast<double>(frame->nb_samples) / frame->sample_rate;
        if (length > LongestSound)
            throw FormatError("The sound of the film " + source.address + " is too long");
        resampler.Append(*frame, samples);
    }
    resampler.AppendRest(samples);
    return std::make_shared<AudioClip>(source.address, std::move(samples), resampler.GetChannels(),
                                       Mixer::Rate);
}

}  // namespace Engine
