/*
 * Feeds one JSON document to the legal popup's configuration and checks its links and logo,
 * including what happens to fields that the document omits.
 */
#include "grownup/legal/LegalPopupConfiguration.h"

#include "engine/Fixture.h"

namespace Vexly::Legal {
namespace {

class LegalPopupConfigurationTest : public Engine::WorldTest {};

TEST_F(LegalPopupConfigurationTest, LinksAreReadOneByOne) {
    auto& configuration = LegalPopupConfiguration::Create<LegalPopupConfiguration>();
    EXPECT_TRUE(configuration.GetEsrbLogo().Show);
    // The 5 is no object and is skipped, so three entries give two links. The logo is JSON inside
    // a string, and a link without "UseAgeGate" keeps the gate.
    configuration.LoadFromJsonString(R"({"ESRB": "{\"Show\": false}", "Links": [
        5, {"Text": "PRIVACY", "URL": {"DEFAULT": "https://a.example", "xx": 1}}, {"UseAgeGate": false}]})");
    ASSERT_EQ(configuration.GetLinks().size(), 2u);
    EXPECT_EQ(configuration.GetLinks()[0].UrlMap.GetUrl(), "https://a.example");
    EXPECT_TRUE(configuration.GetLinks()[0].UseAgeGate);
    EXPECT_FALSE(configuration.GetLinks()[1].UseAgeGate);
    EXPECT_EQ(configuration.GetLinks()[1].UrlMap.GetUrl(), "");
    EXPECT_FALSE(configuration.GetEsrbLogo().Show);
    EXPECT_TRUE(configuration.GetEsrbLogo().UseAgeGate) << "only who says so does without";
}

}  // namespace
}  // namespace Vexly::Legal
