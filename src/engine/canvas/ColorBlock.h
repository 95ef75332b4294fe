#pragma once

#include "engine/base/Color.h"
#include "engine/objects/Fields.h"

namespace Engine {

/// The colours of a control in its states.
struct ColorBlock {
    Color Normal{1, 1, 1, 1};
    Color Highlighted{245 / 255.0f, 245 / 255.0f, 245 / 255.0f, 1};
    Color Pressed{200 / 255.0f, 200 / 255.0f, 200 / 255.0f, 1};
    Color Disabled{200 / 255.0f, 200 / 255.0f, 200 / 255.0f, 128 / 255.0f};
    float Multiplier = 1;
    /// Seconds.
    float FadeDuration = 0.1f;

    /// All colours transparent, and no time to fade.
    static constexpr ColorBlock Zero() {
        return {Color::Clear, Color::Clear, Color::Clear, Color::Clear, 0, 0};
    }

    void Fields(FieldVisitor& f) {
        f("normal", Normal);
        f("highlighted", Highlighted);
        f("pressed", Pressed);
        f("disabled", Disabled);
        f("multiplier", Multiplier);
        f("fadeDuration", FadeDuration);
    }
    bool operator==(const ColorBlock&) const = default;
};

}  // namespace Engine
