#pragma once

#include <functional>
#include <string>

#include "core/initialization/ModuleInitializer.h"
#include "online/abtesting/ABTestConfiguration.h"

namespace Vexly::ABTesting {

/// Tells the configuration server with every question who asks, so that it can serve the variants of the
/// player's group.
class ABTest {
public:
    /// How often the player has installed the game. Whoever keeps count of that answers.
    static inline std::function<int()> CountInstalls = [] { return 0; };

    static void Initialize();
    static bool IsInitialized() { return static_cast<bool>(s_configuration); }
    /// None before the start.
    static Configurations::ABTestConfiguration* GetConfiguration() { return s_configuration.Get(); }

    static void SetIsUserEligible(bool isEligible) {
        if (s_configuration) s_configuration->SetIsUserEligible(isEligible);
    }
    static bool IsAbInformationAvailable() {
        return s_configuration && s_configuration->IsAbInformationAvailable();
    }

    /// Facts and group in JSON. Telemetry hears that they are sent.
    static std::string ParameterJsonContent(bool humanReadable = false, bool keysAlphabetical = false);
    /// The same as part of an address.
    static std::string ParameterUriContent(bool humanReadable = false, bool keysAlphabetical = false);

private:
    static inline Engine::Ref<Configurations::ABTestConfiguration> s_configuration;
};

namespace Initialization {

class ABTestingInitializer : public Vexly::Initialization::ModuleInitializer<> {
protected:
    void InitializeModule() override {
        ABTest::Initialize();
        OnSuccess();
    }
    bool IsModuleInitialized() override { return ABTest::IsInitialized(); }
};

}  // namespace Initialization

}  // namespace Vexly::ABTesting
