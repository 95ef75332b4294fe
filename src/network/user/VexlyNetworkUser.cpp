#include "network/user/VexlyNetworkUser.h"

#include <algorithm>

#include "core/analytics/VexlyTelemetry.h"
#include "core/debugging/Devevid.h"
#include "core/saving/SaveManager.h"
#include "core/utilities/DelayCall.h"
#include "engine/culture/Format.h"
#include "localisation_audio/localisation/StoreLocalization.h"
#include "network/telemetry/ResumeLaunch.h"
#include "network/telemetry/VexlyNetworkTelemetry.h"
#include "network/user/PlayerTiers.h"
#include "network/utilities/VexlyNetworkHardwareSettings.h"
#include "online/downloads/Timestamp.h"

namespace Vexly::VexlyNetwork::Data {

using Analytics::VexlyTelemetry;
using Debugging::Devevid;
using Saving::SaveManager;
using Telemetry::VexlyNetworkTelemetry;

namespace {

constexpr const char* RecordKey = "VexlyNetwork";
constexpr const char* FirstInstallKey = "VexlyNetworkFirstInstall";

/// Earlier versions wrote a word for a day that they didn't know.
bool IsUnknown(const std::string& date) {
    constexpr std::string_view unknown = "UNKNOWN";
    auto isSame = [](unsigned char a, char b) { return std::toupper(a) == b; };
    return date.empty() || std::ranges::equal(date, unknown, isSame);
}

/// Leaves the count as it is when the text is no date.
void CountDaysSince(const char* name, const std::string& date, int& days) {
    if (!date.empty()) Devevid::LogNative(name, date);
    auto then = Engine::Clock::Parse(date, "%Y-%m-%d");
    if (!then) return;
    auto passed = Downloads::Requests::Timestamp::GetDateTime() - *then;
    days = static_cast<int>(std::chrono::duration_cast<std::chrono::days>(passed).count());
}

}  // namespace

VexlyNetworkUser::VexlyNetworkUser()
    : _userTelemetry(
          Telemetry::VexlyNetworkTracking::FromJson(SaveManager::GetInstance().Load(RecordKey, ""))) {}

std::string VexlyNetworkUser::GetPlayerTierByLocale() const {
    return GetCountryTier(Purchasing::Localization::StoreLocalization::GetLocale().GetCountryCode());
}

std::string VexlyNetworkUser::GetPlayerSpendingTier() const {
    return GetSpendingTier(_userTelemetry.TotalRevenue);
}

void VexlyNetworkUser::InitializeUserTelemetry(const std::string& projectID) {
    _userTelemetry.ProjectID = projectID;
    LoadTelemetryData();
    SaveTelemetry();
}

void VexlyNetworkUser::LoadTelemetryData() {
    auto& record = _userTelemetry;
    auto& saved = SaveManager::GetInstance();
    std::string today = VexlyNetworkTelemetry::GetToday();
    if (!saved.ContainsKey(FirstInstallKey)) {
        saved.Save(FirstInstallKey, true);
        ++record.TotalNbInstall;
    }
    if (IsUnknown(record.InitialInstallDate)) record.InitialInstallDate = today;
    if (IsUnknown(record.FirstTimeInstallDate))
        record.FirstTimeInstallDate = record.TotalNbInstall < 2 ? record.InitialInstallDate : today;
    if (saved.IsFirstLaunch() && record.TotalNbInstall > 1) record.ReInstallDate = today;
    Devevid::LogNative("VNW: InitialInstallDate", record.InitialInstallDate);
    CountDaysSince("VNW: FirstTimeInstallDate", record.FirstTimeInstallDate,
                   record.NbDaysSinceInitialInstall);
    CountDaysSince("VNW: ReInstallDate", record.ReInstallDate, record.NbDaysSinceReInstall);
    ++record.TotalNbLaunch;
    record.iCloudEnabled = saved.IsCloudEnabled();
    record.VexlyID = _vexlyNetworkID;
}

void VexlyNetworkUser::SaveTelemetry() const {
    SaveManager::GetInstance().Save(RecordKey, _userTelemetry.ToJson());
}

void VexlyNetworkUser::BuildUserProperties() const {
    const auto& record = _userTelemetry;
    auto set = [](const char* key, const Engine::Value& value) {
        VexlyTelemetry::SetUserProperty(key, Engine::TextOf(value));
    };
    auto setKnown = [&](const char* key, const std::string& value) {
        if (!value.empty()) set(key, value);
    };
    set("list_app_current", record.ListOfInstalledApps);
    if (!record.ListOfInstalledApps.empty())
        set("nb_app_current", 1 + static_cast<int>(std::ranges::count(record.ListOfInstalledApps, ',')));
    setKnown("project_name", record.ProjectID);
    setKnown("vexly_id", record.VexlyID);
    set("APP_TOTAL_CONSUMABLE_REVENUE", float(record.TotalConsumableRevenue));
    set("APP_TOTAL_NONSUB_REVENUE", float(record.TotalNonSubRevenue));
    set("APP_TOTAL_NONSUB_PURCHASE", float(record.TotalNonSubPurchaseCount));
    set("APP_TOTAL_ENTITLEMENT_REVENUE", float(record.TotalEntitlementRevenue));
    set("NB_DAYS_SINCE_INITIAL_INSTALL", record.NbDaysSinceInitialInstall);
    set("NB_DAYS_SINCE_REINSTALL", record.NbDaysSinceReInstall);
    set("total_ads_seen", record.TotalAdsSeen);
    set("app_orientation",
        Hub::Utilities::VexlyNetworkHardwareSettings::IsPortrait() ? "Portrait" : "Landscape");
    SaveTelemetry();
}

void VexlyNetworkUser::LogInitEvents() {
    VexlyNetworkTelemetry::LogInstall();
    Vexly::Utilities::DelayCall::BySeconds(
        2, [this] { LogLaunch(); }, this);
}

void VexlyNetworkUser::LogLaunch() {
    VexlyNetworkTelemetry::Launch();
    Telemetry::ResumeLaunch::Init();
}

void VexlyNetworkUser::OnSearchAdResultReceived(const Engine::TablePtr&, bool userClickedSearchAd) {
    _userTelemetry.SearchAdDataAvailable = userClickedSearchAd;
    VexlyNetworkTelemetry::LogIdentifySource();
    SaveTelemetry();
}

void VexlyNetworkUser::OnAdSeenByUser() {
    ++_userTelemetry.TotalAdsSeen;
    VexlyTelemetry::SetUserProperty("total_ads_seen", std::to_string(_userTelemetry.TotalAdsSeen));
    SaveTelemetry();
}

}  // namespace Vexly::VexlyNetwork::Data
