/*
 * Turns an asset's name into upper-case words joined by underscores, in one pass over its code
 * points.
 */
#include "core/extensions/EnumExtensions.h"

namespace Vexly::Extensions {

namespace Unicode = Engine::Unicode;

std::string EnumExtensions::AssetNameToEnum(std::string_view name) {
    std::string result;
    bool followsLetter = false;
    for (std::size_t i = 0; i < name.size();) {
        char32_t character = Unicode::Next(name, i);
        char32_t upper = Unicode::ToUpper(character);
        bool isLetter = Unicode::IsLetter(character);
        bool isUpper = isLetter && Unicode::ToLower(character) != character;
        // Only a letter before it brings the underscore: "item12" gives "ITEM_12" and "2Go" gives
        // "2GO", while "HDIcon" gives "H_D_ICON".
        if (followsLetter && (!isLetter || isUpper)) result += '_';
        Unicode::Append(result, upper);
        followsLetter = isLetter;
    }
    return result;
}

}  // namespace Vexly::Extensions
