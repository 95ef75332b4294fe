/*
 * Checks the data an atlas builder works with: the order of its textures and resolutions, the JSON
 * form of its settings and the takeover of settings from older content. Most of this is plain
 * values without a world; the last test alone loads a builder from a temporary resource folder.
 */
#include "toolkit/sprites/building/VexlySpriteAtlasBuilder.h"

#include <algorithm>

#include "engine/Fixture.h"
#include "engine/files/TemporaryFolder.h"
#include "toolkit/Toolkit.h"

namespace Vexly::Sprites {
namespace {

// Digits compare as numbers, so icon9 comes before icon10, and folders play no part. A repeated
// ".png" is stripped to the last one, which leaves "c/.png.png" with an empty name that sorts
// first.
TEST(AtlasBuilderTexturesTest, ArePutInTheOrderInWhichPeopleCount) {
    VexlySpriteAtlasBuilderTextureListContainer textures;
    for (const char* path : {"a/icon10.png", "b/icon9.png", "c/.png.png", "a/icon9b2.png", "x/bear.png.png"})
        textures.Add(path);
    textures.SortByName();
    std::string names;
    for (const auto& info : textures.TextureInfos) names += info.Name + ",";
    EXPECT_EQ(names, ",bear,icon9,icon9b2,icon10,");
    // The search goes by the whole path, not by the name.
    EXPECT_TRUE(textures.Contains("b/icon9.png"));
    EXPECT_FALSE(textures.Contains("icon9"));
}

// The comparison is turned round, so an ascending sort puts the largest scale first. A new
// resolution has scale 1, and a scale of 0 is refused, which leaves the third at 2.5.
TEST(AtlasBuilderResolutionTest, LargerScalesComeFirst) {
    std::vector<AtlasBuilderResolution> resolutions(3);
    resolutions[1].SetScale(4);
    resolutions[2].SetScale(2.5f);
    resolutions[2].SetScale(0);
    std::ranges::sort(resolutions);
    std::string order;
    for (const auto& resolution : resolutions) order += resolution.ToString();
    EXPECT_EQ(order, "@4x@2.5x@1x");
    EXPECT_EQ((AtlasBuilderResolutionAtlas{12.5f, 1024, 512}.ToString()), "1024 x 512, 12.50% of wastage");
}

TEST(AtlasBuildSettingsTest, SurviveTheirJsonText) {
    Engine::LogRecorder logged;
    VexlySpriteAtlasBuildSettings settings;
    settings.PackAlgorithms = VexlySpritePackingAlgorithm::BestAreaFit;
    settings.ColorTolerance = 0.3f;
    settings.UseDicing = true;
    settings.DiscardColor = {1, 2, 3, 4};
    settings.CustomShader = "Sprites/Blend Alpha";
    VexlySpriteAtlasBuildSettings copy;
    VexlySpriteAtlasBuildSettings::DeserializeJson(VexlySpriteAtlasBuildSettings::SerializeToJson(settings),
                                                   copy);
    EXPECT_EQ(copy.PackAlgorithms, settings.PackAlgorithms);
    EXPECT_EQ(copy.ColorTolerance, settings.ColorTolerance);
    EXPECT_TRUE(copy.UseDicing);
    EXPECT_EQ(copy.DiscardColor, settings.DiscardColor);
    EXPECT_EQ(copy.CustomShader, settings.CustomShader);

    // Reading overwrites just the fields the text contains, so the dicing copied before stays on.
    VexlySpriteAtlasBuildSettings::DeserializeJson(R"({"MaxVerticesCount": 7})", copy);
    EXPECT_EQ(copy.MaxVerticesCount, 7);
    EXPECT_TRUE(copy.UseDicing);
    EXPECT_TRUE(logged.Problems.empty());
    // Broken text ends in a logged problem, not in an exception.
    VexlySpriteAtlasBuildSettings::DeserializeJson("{", copy);
    EXPECT_TRUE(logged.HasProblem("parse error"));
}

class VexlySpriteAtlasBuilderTest : public Engine::WorldTest {};

TEST_F(VexlySpriteAtlasBuilderTest, AnOlderBuildersSettingsAreTakenOverOnce) {
    Toolkit::RegisterToolkitTypes();
    Engine::TemporaryFolder content;
    Engine::Resources::SetRoot(content.GetPath());
    content.Write("Old.json", R"({"name": "Old", "components": [
        {"type": "VexlySpriteAtlasBuilder", "ScaleFactor": 3, "_settings": {"UseDithering": true}}]})");
    auto& builder = *Engine::Resources::Load<VexlySpriteAtlasBuilder>("Old");
    // The old factor sits beside "_settings" and moves into them. The second call must find
    // nothing left to move, or the 3 would overwrite the 2 chosen since.
    builder.MigrateSettings();
    EXPECT_EQ(builder.Settings.ScaleFactor, 3);
    EXPECT_TRUE(builder.Settings.UseDithering);
    builder.Settings.ScaleFactor = 2;
    builder.MigrateSettings();
    EXPECT_EQ(builder.Settings.ScaleFactor, 2);
}

}  // namespace
}  // namespace Vexly::Sprites
