#pragma once

#include "engine/base/Color.h"

namespace Vexly::Extensions {

inline namespace ColorExtensions {

constexpr Engine::Color Premultiply(Engine::Color self) {
    return {self.r * self.a, self.g * self.a, self.b * self.a, self.a};
}

}  // namespace ColorExtensions

inline namespace PackedColorExtensions {

constexpr Engine::Color32 Invert(Engine::Color32 self, bool includeAlpha) {
    auto inverse = [](std::uint8_t channel) { return static_cast<std::uint8_t>(255 - channel); };
    return {inverse(self.r), inverse(self.g), inverse(self.b), includeAlpha ? inverse(self.a) : self.a};
}

}  // namespace PackedColorExtensions

}  // namespace Vexly::Extensions
