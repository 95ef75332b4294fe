#pragma once

#include <map>
#include <memory>
#include <string>
#include <vector>

#include "core/patterns/Singleton.h"
#include "game/sequence/MinigameData.h"

namespace Vexly::Gameplay {

inline namespace MiniGameSequence {

enum class eSequenceType { Empty, Camouflage, Coloring, Feeding, Matching, Sounds };
constexpr auto EnumNames(eSequenceType) {
    using enum eSequenceType;
    return std::to_array<Engine::EnumName<eSequenceType>>({{Empty, "Empty"},
                                                           {Camouflage, "Camouflage"},
                                                           {Coloring, "Coloring"},
                                                           {Feeding, "Feeding"},
                                                           {Matching, "Matching"},
                                                           {Sounds, "Sounds"}});
}

/// What is played with one animal, in the order of the document.
struct SequenceData {
    explicit SequenceData(const Engine::XmlElement& sequence);

    std::string ID;
    std::vector<std::unique_ptr<const MinigameData>> Minigames;
    eSequenceType SequenceType = eSequenceType::Empty;

    /// All entries, also those that are open together.
    int GetNumberOfMinigames() const { return static_cast<int>(Minigames.size()); }
};

struct SceneData : VoiceOverData {
    explicit SceneData(const Engine::XmlElement& scene);

    std::string Name;
    std::map<std::string, SequenceData, std::less<>> Sequences;
};

/// Knows what can be played, from the document "XML/Scenes". A document with mistakes is a FormatError, and
/// the next use reads it again. What it gives lives as long as the program.
class GameplayManager : public Patterns::Singleton::Singleton<GameplayManager> {
public:
    GameplayManager() { LoadXML("Scenes"); }

    /// Adds the document's scenes, or one of them. They take the place of those with the same name.
    void LoadXML(const std::string& filename, const std::string& specificScene = {});

    const std::map<std::string, SceneData, std::less<>>& GetScenes() const { return m_Scenes; }
    std::vector<std::string> GetSceneNames() const;
    // None, with a logged warning, for what isn't there.
    const SceneData* GetSceneData(const std::string& sceneName) const;
    const SequenceData* GetSequenceData(const std::string& sceneName, const std::string& sequenceID) const;
    /// The entries of one step; none when there is no such step.
    std::vector<const MinigameData*> GetMinigameData(const std::string& sceneName,
                                                     const std::string& sequenceID, int minigameIndex) const;

    // Which facts the player has heard, by the animal's asset name.

    bool GetAllFunFactsPlayed(const std::string& animal) const;
    void SetAllFunFactsPlayed(const std::string& animal, bool played);
    /// -1 before the first.
    int GetLastFunFactPlayedIndex(const std::string& animal) const;
    void SetLastFunFactPlayedIndex(const std::string& animal, int index);

private:
    std::map<std::string, SceneData, std::less<>> m_Scenes;
};

}  // namespace MiniGameSequence

}  // namespace Vexly::Gameplay
