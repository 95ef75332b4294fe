#pragma once

#include "engine/crypto/RsaKey.h"
#include "engine/files/Files.h"

namespace OwnServer {

/// What the server signs and is recognised by. It makes its keys at its first start and keeps them in its
/// folder, with the halves that the game needs beside them.
class Keys {
public:
    static constexpr const char* PublicSigningKey = "signing.public.xml";
    static constexpr const char* Certificate = "certificate.pem";
    static constexpr const char* CertificateKey = "certificate.key";

    explicit Keys(const Engine::Path& folder);

    /// The document as the game expects it, with its signature behind it. It has to be ASCII.
    std::string Sign(const std::string& document) const;

private:
    const Engine::RsaKey _signingKey;
};

}  // namespace OwnServer
