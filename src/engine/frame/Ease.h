#pragma once

#include "engine/objects/Fields.h"

namespace Engine {

/// How a motion spreads over its time. "In" starts gently, "Out" ends gently.
enum class Ease {
    Linear,
    InSine,
    OutSine,
    InOutSine,
    InQuad,
    OutQuad,
    InOutQuad,
    InCubic,
    OutCubic,
    InOutCubic,
    InQuart,
    OutQuart,
    InOutQuart,
    InQuint,
    OutQuint,
    InOutQuint,
    InExpo,
    OutExpo,
    InOutExpo,
    InCirc,
    OutCirc,
    InOutCirc,
    InElastic,
    OutElastic,
    InOutElastic,
    InBack,
    OutBack,
    InOutBack,
    InBounce,
    OutBounce,
    InOutBounce,
};

constexpr auto EnumNames(Ease) {
    return std::to_array<EnumName<Ease>>({
        {Ease::Linear, "Linear"},
        {Ease::InSine, "InSine"},
        {Ease::OutSine, "OutSine"},
        {Ease::InOutSine, "InOutSine"},
        {Ease::InQuad, "InQuad"},
        {Ease::OutQuad, "OutQuad"},
        {Ease::InOutQuad, "InOutQuad"},
        {Ease::InCubic, "InCubic"},
        {Ease::OutCubic, "OutCubic"},
        {Ease::InOutCubic, "InOutCubic"},
        {Ease::InQuart, "InQuart"},
        {Ease::OutQuart, "OutQuart"},
        {Ease::InOutQuart, "InOutQuart"},
        {Ease::InQuint, "InQuint"},
        {Ease::OutQuint, "OutQuint"},
        {Ease::InOutQuint, "InOutQuint"},
        {Ease::InExpo, "InExpo"},
        {Ease::OutExpo, "OutExpo"},
        {Ease::InOutExpo, "InOutExpo"},
        {Ease::InCirc, "InCirc"},
        {Ease::OutCirc, "OutCirc"},
        {Ease::InOutCirc, "InOutCirc"},
        {Ease::InElastic, "InElastic"},
        {Ease::OutElastic, "OutElastic"},
        {Ease::InOutElastic, "InOutElastic"},
        {Ease::InBack, "InBack"},
        {Ease::OutBack, "OutBack"},
        {Ease::InOutBack, "InOutBack"},
        {Ease::InBounce, "InBounce"},
        {Ease::OutBounce, "OutBounce"},
        {Ease::InOutBounce, "InOutBounce"},
    });
}

/// How much of the way is done after this share of the time, 0 to 1. Elastic and back leave that range on the
/// way.
float Eased(Ease ease, float share);

}  // namespace Engine
