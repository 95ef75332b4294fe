#include "Speech.h"

#include <algorithm>
#include <cmath>
#include <nlohmann/json.hpp>
#include <pugixml.hpp>
#include <sndfile.hh>

#include "Programs.h"

namespace ContentBuild {

namespace {

/// One line as loud as another.
void Level(std::vector<float>& samples) {
    constexpr float wanted = 0.8f;
    float peak = 0;
    for (float sample : samples) peak = std::max(peak, std::abs(sample));
    for (float& sample : samples) sample *= wanted / peak;
}

/// There are hundreds of lines; as plain sound they would outweigh everything else.
void Compress(const Path& plain, const Path& compressed) {
    SndfileHandle speech(plain.c_str());
    std::vector<float> samples(static_cast<std::size_t>(speech.frames()));
    speech.read(samples.data(), speech.frames());
    Level(samples);
    SndfileHandle output(compressed.c_str(), SFM_WRITE, SF_FORMAT_OGG | SF_FORMAT_VORBIS, 1,
                         speech.samplerate());
    double quality = 0.1;
    output.command(SFC_SET_VBR_ENCODING_QUALITY, &quality, sizeof quality);
    if (samples.empty() || output.write(samples.data(), speech.frames()) != speech.frames())
        throw ContentError(compressed.string() + " can't be written");
}

Step PlanLine(const Path& output, std::vector<std::string> speaker, const std::string& text) {
    std::string fingerprint;
    for (const std::string& argument : speaker) fingerprint += argument + " ";
    return {{output}, fingerprint + nlohmann::json(text).dump(), [=](const Path& target) {
                Path plain = (target / output).replace_extension(".wav");
                auto command = speaker;
                command.insert(command.end(), {"-w", plain, "--", text});
                RunProgram(command);
                Compress(plain, target / output);
                std::filesystem::remove(plain);
            }};
}

}  // namespace

std::vector<Step> PlanSpeech(const Path& file, const Path& folder, const Path& source) {
    std::vector<Step> steps;
    try {
        auto speech = nlohmann::json::parse(ReadText(file));
        auto voice = speech.at("voice").get<std::string>();
        auto speed = std::to_string(speech.value("speed", 150));
        auto pitch = std::to_string(speech.value("pitch", 50));
        // At its usual volume the program cuts the tops off some lines.
        std::vector<std::string> speaker{"espeak-ng", "-a", "60", "-v", voice, "-s", speed, "-p", pitch};
        pugi::xml_document texts;
        texts.load_string(ReadText(source / speech.at("texts").get<std::string>()).c_str());
        for (const auto& entry : texts.document_element().children("LocalizedString")) {
            std::string name = entry.child_value("Key");
            steps.push_back(PlanLine(folder / (name + ".ogg"), speaker, entry.child_value("Value")));
        }
    } catch (const nlohmann::json::exception& error) {
        throw ContentError(file.string() + ": " + error.what());
    }
    return steps;
}

}  // namespace ContentBuild
