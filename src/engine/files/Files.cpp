/*
 * Reads files whole and makes changes through the FileSystem in use, though folders are created
 * and deleted straight through std::filesystem. Replace never writes into its target: it fills a
 * file beside it, syncs that, and only then renames it over the target. Copy builds on this. A new
 * name lasts through a power cut only once its folder is synced, too, which Replace, Move and
 * CreateFolder do at the end.
 */
#include "engine/files/Files.h"

#include <algorithm>
#include <fstream>

#include "engine/base/Errors.h"

namespace Engine::Files {

std::optional<Path> Inside(const Path& root, std::string_view relative) {
    if (relative.find('\0') != std::string_view::npos || relative.find('\\') != std::string_view::npos)
        return {};
    Path path(relative);
    if (path.empty() || path.is_absolute()) return {};
    // Each ".." is refused, even in "a/../b", which would stay below the root.
    for (const Path& step : path) {
        if (step == "..") return {};
    }
    return root / path;
}

std::string ToName(std::string_view text) {
    // Empty text and dots alone can't name a new file: "" becomes "_" and ".." becomes "__".
    if (text.find_first_not_of('.') == std::string_view::npos)
        return std::string(std::max<std::size_t>(text.size(), 1), '_');
    std::string name(text);
    for (char& c : name) {
        if (c == '/' || c == '\\' || c == '\0') c = '_';
    }
    return name;
}

bool Exists(const Path& file) {
    std::error_code ignored;
    return std::filesystem::is_regular_file(file, ignored);
}

namespace {

template <class Content>
Content Read(const Path& file) {
    if (!Exists(file)) throw FileNotFoundError("There is no file " + file.string());
    // Opened at its end, so that tellg gives the size.
    std::ifstream stream(file, std::ios::binary | std::ios::ate);
    if (!stream) throw IoError("Can't open " + file.string());
    Content content(static_cast<std::size_t>(stream.tellg()), 0);
    stream.seekg(0);
    stream.read(reinterpret_cast<char*>(content.data()), static_cast<std::streamsize>(content.size()));
    if (!stream) throw IoError("Can't read " + file.string());
    return content;
}

Path FolderOf(const Path& file) {
    return file.has_parent_path() ? file.parent_path() : Path(".");
}

bool IsFolder(const Path& path) {
    std::error_code ignored;
    return std::filesystem::is_directory(path, ignored);
}

void DeleteQuietly(const Path& file) {
    try {
        Delete(file);
    } catch (const IoError&) {
        // The trouble that led here is the one to report.
    }
}

void Check(const std::error_code& error, const char* action, const Path& path) {
    if (error) throw IoError(std::string("Can't ") + action + " " + path.string() + ": " + error.message());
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

void Replace(const Path& file, ByteView content) {
    FileSystem& disk = FileSystem::Current();
    Path fresh = file;
    fresh += ".new";
    try {
        disk.Write(fresh, content);
        // Before the rename, or a power cut could leave the final name on a file whose content
        // never reached the disk.
        disk.Sync(fresh);
        disk.Rename(fresh, file);
    } catch (const IoError&) {
        DeleteQuietly(fresh);
        throw;
    }
    // Outside the try, as the fresh file has its final name by now and nothing is left to delete.
    disk.Sync(FolderOf(file));
}

void Copy(const Path& from, const Path& to) {
    Replace(to, ReadBytes(from));
}

void Move(const Path& from, const Path& to) {
    FileSystem::Current().Rename(from, to);
    FileSystem::Current().Sync(FolderOf(to));
}

void AppendLine(const Path& file, std::string_view line) {
    FileSystem::Current().Append(file, std::string(line) + "\n");
}

void Delete(const Path& file) {
    FileSystem::Current().Delete(file);
}

void CreateFolder(const Path& folder) {
    if (IsFolder(folder)) return;
    // Parents come first, each synced in turn. The root is its own parent, which ends the
    // recursion there.
    if (folder.has_parent_path() && folder.parent_path() != folder) CreateFolder(folder.parent_path());
    std::error_code error;
    std::filesystem::create_directory(folder, error);
    Check(error, "create the folder", folder);
    FileSystem::Current().Sync(FolderOf(folder));
}

void DeleteFolder(const Path& folder) {
    std::error_code error;
    std::filesystem::remove_all(folder, error);
    Check(error, "delete the folder", folder);
}

std::vector<Path> List(const Path& folder, std::string_view ending) {
    std::vector<Path> found;
    if (!IsFolder(folder)) return found;
    std::error_code error;
    std::filesystem::recursive_directory_iterator entry(folder, error);
    // An error ends the loop, whether it came from opening the folder or from a later step, and
    // Check reports it below.
    for (; !error && entry != end(entry); entry.increment(error)) {
        const Path& path = entry->path();
        if (path.filename().string().ends_with(ending) && Exists(path)) found.push_back(path);
    }
    Check(error, "list", folder);
    // The file system gives the entries in no certain order.
    std::ranges::sort(found);
    return found;
}

std::int64_t FreeSpace(const Path& folder) {
    std::error_code error;
    auto space = std::filesystem::space(folder, error);
    Check(error, "measure", folder);
    return static_cast<std::int64_t>(space.available);
}

}  // namespace Engine::Files
