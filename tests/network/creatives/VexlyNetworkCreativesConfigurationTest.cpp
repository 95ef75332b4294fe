/*
 * Feeds small JSON documents to the configuration of creatives and checks what it makes of them:
 * which entries it leaves out, how it draws among weighted pictures and how it fits a film's name
 * to the country. Load makes a new configuration and fills it; the tests then ask through the
 * static getters.
 */
#include "network/creatives/VexlyNetworkCreativesConfiguration.h"

#include "core/configurations/ConfigurationFixture.h"
#include "engine/base/Random.h"

namespace Vexly::Downloads::Requests::Configurations {
namespace {

using Configuration = VexlyNetworkCreativesConfiguration;

class CreativesTest : public Vexly::Configurations::ConfigurationTest {
protected:
    static void Load(const std::string& document) {
        Configuration::Create<Configuration>().LoadFromJsonString(document);
    }
    // Sends one address through a whole document and gives it back as the configuration keeps it.
    // The country has to be set before the call. An address that was left out would end in an
    // exception from at(0).
    static std::string GetFilm(const std::string& uri) {
        Load(R"({"Creatives": {"OWL": {"VideoURI": [{"URI": ")" + uri + R"("}]}}})");
        return Configuration::GetAppMetadata("OWL")->VideoURIInfo.Creatives.at(0).URI;
    }
};

TEST_F(CreativesTest, WhatIsWrittenWrongIsLeftOut) {
    // Of the three icons only the first has an address in the expected shape. ImageURI is a text
    // instead of a list, and BEE a number instead of an app.
    Load(R"({"Creatives": {"OWL": {"StoreKey": "com.example.owl", "AppNameLine1": "Night", "IconURI":
         [{"URI": "OWL/Icon.png"}, "OWL/Other.png", {"Weight": 3}], "ImageURI": "OWL/Image.png"}, "BEE": 7}})");
    auto owl = Configuration::GetAppMetadata("OWL");
    ASSERT_TRUE(owl);
    EXPECT_EQ(owl->StoreKey + owl->AppNameLine1 + owl->Url, "com.example.owlNight");
    EXPECT_EQ(owl->IconURIInfo.Creatives.size(), 1u);
    EXPECT_EQ(owl->IconURIInfo.CalculateWeightedCreative(), "OWL/Icon.png");
    EXPECT_EQ(owl->ImageURIInfo.CalculateWeightedCreative(), "");
    EXPECT_FALSE(Configuration::GetAppMetadata("BEE"));
    // A new document replaces the creatives of the last one instead of adding to them, so OWL is
    // gone.
    Load(R"({"Creatives": {}, "HubUIAssetPath": "http://localhost/HubUI/"})");
    EXPECT_FALSE(Configuration::GetAppMetadata("OWL"));
    EXPECT_EQ(Configuration::GetHubUIAssetPath(), "http://localhost/HubUI/");
    Load(R"({"Creatives": {}})");
    EXPECT_EQ(Configuration::GetHubUIAssetPath(), "") << "the maker has no address of its own";
}

TEST_F(CreativesTest, HeavierPicturesAreShownMoreOften) {
    ConfigURIs uris;
    // The weights add up to 400, so of 4000 draws about 4000 * 100 / 400 = 1000 are for "Seldom".
    uris.Creatives = {{"Never", 0}, {"Seldom", 100}, {"Often", 300}};
    std::map<std::string, int> drawn;
    // With a fixed seed each run draws the same pictures, so the count can't fail by chance.
    Engine::Random::Seed(7);
    for (int i = 0; i < 4000; ++i) ++drawn[uris.CalculateWeightedCreative()];
    EXPECT_EQ(drawn["Never"], 0);
    EXPECT_NEAR(drawn["Seldom"], 1000, 150);
    // The sum shows that no draw came out empty.
    EXPECT_EQ(drawn["Seldom"] + drawn["Often"], 4000);
}

TEST_F(CreativesTest, FilmsComeInTheSizeOfTheCountry) {
    // GetFilm loads another document, without tiers, and the tier written here has to hold through
    // that.
    Load(R"({"Tiers": {"Slow": {"Resolution": "360", "Countries": ["KE"]}}})");
    EXPECT_EQ(GetFilm("OWL/Film_720.mp4"), "OWL/Film_720.mp4");
    Vexly::Configurations::DataServerClient::GetLocale().SetCountryCode("KE");
    // Only the number after the underscore is exchanged for the tier's resolution. A name without
    // an underscore, or without a number after it, stays as it is.
    EXPECT_EQ(GetFilm("OWL/Film_720.mp4"), "OWL/Film_360.mp4");
    EXPECT_EQ(GetFilm("Film"), "Film");
    EXPECT_EQ(GetFilm("Film_.mp4"), "Film_.mp4");
}

}  // namespace
}  // namespace Vexly::Downloads::Requests::Configurations
