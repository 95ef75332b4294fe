#pragma once

#include "core/patterns/Observer.h"

namespace Vexly::Flow {

/// Brings the player's cloud up to date after each change of screens.
class CloudSyncListener : public Patterns::Observer::Observer {
public:
    bool AllowPushCloudValues = false;

    void OnFirstFrame() override;
    void OnNotify(Patterns::Observer::ISubject& subject, const Engine::Value& args) override;
};

}  // namespace Vexly::Flow
