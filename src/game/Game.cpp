/*
 * Registers the component and asset types of the game with the engine in one place, and connects
 * the narrator's animation to the gameplay. It has to run before content that uses these types is
 * loaded. Hints and the globe bring their types through functions of their own.
 */
#include "game/Game.h"

#include "engine/objects/Types.h"
#include "game/animals/AnimalDataManager.h"
#include "game/animals/CustomAudioManager.h"
#include "game/globe/Globe.h"
#include "game/hints/Hints.h"
#include "game/menu/AnimalsInitializer.h"
#include "game/menu/GameScene.h"
#include "game/menu/InGameHomeButton.h"
#include "game/menu/MainMenuView.h"
#include "game/menu/ResetPopup.h"
#include "game/menu/SplashView.h"
#include "game/narrator/CustomVOController.h"
#include "game/narrator/NarratorButton.h"
#include "game/narrator/SpokenQuestion.h"
#include "game/sequence/CustomGameplayController.h"
#include "game/sequence/MinigameView.h"
#include "game/sequence/SceneSetup.h"
#include "game/ui/ButtonScaleEffects.h"
#include "game/ui/Colouring.h"
#include "game/ui/DeviceScaling.h"
#include "game/ui/InAppConsoleDisplay.h"
#include "game/ui/ResourcePool.h"
#include "game/ui/ScrollBackground.h"
#include "game/ui/TextDecorations.h"

namespace Vexly::Gameplay {

void RegisterGameTypes() {
    Engine::Types::Register<AnimalDataManager, CustomAudioManager>();
    Engine::Types::Register<GameplayController, CustomGameplayController, MinigameView, OutroController,
                            SceneSetup>();
    Engine::Types::Register<VOController, CustomVOController, VOAnimation, CustomVOAnimation, NarratorButton,
                            SpokenQuestion>();
    Engine::Types::Register<ScaleToAspectRatio, ScaleToDevice, ScaleToDeviceType, ScrollBackground>();
    Engine::Types::Register<UIButtonScaleSmoothEffect, BackgroundButton, LocalizedTextShadow,
                            LocalizedTexture, UnderlineText, ParticleSystemConfigurator,
                            InAppConsoleDisplay>();
    // This type alone is registered by its full name, so content has to refer to it that way.
    Engine::Types::RegisterByFullName<UIButtonScaleEffect>();
    Engine::Types::Register<AnimalsInitializer, GameScene, InGameHomeButton, MainMenuView,
                            MainMenuDebugButtons, ResetPopup, ResourcePool, SplashView>();
    RegisterHintTypes();
    RegisterGlobeTypes();
    // The function captures nothing and asks for the current minigame on each call, so the corner
    // follows when the minigame changes. Without a minigame the answer is BOTTOM_LEFT.
    CustomVOAnimation::FindCorner = [] {
        const MinigameData* minigame = GameplayController::GetInstance().GetCurrentMinigameData();
        return minigame ? minigame->VOAnchor : VOAnchorPositions::BOTTOM_LEFT;
    };
}

}  // namespace Vexly::Gameplay
