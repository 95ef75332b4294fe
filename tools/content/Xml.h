#pragma once

#include <pugixml.hpp>

#include "Build.h"

namespace ContentBuild {

pugi::xml_document ReadXml(const Path& file);

}  // namespace ContentBuild
