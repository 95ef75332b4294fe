/*
 * Builds a feeding game from documents: an animal, a fly, a tray, a scene setup and the chain of
 * eating states. The constructor writes what stays the same, and Begin writes the rest for one
 * animal, instantiates everything and connects generator, controller and eating context. Tests
 * then reach the parts through Game, which the accessors ask anew on each call, so they work only
 * after Begin.
 */
#pragma once

#include "minigames/common/MinigameFixture.h"
#include "minigames/feeding/EatingController.h"

namespace Vexly::Gameplay {

/// An animal with its mouth at the origin, and flies in five colours. Red, blue and green are wished for.
class FeedingTest : public MinigameTest {
protected:
    // The wished colours are the first three ramps of the fly, so Grey and Pink are the unwanted
    // ones.
    static constexpr std::size_t GoalCount = 3;

    FeedingTest() {
        // The five pictures have the same single pixel, so the colours differ by file and not by
        // content.
        for (const char* color : {"Red", "Blue", "Green", "Grey", "Pink"})
            Engine::Files::Replace(Engine::Resources::GetRoot() / (std::string(color) + ".png"),
                                   Engine::EncodePng(Engine::Image(1, 1)));
        // The order of the ramps matters, because Begin takes the goals from the front.
        Write("Fly.json", R"({"name": "Fly", "components": [{"type": "BoxCollider2D", "size": [60, 60]},
            {"type": "Food", "m_FoodType": "Fly", "m_ColorRamps": ["Red", "Blue", "Green", "Grey", "Pink"]}]})");
        Write("Tray.json", R"({"name": "Tray", "components": [{"type": "FeedingTray",
            "m_BackgroundContainer": "#Tray/Board"}], "children": [{"name": "Board"}]})");
    }

    /// With insects on a path, from this point to the right, or standing on both sides of the mouth.
    void Begin(const std::string& animal, bool hasPath, Engine::Vector2 pathStart = {}) {
        // The documents must be written before they are loaded below. A second call writes them
        // again and makes Game point to the new game.
        WriteAnimal(animal);
        WriteGame();
        WriteSetup(pathStart);
        Game = Engine::Instantiate(*Engine::Resources::Load<Engine::SceneObject>("Game"));
        auto& setup = *Engine::Instantiate(*Engine::Resources::Load<Engine::SceneObject>("Setup"))
                           .Get<FeedingMinigameSceneSetup>();
        // The document always contains a path. Without it only the anchors at (-400, 100) and
        // (400, 200) remain as places for insects.
        if (!hasPath) setup.Paths.clear();
        auto& eater = *Engine::Instantiate(*Engine::Resources::Load<Engine::SceneObject>("Animal" + animal))
                           .Get<FeedingAnimal>();
        auto& fly = Engine::Instantiate(*Engine::Resources::Load<Engine::SceneObject>("Fly"));
        auto& tray =
            *Engine::Instantiate(*Engine::Resources::Load<Engine::SceneObject>("Tray")).Get<FeedingTray>();
        const std::vector<Food::Ramp>& colors = fly.Get<Food>()->GetColorRamps();
        // The generator is started last, when its observer is registered and both the controller
        // and the context know the animal.
        Generator().RegisterObserver(Controller());
        Controller().Init(eater, eater.GetObject(), tray);
        Eating().Init(eater);
        // The range covers ramps 0 to 2: Red, Blue and Green.
        Generator().Init({fly}, setup, {colors.begin(), colors.begin() + GoalCount});
    }

    FoodGenerator& Generator() const { return *Game->Get<FoodGenerator>(); }
    EatingContext& Eating() const { return *Game->Get<EatingContext>(); }
    EatingController& Controller() const { return *Game->Get<EatingController>(); }
    // Returns the first insect on the screen with a wished colour, or null if there is none at the
    // moment.
    Food* FindGoal() const {
        for (const auto& food : Generator().GetFoodOnScreen()) {
            if (Generator().IsGoalColor(*food)) return food.Get();
        }
        return nullptr;
    }
    // The context answers this for the class as a whole, so no game has to be passed.
    static bool AreFingersHeard() { return EatingContext::IsHandlingTouches(); }

    Engine::Ref<Engine::SceneObject> Game;

