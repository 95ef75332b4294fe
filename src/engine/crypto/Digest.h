#pragma once

#include <string>

#include "engine/files/Bytes.h"

namespace Engine {

enum class DigestKind { Md5, Sha1, Sha256, Sha512 };

Bytes Digest(DigestKind kind, ByteView content);

/// Two upper-case hex digits for each byte.
std::string ToHex(ByteView bytes);

}  // namespace Engine
