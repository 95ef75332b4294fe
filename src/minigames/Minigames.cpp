/*
 * Registers the types of the minigames, with one function for each group and RegisterMinigameTypes
 * to run them all. Components, states and settings go to the engine's registry, while the data
 * types go to the one that MinigameData keeps. The sounds group also fills in a static hook,
 * through which the globe's animal marker asks for the microphone.
 */
#include "minigames/Minigames.h"

#include "engine/objects/Types.h"
#include "game/globe/AnimalMarker.h"
#include "minigames/camouflage/CamouflageMinigameItem.h"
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
#include "minigames/funfacts/FramedPicture.h"
#include "minigames/funfacts/FunFactsView.h"
#include "minigames/matching/MatchingMinigameView.h"
#include "minigames/sounds/AnimalSoundsStates.h"
#include "minigames/sounds/MicrophonePermissionView.h"
#include "minigames/sounds/MicrophonePermissionViewComponent.h"
#include "minigames/sounds/SoundRecordingView.h"
#include "minigames/sounds/SoundsAnimalButton.h"
#include "minigames/sounds/SoundsMinigameView.h"

namespace Vexly::Gameplay {

using Engine::Types::Register;

namespace {

// Besides parts without a game of their own, this takes in the fun facts view and its framed
// picture, for which no data type is registered here.
void RegisterSharedTypes() {
    // The types are template arguments, so a class that is renamed or removed stops the build here
    // instead of failing when content is loaded.
    Register<CustomMinigameView, FunFactsView, FramedPicture, MinigameAnimal, PictureTaker, RevealNextButton,
             ColorAnimation, TouchableObject, TrayController, CircularScrollItemController>();
}

void RegisterColoring() {
    Register<ColoringAnimal, ColoringAnimalCanvas, ColoringCanvasConstructor, ColoringCanvasEvaluation,
             ColoringCanvasGroup, ColoringMinigameSceneSetup, ColoringMinigameView, ColoringScrollData,
             ColoringTouchController, CrayonColorPalette, CrayonTool, CrayonTray, CrayonTrayButton>();
    MinigameData::Register<ColoringMinigameData>();
}

// Two games share this function, the search with the glass and the choice on the wheel. Each has
// its own view, scene setup and data type.
void RegisterCamouflage() {
    Register<CamouflageHint, CamouflageMinigameItem, CamouflageMinigameSceneSetup, CamouflageMinigameView,
             EasterEggAnimation, MagnifyingGlass, SearchAndCountTrayConfiguration,
             SearchAndCountTrayConfigurationsContainer, SearchCountTray>();
    Register<CamouflageSelectionAnimal, CamouflageSelectionSceneSetup, CamouflageSelectionView, CircularWheel,
             RotatingHint, WheelBackground>();
    // These are built from a minigame's XML element, whereas components such as
    // CamouflageMinigameView get their values through Fields; hence the separate registry.
    MinigameData::Register<CamouflageMinigameData>();
    MinigameData::Register<CamouflageSelectionData>();
}

void RegisterFeeding() {
    // The fish states are types of their own beside the general ones, and cover eating, extending
    // and retracting only.
    Register<EatingContext, EatingController, EatingEatState, EatingExtendState, EatingPreExtendState,
             EatingRetractState, EatingSwallowState, FishEatState, FishExtendState, FishRetractState>();
    Register<FeedingAnimal, FeedingMinigameBackground, FeedingMinigameOutroController,
             FeedingMinigameSceneSetup, FeedingMinigameView, FeedingTray, Food, FoodGenerator,
             ThoughtBubble>();
    MinigameData::Register<FeedingMinigameData>();
}

void RegisterMatching() {
    Register<DraggableItem, DraggableItemZone, MatchingAnimal, MatchingAnimalPart, MatchingAnimalPartZone,
             MatchingController, MatchingMinigameSceneSetup, MatchingMinigameView, MatchingPathGenerator>();
    // Settings for single animals are separate classes, so one for a further animal has to be
    // added to this list.
    Register<CrocodileAnimationSettings, DolphinAnimationSettings, FlamingoAnimationSettings,
             PlatypusAnimationSettings>();
    MinigameData::Register<MatchingMinigameData>();
}

void RegisterSounds() {
    Register<SoundsMinigameView, SoundsMinigameSceneSetup, SoundsMinigameTray, SoundsMinigameButton,
             SoundsAnimal, SoundsAnimalButton, SoundsMinigameAnimal, Cobra, Owl, Tiger, Wolf,
             SoundsMinigameAnimalBlinkEffect>();
    // As with eating, each state is a type of its own and is listed beside its context.
    Register<AnimalSoundsContext, AnimalSoundsInitializationState, AnimalSoundsAnimalsEnterState,
             AnimalSoundsAnimalsUserInputState, AnimalSoundsAnimalsUserInputCorrectState,
             AnimalSoundsAnimalsUserInputIncorrectState, AnimalSoundsAnimalsExitState,
             AnimalSoundsCompleteState>();
    Register<SoundRecordingView, SoundRecordingSceneSetup, SoundRecordingAnimal, AnimalVolumeMeter,
             SoundRecordingMicrophoneSparks, GenericMicrophone>();
    Register<MicrophonePermissionViewComponent, MicrophonePermissionView>();
    MinigameData::Register<SoundsMinigameData>();
    // The marker reaches the permission view through this static alone. Before this line has run
    // it still holds its initial value, so registration has to come before a marker asks.
    AnimalMarker::AskForMicrophone = MicrophonePermissionViewComponent::Ask;
}

}  // namespace

// Has to run before content that names these types is loaded. The functions above are in an
// unnamed namespace and can't be called from other files, so a new one does nothing until it is
// added here.
void RegisterMinigameTypes() {
    RegisterSharedTypes();
    RegisterColoring();
    RegisterCamouflage();
    RegisterFeeding();
    RegisterMatching();
    RegisterSounds();
}

}  // namespace Vexly::Gameplay
