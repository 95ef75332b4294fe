/*
 * Builds a complete camouflage minigame out of small JSON and XML files and plays it through the
 * real flow of views. The constructor writes what all tests share; Begin adds the foxes and trays,
 * launches a menu and the game, and loads the minigame. After that the static helpers look up
 * objects in the current view, so they need Begin first. HoldGlassOn turns a world position into
 * touches and lets time pass until the fox is found or the time is up.
 */
#pragma once

#include <fmt/format.h>

#include "game/sequence/CustomGameplayController.h"
#include "minigames/camouflage/CamouflageMinigameView.h"
#include "minigames/common/MinigameFixture.h"

namespace Vexly::Gameplay {

/// Foxes that stand 120 apart, a glass whose handle is where it points, and trays.
class CamouflageTest : public MinigameTest {
protected:
    // The inactive child is what WriteTrays names as the check mark of a slot.
    static constexpr const char* Slot = R"({"name": "Slot", "components": [{"type": "VexlySprite"}],
        "children": [{"name": "Check", "active": false, "components": [{"type": "VexlySprite"}]}]})";

    CamouflageTest() {
        GameplayController::Initialize<CustomGameplayController>();
        Write("Slot.json", Slot);
        Write("Prefabs/Minigames/Backgrounds/Fox.json", R"({"name": "Snow"})");
        // The collider is 100 wide and the foxes are 120 apart, which leaves 20 between
        // neighbours, so a glass on one fox doesn't point at the next.
        Write("Fox.json", R"({"name": "Fox", "components": [{"type": "BoxCollider", "size": [100, 100, 10]},
            {"type": "CamouflageMinigameItem", "ItemID": "Fox", "m_BoxCollider": "#Fox"}]})");
        // The handle has no transform of its own and so lies in the middle of the lens. That is
        // why tests can expect the centre of the glass right where they touch.
        Write("Glass.json",
              R"({"name": "Glass", "components": [{"type": "BoxCollider2D", "size": [2000, 2000]},
            {"type": "MagnifyingGlass", "m_RenderCamera": "#Glass/Lens", "m_Lens": "#Glass/Lens",
             "m_TextureContainer": "#Glass/Lens", "m_HandleAnchor": "#Glass/Lens/Handle"}],
            "children": [{"name": "Lens", "components": [{"type": "Camera"}, {"type": "SpriteRenderer"}],
                "children": [{"name": "Handle"}]}]})");
        Write("Hint.json", R"({"name": "Hint", "components": [{"type": "CamouflageHint",
            "m_TextureContainer": "#Hint/Picture", "m_SpriteContainer": "#Hint/Picture",
            "m_RenderTexture": "#Hint/Picture"}], "children": [{"name": "Picture"}]})");
        // The scene takes in Tray.json, which is not written until Begin. The glass rests at
        // (-300, 300), well above the row of foxes at height 0.
        Write("Scenes/Game.json", R"({"objects": [{"name": "Game", "components": [{"type": "OutroController"},
                {"type": "CamouflageMinigameView", "m_SceneSetups": ["#Game/Fox"],
                 "m_MagnifyingGlass": "#Game/Glass", "m_Tray": "#Game/Tray", "m_Hint": "#Game/Hint"}],
            "children": [{"template": "Glass"}, {"template": "Tray"}, {"template": "Hint"},
                {"name": "Fox", "components": [{"type": "CamouflageMinigameSceneSetup",
                    "TrayAnchor": "#Game/Fox", "MagnifyingGlassAnchor": "#Game/Fox/Rest"}],
                 "children": [{"name": "Rest", "transform": {"position": [-300, 300, 0]}}]}]}]})");
        // The scene name "S" and the sequence id "Fox" are what Begin passes to LoadMinigame.
        Write("XML/Scenes.xml", R"(<Scenes><Scene name="S"><Sequence id="Fox">
            <Minigame index="0" minigameType="CamouflageMinigame" item="Fox" isPopup="false">
            <VoiceOvers><IntroVoiceOver><VoiceOver path="FindThem"/></IntroVoiceOver></VoiceOvers></Minigame>
            </Sequence></Scene></Scenes>)");
        WriteView("Menu");
    }

    // Takes the number of foxes in the animal's prefab and of tray layouts. Both files must be
    // written before the launch, since the game scene is built from them. The second at the end
    // gives the view time to open.
    void Begin(int foxes, int trays) {
        WriteFoxes(foxes);
        WriteTrays(trays);
        Launch(R"(<action key="GO_TO_MAIN_MENU" view="A" queue="true"/>
            <action key="GO_TO_CAMOUFLAGE_MINIGAME" view="B" queue="true"/>
            <view key="A" name="Menu"/><view key="B" name="Game"/>)");
        GameplayController::GetInstance().LoadMinigame("S", "Fox", true);
        PlaySeconds(1);
    }

    // The flow goes back to the menu when the minigame ends, so the name of the current view tells
    // whether it is over.
    static bool IsOver() { return Flow::FlowManager::GetInstance().GetCurrentView()->GetName() == "Menu"; }
    static Engine::SceneObject& Game() {
        return Flow::FlowManager::GetInstance().GetCurrentView()->GetObject();
    }
    // The pointers belong to the scene and are good only as long as the game view exists.
    static std::vector<SearchCountItem*> Foxes() { return Game().GetAllBelow<SearchCountItem>(); }
    static MagnifyingGlass& Glass() { return *Game().GetBelow<MagnifyingGlass>(); }

    // Tests think in world positions, while touches carry screen positions, so the main camera
    // converts them.
    static TouchInput::TouchEvent At(Engine::Vector2 place) {
        TouchInput::TouchEvent touch;
        touch.Position = Cameras::CameraManager::GetInstance().GetMainCamera()->WorldToScreen(place).XY();
        return touch;
    }
    /// Whether the glass finds it in that time. With the last animal the game ends, and its scene goes.
    static bool HoldGlassOn(const SearchCountItem& item, float seconds) {
        const auto place = item.GetTransform().GetPosition().XY();
        Glass().OnTouchBegan(At(place));
        // Time passes in small steps so that the loop stops soon after the find, before the end of
        // the game can remove the item.
        for (float held = 0; held < seconds && !item.IsFound(); held += 0.1f) PlaySeconds(0.1f);
        // Read now, because the half second below may end the game and take the item with it.
        const bool isFound = item.IsFound();
        Glass().OnTouchEnded(At(place));
        PlaySeconds(0.5f);
        return isFound;
    }

