#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/drawing/Image.h"
#include "engine/sound/AudioClip.h"
#include "engine/video/FilmStream.h"

struct AVFrame;
struct SwsContext;

namespace Engine {

struct FilmPicture {
    Image image;
    /// In seconds, from when to when it is seen.
    double start = 0;
    double end = 0;
};

/// A track of sound.
struct FilmTrack {
    /// Three letters, as "eng"; may be empty.
    std::string language;
    int channels = 0;
    int rate = 0;
};

/// The pictures of a film, one after the other.
class FilmPictures {
public:
    explicit FilmPictures(FilmSource source, std::function<bool()> isCancelled = {});
    ~FilmPictures();

    /// False at the end. The picture's old memory is used again.
    bool Read(FilmPicture& picture);
    /// The next picture is the one that is seen at that time.
    void Seek(double seconds);
    /// In seconds, of the longest track; 0 if the film doesn't tell.
    double GetLength() const;
    std::vector<FilmTrack> GetSoundTracks() const;

private:
    void Convert(const AVFrame& frame, Image& image);
    void PrepareConverter(const AVFrame& frame);
    void MakeRoom(const AVFrame& frame);
    double GetDuration(const AVFrame& frame) const;

    FilmStream _stream;
    SwsContext* _converter = nullptr;
    /// The converter writes whole blocks, for which an `Image` has no room.
    AVFrame* _converted = nullptr;
    double _wantedFrom = 0;
};

/// All of a track's sound. One that no memory holds is a FormatError.
std::shared_ptr<AudioClip> ReadFilmSound(const FilmSource& source, int track,
                                         std::function<bool()> isCancelled = {});

}  // namespace Engine
