#pragma once

#include <memory>
#include <vector>

#include "engine/text/Font.h"
#include "localisation_audio/localisation/Locale.h"

namespace Vexly::Localization::Assets {

using Locales::Locale;

/// The font that texts get in languages which their own font can't write.
struct LocalizedFont {
    std::shared_ptr<Engine::Font> Font;
    /// Added to the place of a text.
    Engine::Vector3 Offset{1, 1, 1};
    /// Factor on the size of its characters.
    float Scale = 1;
    std::vector<Locale> Locales;
    /// It stands in for these alone; for any font when there are none.
    std::vector<std::shared_ptr<Engine::Font>> ReplacedFonts;

    /// Without a font, only one that stands in for any does.
    bool CanReplace(const std::shared_ptr<Engine::Font>& font) const;

    void Fields(Engine::FieldVisitor& f);
};

}  // namespace Vexly::Localization::Assets
