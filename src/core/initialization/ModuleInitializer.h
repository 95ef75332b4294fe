#pragma once

#include <string>
#include <vector>

#include "core/initialization/FrameworkSettings.h"
#include "core/initialization/ScriptableInitializer.h"

namespace Vexly::Initialization {

/// Brings up one module: sets it up and registers its services. The start scene lists these assets.
///     class SavingInitializer : public ModuleInitializer<> { … };
///     class AudioInitializer : public ModuleInitializer<AudioSettings> { … };
template <class T = void>
class ModuleInitializer;

template <>
class ModuleInitializer<void> : public ScriptableInitializer {
public:
    using List = std::vector<Engine::Ref<ModuleInitializer<>>>;

    /// Those that have to be initialized before this one; else it fails.
    List Dependencies;

    void Fields(Engine::FieldVisitor& f) override;

    virtual bool IsEnabled() { return true; }
    bool IsInitialized() override { return ScriptableInitializer::IsInitialized() && IsModuleInitialized(); }
    /// Nothing is thrown: whatever goes wrong is logged and reported by Failed.
    void Initialize() override;

    static List GetUninitialized(const List& initializers);
    static bool IsInitializationComplete(const List& initializers) {
        return GetUninitialized(initializers).empty();
    }
    static std::vector<std::string> GetTypeNames(const List& initializers);

protected:
    /// The module's own work. It ends in OnSuccess or OnFailure, perhaps in a later frame.
    virtual void InitializeModule() = 0;
    virtual bool IsModuleInitialized() = 0;
    [[noreturn]] void Fail(const std::string& reason) const;
};

/// For a module with settings of its own.
template <class T>
class ModuleInitializer : public ModuleInitializer<void> {
public:
    /// Those that the framework settings list, else the defaults.
    Engine::Ref<T> Settings;

    bool IsEnabled() override { return IsModuleEnabled(Settings.Get(), true); }
    static bool IsModuleEnabled(const T* settings, bool defaultValue) {
        return settings ? settings->IsEnabled() : defaultValue;
    }

    void OnEnabled() override {
        FrameworkSettings* framework = FrameworkSettings::GetInstance();
        Settings = framework ? framework->Get<T>() : nullptr;
        if (!Settings) Settings = Engine::CreateAsset<T>();
    }
};

}  // namespace Vexly::Initialization
