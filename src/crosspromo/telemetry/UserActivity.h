#pragma once

#include <string>
#include <utility>
#include <vector>

#include "core/analytics/TelemetryEvent.h"

namespace Vexly::Downloads::Requests {
class CachedDownloadRequest;
}

namespace Vexly::VexlyNetwork::Hub {

/// Texts under names, each name once, in the order in which they came.
class NamedTexts {
public:
    void Set(const std::string& name, std::string text);
    void Clear() { _entries.clear(); }
    int Count() const { return static_cast<int>(_entries.size()); }

    /// With commas between them; the second text when there is none.
    std::string JoinNames(const std::string& none) const;
    std::string JoinTexts(const std::string& none) const;
    std::vector<std::string> GetTexts() const;
    /// How many of the maker's apps on the device are among the names.
    int CountInstalled() const;

private:
    std::vector<std::pair<std::string, std::string>> _entries;
};

/// Codes of the maker's apps on the device, with commas between them.
std::string GetListOfInstalledApps();
std::string JoinOr(const std::vector<std::string>& texts, const std::string& none);

/// Collects what a child does with the hub, and tells it when the hub opens, is tapped, and closes.
class UserActivity {
public:
    struct Keys {
        static constexpr const char* OpenReason = "open_reason";
        static constexpr const char* IconButtonTapped = "icon_button_tapped";
        static constexpr const char* EntryPoint = "entry_point";
        static constexpr const char* EntryPointDetails = "entry_point_details";
        static constexpr const char* NbIconsDisplayed = "nb_icons_displayed";
        static constexpr const char* HubType = "hub_type";
        static constexpr const char* CloseReason = "close_reason";
        static constexpr const char* TotalDuration = "total_duration";
        static constexpr const char* NBDownloadTapped = "nb_download_tapped";
        static constexpr const char* ListGamesDisplayed = "list_games_displayed";
        static constexpr const char* ListCreativesDisplayed = "list_creatives_displayed";
        static constexpr const char* ListDownloadTapped = "list_download_tapped";
        static constexpr const char* ListCreativeTapped = "list_creatives_tapped";
        static constexpr const char* NBIconsTappedOwned = "nb_icons_tapped_owned";
        static constexpr const char* ConnectionStatus = "connection_status";
        static constexpr const char* ConnectionType = "connection_type";
        static constexpr const char* AppName = "app_name";
        /// Misspelt, as those who read it expect.
        static constexpr const char* AppPosition = "app_postion";
        static constexpr const char* VideoSkippedTime = "video_skipped_after";
        static constexpr const char* StoreActionType = "cross_promo_type";
        static constexpr const char* ButtonAnimation = "button_animation";
        static constexpr const char* CampaignName = "campaign_name";
        static constexpr const char* EarlyConceptResponse = "early_concept_response";
        static constexpr const char* CreativeFormat = "creative_format";
        static constexpr const char* PositionNumberSession = "position_number_session";
        static constexpr const char* PositionGameTapped = "position_game_tapped";
        static constexpr const char* LoadedFromCache = "loaded_from_cache";
        static constexpr const char* ResponseTime = "response_time";
        static constexpr const char* DownloadTime = "download_time";
        static constexpr const char* KBTransferred = "KB_size";
        static constexpr const char* KBps = "KB_speed";
        static constexpr const char* ServingInfo = "serving_info";
    };

    static void AddToHubTelemetry(const std::string& key, std::string value) {
        s_hubTelemetry[key] = std::move(value);
    }
    /// "Unknown" when nobody has said.
    static std::string GetValueForKey(const std::string& key);

    /// Only the latest counts.
    static void CreativesTapped(const std::string& appName, const std::string& assetName);
    static void CreativesDisplayed(const std::string& appName, const std::string& assetName, bool isOnlyOne);
    /// The store was opened with this campaign's name.
    static void PromptStore(const std::string& campaignToken) { s_campaignTokens.push_back(campaignToken); }
    static void AddHubButtonAppTappedPosition(const std::string& position) {
        s_hubButtonAppsTappedPosition.push_back(position);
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
    static void DescribeDisplay();
    static void DescribeTaps();
    static void DescribeVisit();
    static std::string RemoveCreativeFormat(const NamedTexts& creatives, const std::string& none);
    static void LogEvent(const char* name, std::initializer_list<const char*> keys);
    static void Forget();

    static inline Analytics::TelemetryParameters s_hubTelemetry;
    static inline NamedTexts s_creativesDisplayed;
    static inline NamedTexts s_creativesTapped;
    static inline std::vector<std::string> s_campaignTokens;
    static inline std::vector<std::string> s_hubButtonAppsTappedPosition;
    static inline int s_sessionInterstitialCount = 0;
};

}  // namespace Vexly::VexlyNetwork::Hub
