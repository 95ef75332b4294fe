#include "game/Neighbours.h"

#include "core/saving/SaveManager.h"
#include "core/utilities/DelayCall.h"

namespace Vexly::Gameplay::Neighbours {

void EndAdAttempt() {
    Utilities::DelayCall::ByOneFrame([] { OnAdResult(); });
}

bool AreVoiceoversEnabled() {
    return Saving::SaveManager::GetInstance().Load("VoiceoversEnabled", true);
}

}  // namespace Vexly::Gameplay::Neighbours
