/*
 * Static front through which the hub reports a visit: all callers share the same three fields, and
 * no object is needed. The inline setters add to the visit, and the open, tap and close methods
 * report from it. A visit runs from an opening method, through taps, to the matching closing one,
 * which clears what was gathered. The fields have no lock, so calls belong on one thread.
 */
#pragma once

#include "crosspromo/telemetry/AppVisit.h"

namespace Vexly::Downloads::Requests {
class CachedDownloadRequest;
}

namespace Vexly::VexlyNetwork::Hub {

/// Collects what a child does with the hub, and tells it when the hub opens, is tapped, and closes.
class UserActivity {
public:
    // Takes in the keys of AppVisit, so Keys::EntryPoint and Keys::CloseReason work here too. The
    // texts are the keys under which values are stored, and some differ from the member's name.
    struct Keys : AppVisit::Keys {
        static constexpr const char* OpenReason = "open_reason";
        static constexpr const char* IconButtonTapped = "icon_button_tapped";
        static constexpr const char* EntryPointDetails = "entry_point_details";
        static constexpr const char* HubType = "hub_type";
        static constexpr const char* TotalDuration = "total_duration";
        static constexpr const char* NBDownloadTapped = "nb_download_tapped";
        static constexpr const char* ListGamesDisplayed = "list_games_displayed";
        static constexpr const char* ListCreativesDisplayed = "list_creatives_displayed";
        static constexpr const char* ListDownloadTapped = "list_download_tapped";
        static constexpr const char* ListCreativeTapped = "list_creatives_tapped";
        /// Misspelt, as those who read it expect.
        static constexpr const char* AppPosition = "app_postion";
        static constexpr const char* VideoSkippedTime = "video_skipped_after";
        static constexpr const char* StoreActionType = "cross_promo_type";
        static constexpr const char* ButtonAnimation = "button_animation";
        static constexpr const char* CreativeFormat = "creative_format";
        static constexpr const char* PositionNumberSession = "position_number_session";
        static constexpr const char* LoadedFromCache = "loaded_from_cache";
        static constexpr const char* ResponseTime = "response_time";
        static constexpr const char* DownloadTime = "download_time";
        static constexpr const char* KBTransferred = "KB_size";
        static constexpr const char* KBps = "KB_speed";
        static constexpr const char* ServingInfo = "serving_info";
    };

    // Replaces an earlier value of the same key. Keys that Describe works out, such as
    // NbIconsDisplayed, are overwritten before the next event, so setting them here has no effect
    // on it.
    static void AddToHubTelemetry(const std::string& key, std::string value) {
        s_visit.Values[key] = std::move(value);
    }
    /// "Unknown" when nobody has said.
    static std::string GetValueForKey(const std::string& key);

    static void CreativesTapped(const std::string& appName, const std::string& assetName) {
        s_visit.Tap(appName, assetName);
    }
    static void CreativesDisplayed(const std::string& appName, const std::string& assetName, bool isOnlyOne);
    // Tokens are appended, so one given twice is there twice, until a closing method clears the
    // visit.
    static void PromptStore(const std::string& campaignToken) {
        s_visit.CampaignTokens.push_back(campaignToken);
    }
    /// Of popups that the hub's button opened.
    static void AddHubButtonAppTappedPosition(const std::string& position) {
        // These outlast CloseInterstitial and are emptied by CloseHub, so they add up over the
        // popups of one hub visit.
        s_visit.TappedPositions.push_back(position);
    }
    /// None for what was on the device already.
    static void SetCDNAnalytics(const Downloads::Requests::CachedDownloadRequest* request);
    /// Of advertisements that came by themselves.
    static std::string GetCurrentSessionInterstitialCount() {
        return std::to_string(s_sessionInterstitialCount);
    }

    static void OpenHub();
    static void OpenInterstitial();
    static void TapCTAVNHub();
    static void CloseHub();
    static void CloseInterstitial();

private:
    // Has to run before each LogEvent, because the lists and counts are not written to the values
    // as things happen.
    static void Describe();
    static void LogEvent(const char* name, std::initializer_list<const char*> keys);
    // Besides returning the names it sets CreativeFormat in s_visit, so the order of its calls
    // matters.
    static std::string RemoveCreativeFormat(const NamedTexts& creatives, const std::string& none);
    static void Forget();

    static inline AppVisit s_visit;
    static inline NamedTexts s_creativesDisplayed;
    // Forget leaves this alone, so it counts for as long as the program runs.
    static inline int s_sessionInterstitialCount = 0;
};

}  // namespace Vexly::VexlyNetwork::Hub
