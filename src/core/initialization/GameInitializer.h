#pragma once

#include "core/initialization/ScriptableInitializer.h"

namespace Vexly::Initialization {

/// Sets the game up once the framework's modules are started: the asset at "Initialization/GameInitializer".
class GameInitializer : public ScriptableInitializer {
public:
    void Initialize() override {
        try {
            InitializeGame();
            OnSuccess();
        } catch (...) {
            OnFailure();
            throw;
        }
    }

protected:
    virtual void InitializeGame() = 0;
};

}  // namespace Vexly::Initialization
