/*
 * Checks what the game tells the analytics service and where it learns how the player came to it.
 * Events are observed in two places: EventLogged gathers them in Events as the game logs them, and
 * GetCalls reads from the log which calls went on to the service. Between the two lies the
 * configuration from the server, which decides whether the service starts. The install details
 * come from device values that the tests set, and the advertisement's from messages over the
 * bridge.
 */
#include <gmock/gmock.h>

#include "core/analytics/TelemetryServiceManager.h"
#include "core/analytics/VexlyTelemetry.h"
#include "engine/device/Bridge.h"
#include "engine/device/DeviceInfo.h"
#include "online/ServerFixture.h"
#include "online/analytics/AmplitudeWrapper.h"
#include "online/analytics/AndroidAppSecurity.h"
#include "online/analytics/GooglePlayInstallReferrerClient.h"
#include "online/analytics/SearchAdAttributionDetailsListener.h"

namespace Vexly::Analytics {
namespace {

using Amplitude::AmplitudeWrapper;
using Services::TelemetryServiceManager;
using testing::HasSubstr;

class AnalyticsTest : public Online::ServerTest {
protected:
    AnalyticsTest() { StartDevice("phone"); }
    ~AnalyticsTest() override {
        // The service and the handler are reached through static members, so they would otherwise
        // remain for the next test.
        TelemetryServiceManager::DestroyService<Amplitude::AmplitudeTelemetryService>();
        VexlyTelemetry::EventLogged.Remove(_handler);
    }

    /// The names of the calls that the log shows.
    std::string GetCalls() const {
        std::string calls;
        for (const std::string& line : Logged.Lines) {
            constexpr std::string_view start = R"({"call":")";
            std::string text = line;
            // Without the spaces the beginning matches however the JSON is laid out: {"call":
            // "init"} adds "init " to the result.
            std::erase(text, ' ');
            if (text.starts_with(start))
                calls += text.substr(start.size(), text.find('"', start.size()) - start.size()) + " ";
        }
        return calls;
    }

    std::string Events;

private:
    Engine::HandlerId _handler = VexlyTelemetry::EventLogged.Add(
        [this](const std::string& name, const TelemetryParameters& parameters) {
            // An event Early with the parameter a=b is written as "Early a=b; ".
            Events += name;
            for (const auto& [key, value] : parameters) Events += " " + key + "=" + value;
            Events += "; ";
        });
};

TEST_F(AnalyticsTest, TheServiceStartsWhenItMayAndThenGetsWhatWaited) {
    Serve("Amplitude", R"({"Enabled": true, "TelemetryEnabled": true, "ApiKey": "1234567890", "UseID": true,
                           "TelemetryBlacklist": ["Secret"], "TrackingOptions": {"disableCity": false}})");
    AmplitudeWrapper::Load();
    // The property and the event come before the server's answer, so they have to wait and no call
    // may show yet.
    VexlyTelemetry::SetUserProperty("Language", "fr");
    VexlyTelemetry::LogEvent("Early", {{"a", "b"}});
    EXPECT_EQ(GetCalls(), "");
    EXPECT_TRUE(Engine::PlayUntil([&] { return GetCalls().find("logEvent") != std::string::npos; }));
    // The order matters: the options and the consent setting come before init, and the event that
    // waited comes after the user's properties.
    EXPECT_THAT(GetCalls(),
                testing::StartsWith("setTrackingOptions enableCoppaControl init setServerUrl setLogging "
                                    "trackSessionEvents setOnceUserProperty addUserProperty "
                                    "setUserProperties setUserProperties logEvent "));
    // The server names just disableCity, so disableADID keeps its default.
    const auto& options = AmplitudeWrapper::GetConfiguration().TrackingOptions;
    EXPECT_FALSE(options.at("disableCity"));
    EXPECT_TRUE(options.at("disableADID"));
    // The key is needed to start the service but mustn't appear in the log.
    for (const std::string& line : Logged.Lines) EXPECT_THAT(line, testing::Not(HasSubstr("1234567890")));

    // Empties the log so that GetCalls shows just what the next two events cause. Secret is on the
    // blacklist and leaves no call, so the single pair belongs to Won.
    Logged.Lines.clear();
    VexlyTelemetry::LogEvent("Secret");
    VexlyTelemetry::LogEvent("Won");
    EXPECT_EQ(GetCalls(), "setUserProperties logEvent ");
}

TEST_F(AnalyticsTest, WithoutPermissionNothingIsTold) {
    // Neither Enabled nor TelemetryEnabled is given, and a key alone is no permission. The event
    // before the answer is dropped as well as the one after it.
    Serve("Amplitude", R"({"ApiKey": "1"})");
    AmplitudeWrapper::Load();
    VexlyTelemetry::LogEvent("Early");
    EXPECT_TRUE(
        Engine::PlayUntil([] { return AmplitudeWrapper::GetConfiguration().DidReceiveServerResponse(); }));
    VexlyTelemetry::LogEvent("Late");
    EXPECT_EQ(GetCalls(), "");
}

