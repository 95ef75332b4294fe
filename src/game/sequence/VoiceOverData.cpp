#include "game/sequence/VoiceOverData.h"

#include <algorithm>

#include "engine/culture/Numbers.h"
#include "engine/culture/Unicode.h"

namespace Vexly::Gameplay::MiniGameSequence {

using namespace Engine;

namespace {

bool ReadFlag(const XmlElement& element, const std::string& name, bool fallback) {
    std::string text = element.GetAttribute(name);
    return text.empty() ? fallback : Unicode::EqualIgnoringCase(text, "true");
}

VOAlternatives ReadAlternatives(const XmlElement& element, float promptTime = 0) {
    VOAlternatives alternatives;
    for (const XmlElement& voiceOver : element.GetChildren("VoiceOver")) {
        if (!voiceOver.HasAttribute("path")) continue;
        VOController::sVOInfo& line =
            alternatives.emplace_back(voiceOver.GetAttribute("path"), ReadFlag(voiceOver, "queued", true),
                                      ReadFlag(voiceOver, "forced", false));
        line.AnimationName = voiceOver.GetAttribute("animationName");
        line.PromptTime = promptTime;
    }
    return alternatives;
}

void ReadSteps(const XmlElement& voiceOvers, const std::string& tag, std::vector<VOAlternatives>& steps) {
    for (const XmlElement& step : voiceOvers.GetChildren(tag)) {
        VOAlternatives alternatives = ReadAlternatives(step);
        if (!alternatives.empty()) steps.push_back(std::move(alternatives));
    }
}

float ReadPromptTime(const XmlElement& prompt) {
    float seconds = Numbers::Parse<float>(prompt.GetAttribute("promptTime"), NumberStyle::Any).value_or(0.0f);
    return std::max(seconds, 0.0f);
}

}  // namespace

const VOAlternatives* VOTable::Find(std::string_view key) const {
    for (const auto& [rowKey, alternatives] : _rows) {
        if (rowKey == key) return &alternatives;
    }
    return nullptr;
}

void VOTable::Add(std::string key, VOAlternatives alternatives) {
    if (Find(key)) throw FormatError("There are two voice-overs with the key " + key);
    if (!alternatives.empty()) _rows.emplace_back(std::move(key), std::move(alternatives));
}

VoiceOverData::VoiceOverData(const XmlElement& voiceOvers) {
    if (!voiceOvers) return;
    ReadSteps(voiceOvers, "IntroVoiceOver", IntroVOs);
    ReadSteps(voiceOvers, "OutroVoiceOver", OutroVOs);
    for (const XmlElement& custom : voiceOvers.GetChildren("CustomVoiceOver")) {
        if (custom.HasAttribute("key")) CustomVOs.Add(custom.GetAttribute("key"), ReadAlternatives(custom));
        // It may stand here as it does on prompts, and means nothing.
        custom.GetAttribute("promptTime");
    }
    for (const XmlElement& prompt : voiceOvers.GetChildren("PromptVoiceOver")) {
        if (prompt.HasAttribute("key"))
            PromptVOs.Add(prompt.GetAttribute("key"), ReadAlternatives(prompt, ReadPromptTime(prompt)));
    }
}

}  // namespace Vexly::Gameplay::MiniGameSequence
