/*
 * Holds the configuration documents in the server's content folder to limits that suit young
 * children. Read loads a document by its key and also demands that it is enabled. The test goes
 * through the waiting time, then every advertised place, then the parents' switch in the helper's
 * document.
 */
#include "ads/AdsFixture.h"
#include "engine/files/Files.h"

namespace Vexly::Advertising {
namespace {

class ServerDocumentsTest : public AdsTest {
protected:
    template <class T>
    static T& Read(const std::string& key) {
        T& configuration = Vexly::Configurations::DynamicConfiguration::Create<T>();
        configuration.LoadFromJsonString(
            Engine::Files::ReadText("tools/server/content/configurations/" + key + ".json"));
        EXPECT_TRUE(configuration.Enabled) << key;
        return configuration;
    }
};

TEST_F(ServerDocumentsTest, AdvertisementsSuitYoungChildren) {
    // ScriptedConfiguration adds nothing but its key to the common fields, so it can read another
    // service's document.
    const auto& hub = Read<ScriptedConfiguration>("VexlyNetworkHub");
    EXPECT_LE(hub.AdHandlerWaitTime, 3) << "a child waits so long for each one that doesn't come";
    for (const auto& ad : hub.Locations) {
        EXPECT_NE(ad.Location, "Launch") << "nothing comes before the game";
        EXPECT_LE(ad.CloseButtonTimer, 5);
        EXPECT_TRUE(ad.ShowCloseButton && ad.ShowExitGate);
        EXPECT_FALSE(ad.IsWhiteListed) << "parents can switch all of it off";
    }
    EXPECT_TRUE(
        Read<Configurations::AdvertisementHelperConfiguration>("AdvertisementHelper").CanToggleAdvertisement);
}

}  // namespace
}  // namespace Vexly::Advertising
