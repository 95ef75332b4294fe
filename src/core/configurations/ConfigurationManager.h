#pragma once

#include <optional>

#include "core/configurations/FilterableConfiguration.h"
#include "core/patterns/Singleton.h"

namespace Vexly::Configurations {

/// The document of loose values that the game reads by key.
class ConfigurationManagerConfiguration : public Filtering::FilterableConfiguration {
public:
    static constexpr const char* ConfigFilename = "Configurations";

    std::string GetKey() const override { return ConfigFilename; }

    template <class T>
    T GetValue(std::string_view key, T defaultValue) const {
        if (!Configuration) return defaultValue;
        return Vexly::Extensions::GetValue(Configuration->GetValues(), key, std::move(defaultValue));
    }
    std::string ToJsonString() const { return Configuration ? Configuration->ToJson() : ""; }
    /// Does nothing before there is a document.
    void FromJsonString(const std::string& json) {
        if (Configuration) Configuration->ParseFromString(json);
    }
};

/// Gives the game its tuning values. Reading never fails: the default stands in for whatever is missing.
class ConfigurationManager : public Patterns::Singleton::Singleton<ConfigurationManager> {
public:
    /// After every change of the document.
    static inline Engine::Event<> OnConfigManagerInitialized;

    /// Once the configurations module starts.
    void LoadConfiguration();

    template <class T>
    T GetValue(std::string_view key, T defaultValue) const {
        return _current ? _current->GetValue(key, std::move(defaultValue)) : defaultValue;
    }
    std::string GetStringValue(std::string_view key, const std::string& defaultValue) const {
        return GetValue(key, defaultValue);
    }
    int GetIntValue(std::string_view key, int defaultValue) const { return GetValue(key, defaultValue); }
    float GetFloatValue(std::string_view key, float defaultValue) const {
        return GetValue(key, defaultValue);
    }
    bool GetBoolValue(std::string_view key, bool defaultValue) const { return GetValue(key, defaultValue); }
    Engine::Value GetObjectValue(std::string_view key, const Engine::Value& defaultValue) const {
        return GetValue(key, defaultValue);
    }

    ConfigurationManagerConfiguration* GetCurrentConfiguration() const { return _current.Get(); }

    // A copy for developers to change. The next change of the document leaves it.

    void UseCustomConfigFile(bool isEnabled) { _current = isEnabled ? _custom : _configuration; }
    bool IsUsingCustomFile() const { return _current && _current == _custom; }
    void UpdateCustomFile(const std::string& json);
    void ResetCustomConfigFile();
    std::string ToString() const { return _current ? _current->ToJsonString() : ""; }

private:
    void OnConfigurationUpdated(DynamicConfiguration&);

    Engine::Ref<ConfigurationManagerConfiguration> _configuration;
    Engine::Ref<ConfigurationManagerConfiguration> _custom;
    Engine::Ref<ConfigurationManagerConfiguration> _current;
};

}  // namespace Vexly::Configurations
