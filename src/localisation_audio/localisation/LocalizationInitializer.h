/*
 * Carries the configured fonts to the module that creates the localization service.
 */
#pragma once

#include "core/initialization/ModuleInitializer.h"
#include "localisation_audio/localisation/LocalizedFont.h"

namespace Vexly::Localization::Initialization {

class LocalizationSettings : public Vexly::Initialization::ModuleSettings {
public:
    std::vector<Assets::LocalizedFont> Fonts;

    void Fields(Engine::FieldVisitor& f) override {
        ModuleSettings::Fields(f);
        // Saved settings are matched by this name, so renaming it would lose their fonts.
        f("_fonts", Fonts);
    }
};

/// Registers the ILocalizationService.
class LocalizationInitializer : public Vexly::Initialization::ModuleInitializer<LocalizationSettings> {
protected:
    void InitializeModule() override;
    // The registered service itself is the sign, so there is no separate flag to keep in step.
    bool IsModuleInitialized() override;
};

}  // namespace Vexly::Localization::Initialization
