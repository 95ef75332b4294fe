#include "Xml.h"

#include <algorithm>

namespace ContentBuild {

namespace {

std::string NameLine(const Path& file, std::ptrdiff_t offset) {
    std::string text = ReadText(file);
    text.resize(std::min(text.size(), static_cast<std::size_t>(std::max<std::ptrdiff_t>(offset, 0))));
    return file.string() + ", line " + std::to_string(std::ranges::count(text, '\n') + 1) + ": ";
}

}  // namespace

pugi::xml_document ReadXml(const Path& file) {
    pugi::xml_document document;
    if (auto result = document.load_file(file.c_str()); !result)
        throw ContentError(NameLine(file, result.offset) + result.description());
    return document;
}

ContentError MistakeIn(const Path& file, const pugi::xml_node& element, const std::string& mistake) {
    return ContentError(NameLine(file, element.offset_debug()) + mistake);
}

}  // namespace ContentBuild
