/*
 * Builds a complete matching game from generated JSON and offers helpers to touch its parts.
 * StartGame writes and instantiates the game and the animal, keeps references to the important
 * components and initializes the controller; StartStream then brings the parts on screen. Tests
 * have to call them in that order, since the references are empty before StartGame. The drag
 * helpers turn world positions into touches on the screen, so the items are moved in the same way
 * as by a finger.
 */
#pragma once

#include <fmt/format.h>
#include <fmt/ranges.h>

#include "engine/drawing/Image.h"
#include "minigames/common/MinigameFixture.h"
#include "minigames/matching/MatchingController.h"

namespace Vexly::Gameplay {

/// An animal with its head at x = -200, its body at 0 and its tail at 200. Parts drift by above it, from -400
/// to 400.
class MatchingTest : public MinigameTest {
protected:
    using Part = MatchingAnimalPart;
    using Vector3 = Engine::Vector3;

    // The values a test may change, usually by name as in {.Variants = 1}. Such initializers have
    // to follow the order of the fields. The defaults give 3 kinds * 3 variants = 9 parts.
    struct Layout {
        int Variants = 3;
        // A path of 800 units in 4 sections has a slot every 200 units. Counting both ends that
        // makes five slots, one more than there are sections.
        int Sections = 4;
        int Paths = 2;
        // With 0 the animal gets an empty list of colour ramps and each variant exists once.
        int Colors = 0;
        // The height of the first path. Each further one lies 50 higher, so by default they are at
        // 300 and 350.
        float PathHeight = 300;
        // JSON objects separated by commas, which become the children of the payoff animation.
        // Empty means no children.
        std::string PayoffSprites = {};
    };

    // FingerAt asks the main camera for screen positions, so the camera manager has to exist
    // before the first touch.
    MatchingTest() { Cameras::CameraManager::Init(); }

    // May be called again within a test: the files are rewritten and the references then point to
    // the new objects. IsFinished is not reset.
    void StartGame(const Layout& layout) {
        Write("Game.json", DescribeGame(layout));
        Write("Animal.json", DescribeAnimal(layout));
        auto& game = Engine::Instantiate(*Engine::Resources::Load<Engine::SceneObject>("Game"));
        auto& animal = Engine::Instantiate(*Engine::Resources::Load<Engine::SceneObject>("Animal"));
        Controller = game.Get<MatchingController>();
        Stream = game.Get<MatchingPathGenerator>();
        Animal = animal.Get<MatchingAnimal>();
        Next = game.FindChild("Next");
        Hand = game.FindChild("Hand");
        // The callback captures the fixture and records the end of the game in IsFinished.
        Controller->Initialize(
            game.GetBelow<MatchingMinigameSceneSetup>(), Animal.Get(), [this] { IsFinished = true; }, true);
        Play(1);
    }
    void StartStream() {
        // Waits slightly longer than the flight onto the screen takes, so that the parts are on
        // their paths when a test goes on.
        Stream->MovePartsOnScreen();
        PlaySeconds(MatchingPathGenerator::MOVE_ON_SCREEN_TIME + 0.05f);
    }

    static TouchInput::TouchEvent FingerAt(Vector3 place) {
        // Touches carry screen coordinates while the tests think in world units. The depth is set
        // to 0, whatever the given place has.
        const Vector3 onScreen =
            Cameras::CameraManager::GetInstance().GetMainCamera()->WorldToScreen({place.x, place.y, 0});
        TouchInput::TouchEvent touch;
        touch.Position = onScreen.XY();
        return touch;
    }
    // Continues a drag that has already begun, which lets a test do something between the touch
    // and the release. It moves first because the item has to learn the new place before the
    // finger is lifted.
    static void Drop(DraggableItem& item, Vector3 place) {
        item.OnTouchMoved(FingerAt(place));
        item.OnTouchEnded(FingerAt(place));
    }
    // The finger goes down on the item itself and jumps to the place in one step. No time passes,
    // so any flight afterwards needs PlaySeconds.
    static void Drag(DraggableItem& item, Vector3 place) {
        item.OnTouchBegan(FingerAt(item.GetTransform().GetPosition()));
        Drop(item, place);
    }
    static void DragToZone(Part& part) { Drag(part, PlaceOf(*part.GetTargetZone())); }
    /// In the order of the stream.
    Part& FindPart(eAnimalPartType type, int index = 0) const {
        // The index goes down only for parts of the right type. With index 1 the first match
        // lowers it to 0 and the second one is returned. A part that holds two slots is counted
        // twice.
        for (const auto& part : Stream->GetPartsOnPath()) {
            if (part->GetPartType() == type && index-- == 0) return *part;
        }
        throw Engine::Error("There are fewer such parts");
    }
    static Vector3 PlaceOf(const Engine::Component& thing) { return thing.GetTransform().GetPosition(); }

    Engine::Ref<MatchingController> Controller;
    Engine::Ref<MatchingPathGenerator> Stream;
    Engine::Ref<MatchingAnimal> Animal;
    Engine::Ref<Engine::SceneObject> Next;
    Engine::Ref<Engine::SceneObject> Hand;
    bool IsFinished = false;

