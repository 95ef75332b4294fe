/*
 * Compares the table of animals with the content folder, so that a row without its drawing,
 * sounds, fact board, texts or save keys fails with the name of what is missing. Files are looked
 * up by the name from AssetNameOf, while the scene and the texts are searched for the row's own
 * Name. Paths start at the relative folder content, so the tests have to run where that folder
 * lies.
 */
#include "game/animals/Animals.h"

#include <gtest/gtest.h>

#include "engine/files/Files.h"
#include "engine/files/Json.h"
#include "game/animals/GameEnums.h"

namespace Vexly::Gameplay {
namespace {

const Engine::Path Content = "content";

/// A drawing or a sound, whatever it is made of.
bool IsThere(const Engine::Path& file) {
    // The dot closes the name: Fox finds Fox.png but not FoxTail.png.
    const std::string stem = file.filename().string() + ".";
    // A folder that doesn't exist makes the iterator throw instead of giving false.
    return std::ranges::any_of(
        std::filesystem::directory_iterator(Content / file.parent_path()),
        [&](auto& entry) { return entry.path().filename().string().starts_with(stem); });
}

TEST(AnimalsTest, EachHasWhatTheGlobeAndItsFactsShow) {
    for (const AnimalRow& row : Animals) {
        const std::string name = AssetNameOf(row.Type), type(row.Name);
        const std::string files[] = {"Animals/Markers.atlas/" + name,
                                     "Audio/SFX/" + std::string(row.AppearsSFX), "Audio/SFX/MainMenu/" + name,
                                     "Prefabs/Minigames/FunFacts/" + name};
        for (const std::string& file : files) EXPECT_TRUE(IsThere(file)) << file << " is missing";
        // The sign after each name keeps a longer name from passing for it, as FoxTail would for
        // Fox.
        const std::pair<const char*, std::string> places[] = {
            {"Scenes/MainMenu.json", "\"" + type + "\""},
            {"XML/LocalizedStrings/EN/Animals.xml", "FUN_FACTS_" + type + "<"},
            {"CloudSaving/CloudSaveKeys.json", "DISCOVERED_" + name + "\""},
            {"CloudSaving/CloudSaveKeys.json", "COMPLETED_" + name + "\""}};
        for (const auto& [file, text] : places)
            EXPECT_NE(Engine::Files::ReadText(Content / file).find(text), std::string::npos)
                << file << " doesn't know " << text;
    }
}

TEST(AnimalsTest, EachFactHasItsPicture) {
    for (const AnimalRow& row : Animals) {
        const Engine::Path file = Content / "Prefabs/Minigames/FunFacts" / (AssetNameOf(row.Type) + ".json");
        const Engine::Value board = Engine::ParseJson(Engine::Files::ReadText(file));
        const auto pictures = board.Find("children")->Get<Engine::ListPtr>();
        // Each child of the board counts as a picture, so a child added for another purpose would
        // upset this.
        EXPECT_EQ(static_cast<int>(pictures->size()), row.FactCount) << file;
    }
}

}  // namespace
}  // namespace Vexly::Gameplay
