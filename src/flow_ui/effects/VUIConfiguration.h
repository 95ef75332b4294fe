#pragma once

#include <map>
#include <optional>

#include "core/configurations/FilterableConfiguration.h"

namespace Vexly::UI {

namespace ButtonEffects::JSON {

/// What the configuration says of one button effect.
class ButtonEffectsSettings {
public:
    /// Takes what fits: {"FlowAction": "GO_TO_SHOP", "UseAgeGate": true}. None is an empty entry.
    explicit ButtonEffectsSettings(const Engine::TablePtr& table = {});

    /// Replaces the effect's own action, unless it is empty.
    const std::string& GetFlowAction() const { return _flowAction; }
    /// Leaves the value alone when the configuration doesn't say.
    void UseAgeGate(bool& currentValue) const {
        if (_useAgeGate) currentValue = *_useAgeGate;
    }

private:
    std::string _flowAction;
    std::optional<bool> _useAgeGate;
};

}  // namespace ButtonEffects::JSON

namespace Configurations {

/// Lets the server change what buttons do, by the ids of their effects:
///     {"ButtonEffects": {"MoreApps": {"FlowAction": "GO_TO_HUB", "UseAgeGate": true}}}
class VexlyUIConfiguration : public Vexly::Configurations::Filtering::FilterableConfiguration {
public:
    using EffectsSettings = std::map<std::string, ButtonEffects::JSON::ButtonEffectsSettings, std::less<>>;

    static constexpr const char* ConfigFilename = "VexlyUI";
    std::string GetKey() const override { return ConfigFilename; }

    const EffectsSettings& GetButtonEffectsSettings() const { return _buttonEffectsSettings; }

protected:
    void LoadFromJsonFile(const Json::JsonFilePtr& document) override;

private:
    EffectsSettings _buttonEffectsSettings;
};

}  // namespace Configurations

namespace Initialization {

/// Loads the toolkit's configuration when the program starts, and passes its updates on.
class VUIInitializer {
public:
    static constexpr std::string_view OverrideConfigPath = "DynamicConfigs/VexlyUI";

    using VexlyUIConfiguration = Configurations::VexlyUIConfiguration;

    static inline Engine::Event<const VexlyUIConfiguration&> ConfigurationUpdated;

    /// None before the program has started.
    static const VexlyUIConfiguration* GetConfiguration() { return s_configuration.Get(); }
    static void OnApplicationLaunch();

    /// The asset at the path, or a new one, with its document loaded.
    template <class T>
    static T& Load(std::string_view overrideResourcePath) {
        T* configuration = Engine::Resources::Load<T>(overrideResourcePath);
        if (configuration) {
            configuration->SetName(Engine::Path(overrideResourcePath).stem());
        } else {
            configuration = &T::template Create<T>();
            configuration->SetName(Engine::ShortTypeName(typeid(T)));
        }
        configuration->Load();
        return *configuration;
    }

private:
    static inline Engine::Ref<VexlyUIConfiguration> s_configuration;
};

}  // namespace Initialization

}  // namespace Vexly::UI
