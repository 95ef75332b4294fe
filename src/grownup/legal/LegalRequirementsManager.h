#pragma once

#include "grownup/legal/LegalPopupConfiguration.h"

namespace Vexly::Legal {

/// Knows whether the player still has to confirm the notice. That is so once for each version of the program
/// and for each notice.
class LegalRequirementsManager {
public:
    struct SaveKeys {
        static constexpr const char* LastShownAppVersion = "LastShownAppVersion";
        static constexpr const char* LastShownConfigKey = "LastShownConfigKey";
    };

    static void Initialize();
    /// None before Initialize.
    static LegalPopupConfiguration* GetConfiguration() { return s_configuration.Get(); }

    static bool ShouldShowPopup();
    static void SaveLastShown();
    /// Whether the key has a text in the player's language.
    static bool HasLocalizedString(const std::string& key);

private:
    static bool ShouldShowCurrentPopup();

    static inline Engine::Ref<LegalPopupConfiguration> s_configuration;
};

}  // namespace Vexly::Legal
