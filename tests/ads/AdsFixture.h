/*
 * Lets advertisement tests run against a scripted service. For each prepare or show,
 * ScriptedAdHandler notes the request, takes the next Answer from the static queue in
 * ScriptedService and reports accordingly. AdsTest writes the configuration documents, registers
 * the service, starts the helper and records results, preloads and event names. A test has to fill
 * the queue before the request that is to use it. Queue and records are shared by all tests, so
 * the fixture's constructor clears them.
 */
#pragma once

#include <gmock/gmock.h>

#include <deque>

#include "ads/Ads.h"
#include "ads/helper/AdvertisementHelper.h"
#include "ads/services/AdHandler.h"
#include "core/analytics/VexlyTelemetry.h"
#include "core/configurations/DataServerClient.h"
#include "core/networking/VexlyInternetReachability.h"
#include "core/saving/SaveManager.h"
#include "core/utilities/DelayCall.h"
#include "flow_ui/flow/FlowFixture.h"

namespace Vexly::Advertising {

using Helpers::AdEngine;
using Helpers::AdvertisementHelper;
using Saving::SaveManager;
using Status = Services::AdvertisementServiceStatus;

/// What the service does when it is asked to prepare or to show something.
enum class Answer { Nothing, Success, Failure, Error, Twice, Late, SuccessOnChannel, Chatter };

class ScriptedService : public AdWrapper {
public:
    /// Read one after the other; then it answers nothing.
    static inline std::deque<Answer> Answers;
    // In the order they were made, as "prepare one" or "show one", with the id of the entry.
    static inline std::vector<std::string> Requests;
    // One value for interstitials and videos alike. The empty default says neither loaded nor not
    // loaded.
    static inline LoadState IsLoaded;

    void Initialize() override {
        // Completion is reported only on the change from not initialized to initialized, so a
        // repeated call doesn't report it again, and neither does one that leaves the service
        // uninitialized.
        bool wasInitialized = IsInitialized();
        AdWrapper::Initialize();
        if (IsInitialized() && !wasInitialized) SetInitComplete();
    }
    void CreateInstance() override;
    bool IsAdsSDK() override { return false; }
    LoadState IsInterstitialLoaded(const AdEntry&) override { return IsLoaded; }
    LoadState IsVideoAdLoaded(const AdEntry&) override { return IsLoaded; }

protected:
    AdWrapperConfiguration* GetWrapperConfiguration() override;
};

class ScriptedConfiguration : public Configurations::AdWrapperConfiguration {
public:
    // Matches the name of the document that AdsTest::Register writes, Configs/Scripted.json.
    std::string GetKey() const override { return "Scripted"; }
};

class ScriptedAdHandler : public AdHandler {
protected:
    // All four kinds are prepared alike, so a test's answers don't depend on the type of its
    // entry.
    void LoadInterstitialAd(const std::string& id) override { Prepare(id); }
    void LoadVideoAd(const std::string& id) override { Prepare(id); }
    void LoadRewardedAd(const std::string& id) override { Prepare(id); }
    void LoadHubButtonAd(const std::string& id) override { Prepare(id); }
    void CallService() override {
        AdHandler::CallService();
        // Noted before the answer is given, so that a request whose answer is an exception is on
        // record too.
        ScriptedService::Requests.push_back("show " + GetAdBeingProcessed().Id);
        Give(TakeAnswer(), [this](bool success) {
            if (!success) return AdShowFailed({});
            GetListener().SendServiceStatus(Status::AdDisplayed);
            AdShowSuccess({});
        });
    }

private:
    // An empty queue means Nothing: the request stays open until something else ends it, such as a
    // time limit or a reset.
    static Answer TakeAnswer() {
        auto& answers = ScriptedService::Answers;
        if (answers.empty()) return Answer::Nothing;
        Answer answer = answers.front();
        answers.pop_front();
        return answer;
    }
    void Prepare(const std::string& id) {
        ScriptedService::Requests.push_back("prepare " + id);
        Give(TakeAnswer(), [this](bool success) { success ? CacheSuccess("") : CacheFailed(""); });
    }
    // Plays one answer. The caller's tell turns true or false into the report that fits, for
    // preparing or for showing.
    void Give(Answer answer, const std::function<void(bool)>& tell) {
        switch (answer) {
            case Answer::Nothing:
                return;
            case Answer::Success:
                return tell(true);
            case Answer::Failure:
                return tell(false);
            case Answer::Error:
                // Leaves through the method that asked, and tell is not called.
                throw Engine::Error("trouble in a service");
            case Answer::Twice:
                // Two contradictory reports for one request, success first.
                tell(true);
                return tell(false);
            case Answer::Late:
                // Five seconds of game time. Tests use this number: a wait of 3 seconds gives up
                // before the answer, and playing 6 or 8 seconds outlasts it.
                Vexly::Utilities::DelayCall::BySeconds(
                    5, [tell] { tell(true); }, this);
                return;
            case Answer::SuccessOnChannel:
                // Only the listener hears of this success; tell is not called, so the handler's
                // own report is left out.
                return GetListener().SendServiceStatus(Status::AdCacheSucess);
            case Answer::Chatter:
                // A status that settles nothing: the request is still open afterwards.
                return GetListener().SendServiceStatus(Status::AdPaused);
        }
    }
};

// Defined down here because it needs ScriptedAdHandler, which itself uses ScriptedService.
inline void ScriptedService::CreateInstance() {
    GetHandlerInstance<ScriptedAdHandler>();
}
inline AdWrapper::AdWrapperConfiguration* ScriptedService::GetWrapperConfiguration() {
    return &Vexly::Configurations::DynamicConfiguration::Create<ScriptedConfiguration>();
}

/// A game with two screens, a configuration server that answers at once, and one service.
class AdsTest : public Flow::FlowTest {
protected:
    // These three are fields without their braces, so that a test can append its own before the
    // object is closed.
    static constexpr const char* Helper = R"("Enabled": true, "ListOfAdServices": ["scripted"],
                                             "CooldownIntervals": {}, "CanToggleAdvertisement": true)";
    static constexpr const char* Service = R"("Enabled": true, "InterstitialsFirstRun": true)";
    static constexpr const char* Entry =
        R"("Id": "one", "Location": "MainMenu", "Type": "Interstitial", "Enabled": true, "PaidFrequency": 1)";

