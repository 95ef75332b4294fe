/*
 * Reads and writes the player's progress with each animal. Flags and outline names go through
 * SaveManager under keys made of a prefix and the animal's name, so the static methods for all
 * animals reach the same entries as a single record does. Pictures go through PlayerPictures, and
 * a recorded sound is loaded in the constructor.
 */
#include "game/animals/AnimalData.h"

#include <algorithm>

#include "core/saving/SaveManager.h"
#include "engine/content/Resources.h"
#include "game/animals/CustomAudioManager.h"
#include "game/animals/GameConstants.h"
#include "game/animals/PlayerPictures.h"

namespace Vexly::Gameplay {

using namespace Engine;
using Saving::SaveManager;

namespace {

// Visits NONE as well, since EnumNames lists it first: 21 values for 20 animals.
void ForEachAnimal(const std::function<void(eAnimal)>& visit) {
    for (const auto& row : EnumNames(eAnimal{})) visit(row.value);
}

void SetAll(const char* prefix, bool isSet) {
    ForEachAnimal(
        [=](eAnimal animal) { SaveManager::GetInstance().Save(prefix + AssetNameOf(animal), isSet); });
}

}  // namespace

AnimalData::AnimalData(eAnimal type) : m_Type(type) {
    // A name that was not saved loads as empty, so a new record has OUTLINE_SPRITE_NUMBER entries
    // in any case.
    for (std::size_t i = 0; i < OUTLINE_SPRITE_NUMBER; ++i)
        m_OutlineSpriteNames.push_back(SaveManager::GetInstance().Load(GetOutlineKey(i), ""));
    Path recording = GameConstants::GetAnimalSoundsPath() / GetName();
    if (!Files::Exists(recording)) return;
    CustomAudioManager::GetInstance().LoadAudioClipFromURL(
        "file://" + recording.string(),
        WhileAlive(this, [this](const std::shared_ptr<AudioClip>& clip) { m_UserSoundEffect = clip; }));
}

bool AnimalData::LoadFlag(const char* prefix) const {
    return SaveManager::GetInstance().Load(prefix + GetName(), false);
}

void AnimalData::SaveFlag(const char* prefix, bool isSet) const {
    SaveManager::GetInstance().Save(prefix + GetName(), isSet);
}

std::string AnimalData::GetOutlineKey(std::size_t index) const {
    // Index 1 gives "Outline_Sprite_1_" and then the name. Another format would lose the names
    // already saved.
    return "Outline_Sprite_" + std::to_string(index) + "_" + GetName();
}

void AnimalData::SetOutlineSpriteNames(std::vector<std::string> names) {
    m_OutlineSpriteNames = std::move(names);
    for (std::size_t i = 0; i < m_OutlineSpriteNames.size(); ++i)
        SaveManager::GetInstance().Save(GetOutlineKey(i), m_OutlineSpriteNames[i]);
}

void AnimalData::ReadUserTexture() {
    m_TakeUserTexture = PlayerPictures::Read(GameConstants::GetAnimalImagesPath(), GetName());
}

const std::shared_ptr<Texture>& AnimalData::GetUserTexture() {
    if (m_UserTexture) return m_UserTexture;
    // Starts the reading now if ReadUserTexture was not called ahead.
    if (!m_TakeUserTexture) ReadUserTexture();
    // The exchange empties the function before it is called, so each reading is taken once. If it
    // gives no picture, the next call reads again.
    m_UserTexture = std::exchange(m_TakeUserTexture, {})();
    return m_UserTexture;
}

void AnimalData::SetUserTexture(const Texture& texture) {
    PlayerPictures::Save(GameConstants::GetAnimalImagesPath(), GetName(), texture);
}

bool AnimalData::IsSoundEffectRecorded() const {
    // A clip without length counts as no recording, so GetSoundEffect falls back to the game's own
    // sound. The same happens while the recording is still loading.
    return m_UserSoundEffect && m_UserSoundEffect->GetLength() > 0;
}

std::shared_ptr<AudioClip> AnimalData::GetSoundEffect() const {
    return IsSoundEffectRecorded() ? m_UserSoundEffect
                                   : Resources::Load<AudioClip>("Audio/SFX/MainMenu/" + GetName());
}

bool AnimalData::AreAllAnimalsCompleted() {
    return NumberOfAnimalsCompleted() == static_cast<int>(Animals.size());
}

int AnimalData::NumberOfAnimalsCompleted() {
    // Counts over Animals, which has no row for NONE; the flag that SetAll saves for NONE
    // therefore cannot lift the count above 20.
    return static_cast<int>(std::ranges::count_if(Animals, [](const AnimalRow& animal) {
        return SaveManager::GetInstance().Load("COMPLETED_" + AssetNameOf(animal.Type), false);
    }));
}

void AnimalData::SetAllCompleted(bool isCompleted) {
    SetAll("COMPLETED_", isCompleted);
}
void AnimalData::SetAllDiscovered(bool isDiscovered) {
    SetAll("DISCOVERED_", isDiscovered);
}
void AnimalData::SetAllDrawingCompleted(bool isCompleted) {
    SetAll("DRAW_PATH_COMPLETED_", isCompleted);
}

void AnimalData::DeleteAllTextures() {
    // Deletes the files only; a record that has already loaded its picture keeps it.
    ForEachAnimal([](eAnimal animal) {
        PlayerPictures::Delete(GameConstants::GetAnimalImagesPath(), AssetNameOf(animal));
    });
}

}  // namespace Vexly::Gameplay
