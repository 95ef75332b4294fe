/*
 * Changes a text's font sizes once, when its component is created. The active locale and the
 * screen's orientation pick an entry from a list, and that entry's three sizes replace those of
 * the text. With no fitting entry the text keeps its own.
 */
#include "grownup/legal/AdjustTextBasedOnLocale.h"

#include <algorithm>

#include "engine/device/Screen.h"
#include "localisation_audio/localisation/ILocalizationService.h"

namespace Vexly::LegalRequirements::Popup {

void AdjustTextBasedOnLocale::TextOverrideData::Fields(Engine::FieldVisitor& f) {
    f("FontSize", FontSize);
    f("MinTextSize", MinTextSize);
    f("MaxTextSize", MaxTextSize);
    f("Orientation", Orientation);
    f("LocaleId", LocaleId);
}

void AdjustTextBasedOnLocale::Fields(Engine::FieldVisitor& f) {
    f("_textToAdjust", _textToAdjust);
    f("_overrideData", _overrideData);
}

bool AdjustTextBasedOnLocale::DeviceOrientationMatches(TextOrientationOptions orientationToCheck) {
    // A square screen counts as landscape, since width must be less than height: 1080 by 1920 is
    // portrait, 1000 by 1000 isn't.
    bool isPortrait = Engine::Screen::Width < Engine::Screen::Height;
    return isPortrait == (orientationToCheck == TextOrientationOptions::Portrait);
}

void AdjustTextBasedOnLocale::OnCreated() {
    std::string locale = Localization::Services::ILocalizationService::GetActiveLocaleID();
    auto place = std::ranges::find_if(_overrideData, [&](const TextOverrideData& data) {
        return data.LocaleId == locale && DeviceOrientationMatches(data.Orientation);
    });
    if (!_textToAdjust || locale.empty() || place == _overrideData.end()) return;
    // Starts from the present font data, so that everything but the three sizes is kept.
    Engine::FontData font = _textToAdjust->GetFontData();
    font.FontSize = static_cast<float>(place->FontSize);
    font.MinSize = static_cast<float>(place->MinTextSize);
    font.MaxSize = static_cast<float>(place->MaxTextSize);
    _textToAdjust->SetFontData(std::move(font));
}

}  // namespace Vexly::LegalRequirements::Popup
