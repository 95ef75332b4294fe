#pragma once

#include <string>
#include <string_view>

#include "engine/base/EnumNames.h"

namespace Vexly::VexlyNetwork::Hub {

/// How the app that is promoted first moves on.
struct VexlyNetworkHubCycle {
    enum class eType {
        /// The same app always comes first.
        NoCycle,
        /// Moves on while the program runs; the next run starts over.
        SessionCycle,
        /// Moves on, and the next run continues from there.
        ResumeCycle
    };
    friend constexpr auto EnumNames(eType) {
        using enum eType;
        return std::to_array<Engine::EnumName<eType>>(
            {{NoCycle, "NoCycle"}, {SessionCycle, "SessionCycle"}, {ResumeCycle, "ResumeCycle"}});
    }

    /// In any case of letters; what names none is NoCycle.
    static eType CycleType(std::string_view type);
};

/// The place in a list of apps at which a promotion is.
struct AppCycle {
    VexlyNetworkHubCycle::eType Type = VexlyNetworkHubCycle::eType::NoCycle;
    /// Keeps the place between runs.
    std::string SaveKey;
    int Index = 0;

    /// Takes up the place where its type says; one that such a list doesn't have is the first.
    void Load(int appCount);
    /// After the last app comes the first.
    void MoveOn(int appCount) { Index = appCount > 0 ? (Index + 1) % appCount : 0; }
    void Save() const;
};

}  // namespace Vexly::VexlyNetwork::Hub
