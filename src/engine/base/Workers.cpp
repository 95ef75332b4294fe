#include "engine/base/Workers.h"

#include <deque>
#include <future>

#include "engine/base/Try.h"

namespace Engine::Workers {

namespace {

struct Job {
    std::future<void> work;
    std::function<void()> done;
};

std::deque<Job>& Jobs() {
    static std::deque<Job> jobs;
    return jobs;
}

bool MustRepeat = false;
/// Many answers at once would make one long frame.
constexpr std::chrono::milliseconds MostPerFrame{8};

}  // namespace

void Run(std::function<void()> work, std::function<void()> done) {
    Jobs().push_back({std::async(std::launch::async, std::move(work)), std::move(done)});
}

void SetRepeatable(bool isRepeatable) {
    MustRepeat = isRepeatable;
}

bool IsRepeatable() {
    return MustRepeat;
}

void Deliver() {
    using Clock = std::chrono::steady_clock;
    Clock::time_point end = Clock::now() + MostPerFrame;
    auto isDue = [&](const Job& job) {
        if (MustRepeat) return true;
        return Clock::now() < end && job.work.wait_for(std::chrono::seconds(0)) == std::future_status::ready;
    };
    for (std::size_t left = Jobs().size(); left > 0 && isDue(Jobs().front()); --left) {
        Job job = std::move(Jobs().front());
        Jobs().pop_front();
        Try("Work beside the game", [&] {
            job.work.get();
            job.done();
        });
    }
}

void Abandon() {
    Jobs().clear();
}

}  // namespace Engine::Workers
