/*
 * Serves empty HTTPS answers with a certificate that the test supplies, to try how a client judges
 * a server. Each connection gets a TLS session of its own from one shared context.
 */
#pragma once

#include <openssl/ssl.h>

#include <string_view>

#include "engine/crypto/SelfSigned.h"
#include "engine/network/LocalServers.h"

namespace Engine {

/// Says "200" to everybody who trusts it.
class LocalTlsServer : LocalServer {
public:
    explicit LocalTlsServer(const SelfSigned& identity) : LocalServer(SOCK_STREAM) {
        // Else its short key wouldn't do.
        SSL_CTX_set_security_level(_context, 0);
        // Comes after the security level, which OpenSSL applies when it loads a certificate.
        SSL_CTX_use_certificate(_context, identity.Certificate);
        SSL_CTX_use_PrivateKey(_context, identity.Key);
        listen(_socket, 4);
        Start([this] { Serve(); });
    }
    // The thread makes sessions from the context, so it has to end before the context is freed.
    ~LocalTlsServer() {
        Stop();
        SSL_CTX_free(_context);
    }

    std::string GetHost() const { return "127.0.0.1:" + std::to_string(GetPort()); }

private:
    void Serve() {
        int connection = accept(_socket, nullptr, nullptr);
        SSL* session = SSL_new(_context);
        SSL_set_fd(session, connection);
        // A client that refuses the certificate can make the handshake fail; the connection is
        // then closed without an answer.
        if (SSL_accept(session) == 1) {
            constexpr std::string_view reply = "HTTP/1.1 200 Test\r\nContent-Length: 0\r\n\r\n";
            char request[4096];
            SSL_read(session, request, sizeof request);
            SSL_write(session, reply.data(), reply.size());
        }
        SSL_free(session);
        close(connection);
    }

    SSL_CTX* const _context = SSL_CTX_new(TLS_server_method());
};

}  // namespace Engine
