/*
 * Asks the Java side over the bridge for the device's locale id and for formatted amounts of
 * money. The id gets current language codes before it is parsed.
 */
#include "localisation_audio/localisation/AndroidInterop.h"

#include "engine/device/Bridge.h"

namespace Vexly::Localization::Interop {

using Locales::Locale;

namespace {

/// Old devices still report codes that were replaced long ago.
struct Substitution {
    std::string_view obsolete;
    std::string_view current;
};
constexpr Substitution LanguageCodeSubstitutions[] = {{"in-", "id-"}, {"iw-", "he-"}, {"ji-", "yi-"}};

}  // namespace

std::optional<Locale> AndroidInterop::GetCurrentLocale() {
    auto id = Engine::Bridge::CallStatic(JavaClassName, MethodNames::GetLocaleID).Get<std::string>();
    for (const auto& [obsolete, current] : LanguageCodeSubstitutions) {
        // The hyphen belongs to the match: "iw-IL" becomes "he-IL", and a longer code that merely
        // begins with the same letters is left alone.
        if (id.starts_with(obsolete)) id.replace(0, obsolete.size(), current);
    }
    return Locale::Parse(id);
}

std::string AndroidInterop::FormatCurrency(const Locale& locale, double value) {
    return Engine::Bridge::CallStatic(JavaClassName, MethodNames::FormatCurrency, {locale.GetID(), value})
        .Get<std::string>();
}

}  // namespace Vexly::Localization::Interop
