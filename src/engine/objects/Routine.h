#pragma once

#include <coroutine>
#include <cstdint>
#include <exception>
#include <memory>
#include <utility>
#include <vector>

namespace Engine {

class Component;
class Routine;

/// Something that a routine can wait for; it is asked once a frame.
class Waitable {
public:
    virtual ~Waitable() = default;
    virtual bool IsDone() = 0;
};

// What a routine can `co_await`, beside any shared Waitable and another routine.
struct NextFrame {};
struct EndOfFrame {};
/// Game time: stands still while time does.
struct Seconds {
    float length;
};
struct UnscaledSeconds {
    float length;
};

/// Tells a started routine apart from the others, and outlives it.
class RoutineHandle {
public:
    bool IsRunning() const { return _state && _state->isRunning; }
    /// A routine may stop itself: it ends where it next waits.
    void Stop() const {
        if (_state) _state->isRunning = false;
    }

private:
    friend class Routines;
    friend class Routine;
    struct State {
        bool isRunning = true;
    };
    std::shared_ptr<State> _state;
};

/// What a suspended routine waits for.
class Wait {
public:
    enum class Kind { NextFrame, EndOfFrame, Seconds, UnscaledSeconds, Until, Routine };

    Wait() = default;
    Wait(NextFrame) {}
    Wait(EndOfFrame) : _kind(Kind::EndOfFrame) {}
    Wait(Seconds seconds) : _kind(Kind::Seconds), _seconds(seconds.length) {}
    Wait(UnscaledSeconds seconds) : _kind(Kind::UnscaledSeconds), _seconds(seconds.length) {}
    Wait(std::shared_ptr<Waitable> until)
        : _kind(until ? Kind::Until : Kind::NextFrame), _until(std::move(until)) {}
    Wait(RoutineHandle handle);
    Wait(Routine&& routine);

    Kind GetKind() const { return _kind; }

private:
    friend class Routine;

    void Begin();
    /// Whether the wait is over now; an inner routine makes its step here.
    bool IsOver(bool isEndOfFrame);
    /// True when the inner routine has ended. Its error is kept for the routine that waits.
    bool IsInnerDone(bool (*step)(Routine&, bool), bool isEndOfFrame);

    Kind _kind = Kind::NextFrame;
    float _seconds = 0;
    double _end = 0;
    std::uint64_t _frame = 0;
    std::shared_ptr<Waitable> _until;
    std::shared_ptr<Routine> _inner;
    bool _isInnerBegun = false;
    std::exception_ptr _innerError;
};

/// Work that spans frames: a function that waits with `co_await`. Pass its arguments by value, never make a
/// capturing lambda one, and keep temporaries out of `co_await` expressions.
class [[nodiscard]] Routine {
public:
    struct promise_type;
    using Coroutine = std::coroutine_handle<promise_type>;

    struct promise_type {
        Wait wait;
        std::exception_ptr error;

        Routine get_return_object() { return Routine(Coroutine::from_promise(*this)); }
        std::suspend_always initial_suspend() noexcept { return {}; }
        std::suspend_always final_suspend() noexcept { return {}; }
        void return_void() {}
        void unhandled_exception() { error = std::current_exception(); }

        template <class T>
        auto await_transform(T&& awaited) {
            wait = Wait(std::forward<T>(awaited));
            wait.Begin();
            return Awaiter{this};
        }
    };

    Routine() = default;
    Routine(Routine&& other) noexcept : _coroutine(std::exchange(other._coroutine, nullptr)) {}
    Routine& operator=(Routine&& other) noexcept {
        std::swap(_coroutine, other._coroutine);
        return *this;
    }
    ~Routine() {
        if (_coroutine) _coroutine.destroy();
    }

    bool IsDone() const { return !_coroutine || _coroutine.done(); }
    /// Runs up to the next wait, whether the present one is over or not. False when the routine has ended. An
    /// error of the routine reaches the caller.
    bool Step();
    /// What it waits for since the last step.
    Wait& GetWait() { return _coroutine.promise().wait; }
    /// Makes the next step if the present wait is over. False when the routine has ended.
    bool Advance(bool isEndOfFrame);

private:
    struct Awaiter {
        promise_type* promise;
        /// An inner routine that never had to wait doesn't cost a frame.
        bool await_ready() const {
            return promise->wait._innerError || (promise->wait._inner && promise->wait._inner->IsDone());
        }
        void await_suspend(std::coroutine_handle<>) const {}
        void await_resume() const;
    };

    explicit Routine(Coroutine coroutine) : _coroutine(coroutine) {}

    Coroutine _coroutine;
};

/// The routines that components have started.
class Routines {
public:
    static RoutineHandle Start(Component& owner, Routine routine);
    static void StopAll(const Component& owner);
    /// One step for each routine whose wait is over.
    static void Advance(bool isEndOfFrame);
    /// Cleans up what ended routines leave behind. Their owners must still be in memory.
    static void ForgetEnded();

private:
    struct Running;
    static std::vector<std::unique_ptr<Running>>& All();
};

}  // namespace Engine
