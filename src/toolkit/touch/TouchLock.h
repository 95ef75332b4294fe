#pragma once

#include <functional>
#include <vector>

#include "engine/base/Ref.h"

namespace Vexly::TouchInput {

/// Keeps fingers out for as long as it is held:
///     _noTouches.Hold();
/// They are back when nobody holds one. Screens that open in the meantime don't feel it, unless it is for all
/// of them.
class TouchLock {
public:
    enum class Reach { ThisScreen, EveryScreen };

    /// Which screen is on top. Without screens there is only one place for all.
    inline static std::function<const Engine::Tracked*()> FindScreen = [] { return nullptr; };
    static bool IsAnyInForce();

    explicit TouchLock(Reach reach = Reach::ThisScreen) : _reach(reach) {}
    ~TouchLock() { Release(); }
    TouchLock(const TouchLock&) = delete;
    TouchLock& operator=(const TouchLock&) = delete;

    /// Cancels all touches. Held again it is for the screen that is on top now.
    void Hold();
    void Release();

private:
    bool IsInForce() const { return _reach == Reach::EveryScreen || _screen == FindScreen(); }

    inline static std::vector<const TouchLock*> s_held;

    const Reach _reach;
    Engine::Ref<const Engine::Tracked> _screen;
};

}  // namespace Vexly::TouchInput
