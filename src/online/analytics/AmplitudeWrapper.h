#pragma once

#include "core/initialization/ModuleInitializer.h"
#include "online/analytics/AmplitudeConfiguration.h"
#include "online/analytics/AmplitudeTelemetryService.h"

namespace Vexly::Analytics::Amplitude {

/// Starts the analytics service, once in a run, as soon as its configuration allows that.
class AmplitudeWrapper {
public:
    static constexpr const char* InstallDateKey = "INSTALL_DATE";
    static constexpr const char* TotalNumberOfSessionKey = "TOTAL_NB_SESSIONS";

    static void Load();
    static const AmplitudeConfiguration& GetConfiguration();
    static bool IsInitialized() { return s_isInitialized; }
    /// Nothing happens before the start.
    static void LogEvent(const std::string& eventName, const TelemetryParameters& eventProperties);

    static std::string GetUserId();
    /// One of the maker's own, whose events are counted apart.
    static bool IsDeviceAuthenticated();

private:
    static void OnUpdated(const AmplitudeConfiguration& configuration);
    static void Start(const AmplitudeConfiguration& configuration);

    static inline Engine::Ref<AmplitudeConfiguration> s_configuration;
    static inline std::shared_ptr<AmplitudeTelemetryService> s_service;
    static inline bool s_isInitialized = false;
};

namespace Initialization {

class AmplitudeInitializer : public Vexly::Initialization::ModuleInitializer<> {
protected:
    void InitializeModule() override {
        AmplitudeWrapper::Load();
        OnSuccess();
    }
    bool IsModuleInitialized() override { return AmplitudeWrapper::IsInitialized(); }
};

}  // namespace Initialization

}  // namespace Vexly::Analytics::Amplitude
