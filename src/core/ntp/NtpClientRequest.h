#pragma once

#include <future>
#include <memory>
#include <string>
#include <vector>

#include "core/utilities/Timer.h"
#include "engine/base/Clock.h"
#include "engine/network/Udp.h"

namespace Vexly::Ntp {

/// One question for the time. Datagrams get lost, so it is asked several times, each time at the next of the
/// host's addresses; a late answer still counts.
class NtpClientRequest {
public:
    enum class State { Waiting, Answered, TimedOut };

    /// An attempt fails when nothing happens for so many seconds of game time.
    NtpClientRequest(std::string hostName, std::uint16_t port, float timeoutDuration);

    /// To be called once a frame until it no longer waits.
    State Update();
    Engine::Clock::Instant GetResult() const { return _result; }
    /// Why the server couldn't be asked; empty when it could.
    const std::string& GetTrouble() const { return _trouble; }

private:
    static constexpr std::size_t AttemptCountMax = 5;

    void Send();
    void LookUpAddresses();
    void TakeAddresses();
    void AskServer();
    State Receive();

    const std::string _hostName;
    const std::uint16_t _port;
    Utilities::Timer _timer;
    std::future<std::vector<std::string>> _lookUp;
    std::vector<std::string> _addresses;
    /// Of the attempts so far; none where an attempt has nothing to wait for.
    std::unique_ptr<Engine::UdpSocket> _sockets[AttemptCountMax];
    std::size_t _attemptCount = 0;
    Engine::Clock::Instant _result;
    std::string _trouble;
};

}  // namespace Vexly::Ntp
