#pragma once

#include <optional>
#include <string>

#include "engine/base/Errors.h"
#include "engine/files/Bytes.h"

namespace Vexly::Saving::Exceptions {

/// A save file was changed by somebody else, is damaged, or comes from another device.
class InvalidSignatureException : public Engine::Error {
public:
    InvalidSignatureException(Engine::Bytes signature, std::optional<Engine::Bytes> expected,
                              std::optional<std::string> signedData);

    /// Of the document as it was read.
    Engine::Bytes Signature;
    /// The one that the document carries, if it is one.
    std::optional<Engine::Bytes> ExpectedSignature;
    std::optional<std::string> SignedData;
};

}  // namespace Vexly::Saving::Exceptions
