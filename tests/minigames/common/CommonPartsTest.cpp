/*
 * Tests small parts that several minigames can share: an animal's payoff animation, the reveal of
 * the button that leads on with its pulsing rings, and an object dragged by a finger. Make turns a
 * piece of JSON into a live object. The tests then call the component directly, let frames or
 * seconds pass, and compare callbacks, visibility or position.
 */
#include "engine/physics/BoxCollider.h"
#include "minigames/common/MinigameAnimal.h"
#include "minigames/common/MinigameFixture.h"
#include "minigames/common/RevealNextButton.h"
#include "minigames/common/TouchableObject.h"

namespace Vexly::Gameplay {
namespace {

using Engine::SceneObject;
using Engine::Vector3;

class CommonPartsTest : public MinigameTest {
protected:
    /// The first object of a template that consists of this text.
    SceneObject& Make(const std::string& text) {
        // Each call writes a file of its own, Thing1, Thing2 and so on, so a text can't be
        // mistaken for one that was loaded earlier under the same name. The counter rises here and
        // is reused on the next line.
        Write("Thing" + std::to_string(++_count) + ".json", text);
        return Engine::Instantiate(*Engine::Resources::Load<SceneObject>("Thing" + std::to_string(_count)));
    }

private:
    int _count = 0;
};

TEST_F(CommonPartsTest, AnAnimalRejoicesThroughAllItsClips) {
    for (const auto& [name, seconds] : {std::pair{"Jump", "1"}, {"Dance", "2"}, {"Rest", "1"}})
        Write(std::string(name) + ".json",
              std::string(R"({"type": "AnimationClip", "length": )") + seconds + "}");
    // Jump, Dance and Jump last 1 + 2 + 1 = 4 seconds, and at double speed 2. Without payoff clips
    // the time is that of the default clip, 1 second halved to 0.5.
    const std::pair<const char*, float> cases[] = {{R"(["Jump", "Dance", "Jump"])", 2}, {"[]", 0.5f}};
    for (const auto& [clips, seconds] : cases) {
        auto& animal = *Make(std::string(R"({"name": "A", "components": [
            {"type": "ClipPlayer", "defaultClip": "Rest", "clips": ["Jump", "Dance"]},
            {"type": "MinigameAnimal", "m_Animation": "#A", "m_PayoffAnimationSpeed": 2,
             "m_PayoffAnimationClips": )") +
                             clips + "}]}")
                            .Get<MinigameAnimal>();
        bool isOver = false;
        animal.PlayPayoffAnimation([&] { isOver = true; });
        // The end is pinned between 0.05 seconds before the expected moment and 0.05 after it.
        PlaySeconds(seconds - 0.05f);
        EXPECT_FALSE(isOver) << clips;
        PlaySeconds(0.1f);
        EXPECT_TRUE(isOver) << clips;
    }
}

// With no clip player the callback runs inside the call itself, before a frame is played, so
// whoever waits for the payoff isn't kept waiting.
TEST_F(CommonPartsTest, AnAnimalThatCantMoveHoldsNothingUp) {
    bool isOver = false;
    SceneObject::Create("A").Add<MinigameAnimal>().PlayPayoffAnimation([&] { isOver = true; });
    EXPECT_TRUE(isOver);
}

TEST_F(CommonPartsTest, RingsPulseAroundTheButtonThatLeadsOn) {
    SceneObject& effect = Make(R"({"name": "E", "components": [{"type": "RevealNextButton",
        "m_NextButton": "#E/Next", "m_PulseRings": ["#E/R1", "#E/R2"]}],
        "children": [{"name": "Next", "active": false},
            {"name": "R1", "components": [{"type": "SpriteRenderer"}]},
            {"name": "R2", "components": [{"type": "SpriteRenderer"}]}]})");
    // Only the two rings have renderers, so this is the number of rings that are visible.
    auto count = [&] {
        int lit = 0;
        for (auto* ring : effect.GetAllBelow<Engine::Renderer>()) lit += ring->IsEnabled();
        return lit;
    };
    auto& reveal = *effect.Get<RevealNextButton>();
    int calls = 0;
    reveal.ShowNextButton(true, [&] { ++calls; });
    // This call comes while the first reveal is still under way, and its callback is dropped. Had
    // it run too, calls would be 11; had it replaced the first, 10.
    reveal.ShowNextButton(true, [&] { calls += 10; });
    EXPECT_FALSE(effect.FindChild("Next")->IsActive());
    PlaySeconds(1.05f);
    EXPECT_TRUE(effect.FindChild("Next")->IsActive());
    EXPECT_EQ(calls, 1);
    // Only changes are recorded, so the list shows the order in which rings light up and go out,
    // without depending on exact frames.
    std::vector<int> lit{count()};
    for (int frame = 0; frame < 60; ++frame) {
        Play(1);
        if (count() != lit.back()) lit.push_back(count());
    }
    // The second ring lights while the first is still visible, and they go out one at a time, all
    // within the 60 frames.
    EXPECT_THAT(lit, testing::ElementsAre(0, 1, 2, 1, 0));
    // The pulse comes back after a pause: four more seconds stay dark, and 0.8 seconds later a
    // ring is lit again.
    PlaySeconds(4);
    EXPECT_EQ(count(), 0);
    PlaySeconds(0.8f);
    EXPECT_GT(count(), 0);
    reveal.ShowNextButton(false);
    // Hiding the button puts the rings out at once, with no frame in between.
    EXPECT_EQ(count(), 0);
}

TEST_F(CommonPartsTest, AThingFollowsTheFingerAsFarAsItMay) {
    Cameras::CameraManager::Init();
    // The finger goes from (5, 5) to (25, 15), a way of (20, 10). The object moves by that way and
    // doesn't jump to the finger; a locked axis keeps its 0, and the depth stays 3.
    const std::pair<const char*, Vector3> cases[] = {
        {"X_AND_Y", {20, 10, 3}}, {"X_ONLY", {20, 0, 3}}, {"Y_ONLY", {0, 10, 3}}};
    for (const auto& [axis, place] : cases) {
        SceneObject& thing = Make(std::string(R"({"name": "T", "transform": {"position": [0, 0, 3]},
            "components": [{"type": "BoxCollider"}, {"type": "TouchableObject", "m_LockToAxis": ")") +
                                  axis + R"("}]})");
        auto& touchable = *thing.Get<TouchableObject>();
        Play(2);
        const Engine::Camera& camera = *Cameras::CameraManager::GetInstance().GetMainCamera();
        // Turns a world position into a touch at the matching place on the screen.
        auto at = [&](float x, float y) {
            Vector3 place = camera.WorldToScreen({x, y, 0});
            TouchInput::TouchEvent touch;
            touch.Position = {place.x, place.y};
            return touch;
        };
        ASSERT_TRUE(touchable.OnTouchBegan(at(5, 5)));
        touchable.OnTouchMoved(at(25, 15));
        Vector3 now = thing.GetTransform().GetPosition();
        EXPECT_NEAR(now.x, place.x, 0.01f) << axis;
        EXPECT_NEAR(now.y, place.y, 0.01f) << axis;
        EXPECT_NEAR(now.z, place.z, 0.01f) << axis;
        touchable.SetIsActive(false);
        // An inactive object turns the touch down even where the finger last held it.
        EXPECT_FALSE(touchable.OnTouchBegan(at(25, 15)));
    }
}

}  // namespace
}  // namespace Vexly::Gameplay
