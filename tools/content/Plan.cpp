#include "Plan.h"

#include <algorithm>
#include <nlohmann/json.hpp>
#include <tuple>

#include "DrawingCheck.h"
#include "Layers.h"
#include "LocaleCodes.h"
#include "Pictures.h"
#include "Ramps.h"
#include "Sounds.h"
#include "Speech.h"
#include "Xml.h"

namespace ContentBuild {

namespace {

void CheckJson(const Path& file) {
    try {
        std::ignore = nlohmann::json::parse(ReadText(file));
    } catch (const nlohmann::json::exception& error) {
        throw ContentError(file.string() + ": " + error.what());
    }
}

Step PlanCopy(const Path& file, const Path& output) {
    return {{output}, FingerprintOf(file), [=](const Path& target) {
                if (file.extension() == ".json") CheckJson(file);
                if (file.extension() == ".xml") ReadXml(file);
                std::filesystem::copy_file(file, target / output,
                                           std::filesystem::copy_options::overwrite_existing);
            }};
}

Step PlanPicture(const Path& svg, Path output) {
    output.replace_extension(".png");
    return {{output}, FingerprintOf(svg), [=](const Path& target) {
                CheckDrawing(svg);
                MakePicture(svg, target / output);
            }};
}

Step PlanAtlas(const Path& folder, Path description) {
    description.replace_extension(".json");
    std::vector<Path> svgs;
    for (const auto& entry : std::filesystem::directory_iterator(folder)) {
        if (entry.path().extension() == ".svg") svgs.push_back(entry.path());
    }
    std::ranges::sort(svgs);
    std::string fingerprint;
    std::vector<std::string> names;
    for (const Path& svg : svgs) {
        fingerprint += FingerprintOf(svg);
        names.push_back(svg.stem());
    }
    return {AtlasOutputs(names, description), fingerprint, [=](const Path& target) {
                std::ranges::for_each(svgs, CheckDrawing);
                MakeAtlas({svgs.begin(), svgs.end()}, target, description);
            }};
}

void Append(std::vector<Step>& steps, std::vector<Step> more) {
    std::ranges::move(more, std::back_inserter(steps));
}

}  // namespace

std::vector<Step> PlanContent(const Path& source, const Path& tones) {
    std::vector<Step> steps{PlanLocaleCodes()};
    for (std::filesystem::recursive_directory_iterator entry(source), end; entry != end; ++entry) {
        const Path& file = entry->path();
        Path output = file.lexically_relative(source);
        if (entry->is_directory()) {
            if (file.extension() != ".atlas") continue;
            steps.push_back(PlanAtlas(file, output));
            entry.disable_recursion_pending();
        } else if (file.string().ends_with(".layers.svg"))
            steps.push_back(PlanLayers(file, output.replace_extension().replace_extension()));
        else if (file.string().ends_with(".ramps.json"))
            Append(steps, PlanRamps(file, output.replace_extension().replace_extension()));
        else if (file.extension() == ".svg")
            steps.push_back(PlanPicture(file, output));
        else if (file.extension() == ".tones" || IsRecording(file))
            steps.push_back(PlanSound(file, output, tones));
        else if (file.string().ends_with(".speech.json"))
            Append(steps, PlanSpeech(file, output.replace_extension().replace_extension(), source, tones));
        else
            steps.push_back(PlanCopy(file, output));
    }
    return steps;
}

}  // namespace ContentBuild
