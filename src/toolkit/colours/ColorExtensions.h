#pragma once

#include <string_view>

#include "engine/base/Color.h"

namespace Vexly::Colors {

inline namespace ColorExtensions {

// An amount of 1 gives black or white; hue, saturation and alpha stay.

Engine::Color Darken(Engine::Color self, float amount);
Engine::Color32 Darken(Engine::Color32 self, float amount);
Engine::Color Lighten(Engine::Color self, float amount);

/// Reads "RGBA(1.000, 0.500, 0.000, 1.000)". White, with a warning, for anything else.
Engine::Color Parse(std::string_view colorString);

}  // namespace ColorExtensions

}  // namespace Vexly::Colors
