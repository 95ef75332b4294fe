#pragma once

#include "engine/base/EnumNames.h"
#include "engine/base/Vector.h"

namespace Engine {

/// How a film fits its place.
enum class VideoAspect { NoScaling, FitVertically, FitHorizontally, FitInside, FitOutside, Stretch };
constexpr auto EnumNames(VideoAspect) {
    using enum VideoAspect;
    return std::to_array<EnumName<VideoAspect>>({{NoScaling, "NoScaling"},
                                                 {FitVertically, "FitVertically"},
                                                 {FitHorizontally, "FitHorizontally"},
                                                 {FitInside, "FitInside"},
                                                 {FitOutside, "FitOutside"},
                                                 {Stretch, "Stretch"}});
}

namespace ScalingMethods {

/// The size at which a picture is shown. Where a side is 0, the result may be infinite or no number.
using ScalingMethod = Vector2 (*)(Vector2 source, Vector2 target);
/// None for a number that is no member.
ScalingMethod GetMethod(VideoAspect aspect);
/// Width by height; 0 where a side is.
float GetAspectRatio(Vector2 size);

}  // namespace ScalingMethods

}  // namespace Engine
