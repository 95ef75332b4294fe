#pragma once

#include <condition_variable>
#include <deque>
#include <mutex>
#include <optional>
#include <thread>

#include "engine/video/Film.h"

namespace Engine {

/// Reads a film ahead of its showing, on a thread of its own. In runs that repeat exactly, its answers wait
/// for that thread.
class FilmReader {
public:
    /// The film begins at the time; without a track it is silent.
    FilmReader(FilmSource source, std::optional<int> track, double startTime);
    ~FilmReader();

    /// The sound and the first picture are there, or never will be.
    bool IsReady() const;
    /// What went wrong; empty while all is well.
    std::string GetError() const;
    /// None for a silent film.
    const std::shared_ptr<AudioClip>& GetSound() const { return _sound; }

    /// Exchanges the picture for the next one, once it is time for that.
    bool TakeIfDue(double time, FilmPicture& picture);
    /// True when the last picture was taken.
    bool IsAtEnd() const;
    /// The next picture is the one that is seen at that time.
    void Seek(double seconds);

private:
    void Work(std::stop_token stop);
    void ReadAll(std::stop_token stop);
    /// False when the reading has to stop.
    bool WaitForRoom(std::stop_token stop);
    void Deliver(FilmPicture picture, bool isThere);
    void AwaitNext(std::unique_lock<std::mutex>& lock) const;
    bool IsNextKnown() const { return !_pictures.empty() || _isAtEnd || !_error.empty(); }

    const FilmSource _source;
    const std::optional<int> _track;
    // Written before the first picture comes, and never again.
    std::shared_ptr<AudioClip> _sound;

    mutable std::mutex _mutex;
    mutable std::condition_variable_any _changed;
    std::deque<FilmPicture> _pictures;
    std::vector<FilmPicture> _spare;
    std::optional<double> _wanted;
    bool _isAtEnd = false;
    std::string _error;
    std::jthread _thread;
};

}  // namespace Engine
