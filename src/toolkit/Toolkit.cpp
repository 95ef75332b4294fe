/*
 * Registers the toolkit's components and assets with the engine's type registry and hooks the
 * building of sprites into scene loading. RegisterToolkitTypes() does both in one call and leaves
 * a handler behind: from then on, whenever the scene loader reports objects as read,
 * BuildSprites() gets their roots and refreshes the sprites below them. The call has to come
 * before the first scene that uses these types is loaded.
 */
#include "toolkit/Toolkit.h"

#include "engine/content/SceneLoader.h"
#include "engine/objects/Types.h"
#include "toolkit/animation/VexlyAnimator.h"
#include "toolkit/cameras/CameraManager.h"
#include "toolkit/cameras/CameraSetup.h"
#include "toolkit/cameras/CamerasInitializer.h"
#include "toolkit/cameras/ManagedCamera.h"
#include "toolkit/cameras/iPhoneX.h"
#include "toolkit/colours/DynamicColorRamp.h"
#include "toolkit/geometry/BezierPath.h"
#include "toolkit/geometry/Polygon.h"
#include "toolkit/painting/evaluation/CanvasProgressionHelper.h"
#include "toolkit/painting/evaluation/ZoneCanvasEvaluation.h"
#include "toolkit/sprites/VexlyAnimatedSpritePauseHandler.h"
#include "toolkit/sprites/VexlyAnimationCurveSprite.h"
#include "toolkit/sprites/VexlySprite.h"
#include "toolkit/sprites/building/VexlySpriteAtlasBuilder.h"
#include "toolkit/touch/TouchBlocker.h"
#include "toolkit/touch/TouchManager.h"

namespace Vexly::Toolkit {

namespace {

/// Their pictures can be read only once it is known which they are.
void BuildSprites(const std::vector<Engine::SceneObject*>& roots) {
    std::vector<Sprites::VexlySprite*> sprites;
    // All sprites are gathered before the first one is refreshed, so a Refresh() that changed the
    // object tree could not disturb the search. Inactive ones are left out and get no Refresh()
    // here.
    for (const Engine::SceneObject* root : roots) root->CollectBelow(sprites, Engine::Inactive::Excluded);
    for (Sprites::VexlySprite* sprite : sprites) sprite->Refresh();
}

}  // namespace

void RegisterToolkitTypes() {
    using Engine::Types::Register;
    // A local static is initialised once, so a second call of this function adds no second
    // handler, which would refresh every sprite twice per load.
    static const Engine::HandlerId building = Engine::SceneLoader::ObjectsRead.Add(BuildSprites);
    static_cast<void>(building);
    Register<TouchInput::TouchManager, TouchInput::Components::TouchBlocker>();
    Register<Cameras::CameraManager, Cameras::CameraSetup, Cameras::ManagedCamera, Cameras::iPhoneX,
             Cameras::CameraAspect, Cameras::Layouts::SceneCameraSetup,
             Cameras::Initialization::CamerasSettings, Cameras::Initialization::CamerasInitializer>();
    Register<Sprites::VexlySprite, Sprites::VexlySpriteAtlasData, Sprites::VexlyAnimatedSprite,
             Sprites::VexlySpriteAnimationData, Sprites::VexlyAnimatedSpritePauseHandler,
             Sprites::VexlyAnimationCurveSprite, Sprites::VexlySpriteAtlasBuilder>();
    Register<Animations::VexlyAnimator>();
    Register<Gameplay::Drawing::Canvas, Gameplay::Drawing::TouchableCanvas, Gameplay::Drawing::ZoneCanvas,
             Gameplay::Drawing::Evaluation::CanvasEvaluation,
             Gameplay::Drawing::Evaluation::ZoneCanvasEvaluation,
             Gameplay::Drawing::Evaluation::CanvasProgressionHelper,
             Gameplay::Drawing::Evaluation::ZoneCanvasProgressionHelper>();
    Gameplay::Drawing::CanvasCamera::AddShaders();
    Register<Curves::BezierPath, Mathematics::Polygon>();
    Register<Colors::ColorRampResource, Colors::DynamicColorRamp>();
}

}  // namespace Vexly::Toolkit
