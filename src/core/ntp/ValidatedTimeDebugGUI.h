#pragma once

#include "engine/objects/Component.h"

namespace Vexly::Ntp {

/// Shows the trusted clock over the whole screen: green while it can be trusted, else red.
class ValidatedTimeDebugGUI : public Engine::Component {
public:
    void OnDrawGui() override;
};

}  // namespace Vexly::Ntp
