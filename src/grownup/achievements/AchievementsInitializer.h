/*
 * Passes the setting for encrypted saving to AchievementManager and then has its instance created
 * when the module starts.
 */
#pragma once

#include "core/initialization/ModuleInitializer.h"
#include "grownup/achievements/AchievementManager.h"

namespace Vexly::Achievements::Initialization {

class AchievementsSettings : public Vexly::Initialization::ModuleSettings {
public:
    void Fields(Engine::FieldVisitor& f) override {
        ModuleSettings::Fields(f);
        f("_isEncryptionEnabled", _isEncryptionEnabled);
    }

    /// Whether achievements are kept where a curious child can't change them.
    bool IsEncryptionEnabled() const { return _isEncryptionEnabled; }

private:
    bool _isEncryptionEnabled = false;
};

class AchievementsInitializer : public Vexly::Initialization::ModuleInitializer<AchievementsSettings> {
protected:
    void InitializeModule() override {
        // The static switch is set before the instance is prewarmed, so it already holds when the
        // instance comes up.
        AchievementManager::UseEncryptionSaving = Settings->IsEncryptionEnabled();
        AchievementManager::PrewarmInstance();
        OnSuccess();
    }
    // Judged by the instance alone, so one that was created elsewhere counts as well.
    bool IsModuleInitialized() override { return !AchievementManager::IsInstanceNull(); }
};

}  // namespace Vexly::Achievements::Initialization
