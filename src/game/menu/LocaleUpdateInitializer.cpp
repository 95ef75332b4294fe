/*
 * Turns the language number found in an old save into a locale, and does so once. The number picks
 * a code from a table, the parsed locale is given to the localization service as both the current
 * and the preferred one, and the key is then cleared. When the save, the service or a usable
 * number is lacking, the answer is false and the save stays untouched.
 */
#include "game/menu/LocaleUpdateInitializer.h"

#include <array>

#include "core/saving/SaveManager.h"
#include "core/services/CoreServices.h"
#include "localisation_audio/localisation/ILocalizationService.h"

namespace Vexly::UpdatingUtility {

using Localization::Locales::Locale;
using Localization::Services::ILocalizationService;
using Saving::SaveManager;

namespace {

/// By their old numbers. Those without a language were never used.
constexpr std::array LegacyLanguageCodes = {
    "af", "ar", "eu", "be", "bg", "ca", "zh", "cs", "da",      "nl",      "en", "et", "fo", "fi", "fr", "de",
    "el", "he", "hu", "is", "id", "it", "ja", "ko", "lv",      "lt",      "nn", "pl", "pt", "ro", "ru", "hr",
    "sk", "sl", "es", "sv", "th", "tr", "uk", "vi", "zh-Hans", "zh-Hant", "xx", "",   "",   "",   "",   "",
    "",   "",   "",   "",   "",   "",   "",   "",   "",        "",        "",   "",   "",   "ms", "hi",
};

// With 10 this parses "en"; the -1 that stands for no saved number gives nothing.
std::optional<Locale> FindLocale(int code) {
    // The sign is tested before the cast, which would turn a negative number into a huge index.
    bool isKnown = code >= 0 && code < static_cast<int>(LegacyLanguageCodes.size());
    return isKnown ? Locale::Parse(LegacyLanguageCodes[static_cast<std::size_t>(code)]) : std::nullopt;
}

}  // namespace

bool LocaleUpdateInitializer::SetLocaleUponVersionUpdate() {
    if (SaveManager::IsInstanceNull()) return false;
    SaveManager& save = SaveManager::GetInstance();
    std::optional<Locale> locale = FindLocale(save.Load(OLD_SAVE_LANG_KEY, -1));
    auto localization = Core::CoreServices::Get<ILocalizationService>();
    if (!locale || !localization) return false;
    localization->SetLocale(*locale);
    localization->SetPreferredLocale(*locale);
    // Other devices learn from the cloud that it was taken over.
    save.Save(OLD_SAVE_LANG_KEY, -1);
    // A later call loads the default of -1 again and returns false.
    save.Remove(OLD_SAVE_LANG_KEY);
    return true;
}

}  // namespace Vexly::UpdatingUtility
