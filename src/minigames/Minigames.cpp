#include "minigames/Minigames.h"

#include "engine/objects/Types.h"
#include "minigames/common/ColorAnimation.h"
#include "minigames/common/CustomMinigameView.h"
#include "minigames/common/RevealNextButton.h"
#include "minigames/common/TouchableObject.h"

namespace Vexly::Gameplay {

void RegisterMinigameTypes() {
    Engine::Types::Register<CustomMinigameView, MinigameAnimal, PictureTaker, RevealNextButton,
                            ColorAnimation, TouchableObject>();
}

}  // namespace Vexly::Gameplay
