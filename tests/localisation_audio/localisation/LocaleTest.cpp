/*
 * Reads, completes, compares and converts locale ids, including the old forms that devices report
 * and earlier versions stored. Parsing takes codes from a string and looks them up in the ISO and
 * UN lists that the fixture ships; the records found fill in names and other codes. The tests
 * compare mostly the written id, with "none" for text that gives no locale.
 */
#include "localisation_audio/localisation/AndroidInterop.h"
#include "localisation_audio/localisation/LegacyLocaleUtility.h"
#include "localisation_audio/localisation/LocalizationFixture.h"

namespace Vexly::Localization::Locales {
namespace {

class LocaleTest : public LocalizationTest {};

TEST_F(LocaleTest, IdsAreReadInAnyFormAndWrittenInOne) {
    struct {
        const char* text;
        const char* id;
    } cases[] = {
        {"en", "en"},
        {"EN-us", "en-US"},
        {"es-419", "es-419"},
        {"zh-hant-tw", "zh-Hant-TW"},
        {"zh-CN-Hans", "zh-Hans-CN"},
        {"en-US-GB", "en-US"},
        {"en-USA", "en"},
        {"sl-rozaj-SI-", "sl-SI"},
        {"fil-PH", "none"},
        {"", "none"},
        {"12-US", "none"},
        {"None", "none"},
    };
    // Script and region may come in either order, but the script is written first. Of two regions
    // the first counts, and parts that fit nothing, such as "USA" or "rozaj", are skipped. Without
    // a two-letter language at the start there is no locale.
    for (const auto& [text, id] : cases) EXPECT_EQ(IdOf(Locale::Parse(text)), id) << text;
}

TEST_F(LocaleTest, ACodeBringsItsWholeRecord) {
    auto canada = Locale::Parse("fr-CA");
    // The fixture lists number 124 twice; the name from ISO 3166 wins over "Canada once more" from
    // UN M.49.
    EXPECT_EQ(
        canada->ToString(),
        "Locale (ID=\"fr-CA\", Language=Language (Alpha2=FR, Alpha3B=FRE, Alpha3T=FRA, Name=\"French\"), "
        "Region=Region (Alpha2=CA, Alpha3=CAN, Name=\"Canada\", Numeric=_124), "
        "Script=Script (Alpha4=None, Name=\"\"))");
    EXPECT_EQ(Locale::Parse("es-419")->GetRegion().Name, "Latin America");
    // The record for ENG supplies the two-letter code. FIL has no record, so its three letters are
    // the id, although parsing "fil-PH" gives nothing.
    EXPECT_EQ(Locale(Language{.Alpha3B = "ENG"}).GetID(), "en");
    EXPECT_EQ(Locale(Language{.Alpha3B = "FIL"}).GetID(), "fil");
    EXPECT_THROW(Locale({}), Engine::ArgumentError);
}

TEST_F(LocaleTest, WithoutRecordsCodesStandForThemselves) {
    // A missing list, a list that is a number and broken JSON are all borne: the codes are kept,
    // just without a record.
    for (const char* document : {"{}", "{\"ISO-15924\": 1}", "["}) {
        ShipFile("Configs/Localization/ISO-15924.json", document);
        Engine::Resources::Clear();
        EXPECT_EQ(IdOf(Locale::Parse("zh-Hant-TW")), "zh-Hant-TW") << document;
    }
}

TEST_F(LocaleTest, LanguagesAndRegionsAreEqualWhenTheyShareACode) {
    Language english{.Alpha2 = "EN", .Alpha3B = "ENG"};
    EXPECT_EQ(Language{.Alpha2 = "EN"}, english);
    EXPECT_EQ(english, Language{.Alpha3B = "ENG"});
    // Equality isn't transitive: both of these equal the full record for English, yet they share
    // no code with each other. Don't use it where equal things must form groups.
    EXPECT_NE(Language{.Alpha2 = "EN"}, Language{.Alpha3B = "ENG"});
    // Two regions without codes are equal whatever their names.
    EXPECT_EQ(Region{}, Region{.Name = "Nowhere"});
    EXPECT_NE(Region{}, Region{.Alpha2 = "CA"});
}

TEST_F(LocaleTest, OldDevicesReportOldCodes) {
    struct {
        const char* reported;
        const char* id;
    } cases[] = {{"in-ID", "id-ID"}, {"iw-IL", "he-IL"}, {"ji-US", "yi-US"}, {"iw", "none"}, {"", "none"}};
    // The old language codes "in", "iw" and "ji" become "id", "he" and "yi". "iw" without a region
    // gives no locale.
    for (const auto& [reported, id] : cases) {
        Engine::DeviceInfo::Locale = reported;
        EXPECT_EQ(IdOf(Interop::AndroidInterop::GetCurrentLocale()), id) << reported;
    }
}

TEST_F(LocaleTest, OldVersionsStoredOtherIds) {
    struct {
        const char* stored;
        const char* id;
        bool isLegacy;
    } cases[] = {{"ES_LA", "es-419", true},
                 {"ZH_CN_hans", "zh-Hans", true},
                 {"zh_hant", "zh-Hant", false},
                 {"pt_br", "pt-BR", false},
                 {"EN_us_x", "en-US", true},
                 {"FR", "fr", true},
                 {"fr_", "fr_", false},
                 {" ", "", false},
                 {"", "", false},
                 {"Unknown", "unknown", false}};
    // The two answers are independent: "pt_br" is rewritten but doesn't count as legacy. The ids
    // that do count begin with a language in capitals. "fr_" comes back unchanged, and blank text
    // becomes empty.
    for (const auto& [stored, id, isLegacy] : cases) {
        EXPECT_EQ(LegacyLocaleUtility::GetProperLanguageString(stored), id) << stored;
        EXPECT_EQ(LegacyLocaleUtility::IsLegacyLanguageCode(stored), isLegacy) << stored;
    }
}

}  // namespace
}  // namespace Vexly::Localization::Locales
