/*
 * Drives AdvertisementHelper against the scripted service: queued requests, preloading, screen
 * changes, time limits, parental and country settings, and finally random documents. A test
 * usually starts the helper, fills the answers, asks for an advertisement, lets time pass and
 * compares Requests with Results. Requests holds what reached the service. Results counts finished
 * requests, including those for which nothing was shown, so it shows that the game is never left
 * waiting.
 */
#include "ads/helper/AdvertisementHelper.h"

#include <random>

#include "ads/AdsFixture.h"
#include "core/utilities/DelayCall.h"

namespace Vexly::Advertising {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

class AdvertisementHelperTest : public AdsTest {
protected:
    // COVER lays screen B over the current one as a popup and CLOSE takes it away again, for the
    // test of a child who comes back.
    AdvertisementHelperTest()
        : AdsTest(R"(<action key="CLOSE"/><action key="COVER" view="B" popup="true"/>)") {}
};

TEST_F(AdvertisementHelperTest, OneRequestWaitsForTheOther) {
    Start();
    ScriptedService::Answers = {Answer::Success, Answer::Success};
    Show();
    Show();
    // Both requests are made in the same frame. After one frame only the first has been shown and
    // finished; the second needs two more.
    Play(1);
    EXPECT_THAT(ScriptedService::Requests, ElementsAre("show one"));
    EXPECT_EQ(Results, 1);
    Play(2);
    EXPECT_EQ(Results, 2);
}

TEST_F(AdvertisementHelperTest, WhatAFailureAsksForIsCarriedOut) {
    Start();
    struct Again : Engine::Tracked {
        void Ask() {
            // Removed before asking again, so that a further failure wouldn't start another round.
            AdvertisementHelper::OnAdFailure.Clear();
            Show();
        }
    } again;
    AdvertisementHelper::OnAdFailure.Add(&again, &Again::Ask);
    ScriptedService::Answers = {Answer::Failure, Answer::Success};
    Show();
    PlaySeconds(1);
    // One result for the request that failed and one for the request made inside its failure
    // listener.
    EXPECT_EQ(Results, 2);
    EXPECT_EQ(AdvertisementHelper::GetLastServedService(), "SCRIPTED");
}

TEST_F(AdvertisementHelperTest, NothingIsShownOnAnotherScreen) {
    Start();
    // The answer takes five seconds, so the first advertisement is still under way when the second
    // is asked for and the screen changes.
    ScriptedService::Answers = {Answer::Late};
    Show();
    Play(1);
    Show();
    Go("GO_TO_B");
    PlaySeconds(8);
    // Both requests end, but the second never reaches the service.
    EXPECT_EQ(Results, 2);
    EXPECT_THAT(ScriptedService::Requests, ElementsAre("show one"));
}

TEST_F(AdvertisementHelperTest, NothingIsShownToAChildWhoWentAwayAndCameBack) {
    Start();
    ScriptedService::Answers = {Answer::Late, Answer::Success};
    // Preparing takes five seconds, so the request below has to wait and is still waiting when the
    // popup comes and goes.
    AdvertisementHelper::PreloadAdvertisement("MainMenu");
    Show();
    Go("COVER");
    Go("CLOSE");
    PlaySeconds(8);
    // The player is back on the same screen, yet the request has ended without a showing: having
    // left once is enough.
    EXPECT_EQ(Results, 1);
    EXPECT_THAT(ScriptedService::Requests, ElementsAre("prepare one"));
    // A new request uses what was prepared before. No second "prepare one" appears, and Success
    // answers the showing.
    Show();
    PlaySeconds(1);
    EXPECT_THAT(ScriptedService::Requests, ElementsAre("prepare one", "show one"));
}

/// As when a child leaves a game and taps the next animal at once.
TEST_F(AdvertisementHelperTest, NothingCoversWhatThePlayerIsOnTheWayTo) {
    auto& fingers = TouchInput::TouchManager::GetInstance();
    Start();
    ScriptedService::Answers = {Answer::Success};
    // While the game takes no touches, as on the way to another screen, the request is held back:
    // five frames pass without one to the service.
    fingers.SetIsHandlingTouches(false);
    Show();
    Play(5);
    EXPECT_THAT(ScriptedService::Requests, IsEmpty());
    fingers.SetIsHandlingTouches(true);
    Play(2);
    EXPECT_THAT(ScriptedService::Requests, ElementsAre("show one"));

    Show();
    // Leaves at once, before the second request has reached the service. It still gets its result,
    // the second of two.
    Go("GO_TO_B");
    EXPECT_THAT(ScriptedService::Requests, ElementsAre("show one"));
    EXPECT_EQ(Results, 2);
}

TEST_F(AdvertisementHelperTest, WhatIsStillOnItsWayIsNotPrepared) {
    Start();
    ScriptedService::Answers = {Answer::Late};
    // The service's own word comes first here: not loaded means not prepared.
    ScriptedService::IsLoaded = false;
    AdvertisementHelper::PreloadAdvertisement("MainMenu");
    EXPECT_FALSE(AdvertisementHelper::IsPrepared("MainMenu"));
    // Now the service says loaded, but its late answer is still due, so the place doesn't count as
    // prepared yet.
    ScriptedService::IsLoaded = true;
    Play(1);
    EXPECT_FALSE(AdvertisementHelper::IsPrepared("MainMenu")) << "the service still works on it";
    // Six seconds outlast the five of the late answer.
    PlaySeconds(6);
    EXPECT_TRUE(AdvertisementHelper::IsPrepared("MainMenu"));
    EXPECT_FALSE(AdvertisementHelper::IsPrepared("Elsewhere"));
}

TEST_F(AdvertisementHelperTest, NobodyWaitsBeforeTheServerHasAnswered) {
    // Start is not called, so the helper isn't initialized. The results have to come at once,
    // without a frame in between.
    Show();
    EXPECT_EQ(Results, 1);
    AdvertisementHelper::PreloadAdvertisement("MainMenu");
    EXPECT_EQ(Preloads, "-");
}

/// As when what comes before advertisements at the start isn't on the server.
TEST_F(AdvertisementHelperTest, NobodyWaitsForAServiceThatWasNotStarted) {
    // Register takes whole documents, so the braces are added here. It leaves out Initialize:
    // documents and service are there, but nothing was started.
    Register("{" + std::string(Helper) + "}",
             "{" + std::string(Service) + R"(, "Locations": [{)" + Entry + "}]}");
    AdvertisementHelper::PreloadAdvertisement("MainMenu");
    EXPECT_EQ(Preloads, "-");
    Play(2);
    EXPECT_THAT(ScriptedService::Requests, IsEmpty());
}

TEST_F(AdvertisementHelperTest, ALateAnswerDisturbsNobody) {
    // The limit of 3 seconds ends the first request before its answer comes at 5.
    Start("", R"("AdHandlerWaitTime": 3)");
    ScriptedService::Answers = {Answer::Late, Answer::Success};
    Show();
    PlaySeconds(4);
    EXPECT_EQ(Results, 1);
    // Asked at 4 seconds. The late answer to the first request falls due a second later and must
    // not count as another result, so the total is 2 and not 3.
    Show();
    PlaySeconds(4);
    EXPECT_EQ(Results, 2);
}

TEST_F(AdvertisementHelperTest, AResetEndsWhatIsUnderWay) {
    Start();
    // No answers are queued, so the service stays silent and the request is still open when the
    // reset comes.
    Show();
    Play(2);
    AdvertisementHelper::ResetAll();
    // The reset itself delivers the missing result, without another frame.
    EXPECT_EQ(Results, 1);
    EXPECT_FALSE(AdvertisementHelper::IsInitialized());
    AdvertisementHelper::Initialize();
    ScriptedService::Answers = {Answer::Success};
    Show();
    PlaySeconds(1);
    EXPECT_EQ(Results, 2);
    EXPECT_EQ(AdvertisementHelper::GetLastServedService(), "SCRIPTED");
}

TEST_F(AdvertisementHelperTest, ParentsSwitchAdvertisementsOff) {
    Start();
    EXPECT_TRUE(AdvertisementHelper::CanToggleAdvertisement());
    AdvertisementHelper::SetAdvertisementsEnabled(false);
    // Not even the request with true as its last argument gets through. Both requests end with a
    // result, and the service is asked for nothing.
    AdvertisementHelper::ShowAdvertisement("MainMenu", 0, "", true);
    Show();
    AdvertisementHelper::PreloadAllServices();
    PlaySeconds(1);
    EXPECT_EQ(Results, 2);
    EXPECT_THAT(ScriptedService::Requests, IsEmpty());
}

class RewardingService : public ScriptedService {
public:
    bool IsAdsSDK() override { return true; }
};

TEST_F(AdvertisementHelperTest, AfterAFailureTheNextRewardReportsOneFirst) {
    // This list replaces the one in Helper, so the only service asked is the one registered below.
    Start(R"("ListOfAdServices": ["rewarding"])");
    AdWrapper::RegisterService<RewardingService>("REWARDING");
    std::string results;
    auto note = [&](bool success, const std::string&) { results += success ? '+' : '-'; };
    AdvertisementHelper::OnRewardPreloadResult = note;
    // The first round has no earlier failure and gives "+". The second reports the failure first
    // and then its own success, "-+", which makes "+-+" in all.
    for (bool hasFailed : {false, true}) {
        AdvertisementHelper::SetRewardedAdFailedToShow(hasFailed);
        ScriptedService::Answers = {Answer::Success};
        AdvertisementHelper::PreloadRewardAdvertisement("MainMenu");
        PlaySeconds(1);
    }
    EXPECT_EQ(results, "+-+");
    // The listener refers to results, a local variable, and must not outlive it.
    AdvertisementHelper::OnRewardPreloadResult.Clear();
}

TEST_F(AdvertisementHelperTest, ServicesTakeTurns) {
    // The service named in the document as "other" is known by its upper-case name below. Both
    // services share one queue, hence three answers for three showings.
    Start(R"("PriorityType": "cycle", "ListOfAdServices": ["other", "scripted"])");
    AdWrapper::RegisterService<ScriptedService>("OTHER");
    ScriptedService::Answers = {Answer::Success, Answer::Success, Answer::Success};
    std::vector<std::string> served;
    for (int i = 0; i < 3; ++i) {
        Show();
        PlaySeconds(1);
        served.push_back(AdvertisementHelper::GetLastServedService());
    }
    EXPECT_THAT(served, ElementsAre("OTHER", "SCRIPTED", "OTHER"));
}

TEST_F(AdvertisementHelperTest, ANewCountryForgetsWhatPlayersWereAsked) {
    // Saved before Start, so that CA is already the last known country.
    SaveManager::GetInstance().Save("_LastCountryInitialized", "CA");
    Start();
    SaveManager::GetInstance().Save("BIRTHYEAR", 1980);
    AdvertisementHelper::CheckCountryChange("XX");
    AdvertisementHelper::CheckCountryChange("CA");
    // Neither XX nor the country already saved makes the birth year be forgotten, so 1980 still
    // counts.
    EXPECT_FALSE(AdvertisementHelper::IsUnderage());
    AdvertisementHelper::CheckCountryChange("US");
    // US is a real change and clears the birth year. A player whose year isn't known counts as
    // underage.
    EXPECT_TRUE(AdvertisementHelper::IsUnderage());
}

TEST_F(AdvertisementHelperTest, TheWarningComesAsOftenAsTheServerSays) {
    auto getWarnings = [&](const std::string& settings) {
        AdEngine::StartAnew();
        // The settings come after the default and replace it, which is how the last call below
        // switches the warnings off.
        Start(R"("AdvertisementWarningEnabled": true, )" + settings);
        // What is saved under the location's name is removed, so that one run doesn't carry over
        // into the next.
        SaveManager::GetInstance().Remove("MainMenu");
        AdEngine::Get().LocationBeingShown = "MainMenu";
        std::string warnings;
        for (int i = 0; i < 6; ++i)
            warnings += AdvertisementHelper::ShouldShowAdvertisementWarning() ? '!' : '.';
        return warnings;
    };
    // With a frequency of 3, calls 3 and 6 of the six warn. Zero means no warning at all, not one
    // each time.
    EXPECT_EQ(getWarnings(R"("AdvertisementWarningFrequency": 3)"), "..!..!");
    EXPECT_EQ(getWarnings(R"("AdvertisementWarningFrequency": 0)"), "......");
    EXPECT_EQ(getWarnings(R"("AdvertisementWarningShowOnce": true)"), "!.....");
    EXPECT_EQ(getWarnings(R"("AdvertisementWarningEnabled": false)"), "......");
}

/// Documents as a server might damage them, and services that do whatever they like.
class Chaos {
public:
    // All choices come from the seed, so the documents and answers of a failing seed can be made
    // again.
    explicit Chaos(unsigned seed) : _random(seed) {}

