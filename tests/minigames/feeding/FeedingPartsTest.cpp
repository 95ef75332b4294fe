/*
 * Checks three separate pieces of the feeding minigame: how its data is read from XML, how the
 * background blends and turns the sun for a given ratio, and how a thought bubble opens and
 * bursts. The tests share nothing but the fixture. The last two write small JSON prefabs, load and
 * instantiate them, then drive the component through its public methods and look at the resulting
 * scene objects.
 */
#include "engine/drawing/Sprite.h"
#include "minigames/common/MinigameFixture.h"
#include "minigames/feeding/FeedingMinigameView.h"

namespace Vexly::Gameplay {
namespace {

class FeedingPartsTest : public MinigameTest {};

TEST_F(FeedingPartsTest, TheSequenceNamesTheInsects) {
    // Only a FoodPrefab with a name counts: the empty one gives no entry instead of an empty
    // string, and Bee is passed over because its element has another tag. The order of the
    // document is kept.
    FeedingMinigameData data(Engine::XmlElement::Parse(R"(<Minigame index="0" isPopup="false">
        <FoodPrefab name="Fly"/><FoodPrefab/><Other name="Bee"/><FoodPrefab name="Ant"/></Minigame>)"));
    EXPECT_THAT(data.FoodObjectTemplates, testing::ElementsAre("Fly", "Ant"));
}

TEST_F(FeedingPartsTest, DayTurnsOverDuskToNight) {
    std::string children;
    // Every entry ends in a comma because the Sun object is appended after the last one. The order
    // of the names is also the order in which alphas() lists the renderers.
    for (const char* name : {"Shade", "Day", "Dusk", "Night"})
        children +=
            std::string(R"({"name": ")") + name + R"(", "components": [{"type": "SpriteRenderer"}]},)";
    Write("Land.json", R"({"name": "L", "components": [{"type": "FeedingMinigameBackground",
        "m_DayToNightRenderers": ["#L/Shade"], "m_DayRenderers": ["#L/Day"], "m_DayToDuskRenderers": ["#L/Dusk"],
        "m_DuskToNightRenderers": ["#L/Night"], "m_SunPivot": "#L/Sun", "m_InitialAngle": 20,
        "m_FinalAngle": -100}], "children": [)" +
                           children + R"({"name": "Sun"}]})");
    auto& land = Engine::Instantiate(*Engine::Resources::Load<Engine::SceneObject>("Land"));
    auto alphas = [&] {
        std::vector<float> all;
        for (auto* renderer : land.GetAllBelow<Engine::Renderer>())
            all.push_back(renderer->GetMaterial()->GetColor().a);
        return all;
    };
    // The day is fully visible as soon as the object exists, before SetRatio is called for the
    // first time.
    EXPECT_THAT(alphas(), testing::ElementsAre(0, 1, 0, 0));
    // Day fades out over the first half, dusk peaks at 0.5 and night fades in over the second
    // half, while the shade simply follows the ratio. The angle is linear between 20 and -100: at
    // 0.25 it is 20 - 0.25 * 120 = -10.
    const std::tuple<float, std::vector<float>, float> cases[] = {{0, {0, 1, 0, 0}, 20},
                                                                  {0.25f, {0.25f, 0.5f, 0.5f, 0}, -10},
                                                                  {0.5f, {0.5f, 0, 1, 0}, -40},
                                                                  {0.75f, {0.75f, 0, 0.5f, 0.5f}, -70},
                                                                  {1, {1, 0, 0, 1}, -100}};
    for (const auto& [ratio, expected, angle] : cases) {
        land.Get<FeedingMinigameBackground>()->SetRatio(ratio);
        EXPECT_THAT(alphas(), testing::Pointwise(testing::FloatNear(0.001f), expected)) << ratio;
        const float turned = land.FindChild("Sun")->GetTransform().GetLocalEuler().z;
        // Euler angles may come back a full turn away, such as 350 for -10. The remainder of 360
        // by 360 is 0, so both count as equal.
        EXPECT_NEAR(std::remainder(turned - angle, 360), 0, 0.01f) << ratio;
    }
}

TEST_F(FeedingPartsTest, ABubbleBurstsWithWhatIsInIt) {
    Write("Appear.json", R"({"type": "AnimationClip", "length": 0.5})");
    Write("Burst.json", R"({"type": "AnimationClip", "length": 1.5})");
    Write("Bubble.json", R"({"name": "B", "active": false, "components": [
        {"type": "ClipPlayer", "clips": ["Appear", "Burst"]}, {"type": "ThoughtBubble", "m_Animation": "#B",
         "m_ParentObjectInBubble": "#B/In", "m_AppearAnimationName": "Appear", "m_ExplodeAnimationName": "Burst"}],
        "children": [{"name": "In"}]})");
    auto& object = Engine::Instantiate(*Engine::Resources::Load<Engine::SceneObject>("Bubble"));
    auto& bubble = *object.Get<ThoughtBubble>();
    // The second round shows that a bubble which has burst and switched itself off can be shown
    // again.
    for (int wish = 0; wish < 2; ++wish) {
        bubble.Show(Engine::SceneObject::Create("Fly"));
        PlaySeconds(1);
        EXPECT_TRUE(object.IsActive());
        int calls = 0;
        bubble.Hide([&] { ++calls; });
        // The burst clip lasts 1.5 s. After 1.3 s the insect must still be inside and the callback
        // silent; 0.4 s later, at 1.7 s, the callback has run once and the bubble is empty and
        // inactive.
        PlaySeconds(1.3f);
        EXPECT_EQ(calls, 0);
        EXPECT_EQ(object.FindChild("In")->GetChildren().size(), 1u);
        PlaySeconds(0.4f);
        EXPECT_EQ(calls, 1);
        EXPECT_FALSE(object.IsActive());
        EXPECT_TRUE(object.FindChild("In")->GetChildren().empty());
    }
}

}  // namespace
}  // namespace Vexly::Gameplay
