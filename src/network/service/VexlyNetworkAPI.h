#pragma once

#include <string>

#include "engine/base/Event.h"
#include "engine/base/Value.h"

namespace Engine {
class HttpTransfer;
}

namespace Vexly::VexlyNetwork::Services {

/// Exchanges what is known of a player with the maker's network.
class VexlyNetworkAPI : public Engine::Tracked {
public:
    /// With the decoded answer, the text of a transfer's error, or "{}" when nothing could be sent.
    Engine::Event<const Engine::Value&> Completed;

    void RequestUserProperty(const Engine::TablePtr& userProperty, const std::string& vexlyID,
                             const std::string& appName);
    /// One of the maker's own test devices.
    static bool IsDeviceAuthenticated();

private:
    void LogAPIError(const char* message);
    void OnRequestCompleted(Engine::HttpTransfer& transfer);
};

}  // namespace Vexly::VexlyNetwork::Services
