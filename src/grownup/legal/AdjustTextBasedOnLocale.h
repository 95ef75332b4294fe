/*
 * Declares a component that holds a text and a list of size overrides, each bound to one locale
 * and one screen orientation. A language that needs both orientations takes two entries.
 */
#pragma once

#include "engine/base/EnumNames.h"
#include "engine/canvas/CanvasText.h"

namespace Vexly::LegalRequirements::Popup {

enum class TextOrientationOptions { Landscape, Portrait };
constexpr auto EnumNames(TextOrientationOptions) {
    using enum TextOrientationOptions;
    // A new orientation needs its name here, too.
    return std::to_array<Engine::EnumName<TextOrientationOptions>>(
        {{Landscape, "Landscape"}, {Portrait, "Portrait"}});
}

/// Gives a text other sizes in some languages.
class AdjustTextBasedOnLocale : public Engine::Component {
public:
    struct TextOverrideData {
        int FontSize = 0;
        int MinTextSize = 0;
        int MaxTextSize = 0;
        TextOrientationOptions Orientation = TextOrientationOptions::Landscape;
        // Compared as a whole: "en" doesn't fit an active locale "en-US".
        std::string LocaleId;

        void Fields(Engine::FieldVisitor& f);
    };

    void Fields(Engine::FieldVisitor& f) override;
    /// The first entry that fits counts.
    void OnCreated() override;

    // Looks at the screen at the moment of the call; OnCreated asks once, so turning the device
    // later changes nothing.
    static bool DeviceOrientationMatches(TextOrientationOptions orientationToCheck);

private:
    Engine::Ref<Engine::CanvasText> _textToAdjust;
    std::vector<TextOverrideData> _overrideData;
};

}  // namespace Vexly::LegalRequirements::Popup
