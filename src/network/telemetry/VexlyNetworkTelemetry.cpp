/*
 * Logs installations, launches and the source of a player from the user's tracking record.
 * LogInstall should run before Launch, because it decides whether this is a first installation,
 * and Launch and DescribeSource read that from s_isFirstInstall. The Describe methods build on
 * each other: DescribePlayer gives the common part, to which the others add their own. Dates and
 * flags that must last beyond a run are kept by the SaveManager.
 */
#include "network/telemetry/VexlyNetworkTelemetry.h"

#include "core/analytics/VexlyTelemetry.h"
#include "core/networking/VexlyInternetReachability.h"
#include "core/saving/SaveManager.h"
#include "engine/culture/Format.h"
#include "network/service/VexlyNetworkService.h"
#include "network/telemetry/AttributionPost.h"
#include "network/telemetry/DeviceProperties.h"
#include "online/downloads/Timestamp.h"

namespace Vexly::VexlyNetwork::Telemetry {

using Analytics::TelemetryParameters;
using Analytics::VexlyTelemetry;
using Engine::TextOf;
using Saving::SaveManager;

namespace {

constexpr const char* FirstLaunchDateKey = "VexlyNetworkFirstLaunchDate";
constexpr const char* LoggedIdentifySourceKey = "LoggedIdentifySource";

const char* FlagOf(bool value) {
    return value ? "true" : "false";
}

VexlyNetworkTracking* GetRecord() {
    auto* user = Services::VexlyNetworkService::GetUser();
    // Null until the service has loaded its profile; the callers then log no event.
    return user ? &user->GetUserTelemetry() : nullptr;
}

}  // namespace

TelemetryParameters VexlyNetworkTelemetry::DescribePlayer(const VexlyNetworkTracking& record) {
    return {{"projectID", record.ProjectID},
            {"vexlyID", record.VexlyID},
            {"total_nb_install", std::to_string(record.TotalNbInstall)}};
}

void VexlyNetworkTelemetry::LogInstall() {
    auto* record = GetRecord();
    if (!record || !SaveManager::GetInstance().IsFirstLaunch()) return;
    // An id that wasn't created just now points to an earlier installation, so a count of 0 or 1
    // goes up by one. Higher counts are left alone.
    if (!record->VexlyIDCreated && record->TotalNbInstall <= 1) ++record->TotalNbInstall;
    // This needs the count as raised above. A new id with count 0 and one launch is a first
    // installation; an old id with count 1 now has 2 and is a reinstallation.
    s_isFirstInstall = record->VexlyIDCreated && record->TotalNbInstall <= 1 && record->TotalNbLaunch < 2;
    record->InitialInstallDate = GetToday();

    // DescribeInstall reads the flag and the date, so both have to be set by now.
    TelemetryParameters parameters = DescribeInstall(*record);
    SetConnectionStatus(parameters);
    VexlyTelemetry::LogEvent(s_isFirstInstall ? "FirstInstall" : "Reinstall", parameters);
}

TelemetryParameters VexlyNetworkTelemetry::DescribeInstall(const VexlyNetworkTracking& record) {
    TelemetryParameters parameters = DescribePlayer(record);
    parameters["icloud_enabled"] = TextOf(record.iCloudEnabled);
    parameters["reinstall"] = FlagOf(!s_isFirstInstall);
    parameters["install_date"] = record.InitialInstallDate;
    return parameters;
}

void VexlyNetworkTelemetry::Launch() {
    auto* record = GetRecord();
    if (record && !SaveManager::IsInstanceNull()) {
        // LogInstall leaves the count of a new id at 0; it has to become 1 before DescribeLaunch
        // reads it.
        if (record->TotalNbInstall == 0) record->TotalNbInstall = 1;
        bool isFirstLaunch = SaveManager::GetInstance().IsFirstLaunch();
        TelemetryParameters parameters = DescribeLaunch(*record);
        // On later launches both flags are "false"; on the first exactly one is "true".
        parameters["launch_from_first_install"] = FlagOf(isFirstLaunch && s_isFirstInstall);
        parameters["launch_from_reinstall"] = FlagOf(isFirstLaunch && !s_isFirstInstall);
        VexlyTelemetry::LogEvent("Launch", parameters);
    }
    // The device is described even when there is no record to log a launch from.
    SetHardwareInfoProperties();
}

TelemetryParameters VexlyNetworkTelemetry::DescribeLaunch(const VexlyNetworkTracking& record) {
    TelemetryParameters parameters = DescribePlayer(record);
    parameters["initial_launch_date"] = GetInitialLaunchDate();
    parameters["total_nb_launch"] = std::to_string(record.TotalNbLaunch);
    SetConnectionStatus(parameters);
    return parameters;
}

void VexlyNetworkTelemetry::LogIdentifySource() {
    auto* record = GetRecord();
    if (!record) return;
    auto& saved = SaveManager::GetInstance();
    // The event is logged once for each set of saved data, as the flag outlasts the run.
    if (!saved.Load(LoggedIdentifySourceKey, false)) {
        VexlyTelemetry::LogEvent("IdentifySource", DescribeSource(*record));
        saved.Save(LoggedIdentifySourceKey, true);
    }
    // This stands outside the check above, so the token is offered at each call;
    // PostAttributionTokenEvent itself stops once it was accepted.
    if (!VexlyTelemetry::AttributionToken.empty())
        PostAttributionTokenEvent(VexlyTelemetry::AttributionToken, DescribeSource(*record));
}

TelemetryParameters VexlyNetworkTelemetry::DescribeSource(const VexlyNetworkTracking& record) {
    // Besides describing, this can clear the flag for whatever reads it later in the run. With one
    // installation and two launches "reinstall" becomes "true"; with one of each the flag stays as
    // it was.
    if (record.TotalNbInstall > 1 || record.TotalNbLaunch > 1) s_isFirstInstall = false;
    TelemetryParameters parameters = DescribeInstall(record);
    parameters["type"] = "UA";
    parameters["source"] = "SearchAds";
    return parameters;
}

std::string VexlyNetworkTelemetry::GetToday() {
    return Engine::Clock::Format(Downloads::Requests::Timestamp::GetUTCDateTime(), "%Y-%m-%d");
}

std::string VexlyNetworkTelemetry::GetInitialLaunchDate() {
    auto& saved = SaveManager::GetInstance();
    // The first call fixes the date, whoever makes it, and later calls return the saved one.
    if (!saved.ContainsKey(FirstLaunchDateKey)) saved.Save(FirstLaunchDateKey, GetToday());
    return saved.Load(FirstLaunchDateKey, "");
}

void VexlyNetworkTelemetry::SetConnectionStatus(TelemetryParameters& parameters) {
    // The index is the number of the NetworkState, so the texts must keep its order, and a state
    // added there needs a text here.
    constexpr const char* types[] = {"No Connection", "cellular", "wifi"};
    auto network = Networking::VexlyInternetReachability::GetInstance().GetNetworkReachability();
    parameters["connection_status"] = network == Engine::NetworkState::None ? "offline" : "online";
    parameters["connection_type"] = types[static_cast<int>(network)];
}

}  // namespace Vexly::VexlyNetwork::Telemetry
