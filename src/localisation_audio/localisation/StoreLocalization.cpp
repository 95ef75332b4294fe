#include "localisation_audio/localisation/StoreLocalization.h"

#include "engine/culture/Unicode.h"
#include "engine/device/Bridge.h"

namespace Vexly::Purchasing::Localization {

namespace {

constexpr const char* PluginClass = "com.vexly.purchasing.PurchasingExtensions";

}  // namespace

std::string StoreLocale::FormatCurrencyString(double value) const {
    return Engine::Bridge::CallStatic(PluginClass, "FormatCurrencyString", {value}).Get<std::string>();
}

void StoreLocalization::Refresh() {
    auto country = Engine::Bridge::CallStatic(PluginClass, "GetCountryCode").Get<std::string>();
    // The store doesn't tell its currency.
    StoreLocale locale(country.empty() ? UnknownCountryCode : Engine::Unicode::ToUpper(country),
                       UnknownCurrencyCode);
    if (locale == s_locale) return;
    s_locale = std::move(locale);
    LocaleChanged(s_locale);
}

}  // namespace Vexly::Purchasing::Localization
