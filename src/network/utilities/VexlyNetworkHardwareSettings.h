#pragma once

#include <string>

#include "engine/base/EnumNames.h"

namespace Vexly::VexlyNetwork::Hub::Utilities {

/// The kinds of screen for which the hub has layouts.
class VexlyNetworkHardwareSettings {
public:
    /// The names are folders of content.
    enum class ePlayerAspect { None, _4x3, _2x1, _16x9, _3x4, _1x2, _9x16 };
    friend constexpr auto EnumNames(ePlayerAspect) {
        using enum ePlayerAspect;
        return std::to_array<Engine::EnumName<ePlayerAspect>>({{None, "None"},
                                                               {_4x3, "_4x3"},
                                                               {_2x1, "_2x1"},
                                                               {_16x9, "_16x9"},
                                                               {_3x4, "_3x4"},
                                                               {_1x2, "_1x2"},
                                                               {_9x16, "_9x16"}});
    }

    static bool IsPortrait();
    static ePlayerAspect GetPlayerAspect();
    /// For telemetry, as in "16:9"; "Others" for all that are rare.
    static std::string GetAspectRatio();
};

}  // namespace Vexly::VexlyNetwork::Hub::Utilities
