#pragma once

#include "engine/base/Event.h"
#include "engine/device/ExitPass.h"

namespace Vexly::Ratings {

/// The question for a rating. "Yes" leads to the store.
class RateThisAppDialogBuilder {
public:
    bool UseAgeGate = true;
    int MaxAgeGateAttempts = 2;
    Engine::Event<> Closed;

    void Show() const;

private:
    static void AskGrownUp(int maxAttempts);
    static void RateApp(const Engine::ExitPass& pass);
};

}  // namespace Vexly::Ratings
