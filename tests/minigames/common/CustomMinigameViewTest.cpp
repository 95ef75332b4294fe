/*
 * Runs a minimal minigame through the view flow, from loading by scene and sequence to the return
 * to the menu. The fixture's constructor writes the fox, its background and the scene, and leaves
 * the game open on the screen. Paint gives parts of the animal something visible, and Win ends the
 * game, which takes the photograph and marks the animal as completed. The tests read the outcome
 * from AnimalData, PictureTaker and the current view.
 */
#include "game/animals/AnimalDataManager.h"
#include "game/sequence/CustomGameplayController.h"
#include "localisation_audio/audio/AudioManager.h"
#include "minigames/common/CustomMinigameView.h"
#include "minigames/common/MinigameFixture.h"

namespace Vexly::Gameplay {
namespace {

using Engine::SceneObject;
using Flow::FlowManager;

// Opens to the tests what the base class offers only to its subclasses: finishing the game and
// playing the payoff music.
class PaintingGame : public CustomMinigameView {
public:
    void Win() { OnMiniGameCompleteWrapper(); }
    using CustomMinigameView::PlayPayoffMusic;
};

class CustomMinigameViewTest : public MinigameTest {
protected:
    CustomMinigameViewTest() {
        // The scene document names this type, so it has to be registered before the scene is
        // loaded.
        Engine::Types::Register<PaintingGame>();
        GameplayController::Initialize<CustomGameplayController>();
        Write("Rest.json", R"({"type": "AnimationClip", "length": 0.5})");
        // A red square of 60 x 40 units with a nose that doesn't belong on the picture.
        Write("Prefabs/Minigames/Animals/Fox.json", R"({"name": "Fox", "transform": {"position": [0, 0, 5]},
            "components": [{"type": "ClipPlayer", "defaultClip": "Rest"},
                {"type": "MinigameAnimal", "m_Type": "FOX", "m_Animation": "#Fox",
                 "m_ObjectsIgnoredByRenderCamera": ["#Fox/Nose"]}],
            "children": [{"name": "Body", "transform": {"scale": [60, 40, 1]}}, {"name": "Nose",
                "transform": {"scale": [200, 200, 1]}}]})");
        Write("Prefabs/Minigames/Backgrounds/Snow.json", R"({"name": "Snow"})");
        // The owl comes first in the list of setups, so a game that merely took the first one
        // would be noticed. The camera is disabled, has a transparent background and sees only the
        // layer RenderCamera, so an animal appears in the picture only while it is on that layer.
        Write("Scenes/Game.json", R"({"objects": [{"name": "Game", "components": [
                {"type": "PaintingGame", "m_SceneSetups": ["#Game/Owl", "#Game/Fox"],
                 "m_PictureTaker": "#Game/Picture"}, {"type": "OutroController"}],
            "children": [{"name": "Owl", "components": [{"type": "SceneSetup"}]},
                {"name": "Fox", "components": [{"type": "SceneSetup", "m_AnimalAnchor": "#Game/Fox/Anchor"}],
                 "children": [{"name": "Anchor"}]},
                {"name": "Picture", "components": [{"type": "PictureTaker",
                    "m_RenderCamera": "#Game/Picture/Camera"}],
                 "children": [{"name": "Camera", "transform": {"position": [0, 0, -100]}, "components": [
                    {"type": "Camera", "enabled": false, "background": [0, 0, 0, 0],
                     "cullingMask": ["RenderCamera"]}]}]}]}]})");
        // The item picks the animal and its setup, the background names the Snow document, and the
        // music type is the name of the sound that the fanfare test ships.
        Write("XML/Scenes.xml", R"(<Scenes><Scene name="S"><Sequence id="Fox">
            <Minigame index="0" minigameType="Game" item="Fox" isPopup="false" background="Snow"
                MiniGamePayOffMusicType="Fanfare"/>
            </Sequence></Scene></Scenes>)");
        WriteView("Menu");
        Launch(R"(<action key="GO_TO_MAIN_MENU" view="A" queue="true"/>
            <action key="GO_TO_GAME" view="B" queue="true"/><view key="A" name="Menu"/><view key="B" name="Game"/>)");
        GameplayController::GetInstance().LoadMinigame("S", "Fox", true);
        // The actions are queued, so the view of the game needs some frames to appear.
        Play(10);
    }
    // The cast to a reference throws if another view is current, so a test can't go on with the
    // wrong one.
    static PaintingGame& Game() {
        return dynamic_cast<PaintingGame&>(*FlowManager::GetInstance().GetCurrentView());
    }
    // The parts have no mesh of their own and can't be seen until this is called. The quad takes
    // its size from the part's scale, so Body becomes 60 x 40 units.
    static void Paint(const std::string& part) {
        SceneObject& object = *Game().GetMinigameAnimal()->GetObject().FindChild(part);
        object.Add<Engine::MeshFilter>().SetSharedMesh(Engine::Mesh::Quad());
        auto material = std::make_shared<Engine::Material>(Engine::Shader::Find("Vexly/Unlit Transparent"));
        material->SetColor({1, 0, 0, 1});
        object.Add<Engine::MeshRenderer>().SetSharedMaterial(material);
    }
};

