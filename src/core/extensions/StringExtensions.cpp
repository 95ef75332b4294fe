/*
 * Raises the first character of each word and lowers the others, by code points rather than bytes.
 */
#include "core/extensions/StringExtensions.h"

namespace Vexly::Extensions {

namespace Unicode = Engine::Unicode;

std::optional<std::string> StringExtensions::ToTitleCaseInvariant(std::string_view self, char32_t delimiter) {
    if (self.empty()) return {};
    std::string result;
    bool beginsWord = true;
    for (std::size_t i = 0; i < self.size();) {
        char32_t character = Unicode::Next(self, i);
        character = beginsWord ? Unicode::ToUpper(character) : Unicode::ToLower(character);
        Unicode::Append(result, character);
        // Delimiters in a row keep the flag set: with '_', "MY__ITEM" becomes "My__Item".
        beginsWord = character == delimiter;
    }
    return result;
}

}  // namespace Vexly::Extensions
