#pragma once

#include <cstdint>

namespace Vexly::Gameplay::Drawing {

/// The tooth of the paper that every canvas is made of: wax first reaches its peaks, and its valleys only
/// under pressure. The pattern repeats after `Size` texels, seamlessly.
class Paper {
public:
    static constexpr int Size = 256;

    static const Paper& Get();

    /// 0 to 255, each about equally often.
    const std::uint8_t* GetHeights(int row) const { return _heights[row & (Size - 1)]; }

private:
    Paper();

    std::uint8_t _heights[Size][Size];
};

}  // namespace Vexly::Gameplay::Drawing
