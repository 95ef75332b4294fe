/*
 * Turns the decoded frames of a `FilmStream` into RGBA images, and into interleaved sound samples
 * at the mixer's rate. Pictures are pulled one at a time: `FilmPictures::Read` takes a frame,
 * works out when it is seen, and converts it with a converter and a buffer that are kept from one
 * picture to the next. `Seek` winds the stream and notes the wanted time, and the `Read` after it
 * skips up to there. `ReadFilmSound` instead decodes a whole track in one call, passing its frames
 * through one `Resampler`.
 */
#include "engine/video/Film.h"

#include <fmt/format.h>

#include <algorithm>
#include <array>
#include <cmath>
#include <new>
#include <span>
#include <utility>

#include "engine/base/Errors.h"
#include "engine/sound/Mixer.h"

extern "C" {
#include <libavcodec/avcodec.h>
#include <libavformat/avformat.h>
#include <libavutil/imgutils.h>
#include <libavutil/opt.h>
#include <libswresample/swresample.h>
#include <libswscale/swscale.h>
}

namespace Engine {

namespace {

/// In seconds.
constexpr double LongestSound = 10 * 60;

/// Samples a second. No film has others, and the further from the mixer's, the more memory it takes to
/// convert.
constexpr int LowestRate = 8000;
constexpr int HighestRate = 192000;

/// Films that don't tell have HD's from more pixels on than old television had, as everywhere.
AVColorSpace GetColorMatrix(const AVFrame& frame) {
    if (frame.colorspace != AVCOL_SPC_UNSPECIFIED) return frame.colorspace;
    // 720 * 576 is 414720 pixels, so 640 by 480 (307200) gets the older matrix and 1280 by 720
    // (921600) that of HD.
    return frame.width * frame.height > 720 * 576 ? AVCOL_SPC_BT709 : AVCOL_SPC_SMPTE170M;
}

// Gathers a track as floats of one or two channels. The converter holds some samples back between
// calls, so `AppendRest` has to follow the last `Append`, or the end of the sound is missing.
class Resampler {
public:
    Resampler() = default;
    ~Resampler() { swr_free(&_context); }
    Resampler(const Resampler&) = delete;
    Resampler& operator=(const Resampler&) = delete;

    int GetChannels() const { return _channels; }

    /// Is silent until the frame begins, and leaves out what comes before the film's start.
    void Append(const AVFrame& frame, double start, std::vector<float>& samples) {
        if (!_context) Open(frame);
        // The converter is set up for the first frame's kind and would misread the samples of
        // another.
        if (GetKind(frame) != _kind) throw FormatError("A film's sound changes its kind midway");
        // The library counts this time in units of one over the product of both rates, hence the
        // two factors. The call has to come before the frame is converted, as it adds silence or
        // drops samples to bring the output to that time.
        swr_next_pts(_context, std::llround(start * frame.sample_rate * Mixer::Rate));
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
        // Six channels are mixed down to two, while one stays one.
        _channels = std::min(frame.ch_layout.nb_channels, 2);
        AVChannelLayout layout;
        av_channel_layout_default(&layout, _channels);
        swr_alloc_set_opts2(&_context, &layout, AV_SAMPLE_FMT_FLT, Mixer::Rate,
                            const_cast<AVChannelLayout*>(&frame.ch_layout),
                            static_cast<AVSampleFormat>(frame.format), frame.sample_rate, 0, nullptr);
        // Takes effect in `swr_init`, so it has to be set before. It pins the start of the output
        // to time 0, from which the first frame's padding or trimming is reckoned.
        av_opt_set_int(_context, "first_pts", 0, 0);
        if (!_context || swr_init(_context) < 0) throw FormatError("A film's sound can't be played");
    }

    // `swr_get_out_samples` gives an upper bound, so `samples` first grows by that much and is
    // then cut to what was written. Counts are per channel: 1000 in stereo are 2000 floats. A null
    // input makes the converter hand out what it still holds. After a failure `samples` is as long
    // as before.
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
    av_frame_free(&_converted);
}

double FilmPictures::GetLength() const {
    // The duration is in millionths of a second: 2500000 gives 2.5. An unknown one is a huge
    // negative number, which becomes 0.
    return std::max(0.0, static_cast<double>(_stream.GetFormat().duration) / AV_TIME_BASE);
}

// A track's place in this list is the number `ReadFilmSound` takes, because `FilmStream` counts
// the sound streams in the same order.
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
        picture.start = _stream.ToSeconds(frame->best_effort_timestamp);
        picture.end = picture.start + GetDuration(*frame);
        // After a seek, decoding begins at an earlier picture. With 0.04 seconds each and 5.02
        // wanted, the one from 4.96 to 5.00 is passed over unconverted, and the one from 5.00 to
        // 5.04 is returned.
        if (picture.end <= _wantedFrom) continue;
        Convert(*frame, picture.image);
        return true;
    }
    return false;
}

