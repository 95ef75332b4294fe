#include "engine/Fixture.h"
#include "engine/content/SceneReader.h"
#include "engine/files/Json.h"
#include "engine/platform/EngineModules.h"
#include "game/hints/Hints.h"
#include "game/hints/Hover.h"
#include "game/hints/MoveToTargetHint.h"
#include "game/hints/PulseHint.h"
#include "game/hints/PulseObject.h"
#include "game/hints/ScribbleOnTargetHint.h"

namespace Vexly::Gameplay {
namespace {

using namespace Engine;

class HintsTest : public WorldTest {
protected:
    template <class T>
    static T& Add(const std::string& fields = "{}") {
        RegisterHintTypes();
        std::string type = ComponentTypeOf<T>().name;
        std::string rest = fields == "{}" ? "}" : ", " + fields.substr(1);
        SceneObject* original = SceneReader::ReadObject(
            ParseJson("{\"name\": \"Hint\", \"components\": [{\"type\": \"" + type + "\"" + rest + "]}"),
            "test");
        return *Instantiate(*original).Get<T>();
    }
    static float GetSize(const Component& hint) { return hint.GetTransform().GetLocalScale().x; }
    void PlaySeconds(float seconds) { Play(static_cast<int>(std::lround(seconds * 60))); }
};

TEST_F(HintsTest, AHandSlidesToTheTargetAndGoes) {
    auto& hint = Add<MoveToTargetHint>();
    SceneObject& hand = SceneObject::Create("Hand");
    hand.GetTransform().SetPosition({0, 0, 7});
    hint.SetVisual(&hand);
    hint.ShowHint({10, 0, 1}, {110, 0, 1}, true);
    EXPECT_EQ(hand.GetTransform().GetPosition(), (Vector3{10, 0, 7}));
    PlaySeconds(1.1f);
    EXPECT_EQ(hand.GetTransform().GetPosition(), (Vector3{110, 0, 7}));
    EXPECT_TRUE(hand.IsActive());
    PlaySeconds(0.5f);
    EXPECT_FALSE(hand.IsActive());
}

TEST_F(HintsTest, AHandMeetsATargetThatMovesOn) {
    auto& hint = Add<MoveToTargetHint>();
    SceneObject& hand = SceneObject::Create("Hand");
    SceneObject& start = SceneObject::Create("Start");
    SceneObject& fly = SceneObject::Create("Fly");
    hint.SetVisual(&hand);
    hint.ShowHint(start, fly);
    Tweens::Move(fly, {300, 200}, 1);
    PlaySeconds(1.1f);
    EXPECT_EQ(hand.GetTransform().GetPosition(), (Vector3{300, 200}));
}

TEST_F(HintsTest, AHintThatIsShownAgainIsNotHiddenByItsLastEnd) {
    auto& hint = Add<MoveToTargetHint>();
    SceneObject& hand = SceneObject::Create("Hand");
    hint.SetVisual(&hand);
    hint.ShowHint({}, {100, 0}, false);
    PlaySeconds(1.3f);
    hint.ShowHint({}, {100, 0}, false);
    PlaySeconds(0.6f);
    EXPECT_TRUE(hand.IsActive());
}

TEST_F(HintsTest, AScribblingHandIsSeenUntilItIsStoppedAndReportsThat) {
    RegisterEngineModules();
    RegisterHintTypes();
    const std::string content = R"({"name": "Hint", "components": [
        {"type": "ScribbleOnTargetHint", "m_HintVisual": "#Hint/Hand"}],
        "children": [{"name": "Hand", "active": false, "components": [{"type": "ClipPlayer"}]}]})";
    auto& hint =
        *Instantiate(*SceneReader::ReadObject(ParseJson(content), "test")).Get<ScribbleOnTargetHint>();
    const SceneObject& hand = *hint.GetObject().FindChild("Hand");
    SceneObject& start = SceneObject::Create("Start");
    int ends = 0;
    hint.ShowHint(start, start, [&] { ++ends; });
    PlaySeconds(0.5f);
    EXPECT_TRUE(hand.IsActive()) << "on its way, too";
    hint.StopHint();
    EXPECT_FALSE(hand.IsActive());
    PlaySeconds(2);
    EXPECT_EQ(ends, 1);
}

TEST_F(HintsTest, APulsePausesBetweenBursts) {
    auto& hint = Add<PulseHint>();
    Play(1);
    hint.StartPulsing(false, false, false);
    PlaySeconds(0.55f);
    EXPECT_NEAR(GetSize(hint), 1.1f, 0.01f);
    PlaySeconds(2.7f);
    EXPECT_EQ(GetSize(hint), 1);
    EXPECT_TRUE(hint.IsPulsing()) << "it only rests";
    PlaySeconds(4.5f);
    EXPECT_NE(GetSize(hint), 1);
}

TEST_F(HintsTest, WhatWaitsForATapOnItselfStopsForNothingElse) {
    auto& hint = Add<PulseHint>(R"({"m_RequiresDirectTapToStopPulsing": true})");
    Play(1);
    hint.StartPulsing(false, false, true);
    PlaySeconds(0.3f);
    hint.StopPulsing(false, false, nullptr);
    hint.StopPulsing(false, true, &SceneObject::Create("Other"));
    EXPECT_TRUE(hint.IsPulsing());
    hint.StopPulsing(false, true, &hint.GetObject());
    EXPECT_FALSE(hint.IsPulsing());
    EXPECT_NE(GetSize(hint), 1) << "it comes back gently";
    PlaySeconds(0.6f);
    EXPECT_EQ(GetSize(hint), 1);
}

TEST_F(HintsTest, APulsingObjectFinishesThePulseThatIsUnderWay) {
    auto& pulse = Add<PulseObject>();
    int bursts = 0;
    pulse.OnPulse = [&] { ++bursts; };
    pulse.StartPulse(0.5f);
    PlaySeconds(0.4f);
    EXPECT_EQ(bursts, 0);
    PlaySeconds(0.45f);
    EXPECT_GT(GetSize(pulse), 1.1f);
    pulse.StopPulse(true);
    EXPECT_TRUE(pulse.IsPulsing());
    PlaySeconds(0.5f);
    EXPECT_FALSE(pulse.IsPulsing());
    EXPECT_EQ(GetSize(pulse), 1);
    EXPECT_EQ(bursts, 1);
}

TEST_F(HintsTest, HoveringBobsAroundItsPlace) {
    auto& hover = Add<Hover>(R"({"m_HoverDirection": "Horizontal"})");
    hover.GetTransform().SetLocalPosition({5, 5, 5});
    PlaySeconds(Pi / 2);
    EXPECT_NEAR(hover.GetTransform().GetLocalPosition().x, 25, 0.1f);
    hover.Pause();
    PlaySeconds(1);
    EXPECT_NEAR(hover.GetTransform().GetLocalPosition().x, 25, 0.1f);
    EXPECT_EQ(hover.GetTransform().GetLocalPosition().y, 5);
}

}  // namespace
}  // namespace Vexly::Gameplay
