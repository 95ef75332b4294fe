#include "game/ui/InAppConsoleDisplay.h"

#include <algorithm>
#include <cmath>

#include "core/debugging/Devevid.h"
#include "engine/device/Screen.h"
#include "engine/platform/Input.h"
#include "engine/text/TextLayout.h"

namespace Vexly::Gameplay {

using Engine::Color;
using Engine::LogSeverity;
using Engine::Rect;
namespace DebugGui = Debugging::DebugGui;
namespace Screen = Engine::Screen;

namespace {

Color GetColor(LogSeverity type) {
    if (type == LogSeverity::Message) return Color::White;
    return type == LogSeverity::Warning ? Color{1, 0.92f, 0.016f} : Color{1, 0, 0};
}

DebugGui::Style GetStyle() {
    return {.Size = static_cast<float>(Screen::Width / 60)};
}

float GetLineHeight() {
    return GetStyle().Size * 1.5f;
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
        _newLogs.push_back({text, Debugging::Devevid::GetStackTrace(), severity});
    });
}

void InAppConsoleDisplay::OnDrawGui() {
    auto width = static_cast<float>(_buttonWidth);
    auto height = static_cast<float>(_buttonHeight);
    Rect place{0, static_cast<float>(Screen::Height) - height, width, height};
    if (DebugGui::Button(place, "Console", GetStyle())) _isShown = !_isShown;
    if (_isShown) DrawWindow();
}

void InAppConsoleDisplay::DrawWindow() {
    TakeNewLogs();
    Rect window = GetWindow();
    DebugGui::Label(window, "", {.Background = _backgroundColor});
    Rect title{window.x, window.y, window.width, GetLineHeight()};
    DebugGui::Style style = GetStyle();
    style.Anchor = Engine::TextAnchor::MiddleCenter;
    DebugGui::Label(title, "Console", style);
    auto buttonHeight = static_cast<float>(_buttonHeight);
    DrawLogs({window.x, window.y + title.height, window.width, window.height - title.height - buttonHeight});
    DrawButtons({window.x, window.y + window.height - buttonHeight, window.width, buttonHeight});
    _windowPlace += DebugGui::Drag(title);
}

Rect InAppConsoleDisplay::GetWindow() const {
    return {_windowPlace.x, _windowPlace.y, static_cast<float>(Screen::Width - 2 * _margin),
            static_cast<float>(Screen::Height / 2)};
}

void InAppConsoleDisplay::TakeNewLogs() {
    std::vector<Log> logs;
    {
        std::lock_guard lock(_mutex);
        logs.swap(_newLogs);
    }
    for (Log& log : logs) {
        BreakIntoLines(log);
        _logs.push_back(std::move(log));
    }
}

void InAppConsoleDisplay::BreakIntoLines(Log& log) const {
    const std::string text = log.IsOpen ? log.Message + "\n" + log.StackTrace : log.Message;
    const auto layout =
        Engine::LayOutText(text, {.size = GetStyle().Size, .isRich = true, .maxWidth = GetWindow().width});
    log.Lines.clear();
    for (std::size_t i = 0; i < layout.lines.size(); ++i) {
        const std::size_t begin = layout.lines[i].begin;
        const std::size_t end = i + 1 < layout.lines.size() ? layout.lines[i + 1].begin : text.size();
        log.Lines.push_back(text.substr(begin, end - begin));
        if (log.Lines.back().ends_with('\n')) log.Lines.back().pop_back();
    }
}

void InAppConsoleDisplay::DrawLogs(Rect place) {
    const std::vector<Line> lines = GetLines();
    const auto room = static_cast<std::size_t>(place.height / GetLineHeight());
    const std::size_t first = Scroll(place, lines.size() > room ? lines.size() - room : 0);
    Log* tapped = nullptr;
    DebugGui::Style style = GetStyle();
    style.Background = {0, 0, 0, 0};
    place.height = GetLineHeight();
    for (std::size_t i = first; i < std::min(first + room, lines.size()); ++i, place.y += place.height) {
        style.TextColor = GetColor(lines[i].Of->Type);
        if (DebugGui::Button(place, lines[i].Text, style) && _scrolledWay < 0.5f) tapped = lines[i].Of;
    }
    if (!tapped) return;
    tapped->IsOpen = !tapped->IsOpen;
    BreakIntoLines(*tapped);
    // What was opened begins at the top, or else the latest would open out of sight.
    _scrollPosition = static_cast<float>(std::ranges::find(lines, tapped, &Line::Of) - lines.begin());
    _followsLatest = false;
}

std::vector<InAppConsoleDisplay::Line> InAppConsoleDisplay::GetLines() {
    std::vector<Line> lines;
    for (std::size_t i = 0; i < _logs.size(); ++i) {
        if (_isCollapsed && i > 0 && _logs[i].Message == _logs[i - 1].Message) continue;
        for (const std::string& line : _logs[i].Lines) lines.push_back({line, &_logs[i]});
    }
    return lines;
}

std::size_t InAppConsoleDisplay::Scroll(Rect place, std::size_t hiddenLines) {
    if (Engine::Input::GetTouches().empty()) _scrolledWay = 0;
    const float way = DebugGui::Drag(place).y / GetLineHeight();
    _scrolledWay += std::abs(way);
    const auto end = static_cast<float>(hiddenLines);
    _scrollPosition = Engine::Clamp((_followsLatest ? end : _scrollPosition) - way, 0, end);
    _followsLatest = _scrollPosition == end;
    return static_cast<std::size_t>(_scrollPosition);
}

void InAppConsoleDisplay::DrawButtons(Rect place) {
    const float collapseWidth = GetStyle().Size * 7;
    place.width -= collapseWidth;
    if (DebugGui::Button(place, "Clear", GetStyle())) _logs.clear();
    place.x += place.width;
    place.width = collapseWidth;
    if (DebugGui::Button(place, _isCollapsed ? "Collapse: on" : "Collapse", GetStyle()))
        _isCollapsed = !_isCollapsed;
}

}  // namespace Vexly::Gameplay
