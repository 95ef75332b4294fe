#pragma once

#include <vector>

#include "ads/debugging/GUIWindow.h"
#include "engine/base/EnumNames.h"
#include "engine/canvas/CanvasButton.h"
#include "engine/canvas/CanvasScrollView.h"
#include "engine/canvas/CanvasToggle.h"

namespace Vexly::Advertising::Debugging {

class ToggleAdvertisementConsoleButton : public Engine::Component {};

/// Shows developers what the advertisements do, line by line. Off unless code switches it on.
class AdvertisementConsole : public GUIWindow {
public:
    enum class eLevel { SUCCESS, INFO, WARNING, ERROR };

    static inline bool m_DrawConsole = false;

    static bool ShowGUIConsole() { return m_ShowGUIConsole; }
    static void ToggleGUIConsole(bool show) { m_ShowGUIConsole = show; }
    /// There is nothing to load.
    static void Load() {}
    static void LogMessage(eLevel level, const std::string& log);
    /// Progress of the services, which is shown nowhere.
    static void LogServiceResponse(eLevel, const std::string&) {}
    /// There is no such button yet.
    static void SetToggleButtonVisibility(bool) {}
    static void RefreshConsole();
    static void ClearConsole();
    static void ScrollToBottom();

    void Fields(Engine::FieldVisitor& f) override;
    void OnCreated() override;
    void OnEnabled() override { ScrollToBottom(); }
    void OnDrawGui() override;

private:
    struct AdvertisementEvent {
        std::string log;
        eLevel level;
        /// Shows the line, once there was a console to do so.
        Engine::Ref<Engine::SceneObject> logObject;
    };

    void AddLine(AdvertisementEvent& event) const;
    void Filter(const Engine::CanvasToggle& toggle) const;

    Engine::Ref<Engine::SceneObject> m_GridTemplate;
    Engine::Ref<Engine::SceneObject> m_GridParent;
    Engine::Ref<Engine::CanvasScrollView> m_ConsoleScrollRect;
    Engine::Ref<Engine::CanvasButton> m_ClearButton;
    /// Each bears the name of a level, or "All".
    std::vector<Engine::Ref<Engine::CanvasToggle>> m_Toggles;

    static inline bool m_ShowGUIConsole = false;
    static inline std::vector<AdvertisementEvent> s_contents;
    static inline Engine::Ref<AdvertisementConsole> s_instance;
};

constexpr auto EnumNames(AdvertisementConsole::eLevel) {
    using enum AdvertisementConsole::eLevel;
    return std::to_array<Engine::EnumName<AdvertisementConsole::eLevel>>(
        {{SUCCESS, "SUCCESS"}, {INFO, "INFO"}, {WARNING, "WARNING"}, {ERROR, "ERROR"}});
}

}  // namespace Vexly::Advertising::Debugging
