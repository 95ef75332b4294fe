/*
 * Follows events and user properties from VexlyTelemetry through TelemetryServiceManager to the
 * services that are registered there. The fixture sets up a temporary home and two recording
 * services, of which tests watch the second. Events wait for a service until its LogInitEvents is
 * called; MakeReady does that and drops the result, so a test can start with an empty list. Since
 * manager, contexts and network state are reached through static calls and outlive a test, the
 * destructor puts them back.
 */
#include "core/analytics/EventService.h"
#include "core/analytics/RecordingTelemetryService.h"
#include "core/analytics/VexlyTelemetry.h"
#include "core/saving/SaveManager.h"
#include "core/saving/SaveManagerTelemetry.h"
#include "engine/Fixture.h"
#include "engine/device/Application.h"
#include "engine/device/DeviceInfo.h"
#include "engine/files/TemporaryFolder.h"

namespace Vexly::Analytics {
namespace {

using Services::RecordingTelemetryService;
using Services::TelemetryServiceManager;
using Texts = std::vector<std::string>;

// A second type, by which the manager can tell one service from another. GetName is "Recording"
// for both, yet the configuration finds this one as "Other".
class OtherTelemetryService : public RecordingTelemetryService {};

class TelemetryTest : public Engine::WorldTest {
protected:
    // The home is set first, so that saving already works in the temporary folder when SaveManager
    // is asked for.
    TelemetryTest() {
        Engine::Application::UseHome(Home.GetPath());
        Saving::SaveManager::GetInstance();
        // What other tests have logged goes to the first service.
        TelemetryServiceManager::Add(std::make_shared<RecordingTelemetryService>());
        TelemetryServiceManager::Add(Service);
    }
    ~TelemetryTest() override {
        TelemetryServiceManager::DestroyService<RecordingTelemetryService>();
        TelemetryServiceManager::DestroyService<OtherTelemetryService>();
        TelemetryServiceManager::UpdateActiveServices({}, true);
        VexlyTelemetry::ClearContext();
        Engine::DeviceInfo::SetNetwork(Engine::NetworkState::Lan);
    }

    /// From now on events go straight to the service.
    void MakeReady() {
        Service->LogInitEvents();
        // Drops whatever had been waiting, since it would stand in front of the test's own events.
        Service->TakeEvents();
    }

