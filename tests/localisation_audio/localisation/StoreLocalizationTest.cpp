/*
 * Follows the country of the device's store and names goods in the player's language. Refresh
 * compares the store's country with the last one and raises a static event when it differs; texts
 * come from the localization service if one runs.
 */
#include "localisation_audio/localisation/StoreLocalization.h"

#include "localisation_audio/localisation/LocalizationFixture.h"

namespace Vexly::Purchasing::Localization {
namespace {

class StoreLocalizationTest : public Vexly::Localization::LocalizationTest {};

TEST_F(StoreLocalizationTest, TellsWhenTheStoresCountryChanges) {
    std::string countries;
    // The event is static and the handler refers to a local string, so it has to be removed before
    // the test ends.
    auto handler = StoreLocalization::LocaleChanged.Add(
        [&](const StoreLocale& locale) { countries += locale.GetCountryCode() + " "; });
    // "ca" is read as "CA", so the second refresh finds no change.
    for (const char* country : {"ca", "CA", "MX"}) {
        Engine::DeviceInfo::StoreCountry = country;
        StoreLocalization::Refresh();
    }
    Engine::DeviceInfo::StoreCountry.clear();
    // Without a store country the device's locale is used. 419 is a region but not a country,
    // hence "XX" and the currency "XXX".
    Engine::DeviceInfo::Locale = "es-419";
    StoreLocalization::Refresh();
    StoreLocalization::LocaleChanged.Remove(handler);
    EXPECT_EQ(countries, "CA MX XX ");
    EXPECT_EQ(StoreLocalization::GetLocale().GetCurrencyCode(), "XXX");
}

TEST_F(StoreLocalizationTest, NamesWhatItSellsInThePlayersLanguage) {
    // Without a service the given text is returned.
    EXPECT_EQ(StoreLocalization::GetLocalizedText("ANIMALS", "All animals"), "All animals");
    Ship("Localization", R"({"SupportedLocales": ["fr"]})");
    ShipXml("FR", "ANIMALS", "Tous les animaux");
    Start("fr");
    EXPECT_EQ(StoreLocalization::GetLocalizedText("ANIMALS", "All animals"), "Tous les animaux");
}

}  // namespace
}  // namespace Vexly::Purchasing::Localization
