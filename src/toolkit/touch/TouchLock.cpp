/*
 * Keeps a list of the locks that are held, and touches are locked while one of them applies to the
 * screen on top.
 */
#include "toolkit/touch/TouchLock.h"

#include <algorithm>

#include "toolkit/touch/TouchManager.h"

namespace Vexly::TouchInput {

bool TouchLock::IsAnyInForce() {
    return std::ranges::any_of(s_held, &TouchLock::IsInForce);
}

void TouchLock::Hold() {
    // Keeps a lock that is held again from being listed twice.
    Release();
    if (!TouchManager::IsInstanceNull()) TouchManager::GetInstance().CancelAllTouches();
    // Looked up after the cancelling, as whoever hears of that may change the screen.
    _screen = FindScreen();
    s_held.push_back(this);
}

void TouchLock::Release() {
    std::erase(s_held, this);
}

}  // namespace Vexly::TouchInput