    // Below the animal and outside its zones, which reach only from -50 to 50 in height.
    static constexpr Vector3 Beside{0, -300, 0};
    // The height of the offscreen anchor. A part found at this y has been taken out of the
    // picture.
    static constexpr float AwayY = -2000;

private:
    // Doubled braces stand for single ones in the format strings. The game refers to its parts by
    // name, so the names in the list of paths have to match those of the children.
    static std::string DescribeGame(const Layout& layout) {
        std::vector<std::string> names;
        std::string paths;
        for (int i = 0; i < layout.Paths; ++i) {
            names.push_back(fmt::format("\"#Game/Path{}\"", i));
            // Each path starts with a comma because it follows the Setup object. The inner points
            // lie at about a third and two thirds of the way, -400 + 800 / 3 = -133, so x grows
            // almost evenly along the curve.
            paths +=
                fmt::format(R"(, {{"name": "Path{}", "transform": {{"position": [0, {}, 0]}}, "components": [
                {{"type": "BezierPath", "_points": [[-400, 0], [-133, 0], [133, 0], [400, 0]]}}]}})",
                            i, layout.PathHeight + static_cast<float>(50 * i));
        }
        // The arguments fill the gaps from left to right: the height of the anchor, the path
        // names, the number of sections and the path objects. Moving a gap in the text means
        // moving its argument.
        return fmt::format(
            R"({{"name": "Game", "components": [{{"type": "BoxCollider", "size": [900, 800, 100]}},
                {{"type": "MatchingController", "m_MatchingPathGenerator": "#Game", "m_InactivityHint": "#Game",
                  "m_NextButton": "#Game/Next", "m_RevealNextButton": "#Game"}},
                {{"type": "MatchingPathGenerator", "m_MatchingController": "#Game"}},
                {{"type": "MoveToTargetHint", "m_HintVisual": "#Game/Hand"}},
                {{"type": "RevealNextButton", "m_NextButton": "#Game/Next"}}],
            "children": [{{"name": "Hand", "active": false}}, {{"name": "Away", "transform": {{"position": [0, {}, 0]}}}},
                {{"name": "Next", "active": false, "components": [{{"type": "BoxCollider2D"}}, {{"type": "UIButton"}}]}},
                {{"name": "Setup", "components": [{{"type": "MatchingMinigameSceneSetup", "m_Paths": [{}],
                    "m_NbPathSections": {}, "m_OffscreenAnchor": "#Game/Away", "m_UnusedPartScale": 0.5}}]}}{}]}})",
            AwayY, fmt::join(names, ", "), layout.Sections, paths);
    }
    std::string DescribeAnimal(const Layout& layout) {
        std::vector<std::string> ramps, zones, parts, zoneNames;
        for (int i = 0; i < layout.Colors; ++i) {
            // A tiny picture is enough for a ramp. It has to be written before the animal is
            // loaded, because the animal refers to it by name.
            const Engine::Bytes picture = EncodePng(Engine::Image{2, 1});
            Write(fmt::format("Colour{}.png", i), {picture.begin(), picture.end()});
            ramps.push_back(fmt::format("\"Colour{}\"", i));
        }
        int x = -200;
        for (const char* type : {"Head", "Body", "Tail"}) {
            zoneNames.push_back(fmt::format("\"#Animal/{}\"", type));
            zones.push_back(
                fmt::format(R"({{"name": "{0}", "transform": {{"position": [{1}, 0, 0]}}, "components": [
                {{"type": "BoxCollider2D", "size": [100, 100]}}, {{"type": "MatchingAnimalPartZone",
                    "m_Type": "{0}", "m_Anchor": "#Animal/{0}/Anchor"}}], "children": [{{"name": "Anchor"}}]}})",
                            type, x));
            // The zones come to lie at -200, 0 and 200. The parts below don't use x, so it can
            // advance before they are written.
            x += 200;
            // Variants count from 1 and are written with two digits, such as Head01. The part id
            // is read back from a name of this form.
            for (int i = 1; i <= layout.Variants; ++i)
                parts.push_back(fmt::format(R"({{"name": "{0}{1:02}", "children": [
                    {{"name": "Coat", "components": [{{"type": "VexlySprite", "_currentSprite": "{0}{1:02}Coat"}}]}},
                    {{"name": "Face", "components": [{{"type": "VexlySprite", "_currentSprite": "{0}{1:02}Face"}}]}}]}})",
                                            type, i));
        }
        // Zone names and ramps go into the component, zones, parts and payoff sprites into the
        // children. The payoff is inactive at first and the lists may be empty.
        return fmt::format(R"({{"name": "Animal", "components": [{{"type": "CrocodileAnimationSettings"}},
                {{"type": "MatchingAnimal", "m_AnimationSettings": "#Animal", "m_PartsRoot": "#Animal/Parts",
                  "m_Animation": "#Animal/Payoff", "m_AnimalPartZones": [{}],
                  "m_ColorRamps": [{}]}}],
            "children": [{}, {{"name": "Parts", "children": [{}]}},
                {{"name": "Payoff", "active": false, "components": [{{"type": "ClipPlayer"}}], "children": [{}]}}]}})",
                           fmt::join(zoneNames, ", "), fmt::join(ramps, ", "), fmt::join(zones, ", "),
                           fmt::join(parts, ", "), layout.PayoffSprites);
    }
};

}  // namespace Vexly::Gameplay
