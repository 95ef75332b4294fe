#pragma once

#include <string>
#include <string_view>

#include "game/animals/Animals.h"

namespace Vexly::Gameplay {

inline namespace GameEnums {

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
