#include "Speech.h"

#include <map>
#include <set>

#include "Sounds.h"
#include "Xml.h"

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

/// No child hears one thing and reads another.
void CheckRecording(const std::string& name, const std::string& text, const std::string& recorded) {
    if (text == recorded) return;
    throw ContentError(name + " says \"" + text + "\", but its recording was spoken as \"" + recorded +
                       "\": record it anew and note its text in \"recorded\", or delete the recording");
}

using Lines = std::map<std::string, std::string>;

Lines ReadLines(const Path& texts) {
    pugi::xml_document document = ReadXml(texts);
    Lines lines;
    for (const auto& entry : document.document_element().children("LocalizedString"))
        lines[entry.child_value("Key")] = entry.child_value("Value");
    return lines;
}

/// A speaker takes as long to get ready as to say ten lines. Whose group a line is in depends on its name
/// alone, so that a new one doesn't move the others.
std::map<std::size_t, nlohmann::json> GroupLines(const Lines& lines) {
    constexpr std::size_t groups = 16;
    std::map<std::size_t, nlohmann::json> grouped;
    for (const auto& [name, text] : lines) grouped[std::hash<std::string>()(name) % groups][name] = text;
    return grouped;
}

}  // namespace

std::vector<Step> PlanSpeech(const Path& file, const Path& folder, const Path& source, const Path& tones) {
    std::vector<Step> steps;
    try {
        auto voice = nlohmann::json::parse(ReadText(file));
        Lines lines = ReadLines(source / voice.at("texts").get<std::string>());
        auto recorded = voice.value("recorded", Lines{});
        voice.erase("recorded");
        for (const std::string& name : FindRecorded(source / folder)) {
            CheckRecording(name, lines[name], recorded[name]);
            lines.erase(name);
        }
        for (const auto& [number, group] : GroupLines(lines))
            steps.push_back(PlanLines(voice, group, folder, tones));
    } catch (const nlohmann::json::exception& error) {
        throw ContentError(file.string() + ": " + error.what());
    }
    return steps;
}

}  // namespace ContentBuild
