/*
 * Gathers the facts of one hub visit in s_visit and s_creativesDisplayed and reports them as named
 * events. Callers first add values, shown creatives and download figures. Each event method then
 * runs Describe, which turns the collected lists and counts into text values, and LogEvent, which
 * names the keys that this event carries. The two closing methods end with Forget, so the next
 * visit starts empty, while the count of interstitials goes on. What an event should carry has to
 * be set before its method is called.
 */
#include "crosspromo/telemetry/UserActivity.h"

#include <algorithm>

#include "engine/culture/Format.h"
#include "online/downloads/CachedDownloadRequest.h"

namespace Vexly::VexlyNetwork::Hub {

namespace {

constexpr const char* Unknown = "Unknown";

}  // namespace

std::string UserActivity::GetValueForKey(const std::string& key) {
    // Uses find because the index operator would add an empty entry. Asking for CloseReason early
    // would then keep Describe from filling in "Play".
    auto value = s_visit.Values.find(key);
    return value == s_visit.Values.end() ? Unknown : value->second;
}

void UserActivity::CreativesDisplayed(const std::string& appName, const std::string& assetName,
                                      bool isOnlyOne) {
    // A sole creative replaces those shown before it, so the count and both lists in Describe
    // start again from this one.
    if (isOnlyOne) s_creativesDisplayed.Clear();
    s_creativesDisplayed.Set(appName, assetName);
}

void UserActivity::SetCDNAnalytics(const Downloads::Requests::CachedDownloadRequest* request) {
    using Engine::TextOf;
    // Null means that nothing was downloaded. All six values are written even then, so figures of
    // an earlier download do not linger.
    bool isFresh = request != nullptr;
    s_visit.Values[Keys::KBTransferred] = isFresh ? std::to_string(request->GetKBsDownloaded()) : "0";
    s_visit.Values[Keys::KBps] = isFresh ? TextOf(request->GetDataTransferSpeed()) : "0";
    s_visit.Values[Keys::DownloadTime] = isFresh ? TextOf(request->GetDownloadTime()) : "0";
    s_visit.Values[Keys::ServingInfo] = isFresh ? request->GetServerInfo() : "Local";
    s_visit.Values[Keys::ResponseTime] = isFresh ? TextOf(request->GetResponseTime()) : "0";
    // With no request the right side is not evaluated, so the null pointer is not followed and the
    // answer is true.
    s_visit.Values[Keys::LoadedFromCache] = TextOf(!isFresh || request->IsLoadedFromCache());
}

/// All that can be told now.
void UserActivity::Describe() {
    s_visit.DescribeTaps(Keys::ListDownloadTapped, Keys::ListCreativeTapped);
    s_visit.Values[Keys::NbIconsDisplayed] = std::to_string(s_creativesDisplayed.Count());
    s_visit.Values[Keys::ListGamesDisplayed] = s_creativesDisplayed.JoinNames(Unknown);
    s_visit.Values[Keys::ListCreativesDisplayed] = s_creativesDisplayed.JoinTexts(Unknown);
    s_visit.Values[Keys::PositionNumberSession] = GetCurrentSessionInterstitialCount();
    // Keeps a reason that is already there. One that comes after this through AddToHubTelemetry
    // replaces "Play".
    s_visit.Values.try_emplace(Keys::CloseReason, "Play");
}

void UserActivity::LogEvent(const char* name, std::initializer_list<const char*> keys) {
    s_visit.LogEvent(name, keys, Unknown);
}

void UserActivity::OpenHub() {
    Describe();
    LogEvent("OpenHub", {Keys::OpenReason, Keys::IconButtonTapped, Keys::ButtonAnimation,
                         Keys::NbIconsDisplayed, Keys::EntryPoint, Keys::EntryPointDetails, Keys::HubType});
}

void UserActivity::OpenInterstitial() {
    // Counted before Describe, so PositionNumberSession includes this one: the first of a session
    // is 1.
    ++s_sessionInterstitialCount;
    Describe();
    LogEvent("OpenInterstitial", {Keys::OpenReason, Keys::IconButtonTapped, Keys::NbIconsDisplayed,
                                  Keys::EntryPoint, Keys::EntryPointDetails, Keys::HubType});
}

void UserActivity::TapCTAVNHub() {
    Describe();
    LogEvent("TapCTAVNHub", {Keys::OpenReason, Keys::IconButtonTapped, Keys::EntryPoint, Keys::HubType,
                             Keys::AppName, Keys::AppPosition, Keys::ListDownloadTapped,
                             Keys::ListCreativesDisplayed, Keys::ListCreativeTapped, Keys::ListGamesDisplayed,
                             Keys::NbIconsDisplayed, Keys::NbIconsTappedOwned, Keys::ButtonAnimation});
}

void UserActivity::CloseInterstitial() {
    Describe();
    // Has to follow Describe, which has just written both lists with the full names.
    s_visit.Values[Keys::ListCreativesDisplayed] = RemoveCreativeFormat(s_creativesDisplayed, Unknown);
    // Both calls also write CreativeFormat. The tapped creatives come second, so their format
    // wins, and that of the displayed ones stays only if no tapped name could be split.
    s_visit.Values[Keys::ListCreativeTapped] = RemoveCreativeFormat(s_visit.Tapped, AppVisit::NoTap);
    LogEvent("CloseInterstitial", {Keys::NbIconsTappedOwned,
                                   Keys::CreativeFormat,
                                   Keys::EntryPoint,
                                   Keys::EntryPointDetails,
                                   Keys::HubType,
                                   Keys::CloseReason,
                                   Keys::TotalDuration,
                                   Keys::NBDownloadTapped,
                                   Keys::ListGamesDisplayed,
                                   Keys::ListCreativesDisplayed,
                                   Keys::ListDownloadTapped,
                                   Keys::ListCreativeTapped,
                                   Keys::CampaignName,
                                   Keys::ConnectionStatus,
                                   Keys::ConnectionType,
                                   Keys::PositionNumberSession,
                                   Keys::LoadedFromCache,
                                   Keys::ResponseTime,
                                   Keys::DownloadTime,
                                   Keys::KBTransferred,
                                   Keys::KBps,
                                   Keys::ServingInfo});
    // Comes after LogEvent, because it empties the values that the event reads.
    Forget();
}

void UserActivity::CloseHub() {
    Describe();
    LogEvent("CloseHub",
             {Keys::NbIconsTappedOwned, Keys::IconButtonTapped, Keys::ButtonAnimation, Keys::EntryPoint,
              Keys::EntryPointDetails, Keys::HubType, Keys::CloseReason, Keys::TotalDuration,
              Keys::NbIconsDisplayed, Keys::NBDownloadTapped, Keys::ListGamesDisplayed,
              Keys::ListCreativesDisplayed, Keys::ListDownloadTapped, Keys::ListCreativeTapped,
              Keys::CampaignName, Keys::PositionGameTapped, Keys::ConnectionStatus, Keys::ConnectionType});
    Forget();
    // Forget carries the tapped positions over, so the end of the hub has to drop them itself.
    s_visit.TappedPositions.clear();
}

/// Makes "OWL_Img_4x3.png" an "OWL_Img", and notes the format. Names with fewer parts are left out.
std::string UserActivity::RemoveCreativeFormat(const NamedTexts& creatives, const std::string& none) {
    // Only an empty collection gives `none`. If there are creatives but all their names are
    // skipped, the empty list goes to JoinOr instead.
    if (creatives.Count() == 0) return none;
    std::vector<std::string> names;
    for (const std::string& name : creatives.GetTexts()) {
        std::size_t extension = name.find_last_of("_.");
        // "Owl_4x3.png" has two separators and is skipped. From three on, extension is at least 2,
        // so extension - 1 below cannot wrap around.
        if (std::ranges::count_if(name, [](char c) { return c == '_' || c == '.'; }) < 3) continue;
        std::size_t format = name.find_last_of("_.", extension - 1);
        // In "OWL_Img_4x3.png" extension is 11 and format is 7, which gives "4x3.png" here and
        // "OWL_Img" below. Each name overwrites the value, so the last one stays.
        s_visit.Values[Keys::CreativeFormat] =
            name.substr(format + 1, extension - format - 1) + "." + name.substr(extension + 1);
        names.push_back(name.substr(0, format));
        // Dots inside the remaining name become underscores: "Owl.Big_4x3.png" ends as "Owl_Big".
        std::ranges::replace(names.back(), '.', '_');
    }
    return JoinOr(names, "");
}

void UserActivity::Forget() {
    // The exchange puts a fresh visit in place and returns the old one, from which only the
    // positions are taken. The right side is evaluated first, so they land in the fresh visit.
    s_visit.TappedPositions = std::exchange(s_visit, {}).TappedPositions;
    s_creativesDisplayed.Clear();
}

}  // namespace Vexly::VexlyNetwork::Hub
