/*
 * Checks that a chain of initializers, loaded from JSON, starts its cross-promotion modules only
 * after the advertisement helper is ready, and in the order the chain lists them. The fixture
 * writes the resources and empties a shared log of starts. Each test then holds back one
 * condition, the network or the registered service, and supplies it after Initialize. The text of
 * the log proves both the order and the number of starts.
 */
#include "ads/AdsFixture.h"
#include "ads/initialization/VexlyNetworkCrossPromotionInitializer.h"
#include "core/services/CoreServices.h"
#include "grownup/settings/IAdvertisementSwitch.h"

namespace Vexly::VexlyNetwork::Initialization {
namespace {

using Advertising::AdvertisementHelper;
using Vexly::Initialization::ModuleInitializer;

class PromotingInitializer : public ModuleInitializer<> {
public:
    static inline std::string Started;

private:
    void InitializeModule() override {
        // Logs the last letter of the resource's name, so ModuleB followed by ModuleA gives "BA".
        Started += GetName().back();
        OnSuccess();
    }
    bool IsModuleInitialized() override { return true; }
};

class CrossPromotionStartTest : public Advertising::AdsTest {
protected:
    CrossPromotionStartTest() {
        Engine::Types::Register<PromotingInitializer>();
        // The log is static and outlives a test, so without this the next test would begin with
        // the letters of the previous one.
        PromotingInitializer::Started.clear();
        Write("Ads.json", R"({"type": "AdvertisementHelperInitializer"})");
        Write("ModuleA.json", R"({"type": "PromotingInitializer"})");
        Write("ModuleB.json", R"({"type": "PromotingInitializer"})");
        // ModuleB is listed before ModuleA so that "BA" can only come from the order of the list,
        // not from sorting by name.
        Write("Chain.json", R"({"type": "VexlyNetworkCrossPromotionInitializer",
            "m_AdvertisementHelperInitializer": "Ads", "m_CrossPromoInitializers": ["ModuleB", "ModuleA"]})");
        Write("Configs/AdvertisementHelper.json", std::string("{") + Helper + "}");
        Write("Configs/Scripted.json", std::string("{") + Service + "}");
    }
    static void GoOnline(bool isOnline) {
        using enum Engine::NetworkState;
        Networking::VexlyInternetReachability::GetInstance().SetNetworkReachability(isOnline ? Lan : None);
    }
};

TEST_F(CrossPromotionStartTest, ItBeginsWhenTheGameIsOnline) {
    GoOnline(false);
    Advertising::AdWrapper::RegisterService<Advertising::ScriptedService>("SCRIPTED");
    auto* chain = Engine::Resources::Load<VexlyNetworkCrossPromotionInitializer>("Chain");
    chain->Initialize();
    EXPECT_FALSE(chain->IsInitialized());
    EXPECT_FALSE(AdvertisementHelper::IsInitialized());
    GoOnline(true);
    EXPECT_TRUE(chain->IsInitialized());
    EXPECT_TRUE(AdvertisementHelper::IsInitialized());
    EXPECT_EQ(PromotingInitializer::Started, "BA");
    EXPECT_TRUE(Core::CoreServices::Get<Settings::IAdvertisementSwitch>()->CanToggleAdvertisement())
        << "the settings have a switch from now on";
    // Losing and regaining the network must not start the modules again, which would give "BABA".
    GoOnline(false);
    GoOnline(true);
    EXPECT_EQ(PromotingInitializer::Started, "BA");
}

TEST_F(CrossPromotionStartTest, AServiceMayAnswerLast) {
    Engine::Resources::Load<VexlyNetworkCrossPromotionInitializer>("Chain")->Initialize();
    EXPECT_EQ(PromotingInitializer::Started, "");
    // Here registration is the last thing missing: it completes the chain by itself, with no
    // second call to Initialize.
    Advertising::AdWrapper::RegisterService<Advertising::ScriptedService>("SCRIPTED");
    EXPECT_EQ(PromotingInitializer::Started, "BA");
}

}  // namespace
}  // namespace Vexly::VexlyNetwork::Initialization
