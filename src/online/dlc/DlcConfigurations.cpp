/*
 * Turns two kinds of JSON documents into one map from path to text, which Find searches. Both
 * loaders clear the map first, so nothing of an earlier document remains.
 */
#include "online/dlc/DlcConfigurations.h"

#include "engine/base/Errors.h"

namespace Vexly::Downloads::Dlc {

std::string BaseConfiguration::Find(const std::string& path) const {
    auto entry = ConfigurationContent.find(path);
    return entry == ConfigurationContent.end() ? "" : entry->second;
}

void PathsConfiguration::LoadFromJsonFile(const Json::JsonFilePtr& document) {
    ConfigurationContent.clear();
    for (const std::string& key : document->GetAllKeys()) {
        std::string value = document->GetStringValue(key, "").value_or("");
        if (!value.empty()) ConfigurationContent[key] = value;
    }
}

void StructureConfiguration::LoadFromJsonFile(const Json::JsonFilePtr& document) {
    ConfigurationContent.clear();
    for (const auto& [key, value] : *document->GetValues()) {
        // At the top level only objects count; a text that lies there directly is skipped.
        if (const auto* object = value.As<Engine::TablePtr>()) AddObject(key, **object);
    }
}

void StructureConfiguration::AddObject(const std::string& prefix, const Engine::Table& object) {
    for (const auto& [name, value] : object) {
        std::string path = prefix + "." + name;
        if (const auto* inner = value.As<Engine::TablePtr>()) {
            AddObject(path, **inner);
        } else if (const auto* text = value.As<std::string>()) {
            // A name may itself hold a dot: within "a", both the name "b.c" and the name "c"
            // inside "b" lead to "a.b.c". Empty texts are stored too, unlike in
            // PathsConfiguration.
            if (!ConfigurationContent.emplace(path, *text).second)
                throw Engine::ArgumentError("The document has two texts under " + path);
        }
    }
}

}  // namespace Vexly::Downloads::Dlc
