#pragma once

#include "ads/configurations/AdConfig.h"
#include "core/configurations/FilterableConfiguration.h"

namespace Vexly::Advertising::Configurations {

/// What one service shows, and where. Only the server's answer in this run counts; a service adds the
/// document's name.
class AdWrapperConfiguration : public Vexly::Configurations::Filtering::FilterableConfiguration {
public:
    static constexpr const char* INTERSITIALS_FIRST_RUN = "IntersitialsFirstRun";

    bool Enabled = false;
    std::string SDKPrimaryID;
    std::string SDKSecondaryID;
    bool TestModeEnabled = false;
    /// Only what has been prepared is shown.
    bool PreloadRequired = true;
    bool PreloadOnInitialize = false;
    bool UseAdvertisementButton = false;
    /// Also while the game runs for the first time.
    bool InterstitialsFirstRun = false;
    /// Seconds that a service has for each answer.
    int AdHandlerWaitTime = 10;
    int AdHandlerCleanupTimer = 30;
    /// Minutes of play, counted over all runs.
    int MinutesBeforeFirstAd = 0;
    /// Seconds since the service was ready in this run.
    int SecondsBeforeFirstAdForSession = 0;
    AdConfig::AdEntries Locations{AdConfig::AdEntry::Empty};
    std::vector<std::string> AlwaysShowLocations;
    /// Where advertisements may follow each other at once.
    std::vector<std::string> IgnoreTimeLocations;
    std::vector<std::string> IgnoreFrequencies;
    std::vector<std::string> Parameters;
    bool ShowExitGate = true;

    bool IsCacheEnabled() const override { return false; }
    /// Unless the location is there already.
    void AddLocation(const AdConfig::AdEntry& newLocation);

protected:
    void ReadFields(Vexly::Configurations::ConfigurationReader& read) override;

private:
    void ReadFirstRun(const Engine::TablePtr& values);
    void ReadLocations(const Engine::TablePtr& values);
    /// A damaged one is empty, and doesn't cost the others.
    AdConfig::AdEntry ReadLocation(const Engine::Value& element, bool isStaticOnly) const;
};

}  // namespace Vexly::Advertising::Configurations
