#pragma once

#include "ads/helper/AdRequest.h"
#include "ads/services/AdWrapper.h"

namespace Vexly::Advertising::Helpers {

/// Works off what is asked for: one request after the other, and for each of them one service after the
/// other.
class AdDispatcher {
public:
    static constexpr const char* ADVERTISEMENT_INDEX = "ADVERTISEMENT_INDEX";
    static constexpr const char* LAST_SUCCESSFUL_SERVICE = "LAST_SUCCESSFUL_SERVICE";

    // Subscribe with AddOnce.

    static inline Engine::Event<> OnAdSuccess;
    static inline Engine::Event<> OnAdFailure;
    /// Raised after either of the two events above.
    static inline Engine::Event<> OnAdResult;
    /// With the location; once for each service that failed and for the one that succeeded.
    static inline Engine::Event<bool, const std::string&> OnPreloadResult;
    static inline Engine::Event<bool, const std::string&> OnRewardPreloadResult;

    static void PreloadAdvertisement(const std::string& location, bool ignorePlaytimeTimer = false);
    static void PreLoadInterstitial(const std::string& location) { PreloadAdvertisement(location); }
    static void PreloadRewardAdvertisement(const std::string& location, bool ignorePlaytimeTimer = false);
    static void ShowAdvertisement(const std::string& location, float reward = 0,
                                  const std::string& locationPrefix = "", bool ignoreTimers = false);
    static void ShowInterstitial(const std::string& location, float reward = 0,
                                 const std::string& locationPrefix = "") {
        ShowAdvertisement(location, reward, locationPrefix);
    }
    static void ShowRewardAdvertisement(const std::string& location, bool ignoreTimers = false);

    /// The screen that the player sees, if there is one.
    static std::optional<std::string> GetViewLocation();
    /// Whether the player has stayed where the request in hand was made.
    static bool IsRequestInPlace();
    /// Not while screens change or the game moves by itself: fingers count for nothing then, and what appears
    /// would cover whatever comes next.
    static bool CanInterruptPlayer();
    /// What a service reports whose rules let something be shown: next time, another one comes first.
    static void MoveToNextService();

protected:
    /// Ends the request in hand, and tells those who wait for it.
    static void CancelRequest();

private:
    using AdRequest = Services::AdRequest;

    static void Add(AdRequest::eType type, Services::Advertisement ad);
    static void ProcessQueue();
    static void FillServices();
    static void ReOrderAdServiceList();
    static void TakeNextService();
    /// Lets the service answer once, and only while it is asked.
    static AdWrapper::Callback MakeQuestion(void (*onAnswer)(bool));
    static void EndRequest();

    static void DisplayAd();
    static void ShowAd(bool ignoreTimers);
    static void AdResultCallback(bool success);
    static void OnAdShown();
    static void ShowAdvertisementFinished(const Engine::Event<>& outcome);

    static void PreloadAd();
    static void CacheAdvertisement();
    static void AdResultPreloadCallback(bool success);
    static void ReportPreload(const AdRequest& request, bool success);
    static void FinishedCaching();
};

}  // namespace Vexly::Advertising::Helpers
