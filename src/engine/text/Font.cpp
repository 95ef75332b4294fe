/*
 * Finds the font file that draws a character, opening files only as far as the search needs. A
 * font starts with a list of paths, its own before the fallbacks; GetFile moves them one by one
 * into the opened files, and FindFile asks these in order. Load makes such a font from a single
 * font file or from a JSON document of names.
 */
#include "engine/text/Font.h"

#include <algorithm>

#include "engine/base/Value.h"
#include "engine/files/Json.h"
#include "engine/text/FontFile.h"

namespace Engine {

namespace {

constexpr const char* Fallbacks[] = {
    "truetype/noto/NotoSans-Regular.ttf",
    "truetype/noto/NotoSansDevanagari-Regular.ttf",
    "truetype/noto/NotoSansThai-Regular.ttf",
    "opentype/noto/NotoSansCJK-Regular.ttc",
};

/// Where font files lie that aren't named by a full path.
constexpr const char* Folder = "/usr/share/fonts";

}  // namespace

Font::Font(std::string name, std::vector<Path> files) : _name(std::move(name)), _unopened(std::move(files)) {
    _unopened.insert(_unopened.end(), std::begin(Fallbacks), std::end(Fallbacks));
    // A full path on the right side replaces the folder, so files that Load has made absolute stay
    // as they are.
    for (Path& file : _unopened) file = Folder / file;
    // The first file to try now lies at the back, where GetFile can take it off cheaply.
    std::ranges::reverse(_unopened);
}

const std::shared_ptr<Font>& Font::GetDefault() {
    static const auto font = std::make_shared<Font>("Default");
    return font;
}

FontFile* Font::GetFile(std::size_t index) const {
    // A file that can't be used is dropped without taking up an index, so the indices of _files
    // have no gaps.
    while (index >= _files.size() && !_unopened.empty()) {
        if (FontFile* file = FontFile::Open(_unopened.back())) _files.push_back(file);
        _unopened.pop_back();
    }
    return index < _files.size() ? _files[index] : nullptr;
}

// For a character that no file has, this opens all that are left before it gives up.
FontFile* Font::FindFile(char32_t codePoint) const {
    std::size_t index = 0;
    FontFile* file = GetFile(0);
    while (file && !file->Has(codePoint)) file = GetFile(++index);
    return file;
}

namespace Fonts {

std::shared_ptr<Font> Load(const Path& file) {
    std::vector<Path> files;
    if (file.extension() == ".font") {
        Value document = ParseJson(Files::ReadText(file));
        const Value* names = document.Find("files");
        if (!names || !names->As<ListPtr>()) throw FormatError("A font document has a list of \"files\"");
        for (const Value& name : **names->As<ListPtr>()) files.emplace_back(name.Get<std::string>());
    } else {
        files = {std::filesystem::absolute(file)};
        // A single unusable file gives no font at all, while unusable files named in a document
        // are passed over later by GetFile.
        if (!FontFile::Open(files[0])) return nullptr;
    }
    return std::make_shared<Font>(file.stem(), std::move(files));
}

}  // namespace Fonts

}  // namespace Engine
