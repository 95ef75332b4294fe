#pragma once

namespace Vexly::AgeGates {
class AgeGateView;
}
namespace Vexly::Core {
class UngatedExits;
}

namespace Engine {

/// Children play here, so whoever opens a store, a page or a mail hands over a pass. A grown-up gets it at
/// the gate; only those whom UngatedExits names do without.
class ExitPass {
    ExitPass() = default;
    friend class Vexly::AgeGates::AgeGateView;
    friend class Vexly::Core::UngatedExits;
};

}  // namespace Engine
