#include "Xml.h"

namespace ContentBuild {

pugi::xml_document ReadXml(const Path& file) {
    pugi::xml_document document;
    if (auto result = document.load_file(file.c_str()); !result)
        throw ContentError(file.string() + ", byte " + std::to_string(result.offset) + ": " +
                           result.description());
    return document;
}

}  // namespace ContentBuild
