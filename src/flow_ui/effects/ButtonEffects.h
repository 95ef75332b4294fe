#pragma once

#include "core/analytics/TelemetryEvent.h"
#include "engine/sound/AudioClip.h"
#include "flow_ui/effects/VUIButtonEffect.h"

namespace Vexly::UI::ButtonEffects {

/// Triggers an action of the screen flow when the button is released.
class FlowButtonEffect : public VUIButtonEffect {
public:
    struct SerializeableKeyValuePair {
        std::string Key;
        std::string Value;

        void Fields(Engine::FieldVisitor& f);
    };

    /// Passed on with the action.
    std::vector<SerializeableKeyValuePair> Parameters;

    void Fields(Engine::FieldVisitor& f) override;

    const std::string& GetAction() const { return _action; }
    void SetAction(std::string action) { _action = std::move(action); }

    void OnButtonReleased(IVUIButton& button) override;
    void OnConfigurationUpdated(const VexlyUIConfiguration& configuration) override;

    /// Nothing without an action or a screen flow.
    static void TriggerFlowAction(const std::string& action,
                                  const std::vector<SerializeableKeyValuePair>& parameters);
    /// None for an empty list. A key that is empty or there twice is an ArgumentError.
    static Engine::TablePtr ToDictionary(const std::vector<SerializeableKeyValuePair>& list);

private:
    std::string _action;
};

class SoundButtonEffect : public VUIButtonEffect {
public:
    std::shared_ptr<Engine::AudioClip> PressedSoundEffect;
    std::shared_ptr<Engine::AudioClip> ReleasedSoundEffect;

    void Fields(Engine::FieldVisitor& f) override;
    void OnButtonPressed(IVUIButton&) override { PlaySoundEffect(PressedSoundEffect); }
    void OnButtonReleased(IVUIButton&) override { PlaySoundEffect(ReleasedSoundEffect); }
    static void PlaySoundEffect(const std::shared_ptr<Engine::AudioClip>& clip);
};

/// Tells telemetry how the button is used.
class TelemetryButtonEffect : public VUIButtonEffect {
public:
    static constexpr const char* StateDelimiter = "_";
    static constexpr const char* TokenDelimiter = ".";

    void Fields(Engine::FieldVisitor& f) override;

    /// Sent with every event. Other components add theirs.
    Analytics::TelemetryParameters& GetParameters() { return _parameters; }

    void OnButtonDeselected(IVUIButton&) override { LogIf(_logDeselectedEvent, "Deselected"); }
    void OnButtonPressed(IVUIButton&) override { LogIf(_logPressedEvent, "Tapped"); }
    void OnButtonReleased(IVUIButton&) override { LogIf(_logReleasedEvent, "Released"); }
    void OnButtonSelected(IVUIButton&) override { LogIf(_logSelectedEvent, "Selected"); }

    void LogEvent(const std::string& eventTypeName);
    std::string FormatEventName(const std::string& eventName, const std::string& eventType) const;

private:
    void LogIf(bool isWanted, const char* eventTypeName) {
        if (isWanted) LogEvent(eventTypeName);
    }

    std::string _eventName;
    bool _logDeselectedEvent = false;
    bool _logPressedEvent = false;
    bool _logReleasedEvent = false;
    bool _logSelectedEvent = false;
    bool _prependUserType = true;
    bool _ignoreWhitelist = true;
    Analytics::TelemetryParameters _parameters;
};

}  // namespace Vexly::UI::ButtonEffects
