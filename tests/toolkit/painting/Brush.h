#pragma once

#include <algorithm>
#include <cmath>
#include <memory>

#include "engine/drawing/Texture.h"

namespace Vexly::Gameplay::Drawing {

/// A round, soft brush as a crayon has it; without softness it covers everything under it.
inline std::shared_ptr<Engine::Texture> MakeBrush(int size = 64, bool isSoft = true) {
    auto brush = std::make_shared<Engine::Texture>(size, size);
    float middle = static_cast<float>(size - 1) / 2;
    for (int y = 0; y < size; ++y) {
        for (int x = 0; x < size; ++x) {
            float distance =
                std::hypot(static_cast<float>(x) - middle, static_cast<float>(y) - middle) / middle;
            float pressure = isSoft ? std::min((1 - distance) * 3, 0.75f) : 1.0f;
            brush->SetPixel(x, y, Engine::Color32(Engine::Color{1, 1, 1, distance > 1 ? 0 : pressure}));
        }
    }
    return brush;
}

}  // namespace Vexly::Gameplay::Drawing