TEST_F(CustomMinigameViewTest, TheAnimalsNameChoosesItsPlaceAndTheDocumentItsBackground) {
    ASSERT_TRUE(Game().GetSceneSetup());
    EXPECT_EQ(Game().GetSceneSetup()->GetName(), "Fox");
    // The background hangs below the game itself, whereas the animal hangs below the anchor of the
    // chosen setup.
    EXPECT_EQ(Game().GetSceneSetup()->GetBackground()->GetParent(), &Game().GetObject());
    ASSERT_TRUE(Game().GetMinigameAnimal());
    EXPECT_EQ(Game().GetMinigameAnimal()->GetObject().GetParent(), Game().GetSceneSetup()->GetAnimalAnchor());
}

TEST_F(CustomMinigameViewTest, AnAnimalIsPhotographedAsItWasPaintedAndTheGameEnds) {
    Paint("Body");
    // The nose is 200 units wide and high. If it were photographed or measured, the picture
    // couldn't be 60 x 40.
    Paint("Nose");
    SceneObject& animal = Game().GetMinigameAnimal()->GetObject();
    Game().Win();
    Play(2);
    // The layer changes only for the photograph. Afterwards both the animal and the part that was
    // left out are on layer 0 again.
    EXPECT_EQ(animal.GetLayer(), 0);
    EXPECT_EQ(animal.FindChild("Nose")->GetLayer(), 0);
    AnimalData fox(eAnimal::FOX);
    EXPECT_TRUE(fox.IsCompleted());
    auto picture = fox.GetUserTexture();
    ASSERT_TRUE(picture);
    EXPECT_EQ(picture->GetWidth(), 60);
    EXPECT_EQ(picture->GetHeight(), 40);
    EXPECT_EQ(picture->GetPixel(30, 20), Engine::Color32(255, 0, 0));
    // The picture can also be loaded by the animal's name, with the same pixels, and an animal
    // that wasn't played has none.
    EXPECT_EQ(PictureTaker::LoadPicture("Fox")->GetPixels(), picture->GetPixels());
    EXPECT_FALSE(PictureTaker::LoadPicture("Owl"));

    // The outro holds the game's view for a while: after about 1.3 seconds it is still there, and
    // after about 1.8 the menu has taken over.
    PlaySeconds(1.3f);
    EXPECT_EQ(FlowManager::GetInstance().GetCurrentView()->Key, "B");
    PlaySeconds(0.5f);
    EXPECT_EQ(FlowManager::GetInstance().GetCurrentView()->Key, "A");
}

// Nothing is painted here, so there is nothing to photograph. Completion is recorded all the same,
// with a null picture.
TEST_F(CustomMinigameViewTest, AnAnimalThatCantBeSeenIsCompletedToo) {
    Game().Win();
    Play(2);
    AnimalData fox(eAnimal::FOX);
    EXPECT_TRUE(fox.IsCompleted());
    EXPECT_EQ(fox.GetUserTexture(), nullptr);
}

TEST_F(CustomMinigameViewTest, TheFanfareStepsBackForTheNarratorsPraise) {
    // The path climbs out of the folder for voice lines into the one for sound effects.
    Ship("../SFX/Fanfare", 1);
    Ship("Praise", 1);
    auto& audio = *Audio::AudioManager::GetInstance();
    const auto fanfare = Audio::AudioManager::FindSFX("Fanfare");
    // Plays the music afresh and returns the volume of the source that plays it, or 0 if none
    // does.
    auto playFanfare = [&] {
        // A fanfare left over from the first round could otherwise be found with its old volume.
        audio.StopSFX();
        Game().PlayPayoffMusic();
        for (auto* source : audio.GetObject().GetAll<Engine::AudioSource>()) {
            if (source->GetClip() == fanfare && source->IsPlaying()) return source->GetVolume();
        }
        return 0.0f;
    };
    const float alone = playFanfare();
    Narrator().PlayVO({"Praise", false, true});
    const float together = playFanfare();
    // Silence would pass the next comparison too, so it is ruled out first.
    EXPECT_GT(together, 0);
    EXPECT_LT(together, alone / 2);
}

}  // namespace
}  // namespace Vexly::Gameplay