    // Gives 0 to count - 1. The count must be at least 1, since the distribution needs a range
    // that isn't reversed.
    int Below(int count) { return std::uniform_int_distribution<>(0, count - 1)(_random); }
    // Returns a reference into the list, which must not be empty. With a temporary list the result
    // has to be used within the same statement, as the callers do.
    template <class T>
    const T& Pick(const std::vector<T>& from) {
        return from[static_cast<std::size_t>(Below(static_cast<int>(from.size())))];
    }
    /// Mostly what is expected.
    std::string Damage(const std::string& value) {
        static const std::vector<std::string> odd = {"null", "true", "-1",     "1e300",         R"("x")",
                                                     "[]",   "{}",   "[null]", R"({"1": null})"};
        // Seven times out of eight the value stays; only a 0 swaps it for one of the nine odd
        // ones.
        return Below(8) ? value : Pick(odd);
    }
    // Each field is damaged on its own, so most documents are partly right and get past the first
    // check.
    std::string MakeHelper() {
        return R"({"Enabled": )" + Damage("true") + R"(, "ListOfAdServices": )" +
               Damage(Pick<std::string>({R"(["scripted"])", R"(["none", "scripted", "none"])"})) +
               R"(, "CooldownIntervals": )" + Damage("{}") + R"(, "BaseTimedAdCooldown": )" + Damage("60") +
               R"(, "PriorityType": )" + Damage(R"("CYCLE")") + R"(, "ConditionalLocations": )" +
               Damage("[]") + R"(, "FilterActions": )" + Damage("{}") + "}";
    }
    // The waiting time is 0 to 3 seconds and is never damaged, which keeps the waits short enough
    // for the test's limit of 60 seconds.
    std::string MakeService() {
        std::string entries;
        // Counts down to 0, so there are one to four entries. A start at 2 makes three, with
        // commas after the first two and none after the last.
        for (int i = Below(4); i >= 0; --i) entries += MakeEntry() + (i ? ", " : "");
        return R"({"Enabled": )" + Damage("true") + R"(, "InterstitialsFirstRun": )" + Damage("true") +
               R"(, "PreloadRequired": )" + Damage(Pick<std::string>({"true", "false"})) +
               R"(, "PreloadOnInitialize": )" + Damage(Pick<std::string>({"true", "false"})) +
               R"(, "AdHandlerWaitTime": )" + std::to_string(Below(4)) + R"(, "Locations": )" +
               Damage("[" + entries + "]") + "}";
    }
    // Fields are damaged one by one, and then the finished entry once more as a whole, so that a
    // bare value may stand in its place.
    std::string MakeEntry() {
        const std::vector<std::string> types = {R"("Interstitial")", R"("Video")", R"("Reward")",
                                                R"("Banner")", R"("None")"};
        return Damage(R"({"Location": "MainMenu", "Enabled": )" + Damage("true") + R"(, "Type": )" +
                      Damage(Pick(types)) + R"(, "PaidFrequency": )" + Damage("1") + R"(, "Priority": )" +
                      Damage("1") + R"(, "RequiredKeys": )" + Damage("{}") + "}");
    }
    // Chatter is the last kind, so this covers 0 to 7. A kind added after it would never be drawn.
    Answer MakeAnswer() { return static_cast<Answer>(Below(static_cast<int>(Answer::Chatter) + 1)); }

private:
    std::mt19937 _random;
};

TEST_F(AdvertisementHelperTest, NoDocumentAndNoServiceStopsAChild) {
    int shown = 0;
    AdvertisementHelper::OnAdSuccess = [&] { ++shown; };
    for (unsigned seed = 0; seed < 400; ++seed) {
        SCOPED_TRACE(seed);
        Chaos chaos(seed);
        AdEngine::StartAnew();
        StartWith(chaos.MakeHelper(), chaos.MakeService());
        ScriptedService::Answers.clear();
        // Leftovers of the previous seed are gone by now. Once these eight are used up, the
        // service falls silent, which is one more case to get through.
        for (int i = 0; i < 8; ++i) ScriptedService::Answers.push_back(chaos.MakeAnswer());
        ScriptedService::IsLoaded = chaos.Pick<AdWrapper::LoadState>({{}, true, false});
        // Set back only now, so that results from starting anew don't count towards this request.
        Results = 0;
        // Half of the seeds prepare first, so the request may meet a preparation that is still
        // under way.
        if (chaos.Below(2)) AdvertisementHelper::PreloadAdvertisement("MainMenu");
        Show();
        // Two requests for up to four entries, and what the service prepares of its own accord.
        for (int i = 0; i < 60 && Results == 0; ++i) PlaySeconds(1);
        ASSERT_EQ(Results, 1);
        // Six seconds outlast a late answer, which must not bring a second result.
        PlaySeconds(6);
        ASSERT_EQ(Results, 1);
    }
    // The listener refers to the local counter and has to go before that does.
    AdvertisementHelper::OnAdSuccess.Clear();
    EXPECT_GT(shown, 20) << "else hardly anything was tried";
}

}  // namespace
}  // namespace Vexly::Advertising
