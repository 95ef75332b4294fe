#pragma once

#include <mutex>
#include <optional>
#include <vector>

#include "core/debugging/DebugGui.h"
#include "engine/base/Log.h"

namespace Vexly::Gameplay {

/// Shows developers the log on the device. A finger scrolls it.
class InAppConsoleDisplay : public Engine::Component {
public:
    void Fields(Engine::FieldVisitor& f) override;
    void OnEnabled() override;
    void OnDisabled() override { _subscription.reset(); }
    void OnDrawGui() override;

private:
    struct Log {
        std::string Message;
        Engine::LogSeverity Type;
    };

    void DrawWindow();
    void DrawButtons(Engine::Rect place);
    std::vector<Log> GetShownLogs();
    void Scroll(float lineHeight, std::size_t lineCount);

    int _margin = 0;
    int _buttonHeight = 40;
    int _buttonWidth = 100;
    Engine::Color _backgroundColor{0, 0, 0, 0.75f};

    /// Any thread may log.
    std::mutex _mutex;
    std::vector<Log> _logs;
    std::optional<Engine::Log::Subscription> _subscription;
    /// In lines, back from the latest one.
    float _scrollPosition = 0;
    bool _isShown = false;
    /// Hides a message that equals the one before it.
    bool _isCollapsed = false;
};

}  // namespace Vexly::Gameplay
