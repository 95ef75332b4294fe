/*
 * Builds the message from both signatures, in Base64, and the signed data, then keeps the raw
 * values for whoever catches the error. A missing one shows as nothing between its quotes.
 */
#include "core/saving/InvalidSignatureException.h"

#include "engine/crypto/Base64.h"
#include "engine/culture/Format.h"

namespace Vexly::Saving::Exceptions {

// The base is initialised before the members, so the message is complete before the parameters are
// moved from.
InvalidSignatureException::InvalidSignatureException(Engine::Bytes signature,
                                                     std::optional<Engine::Bytes> expected,
                                                     std::optional<std::string> signedData)
    : Error(Engine::Format("Signature=\"{0}\", Expected=\"{1}\", SignedData=\"{2}\"",
                           {Engine::ToBase64(signature), Engine::ToBase64(expected.value_or(Engine::Bytes())),
                            signedData.value_or("")})),
      Signature(std::move(signature)),
      ExpectedSignature(std::move(expected)),
      SignedData(std::move(signedData)) {}

}  // namespace Vexly::Saving::Exceptions
