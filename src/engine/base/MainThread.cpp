#include "engine/base/MainThread.h"

#include <exception>
#include <mutex>
#include <vector>

#include "engine/base/Log.h"

namespace Engine::MainThread {

namespace {

std::mutex Mutex;
std::vector<std::function<void()>> Posted;

}  // namespace

void Post(std::function<void()> function) {
    std::lock_guard lock(Mutex);
    Posted.push_back(std::move(function));
}

void RunPosted() {
    std::vector<std::function<void()>> due;
    {
        std::lock_guard lock(Mutex);
        due.swap(Posted);
    }
    for (auto& function : due) {
        try {
            function();
        } catch (const std::exception& error) {
            Log::Exception("A posted call", error);
        }
    }
}

}  // namespace Engine::MainThread
