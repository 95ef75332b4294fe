#pragma once

#include <map>

#include "ads/configurations/AdvertisementHelperConfiguration.h"
#include "ads/helper/AdRequest.h"
#include "ads/services/AdService.h"
#include "ads/timing/PlayTimeTracker.h"

namespace Vexly::Advertising::Helpers {

using Services::AdRequest;
using Services::AdService;

/// What the static operations of this folder remember while the program runs.
struct AdEngine {
    /// In the order in which they came.
    std::vector<std::unique_ptr<AdService>> Registered;
    /// The latest first. Rules may name "DEFAULT" for what has always been served.
    std::vector<std::string> LocationsServed{"DEFAULT"};
    Engine::Ref<Configurations::AdvertisementHelperConfiguration> Configuration;
    bool IsInitializing = false;
    bool IsInitialized = false;
    std::unique_ptr<Advertisements::Utilities::PlayTimeTracker> PlayTime;
    /// Runs until the next advertisement is to be prepared.
    std::unique_ptr<Utilities::Countdown> TimedAd;

    Services::AdRequestQueue Queue;
    /// The one in hand. The others wait until it has ended.
    std::optional<AdRequest> Request;
    /// Names of those that it may still try.
    std::deque<std::string> ServicesToTry;
    /// The one that works on it.
    Engine::Ref<AdService> Service;
    /// Only the answer to the latest question counts.
    int LastQuestion = 0;

    bool IsAttemptingToShowAd = false;
    std::string LocationBeingShown;
    std::string LocationPrefix;
    AdConfig::AdType CurrentAdType = AdConfig::AdType::Interstitial;
    bool IsIgnoringPlaytimeTimer = false;

    std::string LastServedService;
    /// Unix time in seconds, without what the player asked for.
    double LastShownTime = 0;
    std::string SecondaryAdService;
    AdConfig::AdEntry LastCachedRewardAd;
    bool RewardedAdFailedToShow = false;
    /// Where the rotation of the services stands.
    int ServiceIndex = 0;

    std::map<std::string, int> AttemptCounts;
    /// In all runs.
    std::map<AdConfig::AdType, int> WatchedCounts;
    /// The country at the start of this run.
    std::string LastCountry;

    static AdEngine& Get() { return *s_instance; }
    /// For tests.
    static void StartAnew() { s_instance = std::make_unique<AdEngine>(); }

private:
    static std::unique_ptr<AdEngine> s_instance;
};
inline std::unique_ptr<AdEngine> AdEngine::s_instance = std::make_unique<AdEngine>();

}  // namespace Vexly::Advertising::Helpers
