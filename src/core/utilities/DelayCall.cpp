/*
 * Keeps functions that wait to be run and runs them from UpdateRunner's update callback. Timed
 * calls count down in a list of records, while calls for a later frame pass through two events,
 * first queued and then due. The first use of the shared store hooks both update functions in.
 * Cancelling reaches timed calls only.
 */
#include "core/utilities/DelayCall.h"

#include <algorithm>
#include <cstdint>
#include <vector>

#include "core/debugging/Devevid.h"
#include "core/utilities/UpdateRunner.h"
#include "engine/base/Time.h"

namespace Vexly::Utilities {

using Debugging::Devevid;

namespace {

struct TimeDelayedCall {
    float SecondsRemaining;
    Engine::Event<> Callback;
    std::string Tag;
    int ID;
    // Set once the call has run or was cancelled; BySeconds may then overwrite the record.
    bool IsComplete = false;
};

struct Calls {
    /// Completed records are used again.
    std::vector<TimeDelayedCall> timed;
    Engine::Event<> queued;
    Engine::Event<> due;
};

Calls& GetCalls();

/// Never 0, so that callers can use 0 for no call.
int GetNextID() {
    // After 65535 the counter wraps to 0 and is raised once more, so the next ID is 1.
    static std::uint16_t lastID = 0;
    if (++lastID == 0) ++lastID;
    return lastID;
}

void InvokeTimedCall(const Engine::Event<>& callback) {
    try {
        callback();
    } catch (const std::exception& error) {
        Devevid::LogError("DelayCall",
                          "Unable to invoke delayed call '[Non-Debug Build]' as an exception was thrown");
        Devevid::LogException("DelayCall", error);
    }
}

void TimedCallsUpdate() {
    auto& calls = GetCalls().timed;
    // A callback may add further calls, which can move the records.
    for (std::size_t i = 0; i < calls.size(); ++i) {
        if (calls[i].IsComplete) continue;
        // With 0.5 seconds left and frames of 0.2, this leaves 0.3, then 0.1, then about -0.1, so
        // the call runs in the third update.
        calls[i].SecondsRemaining -= Engine::Time::Delta();
        if (calls[i].SecondsRemaining > 0) continue;
        int id = calls[i].ID;
        // The callback is taken out of the record first, so it stays valid while it runs even if a
        // new call makes the list grow.
        InvokeTimedCall(std::exchange(calls[i].Callback, {}));
        // A callback that cancels its own call frees the record for the next one.
        if (calls[i].ID == id) calls[i].IsComplete = true;
    }
}

void InvokeDueCalls(const Engine::Event<>& callbacks) {
    try {
        callbacks();
    } catch (const Engine::ObjectDestroyedError& error) {
        Devevid::LogErrorFormat(
            "DelayCall",
            "The object behind a delayed call has been destroyed. Cancel requests that are "
            "no longer needed before cleaning up. {0}",
            {error.what()});
    } catch (const std::exception& error) {
        Devevid::LogException("DelayCall", error);
    }
}

void InvokeDelayedCalls() {
    Calls& calls = GetCalls();
    InvokeDueCalls(std::exchange(calls.due, {}));
    // Whatever the due calls queue while they run is moved to due here, and so runs in the next
    // update.
    calls.due = std::exchange(calls.queued, {});
}

Calls& GetCalls() {
    static Calls calls = [] {
        UpdateRunner::UpdateCallback.Add(TimedCallsUpdate);
        UpdateRunner::UpdateCallback.Add(InvokeDelayedCalls);
        return Calls();
    }();
    return calls;
}

Engine::Event<> Owned(DelayCall::Callback callback, const Engine::Tracked* owner) {
    Engine::Event<> event;
    event.Add(std::move(callback), owner);
    return event;
}

template <class Matches>
bool Cancel(Matches matches) {
    bool isFound = false;
    for (TimeDelayedCall& call : GetCalls().timed) {
        // Finished records still carry their old ID and tag, so they must not count as found.
        if (call.IsComplete || !matches(call)) continue;
        call.IsComplete = true;
        call.Callback.Clear();
        isFound = true;
    }
    return isFound;
}

}  // namespace

int DelayCall::BySeconds(float length, Callback callback, const Engine::Tracked* owner, std::string tag) {
    UpdateRunner::CreateInstance();
    TimeDelayedCall call{length, Owned(std::move(callback), owner), std::move(tag), GetNextID()};
    int id = call.ID;
    auto& calls = GetCalls().timed;
    auto free = std::ranges::find_if(calls, &TimeDelayedCall::IsComplete);
    if (free == calls.end())
        calls.push_back(std::move(call));
    else
        *free = std::move(call);
    return id;
}

void DelayCall::ByOneFrame(Callback callback, const Engine::Tracked* owner) {
    UpdateRunner::CreateInstance();
    GetCalls().queued.Add(std::move(callback), owner);
}

bool DelayCall::CancelWithID(int callID) {
    return Cancel([&](const TimeDelayedCall& call) { return call.ID == callID; });
}

bool DelayCall::CancelWithTag(std::string_view callTag) {
    // Calls made without a tag have an empty one, so without this check an empty text would cancel
    // all of them.
    return !callTag.empty() && Cancel([&](const TimeDelayedCall& call) { return call.Tag == callTag; });
}

}  // namespace Vexly::Utilities
