#pragma once

#include <string>
#include <string_view>

namespace Vexly::Localization::Locales {

/// For languages stored by early versions of the program, as "EN", "en_US" or "ES_LA".
class LegacyLocaleUtility {
public:
    /// The id of today; empty for a blank text.
    static std::string GetProperLanguageString(std::string_view oldLanguageId);
    static bool IsLegacyLanguageCode(std::string_view language);
};

}  // namespace Vexly::Localization::Locales
