/*
 * Draws the state of the validated clock as one line of text at the bottom of the screen, coloured
 * by whether the clock is trusted.
 */
#include "core/ntp/ValidatedTimeDebugGUI.h"

#include <cmath>

#include "core/debugging/DebugGui.h"
#include "core/ntp/ValidatedTime.h"
#include "engine/device/Screen.h"

namespace Vexly::Ntp {

void ValidatedTimeDebugGUI::OnDrawGui() {
    if (ValidatedTime::IsInstanceNull()) return;
    auto width = static_cast<float>(Engine::Screen::Width);
    auto height = static_cast<float>(Engine::Screen::Height);
    bool isTrusted = ValidatedTime::IsTrusted();
    // The text size is a fiftieth of the screen's height in whole units: 1080 / 50 = 21.6 becomes
    // 22.
    Debugging::DebugGui::Label({0, 0, width, height}, ValidatedTime::GetInstance().ToString(),
                               {.Size = std::nearbyint(height / 50),
                                .TextColor = isTrusted ? Engine::Color{0, 1, 0} : Engine::Color{1, 0, 0},
                                .Anchor = Engine::TextAnchor::LowerCenter,
                                .IsBold = true});
}

}  // namespace Vexly::Ntp