double FilmPictures::GetDuration(const AVFrame& frame) const {
    if (frame.pkt_duration > 0) return _stream.ToSeconds(frame.pkt_duration);
    double rate = av_q2d(_stream.GetStream().avg_frame_rate);
    // At 25 pictures a second this is 0.04. An unknown rate of 0/0 is no number, fails the
    // comparison and falls back to a thirtieth.
    return rate > 0 ? 1 / rate : 1.0 / 30;
}

void FilmPictures::Seek(double seconds) {
    _wantedFrom = std::clamp(seconds, 0.0, GetLength());
    _stream.Seek(_wantedFrom);
}

void FilmPictures::Convert(const AVFrame& frame, Image& image) {
    if (frame.width > LargestImageSide || frame.height > LargestImageSide)
        throw FormatError("The film's pictures are too large to show");
    if (image.width != frame.width || image.height != frame.height) image = Image(frame.width, frame.height);
    PrepareConverter(frame);
    MakeRoom(frame);
    sws_scale(_converter, frame.data, frame.linesize, 0, frame.height, _converted->data,
              _converted->linesize);
    // Our rows begin at the bottom.
    const int row = 4 * frame.width;
    // Starts at the image's last row and steps backwards: of three rows, 0, 1 and 2 go to 2, 1 and
    // 0. Only `row` bytes of each are copied, since the buffer's own rows may be longer.
    av_image_copy_plane(image.At(0, frame.height - 1), -row, _converted->data[0], _converted->linesize[0],
                        row, frame.height);
}

void FilmPictures::PrepareConverter(const AVFrame& frame) {
    // Returns the same converter while size and format stay as they were. Otherwise it frees the
    // old one, so the member has to take the result even when that is null.
    _converter = sws_getCachedContext(_converter, frame.width, frame.height,
                                      static_cast<AVPixelFormat>(frame.format), frame.width, frame.height,
                                      AV_PIX_FMT_RGBA, SWS_BILINEAR, nullptr, nullptr, nullptr);
    if (!_converter) throw FormatError("The film's pictures are of an unknown kind");
    // Set for each frame, as matrix and range may change without a new converter being made. The
    // output has the full range; contrast and saturation are fixed-point numbers in which 1 << 16
    // means 1.
    const int* matrix = sws_getCoefficients(GetColorMatrix(frame));
    constexpr int unchanged = 1 << 16;
    sws_setColorspaceDetails(_converter, matrix, frame.color_range == AVCOL_RANGE_JPEG, matrix, 1, 0,
                             unchanged, unchanged);
}

void FilmPictures::MakeRoom(const AVFrame& frame) {
    if (_converted && _converted->width == frame.width && _converted->height == frame.height) return;
    av_frame_free(&_converted);
    _converted = av_frame_alloc();
    _converted->format = AV_PIX_FMT_RGBA;
    _converted->width = frame.width;
    _converted->height = frame.height;
    if (av_frame_get_buffer(_converted, 0) < 0) throw std::bad_alloc();
}

std::shared_ptr<AudioClip> ReadFilmSound(const FilmSource& source, int track,
                                         std::function<bool()> isCancelled) {
    FilmStream stream(source, FilmStream::Kind::Sound, track, std::move(isCancelled));
    Resampler resampler;
    std::vector<float> samples;
    double length = 0;
    while (const AVFrame* frame = stream.Read()) {
        double start = stream.ToSeconds(frame->best_effort_timestamp);
        // A gap counts too, as it is filled with silence: at length 2, a frame of 1024 samples at
        // 48000 a second that starts at 3 makes it about 3.02.
        length = std::max(length, start) + static_cast<double>(frame->nb_samples) / frame->sample_rate;
        // Has to come before `Append`, which would already take the memory for the silence of a
        // far-off start.
        if (length > LongestSound || start < -LongestSound)
            throw FormatError("The sound of the film " + source.address + " is too long");
        resampler.Append(*frame, start, samples);
    }
    resampler.AppendRest(samples);
    return std::make_shared<AudioClip>(source.address, std::move(samples), resampler.GetChannels(),
                                       Mixer::Rate);
}

}  // namespace Engine
