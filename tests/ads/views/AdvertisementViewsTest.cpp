#include "ads/AdsFixture.h"
#include "ads/views/AdvertisementWarningView.h"
#include "flow_ui/dialogs/DialogBuilder.h"

namespace Vexly::Advertising::Views {
namespace {

using AgeGates::AgeGateChallengeResult;

/// Stands for dialogs and gates: it closes at once, with the result that the test wants.
class Prompt : public Flow::View {
public:
    // Static because the views are created from JSON by the flow, so a test has no instance to set
    // up or to read.
    static inline AgeGateChallengeResult Result;
    static inline std::string Seen;

    void OnViewLoaded(const Engine::TablePtr& parameters) override {
        View::OnViewLoaded(parameters);
        // Kept from loading until closing, because the callback to run is stored in these
        // parameters.
        _request = parameters;
        Seen += GetName();
    }
    void OnViewOpened() override {
        View::OnViewOpened();
        Flow::FlowManager::GetInstance().TriggerAction("CLOSE");
    }
    void OnViewClosed() override {
        View::OnViewClosed();
        const Engine::Value request = _request;
        const auto* gate = request.Find(AgeGates::AgeGateParameters::ClosedAction);
        // Gates and dialogs store their callback under the same key but with different types: a
        // gate's takes the result, a dialog's takes nothing. The type found decides which call is
        // made.
        if (auto closed = gate->As<AgeGates::AgeGateParameters::Closed>())
            (*closed)(Result);
        else
            gate->Get<Flow::Prompts::DialogBuilder::Action>()();
    }

private:
    Engine::TablePtr _request;
};

struct Way {
    const char* Name;
    // Placed directly after the WarningViewAction key, so it starts with that key's value and may
    // add more keys. SwitchedOff uses this to repeat AdvertisementWarningEnabled as false, and the
    // later value has to win, or a gate would appear.
    std::string Settings;
    // 0 means that no year is saved, so the player's age is unknown.
    int BirthYear;
    AgeGateChallengeResult Result;
    /// G for a gate, D for a dialog.
    const char* Seen;
    /// What is saved of the gate; -1 for nothing.
    int Passed = -1;
};

class AdvertisementWarningViewTest : public AdsTest, public testing::WithParamInterface<Way> {
protected:
    AdvertisementWarningViewTest()
        : AdsTest(R"(<action key="GO_TO_W" view="W"/><action key="CLOSE" queue="true"/>
                     <action key="GO_TO_AGE_GATE" view="G" popup="true" queue="true"/>
                     <action key="GO_TO_DIALOG_PROMPT" view="D" popup="true" queue="true"/>
                     <view key="W" name="W"/><view key="G" name="G"/><view key="D" name="D"/>)") {
        Engine::Types::Register<Prompt>();
        WriteView("G", R"({"type": "Prompt"})");
        WriteView("D", R"({"type": "Prompt"})");
        WriteView("W", R"({"type": "AdvertisementWarningView", "m_NextSceneActionKey": "GO_TO_B"})");
        Prompt::Seen.clear();
    }
};

TEST_P(AdvertisementWarningViewTest, EveryWayLeadsOnOnce) {
    const Way& way = GetParam();
    Prompt::Result = way.Result;
    Start(R"("AdvertisementWarningEnabled": true, "WarningViewAction": )" + way.Settings);
    if (way.BirthYear) SaveManager::GetInstance().Save("BIRTHYEAR", way.BirthYear);
    int passes = 0;
    AdvertisementWarningView::OnDidPassAdWarningView = [&] { ++passes; };
    Go("GO_TO_W");
    Play(60);
    EXPECT_EQ(Flow::FlowManager::GetInstance().GetCurrentView()->GetName(), "B");
    // Counted because popups closing on top of the view could otherwise lead on more than once.
    EXPECT_EQ(passes, 1);
    EXPECT_EQ(Prompt::Seen, way.Seen);
    // The default of -1 tells a gate that saved nothing apart from one that saved a failure as 0.
    EXPECT_EQ(SaveManager::GetInstance().Load(AdvertisementWarningView::PASSED_AGEGATE_KEY, -1), way.Passed);
    AdvertisementWarningView::OnDidPassAdWarningView.Clear();
}

using enum AgeGates::AgeGateChallengeResult;
// The letters follow the order in which the prompts appear: the box before the gate gives "DG",
// the gate before the box "GD". A birth year of 1980 skips the gate but not the box. A failed gate
// saves 0 and a cancelled one saves nothing, yet both still lead on to B.
INSTANTIATE_TEST_SUITE_P(
    All, AdvertisementWarningViewTest,
    testing::Values(Way{"Nothing", R"("NONE")", 0, Success, ""},
                    Way{"SwitchedOff", R"("AGE_GATE", "AdvertisementWarningEnabled": false)", 0, Success, ""},
                    Way{"Box", R"("MESSAGE_BOX")", 0, Success, "D"},
                    Way{"BoxAndGate", R"("MESSAGE_BOX_AGE_GATE")", 0, Success, "DG", 1},
                    Way{"BoxForWhoIsKnown", R"("MESSAGE_BOX_AGE_GATE")", 1980, Success, "D"},
                    Way{"Gate", R"("AGE_GATE")", 0, Success, "G", 1},
                    Way{"GateFailed", R"("AGE_GATE")", 0, Failed, "G", 0},
                    Way{"GateCancelled", R"("AGE_GATE")", 0, Cancelled, "G"},
                    Way{"NothingForAdults", R"("AGE_GATE")", 1980, Success, ""},
                    Way{"GateAndBox", R"("AGE_GATE_MESSAGE_BOX")", 0, Success, "GD", 1}),
    [](const auto& way) { return way.param.Name; });

class AdvertisementIntroViewTest : public AdsTest {
protected:
    AdvertisementIntroViewTest() : AdsTest(R"(<action key="GO_TO_I" view="I"/><view key="I" name="I"/>)") {
        WriteView("I", R"({"type": "AdvertisementIntroView", "m_ActionKey": "GO_TO_B"})");
    }
    /// Seconds until the screen has made way for the next.
    int Measure(std::deque<Answer> answers, const std::string& entry = R"("Location": "IntroVideo")") {
        // The screen has a time limit of 4 seconds. By default the entry belongs to the location
        // IntroVideo, and a test can pass another one to leave the screen without an
        // advertisement.
        Start(R"("IntroAdvertisementTimeOutTime": 4)", "", "{" + Join(Entry, entry) + "}");
        ScriptedService::Answers = std::move(answers);
        Go("GO_TO_I");
        int seconds = 0;
        // The cap of 30 keeps a stuck screen from looping forever. The returned 30 then fails the
        // caller's upper bound.
        for (; seconds < 30 && !Flow::FlowManager::GetInstance().IsViewOnTheStack("B"); ++seconds)
            PlaySeconds(1);
        return seconds;
    }
};

TEST_F(AdvertisementIntroViewTest, ItGoesOnAfterTheAdvertisement) {
    EXPECT_LE(Measure({Answer::Success, Answer::Success}), 1);
    EXPECT_EQ(ScriptedService::Requests.size(), 2);
}
TEST_F(AdvertisementIntroViewTest, ItGoesOnWithoutOne) {
    // With no entry for its location the screen must not wait for the time limit at all.
    EXPECT_LE(Measure({}, R"("Location": "Elsewhere")"), 1);
}
TEST_F(AdvertisementIntroViewTest, ItGoesOnAfterAFailure) {
    EXPECT_LE(Measure({Answer::Failure}), 1);
}
TEST_F(AdvertisementIntroViewTest, ItWaitsOnlySoLong) {
    // No answer ever comes, so the limit of 4 seconds decides. The bounds leave one second either
    // way because time is measured in whole seconds.
    int seconds = Measure({});
    EXPECT_GE(seconds, 3);
    EXPECT_LE(seconds, 5);
}

}  // namespace
}  // namespace Vexly::Advertising::Views
