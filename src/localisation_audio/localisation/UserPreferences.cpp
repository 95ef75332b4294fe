/*
 * Keeps the preferred locale in the saved data as its ID.
 */
#include "localisation_audio/localisation/UserPreferences.h"

#include "core/saving/SaveManager.h"

namespace Vexly::Localization::Configurations {

using Saving::SaveManager;

std::optional<Locales::Locale> UserPreferences::GetPreferredLocale() {
    // Without a save manager there is no preference to read, and SetPreferredLocale drops its
    // value silently.
    if (SaveManager::IsInstanceNull()) return {};
    return Locales::Locale::Parse(SaveManager::GetInstance().Load(PreferredLocaleKey, ""));
}

void UserPreferences::SetPreferredLocale(const std::optional<Locales::Locale>& locale) {
    if (SaveManager::IsInstanceNull()) return;
    // No locale is saved as an empty text.
    SaveManager::GetInstance().Save(PreferredLocaleKey, locale ? locale->GetID() : "");
}

}  // namespace Vexly::Localization::Configurations
