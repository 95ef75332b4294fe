/*
 * Gives tests real servers on the loopback interface, so that network code can be tried without
 * leaving the machine. The base class binds a socket and runs a thread that polls it, and each
 * derived class passes in the function that serves one connection or datagram. The order matters:
 * a derived constructor calls Start last, and its destructor calls Stop first, because the thread
 * uses the derived members. Handlers run on that thread one after another, so whatever they share
 * with a test must be thread-safe.
 */
#pragma once

#include <arpa/inet.h>
#include <poll.h>
#include <sys/socket.h>
#include <unistd.h>

#include <atomic>
#include <functional>
#include <mutex>
#include <string>
#include <thread>
#include <vector>

#include "engine/files/Bytes.h"

namespace Engine {

/// A socket on a free port of this machine, and a thread that serves it for as long as the object lives.
class LocalServer {
public:
    std::uint16_t GetPort() const { return _port; }

protected:
    // The port in the zeroed address is 0, so bind lets the system choose a free one, and
    // getsockname then reads back which it was.
    explicit LocalServer(int type) : _socket(socket(AF_INET, type, 0)) {
        sockaddr_in address{};
        address.sin_family = AF_INET;
        address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
        socklen_t size = sizeof address;
        bind(_socket, reinterpret_cast<sockaddr*>(&address), size);
        getsockname(_socket, reinterpret_cast<sockaddr*>(&address), &size);
        _port = ntohs(address.sin_port);
    }
    ~LocalServer() { close(_socket); }

    // The poll returns after at most 20 ms without traffic, so that the loop notices _isOver;
    // waiting in accept or recvfrom instead could block Stop forever. Stop also waits for a
    // running handler to return.
    void Start(std::function<void()> serve) {
        _thread = std::thread([this, serve = std::move(serve)] {
            while (!_isOver) {
                pollfd waiting{_socket, POLLIN, 0};
                if (poll(&waiting, 1, 20) > 0) serve();
            }
        });
    }
    /// The last class calls this in its destructor, before its own members go.
    void Stop() {
        _isOver = true;
        _thread.join();
    }

    const int _socket;

private:
    std::uint16_t _port = 0;
    std::atomic<bool> _isOver = false;
    // It must be joined before it is destroyed, else the program terminates.
    std::thread _thread;
};

/// Answers every request with what its handler returns. The handler runs on the server's thread.
class LocalHttpServer : LocalServer {
public:
    struct Request {
        std::string method;
        /// Path and query, as sent.
        std::string target;
        /// The header lines, as sent.
        std::string headers;
        std::string body;
    };
    struct Reply {
        std::string body;
        /// 0 hangs up without an answer.
        int status = 200;
        /// Each with its line break, "\r\n".
        std::string headers = {};
    };
    using Handler = std::function<Reply(const Request&)>;

    explicit LocalHttpServer(Handler handler) : LocalServer(SOCK_STREAM), _handler(std::move(handler)) {
        // Connections queue up from here on, so a client may connect as soon as the constructor
        // returns.
        listen(_socket, SOMAXCONN);
        Start([this] { Serve(); });
    }
    ~LocalHttpServer() { Stop(); }

    /// Ends with "/".
    std::string GetUrl() const { return "http://127.0.0.1:" + std::to_string(GetPort()) + "/"; }
    // Returns a copy, since the server's thread may add to the list at any time.
    std::vector<Request> GetRequests() const {
        std::lock_guard lock(_mutex);
        return _requests;
    }

private:
    // Takes one request per connection. It is recorded before the handler runs, and the lock is
    // released first, so a slow handler doesn't hold up GetRequests.
    void Serve() {
        int connection = accept(_socket, nullptr, nullptr);
        Request request = Read(connection);
        {
            std::lock_guard lock(_mutex);
            _requests.push_back(request);
        }
        Reply reply = _handler(request);
        if (reply.status) {
            std::string text = "HTTP/1.1 " + std::to_string(reply.status) + " Test\r\nConnection: close\r\n" +
                               "Content-Length: " + std::to_string(reply.body.size()) + "\r\n" +
                               reply.headers + "\r\n";
            // The answer to HEAD still gives the body's length, but leaves the body out.
            if (request.method != "HEAD") text += reply.body;
            for (std::size_t sent = 0; sent < text.size();) {
                // One send may take only a part of the text. MSG_NOSIGNAL turns writing to a
                // client that has hung up into an error instead of a signal that ends the tests.
                ssize_t count = send(connection, text.data() + sent, text.size() - sent, MSG_NOSIGNAL);
                if (count <= 0) break;
                sent += static_cast<std::size_t>(count);
            }
        }
        close(connection);
    }

    static Request Read(int connection) {
        std::string text;
        std::size_t headerEnd = std::string::npos;
        std::size_t length = 0;
        char part[4096];
        // Reads until the blank line is found, then until the announced body is there: with the
        // header's end at 60 and a length of 7, until 60 + 4 + 7 = 71 bytes.
        while (headerEnd == std::string::npos || text.size() < headerEnd + 4 + length) {
            ssize_t count = recv(connection, part, sizeof part, 0);
            if (count <= 0) break;
            text.append(part, static_cast<std::size_t>(count));
            headerEnd = text.find("\r\n\r\n");
            auto field = text.find("Content-Length: ");
            // A missing field is npos and fails the first test, and so does the same text inside a
            // body. The 16 skips "Content-Length: ", and stoul stops at the line break.
            if (field < headerEnd && headerEnd != std::string::npos)
                length = std::stoul(text.substr(field + 16));
        }
        if (headerEnd == std::string::npos) return {};
        std::size_t methodEnd = text.find(' ');
        std::size_t targetEnd = text.find(' ', methodEnd + 1);
        // Skips the request line. The header text keeps the line break of its last line, so tests
        // can search for a whole line with its "\r\n".
        std::size_t lineEnd = text.find("\r\n") + 2;
        return {text.substr(0, methodEnd), text.substr(methodEnd + 1, targetEnd - methodEnd - 1),
                text.substr(lineEnd, headerEnd + 2 - lineEnd), text.substr(headerEnd + 4)};
    }

    Handler _handler;
    mutable std::mutex _mutex;
    std::vector<Request> _requests;
};

/// Answers every datagram with what its handler returns, or not at all when that is empty.
class LocalUdpServer : public LocalServer {
public:
    explicit LocalUdpServer(std::function<Bytes(const Bytes&)> handler)
        : LocalServer(SOCK_DGRAM), _handler(std::move(handler)) {
        Start([this] { Serve(); });
    }
    ~LocalUdpServer() { Stop(); }

private:
    void Serve() {
        // Larger than any UDP payload, so no datagram is cut off.
        Bytes datagram(65536);
        sockaddr_storage peer;
        socklen_t size = sizeof peer;
        auto address = reinterpret_cast<sockaddr*>(&peer);
        ssize_t count = recvfrom(_socket, datagram.data(), datagram.size(), 0, address, &size);
        if (count < 0) return;
        datagram.resize(static_cast<std::size_t>(count));
        Bytes answer = _handler(datagram);
        if (!answer.empty()) sendto(_socket, answer.data(), answer.size(), 0, address, size);
    }

    std::function<Bytes(const Bytes&)> _handler;
};

}  // namespace Engine
