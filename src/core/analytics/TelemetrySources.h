#pragma once

#include <functional>
#include <string>

#include "engine/base/Event.h"

namespace Vexly::Analytics {

/// What telemetry asks of modules above the core. Each of them sets its own functions while the program
/// registers its modules:
///     TelemetrySources::StoreCurrency = [] { return StoreLocalization::GetLocale().GetCurrencyCode(); };
/// An empty text means unknown, as does a module that isn't there.
struct TelemetrySources {
    using Text = std::function<std::string()>;
    using Flag = std::function<bool()>;

    /// A text of the game in the current language, by its key.
    static inline std::function<std::string(const std::string&)> LocalizedText = [](const std::string&) {
        return std::string();
    };
    /// The current language, as in "fr-CA".
    static inline Text LocaleId = [] { return ""; };
    /// Of the device's own locale, as in "CA".
    static inline Text DeviceRegion = [] { return ""; };
    /// Of the store's account, as in "CAD".
    static inline Text StoreCurrency = [] { return ""; };
    static inline Flag IsMusicEnabled = [] { return true; };
    static inline Flag IsSoundEffectsEnabled = [] { return true; };
    static inline Flag IsVoiceoverEnabled = [] { return true; };

    /// To be raised when the language or the store's country has changed.
    static inline Engine::Event<> Changed;
};

}  // namespace Vexly::Analytics
