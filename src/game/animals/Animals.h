#pragma once

#include <algorithm>
#include <array>
#include <string_view>

#include "engine/base/Color.h"
#include "engine/base/EnumNames.h"

namespace Vexly::Gameplay {

inline namespace GameEnums {

/// The numbers are those of stored settings, so a new animal comes last. It has a row in `Animals`, below.
enum class eAnimal {
    NONE,
    ANTEATER,
    CHAMELEON,
    COBRA,
    CROCODILE,
    DOLPHIN,
    EAGLE,
    ELEPHANT,
    FISH,
    FLAMINGO,
    FOX,
    FROG,
    HARE,
    LION,
    OCTOPUS,
    OWL,
    PANDA,
    PLATYPUS,
    SALAMANDER,
    TIGER,
    WOLF,
    /// No animal: how many members stand above it.
    COUNT,
};

}  // namespace GameEnums

namespace GameConstants {

inline constexpr Engine::Color32 BorderAquaBlue{0, 173, 194, 255};
inline constexpr Engine::Color32 BorderBlue{6, 148, 214, 255};
inline constexpr Engine::Color32 BorderDarkPink{158, 0, 93, 255};
inline constexpr Engine::Color32 BorderDarkPurple{49, 24, 82, 255};
inline constexpr Engine::Color32 BorderGreen{10, 165, 83, 255};
inline constexpr Engine::Color32 BorderLimeGreen{195, 214, 49, 255};
inline constexpr Engine::Color32 BorderOrange{255, 120, 38, 255};
inline constexpr Engine::Color32 BorderPink{237, 91, 113, 255};
inline constexpr Engine::Color32 BorderPurple{115, 21, 118, 255};

}  // namespace GameConstants

/// What the code knows of one animal.
struct AnimalRow {
    eAnimal Type;
    std::string_view Name;
    /// Sounds when the animal appears on the globe.
    std::string_view AppearsSFX;
    /// Frames the pictures of its facts.
    Engine::Color32 FrameColor;
    /// Ends the names of the lines that call it: "Owl" in "Animals_Name_Owl" and "Animals_Next_Owl".
    std::string_view NameWord;
    /// How many facts the narrator tells about it.
    int FactCount;
    /// Begins the names of these lines: "Owl" in "Animals_FF_Owl01". Recordings bear them, mistakes included.
    std::string_view FactWord = NameWord;
    /// Ends the name of the line that confirms its call in the game of sounds; none in other games.
    std::string_view CallWord = {};
};

/// In the order in which the globe reveals them.
inline constexpr auto Animals = [] {
    using enum eAnimal;
    using namespace GameConstants;
    return std::to_array<AnimalRow>({
        {ELEPHANT, "ELEPHANT", "ANIMALS_MM_ElephantAppears", BorderBlue, "Elephant", 3},
        {CROCODILE, "CROCODILE", "ANIMALS_MM_CrocodileAppears", BorderGreen, "SaltwaterCrocodile", 3,
         "SaltwaterCrodocile"},
        {FROG, "FROG", "ANIMALS_MM_FrogAppears", BorderLimeGreen, "LeopardFrog", 3},
        {FOX, "FOX", "ANIMALS_MM_ArcticFoxAppears", BorderOrange, "ArcticFox", 4},
        {TIGER, "TIGER", "ANIMALS_MM_TigerAppears", BorderBlue, "SiberianTiger", 4, "SiberianTiger", "Tiger"},
        {PANDA, "PANDA", "ANIMALS_MM_PandaAppears", BorderDarkPurple, "Panda", 4, "GiantPanda"},
        {WOLF, "WOLF", "ANIMALS_MM_WolfAppears", BorderDarkPurple, "GrayWolf", 4, "GrayWolf", "Wolf"},
        {FISH, "FISH", "ANIMALS_MM_ArcherfishAppears", BorderDarkPink, "Archerfish", 3},
        {PLATYPUS, "PLATYPUS", "ANIMALS_MM_PlatypusAppears", BorderGreen, "Platypus", 3},
        {OCTOPUS, "OCTOPUS", "ANIMALS_MM_OctopusAppears", BorderPurple, "Octopus", 4},
        {EAGLE, "EAGLE", "ANIMALS_MM_EagleAppears", BorderOrange, "BaldEagle", 3},
        {SALAMANDER, "SALAMANDER", "ANIMALS_MM_SalamanderAppears", BorderGreen, "Salamander", 4},
        {HARE, "HARE", "ANIMALS_MM_HareAppears", BorderBlue, "SnowshoeHare", 3},
        {DOLPHIN, "DOLPHIN", "ANIMALS_MM_DolphinAppears", BorderPurple, "BottlenoseDolphin", 4},
        {OWL, "OWL", "ANIMALS_MM_OwlAppears", BorderOrange, "EurasianEagleOwl", 4, "EagleOwl", "Owl"},
        {LION, "LION", "ANIMALS_MM_LionAppears", BorderBlue, "Lion", 3},
        {CHAMELEON, "CHAMELEON", "ANIMALS_MM_ChameleonAppears", BorderPurple, "Chameleon", 4},
        {ANTEATER, "ANTEATER", "ANIMALS_MM_AnteaterAppears", BorderGreen, "Anteater", 4},
        {FLAMINGO, "FLAMINGO", "ANIMALS_MM_FlamingoAppears", BorderPink, "Flamingo", 4},
        {COBRA, "COBRA", "ANIMALS_MM_CobraAppears", BorderAquaBlue, "KingCobra", 4, "KingCobra", "Cobra"},
    });
}();

/// None for NONE.
constexpr const AnimalRow* RowOf(eAnimal animal) {
    auto row = std::ranges::find(Animals, animal, &AnimalRow::Type);
    return row == Animals.end() ? nullptr : &*row;
}

inline namespace GameEnums {

/// In the order of their numbers; NONE comes first.
inline constexpr auto AnimalNames = [] {
    std::array<Engine::EnumName<eAnimal>, static_cast<std::size_t>(eAnimal::COUNT)> names{};
    names[0] = {eAnimal::NONE, "NONE"};
    for (const AnimalRow& row : Animals) names[static_cast<std::size_t>(row.Type)] = {row.Type, row.Name};
    return names;
}();
constexpr const auto& EnumNames(eAnimal) {
    return AnimalNames;
}

}  // namespace GameEnums

static_assert(Animals.size() == AnimalNames.size() - 1 &&
                  std::ranges::none_of(AnimalNames, &std::string_view::empty,
                                       &Engine::EnumName<eAnimal>::name),
              "Each animal needs one row in Animals");

}  // namespace Vexly::Gameplay
