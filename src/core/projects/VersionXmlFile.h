#pragma once

#include <optional>
#include <string>

#include "engine/files/Files.h"
#include "engine/xml/Xml.h"

namespace Vexly::Projects {

/// A module's version file: <module name="…" version="…" sdk_version="…">. Changes stay in memory.
class VersionXmlFile {
public:
    /// A file whose outermost element is no module leaves nothing to read.
    void Load(const Engine::Path& filePath);

    // Reading needs a loaded module, else it is an ArgumentNullError. Writing never adds an attribute.

    std::optional<std::string> GetName() const { return GetAttributeValue(_module, "name"); }
    void SetName(const std::string& name) { SetAttributeValue(_module, "name", name); }
    std::optional<std::string> GetVersion() const { return GetAttributeValue(_module, "version"); }
    void SetVersion(const std::string& version) { SetAttributeValue(_module, "version", version); }
    std::optional<std::string> GetSdkVersion() const { return GetAttributeValue(_module, "sdk_version"); }
    void SetSdkVersion(const std::string& version) { SetAttributeValue(_module, "sdk_version", version); }

    static std::optional<std::string> GetAttributeValue(const Engine::XmlElement& node,
                                                        const std::string& name);
    static void SetAttributeValue(Engine::XmlElement& node, const std::string& name,
                                  const std::string& value);

private:
    Engine::XmlElement _module;
};

}  // namespace Vexly::Projects
