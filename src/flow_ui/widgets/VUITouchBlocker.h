#pragma once

#include "toolkit/touch/TouchBlocker.h"

namespace Vexly::UI {

/// Keeps the fingers that come down on its rectangle from the touchable objects behind the canvas. Its object
/// carries a box collider, which takes the size that the rectangle has when this is created.
class VUITouchBlocker : public TouchInput::Components::TouchBlocker {
public:
    void OnCreated() override;
};

}  // namespace Vexly::UI
