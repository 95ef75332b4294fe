/*
 * The start-up step of analytics and the settings that it reads. The settings reach the
 * initializer through its template argument.
 */
#pragma once

#include <string>

#include "core/initialization/ModuleInitializer.h"

namespace Vexly::Analytics::Initialization {

class AnalyticsSettings : public Vexly::Initialization::ModuleSettings {
public:
    void Fields(Engine::FieldVisitor& f) override {
        // Without this call the fields of the base would not be visited.
        ModuleSettings::Fields(f);
        f("IsSearchAdAttributionEnabled", IsSearchAdAttributionEnabled);
        f("TelemetryConsoleObjectTemplatePath", TelemetryConsoleObjectTemplatePath);
    }

    bool IsSearchAdAttributionEnabled = true;
    std::string TelemetryConsoleObjectTemplatePath = "Prefabs/TelemetryConsole";
};

class AnalyticsInitializer : public Vexly::Initialization::ModuleInitializer<AnalyticsSettings> {
public:
    /// Whoever knows which advertisement led to the program gets ready now.
    static inline Engine::Event<> SearchAdAttributionRequested;

protected:
    // Raises SearchAdAttributionRequested at most once for each call, so listeners have to
    // subscribe before the module starts.
    void InitializeModule() override;
    // InitializeModule reports success before it returns, so there is nothing left to wait for.
    bool IsModuleInitialized() override { return true; }
};

}  // namespace Vexly::Analytics::Initialization
