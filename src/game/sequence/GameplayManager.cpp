/*
 * Reads the scenes, their sequences and minigames from XML into m_Scenes and answers lookups in
 * it. The constructors of SceneData and SequenceData walk down the elements and throw a
 * FormatError for what they can't accept, to which LoadXML adds the path. The lookups build on
 * each other, from scene to sequence to the entries of one step, and hand out pointers into the
 * stored data. The fun facts are apart from this: they go straight to the SaveManager.
 */
#include "game/sequence/GameplayManager.h"

#include "core/debugging/Devevid.h"
#include "core/extensions/EnumExtensions.h"
#include "core/saving/SaveManager.h"
#include "engine/content/Resources.h"

namespace Vexly::Gameplay::MiniGameSequence {

using namespace Engine;
using Debugging::Devevid;
using Saving::SaveManager;

namespace {

constexpr const char* XML_PATH = "XML/";
// The animal's name is appended, as in "AllFunFactsPlayed_Lion". Saved progress is found by these
// keys, so a changed prefix would lose it.
constexpr const char* ALL_FUN_FACTS_PLAYED_KEY = "AllFunFactsPlayed_";
constexpr const char* LAST_FUN_FACT_PLAYED_KEY = "LastFunFactPlayed_";

std::string Require(const XmlElement& element, const std::string& attribute) {
    if (element.HasAttribute(attribute)) return element.GetAttribute(attribute);
    throw FormatError("A " + element.GetTag() + " has no " + attribute);
}

}  // namespace

SequenceData::SequenceData(const XmlElement& sequence) : ID(Require(sequence, "id")) {
    for (const XmlElement& minigame : sequence.GetChildren("Minigame"))
        Minigames.push_back(MinigameData::Create(minigame));
    // A sequence without a type is accepted and stays Empty, while a type that can't be parsed is
    // an error.
    if (!sequence.HasAttribute("sequenceType")) return;
    auto type = Extensions::ParseEnum<eSequenceType>(sequence.GetAttribute("sequenceType"));
    if (!type) throw FormatError("The sequence " + ID + " is of an unknown type");
    SequenceType = *type;
}

SceneData::SceneData(const XmlElement& scene)
    : VoiceOverData(scene.GetChild("VoiceOvers")), Name(Require(scene, "name")) {
    for (const XmlElement& element : scene.GetChildren("Sequence")) {
        SequenceData sequence(element);
        // Copied because the move below may empty sequence.ID, and the error message still needs
        // the id.
        std::string id = sequence.ID;
        if (!Sequences.emplace(id, std::move(sequence)).second)
            throw FormatError("There are two sequences " + id + " in the scene " + Name);
    }
}

void GameplayManager::LoadXML(const std::string& filename, const std::string& specificScene) {
    const std::string path = XML_PATH + filename;
    auto document = Resources::Load<TextAsset>(path);
    // A missing document is logged and leaves the scenes as they were, unlike a damaged one, which
    // throws.
    if (!document)
        return Devevid::LogError("GameplayManager",
                                 "XMLLoader, LoadXML: The path: " + path + " for the XML doesn't exist.");
    try {
        for (const XmlElement& element : XmlElement::Parse(document->text).GetChildren("Scene")) {
            if (!specificScene.empty() && element.GetAttribute("name") != specificScene) continue;
            SceneData scene(element);
            // Has to follow the construction of the scene, since that is what reads the
            // attributes. Leftovers, such as a misspelt name, are logged and don't stop the
            // loading.
            for (const std::string& mistake : element.FindUnread())
                Devevid::LogError("GameplayManager", path + ", " + mistake);
            std::string name = scene.Name;
            // Replaces a scene of the same name as a whole, without merging the sequences.
            // Pointers to the sequences and entries of the replaced scene end with it.
            m_Scenes.insert_or_assign(name, std::move(scene));
        }
    } catch (const FormatError& error) {
        // Scenes that came before the damaged one have been stored by now.
        throw FormatError(path + ": " + error.what());
    }
}

std::vector<std::string> GameplayManager::GetSceneNames() const {
    std::vector<std::string> names;
    for (const auto& [name, scene] : m_Scenes) names.push_back(name);
    return names;
}

const SceneData* GameplayManager::GetSceneData(const std::string& sceneName) const {
    auto place = m_Scenes.find(sceneName);
    if (place != m_Scenes.end()) return &place->second;
    Devevid::LogWarning("GameplayManager", sceneName + " scene not found!");
    return nullptr;
}

const SequenceData* GameplayManager::GetSequenceData(const std::string& sceneName,
                                                     const std::string& sequenceID) const {
    if (const SceneData* scene = GetSceneData(sceneName)) {
        auto place = scene->Sequences.find(sequenceID);
        if (place != scene->Sequences.end()) return &place->second;
    }
    // An unknown scene gives two warnings, one from GetSceneData and this one.
    Devevid::LogWarning("GameplayManager", sceneName + ", " + sequenceID + " sequence not found!");
    return nullptr;
}

std::vector<const MinigameData*> GameplayManager::GetMinigameData(const std::string& sceneName,
                                                                  const std::string& sequenceID,
                                                                  int minigameIndex) const {
    std::vector<const MinigameData*> entries;
    const SequenceData* sequence = GetSequenceData(sceneName, sequenceID);
    if (!sequence) return entries;
    for (const auto& minigame : sequence->Minigames) {
        // Entries with the indexes 0, 1, 1, 2 give the second and the third for step 1, in the
        // order of the document. An empty result is a regular answer: it tells the controller that
        // the sequence is over.
        if (minigame->Index == minigameIndex) entries.push_back(minigame.get());
    }
    return entries;
}

bool GameplayManager::GetAllFunFactsPlayed(const std::string& animal) const {
    return SaveManager::GetInstance().Load(ALL_FUN_FACTS_PLAYED_KEY + animal, false);
}
void GameplayManager::SetAllFunFactsPlayed(const std::string& animal, bool played) {
    SaveManager::GetInstance().Save(ALL_FUN_FACTS_PLAYED_KEY + animal, played);
}
int GameplayManager::GetLastFunFactPlayedIndex(const std::string& animal) const {
    return SaveManager::GetInstance().Load(LAST_FUN_FACT_PLAYED_KEY + animal, -1);
}
void GameplayManager::SetLastFunFactPlayedIndex(const std::string& animal, int index) {
    SaveManager::GetInstance().Save(LAST_FUN_FACT_PLAYED_KEY + animal, index);
}

}  // namespace Vexly::Gameplay::MiniGameSequence
