#pragma once

#include <optional>
#include <string>

#include "localisation_audio/localisation/Locale.h"

namespace Vexly::Localization::Interop {

/// What the device itself knows of languages.
class AndroidInterop {
public:
    static constexpr const char* JavaClassName = "com.vexly.localization.Localization";
    struct MethodNames {
        static constexpr const char* GetLocaleID = "getLocaleID";
        static constexpr const char* FormatCurrency = "formatCurrency";
    };

    /// The one that the device is set to, if it has a two-letter code.
    static std::optional<Locales::Locale> GetCurrentLocale();
    static std::string FormatCurrency(const Locales::Locale& locale, double value);
};

}  // namespace Vexly::Localization::Interop
