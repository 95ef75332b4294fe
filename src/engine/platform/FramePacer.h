#pragma once

#include <chrono>

namespace Engine {

/// Keeps the frames of a real run apart: 60 a second, never more, since some motions count frames.
class FramePacer {
public:
    /// Waits until the next frame is due. The seconds since the last one, however many.
    float Wait();
    /// The next frame is due at once and lasts as long as any other.
    void Restart();

private:
    using Clock = std::chrono::steady_clock;

    Clock::time_point _last = Clock::now() - FrameLength;
    Clock::time_point _due = Clock::now();

    static constexpr Clock::duration FrameLength = std::chrono::nanoseconds(1'000'000'000 / 60);
};

}  // namespace Engine
