#pragma once

#include "flow_ui/widgets/VUIToggleButton.h"

namespace Vexly::Settings::Languages {

/// The names of languages in themselves.
struct LanguageData {
    /// Qualified, it tells "Français (Canada)" from "Français". Empty for a language without a name.
    static std::string GetEndonym(const Localization::Locales::Locale& locale, bool isQualified);
};

/// Stands for one language.
class LanguageToggleButton : public UI::VUIToggleButton {
public:
    using Locale = Localization::Locales::Locale;

    /// None for a template.
    const std::optional<Locale>& GetLocale() const { return _locale; }
    /// Writes the caption in a font that has its letters.
    void SetLocale(const Locale& locale, const std::string& name);

private:
    std::optional<Locale> _locale;
};

}  // namespace Vexly::Settings::Languages
