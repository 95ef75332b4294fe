#pragma once

#include <gtest/gtest.h>

#include <string>
#include <vector>

#include "engine/base/Log.h"
#include "engine/base/MainThread.h"
#include "engine/content/Resources.h"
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

/// A test with a world of its own: empty before, gone after.
class WorldTest : public testing::Test {
protected:
    void TearDown() override {
        Resources::Clear();
        Lifecycle::DestroyEverything();
        // Messages that are still on their way must not reach the next test.
        MainThread::RunPosted();
    }

    static void Play(int frames, float seconds = 1.0f / 60) {
        for (int i = 0; i < frames; ++i) FrameLoop::Step(seconds);
    }

    LogRecorder Logged;
};

}  // namespace Engine
