#pragma once

#include <array>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Color.h"
#include "engine/files/FileSystem.h"
#include "game/animals/GameEnums.h"

namespace Engine {
class Shader;
}

namespace Vexly::Gameplay {

/// What several parts of the game call by the same name.
namespace GameConstants {

// Files of the player.

Engine::Path GetAnimalImagesPath();
Engine::Path GetAnimalSoundsPath();
Engine::Path GetGlobeDrawingTexturePath();
inline constexpr const char* GLOBE_DRAWING_TEXTURE_NAME = "GlobeTexture";

// Save keys.

inline constexpr const char* SAVE_MANAGER_GAME_COMPLETION_COUNT = "GameCompletionCount";
inline constexpr const char* SAVE_MANAGER_SEEN_FINAL_PAYOFF = "SeenFinalPayoff";
inline constexpr const char* SAVE_MANAGER_WORLD_MAP_ALPHA_KEY = "WorldMapAlpha";

// Actions of the flow graph.

inline constexpr const char* FLOW_CLOSE = "CLOSE";
inline constexpr const char* FLOW_OK = "OK";
inline constexpr const char* FLOW_GO_TO_MAIN_MENU = "GO_TO_MAIN_MENU";
inline constexpr const char* FLOW_GO_TO_SETTINGS = "GO_TO_SETTINGS";
inline constexpr const char* FLOW_GO_TO_RESET_POPUP_FROM_SETTINGS = "GO_TO_RESET_POPUP_FROM_SETTINGS";
inline constexpr const char* FLOW_GO_TO_RESET_POPUP_FROM_PAYOFF = "GO_TO_RESET_POPUP_FROM_PAYOFF";
inline constexpr const char* FLOW_GO_TO_MICROPHONE_RESTRICTION_POPUP = "GO_TO_MICROPHONE_RESTRICTION_POPUP";

// Views of the flow graph.

inline constexpr const char* KEY_MAIN_MENU = "MAIN_MENU";
inline constexpr const char* KEY_SETTINGS = "SETTINGS";
inline constexpr const char* KEY_NATIVE_MOVIE_PLAYER = "NATIVE_MOVIE_PLAYER";
inline constexpr const char* RESET_POPUP_SETTINGS = "SETTINGS_RESET_POPUP";
inline constexpr const char* RESET_POPUP_PAYOFF = "PAYOFF_RESET_POPUP";
inline constexpr const char* FROM_MICROPHONE_RESTRICTION_POPUP = "MICROPHONE_RESTRICTION_POPUP";
/// Not a key: the name that the screen, its scene and its object share.
inline constexpr const char* FUN_FACTS_VIEW_NAME = "FunFacts";

/// With "GO_TO_" before them, the actions that open them.
inline constexpr std::array MINIGAMES = {"CAMOUFLAGE_MINIGAME", "COLORING_MINIGAME", "FEEDING_MINIGAME",
                                         "MATCHING_MINIGAME", "SOUNDS_MINIGAME"};

// What dialogs are told by parameters.

inline constexpr const char* MESSAGE_BOX_TEXT_KEY = "MESSAGE";
inline constexpr const char* TITLE_MESSAGE_BOX = "TITLE";
inline constexpr const char* OK_BUTTON = "YES_BUTTON";
inline constexpr const char* NO_BUTTON = "NO_BUTTON";
inline constexpr const char* ISLOCALIZED_KEY = "IS_LOCALIZED";
inline constexpr const char* SHOW_PRIVACY_SETTINGS_BUTTON = "SHOW_PRIVACY_SETTINGS_BUTTON";

// Texts.

inline constexpr const char* CONFIRM_BUTTON_MSG = "CONFIRM_BUTTON_MSG";
inline constexpr const char* CANCEL_BUTTON_KEY = "CANCEL_BUTTON_MSG";
inline constexpr const char* YES_BUTTON_MSG = "RESET_YES";
inline constexpr const char* NO_BUTTON_MSG = "RESET_NO";
inline constexpr const char* NO_INTERNET_POPUP_MSG = "NO_INTERNET_POPUP_MSG";
inline constexpr const char* NO_INTERNET_POPUP_TITLE = "NO_INTERNET_POPUP_TITLE";

// Configuration values.

inline constexpr const char* KEY_FEEDING_MINIGAME_DURATION = "FeedingMinigameDuration";
inline constexpr const char* KEY_FEEDING_MINIGAME_MAX_FOOD_ON_SCREEN = "FeedingMinigameMaxFoodOnScreen";
inline constexpr const char* KEY_FEEDING_MINIGAME_INITIAL_FOOD_ON_SCREEN =
    "FeedingMinigameInitialFoodOnScreen";
inline constexpr const char* KEY_FEEDING_MINIGAME_SPAWN_RATE = "FeedingMinigameSpawnRate";
/// In seconds.
inline constexpr float FEEDING_MINIGAME_DEFAULT_DURATION = 45;
/// In which the globe reveals the animals.
inline constexpr const char* ANIMALS_UNLOCK_ORDER_STRING_KEY = "AnimalsUnlockOrderString";
extern const std::string ANIMALS_UNLOCK_ORDER_STRING_VALUE;

/// Under which one minigame leaves its animal for the next.
inline constexpr const char* KEY_PERSISTENT_ANIMAL = "PersistentAnimal";

// Telemetry results.

inline constexpr const char* FLY_CAUGHT_MATCHED = "Matched";
inline constexpr const char* FLY_CAUGHT_UNMATCHED = "Unmatched";
inline constexpr const char* INTRO_SKIPPED = "Skipped";
inline constexpr const char* INTRO_NOT_SKIPPED = "Not Skipped";
inline constexpr const char* PERMISSION_GRANTED = "Allow";
inline constexpr const char* PERMISSION_DENIED = "Dont Allow";

// Sounds.

inline constexpr const char* AUDIO_MAIN_MENU = "ANIMALS_Music_MM_Music";
/// The tag of the looping effect.
inline constexpr const char* MAIN_MENU_DRUM_ROLL = "DrumRoll";
/// Played when the animal appears on the globe; empty for NONE.
std::string_view GetAnimalAppearsMainMenuSFX(eAnimal animal);

// Grey drawings that a ramp of colours colours.

inline constexpr const char* COLOR_RAMP_SHADER_NAME = "Vexly/Color Ramp";
inline constexpr const char* MULTI_COLOR_RAMP_SHADER_NAME = "Vexly/Multi Color Ramp";
/// None when no module brings it.
const Engine::Shader* GetColorRampShader();
const Engine::Shader* GetMultiColorRampShader();
inline constexpr const char* RAMP_TEXTURE_PROPERTY_NAME = "_RampTex";
inline constexpr const char* HUE_VALUE_PROPERTY_NAME = "_HueValue";
/// Part of the name of every ramp texture.
inline constexpr const char* RAMP_FILENAME_TAG = "Ramp";

/// Around the pictures of the animal's facts; white for NONE.
Engine::Color32 GetFunFactsFrameColor(eAnimal animal);

}  // namespace GameConstants

/// A configuration value that lists texts: split at the commas, without the blanks around them.
std::vector<std::string> GetArrayListValue(std::string_view key, const std::string& defaultValue);

}  // namespace Vexly::Gameplay
