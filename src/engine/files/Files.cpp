#include "engine/files/Files.h"

#include <fstream>

#include "engine/base/Errors.h"

namespace Engine::Files {

std::optional<Path> Inside(const Path& root, std::string_view relative) {
    if (relative.find('\0') != std::string_view::npos || relative.find('\\') != std::string_view::npos)
        return {};
    Path path(relative);
    if (path.empty() || path.is_absolute()) return {};
    for (const Path& step : path) {
        if (step == "..") return {};
    }
    return root / path;
}

bool Exists(const Path& file) {
    std::error_code ignored;
    return std::filesystem::is_regular_file(file, ignored);
}

namespace {

template <class Content>
Content Read(const Path& file) {
    if (!Exists(file)) throw FileNotFoundError("There is no file " + file.string());
    std::ifstream stream(file, std::ios::binary | std::ios::ate);
    if (!stream) throw IoError("Can't open " + file.string());
    Content content(static_cast<std::size_t>(stream.tellg()), 0);
    stream.seekg(0);
    stream.read(reinterpret_cast<char*>(content.data()), static_cast<std::streamsize>(content.size()));
    if (!stream) throw IoError("Can't read " + file.string());
    return content;
}

}  // namespace

Bytes ReadBytes(const Path& file) {
    return Read<Bytes>(file);
}

std::string ReadText(const Path& file) {
    auto text = Read<std::string>(file);
    if (text.starts_with("\xEF\xBB\xBF")) text.erase(0, 3);
    return text;
}

}  // namespace Engine::Files
