/*
 * Opens gates by requests and checks what the view makes of them: which challenge is asked, which
 * handlers hear of the end and in what order, and what is left changed afterwards. Builder, flow
 * parameters and configuration all have a say in the challenge. The tests end a gate by its
 * `ResultReceived` or by the flow's CLOSE action. Since one gate is open at a time, a loop has to
 * close its gate before it opens the next.
 */
#include "grownup/gate/AgeGateView.h"

#include "core/saving/SaveManager.h"
#include "engine/platform/Input.h"
#include "grownup/gate/AgeGateConfiguration.h"
#include "grownup/gate/GateFixture.h"

namespace Vexly::AgeGates {
namespace {

using enum AgeGateChallengeType;
using Initialization::AgeGateInitializer;

class AgeGateViewTest : public GateTest {
protected:
    static void Configure(const std::string& document) {
        // The configuration is handed out as const, hence the cast. It is the one that the program
        // itself uses, so a test that depends on it loads its document before opening a gate.
        auto& configuration =
            const_cast<Configurations::AgeGateConfiguration&>(AgeGateInitializer::GetConfiguration());
        configuration.LoadFromJsonString(document);
    }
    static void Close() {
        // CLOSE is the default action of the gate's view. The frames let the view go and the
        // request hear of it.
        Flow::FlowManager::GetInstance().TriggerAction("CLOSE");
        Play(10);
    }
};

TEST_F(AgeGateViewTest, TheRequestIsToldWhatItAskedFor) {
    AgeGateBuilder builder;
    builder.MaxAttempts = 1;
    builder.FlowParameters->Set("MAX_ATTEMPTS", 5);
    builder.FlowParameters->Set("CHALLENGE_TYPE", "MULTIPLICATION");
    std::string order;
    builder.Opened.Add([&] { order += "opened "; });
    builder.Closed.Add([&](auto) { order += "closed "; });
    const AgeGate& gate = Open(builder);
    // Added while the gate is open and still called, unlike the handler for `Closed` on the next
    // line. Whoever wants to hear of the closing has to say so before the gate opens.
    builder.Cancelled.Add([&] { order += "cancelled "; });
    builder.Closed.Add([&](auto) { order += "too late "; });
    // The builder asks for 1 attempt and the flow parameter for 5.
    EXPECT_EQ(gate.GetMaxRetryCount(), 5) << "flow parameters are stronger";
    EXPECT_EQ(gate.GetCurrentChallengeType(), Multiplication);
    Close();
    EXPECT_EQ(order, "opened cancelled closed ");
}

TEST_F(AgeGateViewTest, WhereNoGateCanOpenNobodyWaitsForIt) {
    AgeGateBuilder first, second, unknown;
    Open(first);
    Open(second);
    // These are the words of the second request. The first gate is still open and has said nothing
    // yet.
    EXPECT_EQ(Results, "cancelled closed:Cancelled ") << "one at a time";
    unknown.FlowAction = "GO_NOWHERE";
    Open(unknown);
    // Emptied here so that the last check sees just what the first gate still has to say.
    EXPECT_EQ(std::exchange(Results, {}), "cancelled closed:Cancelled cancelled closed:Cancelled ");
    // The two refused requests have left the first one intact: it gets its result, once.
    Engine::FindComponent<AgeGate>()->ResultReceived(AgeGateChallengeResult::Success);
    Play(10);
    EXPECT_EQ(Results, "succeeded closed:Success ");
}

// A configuration, the type a request asks for and the type that should open.
struct Choice {
    const char* Document;
    AgeGateChallengeType Requested;
    AgeGateChallengeType Expected;
};

TEST_F(AgeGateViewTest, TheConfigurationKnowsBestWhatToAsk) {
    // Entries without a type, such as the shop's, and entries that aren't objects, such as the 7,
    // have to be passed over without harm to the drawer's.
    constexpr const char* overridden = R"({"DefaultAgeGateChallengeType": "SHAPE", "AgeGateOverrides": [
        {"Location": "drawer", "OverrideChallengeType": "MULTIPLICATION"}, {"Location": "shop"}, 7]})";
    constexpr const char* unknown =
        R"({"AgeGateOverrides": [{"Location": "DRAWER", "OverrideChallengeType": "Shape"}]})";
    // The configured default replaces just a request for Default: ExitShapeImage stays as it is.
    // An override for the place beats both. Places match whatever their case, drawer and Drawer
    // alike, but types don't: Shape isn't SHAPE and counts as unknown, which leaves the requested
    // type.
    for (const auto& [document, requested, expected] :
         {Choice{R"({"DefaultAgeGateChallengeType": "SHAPE"})", Default, Shape},
          Choice{R"({"DefaultAgeGateChallengeType": "Shape"})", Default, Default},
          Choice{R"({"DefaultAgeGateChallengeType": "SHAPE", "MaximumAge": 100})", ExitShapeImage,
                 ExitShapeImage},
          Choice{overridden, Default, Multiplication}, Choice{overridden, ExitShapeImage, Multiplication},
          Choice{unknown, ExitGate, ExitGate}}) {
        Configure(document);
        AgeGateBuilder builder;
        builder.ChallengeType = requested;
        builder.FlowParameters->Set(AgeGateParameters::FiringLocation, "Drawer");
        EXPECT_EQ(Open(builder).GetCurrentChallengeType(), expected) << document;
        Close();
    }
}

