#pragma once

#include <memory>
#include <string>

#include "engine/objects/Types.h"
#include "game/animals/GameEnums.h"
#include "game/sequence/VoiceOverData.h"

namespace Vexly::Gameplay {

inline namespace MiniGameSequence {

/// One screen of a sequence, as the document of scenes describes it. Minigames with settings of their own
/// derive from it, read further attributes in the constructor, and make themselves known:
///     MinigameData::Register<ColoringMinigameData>();
/// An entry of type "ColoringMinigame" then is one of these.
struct MinigameData : VoiceOverData {
    explicit MinigameData(const Engine::XmlElement& minigame);
    virtual ~MinigameData() = default;
    MinigameData(const MinigameData&) = delete;
    MinigameData& operator=(const MinigameData&) = delete;

    template <class T>
    static void Register() {
        AddType(Engine::ShortTypeName(typeid(T)),
                [](const Engine::XmlElement& minigame) -> std::unique_ptr<MinigameData> {
                    return std::make_unique<T>(minigame);
                });
    }
    /// Of the class that was registered for its type, else a plain one.
    static std::unique_ptr<MinigameData> Create(const Engine::XmlElement& minigame);

    /// The step of the sequence. Entries of one step are open together.
    int Index = 0;
    std::string MinigameType;
    /// It lies over the others of its step, and leads back to them.
    bool IsPopup = false;
    /// The animal's asset name.
    std::string Item;
    eAnimal GetAnimalType() const { return FindAnimal(Item); }

    // Names of what the minigame loads; the animal's own where they are empty.

    std::string Background;
    std::string ScrollData;
    std::string SceneSetup;
    std::string AnimalObjectTemplate;

    VOAnchorPositions VOAnchor = VOAnchorPositions::BOTTOM_LEFT;

    // Sounds by path; empty for none.

    std::string MiniGameMusicPath;
    std::string PayOffMiniGameMusicPath;
    /// Loops.
    std::string MiniGameAmbientSFX;
    std::string MiniGamePayOffSFX;

private:
    using Factory = std::unique_ptr<MinigameData> (*)(const Engine::XmlElement&);
    static void AddType(const std::string& name, Factory create);
};

}  // namespace MiniGameSequence

}  // namespace Vexly::Gameplay
