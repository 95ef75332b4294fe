#pragma once

#include <memory>
#include <string>

#include "engine/base/Event.h"
#include "engine/network/Http.h"

namespace Vexly::Authentication::Legacy {

/// Accepts the one server that has this public key.
class CertificateHandler {
public:
    /// In upper-case hex digits. Without a key, no server is accepted.
    explicit CertificateHandler(std::string publicKey) : _publicKey(std::move(publicKey)) {}

    /// Takes the certificate in DER form.
    bool ValidateCertificate(Engine::ByteView data) const;

private:
    std::string _publicKey;
};

/// Asks for a file that only a server in the maker's own network has.
class NetworkFileRequest : public Engine::Tracked {
public:
    /// Tells whether the file is there.
    Engine::Event<bool> RequestComplete;

    /// Fails at once outside of a local network.
    void Send();
    void DownloadInternalFile();

private:
    void OnFinished(Engine::HttpTransfer& transfer);

    std::shared_ptr<Engine::HttpTransfer> _transfer;
};

}  // namespace Vexly::Authentication::Legacy
