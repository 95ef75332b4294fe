/*
 * Runs the localization service from its start on a device through changes of language, texts,
 * fonts and configuration. A test ships documents, calls Start and then asks the service for its
 * locale, a text or a font; the answers follow a chain of fallbacks from the special locale to the
 * general one. Preferences outlast a service within a test, so a second Start stands for a later
 * run. Documents are shipped before the Start or the reload that is to read them.
 */
#include <gmock/gmock.h>

#include "engine/text/Text.h"
#include "engine/text/TextLayout.h"
#include "localisation_audio/localisation/ContentProvider.h"
#include "localisation_audio/localisation/LocalizationFixture.h"
#include "localisation_audio/localisation/LocalizationInitializer.h"
#include "localisation_audio/localisation/LocalizedUrl.h"

namespace Vexly::Localization::Services {
namespace {

using Configurations::UserPreferences;
using Vexly::Configurations::DynamicConfiguration;

class LocalizationServiceTest : public LocalizationTest {
protected:
    LocalizationServiceTest() { ShipSupported(R"(["en", "fr", "es", "zh-Hant"])"); }

    void ShipSupported(const std::string& supported, const std::string& more = "") {
        // The second argument goes in as it is before the closing brace, so it has to begin with a
        // comma, as in , "LocaleFallbacks": {}.
        Ship("Localization", R"({"SupportedLocales": )" + supported + more + "}");
    }
};

TEST_F(LocalizationServiceTest, TheFirstRunTakesTheDevicesLanguageAndLaterRunsKeepIt) {
    EXPECT_EQ(IdOf(Start("fr-CA").GetLocale()), "fr");
    // The supported "fr" is stored, not the device's "fr-CA". That is why the next run, on a
    // Spanish device, stays French.
    EXPECT_EQ(IdOf(UserPreferences::GetPreferredLocale()), "fr");
    EXPECT_FALSE(Logged.HasProblem("Locale"));
    EXPECT_EQ(IdOf(Start("es-MX").GetLocale()), "fr");
    // Without a stored preference the device is asked again. German isn't supported, which leaves
    // "en".
    UserPreferences::SetPreferredLocale({});
    EXPECT_EQ(IdOf(Start("de-DE").GetLocale()), "en");
}

TEST_F(LocalizationServiceTest, AnUnsupportedLanguageGetsItsClosestOneOrChangesNothing) {
    auto& service = Start("en-US");
    std::string updates;
    service.LocaleUpdated.Add([&](const Locale& locale) { updates += locale.GetID() + " "; });
    service.SetLocale(*Locale::Parse("zh-Hant-TW"));
    EXPECT_TRUE(Logged.HasProblem("Locale unsupported: \"zh-Hant-TW\". Using fallback: \"zh-Hant\"."));
    service.SetLocale(*Locale::Parse("de"));
    EXPECT_TRUE(Logged.HasProblem("Locale unsupported: \"de\". Fallback cannot be determined."));
    // Only the change that found a fallback raised the event; "de" left the language as it was.
    EXPECT_EQ(updates, "zh-Hant ");
    EXPECT_EQ(Engine::TextLanguage, "zh-Hant");
    EXPECT_EQ(IdOf(service.GetLocale()), "zh-Hant");
    // Still the language of the first run: falling back to "zh-Hant" didn't overwrite the player's
    // preference.
    EXPECT_EQ(IdOf(UserPreferences::GetPreferredLocale()), "en");
}

TEST_F(LocalizationServiceTest, FallbacksGoFromSpecialToGeneral) {
    struct {
        const char* fallbacks;
        const char* locale;
        const char* chain;
    } cases[] = {
        {"", "en", "en "},
        {"", "es-419", "es-419 es "},
        {"", "zh-Hant-TW", "zh-Hant-TW zh-Hant zh-TW zh "},
        {R"(, "LocaleFallbacks": {"pt-BR": "pt-PT"}, "CustomFallbacks": {"pt": "es"})", "pt-BR",
         "pt-BR pt-PT pt es "},
        {R"(, "localefallbacks": {"fr": "it", "it": "fr"}, "CustomFallbacks": {"it": "it", "fr": "it"})",
         "fr", "fr it "},
        {R"(, "LocaleFallbacks": {"fr": "unknown", "unknown": "es"})", "fr", "fr es "},
    };
    // "zh-Hant-TW" drops its region, then its script, then both. A configured fallback such as
    // "pt-PT" comes before the bare "pt", and the custom fallback of "pt" after it. Fallbacks in a
    // circle end because a locale is listed once. "unknown" isn't listed but still leads on from
    // "fr" to "es".
    for (const auto& [fallbacks, locale, chain] : cases) {
        ShipSupported(R"(["en"])", fallbacks);
        EXPECT_EQ(IdsOf(Start("en").GetFallbacks(*Locale::Parse(locale))), chain) << fallbacks;
    }
}

TEST_F(LocalizationServiceTest, TheMostSpecialTextWinsAndOverridesWinWithinALanguage) {
    ShipSupported(R"(["es-419"])");
    // Each key gets one more source than the last: A has just XML, B adds JSON, C an override, and
    // D a text for the more special es-419, whose XML folder is ES_LA.
    for (const char* key : {"A", "B", "C", "D"}) ShipXml("ES", key, "es xml");
    ShipFile("Configs/Localization/es/strings.json", R"({"B": "es json", "C": "es json", "D": "es json"})");
    // Both documents have B, and the one in strings.json wins.
    ShipFile("Configs/Localization/es/z.json", R"({"B": "es other json"})");
    Ship("LocalizationOverrides", R"({"es": {"C": "es override", "D": "es override"}})");
    ShipXml("ES_LA", "D", "One\\ntwo &amp; three");
    auto& service = Start("es-419");
    EXPECT_EQ(service.GetText("A", ""), "es xml");
    EXPECT_EQ(service.GetText("B", ""), "es json");
    EXPECT_EQ(service.GetText("C", ""), "es override");
    // Plain XML of es-419 beats even an override of es, as the locale is decided before the kind
    // of source. The two characters \n in the file become a line break.
    EXPECT_EQ(service.GetText("D", ""), "One\ntwo & three");
    EXPECT_EQ(service.GetText("E", "E"), "E");
    EXPECT_FALSE(service.FindText("E"));
    EXPECT_TRUE(Logged.HasProblem("There is no text \"E\""));
}

TEST_F(LocalizationServiceTest, TextsThatCannotBeReadLeaveLanguageAndTextsAsTheyAre) {
    ShipXml("EN", "HELLO", "Hello");
    ShipFile("Configs/Localization/fr/strings.json", "{damaged");
    auto& service = Start("en");
    // The new texts must be read before the old ones are given up. Otherwise this failure would
    // leave the service in French without texts.
    EXPECT_THAT([&] { service.SetLocale(*Locale::Parse("fr")); },
                testing::ThrowsMessage<Engine::FormatError>(testing::HasSubstr("fr/strings")));
    EXPECT_EQ(IdOf(service.GetLocale()), "en");
    EXPECT_EQ(service.GetText("HELLO", ""), "Hello");
}

TEST_F(LocalizationServiceTest, AConfigurationWithoutLanguagesChangesNothing) {
    auto& configuration = DynamicConfiguration::Create<Configurations::LocalizationConfiguration>();
    // Loads the four languages shipped by the constructor, the state that has to survive the
    // faulty documents.
    configuration.Load();
    // The first document has no list. In the second, no entry is a locale, so the list counts as
    // missing too. The "fr" in the first isn't taken over either, as the default is still "en"
    // below.
    for (const char* faulty : {R"({"DefaultLocale": "fr"})", R"({"SupportedLocales": ["?", 7, null]})"})
        EXPECT_THROW(configuration.LoadFromJsonString(faulty), Engine::ArgumentNullError) << faulty;
    EXPECT_EQ(IdOf(configuration.GetDefaultLocale()), "en");
    EXPECT_EQ(configuration.GetSupportedLocales().size(), 4u);
}

TEST_F(LocalizationServiceTest, NewerDocumentsApplyAtOnce) {
    ShipXml("EN", "HELLO", "Hello");
    auto& service = Start("fr");
    std::string updates;
    service.LocaleUpdated.Add([&](const Locale& locale) { updates += locale.GetID() + " "; });
    ShipSupported(R"(["en"])");
    Ship("LocalizationOverrides", R"({"en": {"HELLO": "Hi"}})");
    Vexly::Configurations::DataServerClient::OnDataServerInitialized();
    // The event comes twice: with "fr", still in use, and then with "en", the one language left.
    // Listeners must bear an update that names the language they already show.
    EXPECT_EQ(updates, "fr en ");
    EXPECT_EQ(service.GetText("HELLO", ""), "Hi");
}

TEST_F(LocalizationServiceTest, LineBreaksOfLanguagesWithoutBlanksAreInvisible) {
    ShipXml("ZH_HANT", "LION", "獅␠子");
    ShipXml("FR", "LION", "lion␠");
    auto& service = Start("zh-Hant-TW");
    // In Chinese the visible sign for a blank becomes a zero-width space, where a line can break
    // without a gap. French keeps the sign as it is.
    EXPECT_EQ(service.GetText("LION", ""), "獅\u200B子");
    service.SetLocale(*Locale::Parse("fr"));
    EXPECT_EQ(service.GetText("LION", ""), "lion␠");
}

TEST_F(LocalizationServiceTest, FontsApplyAlongTheFallbacksToTheFontsThatTheyReplace) {
    auto design = std::make_shared<Engine::Font>("Design");
    auto fontFor = [](const char* name, const char* locale,
                      std::vector<std::shared_ptr<Engine::Font>> replaced) {
        Assets::LocalizedFont font;
        font.Font = std::make_shared<Engine::Font>(name);
        font.Locales = {*Locale::Parse(locale)};
        font.ReplacedFonts = std::move(replaced);
        // Zero counts as not set; the service hands such a font out with a scale of 1.
        font.Scale = 0;
        return font;
    };
    auto& service = Start(
        "en", {fontFor("Old", "zh", {}), fontFor("Any", "zh", {}), fontFor("Special", "zh-Hant", {design})});
    auto nameOf = [&](const char* locale, const std::shared_ptr<Engine::Font>& font) {
        auto* found = service.GetFont(*Locale::Parse(locale), font);
        return found ? found->Font->GetName() : "none";
    };
    // "Special" is for "zh-Hant", the second step of the chain, and replaces the design font.
    EXPECT_EQ(nameOf("zh-Hant-TW", design), "Special");
    // "Special" names the font it replaces, so it doesn't fit a request without one. The search
    // goes on to "zh", where an empty list fits every font, and of "Old" and "Any" the later entry
    // wins.
    EXPECT_EQ(nameOf("zh-Hant-TW", nullptr), "Any");
    EXPECT_EQ(nameOf("zh-Hans", design), "Any");
    EXPECT_EQ(nameOf("en", design), "none");
    EXPECT_EQ(service.GetFont(*Locale::Parse("zh"), design)->Scale, 1);
}

TEST_F(LocalizationServiceTest, AddressesDependOnTheLanguage) {
    Configurations::LocalizedUrl url(Engine::MakeTable({{"fr", "/fr"}, {"DEFAULT", "/all"}}));
    // No service runs yet, so the default entry is taken. The same object answers differently
    // after Start, so the address is chosen at each call.
    EXPECT_EQ(url.GetUrl(), "/all");
    Start("fr");
    EXPECT_EQ(url.GetUrl(), "/fr");
}

TEST_F(LocalizationServiceTest, FoldersOfXmlTextsHaveNamesOfTheirOwn) {
    struct {
        const char* id;
        const char* folder;
    } cases[] = {{"zh-Hans", "ZH"}, {"zh-Hant", "ZH_HANT"}, {"es-419", "ES_LA"}, {"pt-BR", "PT_BR"}};
    // Ids are put in capitals with underscores, except that "zh-Hans" is plain "ZH" and "es-419"
    // is "ES_LA".
    for (const auto& [id, folder] : cases)
        EXPECT_EQ(IO::XmlContentProvider::GetVexlyLocaleID(*Locale::Parse(id)), folder);
}

TEST_F(LocalizationServiceTest, WithoutAFontForHindiOtherLanguagesAreStillRead) {
    Engine::RegisterText();
    ShipXml("EN", "HELLO", "Hello");
    auto& initializer = Engine::CreateAsset<Initialization::LocalizationInitializer>();
    // Neither the settings nor the Hindi font is shipped. Both are logged as problems, and the
    // initializer still goes on to register a service that finds English texts.
    initializer.Initialize();
    EXPECT_TRUE(Logged.HasProblem("LocalizationSettings"));
    EXPECT_TRUE(Logged.HasProblem("Fonts/hi/Kruti Dev 010"));
    EXPECT_EQ(ILocalizationService::GetActiveText("HELLO", ""), "Hello");
}

}  // namespace
}  // namespace Vexly::Localization::Services
