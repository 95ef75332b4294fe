/*
 * Decides whether a font may stand in for another, and names its fields for the visitor.
 */
#include "localisation_audio/localisation/LocalizedFont.h"

#include <algorithm>

namespace Vexly::Localization::Assets {

bool LocalizedFont::CanReplace(const std::shared_ptr<Engine::Font>& font) const {
    if (ReplacedFonts.empty()) return true;
    // Compares pointers: only the same font object matches, not an equal copy.
    return font && std::ranges::find(ReplacedFonts, font) != ReplacedFonts.end();
}

void LocalizedFont::Fields(Engine::FieldVisitor& f) {
    f("_font", Font);
    f("_offset", Offset);
    f("_scale", Scale);
    f("_locales", Locales);
    f("_replacedFonts", ReplacedFonts);
}

}  // namespace Vexly::Localization::Assets
