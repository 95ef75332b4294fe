/*
 * Draws a translucent panel and, on each draw, looks whether a finger is on it. While one is,
 * SetTouchesBlocked holds a touch lock and switches the event system off.
 */
#include "ads/debugging/GUIWindow.h"

#include "core/debugging/DebugGui.h"
#include "engine/device/Screen.h"

namespace Vexly::Advertising::Debugging {

namespace Screen = Engine::Screen;

void GUIWindow::OnCreated() {
    constexpr float screenShare = 1 / 1.3f;
    constexpr float top = 100;
    // A screen 1300 pixels wide gives a window of 1000 with 150 left on either side.
    auto screenWidth = static_cast<float>(Screen::Width);
    float width = screenWidth * screenShare;
    _window = {(screenWidth - width) / 2, top, width, static_cast<float>(Screen::Height) * screenShare};
}

void GUIWindow::OnDrawGui() {
    auto isOnWindow = [&](const Engine::Touch& touch) {
        // Touches count from the lower edge, the window from the upper: at height 1000, 850
        // becomes 150.
        float y = static_cast<float>(Screen::Height) - touch.Position.y;
        return _window.Contains({touch.Position.x, y});
    };
    if (std::ranges::any_of(Engine::Input::GetTouches(), isOnWindow))
        DisableTouches();
    else
        EnableTouches();
    DrawConsoleWindow(_window);
}

void GUIWindow::DrawConsoleWindow(Engine::Rect window) {
    Vexly::Debugging::DebugGui::Label(window, "", {.Background = {0, 0, 0, 0.7f}});
}

void GUIWindow::EnableTouches() {
    SetTouchesBlocked(false);
}

void GUIWindow::DisableTouches() {
    SetTouchesBlocked(true);
}

void GUIWindow::SetTouchesBlocked(bool isBlocked) {
    // Only a change gets past here, so Hold and Release stay paired however often drawing repeats
    // the call.
    if (std::exchange(_isBlockingTouches, isBlocked) == isBlocked) return;
    if (isBlocked) _eventSystem = Engine::EventSystem::GetCurrent();
    isBlocked ? _noTouches.Hold() : _noTouches.Release();
    if (_eventSystem) _eventSystem->SetEnabled(!isBlocked);
}

}  // namespace Vexly::Advertising::Debugging
