#pragma once

#include <memory>
#include <optional>
#include <vector>

#include "engine/drawing/Texture.h"

namespace Vexly::Gameplay::Drawing {

/// How hard a brush presses on each texel around the place where it is put down.
struct Stamp {
    /// Where its left bottom texel lies.
    int left = 0;
    int bottom = 0;
    Engine::Image pressure;
};

/// A brush's picture, of which only the opacity counts, in the size in which it paints. Stamps are made when
/// they are first needed, and kept.
class BrushStamps {
public:
    void SetBrush(std::shared_ptr<const Engine::Texture> brush, float scale);

    /// The picture comes to lie upside down, or at an angle that looks random but is always the same at one
    /// place. None without a brush.
    const Stamp* At(Engine::Vector2 place, bool isTurned);

private:
    /// To half a texel, which is finer than anybody sees.
    static constexpr int Shifts = 2;
    static constexpr int Turns = 32;

    /// In texels.
    Engine::Vector2 GetSize() const;
    /// The direction is where the right of the picture points.
    Stamp Make(Engine::Vector2 shift, Engine::Vector2 direction) const;
    /// The texel is given by its left bottom corner, counted from the middle of the stamp.
    std::uint8_t PressureOn(Engine::Vector2 texel, Engine::Vector2 direction) const;
    /// The place is given in shares of the picture.
    float PressureAt(Engine::Vector2 share) const;

    std::shared_ptr<const Engine::Texture> _brush;
    std::uint64_t _brushVersion = 0;
    float _scale = 1;
    Engine::Image _picture;
    std::vector<std::optional<Stamp>> _shifted;
    std::vector<std::optional<Stamp>> _turned;
};

}  // namespace Vexly::Gameplay::Drawing
