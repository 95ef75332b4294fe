#include "crosspromo/telemetry/UserActivity.h"

#include <fmt/ranges.h>

#include <algorithm>

#include "core/analytics/VexlyTelemetry.h"
#include "engine/culture/Format.h"
#include "network/service/VexlyNetworkService.h"
#include "network/user/AppFilter.h"
#include "online/downloads/CachedDownloadRequest.h"

namespace Vexly::VexlyNetwork::Hub {

namespace {

constexpr const char* NoTap = "NoTap";
constexpr const char* Unknown = "Unknown";

}  // namespace

std::string JoinOr(const std::vector<std::string>& texts, const std::string& none) {
    return texts.empty() ? none : fmt::format("{}", fmt::join(texts, ","));
}

std::string GetListOfInstalledApps() {
    auto* user = VexlyNetwork::Services::VexlyNetworkService::GetUser();
    return user ? user->GetUserTelemetry().ListOfInstalledApps : "";
}

void NamedTexts::Set(const std::string& name, std::string text) {
    auto entry = std::ranges::find(_entries, name, [](const auto& known) { return known.first; });
    if (entry == _entries.end())
        _entries.emplace_back(name, std::move(text));
    else
        entry->second = std::move(text);
}

std::string NamedTexts::JoinNames(const std::string& none) const {
    std::vector<std::string> names;
    for (const auto& [name, text] : _entries) names.push_back(name);
    return JoinOr(names, none);
}

std::vector<std::string> NamedTexts::GetTexts() const {
    std::vector<std::string> texts;
    for (const auto& [name, text] : _entries) texts.push_back(text);
    return texts;
}

std::string NamedTexts::JoinTexts(const std::string& none) const {
    return JoinOr(GetTexts(), none);
}

int NamedTexts::CountInstalled() const {
    return static_cast<int>(std::ranges::count_if(
        _entries, [](const auto& entry) { return Extensions::IsAppInstalled(entry.first); }));
}

std::string UserActivity::GetValueForKey(const std::string& key) {
    auto value = s_hubTelemetry.find(key);
    return value == s_hubTelemetry.end() ? Unknown : value->second;
}

void UserActivity::CreativesTapped(const std::string& appName, const std::string& assetName) {
    s_creativesTapped.Clear();
    s_creativesTapped.Set(appName, assetName);
}

void UserActivity::CreativesDisplayed(const std::string& appName, const std::string& assetName,
                                      bool isOnlyOne) {
    if (isOnlyOne) s_creativesDisplayed.Clear();
    s_creativesDisplayed.Set(appName, assetName);
}

void UserActivity::SetCDNAnalytics(const Downloads::Requests::CachedDownloadRequest* request) {
    using Engine::TextOf;
    bool isFresh = request != nullptr;
    s_hubTelemetry[Keys::KBTransferred] = isFresh ? std::to_string(request->GetKBsDownloaded()) : "0";
    s_hubTelemetry[Keys::KBps] = isFresh ? TextOf(request->GetDataTransferSpeed()) : "0";
    s_hubTelemetry[Keys::DownloadTime] = isFresh ? TextOf(request->GetDownloadTime()) : "0";
    s_hubTelemetry[Keys::ServingInfo] = isFresh ? request->GetServerInfo() : "Local";
    s_hubTelemetry[Keys::ResponseTime] = isFresh ? TextOf(request->GetResponseTime()) : "0";
    s_hubTelemetry[Keys::LoadedFromCache] = TextOf(!isFresh || request->IsLoadedFromCache());
}

void UserActivity::LogEvent(const char* name, std::initializer_list<const char*> keys) {
    Analytics::TelemetryParameters parameters;
    for (const char* key : keys) parameters[key] = GetValueForKey(key);
    Analytics::VexlyTelemetry::LogEvent(name, parameters);
}

void UserActivity::OpenHub() {
    s_hubTelemetry[Keys::NbIconsDisplayed] = std::to_string(s_creativesDisplayed.Count());
    LogEvent("OpenHub", {Keys::OpenReason, Keys::IconButtonTapped, Keys::ButtonAnimation,
                         Keys::NbIconsDisplayed, Keys::EntryPoint, Keys::EntryPointDetails, Keys::HubType});
}

void UserActivity::OpenInterstitial() {
    ++s_sessionInterstitialCount;
    s_hubTelemetry[Keys::NbIconsDisplayed] = std::to_string(s_creativesDisplayed.Count());
    LogEvent("OpenInterstitial", {Keys::OpenReason, Keys::IconButtonTapped, Keys::NbIconsDisplayed,
                                  Keys::EntryPoint, Keys::EntryPointDetails, Keys::HubType});
}

void UserActivity::DescribeDisplay() {
    s_hubTelemetry[Keys::NbIconsDisplayed] = std::to_string(s_creativesDisplayed.Count());
    s_hubTelemetry[Keys::ListGamesDisplayed] = s_creativesDisplayed.JoinNames(Unknown);
    s_hubTelemetry[Keys::ListCreativesDisplayed] = s_creativesDisplayed.JoinTexts(Unknown);
}

void UserActivity::DescribeTaps() {
    s_hubTelemetry[Keys::ListDownloadTapped] = s_creativesTapped.JoinNames(NoTap);
    s_hubTelemetry[Keys::ListCreativeTapped] = s_creativesTapped.JoinTexts(NoTap);
    s_hubTelemetry[Keys::NBIconsTappedOwned] = std::to_string(s_creativesTapped.CountInstalled());
}

void UserActivity::TapCTAVNHub() {
    DescribeDisplay();
    DescribeTaps();
    LogEvent("TapCTAVNHub", {Keys::OpenReason, Keys::IconButtonTapped, Keys::EntryPoint, Keys::HubType,
                             Keys::AppName, Keys::AppPosition, Keys::ListDownloadTapped,
                             Keys::ListCreativesDisplayed, Keys::ListCreativeTapped, Keys::ListGamesDisplayed,
                             Keys::NbIconsDisplayed, Keys::NBIconsTappedOwned, Keys::ButtonAnimation});
}

void UserActivity::DescribeVisit() {
    DescribeDisplay();
    DescribeTaps();
    s_hubTelemetry[Keys::CampaignName] = JoinOr(s_campaignTokens, NoTap);
    s_hubTelemetry.try_emplace(Keys::CloseReason, "Play");
}

void UserActivity::CloseInterstitial() {
    DescribeVisit();
    s_hubTelemetry[Keys::PositionNumberSession] = GetCurrentSessionInterstitialCount();
    s_hubTelemetry[Keys::ListCreativesDisplayed] = RemoveCreativeFormat(s_creativesDisplayed, Unknown);
    s_hubTelemetry[Keys::ListCreativeTapped] = RemoveCreativeFormat(s_creativesTapped, NoTap);
    LogEvent("CloseInterstitial", {Keys::NBIconsTappedOwned,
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
    Forget();
}

void UserActivity::CloseHub() {
    DescribeVisit();
    s_hubTelemetry[Keys::PositionGameTapped] = JoinOr(s_hubButtonAppsTappedPosition, NoTap);
    LogEvent("CloseHub",
             {Keys::NBIconsTappedOwned, Keys::IconButtonTapped, Keys::ButtonAnimation, Keys::EntryPoint,
              Keys::EntryPointDetails, Keys::HubType, Keys::CloseReason, Keys::TotalDuration,
              Keys::NbIconsDisplayed, Keys::NBDownloadTapped, Keys::ListGamesDisplayed,
              Keys::ListCreativesDisplayed, Keys::ListDownloadTapped, Keys::ListCreativeTapped,
              Keys::CampaignName, Keys::PositionGameTapped, Keys::ConnectionStatus, Keys::ConnectionType});
    Forget();
    s_hubButtonAppsTappedPosition.clear();
}

/// Makes "OWL_Img_4x3.png" an "OWL_Img", and notes the format. Names with fewer parts are left out.
std::string UserActivity::RemoveCreativeFormat(const NamedTexts& creatives, const std::string& none) {
    if (creatives.Count() == 0) return none;
    std::vector<std::string> names;
    for (const std::string& name : creatives.GetTexts()) {
        std::size_t extension = name.find_last_of("_.");
        if (std::ranges::count_if(name, [](char c) { return c == '_' || c == '.'; }) < 3) continue;
        std::size_t format = name.find_last_of("_.", extension - 1);
        s_hubTelemetry[Keys::CreativeFormat] =
            name.substr(format + 1, extension - format - 1) + "." + name.substr(extension + 1);
        names.push_back(name.substr(0, format));
        std::ranges::replace(names.back(), '.', '_');
    }
    return JoinOr(names, "");
}

void UserActivity::Forget() {
    s_hubTelemetry.clear();
    s_creativesTapped.Clear();
    s_creativesDisplayed.Clear();
    s_campaignTokens.clear();
}

}  // namespace Vexly::VexlyNetwork::Hub
