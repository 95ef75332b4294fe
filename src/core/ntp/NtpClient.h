#pragma once

#include <memory>

#include "core/ntp/NtpClientRequest.h"
#include "engine/base/Event.h"

namespace Vexly::Ntp {

/// Asks the time server of the deployment settings what time it is.
class NtpClient : public Engine::Tracked {
public:
    /// Raised with the server's time, in UTC.
    Engine::Event<Engine::Clock::Instant> ResponseReceived;
    /// The server didn't answer.
    Engine::Event<> TimeoutElapsed;

    /// While a question is on its way, another one shares its answer. The time-out is that of one attempt, in
    /// seconds of game time.
    void RequestInternetTime(float timeout);

private:
    void OnFrame();
    void TellTrouble(const std::string& trouble);

    std::unique_ptr<NtpClientRequest> _activeRequest;
    /// Since the last answer. Without a network the next attempts all fail alike.
    bool _hasToldTrouble = false;
};

}  // namespace Vexly::Ntp
