#pragma once

#include <cstdint>
#include <filesystem>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

using Path = std::filesystem::path;
using Bytes = std::vector<std::uint8_t>;

namespace Files {

/// The place that outside text names below a root, or none when it would leave the root.
std::optional<Path> Inside(const Path& root, std::string_view relative);

bool Exists(const Path& file);
/// A missing file is a FileNotFoundError, any other trouble an IoError.
Bytes ReadBytes(const Path& file);
/// The same as UTF-8, without a byte-order mark.
std::string ReadText(const Path& file);

}  // namespace Files

}  // namespace Engine
