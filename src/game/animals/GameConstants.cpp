#include "game/animals/GameConstants.h"

#include "core/configurations/ConfigurationManager.h"
#include "engine/culture/Unicode.h"
#include "engine/device/Application.h"
#include "engine/drawing/Shader.h"

namespace Vexly::Gameplay {

using namespace Engine;

namespace GameConstants {

namespace {

struct AnimalRow {
    eAnimal animal;
    std::string_view appearsSFX;
    Color32 frameColor;
};

constexpr AnimalRow Animals[] = {
    {eAnimal::ANTEATER, "ANIMALS_MM_AnteaterAppears", BorderGreen},
    {eAnimal::CHAMELEON, "ANIMALS_MM_ChameleonAppears", BorderPurple},
    {eAnimal::COBRA, "ANIMALS_MM_CobraAppears", BorderAquaBlue},
    {eAnimal::CROCODILE, "ANIMALS_MM_CrocodileAppears", BorderGreen},
    {eAnimal::DOLPHIN, "ANIMALS_MM_DolphinAppears", BorderPurple},
    {eAnimal::EAGLE, "ANIMALS_MM_EagleAppears", BorderOrange},
    {eAnimal::ELEPHANT, "ANIMALS_MM_ElephantAppears", BorderBlue},
    {eAnimal::FISH, "ANIMALS_MM_ArcherfishAppears", BorderDarkPink},
    {eAnimal::FLAMINGO, "ANIMALS_MM_FlamingoAppears", BorderPink},
    {eAnimal::FOX, "ANIMALS_MM_ArcticFoxAppears", BorderOrange},
    {eAnimal::FROG, "ANIMALS_MM_FrogAppears", BorderLimeGreen},
    {eAnimal::HARE, "ANIMALS_MM_HareAppears", BorderBlue},
    {eAnimal::LION, "ANIMALS_MM_LionAppears", BorderBlue},
    {eAnimal::OCTOPUS, "ANIMALS_MM_OctopusAppears", BorderPurple},
    {eAnimal::OWL, "ANIMALS_MM_OwlAppears", BorderOrange},
    {eAnimal::PANDA, "ANIMALS_MM_PandaAppears", BorderDarkPurple},
    {eAnimal::PLATYPUS, "ANIMALS_MM_PlatypusAppears", BorderGreen},
    {eAnimal::SALAMANDER, "ANIMALS_MM_SalamanderAppears", BorderGreen},
    {eAnimal::TIGER, "ANIMALS_MM_TigerAppears", BorderBlue},
    {eAnimal::WOLF, "ANIMALS_MM_WolfAppears", BorderDarkPurple},
};

const AnimalRow* Find(eAnimal animal) {
    for (const AnimalRow& row : Animals) {
        if (row.animal == animal) return &row;
    }
    return nullptr;
}

}  // namespace

Path GetAnimalImagesPath() {
    return Application::DataFolder / "Animals" / "Images";
}
Path GetAnimalSoundsPath() {
    return Application::DataFolder / "Animals" / "Sounds";
}
Path GetGlobeDrawingTexturePath() {
    return Application::DataFolder / "MainMenu";
}

std::string_view GetAnimalAppearsMainMenuSFX(eAnimal animal) {
    const AnimalRow* row = Find(animal);
    return row ? row->appearsSFX : "";
}

const Shader* GetColorRampShader() {
    return Shader::Find(COLOR_RAMP_SHADER_NAME);
}
const Shader* GetMultiColorRampShader() {
    return Shader::Find(MULTI_COLOR_RAMP_SHADER_NAME);
}

Color32 GetFunFactsFrameColor(eAnimal animal) {
    const AnimalRow* row = Find(animal);
    return row ? row->frameColor : Color32(Color::White);
}

}  // namespace GameConstants

std::vector<std::string> GetArrayListValue(std::string_view key, const std::string& defaultValue) {
    std::string value = Configurations::ConfigurationManager::GetInstance().GetStringValue(key, defaultValue);
    std::vector<std::string> items;
    for (std::size_t start = 0; start <= value.size();) {
        std::size_t end = std::min(value.find(',', start), value.size());
        items.emplace_back(Unicode::Trim(std::string_view(value).substr(start, end - start)));
        start = end + 1;
    }
    return items;
}

}  // namespace Vexly::Gameplay
