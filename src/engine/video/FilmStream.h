#pragma once

#include <functional>
#include <memory>
#include <string>

struct AVCodecContext;
struct AVFormatContext;
struct AVFrame;
struct AVPacket;
struct AVStream;

namespace Engine {

/// One track of a film, read by FFmpeg's libraries. A missing or damaged film is a FormatError of the call
/// that meets the damage. One thread at a time.
class FilmStream {
public:
    enum class Kind { Pictures, Sound };

    /// The address is a path or a URL; `track` counts those of the same kind. Long calls end with an error
    /// once `isCancelled` answers true.
    FilmStream(const std::string& address, Kind kind, int track, std::function<bool()> isCancelled = {});
    ~FilmStream();
    FilmStream(const FilmStream&) = delete;
    FilmStream& operator=(const FilmStream&) = delete;

    /// The next frame, until the following call; none at the end.
    const AVFrame* Read();
    /// The next frame is one that stands before that time or at it.
    void Seek(double seconds);

    const AVFormatContext& GetFormat() const { return *_format; }
    const AVStream& GetStream() const;
    const AVCodecContext& GetCodec() const { return *_codec; }
    double ToSeconds(std::int64_t timestamp) const;

private:
    struct Deleter {
        void operator()(AVFormatContext* format) const;
        void operator()(AVCodecContext* codec) const;
        void operator()(AVFrame* frame) const;
        void operator()(AVPacket* packet) const;
    };

    void Open();
    void Choose(Kind kind, int track);
    void OpenCodec();
    void FeedCodec();
    void Check(int result, const char* action) const;

    std::string _address;
    std::function<bool()> _isCancelled;
    std::unique_ptr<AVFormatContext, Deleter> _format;
    std::unique_ptr<AVCodecContext, Deleter> _codec;
    std::unique_ptr<AVFrame, Deleter> _frame;
    std::unique_ptr<AVPacket, Deleter> _packet;
    int _stream = -1;
};

}  // namespace Engine
