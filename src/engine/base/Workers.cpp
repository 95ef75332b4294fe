/*
 * Runs work on other threads and hands each result back through a done callback, called by whoever
 * calls Deliver. InTurn jobs finish in the order they were queued, while Run jobs finish as they
 * become ready. The queues themselves have no lock, so queueing, Deliver and Abandon belong on one
 * thread.
 */
#include "engine/base/Workers.h"

#include <algorithm>
#include <atomic>
#include <deque>
#include <future>
#include <semaphore>
#include <thread>

#include "engine/base/Try.h"

namespace Engine::Workers {

namespace {

struct Job {
    // Futures from std::async wait for their work when destroyed, so dropping a job blocks until
    // it ends.
    std::future<void> work;
    std::function<void()> done;
};

using Jobs = std::deque<Job>;

Jobs& InOrder() {
    static Jobs jobs;
    return jobs;
}

Jobs& Others() {
    static Jobs jobs;
    return jobs;
}

bool MustRepeat = false;
std::atomic<bool> IsEnding = false;

/// One processor stays the game's: scenes need dozens of pictures at once, and its frames would come late.
class Processor {
public:
    Processor() { GetFree().acquire(); }
    ~Processor() { GetFree().release(); }
    Processor(const Processor&) = delete;
    Processor& operator=(const Processor&) = delete;

private:
    static std::counting_semaphore<>& GetFree() {
        // The processor count may be reported as 0; the maximum still leaves one place. Eight
        // processors give seven.
        static std::counting_semaphore<> free(std::max(2u, std::thread::hardware_concurrency()) - 1);
        return free;
    }
};

/// Many answers at once would make one long frame.
constexpr std::chrono::milliseconds MostPerFrame{8};

Job TakeFirst(Jobs& jobs) {
    Job job = std::move(jobs.front());
    jobs.pop_front();
    return job;
}

void Finish(Job job) {
    Try("Work beside the game", [&] {
        // Waits if needed and rethrows what the work threw, so done is skipped and Try logs the
        // error.
        job.work.get();
        job.done();
    });
}

}  // namespace

void Run(std::function<void()> work, std::function<void()> done) {
    Others().push_back({std::async(std::launch::async, std::move(work)), std::move(done)});
}

void InTurn(std::function<void()> work, std::function<void()> done) {
    auto workInTurn = [work = std::move(work)] {
        // Taken inside the work, so the new thread waits for a place and not the caller.
        Processor own;
        work();
    };
    InOrder().push_back({std::async(std::launch::async, std::move(workInTurn)), std::move(done)});
}

void InTurn(std::function<void()> done) {
    std::promise<void> nothing;
    nothing.set_value();
    // An already finished job, so done is called once everything queued before it has been
    // delivered.
    InOrder().push_back({nothing.get_future(), std::move(done)});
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
        // Repeatable runs wait for every job, so timing can't change which frame gets a result.
        if (MustRepeat) return true;
        return Clock::now() < end && job.work.wait_for(std::chrono::seconds(0)) == std::future_status::ready;
    };
    // Stops at the first unfinished job to keep the order. Counting beforehand leaves jobs queued
    // by a callback for the next call.
    for (std::size_t left = InOrder().size(); left > 0 && isDue(InOrder().front()); --left)
        Finish(TakeFirst(InOrder()));
    for (std::size_t left = Others().size(); left > 0; --left) {
        Job job = TakeFirst(Others());
        if (isDue(job))
            Finish(std::move(job));
        else
            Others().push_back(std::move(job));
    }
}

void Abandon() {
    // Set before clearing, which waits for running work: work that polls IsAbandoned can stop
    // early. The done callbacks are dropped.
    IsEnding = true;
    InOrder().clear();
    Others().clear();
    IsEnding = false;
}

bool IsAbandoned() {
    return IsEnding;
}

}  // namespace Engine::Workers
