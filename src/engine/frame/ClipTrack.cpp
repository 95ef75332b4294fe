/*
 * Moves the clock of one clip, forwards or back, and gathers the events that it passes. Advance
 * goes as far as the end in its way, wraps there and repeats with the rest of the step; false
 * tells the mixer that the clip is over.
 */
#include "engine/frame/ClipTrack.h"

namespace Engine {

bool ClipTrack::Advance(float seconds, std::vector<std::string>& events) {
    if (!_clip) return false;
    WrapMode mode = Wrap == WrapMode::Default ? _clip->GetWrapMode() : Wrap;
    float length = GetLength();
    float way = seconds * Speed * (_isReturning ? -1.0f : 1.0f);
    while (true) {
        float target = Time + way;
        bool isForward = way > 0;
        bool isAtEnd = isForward ? target >= length : way < 0 && target <= 0;
        if (!isAtEnd) {
            MoveTo(target, events);
            return true;
        }
        float end = isForward ? length : 0;
        MoveTo(end, events);
        if (mode == WrapMode::ClampForever) return true;
        if (mode == WrapMode::Default || mode == WrapMode::Once) return false;
        // The remainder of a division by a length of 0 would turn the clock into NaN.
        if (length <= 0) return true;
        // However long the frame was, no more than two further rounds are told.
        way = std::fmod(target - end, 2 * length);
        if (mode == WrapMode::PingPong) {
            // At 1.8 s of a 2 s clip, a step of 1 s turns at 2 and comes back to 1.2; a loop would
            // arrive at 0.8.
            _isReturning = !_isReturning;
            way = -way;
        } else {
            Time = isForward ? 0 : length;
            _isFresh = true;
        }
    }
}

void ClipTrack::Rewind() {
    Time = 0;
    _isFresh = true;
    _isReturning = false;
}

void ClipTrack::MoveTo(float time, std::vector<std::string>& events) {
    std::vector<const ClipEvent*> passed;
    for (const ClipEvent& event : _clip->GetEvents()) {
        bool isOnTheWay =
            time >= Time ? event.time > Time && event.time <= time : event.time < Time && event.time >= time;
        // The move before has already told the events at its starting place, so they count only on
        // a fresh clock.
        if (isOnTheWay || (_isFresh && event.time == Time)) passed.push_back(&event);
    }
    // Events at the same time keep the clip's order; on the way back later times come first.
    std::ranges::stable_sort(passed, [&](const ClipEvent* a, const ClipEvent* b) {
        return time >= Time ? a->time < b->time : a->time > b->time;
    });
    for (const ClipEvent* event : passed) events.push_back(event->call);
    Time = time;
    _isFresh = false;
}

}  // namespace Engine
