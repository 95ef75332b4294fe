#pragma once

#include <string>
#include <string_view>

#include "engine/base/EnumNames.h"

namespace Vexly::Gameplay {

inline namespace GameEnums {

/// The numbers are those of stored settings.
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
};
/// In the order of their numbers; NONE comes first.
constexpr auto EnumNames(eAnimal) {
    using enum eAnimal;
    return std::to_array<Engine::EnumName<eAnimal>>({{NONE, "NONE"},
                                                     {ANTEATER, "ANTEATER"},
                                                     {CHAMELEON, "CHAMELEON"},
                                                     {COBRA, "COBRA"},
                                                     {CROCODILE, "CROCODILE"},
                                                     {DOLPHIN, "DOLPHIN"},
                                                     {EAGLE, "EAGLE"},
                                                     {ELEPHANT, "ELEPHANT"},
                                                     {FISH, "FISH"},
                                                     {FLAMINGO, "FLAMINGO"},
                                                     {FOX, "FOX"},
                                                     {FROG, "FROG"},
                                                     {HARE, "HARE"},
                                                     {LION, "LION"},
                                                     {OCTOPUS, "OCTOPUS"},
                                                     {OWL, "OWL"},
                                                     {PANDA, "PANDA"},
                                                     {PLATYPUS, "PLATYPUS"},
                                                     {SALAMANDER, "SALAMANDER"},
                                                     {TIGER, "TIGER"},
                                                     {WOLF, "WOLF"}});
}

/// What an animal hides by.
enum class eCamouflageType { Fur, Skin };
constexpr auto EnumNames(eCamouflageType) {
    using enum eCamouflageType;
    return std::to_array<Engine::EnumName<eCamouflageType>>({{Fur, "Fur"}, {Skin, "Skin"}});
}

/// The corner in which the narrator appears.
enum class VOAnchorPositions { BOTTOM_LEFT, BOTTOM_RIGHT, TOP_LEFT, TOP_RIGHT };
constexpr auto EnumNames(VOAnchorPositions) {
    using enum VOAnchorPositions;
    return std::to_array<Engine::EnumName<VOAnchorPositions>>({{BOTTOM_LEFT, "BOTTOM_LEFT"},
                                                               {BOTTOM_RIGHT, "BOTTOM_RIGHT"},
                                                               {TOP_LEFT, "TOP_LEFT"},
                                                               {TOP_RIGHT, "TOP_RIGHT"}});
}

/// "TOP_LEFT" to "TopLeft"
std::string EnumToAssetName(std::string_view enumValue);
/// The name of an animal everywhere outside the code: in save keys, files, documents and telemetry.
std::string AssetNameOf(eAnimal animal);
/// NONE for a name that no animal has.
eAnimal FindAnimal(std::string_view assetName);

}  // namespace GameEnums

}  // namespace Vexly::Gameplay