    // The flow text goes in front of the standard action and views. Types are registered and the
    // views written before Launch, which starts the flow that names them.
    explicit AdsTest(const std::string& flow = "") {
        RegisterAdsTypes();
        Engine::Types::Register<ScriptedAdHandler>();
        AdEngine::StartAnew();
        Vexly::Configurations::DataServerClient::IsOffline = true;
        ScriptedService::Answers.clear();
        ScriptedService::Requests.clear();
        ScriptedService::IsLoaded = {};
        AdvertisementHelper::OnAdResult.Add([this] { ++Results; }, &_life);
        AdvertisementHelper::OnPreloadResult.Add(
            [this](bool success, const std::string&) { Preloads += success ? '+' : '-'; }, &_life);
        Analytics::VexlyTelemetry::EventLogged.Add(
            [this](const std::string& name, const auto&) { Events.push_back(name); }, &_life);
        WriteView("A");
        WriteView("B");
        Launch(flow + R"(<action key="GO_TO_B" view="B" queue="true"/>
                        <view key="A" name="A"/><view key="B" name="B"/>)");
    }
    ~AdsTest() override {
        // Handlers that are destroyed with the world have nobody to tell any more.
        AdEngine::StartAnew();
        // The switch is static and would otherwise stay on for tests that come later.
        Vexly::Configurations::DataServerClient::IsOffline = false;
    }

    /// Later keys replace earlier ones.
    void Start(const std::string& helper = "", const std::string& service = "",
               const std::string& entries = std::string("{") + Entry + "}") {
        // Without arguments this gives the plain fields and a single entry with the id "one". The
        // entries are put between the brackets as they are, so they bring their own braces and
        // commas.
        StartWith("{" + Join(Helper, helper) + "}",
                  "{" + Join(Service, service) + R"(, "Locations": [)" + entries + "]}");
    }
    // Takes whole documents, which may be damaged. They have to be in place before Initialize.
    void StartWith(const std::string& helper, const std::string& service) {
        Register(helper, service);
        AdvertisementHelper::Initialize();
    }
    void Register(const std::string& helper, const std::string& service) {
        Write("Configs/AdvertisementHelper.json", helper);
        Write("Configs/Scripted.json", service);
        // Comes after the writing, since a test may start several times with different documents.
        Engine::Resources::Clear();
        AdWrapper::RegisterService<ScriptedService>("SCRIPTED");
    }
    // Adds the comma only if something follows, as a trailing one would break the JSON: "A": 1 and
    // "B": 2 become "A": 1, "B": 2, while "A": 1 and nothing stay "A": 1.
    static std::string Join(const std::string& fields, const std::string& more) {
        return more.empty() ? fields : fields + ", " + more;
    }

    static void Show(const std::string& location = "MainMenu") {
        AdvertisementHelper::ShowAdvertisement(location);
    }
    // Steps of a quarter second: 5 seconds are 20 steps.
    static void PlaySeconds(int seconds) { Play(seconds * 4, 0.25f); }

    int Results = 0;
    // One sign for each preload result, in order: a success and then a failure read "+-".
    std::string Preloads;
    std::vector<std::string> Events;

private:
    // Passed along with the constructor's listeners, which capture the fixture although the events
    // are static.
    struct Life : Engine::Tracked {
    } _life;
};

}  // namespace Vexly::Advertising
