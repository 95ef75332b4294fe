#pragma once

#include "engine/objects/Component.h"
#include "engine/objects/Fields.h"

namespace Vexly::Debugging {

/// The base of overlays with buttons for testers. Places and sizes are shares of the screen.
class DisplayDebugButtons : public Engine::Component {
public:
    static constexpr const char* SaveKey = "ShowDebug";

    Engine::Vector2 ScreenSpacePosition{0.75f, 0};
    Engine::Vector2 ScreenPercentageSize{0.25f, 0.1f};
    float FontSize = 0.02f;

    void Fields(Engine::FieldVisitor& f) override;

    /// Whether such buttons are shown: a preference, on unless it was switched off.
    static bool IsDisplayDebugButton();
    static void SetDisplayDebugButton(bool isShown);
};

}  // namespace Vexly::Debugging
