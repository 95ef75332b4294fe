/*
 * Converts enum names to asset names, and finds an animal again by converting each name and
 * comparing, so that both directions follow one rule.
 */
#include "game/animals/GameEnums.h"

#include "engine/culture/Unicode.h"

namespace Vexly::Gameplay::GameEnums {

using namespace Engine;

std::string EnumToAssetName(std::string_view enumValue) {
    std::string name;
    bool startsWord = true;
    for (char32_t letter : Unicode::Decode(enumValue)) {
        // In "TOP_LEFT" the underscore itself is dropped, but it sets startsWord, so L stays a
        // capital and "EFT" becomes small.
        if (letter != U'_')
            Unicode::Append(name, startsWord ? Unicode::ToUpper(letter) : Unicode::ToLower(letter));
        startsWord = letter == U'_';
    }
    return name;
}

std::string AssetNameOf(eAnimal animal) {
    return EnumToAssetName(NameOf(animal));
}

eAnimal FindAnimal(std::string_view assetName) {
    for (const auto& [animal, name] : EnumNames(eAnimal{})) {
        if (AssetNameOf(animal) == assetName) return animal;
    }
    return eAnimal::NONE;
}

}  // namespace Vexly::Gameplay::GameEnums