TEST_F(AnalyticsTest, TheStoreIsAskedOnceForTheLinkThatLedHere) {
    // The names are matched whatever their case. The time is larger than 32 bits can hold, and the
    // click time is left out, which makes it 0 in the event.
    Engine::DeviceInfo::InstallReferrer =
        R"({"installReferrer": "from=friend", "INSTALLBEGINTIMESTAMPSECONDS": 5000000000})";
    constexpr const char* event =
        "InstallReferral InstallBeginTimestampSeconds=5000000000 InstallReferrer=from=friend "
        "ReferrerClickTimestampSeconds=0; ";
    GooglePlay::GooglePlayTelemetry first;
    first.LogInstallReferrerDetails();
    // Asks again before the store has answered; one event must come of both calls.
    first.LogInstallReferrerDetails();
    EXPECT_EQ(Events, "");
    Play(2);
    EXPECT_EQ(Events, event);
    EXPECT_EQ(GooglePlay::GooglePlayInstallReferrerClient().GetDetails()->ToString(),
              "\"GooglePlayInstallReferrerDetails\" (GooglePlayInstant=\"False\" "
              "InstallBeginTimestampSeconds=\"5000000000\" InstallReferrer=\"from=friend\" "
              "ReferrerClickTimestampSeconds=\"0\")");
    // The store now has nothing to tell, so the second event must come from the details kept
    // earlier. It's there without a frame being played.
    Engine::DeviceInfo::InstallReferrer = "";
    GooglePlay::GooglePlayTelemetry nextRun;
    nextRun.LogInstallReferrerDetails();
    EXPECT_EQ(Events, std::string(event) + event);
}

TEST_F(AnalyticsTest, TheServiceLearnsOfTheLinkThatWasKnownBeforeIt) {
    Serve("Amplitude", R"({"Enabled": true, "TelemetryEnabled": true})");
    Engine::DeviceInfo::InstallReferrer = R"({"InstallReferrer": "from=friend"})";
    GooglePlay::GooglePlayTelemetry store;
    // The event is logged while no service exists, so the service has to be told of it once it has
    // started.
    store.LogInstallReferrerDetails();
    Play(2);
    AmplitudeWrapper::Load();
    EXPECT_TRUE(Engine::PlayUntil([&] { return GetCalls().find("logEvent") != std::string::npos; }));
    EXPECT_THAT(Logged.Lines,
                testing::Contains(testing::AllOf(HasSubstr("InstallReferral"), HasSubstr("from=friend"))));
    Engine::DeviceInfo::InstallReferrer = "";
}

TEST_F(AnalyticsTest, ListsWhatIsInstalled) {
    Engine::DeviceInfo::InstalledApps = {"com.example.a", "com.example.b"};
    EXPECT_THAT(Android::AndroidAppSecurity::GetInstalledPackages(),
                testing::ElementsAre("com.example.a", "com.example.b"));
    Engine::DeviceInfo::InstalledApps.clear();
}

TEST_F(AnalyticsTest, TheStoreTellsWhichAdvertisementLedHere) {
    using Listener = iOS::SearchAdAttributionDetailsListener;
    VexlyTelemetry::GetConfiguration().IsSearchAdAttributesEnabled = true;
    int results = 0;
    Listener::GetInstance().Result.Add([&](const Engine::TablePtr&, bool) { ++results; });
    auto send = [](const char* operation, const char* text) {
        // A frame is played after the message, so that work put off to the next frame is done
        // before anything is checked.
        Engine::Bridge::SendMessage("SearchAdAttributionDetailsListener", operation, text);
        Play(1);
    };
    send("AttributionTokenReceived", "token");
    EXPECT_EQ(VexlyTelemetry::AttributionToken, "token");
    // The name of the outer entry is the version, and the names inside it become properties in
    // capitals: iad-keyword turns into IAD-KEYWORD.
    send("AdAttributionDetailsJson",
         R"({"Version3.1": {"iad-attribution": "true", "iad-keyword": "owl", "iad-org-name": ""}})");
    EXPECT_EQ(results, 1);
    EXPECT_EQ(TelemetryServiceManager::GetUserProperty("IAD-KEYWORD"), "owl");
    EXPECT_EQ(TelemetryServiceManager::GetUserProperty("IAD-ATTRIBUTES-VERSION"), "Version3.1");
    // A list, two versions, a version that is no table, and an empty text: none may raise Result
    // or replace the version known so far.
    for (const char* bad : {"[1]", R"({"a": {}, "b": {}})", R"({"a": 1})", ""})
        send("AdAttributionDetailsJson", bad);
    EXPECT_EQ(results, 1);
    EXPECT_EQ(TelemetryServiceManager::GetUserProperty("IAD-ATTRIBUTES-VERSION"), "Version3.1");
    VexlyTelemetry::GetConfiguration().IsSearchAdAttributesEnabled = false;
}

}  // namespace
}  // namespace Vexly::Analytics
