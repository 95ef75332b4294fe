#pragma once

#include <optional>
#include <string>

#include "engine/crypto/RsaKey.h"
#include "engine/files/Bytes.h"

namespace Engine {

/// What the program wants to know of an X.509 certificate.
struct Certificate {
    /// As the certificate states it: for RSA, modulus and exponent in DER form.
    Bytes PublicKey;
    /// Only from a PKCS#12 file, and only for RSA.
    std::optional<RsaKey> PrivateKey;
};

/// In DER form, as servers send it. Anything else is a FormatError.
Certificate ReadCertificate(ByteView bytes);
/// The one that belongs to the file's key. Damage and a wrong password are FormatErrors.
Certificate ReadPkcs12(ByteView file, const std::string& password);

}  // namespace Engine
