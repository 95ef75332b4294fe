#pragma once

#include <memory>
#include <string>
#include <string_view>

#include "engine/crypto/Digest.h"

namespace Engine {

/// A key for RSASSA-PKCS1-v1_5 signatures. One with only its public half can verify, but not sign.
class RsaKey {
public:
    static RsaKey Generate();
    /// Reads an RSAKeyValue element with numbers in Base64; another text is a FormatError.
    static RsaKey FromXml(std::string_view text);
    std::string ToXml(bool withPrivateHalf) const;

    bool Verify(ByteView message, ByteView signature, DigestKind digest = DigestKind::Sha256) const;
    Bytes Sign(ByteView message, DigestKind digest = DigestKind::Sha256) const;

private:
    friend struct Certificate ReadPkcs12(ByteView file, const std::string& password);

    explicit RsaKey(std::shared_ptr<void> key) : _key(std::move(key)) {}

    std::shared_ptr<void> _key;
};

}  // namespace Engine
