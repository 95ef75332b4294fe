#pragma once

#include "toolkit/touch/TouchEvent.h"

namespace Vexly::TouchInput {

/// Follows a finger from its beginning to its end.
class ITouchable {
public:
    /// True claims the touch.
    virtual bool OnTouchBegan(const TouchEvent& evt) = 0;
    virtual void OnTouchEnded(const TouchEvent& evt) = 0;
    virtual void OnTouchMoved(const TouchEvent& evt) = 0;

protected:
    ~ITouchable() = default;
};

}  // namespace Vexly::TouchInput
