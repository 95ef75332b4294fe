#pragma once

#include "engine/base/Event.h"
#include "engine/device/ExitPass.h"

namespace Vexly::Ratings {

/// The question for a rating. "Yes" leads to the store.
class RateThisAppDialogBuilder {
public:
    int MaxAgeGateAttempts = 2;
    Engine::Event<> Closed;

    void Show() const;

private:
    friend class RateThisAppManager;

    static void AskGrownUp(int maxAttempts);
    static void RateApp(const Engine::ExitPass& pass);

    /// Only the configuration may do without.
    bool _useAgeGate = true;
};

}  // namespace Vexly::Ratings
