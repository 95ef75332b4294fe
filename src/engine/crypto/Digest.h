#pragma once

#include <string>

#include "engine/files/FileSystem.h"

namespace Engine {

enum class DigestKind { Md5, Sha1, Sha256, Sha512 };

Bytes Digest(DigestKind kind, ByteView content);
/// Never has more than a part of the file in memory. Trouble is an IoError.
Bytes DigestOfFile(DigestKind kind, const Path& file);

/// Two upper-case hex digits for each byte.
std::string ToHex(ByteView bytes);

}  // namespace Engine
