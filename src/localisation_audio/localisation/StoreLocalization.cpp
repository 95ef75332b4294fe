#include "localisation_audio/localisation/StoreLocalization.h"

#include "core/services/CoreServices.h"
#include "engine/culture/Unicode.h"
#include "engine/device/Bridge.h"
#include "localisation_audio/localisation/ILocalizationService.h"

namespace Vexly::Purchasing::Localization {

using Engine::Bridge::CallStatic;
using Vexly::Localization::Services::ILocalizationService;

std::string StoreLocale::FormatCurrencyString(double value) const {
    return CallStatic(StoreLocalization::JavaClassName, StoreLocalization::MethodNames::FormatCurrencyString,
                      {value})
        .Get<std::string>();
}

void StoreLocalization::Refresh() {
    auto country = CallStatic(JavaClassName, MethodNames::GetCountryCode).Get<std::string>();
    // The store doesn't tell its currency.
    StoreLocale locale(country.empty() ? UnknownCountryCode : Engine::Unicode::ToUpper(country),
                       UnknownCurrencyCode);
    if (locale == s_locale) return;
    s_locale = std::move(locale);
    LocaleChanged(s_locale);
}

std::string StoreLocalization::GetLocalizedText(std::string_view key, std::string defaultValue) {
    auto service = Core::CoreServices::Get<ILocalizationService>();
    return service ? service->GetText(key, std::move(defaultValue)) : defaultValue;
}

}  // namespace Vexly::Purchasing::Localization
