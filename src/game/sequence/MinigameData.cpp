/*
 * Builds the data of one minigame from its XML element. Create looks up the class registered for
 * the element's type and falls back to a plain MinigameData, whose constructor reads the common
 * attributes. Values that have to be parsed go through Expect, which turns a failure into a
 * FormatError.
 */
#include "game/sequence/MinigameData.h"

#include <map>

#include "core/extensions/EnumExtensions.h"
#include "engine/culture/Numbers.h"

namespace Vexly::Gameplay::MiniGameSequence {

using namespace Engine;

namespace {

constexpr const char* MINIGAME_DATA_CLASS_SUFFIX = "Data";

template <class T>
T Expect(std::optional<T> value, const XmlElement& element, const std::string& attribute) {
    if (value) return *value;
    throw FormatError(element.ToText().substr(0, 100) + ": \"" + attribute + "\" is missing or damaged");
}

// Anything but the two words, "1" or "yes" included, gives no value, which Expect turns into an
// error.
std::optional<bool> ParseBool(std::string_view text) {
    text = Unicode::Trim(text);
    if (Unicode::EqualIgnoringCase(text, "true")) return true;
    if (Unicode::EqualIgnoringCase(text, "false")) return false;
    return {};
}

VOAnchorPositions ReadAnchor(const XmlElement& minigame) {
    if (!minigame.HasAttribute("voAnchor")) return VOAnchorPositions::BOTTOM_LEFT;
    return Expect(Extensions::ParseEnum<VOAnchorPositions>(minigame.GetAttribute("voAnchor")), minigame,
                  "voAnchor");
}

// The map is made at the first call, so a registration during static initialization finds it
// ready, whatever the order of the source files.
auto& Factories() {
    static std::map<std::string, std::unique_ptr<MinigameData> (*)(const XmlElement&)> factories;
    return factories;
}

}  // namespace

void MinigameData::AddType(const std::string& name, Factory create) {
    Factories()[name] = create;
}

std::unique_ptr<MinigameData> MinigameData::Create(const XmlElement& minigame) {
    // Types must be registered before the scenes are read: an entry created earlier stays a plain
    // one.
    auto place = Factories().find(minigame.GetAttribute("minigameType") + MINIGAME_DATA_CLASS_SUFFIX);
    return place == Factories().end() ? std::make_unique<MinigameData>(minigame) : place->second(minigame);
}

MinigameData::MinigameData(const XmlElement& minigame) : VoiceOverData(minigame.GetChild("VoiceOvers")) {
    // Without an index just the voice-overs are read, and the rest keeps its defaults, step 0
    // included. With one, isPopup is required too.
    if (!minigame.HasAttribute("index")) return;
    Index =
        Expect(Numbers::Parse<int>(minigame.GetAttribute("index"), NumberStyle::Whole), minigame, "index");
    MinigameType = minigame.GetAttribute("minigameType");
    Item = minigame.GetAttribute("item");
    IsPopup = Expect(ParseBool(minigame.GetAttribute("isPopup")), minigame, "isPopup");
    Background = minigame.GetAttribute("background");
    ScrollData = minigame.GetAttribute("scrollData");
    SceneSetup = minigame.GetAttribute("sceneSetup");
    AnimalObjectTemplate = minigame.GetAttribute("animalPrefab");
    VOAnchor = ReadAnchor(minigame);
    MiniGameMusicPath = minigame.GetAttribute("MiniGameMusicType");
    PayOffMiniGameMusicPath = minigame.GetAttribute("MiniGamePayOffMusicType");
    MiniGameAmbientSFX = minigame.GetAttribute("MiniGameAmbientSFX");
    MiniGamePayOffSFX = minigame.GetAttribute("MiniGamePayOffSFX");
}

}  // namespace Vexly::Gameplay::MiniGameSequence
