/*
 * Supplies the shared values that plain literals can't express: folders below the data folder,
 * columns from the table of animals, shaders found by name, and lists from the configuration. The
 * functions look their answer up at each call, while the unlock order is joined once, when the
 * globals are initialised.
 */
#include "game/animals/GameConstants.h"

#include <fmt/format.h>

#include "core/configurations/ConfigurationManager.h"
#include "engine/culture/Unicode.h"
#include "engine/device/Application.h"
#include "engine/drawing/Shader.h"

namespace Vexly::Gameplay {

using namespace Engine;

namespace GameConstants {

// Follows the order of the rows in Animals, so moving a row changes this text too.
const std::string ANIMALS_UNLOCK_ORDER_STRING_VALUE = [] {
    std::vector<std::string> names;
    for (const AnimalRow& row : Animals) names.push_back(AssetNameOf(row.Type));
    return fmt::format("{}", fmt::join(names, ","));
}();

Path GetAnimalImagesPath() {
    return Application::DataFolder / "Animals" / "Images";
}
Path GetAnimalSoundsPath() {
    return Application::DataFolder / "Animals" / "Sounds";
}
Path GetGlobeDrawingTexturePath() {
    return Application::DataFolder / "MainMenu";
}

// An animal without a row gets an empty text instead of a null dereference.
std::string_view GetAnimalAppearsMainMenuSFX(eAnimal animal) {
    const AnimalRow* row = RowOf(animal);
    return row ? row->AppearsSFX : "";
}

const Shader* GetColorRampShader() {
    return Shader::Find(COLOR_RAMP_SHADER_NAME);
}
const Shader* GetMultiColorRampShader() {
    return Shader::Find(MULTI_COLOR_RAMP_SHADER_NAME);
}

Color32 GetFunFactsFrameColor(eAnimal animal) {
    const AnimalRow* row = RowOf(animal);
    return row ? row->FrameColor : Color32(Color::White);
}

}  // namespace GameConstants

std::vector<std::string> GetArrayListValue(std::string_view key, const std::string& defaultValue) {
    std::string value = Configurations::ConfigurationManager::GetInstance().GetStringValue(key, defaultValue);
    std::vector<std::string> items;
    // The "<=" lets an empty last item count: "a, b" gives "a" and "b", "a," gives "a" and "", and
    // an empty value gives one empty item rather than none.
    for (std::size_t start = 0; start <= value.size();) {
        std::size_t end = std::min(value.find(',', start), value.size());
        items.emplace_back(Unicode::Trim(std::string_view(value).substr(start, end - start)));
        start = end + 1;
    }
    return items;
}

}  // namespace Vexly::Gameplay
