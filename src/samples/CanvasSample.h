#pragma once

#include "engine/canvas/CanvasSlider.h"
#include "flow_ui/widgets/IVUIButton.h"

/// A screen with every kind of canvas widget.
namespace CanvasSample {

/// Tells the log what its controls are used for, and gives everything below it the default style.
class Widgets : public Engine::Component {
public:
    void OnFirstFrame() override;

private:
    void Follow(Vexly::UI::Interfaces::IVUIButton& button);
};

void Register();

}  // namespace CanvasSample
