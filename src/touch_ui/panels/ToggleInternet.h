#pragma once

#include "engine/objects/Component.h"

/// Keeps its object active only while the internet is reachable.
class ToggleInternet : public Engine::Component {
public:
    void OnCreated() override;

private:
    void OnNetworkReachabilityChanged(bool isReachable);
};
