#include "game/ui/InAppConsoleDisplay.h"

#include <algorithm>

#include "engine/device/Screen.h"
#include "engine/platform/Input.h"

namespace Vexly::Gameplay {

using Debugging::DebugGui::Button;
using Engine::Color;
using Engine::LogSeverity;
using Engine::Rect;
namespace Screen = Engine::Screen;

namespace {

Color GetColor(LogSeverity type) {
    if (type == LogSeverity::Message) return Color::White;
    return type == LogSeverity::Warning ? Color{1, 0.92f, 0.016f} : Color{1, 0, 0};
}

Debugging::DebugGui::Style GetStyle() {
    return {.Size = static_cast<float>(Screen::Width / 60)};
}

}  // namespace

void InAppConsoleDisplay::Fields(Engine::FieldVisitor& f) {
    f("m_Margin", _margin);
    f("m_ButtonHeight", _buttonHeight);
    f("m_ButtonWidth", _buttonWidth);
    f("m_BackgroundColor", _backgroundColor);
}

void InAppConsoleDisplay::OnEnabled() {
    _subscription.emplace([this](LogSeverity severity, const std::string& text) {
        std::lock_guard lock(_mutex);
        _logs.push_back({text, severity});
    });
}

void InAppConsoleDisplay::OnDrawGui() {
    auto width = static_cast<float>(_buttonWidth);
    auto height = static_cast<float>(_buttonHeight);
    Rect place{0, static_cast<float>(Screen::Height) - height, width, height};
    if (Button(place, "Console", GetStyle())) _isShown = !_isShown;
    if (_isShown) DrawWindow();
}

void InAppConsoleDisplay::DrawWindow() {
    auto style = GetStyle();
    float lineHeight = style.Size * 1.5f;
    Rect window{0, 0, static_cast<float>(Screen::Width - 2 * _margin),
                static_cast<float>(Screen::Height / 2)};
    auto buttonHeight = static_cast<float>(_buttonHeight);
    auto rows = static_cast<std::size_t>((window.height - buttonHeight) / lineHeight);
    style.Background = _backgroundColor;
    Debugging::DebugGui::Label(window, "", style);
    style.Background = Color{0, 0, 0, 0};

    std::vector<Log> logs = GetShownLogs();
    std::size_t hidden = logs.size() > rows ? logs.size() - rows : 0;
    Scroll(lineHeight, hidden);
    std::size_t first = hidden - static_cast<std::size_t>(_scrollPosition);
    for (std::size_t row = 0; row < std::min(rows, logs.size()); ++row) {
        style.TextColor = GetColor(logs[first + row].Type);
        Debugging::DebugGui::Label({0, lineHeight * static_cast<float>(row), window.width, lineHeight},
                                   logs[first + row].Message, style);
    }
    DrawButtons({0, window.height - buttonHeight, window.width / 2, buttonHeight});
}

void InAppConsoleDisplay::DrawButtons(Rect place) {
    if (Button(place, "Clear", GetStyle())) {
        std::lock_guard lock(_mutex);
        _logs.clear();
    }
    place.x += place.width;
    if (Button(place, _isCollapsed ? "Collapse: on" : "Collapse", GetStyle())) _isCollapsed = !_isCollapsed;
}

std::vector<InAppConsoleDisplay::Log> InAppConsoleDisplay::GetShownLogs() {
    std::lock_guard lock(_mutex);
    std::vector<Log> logs = _logs;
    auto isSame = [](const Log& a, const Log& b) { return a.Message == b.Message; };
    if (_isCollapsed) logs.erase(std::unique(logs.begin(), logs.end(), isSame), logs.end());
    return logs;
}

void InAppConsoleDisplay::Scroll(float lineHeight, std::size_t lineCount) {
    for (const Engine::Touch& touch : Engine::Input::GetTouches())
        _scrollPosition -= touch.DeltaPosition.y / lineHeight;
    _scrollPosition = Engine::Clamp(_scrollPosition, 0, static_cast<float>(lineCount));
}

}  // namespace Vexly::Gameplay
