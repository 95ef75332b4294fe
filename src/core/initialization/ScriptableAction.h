#pragma once

#include "engine/objects/SettingsAsset.h"

namespace Vexly::Initialization {

class IInvocable {
public:
    virtual ~IInvocable() = default;
    virtual void Invoke() = 0;
};

/// An action that content can list, for example among those that end the start-up.
class ScriptableAction : public Engine::SettingsAsset, public IInvocable {};

}  // namespace Vexly::Initialization
