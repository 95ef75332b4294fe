/*
 * Starts advertising, keeps the server's configuration for it, and answers questions about the
 * player's choice, the locations and the rewards. Initialize reads saved values into the shared
 * AdEngine and asks for the configuration; when the answer comes, OnServerResponseReceived marks
 * the engine initialised, tells the subscribers and initialises the services. The methods are
 * static: what they remember lies in AdEngine, or in SaveManager where it has to outlast the
 * session.
 */
#include "ads/helper/AdvertisementHelper.h"

#include "ads/configurations/TextLists.h"
#include "ads/telemetry/AdvertisementTelemetry.h"
#include "core/analytics/VexlyTelemetry.h"
#include "core/configurations/DataServerClient.h"
#include "core/saving/SaveManager.h"
#include "grownup/gate/AgeGateConfiguration.h"

namespace Vexly::Advertising::Helpers {

using Saving::SaveManager;
using Services::AdService;
using Vexly::Configurations::DataServerClient;
using Vexly::Configurations::DynamicConfiguration;

void AdvertisementHelper::Initialize() {
    constexpr float secondsPerMinute = 60;
    AdEngine& engine = AdEngine::Get();
    // The flag stays set until the answer comes, so a repeated call in between does nothing. It
    // has to be set before UpdateConfiguration, because OnServerResponseReceived takes it as the
    // sign that Initialize has run.
    if (std::exchange(engine.IsInitializing, true)) return;
    SaveManager& saved = SaveManager::GetInstance();
    engine.LastCountry = saved.Load(LAST_COUNTRY_KEY, DataServerClient::GetClientCountryCode());
    engine.ServiceIndex = saved.Load(ADVERTISEMENT_INDEX, 0);
    engine.LastServedService = saved.Load(LAST_SUCCESSFUL_SERVICE, "");
    Telemetry::AdvertisementTelemetry::LoadAdWatchedCount();
    UpdateConfiguration();
    engine.PlayTime = std::make_unique<Advertisements::Utilities::PlayTimeTracker>(secondsPerMinute);
}

/// Whoever asks first loads it, too.
void AdvertisementHelper::UpdateConfiguration() {
    // GetConfiguration loads what it creates, so only a configuration that already exists needs a
    // Load of its own.
    if (AdEngine::Get().Configuration)
        AdEngine::Get().Configuration->Load();
    else
        GetConfiguration();
}

AdvertisementHelper::AdvertisementHelperConfiguration& AdvertisementHelper::GetConfiguration() {
    auto& configuration = AdEngine::Get().Configuration;
    if (!configuration) {
        configuration = DynamicConfiguration::Create<AdvertisementHelperConfiguration>();
        // Subscribed before Load, so that an answer that comes within the call isn't missed. The
        // engine holds the configuration by then, too, so the handler's own calls of
        // GetConfiguration find it instead of creating another.
        configuration->ServerResponseReceived.Add([](DynamicConfiguration&) { OnServerResponseReceived(); });
        configuration->Load();
    }
    return *configuration;
}

void AdvertisementHelper::OnServerResponseReceived() {
    AdEngine& engine = AdEngine::Get();
    CheckCountryChange(DataServerClient::GetClientCountryCode());
    // An answer counts as initialisation only if Initialize asked for it. If, say, IsOfferedAt
    // loads the configuration first, that answer leaves IsInitialized false and the services wait;
    // Initialize then loads again, and the next answer gets here with the flag set.
    if (std::exchange(engine.IsInitializing, false)) engine.IsInitialized = true;
    Analytics::VexlyTelemetry::SetUserProperty(
        "AD_PRIORITY_TYPE", std::string(Engine::NameOf(GetConfiguration().GetAdPriorityType())));
    UpdateUnderageStatus();
    OnServerResponseReceivedCallback();
    // Services whose own answer came first have waited for this one.
    if (engine.IsInitialized) InitializeServices();
}

void AdvertisementHelper::ResetAll() {
    AdEngine& engine = AdEngine::Get();
    // With both flags down, Initialize can run afresh. Dropping the configuration below makes the
    // next GetConfiguration create and load a new one, so references it returned earlier must not
    // be kept past this call.
    engine.IsInitializing = engine.IsInitialized = false;
    engine.LocationPrefix = engine.SecondaryAdService = "";
    AdvertisementsReady.Clear();
    CancelRequest();
    engine.Configuration = nullptr;
}

void AdvertisementHelper::ShowTelemetryInterstitial(const std::string& eventName,
                                                    const std::string& locationPrefix) {
    // The event's name serves as the location of the request.
    const auto& configuration = GetConfiguration();
    bool isListed = Configurations::Contains(configuration.ListOfEnabledTelemetryLocations, eventName);
    // What an advertisement tells of itself must not bring the next one.
    if (configuration.Enabled && isListed && eventName != "ADIMPRESSION")
        ShowAdvertisement(eventName, 0, locationPrefix);
}

void AdvertisementHelper::OnAdPromptShown(const std::string& location) {
    if (location.empty()) return;
    // A prompt has no advertisement yet, so an entry is made up for the event, with the location
    // in capitals: "MainMenu" is logged as "MAINMENU".
    AdEntry prompt;
    prompt.Location = Engine::Unicode::ToUpper(location);
    prompt.Type = "";
    Telemetry::AdvertisementTelemetry::LogEvent(
        {Telemetry::AdvertisementTelemetry::AD_PROMPT, prompt, "", false});
}

bool AdvertisementHelper::AreAdvertisementsWanted() {
    return SaveManager::GetInstance().Load(PROMO_KEY, true);
}

// When advertisements are switched off, one location that is both enabled and white-listed is
// enough, with whichever service. Services without a configuration are passed over.
bool AdvertisementHelper::IsAnyWanted() {
    auto isListed = [](const AdEntry& ad) { return ad.Enabled && ad.IsWhiteListed; };
    return AreAdvertisementsWanted() ||
           std::ranges::any_of(GetRegisteredServices(), [&](const AdService* service) {
               const auto* configuration = service->Advertisement->GetConfiguration();
               return configuration && std::ranges::any_of(configuration->Locations, isListed);
           });
}

void AdvertisementHelper::SetAdvertisementsEnabled(bool areEnabled) {
    // Saved before the event, so that subscribers who ask AreAdvertisementsWanted get the new
    // answer. The event comes each time true is passed, even if it was true before.
    SaveManager::GetInstance().Save(PROMO_KEY, areEnabled);
    if (areEnabled) SwitchedOn();
}

bool AdvertisementHelper::FullScreenCloseButtonEnabled() {
    // Unlike the other gate options of this class, this one is read from the age gate's
    // configuration.
    return AgeGates::Initialization::AgeGateInitializer::GetConfiguration().FullScreenCloseButtonEnabled;
}

bool AdvertisementHelper::IsOfferedAt(const std::string& location) {
    const auto& configuration = GetConfiguration();
    return configuration.Enabled &&
           !Configurations::Contains(configuration.ListOfDisabledLocations, location);
}

bool AdvertisementHelper::IsAdBeingDisplayed() {
    AdService* service = GetCurrentProcessingAdService();
    return service && service->Listener.GetStatus() == Services::AdvertisementServiceStatus::AdDisplayed;
}

void AdvertisementHelper::AdRewardResult(AdRewardInfo::RewardResult result) {
    // Without a service at work there is no reward to describe, and the result is dropped.
    if (AdService* service = GetCurrentProcessingAdService())
        OnAdRewardResult(result, service->Advertisement->GetAdRewardInfo());
}

namespace {

/// The advertisement that was prepared there, or else what is configured.
const AdConfig::AdEntry& FindReward(const std::string& location,
                                    bool (*hasReward)(const AdConfig::AdEntry&)) {
    const AdConfig::AdEntry& cached = AdEngine::Get().LastCachedRewardAd;
    // Only the cached entry has to pass hasReward. With a cached value of 0 at the location,
    // GetRewardCurrencyValue goes on to the services; with 5 it returns 5 at once.
    if (cached.Location == location && hasReward(cached)) return cached;
    for (const AdService* service : AdServiceRegistry::GetRegisteredServices()) {
        const auto* configuration = service->Advertisement->GetConfiguration();
        if (!configuration) continue;
        auto ad = std::ranges::find(configuration->Locations, location, &AdConfig::AdEntry::Location);
        // The first service that knows the location decides, and its entry is returned untested.
        if (ad != configuration->Locations.end()) return *ad;
    }
    return AdConfig::AdEntry::Empty;
}

}  // namespace

int AdvertisementHelper::GetRewardCurrencyValue(const std::string& location) {
    return FindReward(location, [](const AdEntry& ad) { return ad.CurrencyValue > 0; }).CurrencyValue;
}

std::string AdvertisementHelper::GetRewardCurrencyType(const std::string& location) {
    // Value and type are looked up separately. A cached entry with value 10 and type None gives
    // the value, while the type comes from the configured entry.
    auto hasType = [](const AdEntry& ad) {
        return ad.CurrencyType != Engine::NameOf(AdConfig::eCurrencyType::None);
    };
    return FindReward(location, hasType).CurrencyType;
}

}  // namespace Vexly::Advertising::Helpers
