#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/files/FileSystem.h"

namespace Engine {

/// Files as the game uses them. Trouble is an IoError.
namespace Files {

/// The place that outside text names below a root, or none when it would leave the root.
std::optional<Path> Inside(const Path& root, std::string_view relative);
/// Outside text as the name of one file or folder: it can't name another folder.
std::string ToName(std::string_view text);

bool Exists(const Path& file);
/// A missing file is a FileNotFoundError.
Bytes ReadBytes(const Path& file);
/// The same as UTF-8, without a byte-order mark.
std::string ReadText(const Path& file);

/// Whatever happens meanwhile, the file then holds either all of the old content or all of the new. When this
/// returns, the new content survives a power cut. The folder must exist.
void Replace(const Path& file, ByteView content);
/// Replaces the target in the same way.
void Copy(const Path& from, const Path& to);
void Move(const Path& from, const Path& to);
/// Creates the file when it is missing. A power cut may take the latest lines.
void AppendLine(const Path& file, std::string_view line);
/// A missing file is no error.
void Delete(const Path& file);

/// With all its parents; an existing one is no error.
void CreateFolder(const Path& folder);
void DeleteFolder(const Path& folder);
/// Every file below the folder whose name ends so, in the order of their paths.
std::vector<Path> List(const Path& folder, std::string_view ending);

/// In bytes, for the disk that holds the folder.
std::int64_t FreeSpace(const Path& folder);

}  // namespace Files

}  // namespace Engine
