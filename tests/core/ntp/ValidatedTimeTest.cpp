/*
 * Checks when ValidatedTime trusts its clock: after an answer from the network, or offline while
 * the device clock stays close enough to what the last answer leads to expect. Restart imitates a
 * new program run by saving, destroying the world and building it again over the same home folder,
 * so what was learnt earlier can carry over. The server says 2026-06-20 08:00:00 throughout, while
 * each test picks the device's time.
 */
#include "core/ntp/ValidatedTime.h"

#include "core/networking/VexlyInternetReachability.h"
#include "core/ntp/TimeServer.h"
#include "core/saving/SaveManager.h"
#include "engine/Fixture.h"
#include "engine/device/Application.h"
#include "engine/files/TemporaryFolder.h"

namespace Vexly::Ntp {
namespace {

using Saving::SaveManager;

class ValidatedTimeTest : public Engine::WorldTest {
protected:
    ValidatedTimeTest() { Engine::Application::UseHome(Home.GetPath()); }
    ~ValidatedTimeTest() override {
        Engine::DeviceInfo::SetNetwork(Engine::NetworkState::Lan);
        Engine::Clock::Pretend({});
    }

    /// The program starts on a device whose own clock shows this time.
    void Restart(const char* deviceTime) {
        // Saving has to come before the destruction, or the next run would know nothing of this
        // one.
        if (!SaveManager::IsInstanceNull()) SaveManager::GetInstance().OnAppQuit();
        Engine::Lifecycle::DestroyEverything();
        Engine::Clock::Pretend(Engine::Clock::Parse(deviceTime, Format));
        Engine::Application::UseHome(Home.GetPath());
        SaveManager::GetInstance();
        Networking::VexlyInternetReachability::GetInstance();
        // Has to precede the prewarming, so that the new instance finds the server in its settings
        // from the start.
        Server.Announce();
        ValidatedTime::PrewarmInstance();
    }
    static std::string Now() { return Engine::Clock::Format(ValidatedTime::GetUtcTime(), Format); }

    static constexpr const char* Format = "%Y-%m-%d %H:%M:%S";
    Engine::TemporaryFolder Home;
    TimeServer Server{[](int) { return TimeServer::Answer("2026-06-20 08:00:00"); }};
};

TEST_F(ValidatedTimeTest, TheClockFollowsTheNetworkAndCanThenBeTrusted) {
    std::vector<bool> changes;
    auto id = ValidatedTime::TrustChanged.Add([&](bool isTrusted) { changes.push_back(isTrusted); });
    Restart("2026-06-15 12:00:00");
    EXPECT_FALSE(ValidatedTime::IsTrusted());
    EXPECT_EQ(Now(), "2026-06-15 12:00:00");
    ASSERT_TRUE(Engine::PlayUntil([&] { return !changes.empty(); }));
    Play(3);
    EXPECT_TRUE(ValidatedTime::IsTrusted());
    EXPECT_EQ(changes, std::vector<bool>{true});
    // Compared to the minute, because the clock goes on running after the answer.
    EXPECT_EQ(Now().substr(0, 16), "2026-06-20 08:00");
    // TrustChanged is static and would otherwise keep a handler that refers to the local changes.
    ValidatedTime::TrustChanged.Remove(id);
}

TEST_F(ValidatedTimeTest, OfflineTheDeviceIsTrustedWhileItAgreesWithTheLastAnswer) {
    Restart("2026-06-15 12:00:00");
    ASSERT_TRUE(Engine::PlayUntil(ValidatedTime::IsTrusted));
    Engine::DeviceInfo::SetNetwork(Engine::NetworkState::None);
    // Two hours past the last answer is within the default margin of six hours; the 25 hours of
    // the next restart are not, and the device's own time is then given without trust.
    Restart("2026-06-20 10:00:00");
    EXPECT_TRUE(ValidatedTime::IsTrusted());
    Restart("2026-06-21 09:00:00");
    EXPECT_FALSE(ValidatedTime::IsTrusted());
    EXPECT_EQ(Now(), "2026-06-21 09:00:00");
}

TEST_F(ValidatedTimeTest, RunningTimeCountsEvenWhenTheDeviceClockIsSetBack) {
    Restart("2026-06-15 12:00:00");
    ASSERT_TRUE(Engine::PlayUntil(ValidatedTime::IsTrusted));
    Engine::DeviceInfo::SetNetwork(Engine::NetworkState::None);
    // Ends questions that are still on their way.
    Restart("2026-06-20 08:00:00");
    int hours = 0;
    for (; ValidatedTime::IsTrusted() && hours < 24; hours += 2) {
        // 24 frames of 300 seconds are two hours of running time, while the device clock returns
        // to 08:00 at each restart. The gaps add up across runs: after 2 and 4 hours the clock is
        // still trusted, and the third pass, with its few extra frames, goes past the six hours.
        // The limit of 24 keeps a failure from looping on.
        Play(24, 300);
        Play(5);
        Restart("2026-06-20 08:00:00");
    }
    EXPECT_EQ(hours, 6);
}

TEST_F(ValidatedTimeTest, TheDocumentSetsTheMargin) {
    ValidatedTimeConfiguration configuration;
    auto marginOf = [&](const std::string& document) {
        configuration.LoadFromJsonString(document);
        return configuration.GetErrorMargin().count();
    };
    EXPECT_EQ(marginOf(R"({"ErrorMargin": {"Hours": 1, "Minutes": 30}, "RefreshInterval": 60})"), 5400);
    EXPECT_EQ(configuration.RefreshInterval, 60);
    // An empty margin means zero, while a missing one means the default of six hours.
    EXPECT_EQ(marginOf(R"({"ErrorMargin": {}})"), 0);
    EXPECT_EQ(marginOf(R"({"Other": 1})"), 6 * 3600);
    // Loading starts from the defaults: the 60 read earlier from the first document does not
    // linger.
    EXPECT_EQ(configuration.RefreshInterval, 300);
}

}  // namespace
}  // namespace Vexly::Ntp
