#include "engine/platform/FramePacer.h"

#include <SDL.h>

#include <algorithm>
#include <thread>
#include <utility>

namespace Engine {

float FramePacer::Wait() {
    // What a finger does in the second half of the wait shows at once, without making later frames earlier.
    std::this_thread::sleep_until(_due - FrameLength / 2);
    const auto rest = std::chrono::floor<std::chrono::milliseconds>(_due - Clock::now());
    const bool isTouched = rest.count() > 0 && SDL_WaitEventTimeout(nullptr, static_cast<int>(rest.count()));
    if (!isTouched) std::this_thread::sleep_until(_due);
    Clock::time_point now = Clock::now();
    // Frames after a late one are hardly shorter than others: what moves by the frame would jump.
    _due = std::max(_due + FrameLength, now + FrameLength * 9 / 10);
    return std::chrono::duration<float>(now - std::exchange(_last, now)).count();
}

void FramePacer::Restart() {
    *this = {};
}

}  // namespace Engine
