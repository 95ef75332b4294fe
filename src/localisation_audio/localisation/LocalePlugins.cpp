#include "localisation_audio/localisation/LocalePlugins.h"

#include "engine/culture/Culture.h"
#include "engine/device/Bridge.h"
#include "engine/device/DeviceInfo.h"
#include "localisation_audio/localisation/AndroidInterop.h"

namespace Vexly::Localization::Interop {

using Engine::BridgeCall;
using Engine::Culture;
using Engine::Value;
using Engine::DeviceInfo::Locale;
using Engine::DeviceInfo::StoreCountry;

namespace {

Value GetLocaleID(const BridgeCall&) {
    return Locale;
}

Value FormatCurrency(const BridgeCall& call) {
    return Culture::Get(call.Get<std::string>(0)).FormatCurrency(call.Get<double>(1));
}

std::string FindStoreCountry() {
    if (!StoreCountry.empty()) return StoreCountry;
    auto locale = AndroidInterop::GetCurrentLocale();
    return locale ? std::string(locale->GetRegion().Alpha2.GetName()) : "";
}

Value GetCountryCode(const BridgeCall&) {
    return FindStoreCountry();
}

Value FormatCurrencyString(const BridgeCall& call) {
    std::string language = Locale.substr(0, Locale.find('-'));
    return Culture::Get(language + "-" + FindStoreCountry()).FormatCurrency(call.Get<double>(0));
}

}  // namespace

void AddLocalePlugins() {
    Engine::Bridge::Add("com.vexly.localization.Localization", "getLocaleID", GetLocaleID);
    Engine::Bridge::Add("com.vexly.localization.Localization", "formatCurrency", FormatCurrency);
    Engine::Bridge::Add("com.vexly.purchasing.PurchasingExtensions", "GetCountryCode", GetCountryCode);
    Engine::Bridge::Add("com.vexly.purchasing.PurchasingExtensions", "FormatCurrencyString",
                        FormatCurrencyString);
}

}  // namespace Vexly::Localization::Interop
