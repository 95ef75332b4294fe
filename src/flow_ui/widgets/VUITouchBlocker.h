#pragma once

#include "engine/canvas/Rectangle.h"
#include "toolkit/touch/TouchBlocker.h"

namespace Vexly::UI {

/// Keeps the fingers that come down on its rectangle from the touchable objects behind the canvas. Its object
/// carries a box collider, which is as large as the rectangle.
class VUITouchBlocker : public TouchInput::Components::TouchBlocker, public Engine::RectangleListener {
public:
    void OnCreated() override;
    void OnSizeChanged() override { CoverRectangle(); }

private:
    void CoverRectangle() const;
};

}  // namespace Vexly::UI
