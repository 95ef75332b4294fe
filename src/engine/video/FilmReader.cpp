/*
 * Decodes a film on a thread of its own and hands over its pictures when they are due. The thread
 * reads the whole sound first, then fills a queue of up to `PicturesAhead` pictures and sleeps
 * until one is taken or a seek comes. `_mutex` guards the queue, the spare pictures, the wanted
 * time, the end mark and the error, and `_changed` wakes either side. Shown pictures go back to
 * the thread as spares, so their memory is used again.
 */
#include "engine/video/FilmReader.h"

#include <utility>

#include "engine/base/Workers.h"

namespace Engine {

namespace {

/// Enough for a moment in which the thread has no processor.
constexpr std::size_t PicturesAhead = 6;

}  // namespace

FilmReader::FilmReader(FilmSource source, std::optional<int> track, double startTime)
    : _source(std::move(source)), _track(track) {
    if (startTime > 0) _wanted = startTime;
    // Started last, when `_wanted` is set, so that needs no lock.
    _thread = std::jthread([this](std::stop_token stop) { Work(std::move(stop)); });
}

// `_thread` is declared last and so destroyed first: it asks for a stop and joins while the
// members it uses still exist.
FilmReader::~FilmReader() = default;

void FilmReader::Work(std::stop_token stop) {
    try {
        ReadAll(stop);
    } catch (const std::exception& error) {
        std::lock_guard lock(_mutex);
        _error = error.what();
    }
    _changed.notify_all();
}

void FilmReader::ReadAll(std::stop_token stop) {
    auto isCancelled = [=] { return stop.stop_requested(); };
    FilmPictures pictures(_source, isCancelled);
    // A track number past the last one leaves the film silent. `_sound` is written without the
    // lock, so others may read it only once `IsReady` is true.
    if (_track && *_track < static_cast<int>(pictures.GetSoundTracks().size()))
        _sound = ReadFilmSound(_source, *_track, isCancelled);
    while (WaitForRoom(stop)) {
        std::unique_lock lock(_mutex);
        // Taking the time out lets `Deliver` notice a seek that arrives during the decoding below,
        // which runs unlocked.
        auto wanted = std::exchange(_wanted, std::nullopt);
        FilmPicture picture;
        if (!_spare.empty()) {
            picture = std::move(_spare.back());
            _spare.pop_back();
        }
        lock.unlock();
        if (wanted) pictures.Seek(*wanted);
        bool isThere = pictures.Read(picture);
        Deliver(std::move(picture), isThere);
    }
}

bool FilmReader::WaitForRoom(std::stop_token stop) {
    std::unique_lock lock(_mutex);
    // A stop ends the wait, but the answer is still true if there is room; then `isCancelled` or a
    // full queue ends the reading.
    return _changed.wait(lock, stop,
                         [&] { return _wanted || (!_isAtEnd && _pictures.size() < PicturesAhead); });
}

void FilmReader::Deliver(FilmPicture picture, bool isThere) {
    std::lock_guard lock(_mutex);
    // Read before the film was wound elsewhere.
    if (_wanted) return;
    if (isThere) _pictures.push_back(std::move(picture));
    _isAtEnd = !isThere;
    _changed.notify_all();
}

void FilmReader::AwaitNext(std::unique_lock<std::mutex>& lock) const {
    if (Workers::IsRepeatable()) _changed.wait(lock, [&] { return IsNextKnown(); });
}

bool FilmReader::IsReady() const {
    std::unique_lock lock(_mutex);
    AwaitNext(lock);
    return IsNextKnown();
}

std::string FilmReader::GetError() const {
    std::lock_guard lock(_mutex);
    // What was read before the damage is still shown.
    return _pictures.empty() ? _error : "";
}

// Gives one picture a call. At time 1.0, with pictures starting at 0.96, 1.00 and 1.04, two calls
// succeed and the third returns false, leaving `picture` as it was.
bool FilmReader::TakeIfDue(double time, FilmPicture& picture) {
    std::unique_lock lock(_mutex);
    AwaitNext(lock);
    if (_pictures.empty() || _pictures.front().start > time) return false;
    std::swap(picture, _pictures.front());
    _spare.push_back(std::move(_pictures.front()));
    _pictures.pop_front();
    _changed.notify_all();
    return true;
}

bool FilmReader::IsAtEnd() const {
    std::unique_lock lock(_mutex);
    AwaitNext(lock);
    // The thread reaches the end while pictures are still waiting to be shown.
    return _isAtEnd && _pictures.empty();
}

void FilmReader::Seek(double seconds) {
    std::lock_guard lock(_mutex);
    for (FilmPicture& picture : _pictures) _spare.push_back(std::move(picture));
    _pictures.clear();
    _wanted = seconds;
    _isAtEnd = false;
    _changed.notify_all();
}

}  // namespace Engine
