/*
 * Queues functions from any thread under a lock and runs them in the order posted.
 */
#include "engine/base/MainThread.h"

#include <mutex>
#include <vector>

#include "engine/base/Try.h"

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
        // Taking the whole list lets the functions run without the lock, so they may call Post;
        // what they add waits for the next RunPosted.
        due.swap(Posted);
    }
    for (auto& function : due) Try("A posted call", function);
}

}  // namespace Engine::MainThread
