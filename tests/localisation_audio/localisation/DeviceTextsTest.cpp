/*
 * Translates without a running service, by the device's language, and then with a service whose
 * chosen language takes over.
 */
#include "localisation_audio/localisation/DeviceTexts.h"

#include "localisation_audio/localisation/LocalizationFixture.h"

namespace Vexly::Localization {
namespace {

TEST_F(LocalizationTest, TheProgramSpeaksTheDevicesLanguageUntilItKnowsThePlayers) {
    Ship("Localization", R"({"DefaultLocale": "en", "SupportedLocales": ["en", "fr", "es"],
                             "LocaleFallbacks": {"pt-BR": "es"}})");
    ShipXml("EN", "Full.", "It is full.");
    ShipXml("FR", "Full.", "C’est plein.");
    ShipXml("ES", "Full.", "Está lleno.");
    struct {
        const char* device;
        const char* text;
    } cases[] = {
        {"fr-CA", "C’est plein."}, {"pt-BR", "Está lleno."}, {"it-IT", "It is full."}, {"?", "It is full."}};
    // "fr-CA" loses its region, "pt-BR" takes the configured fallback "es", and both the
    // unsupported "it-IT" and the unreadable "?" end at the default "en".
    for (const auto& [device, text] : cases) {
        Engine::DeviceInfo::Locale = device;
        EXPECT_EQ(Translate("Full."), text) << device;
    }
    // A key without a text is its own translation.
    EXPECT_EQ(Translate("Empty."), "Empty.");
    Start("fr-CA").SetLocale(*Locales::Locale::Parse("es"));
    EXPECT_EQ(Translate("Full."), "Está lleno.");
}

}  // namespace
}  // namespace Vexly::Localization
