#pragma once

#include <optional>

#include "engine/files/Bytes.h"

namespace Engine {

/// RC2 in CBC mode with PKCS#7 padding. It protects nothing: it reads and writes what older versions stored.
/// All bits of the key count; the start value gives its first 8 bytes.
Bytes EncryptRc2(ByteView plain, ByteView key, ByteView start);
/// None when the text wasn't made with this key.
std::optional<Bytes> DecryptRc2(ByteView cipher, ByteView key, ByteView start);

}  // namespace Engine
