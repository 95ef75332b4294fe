/*
 * Fills a table with one record per name of eAnimal, NONE included. GetAnimalData shares these
 * records; one made for a missing entry is not added to the table.
 */
#include "game/animals/AnimalDataManager.h"

namespace Vexly::Gameplay {

void AnimalDataManager::LoadAnimalData() {
    if (!m_AnimalDatas.empty()) return;
    for (const auto& row : EnumNames(eAnimal{}))
        m_AnimalDatas[row.value] = std::make_shared<AnimalData>(row.value);
}

std::shared_ptr<AnimalData> AnimalDataManager::GetAnimalData(eAnimal animal) const {
    auto place = m_AnimalDatas.find(animal);
    return place == m_AnimalDatas.end() ? std::make_shared<AnimalData>(animal) : place->second;
}

}  // namespace Vexly::Gameplay
