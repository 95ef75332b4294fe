/*
 * Composes the lines that depend on an animal from a fixed beginning and a word in the animal's
 * row, and gives none for an animal without a row.
 */
#include "game/narrator/VOData.h"

#include <fmt/format.h>

namespace Vexly::Gameplay::VOData {

constinit const AnimalLines ANIMAL_NAMES{"Animals_Name_", &AnimalRow::NameWord, false, true};
constinit const AnimalLines NEXT_ANIMALS{"Animals_Next_", &AnimalRow::NameWord, true, false};
constinit const AnimalLines SOUNDS_CORRECT_ANIMAL{"Animals_AnimalSounds_Correct", &AnimalRow::CallWord, false,
                                                  true};

std::optional<VOController::sVOInfo> AnimalLines::Find(eAnimal animal) const {
    const AnimalRow* row = RowOf(animal);
    if (!row || (row->*_word).empty()) return {};
    return VOController::sVOInfo(fmt::format("{}{}", _prefix, row->*_word), _isQueued, _isForced);
}

std::vector<VOController::sVOInfo> GetFunFacts(eAnimal animal) {
    std::vector<VOController::sVOInfo> lines;
    const AnimalRow* row = RowOf(animal);
    // Facts count from 1 with two digits: a FactWord "Fox" and a FactCount of 2 give
    // "Animals_FF_Fox01" and "Animals_FF_Fox02". Without a row the loop doesn't run.
    for (int i = 1; row && i <= row->FactCount; ++i)
        lines.emplace_back(fmt::format("Animals_FF_{}{:02}", row->FactWord, i), false, true);
    return lines;
}

}  // namespace Vexly::Gameplay::VOData
