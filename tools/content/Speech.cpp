#include "Speech.h"

#include <nlohmann/json.hpp>

#include "Programs.h"

namespace ContentBuild {

std::vector<Step> PlanSpeech(const Path& table, const Path& folder) {
    std::vector<Step> steps;
    try {
        auto document = nlohmann::json::parse(ReadText(table));
        auto voice = document.at("voice").get<std::string>();
        auto speed = std::to_string(document.value("speed", 150));
        auto pitch = std::to_string(document.value("pitch", 50));
        for (const auto& [name, line] : document.at("lines").items()) {
            Path output = folder / (name + ".wav");
            auto text = line.get<std::string>();
            steps.push_back({{output},
                             voice + " " + speed + " " + pitch + " " + nlohmann::json(text).dump(),
                             [=](const Path& target) {
                                 RunProgram({"espeak-ng", "-v", voice, "-s", speed, "-p", pitch, "-w",
                                             target / output, "--", text});
                             }});
        }
    } catch (const nlohmann::json::exception& error) {
        throw ContentError(table.string() + ": " + error.what());
    }
    return steps;
}

}  // namespace ContentBuild
