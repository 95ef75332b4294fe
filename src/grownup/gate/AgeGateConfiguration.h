#pragma once

#include <map>

#include "core/configurations/FilterableConfiguration.h"
#include "grownup/gate/AgeGateTypes.h"

namespace Vexly::AgeGates {

namespace Configurations {

/// Which question gates ask, and how.
class AgeGateConfiguration : public Vexly::Configurations::Filtering::FilterableConfiguration {
public:
    std::string GetKey() const override { return "AgeGate"; }

    int MaximumAge = 114;
    int MinimumAge = 0;
    bool ShowCloseButton = true;
    /// In seconds, before an age of one or two digits counts as complete.
    float AgeEnteredDelay = 0;
    /// For gates before advertisements.
    bool FullScreenCloseButtonEnabled = true;
    bool ShowESRBLogoInExitGate = true;
    AgeGateChallengeType DefaultChallengeType = AgeGateChallengeType::Default;
    /// What is printed on the T-shirts.
    std::vector<std::string> ExitGateImages{"APPLE", "CLOUD",    "FLOWER", "HEART", "HOUSE",
                                            "LEAF",  "AIRPLANE", "STAR",   "SUN"};

    /// What gates ask that were opened from there, by its name in upper case; none without an entry.
    const AgeGateChallengeType* FindLocationOverride(std::string_view location) const;
    /// Like FindLocationOverride, but the default question when there is no entry.
    AgeGateChallengeType GetLocationOverride(std::string_view location) const;

protected:
    void ReadFields(Vexly::Configurations::ConfigurationReader& read) override;

private:
    void ReadLocationOverrides(const Engine::TablePtr& values);

    std::map<std::string, AgeGateChallengeType, std::less<>> _locationOverrides;
};

}  // namespace Configurations

namespace Initialization {

/// Loads the gates' configuration when the program starts, and passes its updates on.
class AgeGateInitializer {
public:
    static constexpr std::string_view ConfigurationPath = "DynamicConfigs/AgeGate";

    using AgeGateConfiguration = Configurations::AgeGateConfiguration;

    static inline Engine::Event<const AgeGateConfiguration&> ConfigurationUpdated;

    static const AgeGateConfiguration& GetConfiguration();
    static void OnApplicationLaunch() { GetConfiguration(); }

private:
    static inline Engine::Ref<AgeGateConfiguration> s_configuration;
};

}  // namespace Initialization

}  // namespace Vexly::AgeGates
