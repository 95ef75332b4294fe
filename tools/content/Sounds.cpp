#include "Sounds.h"

#include <set>

#include "Programs.h"

namespace ContentBuild {

namespace {

struct FolderLoudness {
    const char* folder;
    const char* loudness;  // LUFS
};

/// Every word of the narrator is understood above all else, and an effect above what goes on all the time.
constexpr FolderLoudness Loudnesses[] = {
    {"Audio/VO/", "-18"},
    {"Audio/Music/", "-31"},
    {"Audio/SFX/Ambient/", "-34"},
    {"", "-23"},
};

const char* LoudnessOf(const Path& output) {
    auto row = Loudnesses;
    while (!output.string().starts_with(row->folder)) ++row;
    return row->loudness;
}

}  // namespace

Step PlanSound(const Path& source, Path output, const Path& tones) {
    output.replace_extension(".ogg");
    std::string loudness = LoudnessOf(output);
    return {{output},
            FingerprintOf(source) + loudness + FingerprintOfProgram(tones),
            [=](const Path& target) {
                RunProgram({tones, source, target / output, loudness});
            },
            true};
}

Step PlanLines(const nlohmann::json& voice, const nlohmann::json& lines, const Path& folder,
               const Path& tones) {
    std::string job = nlohmann::json{{"voice", voice}, {"lines", lines}}.dump();
    std::string loudness = LoudnessOf(folder);
    Step step{{}, job + loudness + FingerprintOfProgram(tones), {}, true};
    for (const auto& line : lines.items()) step.outputs.push_back(folder / (line.key() + ".ogg"));
    step.make = [=, file = step.outputs[0]](const Path& target) {
        Path input = (target / file).replace_extension(".lines");
        WriteText(input, job);
        RunProgram({tones, input, target / folder, loudness});
    };
    return step;
}

bool IsRecording(const Path& file) {
    static const std::set<Path> extensions{".wav", ".flac", ".ogg", ".mp3"};
    return extensions.contains(file.extension());
}

}  // namespace ContentBuild
