/*
 * Keeps one module element in memory and reads or changes its attributes by name. Load has to come
 * first, as an empty node is refused.
 */
#include "core/projects/VersionXmlFile.h"

#include "engine/base/Errors.h"

namespace Vexly::Projects {

using Engine::XmlElement;

void VersionXmlFile::Load(const Engine::Path& filePath) {
    XmlElement root = XmlElement::Parse(Engine::Files::ReadText(filePath));
    // Another kind of document also replaces the module of an earlier Load.
    _module = root.GetTag() == "module" ? root : XmlElement();
}

std::optional<std::string> VersionXmlFile::GetAttributeValue(const XmlElement& node,
                                                             const std::string& name) {
    if (!node) throw Engine::ArgumentNullError("node");
    if (name.empty()) throw Engine::ArgumentError("Parameter \"name\" is empty.");
    return node.HasAttribute(name) ? std::optional(node.GetAttribute(name)) : std::nullopt;
}

void VersionXmlFile::SetAttributeValue(XmlElement& node, const std::string& name, const std::string& value) {
    // The read does the checks too: an empty node or name throws here, before anything changes.
    if (GetAttributeValue(node, name)) node.SetAttribute(name, value);
}

}  // namespace Vexly::Projects
