#pragma once

#include <array>
#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "engine/base/Ref.h"
#include "engine/drawing/Texture.h"
#include "engine/sound/AudioClip.h"
#include "game/animals/GameEnums.h"

namespace Vexly::Gameplay {

/// How far the player is with one animal, and what they made of it. The flags are read and written where they
/// are saved, so that all records of an animal agree.
class AnimalData : public Engine::Tracked {
public:
    static constexpr int OUTLINE_SPRITE_NUMBER = 3;

    /// The player's own sound, if there is one, arrives some frames later.
    explicit AnimalData(eAnimal type);

    eAnimal GetAnimalType() const { return m_Type; }
    std::string GetName() const { return AssetNameOf(m_Type); }

    /// All its minigames were won.
    bool IsCompleted() const { return LoadFlag("COMPLETED_"); }
    void SetIsCompleted(bool isCompleted) { SaveFlag("COMPLETED_", isCompleted); }
    /// It shows itself on the globe.
    bool IsDiscovered() const { return LoadFlag("DISCOVERED_"); }
    void SetIsDiscovered(bool isDiscovered) { SaveFlag("DISCOVERED_", isDiscovered); }
    /// The way to it is drawn on the globe.
    bool IsDrawPathCompleted() const { return LoadFlag("DRAW_PATH_COMPLETED_"); }
    void SetDrawPathCompleted(bool isCompleted) { SaveFlag("DRAW_PATH_COMPLETED_", isCompleted); }

    const std::vector<std::string>& GetOutlineSpriteNames() const { return m_OutlineSpriteNames; }
    void SetOutlineSpriteNames(std::vector<std::string> names);

    /// Begins to read the picture, for who needs those of many animals.
    void ReadUserTexture();
    /// The animal as the player coloured it; none before that. Kept from the first time on.
    const std::shared_ptr<Engine::Texture>& GetUserTexture();
    /// Into the player's files. The picture that this record keeps stays.
    void SetUserTexture(const Engine::Texture& texture);

    /// The player's own, else the one that the game brings; none when that is missing.
    std::shared_ptr<Engine::AudioClip> GetSoundEffect() const;
    bool IsSoundEffectRecorded() const;

    static bool AreAllAnimalsCompleted();
    static int NumberOfAnimalsCompleted();
    // For every animal.
    static void SetAllCompleted(bool isCompleted);
    static void SetAllDiscovered(bool isDiscovered);
    static void SetAllDrawingCompleted(bool isCompleted);
    static void DeleteAllTextures();

private:
    bool LoadFlag(const char* prefix) const;
    void SaveFlag(const char* prefix, bool isSet) const;
    std::string GetOutlineKey(std::size_t index) const;

    eAnimal m_Type;
    std::shared_ptr<Engine::AudioClip> m_UserSoundEffect;
    std::vector<std::string> m_OutlineSpriteNames;
    std::shared_ptr<Engine::Texture> m_UserTexture;
    /// Gives the picture that is being read.
    std::function<std::shared_ptr<Engine::Texture>()> m_TakeUserTexture;
};

}  // namespace Vexly::Gameplay
