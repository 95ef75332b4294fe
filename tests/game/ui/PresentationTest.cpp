/*
 * Checks how buttons, labels, backgrounds and particles look after their components have acted on
 * them. The constructor registers the game's types first, because the JSON documents name
 * components by type. Most tests load an object, play some frames, change its text or touch it,
 * and play on; the number of frames decides whether an effect is seen halfway or finished.
 */
#include "game/Game.h"
#include "game/ui/Colouring.h"
#include "game/ui/TextDecorations.h"
#include "touch_ui/TouchUiFixture.h"

namespace Vexly::Gameplay {
namespace {

using Engine::Vector3;

class PresentationTest : public UI::Components::TouchUiTest {
protected:
    PresentationTest() { RegisterGameTypes(); }
};

TEST_F(PresentationTest, AButtonChangesItsScaleLittleByLittle) {
    Engine::SceneObject& button = Load(R"({"name": "Play", "components": [{"type": "UIButton"},
        {"type": "BoxCollider2D", "size": [100, 100]},
        {"type": "UIButtonScaleSmoothEffect", "m_DownScale": [0.5, 0.5, 1]}]})");
    Play(1);
    // Set after loading, so that the effect has to start from the scale the button has when
    // pressed. That gives 2 * 0.5 = 1 as its goal; the document's scale of 1 would give 0.5.
    button.GetTransform().SetLocalScale({2, 2, 1});
    Press(1, {0, 0});
    Play(3);
    float width = button.GetTransform().GetLocalScale().x;
    // Three frames in, the change has begun and isn't over.
    EXPECT_TRUE(width > 1 && width < 2) << width;
    Play(15);
    EXPECT_EQ(button.GetTransform().GetLocalScale(), Vector3(1, 1, 1));
    Release(1, {0, 0});
    Play(15);
    // Release leads back to the 2 from before the press, not to the scale at loading.
    EXPECT_EQ(button.GetTransform().GetLocalScale(), Vector3(2, 2, 1));
}

TEST_F(PresentationTest, AButtonHasOneScaleWhileHeldAndAnotherWhenItFires) {
    Engine::SceneObject& button = Load(R"({"name": "Play", "transform": {"scale": [2, 2, 1]}, "components": [
        {"type": "UIButton"}, {"type": "BoxCollider2D", "size": [100, 100]},
        {"type": "Vexly::Gameplay::UIButtonScaleEffect", "m_SceneNodeToEffect": "#Play/Face",
         "m_DownScale": [0.25, 0.25, 1], "m_FireScale": [3, 3, 1]}],
        "children": [{"name": "Face"}]})");
    const Engine::Transform& face = button.FindChild("Face")->GetTransform();
    Play(1);
    Press(1, {0, 0});
    Play(1);
    // The factors apply to the button's scale of 2, though the face is what changes: 2 * 0.25 =
    // 0.5 while held, and 2 * 3 = 6 once it fires. The face's own scale of 1 would give 0.25 and
    // 3.
    EXPECT_EQ(face.GetLocalScale(), Vector3(0.5f, 0.5f, 1));
    Release(1, {0, 0});
    Play(1);
    EXPECT_EQ(face.GetLocalScale(), Vector3(6, 6, 1));
}

TEST_F(PresentationTest, AShadowSaysTheSame) {
    Engine::SceneObject& label = Load(R"({"name": "Label", "transform": {"scale": [2, 2, 2]}, "components": [
        {"type": "TextMesh", "characterSize": 10}, {"type": "BoxCollider", "size": [200, 60, 1]},
        {"type": "LocalizedTextShadow", "DefaultText": "Lion", "m_EnableShadow": true, "m_ShadowOffset": [3, -4, 1]}]})");
    Play(2);
    auto& own = *label.Get<LocalizedTextShadow>();
    own.UpdateText("A lion that has had more than enough of it");
    // The long text may be fitted to the box, so both meshes get frames to settle before they are
    // compared.
    Play(2);
    std::vector<Engine::TextMesh*> meshes = label.GetAllBelow<Engine::TextMesh>();
    // Stops the test here if the shadow has no mesh, since `meshes[1]` is read next.
    ASSERT_EQ(meshes.size(), 2u);
    EXPECT_EQ(meshes[1]->GetText(), meshes[0]->GetText());
    EXPECT_EQ(meshes[1]->GetCharacterSize(), meshes[0]->GetCharacterSize());
    // The label stands at the origin with a scale of 2, yet the shadow is moved by the plain
    // offset: it counts in world units and isn't doubled.
    EXPECT_EQ(meshes[1]->GetTransform().GetPosition(), Vector3(3, -4, 1));
}

TEST_F(PresentationTest, ALineStaysUnderItsText) {
    Engine::SceneObject& label = Load(R"({"name": "Label", "components": [
        {"type": "TextMesh", "characterSize": 10, "text": "Lion"},
        {"type": "UnderlineText", "m_SpaceBetweenLineAndText": 5, "m_LineWidth": 2}]})");
    auto& mesh = *label.Get<Engine::TextMesh>();
    // The second text is wider, so a line measured just once at the start would fail here.
    for (const char* text : {"Lion", "A longer text"}) {
        mesh.SetText(text);
        Play(1);
        Engine::Bounds line = label.GetBelow<Engine::MeshRenderer>()->GetBounds();
        EXPECT_NEAR(line.Size().x, mesh.GetBounds().Size().x, 0.01f);
        // The distance is measured to the middle of the line. With a width of 2 it covers 4 to 6
        // units below the text.
        EXPECT_NEAR(line.Center().y, mesh.GetBounds().min.y - 5, 0.01f);
    }
}

TEST_F(PresentationTest, HuesGoRound) {
    Engine::SceneObject& sky = Load(R"({"name": "Sky", "components": [{"type": "MeshRenderer"},
        {"type": "BackgroundButton", "m_Renderer": "#Sky", "m_HueStepOnUpdate": 0.6}]})");
    auto& renderer = *sky.Get<Engine::MeshRenderer>();
    renderer.SetSharedMaterial(std::make_shared<Engine::Material>(Engine::Shader::Find("Vexly/Color Ramp")));
    sky.Get<BackgroundButton>()->ShiftBackgroundColor(0.6f);
    sky.Get<BackgroundButton>()->ShiftBackgroundColor(0.6f);
    // Two shifts of 0.6 make 1.2, which wraps round to 0.2. No frame is played, so the step on
    // update adds nothing.
    EXPECT_NEAR(renderer.GetMaterial()->GetNumber("_HueValue"), 0.2f, 1e-5f);
}

TEST_F(PresentationTest, ParticlesGetOneOfTheColours) {
    auto& sparks = Engine::SceneObject::Create("Sparks").Add<Engine::ParticleSystem>();
    // With a single colour to choose from, the random choice is certain.
    ParticleSystemConfigurator::RandomizeStartColor(&sparks, {{0, 0, 1, 1}});
    EXPECT_EQ(sparks.GetStartColor().b, 1);
    EXPECT_EQ(sparks.GetStartColor().r, 0);
    // An empty list is reported in the same words as a missing one, and a missing particle system
    // is reported instead of being used.
    ParticleSystemConfigurator::RandomizeStartColor(&sparks, {});
    ParticleSystemConfigurator::RandomizeStartColor(nullptr, {{1, 0, 0, 1}});
    EXPECT_TRUE(Logged.HasProblem("possibleColors is null") && Logged.HasProblem("particleSystem is null"));
}

}  // namespace
}  // namespace Vexly::Gameplay
