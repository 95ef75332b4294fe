#include "engine/platform/FramePacer.h"

#include <algorithm>
#include <thread>
#include <utility>

namespace Engine {

float FramePacer::Wait() {
    std::this_thread::sleep_until(_due);
    Clock::time_point now = Clock::now();
    // Frames after a late one are hardly shorter than others: what moves by the frame would jump.
    _due = std::max(_due + FrameLength, now + FrameLength * 9 / 10);
    return std::chrono::duration<float>(now - std::exchange(_last, now)).count();
}

void FramePacer::Restart() {
    *this = {};
}

}  // namespace Engine
