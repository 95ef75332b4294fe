#pragma once

#include "core/initialization/GameInitializer.h"

namespace Vexly::Gameplay {

/// Sets the game up: sound, the narrator, and what is known of the player's animals.
class AnimalsInitializer : public Initialization::GameInitializer {
protected:
    void InitializeGame() override;
};

}  // namespace Vexly::Gameplay
