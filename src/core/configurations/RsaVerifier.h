#pragma once

#include <string>

#include "engine/crypto/RsaKey.h"

/// Knows what the maker has signed.
namespace Vexly::Configurations::RsaVerifier {

/// Takes the document's text, a zero and the signature in Base64.
bool VerifyData(const std::string& signedDocument);
/// Stands in for the one that the program was built with.
void SetPublicKey(Engine::RsaKey key);

}  // namespace Vexly::Configurations::RsaVerifier
