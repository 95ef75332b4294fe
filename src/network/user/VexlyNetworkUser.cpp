/*
 * Keeps the lasting record of the player, brings it up to date at each start and reports parts of
 * it as user properties. The constructor loads the record, InitializeUserTelemetry changes it for
 * this run, and BuildUserProperties sends it on. SetVexlyNetworkID has to come before
 * InitializeUserTelemetry, which copies the id into the record. The whole record is written again
 * whenever it is saved, so the methods that handle events change their one value and then call
 * SaveTelemetry.
 */
#include "network/user/VexlyNetworkUser.h"

#include <algorithm>

#include "core/analytics/VexlyTelemetry.h"
#include "core/debugging/Devevid.h"
#include "core/saving/SaveManager.h"
#include "core/utilities/DelayCall.h"
#include "engine/culture/Format.h"
#include "network/telemetry/ResumeLaunch.h"
#include "network/telemetry/VexlyNetworkTelemetry.h"
#include "network/user/PlayerTiers.h"
#include "network/utilities/VexlyNetworkHardwareSettings.h"
#include "online/analytics/SearchAdAttributionDetailsListener.h"
#include "online/cloud/PersistentData.h"
#include "online/downloads/Timestamp.h"

namespace Vexly::VexlyNetwork::Data {

using Analytics::VexlyTelemetry;
using Analytics::iOS::SearchAdAttributionDetailsListener;
using Debugging::Devevid;
using Saving::SaveManager;
using Saving::Cloud::PersistentData;
using Telemetry::VexlyNetworkTelemetry;

namespace {

constexpr const char* RecordKey = "VexlyNetwork";
// This flag lies with the SaveManager, apart from the record. If the record is still there but the
// flag is gone, the start counts as another installation.
constexpr const char* FirstInstallKey = "VexlyNetworkFirstInstall";

/// Earlier versions wrote a word for a day that they didn't know.
bool IsUnknown(const std::string& date) {
    constexpr std::string_view unknown = "UNKNOWN";
    // Only the letter from the record is raised, so the word above has to stay in capitals. The
    // unsigned type matters because std::toupper is undefined for negative values.
    auto isSame = [](unsigned char a, char b) { return std::toupper(a) == b; };
    return date.empty() || std::ranges::equal(date, unknown, isSame);
}

/// Leaves the count as it is when the text is no date.
void CountDaysSince(const char* name, const std::string& date, int& days) {
    if (!date.empty()) Devevid::LogNative(name, date);
    auto then = Engine::Clock::Parse(date, "%Y-%m-%d");
    if (!then) return;
    auto passed = Downloads::Requests::Timestamp::GetDateTime() - *then;
    // The cast cuts towards zero: 47 hours after the parsed time are 1 day.
    days = static_cast<int>(std::chrono::duration_cast<std::chrono::days>(passed).count());
}

}  // namespace

VexlyNetworkUser::VexlyNetworkUser() {
    SaveManager::GetInstance().AddCloudKey(RecordKey, false);
    Devevid::LogNative("VNW", "Loading SaveData from KeyChain");
    _userTelemetry = Telemetry::VexlyNetworkTracking::FromJson(PersistentData::LoadString(RecordKey));
}

std::string VexlyNetworkUser::GetPlayerTierByLocale() const {
    return PlayerDefinition::CountryTierByLocale();
}

std::string VexlyNetworkUser::GetPlayerSpendingTier() const {
    return RevenueDefinition::GetPlayerSpendingTier(_userTelemetry.TotalRevenue);
}

void VexlyNetworkUser::InitializeUserTelemetry(const std::string& projectID) {
    _userTelemetry.ProjectID = projectID;
    // Without a listener nothing is subscribed here, and SearchAdDataAvailable stays as it was
    // loaded.
    if (!SearchAdAttributionDetailsListener::IsInstanceNull())
        SearchAdAttributionDetailsListener::GetInstance().Result.AddOnce(
            this, &VexlyNetworkUser::OnSearchAdResultReceived);
    LoadTelemetryData();
    SaveTelemetry();
}

// Brings the record, which the constructor has loaded, up to this start. The order counts: the
// number of installations decides about the dates, and the days are counted from those dates. Each
// call adds a launch, so it belongs once in a run.
void VexlyNetworkUser::LoadTelemetryData() {
    auto& record = _userTelemetry;
    auto& saved = SaveManager::GetInstance();
    std::string today = VexlyNetworkTelemetry::GetToday();
    if (!saved.ContainsKey(FirstInstallKey)) {
        // Saved right away, so that later starts find the flag and don't count this installation
        // again.
        saved.Save(FirstInstallKey, true);
        ++record.TotalNbInstall;
    }
    if (IsUnknown(record.InitialInstallDate)) record.InitialInstallDate = today;
    // On a first installation both dates are the same. From the second on, the true first day
    // can't be known, and today takes its place.
    if (IsUnknown(record.FirstTimeInstallDate))
        record.FirstTimeInstallDate = record.TotalNbInstall < 2 ? record.InitialInstallDate : today;
    // Relies on the count raised above: a record that arrived with 1 installation now has 2 and
    // gets the date, while a new player has 1 and gets none.
    if (saved.IsFirstLaunch() && record.TotalNbInstall > 1) record.ReInstallDate = today;
    Devevid::LogNative("VNW: InitialInstallDate", record.InitialInstallDate);
    CountDaysSince("VNW: FirstTimeInstallDate", record.FirstTimeInstallDate,
                   record.NbDaysSinceInitialInstall);
    CountDaysSince("VNW: ReInstallDate", record.ReInstallDate, record.NbDaysSinceReInstall);
    ++record.TotalNbLaunch;
    record.iCloudEnabled = saved.IsCloudEnabled();
    // Replaces the id that was loaded, even with an empty one if none has been set on this object.
    record.VexlyID = _vexlyNetworkID;
}

void VexlyNetworkUser::SaveTelemetry() const {
    PersistentData::SaveString(RecordKey, _userTelemetry.ToJson());
}

void VexlyNetworkUser::SetUserProperty(const std::string& key, const Engine::Value& value) {
    // Numbers and flags go out as text too.
    VexlyTelemetry::SetUserProperty(key, Engine::TextOf(value));
}

void VexlyNetworkUser::BuildUserProperties() const {
    const auto& record = _userTelemetry;
    const std::string& apps = record.ListOfInstalledApps;
    const bool isPortrait = Hub::Utilities::VexlyNetworkHardwareSettings::IsPortrait();
    SetUserProperty("list_app_current", apps);
    // One more than the commas: three codes have two commas and give 3. An empty list would give 1
    // by this sum, so it is left out.
    if (!apps.empty()) SetUserProperty("nb_app_current", 1 + static_cast<int>(std::ranges::count(apps, ',')));
    if (!record.ProjectID.empty()) SetUserProperty("project_name", record.ProjectID);
    if (!record.VexlyID.empty()) SetUserProperty("vexly_id", record.VexlyID);
    SetUserProperty("APP_TOTAL_CONSUMABLE_REVENUE", record.TotalConsumableRevenue);
    SetUserProperty("APP_TOTAL_NONSUB_REVENUE", record.TotalNonSubRevenue);
    SetUserProperty("APP_TOTAL_NONSUB_PURCHASE", record.TotalNonSubPurchaseCount);
    SetUserProperty("APP_TOTAL_ENTITLEMENT_REVENUE", record.TotalEntitlementRevenue);
    SetUserProperty("NB_DAYS_SINCE_INITIAL_INSTALL", record.NbDaysSinceInitialInstall);
    SetUserProperty("NB_DAYS_SINCE_REINSTALL", record.NbDaysSinceReInstall);
    SetUserProperty("total_ads_seen", record.TotalAdsSeen);
    SetUserProperty("app_orientation", isPortrait ? "Portrait" : "Landscape");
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
    // The listener may be gone by now, so it is asked for only if it still exists.
    if (!SearchAdAttributionDetailsListener::IsInstanceNull())
        SearchAdAttributionDetailsListener::GetInstance().Result.Remove(
            this, &VexlyNetworkUser::OnSearchAdResultReceived);
    _userTelemetry.SearchAdDataAvailable = userClickedSearchAd;
    VexlyNetworkTelemetry::LogIdentifySource();
    SaveTelemetry();
}

void VexlyNetworkUser::OnAdSeenByUser() {
    ++_userTelemetry.TotalAdsSeen;
    // BuildUserProperties sends the same property, so the two names have to stay alike.
    SetUserProperty("total_ads_seen", _userTelemetry.TotalAdsSeen);
    SaveTelemetry();
}

}  // namespace Vexly::VexlyNetwork::Data
