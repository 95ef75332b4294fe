#pragma once

#include <optional>

#include "localisation_audio/localisation/Locale.h"

namespace Vexly::Localization::Configurations {

/// The language that the player chose, or that the first run found.
class UserPreferences {
public:
    static constexpr const char* PreferredLocaleKey =
        "Vexly.Localization.Configurations.UserPreferences.PreferredLocale";

    static std::optional<Locales::Locale> GetPreferredLocale();
    static void SetPreferredLocale(const std::optional<Locales::Locale>& locale);
};

}  // namespace Vexly::Localization::Configurations
