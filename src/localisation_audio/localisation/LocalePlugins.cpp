/*
 * Registers handlers on the bridge that answer the calls for the device's locale, the store's
 * country and formatted prices. The answers come from the settings in DeviceInfo, which are read
 * when a call arrives and not at registration. Locale is one of these settings here, a string, and
 * not the class of that name.
 */
#include "localisation_audio/localisation/LocalePlugins.h"

#include "engine/culture/Culture.h"
#include "engine/device/Bridge.h"
#include "engine/device/DeviceInfo.h"
#include "localisation_audio/localisation/AndroidInterop.h"
#include "localisation_audio/localisation/StoreLocalization.h"

namespace Vexly::Localization::Interop {

using Engine::BridgeCall;
using Engine::Culture;
using Engine::DeviceInfo::Locale;
using Engine::DeviceInfo::StoreCountry;
using Purchasing::Localization::StoreLocalization;

namespace {

std::string FindStoreCountry() {
    if (!StoreCountry.empty()) return StoreCountry;
    // This goes over the bridge to the handler for GetLocaleID, so that one has to be registered
    // by the time the store is asked.
    auto locale = AndroidInterop::GetCurrentLocale();
    return locale ? std::string(locale->GetRegion().Alpha2.GetName()) : "";
}

void AddLanguagePlugin() {
    using Names = AndroidInterop::MethodNames;
    auto add = std::bind_front(Engine::Bridge::Add, AndroidInterop::JavaClassName);
    add(Names::GetLocaleID, [](const BridgeCall&) { return Locale; });
    // The arguments come in the order in which AndroidInterop::FormatCurrency passes them: the id,
    // then the value.
    add(Names::FormatCurrency, [](const BridgeCall& call) {
        return Culture::Get(call.Get<std::string>(0)).FormatCurrency(call.Get<double>(1));
    });
}

void AddStorePlugin() {
    using Names = StoreLocalization::MethodNames;
    auto add = std::bind_front(Engine::Bridge::Add, StoreLocalization::JavaClassName);
    add(Names::GetCountryCode, [](const BridgeCall&) { return FindStoreCountry(); });
    add(Names::FormatCurrencyString, [](const BridgeCall& call) {
        // The language is the device's, the country the store's: "pt-BR" with a store in "US"
        // formats as "pt-US". Without a hyphen the whole text is taken.
        std::string language = Locale.substr(0, Locale.find('-'));
        return Culture::Get(language + "-" + FindStoreCountry()).FormatCurrency(call.Get<double>(0));
    });
}

}  // namespace

void AddLocalePlugins() {
    AddLanguagePlugin();
    AddStorePlugin();
}

}  // namespace Vexly::Localization::Interop
