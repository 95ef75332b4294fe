#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/files/Files.h"

namespace Engine {

class FontFile;

/// What texts are written with: font files of which the first that has a character draws it. Behind a font's
/// own files stand the fallback fonts, so that any font writes every script.
class Font {
public:
    explicit Font(std::string name, std::vector<Path> files = {});

    /// The fallback fonts alone.
    static const std::shared_ptr<Font>& GetDefault();

    const std::string& GetName() const { return _name; }

    /// The first file that has the character, else none.
    FontFile* FindFile(char32_t codePoint) const;
    /// Its measures are those of the font; none when no font file can be used.
    FontFile* GetMainFile() const { return GetFile(0); }

private:
    FontFile* GetFile(std::size_t index) const;

    std::string _name;
    /// Large files are opened only when a text needs them.
    mutable std::vector<Path> _unopened;
    mutable std::vector<FontFile*> _files;
};

namespace Fonts {

/// From a font file, or from a ".font" document that names some of the font folder:
/// {"files": ["truetype/noto/NotoSerif-Regular.ttf"]}.
std::shared_ptr<Font> Load(const Path& file);

}  // namespace Fonts

}  // namespace Engine
