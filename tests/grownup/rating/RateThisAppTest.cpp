/*
 * Plays loops of the game against the manager that asks for a rating, and notes after which of
 * them it asked. Documents written by the tests set the limits and the store's address, while the
 * network state is switched by hand. Addresses that the application opens are collected in one
 * string, so a test can compare what was opened and how often. Destroying the manager stands for
 * the end of a run.
 */
#include "core/networking/VexlyInternetReachability.h"
#include "core/saving/SaveManager.h"
#include "engine/device/Application.h"
#include "engine/device/DeviceInfo.h"
#include "engine/device/TestPass.h"
#include "grownup/gate/GateFixture.h"
#include "grownup/rating/RateThisAppManager.h"

namespace Vexly::Ratings {
namespace {

class RateThisAppTest : public AgeGates::GateTest {
protected:
    // The network is set to Lan first, because the question doesn't come without a connection.
    RateThisAppTest() {
        Engine::DeviceInfo::SetNetwork(Engine::NetworkState::Lan);
        _id = Engine::Application::UrlOpened.Add(
            [this](const std::string& url, auto&) { Opened += url + " "; });
    }
    // The handler holds this fixture's pointer, so it has to go before the fixture does.
    ~RateThisAppTest() override { Engine::Application::UrlOpened.Remove(_id); }

    // The document must be in place before the manager is fetched, so a test calls this ahead of
    // other uses of the manager.
    RateThisAppManager& Start(const std::string& document) {
        Write("Configs/RateThisApp.json", document);
        return RateThisAppManager::GetInstance();
    }
    /// The numbers of the loops after which the question came.
    static std::string PlayLoops(int count) {
        std::string asked;
        for (int loop = 1; loop <= count; ++loop) {
            if (RateThisAppManager::GetInstance().TriggerPopup()) asked += std::to_string(loop) + " ";
        }
        return asked;
    }

    std::string Opened;

private:
    Engine::HandlerId _id = 0;
};

TEST_F(RateThisAppTest, ItAsksOnceEnoughWasPlayed) {
    Start("{}");
    // One question in nine loops: the sixth brings it, and the seventh to ninth don't repeat it.
    EXPECT_EQ(PlayLoops(9), "6 ");
    Engine::DestroyNow(RateThisAppManager::GetInstance().GetObject());
    EXPECT_EQ(PlayLoops(4), "2 ") << "the next run counts anew, but the game has been played";
    RateThisAppManager::SetAppRated(true);
    Engine::DestroyNow(RateThisAppManager::GetInstance().GetObject());
    EXPECT_EQ(PlayLoops(4), "");
}

TEST_F(RateThisAppTest, ItAsksOnlyWhereARatingCanBeGiven) {
    // The limits would let the question come on the first loop, so the empty address alone holds
    // it back.
    Start(R"({"MinLoopsLifetime": 0, "MinLoopsSession": 1, "MaxPerSession": 9, "Url": {"DEFAULT": ""}})");
    EXPECT_EQ(PlayLoops(2), "");
    RateThisAppManager::GetInstance().HandleRateItPressed(Engine::TestPass);
    EXPECT_EQ(Opened, "");
    EXPECT_FALSE(RateThisAppManager::IsAppRated());
}

TEST_F(RateThisAppTest, WithoutTheInternetLoopsAreOnlyCounted) {
    Start(R"({"MinLoopsLifetime": 2, "MinLoopsSession": 1})");
    Engine::DeviceInfo::SetNetwork(Engine::NetworkState::None);
    // A few frames pass after each switch of the network, so that the change can be noticed before
    // loops are played.
    Play(2);
    EXPECT_EQ(PlayLoops(3), "");
    Engine::DeviceInfo::SetNetwork(Engine::NetworkState::Lan);
    Play(2);
    // The three loops without a connection already fulfil the minimum of two, so the first one
    // with a connection asks.
    EXPECT_EQ(PlayLoops(1), "1 ");
}

TEST_F(RateThisAppTest, TheStoreShowsThisGame) {
    // A placeholder for the id, one for the locale and no placeholder at all end in the same
    // address with the game's id.
    for (const char* url : {"https://store.example/app?id={0}", "https://store.example/app{locale}",
                            "https://store.example/app"}) {
        Opened.clear();
        Start(std::string(R"({"Url": {"DEFAULT": ")") + url + R"("}})").HandleRateItPressed(Engine::TestPass);
        EXPECT_EQ(Opened, "https://store.example/app?id=com.vexly.animals ") << url;
        EXPECT_TRUE(RateThisAppManager::IsAppRated());
        // Without a new manager and emptied resources the next round could still work with the
        // previous document.
        Engine::DestroyNow(RateThisAppManager::GetInstance().GetObject());
        Engine::Resources::Clear();
    }
}

TEST_F(RateThisAppTest, ADocumentThatLeavesTheStoreOutMeansTheUsualOne) {
    auto& configuration = Engine::CreateAsset<Configurations::RateThisAppConfiguration>();
    const std::string usual = configuration.GetUrl();
    configuration.LoadFromJsonString(R"({"Url": {"DEFAULT": "https://store.example"}})");
    EXPECT_EQ(configuration.GetUrl(), "https://store.example");
    // Loading again without "Url" brings back the default and doesn't keep the address of the load
    // before.
    configuration.LoadFromJsonString(R"({"MinLoopsSession": 1})");
    EXPECT_EQ(configuration.GetUrl(), usual);
}

}  // namespace
}  // namespace Vexly::Ratings