private:
    void WriteAnimal(const std::string& animal) {
        // Base and tip of the tongue start at the origin with the animal, the tongue itself is
        // inactive at first, and a missed tap has its anchor 300 units above.
        Write("Animal" + animal + ".json",
              R"({"name": "A", "components": [{"type": "FeedingAnimal", "m_Type": ")" + animal +
                  R"(", "m_TongueBaseAnchor": "#A/Base", "m_TongueTipAnchor": "#A/Tongue/Tip",
            "m_LineRendererTipTransform": "#A/Tongue/Tip", "m_MissedTapAnchor": "#A/Missed",
            "m_TongueLineRenderer": "#A/Tongue"}], "children": [{"name": "Base"},
            {"name": "Missed", "transform": {"position": [0, 300, 0]}}, {"name": "Tongue", "active": false,
             "components": [{"type": "LineRenderer"}], "children": [{"name": "Tip"}]}]})");
    }

    void WriteGame() {
        std::string states;
        std::string children;
        // Each row holds a state's type, its own id and the id that follows. The frog goes through
        // PREEXTEND, EXTEND, EAT, RETRACT and SWALLOW. The fish branches off after PREEXTEND to
        // FISH_EXTEND, FISH_EAT and FISH_RETRACT and joins again at SWALLOW. FINISHED_STATE has no
        // row and ends the chain.
        for (const auto& [type, id, next] :
             {std::array{"EatingPreExtendState", "PREEXTEND_STATE", "EXTEND_STATE"},
              {"EatingExtendState", "EXTEND_STATE", "EAT_STATE"},
              {"EatingEatState", "EAT_STATE", "RETRACT_STATE"},
              {"EatingRetractState", "RETRACT_STATE", "SWALLOW_STATE"},
              {"FishExtendState", "FISH_EXTEND_STATE", "FISH_EAT_STATE"},
              {"FishEatState", "FISH_EAT_STATE", "FISH_RETRACT_STATE"},
              {"FishRetractState", "FISH_RETRACT_STATE", "SWALLOW_STATE"},
              {"EatingSwallowState", "SWALLOW_STATE", "FINISHED_STATE"}}) {
            // The context refers to its states by path, and each type doubles as the name of the
            // child that carries it.
            states += std::string(states.empty() ? "" : ",") + "\"#G/" + type + "\"";
            // Each child ends with a comma, which is right because Hint and Zone follow in the
            // document. Only the first state gets a second successor, the one for the fish.
            children +=
                std::string(R"({"name": ")") + type + R"(", "components": [{"type": ")" + type +
                R"(", "m_EatingStateId": ")" + id + R"(", "m_NextState": ")" + next + "\"" +
                (type == std::string("EatingPreExtendState") ? R"(, "m_FishNextState": "FISH_EXTEND_STATE")"
                                                             : "") +
                "}]},";
        }
        // Context, generator and controller sit on the same object and find each other through
        // "#G", so the accessors can fetch all three from Game.
        Write(
            "Game.json",
            R"({"name": "G", "components": [{"type": "EatingContext", "m_FoodGenerator": "#G",
            "States": [)" +
                states +
                R"(]}, {"type": "FoodGenerator", "m_EatingContext": "#G"},
            {"type": "EatingController", "m_EatingContext": "#G", "m_FoodGenerator": "#G",
             "m_TappableMissZone": "#G/Zone", "m_InactivityHint": "#G/Hint"}], "children": [)" +
                children +
                R"({"name": "Hint", "components": [{"type": "MoveToTargetHint", "m_HintVisual": "#G/Hint/Hand",
                "m_MoveDuration": 0.5}], "children": [{"name": "Hand"}]}, {"name": "Zone", "components": [{"type": "BoxCollider2D", "size": [900, 700]},
                {"type": "UIButton"}]}]})");
    }

    void WriteSetup(Engine::Vector2 start) {
        const std::string x = std::to_string(start.x);
        const std::string y = std::to_string(start.y);
        const std::string point = "[" + x + "," + y + ",0]";
        // The path runs 600 units to the right at the same height, for example from (-300, 200) to
        // (300, 200).
        const std::string end = "[" + std::to_string(start.x + 600) + "," + y + ",0]";
        // The curve gets its start twice and its end twice. With the control points on the end
        // points it is a straight line.
        Write("Setup.json", R"({"name": "S", "components": [{"type": "FeedingMinigameSceneSetup",
            "MinPositionX": "#S/Left", "MaxPositionX": "#S/Right", "Paths": ["#S/Path"],
            "FoodAnchors": ["#S/Left", "#S/Right"]}], "children": [
            {"name": "Left", "transform": {"position": [-400, 100, 0]}},
            {"name": "Right", "transform": {"position": [400, 200, 0]}},
            {"name": "Path", "components": [{"type": "BezierPath", "_points": [)" +
                                point + "," + point + "," + end + "," + end + "]}]}]}");
    }
};

}  // namespace Vexly::Gameplay