private:
    void WriteFoxes(int count) {
        std::string foxes;
        // Fox i stands at 120 * i - 300, so six of them reach from -300 to 300. Doubled braces are
        // literal ones for fmt.
        for (int i = 0; i < count; ++i)
            foxes += fmt::format(R"({}{{"template": "Fox", "transform": {{"position": [{}, 0, 0]}}}})",
                                 i ? ", " : "", 120 * i - 300);
        Write(
            "Prefabs/Minigames/Animals/Fox.json",
            R"({"name": "Foxes", "components": [{"type": "MinigameAnimal"}], "children": [)" + foxes + "]}");
    }
    // Layout i has i + 1 slots, so three trays give T0 with one slot, T1 with two and T2 with
    // three. The number of trays is thus also the most animals that a layout can show.
    void WriteTrays(int count) {
        std::string names, trays;
        for (int i = 0; i < count; ++i) {
            std::string items, slots;
            for (int slot = 0; slot <= i; ++slot) {
                const char* comma = slot ? ", " : "";
                items +=
                    fmt::format(R"({}{{"m_Item": "#Tray/T{}/S{}", "m_CheckMark": "#Tray/T{}/S{}/Check"}})",
                                comma, i, slot, i, slot);
                slots += fmt::format(R"({}{{"name": "S{}", "template": "Slot"}})", comma, slot);
            }
            const char* comma = i ? ", " : "";
            names += fmt::format("{}\"#Tray/T{}\"", comma, i);
            trays +=
                fmt::format(R"({}{{"name": "T{}", "components": [{{"type": "SearchAndCountTrayConfiguration",
                "m_Items": [{}]}}], "children": [{}]}})",
                            comma, i, items, slots);
        }
        // The tray and the container of its layouts sit on the same object, so m_Configs points
        // back at "#Tray".
        Write("Tray.json", fmt::format(R"({{"name": "Tray", "components": [{{"type": "SearchCountTray",
            "m_Configs": "#Tray"}}, {{"type": "SearchAndCountTrayConfigurationsContainer",
            "m_Configurations": [{}]}}], "children": [{}]}})",
                                       names, trays));
    }
};

}  // namespace Vexly::Gameplay
