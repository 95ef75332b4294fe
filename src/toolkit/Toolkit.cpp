#include "toolkit/Toolkit.h"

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
#include "toolkit/sprites/VexlySprite.h"
#include "toolkit/sprites/VexlyAnimatedSpritePauseHandler.h"
#include "toolkit/sprites/VexlyAnimationCurveSprite.h"
#include "toolkit/sprites/building/VexlySpriteAtlasBuilder.h"
#include "toolkit/touch/TouchBlocker.h"
#include "toolkit/touch/TouchManager.h"

namespace Vexly::Toolkit {

void RegisterToolkitTypes() {
    Engine::Types::Register<TouchInput::TouchManager, TouchInput::Components::TouchBlocker>();
    Engine::Types::Register<Cameras::CameraManager, Cameras::CameraSetup, Cameras::ManagedCamera,
                            Cameras::iPhoneX, Cameras::CameraAspect, Cameras::Layouts::SceneCameraSetup,
                            Cameras::Initialization::CamerasSettings,
                            Cameras::Initialization::CamerasInitializer>();
    Engine::Types::Register<Sprites::VexlySprite, Sprites::VexlySpriteAtlasData, Sprites::VexlyAnimatedSprite,
                            Sprites::VexlySpriteAnimationData, Sprites::VexlyAnimatedSpritePauseHandler,
                            Sprites::VexlyAnimationCurveSprite, Sprites::VexlySpriteAtlasBuilder>();
    Engine::Types::Register<Animations::VexlyAnimator>();
    Engine::Types::Register<Sprites::VexlySprite, Sprites::VexlySpriteAtlasData>();
    Engine::Types::Register<Gameplay::Drawing::Canvas, Gameplay::Drawing::TouchableCanvas,
                            Gameplay::Drawing::ZoneCanvas, Gameplay::Drawing::Evaluation::CanvasEvaluation,
                            Gameplay::Drawing::Evaluation::ZoneCanvasEvaluation,
                            Gameplay::Drawing::Evaluation::CanvasProgressionHelper,
                            Gameplay::Drawing::Evaluation::ZoneCanvasProgressionHelper>();
    Gameplay::Drawing::CanvasCamera::AddShaders();
    Engine::Types::Register<Sprites::VexlySprite, Sprites::VexlySpriteAtlasData,
                            Sprites::VexlyAnimatedSprite, Sprites::VexlySpriteAnimationData,
                            Sprites::VexlyAnimatedSpritePauseHandler, Sprites::VexlyAnimationCurveSprite>();
    Engine::Types::Register<Curves::BezierPath, Mathematics::Polygon>();
    Engine::Types::Register<Colors::ColorRampResource, Colors::DynamicColorRamp>();
}

}  // namespace Vexly::Toolkit
