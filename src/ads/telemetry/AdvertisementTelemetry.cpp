/*
 * Builds the events about advertisements and keeps the number watched of each kind. An event comes
 * in two forms: with mediation data its facts are parameters, and without it they are joined into
 * the name. Both draw on the helper for the view and the secondary service, so the result depends
 * on the moment of the call. The counts live in AdEngine and are written to the save and to the
 * user's properties.
 */
#include "ads/telemetry/AdvertisementTelemetry.h"

#include "ads/helper/AdvertisementHelper.h"
#include "core/analytics/VexlyTelemetry.h"
#include "core/saving/SaveManager.h"

namespace Vexly::Advertising::Telemetry {

using Analytics::TelemetryEvent;
using Analytics::VexlyTelemetry;
using Engine::Unicode::ToUpper;
using Helpers::AdvertisementHelper;
using Saving::SaveManager;

namespace {

constexpr std::pair<AdConfig::AdType, const char*> CountKeys[] = {
    {AdConfig::AdType::Interstitial, "INTERSTITIAL_WATCHED_COUNT"},
    {AdConfig::AdType::Reward, "REWARD_WATCHED_COUNT"},
    {AdConfig::AdType::Video, "VIDEO_WATCHED_COUNT"},
    {AdConfig::AdType::HubButton, "HUB_BUTTON_WATCHED_COUNT"}};

// A prompt is credited to the service that last succeeded, if there is one; other events keep the
// service named in the data.
std::string GetProvider(const AdTelemetryData& data) {
    const auto* last = AdvertisementHelper::GetLastSuccessfulAdService();
    bool isPrompt = data.EventName == AdvertisementTelemetry::AD_PROMPT;
    return isPrompt && last ? last->ServiceName : data.ServiceName;
}

TelemetryEvent MakeEvent(const std::string& name) {
    TelemetryEvent event(name);
    event.AddParameter("view", AdvertisementHelper::GetViewLocation().value_or(""));
    event.AddParameter("custom", "True");
    return event;
}

TelemetryEvent MakeParameterisedEvent(const AdTelemetryData& data, std::string provider) {
    TelemetryEvent event = MakeEvent(data.EventName);
    // A copy, because the stored name is cleared next and is still needed afterwards.
    const std::string secondary = AdvertisementHelper::GetSecondaryAdService();
    if (!secondary.empty()) {
        AdvertisementHelper::SetSecondaryAdService("");
        // The secondary service takes over as provider and the former one becomes the mediation
        // service: with HOUSEADS and secondary OTHER, mediationService is HOUSEADS and provider is
        // OTHER.
        event.AddParameter("mediationService", std::exchange(provider, secondary));
    }
    event.AddParameter("ad_type", ToUpper(data.AdEntry.Type));
    event.AddParameter("provider", provider);
    event.AddParameter("location_name", data.AdEntry.Location);
    if (!data.AdDuration.empty()) event.AddParameter("duration", data.AdDuration);
    return event;
}

}  // namespace

// Building an event can change state: the form with parameters uses up the secondary service, so
// build it once for each event sent. The other form only reads it.
TelemetryEvent AdvertisementTelemetry::GetTelemetryEvent(const AdTelemetryData& data) {
    std::string provider = GetProvider(data);
    if (data.IncludeMediationData) return MakeParameterisedEvent(data, provider);
    // A prompt for a Reward entry at Shop from HOUSEADS becomes "ADPROMPT.REWARD.SHOP.HOUSEADS",
    // with the secondary service added after another dot if there is one.
    std::string name = data.EventName + "." + ToUpper(data.AdEntry.Type) + "." +
                       ToUpper(data.AdEntry.Location) + "." + provider;
    const std::string& secondary = AdvertisementHelper::GetSecondaryAdService();
    return MakeEvent(secondary.empty() ? name : name + "." + secondary);
}

void AdvertisementTelemetry::LogEvent(const AdTelemetryData& data) {
    VexlyTelemetry::LogEvent(GetTelemetryEvent(data));
}

void AdvertisementTelemetry::LogError(const std::string& eventName, const AdConfig::AdEntry& adEntry,
                                      const std::string& serviceName, std::string_view errorCode) {
    TelemetryEvent event = GetTelemetryEvent({eventName, adEntry, serviceName, true});
    event.AddParameter("error_code", std::string(errorCode));
    VexlyTelemetry::LogEvent(event);
}

// Has to run before the first SaveAdCount, which writes the number in memory over the saved one. A
// kind with nothing saved keeps its present number.
void AdvertisementTelemetry::LoadAdWatchedCount() {
    for (auto [counted, key] : CountKeys) {
        int& count = Helpers::AdEngine::Get().WatchedCounts[counted];
        count = SaveManager::GetInstance().Load(key, count);
    }
}

void AdvertisementTelemetry::SaveAdCount(AdConfig::AdType type) {
    for (auto [counted, key] : CountKeys) {
        // A type without a key in CountKeys is neither counted nor saved.
        if (counted != type) continue;
        int count = ++Helpers::AdEngine::Get().WatchedCounts[type];
        SaveManager::GetInstance().Save(key, count);
        VexlyTelemetry::SetUserProperty(key, std::to_string(count));
    }
    VexlyTelemetry::UpdateUserProperties();
}

}  // namespace Vexly::Advertising::Telemetry
