#pragma once

#include "ads/configurations/AdvertisementAdConfig.h"
#include "core/configurations/FilterableConfiguration.h"
#include "grownup/gate/AgeGateTypes.h"

namespace Vexly::Advertising::Configurations {

/// Whether there are advertisements at all, and what holds for every service. Off until the server says
/// otherwise in this run.
class AdvertisementHelperConfiguration : public Vexly::Configurations::Filtering::FilterableConfiguration {
public:
    /// Which service is asked first: the one after the last, or always the same.
    enum class PriorityType { NONE, CYCLE, WATERFALL };
    using WarningAction = AdvertisementAdConfig::eWarningViewAction;

    bool Enabled = false;
    /// Grown-ups may switch them off in the settings.
    bool CanToggleAdvertisement = false;
    int SecondsBetweenInterstitials = 0;
    bool AdvertisementWarningEnabled = false;
    AgeGates::AgeGateChallengeType ChallengeType = AgeGates::AgeGateChallengeType::Default;
    bool ExitOnAdvertisementAgeGateFail = false;
    bool RemoveAdvertisementOnAgeGateFail = false;
    bool AdvertisementWarningShowOnce = false;
    /// How many attempts there are from one warning to the next.
    int AdvertisementWarningFrequency = 1;
    /// Seconds, beyond those between two advertisements.
    int BaseTimedAdCooldown = 60;
    std::vector<std::string> ListOfDisabledLocations{"Parent",           "Generic_AllTabs",
                                                     "Generic_Settings", "Generic_StoreBanner",
                                                     "Generic_Store",    "Generic_FAQ"};
    std::vector<std::string> ListOfEnabledTelemetryLocations;
    Engine::TablePtr FilterActions = Engine::MakeTable();
    bool CheckCacheStatusEverySession = false;
    double HourlyIntervalToCheckCacheStatus = 0;
    int AdulthoodAge = 14;
    /// Seconds.
    int IntroAdvertisementTimeOutTime = 5;
    std::vector<AdvertisementAdConfig::ConditionalRule> ConditionalLocations;
    WarningAction WarningViewAction = WarningAction::NONE;
    /// Names in upper case, in the order in which they are asked.
    std::vector<std::string> AdServices;

    std::string GetKey() const override { return "AdvertisementHelper"; }
    bool IsCacheEnabled() const override { return false; }
    PriorityType GetAdPriorityType() const;
    /// Seconds from one advertisement to the preparation of the next.
    double GetTimedAdInterval() const {
        return static_cast<double>(BaseTimedAdCooldown) + SecondsBetweenInterstitials;
    }

protected:
    void ReadFields(Vexly::Configurations::ConfigurationReader& read) override;

private:
    void ReadCooldowns(const Engine::TablePtr& values);
    void ReadAdServices(const Engine::TablePtr& values);
    void ReadConditionalLocations(const Engine::TablePtr& values);

    std::string _priorityType = "WATERFALL";
};

constexpr auto EnumNames(AdvertisementHelperConfiguration::PriorityType) {
    using enum AdvertisementHelperConfiguration::PriorityType;
    return std::to_array<Engine::EnumName<AdvertisementHelperConfiguration::PriorityType>>(
        {{NONE, "NONE"}, {CYCLE, "CYCLE"}, {WATERFALL, "WATERFALL"}});
}

}  // namespace Vexly::Advertising::Configurations
