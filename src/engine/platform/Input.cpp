/*
 * Turns what the window reports at any moment into input that holds still for a whole frame.
 * Reports and key changes gather in one shared state until Advance applies them. Advance belongs
 * at the start of each frame, since it also forgets ended touches and clears the movement of the
 * others. Reports that come too early for a touch's phase are queued again for the next frame.
 */
#include "engine/platform/Input.h"

#include <algorithm>
#include <bitset>
#include <utility>

#include "engine/base/Time.h"

namespace Engine::Input {

namespace {

/// Taps that follow each other within this time and this many pixels belong together.
constexpr double QuickTapSeconds = 0.3;
constexpr float QuickTapDistance = 40;

enum class Happening { Press, Move, Release, Cancel };

struct Report {
    Happening happening;
    Pointer pointer;
    Vector2 position;
};

struct LastTap {
    double time = -1;
    Vector2 position;
    int count = 0;
};

// The lists of touches and pointers share their places: whatever adds or erases one in the first
// must do so in the second.
struct State {
    std::vector<Report> reports;
    std::vector<Touch> touches;
    /// Whose touch it is, place by place.
    std::vector<Pointer> pointers;
    LastTap lastTap;
    bool isMultiTouchEnabled = true;
    std::bitset<KeyCount> down;
    std::bitset<KeyCount> pressed, released;
    std::bitset<KeyCount> wentDown, wentUp;
    bool areKeysInUse = false;
};

State& Now() {
    static State state;
    return state;
}

std::size_t BitOf(Key key) {
    return static_cast<std::size_t>(key);
}

Touch* Find(Pointer pointer) {
    State& state = Now();
    auto place = std::ranges::find(state.pointers, pointer);
    return place == state.pointers.end() ? nullptr
                                         : &state.touches[std::size_t(place - state.pointers.begin())];
}

void ForgetEndedTouches() {
    State& state = Now();
    // Backwards, so that erasing leaves the places still to be visited where they are.
    for (std::size_t i = state.touches.size(); i-- > 0;) {
        if (!state.touches[i].IsOver()) continue;
        state.touches.erase(state.touches.begin() + std::ptrdiff_t(i));
        state.pointers.erase(state.pointers.begin() + std::ptrdiff_t(i));
    }
}

// With 0 and 2 in use the answer is 1. An ended touch keeps its number until it is forgotten.
int FreeFingerId() {
    int id = 0;
    while (std::ranges::count(Now().touches, id, &Touch::FingerId) > 0) ++id;
    return id;
}

int CountTap(Vector2 position) {
    LastTap& last = Now().lastTap;
    // Each tap is measured against the one before, from press to press: at 0, 0.2 and 0.4 seconds
    // in one place they count 1, 2, 3. A time below 0 means that there was none yet.
    bool isQuick = last.time >= 0 && Time::UnscaledNow() - last.time <= QuickTapSeconds &&
                   (position - last.position).Length() <= QuickTapDistance;
    last = {Time::UnscaledNow(), position, isQuick ? last.count + 1 : 1};
    return last.count;
}

void Begin(const Report& report) {
    State& state = Now();
    // The refused finger gets no touch, so its moves and release are dropped in Advance as well.
    if (!state.isMultiTouchEnabled && !state.touches.empty()) return;
    Touch touch;
    touch.FingerId = FreeFingerId();
    touch.Position = report.position;
    touch.TapCount = CountTap(report.position);
    state.touches.push_back(touch);
    state.pointers.push_back(report.pointer);
    state.areKeysInUse = false;
}

void Continue(Touch& touch, const Report& report) {
    if (report.happening != Happening::Cancel) {
        touch.DeltaPosition += report.position - touch.Position;
        touch.Position = report.position;
    }
    if (report.happening == Happening::Release) touch.Phase = TouchPhase::Ended;
    if (report.happening == Happening::Cancel) touch.Phase = TouchPhase::Cancelled;
    if (report.happening == Happening::Move && !(touch.DeltaPosition == Vector2{}))
        touch.Phase = TouchPhase::Moved;
}

/// A touch begins, moves or ends in a frame. What follows waits for the next one, so that a tap within a
/// single frame is seen as a tap, and a stroke to its end.
bool MustWait(const Report& report, const Touch* touch) {
    // Once one report of a finger waits, its later ones must too, or they would overtake it.
    if (std::ranges::count(Now().reports, report.pointer, &Report::pointer) > 0) return true;
    // Press, move and release between two frames become Began, Moved and Ended in three frames. A
    // new press by the same pointer waits until its ended touch is forgotten.
    return touch && (touch->Phase == TouchPhase::Began || touch->IsOver() ||
                     (touch->Phase == TouchPhase::Moved && report.happening == Happening::Release));
}

}  // namespace

const std::vector<Touch>& GetTouches() {
    return Now().touches;
}

bool WentDown(Key key) {
    return Now().wentDown[BitOf(key)];
}
bool WentUp(Key key) {
    return Now().wentUp[BitOf(key)];
}
bool IsDown(Key key) {
    return Now().down[BitOf(key)];
}

bool AreKeysInUse() {
    return Now().areKeysInUse;
}

bool IsMultiTouchEnabled() {
    return Now().isMultiTouchEnabled;
}
void SetMultiTouchEnabled(bool isEnabled) {
    Now().isMultiTouchEnabled = isEnabled;
}

void Press(Pointer pointer, Vector2 position) {
    Now().reports.push_back({Happening::Press, pointer, position});
}
void Move(Pointer pointer, Vector2 position) {
    Now().reports.push_back({Happening::Move, pointer, position});
}
void Release(Pointer pointer, Vector2 position) {
    Now().reports.push_back({Happening::Release, pointer, position});
}

void CancelTouches() {
    State& state = Now();
    // A press that still waits has no touch yet, but would begin one later; it is cancelled, too.
    std::vector<Pointer> pointers = state.pointers;
    for (const Report& report : state.reports) {
        if (report.happening == Happening::Press) pointers.push_back(report.pointer);
    }
    for (Pointer pointer : pointers) state.reports.push_back({Happening::Cancel, pointer, {}});
}

void PressKey(Key key) {
    if (!Now().down[BitOf(key)]) Now().pressed.set(BitOf(key));
}
void ReleaseKey(Key key) {
    Now().released.set(BitOf(key));
}

void Advance() {
    State& state = Now();
    ForgetEndedTouches();
    for (Touch& touch : state.touches) {
        touch.Phase = TouchPhase::Stationary;
        touch.DeltaPosition = {};
        touch.DeltaTime = Time::UnscaledDelta();
    }
    // The queue is emptied first: MustWait then finds only what this pass has put back.
    for (const Report& report : std::exchange(state.reports, {})) {
        Touch* touch = Find(report.pointer);
        if (MustWait(report, touch))
            state.reports.push_back(report);
        else if (touch)
            Continue(*touch, report);
        else if (report.happening == Happening::Press)
            Begin(report);
    }
    state.wentDown = std::exchange(state.pressed, {});
    // A release counts only for a key that was down or goes down now. One tapped between two
    // frames has both wentDown and wentUp set, and isn't down.
    state.wentUp = std::exchange(state.released, {}) & (state.down | state.wentDown);
    state.down = (state.down | state.wentDown) & ~state.wentUp;
    if (std::bitset<KeyCount>(state.wentDown).reset(BitOf(Key::Back)).any()) state.areKeysInUse = true;
}

void Reset() {
    Now() = {};
}

}  // namespace Engine::Input
