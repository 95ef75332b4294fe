/*
 * Mirrors the content folder in a temporary one, with real folders and a symbolic link for each
 * file, so that a test can take out or swap single files before it plays a script on the result
 * with --content.
 */
#pragma once

#include "PlayedScript.h"
#include "engine/files/TemporaryFolder.h"

namespace Engine {

/// The finished content once more, to be played with other files in it.
class ChangedContent {
public:
    ChangedContent() {
        for (const auto& entry : std::filesystem::recursive_directory_iterator(CONTENT)) {
            Path copy = _content / entry.path().lexically_relative(CONTENT);
            // An entry creates just the folder above it, so a folder without entries has no copy.
            std::filesystem::create_directories(copy.parent_path());
            if (!entry.is_directory()) std::filesystem::create_symlink(entry.path(), copy);
        }
    }

    void Remove(const Path& file) const { std::filesystem::remove(_content / file); }
    void Replace(const Path& file, const std::string& text) const { Files::Replace(_content / file, text); }

    PlayedScript Play(const Path& script, std::vector<std::string> options = {}) const {
        options.insert(options.end(), {"--content", _content});
        return PlayedScript(script, options);
    }
    PlayedScript PlayText(const std::string& script, const std::vector<std::string>& options = {}) const {
        return Play(_folder.Write("script.txt", script), options);
    }

private:
    TemporaryFolder _folder;
    // Built from _folder, which must therefore stay declared before it.
    Path _content = _folder / "content";
};

}  // namespace Engine
