/*
 * Tracks the country and currency of the store account and tells listeners when either changes.
 * The three refresh methods each build a complete StoreLocale and pass it to Change, the one place
 * that writes the shared state.
 */
#include "localisation_audio/localisation/StoreLocalization.h"

#include "engine/culture/Unicode.h"
#include "engine/device/Bridge.h"
#include "localisation_audio/localisation/ILocalizationService.h"

namespace Vexly::Purchasing::Localization {

using Engine::Bridge::CallStatic;
using Vexly::Localization::Services::ILocalizationService;

std::string StoreLocale::FormatCurrencyString(double value) const {
    // Only the value is handed over; the codes held here don't affect the result.
    return CallStatic(StoreLocalization::JavaClassName, StoreLocalization::MethodNames::FormatCurrencyString,
                      {value})
        .Get<std::string>();
}

void StoreLocalization::Refresh() {
    auto country = CallStatic(JavaClassName, MethodNames::GetCountryCode).Get<std::string>();
    // The store doesn't tell its currency.
    Change({country.empty() ? UnknownCountryCode : Engine::Unicode::ToUpper(country), UnknownCurrencyCode});
}

void StoreLocalization::RefreshCountryCode(const std::string& countryCode) {
    // Taken as it comes, so the caller must pass upper case.
    if (!countryCode.empty()) Change({countryCode, s_locale.GetCurrencyCode()});
}

void StoreLocalization::RefreshCurrencyCode(const std::string& currencyCode) {
    if (!currencyCode.empty()) Change({s_locale.GetCountryCode(), currencyCode});
}

void StoreLocalization::Change(StoreLocale locale) {
    if (locale == s_locale) return;
    // Stored before the event, so that handlers calling GetLocale see the new value.
    s_locale = std::move(locale);
    LocaleChanged(s_locale);
}

std::string StoreLocalization::GetLocalizedText(std::string_view key, std::string defaultValue) {
    return ILocalizationService::GetActiveText(key, std::move(defaultValue));
}

}  // namespace Vexly::Purchasing::Localization
