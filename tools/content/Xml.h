#pragma once

#include <pugixml.hpp>

#include "Build.h"

namespace ContentBuild {

pugi::xml_document ReadXml(const Path& file);
/// Names the file and the line of the element.
ContentError MistakeIn(const Path& file, const pugi::xml_node& element, const std::string& mistake);

}  // namespace ContentBuild
