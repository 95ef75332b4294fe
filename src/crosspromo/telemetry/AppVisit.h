#pragma once

#include <initializer_list>
#include <string>
#include <utility>
#include <vector>

#include "core/analytics/TelemetryEvent.h"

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

/// What is noted while a child is where the maker's apps are offered, until that is told.
struct AppVisit {
    struct Keys {
        static constexpr const char* EntryPoint = "entry_point";
        static constexpr const char* AppName = "app_name";
        static constexpr const char* NbIconsDisplayed = "nb_icons_displayed";
        static constexpr const char* NbIconsTappedOwned = "nb_icons_tapped_owned";
        static constexpr const char* PositionGameTapped = "position_game_tapped";
        static constexpr const char* CampaignName = "campaign_name";
        static constexpr const char* CloseReason = "close_reason";
        static constexpr const char* EarlyConceptResponse = "early_concept_response";
        static constexpr const char* ConnectionStatus = "connection_status";
        static constexpr const char* ConnectionType = "connection_type";
    };
    static constexpr const char* NoTap = "NoTap";

    /// By the names under which they are told.
    Analytics::TelemetryParameters Values;
    /// The app that was tapped last, with its picture.
    NamedTexts Tapped;
    std::vector<std::string> TappedPositions;
    /// With these the store was opened.
    std::vector<std::string> CampaignTokens;

    void Tap(const std::string& appName, const std::string& pictureName);
    /// Notes what follows from the taps; the app and its picture under these names.
    void DescribeTaps(const char* appKey, const char* pictureKey);
    /// What nobody has noted is told as `missing`, or left out.
    void LogEvent(const char* event, std::initializer_list<const char*> keys,
                  const char* missing = nullptr) const;
};

}  // namespace Vexly::VexlyNetwork::Hub
