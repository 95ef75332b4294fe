#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "engine/files/Bytes.h"

namespace Engine {

// Looking up and receiving wait, so they belong on worker threads. Trouble is an IoError.

/// The numeric addresses of a host, IPv4 and IPv6, none twice.
std::vector<std::string> LookUpHost(const std::string& name);

/// Exchanges datagrams with one other end.
class UdpSocket {
public:
    /// No call takes longer than the time limit, in seconds, so that the program can always end.
    UdpSocket(const std::string& address, std::uint16_t port, float timeLimit);
    ~UdpSocket();
    UdpSocket(const UdpSocket&) = delete;
    UdpSocket& operator=(const UdpSocket&) = delete;

    void Send(ByteView datagram);
    /// The next datagram; what exceeds the maximum is cut off.
    Bytes Receive(std::size_t maximum);
    /// Never waits: none when there is no datagram yet.
    std::optional<Bytes> TryReceive(std::size_t maximum);

private:
    int _socket = -1;
};

}  // namespace Engine
