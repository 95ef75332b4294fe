/*
 * Fills the hooks of telemetry with functions that ask the localization service and the store.
 * They run when telemetry wants a value, so the services needn't be there yet when the hooks are
 * set.
 */
#include "localisation_audio/localisation/LocaleTelemetry.h"

#include "core/analytics/TelemetrySources.h"
#include "core/services/CoreServices.h"
#include "localisation_audio/localisation/ILocalizationService.h"
#include "localisation_audio/localisation/StoreLocalization.h"

namespace Vexly::Localization {

using Analytics::TelemetrySources;
using Purchasing::Localization::StoreLocale;
using Purchasing::Localization::StoreLocalization;
using Services::ILocalizationService;

void ConnectTelemetry() {
    TelemetrySources::LocalizedText = [](const std::string& key) {
        return StoreLocalization::GetLocalizedText(key, "");
    };
    TelemetrySources::LocaleId = ILocalizationService::GetActiveLocaleID;
    // The region of the device's own locale, which may differ from the player's choice; empty
    // without a service, a locale or a region.
    TelemetrySources::DeviceRegion = [] {
        auto service = Core::CoreServices::Get<ILocalizationService>();
        auto locale = service ? service->GetSystemLocale() : std::nullopt;
        return locale ? locale->GetRegion().GetTag() : "";
    };
    TelemetrySources::StoreCurrency = [] { return StoreLocalization::GetLocale().GetCurrencyCode(); };
    // The hooks above are simply replaced by a second call, but this adds one more listener, so
    // connect once.
    StoreLocalization::LocaleChanged.Add([](const StoreLocale&) { TelemetrySources::Changed(); });
}

}  // namespace Vexly::Localization
