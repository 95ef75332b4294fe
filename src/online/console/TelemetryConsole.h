#pragma once

#include <set>
#include <string>
#include <vector>

#include "core/analytics/TelemetryEvent.h"
#include "engine/base/Bounds.h"
#include "engine/base/Color.h"
#include "engine/base/Vector.h"
#include "engine/objects/Component.h"

namespace Vexly::Analytics::Debugging {

/// Shows developers what the game tells of itself, while the telemetry configuration says so. Its places are
/// those of a screen of 1024 by 768.
class TelemetryConsole : public Engine::Component {
public:
    static constexpr const char* ShowParametersKey = "TelemetryConsole.ShowParameters";
    static constexpr const char* ShowUserPropertiesKey = "TelemetryConsole.ShowUserProperties";

    void OnCreated() override;
    void OnDrawGui() override;

private:
    struct Entry {
        std::string text;
        TelemetryParameters parameters;
        bool isUserProperty;
    };
    struct Line {
        std::string text;
        Engine::Color color;
    };

    void LogEvent(const std::string& name, const TelemetryParameters& parameters);
    void LogLoadedEvent(const std::string& name) { Append({name, {}, false}); }
    void LogUserProperty(const std::string& name, const std::string& value,
                         const TelemetryParameters& parameters);
    static void Append(Entry entry);

    static std::vector<Line> GetLines();
    static void DrawList(Engine::Rect place);
    static void DrawButtons(Engine::Rect column);
    /// The names of all events so far, for who looks after them; testers also get what was noted beside each.
    static void SendEmail(bool isQaEmail);

    // All consoles show the same.

    static constexpr float ConsoleWindowH = 600;
    static constexpr float CollapsedWindowH = 120;
    static inline Engine::Rect s_consoleWindowRect{62, 84, 900, ConsoleWindowH};
    static inline bool s_isConsoleCollapsed = false;
    static inline std::vector<Entry> s_consoleContents;
    /// Lines above the first that is seen. Whatever is too much means the end.
    static inline float s_scrollPosition = 0;

    std::set<std::string> _telemetryEventCurrentSession;
};

}  // namespace Vexly::Analytics::Debugging
