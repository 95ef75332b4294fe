#include "core/debugging/DisplayDebugButtons.h"

#include "engine/device/Preferences.h"

namespace Vexly::Debugging {

void DisplayDebugButtons::Fields(Engine::FieldVisitor& f) {
    f("ScreenSpacePosition", ScreenSpacePosition);
    f("ScreenPercentageSize", ScreenPercentageSize);
    f("FontSize", FontSize);
}

bool DisplayDebugButtons::IsDisplayDebugButton() {
    return Engine::Preferences::GetInt(SaveKey, 1) == 1;
}

void DisplayDebugButtons::SetDisplayDebugButton(bool isShown) {
    Engine::Preferences::SetInt(SaveKey, isShown ? 1 : 0);
}

}  // namespace Vexly::Debugging
