/*
 * Gives buttons side effects: a flow action, a sound or a telemetry event, each set off by the
 * button's own events. The flow effect turns its list of pairs into a table before it triggers the
 * action, and a configuration can replace that action. The telemetry effect builds an event name
 * from its settings and sends it with parameters that it keeps between events.
 */
#include "flow_ui/effects/ButtonEffects.h"

#include "core/analytics/VexlyTelemetry.h"
#include "flow_ui/flow/FlowManager.h"
#include "flow_ui/widgets/VUIToggle.h"
#include "localisation_audio/audio/AudioManager.h"

namespace Vexly::UI::ButtonEffects {

void FlowButtonEffect::SerializeableKeyValuePair::Fields(Engine::FieldVisitor& f) {
    f("_key", Key);
    f("_value", Value);
}

void FlowButtonEffect::Fields(Engine::FieldVisitor& f) {
    VUIButtonEffect::Fields(f);
    f("_action", _action);
    f("Parameters", Parameters);
}

void FlowButtonEffect::OnButtonReleased(IVUIButton&) {
    TriggerFlowAction(_action, Parameters);
}

void FlowButtonEffect::TriggerFlowAction(const std::string& action,
                                         const std::vector<SerializeableKeyValuePair>& parameters) {
    if (action.empty()) return;
    // Converted before the flow manager is looked for, so a faulty list throws even when there is
    // no flow to receive it.
    Engine::TablePtr dictionary = ToDictionary(parameters);
    if (!Flow::FlowManager::IsInstanceNull())
        Flow::FlowManager::GetInstance().TriggerAction(action, dictionary);
}

Engine::TablePtr FlowButtonEffect::ToDictionary(const std::vector<SerializeableKeyValuePair>& list) {
    // Null and not an empty table, so whoever receives the action must cope with having no
    // parameters.
    if (list.empty()) return nullptr;
    auto dictionary = Engine::MakeTable();
    for (const auto& [key, value] : list) {
        if (key.empty()) throw Engine::ArgumentNullError("key");
        // Checked before Set, so a repeated key is reported and neither value silently wins.
        if (dictionary->Contains(key)) throw Engine::ArgumentError("The key \"" + key + "\" is there twice");
        dictionary->Set(key, value);
    }
    return dictionary;
}

void FlowButtonEffect::OnConfigurationUpdated(const VexlyUIConfiguration& configuration) {
    const auto& settings = configuration.GetButtonEffectsSettings();
    auto entry = settings.find(ConfigID);
    // Replaces the action only when the configuration has an entry under this effect's ID with a
    // non-empty action; otherwise the one from the fields stays.
    if (entry != settings.end() && !entry->second.GetFlowAction().empty())
        _action = entry->second.GetFlowAction();
}

void SoundButtonEffect::Fields(Engine::FieldVisitor& f) {
    VUIButtonEffect::Fields(f);
    f("_pressedSoundEffect", PressedSoundEffect);
    f("_releasedSoundEffect", ReleasedSoundEffect);
}

void SoundButtonEffect::PlaySoundEffect(const std::shared_ptr<Engine::AudioClip>& clip) {
    // Without a clip the audio manager isn't even asked for, so a button may leave either sound
    // unset.
    Audio::AudioManager* audio = clip ? Audio::AudioManager::GetInstance() : nullptr;
    if (audio) audio->PlayUISFX(clip, true);
}

void TelemetryButtonEffect::Fields(Engine::FieldVisitor& f) {
    VUIButtonEffect::Fields(f);
    f("_eventName", _eventName);
    f("_logDeselectedEvent", _logDeselectedEvent);
    f("_logPressedEvent", _logPressedEvent);
    f("_logReleasedEvent", _logReleasedEvent);
    f("_logSelectedEvent", _logSelectedEvent);
    f("_prependUserType", _prependUserType);
    f("_ignoreWhitelist", _ignoreWhitelist);
}

void TelemetryButtonEffect::LogEvent(const std::string& eventTypeName) {
    if (eventTypeName.empty()) return;
    // A toggle flips after its button events: they tell what it is about to become.
    if (auto* toggle = dynamic_cast<VUIToggle*>(GetButton()))
        _parameters["Toggled"] = toggle->IsOn() ? "False" : "True";
    // The parameters are kept between events: those added through GetParameters go out each time,
    // while "Toggled" is written anew for each event of a toggle. A toggle that is on sends
    // "False".
    Analytics::VexlyTelemetry::LogEvent(FormatEventName(_eventName, eventTypeName), _parameters,
                                        _ignoreWhitelist);
}

std::string TelemetryButtonEffect::FormatEventName(const std::string& eventName,
                                                   const std::string& eventType) const {
    // For the event name "Shop" and the type "Tapped" this gives "Paid.Shop_Tapped", or
    // "Shop_Tapped" when the prefix is switched off.
    std::string prefix = _prependUserType ? std::string("Paid") + TokenDelimiter : "";
    return prefix + eventName + StateDelimiter + eventType;
}

}  // namespace Vexly::UI::ButtonEffects
