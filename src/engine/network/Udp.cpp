/*
 * Datagrams to and from one peer over the system's socket calls. Both the lookup and the
 * constructor get addresses from Resolve, which throws when there are none, so its result has at
 * least one entry. The constructor ties the socket to its peer, and Send and Receive then need no
 * address. Failures go through Check, which reads errno, so no other system call may come between
 * a failed call and it.
 */
#include "engine/network/Udp.h"

#include <netdb.h>
#include <poll.h>
#include <sys/socket.h>
#include <unistd.h>

#include <algorithm>
#include <cerrno>
#include <cmath>
#include <memory>
#include <system_error>

#include "engine/base/Errors.h"

namespace Engine {

namespace {

using Addresses = std::unique_ptr<addrinfo, decltype(&freeaddrinfo)>;

Addresses Resolve(const std::string& name, const std::string& port, int flags) {
    addrinfo wanted{};
    wanted.ai_flags = flags;
    wanted.ai_socktype = SOCK_DGRAM;
    addrinfo* found = nullptr;
    int error = getaddrinfo(name.c_str(), port.c_str(), &wanted, &found);
    if (error) throw IoError("Can't find the host " + name + ": " + gai_strerror(error));
    return {found, freeaddrinfo};
}

void Check(bool isGood, const char* action) {
    if (!isGood)
        throw IoError(std::string("Can't ") + action + ": " + std::generic_category().message(errno));
}

// Splits seconds into whole seconds and microseconds: 2.5 gives 2 and 500000, while 0 gives 0 and
// 1, the shortest wait.
timeval ToTimeval(float seconds) {
    double whole = std::floor(static_cast<double>(seconds));
    // Zero would mean to wait for ever.
    auto rest = std::max<suseconds_t>(1, static_cast<suseconds_t>((seconds - whole) * 1e6));
    return {static_cast<time_t>(whole), rest};
}

}  // namespace

std::vector<std::string> LookUpHost(const std::string& name) {
    std::vector<std::string> addresses;
    Addresses found = Resolve(name, "0", 0);
    for (const addrinfo* entry = found.get(); entry; entry = entry->ai_next) {
        char text[NI_MAXHOST];
        int error =
            getnameinfo(entry->ai_addr, entry->ai_addrlen, text, sizeof text, nullptr, 0, NI_NUMERICHOST);
        // An entry that can't be written as a number is skipped; the others keep the resolver's
        // order.
        if (!error && std::ranges::find(addresses, text) == addresses.end()) addresses.emplace_back(text);
    }
    return addresses;
}

UdpSocket::UdpSocket(const std::string& address, std::uint16_t port, float timeLimit) {
    // Takes numeric addresses only: a host name fails here at once instead of waiting for a
    // lookup.
    Addresses peer = Resolve(address, std::to_string(port), AI_NUMERICHOST);
    _socket = socket(peer->ai_family, SOCK_DGRAM | SOCK_CLOEXEC, 0);
    Check(_socket >= 0, "open a socket");
    timeval limit = ToTimeval(timeLimit);
    setsockopt(_socket, SOL_SOCKET, SO_RCVTIMEO, &limit, sizeof limit);
    setsockopt(_socket, SOL_SOCKET, SO_SNDTIMEO, &limit, sizeof limit);
    // For datagrams this sends nothing. It sets the peer, and the system then drops what others
    // send.
    if (connect(_socket, peer->ai_addr, peer->ai_addrlen) != 0) {
        // The destructor doesn't run when a constructor throws, so the socket is closed here;
        // close may change errno, which the message still needs.
        int error = errno;
        close(_socket);
        errno = error;
        Check(false, "reach the address");
    }
}

UdpSocket::~UdpSocket() {
    close(_socket);
}

void UdpSocket::Send(ByteView datagram) {
    Check(send(_socket, datagram.data(), datagram.size(), 0) >= 0, "send");
}

Bytes UdpSocket::Receive(std::size_t maximum) {
    Bytes datagram(maximum);
    ssize_t length = recv(_socket, datagram.data(), datagram.size(), 0);
    // Running into the time limit also gives -1 and so an IoError. A length of 0 is an empty
    // datagram, not an end.
    Check(length >= 0, "receive");
    datagram.resize(static_cast<std::size_t>(length));
    return datagram;
}

std::optional<Bytes> UdpSocket::TryReceive(std::size_t maximum) {
    pollfd waiting{_socket, POLLIN, 0};
    // A pending socket error also counts as ready, and Receive then throws it.
    if (poll(&waiting, 1, 0) == 0) return {};
    return Receive(maximum);
}

}  // namespace Engine