TEST_F(AgeGateViewTest, WhatLeadsOutOfTheGameAsksForDigits) {
    Configure(R"({"DefaultAgeGateChallengeType": "SHAPE", "AgeGateOverrides": [
        {"Location": "Shop", "OverrideChallengeType": "EXIT_GATE"},
        {"Location": "Zoo", "OverrideChallengeType": "Digits"}]})");
    // The argument just tells `EnumNames` which enum is meant; the loop goes through its values
    // with their names.
    for (const auto& [requested, name] : EnumNames(Default)) {
        // The configured SHAPE is too easy here and gives way to Sequence, at places without an
        // override and at the Zoo, whose Digits is no known type. The Shop's EXIT_GATE is
        // accepted.
        for (auto [place, expected] :
             {std::pair("", Sequence), {"IntroVideo", Sequence}, {"Zoo", Sequence}, {"Shop", ExitGate}}) {
            AgeGateBuilder builder;
            builder.ChallengeType = requested;
            builder.FlowParameters->Set(AgeGateParameters::FiringLocation, place);
            // A handler for `PassGiven` is what makes the request one that leads out of the game;
            // it needn't do anything.
            builder.PassGiven.Add([](auto&) {});
            EXPECT_EQ(Open(builder).GetCurrentChallengeType(), expected) << name << " " << place;
            Close();
        }
    }
}

TEST_F(AgeGateViewTest, OnlyWhoeverAnswersRightGetsAPass) {
    for (auto result : {AgeGateChallengeResult::Success, AgeGateChallengeResult::Failed}) {
        AgeGateBuilder builder;
        builder.PassGiven.Add([this](auto&) { Results += "pass "; });
        Open(builder).ResultReceived(result);
        Play(10);
    }
    AgeGateBuilder builder;
    builder.PassGiven.Add([this](auto&) { Results += "pass "; });
    Open(builder);
    Close();
    // The pass is given before the success is told. Neither a failure nor closing the gate gives
    // one.
    EXPECT_EQ(Results, "pass succeeded closed:Success failed closed:Failed cancelled closed:Cancelled ");
}

TEST_F(AgeGateViewTest, TheGameGoesOnAsIfThereHadBeenNoGate) {
    Engine::Random::Seed(7);
    // The number that seed 7 yields when no gate has come between.
    const int next = Engine::Random::Range(0, 1000000);
    for (bool isEnabled : {true, false}) {
        Engine::Random::Seed(7);
        Engine::Input::SetMultiTouchEnabled(isEnabled);
        AgeGateBuilder builder;
        Open(builder);
        EXPECT_FALSE(Engine::Input::IsMultiTouchEnabled());
        Close();
        // What was set before the gate is restored, so multi-touch that was off stays off.
        EXPECT_EQ(Engine::Input::IsMultiTouchEnabled(), isEnabled);
        // Had the gate used up random numbers of the game, a different one would follow here.
        EXPECT_EQ(Engine::Random::Range(0, 1000000), next);
    }
    // The last round leaves it switched off, and the setting is shared by the program.
    Engine::Input::SetMultiTouchEnabled(true);
}

TEST_F(AgeGateViewTest, SuccessesAreCountedForEachPlace) {
    auto& saves = Saving::SaveManager::GetInstance();
    // A count from earlier, so that the success has to add to it: 1 becomes 2. The place is drawer
    // in the request and DRAWER in the key.
    saves.Save("AGE_GATE_SUCCESSES_DRAWER", 1);
    for (const char* location : {"drawer", ""}) {
        AgeGateBuilder builder;
        builder.FlowParameters->Set(AgeGateParameters::FiringLocation, location);
        Open(builder).ResultReceived(AgeGateChallengeResult::Success);
        Play(10);
    }
    EXPECT_EQ(saves.Load("AGE_GATE_SUCCESSES_DRAWER", 0), 2);
    // A request without a place is counted nowhere, not under a key with an empty ending.
    EXPECT_FALSE(saves.ContainsKey("AGE_GATE_SUCCESSES_"));
}

TEST_F(AgeGateViewTest, WhatARequestLeavesOutStaysHidden) {
    AgeGateBuilder builder;
    builder.ShowTitle = builder.ShowCloseButton = builder.ShowLeavingAgeGate = false;
    AgeGate& gate = Open(builder);
    // Another challenge is set after opening, since that mustn't bring back what the request left
    // out.
    gate.SetChallengeType(Multiplication);
    for (const char* name : {"Title", "CloseButton", "Note"}) {
        bool isShown = false;
        for (auto* rectangle : gate.GetObject().GetAllBelow<Engine::Rectangle>())
            isShown |= rectangle->GetName() == name;
        EXPECT_FALSE(isShown) << name;
    }
}

}  // namespace
}  // namespace Vexly::AgeGates
