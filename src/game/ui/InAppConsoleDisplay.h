#pragma once

#include <mutex>
#include <optional>
#include <vector>

#include "core/debugging/DebugGui.h"
#include "engine/base/Log.h"

namespace Vexly::Gameplay {

/// Shows developers the log on the device, in a window that a finger moves by its title. A tap on a message
/// shows the calls that led to it.
class InAppConsoleDisplay : public Engine::Component {
public:
    void Fields(Engine::FieldVisitor& f) override;
    void OnEnabled() override;
    void OnDisabled() override { _subscription.reset(); }
    void OnDrawGui() override;

private:
    struct Log {
        std::string Message;
        std::string StackTrace;
        Engine::LogSeverity Type;
        bool IsOpen = false;
        /// What is seen of it.
        std::vector<std::string> Lines = {};
    };
    struct Line {
        std::string_view Text;
        Log* Of;
    };

    void DrawWindow();
    Engine::Rect GetWindow() const;
    void TakeNewLogs();
    void BreakIntoLines(Log& log) const;
    void DrawLogs(Engine::Rect place);
    std::vector<Line> GetLines();
    /// Returns the first line that is seen.
    std::size_t Scroll(Engine::Rect place, std::size_t hiddenLines);
    void DrawButtons(Engine::Rect place);

    int _margin = 0;
    int _buttonHeight = 40;
    int _buttonWidth = 100;
    Engine::Color _backgroundColor{0, 0, 0, 0.75f};

    /// Any thread may log.
    std::mutex _mutex;
    std::vector<Log> _newLogs;
    std::optional<Engine::Log::Subscription> _subscription;

    std::vector<Log> _logs;
    /// Its upper left corner.
    Engine::Vector2 _windowPlace;
    /// Lines above the first that is seen.
    float _scrollPosition = 0;
    bool _followsLatest = true;
    /// Lines that the finger on the screen has scrolled by.
    float _scrolledWay = 0;
    bool _isShown = false;
    /// Hides a message that equals the one before it.
    bool _isCollapsed = false;
};

}  // namespace Vexly::Gameplay
