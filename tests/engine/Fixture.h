#pragma once

#include <gtest/gtest.h>

#include <chrono>
#include <functional>
#include <string>
#include <thread>
#include <vector>

#include "engine/base/Log.h"
#include "engine/base/MainThread.h"
#include "engine/base/Workers.h"
#include "engine/content/Resources.h"
#include "engine/device/Screen.h"
#include "engine/frame/FrameLoop.h"
#include "engine/objects/Lifecycle.h"

namespace Engine {

/// Collects what the program logs while it exists.
class LogRecorder {
public:
    std::vector<std::string> Lines;
    std::vector<std::string> Problems;

    bool HasProblem(std::string_view part) const {
        for (const std::string& line : Problems) {
            if (line.find(part) != std::string::npos) return true;
        }
        return false;
    }

private:
    Log::Subscription _subscription{[this](LogSeverity severity, const std::string& text) {
        (severity == LogSeverity::Message ? Lines : Problems).push_back(text);
    }};
};

/// Plays frames until the condition holds; false when that takes more than 10 s.
inline bool PlayUntil(const std::function<bool()>& condition) {
    auto end = std::chrono::steady_clock::now() + std::chrono::seconds(10);
    while (!condition()) {
        if (std::chrono::steady_clock::now() > end) return false;
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
        FrameLoop::Step(1.0f / 60);
    }
    return true;
}

/// A test with a world of its own: empty before, gone after, and seen on the usual screen.
class WorldTest : public testing::Test {
protected:
    void TearDown() override {
        Resources::Clear();
        Lifecycle::DestroyEverything();
        // Messages that are still on their way must not reach the next test.
        MainThread::RunPosted();
        Workers::SetRepeatable(false);
        Screen::Width = 1024;
        Screen::Height = 768;
    }

    static void Play(int frames, float seconds = 1.0f / 60) {
        for (int i = 0; i < frames; ++i) FrameLoop::Step(seconds);
    }

    LogRecorder Logged;
};

}  // namespace Engine
