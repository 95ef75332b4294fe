#include "game/narrator/VOData.h"

#include <fmt/format.h>

#include <algorithm>
#include <span>

namespace Vexly::Gameplay::VOData {

namespace {

using enum eAnimal;
using Word = AnimalLines::Word;

constexpr Word Names[] = {
    {ANTEATER, "Anteater"},
    {CHAMELEON, "Chameleon"},
    {COBRA, "KingCobra"},
    {CROCODILE, "SaltwaterCrocodile"},
    {DOLPHIN, "BottlenoseDolphin"},
    {EAGLE, "BaldEagle"},
    {ELEPHANT, "Elephant"},
    {FISH, "Archerfish"},
    {FLAMINGO, "Flamingo"},
    {FOX, "ArcticFox"},
    {FROG, "LeopardFrog"},
    {HARE, "SnowshoeHare"},
    {LION, "Lion"},
    {OCTOPUS, "Octopus"},
    {OWL, "EurasianEagleOwl"},
    {PANDA, "Panda"},
    {PLATYPUS, "Platypus"},
    {SALAMANDER, "Salamander"},
    {TIGER, "SiberianTiger"},
    {WOLF, "GrayWolf"},
};

constexpr Word Callers[] = {{COBRA, "Cobra"}, {OWL, "Owl"}, {TIGER, "Tiger"}, {WOLF, "Wolf"}};

struct FactRow {
    eAnimal Animal;
    std::string_view Word;
    int Count;
};

/// Recordings bear these names, mistakes included.
constexpr FactRow Facts[] = {
    {ANTEATER, "Anteater", 4},
    {CHAMELEON, "Chameleon", 4},
    {COBRA, "KingCobra", 4},
    {CROCODILE, "SaltwaterCrodocile", 3},
    {DOLPHIN, "BottlenoseDolphin", 4},
    {EAGLE, "BaldEagle", 3},
    {ELEPHANT, "Elephant", 3},
    {FISH, "Archerfish", 3},
    {FLAMINGO, "Flamingo", 4},
    {FOX, "ArcticFox", 4},
    {FROG, "LeopardFrog", 3},
    {HARE, "SnowshoeHare", 3},
    {LION, "Lion", 3},
    {OCTOPUS, "Octopus", 4},
    {OWL, "EagleOwl", 4},
    {PANDA, "GiantPanda", 4},
    {PLATYPUS, "Platypus", 3},
    {SALAMANDER, "Salamander", 4},
    {TIGER, "SiberianTiger", 4},
    {WOLF, "GrayWolf", 4},
};

}  // namespace

constinit const AnimalLines ANIMAL_NAMES{"Animals_Name_", Names, false, true};
constinit const AnimalLines NEXT_ANIMALS{"Animals_Next_", Names, true, false};
constinit const AnimalLines SOUNDS_CORRECT_ANIMAL{"Animals_AnimalSounds_Correct", Callers, false, true};

std::optional<VOController::sVOInfo> AnimalLines::Find(eAnimal animal) const {
    for (const Word& word : std::span(_words, _count)) {
        if (word.Animal == animal)
            return VOController::sVOInfo(fmt::format("{}{}", _prefix, word.Path), _isQueued, _isForced);
    }
    return {};
}

std::vector<VOController::sVOInfo> GetFunFacts(eAnimal animal) {
    std::vector<VOController::sVOInfo> lines;
    auto row = std::ranges::find(Facts, animal, &FactRow::Animal);
    for (int i = 1; row != std::end(Facts) && i <= row->Count; ++i)
        lines.emplace_back(fmt::format("Animals_FF_{}{:02}", row->Word, i), false, true);
    return lines;
}

}  // namespace Vexly::Gameplay::VOData
