#pragma once

#include <functional>
#include <string>
#include <string_view>

#include "engine/files/FileSystem.h"

namespace Engine {

/// A text that outlasts damage to the disk: it carries a checksum, and lies there twice.
namespace CheckedFile {

/// Gives the newest copy that is whole to the reader, and false when there is none. A copy is damaged when
/// its checksum is wrong or the reader throws an Error; a text without a checksum is from an older version.
/// Damaged copies are set aside.
bool Read(const Path& file, const std::function<void(const std::string&)>& reader);

/// Writes both copies. Trouble is an IoError.
void Write(const Path& file, std::string_view text);

/// Keeps a damaged file under another name, so that nothing is written over it.
void SetAside(const Path& file);

}  // namespace CheckedFile

}  // namespace Engine
