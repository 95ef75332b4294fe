/*
 * Plays a clip on a sprite for two frames of a quarter second each and checks what its three
 * curves have done to picture, alpha and renderer. Atlas, clip and scene are written as JSON into
 * a temporary folder, which has to be the resource root before the scene is loaded and
 * instantiated.
 */
#include "toolkit/sprites/VexlyAnimationCurveSprite.h"

#include "engine/Fixture.h"
#include "engine/files/TemporaryFolder.h"
#include "engine/frame/ClipPlayer.h"
#include "engine/platform/EngineModules.h"
#include "toolkit/Toolkit.h"

namespace Vexly::Sprites {
namespace {

class VexlyAnimationCurveSpriteTest : public Engine::WorldTest {};

TEST_F(VexlyAnimationCurveSpriteTest, AClipDrivesPictureAlphaAndVisibility) {
    Engine::RegisterEngineModules();
    Toolkit::RegisterToolkitTypes();
    Engine::TemporaryFolder content;
    Engine::Resources::SetRoot(content.GetPath());
    content.Write("Zoo.json", R"({"name": "Zoo", "components": [
        {"type": "VexlySpriteAtlasData", "_sprites": ["Ant", "Bear", "Cat", "Dog", "Emu"]}]})");
    content.Write("Change.json", R"({"type": "AnimationClip", "curves": [
        {"value": "_animationSpriteId", "keys": [[0, 0], [1, 5, "line"]]},
        {"value": "_alpha", "keys": [[0, 1, "line"], [1, 0]]},
        {"value": "_isRendererEnabled", "keys": [[0, 0, "line"], [1, 1]]}]})");
    content.Write("Scene.json", R"({"name": "Sprite", "components": [
        {"type": "VexlyAnimationCurveSprite", "_atlasData": "Zoo", "_isAnimatingSpriteId": true,
         "_isAnimatingAlpha": true, "_isAnimatingRenderer": true},
        {"type": "ClipPlayer", "defaultClip": "Change"}]})");
    auto& sprite = Engine::Instantiate(*Engine::Resources::Load<VexlyAnimationCurveSprite>("Scene"));
    Play(1, 0.25f);
    // A quarter of the way the renderer's curve stands at 0.25, which still counts as off.
    EXPECT_FALSE(sprite.GetMeshRenderer().IsEnabled());
    Play(1, 0.25f);
    // Half way it stands at 0.5, which counts as on, while alpha has fallen from 1 to 0.5.
    EXPECT_TRUE(sprite.GetMeshRenderer().IsEnabled());
    EXPECT_FLOAT_EQ(sprite.GetColor().a, 0.5f);
    EXPECT_EQ(sprite.GetCurrentSprite(), "Cat") << "2.5 goes to the even neighbour";
    // The message is evaluated on failure alone, so front() is not called on an empty list.
    EXPECT_TRUE(Logged.Problems.empty()) << Logged.Problems.front();
}

}  // namespace
}  // namespace Vexly::Sprites
