#include "Speech.h"

#include <map>
#include <pugixml.hpp>
#include <set>

#include "Sounds.h"

namespace ContentBuild {

namespace {

std::set<std::string> FindRecorded(const Path& folder) {
    std::set<std::string> names;
    if (!std::filesystem::exists(folder)) return names;
    for (const auto& entry : std::filesystem::directory_iterator(folder)) {
        if (IsRecording(entry.path())) names.insert(entry.path().stem());
    }
    return names;
}

/// A speaker takes as long to get ready as to say ten lines. Whose group a line is in depends on its name
/// alone, so that a new one doesn't move the others.
std::map<std::size_t, nlohmann::json> GroupLines(const Path& texts, const std::set<std::string>& recorded) {
    constexpr std::size_t groups = 16;
    pugi::xml_document document;
    document.load_string(ReadText(texts).c_str());
    std::map<std::size_t, nlohmann::json> lines;
    for (const auto& entry : document.document_element().children("LocalizedString")) {
        std::string name = entry.child_value("Key");
        if (!recorded.contains(name))
            lines[std::hash<std::string>()(name) % groups][name] = entry.child_value("Value");
    }
    return lines;
}

}  // namespace

std::vector<Step> PlanSpeech(const Path& file, const Path& folder, const Path& source, const Path& tones) {
    std::vector<Step> steps;
    try {
        auto voice = nlohmann::json::parse(ReadText(file));
        auto groups =
            GroupLines(source / voice.at("texts").get<std::string>(), FindRecorded(source / folder));
        for (const auto& [number, lines] : groups) steps.push_back(PlanLines(voice, lines, folder, tones));
    } catch (const nlohmann::json::exception& error) {
        throw ContentError(file.string() + ": " + error.what());
    }
    return steps;
}

}  // namespace ContentBuild
