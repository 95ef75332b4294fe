#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/files/FileSystem.h"
#include "engine/video/Film.h"

namespace Engine {

/// A film that content refers to. Its pictures are read only while it plays.
struct VideoClip {
    std::string name;
    Path file;
    /// In seconds.
    double length = 0;
    std::vector<FilmTrack> tracks;
};

/// A missing or damaged film is a FormatError.
std::shared_ptr<VideoClip> ReadVideoClip(const Path& file);

}  // namespace Engine
