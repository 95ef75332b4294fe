/*
 * Checks both sides of promoting an app: the address under which a store page opens, and whether
 * an app may be shown in a country at all. Addresses are caught by a listener on UrlOpened, which
 * adds each to one text, so that a page opened too often or too early is seen as well.
 */
#include "network/distribution/AppDistributor.h"

#include "core/configurations/ConfigurationFixture.h"
#include "engine/device/TestPass.h"
#include "network/distribution/VexlyNetworkDistributionConfiguration.h"

namespace Vexly::VexlyNetwork::Distribution {
namespace {

// Adds nothing to the shared fixture but a name of its own for these tests.
class DistributionTest : public Configurations::ConfigurationTest {};

TEST_F(DistributionTest, AStorePageIsOpenedWithWhatLedToItAndNothingCanBeSlippedIntoItsAddress) {
    std::string opened;
    Engine::Tracked owner;
    Engine::Application::UrlOpened.Add([&](const std::string& url, auto&) { opened += url + "\n"; }, &owner);
    const StoreParameters parameters{
        {"utm_campaign", "VN_SMP_T1US"}, {"utm_medium", "Ico&id=other"}, {"utm_source", "Hub"}};
    GooglePlay store;
    // Neither preloading a page nor opening one without an app's id may open an address.
    store.PreloadProductPage("com.example.owl", parameters);
    store.OpenProductPage("", parameters, Engine::TestPass);
    EXPECT_EQ(opened, "");
    store.OpenPreloadedProductPage("com.example.owl", parameters, Engine::TestPass);
    // The & and = within a value are written as %26 and %3D. Thus "Ico&id=other" stays one value
    // and can't bring in a second id.
    EXPECT_EQ(opened,
              "https://play.google.com/store/apps/details?id=com.example.owl&utm_campaign=VN_SMP_T1US"
              "&utm_medium=Ico%26id%3Dother&utm_source=Hub\n");
    opened = "";
    // This store takes the app's number from the parameter "id", so the empty first argument does
    // no harm here.
    AppleAppStore("123456").OpenProductPage("", {{"id", "42"}}, Engine::TestPass);
    EXPECT_EQ(opened, "https://apps.apple.com/app/id42?mt=8&pt=123456\n");
}

TEST_F(DistributionTest, ABrandIsNotPromotedWhereItIsBlocked) {
    auto& configuration =
        Configurations::DynamicConfiguration::Create<VexlyNetworkDistributionConfiguration>();
    // Without a document no app is blocked.
    EXPECT_TRUE(configuration.IsAppAvailable("OWL", "FR"));
    configuration.LoadFromJsonString(
        R"({"APP_BRANDS": {"OWL": "Birds", "BEE": "", "CAT": 3}, "BRAND_BLOCKED": {"Birds": ["FR"], "": ["FR"]}})");
    EXPECT_FALSE(configuration.IsAppAvailable("OWL", "FR"));
    // OWL is free in another country. The others have an empty brand, a number for a brand or
    // none, and the entry that blocks the empty brand must not catch them.
    for (auto [app, country] : {std::pair("OWL", "DE"), {"BEE", "FR"}, {"CAT", "FR"}, {"ANT", "FR"}})
        EXPECT_TRUE(configuration.IsAppAvailable(app, country)) << app << country;
    // The unreadable brands leave the former ones standing, so OWL still belongs to Birds. The
    // list of blocked countries is replaced: FR is free again and DE is not.
    configuration.LoadFromJsonString(R"({"APP_BRANDS": "none", "BRAND_BLOCKED": {"Birds": ["DE"]}})");
    EXPECT_TRUE(configuration.IsAppAvailable("OWL", "FR"));
    EXPECT_FALSE(configuration.IsAppAvailable("OWL", "DE"));
}

}  // namespace
}  // namespace Vexly::VexlyNetwork::Distribution
