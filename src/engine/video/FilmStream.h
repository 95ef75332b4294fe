#pragma once

#include <cstdint>
#include <functional>
#include <memory>
#include <string>

struct AVCodecContext;
struct AVFormatContext;
struct AVFrame;
struct AVIOContext;
struct AVPacket;
struct AVStream;

namespace Engine {

struct FilmSource {
    /// Its path; or where its content came from.
    std::string address;
    /// None for a file.
    std::shared_ptr<const std::string> content = {};
};

/// One track of a film, read by FFmpeg's libraries. A missing or damaged film is a FormatError of the call
/// that meets the damage. One thread at a time.
class FilmStream {
public:
    enum class Kind { Pictures, Sound };

    /// `track` counts those of the same kind. Long calls end with an error once `isCancelled` answers true.
    FilmStream(FilmSource source, Kind kind, int track, std::function<bool()> isCancelled = {});
    ~FilmStream();
    FilmStream(const FilmStream&) = delete;
    FilmStream& operator=(const FilmStream&) = delete;

    /// The next frame, until the following call; none at the end, unless the film was cut off there.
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
        void operator()(AVIOContext* memory) const;
        void operator()(AVPacket* packet) const;
    };

    void ReadFromMemory(AVFormatContext& format);
    static int ReadPart(void* stream, std::uint8_t* part, int size);
    static std::int64_t MoveTo(void* stream, std::int64_t offset, int origin);
    void Open();
    void LookIntoStreams();
    void Choose(Kind kind, int track);
    void OpenCodec();
    void FeedCodec();
    void Check(int result, const char* action) const;

    const FilmSource _source;
    std::function<bool()> _isCancelled;
    std::size_t _position = 0;
    std::unique_ptr<AVIOContext, Deleter> _memory;
    std::unique_ptr<AVFormatContext, Deleter> _format;
    std::unique_ptr<AVCodecContext, Deleter> _codec;
    std::unique_ptr<AVFrame, Deleter> _frame;
    std::unique_ptr<AVPacket, Deleter> _packet;
    int _stream = -1;
};

}  // namespace Engine
