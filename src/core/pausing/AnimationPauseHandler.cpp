#include "core/pausing/AnimationPauseHandler.h"

#include "core/pausing/PauseManager.h"
#include "engine/frame/ClipPlayer.h"
#include "engine/objects/Scene.h"

namespace Vexly::Pausing {

namespace {

std::vector<Engine::Ref<Engine::ClipPlayer>>& Held() {
    static std::vector<Engine::Ref<Engine::ClipPlayer>> held;
    return held;
}

}  // namespace

void AnimationPauseHandler::Initialize() {
    PauseManager::Paused.Add(OnPaused);
    PauseManager::Resumed.Add(OnResumed);
}

void AnimationPauseHandler::OnPaused() {
    for (Engine::ClipPlayer* player : Engine::FindComponents<Engine::ClipPlayer>()) {
        // One that somebody else has disabled stays so after the pause.
        if (!player->IsEnabled() || !player->IsPlaying()) continue;
        player->SetEnabled(false);
        Held().push_back(player);
    }
}

void AnimationPauseHandler::OnResumed() {
    for (const auto& player : std::exchange(Held(), {})) {
        if (player) player->SetEnabled(true);
    }
}

}  // namespace Vexly::Pausing
