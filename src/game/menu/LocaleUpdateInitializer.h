#pragma once

namespace Vexly::UpdatingUtility {

/// Takes over the language that the player chose in earlier versions, which stored a number.
class LocaleUpdateInitializer {
public:
    static constexpr const char* OLD_SAVE_LANG_KEY = "LOCALIZATION_LANGUAGE";

    /// True when an older version had saved a language, which then becomes the locale.
    static bool SetLocaleUponVersionUpdate();
};

}  // namespace Vexly::UpdatingUtility
