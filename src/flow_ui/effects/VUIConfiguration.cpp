/*
 * Turns the "ButtonEffects" section of a document into settings by effect id, and passes later
 * updates of the configuration on to whoever listens.
 */
#include "flow_ui/effects/VUIConfiguration.h"

#include "core/extensions/IDictionaryExtensions.h"

namespace Vexly::UI {

namespace ButtonEffects::JSON {

ButtonEffectsSettings::ButtonEffectsSettings(const Engine::TablePtr& table) {
    if (!table) return;
    _flowAction = Extensions::GetValue(table, "FlowAction", "");
    if (const bool* isUsed = table->FindAs<bool>("UseAgeGate")) _useAgeGate = *isUsed;
}

}  // namespace ButtonEffects::JSON

void Configurations::VexlyUIConfiguration::LoadFromJsonFile(const Json::JsonFilePtr& document) {
    const Engine::Value* section = document ? document->GetValues()->Find("ButtonEffects") : nullptr;
    if (!section) return;
    // Cleared only now, so a document without the section keeps the earlier settings, while a
    // section that is no table leaves none.
    _buttonEffectsSettings.clear();
    const auto* entries = section->As<Engine::TablePtr>();
    if (!entries) return;
    for (const auto& [id, value] : **entries) {
        const auto* entry = value.As<Engine::TablePtr>();
        // An entry that is no table still counts: it gets settings that change nothing.
        if (!id.empty()) _buttonEffectsSettings.try_emplace(id, entry ? *entry : nullptr);
    }
}

void Initialization::VUIInitializer::OnApplicationLaunch() {
    VexlyUIConfiguration& configuration = Load<VexlyUIConfiguration>(OverrideConfigPath);
    s_configuration = configuration;
    configuration.Updated.Add([&configuration](auto&) { ConfigurationUpdated(configuration); });
}

}  // namespace Vexly::UI
