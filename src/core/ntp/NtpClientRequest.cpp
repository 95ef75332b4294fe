/*
 * Asks a server for the time over UDP without holding up the frame. The host name is looked up on
 * a thread of its own; once Update finds the addresses ready, it sends the datagram and from then
 * on checks the sockets and the timer. An attempt that times out is followed by one at the next
 * address, five in all, while earlier sockets stay open for late answers.
 */
#include "core/ntp/NtpClientRequest.h"

#include <thread>

#include "core/ntp/NtpDatagram.h"
#include "engine/base/Errors.h"

namespace Vexly::Ntp {

NtpClientRequest::NtpClientRequest(std::string hostName, std::uint16_t port, float timeoutDuration)
    : _hostName(std::move(hostName)), _port(port), _timer(timeoutDuration) {
    Send();
}

void NtpClientRequest::Send() {
    // Comes first because AskServer hands this start time to its socket.
    _timer.Start();
    try {
        // While a look-up is still running neither branch applies, and the attempt only restarts
        // the timer.
        if (!_addresses.empty())
            AskServer();
        else if (!_lookUp.valid())
            LookUpAddresses();
    } catch (const std::exception& error) {
        // Not rethrown: the attempt fails by its time-out.
        _trouble = error.what();
    }
}

void NtpClientRequest::LookUpAddresses() {
    std::packaged_task<std::vector<std::string>()> task(
        [host = _hostName] { return Engine::LookUpHost(host); });
    _lookUp = task.get_future();
    // That can take long, and neither the request nor the program waits for it when it ends.
    std::thread(std::move(task)).detach();
}

void NtpClientRequest::TakeAddresses() {
    if (!_lookUp.valid() || _lookUp.wait_for(std::chrono::seconds(0)) != std::future_status::ready) return;
    try {
        // get() leaves the future invalid even when it throws, so after a failed look-up the next
        // Send starts another.
        _addresses = _lookUp.get();
    } catch (const Engine::IoError& error) {
        _trouble = error.what();
    }
    // Gives the attempt under way its full time again after a slow look-up, without counting a new
    // one.
    if (!_addresses.empty()) Send();
}

void NtpClientRequest::AskServer() {
    // With two addresses, attempts 0 to 4 go to addresses 0, 1, 0, 1, 0.
    const std::string& address = _addresses[_attemptCount % _addresses.size()];
    auto socket = std::make_unique<Engine::UdpSocket>(address, _port, _timer.GetStartTime());
    socket->Send(NtpDatagram(NtpMode::Client, NtpVersion::V4, LeapSecondIndicator::NoWarning).GetBytes());
    _sockets[_attemptCount] = std::move(socket);
}

NtpClientRequest::State NtpClientRequest::Update() {
    TakeAddresses();
    // Read before the timer is checked, so that an answer arriving in the last frame of an attempt
    // still wins.
    State state = Receive();
    _timer.Update();
    if (state == State::Waiting && _timer.IsDone()) state = State::TimedOut;
    if (state != State::TimedOut) return state;
    // The fifth failure raises the count to 5, one past the last socket, so the caller has to stop
    // updating then.
    if (++_attemptCount == AttemptCountMax) return State::TimedOut;
    Send();
    return State::Waiting;
}

/// Timed out means that the latest attempt has nothing more to wait for.
NtpClientRequest::State NtpClientRequest::Receive() {
    for (auto& socket : _sockets) {
        if (!socket) continue;
        try {
            auto answer = socket->TryReceive(NtpDatagram::Size);
            if (!answer) continue;
            std::uint64_t timestamp = NtpDatagram(*answer).GetTransmitTimestamp();
            if (timestamp) {
                _result = NtpDatagram::ToInstant(timestamp);
                return State::Answered;
            }
        } catch (const Engine::Error&) {
            // A malformed answer counts as no answer.
        }
        // This socket brought an error or an empty timestamp. If it belongs to the latest attempt,
        // Update moves on at once; an older one is merely dropped.
        socket.reset();
        if (&socket == &_sockets[_attemptCount]) return State::TimedOut;
    }
    return State::Waiting;
}

}  // namespace Vexly::Ntp