    Engine::TemporaryFolder Home;
    // Initialised before the constructor's body runs, which already hands it to the manager.
    std::shared_ptr<RecordingTelemetryService> Service = std::make_shared<RecordingTelemetryService>();
};

// Two dots in a row make a name one with gaps, and then its empty ends are filled as well: ".X..Y"
// becomes "UNKNOWN.X.UNKNOWN.Y", while ".A." stays as it is. "Refused" is missing because the
// service turns it down. LogDebug uses its name as TYPE unless the parameters bring a TYPE of
// their own.
TEST_F(TelemetryTest, GapsInNamesAreFilled) {
    MakeReady();
    for (const char* name : {"A..B", ".X..Y", "A...", ".A.", "Refused"}) VexlyTelemetry::LogEvent(name);
    VexlyTelemetry::LogDebug("Odd");
    VexlyTelemetry::LogDebug("Odd", {{"TYPE", "Known"}});
    EXPECT_EQ(Service->TakeEvents(), (Texts{"A.UNKNOWN.B", "UNKNOWN.X.UNKNOWN.Y", "A.UNKNOWN.UNKNOWN.UNKNOWN",
                                            ".A.", "DEBUG TYPE=Odd", "DEBUG TYPE=Known"}));
}

TEST_F(TelemetryTest, UntilAServiceIsReadyItsFirstTwentyEventsWait) {
    for (int i = 0; i < 25; ++i) VexlyTelemetry::LogEvent("Event", {{"number", std::to_string(i)}});
    // Without a network the event doesn't queue: it arrives at once, ahead of the twenty that
    // still wait.
    Engine::DeviceInfo::SetNetwork(Engine::NetworkState::None);
    VexlyTelemetry::LogEvent("Offline");
    EXPECT_EQ(Service->TakeEvents(), Texts{"Offline"});
    Engine::DeviceInfo::SetNetwork(Engine::NetworkState::Lan);
    Service->LogInitEvents();
    Texts events = Service->TakeEvents();
    // Of the 25 events the numbers 0 to 19 are kept and later ones dropped. More lines may follow
    // them, so the test fixes a minimum and not the exact count.
    ASSERT_GE(events.size(), 20u);
    EXPECT_EQ(events[0], "Event number=0");
    EXPECT_EQ(events[19], "Event number=19");
    VexlyTelemetry::LogEvent("Direct");
    // An event logged while the service is disabled is lost for good; neither enabling it nor
    // another LogInitEvents brings it back.
    Service->SetEnabled(false);
    VexlyTelemetry::LogEvent("Lost");
    Service->SetEnabled(true);
    Service->LogInitEvents();
    EXPECT_EQ(Service->TakeEvents(), Texts{"Direct"});
}

TEST_F(TelemetryTest, WhatHappensBeforeThereIsAServiceWaitsForTheFirst) {
    // Both services of the fixture have this type and go together, so "Early" is logged while
    // there is none.
    TelemetryServiceManager::DestroyService<RecordingTelemetryService>();
    VexlyTelemetry::LogEvent("Early", {{"a", "b"}});
    auto first = std::make_shared<RecordingTelemetryService>();
    TelemetryServiceManager::Add(first);
    TelemetryServiceManager::Add(Service);
    // Both are made ready, to show that the waiting event went to the first one added and was not
    // handed to the second too.
    for (const auto& service : {first, Service}) service->LogInitEvents();
    EXPECT_EQ(first->TakeEvents().at(0), "Early a=b");
    for (const std::string& event : Service->TakeEvents()) EXPECT_NE(event, "Early a=b");
}

TEST_F(TelemetryTest, TroubleWithSavingIsTold) {
    using Saving::Analytics::SaveManagerTelemetry;
    using enum Saving::Analytics::SavingTelemetryEventType;
    // Logged before the service is ready, so this one waits and comes out behind whatever else was
    // waiting, hence back(). The second goes straight through.
    SaveManagerTelemetry::LogEvent("Saving", SaveFileReadException);
    Service->LogInitEvents();
    EXPECT_EQ(Service->TakeEvents().back(), "DEBUG TYPE=Saving eventType=SaveFileReadException");
    SaveManagerTelemetry::LogEvent("Saving", SaveFileWriteException);
    EXPECT_EQ(Service->TakeEvents(), Texts{"DEBUG TYPE=Saving eventType=SaveFileWriteException"});
}

TEST_F(TelemetryTest, TheConfigurationChoosesWhoGetsEvents) {
    MakeReady();
    auto& configuration = VexlyTelemetry::GetConfiguration();
    auto other = std::make_shared<OtherTelemetryService>();
    // Logs one event and adds one property, so a service that is reached has two lines and one
    // that is left out has none.
    auto getReached = [&] {
        VexlyTelemetry::LogEvent("Event");
        VexlyTelemetry::AddUserProperty("key", {{"a", "1"}});
        return std::pair(Service->TakeEvents().size(), other->TakeEvents().size());
    };
    configuration.LoadFromJsonString(R"({"ListOfServices": ["Other"]})");
    TelemetryServiceManager::Add(other);
    other->LogInitEvents();
    other->TakeEvents();
    EXPECT_EQ(getReached(), std::pair(0ul, 2ul));
    // A service can be listed by its full class name or, as "Other" above, without the ending
    // TelemetryService. A name that fits nobody does no harm.
    configuration.LoadFromJsonString(R"({"ListOfServices": ["RecordingTelemetryService", "Unknown"]})");
    EXPECT_EQ(getReached(), std::pair(2ul, 0ul));
    // The list doesn't hold for timed events: the other service hears the start although it isn't
    // chosen.
    VexlyTelemetry::StartTimedEvent("Timer");
    EXPECT_EQ(std::pair(Service->TakeEvents(), other->TakeEvents()),
              std::pair(Texts{"start Timer"}, Texts{"start Timer"}));
    configuration.LoadFromJsonString(R"({"ListOfServices": []})");
    EXPECT_EQ(getReached(), std::pair(0ul, 0ul));
    // A document without the list opens the way to every service again, unlike the empty list
    // before it.
    configuration.LoadFromJsonString(R"({"TimerCutoff": 5})");
    EXPECT_EQ(getReached(), std::pair(2ul, 2ul));
}

TEST_F(TelemetryTest, DocumentsAddModulesButNeverSwitchTheCollectionOn) {
    auto& configuration = VexlyTelemetry::GetConfiguration();
    EXPECT_EQ(configuration.TimerCutoff, 5184000);
    // Both documents bring the same two modules, and the count stays at 11; adding them a second
    // time would give 13. The last document brings none and takes none away.
    for (const char* more : {"1", "2"}) {
        configuration.LoadFromJsonString(
            std::string(
                R"({"ModulesUserProperties": ["a", "b"], "EnableEventNameCollection": true, "more": )") +
            more + "}");
        EXPECT_EQ(configuration.PackagesUserProperties.size(), 11u);
        EXPECT_EQ(configuration.PackagesUserProperties.back(), "b");
        // The document says true and is ignored here. The flag is set from code, as the test of
        // collected names does.
        EXPECT_FALSE(configuration.IsEventNameCollectionEnabled);
    }
    configuration.LoadFromJsonString(R"({"TimerCutoff": 5})");
    EXPECT_EQ(configuration.PackagesUserProperties.size(), 11u);
}

TEST_F(TelemetryTest, AllPropertiesAreSentWithEveryChange) {
    std::string mood = "calm";
    // The function is kept and asked again with every change: it would give "calm" now, but "wild"
    // goes out when Name is set. Keys arrive in capitals.
    VexlyTelemetry::SetUserProperty("mood", [&] { return mood; });
    mood = "wild";
    VexlyTelemetry::SetUserProperty("Name", "Mia");
    EXPECT_EQ(Service->Properties, (TelemetryParameters{{"MOOD", "wild"}, {"NAME", "Mia"}}));
    EXPECT_EQ(Service->Updates, 2);
    // No value is sent as the text "null" and the property stays until it is removed. Its name is
    // found in whatever case it is written.
    VexlyTelemetry::SetUserProperty("Mood", std::nullopt);
    EXPECT_EQ(TelemetryServiceManager::GetUserProperty("mood"), "null");
    auto late = std::make_shared<OtherTelemetryService>();
    // A service that joins late gets the current properties at once, without waiting for the next
    // change.
    TelemetryServiceManager::Add(late);
    EXPECT_EQ(late->Properties, (TelemetryParameters{{"MOOD", "null"}, {"NAME", "Mia"}}));
    TelemetryServiceManager::RemoveUserProperty("name");
    TelemetryServiceManager::RemoveUserProperty("mood");
    EXPECT_TRUE(Service->Properties.empty());
}

TEST_F(TelemetryTest, AFixedPropertyHidesAComputedOne) {
    Services::Properties::UserProperties properties;
    EXPECT_EQ(properties.ToString(), R"(UserProperties {m_Properties=""})");
    properties.Set("A", [] { return "computed"; });
    properties.Set("A", "fixed");
    // A function that holds nothing is shown as 'null' instead of being called, and the property
    // without a name below is left out.
    properties.Set("B", std::function<std::string()>());
    properties.Set("", "nameless");
    EXPECT_EQ(properties.ToString(), R"(UserProperties {m_Properties="A: 'fixed', B: 'null'"})");
    // Takes away the fixed value alone; the function set earlier under the same name was merely
    // hidden and answers again.
    properties.ClearStatic();
    EXPECT_EQ(properties.Get("A"), "computed");
}

TEST_F(TelemetryTest, AContextLogsItsEventsWhenItEnds) {
    MakeReady();
    EXPECT_EQ(VexlyTelemetry::GetCurrentContext(), nullptr);
    EXPECT_TRUE(Logged.HasProblem("There is no context on the stack"));
    VexlyTelemetry::StartContext(std::make_shared<TelemetryContext>("Menu", true));
    VexlyTelemetry::StartContext(std::make_shared<TelemetryContext>("Shop", true));
    EXPECT_EQ(VexlyTelemetry::GetFullContext(), "Menu.Shop.");
    TelemetryContext& shop = *VexlyTelemetry::GetCurrentContext();
    shop.AddEvent(TelemetryEvent("Seen"));
    shop.AddEvent(TelemetryEvent("Bought", true));
    shop.AddEvent(TelemetryEvent("Left"));
    EXPECT_TRUE(Service->TakeEvents().empty());
    VexlyTelemetry::EndContext();
    // When the context ends it logs the event that was added with true and the last one added.
    // "Seen" is neither and is dropped.
    EXPECT_EQ(Service->TakeEvents(), (Texts{"Bought", "Left"}));
    EXPECT_EQ(VexlyTelemetry::GetFullContext(), "Menu.");
}

TEST_F(TelemetryTest, CollectedNamesAreKeptInAFile) {
    VexlyTelemetry::GetConfiguration().IsEventNameCollectionEnabled = true;
    // The file keeps the name as it was given, gaps included, with the third argument as 1 or 0. A
    // timed event is noted with 0.
    VexlyTelemetry::LogEvent("A..B", {}, true);
    VexlyTelemetry::StartTimedEvent("Timer");
    // Switched off before "C" is logged, which therefore must not appear in the file.
    VexlyTelemetry::GetConfiguration().IsEventNameCollectionEnabled = false;
    VexlyTelemetry::LogEvent("C");
    std::string text = Engine::Files::ReadText(Home / "files/TelemetryEvents.json");
    std::erase_if(text, [](char c) { return std::isspace(c); });
    EXPECT_EQ(text, R"({"A..B":1,"Timer":0})");
}

class PurchaseEvent : public Events::Event {
    std::string GetEventName() const override { return "Purchase"; }
};

TEST_F(TelemetryTest, ATypedEventIsFilledInAndLoggedOnce) {
    MakeReady();
    Services::EventService events;
    events.Create<PurchaseEvent>().AddProperty("item", "ball");
    // Until it is logged, Create gives back the same event for this type, so item and price end up
    // in a single line. Logging removes it, and another attempt throws.
    events.Create<PurchaseEvent>().AddProperty("price", "2");
    events.LogEvent<PurchaseEvent>();
    EXPECT_EQ(Service->TakeEvents(), Texts{"Purchase item=ball price=2"});
    EXPECT_THROW(events.LogEvent<PurchaseEvent>(), Engine::KeyNotFoundError);
}

}  // namespace
}  // namespace Vexly::Analytics
