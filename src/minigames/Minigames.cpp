#include "minigames/Minigames.h"

#include "engine/objects/Types.h"
#include "minigames/camouflage/CamouflageMinigameView.h"
#include "minigames/camouflage/CamouflageSelectionAnimal.h"
#include "minigames/camouflage/CamouflageSelectionView.h"
#include "minigames/camouflage/EasterEggAnimation.h"
#include "minigames/coloring/ColoringMinigameView.h"
#include "minigames/common/CircularScrollItemController.h"
#include "minigames/common/ColorAnimation.h"
#include "minigames/common/CustomMinigameView.h"
#include "minigames/common/RevealNextButton.h"
#include "minigames/common/TouchableObject.h"
#include "minigames/common/TrayController.h"
#include "minigames/feeding/EatingTongueStates.h"
#include "minigames/feeding/FeedingMinigameOutroController.h"
#include "minigames/feeding/FeedingMinigameView.h"
#include "minigames/funfacts/FunFactsView.h"

namespace Vexly::Gameplay {

void RegisterMinigameTypes() {
    Engine::Types::Register<CustomMinigameView, MinigameAnimal, PictureTaker, RevealNextButton,
                            ColorAnimation, TouchableObject, FunFactsView, TrayController,
                            CircularScrollItemController>();
    Engine::Types::Register<ColoringAnimal, ColoringAnimalCanvas, ColoringCanvasConstructor,
                            ColoringCanvasEvaluation, ColoringCanvasGroup, ColoringMinigameSceneSetup,
                            ColoringMinigameView, ColoringScrollData, ColoringTouchController,
                            CrayonColorPalette, CrayonTool, CrayonTray, CrayonTrayButton>();
    Engine::Types::Register<CamouflageHint, CamouflageMinigameItem, CamouflageMinigameSceneSetup,
                            CamouflageMinigameView, EasterEggAnimation, MagnifyingGlass,
                            SearchAndCountTrayConfiguration, SearchAndCountTrayConfigurationsContainer,
                            SearchCountTray>();
    Engine::Types::Register<CamouflageSelectionAnimal, CamouflageSelectionSceneSetup, CamouflageSelectionView,
                            CircularWheel, RotatingHint, WheelBackground>();
    MinigameData::Register<ColoringMinigameData>();
    Engine::Types::Register<EatingContext, EatingController, EatingEatState, EatingExtendState, EatingPreExtendState,
                            EatingRetractState, EatingSwallowState, FeedingAnimal, FeedingMinigameBackground,
                            FeedingMinigameOutroController, FeedingMinigameSceneSetup, FeedingMinigameView,
                            FeedingTray, FishEatState, FishExtendState, FishRetractState, Food, FoodGenerator,
                            ThoughtBubble>();
    MinigameData::Register<FeedingMinigameData>();
    Engine::Types::Register<TrayController, CircularScrollItemController>();
    MinigameData::Register<CamouflageMinigameData>();
    MinigameData::Register<CamouflageSelectionData>();
}

}  // namespace Vexly::Gameplay
