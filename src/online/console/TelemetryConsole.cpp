/*
 * Gathers the events and user properties that VexlyTelemetry announces and draws them as a
 * scrolling list beside a column of buttons. OnCreated connects the handlers, which store entries
 * through Append; OnDrawGui turns the entries into lines at each draw, so a changed setting shows
 * for old entries too. Entries, window place and scroll position are static, while the set of
 * names in this session belongs to one console. Places are computed in layout units and converted
 * by ToScreen just before drawing.
 */
#include "online/console/TelemetryConsole.h"

#include <functional>
#include <limits>

#include "core/analytics/VexlyTelemetry.h"
#include "core/debugging/DebugGui.h"
#include "core/services/UngatedExits.h"
#include "engine/culture/Format.h"
#include "engine/device/Preferences.h"
#include "engine/device/Screen.h"
#include "engine/objects/Scene.h"
#include "toolkit/touch/TouchManager.h"
#include "video_device/sharing/EmailManager.h"

namespace Vexly::Analytics::Debugging {

using Engine::Rect;
namespace DebugGui = Vexly::Debugging::DebugGui;

namespace {

constexpr float TitleHeight = 24;
constexpr float LineHeight = 20;
constexpr float ButtonWidth = 100;
constexpr DebugGui::Style Centred{.Size = 14, .Anchor = Engine::TextAnchor::MiddleCenter};
constexpr DebugGui::Style ButtonStyle{
    .Size = 14, .Background = {0.3f, 0.3f, 0.3f}, .Anchor = Engine::TextAnchor::MiddleCenter};
constexpr float Gap = 2;

// Computed at each call, so a change of the screen size is followed. A screen of 2048 by 768 gives
// 2 and 1.
Engine::Vector2 GetGuiScale() {
    return {static_cast<float>(Engine::Screen::Width) / 1024,
            static_cast<float>(Engine::Screen::Height) / 768};
}

Rect ToScreen(Rect place) {
    auto [x, y] = GetGuiScale();
    return {place.x * x, place.y * y, place.width * x, place.height * y};
}

// The smaller factor keeps text from outgrowing a box that is stretched in one direction: at 2 and
// 1, size 14 stays 14.
DebugGui::Style ToScreen(DebugGui::Style style) {
    style.Size *= std::min(GetGuiScale().x, GetGuiScale().y);
    return style;
}

// A key that was not stored counts as the given default; of the stored values only 1 means on.
bool IsOn(const char* key, int usually) {
    return Engine::Preferences::GetInt(key, usually) == 1;
}

}  // namespace

void TelemetryConsole::OnCreated() {
    if (!GetObject().GetParent()) Engine::Scenes::KeepAcrossScenes(GetObject());
    VexlyTelemetry::EventLogged.Add(this, &TelemetryConsole::LogEvent);
    // Loaded events are listed but not counted for the session, because LogLoadedEvent goes
    // straight to Append.
    VexlyTelemetry::EventLoaded.Add(this, &TelemetryConsole::LogLoadedEvent);
    VexlyTelemetry::TimedEventStarted.Add(this, &TelemetryConsole::LogEvent);
    VexlyTelemetry::TimedEventEnded.Add(this, &TelemetryConsole::LogEvent);
    VexlyTelemetry::UserPropertyUpdated.Add(this, &TelemetryConsole::LogUserProperty);
}

void TelemetryConsole::LogEvent(const std::string& name, const TelemetryParameters& parameters) {
    // A set, so the title shows the number of different names and not of events. The start and end
    // of a timed event count once if they carry the same name.
    _telemetryEventCurrentSession.insert(name);
    Append({name, parameters, false});
}

void TelemetryConsole::LogUserProperty(const std::string& name, const std::string& value,
                                       const TelemetryParameters& parameters) {
    Append({value.empty() ? name : name + "=" + value, parameters, true});
}

void TelemetryConsole::Append(Entry entry) {
    s_consoleContents.push_back(std::move(entry));
    // Infinity stands for the end: DrawList clamps it to the last full page, so a new entry
    // scrolls the list down.
    s_scrollPosition = std::numeric_limits<float>::infinity();
}

void TelemetryConsole::OnDrawGui() {
    // Only the drawing stops here; the handlers go on storing entries while the console is off.
    if (!VexlyTelemetry::IsConsoleEnabled()) return;
    // A copy, so a press on Collapse takes effect at the next draw and the parts of this one stay
    // aligned.
    Rect window = s_consoleWindowRect;
    DebugGui::Label(ToScreen(window), "", {.Background = {0.1f, 0.1f, 0.1f, 0.85f}});
    Rect title{window.x, window.y, window.width, TitleHeight};
    DebugGui::Label(
        ToScreen(title),
        Engine::Format(
            "Telemetry EventsTotal No Events: {0} Event count for Current Session: {1}",
            {VexlyTelemetry::GetTotalEventCounts(), static_cast<int>(_telemetryEventCurrentSession.size())}),
        ToScreen(Centred));
    float height = window.height - TitleHeight;
    DrawList({window.x, window.y + TitleHeight, window.width - ButtonWidth, height});
    DrawButtons({window.x + window.width - ButtonWidth, window.y + TitleHeight, ButtonWidth, height});
    Engine::Vector2 way = DebugGui::Drag(ToScreen(title));
    // The drag comes in pixels, the window's place in layout units: on a screen 2048 wide, 100
    // pixels move it by 50.
    s_consoleWindowRect.x += way.x / GetGuiScale().x;
    s_consoleWindowRect.y += way.y / GetGuiScale().y;
}

std::vector<TelemetryConsole::Line> TelemetryConsole::GetLines() {
    constexpr Engine::Color Cyan{0, 1, 1};
    constexpr Engine::Color Red{1, 0, 0};
    bool showsParameters = IsOn(ShowParametersKey, 0);
    bool showsUserProperties = IsOn(ShowUserPropertiesKey, 1);
    std::vector<Line> lines;
    for (const Entry& entry : s_consoleContents) {
        const bool isWhitelisted = VexlyTelemetry::IsEventWhitelisted(entry.text);
        // The kind of entry is tested first, so a user property is cyan whatever the whitelist
        // says. Events are white when whitelisted and red when not.
        const Engine::Color color = entry.isUserProperty ? Cyan : isWhitelisted ? Engine::Color::White : Red;
        if (showsUserProperties || !entry.isUserProperty) lines.push_back({entry.text, color});
        if (!showsParameters) continue;
        for (const auto& [key, value] : entry.parameters) lines.push_back({"   " + key + "=" + value, color});
    }
    return lines;
}

void TelemetryConsole::DrawList(Rect place) {
    std::vector<Line> lines = GetLines();
    auto rows = static_cast<std::size_t>(place.height / LineHeight);
    // The furthest position that still fills the page. The open window leaves 576 units, which is
    // 28 whole rows, so 100 lines give 72; a list that fits gives 0.
    std::size_t last = lines.size() > rows ? lines.size() - rows : 0;
    // Dragging down leads to older lines, one for every 20 units. The position keeps its fraction,
    // which is dropped only for the first row, so slow drags add up.
    s_scrollPosition -= DebugGui::Drag(ToScreen(place)).y / GetGuiScale().y / LineHeight;
    s_scrollPosition = Engine::Clamp(s_scrollPosition, 0, static_cast<float>(last));
    auto first = static_cast<std::size_t>(s_scrollPosition);
    Rect line{place.x + 8, place.y, place.width - 8, LineHeight};
    for (std::size_t i = first; i < std::min(first + rows, lines.size()); ++i, line.y += LineHeight) {
        // No background of its own, so the panel drawn by OnDrawGui shows through.
        DebugGui::Style style{.TextColor = lines[i].color, .Background = {0, 0, 0, 0}};
        DebugGui::Label(ToScreen(line), lines[i].text, ToScreen(style));
    }
}

void TelemetryConsole::DrawButtons(Rect column) {
    auto flip = [](const char* key, bool isOn) { Engine::Preferences::SetInt(key, isOn ? 0 : 1); };
    bool showsParameters = IsOn(ShowParametersKey, 0);
    bool showsUserProperties = IsOn(ShowUserPropertiesKey, 1);
    struct ConsoleButton {
        std::string text;
        std::function<void()> action;
    };
    const std::vector<ConsoleButton> buttons{
        {"Collapse",
         [] {
             s_isConsoleCollapsed = !s_isConsoleCollapsed;
             s_consoleWindowRect.height = s_isConsoleCollapsed ? CollapsedWindowH : ConsoleWindowH;
         }},
        {"E-Mail", [] { SendEmail(false); }},
        {"Parameters: " + Engine::TextOf(showsParameters), [&] { flip(ShowParametersKey, showsParameters); }},
        {"User Properties: " + Engine::TextOf(showsUserProperties),
         [&] { flip(ShowUserPropertiesKey, showsUserProperties); }},
        {"E-Mail QA", [] { SendEmail(true); }}};
    column.height /= static_cast<float>(buttons.size());
    DebugGui::Style style = ButtonStyle;
    // In the open window a button has 576 / 5 = 115.2 units and its text keeps size 14; collapsed,
    // 96 / 5 = 19.2 units shrink it to 8.64.
    style.Size = std::min(style.Size, column.height * 0.45f);
    for (const ConsoleButton& button : buttons) {
        Rect place{column.x + Gap, column.y + Gap, column.width - 2 * Gap, column.height - 2 * Gap};
        if (DebugGui::Button(ToScreen(place), button.text, ToScreen(style))) {
            // The game below must not take the same tap.
            TouchInput::TouchManager::GetInstance().CancelAllTouches();
            button.action();
        }
        column.y += column.height;
    }
}

void TelemetryConsole::SendEmail(bool isQaEmail) {
    std::string body;
    for (const auto& [name, value] : *VexlyTelemetry::GetTelemetryEventNames())
        body += name + (isQaEmail ? "(" + Engine::Format("{0}", {value}) + ")" : "") + "\n";
    std::string subject =
        Engine::Format("Telemetry Event Names - {0} - {1}", {VexlyTelemetry::GetAppName(), "GooglePlay"});
    Email::EmailManager::SendEmail(VexlyTelemetry::GetEmailRecipient(), subject, body, false, "", "", "",
                                   false, Core::UngatedExits::GetPass());
}

}  // namespace Vexly::Analytics::Debugging
