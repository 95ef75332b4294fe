#pragma once

#include <map>

#include "core/patterns/SingletonComponent.h"
#include "core/utilities/ImageManager.h"
#include "game/animals/AnimalData.h"
#include "game/animals/PlayerPictures.h"

namespace Vexly::Gameplay {

/// Keeps one record for each animal while the main menu is in memory.
class AnimalDataManager : public Patterns::Singleton::SingletonComponent<AnimalDataManager> {
public:
    /// Only once; a table that is filled stays.
    void LoadAnimalData();
    /// Lets go of the pictures, too.
    void UnloadAnimalData() { m_AnimalDatas.clear(); }

    /// The kept record. When there are none, a new one that the caller alone holds.
    std::shared_ptr<AnimalData> GetAnimalData(eAnimal animal) const;
    /// None for a missing or damaged file.
    static std::shared_ptr<Engine::Texture> LoadTextureFromDisk(const std::string& directory,
                                                                const std::string& filename) {
        return Utilities::ImageManager::LoadTextureFromDisk(directory, filename);
    }

    /// What was painted until then outlives the program, however it ends.
    void OnAppPaused(bool isPaused) override {
        if (isPaused) PlayerPictures::Wait();
    }

private:
    std::map<eAnimal, std::shared_ptr<AnimalData>> m_AnimalDatas;
};

}  // namespace Vexly::Gameplay
