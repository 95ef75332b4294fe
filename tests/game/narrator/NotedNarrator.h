#pragma once

#include <string>
#include <vector>

#include "game/narrator/VOController.h"

namespace Vexly::Gameplay {

/// Also notes what is to be said.
class NotedNarrator : public VOController {
public:
    static NotedNarrator& Begin() {
        Initialize<NotedNarrator>();
        return dynamic_cast<NotedNarrator&>(GetInstance());
    }
    void PlayVO(const sVOInfo& vo, OnQueuedVOEnded onQueuedVOsEnded, bool clearCallbacks) override {
        Lines.push_back(vo.VOPath);
        VOController::PlayVO(vo, std::move(onQueuedVOsEnded), clearCallbacks);
    }

    std::vector<std::string> Lines;
};

}  // namespace Vexly::Gameplay
