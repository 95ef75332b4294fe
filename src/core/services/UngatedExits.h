#pragma once

#include "engine/device/ExitPass.h"

namespace Vexly {
namespace Analytics::Debugging {
class TelemetryConsole;
}
namespace CrossPromo {
class CrossPromoItem;
}
namespace Legal {
class OpenLinkButtonEffect;
}
namespace Ratings {
class RateThisAppDialogBuilder;
}
namespace Settings::ButtonEffects {
class AgeGateButtonEffect;
}
namespace VexlyNetwork::Hub::Services {
class VexlyNetworkHubAdService;
}
}  // namespace Vexly

namespace Vexly::Core {

/// Those who may lead out of the game without a gate. Nobody else gets a pass here.
class UngatedExits {
    static Engine::ExitPass GetPass() { return {}; }

    // Where a document says that no grown-up is needed.
    friend class CrossPromo::CrossPromoItem;
    friend class Legal::OpenLinkButtonEffect;
    friend class Ratings::RateThisAppDialogBuilder;
    friend class Settings::ButtonEffects::AgeGateButtonEffect;
    friend class VexlyNetwork::Hub::Services::VexlyNetworkHubAdService;
    // Only developers see it.
    friend class Analytics::Debugging::TelemetryConsole;
};

}  // namespace Vexly::Core
