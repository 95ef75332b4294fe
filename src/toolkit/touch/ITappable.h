#pragma once

#include "toolkit/touch/TouchEvent.h"

namespace Vexly::TouchInput {

class ITappable {
public:
    /// A finger came down. True claims the touch.
    virtual bool OnTapped(const TouchEvent& evt) = 0;

protected:
    ~ITappable() = default;
};

}  // namespace Vexly::TouchInput
