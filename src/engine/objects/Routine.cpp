/*
 * Runs coroutines in steps across frames and keeps the list of those started. Start lists a
 * routine and takes its first step at once; each later Advance asks the stored wait whether it is
 * over and, if so, resumes the coroutine up to its next co_await. Stopping merely clears a flag
 * shared through the handle; ForgetEnded destroys the coroutine later.
 */
#include "engine/objects/Routine.h"

#include <algorithm>

#include "engine/base/Log.h"
#include "engine/base/Time.h"
#include "engine/objects/Component.h"

namespace Engine {

namespace {

// Lets a routine wait for another that was started separately. An empty handle counts as ended, so
// that wait lasts just until the next frame.
class UntilEnded : public Waitable {
public:
    explicit UntilEnded(RoutineHandle handle) : _handle(std::move(handle)) {}
    bool IsDone() override { return !_handle.IsRunning(); }

private:
    RoutineHandle _handle;
};

}  // namespace

Wait::Wait(RoutineHandle handle)
    : _kind(Kind::Until), _until(std::make_shared<UntilEnded>(std::move(handle))) {}

Wait::Wait(Routine&& routine) : _kind(Kind::Routine), _inner(std::make_shared<Routine>(std::move(routine))) {}

void Wait::Begin() {
    _frame = Time::Frame();
    if (_kind == Kind::Seconds) _end = Time::Now() + _seconds;
    if (_kind == Kind::UnscaledSeconds) _end = Time::UnscaledNow() + _seconds;
    // The inner routine takes its first step inside the co_await; if it ends there, await_ready
    // lets the outer one go on without suspending.
    if (_kind == Kind::Routine && !std::exchange(_isInnerBegun, true))
        IsInnerDone([](Routine& inner, bool) { return inner.Step(); }, false);
}

bool Wait::IsInnerDone(bool (*step)(Routine&, bool), bool isEndOfFrame) {
    try {
        return !step(*_inner, isEndOfFrame);
    } catch (...) {
        // Kept for await_resume, so that the error surfaces at the co_await of the routine that
        // waits.
        _innerError = std::current_exception();
        return true;
    }
}

bool Wait::IsOver(bool isEndOfFrame) {
    if (_kind == Kind::Routine) {
        return IsInnerDone([](Routine& inner, bool atEnd) { return inner.Advance(atEnd); }, isEndOfFrame);
    }
    if (isEndOfFrame) return _kind == Kind::EndOfFrame;
    // A wait begun in frame 10 ends in frame 11 at the earliest, even one of zero seconds.
    if (Time::Frame() <= _frame) return false;
    switch (_kind) {
        case Kind::NextFrame:
            return true;
        case Kind::Seconds:
            return Time::Now() >= _end;
        case Kind::UnscaledSeconds:
            return Time::UnscaledNow() >= _end;
        case Kind::Until:
            return _until->IsDone();
        default:
            return false;
    }
}

bool Routine::Step() {
    if (IsDone()) return false;
    _coroutine.resume();
    // Taken out so that it is thrown once; the coroutine is at its final suspension by now and
    // counts as done.
    if (auto error = std::exchange(_coroutine.promise().error, nullptr)) std::rethrow_exception(error);
    return !_coroutine.done();
}

bool Routine::Advance(bool isEndOfFrame) {
    if (IsDone()) return false;
    return GetWait().IsOver(isEndOfFrame) ? Step() : true;
}

void Routine::Awaiter::await_resume() const {
    // Moving the wait out frees the finished inner routine when this returns, not at the next
    // co_await.
    Wait over = std::exchange(promise->wait, {});
    if (over._innerError) std::rethrow_exception(over._innerError);
}

struct Routines::Running {
    Ref<Component> owner;
    Routine routine;
    RoutineHandle handle;

    template <class Work>
    void Guarded(Work work) {
        try {
            if (!work()) handle.Stop();
        } catch (const std::exception& error) {
            handle.Stop();
            Log::Exception("A routine of " + (owner ? owner->GetName() : "a destroyed object"), error);
        }
    }
};

std::vector<std::unique_ptr<Routines::Running>>& Routines::All() {
    static std::vector<std::unique_ptr<Running>> all;
    return all;
}

RoutineHandle Routines::Start(Component& owner, Routine routine) {
    RoutineHandle handle;
    handle._state = std::make_shared<RoutineHandle::State>();
    // Listed before its first step, so that the step can stop it with all others of its owner.
    All().push_back(std::make_unique<Running>(Running{owner, std::move(routine), handle}));
    // Held by pointer, the entry stays put even if this step starts more routines and the list
    // reallocates.
    Running& running = *All().back();
    running.Guarded([&] { return running.routine.Step(); });
    return handle;
}

void Routines::StopAll(const Component& owner) {
    for (auto& running : All()) {
        if (running->owner == &owner) running->handle.Stop();
    }
}

void Routines::Advance(bool isEndOfFrame) {
    // Those started meanwhile have made their step of this frame.
    std::size_t count = All().size();
    for (std::size_t i = 0; i < count; ++i) {
        Running& running = *All()[i];
        if (running.handle.IsRunning())
            running.Guarded([&] { return running.routine.Advance(isEndOfFrame); });
    }
    ForgetEnded();
}

void Routines::ForgetEnded() {
    std::vector<std::unique_ptr<Running>> ended;
    do {
        // What a routine leaves behind cleans up as it goes, and may start or stop others: the list must be
        // whole.
        ended.clear();
        auto first = std::ranges::stable_partition(
            All(), [](const auto& running) { return running->handle.IsRunning(); });
        // Moved out first, so that the erase drops empty pointers and the destructors run at the
        // next clear. Routines that those destructors stop are caught by the following round.
        std::ranges::move(first, std::back_inserter(ended));
        All().erase(first.begin(), first.end());
    } while (!ended.empty());
}

}  // namespace Engine
