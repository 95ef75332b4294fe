/*
 * Plays a colouring minigame through the view flow and checks which lines the narrator speaks once
 * somebody paints. Begin writes the lion, the scene and the voice-over document, launches the flow
 * and loads the minigame. The tests start noting lines before that, so the first prompt is caught
 * as well, and then paint with the fixture's Draw and let time pass.
 */
#include "game/narrator/NotedNarrator.h"
#include "game/sequence/CustomGameplayController.h"
#include "minigames/coloring/ColoringFixture.h"

namespace Vexly::Gameplay {
namespace {

class ColoringMinigameViewTest : public ColoringTest {
protected:
    /// A lion of two parts, without crayons: whoever paints uses the brush's own colour.
    void Begin(const std::string& intro = "") {
        // The animal goes where the minigame looks for it by name, so CreateAnimal and the
        // Constructor member stay unused here.
        WriteAnimal("Prefabs/Minigames/Animals/Lion.json", 2);
        Write("Scenes/Game.json", R"({"objects": [{"name": "Game", "components": [{"type": "OutroController"},
                {"type": "ColoringMinigameView", "m_SceneSetups": ["#Game/Lion"], "m_NextButton": "#Game/Next",
                 "m_ColoringCanvasConstructor": "#Game/Paper", "m_RevealNextButton": "#Game/Reveal"}],
            "children": [{"name": "Lion", "components": [{"type": "ColoringMinigameSceneSetup"}]},
                {"name": "Next", "active": false, "components": [{"type": "UIButton"}]},
                {"name": "Reveal", "components": [{"type": "RevealNextButton", "m_NextButton": "#Game/Next"}]},
                {"name": "Paper", "components": [
                    {"type": "ColoringCanvasConstructor"}, {"type": "BoxCollider2D", "size": [1000, 700]},
                    {"type": "ColoringTouchController", "m_ColoringCanvasConstructor": "#Game/Paper"}]}]}]})");
        // The intro is spliced in before the prompts; an empty one leaves just the three prompts.
        Write("XML/Scenes.xml",
              R"(<Scenes><Scene name="S"><Sequence id="Lion">
            <Minigame index="0" minigameType="ColoringMinigame" item="Lion" isPopup="false"><VoiceOvers>)" +
                  intro + R"(<PromptVoiceOver key="START"><VoiceOver path="Paint"/></PromptVoiceOver>
            <PromptVoiceOver key="CHANGE_CRAYON"><VoiceOver path="OtherCrayon"/></PromptVoiceOver>
            <PromptVoiceOver key="HINT_DONE"><VoiceOver path="GreenButton"/></PromptVoiceOver>
            </VoiceOvers></Minigame></Sequence></Scene></Scenes>)");
        WriteView("Menu");
        Launch(R"(<action key="GO_TO_MAIN_MENU" view="A" queue="true"/>
            <action key="GO_TO_COLORING_MINIGAME" view="B" queue="true"/>
            <view key="A" name="Menu"/><view key="B" name="Game"/>)");
        // The kind of controller is chosen before GetInstance is first asked for it.
        GameplayController::Initialize<CustomGameplayController>();
        GameplayController::GetInstance().LoadMinigame("S", "Lion", true);
        PlaySeconds(1);
    }
};

TEST_F(ColoringMinigameViewTest, WhoeverPaintsFromBesideTheAnimalIsToldOfTheButton) {
    // This is a reference to the narrator's own list, so it goes on growing while the game runs.
    const std::vector<std::string>& lines = NotedNarrator::Begin().Lines;
    Begin();
    PlaySeconds(5);
    EXPECT_THAT(lines, testing::ElementsAre("Paint"));
    // The first part reaches up to y = 30. The stroke starts 15 units above it, crosses its middle
    // and ends outside again, so neither press nor release touches the animal.
    Draw({{0, 45}, {0, 0}, {0, 45}});
    PlaySeconds(2);
    EXPECT_THAT(lines, testing::ElementsAre("Paint", "GreenButton"));
}

TEST_F(ColoringMinigameViewTest, WhoeverPaintsDuringTheIntroIsToldOfTheButtonAgainAndAgain) {
    const std::vector<std::string>& lines = NotedNarrator::Begin().Lines;
    Ship("Intro", 4);
    Begin(R"(<IntroVoiceOver><VoiceOver path="Intro" forced="true"/></IntroVoiceOver>)");
    // Begin has let only one second pass, so the intro is still being spoken during this stroke.
    Draw({{0, 45}, {0, 0}, {0, 45}});
    PlaySeconds(30);
    // The START line is left out because painting has already begun, and the hint for the button
    // comes three times within the 30 seconds.
    EXPECT_THAT(lines, testing::ElementsAre("Intro", "GreenButton", "GreenButton", "GreenButton"));
}

}  // namespace
}  // namespace Vexly::Gameplay
